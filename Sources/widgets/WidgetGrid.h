#pragma once

#include "widgets/WidgetTile.h"

/// Keeps the tiles of a board apart and together. Boards are stored, and changed, with 12 columns; one that has room
/// for fewer is laid out from that.
struct WidgetGrid {
    static constexpr int columns = 12;
    static constexpr int narrowest = 3, lowest = 3, highest = 9; ///< tiles

    /// The tiles within the grid, none over another: those in the way of earlier ones move down. The one with the
    /// priority stays where it is.
    static QList<WidgetTile> pack(const QList<WidgetTile>& tiles, int columns, const QString& priority = {});
    /// The same, with every tile as far up as it can go.
    static QList<WidgetTile> compact(const QList<WidgetTile>& tiles, int columns = WidgetGrid::columns);
    /// With one more tile, at the first place that is free. A widget that is there already isn't added.
    static QList<WidgetTile> append(const WidgetTile& tile, const QList<WidgetTile>& tiles,
                                    int columns = WidgetGrid::columns);
    /// As a board with so many columns shows the tiles.
    static QList<WidgetTile> reflow(const QList<WidgetTile>& tiles, int columns);
    /// From left to right and from top to bottom.
    static QList<WidgetTile> inReadingOrder(QList<WidgetTile> tiles);
    /// Added anew one after another, so that gaps close.
    static QList<WidgetTile> tidied(const QList<WidgetTile>& tiles);

    static const WidgetTile* find(const QList<WidgetTile>& tiles, const QString& id);
    static int rows(const QList<WidgetTile>& tiles);
};
