/*
 * Follows the scale at which an item appears in its window and publishes it once it has settled.
 * While the item is visible in a window, look() runs for each frame and stores the capped scale in
 * m_seen. The first scale goes straight to take(); later changes restart a timer that calls it, so
 * a running zoom animation does not make layers be redrawn at each step.
 */
#include "VelariUI/Pictures/ScreenZoom.h"

#include <QQuickWindow>

#include <cmath>

namespace {

/// In pixels. Of what is looked at from nearer only a part is on the screen.
constexpr double mostPixels = 8'000'000;

constexpr int rest = 120; // ms

} // namespace

void ScreenZoom::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change != ItemSceneChange && change != ItemVisibleHasChanged)
        return;
    // Dropped before connecting anew, or a change of window would leave look() tied to the old
    // one.
    disconnect(m_frames);
    if (window() && isVisible())
        m_frames = connect(window(), &QQuickWindow::afterAnimating, this, &ScreenZoom::look);
}

void ScreenZoom::look()
{
    const QTransform place = itemTransform(nullptr, nullptr);
    // The lengths of the two transformed axes, so a rotation alone still gives 1.
    const double zoom = std::max(std::hypot(place.m11(), place.m12()), std::hypot(place.m21(), place.m22()));
    const double whole = width() * height() * std::pow(window()->effectiveDevicePixelRatio(), 2); // without a zoom
    // Pixels grow with the square of the zoom, hence the root: an item of 2,000,000 pixels is
    // followed up to a zoom of 2. The inner maximum keeps the cap from falling below 1 for larger
    // items.
    const double seen = std::min(zoom, std::max(1.0, std::sqrt(mostPixels / std::max(whole, 1.0))));
    const bool first = m_seen == 0;
    if (std::exchange(m_seen, seen) == seen || seen == 0)
        return;
    if (first)
        take();
    else
        m_rest.start(rest, this);
}

void ScreenZoom::timerEvent(QTimerEvent*) { take(); }

void ScreenZoom::take()
{
    // A QBasicTimer repeats until it is stopped.
    m_rest.stop();
    if (std::exchange(m_zoom, m_seen) != m_seen)
        emit zoomChanged();
}
