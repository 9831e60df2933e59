/*
 * Opens menus on a whole board and checks which entries they offer and where the keyboard goes
 * afterwards. The board lies in an application window of its own, made from QML with the engine of
 * the fixture's view, so the fixture has its own rest(), press() and click() that act on that
 * window. Positions on the board are turned into window positions through the board's origin and
 * zoom. Each input waits until the window is still, so that menus and cards are in place for the
 * next one.
 */
#include "board/views/BoardController.h"
#include "samples/SampleSession.h"
#include "support/ViewTest.h"

using testing::ElementsAre;

namespace {

/// A board in a window like the studio's, which gives the keyboard back when a menu or a panel closes.
class BoardWindowTest : public ViewTest
{
protected:
    BoardWindowTest()
    {
        QQmlComponent component(view.engine());
        component.setData(R"(import QtQuick; import QtQuick.Templates as T; import Tavvel; import Samples
            T.ApplicationWindow { width: 1366; height: 768; visible: true
                SampleSession { id: project; mode: "Quiz World"; stages: 3; questions: 6; shops: 0 }
                CreatorBoard { anchors.fill: parent; focus: true; session: project.session } })",
                          QUrl());
        // Null when the QML has an error or its root isn't a window; the exception below then
        // carries the text of the error.
        window.reset(qobject_cast<QQuickWindow*>(component.create()));
        if (!window)
            throw std::runtime_error(component.errorString().toStdString());
        EXPECT_TRUE(QTest::qWaitForWindowActive(window.get(), patience));
        board = window->findChild<BoardController*>();
        rest();
    }
    // Hides the one of ViewTest, which would wait for the view and not for this window.
    void rest() { EXPECT_TRUE(waitUntilStill(*window)); }
    void press(Qt::Key key)
    {
        QTest::keyClick(window.get(), key);
        rest();
    }
    // With the origin at 100,50 and a zoom of 0.5, the board's point 200,100 lies at 200,100 in
    // the window: 100 + 200 × 0.5 and 50 + 100 × 0.5.
    QPoint inView(QPointF onBoard) { return (board->origin() + onBoard * board->zoom()).toPoint(); }
    QPoint at(qint64 floor) { return inView(board->cards()->card(floor)->center()); }
    void click(QPoint place, Qt::MouseButton button = Qt::LeftButton)
    {
        QTest::mouseClick(window.get(), button, {}, place);
        rest();
    }
    /// An entry of a menu by its place.
    void choose(int entry)
    {
        // Down is pressed as often as entry says, so 2 means two steps from where the menu opens.
        for (int i = 0; i < entry; ++i)
            press(Qt::Key_Down);
        press(Qt::Key_Return);
    }
    /// The entries of the open menu that can be chosen.
    QStringList offered()
    {
        QStringList entries;
        itemIn(*window->contentItem(), [&entries](const QQuickItem& item) {
            if (item.inherits("QQuickMenuItem") && item.isVisible() && item.isEnabled())
                entries.append(item.property("text").toString());
            // Answering false keeps the search going, so it visits all items and not just the
            // first match.
            return false;
        });
        return entries;
    }
    /// The card that the keys are for; 0 without one.
    qint64 holder()
    {
        // Climbs from the item with the keyboard to the first parent that has a card, so a field
        // inside a card counts for that card too.
        for (const QQuickItem* item = window->activeFocusItem(); item; item = item->parentItem())
            if (const auto* card = item->property("card").value<CreatorCard*>())
                return card->floorID();
        return 0;
    }

    // Owns the board below. It is destroyed before the view of the base class, whose engine made
    // it.
    std::unique_ptr<QQuickWindow> window;
    BoardController* board = nullptr;
};

TEST_F(BoardWindowTest, MenuOfARoute_BeginsAnotherWay_HasTheKeyboardWhereThatBegins)
{
    click(at(3));
    EXPECT_EQ(holder(), 3);
    // A copy, so its source can still be read after the menu has changed the board.
    const CreatorFloorThread route = board->picture()->contact.threads.front();
    click(inView(route.point(0.3)), Qt::RightButton);
    choose(2); // "Weiteren Weg beginnen"
    EXPECT_TRUE(board->isBranching());
    EXPECT_EQ(holder(), route.source);
}

TEST_F(BoardWindowTest, MenuOfACard_WhileQuestionsArePicked_OffersOnlyWhatCanBeDone)
{
    // While questions are picked, opening, splitting and connecting a checkpoint are not offered:
    // four of the seven entries remain.
    board->toggleSelection();
    click(at(3), Qt::RightButton);
    EXPECT_THAT(offered(),
                ElementsAre("Checkpoint-Ziel …", "Stage-Effekte …", "Farbe …", "Als Checkpoint 1 festlegen"));
    // The menu has to be closed before the next right click can open a new one.
    press(Qt::Key_Escape);
    board->toggleSelection();
    click(at(3), Qt::RightButton);
    EXPECT_THAT(offered(), ElementsAre("Checkpoint öffnen", "Checkpoint-Ziel …", "Stage-Effekte …", "Farbe …",
                                       "Checkpoint aufteilen", "Verbindung beginnen", "Als Checkpoint 1 festlegen"));
}

} // namespace
