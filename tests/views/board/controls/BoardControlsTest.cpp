/*
 * Drives the board's controls with key and mouse events in a QML view and checks what they ask
 * for. Requests land in two root properties, `log` and `category`, which the handlers written in
 * `open` fill and the fixture's readers return. The tests load their scene through `open`, which
 * starts with an empty log. The rail's pin lives outside the scene in a shared object, so
 * reloading does not reset it.
 */
#include "board/views/controls/CategoryRailPin.h"
#include "board/views/controls/CreatorSurfacingControl.h"
#include "platform/Preferences.h"
#include "support/FocusRing.h"
#include "support/QtWarnings.h"
#include "support/ViewTest.h"

#include <QTemporaryDir>

namespace {

/// Shows the controls of a board whose properties `log` and `free` say what was asked for and whether there is room.
class BoardControlsTest : public ViewTest
{
protected:
    // The pin outlives a test, so one that ends with the rail unpinned would otherwise hide it
    // from the next.
    BoardControlsTest() { CategoryRailPin::shared().setPinned(true); }

    // `properties` is QML pasted in before the closing brace, so it can hold bindings as well as
    // child items. The line break that ends the raw string keeps it apart from the last handler.
    void open(const QByteArray& properties = {}, int width = 1000)
    {
        // The handlers for category and selection write the choice back to the root, so the
        // controls react to it. The zoom handler only logs, which leaves `zoom` as the test set
        // it.
        show("CreatorBoardControls { id: root; width: " + QByteArray::number(width) + R"(; height: 700
            property var log: []
            property bool free: true
            addQuestion: kind => { log.push(kind.title); return free }
            onCategoryChosen: name => category = name
            onZoomChosen: factor => log.push("zoom " + factor)
            onOverview: log.push("overview")
            onSelectionToggled: selecting = !selecting
            onGrouped: log.push("group")
            onReturned: log.push("return")
            )"
             + properties + "}");
    }
    // The JavaScript array comes wrapped in a QJSValue and has to be unpacked before it converts
    // to strings.
    QStringList log() const { return view.rootObject()->property("log").value<QJSValue>().toVariant().toStringList(); }
    QString category() const { return view.rootObject()->property("category").toString(); }
    bool isPinned() const { return CategoryRailPin::shared().pinned(); }
    void type(const QByteArray& text)
    {
        for (const char letter : text)
            QTest::keyClick(&view, letter);
    }
};

TEST_F(BoardControlsTest, Catalog_ByKeyboardAlone_FindsAndAddsAQuestion)
{
    open();
    item("Logik").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Space);
    EXPECT_EQ(category(), "Logik");
    type("ausreiss"); // nothing has this spelling
    EXPECT_FALSE(shownItem("Ausreißer"));
    // Selects the old search text, so that the next word replaces it instead of being appended.
    press(Qt::Key_A, Qt::ControlModifier);
    // The title "Ausreißer" does not contain this word, so the search has to match more than
    // titles.
    type("streichen");
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    EXPECT_EQ(log(), QStringList{"Ausreißer"});
    // Adding succeeded because `free` is true, and that closes the catalog.
    EXPECT_EQ(category(), "");
}

TEST_F(BoardControlsTest, Catalog_ArrowKeys_LeadThroughItsKinds)
{
    open(); // in two columns
    click("Logik");
    press(Qt::Key_Down);
    const QPointF first = view.activeFocusItem()->mapToScene({});
    press(Qt::Key_Right);
    EXPECT_GT(view.activeFocusItem()->mapToScene({}).x(), first.x());
    press(Qt::Key_Left);
    press(Qt::Key_Down);
    EXPECT_EQ(view.activeFocusItem()->mapToScene({}).x(), first.x());
    EXPECT_GT(view.activeFocusItem()->mapToScene({}).y(), first.y());
    // The first Up returns to the upper row, the second leaves the kinds for the search field.
    press(Qt::Key_Up);
    press(Qt::Key_Up);
    EXPECT_TRUE(item("search").hasActiveFocus());

    view.rootObject()->setProperty("bundling", true); // no question can be added
    press(Qt::Key_Down);
    EXPECT_TRUE(item("search").hasActiveFocus()) << "what is typed next would be lost";
}

