/*
 * Checks the slider's arithmetic on plain numbers, then a slider in a view driven by mouse and
 * keys. The fixture's QML takes over each value the slider reports and logs it along with the
 * editing signal's true and false, so one list shows what was reported and in which order. The
 * last test watches a numeric readout roll.
 */
#include "support/ViewTest.h"
#include "VelariUI/Slider/VelariSliderScale.h"

#include <cmath>

namespace {

constexpr double infinity = std::numeric_limits<double>::infinity();

// Both ends are points even where the step misses them: step 3 gives 0, 3, 6, 9 and 10, so 0.95 is
// 9.5 and goes up to 10. A zero, negative or infinite step leaves the value unrounded, and NaN
// counts as the lower end. In the last case range divided by step overflows a double.
TEST(SliderScaleTest, Value_AnywhereOnTheTrack_IsTheNearestPoint)
{
    struct Case {
        double lower, upper, step, fraction, value;
    };
    for (const Case& c : {
             Case{0, 10, 3, 0.14, 0},
             Case{0, 10, 3, 0.15, 3}, // half way goes up
             Case{0, 10, 3, 0.95, 10},
             Case{0, 10, 3, 2, 10},
             Case{0, 10, 3, -1, 0},
             Case{0, 10, 3, std::nan(""), 0},
             Case{0, 1, 5, 0.49, 0},
             Case{0, 1, 5, 0.5, 1}, // a step wider than the range leaves its ends
             Case{5, 5, 1, 0.7, 5},
             Case{-1, 1, 0, 0.25, -0.5},
             Case{0, 1, -1, 0.3, 0.3},
             Case{0, 1, infinity, 0.3, 0.3},
             Case{0, 1e300, 1e-300, 0.5, 5e299},
         })
        EXPECT_DOUBLE_EQ(VelariSliderScale::make(c.lower, c.upper, c.step).value(c.fraction), c.value)
            << c.lower << "…" << c.upper << " by " << c.step << " at " << c.fraction;
}

// A value between points goes to its neighbour, not a whole step on: 4.5 becomes 6 or 3. With step
// 0 it moves by a hundredth of the range. For 3.28, (3.28 - 3) / 0.01 comes out just below 28, so
// merely rounding up would give 3.28 again.
TEST(SliderScaleTest, Adjusted_FromAnyValue_ReachesTheNextPoint)
{
    struct Case {
        double lower, upper, step, from;
        bool increasing;
        double value;
    };
    for (const Case& c : {
             Case{0, 10, 3, 9, true, 10},
             Case{0, 10, 3, 10, false, 9},
             Case{0, 10, 3, 4.5, true, 6},
             Case{0, 10, 3, 4.5, false, 3},
             Case{0, 10, 3, 12, false, 9},
             Case{0, 10, 3, std::nan(""), true, 3},
             Case{0, 1, 0, 0.3, true, 0.31},
             Case{0, 1, 0, 0.995, true, 1},
             Case{0, 1, 0, 0.005, false, 0},
             Case{0, 1, 0.1, 0.1 + 0.2, true, 0.4},
             Case{3, 4, 0.01, 3.28, true, 3.29},
             Case{5, 5, 1, 5, true, 5},
         })
        EXPECT_DOUBLE_EQ(VelariSliderScale::make(c.lower, c.upper, c.step).adjusted(c.from, c.increasing), c.value)
            << c.from << (c.increasing ? " up" : " down") << " by " << c.step;
}

/// A slider of 130 pixels, whose thumb can travel 100.
class SliderTest : public ViewTest
{
protected:
    // The properties are QML pasted in after the handlers, so several need semicolons between
    // them.
    void showSlider(const QByteArray& properties = "")
    {
        show(R"(Item { width: 200; height: 60
            VelariSlider { objectName: "slider"; width: 130; value: 50; to: 100; property var log: []
                onEditingChanged: editing => log.push(editing)
                onMoved: newValue => { value = newValue; log.push(newValue) }
                )"
             + properties + "} }");
        slider = &item("slider");
    }
    double value() const { return slider->property("value").toDouble(); }
    QVariantList log() const { return slider->property("log").value<QJSValue>().toVariant().toList(); }
    // Value 0 lies half a thumb, 15 pixels, from the left, and a unit is one pixel: 50 is at x 65.
    QPoint at(double value) const { return slider->mapToScene({15 + value, 18}).toPoint(); }

