#pragma once

#include "platform/RecordTypes.h"
#include "sketch/geometry/GeometryShape.h"

#include <array>
#include <optional>
#include <span>

/// A construction with ruler and compass. Each step places a point or follows from earlier steps, which it names by
/// their place in the list.
struct GeometrySheet {
    struct Free;
    struct Rotated;
    struct Segment;
    struct Midpoint;
    struct Compass;
    struct Through;
    struct Intersection;
    struct Angle;
    using Step = std::variant<Free, Rotated, Segment, Midpoint, Compass, Through, Intersection, Angle>;
    using Corners = std::array<qint64, 6>;

    static constexpr qsizetype stepLimit = 512;

    QList<Step> steps;

    /// One shape for each step. Nothing when a step makes no sense where the earlier ones lie.
    std::optional<QList<GeometryShape>> resolved() const;
    bool valid() const { return resolved().has_value(); }
    /// What a view of the whole construction must show.
    std::optional<QList<QPointF>> framingPoints() const;

    /// Adds a regular hexagon in eleven steps. Whoever calls it knows that both points are there, and that it fits.
    static constexpr qsizetype hexagonSteps = 11;
    Corners addHexagon(qint64 center, qint64 corner);
    /// The corners of the hexagon whose turned points begin at this step, if one does.
    static std::optional<Corners> hexagonAt(std::span<const Step> steps, qint64 first);

    /// A hexagon with two of its diagonals, to begin with.
    static const GeometrySheet& example();

    friend bool operator==(const GeometrySheet& a, const GeometrySheet& b) { return records::same(a, b); }
    static const records::Description<GeometrySheet>& description();
};

struct GeometrySheet::Free {
    static constexpr std::string_view caseName = "free";
    QPointF place;
    static const records::Description<Free>& description();
};

/// A point turned about another by as many sixths of a full turn, clockwise.
struct GeometrySheet::Rotated {
    static constexpr std::string_view caseName = "rotated";
    qint64 center = 0;
    qint64 point = 0;
    qint64 sixths = 1;
    static const records::Description<Rotated>& description();
};

struct GeometrySheet::Segment {
    static constexpr std::string_view caseName = "segment";
    qint64 from = 0;
    qint64 to = 0;
    static const records::Description<Segment>& description();
};

struct GeometrySheet::Midpoint {
    static constexpr std::string_view caseName = "midpoint";
    qint64 from = 0;
    qint64 to = 0;
    static const records::Description<Midpoint>& description();
};

/// A circle about a point through another.
struct GeometrySheet::Compass {
    static constexpr std::string_view caseName = "compass";
    qint64 center = 0;
    qint64 point = 0;
    static const records::Description<Compass>& description();
};

/// The endless line through a point that runs along another, or stands on it.
struct GeometrySheet::Through {
    static constexpr std::string_view caseName = "through";
    qint64 line = 0;
    qint64 point = 0;
    bool perpendicular = false;
    static const records::Description<Through>& description();
};

struct GeometrySheet::Intersection {
    static constexpr std::string_view caseName = "intersection";
    qint64 first = 0;
    qint64 second = 0;
    qint64 branch = 0;
    static const records::Description<Intersection>& description();
};

/// The angle between the ways from a point to two others.
struct GeometrySheet::Angle {
    static constexpr std::string_view caseName = "angle";
    qint64 from = 0;
    qint64 vertex = 0;
    qint64 to = 0;
    static const records::Description<Angle>& description();
};
