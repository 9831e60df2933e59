#pragma once

#include <QColor>
#include <QPainterPath>

class QPainter;

/// Fills a shape as if blurred over this radius, in the painter's own measure: for shadows. It is painted small and
/// enlarged, and each enlargement blurs it.
void paintSoftly(QPainter& painter, const QPainterPath& shape, const QColor& color, double radius);
