#pragma once

#include "board/surface/CreatorCardEdge.h"
#include "board/surface/CreatorContactField.h"
#include "board/surface/CreatorDot.h"

#include <map>

/// What touches the board in and around the view.
struct CreatorBoardContact {
    std::vector<CreatorContactFloor> floors; ///< without the carried card
    std::vector<CreatorFloorThread> threads;
    std::optional<CreatorContactFloor> carried;
    std::optional<CreatorContactFloor> releasing; ///< a card that was caught while it landed, where it lay
    bool reducedMotion = false;

    bool operator==(const CreatorBoardContact&) const = default;
};

/// Keeps the dots of the board tile by tile. Only tiles near something that changed are worked out anew.
class CreatorContactCache
{
public:
    struct Tile {
        CreatorBoardContact contact; ///< all that reaches the tile
        std::vector<CreatorCardEdge> edges;
        CreatorDotTile drawn;
    };

    /// The tiles in the area, by column and row. They hold until the next call.
    const std::map<std::pair<int, int>, Tile>& tiles(const QRectF& area, const CreatorBoardContact& contact);

private:
    std::map<std::pair<int, int>, Tile> m_tiles;
};

/// Keeps a dot out of a card that is in its way: under the card it is hidden, and it is never drawn into it.
void keepClear(CreatorDot& dot, QPointF site, const CreatorCardEdge& card);
