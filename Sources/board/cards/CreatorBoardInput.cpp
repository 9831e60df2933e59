/*
 * Decides what Escape, clicks and keys mean on the board, with functions that keep no state and
 * only return a decision for the caller to carry out. The triggers that keyPress yields are ones
 * that action understands, so keys and clicks follow one set of rules.
 */
#include "board/cards/CreatorBoardInput.h"

#include "board/layout/CreatorLayout.h"

namespace CreatorBoardInput {

// The first state that holds wins: with the catalog open and questions selected, one press gives
// dismissCatalog, and clearSelection has to wait for a later one.
Escape escape(bool catalog, bool connecting, bool selecting, const std::optional<CreatorBoardFocus>& focus,
              const std::map<qint64, qint64>& members)
{
    if (catalog)
        return {Escape::dismissCatalog};
    if (connecting)
        return {Escape::cancelConnection};
    if (selecting)
        return {Escape::clearSelection};
    // Only a member on the focused floor is left; one that is opened elsewhere leads to
    // closeCards.
    if (focus && members.contains(focus->floorID))
        return {Escape::leaveMember, focus->floorID};
    return {Escape::closeCards};
}

Action action(Trigger trigger, const ProjectFloor& floor, bool selecting, const std::optional<CreatorFloorPort>& source,
              bool opened)
{
    const bool clicked = trigger == Trigger::click || trigger == Trigger::doubleClick;
    // Selecting comes before connecting, so a source is not even looked at here.
    if (selecting) {
        if (trigger == Trigger::link || !floor.isQuestion())
            return {Action::ignore};
        return {opened ? Action::toggle : Action::select};
    }
    if (trigger != Trigger::link && !source)
        return {trigger == Trigger::click ? Action::focus : Action::toggle};
    // From here on a connection is drawn or about to start. A question can't be an end of it, so a
    // click merely focuses the question.
    if (floor.isQuestion())
        return {clicked ? Action::focus : Action::ignore};
    // The new end faces the source: a connection from a right port enters on the left. With no
    // source, the link key starts one at the right port.
    return {Action::connect, {floor.id, source ? opposite(source->side) : CreatorFloorSide::right}};
}

std::optional<KeyPress> keyPress(int key, Qt::KeyboardModifiers modifiers, bool repeated, const ProjectFloor& floor,
                                 bool selecting)
{
    switch (key) {
    case Qt::Key_Left: return CreatorFloorSide::left;
    case Qt::Key_Right: return CreatorFloorSide::right;
    case Qt::Key_Up: return CreatorFloorSide::top;
    case Qt::Key_Down: return CreatorFloorSide::bottom;
    default: break;
    }
    // Arrows have returned by now, so holding one keeps moving the floor, while a held Return or V
    // acts once.
    if (repeated)
        return std::nullopt;
    if (key == Qt::Key_Return || key == Qt::Key_Enter || key == Qt::Key_Space)
        return Trigger::activate;
    // Shift is not in the mask, so Shift+V still links, while V with Ctrl, Alt or Meta is left
    // alone.
    const bool plain = !(modifiers & (Qt::ControlModifier | Qt::AltModifier | Qt::MetaModifier));
    if (key == Qt::Key_V && plain && !selecting && !floor.isQuestion())
        return Trigger::link;
    return std::nullopt;
}

std::optional<CreatorFloorPort> connectionTarget(const CreatorFloorPort& source,
                                                 const std::optional<CreatorFloorPort>& target)
{
    return target && target->floorID != source.floorID ? target : std::nullopt;
}

QPointF destination(QPointF from, CreatorFloorSide direction)
{
    return from + CreatorLayout::keyboardStep * normal(direction);
}

QString selectionLabel(bool selected)
{
    return selected ? QStringLiteral("Auswahl aufheben") : QStringLiteral("Frage auswählen");
}

} // namespace CreatorBoardInput
