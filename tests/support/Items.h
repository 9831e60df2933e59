#pragma once

#include <QQuickItem>

#include <functional>

/// The first item like this among all below another one; null when there is none.
inline QQuickItem* itemIn(const QQuickItem& parent, const std::function<bool(const QQuickItem&)>& wanted)
{
    for (QQuickItem* child : parent.childItems()) {
        auto* found = wanted(*child) ? child : itemIn(*child, wanted);
        if (found)
            return found;
    }
    return nullptr;
}

/// By objectName.
inline QQuickItem* itemIn(const QQuickItem& parent, const QString& name)
{
    return itemIn(parent, [&](const QQuickItem& item) { return item.objectName() == name; });
}

/// All of that name, from top to bottom.
inline QList<QQuickItem*> itemsIn(const QQuickItem& parent, const QString& name)
{
    QList<QQuickItem*> found;
    itemIn(parent, [&](const QQuickItem& item) {
        if (item.objectName() == name && item.isVisible())
            found.append(const_cast<QQuickItem*>(&item));
        return false;
    });
    return found;
}

inline QPoint centerOf(const QQuickItem& item) { return item.mapToScene({item.width() / 2, item.height() / 2}).toPoint(); }
