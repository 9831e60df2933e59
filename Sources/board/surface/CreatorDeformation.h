#pragma once

#include "board/routes/CreatorThreadDock.h"
#include "board/surface/CreatorPull.h"

#include <QRectF>

/// Where a pull moves the points of a plate and those around it. A plate that was taken near an edge bulges out there;
/// one that was taken deep inside stretches as a whole.
class CreatorDeformation
{
public:
    CreatorDeformation(const CreatorPull& pull, const QRectF& plate);

    QPointF apply(QPointF point) const;
    CreatorThreadDock dock(const CreatorThreadDock& dock) const;

    struct Range {
        double from, to;
        bool operator==(const Range&) const = default;
    };
    /// The part of a line, which runs from 0 to 1, that lies in the bulge.
    std::optional<Range> lineRange(QPointF from, QPointF to) const;

private:
    QPointF m_center, m_direction;
    QPointF m_anchor;          ///< middle of the bulge, on the edge next to the grabbed point
    double m_radiusSquared;    ///< of the bulge
    double m_local, m_stretch; ///< how far the bulge and the whole plate give way, in points
    double m_span;             ///< half of what the stretch is spread over
};
