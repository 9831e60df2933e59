/*
 * Restarts one timer at every input event of the application; the hands rest when it runs out.
 */
#include "platform/RestingHands.h"

#include <QEvent>
#include <QGuiApplication>

RestingHands::RestingHands(std::chrono::milliseconds patience) : m_patience(patience)
{
    qGuiApp->installEventFilter(this);
    m_untilRest.start(int(m_patience.count()), this);
}

bool RestingHands::eventFilter(QObject* receiver, QEvent* event)
{
    switch (event->type()) {
    case QEvent::KeyPress:
    case QEvent::InputMethod:
    case QEvent::MouseButtonPress:
    case QEvent::MouseMove:
    case QEvent::Wheel:
        // A stopped timer means that they rested, so used is sent just once after each rest.
        if (!m_untilRest.isActive())
            emit used();
        m_untilRest.start(int(m_patience.count()), this);
        break;
    default: break;
    }
    return QObject::eventFilter(receiver, event);
}

void RestingHands::timerEvent(QTimerEvent*)
{
    // A QBasicTimer repeats until it is stopped, and eventFilter relies on this.
    m_untilRest.stop();
    emit rested();
}
