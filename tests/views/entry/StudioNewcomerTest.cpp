/*
 * Checks when the choices of the newcomer's screen take input and how they are laid out. Picked
 * modes are gathered in an array at the scene's root, so a choice that is reported twice would
 * show. With motion, the choices wait for the greeting and leave before they report; without it
 * they can be used at once.
 */
#include "support/ViewTest.h"

namespace {

/// The choice of a first project's kind.
class StudioNewcomerTest : public ViewTest
{
protected:
    void open(const char* properties)
    {
        show(
            QByteArray(
                "StudioNewcomer { property var modes: []; property int backs: 0; width: 1000; height: 700; focus: true;"
                "onContinued: mode => modes.push(mode); onBack: ++backs; ")
            + properties + " }");
    }
    QStringList modes() { return view.rootObject()->property("modes").value<QJSValue>().toVariant().toStringList(); }
    int columns(int width)
    {
        // The number of columns is read directly after the width is set, so it has to follow
        // without waiting for a new picture.
        view.rootObject()->setWidth(width);
        return view.rootObject()->property("columns").toInt();
    }
};

} // namespace

TEST_F(StudioNewcomerTest, Choice_AfterTheGreeting_IsTakenOnce)
{
    open("");
    EXPECT_FALSE(item("Quiz").isEnabled());
    ASSERT_TRUE(comes([&] { return item("Quiz").isEnabled(); }));
    rest();
    click("Quiz");
    // A second choice while the first is on its way out; it must not replace or join it.
    QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(item("Brindor")));
    EXPECT_EQ(modes(), QStringList()) << "the choices leave first";
    EXPECT_TRUE(comes([&] { return modes() == QStringList("Quiz"); }));
    rest();
    EXPECT_EQ(modes(), QStringList("Quiz"));
    EXPECT_EQ(complaints, QStringList());
}

TEST_F(StudioNewcomerTest, WithoutMotion_AsksAtOnce_InAsManyColumnsAsFit)
{
    open("direct: true; emerging: true");
    press(Qt::Key_BracketLeft, Qt::ControlModifier);
    EXPECT_EQ(view.rootObject()->property("backs").toInt(), 1);
    // Each pair stands on both sides of a limit: 932 still fits four columns and 931 falls
    // straight to two, while 490 fits two and 489 one.
    EXPECT_EQ(columns(932), 4);
    EXPECT_EQ(columns(931), 2);
    EXPECT_EQ(columns(490), 2);
    EXPECT_EQ(columns(489), 1);
    columns(1000);
    rest();
    click("Brindor");
    EXPECT_EQ(modes(), QStringList("Brindor"));
}

TEST_F(StudioNewcomerTest, RisingControl_WaitsForItsMoment)
{
    show("Item { property int clicks: 0; width: 200; height: 200; StudioRisingControl { objectName: \"riser\"; "
         "startedAt: Surroundings.uptime(); delay: 1000; VelariActionStyle { objectName: \"rising\"; text: \"Los\"; onClicked: ++clicks } } }");
    // Clicked without waiting, as the delay of 1000 is far from over.
    QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(item("rising")));
    EXPECT_EQ(view.rootObject()->property("clicks").toInt(), 0);
    // Shortening the delay brings the moment near, so the test needn't wait for the long one.
    item("riser").setProperty("delay", 0.1);
    click("rising");
    EXPECT_EQ(view.rootObject()->property("clicks").toInt(), 1);
}
