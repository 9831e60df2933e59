/*
 * Places a panel within its parent from one of two sources: at rest the frame follows from anchor
 * and extent, in a hand m_held overrides it. move() and resize() derive each held frame from the
 * resting one, and settle() turns the last of them back into anchor and extent. place() applies
 * whichever counts, also when the parent changes its size.
 */
#include "VelariUI/Layout/VelariFloatingPanel.h"

#include <algorithm>

namespace {

/// Unlike std::clamp it takes a range that has closed: then its lower end counts.
double within(double value, double least, double most) { return std::max(std::min(value, most), least); }

} // namespace

void VelariFloatingPanel::setAnchor(QPointF anchor)
{
    m_anchor = anchor;
    place();
    emit placed();
}

void VelariFloatingPanel::setExtent(QSizeF extent)
{
    m_extent = extent;
    place();
    emit placed();
}

void VelariFloatingPanel::itemChange(ItemChange change, const ItemChangeData& data)
{
    if (change == ItemParentHasChanged && data.item) {
        connect(data.item, &QQuickItem::widthChanged, this, &VelariFloatingPanel::place);
        connect(data.item, &QQuickItem::heightChanged, this, &VelariFloatingPanel::place);
        place();
    }
    QQuickItem::itemChange(change, data);
}

QRectF VelariFloatingPanel::resting() const
{
    const QSizeF shown = m_extent.boundedTo(area());
    const QSizeF free = area() - shown;
    // In an area 1000 wide, a panel 200 wide with an anchor of 0.75 lies at 800 * 0.75 = 600.
    return {{free.width() * std::clamp(m_anchor.x(), 0.0, 1.0), free.height() * std::clamp(m_anchor.y(), 0.0, 1.0)},
            shown};
}

void VelariFloatingPanel::place()
{
    const QRectF frame = m_held.value_or(resting());
    setPosition(frame.topLeft().toPoint()); // between two pixels, what it shows would blur
    setSize(frame.size().toSize());
}

void VelariFloatingPanel::hold(const QRectF& frame)
{
    const bool begins = !m_held;
    m_held = frame;
    place();
    if (begins)
        emit heldChanged();
}

void VelariFloatingPanel::move(QPointF way)
{
    // Starts from the resting frame, not the held one: way counts from where the hand took the
    // panel, so each call would otherwise add the whole way again.
    QRectF frame = resting();
    frame.moveTo(within(frame.x() + way.x(), 0, area().width() - frame.width()),
                 within(frame.y() + way.y(), 0, area().height() - frame.height()));
    hold(frame);
}

void VelariFloatingPanel::resize(Qt::Corner corner, QPointF way)
{
    hold(resized(resting(), corner, way, area(), m_least));
}

void VelariFloatingPanel::settle()
{
    if (!m_held)
        return;
    // Cleared before place() runs, which prefers a held frame to the resting one.
    const QRectF frame = *std::exchange(m_held, std::nullopt);
    // A panel that is only squeezed by its parent keeps its larger extent when it is just moved,
    // and grows back once there is room.
    if (frame.size() != resting().size())
        m_extent = frame.size();
    // The 1.0 avoids a division by zero where the panel fills the area.
    m_anchor = {frame.x() / std::max(area().width() - frame.width(), 1.0),
                frame.y() / std::max(area().height() - frame.height(), 1.0)};
    place();
    emit placed();
    emit heldChanged();
    emit settled();
}

QRectF VelariFloatingPanel::resized(QRectF frame, Qt::Corner corner, QPointF way, QSizeF area, QSizeF least)
{
    // A frame that is already below least for want of room isn't forced to grow: at 180 against a
    // least of 220, it may stay at 180 but get no narrower.
    const double width = std::min(frame.width(), least.width()), height = std::min(frame.height(), least.height());
    if (corner == Qt::TopLeftCorner || corner == Qt::BottomLeftCorner)
        frame.setLeft(std::min(std::max(frame.left() + way.x(), 0.0), frame.right() - width));
    else
        frame.setRight(std::min(std::max(frame.right() + way.x(), frame.left() + width), area.width()));
    if (corner == Qt::TopLeftCorner || corner == Qt::TopRightCorner)
        frame.setTop(std::min(std::max(frame.top() + way.y(), 0.0), frame.bottom() - height));
    else
        frame.setBottom(std::min(std::max(frame.bottom() + way.y(), frame.top() + height), area.height()));
    return frame;
}