TEST_F(BoardControlsTest, Catalog_Left_GivesTheKeyboardBackWithItsRing)
{
    open();
    item("Logik").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Space);
    press(Qt::Key_Escape);
    ASSERT_TRUE(item("Logik").hasActiveFocus());
    EXPECT_TRUE(ringed(item("Logik")));
}

TEST_F(BoardControlsTest, Catalog_WithoutRoomOnTheBoard_SaysSoUntilTheSearchChanges)
{
    open();
    // `addQuestion` now returns false, which must keep the catalog open and show the failure.
    view.rootObject()->setProperty("free", false);
    click("Musik");
    click("Musikjahr");
    EXPECT_EQ(category(), "Musik");
    EXPECT_TRUE(item("failure").isVisible());
    type("m");
    EXPECT_FALSE(item("failure").isVisible());
    // One Escape closes the catalog even though the search still holds a letter.
    press(Qt::Key_Escape);
    EXPECT_EQ(category(), "");
}

TEST_F(BoardControlsTest, Catalog_OfAnotherCategory_BeginsWithItsFirstKind)
{
    open();
    click("Logik");
    // Focus on the last kind can scroll the list; an offset carried over to the next category
    // would put its first kind above the search field.
    item("Periodensystem").forceActiveFocus(Qt::TabFocusReason); // the last one
    click("Visuell");
    look();
    EXPECT_GT(item("Bildfrage").mapToScene({}).y(), item("search").mapToScene({}).y());
}

TEST_F(BoardControlsTest, Rail_Unpinned_HidesUntilThePointerComesToTheEdge)
{
    QTemporaryDir folder;
    Preferences preferences(folder.filePath("preferences"));
    CategoryRailPin::shared().rememberIn(preferences);
    open();
    click("Visuell");
    press(Qt::Key_S, Qt::ControlModifier | Qt::AltModifier);
    EXPECT_EQ(category(), "");
    EXPECT_EQ(preferences.get<bool>("creator.categories.pinned"), false);
    ASSERT_TRUE(comes([&] { return !item("Visuell").isVisible(); }));

    QTest::mouseMove(&view, {4, 350});
    ASSERT_TRUE(comes([&] { return item("Visuell").mapToScene({}).x() > 0; }));
    QTest::mouseMove(&view, {30, 350}); // onto its buttons
    // This waits for something that must not happen, so it gets a limit of its own.
    EXPECT_FALSE(comes([&] { return item("Visuell").mapToScene({}).x() < 0; }, 300));
    QTest::mouseMove(&view, {500, 350});
    ASSERT_TRUE(comes([&] { return !item("Visuell").isVisible(); }));
    press(Qt::Key_S, Qt::ControlModifier | Qt::AltModifier);
    EXPECT_TRUE(isPinned());
}

TEST_F(BoardControlsTest, Rail_Unpinned_ComesOutForTheKeyboard)
{
    // Declared before `open`, so that warnings from loading the scene count too.
    QtWarnings warnings;
    open();
    item("pin").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Space);
    EXPECT_FALSE(isPinned());
    press(Qt::Key_Backtab, Qt::ShiftModifier);
    ASSERT_TRUE(comes([&] { return !item("pin").isVisible(); }));

    // The hidden pin has to stay in the Tab order: it takes the focus at once, and the rail slides
    // in afterwards.
    press(Qt::Key_Tab);
    EXPECT_TRUE(item("pin").hasActiveFocus());
    EXPECT_TRUE(comes([&] { return item("pin").mapToScene({}).x() > 0; }));
    press(Qt::Key_Tab);
    press(Qt::Key_Space);
    EXPECT_EQ(category(), "Text & Wissen");
    EXPECT_EQ(warnings.take(), "");
}

TEST_F(BoardControlsTest, Camera_AtItsLimit_StillGivesTheOverview)
{
    // At zoom 2 the plus key logs nothing, while minus still asks for the factor 0.8.
    open("zoom: 2");
    press(Qt::Key_Plus, Qt::ControlModifier);
    press(Qt::Key_Minus, Qt::ControlModifier);
    press(Qt::Key_0, Qt::ControlModifier);
    EXPECT_EQ(log(), (QStringList{"zoom 0.8", "overview"}));
}

