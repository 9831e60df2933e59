#pragma once

#include "board/cards/CreatorBoardFocus.h"
#include "model/ProjectFloor.h"

/// What clicks and keys on the board mean.
namespace CreatorBoardInput {

struct Escape {
    enum Kind { leaveMember, dismissCatalog, cancelConnection, clearSelection, closeCards } kind;
    qint64 floorID = 0; ///< whose opened member is left

    bool operator==(const Escape&) const = default;
};
/// Escape closes one thing at a time. `members` are the opened ones of the floors that show one.
Escape escape(bool catalog, bool connecting, bool selecting, const std::optional<CreatorBoardFocus>& focus,
              const std::map<qint64, qint64>& members);

/// What happens to a card. `activate` is a key that presses buttons, `link` the one that draws a connection.
enum class Trigger { click, doubleClick, activate, link };

struct Action {
    enum Kind { connect, focus, select, toggle, ignore } kind;
    CreatorFloorPort port = {}; ///< to be connected

    bool operator==(const Action&) const = default;
};
/// `source` is the port from which a connection is being drawn.
Action action(Trigger trigger, const ProjectFloor& floor, bool selecting, const std::optional<CreatorFloorPort>& source,
              bool opened);

/// What a key does to the card that has the keyboard: a trigger, or it moves the floor to a side. None for other keys.
using KeyPress = std::variant<Trigger, CreatorFloorSide>;
std::optional<KeyPress> keyPress(int key, Qt::KeyboardModifiers modifiers, bool repeated, const ProjectFloor& floor,
                                 bool selecting);

/// The port that a connection may end at: none on the floor that it comes from.
std::optional<CreatorFloorPort> connectionTarget(const CreatorFloorPort& source,
                                                 const std::optional<CreatorFloorPort>& target);
/// Where an arrow key moves a floor.
QPointF destination(QPointF from, CreatorFloorSide direction);

/// Whether the board may be left: nothing is on its way into the project.
inline bool canLeave(bool importing, bool bundling) { return !importing && !bundling; }

QString selectionLabel(bool selected);

} // namespace CreatorBoardInput
