/*
 * Stops the cursor's blinking in the whole application while the hands rest, and restores it when
 * they move.
 */
#include "platform/RestingCursor.h"

#include <QGuiApplication>
#include <QStyleHints>

RestingCursor::RestingCursor(std::chrono::milliseconds patience) : m_hands(patience)
{
    QObject::connect(&m_hands, &RestingHands::rested, &m_hands, [this] {
        // Read anew at each rest, so that a changed desktop setting isn't overwritten later.
        m_blinking = QGuiApplication::styleHints()->cursorFlashTime();
        QGuiApplication::styleHints()->setCursorFlashTime(0);
    });
    QObject::connect(&m_hands, &RestingHands::used, &m_hands,
                     [this] { QGuiApplication::styleHints()->setCursorFlashTime(m_blinking); });
}
