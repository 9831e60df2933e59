/*
 * Builds a crossword board for one word of the trial's question and takes in what the player
 * writes on it. A new trial or entry starts the making of a board on the worker, and until it
 * arrives the former board and input stay in place. Board and input are replaced together, since
 * the input is sized by the board's length.
 */
#include "questions/grid/views/CrosswordController.h"

void CrosswordController::setTrial(QuestionTrialController* trial)
{
    m_trial = trial;
    make();
}

void CrosswordController::setEntry(int entry)
{
    m_entry = entry;
    make();
}

void CrosswordController::make()
{
    if (!m_trial)
        return;
    const QuizGridState& grid = m_trial->trial().question().grid;
    // An index outside the list gives an empty entry here, so the trial may be set before the
    // entry. It is a copy because the task outlives this call.
    const QuizGridState::Entry entry = grid.entries.value(m_entry);
    const bool english = grid.language(QLocale()) == QuizGridState::Language::en;
    m_making.start(m_entry, [this, entry, english](std::stop_token stopped) -> QCoro::Task<> {
        const auto making = m_worker.run([word = entry.target(), english] {
            return CrosswordBoard::make(word, english, QRandomGenerator::system()->generate64());
        });
        std::optional<CrosswordBoard> board = co_await making;
        // A stopped run leaves the board, the input and the ready flag as they are.
        if (stopped.stop_requested())
            co_return;
        // Players write the word as it is spelled: one letter, one tile.
        if (board && board->length != tileLetters(entry.solution.primary).size())
            board.reset();
        // The board has to be stored before the input is made: length() reads it from m_board, and
        // is 0 without one.
        m_board = board;
        m_input = CrosswordInput(length());
        m_ready = true;
        emit boardChanged();
        emit inputChanged();
    });
}

bool CrosswordController::hasSpellings() const
{
    return m_trial && !m_trial->trial().question().grid.entries.value(m_entry).solution.alternatives.isEmpty();
}

QList<QPoint> CrosswordController::places() const
{
    QList<QPoint> places;
    if (m_board)
        for (const CrosswordBoard::Cell& cell : m_board->cells)
            places.append({cell.column, cell.row});
    return places;
}

QStringList CrosswordController::helpers() const
{
    QStringList helpers;
    if (m_board)
        for (const CrosswordBoard::Cell& cell : m_board->cells)
            helpers.append(cell.helper);
    return helpers;
}

int CrosswordController::write(const QString& text, int tile)
{
    const int next = m_input.write(text, tile);
    if (next >= 0)
        emit inputChanged();
    return next;
}

void CrosswordController::clear()
{
    m_input = CrosswordInput(length());
    emit inputChanged();
}
