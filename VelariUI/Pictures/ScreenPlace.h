#pragma once

#include <QPointF>

class QSGNode;

/// How a node lies on the screen.
struct ScreenPlace {
    double pixels = 1;   ///< in a point
    QPointF origin;      ///< in pixels
    bool upright = true; ///< neither turned nor stretched

    /// The way to the nearest whole pixel. It is the same for all that lie a whole number of pixels apart, so that
    /// pictures that touch each other still do.
    QPointF toPixel() const;

    /// In a window with so many pixels in a point.
    static ScreenPlace of(const QSGNode& node, double ratio);
};
