/*
 * Accepts a point of the square if isNearest() does, given its offset from the centre divided by
 * the zoom.
 */
#include "board/views/cards/CreatorPortSpot.h"

bool CreatorPortSpot::contains(QPointF point) const
{
    const QRectF square(0, 0, m_side, m_side);
    return m_port && square.contains(point) && m_port->isNearest((point - square.center()) / m_zoom);
}
