/*
 * Uses a whole creator board as an author would, with mouse, wheel, keys, fingers and dropped
 * files, and checks the project, the cards and the picture that is drawn. open() loads a scene and
 * finds its BoardController; the helpers for places then turn positions of floors into window
 * pixels by the board's origin and zoom. Such pixels hold only until the board moves, so tests ask
 * for them again afterwards. Input changes the session, the board draws the change, and rest()
 * waits until both are still. Where the way to a project doesn't matter, tests set it up directly
 * through session().change().
 */
#include "board/edits/BoardEdits.h"
#include "board/views/BoardController.h"
#include "model/ProjectStore.h"
#include "samples/SampleSession.h"
#include "support/Finger.h"
#include "support/Pictures.h"
#include "support/ViewTest.h"

#include <QDir>
#include <QStandardPaths>
#include <QTemporaryDir>

using testing::ElementsAre;
using testing::UnorderedElementsAre;
using enum CreatorFloorSide;

namespace {

/// A board that is used as its author does.
class CreatorBoardTest : public ViewTest
{
protected:
    // The argument is QML put inside the SampleSession, so it must be a list of properties. The
    // default makes an empty project, whose questions then get the ids 1, 2, 3 in the order they
    // are added.
    void open(const QByteArray& project = "stages: 0; questions: 0; shops: 0")
    {
        show("Rectangle { width: 1366; height: 768; color: VelariTheme.base; property int returns: 0;"
             "SampleSession { id: project; "
             + project
             + "}"
               "CreatorBoard { anchors.fill: parent; session: project.session; onReturned: ++parent.returns } }");
        // Has to be set before rest(), which listens to this board.
        board = view.rootObject()->findChild<BoardController*>();
        rest();
    }
    // Searched for at each call, so it belongs to the scene shown last.
    ProjectSession& session() { return *view.rootObject()->findChild<SampleSession*>()->session(); }
    const CreatorProject& project() { return session().data(); }
    // New floors are appended, so this is the id of the newest one. The project must have a floor.
    qint64 last() { return project().floors.last().id; }
    // Throws for an unknown id, as there is no floor to refer to. The reference points into the
    // project; a test that compares later copies the position first.
    const ProjectFloor& floor(qint64 id)
    {
        const auto& floors = project().floors;
        const auto found =
            std::find_if(floors.begin(), floors.end(), [id](const auto& floor) { return floor.id == id; });
        if (found == floors.end())
            throw std::runtime_error("no such floor");
        return *found;
    }
    /// Until everything has come to its place, also what the board itself draws.
    void rest()
    {
        // Repeats until a whole pass goes by without a drawn frame. The spy is emptied before each
        // pass, or the frames of an earlier one would keep the loop going.
        QSignalSpy drawn(board, &BoardController::drawn);
        do {
            drawn.clear();
            ViewTest::rest();
        } while (!drawn.isEmpty());
    }

    // The origin is where the board's point 0, 0 lies in the window. With an origin of 683, 384
    // and a zoom of 0.5, the point 100, -40 is at 733, 364.
    QPoint inView(QPointF onBoard) { return (board->origin() + onBoard * board->zoom()).toPoint(); }
    // Reads the position from the project, not from the card. For a card that is still in the
    // hand, tests ask the card itself.
    QPoint at(qint64 floor) { return inView(this->floor(floor).position); }
    QPoint port(qint64 floor, CreatorFloorSide side)
    {
        return inView(point(side, CreatorLayout::tileFrame(this->floor(floor).position)));
    }

    /// A point of a route as it is drawn.
    QPoint on(CreatorRoute route, double share = 0.25)
    {
        // Searches the latest picture, so the route must have been drawn, else this throws. The
        // share runs along the thread, with 1 at its end.
        for (const CreatorFloorThread& thread : board->picture()->contact.threads)
            if (thread.route() == route)
                return inView(thread.point(share));
        throw std::runtime_error("no such route");
    }

    void press(QPoint place) { QTest::mousePress(&view, Qt::LeftButton, {}, place); }
    // Goes in eight steps, since a drag is recognised on the way and not by its end. From 0, 0 to
    // 80, -40 the first step is 10, -5 and the last is exactly the target.
    void move(QPoint from, QPoint to)
    {
        for (int i = 1; i <= 8; ++i)
            QTest::mouseMove(&view, from + (to - from) * i / 8, 4);
    }
    void release(QPoint place) { QTest::mouseRelease(&view, Qt::LeftButton, {}, place); }
    void drag(QPoint from, QPoint to)
    {
        press(from);
        move(from, to);
        release(to);
        rest();
    }
    void click(QPoint place) { QTest::mouseClick(&view, Qt::LeftButton, {}, place); }
    void doubleClick(QPoint place)
    {
        click(place);
        QTest::mouseDClick(&view, Qt::LeftButton, {}, place);
        rest();
    }
    using ViewTest::click;
    using ViewTest::press;

    /// Where the author's desktop keeps pictures.
    static QDir pictureFolder()
    {
        const QDir config(QStandardPaths::writableLocation(QStandardPaths::ConfigLocation));
        const QString path = config.filePath("Bilder");
        // On Linux, QStandardPaths takes the folder for pictures from this file. The dialog then
        // shows the files of a test without a walk through folders, so the tests call this before
        // they open the board.
        QFile places(config.filePath("user-dirs.dirs"));
        EXPECT_TRUE(QDir().mkpath(path) && places.open(QIODevice::WriteOnly));
        places.write("XDG_PICTURES_DIR=\"" + QFile::encodeName(path) + "\"\n");
        return path;
    }
    // Compares the whole text and skips hidden items, so that tests can also wait for a dialog to
    // go. Null if there is none.
    QQuickItem* itemSaying(const QString& text)
    {
        const auto saysIt = [&](const QQuickItem& item) { return item.isVisible() && item.property("text") == text; };
        return itemIn(*view.contentItem(), saysIt);
    }
    /// Chooses a file in our own dialog, which is shown where the desktop has none.
    void choose(const QString& file)
    {
        // First the file, then the button. Each is awaited, left to come to rest and looked up
        // again for the click, because it may have moved while the dialog opened.
        for (const QString& text : {file, QStringLiteral("Öffnen")}) {
            ASSERT_TRUE(comes([&] { return itemSaying(text) != nullptr; })) << text.toStdString();
            ViewTest::rest();
            click(*itemSaying(text));
        }
    }

    static constexpr auto unreadable = "Nicht alle Dateien waren lesbare Bilder.";

    // Belongs to the scene; null until open() or the test itself has set it.
    BoardController* board = nullptr;
};

} // namespace

