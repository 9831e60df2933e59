/*
 * Follows a ray from a card's centre to its rounded outline, trying the top or bottom edge first,
 * then the sides, and last the circle of a corner.
 */
#include "board/routes/CreatorThreadDock.h"

#include "VelariUI/Surfaces/GlassOutline.h"

#include <algorithm>
#include <cmath>

CreatorThreadDock CreatorThreadDock::on(const QRectF& card, double angle)
{
    const double halfWidth = card.width() / 2, halfHeight = card.height() / 2;
    const double corner = std::min({halfWidth, halfHeight, VelariGlass::radius});
    const double straightX = halfWidth - corner, straightY = halfHeight - corner;
    const QPointF ray(std::cos(angle), std::sin(angle));
    const double right = ray.x() > 0 ? 1 : -1, down = ray.y() > 0 ? 1 : -1;
    const double x = std::abs(ray.x()), y = std::abs(ray.y());

    // A level ray gets a huge distance here instead of a division by zero, and so falls through to
    // the sides.
    const double toHeight = halfHeight / std::max(y, 1e-10);
    if (x * toHeight <= straightX)
        return {card.center() + toHeight * ray, {0, down}};
    const double toWidth = halfWidth / std::max(x, 1e-10);
    if (y * toWidth <= straightY)
        return {card.center() + toWidth * ray, {right, 0}};

    const double aside = x * straightY - y * straightX; // how far the ray passes the centre of the corner
    // The far crossing with the corner's circle counts; the max keeps rounding from making the
    // root's argument negative.
    const double toCorner = x * straightX + y * straightY + std::sqrt(std::max(corner * corner - aside * aside, 0.0));
    const QPointF center(right * straightX, down * straightY);
    return {card.center() + toCorner * ray, (toCorner * ray - center) / corner};
}
