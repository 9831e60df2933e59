#pragma once

#include "questions/trial/views/QuestionTrialController.h"
#include "support/QuestionEditorTest.h"

#include <QWheelEvent>

/// A question that is tried as a player would, in the smallest window that there is.
class TrialTest : public QuestionEditorTest
{
protected:
    TrialTest() { surroundings.setReducedMotion(true); }

    /// The window in which questions are tried one after another.
    void begin()
    {
        show("Item { width: 440; height: 430; SampleQuestion { id: written }"
             "function start() { panel.active = true }"
             "Loader { id: panel; objectName: 'panel'; active: false; sourceComponent: TrialPanel {"
             "trial: QuestionTrialController { source: written } visible: true; onClosed: panel.active = false } } }");
        controller = view.rootObject()->findChild<SampleQuestion*>();
    }
    void start(const CreatorQuestion& question)
    {
        controller->show(question);
        QMetaObject::invokeMethod(view.rootObject(), "start");
        rest();
    }
    void open(const CreatorQuestion& question)
    {
        begin();
        start(question);
    }
    bool isOpen() { return item("panel").property("active").toBool(); }
    bool closes()
    {
        press(Qt::Key_Escape);
        return comes([this] { return !isOpen(); });
    }

    /// Whether all of an item is in view, or its middle where it is higher than the window has room for.
    static bool isShown(const QQuickItem& item)
    {
        const QRectF place = item.mapRectToScene(item.boundingRect());
        for (const QQuickItem* around = item.parentItem(); around; around = around->parentItem()) {
            const QRectF room = around->mapRectToScene(around->boundingRect()).adjusted(-1, -1, 1, 1);
            if (around->clip()
                && !(place.height() > room.height() ? room.contains(place.center()) : room.contains(place)))
                return false;
        }
        return true;
    }
    /// Turns the wheel until an item is in view.
    void reach(const QQuickItem& item)
    {
        const QPointF middle(view.width() / 2.0, view.height() / 2.0);
        for (int i = 0; !isShown(item) && i < 30; ++i) {
            const int way = std::clamp(int(middle.y()) - centerOf(item).y(), -120, 120);
            QWheelEvent turn(middle, view.mapToGlobal(middle), {}, {0, way}, {}, {}, Qt::NoScrollPhase, false);
            turn.setTimestamp(QTest::lastMouseTimestamp += 100); // after the last click
            QCoreApplication::sendEvent(&view, &turn);
            rest();
        }
        EXPECT_TRUE(isShown(item)) << item.objectName().toStdString() << " can't be reached";
    }
    /// Clicks on an item of that name, wherever it is.
    void use(const char* name, int which = 0)
    {
        ASSERT_TRUE(comes([&] { return all(name).size() > which; })) << name;
        reach(*all(name)[which]);
        click(name, which);
    }
    void useByKeys(QQuickItem& item, Qt::Key key = Qt::Key_Space)
    {
        item.forceActiveFocus(Qt::TabFocusReason);
        press(key);
    }
};
