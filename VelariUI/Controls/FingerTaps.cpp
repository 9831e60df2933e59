#include "VelariUI/Controls/FingerTaps.h"

#include <QCoreApplication>
#include <QMouseEvent>

namespace {

/// When a finger is lifted, a TapHandler looks for the buttons of a mouse that are still down, and reads a part of the
/// event's target in their place. In every other start of the program one is down there: the handler waits for that
/// finger, and takes the next tap even where a panel covers it.
struct WithoutButtons : QTouchEvent {
    static void make(QTouchEvent& event) { event.*(&WithoutButtons::m_target) = nullptr; }
};

/// The second of two quick taps comes as a double click, too. An item that has no use for that would never learn that
/// the finger was lifted.
bool isSecondTap(const QObject& receiver, const QEvent& event)
{
    return event.type() == QEvent::MouseButtonDblClick && receiver.inherits("QQuickItem")
           && static_cast<const QMouseEvent&>(event).source() == Qt::MouseEventSynthesizedByQt;
}

} // namespace

FingerTaps::FingerTaps(QObject* parent) : QObject(parent) { QCoreApplication::instance()->installEventFilter(this); }

bool FingerTaps::eventFilter(QObject* receiver, QEvent* event)
{
    if (receiver->isWindowType() && (event->type() == QEvent::TouchEnd || event->type() == QEvent::TouchUpdate))
        WithoutButtons::make(static_cast<QTouchEvent&>(*event));
    if (!isSecondTap(*receiver, *event))
        return false;
    receiver->event(event);
    event->accept(); // it has taken the press that came just before
    return true;
}
