/*
 * Builds a profile's easing as one cubic Bézier segment ending at (1, 1).
 */
#include "VelariUI/Motion/Motion.h"

QEasingCurve VelariMotionProfile::easing() const
{
    QEasingCurve easing(QEasingCurve::BezierSpline);
    easing.addCubicBezierSegment({curve.x1, curve.y1}, {curve.x2, curve.y2}, {1, 1});
    return easing;
}
