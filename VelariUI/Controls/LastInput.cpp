/*
 * Watches the application's events without stopping any, and keeps what the last input was. Keys
 * and presses decide byKeys(), while pointer moves change only pointing(). Letters start a timer
 * that writing() reads, and each press is compared with the one before it.
 */
#include "VelariUI/Controls/LastInput.h"

#include <QGuiApplication>
#include <QPointerEvent>
#include <QQuickItem>
#include <QStyleHints>

#include <utility>

LastInput::LastInput(QObject* parent) : QObject(parent) { QCoreApplication::instance()->installEventFilter(this); }

bool LastInput::eventFilter(QObject* receiver, QEvent* event)
{
    switch (event->type()) {
    case QEvent::KeyPress:
        m_byKeys = true;
        setPointing(false);
        // Only an item can say whether it takes text; a window that gets the key is passed over.
        if (const auto* item = qobject_cast<const QQuickItem*>(receiver))
            followKey(static_cast<const QKeyEvent&>(*event), item->inputMethodQuery(Qt::ImEnabled).toBool());
        break;
    case QEvent::InputMethod: {
        const auto& writing = static_cast<const QInputMethodEvent&>(*event); // or only the end of it
        if (!writing.preeditString().isEmpty() || !writing.commitString().isEmpty())
            m_letter.start();
        break;
    }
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
    // The new value is stored before the signal, so listeners read it already.
    if (std::exchange(m_pointing, pointing) != pointing)
        emit pointingChanged();
}

void LastInput::followKey(const QKeyEvent& key, bool inText)
{
    if (key.key() == Qt::Key_Shift || key.key() == Qt::Key_AltGr)
        return; // the next letter needs it
    // Enter and Escape bring text that isn't printable, so they end the writing, as arrows do.
    const bool isLetter = !key.text().isEmpty() && key.text().front().isPrint();
    if (inText && (isLetter || key.key() == Qt::Key_Backspace))
        m_letter.start();
    else
        m_letter.invalidate();
}

void LastInput::followPress(const QPointerEvent& press)
{
    const QStyleHints& hints = *QGuiApplication::styleHints();
    const QPointF place = press.points().first().globalPosition();
    const int reach =
        press.type() == QEvent::TouchBegin ? hints.touchDoubleTapDistance() : hints.mouseDoubleClickDistance();
    // Has to come before the old press is overwritten. With an interval of 400, presses at 1000
    // and 1300 count if they are near enough: 3 across and 4 down make a distance of 7.
    m_again = press.timestamp() - m_pressed < quint64(hints.mouseDoubleClickInterval())
              && (place - m_place).manhattanLength() <= reach;
    m_pressed = press.timestamp();
    m_place = place;
}
