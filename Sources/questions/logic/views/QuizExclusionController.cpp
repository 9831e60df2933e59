/*
 * Runs an attempt at an exclusion question and compares its pictures in the background beforehand.
 * The selection itself lives in an ExclusionRound, which restart() replaces.
 */
#include "questions/logic/views/QuizExclusionController.h"

#include <QCoroFuture>

#include <QtConcurrentRun>

void QuizExclusionController::setQuestion(QuestionController* question)
{
    m_question = question;
    m_comparing.cancel();
    m_problem.clear();
    // Set before restart(), whose changed() then already tells the views that a check is under
    // way.
    m_checking = question && question->data().logic.images;
    restart();
    if (!m_checking)
        return;
    const QList<QuizAsset> assets = question->data().visual.assets;
    QList<QUuid> pictures;
    for (const QuizAsset& asset : assets)
        pictures.append(asset.image.id());
    m_comparing.start(pictures, [this, assets](std::stop_token stopped) -> QCoro::Task<> {
        const auto comparing = QtConcurrent::run([assets, stopped] { return ExclusionImages::issue(assets, stopped); });
        const std::optional<QString> issue = co_await comparing;
        // The question may have changed during the wait; without this, an old result would
        // overwrite the state of the new one.
        if (stopped.stop_requested())
            co_return;
        m_problem = issue.value_or(QString());
        m_checking = false;
        emit changed();
    });
}

void QuizExclusionController::toggle(int element)
{
    m_round.toggle(element);
    emit changed();
}

void QuizExclusionController::evaluate()
{
    m_round.evaluate();
    emit changed();
}

void QuizExclusionController::restart()
{
    QSet<int> expected;
    if (m_question)
        for (int i = 0; const CreatorQuestion::Answer& answer : m_question->data().answers) {
            // The answers marked correct are those to take out: if the first and third are, the
            // set is 0 and 2.
            if (answer.correct)
                expected.insert(i);
            ++i;
        }
    m_round = ExclusionRound(expected);
    emit changed();
}
