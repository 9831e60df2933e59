#pragma once

#include "model/CreatorFloorSequence.h"
#include "model/ProjectFloor.h"
#include "questions/CreatorQuestionModule.h"

/// A route that leaves a card's floor.
struct CreatorCardExit {
    CreatorRoute edge;
    CreatorFloorSequence::Link link;
    std::optional<int> number; ///< of the floor it leads to, in the order of play
    bool shop = false;

    bool operator==(const CreatorCardExit&) const = default;
};

/// All that the card of a floor shows and how it reacts. What another card is about is left out, so that a card is only
/// drawn anew when something on it has changed.
struct CreatorCardState {
    ProjectFloor floor;
    QSizeF cardSize;                             ///< on the board now
    std::optional<CreatorQuestionModule> module; ///< of a single question, as is its title
    std::optional<QString> title;
    std::optional<int> number; ///< in the order of play
    bool first = false;
    bool selected = false;
    bool primed = false; ///< a carried question hovers over it
    bool focused = false;
    bool selecting = false;              ///< questions are being picked
    bool interactive = false;            ///< it has a button and ports for the pointer
    std::vector<CreatorFloorSide> ports; ///< those in use
    std::vector<CreatorCardExit> exits;  ///< by target

    // Of a connection that is being drawn: where it comes from, wherever that is; the others are ports of this floor.
    std::optional<CreatorFloorPort> source;
    std::optional<CreatorFloorPort> target;
    std::optional<CreatorFloorPort> hover;
    std::optional<CreatorFloorPort> portFocus;

    bool operator==(const CreatorCardState&) const = default;
};