// Builds ten questions, bundles three, drops one into the stage, carries another only across it,
// and at last shakes the stage apart.
TEST_F(CreatorBoardTest, Mouse_Alone_MakesAProjectOfQuestionsAndStages)
{
    open();
    for (int i = 0; i < 10; ++i) {
        click("Text & Wissen");
        rest();
        click("Freitext");
        rest();
    }
    ASSERT_EQ(project().floors.size(), 10);

    click("select");
    rest();
    for (const qint64 question : {1, 2, 3})
        click(at(question));
    rest();
    click("group");
    rest();
    const qint64 stage = last();
    EXPECT_THAT(floor(stage).members, UnorderedElementsAre(1, 2, 3));

    // The button stays down so that the state in between can be checked. The drop counts for the
    // stage only once the card says it is inserting, hence the wait before the release.
    press(at(4));
    move(at(4), at(stage));
    const auto isOverAStage = [this](qint64 question) {
        // A card in no hand has no carry, so that is asked first.
        const auto& carry = board->cards()->card(question)->shown().carry;
        return carry && carry->inserting;
    };
    ASSERT_TRUE(comes([&] { return isOverAStage(4); }));
    EXPECT_TRUE(shownItem("held"));
    release(at(stage));
    rest();
    EXPECT_EQ(floor(stage).members.last(), 4);
    EXPECT_FALSE(shownItem("held")) << "of a card that is in no hand";
    const QPoint start = at(5), free = inView({0, 320});
    press(start);
    move(start, at(stage));
    ASSERT_TRUE(comes([&] { return isOverAStage(5); }));
    // Leaving the stage again has to undo the inserting, else the release would add a fifth
    // member.
    move(at(stage), free);
    release(free);
    rest();
    EXPECT_EQ(floor(stage).members.size(), 4) << "it was only carried over the stage";
    EXPECT_LT(distance(at(5), free), 40) << "at the hand, but for what the grip lags behind";

    const QPoint shaken = at(stage);
    press(shaken);
    // Seven moves between 70 pixels left and 70 right of the start, 140 apart but for the first.
    // The hand is let go where it began, so only the shaking can have an effect.
    for (int i = 0; i < 7; ++i)
        QTest::mouseMove(&view, shaken + QPoint(i % 2 ? 70 : -70, 0), 5);
    release(shaken);
    rest();
    // Bundling left 10 - 3 + 1 = 8 floors and the fourth question made it 7. The shaken stage
    // gives way to its four members: 7 - 1 + 4 = 10.
    EXPECT_EQ(project().floors.size(), 10);
    EXPECT_TRUE(project().hasValidBoard());
}

TEST_F(CreatorBoardTest, Mouse_Routes_AreDrawnBranchedAndCut_AndAreThereTheNextTime)
{
    open("mode: 'Quiz World'; stages: 4; questions: 8; shops: 0");
    session().change([](CreatorProject& project) {
        // Without the sample's own routes, those counted below are the ones drawn here. The stages
        // stand in a square, clockwise from 1 at the upper left.
        project.sequence = {};
        const QPointF places[] = {{-300, -120}, {300, -120}, {300, 120}, {-300, 120}};
        for (int i = 0; i < 4; ++i)
            project.floors[i].position = places[i];
    });
    rest();
    // Keeps source and target and leaves out the sides, in the order of the routes in the
    // sequence.
    const auto routes = [this] {
        std::vector<std::pair<qint64, qint64>> routes;
        for (const auto& [route, link] : project().sequence.routes())
            routes.emplace_back(route.source, route.target);
        return routes;
    };
    const auto draw = [this](QPoint from, QPoint to) { // ports show up when the hand comes near
        QTest::mouseMove(&view, from);
        rest();
        drag(from, to);
    };
    draw(port(1, right), port(2, left));
    draw(port(2, bottom), port(3, top));
    draw(port(3, left), port(4, right));
    // Would close the circle 1, 2, 3, 4, 1 and has to be refused.
    draw(port(4, top), port(1, bottom));
    EXPECT_THAT(routes(), ElementsAre(std::pair(1, 2), std::pair(2, 3), std::pair(3, 4))) << "no way leads in a circle";
    // The same two ports in the other direction: 1 to 4 makes no circle and is a second way out of
    // stage 1. Two clicks connect as well as a drag.
    click(port(1, bottom));
    click(port(4, top));
    rest();
    EXPECT_EQ(routes().size(), 4u) << "a branch";

    // The menu of the route from 1 to 2, where one step down and Return add a shop rule.
    QTest::mouseClick(&view, Qt::RightButton, {}, on({1, 2}));
    rest();
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(project().sequence.shopRules.size(), 1u);
    doubleClick(on({2, 3}));
    EXPECT_EQ(routes().size(), 3u) << "the line was cut";

    click("return");
    ASSERT_TRUE(comes([this] { return view.rootObject()->property("returns") == 1; }));
    // Read back from the store and compared as a whole. The board reports its return first, so the
    // project has to be stored by then; result() waits for the loading.
    const auto loaded = ProjectStore().load(project().id, session().projects()).result();
    ASSERT_TRUE(loaded);
    EXPECT_TRUE(records::same(*loaded, project()));
}

// With the two stages so close, the areas of their facing ports nearly meet. Each pair is
// connected by clicks, by a drag and by a click that slips, at two zooms.
TEST_F(CreatorBoardTest, Ports_OfStagesCloseToEachOther_AreEachHitOnTheirOwnSide)
{
    surroundings.setReducedMotion(true);
    open("stages: 2; questions: 4; shops: 0");
    // Also removes the route of the attempt before, so that the same one can be made again and the
    // comparison tells something.
    const auto separate = [this](QPointF second) {
        session().change([&](CreatorProject& project) {
            project.sequence = {};
            project.floors[0].position = {0, 0};
            project.floors[1].position = second;
        });
        rest();
    };
    struct Case {
        QPointF second; ///< 10 points away
        CreatorFloorSide side;
    };
    for (const double zoom : {1.0, 0.5})
        for (const auto& [second, side] : {Case{{0, 106}, bottom}, Case{{224, 0}, right}}) {
            // One route from 1 to 2 that leaves at the given side and arrives at the opposite one:
            // bottom and top for the stage below.
            const CreatorFloorSequence::Routes joined{{{1, 2}, {side, {2, opposite(side)}}}};
            separate(second);
            // zoomBy() takes a factor, so the wanted zoom is divided by the present one: 0.5 / 1.0
            // halves it.
            board->zoomBy(zoom / board->zoom());
            rest();
            const QPoint from = port(1, side), to = port(2, opposite(side));
            QTest::mouseMove(&view, from);
            rest(); // ports show up when the hand comes near
            click(from);
            click(to);
            rest();
            EXPECT_EQ(project().sequence.routes(), joined) << "by clicks at " << zoom;

            separate(second);
            drag(from, to);
            EXPECT_EQ(project().sequence.routes(), joined) << "by dragging at " << zoom;

            separate(second);
            // The ports lie on one axis, so this is a step of one pixel. With ports at y = 100 and
            // 110 the hand presses at 103 and lets go at 106, past the middle. That still has to
            // count as a click on the port of stage 1.
            const QPoint between = (from + to) / 2, step = (to - from) / (to - from).manhattanLength();
            press(between - 2 * step);
            QTest::mouseMove(&view, between + step);
            release(between + step);
            click(to);
            rest();
            EXPECT_EQ(project().sequence.routes(), joined) << "by a hand that isn't quite still, at " << zoom;
        }
}

