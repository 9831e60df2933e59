#pragma once

#include "platform/Plane.h"

#include <QSizeF>

/// Which part of a page a view shows. The page's origin lies in the middle of the view, moved by `offset`.
struct SketchCamera {
    static constexpr double nearest = 5;
    static constexpr double farthest = 0.25;

    double zoom = 1; ///< points of the screen for one of the page
    QPointF offset;

    QPointF origin(QSizeF view) const { return QPointF(view.width(), view.height()) / 2 + offset; }
    QPointF toPage(QPointF place, QSizeF view) const { return (place - origin(view)) / zoom; }

    /// Zooms about a place, given by its way from the middle of the view.
    void zoomTo(double zoom, QPointF about = {});

    /// What covers the view while something is framed: a palette on the left, and controls above and below.
    struct Reserve {
        double left = 0;
        double bottom = 0;
    };
    /// Shows all of these bounds as large as they are, or smaller where they don't fit.
    static SketchCamera framing(const plane::Bounds& bounds, QSizeF view, Reserve reserve);
};
