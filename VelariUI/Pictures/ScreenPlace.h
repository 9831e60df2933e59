#pragma once

#include <QPointF>

class QSGNode;

/// How a node lies on the screen.
struct ScreenPlace {
    double pixels = 1;   ///< in a point
    QPointF origin;      ///< in pixels
    bool upright = true; ///< neither turned nor stretched

    /// In a window with so many pixels in a point.
    static ScreenPlace of(const QSGNode& node, double ratio);
};