    QQuickItem* slider = nullptr;
};

// The press is 4 units right of the thumb's centre and that distance is kept, so the pointer at 74
// means 70. The press alone reports no value.
TEST_F(SliderTest, Drag_BesideTheThumbsCentre_KeepsItUnderThePointer)
{
    showSlider();
    QTest::mousePress(&view, Qt::LeftButton, {}, at(54));
    EXPECT_EQ(value(), 50);
    QTest::mouseMove(&view, at(74));
    EXPECT_EQ(value(), 70);
    QTest::mouseRelease(&view, Qt::LeftButton, {}, at(74));
    EXPECT_EQ(log(), (QVariantList{true, 70.0, false}));
    EXPECT_TRUE(slider->hasActiveFocus());
}

TEST_F(SliderTest, Click_FarFromTheThumb_BringsItThere)
{
    showSlider("step: 10");
    QTest::mouseClick(&view, Qt::LeftButton, {}, at(83));
    EXPECT_EQ(log(), (QVariantList{true, 80.0, false}));
}

// The move to 90 comes after the edit has ended, so it must add neither a value nor a second
// false.
TEST_F(SliderTest, Drag_SliderIsDisabledMeanwhile_EndsOnce)
{
    showSlider();
    QTest::mousePress(&view, Qt::LeftButton, {}, at(20));
    slider->setEnabled(false);
    QTest::mouseMove(&view, at(90));
    QTest::mouseRelease(&view, Qt::LeftButton, {}, at(90));
    EXPECT_EQ(log(), (QVariantList{true, 20.0, false}));
}

// The points are 0, 30, 60, 90 and 100, so the first key leads from 50 to 60, not to 80.
TEST_F(SliderTest, Keys_EachPress_IsOneEdit)
{
    showSlider("step: 30; focus: true");
    press(Qt::Key_Right);
    press(Qt::Key_Up);
    press(Qt::Key_Left);
    press(Qt::Key_Down);
    EXPECT_EQ(log(), (QVariantList{true, 60.0, false, true, 90.0, false, true, 60.0, false, true, 30.0, false}));
}

// A click 10 units from the left end means 100 - 10 = 90.
TEST_F(SliderTest, RightToLeft_Everything_IsMirrored)
{
    showSlider("focus: true; LayoutMirroring.enabled: true");
    press(Qt::Key_Left);
    EXPECT_EQ(value(), 51);
    QTest::mouseClick(&view, Qt::LeftButton, {}, at(10));
    EXPECT_EQ(value(), 90);
}

TEST_F(SliderTest, TooNarrow_DragChangesNothing_KeysStillWork)
{
    // The thumb fills all 30 pixels and has no way to travel. The width is assigned on completion
    // because QML refuses to bind it twice in one object.
    showSlider("focus: true; step: 1; Component.onCompleted: width = 30");
    QTest::mouseClick(&view, Qt::LeftButton, {}, {15, 18});
    EXPECT_EQ(log(), QVariantList());
    press(Qt::Key_Right);
    EXPECT_EQ(value(), 51);
}

TEST_F(SliderTest, NumericValue_NumberChanges_RollsOnlyWithMotion)
{
    show(R"(Item { id: root; width: 100; height: 30; property int number: 19
        VelariNumericValue { objectName: "readout"; text: root.number + " %"; value: root.number } })");
    QQuickItem& readout = item("readout");
    // Depends on the order of the readout's children: the second is the one that shows while it
    // rolls.
    const auto rolls = [&] { return readout.childItems().at(1)->isVisible(); };
    view.rootObject()->setProperty("number", 20);
    EXPECT_TRUE(comes(rolls));
    EXPECT_TRUE(comes([&] { return !rolls(); }));

    surroundings.setReducedMotion(true);
    view.rootObject()->setProperty("number", 21);
    QCoreApplication::processEvents();
    EXPECT_FALSE(rolls());
    EXPECT_EQ(spoken(readout).text(QAccessible::Name), "21 %");
}

} // namespace
