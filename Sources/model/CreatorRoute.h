#pragma once

#include "platform/RecordTypes.h"

#include <QRectF>

/// An edge of a floor. The board's y axis grows downwards.
enum class CreatorFloorSide { left, right, top, bottom };

template <>
struct records::Names<CreatorFloorSide> {
    static constexpr std::pair<CreatorFloorSide, std::string_view> table[] = {{CreatorFloorSide::left, "left"},
                                                                              {CreatorFloorSide::right, "right"},
                                                                              {CreatorFloorSide::top, "top"},
                                                                              {CreatorFloorSide::bottom, "bottom"}};
};

QString label(CreatorFloorSide side);
CreatorFloorSide opposite(CreatorFloorSide side);
/// The direction that points out of the floor.
QPointF normal(CreatorFloorSide side);
/// The middle of the edge.
QPointF point(CreatorFloorSide side, const QRectF& floor);

/// Where a route meets a floor.
struct CreatorFloorPort {
    qint64 floorID = 0;
    CreatorFloorSide side = CreatorFloorSide::left;

    static const records::Description<CreatorFloorPort>& description();
    auto operator<=>(const CreatorFloorPort&) const = default;
};

/// Two floors have at most one route from one to the other, so the pair names it.
struct CreatorRoute {
    qint64 source = 0;
    qint64 target = 0;

    static const records::Description<CreatorRoute>& description();
    auto operator<=>(const CreatorRoute&) const = default;
};
