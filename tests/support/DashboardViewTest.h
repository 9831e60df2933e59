/*
 * Puts a dashboard with sample data into a window and lets a test work it by keyboard. A test
 * calls open first, since the other helpers look at the view that it fills. What the dashboard
 * signals goes into two string properties of the QML root, where said finds it.
 */
#pragma once

#include "samples/SampleStudio.h"
#include "support/ViewTest.h"

/// The home of an account that has so many projects.
class DashboardViewTest : public ViewTest
{
protected:
    DashboardState& open(int projects, QSize size = {1200, 800})
    {
        QByteArray home = R"(StudioDashboard { width: %1; height: %2
            readonly property SampleStudio studio: SampleStudio { projects: %3 }
            property string begun
            property string chosen
            accounts: studio.accounts; appearance: studio.appearance; dashboard: studio.accounts.dashboard
            onProjectBegun: mode => begun = mode
            onProjectChosen: project => chosen = project })";
        home.replace("%1", QByteArray::number(size.width())).replace("%2", QByteArray::number(size.height()));
        show(home.replace("%3", QByteArray::number(projects)));
        auto* dashboard = view.rootObject()->property("dashboard").value<DashboardState*>();
        EXPECT_TRUE(comes([&] { return dashboard->loaded(); }));
        rest();
        return *dashboard;
    }
    // Empty as long as the signal hasn't come, and also when the root has no such property.
    QString said(const char* property) { return view.rootObject()->property(property).toString(); }
    QQuickItem* focused() { return view.activeFocusItem(); }
    /// Whether something of this type is to be seen.
    bool sees(const char* type)
    {
        return itemIn(*view.contentItem(), [type](const QQuickItem& item) {
            // QML adds a suffix to a component's class name, as in Card_QMLTYPE_7. The underscore
            // keeps Card from matching CardList_QMLTYPE_8.
            return item.isVisible() && QByteArray(item.metaObject()->className()).startsWith(QByteArray(type) + '_');
        });
    }
    /// With the Tab key, as often as it takes.
    void tabTo(const char* name)
    {
        // Looks before it presses, so no key is sent when the focus is there already.
        for (int i = 0; i < 60; ++i) {
            if (focused() && focused()->objectName() == QString::fromUtf8(name))
                return;
            press(Qt::Key_Tab);
        }
        FAIL() << "the Tab key doesn't lead to " << name;
    }
    void type(const char* text)
    {
        // Byte by byte, so the text has to be ASCII: an ü would be two bytes in UTF-8.
        for (; *text; ++text)
            QTest::keyClick(&view, *text);
    }
};
