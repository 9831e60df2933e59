/*
 * Computes zoom and offset so that a place stays still while zooming, or so that bounds fit the
 * part of a view that nothing covers.
 */
#include "sketch/SketchCamera.h"

#include <algorithm>

void SketchCamera::zoomTo(double wanted, QPointF about)
{
    const double next = std::clamp(wanted, farthest, nearest);
    // Zooming from 1 to 2 about 100 with an offset of 40 gives 100 + 2 * (40 - 100) = -20. The
    // page point there was (100 - 40) / 1 = 60 and still is (100 + 20) / 2 = 60.
    offset = about + next / zoom * (offset - about);
    zoom = next;
}

SketchCamera SketchCamera::framing(const plane::Bounds& bounds, QSizeF view, Reserve reserve)
{
    if (bounds.empty())
        return {};
    constexpr double sides = 72;
    constexpr double controls = 296; // above and below
    const QRectF box = bounds.rect();
    const double wide = std::max(view.width(), 560.0) - reserve.left - sides - reserve.bottom;
    const double high = std::max(view.height(), 150.0) - controls - reserve.bottom;
    const double fits = std::min(wide / std::max(box.width(), 1.0), high / std::max(box.height(), 1.0));

    SketchCamera camera;
    camera.zoom = std::clamp(fits, farthest, 1.0);
    camera.offset = QPointF(reserve.left, -reserve.bottom) / 2 - camera.zoom * box.center();
    return camera;
}
