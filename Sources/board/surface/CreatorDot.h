#pragma once

#include "board/surface/CreatorDotLattice.h"

#include <memory>
#include <vector>

/// A dot as it is drawn, measured on the board.
struct CreatorDot {
    QPointF center;
    double diameter = 1.44;
    double opacity = 0.28; ///< of the grid's ink
};

/// A square part of the board with one dot for each of its sites. While nothing disturbs them, the dots stay the same
/// object from frame to frame.
struct CreatorDotTile {
    static constexpr int side = 16; ///< columns and rows

    int column = 0, row = 0; ///< of the tile, among the tiles
    std::shared_ptr<const std::vector<CreatorDot>> dots;

    CreatorDotLattice sites() const { return {column * side, (column + 1) * side, row * side, (row + 1) * side}; }
};
