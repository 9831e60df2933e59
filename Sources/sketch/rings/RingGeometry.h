#pragma once

#include <QList>
#include <QPointF>

/// Regular polygons of three to six corners that lie edge to edge. Their corners follow each other clockwise on screen.
namespace RingGeometry {

using Ring = QList<QPointF>;

constexpr double side = 115;       ///< the length of every edge
constexpr double epsilon = 0.0001; ///< corners nearer than this are one

/// Positive for a point on the inner side of an edge of a ring, 0 on its line.
double inward(QPointF point, QPointF from, QPointF to);

/// The first corner lies straight above the centre.
Ring centered(int corners, QPointF center);
/// The ring whose first edge this is.
Ring extending(QPointF from, QPointF to, int corners);

/// Whether the corners are those of a ring as these functions make them, in this order.
bool regular(const Ring& ring);
bool hasCorner(const Ring& ring, QPointF corner);
/// The edges count as inside.
bool contains(QPointF point, const Ring& ring);
/// Rings that share an edge or a corner don't overlap.
bool overlap(const Ring& a, const Ring& b);

} // namespace RingGeometry
