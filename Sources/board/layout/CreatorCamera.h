#pragma once

#include <QPointF>
#include <QSizeF>

/// Which point of the board stands in the middle of the view, and how large the board is shown.
struct CreatorCamera {
    static constexpr double minimumZoom = 0.5;
    static constexpr double maximumZoom = 2;

    QPointF center;
    double zoom = 1; ///< points of the view for one of the board

    bool operator==(const CreatorCamera&) const = default;

    static double clamp(double zoom);

    /// After the board was dragged so far over the view.
    CreatorCamera panned(QPointF translation) const;
    /// What lies under the anchor, a point of the view, stays there.
    CreatorCamera zoomed(double factor, QPointF anchor, QSizeF viewport) const;
    /// A part of the way to another one, from 0 to 1. Each edge of the view goes straight there.
    CreatorCamera towards(const CreatorCamera& other, double way) const;
    /// Moved by less than a pixel, so that the board's origin falls on a whole one.
    CreatorCamera pixelAligned(double pixelsPerPoint, QSizeF viewport) const;
};
