#pragma once

#include "board/surface/CreatorBoardContact.h"
#include "board/surface/CreatorCardEdge.h"
#include "board/surface/CreatorContactField.h"
#include "board/surface/CreatorDot.h"

#include <map>

/// Keeps the dots of the board tile by tile. Only tiles near something that changed are worked out anew.
class CreatorContactCache
{
public:
    struct Tile {
        CreatorBoardContact contact; ///< all that reaches the tile
        std::vector<CreatorCardEdge> edges;
        CreatorDotTile drawn;
    };

    /// The tiles in the area. They hold until the next call. One that lies around them is worked out ahead whenever no
    /// other has to be, so that a moving view never waits for a whole column.
    std::vector<const Tile*> tiles(const QRectF& area, const CreatorBoardContact& contact);

private:
    std::map<std::pair<int, int>, Tile> m_tiles; ///< by column and row
};

/// Keeps a dot out of a card that is in its way: under the card it is hidden, and it is never drawn into it.
void keepClear(CreatorDot& dot, QPointF site, const CreatorCardEdge& card);
