/*
 * Tries on the worker to build a board from the words as they stand, and sends it with fits if
 * there is one. An edit cancels the try and takes back the last failure, so that no result speaks
 * of older words.
 */
#include "questions/grid/views/WordSearchFit.h"

#include "questions/grid/QuizWordBoard.h"

WordSearchFit::WordSearchFit(QObject* parent) : QuestionPartOf([](auto& question) { return &question.grid; }, parent)
{
    connect(this, &QuestionPart::changed, this, [this] {
        m_looking.cancel();
        setFailed(false);
    });
}

void WordSearchFit::look()
{
    m_looking.start(true, [this, grid = data()](std::stop_token stopped) -> QCoro::Task<> {
        const auto making = m_worker.run([grid] { return QuizWordBoard::of(grid); });
        const std::optional<QuizWordBoard> board = co_await making;
        if (stopped.stop_requested())
            co_return;
        m_looking.cancel(); // the next press looks again
        setFailed(!board);
        if (board)
            emit fits(QVariant::fromValue(*board));
    });
}

void WordSearchFit::setFailed(bool failed)
{
    // exchange() stores the new value and returns the old one, so the signal goes out on a change
    // alone.
    if (std::exchange(m_failed, failed) != failed)
        emit failedChanged();
}
