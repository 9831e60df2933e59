#include "sketch/views/SketchHand.h"

#include <QGuiApplication>

namespace {

constexpr double sure = 40; ///< points after which a finger draws, and is not the first of two that move the sheet

} // namespace

SketchHand::SketchHand(QQuickItem* parent) : QQuickItem(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptHoverEvents(true);
    setActiveFocusOnTab(true);
}

SketchHand::~SketchHand() { lift(); }

void SketchHand::press(QPointF place)
{
    m_pen = m_start = place;
    // X11 would tell a busy window only the last of several movements, and curves would get corners.
    m_compressing = QCoreApplication::testAttribute(Qt::AA_CompressHighFrequencyEvents);
    QCoreApplication::setAttribute(Qt::AA_CompressHighFrequencyEvents, false);
    emit pressed(place);
}

void SketchHand::move(QPointF place)
{
    m_pen = place;
    if (QLineF(m_start, place).length() > sure)
        setKeepMouseGrab(true); // the ball of the hand may touch the sheet, too
    emit moved(place);
}

/// Takes the pen off the sheet, and tells where it was down.
std::optional<QPointF> SketchHand::lift()
{
    setKeepMouseGrab(false);
    if (m_pen)
        QCoreApplication::setAttribute(Qt::AA_CompressHighFrequencyEvents, m_compressing);
    return std::exchange(m_pen, std::nullopt);
}

void SketchHand::release()
{
    if (const auto place = lift())
        emit released(*place);
}

void SketchHand::mousePressEvent(QMouseEvent* event)
{
    if (event->pointerType() == QPointingDevice::PointerType::Eraser)
        return; // the other end of a pen leaves no line
    forceActiveFocus(Qt::MouseFocusReason);
    if (std::exchange(m_pointer, std::nullopt))
        emit pointerChanged();
    release(); // of a pen that the keys had put down
    press(event->position());
}

void SketchHand::mouseMoveEvent(QMouseEvent* event)
{
    if (m_pen)
        move(event->position());
}

void SketchHand::mouseReleaseEvent(QMouseEvent*) { release(); }

/// Something has opened over the sheet. What was drawn until then stays.
void SketchHand::mouseUngrabEvent() { release(); }

/// Fingers come as a mouse, until they turn out to mean something else.
void SketchHand::touchEvent(QTouchEvent* event)
{
    if (event->type() == QEvent::TouchCancel && lift())
        emit takenBack();
}

void SketchHand::hoverMoveEvent(QHoverEvent* event)
{
    if (!m_pen && event->position() != event->oldPosF())
        emit hovered(event->position());
}

void SketchHand::keyPressEvent(QKeyEvent* event)
{
    const double step = event->modifiers() & Qt::ShiftModifier ? 1 : m_step;
    switch (event->key()) {
    case Qt::Key_Left: return point({-step, 0});
    case Qt::Key_Right: return point({step, 0});
    case Qt::Key_Up: return point({0, -step});
    case Qt::Key_Down: return point({0, step});
    case Qt::Key_Space:
    case Qt::Key_Return:
    case Qt::Key_Enter:
        if (event->isAutoRepeat())
            return;
        point({});
        if (!m_pen) {
            press(*m_pointer);
            if (!m_taps)
                return;
        }
        return release();
    default: event->ignore();
    }
}

void SketchHand::point(QPointF way)
{
    const QPointF place = m_pointer ? *m_pointer + way : QPointF(width(), height()) / 2;
    m_pointer = {std::clamp(place.x(), 0.0, width()), std::clamp(place.y(), 0.0, height())};
    emit pointerChanged();
    if (m_pen)
        move(*m_pointer);
    else
        emit hovered(*m_pointer);
}

void SketchHand::focusOutEvent(QFocusEvent* event)
{
    QQuickItem::focusOutEvent(event);
    if (!m_pointer)
        return;
    release();
    m_pointer.reset();
    emit pointerChanged();
    emit gone();
}
