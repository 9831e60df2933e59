/*
 * Brings a control up according to the time since the start. Both time setters end in surface(),
 * which turns start, delay and rise into a progress from 0 to 1 and applies its pose; collider()
 * builds its pose from the same progress.
 */
#include "board/views/controls/CreatorSurfacingControl.h"

#include <cmath>

CreatorSurfacingControl::CreatorSurfacingControl(QQuickItem* parent) : QQuickItem(parent)
{
    setAcceptedMouseButtons(Qt::AllButtons);
}

double CreatorSurfacingControl::delay(Place place)
{
    switch (place) {
    case Entrance: return 0;
    case Camera: return 0.01;
    case AddQuestion:
    case Catalog: return 0.02;
    case Selection: return 0.03;
    // The longest delay is the 0.04 by which rise is shorter than duration, so the last control
    // arrives just at duration.
    case Information: return 0.04;
    }
    return 0;
}

void CreatorSurfacingControl::setStartedAt(double seconds)
{
    m_startedAt = seconds;
    surface();
}

void CreatorSurfacingControl::setNow(double seconds)
{
    m_now = seconds;
    surface();
}

void CreatorSurfacingControl::surface()
{
    const double way = (m_now - m_startedAt - delay(m_place)) / rise;
    // A start of NaN makes way NaN, which counts as fully surfaced.
    const double surfacing = std::isnan(way) ? 1 : std::clamp(way, 0.0, 1.0);
    if (surfacing == m_surfacing)
        return;
    m_surfacing = surfacing;
    const CreatorSurfacePose pose(surfacing);
    setScale(pose.scale());
    setOpacity(pose.contact.opacity);
    setEnabled(surfacing > 0);
    emit surfacingChanged();
}

CreatorSurfaceCollider CreatorSurfacingControl::collider(const QQuickItem& view) const
{
    // Its scale belongs to the pose, not to the form.
    const QRectF frame = parentItem()->mapRectToItem(&view, QRectF(x(), y(), width(), height()));
    const double half = std::min(frame.width(), frame.height()) / 2;
    // These get fully round ends: 100 by 40 has a radius of 20, where the others stop at 16.
    const bool capsule = m_place == Entrance || m_place == Camera || m_place == Selection;
    return {{frame, capsule ? half : std::min(half, 16.0)}, CreatorSurfacePose(m_surfacing)};
}

void CreatorSurfacingControl::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    if (now != before)
        emit formChanged();
}