TEST_F(CreatorBoardTest, Port_RightBesideAQuestion_LeavesItsCardAlone)
{
    surroundings.setReducedMotion(true);
    open("stages: 1; questions: 2; shops: 0");
    session().change([](CreatorProject& project) {
        // Takes a question out of the stage and gives it a floor with the same id, close below.
        const qint64 question = project.floors.front().members.takeLast();
        project.floors.append(ProjectFloor{.id = question, .position = {0, 101}});
    });
    rest();
    // Four pixels inside the card, near enough to its upper port to be mistaken for it. A double
    // click here must open the card.
    const QPoint edge = port(last(), top) + QPoint(0, 4);
    QTest::mouseMove(&view, edge);
    rest();
    doubleClick(edge);
    EXPECT_TRUE(board->cards()->card(last())->isOpened());
}

TEST_F(CreatorBoardTest, Keyboard_Alone_DoesTheSame)
{
    surroundings.setReducedMotion(true);
    open();
    // Asks before it presses, so a goal that already has the focus costs no key. After 60 presses
    // it gives up and returns false instead of going round for ever.
    const auto reach = [this](const std::function<bool()>& there) {
        for (int i = 0; i < 60 && !there(); ++i)
            press(Qt::Key_Tab);
        return there();
    };
    const auto reachItem = [&](const char* name) { return reach([&] { return item(name).hasActiveFocus(); }); };
    const auto reachCard = [&](qint64 floor) {
        return reach([&] {
            const QQuickItem* focused = view.activeFocusItem(); // the ports of a card know nothing of it
            const auto* card = focused ? focused->property("card").value<CreatorCard*>() : nullptr;
            return card && card->floorID() == floor;
        });
    };
    for (int i = 0; i < 4; ++i) {
        ASSERT_TRUE(reachItem("Text & Wissen"));
        press(Qt::Key_Space);
        rest();
        ASSERT_TRUE(reachItem("Freitext"));
        press(Qt::Key_Return);
        rest();
    }
    ASSERT_EQ(project().floors.size(), 4);
    // The ids are 1 to 4, so 4 is the question added last.
    ASSERT_TRUE(reachCard(4)) << "the new question has the keyboard";
    const QPointF before = floor(4).position;
    press(Qt::Key_Up);
    rest();
    EXPECT_NE(floor(4).position, before);

    // The stages made of these pairs get the next ids, 5 and 6.
    for (const auto& pair : {QList<qint64>{1, 2}, {3, 4}}) {
        ASSERT_TRUE(reachItem("select"));
        press(Qt::Key_Space);
        rest();
        for (const qint64 question : pair) {
            ASSERT_TRUE(reachCard(question));
            press(Qt::Key_Return);
            rest();
        }
        ASSERT_TRUE(reachItem("group"));
        press(Qt::Key_Space);
        rest();
    }
    ASSERT_EQ(project().floors.size(), 2);
    ASSERT_TRUE(reachCard(5));
    // Starts a connection at stage 5, and Return on stage 6 completes it. With no connection in
    // the hand, the Return after that opens the card.
    press(Qt::Key_V);
    rest();
    ASSERT_TRUE(reachCard(6));
    press(Qt::Key_Return);
    rest();
    EXPECT_TRUE(project().sequence.routes().contains({5, 6}));

    press(Qt::Key_Return);
    rest();
    EXPECT_TRUE(board->cards()->card(6)->isOpened());
    press(Qt::Key_Escape);
    rest();
    EXPECT_FALSE(board->cards()->card(6)->isOpened());

    // The place is the number of steps down from the opened menu, so it shifts when an entry is
    // added above.
    const auto choose = [&](qint64 card, int place) {
        ASSERT_TRUE(reachCard(card));
        press(Qt::Key_Menu);
        rest();
        for (int i = 0; i < place; ++i)
            press(Qt::Key_Down);
        press(Qt::Key_Return);
        rest();
    };
    // Stage 6 gives way to its questions 3 and 4, which leaves the floors 5, 3 and 4. Question 4
    // is then picked and put into stage 5.
    choose(6, 5); // "Etage aufteilen"
    ASSERT_EQ(project().floors.size(), 3);
    choose(4, 2); // "Frage auswählen"
    choose(5, 1); // "Auswahl einfügen"
    EXPECT_THAT(floor(5).members, UnorderedElementsAre(1, 2, 4));
    EXPECT_FALSE(item("group").isVisible()) << "nothing is picked any more";
    press(Qt::Key_BracketLeft, Qt::ControlModifier);
    EXPECT_TRUE(comes([this] { return view.rootObject()->property("returns") == 1; }));
}

// Moves each new stage by an arrow key right after the bundling, without Tab, so it must have got
// the keyboard itself. The second one has to take it from the first.
TEST_F(CreatorBoardTest, Stages_BundledOneAfterTheOther_HaveTheKeyboard)
{
    open();
    for (int i = 0; i < 4; ++i) {
        click("Text & Wissen");
        rest();
        click("Freitext");
        rest();
    }
    for (const auto& pair : {QList<qint64>{1, 2}, {3, 4}}) {
        click("select");
        rest();
        for (const qint64 question : pair)
            click(at(question));
        rest();
        click("group");
        rest();
        const qint64 stage = last();
        const QPointF before = floor(stage).position;
        press(Qt::Key_Up);
        rest();
        EXPECT_NE(floor(stage).position, before) << stage;
    }
}

TEST_F(CreatorBoardTest, Hand_OnTheEmptyBoard_PushesItAndMakesItLarger)
{
    open();
    const QPointF origin = board->origin();
    const QPoint free(500, 600);
    press(free);
    // Three pixels are too few for a drag, so the board stays.
    QTest::mouseMove(&view, free + QPoint(3, 0), 5);
    look();
    EXPECT_EQ(board->origin(), origin) << "a click that trembles";
    move(free, free + QPoint(80, -40));
    release(free + QPoint(80, -40));
    look();
    // The full way from the press counts, including the three pixels that didn't move anything at
    // first.
    EXPECT_EQ(board->origin(), origin + QPointF(80, -40));
    const QPoint top(250, 15); // beside the bar
    drag(top, top + QPoint(-30, 60));
    // Added to the shift before: 80 - 30 = 50 and -40 + 60 = 20. The next drag leads back to 80,
    // -40.
    EXPECT_EQ(board->origin(), origin + QPointF(50, 20));
    drag(top + QPoint(0, 60), top + QPoint(30, 0));

    click("Text & Wissen");
    rest();
    click("Freitext");
    rest();
    const auto wheelOver = [&](QPoint place, Qt::KeyboardModifiers modifiers = {}) {
        // An angle of 120 is one notch of a usual wheel. Sent directly, the event has been handled
        // when sendEvent() returns.
        QWheelEvent turn(place, view.mapToGlobal(place), {}, {0, 120}, {}, modifiers, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&view, &turn);
        rest();
    };
    const auto wheel = [&](Qt::KeyboardModifiers modifiers) { wheelOver(at(1), modifiers); }; // a card lets it through
    wheelOver(centerOf(item("return")));
    wheel({});
    // Two notches were turned, but the one over the button has no effect: -40 + 60 = 20.
    EXPECT_EQ(board->origin(), origin + QPointF(80, 20)) << "a button doesn't";
    wheel(Qt::ControlModifier);
    EXPECT_DOUBLE_EQ(board->zoom(), 1.25);

    click("select");
    rest();
    const double y = board->origin().y();
    wheel({});
    EXPECT_DOUBLE_EQ(board->origin().y(), y + 60) << "questions are also picked outside the view";
    // While the frame is pulled, the wheel must leave the board alone; otherwise y would have
    // grown by 120 instead of 60.
    press(free);
    move(free, free + QPoint(40, 40));
    wheel({});
    EXPECT_DOUBLE_EQ(board->origin().y(), y + 60) << "but not from under the frame";
    release(free + QPoint(40, 40));
}

