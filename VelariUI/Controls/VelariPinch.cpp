#include "VelariUI/Controls/VelariPinch.h"

#include <QCoreApplication>
#include <QQuickWindow>

VelariPinch::VelariPinch(QQuickItem* parent) : QQuickItem(parent)
{
    // Before the items, each of which sees only the fingers on itself.
    QCoreApplication::instance()->installEventFilter(this);
}

bool VelariPinch::eventFilter(QObject* receiver, QEvent* event)
{
    const bool touches = event->type() == QEvent::TouchUpdate || event->type() == QEvent::TouchEnd;
    if (event->type() == QEvent::TouchBegin || event->type() == QEvent::TouchCancel)
        m_pinching = false;
    if (!touches || receiver != window())
        return false;
    const auto& touch = static_cast<const QTouchEvent&>(*event);
    if (!m_pinching && mayTake(touch))
        begin(touch);
    if (!m_pinching)
        return false;
    follow(touch);
    if (event->type() == QEvent::TouchEnd)
        m_pinching = false;
    event->accept();
    return true;
}

/// Two fingers that are both down.
std::optional<VelariPinch::Hand> VelariPinch::handOf(const QTouchEvent& touch) const
{
    if (touch.pointCount() != 2 || touch.touchPointStates().testFlag(QEventPoint::Released))
        return {};
    const QPointF first = parentItem()->mapFromGlobal(touch.points()[0].globalPosition());
    const QPointF second = parentItem()->mapFromGlobal(touch.points()[1].globalPosition());
    return Hand{(first + second) / 2, std::max(QLineF(first, second).length(), 1.0)};
}

/// Whether the first finger is on something in the view that leaves it to others.
bool VelariPinch::mayTake(const QTouchEvent& touch) const
{
    if (!isEnabled() || !isVisible() || !handOf(touch))
        return false;
    for (const QEventPoint& point : touch.points())
        if (const auto* taker = qobject_cast<const QQuickItem*>(touch.exclusiveGrabber(point)))
            return !taker->keepMouseGrab() && (taker == parentItem() || parentItem()->isAncestorOf(taker));
    return false;
}

void VelariPinch::begin(const QTouchEvent& touch)
{
    // A TapHandler that is only told to let go would wait on, and answer to the next tap, wherever that is.
    for (const QEventPoint& point : touch.points())
        for (const QPointer<QObject>& handler : touch.passiveGrabbers(point))
            if (handler)
                emit touch.pointingDevice()->grabChanged(handler, QPointingDevice::CancelGrabPassive, &touch, point);
    QTouchEvent cancel(QEvent::TouchCancel, touch.pointingDevice(), touch.modifiers());
    QCoreApplication::sendEvent(window(), &cancel);
    m_pinching = true;
    m_hand.reset();
}

void VelariPinch::follow(const QTouchEvent& touch)
{
    const auto hand = handOf(touch);
    const auto before = std::exchange(m_hand, hand);
    if (hand && before)
        emit pinched(hand->middle - before->middle, hand->spread / before->spread, hand->middle);
}
