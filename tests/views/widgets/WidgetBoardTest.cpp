/*
 * Plays through the arranging of widgets on the home page and the use of the arranged widgets. A
 * board is written as text, one entry per tile with its id, column, row, width and height;
 * arrange() stores it, opens the page and begins to arrange. The tests then change it by mouse or
 * keys, finish or cancel, and compare stored(), the same text read back from the preferences. The
 * dashboard has to be opened before store() or stored() is called, as both reach through it.
 */
#include "support/DashboardViewTest.h"
#include "support/TilesText.h"
#include "widgets/WidgetLayoutStore.h"

#include <QWheelEvent>

#include <gmock/gmock.h>

using namespace testing;

namespace {

class WidgetBoardTest : public DashboardViewTest
{
protected:
    /// Opens a home page whose board has these tiles, and begins to arrange it.
    void arrange(const char* tiles, int projects = 2)
    {
        // Comes first because the store and the catalogue below both need the new dashboard.
        dashboard = &open(projects, {1300, 900});
        store().save(tilesOf(tiles), {}, WidgetCatalog(*dashboard));
        rest();
        click("settings");
        click("arrange");
        rest();
    }
    void drag(const char* handle, QPoint way)
    {
        const QPoint from = centerOf(item(handle));
        QTest::mousePress(&view, Qt::LeftButton, {}, from);
        // Moves in ten small steps with the button held, as a hand would, and leaves the button
        // down so that a test can look at the board in the middle of a drag.
        for (int step = 1; step <= 10; ++step)
            QTest::mouseMove(&view, from + way * step / 10, 5);
    }
    void drop(const char* handle, QPoint way)
    {
        drag(handle, way);
        // The place is worked out from the handle again, so this counts on the handle staying put
        // while only the outline follows the mouse.
        QTest::mouseRelease(&view, Qt::LeftButton, {}, centerOf(item(handle)) + way);
        rest();
    }
    /// With the arrow keys, in the menu of a widget.
    void choose(const char* widget, const char* entry)
    {
        tabTo(widget);
        press(Qt::Key_Return);
        // Goes down first and then back up, so entries above the starting point are reached as
        // well, and stops at the one that is highlighted.
        for (int i = 0; i < 40; ++i) { // it begins at what is chosen
            press(i < 20 ? Qt::Key_Down : Qt::Key_Up);
            const QQuickItem* found = shownItem(entry);
            if (found && found->property("highlighted").toBool())
                break;
        }
        press(Qt::Key_Return);
        rest();
    }
    void finish()
    {
        press(Qt::Key_Return);
        rest();
    }
    // Made anew on each call, so it reads what the current dashboard has in its preferences.
    WidgetLayoutStore store() const { return WidgetLayoutStore(dashboard->workspace().preferences); }
    std::string stored() const { return textOf(store().tiles(WidgetCatalog(*dashboard), false)); }

    DashboardState* dashboard = nullptr;
};

// At this width the board has 12 columns.
constexpr int column = 96, row = 86;

} // namespace

TEST_F(WidgetBoardTest, ByMouse_WidgetsAreMovedResizedAndRemoved_AndEachStepIsTakenBack)
{
    arrange("recent 0 0 4 4, notes 4 0 4 4");
    // Four columns to the right is where notes stands. The 10 pixels down are far less than half a
    // row of 86, so the outline stays in the top row.
    drag("move recent", {4 * column, 10});
    EXPECT_TRUE(item("landing").isVisible());
    EXPECT_NEAR(item("landing").mapToScene({}).x(), item("move notes").mapToScene({}).x(), 1);
    QTest::mouseRelease(&view, Qt::LeftButton, {}, {600, 600});
    EXPECT_FALSE(item("landing").isVisible());
    rest();
    // Two columns and one row more turn 4 by 4 into 6 by 5, which is what is stored for notes at
    // the end.
    drop("resize notes", {2 * column, row});
    click("remove recent");
    press(Qt::Key_Return);
    EXPECT_EQ(stored(), "notes 4 0 6 5");

    arrange("recent 0 0 4 4, notes 4 0 4 4");
    drop("resize notes", {2 * column, row});
    // Two pixels lead back to the same cell. If that were kept as a step, the undo below would
    // take back this one and leave the resizing.
    drop("move recent", {0, 2});
    click("undo");
    EXPECT_FALSE(item("undo").isEnabled()) << "a widget that stays where it was is no step";
    click("redo");
    click("finishBoard");
    EXPECT_EQ(stored(), "recent 0 0 4 4, notes 4 0 6 5");
}

