#include "VelariUI/Controls/LastInput.h"

#include <QGuiApplication>
#include <QPointerEvent>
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
    case QEvent::TouchBegin:
        if (receiver->isWindowType()) // which passes it on to its items
            followPress(static_cast<const QPointerEvent&>(*event));
        [[fallthrough]];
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

void LastInput::followPress(const QPointerEvent& press)
{
    const QStyleHints& hints = *QGuiApplication::styleHints();
    const QPointF place = press.points().first().globalPosition();
    const int reach =
        press.type() == QEvent::TouchBegin ? hints.touchDoubleTapDistance() : hints.mouseDoubleClickDistance();
    m_again = press.timestamp() - m_pressed < quint64(hints.mouseDoubleClickInterval())
              && (place - m_place).manhattanLength() <= reach;
    m_pressed = press.timestamp();
    m_place = place;
}
