/*
 * Works out where a node's (0, 0) lies in pixels, and how many of them a point takes, by walking
 * up through the transforms above it. toPixel() then gives the way from there to the nearest whole
 * pixel.
 */
#include "VelariUI/Pictures/ScreenPlace.h"

#include <QSGNode>

#include <cmath>

ScreenPlace ScreenPlace::of(const QSGNode& node, double ratio)
{
    double wide = 1, high = 1;
    ScreenPlace place;
    for (const QSGNode* above = node.parent(); above; above = above->parent()) {
        if (above->type() != QSGNode::TransformNodeType)
            continue;
        const QMatrix4x4& matrix = static_cast<const QSGTransformNode*>(above)->matrix();
        const double x = matrix(0, 0), y = matrix(1, 1);
        const bool upright = matrix(0, 1) == 0 && matrix(1, 0) == 0;
        place.upright = place.upright && upright;
        // Goes from the inside out: 10 under a scale of 2 and a shift of 5 becomes 25. The terms
        // of a rotation are left out, so origin counts only where upright is true.
        place.origin = {x * place.origin.x() + matrix(0, 3), y * place.origin.y() + matrix(1, 3)};
        wide *= upright ? std::abs(x) : std::hypot(x, matrix(1, 0));
        high *= upright ? std::abs(y) : std::hypot(y, matrix(0, 1));
    }
    place.upright = place.upright && std::abs(wide - high) < 1e-3 * wide;
    place.pixels = ratio * std::max(wide, high);
    place.origin *= ratio;
    return place;
}

QPointF ScreenPlace::toPixel() const
{
    // 10.4996 + 0.501 is 11.0006, so it goes to 11, as 10.5 would.
    const auto whole = [](double place) { return std::floor(place + 0.501); }; // floats miss a half by a little
    return QPointF(whole(origin.x()), whole(origin.y())) - origin;
}
