/*
 * Checks the ways a card finds its place: added by the board, moved by keys or carried by hand.
 * Each way leaves its result in the project, its feedback in the spoken message and its passing
 * state in the board, such as a drag or a landing. A place that is taken or out of view is
 * refused, and the card keeps its home.
 */
#include "board/operations/Connecting.h"
#include "board/operations/Opening.h"
#include "studio/board/BoardTest.h"

using Placing = BoardTest;
using enum CreatorFloorSide;

TEST_F(Placing, AddQuestion_UntilTheViewIsFull_LaysThemApartAndThenSaysSo)
{
    int added = 0;
    // Ends because addQuestion() returns false once nothing fits into the view. New cards are
    // numbered from 1, so the count is also the id of the latest.
    while (addQuestion(board, CreatorQuestionModule::freeText)) {
        ++added;
        EXPECT_EQ(said, "Frage platziert. Doppelklick oder Return zum Bearbeiten.");
        EXPECT_EQ(board.state.focus, CreatorBoardFocus::card(added));
        EXPECT_TRUE(board.state.landing->surfaces && board.state.landing->floorID == added);
    }
    EXPECT_GT(added, 20);
    EXPECT_EQ(home(1), QPointF(0, 0));
    EXPECT_EQ(said, "Kein freier Platz im Ausschnitt. Verkleinere oder verschiebe die Ansicht.");
    // The card itself is left out of the obstacles, as it would otherwise block its own place.
    for (const ProjectFloor& floor : board.project().floors)
        EXPECT_TRUE(
            CreatorLayout::canPlace(floor.position, CreatorLayout::tileSize, board.placement().obstacles({floor.id})));
    EXPECT_EQ(surroundings.taps(), added);
}

TEST_F(Placing, AddQuestion_BesideARoute_KeepsOffIt)
{
    layOut(4);
    const qint64 left = stageOf({1, 2}, {-500, 0}), right = stageOf({3, 4}, {500, 0});
    selectConnection(board, {left, CreatorFloorSide::right});
    selectConnection(board, {right, CreatorFloorSide::left});
    // Without this route the middle would be free and the check below would say nothing.
    ASSERT_EQ(board.project().sequence.successors.size(), 1u);
    ASSERT_TRUE(addQuestion(board, CreatorQuestionModule::freeText));
    const QPointF place = board.project().floors.last().position;
    // More than half a card's height off the line means that the card doesn't reach over the
    // thread at y 0.
    EXPECT_GT(std::abs(place.y()), CreatorLayout::tileSize.height() / 2) << "the middle is free but for the thread";
}

TEST_F(Placing, MoveFloor_ByKeys_StopsAtItsNeighbour)
{
    layOut(2);
    moveFloor(board, 1, left);
    EXPECT_EQ(home(1), QPointF(-618, 0));
    // A step is 18 long. From -618 two steps succeed, to -600 and -582; the other two would lead
    // to -564 and are refused.
    for (int i = 0; i < 4; ++i)
        moveFloor(board, 1, right);
    EXPECT_EQ(said, "Platz belegt.");
    EXPECT_EQ(home(1), QPointF(-582, 0));
    moveFloor(board, 1, bottom);
    EXPECT_EQ(home(1), QPointF(-582, 18));
}

TEST_F(Placing, MoveFloor_Opened_PushesTheOthersFromItsNewPlace)
{
    layOut(2);
    toggleFloor(board, 1);
    wait(1);
    moveFloor(board, 1, top);
    EXPECT_EQ(home(1), QPointF(-600, -18));
    EXPECT_EQ(board.placement().shown(*board.floor(1), 1).center, home(1));
    EXPECT_EQ(board.state.expansion.anchor(), 1);
    EXPECT_TRUE(board.atRest());
}

TEST_F(Placing, Carry_ToAFreePlace_LandsWhereItWasDrawn)
{
    layOut(2);
    carry(1, {-400, 200});
    carry(1, {-300, 300});
    // Gives the grip time to catch up with the hand before the card is let go.
    wait(1);
    letGo();
    EXPECT_EQ(said, "Karte platziert");
    EXPECT_LT(distance(home(1), {-300, 300}), 15) << "at the hand, but for what the grip lags behind";
    EXPECT_EQ(board.state.landing->floorID, 1);
    EXPECT_FALSE(board.state.drag.preview());

    carry(2, {300, 300});
    letGo();
    // Letting go of the second card while the first still lands moves the first one to
    // previousContact, so both landings can finish.
    EXPECT_EQ(board.state.previousContact->floorID, 1) << "it still lands";
    wait(1);
    EXPECT_FALSE(board.state.landing || board.state.previousContact);
}

TEST_F(Placing, Carry_NotDroppedOnTheBoard_LeavesTheFloorAtHome)
{
    layOut(2);
    carry(1, {0, 300});
    cancelDrag(board);
    // After the cancelling there is nothing left to drop, so letting go must not move the card.
    letGo();
    EXPECT_EQ(home(1), QPointF(-600, 0));
    carry(1, {5000, 0});
    letGo();
    EXPECT_EQ(home(1), QPointF(-600, 0)) << "outside the view";
}

TEST_F(Placing, Carry_WhileTheBoardIsBusy_DoesNotBegin)
{
    layOut(2);
    const auto refuses = [&] {
        carry(1, {0, 300});
        return !board.state.drag.preview();
    };
    toggleFloor(board, 2);
    EXPECT_TRUE(refuses()) << "a floor opens";
    wait(1);
    beginSelection(board);
    EXPECT_TRUE(refuses());
    board.state.picking = {};
    board.emergence = board.now();
    EXPECT_TRUE(refuses());
    board.emergence.reset();
    // Card 2 is still open here, so it was its opening that stood in the way and not its being
    // open.
    EXPECT_FALSE(refuses());
}
