#include "VelariUI/Controls/LastInput.h"

#include <QGuiApplication>
#include <QMouseEvent>
#include <QStyleHints>

#include <utility>

LastInput::LastInput(QObject* parent) : QObject(parent) { QCoreApplication::instance()->installEventFilter(this); }

bool LastInput::eventFilter(QObject* receiver, QEvent* event)
{
    switch (event->type()) {
    case QEvent::KeyPress:
        m_byKeys = true;
        setPointing(false);
        break;
    case QEvent::MouseButtonPress:
        if (receiver->isWindowType()) // which passes it on to its items
            followPress(static_cast<const QMouseEvent&>(*event));
        [[fallthrough]];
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

void LastInput::followPress(const QMouseEvent& press)
{
    const QStyleHints& hints = *QGuiApplication::styleHints();
    m_again = press.timestamp() - m_pressed < quint64(hints.mouseDoubleClickInterval())
              && (press.globalPosition() - m_place).manhattanLength() <= hints.mouseDoubleClickDistance();
    m_pressed = press.timestamp();
    m_place = press.globalPosition();
}
