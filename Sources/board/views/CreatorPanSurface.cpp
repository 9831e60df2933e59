/*
 * Turns mouse, wheel and touchpad input into signals and moves nothing itself. A left press opens
 * m_press, moves and the release read it, and the release or a lost grab empties it. Whether a
 * drag pushes or frames is fixed at the press, so a later change of framing counts from the next
 * one. While a frame is drawn, wheel and pinch are ignored.
 */
#include "board/views/CreatorPanSurface.h"

#include "board/layout/Rectangles.h"

namespace {

constexpr double clickReach = 4; ///< points; what moves less is a click
constexpr double notch = 120;    ///< what a wheel reports for one step
constexpr double notchWay = 60;  ///< points that the board moves by then
constexpr double notchZoom = 1.25;

/// How far the board is pushed. Wheels report steps, touchpads points.
QPointF scrolled(const QWheelEvent& event)
{
    if (!event.pixelDelta().isNull())
        return event.pixelDelta();
    const QPointF way = QPointF(event.angleDelta()) / notch * notchWay;
    // With Shift, one step of 120 gives (60, 0) instead of (0, 60). A way that already has a
    // sideways part is left alone.
    const bool sideways = event.modifiers().testFlag(Qt::ShiftModifier) && way.x() == 0;
    return sideways ? QPointF(way.y(), 0) : way;
}

} // namespace

CreatorPanSurface::CreatorPanSurface(QQuickItem* parent) : QQuickItem(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton | Qt::RightButton);
}

void CreatorPanSurface::mousePressEvent(QMouseEvent* event)
{
    if (event->button() == Qt::RightButton) {
        // A right click while the left button is held opens no menu.
        if (!m_press)
            emit menuRequested(event->position());
        return;
    }
    m_press = {event->position(), event->position(), m_framing};
}

void CreatorPanSurface::mouseDoubleClickEvent(QMouseEvent* event)
{
    mousePressEvent(event);
    // This must follow the call above, which replaces the whole press. After a right click there
    // may be none.
    if (m_press)
        m_press->second = event->button() == Qt::LeftButton;
}

void CreatorPanSurface::mouseMoveEvent(QMouseEvent* event)
{
    if (!m_press)
        return;
    const QPointF pointer = event->position();
    // Once set, it stays: a hand that goes out 4 points and comes back has not clicked.
    m_press->moved = m_press->moved || distance(m_press->start, pointer) >= clickReach;
    if (m_press->frames) {
        setKeepMouseGrab(m_press->moved); // the board stays still, also for a second finger
        return emit framed(spanned(m_press->start, pointer), false);
    }
    // The last point stays at the start until the reach is passed, so nothing is lost: moves to 3
    // and then to 5 points push once, by 5.
    if (m_press->moved)
        emit panned(pointer - std::exchange(m_press->last, pointer));
}

void CreatorPanSurface::mouseReleaseEvent(QMouseEvent* event)
{
    if (event->button() != Qt::LeftButton)
        return;
    // Emptied before any signal goes out, so a loss of the grab after this finds no press and
    // doesn't cancel a finished frame.
    const auto press = std::exchange(m_press, {});
    setKeepMouseGrab(false);
    if (!press)
        return;
    if (press->frames)
        emit framed(spanned(press->start, event->position()), true);
    else if (press->second && !press->moved)
        emit doubleClicked(event->position());
}

void CreatorPanSurface::mouseUngrabEvent()
{
    setKeepMouseGrab(false);
    if (const auto press = std::exchange(m_press, {}); press && press->frames)
        emit frameCancelled();
}

void CreatorPanSurface::wheelEvent(QWheelEvent* event)
{
    if (isDrawingFrame())
        return;
    if (event->modifiers().testFlag(Qt::ControlModifier))
        emit zoomed(std::pow(notchZoom, event->angleDelta().y() / notch), event->position());
    else
        emit panned(scrolled(*event));
}

bool CreatorPanSurface::event(QEvent* event)
{
    if (event->type() != QEvent::NativeGesture)
        return QQuickItem::event(event);
    const auto& gesture = static_cast<const QNativeGestureEvent&>(*event);
    if (gesture.gestureType() != Qt::ZoomNativeGesture || isDrawingFrame())
        return false;
    // The gesture reports the change alone: 0.1 means a factor of 1.1.
    emit zoomed(1 + gesture.value(), gesture.position());
    return true;
}
