#include "VelariUI/UserFolders.h"

#include <QGuiApplication>
#include <QQuickItem>
#include <QQuickWindow>

namespace {

QQuickItem* shown(const QQuickItem& parent, const char* property, const QString& value)
{
    for (QQuickItem* child : parent.childItems()) {
        const bool found = child->isVisible() && child->property(property) == value;
        if (QQuickItem* item = found ? child : shown(*child, property, value))
            return item;
    }
    return nullptr;
}

} // namespace

void UserFolders::beginWithName(const QString& save)
{
    for (const QWindow* window : QGuiApplication::topLevelWindows()) {
        const auto* view = qobject_cast<const QQuickWindow*>(window);
        QQuickItem* name =
            view ? shown(*view->contentItem(), "objectName", QStringLiteral("fileNameTextField")) : nullptr;
        if (!name)
            continue;
        name->forceActiveFocus(Qt::TabFocusReason);
        QMetaObject::invokeMethod(name, "selectAll");
        // The dialog takes the name only after the field has told of the key.
        if (const QQuickItem* button = shown(*view->contentItem(), "text", save))
            connect(name, SIGNAL(accepted()), button, SIGNAL(clicked()),
                    Qt::ConnectionType(Qt::QueuedConnection | Qt::UniqueConnection));
    }
}
