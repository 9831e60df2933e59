/*
 * Checks that two quick taps of a finger both count in a MouseArea, whether or not it listens for
 * double clicks.
 */
#include "support/Finger.h"
#include "support/ViewTest.h"

using FingersTest = ViewTest;

TEST_F(FingersTest, SecondOfTwoQuickTaps_DoesAsMuchAsTheFirst)
{
    show(
        R"(Item { id: root; width: 300; height: 200; property int taps: 0; property int doubles: 0; property int below: 0
        MouseArea { anchors.fill: parent; onPressed: ++root.below }
        MouseArea { width: 100; height: 100; onClicked: ++root.taps }
        MouseArea { x: 200; width: 100; height: 100; onDoubleClicked: ++root.doubles; onReleased: ++root.taps } })");
    Finger finger(view);
    for (const QPoint place : {QPoint(50, 50), QPoint(250, 50)}) {
        finger.tap(place);
        finger.tap(place);
    }
    EXPECT_EQ(view.rootObject()->property("taps"), 4);
    EXPECT_EQ(view.rootObject()->property("doubles"), 1);
    EXPECT_EQ(view.rootObject()->property("below"), 0);
}