TEST_F(WidgetBoardTest, HelpOfALargeWidget_LeavesTheCommandsFree)
{
    arrange("recent 0 0 12 8");
    const auto frameOf = [](const QQuickItem& item) { return item.mapRectToScene(item.boundingRect()); };
    const QRectF widget = frameOf(item("move recent")), commands = frameOf(item("cancelBoard"));
    // The widget may reach down behind the bar of commands. Pointing 40 pixels above whichever
    // edge comes first puts the help where it could cover them.
    QTest::mouseMove(&view, QPointF(widget.center().x(), std::min(widget.bottom(), commands.top()) - 40).toPoint());
    const QQuickItem* help = nullptr;
    ASSERT_TRUE(comes([&] {
        // Looks for the help by its text on each try, since it appears only after the mouse has
        // rested; the pointer is kept for the check that follows.
        return (help = itemIn(*view.contentItem(), [](const QQuickItem& item) {
                    return item.isVisible() && item.property("text") == "Zum Verschieben ziehen";
                }));
    }));
    EXPECT_LT(frameOf(*help).bottom(), commands.top());
}

TEST_F(WidgetBoardTest, Escape_WhileAWidgetIsDragged_OnlyLetsGoOfThat)
{
    arrange("recent 0 0 4 4, notes 4 0 4 4");
    // A change made before the drag. It must survive the Escape, which shows that neither the
    // arranging nor its earlier steps were thrown away.
    click("remove notes");
    rest();
    drag("move recent", {4 * column, 10});
    press(Qt::Key_Escape);
    // The button is still down, so this movement must not bring the outline back.
    QTest::mouseMove(&view, {700, 500});
    EXPECT_FALSE(item("landing").isVisible());
    QTest::mouseRelease(&view, Qt::LeftButton, {}, {700, 500});
    finish();
    EXPECT_EQ(stored(), "recent 0 0 4 4");
}

TEST_F(WidgetBoardTest, KeysThatAreStillHeld_DontEndTheArranging)
{
    arrange("recent 0 0 4 4");
    for (const Qt::Key key : {Qt::Key_Escape, Qt::Key_Return}) {
        // The last argument marks the event as a repeat, as sent while a key is held down. The
        // Return that opened the arranging would otherwise end it again at once.
        QKeyEvent held(QEvent::KeyPress, key, {}, {}, true);
        QCoreApplication::sendEvent(&view, &held);
        rest();
        EXPECT_TRUE(shownItem("finishBoard"));
    }
}

TEST_F(WidgetBoardTest, Wheel_WhileAWidgetIsSized_TakesItsOutlineAlong)
{
    // 14 rows of 86 pixels are 1204, more than the window's 900, so there is something to scroll.
    arrange("recent 0 0 4 4, notes 4 0 4 14");
    drag("resize recent", {0, 5});
    const double before = item("landing").height();
    const QPointF hand = centerOf(item("resize recent")) + QPointF(0, 5);
    for (int i = 0; i < 3; ++i) {
        // One notch downwards with the left button held and the pointer in the same place. The
        // board moves under the hand, so the edge being dragged has to move further down the
        // board.
        QWheelEvent turn(hand, view.mapToGlobal(hand), {}, {0, -120}, Qt::LeftButton, {}, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&view, &turn);
    }
    rest();
    EXPECT_GT(item("landing").height(), before + row / 2) << "though the hand has rested";
    QTest::mouseRelease(&view, Qt::LeftButton, {}, hand.toPoint());
}

