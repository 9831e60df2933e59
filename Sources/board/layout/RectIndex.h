#pragma once

#include "board/layout/Rectangles.h"

#include <vector>

/// Finds among many rectangles those at a place without looking at the others, so that what is drawn or searched costs
/// as much as there is to see and not as much as the board holds.
class RectIndex
{
public:
    RectIndex() = default;
    explicit RectIndex(std::vector<QRectF> rects);

    const std::vector<QRectF>& rects() const { return m_rects; }

    /// Whether one of the rectangles that touch the area meets a condition. It is asked with their indices, in no
    /// particular order.
    template <class Condition>
    bool any(const QRectF& area, Condition&& meets) const;
    /// The indices of the rectangles that touch the area, ascending.
    std::vector<std::size_t> touching(const QRectF& area) const;

private:
    /// A square of the board. Every rectangle is kept under the one that holds its top left corner.
    struct Cell {
        int row, column;
        auto operator<=>(const Cell&) const = default;
    };
    struct Entry {
        Cell cell;
        std::size_t index;
    };
    static Cell cellAt(QPointF point);
    std::vector<Entry>::const_iterator from(Cell cell) const;

    std::vector<QRectF> m_rects;
    std::vector<Entry> m_entries; ///< by cell
    QSizeF m_largest{0, 0};       ///< how far a rectangle may reach from its corner
};

template <class Condition>
bool RectIndex::any(const QRectF& area, Condition&& meets) const
{
    const Cell first = cellAt(area.topLeft() - QPointF(m_largest.width(), m_largest.height()));
    const Cell last = cellAt(area.bottomRight());
    for (auto entry = from(first); entry != m_entries.end() && entry->cell.row <= last.row;) {
        const auto [row, column] = entry->cell;
        if (column < first.column)
            entry = from({row, first.column});
        else if (column > last.column)
            entry = from({row + 1, first.column});
        else if (touches(m_rects[entry->index], area) && meets(entry->index))
            return true;
        else
            ++entry;
    }
    return false;
}
