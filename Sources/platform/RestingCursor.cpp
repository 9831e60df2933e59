#include "platform/RestingCursor.h"

#include <QEvent>
#include <QGuiApplication>
#include <QStyleHints>

RestingCursor::RestingCursor(std::chrono::milliseconds patience) : m_patience(patience)
{
    qGuiApp->installEventFilter(this);
    m_untilRest.start(int(m_patience.count()), this);
}

bool RestingCursor::eventFilter(QObject* receiver, QEvent* event)
{
    switch (event->type()) {
    case QEvent::KeyPress:
    case QEvent::InputMethod:
    case QEvent::MouseButtonPress:
        if (const int blinking = std::exchange(m_blinking, 0))
            QGuiApplication::styleHints()->setCursorFlashTime(blinking);
        m_untilRest.start(int(m_patience.count()), this);
        break;
    default: break;
    }
    return QObject::eventFilter(receiver, event);
}

void RestingCursor::timerEvent(QTimerEvent*)
{
    m_untilRest.stop();
    m_blinking = QGuiApplication::styleHints()->cursorFlashTime();
    QGuiApplication::styleHints()->setCursorFlashTime(0);
}
