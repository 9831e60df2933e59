#include "VelariUI/Controls/UnfinishedText.h"

#include <QEvent>
#include <QGuiApplication>
#include <QInputMethod>
#include <QVariant>

UnfinishedText::UnfinishedText(QObject* parent) : QObject(parent)
{
    QCoreApplication::instance()->installEventFilter(this);
}

bool UnfinishedText::eventFilter(QObject* receiver, QEvent* event)
{
    if (event->type() != QEvent::MouseButtonPress && event->type() != QEvent::TouchBegin)
        return false;
    const QObject* text = QGuiApplication::focusObject();
    // A press in the text itself is for the input method, or moves the cursor, for which Qt does the same.
    if (text && receiver != text && receiver->inherits("QQuickItem") && text->property("inputMethodComposing").toBool())
        QGuiApplication::inputMethod()->commit();
    return false;
}
