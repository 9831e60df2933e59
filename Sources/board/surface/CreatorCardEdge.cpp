/*
 * Measures how far a place on the board lies from a card's outline by undoing what the pose did to
 * the card. distance() moves the place into the card's own full-size space, takes back the pull,
 * measures against a plain rounded rectangle and scales the result up again. The header declares
 * m_scale before m_half and m_half before the pull, and each is worked out from the one before.
 */
#include "board/surface/CreatorCardEdge.h"

#include "VelariUI/Surfaces/GlassOutline.h"

CreatorCardEdge::CreatorCardEdge(const CreatorContactFloor& card)
    : m_scale(card.pose.previewScale > 0 ? card.pose.previewScale : 1),
      m_half(card.size / (2 * m_scale)),
      m_bounds(bounds(card))
{
    m_center = card.center + QPointF(0, card.pose.offset * m_scale);
    if (card.pose.pull)
        m_pull.emplace(*card.pose.pull, centered({}, 2 * m_half));
}

QRectF CreatorCardEdge::bounds(const CreatorContactFloor& card)
{
    const double softness = 1, pull = card.pose.pull ? card.pose.pull->length : 0;
    return grown(card.frame(), softness + std::abs(card.pose.offset) + pull);
}

double CreatorCardEdge::distance(QPointF place) const
{
    const QPointF pulled = (place - m_center) / m_scale;
    QPointF still = pulled;
    // Where the place was before the pull moved it. Each round comes much closer, for a pull bends little.
    for (int round = 0; m_pull && round < 4; ++round)
        still = pulled - (m_pull->apply(still) - still);
    return m_scale * distanceToRounded(still, m_half, VelariGlass::radius);
}

double distanceToRounded(QPointF fromCenter, QSizeF half, double radius)
{
    radius = std::min({radius, half.width(), half.height()});
    const double x = std::abs(fromCenter.x()) - half.width() + radius;
    const double y = std::abs(fromCenter.y()) - half.height() + radius;
    // With half 50 by 30 and radius 10, the place (46, 28) gives x = 6 and y = 8, so 10 - 10 = 0:
    // on the corner's arc.
    return (x > 0 && y > 0 ? std::sqrt(x * x + y * y) : std::max(x, y)) - radius;
}