TEST_F(CreatorBoardTest, Entry_WhileItIsPlayed_KeepsThePointerFromTheControls)
{
    open();
    auto* shown = board->property("view").value<QQuickItem*>();
    // Returns the category that is open after the click, empty if the click wasn't let through.
    const auto choose = [this] {
        click(centerOf(item("Text & Wissen")));
        look();
        return board->category();
    };
    // A time shortly before now puts the board in the middle of its entry. NaN below stands for no
    // entry, and the same click works.
    shown->setProperty("emergence", surroundings.uptime() - 5);
    look();
    EXPECT_EQ(choose(), "");
    shown->setProperty("emergence", std::nan(""));
    EXPECT_EQ(choose(), "Text & Wissen");
}

// The left button holds a card while the right one is pressed. The small move afterwards shows
// whether the card still goes with the hand.
TEST_F(CreatorBoardTest, OtherButton_WhileACardIsCarried_LeavesItInTheHand)
{
    open();
    session().change([](CreatorProject& project) {
        BoardEdits::addCard(project, CreatorQuestionModule::cloze, {-200, 0});
    });
    rest();
    const QPoint start = at(1), free = start + QPoint(300, 100);
    press(start);
    move(start, free);
    rest();
    QTest::mousePress(&view, Qt::RightButton, {}, free);
    QTest::mouseMove(&view, free + QPoint(2, 0), 5);
    rest();
    // Asks for the place where the card is shown, since it hasn't been put down yet.
    EXPECT_LT(distance(inView(board->cards()->card(1)->shown().place.center), free), 40);
    QTest::mouseRelease(&view, Qt::RightButton, {}, free);
    release(free);
}

// Cards become interactive near the pointer only: 3 when the hand comes to it, while 42 stays as
// it was.
TEST_F(CreatorBoardTest, Pointer_OnALargeBoard_WakesTheCardsAround)
{
    open("stages: 60; questions: 60; shops: 0");
    QTest::mouseMove(&view, {1100, 700});
    rest();
    EXPECT_FALSE(board->cards()->card(3)->isInteractive());
    move({1100, 700}, at(3));
    rest();
    EXPECT_TRUE(board->cards()->card(3)->isInteractive());
    EXPECT_FALSE(board->cards()->card(42)->isInteractive());

    // A click on a port starts a connection that follows without a held button. Its preview is the
    // last thread of the picture, and its end has to lie under the pointer.
    click(port(3, top));
    const QPoint free = at(3) - QPoint(0, 200);
    move(port(3, top), free);
    rest();
    const CreatorFloorThread drawn = board->picture()->contact.threads.back();
    ASSERT_TRUE(drawn.preview);
    EXPECT_EQ(inView(drawn.point(1)), free) << "the connection follows the pointer";
}

TEST_F(CreatorBoardTest, Card_ThatComesIntoView_IsTheOneOfItsFloor)
{
    open("stages: 100; questions: 0; shops: 0");
    const qint64 far = 100;
    // A floor far out of view has no card yet, which is the condition for the rest of the test.
    ASSERT_FALSE(board->cards()->card(far));
    // Measured once, because at() changes with each step. Twelve twelfths bring the floor to 700,
    // 350.
    const QPointF way = QPoint(700, 350) - at(far);
    for (int step = 0; step < 12; ++step) { // floors that go out of view leave their cards to those that come
        board->pan(way / 12);
        look();
    }
    rest();
    // A copy, so that the drag can be checked against every floor: a card still tied to its former
    // floor would move that one.
    const auto before = project().floors;
    drag(at(far), at(far) + QPoint(40, 200));
    EXPECT_EQ(board->cards()->card(far)->title(), "Etage 100");
    std::vector<qint64> moved;
    for (const ProjectFloor& floor : before)
        if (this->floor(floor.id).position != floor.position)
            moved.push_back(floor.id);
    EXPECT_THAT(moved, ElementsAre(far));
    doubleClick(at(far));
    EXPECT_TRUE(board->cards()->card(far)->isOpened());
}

TEST_F(CreatorBoardTest, OpenedStage_TurnsToOneOfItsQuestions_MovesToItsNewSize)
{
    open("stages: 1; questions: 6; shops: 0");
    doubleClick(at(1));
    rest();
    CreatorCard& card = *board->cards()->card(1);
    const QSizeF list = card.contentSize();
    QSizeF first; // that is drawn on the way
    // Keeps the size in the first frame after the content has changed; later frames find it set.
    // If that frame already had the final height, there was no movement.
    QObject::connect(board, &BoardController::drawn, &card, [&] {
        if (first.isEmpty() && card.contentSize() != list)
            first = card.size();
    });
    emit card.memberSelected(floor(1).members.front());
    rest();
    EXPECT_LT(card.size().height(), list.height());
    EXPECT_GT(first.height(), card.size().height()) << "it jumped there";
}

TEST_F(CreatorBoardTest, OpenedStage_TurnedBackToALongQuestion_ShowsItsBeginning)
{
    open("stages: 1; questions: 6; shops: 0");
    const auto questions = floor(1).members;
    // Thirty line breaks make a prompt of 31 lines.
    session().updateQuestion(questions[0], [](CreatorQuestion& question) { question.setPrompt(QString(30, u'\n')); });
    doubleClick(at(1));
    CreatorCard& card = *board->cards()->card(1);
    // Shows the long question, another one and the long one again. The upper edge of the card must
    // be inside the window after each turn.
    for (const int turn : {0, 1, 0}) {
        emit card.memberSelected(questions[turn]);
        rest();
        EXPECT_GT(inView(card.center()).y() - card.size().height() / 2, 0);
    }
}

