#pragma once

#include <QColor>
#include <QPainterPath>

class QPainter;

/// Fills a shape as if blurred over this radius, in pixels of the item: for shadows. It is painted small and enlarged,
/// and each enlargement blurs it.
void paintSoftly(QPainter& painter, const QPainterPath& shape, const QColor& color, double radius);
