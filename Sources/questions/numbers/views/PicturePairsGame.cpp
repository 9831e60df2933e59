/*
 * Plays a matching round in which pairs are known by number. A comparison of the pictures runs on
 * another thread first, and begin() deals two shuffled orders only if it reports no problem. Picks
 * are matched to the asked order by position, so the number of picks alone tells whose partner is
 * wanted next.
 */
#include "questions/numbers/views/PicturePairsGame.h"

#include "platform/Shuffled.h"
#include "questions/numbers/PicturePairs.h"

#include <QCoroFuture>

#include <QtConcurrentRun>

void PicturePairsGame::setTrial(QuestionTrialController* trial)
{
    m_trial = trial;
    emit changed();
    if (!trial)
        return;
    const QList<QuizAsset> assets = trial->trial().question().visual.assets;
    m_comparison.start(trial, [this, assets](std::stop_token stopped) -> QCoro::Task<> {
        // The list is captured by value, so the worker reads its own copy and never the question.
        const auto comparing = QtConcurrent::run([assets, stopped] { return PicturePairs::issue(assets, stopped); });
        const auto problem = co_await comparing;
        // An empty outer optional is no verdict and leaves the game comparing; an empty inner one
        // means no problem.
        if (stopped.stop_requested() || !problem)
            co_return;
        m_comparing = false;
        m_problem = problem->value_or(QString());
        if (m_problem.isEmpty())
            begin();
        emit changed();
    });
}

QString PicturePairsGame::title() const
{
    return m_trial ? PicturePairs::title(m_trial->trial().question().prompt()) : QString();
}

QString PicturePairsGame::hint() const
{
    return m_trial ? m_trial->trial().question().playerHint().value_or(QString()) : QString();
}

void PicturePairsGame::begin()
{
    const qsizetype pairs = m_trial->trial().question().visual.assets.size() / 2;
    ++m_attempt;
    m_asked = shuffledPlaces(pairs, *m_surroundings);
    m_offered = shuffledPlaces(pairs, *m_surroundings);
    // Rotating moves each number: 2 0 1 becomes 0 1 2. With two pairs it would leave only the
    // reversed order, which gives the answer away too.
    if (pairs > 2 && m_offered == m_asked) // the first one left would always be right
        m_offered.append(m_offered.takeFirst());
    m_picks.clear();
    m_submitted = false;
    emit changed();
}

QList<int> PicturePairsGame::offered() const
{
    QList<int> left = m_offered;
    left.removeIf([this](int pair) { return m_picks.contains(pair); });
    return left;
}

void PicturePairsGame::pick(int pair)
{
    // Numbers already picked or out of range are dropped here, which keeps the picks distinct.
    if (!offered().contains(pair))
        return;
    m_picks.append(pair);
    emit changed();
}

void PicturePairsGame::takeBack()
{
    if (m_submitted || m_picks.isEmpty())
        return;
    m_picks.removeLast();
    emit changed();
}

void PicturePairsGame::submit()
{
    // Without the first test a game not yet dealt would pass, as 0 < 0 is false.
    if (m_asked.isEmpty() || m_picks.size() < m_asked.size())
        return;
    m_submitted = true;
    emit changed();
}

QString PicturePairsGame::result() const
{
    return QStringLiteral("%1 von %2 Paaren richtig").arg(PicturePairs::correct(m_asked, m_picks)).arg(m_asked.size());
}
