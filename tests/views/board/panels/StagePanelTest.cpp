/*
 * Checks the goal, effects and color panels of a stage, where a change is written to the project
 * at once, without a step that takes it over. open() shows the panel asked for and waits for it;
 * the tests then click named controls and compare stage() after each step. The sample's three
 * questions set the limits for the goal.
 */
#include "samples/SampleSession.h"
#include "support/ViewTest.h"

namespace {

/// Opens a panel of a stage with three questions.
class StagePanelTest : public ViewTest
{
protected:
    void open(const QByteArray& panel)
    {
        show("Item { width: 500; height: 660; SampleSession { id: sample }"
             "CreatorStagePanel { objectName: \"panel\"; parent: parent; session: sample.session; stage: sample.stage; panel: \""
             + panel + "\"; visible: true } }");
        auto* popup = view.rootObject()->findChild<QObject*>(QStringLiteral("panel"));
        ASSERT_TRUE(comes([&] { return popup->property("opened").toBool(); }));
    }
    /// Also where it can't be used.
    void clickIn(const char* name, const char* part)
    {
        look();
        QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(*item(name).findChild<QQuickItem*>(QLatin1String(part))));
    }
    ProjectSession& session() { return *view.rootObject()->findChild<SampleSession*>()->session(); }
    const ProjectFloor& stage() { return session().data().floors[0]; }
};

TEST_F(StagePanelTest, Goal_EachStepAndSwitch_IsWrittenAtOnceWithinItsRange)
{
    open("goal");
    click("limited");
    EXPECT_EQ(stage().rules.capacity, 4);
    clickIn("capacity", "lower");
    // The first click goes from 4 to 3, the second one has to stay there.
    clickIn("capacity", "lower");
    EXPECT_EQ(stage().rules.capacity, 3) << "three questions stand on it";

    EXPECT_FALSE(stage().rules.requiredAnswers);
    item("answers").forceActiveFocus(Qt::TabFocusReason);
    // Without a number of its own the stage counts from all three questions: Up has nowhere to go,
    // and one Down gives 2.
    press(Qt::Key_Up);
    EXPECT_FALSE(stage().rules.requiredAnswers) << "there are no more than three";
    press(Qt::Key_Down);
    EXPECT_EQ(stage().rules.requiredAnswers, 2);

    clickIn("threshold", "raise");
    EXPECT_EQ(stage().rules.thresholdPercentage, 61);
    click("reset");
    EXPECT_EQ(stage().rules, CreatorStageRules());
    EXPECT_EQ(item("limited").property("checked"), false);
}

TEST_F(StagePanelTest, Effects_Removed_SwitchOff)
{
    open("effects");
    EXPECT_FALSE(item("removeAll").isEnabled());
    click("timePressure");
    click("noJokers");
    EXPECT_EQ(stage().effects, (std::set{CreatorStageEffect::timePressure, CreatorStageEffect::noJokers}));
    click("removeAll");
    EXPECT_TRUE(stage().effects.empty());
    EXPECT_EQ(item("timePressure").property("checked"), false);
}

TEST_F(StagePanelTest, Color_OfThePaletteAndTheAuthorsOwn_IsWritten)
{
    open("color");
    click("Türkis");
    EXPECT_EQ(stage().color, CreatorFloorColor(ThemeColor::lagoon));
    // Calls "picked" by its name, as if a color had been chosen, so no dialog has to be worked.
    // The number is read as RGB and gives an opaque color.
    QMetaObject::invokeMethod(&item("own"), "picked", Q_ARG(QColor, QColor(0x1A2B3C)));
    EXPECT_EQ(stage().color.stored(), "#1A2B3C");
    EXPECT_EQ(item("own").property("value").value<QColor>(), QColor(0x1A2B3C));
}

} // namespace
