#pragma once

#include "board/operations/Board.h"
#include "board/views/TypedAhead.h"

#include <QPointer>
#include <QQuickItem>

#include <functional>

/// Leads the Tab key over the cards of a board, in the project's order and also to those out of view. By itself it
/// would follow the views of the cards, which show now this floor and now another.
class BoardKeyboard : public QObject
{
public:
    /// `draw` brings the cards up to date at once.
    BoardKeyboard(Board& board, const BoardCards& cards, QQuickItem& view, std::function<void()> draw);

protected:
    bool eventFilter(QObject* window, QEvent* event) override;

private:
    void follow(QQuickWindow* window);
    bool moveOn(bool forward);
    void enter(qint64 floor, bool forward);
    void usePointer(bool used);

    Board& m_board;
    QQuickItem& m_view;
    const std::function<void()> m_draw;
    TypedAhead m_typedAhead;
    QPointer<QQuickWindow> m_window;
};
