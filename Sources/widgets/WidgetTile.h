#pragma once

#include "platform/RecordTypes.h"

/// A widget's place on a board, in columns and rows of the grid.
struct WidgetTile {
    QString id; ///< of the widget, which a board shows at most once
    int x = 0;
    int y = 0;
    int w = 0;
    int h = 0;

    int right() const { return x + w; }
    int bottom() const { return y + h; }
    bool sharesColumns(const WidgetTile& other) const { return x < other.right() && other.x < right(); }
    /// Tiles that only touch don't overlap.
    bool overlaps(const WidgetTile& other) const
    {
        return sharesColumns(other) && y < other.bottom() && other.y < bottom();
    }

    friend bool operator==(const WidgetTile&, const WidgetTile&) = default;
    static const records::Description<WidgetTile>& description();
};
