#pragma once

#include "chemistry/SpatialExample.h"

/// Molecules that have a mirror image without having a centre: their groups stand around an axis, or wind like a screw.
namespace ChiralAxisModels {

/// The direction at right angles to the axis and to a bond. None for a bond along the axis.
std::optional<Vector3> transverseDirection(const Vector3& axis, const Vector3& bond);

/// "Rₐ" or "Sₐ", from the two ends of an axis and the group of higher rank at each. None where these lie in one plane.
std::optional<QString> axis(const Vector3& near, const Vector3& far, const Vector3& nearHigh, const Vector3& farHigh);

/// "P" for a right-handed screw through these points, "M" for a left-handed one.
std::optional<QString> helicity(const std::vector<Vector3>& points);

/// An allene, a biaryl and a helicene, each with its mirror image.
const std::vector<SpatialExample>& examples();

} // namespace ChiralAxisModels
