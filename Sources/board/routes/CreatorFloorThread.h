#pragma once

#include "board/routes/CreatorThreadCurve.h"
#include "model/CreatorRoute.h"

#include <memory>

/// A route as it is drawn: a thread from one card to another, or from a card to the pointer. Everything is measured on
/// the board, not in the view.
struct CreatorFloorThread {
    static constexpr double shopShare = 0.46;   ///< where along it the joker shop stands
    static constexpr double markerShare = 0.76; ///< where its direction is marked
    static constexpr double shopRadius = 13;    ///< of a shop, in points of the view

    qint64 source = 0;
    std::optional<qint64> target = {};
    std::optional<QRectF> targetFrame = {};
    bool active = false;   ///< play gets here
    bool preview = false;  ///< it is still being drawn by hand
    double visibility = 1; ///< fades out while its cards come together
    double growth = 1;     ///< how much of it is there already, seen from the source
    std::shared_ptr<const CreatorThreadCurve> curve;
    QRectF bounds = {}; ///< of the curve, with room for its width

    /// The nearest thread that passes a point within the tolerance. Of two equally near ones the later lies on top.
    static const CreatorFloorThread* nearest(QPointF point, double tolerance,
                                             const std::vector<CreatorFloorThread>& threads);

    CreatorRoute route() const { return {source, target.value_or(source)}; }
    QPointF point(double share) const { return curve->point(share); }
    QPointF shopCenter() const { return point(shopShare); }
    /// The part that has grown, as straight lines from point to point.
    std::vector<QPointF> line() const { return curve->line(0, growth); }

    bool operator==(const CreatorFloorThread&) const = default;
};