TEST_F(CreatorBoardTest, Menu_OfAStage_OpensItsSettingsAndConnectsIt)
{
    open("stages: 2; questions: 4; shops: 0");
    // Leaves out the Return, because the second use goes into a submenu first.
    const auto choose = [this](int entry) {
        QTest::mouseClick(&view, Qt::RightButton, {}, at(1));
        rest();
        for (int i = 0; i < entry; ++i)
            press(Qt::Key_Down);
    };
    choose(2);
    press(Qt::Key_Return);
    rest();
    EXPECT_TRUE(board->cards()->card(1)->showsSettings());
    press(Qt::Key_Escape);
    EXPECT_TRUE(comes([this] { return !board->cards()->card(1)->showsSettings(); })); // once they have faded
    rest();

    choose(6);
    // Opens the submenu for the sides. Return on its entry starts a connection at the left port of
    // the stage, which is then a source.
    press(Qt::Key_Right);
    rest();
    press(Qt::Key_Return);
    rest();
    EXPECT_TRUE(board->cards()->card(1)->port(left).isSource());
}

TEST_F(CreatorBoardTest, Frame_AroundQuestions_PicksThem)
{
    open();
    session().change([](CreatorProject& project) {
        // The cards stand at x = -300, -60, 180 and 420.
        for (int i = 0; i < 4; ++i)
            BoardEdits::addCard(project, CreatorQuestionModule::cloze, {i * 240.0 - 300, 0});
    });
    rest();
    click("select");
    rest();
    // Ends 20 pixels right of the middle of the third card, which covers it in part, and well
    // before the fourth, 240 further on.
    const QPoint start = at(1) - QPoint(150, 120), end = at(3) + QPoint(20, 100);
    press(start);
    move(start, end);
    rest();
    EXPECT_EQ(board->selectionFrame(), QRectF(start, end));
    EXPECT_TRUE(board->cards()->card(3)->isSelected()) << "at once";
    // The frame already marks the cards while it is pulled, but they can be bundled only after the
    // release.
    EXPECT_FALSE(board->canGroup()) << "before the hand lets go";
    release(end);
    rest();
    EXPECT_EQ(board->selectedCount(), 3);
    EXPECT_TRUE(board->canGroup());
    press(Qt::Key_Escape);
    rest();
    EXPECT_FALSE(board->isSelecting());
}

TEST_F(CreatorBoardTest, Picture_DroppedOnAnOpenedQuestion_BecomesItsPicture)
{
    open();
    const QTemporaryDir folder;
    const QString file = folder.filePath("bild.png");
    ASSERT_TRUE(picture(Qt::red).save(file));
    click("Text & Wissen");
    rest();
    click("Freitext");
    rest();
    doubleClick(at(1));
    ASSERT_TRUE(board->cards()->card(1)->isOpened());

    EXPECT_TRUE(drop(file, item("chooseImage")));
    EXPECT_TRUE(comes([this] { return !project().questions.at(1)->image.isNull(); }));
    // A folder in place of a file: no picture comes from it, and the notice has to say so.
    drop(folder.path(), item("chooseImage"));
    EXPECT_TRUE(comes([this] { return item("imageNotice").property("text") == unreadable; }));
}

TEST_F(CreatorBoardTest, PictureButton_OfAnOpenedQuestion_LetsTheAuthorChooseAFile)
{
    const QDir pictures = pictureFolder();
    ASSERT_TRUE(picture(Qt::red).save(pictures.filePath("IMG_1.JPG")));
    // Opening it for writing creates an empty file, with the name of a picture but nothing to
    // read.
    ASSERT_TRUE(QFile(pictures.filePath("kein Bild.png")).open(QIODevice::WriteOnly));
    open();
    session().change([](CreatorProject& project) {
        BoardEdits::addCard(project, CreatorQuestionModule::freeText, {0, 0});
    });
    rest();
    doubleClick(at(1));
    const auto image = [this] { return project().questions.at(1)->image.id(); };
    const auto label = [this] { return item("chooseImage").property("text").toString(); };

    EXPECT_EQ(label(), "Bild hinzufügen");
    press(Qt::Key_Tab); // from the prompt to the time
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    choose("IMG_1.JPG");
    ASSERT_TRUE(comes([&] { return !image().isNull(); }));
    rest();
    EXPECT_EQ(label(), "Bild ersetzen");
    // Kept to show further down that an unreadable file leaves the present picture in place.
    const QUuid first = image();

    // The studio's own window gives the keyboard back when a panel has closed, this one doesn't.
    const auto takeKeyboardBack = [this] { item("chooseImage").forceActiveFocus(Qt::PopupFocusReason); };
    takeKeyboardBack();
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return itemSaying("Öffnen") != nullptr; }));
    // Sent to the window the dialog is in, which needn't be the view. Escape may close the dialog
    // but not the card behind it.
    QTest::keyClick(itemSaying("Öffnen")->window(), Qt::Key_Escape);
    EXPECT_TRUE(comes([&] { return !itemSaying("Öffnen"); }));
    EXPECT_TRUE(board->cards()->card(1)->isOpened());

    takeKeyboardBack();
    press(Qt::Key_Return);
    choose("kein Bild.png");
    EXPECT_TRUE(comes([this] { return item("imageNotice").property("text") == unreadable; }));
    EXPECT_EQ(image(), first);

    takeKeyboardBack();
    // Leads to the button that takes the picture away. After that the focus has to be on the
    // choosing button again.
    press(Qt::Key_Tab);
    press(Qt::Key_Space);
    EXPECT_TRUE(image().isNull());
    EXPECT_TRUE(item("chooseImage").hasActiveFocus());
}

TEST_F(CreatorBoardTest, PictureButton_OfACollageInAStage_FillsItsFreePlaces)
{
    const QDir pictures = pictureFolder();
    for (const char* name : {"a.png", "b.png", "c.png"})
        ASSERT_TRUE(picture(Qt::red).save(pictures.filePath(name)));
    open();
    session().change([](CreatorProject& project) {
        BoardEdits::addCard(project, QuizVisualKind::collage, {0, 0});
        BoardEdits::addCard(project, CreatorQuestionModule::freeText, {0, 0});
        // The two questions become stage 3, and question 1, the collage, is then shown within it.
        BoardEdits::bundleCards(project, {1, 2}, {0, 0});
    });
    rest();
    doubleClick(at(3));
    board->cards()->card(3)->select(1);
    rest();
    // Counts the places of the collage that have a picture.
    const auto filled = [this] {
        const auto& assets = project().questions.at(1)->visual.assets;
        return std::count_if(assets.begin(), assets.end(), [](const auto& asset) { return !asset.image.isNull(); });
    };
    click("choosePictures");
    choose("b.png");
    ASSERT_TRUE(comes([&] { return filled() == 1; }));
    rest();

    click("choosePictures");
    ASSERT_TRUE(comes([&] { return itemSaying("a.png") != nullptr; }));
    rest();
    click(*itemSaying("a.png"));
    // Shift extends the choice from a.png to c.png, with b.png between them. Three files join the
    // one picture chosen before: 1 + 3 = 4.
    QTest::mouseClick(&view, Qt::LeftButton, Qt::ShiftModifier, centerOf(*itemSaying("c.png")));
    click(*itemSaying("Öffnen"));
    EXPECT_TRUE(comes([&] { return filled() == 4; }));
}