TEST_F(WidgetBoardTest, ByKeys_WidgetsAreAddedMovedResizedAndRemoved)
{
    arrange("recent 0 0 4 4, notes 4 0 4 4");
    // Follows recent through the menu: its width becomes 6 and its height 4 + 1 = 5. Once notes is
    // gone, modes is left beside it at column 6.
    choose("options recent", "width 6");
    choose("options recent", "higher");
    choose("options notes", "right");
    tabTo("widgets");
    press(Qt::Key_Return);
    rest();
    tabTo("add modes");
    press(Qt::Key_Return);
    rest();
    EXPECT_TRUE(shownItem("remove modes"));
    tabTo("remove notes");
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(focused()->objectName(), "widgets") << "what comes next has the keyboard";
    // Undo brings notes back and redo takes it away again, so the board finished below is the one
    // without it.
    press(Qt::Key_Z, Qt::ControlModifier);
    rest();
    EXPECT_TRUE(shownItem("remove notes"));
    press(Qt::Key_Z, Qt::ControlModifier | Qt::ShiftModifier);
    rest();
    EXPECT_FALSE(shownItem("remove notes"));
    tabTo("finishBoard");
    finish();
    EXPECT_EQ(stored(), "recent 0 0 6 5, modes 6 0 4 4");
}

TEST_F(WidgetBoardTest, Widget_RemovedByAScreenReadersUser_LeavesTheKeyboardToTheNext)
{
    arrange("recent 0 0 4 4, notes 4 0 4 4");
    item("remove recent").forceActiveFocus(); // as screen readers lead there
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(focused()->objectName(), "remove notes");
}

TEST_F(WidgetBoardTest, Keyboard_AtAWidgetFarBelow_IsSeenAboveTheCommands)
{
    // The second widget ends at row 18, 18 * 86 = 1548 pixels down, well below the window. The
    // page has to scroll until the button is clear of the commands, not just inside the window.
    arrange("recent 0 0 4 9, notes 0 9 4 9");
    tabTo("remove notes");
    rest();
    const QQuickItem& reached = item("remove notes");
    EXPECT_LT(reached.mapToScene({0, reached.height()}).y(), item("finishBoard").mapToScene({}).y());
}

// The parameter is true for the run by keys and false for the one by mouse.
class EveryWidget : public WidgetBoardTest, public WithParamInterface<bool>
{
};

TEST_P(EveryWidget, IsAddedResizedMovedAndRemoved)
{
    const bool keys = GetParam();
    arrange("");
    const QList<WidgetSpec> widgets = WidgetCatalog(*dashboard).entries();
    // Keeps the loop from passing because the catalogue is empty or nearly so.
    ASSERT_GT(widgets.size(), 10);
    for (const WidgetSpec& widget : widgets) {
        SCOPED_TRACE(qPrintable(widget.id));
        // The brackets matter: they join the blank to the id first. Without them the blank would
        // be added to the pointer as a number instead of to the text.
        const auto of = [&](const char* what) { return what + (' ' + widget.id.toUtf8()); };
        const auto use = [&](const QByteArray& control) {
            item(control).forceActiveFocus(Qt::TabFocusReason); // which also brings it into view
            rest();
            keys ? press(Qt::Key_Return) : click(control);
            rest();
        };
        // The handles stand for the two edges. Their distance isn't the exact width of the widget,
        // but it changes by the same amount, which is all that is compared.
        const auto left = [&] { return item(of("move")).mapToScene({}).x(); };
        const auto right = [&] { return item(of("resize")).mapToScene({}).x(); };

        use("widgets");
        use(of("add"));
        const double wide = right() - left();
        // Picks a width that differs from the present one, so there is always a change to see. A
        // widget 4 wide goes to 6, with more = 2 and a drag of 192 pixels; one 6 wide goes to 4,
        // with more = -2 and a drag to the left.
        const int columns = widget.width == 6 ? 4 : 6, more = columns - widget.width;
        keys ? choose(of("options"), "width " + QByteArray::number(columns)) : drop(of("resize"), {more * column, 0});
        EXPECT_NEAR(right() - left() - wide, more * column, column / 4);
        const double before = left();
        keys ? choose(of("options"), "right") : drop(of("move"), {2 * column, 0});
        // The mouse moves by two columns and the menu may move by less, so half a column is enough
        // to count as moved.
        EXPECT_GT(left(), before + column / 2);
        use(of("remove"));
        EXPECT_FALSE(shownItem(of("remove")));
        use("undo");
        EXPECT_TRUE(shownItem(of("remove")));
        // Ends with the widget removed, so the next one starts on an empty board again.
        use("redo");
        EXPECT_FALSE(shownItem(of("remove")));
    }
}
INSTANTIATE_TEST_SUITE_P(ByMouse, EveryWidget, Values(false));
INSTANTIATE_TEST_SUITE_P(ByKeys, EveryWidget, Values(true));

