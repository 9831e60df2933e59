#pragma once

#include "platform/Plane.h"

#include <QRectF>

#include <algorithm>
#include <vector>

/// Whether two rectangles have a point in common: touching ones do, and so does a line. QRectF::intersects says no to
/// both.
inline bool touches(const QRectF& a, const QRectF& b)
{
    return a.left() <= b.right() && b.left() <= a.right() && a.top() <= b.bottom() && b.top() <= a.bottom();
}

/// Whether a point lies in a rectangle or on its edge.
inline bool holds(const QRectF& rect, QPointF point) { return touches(rect, {point, QSizeF(0, 0)}); }

inline QRectF centered(QPointF center, QSizeF size)
{
    return {center.x() - size.width() / 2, center.y() - size.height() / 2, size.width(), size.height()};
}

/// The smallest rectangle around all of these, of which there is at least one.
inline QRectF united(const std::vector<QRectF>& rects)
{
    QRectF all = rects.front();
    for (const QRectF& rect : rects)
        all |= rect;
    return all;
}

/// Larger by so much on every side; negative amounts make it smaller.
inline QRectF grown(const QRectF& rect, double x, double y) { return rect.adjusted(-x, -y, x, y); }
inline QRectF grown(const QRectF& rect, double amount) { return grown(rect, amount, amount); }

/// The rectangle between two opposite corners.
inline QRectF spanned(QPointF a, QPointF b)
{
    const auto [left, right] = std::minmax({a.x(), b.x()});
    const auto [top, bottom] = std::minmax({a.y(), b.y()});
    return {left, top, right - left, bottom - top};
}

/// The middle of a view of this size.
inline QPointF middle(QSizeF view) { return {view.width() / 2, view.height() / 2}; }

using plane::distance;