TEST_F(CreatorBoardTest, Rest_WithNothingToDo_DrawsNoFrames)
{
    open("stages: 6; questions: 12; shops: 0");
    QSignalSpy drawn(board, &BoardController::drawn);
    // open() has already waited for the last movement, so a frame within these 300 milliseconds
    // would mean that the board draws without a cause.
    QTest::qWait(300);
    EXPECT_EQ(drawn.size(), 0);
}

TEST_F(CreatorBoardTest, Catalog_Closed_GivesTheDotsTheirRoomBack)
{
    open();
    // The picture lists the areas of the controls. An open catalogue adds one, and closing it has
    // to take that one away again.
    const size_t controls = board->picture()->controls.size();
    item("Logik").forceActiveFocus(Qt::TabFocusReason);
    ViewTest::press(Qt::Key_Space);
    rest();
    EXPECT_EQ(board->picture()->controls.size(), controls + 1);
    ViewTest::press(Qt::Key_Escape);
    rest();
    EXPECT_EQ(board->picture()->controls.size(), controls);
}

TEST_F(CreatorBoardTest, Escape_WhileARouteIsDrawn_TakesItOutOfTheHand)
{
    open("stages: 2; questions: 4; shops: 0");
    // With no routes left, a thread in the picture can only be the one in the hand.
    session().change([](CreatorProject& project) { project.sequence = {}; });
    rest();
    // The point between lies 60 pixels below the line from port to port, away from both.
    const QPoint start = port(1, right), end = port(2, left), between = (start + end) / 2 + QPoint(0, 60);
    press(start);
    move(start, between);
    rest();
    ASSERT_FALSE(board->picture()->contact.threads.empty());
    press(Qt::Key_Escape);
    rest();
    EXPECT_TRUE(board->picture()->contact.threads.empty());
    // The button is still down after Escape. Reaching the other port and letting go there must not
    // bring the route back.
    move(between, end);
    release(end);
    rest();
    EXPECT_TRUE(project().sequence.routes().empty());
}

TEST_F(CreatorBoardTest, Escape_InAFieldOfAStage_LeavesItsQuestionFirst)
{
    open("stages: 2; questions: 4; shops: 0");
    doubleClick(at(1));
    const CreatorCard& stage = *board->cards()->card(1);
    emit board->cards()->card(1)->memberSelected(floor(1).members.first());
    rest();
    // Gives the focus to another card first, so that the click into the prompt has to fetch it
    // back to stage 1.
    click(inView(board->cards()->card(2)->shown().place.center));
    rest();
    ASSERT_TRUE(board->cards()->card(2)->shown().state.focused);
    click("prompt"); // and not on the card
    rest();
    EXPECT_TRUE(item("prompt").hasActiveFocus()); // its scope
    press(Qt::Key_Escape);
    rest();
    // One Escape goes back from the question to the list; the stage itself stays open.
    EXPECT_FALSE(stage.shown().member);
    EXPECT_TRUE(stage.isOpened());
}

TEST_F(CreatorBoardTest, Tab_ToACardAtTheEdge_ShowsAllOfIt)
{
    open("stages: 2; questions: 4; shops: 0");
    const QPoint grip(683, 600);
    // Shifts the board by -(x + 60), so the middle of the card comes to -60: from 500 the way is
    // -560.
    drag(grip, {683 - (at(1).x() + 60), 600}); // until only the right end of the first card is seen
    ASSERT_LT(at(1).x(), 0);
    item("select").forceActiveFocus();
    rest();
    for (int i = 0; i < 40 && !board->cards()->card(1)->shown().state.focused; ++i) {
        press(Qt::Key_Tab);
        look();
    }
    rest();
    // The board has to move until the whole card is in view, with its left edge 74 pixels from the
    // window's.
    EXPECT_NEAR(port(1, left).x(), 74, 1);
}

TEST_F(CreatorBoardTest, Tab_OverATowerWiderThanTheView_LeadsToEachStageInOrder_AndReturnOpensIt)
{
    surroundings.setReducedMotion(true);
    open("stages: 60; questions: 60; shops: 0");
    item("select").forceActiveFocus();
    const auto stage = [this]() -> const CreatorCard* { // and none while a port of it has the keyboard
        const QQuickItem* focused = view.activeFocusItem();
        return focused ? focused->property("card").value<CreatorCard*>() : nullptr;
    };
    QList<qint64> reached, opened, all;
    for (const ProjectFloor& floor : project().floors)
        all += floor.id;
    // The ports of the cards take the Tab as well and are passed over, so there are more presses
    // than stages. The limit of 400 ends a round that doesn't arrive.
    for (int i = 0; i < 400 && reached.size() < all.size(); ++i) {
        press(Qt::Key_Tab); // without waiting for a frame, as a key that is held
        const CreatorCard* card = stage();
        if (!card)
            continue;
        reached += card->floorID();
        press(Qt::Key_Return);
        const QRectF window = view.contentItem()->boundingRect();
        // Opening alone isn't enough: the board must also bring the middle of the card into the
        // window.
        if (comes([&] { return card->isOpened() && window.contains(inView(card->center())); }))
            opened += card->floorID();
        // Closes the card again, by Return if the card itself has the keyboard and by Escape if
        // something inside it has.
        stage() ? press(Qt::Key_Return) : press(Qt::Key_Escape);
        look();
    }
    EXPECT_EQ(reached, all);
    EXPECT_EQ(opened, all);

    const CreatorCard* before = nullptr;
    // Some presses may stop at ports. The first card on the way back must be the one before the
    // last.
    for (int i = 0; i < 6 && !before; ++i) {
        press(Qt::Key_Backtab, Qt::ShiftModifier);
        before = stage();
    }
    EXPECT_TRUE(before && before->floorID() == all[all.size() - 2]) << "and back";
}

TEST_F(CreatorBoardTest, Card_AtTheTopOfTheWindow_IsOpenedAndTakenAsAnyOther)
{
    open("stages: 2; questions: 4; shops: 0");
    // Drags the empty board by the way from the card to 250, 20, so the card's middle ends 20
    // pixels below the upper edge.
    const auto bringToTheTop = [this] { drag({683, 600}, QPoint(683, 600) + QPoint(250, 20) - at(1)); };
    bringToTheTop();
    doubleClick(at(1));
    EXPECT_TRUE(board->cards()->card(1)->isOpened());
    press(Qt::Key_Escape);
    rest();
    // Done again, since opening the card may have moved the board.
    bringToTheTop();
    const QPointF before = floor(1).position;
    drag(at(1), at(1) + QPoint(0, 200));
    EXPECT_GT(floor(1).position.y(), before.y() + 100);
}

