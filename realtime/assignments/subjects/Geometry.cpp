/*
 * Judges a drawn triangle by the cross and dot products of the two sides that meet at one corner.
 * right_angle() is the same test with the corner fixed, so the limits and refusals of geometry()
 * hold for it too.
 */
#include "realtime/assignments/subjects/Geometry.h"

#include <cmath>
#include <numbers>

namespace assignments::subjects {

std::optional<bool> geometry(const Triangle& wanted, const Corners& answer)
{
    const int tolerance = wanted.tolerance_deg;
    const bool possible = wanted.right_at ? *wanted.right_at <= 2 && tolerance <= 10 : tolerance == 0;
    if (!possible || !on_grid(answer.points))
        return std::nullopt;

    const std::size_t corner = wanted.right_at.value_or(0);
    const auto [x, y] = answer.points[corner];
    const auto [next_x, next_y] = answer.points[(corner + 1) % 3];
    const auto [last_x, last_y] = answer.points[(corner + 2) % 3];
    // On the grid both products stay below 2^26, so int is enough; that is why on_grid() has to
    // come first.
    const int cross = (next_x - x) * (last_y - y) - (next_y - y) * (last_x - x);
    const int dot = (next_x - x) * (last_x - x) + (next_y - y) * (last_y - y);
    if (cross == 0 || !wanted.right_at)
        return cross != 0;
    // |dot| / |cross| is the tangent of how far the angle is from 90°. Sides (100, 0) and (5, 100)
    // give 500 / 10000, about 2.9°, so a tolerance of 3 accepts them and 2 doesn't.
    return std::tan(tolerance * std::numbers::pi / 180) * std::abs(cross) >= std::abs(dot);
}

std::optional<bool> right_angle(const RightAngle& wanted, const Corners& answer)
{
    return geometry({1, wanted.tolerance_deg}, answer);
}

const records::Description<Triangle>& Triangle::description()
{
    static const records::Closed<Triangle> fields{records::field<&Triangle::right_at>("right_at"),
                                                  records::field<&Triangle::tolerance_deg>("tolerance_deg")};
    return fields;
}

const records::Description<RightAngle>& RightAngle::description()
{
    static const records::Closed<RightAngle> fields{records::field<&RightAngle::tolerance_deg>("tolerance_deg")};
    return fields;
}

const records::Description<Corners>& Corners::description()
{
    static const auto fields =
        records::Description<Corners>{records::field<&Corners::points>("points")}.closed().alsoListed();
    return fields;
}

} // namespace assignments::subjects
