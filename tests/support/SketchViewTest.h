/*
 * Shows a sample sketch with its editor and turns places of the page into places of the window,
 * where mouse and keys then act. A test calls `open` first: it sets the workspace that `page` and
 * `seen` read.
 */
#pragma once

#include "samples/SampleSketch.h"
#include "support/ViewTest.h"

/// An open sketch page in a window, and a hand that uses it.
class SketchViewTest : public ViewTest
{
protected:
    SketchWorkspace& open(const QByteArray& content)
    {
        // The content lands between the quotes of a QML string, so quotes and backslashes in it
        // must be escaped already. The area "below" lies under the editor and counts the presses
        // that the editor lets through.
        QQuickItem& root = show(R"(
            Item {
                id: root

                property alias workspace: sample.workspace

                width: 1000
                height: 700

                SampleSketch {
                    id: sample
                    content: ")" + content
                                + R"("
                }
                MouseArea {
                    property int clicks: 0

                    objectName: "below"
                    anchors.fill: parent
                    hoverEnabled: true
                    onPressed: ++clicks
                }
                Loader {
                    anchors.fill: parent
                    active: root.workspace !== null
                    sourceComponent: SketchEditor {
                        workspace: root.workspace
                    }
                }
            })");
        m_workspace = root.property("workspace").value<SketchWorkspace*>();
        EXPECT_TRUE(comes([&] { return m_workspace->loaded(); }));
        return *m_workspace;
    }
    const SketchPage& page() const { return m_workspace->document().page(); }
    /// Where a place of the page is seen.
    QPoint seen(QPointF place) const { return (m_workspace->origin() + m_workspace->zoom() * place).toPoint(); }

    // Clicks at once, while the inherited clicks first wait until their item lies still.
    void click(QPoint place) { QTest::mouseClick(&view, Qt::LeftButton, {}, place); }
    using ViewTest::click;
    void drag(QPoint from, QPoint to)
    {
        QTest::mousePress(&view, Qt::LeftButton, {}, from);
        // A stop halfway gives a position between the ends: from (0, 0) to (100, 40) by way of
        // (50, 20).
        QTest::mouseMove(&view, (from + to) / 2);
        QTest::mouseMove(&view, to);
        QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
    }
    void press(std::initializer_list<Qt::Key> keys)
    {
        // Each key is released before the next goes down.
        for (const Qt::Key key : keys)
            ViewTest::press(key);
    }

private:
    SketchWorkspace* m_workspace = nullptr;
};
