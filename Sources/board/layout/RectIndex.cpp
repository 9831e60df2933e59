/*
 * Sorts rectangles by the cell that holds their top left corner, so that any() in the header can
 * jump by binary search to the rows and columns from which a rectangle could still reach an area.
 * touching() gathers its result through any().
 */
#include "board/layout/RectIndex.h"

namespace {

constexpr QSizeF cellSize{256, 128};

// Clamped before the conversion, because a double outside the range of int has no defined result.
// Floor keeps negative places apart: y = -10 gives row -1, not 0.
int cellNumber(double coordinate, double size) { return int(std::clamp(std::floor(coordinate / size), -1e9, 1e9)); }

} // namespace

RectIndex::RectIndex(std::vector<QRectF> rects) : m_rects(std::move(rects))
{
    m_entries.reserve(m_rects.size());
    for (std::size_t i = 0; i < m_rects.size(); ++i) {
        m_entries.push_back({cellAt(m_rects[i].topLeft()), i});
        m_largest = m_largest.expandedTo(m_rects[i].size());
    }
    m_largest += QSizeF(1, 1); // corners found by subtraction are a hair off
    std::sort(m_entries.begin(), m_entries.end(), [](const Entry& a, const Entry& b) { return a.cell < b.cell; });
}

std::vector<std::size_t> RectIndex::touching(const QRectF& area) const
{
    std::vector<std::size_t> found;
    any(area, [&found](std::size_t index) {
        found.push_back(index);
        // False keeps any() going to the next match.
        return false;
    });
    std::sort(found.begin(), found.end());
    return found;
}

RectIndex::Cell RectIndex::cellAt(QPointF point)
{
    return {cellNumber(point.y(), cellSize.height()), cellNumber(point.x(), cellSize.width())};
}

std::vector<RectIndex::Entry>::const_iterator RectIndex::from(Cell cell) const
{
    return std::lower_bound(m_entries.begin(), m_entries.end(), cell,
                            [](const Entry& entry, Cell wanted) { return entry.cell < wanted; });
}
