#pragma once

#include "board/cards/CreatorContactFloor.h"
#include "board/surface/CreatorDeformation.h"

/// How far places of the board lie from the outline of a card, also while it is pulled out of shape.
class CreatorCardEdge
{
public:
    explicit CreatorCardEdge(const CreatorContactFloor& card);

    /// Negative under the card.
    double distance(QPointF place) const;
    /// What the card covers lies in here.
    QRectF bounds() const { return m_bounds; }
    static QRectF bounds(const CreatorContactFloor& card);

private:
    double m_scale;
    QSizeF m_half; ///< of the card at full size
    QRectF m_bounds;
    QPointF m_center;
    std::optional<CreatorDeformation> m_pull;
};

/// How far a place lies from a rectangle with round corners. Negative inside.
double distanceToRounded(QPointF fromCenter, QSizeF half, double radius);
