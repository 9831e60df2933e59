#include "VelariUI/Controls/LastInput.h"

#include <QCoreApplication>
#include <QEvent>

LastInput::LastInput(QObject* parent) : QObject(parent) { QCoreApplication::instance()->installEventFilter(this); }

bool LastInput::eventFilter(QObject*, QEvent* event)
{
    switch (event->type()) {
    case QEvent::KeyPress: m_byKeys = true; break;
    case QEvent::MouseButtonPress:
    case QEvent::TouchBegin:
    case QEvent::TabletPress: m_byKeys = false; break;
    default: break;
    }
    return false;
}
