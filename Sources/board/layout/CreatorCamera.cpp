/*
 * Computes new cameras and changes none in place; a shift in the view is divided by the zoom to
 * become one on the board.
 */
#include "board/layout/CreatorCamera.h"

#include "board/layout/Rectangles.h"

#include <algorithm>
#include <cmath>

double CreatorCamera::clamp(double zoom)
{
    // std::clamp would let NaN through.
    return std::isnan(zoom) ? minimumZoom : std::clamp(zoom, minimumZoom, maximumZoom);
}

CreatorCamera CreatorCamera::panned(QPointF translation) const { return {center - translation / zoom, zoom}; }

CreatorCamera CreatorCamera::zoomed(double factor, QPointF anchor, QSizeF viewport) const
{
    const double next = clamp(zoom * factor);
    const QPointF offset = anchor - middle(viewport);
    // As next is already clamped, the anchor holds at the zoom limits too.
    return {center + offset / zoom - offset / next, next};
}

CreatorCamera CreatorCamera::towards(const CreatorCamera& other, double way) const
{
    // The visible extent goes with 1 / zoom, so that is what runs evenly: halfway from 1 to 2
    // gives 1 / 0.75, about 1.33.
    return {center + way * (other.center - center), 1 / std::lerp(1 / zoom, 1 / other.zoom, way)};
}

CreatorCamera CreatorCamera::pixelAligned(double pixelsPerPoint, QSizeF viewport) const
{
    const QPointF half = middle(viewport);
    const QPointF pixels = (half - center * zoom) * pixelsPerPoint;
    const QPointF origin = QPointF(std::round(pixels.x()), std::round(pixels.y())) / pixelsPerPoint;
    return {(half - origin) / zoom, zoom};
}
