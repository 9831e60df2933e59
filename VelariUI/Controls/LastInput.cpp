#include "VelariUI/Controls/LastInput.h"

#include <QCoreApplication>
#include <QEvent>

#include <utility>

LastInput::LastInput(QObject* parent) : QObject(parent) { QCoreApplication::instance()->installEventFilter(this); }

bool LastInput::eventFilter(QObject*, QEvent* event)
{
    switch (event->type()) {
    case QEvent::KeyPress:
        m_byKeys = true;
        setPointing(false);
        break;
    case QEvent::MouseButtonPress:
    case QEvent::TouchBegin:
    case QEvent::TabletPress: m_byKeys = false; [[fallthrough]];
    case QEvent::MouseMove: setPointing(true); break;
    default: break;
    }
    return false;
}

void LastInput::setPointing(bool pointing)
{
    if (std::exchange(m_pointing, pointing) != pointing)
        emit pointingChanged();
}