TEST_F(WidgetBoardTest, Escape_LeavesTheBoardAsItWas)
{
    arrange("recent 0 0 4 4");
    click("remove recent");
    click("widgets");
    rest();
    press(Qt::Key_Escape);
    rest();
    EXPECT_TRUE(shownItem("finishBoard")) << "only the catalogue was closed";
    item("finishBoard").forceActiveFocus(); // the studio's window gives the keyboard back by itself
    // With the catalogue closed, this Escape is meant for the board. It drops the removal made
    // above, so recent is still stored.
    press(Qt::Key_Escape);
    rest();
    EXPECT_FALSE(shownItem("finishBoard"));
    EXPECT_EQ(stored(), "recent 0 0 4 4");
}

TEST_F(WidgetBoardTest, EmptyBoard_IsFilledFromTheCatalogue)
{
    dashboard = &open(0, {1300, 900});
    store().save({}, {}, WidgetCatalog(*dashboard));
    rest();
    click("addWidget");
    rest();
    type("eintragen");
    rest();
    EXPECT_TRUE(shownItem("add picker")) << "accents count as little as case";
    EXPECT_FALSE(shownItem("add notes"));
    // Marks the first search so that the new one replaces it.
    press(Qt::Key_A, Qt::ControlModifier);
    type("WERKZEUGE");
    rest();
    EXPECT_TRUE(shownItem("add timer"));
    EXPECT_FALSE(shownItem("add recent"));
    click("add notes");
    rest();
    // Choosing a widget closes the catalogue. The first one on an empty board goes to the top
    // left.
    EXPECT_FALSE(shownItem("widgetSearch"));
    click("finishBoard");
    EXPECT_EQ(stored(), "notes 0 0 4 4");
}

TEST_F(WidgetBoardTest, Arrangements_AreKeptUnderNamesOfTheirOwn)
{
    arrange("notes 0 0 4 4, recent 4 0 4 4");
    click("layouts");
    rest();
    click("layoutName");
    // Nothing has been kept yet, so this name can only be taken by an arrangement that was there
    // from the start.
    type("galerie");
    rest();
    EXPECT_TRUE(item("layoutNameTaken").isVisible());
    EXPECT_FALSE(item("keepLayout").isEnabled());
    // Added to the name in the field. The blank at the end must go, as the arrangement is later
    // found as "galerie 2".
    type(" 2 ");
    press(Qt::Key_Return);
    rest();
    EXPECT_TRUE(shownItem("apply galerie 2"));
    type("Bald weg");
    press(Qt::Key_Return);
    rest();
    click("discard Bald weg");
    // Discarding asks first, and one Tab leads to the button that confirms.
    rest();
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    rest();
    EXPECT_FALSE(shownItem("apply Bald weg"));
    // Puts a quite different set of tiles on the board, so that applying "galerie 2" afterwards
    // has something to bring back.
    click("apply Werkstatt");
    rest();
    EXPECT_TRUE(shownItem("remove tasks"));
    click("layouts");
    rest();
    click("apply galerie 2");
    rest();
    click("finishBoard");
    EXPECT_EQ(stored(), "notes 0 0 4 4, recent 4 0 4 4");
    const auto own = store().templates(WidgetCatalog(*dashboard));
    ASSERT_EQ(own.size(), 1);
    EXPECT_EQ(own.first().name, "galerie 2");
}

