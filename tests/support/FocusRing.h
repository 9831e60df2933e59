#pragma once

#include <QQuickItem>

/// Whether people see that the keyboard is on this control.
inline bool ringed(const QQuickItem& control)
{
    const auto parts = control.childItems();
    return std::any_of(parts.begin(), parts.end(), [](const QQuickItem* part) {
        return QByteArray(part->metaObject()->className()).startsWith("VelariFocusRing") && part->isVisible();
    });
}
