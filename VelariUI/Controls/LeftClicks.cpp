/*
 * Stops presses of any but the left button before a Qt Quick button gets them, and leaves them
 * unaccepted; everything else passes.
 */
#include "VelariUI/Controls/LeftClicks.h"

#include <QCoreApplication>
#include <QMouseEvent>

LeftClicks::LeftClicks(QObject* parent) : QObject(parent) { QCoreApplication::instance()->installEventFilter(this); }

bool LeftClicks::eventFilter(QObject* receiver, QEvent* event)
{
    if (event->type() != QEvent::MouseButtonPress || static_cast<QMouseEvent*>(event)->button() == Qt::LeftButton
        || !receiver->inherits("QQuickAbstractButton"))
        return false;
    event->ignore(); // it may be meant for what lies below
    return true;
}
