/*
 * Bends the outline of a glass plate by moving the points of its path through the deformation.
 * Curves keep their number of points, since moving their control points bends them, but a straight
 * line has nothing between its ends to move and is cut into pieces inside the bulge.
 */
#include "board/surface/CreatorPulledOutline.h"

#include "board/surface/CreatorDeformation.h"
#include "VelariUI/Surfaces/GlassOutline.h"

#include <cmath>

namespace {

/// Adds a line that bends where it runs through the bulge, in pieces of six points at most.
void addBentLine(QPainterPath& path, const CreatorDeformation& deformation, QPointF from, QPointF to)
{
    if (const auto bulge = deformation.lineRange(from, to)) {
        const double share = bulge->to - bulge->from;
        const double length = share * std::hypot(to.x() - from.x(), to.y() - from.y());
        // A bulge over 30 points of the line gives 5 pieces, and so 6 points with both ends.
        const int pieces = std::max(1, int(std::ceil(length / 6)));
        for (int i = 0; i <= pieces; ++i)
            path.lineTo(deformation.apply(from + (bulge->from + share * i / pieces) * (to - from)));
    }
    path.lineTo(deformation.apply(to));
}

} // namespace

QPainterPath CreatorPulledOutline::path(const QRectF& plate) const
{
    const QPainterPath outline = VelariGlass::outline(plate, inset);
    if (!pull)
        return outline;

    const CreatorDeformation deformation(*pull, plate);
    QPainterPath bent;
    QPointF current;
    for (int i = 0; i < outline.elementCount(); ++i) {
        const QPointF point = outline.elementAt(i);
        switch (outline.elementAt(i).type) {
        case QPainterPath::MoveToElement: bent.moveTo(deformation.apply(point)); break;
        case QPainterPath::LineToElement: addBentLine(bent, deformation, current, point); break;
        case QPainterPath::CurveToElement:
            bent.cubicTo(deformation.apply(point), deformation.apply(outline.elementAt(i + 1)),
                         deformation.apply(outline.elementAt(i + 2)));
            // Qt stores a curve as three elements, so this skips the two just read and leaves the
            // curve's end as the current point for the next line.
            i += 2;
            break;
        case QPainterPath::CurveToDataElement: break; // read with the curve it belongs to
        }
        current = outline.elementAt(i);
    }
    bent.closeSubpath();
    return bent;
}
