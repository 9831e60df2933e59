/*
 * Builds the state a card is drawn from and checks it by fields or as a whole. The routes give a
 * card its number, ports and exits. Focus, hover, target, source and pointer are set on the
 * builder from outside and count for the cards made after that, not for states made before.
 */
#include "board/cards/CreatorCardBuilder.h"
#include "questions/CreatorQuestion.h"
#include "studio/board/Floors.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using enum CreatorFloorSide;

namespace {

CreatorFloorSequence routes()
{
    CreatorFloorSequence sequence;
    // Numbers follow the order of joining, so 9 becomes number 2, 3 becomes 3 and 5 becomes 4,
    // while a card lists its exits by the id of their target.
    for (const qint64 target : {9, 3, 5})
        sequence.connectWorld({1, right}, {target, left});
    // This route leads into the start, so it gives floor 1 a bottom port but no exit, and play
    // that begins at 1 doesn't reach floor 7.
    sequence.connectWorld({7, top}, {1, bottom});
    sequence.start = 1;
    sequence.toggleShop({1, 5});
    return sequence;
}

class Board
{
public:
    CreatorCardState card(const ProjectFloor& floor, bool live = false, QSizeF size = CreatorLayout::tileSize)
    {
        return builder.make(floor, nullptr, {floor.position, size}, live);
    }

    const CreatorFloorSequence sequence = routes();
    CreatorRouteIndex index;
    CreatorLayout layout{{1200, 800}, {}};
    // Has to stay below the other members: they are initialized in the order of declaration, and
    // the builder is made from all three.
    CreatorCardBuilder builder{index.snapshot(sequence), sequence, layout};
};

} // namespace

TEST(CreatorCardBuilder, Make_StageWithRoutes_ListsItsPortsAndExits)
{
    Board board;
    const CreatorCardState card = board.card(stage(1, 0, 0));
    EXPECT_TRUE(card.first);
    EXPECT_EQ(card.number, 1);
    EXPECT_THAT(card.ports, ElementsAre(right, bottom));
    EXPECT_THAT(card.exits, ElementsAre(CreatorCardExit{{1, 3}, {right, {3, left}}, 3, false},
                                        CreatorCardExit{{1, 5}, {right, {5, left}}, 4, true},
                                        CreatorCardExit{{1, 9}, {right, {9, left}}, 2, false}));
    EXPECT_EQ(board.card(stage(7, 0, 0)).number, std::nullopt) << "play doesn't reach it";
}

TEST(CreatorCardBuilder, Make_SomethingOnOneCard_LeavesTheOthersAsTheyWere)
{
    Board board;
    const ProjectFloor five = stage(5, 0, 0), six = stage(6, 0, 0);
    const CreatorCardState before = board.card(six);
    board.builder.focus = CreatorBoardFocus::port({5, top});
    board.builder.hover = CreatorFloorPort{5, left};
    board.builder.target = CreatorFloorPort{5, left};
    board.builder.primed = 5;

    const CreatorCardState card = board.card(five);
    EXPECT_TRUE(card.focused && card.primed && card.interactive);
    EXPECT_EQ(card.portFocus, (CreatorFloorPort{5, top}));
    EXPECT_EQ(card.hover, (CreatorFloorPort{5, left}));
    EXPECT_EQ(card.target, (CreatorFloorPort{5, left}));
    EXPECT_EQ(board.card(six), before);

    board.builder.source = CreatorFloorPort{2, top};
    EXPECT_EQ(board.card(six).source, (CreatorFloorPort{2, top})) << "all cards show where to";
    EXPECT_FALSE(board.card(six).interactive);
    EXPECT_TRUE(board.card(stage(2, 0, 0)).interactive);
}

TEST(CreatorCardBuilder, Make_CardThatMovesOrIsNearThePointer_IsInteractive)
{
    Board board;
    const ProjectFloor floor = stage(2, 0, 0);
    EXPECT_FALSE(board.card(floor).interactive);
    // One point more than the height of a resting tile, 214 by 96, is enough.
    EXPECT_TRUE(board.card(floor, false, {214, 97}).interactive) << "it opens";
    EXPECT_TRUE(board.card(floor, true).interactive);

    // The card stands in the middle of the 1200 by 800 view and reaches 107 points to either side.
    // The pointer is thus 100 points beyond its right edge and still counts as near.
    board.builder.pointer = QPointF(600 + 107 + 100, 400);
    EXPECT_TRUE(board.card(floor).interactive);
    board.builder.pointer.reset();
    board.builder.allInteractive = true;
    EXPECT_TRUE(board.card(floor).interactive);
}

TEST(CreatorCardBuilder, Make_SingleQuestion_ShowsItsKindAndTitle)
{
    Board board;
    CreatorQuestion asked(CreatorQuestionModule::freeText);
    asked.setPrompt(QStringLiteral("Wie heißt die Elbe in Tschechien?"));
    const CreatorCardState card = board.builder.make(question(4, 0, 0), &asked, {{0, 0}}, false);
    EXPECT_EQ(card.module, CreatorQuestionModule::freeText);
    EXPECT_EQ(card.title, asked.title());
    EXPECT_EQ(board.card(stage(1, 0, 0)).title, std::nullopt);
}
