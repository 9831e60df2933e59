#pragma once

#include "platform/Surroundings.h"
#include "samples/Samples.h"
#include "support/Items.h"
#include "support/Stillness.h"

#include <QAccessible>
#include <QMimeData>
#include <QPointer>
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
        surroundings.setReducedMotion(qEnvironmentVariableIsSet("TAVVEL_TEST_STILL"));
        view.setResizeMode(QQuickView::SizeViewToRootObject);
        installSamples(*view.engine(), surroundings);
        QObject::connect(view.engine(), &QQmlEngine::warnings, &view, [this](const QList<QQmlError>& errors) {
            for (const QQmlError& error : errors)
                complaints.append(error.toString());
        });
        QObject::connect(&surroundings, &Surroundings::announced, &view,
                         [this](const QString& text) { announced.append(text); });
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
        look(); // rows and columns take their places with the first picture
        return *view.rootObject();
    }

    /// The item of that objectName, wherever in the window or in a panel that has not been opened yet. It may be on its
    /// way.
    QQuickItem& item(const char* name)
    {
        QQuickItem* found = nullptr;
        if (!comes([&] { return (found = itemAnywhere(name)); }))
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
        bool drawn = false;
        QObject here; // the thread that draws tells it in its turn; a spy it could meet while that is taken apart
        QObject::connect(&view, &QQuickWindow::frameSwapped, &here, [&drawn] { drawn = true; });
        view.update();
        EXPECT_TRUE(comes([&] { return drawn; }));
    }
    /// Until everything has come to its place.
    void rest() { EXPECT_TRUE(waitUntilStill(view)); }
    /// Clicks on an item as soon as it lies still and can be used. It is looked for until then: a list may still be
    /// making its rows anew.
    void click(const std::function<const QQuickItem*()>& find, const std::string& name = "an item")
    {
        const QQuickItem* found = nullptr;
        const auto place = [&] {
            if (!comes([&] { return (found = find()) && found->isVisible() && found->isEnabled(); }))
                throw std::runtime_error("nobody can click on " + name);
            return centerOf(*found);
        };
        QPoint before;
        do {
            before = place();
            look();
        } while (place() != before);
        QTest::mouseClick(found->window(), Qt::LeftButton, {}, before);
    }
    void click(const QQuickItem& item)
    {
        click([there = QPointer(&item)] { return there.data(); }, item.objectName().toStdString());
    }
    void click(const char* name)
    {
        click([&] { return itemAnywhere(name); }, name);
    }
    /// One of several of that name, counted from the top; with a negative number from the bottom.
    void click(const char* name, int which)
    {
        const auto find = [&] {
            const auto items = itemsIn(*view.contentItem(), QString::fromUtf8(name));
            return items.value(which < 0 ? items.size() + which : which);
        };
        click(find, name);
    }
    /// Drops a file on an item, as from a file manager, which would delete it if it were told that it was moved. False
    /// when nothing there takes it.
    bool drop(const QString& file, const QQuickItem& onto)
    {
        QMimeData files;
        files.setUrls({QUrl::fromLocalFile(file)});
        const QPoint place = centerOf(onto);
        QDragEnterEvent enter(place, Qt::CopyAction | Qt::MoveAction, &files, Qt::LeftButton, {});
        QCoreApplication::sendEvent(&view, &enter);
        QDropEvent event(place, Qt::CopyAction | Qt::MoveAction, &files, Qt::LeftButton, {});
        QCoreApplication::sendEvent(&view, &event);
        EXPECT_TRUE(!event.isAccepted() || event.dropAction() == Qt::CopyAction);
        return event.isAccepted();
    }
    void press(Qt::Key key, Qt::KeyboardModifiers modifiers = {}) { QTest::keyClick(&view, key, modifiers); }

    Surroundings surroundings; // outlives the engine
    QQuickView view;
    QStringList complaints; ///< of QML, while it runs
    QStringList announced;  ///< to a screen reader

private:
    QQuickItem* itemAnywhere(const char* name)
    {
        QQuickItem* found = shownItem(name);
        return found ? found : view.rootObject()->findChild<QQuickItem*>(QString::fromUtf8(name));
    }
};
