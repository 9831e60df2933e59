/*
 * Joins stages by clicks on ports, by a drag, from the keyboard and from menus, and checks what
 * the board then says and holds. The fixture lays out three stages, and the steps of a test share
 * that one board. Outcomes are read from the project's sequence, from the passing state of the
 * connection and from the last sentence said. A step starts from what the one before it left
 * behind, so the order within a test matters.
 */
#include "board/operations/Menus.h"
#include "board/operations/Stages.h"
#include "board/operations/Viewing.h"
#include "board/routes/CreatorRuleDraft.h"
#include "studio/board/BoardTest.h"

using testing::ElementsAre;
using enum CreatorFloorSide;

namespace {

/// The stages a, b and c from left to right.
class Connecting : public BoardTest
{
protected:
    Connecting()
    {
        layOut(6, -300);
        a = stageOf({1, 2}, {-400, 0});
        b = stageOf({3, 4}, {0, 0});
        c = stageOf({5, 6}, {400, 0});
    }
    // The order gives the route its direction: the first call begins a draft at a right port, the
    // second ends it at a left one.
    void connect(qint64 from, qint64 to)
    {
        selectConnection(board, {from, right});
        selectConnection(board, {to, left});
    }
    const CreatorFloorSequence& sequence() { return board.project().sequence; }
    CreatorLineActions line(CreatorRoute route) { return lineActions(board, route, sequence().routes().at(route)); }
    static QStringList titles(const BoardMenu& menu)
    {
        QStringList titles;
        for (const BoardMenuItem& item : menu)
            titles.append(item.title);
        return titles;
    }

    qint64 a, b, c;
};

} // namespace

TEST_F(Connecting, TwoClicks_JoinStagesAndTellWhereTheyStand)
{
    selectConnection(board, {a, right});
    EXPECT_EQ(said, "Zielanschluss wählen. Escape bricht ab.");
    selectConnection(board, {a, right});
    EXPECT_FALSE(board.state.connectionDraft) << "a second click on the same port ends it";
    EXPECT_EQ(said, "Nicht verbunden. Der Anschluss gehört zu derselben Karte.");
    connect(a, b);
    EXPECT_EQ(said, "Verbunden. Etage 2.");
    EXPECT_EQ(board.state.connectionPulse->route, (CreatorRoute{a, b}));
    connect(a, b);
    EXPECT_EQ(said, "Dieser Weg existiert bereits oder würde eine Schleife bilden.");
    // Play now begins at b, and the route from a leads into b but not out of it. So a is no longer
    // reached, and the route from a to c is called a draft instead of getting a floor number.
    setFirstFloor(board, b);
    EXPECT_EQ(said, "Als Etage 1 festgelegt.");
    EXPECT_EQ(sequence().start, b);
    connect(a, c);
    EXPECT_EQ(said, "Entwurf verbunden.");
}

TEST_F(Connecting, Drag_EndsAtAPortNearby)
{
    const QPointF port = inView({400 - 107, 0});
    // The reach is measured along x and y apart: 16.5 points to the side miss the port, while 16
    // points both ways hit it, although that is about 22.6 points in a straight line.
    dragConnection(board, {a, right}, port + QPointF(16.5, 0));
    EXPECT_EQ(connectionTarget(board), std::nullopt);
    dragConnection(board, {a, right}, port + QPointF(16, 16));
    EXPECT_EQ(connectionTarget(board), (CreatorFloorPort{c, left}));
    dropConnection(board, port + QPointF(16, 16));
    EXPECT_TRUE(sequence().routes().contains({a, c}));
    EXPECT_FALSE(board.state.connectionDrag);

    dragConnection(board, {b, right}, inView({200, 300}));
    dropConnection(board, inView({200, 300}));
    EXPECT_EQ(sequence().routes().size(), 1u) << "let go over nothing";
}