TEST_F(CreatorBoardTest, Card_TappedTwice_IsOpenedOnceAsByADoubleClick)
{
    open("stages: 1; questions: 6; shops: 0");
    const CreatorCard& card = *board->cards()->card(1);
    Finger finger(view);
    finger.tap(at(1));
    // Separates the first tap from the two that follow. One tap leaves the card shut; the quick
    // pair opens it and must not close it again.
    rest();
    EXPECT_FALSE(card.isOpened());
    finger.tap(at(1));
    finger.tap(at(1));
    rest();
    EXPECT_TRUE(card.isOpened());
}

TEST_F(CreatorBoardTest, TwoFingers_Anywhere_MoveAndZoomTheBoardAndNothingElse)
{
    open("stages: 1; questions: 6; shops: 0");
    const QPointF place = floor(1).position;
    Finger finger(view);
    for (const bool onCard : {false, true}) {
        const QPoint first = onCard ? at(1) : QPoint(500, 700);
        const double zoom = board->zoom();
        const QPoint second = first + QPoint(100, 0);
        // The fingers go from 100 to 200 pixels apart, which doubles the zoom. The next pinch goes
        // from 100 to 50 and halves it again.
        finger.pinch({first, second}, {first - QPoint(50, 0), second + QPoint(50, 0)});
        rest();
        EXPECT_NEAR(board->zoom(), 2 * zoom, 0.2);
        finger.pinch({first, second}, {first + QPoint(25, 0), second - QPoint(25, 0)});
        rest();
        EXPECT_NEAR(board->zoom(), zoom, 0.1);
        const QPointF origin = board->origin();
        // Both fingers move up by 90 at the same distance, so this only pushes the board.
        finger.pinch({first, second}, {first - QPoint(0, 90), second - QPoint(0, 90)});
        rest();
        EXPECT_NEAR(board->origin().y(), origin.y() - 90, 15);
        // Puts the board back, so that the second round, on the card, starts from the same place.
        board->pan(origin - board->origin());
    }
    EXPECT_EQ(floor(1).position, place);
    EXPECT_FALSE(board->cards()->card(1)->isOpened());
}

TEST_F(CreatorBoardTest, Route_AtTheTopOfTheWindow_IsCutAsAnyOther)
{
    open("stages: 2; questions: 4; shops: 0");
    // Makes the route longer by moving the second stage away.
    session().change([](CreatorProject& project) { project.floors[1].position.rx() += 400; });
    rest();
    // Brings a point of the route to 1100, 20. The sample already connects stage 1 to 2.
    drag({683, 600}, QPoint(683, 600) + QPoint(1100, 20) - on({1, 2})); // beside the bar
    ASSERT_TRUE(project().sequence.successors.contains(1));
    doubleClick(on({1, 2}));
    EXPECT_FALSE(project().sequence.successors.contains(1));
}

TEST_F(CreatorBoardTest, OpeningStage_WithLongQuestions_GrowsEvenlyWithItsList)
{
    open("stages: 1; questions: 6; shops: 0");
    const CreatorCard& card = *board->cards()->card(1);
    std::vector<double> heights;
    // Notes the height in each drawn frame; doubleClick() returns when the card has come to rest,
    // so the list then holds the whole opening.
    QObject::connect(board, &BoardController::drawn, &card, [&] { heights.push_back(card.size().height()); });
    doubleClick(at(1));
    const double highest = *std::max_element(heights.begin(), heights.end());
    ASSERT_GT(highest, 300);
    // A frame may fall behind the one before by 3 percent of the greatest height, which is 12 at
    // 400. A larger step back fails.
    for (std::size_t i = 1; i < heights.size(); ++i)
        EXPECT_GE(heights[i], heights[i - 1] - 0.03 * highest) << "it only settles";
}

TEST_F(CreatorBoardTest, Selection_ByHand_NeverLooksAsIfItHeldTheCardClickedLast)
{
    open();
    session().change([](CreatorProject& project) {
        for (int i = 0; i < 3; ++i)
            BoardEdits::addCard(project, CreatorQuestionModule::cloze, {i * 240.0 - 300, 0});
    });
    rest();
    click("select");
    rest();
    // The first click picks the card and the second gives it up, so it was clicked last but must
    // not be highlighted.
    click(at(1));
    click(at(1)); // and not any more
    rest();
    EXPECT_FALSE(board->cards()->card(1)->isHighlighted());
    click(at(2));
    rest();
    EXPECT_TRUE(board->cards()->card(2)->isHighlighted());
    press(Qt::Key_Tab);
    look();
    EXPECT_TRUE(board->cards()->card(3)->isHighlighted()) << "who picks by keys has to see where";
}

TEST_F(CreatorBoardTest, OpenedCard_HigherThanItsRoom_KeepsItsButtonsFreeOfThePicking)
{
    surroundings.setTextScale(1.5);
    open();
    session().change([](CreatorProject& project) { BoardEdits::addCard(project, QuizAnimeKind::theme, {0, 0}); });
    rest();
    const auto frame = [this](const char* name) {
        const QQuickItem& button = item(name);
        return button.mapRectToScene(button.boundingRect());
    };
    const QRectF resting = frame("select");
    doubleClick(at(1));
    // Makes sure of the case: the opened card reaches over the place where "select" rests. Only
    // then does it matter that the button has moved out of the way, and back once the card is
    // closed.
    ASSERT_TRUE(frame("try").intersects(resting));
    EXPECT_FALSE(frame("try").intersects(frame("select")));
    press(Qt::Key_Escape);
    rest();
    EXPECT_EQ(frame("select"), resting);
}

TEST_F(CreatorBoardTest, AddedRow_BelowTheWindow_IsShown_AndAFieldClickedThereStays)
{
    open();
    session().change(
        [](CreatorProject& project) { BoardEdits::addCard(project, CreatorQuestionModule::definitions, {0, 0}); });
    // Fourteen rows make the card higher than the window.
    session().updateQuestion(1, [](CreatorQuestion& question) { question.pairs = QList<QuizDefinition>(14); });
    rest();
    doubleClick(at(1));
    // Pushes the board until the item's middle is the given number of pixels above the lower edge.
    // In a window of 768 an item at 500 moves by 188 to be 80 above it.
    const auto hold = [&](const QQuickItem& item, int aboveTheEdge) {
        board->pan({0, double(view.height() - aboveTheEdge - centerOf(item).y())});
        rest();
    };
    for (const bool still : {false, true}) {
        surroundings.setReducedMotion(still);
        hold(item("addPair"), 80);
        click("addPair");
        rest();
        const QQuickItem& field = *view.activeFocusItem();
        // The focus has to be in the row just added, so its height is compared with that of the
        // last "term".
        ASSERT_EQ(centerOf(field).y(), centerOf(*itemsIn(*view.contentItem(), "term").last()).y());
        EXPECT_LT(centerOf(field).y(), view.height() - 70) << "above the controls";
    }
    const auto fields = itemsIn(*view.contentItem(), "term");
    const QQuickItem& field = *fields[fields.size() - 2]; // to which a button has led before
    // Only 8 pixels from the edge, closer than the board would leave a new row. A field that was
    // clicked must stay under the pointer all the same.
    hold(field, 8);
    const QPointF before = board->origin();
    click(field);
    rest();
    EXPECT_TRUE(field.hasActiveFocus());
    EXPECT_EQ(board->origin(), before);
}

