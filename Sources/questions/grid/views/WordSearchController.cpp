/*
 * Plays a word search: it gets a board, takes the two ends of a line and judges the letters
 * between them. The board is the one that the trial brings prepared, or else one made on the
 * worker. The first end waits in m_start until choose() passes both to check(), which records the
 * word and its cells, and status() puts the outcome into words.
 */
#include "questions/grid/views/WordSearchController.h"

void WordSearchController::setTrial(QuestionTrialController* trial)
{
    m_trial = trial;
    if (!trial)
        return;
    if (!trial->prepared().canConvert<QuizWordBoard>())
        return make();
    m_board = trial->prepared().value<QuizWordBoard>();
    emit boardChanged();
}

void WordSearchController::make()
{
    const QuizGridState grid = m_trial->trial().question().grid;
    m_making.start(QUuid::createUuid(), [this, grid](std::stop_token stopped) -> QCoro::Task<> {
        const auto making = m_worker.run([grid] { return QuizWordBoard::of(grid); });
        const std::optional<QuizWordBoard> board = co_await making;
        if (stopped.stop_requested())
            co_return;
        m_board = board;
        m_failed = !board;
        emit boardChanged();
    });
}

void WordSearchController::choose(int letter)
{
    // The test is for 0 and up, since 0 is the first cell of the board.
    if (m_start >= 0)
        return check(m_start, letter);
    m_start = letter;
    emit changed();
}

void WordSearchController::clear()
{
    m_start = -1;
    m_feedback = Feedback::none;
    emit changed();
}

void WordSearchController::check(int from, int to)
{
    // Forgotten whatever the outcome, so that after a crooked line the next letter is a first end
    // again.
    m_start = -1;
    const QList<int> path = line(from, to);
    // A path that isn't empty proves that there is a board, because line() gives nothing without
    // one.
    const QStringList words = path.isEmpty() ? QStringList() : m_board->wordsAlong(from, to);
    // Looks for a word not found yet, as one line can hold two. With LAGER and REGAL both wanted,
    // the first choice of the line finds one, the second the other, and the third is known.
    const auto fresh =
        std::find_if(words.begin(), words.end(), [this](const QString& word) { return !m_found.contains(word); });
    if (path.isEmpty()) {
        m_feedback = Feedback::crooked;
    } else if (words.isEmpty()) {
        m_feedback = Feedback::noWord;
    } else if (fresh == words.end()) {
        m_feedback = Feedback::known;
    } else {
        m_feedback = Feedback::found;
        m_found.append(*fresh);
        m_marked.unite(QSet<int>(path.begin(), path.end()));
    }
    emit changed();
}

QString WordSearchController::status() const
{
    if (complete())
        return QStringLiteral("Alle Wörter gefunden!");
    if (m_start >= 0)
        return QStringLiteral("Ende wählen");
    switch (m_feedback) {
    case Feedback::none: break;
    case Feedback::crooked: return QStringLiteral("Waagerecht, senkrecht oder diagonal wählen.");
    case Feedback::noWord: return QStringLiteral("Kein Suchwort.");
    case Feedback::known: return QStringLiteral("Schon gefunden.");
    // check() sets this feedback together with appending the word, so the last one is the one just
    // found.
    case Feedback::found: return m_found.last() + QStringLiteral(" gefunden!");
    }
    return {};
}
