#pragma once

#include "model/CreatorRoute.h"

/// What of the board has the keyboard: a card, or one of its ports.
struct CreatorBoardFocus {
    qint64 floorID = 0;
    std::optional<CreatorFloorSide> side; ///< of the port

    static CreatorBoardFocus card(qint64 floor) { return {floor, {}}; }
    static CreatorBoardFocus port(const CreatorFloorPort& port) { return {port.floorID, port.side}; }

    std::optional<CreatorFloorPort> port() const
    {
        return side ? std::optional(CreatorFloorPort{floorID, *side}) : std::nullopt;
    }

    bool operator==(const CreatorBoardFocus&) const = default;
};
