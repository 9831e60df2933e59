/*
 * Reads a quiz from a project, a folder or a built-in example and hands a chosen question to
 * m_trial. Each source gives load() a title and a reading function; load() empties the old state,
 * awaits the result and stores it through take().
 */
#include "dashboard/practice/views/PracticeQuizController.h"

#include "model/ProjectStore.h"
#include "questions/TypedQuestion.h"

#include <QFileInfo>

using namespace Qt::StringLiterals;

namespace {

QuestionTrial typed(const QString& prompt, const QString& answer)
{
    return QuestionTrial(typedQuestion(prompt, answer));
}

} // namespace

QStringList PracticeQuizController::questions() const
{
    QStringList prompts;
    for (const QuestionTrial& trial : m_trials.value_or(QList<QuestionTrial>())) {
        const QString prompt = trial.prompt().isEmpty() ? u"Aufgabe öffnen"_s : trial.prompt();
        // prompts.size() is still the index of this trial here: with m_finished 2, indexes 0 and 1
        // stay plain and 2 is marked.
        prompts.append(prompts.size() < m_finished ? prompt : prompt + u" · noch nicht fertig"_s);
    }
    return prompts;
}

void PracticeQuizController::load(const QString& title, std::function<QFuture<Trials>()> read)
{
    m_title = title;
    m_trials.reset();
    m_failed = false;
    emit changed();
    // The count gives each load a new key, even when the same quiz is opened twice.
    m_loading.start(++m_loads, [this, read = std::move(read)](std::stop_token stopped) -> QCoro::Task<> {
        const QFuture<Trials> reading = read();
        const Trials trials = co_await reading;
        // A stopped load must not write its result over the state of a later one.
        if (stopped.stop_requested())
            co_return;
        m_failed = !trials;
        if (trials)
            take(*trials);
        emit changed();
    });
}

void PracticeQuizController::take(QList<QuestionTrial> trials)
{
    const auto finished = [](const QuestionTrial& trial) { return !trial.problem(); };
    // Both groups keep their order: A with a problem, then B and C become B, C, A, and m_finished
    // is 2.
    m_finished = std::stable_partition(trials.begin(), trials.end(), finished) - trials.begin();
    m_trials = std::move(trials);
}

void PracticeQuizController::openProject(DashboardState* dashboard, const QUuid& project, const QString& title)
{
    load(title, [workspace = dashboard->workspace(), project] { return workspace.practiceQuestions(project); });
}

void PracticeQuizController::openReceived(const QUrl& chosen)
{
    const auto store = std::make_shared<ProjectStore>();
    const QFileInfo place(chosen.toLocalFile());
    const QString folder = place.fileName() == u"project.json"_s ? place.path() : place.filePath();
    load(u"Erhaltenes Quiz"_s, [store, folder] { return store->practice(folder); });
}

void PracticeQuizController::openExample()
{
    load(u"Beispielquiz · Geografie"_s, [] {
        return QtFuture::makeReadyFuture(Trials(QList{typed(u"Wie heißt die Hauptstadt von Österreich?"_s, u"Wien"_s),
                                                      typed(u"Welcher Fluss fließt durch Wien?"_s, u"Donau"_s)}));
    });
}

void PracticeQuizController::open(int question)
{
    // The index follows the order of questions(); out of range, or before a quiz is read, nothing
    // opens.
    if (m_trials && question >= 0 && question < m_trials->size())
        m_trial.practise(m_trials->at(question).question());
}
