#pragma once

#include "widgets/WidgetGrid.h"

/// What comes of a tile that is moved or resized. Tiles with a place are those that a board with so many columns shows;
/// arrangements always have 12.
struct WidgetMove {
    using Tiles = QList<WidgetTile>;

    /// The tile dragged, or drawn larger, by so many columns and rows.
    static WidgetTile dragged(const WidgetTile& tile, int right, int down, int columns);
    static WidgetTile resized(const WidgetTile& tile, int wider, int higher, int columns);
    /// One step to the left (-1) or to the right (1).
    static WidgetTile horizontalTarget(const WidgetTile& tile, int direction, int columns);
    /// Where the next tile above (-1) or below (1) begins. `shown` is the board as it is seen.
    static WidgetTile verticalTarget(const WidgetTile& tile, int direction, const Tiles& shown);
    /// The widths on offer.
    static QList<int> widths(int columns);

    /// The arrangement with the tile at its new place: others make way.
    static Tiles project(const WidgetTile& moved, const Tiles& tiles, int columns);
};
