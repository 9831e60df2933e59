#pragma once

#include "realtime/assignments/subjects/Ink.h"
#include "realtime/assignments/subjects/Plane.h"

#include <optional>
#include <string>

/// Drawings that are recognised: geometric figures, and symbols by a model.
namespace assignments::subjects::ink {

enum class Target { line, right_angle, triangle, right_triangle, rectangle, square, circle };

struct InkGeometry {
    Target target = Target::line;
    std::optional<std::uint8_t> tolerance_deg; ///< between a drawn corner and a right angle; 6 if not said
    static const records::Description<InkGeometry>& description();
};

struct Drawing {
    std::vector<Stroke> strokes;
    static const records::Description<Drawing>& description();
};

struct Figure {
    std::optional<bool> correct; ///< nothing where no figure can be made out
    std::optional<std::string> shape;
    std::optional<std::vector<Point>> vertices;
    std::optional<std::optional<Real>> deviation_deg; ///< from right angles; null for a line
    std::string feedback;
    static const records::Description<Figure>& description();
};

/// Nothing for a drawing that is empty, too large or beside the grid.
std::optional<Figure> recognize(const InkGeometry& wanted, const Drawing& drawing);

struct InkSymbol {
    std::vector<Stroke> reference;
    static const records::Description<InkSymbol>& description();
};

struct Comparison {
    std::optional<bool> correct; ///< always nothing: a person must tell whether a symbol means the right thing
    bool similar = false;
    std::string feedback;
    static const records::Description<Comparison>& description();
};

/// Nothing for a drawing that can't be judged, or is hardly larger than a dot.
std::optional<Comparison> compare(const InkSymbol& wanted, const Drawing& drawing);

} // namespace assignments::subjects::ink

template <>
struct records::Names<assignments::subjects::ink::Target> {
    using Target = assignments::subjects::ink::Target;
    static constexpr std::pair<Target, std::string_view> table[] = {
        {Target::line, "line"},           {Target::right_angle, "right_angle"},
        {Target::triangle, "triangle"},   {Target::right_triangle, "right_triangle"},
        {Target::rectangle, "rectangle"}, {Target::square, "square"},
        {Target::circle, "circle"},
    };
};
