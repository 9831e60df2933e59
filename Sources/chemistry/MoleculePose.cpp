/*
 * Turns a pose by a drag, at 150 pixels to the radian, and keeps its zoom between 0.25 and 5.
 */
#include "chemistry/MoleculePose.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double pixelsPerRadian = 150;

QQuaternion around(float x, float y, double angle)
{
    const auto half = float(angle / 2);
    return {std::cos(half), x * std::sin(half), y * std::sin(half), 0};
}

} // namespace

MoleculePose MoleculePose::turned(double yaw, double pitch) const
{
    if (yaw == 0 && pitch == 0)
        return *this;
    // Applied from right to left: the old rotation, then yaw, then pitch. Normalizing keeps
    // rounding errors from piling up.
    return {(around(1, 0, pitch) * around(0, 1, yaw) * rotation).normalized(), zoom};
}

MoleculePose MoleculePose::preview(const QPointF& drag, double magnification) const
{
    MoleculePose pose = turned(drag.x() / pixelsPerRadian, drag.y() / pixelsPerRadian);
    pose.zoom = std::clamp(zoom * magnification, farthest, nearest);
    return pose;
}
