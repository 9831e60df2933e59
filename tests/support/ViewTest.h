#pragma once

#include "platform/Surroundings.h"
#include "samples/Samples.h"
#include "support/Items.h"
#include "support/Stillness.h"

#include <QAccessible>
#include <QMimeData>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickView>
#include <QSignalSpy>
#include <QTest>

#include <gmock/gmock.h>

/// A window in which a test shows a piece of QML and uses it as a person does.
class ViewTest : public testing::Test
{
protected:
    ViewTest()
    {
        QAccessible::setActive(true);
        view.setResizeMode(QQuickView::SizeViewToRootObject);
        installSamples(*view.engine(), surroundings);
        QObject::connect(view.engine(), &QQmlEngine::warnings, &view, [this](const QList<QQmlError>& errors) {
            for (const QQmlError& error : errors)
                complaints.append(error.toString());
        });
    }

    /// Shows QML that imports QtQuick, VelariUI, Tavvel and Samples already.
    QQuickItem& show(const QByteArray& qml)
    {
        auto* component = new QQmlComponent(view.engine(), &view);
        component->setData("import QtQuick\nimport VelariUI\nimport Tavvel\nimport Samples\n" + qml, QUrl());
        QObject* root = component->create();
        if (!root)
            throw std::runtime_error(component->errorString().toStdString());
        view.setContent(QUrl(), component, root);
        view.show();
        EXPECT_TRUE(QTest::qWaitForWindowActive(&view, patience));
        return *view.rootObject();
    }

    /// The item of that objectName, wherever in the window or in a panel that has not been opened yet. It may be on its
    /// way.
    QQuickItem& item(const char* name)
    {
        QQuickItem* found = nullptr;
        const auto look = [&] {
            found = shownItem(name);
            if (!found)
                found = view.rootObject()->findChild<QQuickItem*>(QString::fromUtf8(name));
            return found;
        };
        if (!comes(look))
            throw std::runtime_error(std::string("no item is called ") + name);
        return *found;
    }
    /// Null when the window has none of that name.
    QQuickItem* shownItem(const char* name) { return itemIn(*view.contentItem(), QString::fromUtf8(name)); }

    /// What a screen reader learns of an item.
    static QAccessibleInterface& spoken(QQuickItem& item)
    {
        auto* interface = QAccessible::queryAccessibleInterface(&item);
        if (!interface)
            throw std::runtime_error("the item says nothing to screen readers");
        return *interface;
    }

    /// Until all that has happened is on the screen.
    void look()
    {
        QSignalSpy drawn(&view, &QQuickWindow::frameSwapped);
        view.update();
        EXPECT_TRUE(drawn.wait(patience));
    }
    /// Until everything has come to its place.
    void rest() { EXPECT_TRUE(waitUntilStill(view)); }
    /// Clicks on an item as soon as it lies still.
    void click(const QQuickItem& item)
    {
        QPoint before;
        do {
            before = centerOf(item);
            look();
        } while (centerOf(item) != before);
        QTest::mouseClick(item.window(), Qt::LeftButton, {}, before);
    }
    /// Clicks on what has that name by then: a list may still be making its rows anew.
    void click(const char* name)
    {
        QPoint before;
        do {
            before = centerOf(item(name));
            look();
        } while (centerOf(item(name)) != before);
        QTest::mouseClick(item(name).window(), Qt::LeftButton, {}, before);
    }
    /// Drops a file on an item, as from a file manager. False when nothing there takes it.
    bool drop(const QString& file, const QQuickItem& onto)
    {
        QMimeData files;
        files.setUrls({QUrl::fromLocalFile(file)});
        const QPoint place = centerOf(onto);
        QDragEnterEvent enter(place, Qt::CopyAction, &files, Qt::LeftButton, {});
        QCoreApplication::sendEvent(&view, &enter);
        QDropEvent event(place, Qt::CopyAction, &files, Qt::LeftButton, {});
        QCoreApplication::sendEvent(&view, &event);
        return event.isAccepted();
    }
    void press(Qt::Key key, Qt::KeyboardModifiers modifiers = {}) { QTest::keyClick(&view, key, modifiers); }

    Surroundings surroundings; // outlives the engine
    QQuickView view;
    QStringList complaints; ///< of QML, while it runs
};
