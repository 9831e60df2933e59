/*
 * Gathers what a single card shows out of data that all cards of a frame share. make fills the
 * state, and the helpers narrow routes, ports and the drawn connection down to the one floor. The
 * index, sequence and layout are held by reference, so they must outlive the builder.
 */
#include "board/cards/CreatorCardBuilder.h"

#include "questions/CreatorQuestion.h"

namespace {

// A port of floor 2 gives none for floor 1, so hovering over it leaves the state of floor 1 as it
// was.
std::optional<CreatorFloorPort> portOn(qint64 floor, const std::optional<CreatorFloorPort>& port)
{
    return port && port->floorID == floor ? port : std::nullopt;
}

} // namespace

CreatorCardState CreatorCardBuilder::make(const ProjectFloor& floor, const CreatorQuestion* question,
                                          const CreatorContactFloor& current, bool live) const
{
    const qint64 id = floor.id;
    const bool focused = focus && focus->floorID == id;
    // The source goes to each card unfiltered, unlike target and hover. A live card, or one whose
    // size differs from a tile, is interactive wherever the pointer is.
    return {
        .floor = floor,
        .cardSize = current.size,
        .module = question ? std::optional(question->module) : std::nullopt,
        .title = question ? std::optional(question->title()) : std::nullopt,
        .number = index.number(id),
        .first = sequence.start == id,
        .selected = selection.contains(id),
        .primed = primed == id,
        .focused = focused,
        .selecting = selecting,
        .interactive = live || current.size != CreatorLayout::tileSize || isInteractive(current, id),
        .ports = ports(id),
        .exits = exits(id),
        .source = source,
        .target = portOn(id, target),
        .hover = portOn(id, hover),
        .portFocus = focused ? focus->port() : std::nullopt,
    };
}

bool CreatorCardBuilder::isInteractive(const CreatorContactFloor& current, qint64 floor) const
{
    // Focus or either end of a connection keeps a card interactive when the pointer is far away.
    // Nearness is measured to the frame as drawn now.
    return allInteractive || (focus && focus->floorID == floor) || portOn(floor, source) || portOn(floor, target)
           || layout.nearPointer(pointer, current.frame());
}

std::vector<CreatorCardExit> CreatorCardBuilder::exits(qint64 floor) const
{
    std::vector<CreatorCardExit> exits;
    for (const auto& [route, link] : index.exits(floor))
        exits.push_back({route, link, index.number(route.target), sequence.shopRules.contains(route)});
    return exits;
}

std::vector<CreatorFloorSide> CreatorCardBuilder::ports(qint64 floor) const
{
    std::vector<CreatorFloorSide> sides;
    // Walking the table gives the sides in a fixed order, so the same ports always yield equal
    // lists and the state compares equal.
    for (const auto& [side, name] : records::Names<CreatorFloorSide>::table)
        if (index.ports.contains({floor, side}))
            sides.push_back(side);
    return sides;
}
