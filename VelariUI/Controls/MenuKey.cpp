/*
 * Replaces Shift+F10 at the window with a press of the menu key, and hands its acceptance back to
 * the original event.
 */
#include "VelariUI/Controls/MenuKey.h"

#include <QCoreApplication>
#include <QKeyEvent>

MenuKey::MenuKey(QObject* parent) : QObject(parent) { QCoreApplication::instance()->installEventFilter(this); }

bool MenuKey::eventFilter(QObject* receiver, QEvent* event)
{
    if (event->type() != QEvent::KeyPress || !receiver->isWindowType())
        return false;
    const auto& pressed = static_cast<const QKeyEvent&>(*event);
    if (pressed.key() != Qt::Key_F10 || pressed.modifiers() != Qt::ShiftModifier)
        return false;
    // It passes this filter too, but isn't F10, so it goes through.
    QKeyEvent menu(QEvent::KeyPress, Qt::Key_Menu, {}, {}, pressed.isAutoRepeat());
    QCoreApplication::sendEvent(receiver, &menu);
    event->setAccepted(menu.isAccepted());
    return true;
}