TEST_F(CreatorBoardTest, Text_HigherThanTheView_KeepsItsCursorInView)
{
    open();
    session().change(
        [](CreatorProject& project) { BoardEdits::addCard(project, CreatorQuestionModule::freeText, {0, 0}); });
    rest();
    doubleClick(at(1));
    const QQuickItem& field = item("prompt");
    board->pan({0, double(view.height() - 90 - centerOf(field).y())});
    rest();
    click(field);
    const QQuickItem& text = *view.activeFocusItem();
    // The cursor's rectangle is in the coordinates of the text and has to be mapped first. It must
    // keep 60 pixels from both the upper and the lower edge.
    const auto isSeen = [&] {
        const QRectF cursor = text.mapRectToScene(text.property("cursorRectangle").toRectF());
        return cursor.top() > 60 && cursor.bottom() < view.height() - 60;
    };
    const auto write = [&](Qt::Key key, int times) {
        // Return takes Shift here to break the line within the text.
        for (int i = 0; i < times; ++i)
            press(key, key == Qt::Key_Return ? Qt::ShiftModifier : Qt::NoModifier);
        rest();
    };
    for (const int lines : {5, 40}) { // the second time it gets higher than the view
        write(Qt::Key_Return, lines);
        EXPECT_TRUE(isSeen()) << lines;
    }
    // Of the 45 line breaks written by then, 40 are gone back, so the cursor leaves the view at
    // the top unless the board follows.
    write(Qt::Key_Up, 40);
    EXPECT_TRUE(isSeen()) << "on its way back";
}

TEST_F(CreatorBoardTest, OpenedCard_PushedOverTheLowerEdge_LetsTheControlsRest)
{
    surroundings.setReducedMotion(true);
    open();
    session().change(
        [](CreatorProject& project) { BoardEdits::addCard(project, CreatorQuestionModule::freeText, {0, 0}); });
    rest();
    doubleClick(at(1));
    int draws = 0; // for one frame
    QObject::connect(board, &BoardController::drawn, &view, [&] {
        if (++draws == 50)
            board->pan({0, 9000}); // or the controls would move for ever, within this very frame
    });
    const CreatorCard& card = *board->cards()->card(1);
    // Lowers the card in steps of two pixels, from 140 visible ones to 2, so that no critical
    // height is passed over.
    for (int seen = 140; seen > 0; seen -= 2) { // of the card
        const double upperEdge = inView(card.center()).y() - board->zoom() * card.size().height() / 2;
        board->pan({0, view.height() - seen - upperEdge});
        // Set back after the push, so the count covers one look() alone. Controls that keep moving
        // each other would draw again and again in it.
        draws = 0;
        look();
        EXPECT_LT(draws, 50) << seen;
    }
}

TEST_F(CreatorBoardTest, OpenedCard_CarriedHalfOutOfView_SaysInViewThatItHasNoRoom)
{
    open("stages: 2; questions: 4; shops: 0");
    doubleClick(at(1));
    const CreatorCard& card = *board->cards()->card(1);
    // A point 80 pixels from the left and 25 from the upper edge of the card, where it can be
    // taken.
    const QPoint head = inView(card.center() - QPointF(card.size().width() / 2 - 80, card.size().height() / 2 - 25));
    press(head);
    move(head, head + QPoint(800, 0));
    rest();
    const QQuickItem* note = itemSaying("Platz belegt");
    ASSERT_TRUE(note);
    // More than about half of the card is outside on the right, and the note still has to lie
    // wholly within the window.
    EXPECT_GT(inView(card.center()).x(), view.width() - 40);
    EXPECT_TRUE(QRectF({0, 0}, view.size()).contains(note->mapRectToScene(note->boundingRect())));
}

TEST_F(CreatorBoardTest, DoubleClick_BeforeTheBoardIsDrawn_DoesNothing)
{
    // The Loader starts inactive, so the board can be made later without a frame being drawn.
    // open() would already have waited for its first picture.
    show(R"(Loader {
        width: 1366; height: 768
        active: false
        sourceComponent: Item {
            SampleSession { id: project }
            CreatorBoard { anchors.fill: parent; session: project.session }
        }
    })");
    view.rootObject()->setProperty("active", true);
    board = view.rootObject()->findChild<BoardController*>();
    ASSERT_TRUE(board && !board->picture());
    QTest::mouseDClick(&view, Qt::LeftButton, {}, {400, 300});
    rest();
    EXPECT_TRUE(board->picture());
}

TEST_F(CreatorBoardTest, Text_ThatGrows_MovesTheBoardOnlyForACursorThatLeavesTheView)
{
    open();
    session().change(
        [](CreatorProject& project) { BoardEdits::addCard(project, CreatorQuestionModule::freeText, {0, 0}); });
    const auto write = [this](int lines) {
        // Replaces the prompt through the session and not by keys, so the text grows without the
        // author's doing.
        session().updateQuestion(1, [&](CreatorQuestion& question) { question.setPrompt(QString(lines, u'\n')); });
        rest();
    };
    write(60);
    doubleClick(at(1));
    const QQuickItem& text = *view.activeFocusItem();
    const auto beginning = [&] { return text.mapToScene({0, 0}).y(); };
    const auto cursor = [&] { return text.mapRectToScene(text.property("cursorRectangle").toRectF()).center().y(); };

    // Pushes the board until the cursor is in the middle of the view, where one more line can't
    // take it out.
    board->pan({0, view.height() / 2.0 - cursor()});
    rest();
    const double before = beginning();
    press(Qt::Key_Return, Qt::ShiftModifier);
    rest();
    EXPECT_NEAR(beginning(), before, 1) << "the cursor is still in the middle of the view";

    board->pan({0, -1200});
    rest();
    const double away = beginning();
    // The prompt has 61 line breaks by now, so it grows by three. The cursor is far out of view,
    // and the board must not go back to it.
    write(64); // as by another window
    EXPECT_NEAR(beginning(), away, 1) << "the author looks elsewhere";
}

TEST_F(CreatorBoardTest, CardsClosedByAClickFarFromThem_LeaveTheBoardWhereItIs)
{
    open();
    session().change(
        [](CreatorProject& project) { BoardEdits::addCard(project, CreatorQuestionModule::freeText, {0, 0}); });
    rest();
    doubleClick(at(1));
    rest();
    // Takes the opened card far out of the window, so the double click below meets the empty
    // board. It closes the card, and the board must not travel back to it.
    board->pan({0, -3000});
    rest();
    const QPointF before = board->origin();
    doubleClick({683, 384});
    rest();
    EXPECT_EQ(board->origin(), before);
}
