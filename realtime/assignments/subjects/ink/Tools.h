#pragma once

#include "realtime/assignments/subjects/Ink.h"
#include "realtime/assignments/subjects/ink/Input.h"
#include "realtime/assignments/subjects/Plane.h"

#include <optional>
#include <string>

/// Guides and shapes that are drawn from picked points.
namespace assignments::subjects::ink {

enum class Guide { midpoint, perpendicular_bisector, parallel, perpendicular, reflection, angle_bisector };

struct InkGuide {
    Guide tool = Guide::midpoint;
    static const records::Description<InkGuide>& description();
};

struct GuideInput {
    Input input = Input::mouse;
    std::array<Point, 2> points;
    std::optional<Point> through; ///< the third point, which most guides need
    static const records::Description<GuideInput>& description();
};

/// A line by its origin and direction, or a point.
struct Guided {
    std::optional<Vector> origin;
    std::optional<Vector> direction; ///< one unit long
    std::optional<Vector> point;
    std::optional<Real> grid_length; ///< between the picked points
    static const records::Description<Guided>& description();
};

/// Nothing where the points leave the guide open.
std::optional<Guided> guide(const InkGuide& wanted, const GuideInput& picked);

enum class Tool { line, rectangle, circle };

struct InkConstruct {
    Tool tool = Tool::line;
    static const records::Description<InkConstruct>& description();
};

/// The ends of a line, opposite corners, or a centre with a point of the rim.
struct Anchors {
    Input input = Input::mouse;
    std::array<Point, 2> points;
    static const records::Description<Anchors>& description();
};

struct Outline {
    std::optional<bool> correct; ///< always nothing: a shape is no answer
    Stroke points;               ///< none where the anchors give no shape
    std::string feedback;
    static const records::Description<Outline>& description();
};

/// Nothing for anchors beside the grid.
std::optional<Outline> construct(const InkConstruct& wanted, const Anchors& anchors);

} // namespace assignments::subjects::ink

template <>
struct records::Names<assignments::subjects::ink::Guide> {
    using Guide = assignments::subjects::ink::Guide;
    static constexpr std::pair<Guide, std::string_view> table[] = {
        {Guide::midpoint, "midpoint"},     {Guide::perpendicular_bisector, "perpendicular_bisector"},
        {Guide::parallel, "parallel"},     {Guide::perpendicular, "perpendicular"},
        {Guide::reflection, "reflection"}, {Guide::angle_bisector, "angle_bisector"}};
};

template <>
struct records::Names<assignments::subjects::ink::Tool> {
    using Tool = assignments::subjects::ink::Tool;
    static constexpr std::pair<Tool, std::string_view> table[] = {
        {Tool::line, "line"}, {Tool::rectangle, "rectangle"}, {Tool::circle, "circle"}};
};
