/*
 * Checks that a VelariList keeps its place for the keyboard when rows are scrolled away or
 * replaced. The input above the list is where Tab enters from and Backtab leaves to, and both
 * tests end by asking that Qt warned of nothing.
 */
#include "support/QtWarnings.h"
#include "support/ViewTest.h"

#include <QWheelEvent>

namespace {

/// A list of a hundred rows, of which few are in view, below an input.
struct List : ViewTest {
    List()
    {
        show(R"(Column { width: 300
            VelariActionStyle { objectName: "above"; text: "Suchen" }
            VelariList { id: list; objectName: "list"; width: 300; height: 200; model: 100
                delegate: VelariPlainButton {
                    required property int index
                    objectName: "row" + index; width: list.rowWidth; height: 40; text: "Zeile " + index
                    activeFocusOnTab: ListView.isCurrentItem || activeFocus } } })");
        item("above").forceActiveFocus(Qt::TabFocusReason);
    }

    QtWarnings warnings;
};

} // namespace

TEST_F(List, ReachedByTabAfterItsRowWasScrolledAway_ShowsTheRowAgain)
{
    press(Qt::Key_Tab);
    press(Qt::Key_Down);
    ASSERT_TRUE(item("row1").hasActiveFocus());
    press(Qt::Key_Backtab, Qt::ShiftModifier);
    ASSERT_TRUE(item("above").hasActiveFocus());

    // With rows of 40 this shows rows 50 to 54. Row 1 lies from 40 to 80, so it is in full view
    // again only once contentY is 40 or less.
    item("list").setProperty("contentY", 2000);
    look();
    press(Qt::Key_Tab);
    EXPECT_TRUE(item("row1").hasActiveFocus());
    EXPECT_LE(item("list").property("contentY").toReal(), 40);
    press(Qt::Key_Down);
    EXPECT_TRUE(item("row2").hasActiveFocus());
    EXPECT_EQ(warnings.take(), "");
}

TEST_F(List, ChangedWhileARowHasTheKeyboard_WarnsOfNothing)
{
    press(Qt::Key_Tab);
    press(Qt::Key_Down);
    ASSERT_TRUE(item("row1").hasActiveFocus());
    item("list").setProperty("currentIndex", 3);
    // Row 1 has the keyboard while row 3 is current, and the new model replaces the rows under
    // both.
    item("list").setProperty("model", 5);
    look();
    EXPECT_EQ(warnings.take(), "");
}
