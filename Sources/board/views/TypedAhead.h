#pragma once

#include "board/operations/Board.h"
#include "board/views/BoardCards.h"

#include <QKeyEvent>
#include <QPointer>
#include <QWindow>

#include <memory>

/// Keeps what an author types right after opening a question, and types it once the editor is there: that comes only
/// when the card has opened, which takes a slow computer a while.
class TypedAhead : public QObject
{
public:
    TypedAhead(Board& board, const BoardCards& cards) : m_board(board), m_cards(cards) {}

    /// Gives whether it keeps a key that this window got.
    bool keep(QWindow* window, const QKeyEvent& press);

private:
    CreatorCard* opening() const;
    void type();

    Board& m_board;
    const BoardCards& m_cards;
    QPointer<CreatorCard> m_card; ///< for which it keeps them
    QPointer<QWindow> m_window;
    std::vector<std::unique_ptr<QKeyEvent>> m_kept;
};
