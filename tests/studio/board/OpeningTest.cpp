/*
 * Checks how an opened card takes on the height of its content when that is measured during or
 * after the opening. A measurement changes where the movement leads and not what is seen at that
 * moment.
 */
#include "board/operations/Opening.h"

#include "studio/board/BoardTest.h"

using OpeningTest = BoardTest;

TEST_F(OpeningTest, Content_MeasuredWhileItsCardOpens_IsWhereTheOpeningLeads)
{
    const qint64 question = layOut(1);
    const auto height = [&] {
        return board.placement().shown(*board.floor(question), board.expansionProgress()).size.height();
    };
    toggleFloor(board, question);
    wait(0.05);
    // The height in the middle of the movement has to be the same right before and after the
    // measurement.
    const double before = height();
    measureContent(board, question, 60);
    EXPECT_DOUBLE_EQ(height(), before) << "nothing jumps";
    wait(CreatorFloorExpansion::duration);
    EXPECT_TRUE(board.atRest());
    EXPECT_EQ(height(), 60 + CreatorLayout::editorHeaderHeight + 1);

    measureContent(board, question, 85);
    // A small change, here 25 more, is taken over without a movement, so the board stays at rest.
    EXPECT_TRUE(board.atRest()) << "a line more is there at once";
}

TEST_F(OpeningTest, Content_MadeOnlyAfterItsCardHasOpened_MovesTheCardToItsSize)
{
    const qint64 question = layOut(1);
    toggleFloor(board, question);
    wait(1);
    measureContent(board, question, 60);
    EXPECT_FALSE(board.atRest());
}