TEST_F(WidgetBoardTest, ProjectWidgets_OpenFindAndCompareProjects)
{
    dashboard = &open(6, {1300, 900});
    store().save(tilesOf("recent 0 0 4 5, finder 4 0 8 5, progress 0 5 4 4, modes 4 5 4 4, projectStats 8 5 4 4"), {},
                 WidgetCatalog(*dashboard));
    rest();
    click("begin Quiz World");
    EXPECT_EQ(said("begun"), "Quiz World");
    click("find project");
    // Blanks around the word must not matter to the search.
    type(" flusse ");
    rest();
    EXPECT_EQ(item("hits").property("text"), "1 Treffer");
    // Spoils the search on purpose, so that there is a reason to reset it.
    type("x");
    rest();
    click("reset search");
    rest();
    EXPECT_EQ(item("hits").property("text"), "6 Treffer");

    EXPECT_EQ(item("target status").property("text"), "Ziel erreicht") << "12 of 10";
    item("question target").forceActiveFocus(Qt::TabFocusReason);
    // The project has 12 questions and a target of 10. Three steps make it 13, one more than there
    // are, and the fourth makes it 14, which leaves 2 to write.
    for (int i = 0; i < 3; ++i)
        press(Qt::Key_Right);
    EXPECT_EQ(item("target status").property("text"), "Noch eine Frage");
    press(Qt::Key_Right);
    EXPECT_EQ(item("target status").property("text"), "Noch 2 Fragen");
    click("pick project");
    click("pick Das alte Rom");
    EXPECT_EQ(dashboard->featured().title, "Das alte Rom");
    EXPECT_EQ(item("target status").property("text"), "Ziel erreicht") << "each project has its own";
}

TEST_F(WidgetBoardTest, ToolFarBelow_KeepsNobodyWaiting_AndIsThereForTheKeyboard)
{
    dashboard = &open(2, {1300, 900});
    // The tasks begin at row 18, 18 * 86 = 1548 pixels down in a window 900 high.
    store().save(tilesOf("timer 0 0 4 9, notes 0 9 4 9, tasks 0 18 4 4"), {}, WidgetCatalog(*dashboard));
    // Leaving the page and coming back has it built again. There is no rest() after the return, so
    // the two checks see what is there in the first moment.
    dashboard->setPage(DashboardState::Page::projects);
    rest();
    dashboard->setPage(DashboardState::Page::home);
    EXPECT_TRUE(shownItem("minutes")) << "a tool that is seen comes with the page";
    EXPECT_FALSE(shownItem("draft"));
    item("draft"); // comes by itself
    tabTo("draft");
}

TEST_F(WidgetBoardTest, Journey_GoesOnWithWhatIsVisible)
{
    dashboard = &open(1, {1300, 900});
    // Asks the dashboard each time, so a change of topic is seen.
    const auto topic = [&] { return dashboard->learning()->topic().id; };
    dashboard->setStudy(DashboardStudy::journey, DashboardKind::personal);
    rest();
    EXPECT_EQ(topic(), "de.mathematik.brueche");
    PersonalStart start;
    // Hides the tool for fractions, the topic the journey is at. It then has to move on to
    // addition by itself while the page stays open.
    start.set(std::array{WorkspaceTool::fractions}, false);
    WorkspacePreferences(dashboard->workspace().preferences).set(start);
    EXPECT_TRUE(comes([&] { return topic() == "de.mathematik.addition"; }));
}

TEST_F(WidgetBoardTest, LearnerWithoutQuizTools_HasABoardOfTheirOwn)
{
    dashboard = &open(1, {1300, 900});
    // Turns the sample studio into that of a learner before the study is chosen. The board shown
    // then has notes but neither the featured project nor a tile for a quiz tool.
    view.rootObject()->property("studio").value<SampleStudio*>()->beginLearning();
    dashboard->setStudy(DashboardStudy::own, DashboardKind::personal);
    rest();
    EXPECT_FALSE(shownItem("featured"));
    click("settings");
    click("arrange");
    rest();
    EXPECT_TRUE(shownItem("remove notes"));
    EXPECT_FALSE(shownItem("remove base-1"));
}
