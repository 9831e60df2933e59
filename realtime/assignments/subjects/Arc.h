#pragma once

#include "realtime/assignments/subjects/Plane.h"

#include <optional>
#include <span>
#include <string>
#include <vector>

/// Arcs that are drawn by hand, free or as the mark of an angle.
namespace assignments::subjects::arc {

struct Stroke {
    std::vector<Vector> points;
    std::optional<std::array<Vector, 3>> triangle; ///< whose angles can be marked
    std::uint32_t held_ms = 0;                     ///< how long the pen has rested at the end
    static const records::Description<Stroke>& description();
};

/// Where the learner enters the size of the angle.
struct Field {
    std::string unit = "°";
    std::optional<double> value;
    static const records::Description<Field>& description();
};

/// The clean arc in place of the stroke. All but the state is there only for an arc.
struct Arc {
    std::string state; ///< "waiting", "raw", "angle", "arc" or "semicircle"
    std::optional<Vector> center;
    std::optional<Real> radius;
    std::optional<Vector> start;
    std::optional<Vector> end;
    std::optional<Real> sweep;         ///< in radians, positive where it runs clockwise on the screen
    std::optional<std::size_t> vertex; ///< the corner of the triangle that it marks
    std::optional<Field> field;
    std::optional<std::string> hint;
    static const records::Description<Arc>& description();
};

/// Nothing for a stroke that is too short, too long or beside the grid.
std::optional<Arc> check(const Stroke& stroke);

/// The angle through which points run around a centre, if they do so evenly.
std::optional<double> sweep(std::span<const Vector> points, Vector center, double radius);

} // namespace assignments::subjects::arc
