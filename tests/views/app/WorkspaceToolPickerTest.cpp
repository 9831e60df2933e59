/*
 * Checks the picker that decides which tools a workspace shows. Clicks and keys go to the picker,
 * and the results are read from the draft it edits, so both have to agree. The draft is the one of
 * the sample studio on the page.
 */
#include "support/ViewTest.h"

#include "app/views/PersonalStartDraft.h"

namespace {

class WorkspaceToolPickerTest : public ViewTest
{
protected:
    WorkspaceToolPickerTest()
    {
        show("Item { width: 420; height: 900; property alias draft: studio.start; SampleStudio { id: studio }\n"
             "WorkspaceToolPicker { width: 420; draft: studio.start } }");
        draft = view.rootObject()->property("draft").value<PersonalStartDraft*>();
    }
    bool shows(WorkspaceTool tool) const { return draft->start().shows(tool); }

    // Belongs to the shown page and is valid only as long as that is.
    PersonalStartDraft* draft;
};

TEST_F(WorkspaceToolPickerTest, Section_OpenedAndHidden_CountsAndKeepsTheKeyboard)
{
    auto& math = item("Mathematik");
    EXPECT_EQ(math.property("text"), "Mathematik · 4 von 4 aktiv");
    math.setProperty("expanded", true);
    item("geometry").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Space);
    EXPECT_FALSE(shows(WorkspaceTool::geometry));
    EXPECT_EQ(math.property("text"), "Mathematik · 3 von 4 aktiv");
    // Pressed without giving the focus again: the new count must not rebuild the box that has the
    // keyboard.
    press(Qt::Key_Space);
    EXPECT_TRUE(shows(WorkspaceTool::geometry)) << "the box still has the keyboard";
}

TEST_F(WorkspaceToolPickerTest, Search_FindsToolsWithoutTheirSections)
{
    click("search");
    for (const char letter : std::string("skizze"))
        QTest::keyClick(&view, letter);
    // While searching, neither the sections nor tools that don't match are shown. "chemistry" is
    // found by this word too, as the click below needs it.
    EXPECT_FALSE(shownItem("Mathematik") || shownItem("tasks"));
    click("chemistry");
    EXPECT_FALSE(shows(WorkspaceTool::chemistry));
    click("clear");
    EXPECT_TRUE(shownItem("Mathematik"));
}

TEST_F(WorkspaceToolPickerTest, Sketch_HiddenWhileOthersNeedIt_IsOffered)
{
    // Only the sketch is hidden, the other tools stay. That is when the button to bring it back is
    // offered, and it goes once it was used.
    draft->show({QStringLiteral("sketch")}, false);
    click("showSketch");
    EXPECT_TRUE(shows(WorkspaceTool::sketch));
    EXPECT_FALSE(item("showSketch").isVisible());
}

TEST_F(WorkspaceToolPickerTest, Restore_LetsTheRolesDecide)
{
    PersonalStart learner;
    learner.roles = {PersonalStart::Role::learner};
    draft->setStart(learner);
    // Two choices against the role: a learner has the tasks but not the author. Restoring has to
    // drop both, so the draft equals the plain learner again.
    draft->show({QStringLiteral("author"), QStringLiteral("tasks")}, true);
    draft->show({QStringLiteral("tasks")}, false);
    click("restore");
    EXPECT_EQ(draft->start(), learner);
    EXPECT_TRUE(!shows(WorkspaceTool::author) && shows(WorkspaceTool::tasks));
}

} // namespace
