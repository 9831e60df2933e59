/*
 * Moves a narrow item along with the curve of an arriving screen and paints the light to the left
 * of that curve. New values go through place(), which fits the item to the curve before it emits
 * changed, as start reads the new x. The light is as large as the window and stays put while the
 * item moves.
 */
#include "entry/views/DeskEdge.h"

#include "entry/book/views/EntryLight.h"

#include <QPainter>

#include <cmath>
#include <numbers>

DeskEdge::DeskEdge(QQuickItem* parent) : PassingPicture(parent) { setAntialiasing(true); }

QPainterPath DeskEdge::path(const QRectF& rect, double progress)
{
    const double x = rect.left() + (1 - progress) * rect.width();
    // Zero at both ends of the way and widest halfway: 180 for 1200 × 600, the lesser of 0.3 * 600
    // and 0.18 * 1200.
    const double bulge = std::sin(progress * std::numbers::pi) * std::min(0.3 * rect.height(), 0.18 * rect.width());
    QPainterPath path(rect.topRight());
    path.lineTo(x, rect.top());
    path.cubicTo(x - 2 * bulge, rect.top() + 0.36 * rect.height(), x + bulge, rect.top() + 0.64 * rect.height(), x,
                 rect.bottom());
    path.lineTo(rect.bottomRight());
    path.closeSubpath();
    return path;
}

void DeskEdge::setRoom(QSizeF room)
{
    if (room == m_room)
        return;
    m_room = room;
    place();
}

void DeskEdge::setProgress(double progress)
{
    if (progress == m_progress)
        return;
    m_progress = progress;
    place();
}

void DeskEdge::place()
{
    const QRectF all({}, m_room);
    const double left = path(all, m_progress).boundingRect().left(), right = (1 - m_progress) * m_room.width();
    const double bulge = right - left; // which is wider to the left than to the right
    setPosition({std::clamp(std::floor(left), 0.0, m_room.width()), 0});
    // The curve swings less than a third as far to the right of the line as to the left, so one
    // and a half times the left part covers both.
    setSize({std::ceil(1.5 * bulge), m_room.height()});
    update();
    emit changed();
}

void DeskEdge::paint(QPainter* painter)
{
    const QRectF all({}, m_room);
    QPainterPath rest;
    rest.addRect(all);
    painter->translate(-x(), 0);
    const EntryLight::Picture light = EntryLight::picture(m_room.toSize());
    painter->fillPath(rest - path(all, m_progress), *light);
    m_kept = light;
}
