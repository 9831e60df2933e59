#pragma once

#include <QPainterPath>
#include <QRectF>

#include <array>

/// A leaf of the welcome book on its way from the right page to the left one. All points lie in the frame in which the
/// book is drawn, 760 × 900.
struct BookLeaf {
    static constexpr QSizeF frame{760, 900};
    static constexpr QSizeF pictureSize{1536, 1022.65};  ///< that the outlines of the pages are measured in
    static constexpr QRectF artwork{-25, 175, 760, 506}; ///< where the picture of the open book lies

    using Outline = std::array<QPointF, 12>; ///< of a page, from the spine to its outer edge

    double progress = 0;    ///< from 0, on the right page, to 1, on the left one
    double compression = 0; ///< how far the next leaf presses it down, up to 1

    /// A point of the leaf: `along` it from the spine to the outer edge, `depth` from the near edge to the far one.
    QPointF point(double along, double depth) const;
    /// All of the leaf, also where it is folded over itself. It needs the winding rule.
    QPainterPath projectedSurface() const;
    /// The outline of a strip along the leaf.
    QPainterPath surface(double from = 0, double to = 1) const;

    /// A place in the picture of the open book.
    static constexpr QPointF inPicture(double x, double y)
    {
        constexpr double unit = artwork.width() / pictureSize.width();
        return {artwork.x() + x * unit, artwork.y() + y * unit};
    }
    /// A point of a smooth curve through the outline, from 0 to 1.
    static QPointF sample(const Outline& outline, double along);

    static const QPointF front, back;                    ///< the near and the far end of the spine
    static const Outline left, right, leftRim, rightRim; ///< far and near edges of the two pages
};
