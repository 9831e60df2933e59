/*
 * Shortens a pull or leads it over into another, and gives none once 0.05 points or less are left.
 */
#include "board/surface/CreatorPull.h"

#include "SceneCore/smoothstep.h"

#include <cmath>

namespace {

constexpr double shortest = 0.05; ///< a shorter pull can't be seen

} // namespace

std::optional<CreatorPull> CreatorPull::released(double progress) const
{
    // At a progress of 0.1 half of the length is left.
    const double left = length * (1 - smoothstep(5 * progress));
    if (left <= shortest)
        return std::nullopt;
    return CreatorPull{direction, left, grab};
}

std::optional<CreatorPull> CreatorPull::blending(const std::optional<CreatorPull>& other, double amount) const
{
    const QPointF target = other ? other->length * other->direction : QPointF();
    const QPointF blended = amount * target + (1 - amount) * length * direction;
    const double left = std::hypot(blended.x(), blended.y());
    // Two opposite pulls of the same length cancel out halfway. Returning here also keeps the
    // division below away from zero.
    if (left <= shortest)
        return std::nullopt;
    return CreatorPull{blended / left, left, other ? grab + amount * (other->grab - grab) : grab};
}
