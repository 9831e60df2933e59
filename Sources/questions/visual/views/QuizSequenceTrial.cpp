/*
 * Compares the pictures of a question on another thread, then lays them out shuffled and takes the
 * player's picks until they are checked. Pictures and picks are places in the question's assets,
 * so the picks can be held against the right order directly.
 */
#include "questions/visual/views/QuizSequenceTrial.h"

#include "platform/Shuffled.h"

#include <QCoroFuture>

#include <QtConcurrentRun>

void QuizSequenceTrial::setQuestion(QuestionController* question)
{
    m_question = question;
    if (!question)
        return;
    m_comparison.start(
        question, [this, assets = question->data().visual.assets](std::stop_token stopped) -> QCoro::Task<> {
            // The worker has its own copy of the list, so the question may be edited meanwhile.
            const auto comparing =
                QtConcurrent::run([assets, stopped] { return QuizVisualState::sequenceIssue(assets, stopped); });
            const std::optional<QString> problem = co_await comparing;
            if (stopped.stop_requested())
                co_return;
            m_comparing = false;
            m_problem = problem.value_or(QString());
            if (m_problem.isEmpty())
                begin();
            emit changed();
            emit picksChanged();
        });
}

void QuizSequenceTrial::begin()
{
    const QList<QuizAsset>& assets = m_question->data().visual.assets;
    m_pictures = shuffledPlaces(assets.size(), *m_surroundings);
    // Empty places are left out, but the others keep their numbers.
    m_pictures.removeIf([&assets](int place) { return assets[place].image.isNull(); });
    // Three pictures laid out as 0, 1, 2 become 1, 2, 0. Two may stay sorted: if they were always
    // turned round, that would give the order away.
    if (m_pictures.size() > 2 && std::is_sorted(m_pictures.begin(), m_pictures.end())) // that would be the solution
        m_pictures.append(m_pictures.takeFirst());
}

void QuizSequenceTrial::pick(int picture)
{
    if (m_checked || !m_pictures.contains(picture) || m_picks.contains(picture))
        return;
    m_picks.append(picture);
    emit picksChanged();
}

void QuizSequenceTrial::takeBack()
{
    if (m_checked || m_picks.isEmpty())
        return;
    m_picks.removeLast();
    emit picksChanged();
}

void QuizSequenceTrial::check()
{
    // Until the comparison ends there are neither pictures nor picks, which `complete()` alone
    // would take for a finished answer.
    if (m_comparing || !complete())
        return;
    m_checked = true;
    emit picksChanged();
}

bool QuizSequenceTrial::correct() const { return m_question && m_question->data().visual.inSequence(m_picks); }

QString QuizSequenceTrial::label(int position, const QString& name)
{
    const QString number = QStringLiteral("Bild %1").arg(position + 1);
    return name.trimmed().isEmpty() ? number : number + QStringLiteral(", ") + name.trimmed();
}
