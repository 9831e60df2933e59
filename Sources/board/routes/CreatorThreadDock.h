#pragma once

#include <QPointF>
#include <QRectF>

/// Where a thread meets the outline of a card, and the direction that leads straight out of the card there. A loose
/// end, held by the pointer, has no direction.
struct CreatorThreadDock {
    QPointF point;
    QPointF normal;

    /// The dock that is seen from the card's centre at an angle, in radians clockwise from the right.
    static CreatorThreadDock on(const QRectF& card, double angle);

    bool operator==(const CreatorThreadDock&) const = default;
};
