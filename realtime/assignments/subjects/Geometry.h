#pragma once

#include "realtime/assignments/subjects/Ink.h"

#include <optional>

namespace assignments::subjects {

/// A triangle that is wanted: any, or one with a right angle at a corner.
struct Triangle {
    std::optional<std::size_t> right_at;
    std::uint8_t tolerance_deg = 0;
    static const records::Description<Triangle>& description();
};

/// A right angle that is wanted at the second of three points.
struct RightAngle {
    std::uint8_t tolerance_deg = 0;
    static const records::Description<RightAngle>& description();
};

/// The corners that the learner drew.
struct Corners {
    std::array<Point, 3> points;
    static const records::Description<Corners>& description();
};

/// Whether the learner drew what is wanted. Nothing where that can't be or points lie beside the grid.
std::optional<bool> geometry(const Triangle& wanted, const Corners& answer);
std::optional<bool> right_angle(const RightAngle& wanted, const Corners& answer);

} // namespace assignments::subjects