TEST_F(BoardControlsTest, Selection_OnANarrowBoard_ShowsItsTextOnlyWhileItRuns)
{
    open("selectedCount: 2; canGroup: true", 620);
    const double narrow = item("select").width();
    click("select");
    EXPECT_GT(item("select").width(), 2 * narrow);
    click("group");
    EXPECT_EQ(log(), QStringList{"group"});
}

TEST_F(BoardControlsTest, Selection_InTheSmallestWindow_StaysBesideTheRail)
{
    for (const double textScale : {1.0, 1.5}) {
        surroundings.setTextScale(textScale);
        open("selecting: true; selectedCount: 2; canGroup: true", 440);
        look();
        const auto edge = [this](const char* name, QPointF inside) { return item(name).mapToScene(inside).x(); };
        // At either text scale the buttons must fit between 74 and 440 - 18 = 422.
        EXPECT_GE(edge("select", {0, 0}), 74) << textScale;
        EXPECT_LE(edge("group", {item("group").width(), 0}), 440 - 18) << textScale;
    }
}

TEST_F(BoardControlsTest, ClickBetweenButtons_NeverReachesTheBoard)
{
    // Lying beneath the controls, this area logs only the presses they let through.
    open(R"(MouseArea { z: -1; anchors.fill: parent; onPressed: root.log.push("board") })");
    const auto select = centerOf(item("select"));
    // Counted from the button's centre, this lands about 2 pixels past its right edge: with a
    // width of 80, 40 + 2 = 42. Another 20 pixels reach the open board.
    const int end = int(item("select").width() / 2) + 2;
    QTest::mouseClick(&view, Qt::LeftButton, {}, select + QPoint(end, 0));
    EXPECT_EQ(log(), QStringList());
    QTest::mouseClick(&view, Qt::LeftButton, {}, select + QPoint(end + 20, 0));
    EXPECT_EQ(log(), QStringList{"board"});
}

TEST_F(BoardControlsTest, Return_WhileQuestionsGatherOrPicturesLoad_Waits)
{
    // Each state must block both the button and the shortcut; clearing it in the same scene shows
    // that nothing else held them back.
    for (const char* busy : {"bundling", "importing", "returning"}) {
        open(busy + QByteArray(": true"));
        QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(item("return")));
        press(Qt::Key_BracketLeft, Qt::ControlModifier);
        EXPECT_EQ(log(), QStringList()) << busy;
        view.rootObject()->setProperty(busy, false);
        press(Qt::Key_BracketLeft, Qt::ControlModifier);
        EXPECT_EQ(log(), QStringList{"return"}) << busy;
    }
}

TEST_F(BoardControlsTest, Emergence_LetsTheControlsRiseOneAfterAnother)
{
    open("emergence: Surroundings.uptime() + 0.02");
    const auto controls = view.rootObject()->findChildren<CreatorSurfacingControl*>();
    ASSERT_EQ(controls.size(), 6);
    EXPECT_TRUE(comes([&] {
        return std::all_of(controls.begin(), controls.end(), [](auto* control) { return control->surfacing() == 1; });
    }));

    // A control with a hand-set clock makes the timing exact: disabled at its start of 5, more
    // than half surfaced at 5.1, and already pressing on its surroundings.
    CreatorSurfacingControl control;
    control.setParentItem(view.contentItem());
    control.setPosition({10, 20});
    control.setSize({60, 40});
    control.setStartedAt(5);
    control.setNow(5);
    EXPECT_FALSE(control.isEnabled());
    control.setNow(5.1);
    EXPECT_GT(control.surfacing(), 0.5);
    const CreatorSurfaceCollider collider = control.collider(*view.contentItem());
    EXPECT_EQ(collider.footprint, (CreatorSurfaceFootprint{{10, 20, 60, 40}, 20}));
    EXPECT_GT(collider.pose.contact.pressure, 0);
}

} // namespace
