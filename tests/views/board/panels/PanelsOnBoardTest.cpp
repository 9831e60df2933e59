/*
 * Drives a whole board in a window by mouse and keys and checks what the stage menu and the shop
 * panel write into the project. The fixture loads one QML scene per test and keeps the board found
 * in it. A test takes a point from the project or from the board's picture, turns it into window
 * pixels with inView, sends input there and reads the outcome back through session(). The steps
 * depend on events, so rest() stands between an input and the next look at the scene.
 */
#include "board/views/BoardController.h"
#include "samples/SampleSession.h"
#include "support/ViewTest.h"

namespace {

/// Opens panels where an author finds them: on the cards and routes of the board.
class PanelsOnBoardTest : public ViewTest
{
protected:
    PanelsOnBoardTest()
    {
        show("Rectangle { width: 1366; height: 768; color: VelariTheme.base;"
             "SampleSession { id: project; offer: 'exclude' }"
             "CreatorBoard { anchors.fill: parent; session: project.session } }");
        board = view.rootObject()->findChild<BoardController*>();
        rest();
    }
    ProjectSession& session() { return *view.rootObject()->findChild<SampleSession*>()->session(); }
    const CreatorProject& project() { return session().data(); }
    // Scales first and then adds the origin: with origin (10, 20) and zoom 0.5 the board point
    // (100, 40) lies at (60, 40) in the window. The result holds until the board is moved or
    // zoomed.
    QPoint inView(QPointF onBoard) { return (board->origin() + onBoard * board->zoom()).toPoint(); }
    /// The entry of an open menu.
    QQuickItem* entry(const QString& text) { return entryIn(*view.contentItem(), text); }

    BoardController* board = nullptr;

private:
    // Searches depth first and returns the first match, or null when no menu item has this text.
    // Visibility isn't checked. The search starts at the window's content item because open popups
    // hang there, outside the root object.
    static QQuickItem* entryIn(QQuickItem& parent, const QString& text)
    {
        for (QQuickItem* child : parent.childItems()) {
            const bool found = child->inherits("QQuickMenuItem") && child->property("text") == text;
            if (QQuickItem* item = found ? child : entryIn(*child, text))
                return item;
        }
        return nullptr;
    }
};

TEST_F(PanelsOnBoardTest, StageSettings_FromTheMenuOfACard_ChangeItUntilTheyAreLeft)
{
    QTest::mouseClick(&view, Qt::RightButton, {}, inView(project().floors[1].position));
    rest();
    ASSERT_TRUE(entry("Etagenziel …"));
    click(*entry("Etagenziel …"));
    rest();
    ASSERT_TRUE(shownItem("limited"));
    click("limited");
    EXPECT_EQ(project().floors[1].rules.capacity, 4);
    press(Qt::Key_Escape);
    rest();
    EXPECT_FALSE(shownItem("limited"));
}

TEST_F(PanelsOnBoardTest, Shop_DoubleClicked_IsChangedWhenTheAuthorTakesItOver)
{
    const CreatorFloorThread thread = board->picture()->contact.threads.front(); // pictures come and go
    const QPoint marker = inView(thread.shopCenter());
    QTest::mouseClick(&view, Qt::LeftButton, {}, marker);
    QTest::mouseDClick(&view, Qt::LeftButton, {}, marker);
    rest();
    ASSERT_TRUE(shownItem("price"));
    item("price").forceActiveFocus(Qt::TabFocusReason);
    // Space opens the picker, Down goes one entry on from the stored price and Return chooses it.
    // The list must be open before Down is sent, hence the rest() between them.
    press(Qt::Key_Space);
    rest();
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    rest();
    click("take");
    rest();
    EXPECT_FALSE(shownItem("price"));
    // The draft reaches the project with "take", so the rules are looked up after the panel has
    // gone. at() throws if the route has no rules.
    const CreatorShopRules& rules = project().sequence.shopRules.at(thread.route());
    EXPECT_EQ(rules.price, CreatorShopRules::Price::expensive);
    EXPECT_EQ(rules.jokerIDs.size(), 3) << "nothing else was changed";
}

TEST_F(PanelsOnBoardTest, Shop_BetweenCardsThatAreNear_IsUsedInsteadOfTheirPorts)
{
    board->zoomBy(0.7);
    rest();
    // Computed after zooming, since inView works with the current zoom.
    const QPoint marker = inView(board->picture()->contact.threads.front().shopCenter());
    // Comes from 60 pixels to the left, so that the pointer really travels onto the marker and the
    // port beside it has a chance to light up.
    QTest::mouseMove(&view, marker - QPoint(60, 0));
    rest();
    QTest::mouseMove(&view, marker);
    rest();
    EXPECT_FALSE(board->cards()->card(1)->port(CreatorFloorSide::right).highlighted());
    QTest::mouseClick(&view, Qt::LeftButton, {}, marker);
    QTest::mouseDClick(&view, Qt::LeftButton, {}, marker);
    rest();
    EXPECT_TRUE(shownItem("price"));
}

TEST_F(PanelsOnBoardTest, Shop_AskedForWhileAnotherFades_OpensWithItsOwnRules)
{
    const auto& threads = board->picture()->contact.threads;
    const CreatorRoute next = threads[2].route();
    const QPointF marker = inView(threads[2].shopCenter());
    // Empty rules differ from the "exclude" rules of the sample, so the text of the offer tells
    // below whose rules the panel shows.
    session().change([next](CreatorProject& project) { project.sequence.shopRules[next] = {}; });
    board->doubleClick(inView(threads[0].shopCenter()));
    rest();
    ASSERT_TRUE(shownItem("price"));
    board->doubleClick(marker);
    // Stands for the end of the first panel's fading, which arrives after the second shop was
    // asked for. It must not close that second shop.
    board->closeShop(); // has faded
    rest();
    EXPECT_TRUE(board->isShopOpen());
    EXPECT_EQ(board->shopRoute(), next);
    EXPECT_EQ(item("offer").property("text"), "Ohne Vorgaben");
}

} // namespace
