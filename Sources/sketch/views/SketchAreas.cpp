/*
 * Fits the item to the visible part of its areas and fills them in page coordinates. Each change
 * of a property runs place, which moves and resizes the item and asks for a new painting.
 */
#include "sketch/views/SketchAreas.h"

#include <QPainter>

SketchAreas::SketchAreas(QQuickItem* parent) : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    connect(this, &SketchAreas::changed, this, &SketchAreas::place);
}

void SketchAreas::place()
{
    QRectF bounds;
    for (const InkLine& area : m_areas)
        bounds |= area.path.boundingRect();
    const QRectF seen = QRectF(m_origin + m_zoom * bounds.topLeft(), m_zoom * bounds.size()) & QRectF({}, m_view);
    const QRectF frame = seen.toAlignedRect();
    setPosition(frame.topLeft());
    setSize(frame.size());
    update();
}

void SketchAreas::paint(QPainter* painter)
{
    // The painter starts at the item's corner, but m_origin counts from the parent's, so the
    // item's position is taken off.
    painter->translate(m_origin - position());
    painter->scale(m_zoom, m_zoom);
    painter->setRenderHint(QPainter::Antialiasing);
    for (const InkLine& area : m_areas)
        painter->fillPath(area.path, area.color);
}
