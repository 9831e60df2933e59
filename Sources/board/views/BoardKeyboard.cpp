/*
 * Watches the window that holds the board's view and sorts its presses. A mouse button or a key
 * switches the board between pointer and keyboard use; a key is then offered to the typed-ahead
 * keeper, and only what that leaves can count as Tab. A Tab step that stays within one card is
 * left to Qt, while one that crosses a card's border is led to the next floor, which is focused
 * and drawn before an item in it gets the keyboard.
 */
#include "board/views/BoardKeyboard.h"

#include "board/operations/Input.h"

#include <QKeyEvent>
#include <QQuickWindow>

namespace {

/// The card that an item is a part of; none beside the cards.
const CreatorCard* cardAround(const QQuickItem* item)
{
    for (; item; item = item->parentItem())
        if (const auto* card = item->property("card").value<CreatorCard*>())
            return card;
    return nullptr;
}

} // namespace

BoardKeyboard::BoardKeyboard(Board& board, const BoardCards& cards, QQuickItem& view, std::function<void()> draw)
    : m_board(board), m_view(view), m_draw(std::move(draw)), m_typedAhead(board, cards)
{
    connect(&view, &QQuickItem::windowChanged, this, &BoardKeyboard::follow);
    follow(view.window());
}

void BoardKeyboard::follow(QQuickWindow* window)
{
    // The old window must lose the filter, or its keys would still be led over this board. The
    // QPointer is null if that window is already gone.
    if (m_window)
        m_window->removeEventFilter(this);
    m_window = window;
    if (window)
        window->installEventFilter(this);
}

bool BoardKeyboard::eventFilter(QObject*, QEvent* event)
{
    if (event->type() == QEvent::MouseButtonPress)
        usePointer(true);
    if (event->type() != QEvent::KeyPress)
        return false;
    usePointer(false);
    const auto& press = static_cast<const QKeyEvent&>(*event);
    if (m_typedAhead.keep(m_window, press))
        return true;
    const bool tab = press.key() == Qt::Key_Tab || press.key() == Qt::Key_Backtab;
    // Shift+Tab may come as Backtab or as Tab with Shift, so both count. With a further modifier,
    // such as Ctrl, the key passes on.
    const bool backward = press.key() == Qt::Key_Backtab || press.modifiers() & Qt::ShiftModifier;
    return tab && !(press.modifiers() & ~Qt::ShiftModifier) && moveOn(!backward);
}

void BoardKeyboard::usePointer(bool used)
{
    BoardState& state = m_board.state;
    const bool changed = std::exchange(state.pointing, used) != used;
    // Taking the pointer out of the draft also tells whether there was one, so the next key press
    // doesn't draw again for it.
    const bool letsGo = !used && state.connectionDraft && std::exchange(state.connectionDraft->pointer, {});
    if (letsGo || (changed && state.picking.active))
        m_draw();
}

/// Gives whether it did, because the way leads into the cards, out of them or from one to another.
bool BoardKeyboard::moveOn(bool forward)
{
    QQuickItem* holder = m_window->activeFocusItem();
    QQuickItem* next = holder ? holder->nextItemInFocusChain(forward) : nullptr;
    const CreatorCard* card = cardAround(holder);
    // Without a focused item both sides are null, so this returns too, and the holder is never
    // null below.
    if (cardAround(next) == card)
        return false;
    const auto floor = nextFloor(m_board, card ? std::optional(card->floorID()) : std::nullopt, forward);
    if (floor) {
        enter(*floor, forward);
        return true;
    }
    // No floor is left this way: skip the items in cards up to the first one beside them, or once
    // around to the holder.
    while (next != holder && cardAround(next))
        next = next->nextItemInFocusChain(forward);
    next->forceActiveFocus(forward ? Qt::TabFocusReason : Qt::BacktabFocusReason);
    return true;
}

/// Backwards, a card is entered where it ends.
void BoardKeyboard::enter(qint64 floor, bool forward)
{
    m_board.focus(floor);
    m_draw();
    QQuickItem* const holder = m_window->activeFocusItem();
    QQuickItem* entrance = nullptr;
    QQuickItem* item = holder;
    // The walk runs forwards along the focus chain in both cases. Forwards it stops at the card's
    // first item; backwards it goes on until the card ends and keeps the last one. With a, x1, x2,
    // x3, b and the card x, that gives x1 or x3.
    do {
        const CreatorCard* card = cardAround(item);
        if (card && card->floorID() == floor)
            entrance = item;
        else if (entrance)
            break;
        item = item->nextItemInFocusChain();
    } while (item != holder && !(entrance && forward));
    if (entrance)
        entrance->forceActiveFocus(forward ? Qt::TabFocusReason : Qt::BacktabFocusReason);
}