TEST_F(Connecting, ConnectionBegunByKeys_LeadsToTheCardThatHasTheKeyboard)
{
    const QPointF resting = inView({200, 300});
    hoverView(board, resting);
    selectConnection(board, {a, right});
    hoverView(board, resting); // is told again when a card moves below it
    // A pointer told again where it already was doesn't count as a hand that moves. The draft has
    // no pointer then, and its target follows the focused card.
    EXPECT_FALSE(board.state.connectionDraft->pointer);
    EXPECT_EQ(connectionTarget(board), std::nullopt);
    board.focus(c);
    EXPECT_EQ(connectionTarget(board), (CreatorFloorPort{c, left}));
    hoverView(board, resting + QPointF(100, 0));
    EXPECT_EQ(board.state.connectionDraft->pointer, resting + QPointF(100, 0)) << "a hand that moves takes over";
}

TEST_F(Connecting, Worlds_BranchAndSpeakOfCheckpoints)
{
    session.change([](CreatorProject& project) { project.mode = StudioMode::world; });
    connect(a, b);
    EXPECT_FALSE(isBranching(board));
    // Forking leaves a connection from a open, so the single click on c below is enough to end it.
    line({a, b}).fork();
    EXPECT_TRUE(isBranching(board));
    selectConnection(board, {c, left});
    EXPECT_EQ(said, "Verbunden. Checkpoint 3.");
    EXPECT_EQ(sequence().routes().size(), 2u);
    EXPECT_THAT(titles(floorOptions(board, *board.floor(a))),
                ElementsAre("Checkpoint-Ziel …", "Stage-Effekte …", "Farbe …", "Checkpoint aufteilen"));
}

TEST_F(Connecting, Menus_OfARoute_PlaceItsShopAndCutIt)
{
    connect(a, b);
    // Builds the menu anew from the present sequence at each call, so its titles follow the shop
    // placed in between.
    const auto menu = [&] {
        const auto link = sequence().routes().at({a, b});
        return routeOptions(board, {{{a, b}, link, 2, sequence().shopRules.contains({a, b})}});
    };
    EXPECT_THAT(titles(menu()),
                ElementsAre("Etage 2: Joker-Shop mit Punkten und Coins aktivieren", "Verbindung zu Etage 2 lösen"));
    // Taken while the route has no shop, so its toggle means placing one. Used after the menu has
    // done so, it leaves that shop alone instead of removing it.
    const CreatorLineActions seen = line({a, b});
    menu()[0].choose();
    EXPECT_TRUE(board.project().quizRules.coins());
    EXPECT_THAT(titles(menu()), ElementsAre("Etage 2: Joker-Shop bearbeiten …", "Etage 2: Joker-Shop entfernen",
                                            "Verbindung zu Etage 2 lösen"));
    seen.toggleShop();
    EXPECT_EQ(sequence().shopRules.size(), 1u) << "there was none when that menu was opened";
    menu()[0].choose();
    EXPECT_EQ(board.state.shopAnchor->center, QPointF(700, 450));

    EXPECT_THAT(titles(lineMenu(line({a, b}))), ElementsAre("Joker-Shop entfernen", "", "Verbindung lösen"));
    seen.disconnect();
    EXPECT_EQ(said, "Verbindung gelöst.");
    EXPECT_TRUE(sequence().routes().empty());
    // Emptied first, so that silence can be told from the sentence left over by the first call.
    said.clear();
    seen.disconnect();
    EXPECT_EQ(said, "");
}

TEST_F(Connecting, RuleDraft_ListsStagesWithTheirEffectsInOrder)
{
    session.change([](CreatorProject& project) {
        project.floors.last().effects = {CreatorStageEffect::noJokers, CreatorStageEffect::timePressure};
    });
    const CreatorRuleDraft draft(board.project());
    ASSERT_EQ(draft.stages.size(), 3u);
    EXPECT_THAT(draft.stages[2].questionIDs, ElementsAre(5, 6));
    // The effects were given the other way round: the draft lists them in an order of its own.
    EXPECT_THAT(draft.stages[2].effects, ElementsAre(CreatorStageEffect::timePressure, CreatorStageEffect::noJokers));
}
