/*
 * A filter on the whole application notes flickables that get wheel events, and at the next mouse
 * press cancels the flick of those still moving, before the window hands that press to its items.
 */
#include "VelariUI/Controls/WheelStop.h"

#include <QCoreApplication>
#include <QEvent>
#include <QVariant>

WheelStop::WheelStop(QObject* parent) : QObject(parent) { QCoreApplication::instance()->installEventFilter(this); }

bool WheelStop::eventFilter(QObject* receiver, QEvent* event)
{
    if (event->type() == QEvent::Wheel && receiver->inherits("QQuickFlickable") && !m_turned.contains(receiver))
        m_turned.append(receiver);
    else if (event->type() == QEvent::MouseButtonPress && receiver->isWindowType())
        for (const QPointer<QObject>& turned : std::exchange(m_turned, {}))
            if (turned && turned->property("moving").toBool())
                QMetaObject::invokeMethod(turned, "cancelFlick");
    return false;
}
