#pragma once

#include <QEasingCurve>

/// The pace of a motion: the control points of a cubic Bézier from (0, 0) to (1, 1).
struct VelariCurve {
    double x1, y1, x2, y2;

    QEasingCurve easing() const
    {
        QEasingCurve easing(QEasingCurve::BezierSpline);
        easing.addCubicBezierSegment({x1, y1}, {x2, y2}, {1, 1});
        return easing;
    }
    friend bool operator==(const VelariCurve&, const VelariCurve&) = default;

    static const VelariCurve arriving; ///< quick at first, and gently to its place
};

inline constexpr VelariCurve VelariCurve::arriving{0.22, 0.66, 0.26, 1};
