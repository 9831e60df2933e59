#include "VelariUI/Controls/SilentEnd.h"

#include <QAccessible>
#include <QQuickItem>

#include <typeinfo>

namespace {

QAccessible::UpdateHandler others = nullptr; // who hears of it next; the desktop, if there is none

/// A control that has come so far in its destruction is nothing but an item. Plain ones have nothing to say either.
bool isPlainItem(const QObject* object) { return object && typeid(*object) == typeid(QQuickItem); }

void tell(QAccessibleEvent* event)
{
    if (isPlainItem(event->object()))
        return;
    if (others) {
        others(event);
        return;
    }
    const auto self = QAccessible::installUpdateHandler(nullptr); // else Qt doesn't tell the desktop
    QAccessible::updateAccessibility(event);
    QAccessible::installUpdateHandler(self);
}

} // namespace

void keepDestroyedControlsSilent()
{
    const auto before = QAccessible::installUpdateHandler(tell);
    if (before != tell)
        others = before;
}
