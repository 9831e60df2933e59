#pragma once

#include <QPointF>
#include <QRectF>

#include <algorithm>
#include <cmath>

/// The sites of the board's dots in a part of the board: one every so many points, in columns and rows.
struct CreatorDotLattice {
    static constexpr double spacing = 19;

    int left = 0, right = 0; ///< columns, without the last
    int top = 0, bottom = 0; ///< rows, without the last

    static CreatorDotLattice in(const QRectF& area)
    {
        const auto first = [](double edge) { return int(std::ceil(edge / spacing)); };
        return {first(area.left()), first(area.right()), first(area.top()), first(area.bottom())};
    }
    QRectF area() const { return {QPointF(left, top) * spacing, QPointF(right, bottom) * spacing}; }
    CreatorDotLattice intersected(const CreatorDotLattice& other) const
    {
        return {std::max(left, other.left), std::min(right, other.right), std::max(top, other.top),
                std::min(bottom, other.bottom)};
    }

    std::size_t size() const { return std::size_t(right - left) * std::size_t(bottom - top); }
    /// The number of a site as they are visited.
    std::size_t index(int column, int row) const
    {
        return std::size_t(column - left) * std::size_t(bottom - top) + std::size_t(row - top);
    }

    /// Calls the visitor with column, row and place on the board, column after column.
    template <class Visitor>
    void visit(Visitor&& visitor) const
    {
        for (int column = left; column < right; ++column)
            for (int row = top; row < bottom; ++row)
                visitor(column, row, QPointF(column * spacing, row * spacing));
    }

    bool operator==(const CreatorDotLattice&) const = default;
};
