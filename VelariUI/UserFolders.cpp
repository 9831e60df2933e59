#include "VelariUI/UserFolders.h"

#include <QGuiApplication>
#include <QLibraryInfo>
#include <QQuickItem>
#include <QQuickWindow>
#include <QVersionNumber>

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

/// When the dialog has read the folder, it turns to the file that has the offered name already. What is typed would be
/// lost there, and Return would replace that file. So the keyboard stays at the name until somebody moves it.
void keepKeyboard(QQuickItem* name)
{
    static QMetaObject::Connection keeping; // one dialog is open at a time
    QObject::disconnect(keeping);
    const auto comeBack = [name, offered = name->property("text")] {
        const QQuickItem* focused = name->window() ? name->window()->activeFocusItem() : nullptr;
        if (!name->isVisible() || !focused || focused == name
            || focused->property("focusReason").toInt() != Qt::OtherFocusReason)
            return;
        name->forceActiveFocus(Qt::TabFocusReason);
        if (name->property("text") == offered)
            QMetaObject::invokeMethod(name, "selectAll");
    };
    keeping = QObject::connect(name, &QQuickItem::activeFocusChanged, name, comeBack, Qt::QueuedConnection);
}

} // namespace

bool UserFolders::beginWithName(const QString& save)
{
    bool found = false;
    for (const QWindow* window : QGuiApplication::topLevelWindows()) {
        const auto* view = qobject_cast<const QQuickWindow*>(window);
        QQuickItem* name =
            view ? shown(*view->contentItem(), "objectName", QStringLiteral("fileNameTextField")) : nullptr;
        if (!name)
            continue;
        found = true;
        name->forceActiveFocus(Qt::TabFocusReason);
        QMetaObject::invokeMethod(name, "selectAll");
        keepKeyboard(name);
        // The dialog takes the name only after the field has told of the key.
        if (const QQuickItem* button = shown(*view->contentItem(), "text", save))
            connect(name, SIGNAL(accepted()), button, SIGNAL(clicked()),
                    Qt::ConnectionType(Qt::QueuedConnection | Qt::UniqueConnection));
    }
    return found && QLibraryInfo::version() < QVersionNumber(6, 8);
}
