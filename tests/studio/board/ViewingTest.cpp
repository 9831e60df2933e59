/*
 * Checks that the camera keeps floors readable and clear of the controls when the view or a card
 * changes. The fixture covers part of a 1000 by 700 view, which leaves 62 to 1000 across and 52 to
 * 643 down. Tests place the camera, open, measure or move a floor, wait for the glide to end and
 * compare the floor's frame in view coordinates. Numbers such as 74 and 64 are those borders with
 * a gap of 12.
 */
#include "board/operations/Viewing.h"

#include "board/operations/Opening.h"
#include "studio/board/BoardTest.h"

namespace {

/// A view with controls at its edges, as a rail on the left.
class Viewing : public BoardTest
{
protected:
    Viewing()
    {
        board.state.viewport = {1000, 700};
        // Left, top, right and bottom. The left 62 and the lower 57 return in the expected values,
        // as 62 + 12 = 74 and 700 - 57 = 643.
        board.covered = {62, 52, 0, 57};
        // Widths taken by controls in the left and right corners, which matter for a card too high
        // for the view.
        board.corners = {160, 0, 240, 0};
    }
    /// The place of a floor in the view now.
    QRectF seen(qint64 floor)
    {
        // Takes the frame at the present progress of opening, so it also holds halfway through a
        // motion.
        const QRectF frame = board.placement().shown(*board.floor(floor), board.expansionProgress()).frame();
        return {inView(frame.topLeft()), inView(frame.bottomRight())};
    }
};

} // namespace

TEST_F(Viewing, ShowAllFloors_InALongRow_LeavesNoneUnderTheRail)
{
    layOut(6);
    showAllFloors(board);
    wait(1);
    // The row is 900 wide in the view, from 74 to 974: its left end stops 12 beside the rail. With
    // the rail gone it starts at 50.
    EXPECT_NEAR(seen(1).left(), 74, 1);
    EXPECT_NEAR(seen(6).right(), 974, 1);

    board.covered.setLeft(0); // it hides behind the edge
    showAllFloors(board);
    wait(1);
    EXPECT_NEAR(seen(1).left(), 50, 1);
}

TEST_F(Viewing, Buttons_ForZoomAndOverview_TakeTheViewThereByMotion)
{
    layOut(6);
    zoomIntoMiddle(board, 1.25);
    wait(0.03);
    EXPECT_TRUE(1 < board.state.camera.zoom && board.state.camera.zoom < 1.25) << "on its way";
    // The second press counts from the zoom the first was heading for, not from the one reached so
    // far, hence 1.25 * 1.25 = 1.5625.
    zoomIntoMiddle(board, 1.25); // before it has arrived
    wait(1);
    EXPECT_DOUBLE_EQ(board.state.camera.zoom, 1.25 * 1.25);
    EXPECT_FALSE(isMoving(board));

    surroundings.setReducedMotion(true);
    showAllFloors(board);
    // With reduced motion no time needs to pass for the camera to arrive.
    wait(0);
    EXPECT_LT(board.state.camera.zoom, 1);
}

TEST_F(Viewing, ToggleFloor_AtTheEdge_PushesTheBoardUntilAllOfItIsSeen)
{
    for (const bool still : {false, true}) {
        surroundings.setReducedMotion(still);
        // The second round works on the same board, so it is laid out only once; the camera is put
        // back in both.
        if (!still)
            layOut(2);
        board.state.camera.center = {-200, -200};
        toggleFloor(board, 1);
        wait(0.15);
        if (still)
            EXPECT_FALSE(isMoving(board));
        else
            EXPECT_TRUE(-500 < board.state.camera.center.x() && board.state.camera.center.x() < -200) << "on its way";
        wait(1);
        EXPECT_NEAR(seen(1).left(), 74, 1);
        EXPECT_LT(seen(1).bottom(), 643);
        const QPointF center = board.state.camera.center;
        toggleFloor(board, 1);
        wait(1);
        // Compared exactly: closing must not move the camera at all.
        EXPECT_EQ(board.state.camera.center, center) << "a floor that closes is in view already";
    }
}

TEST_F(Viewing, ToggleFloor_TooSmallToRead_BringsItToItsNaturalSize)
{
    layOut(6);
    // Zoom before and after opening. 0.5 is raised to 1, while 0.9 and 1.5 are left as they are.
    for (const auto& [zoom, opened] : {std::pair(0.5, 1.0), {0.9, 0.9}, {1.5, 1.5}}) {
        for (const qint64 floor : {1, 6}) {
            showAllFloors(board);
            wait(1);
            // The function takes a factor, so the wanted zoom is divided by the present one, which
            // showAllFloors() has just changed.
            zoomIntoMiddle(board, zoom / board.state.camera.zoom);
            wait(1);
            toggleFloor(board, floor);
            wait(1);
            EXPECT_DOUBLE_EQ(board.state.camera.zoom, opened);
            // The open part of the view drawn in by 11 on each side, one less than the gap of 12
            // to allow for rounding. Above a zoom of 1 the card need not fit in.
            EXPECT_TRUE(QRectF(73, 63, 916, 569).contains(seen(floor)) || zoom > 1) << zoom << ", " << floor;
            toggleFloor(board, floor);
            wait(1);
        }
    }
}

TEST_F(Viewing, ToggleFloor_HigherThanTheView_LiesBetweenTheControlsInTheCorners)
{
    layOut(1);
    for (const double x : {-900, -300}) { // at the right and at the left
        board.state.camera.center = {x, 0};
        toggleFloor(board, 1);
        // 900 is more than the 591 between the upper and lower controls, so the card reaches down
        // to the corners and has to keep between 160 and 760.
        measureContent(board, 1, 900);
        wait(1);
        EXPECT_GE(seen(1).left(), 160 + 11) << x;
        EXPECT_LE(seen(1).right(), 1000 - 240 - 11) << x;
        toggleFloor(board, 1);
        wait(1);
    }
    // Now only 160 to 600 would be left, too narrow for the card, so it goes back to the usual gap
    // beside the rail.
    board.corners.setRight(400); // where it doesn't fit between them, it lies as any other
    board.state.camera.center = {-300, 0};
    toggleFloor(board, 1);
    measureContent(board, 1, 900);
    wait(1);
    EXPECT_NEAR(seen(1).left(), 74, 1);
}

TEST_F(Viewing, ClosingACard_HigherThanTheView_KeepsItInView)
{
    layOut(1);
    for (const bool byEscape : {false, true}) {
        toggleFloor(board, 1);
        measureContent(board, 1, 1800);
        wait(1);
        // Both ways of closing are tried, since each has to leave the small card within the view.
        byEscape ? closeAllCards(board) : toggleFloor(board, 1);
        wait(1);
        EXPECT_FALSE(board.state.expansion.isOpened(1));
        EXPECT_TRUE(QRectF(73, 63, 916, 569).contains(seen(1))) << byEscape << ": " << seen(1).top();
    }
}

TEST_F(Viewing, ACardWhoseContentComesInPieces_LeavesTheBoardWhereItIs)
{
    layOut(1);
    // The card is in the middle already, so neither its first heights nor its closing give a
    // reason to move the camera.
    const QPointF center = board.state.camera.center = {-600, 0};
    for (const bool still : {false, true}) {
        surroundings.setReducedMotion(still);
        toggleFloor(board, 1);
        for (const double height : {78, 214}) {
            wait(0.01);
            measureContent(board, 1, height);
        }
        wait(1);
        toggleFloor(board, 1);
        wait(1);
        EXPECT_EQ(board.state.camera.center, center) << still;
    }
}

TEST_F(Viewing, Hand_OnAGlidingBoard_HoldsIt)
{
    layOut(2);
    toggleFloor(board, 1);
    wait(0.1);
    // Taking hold ends the glide that opening began; otherwise the camera would move on after this
    // point.
    panView(board, {5, 0});
    const QPointF center = board.state.camera.center;
    wait(1);
    EXPECT_EQ(board.state.camera.center, center);
}

TEST_F(Viewing, MeasureContent_HigherThanTheView_ShowsWhereItBegins)
{
    layOut(1);
    board.state.camera.center = {-600, 0};
    toggleFloor(board, 1);
    wait(1);
    measureContent(board, 1, 900);
    wait(1);
    EXPECT_NEAR(seen(1).top(), 64, 1);
    // Brings the upper edge to 64 - 300 = -236. Growing from 900 to 920 must not pull the view
    // back to the top.
    panView(board, {0, -300});
    measureContent(board, 1, 920);
    wait(1);
    EXPECT_LT(seen(1).top(), -200) << "whoever writes further down stays there";
}

TEST_F(Viewing, MeasureContent_StepByStepWhileTheCardOpens_ShowsAllOfIt)
{
    layOut(1);
    board.state.camera.center = home(1) + QPointF(0, 200); // it opens at the top
    toggleFloor(board, 1);
    // The heights arrive while the card is still opening, so the goal of the camera has to follow
    // each of them. Even 490 fits into the 591 that are free.
    for (const double height : {300, 440, 490}) {
        wait(0.05);
        measureContent(board, 1, height);
    }
    wait(1);
    EXPECT_NEAR(seen(1).top(), 64, 1);

    // Now it is too high for the view, and its beginning has the say: the upper edge stays at 64.
    measureContent(board, 1, 800); // a film was added
    wait(1);
    EXPECT_NEAR(seen(1).top(), 64, 1);
}

TEST_F(Viewing, MeasureContent_OfAnOpenedCard_LeavesItsUpperEdgeInItsPlace)
{
    layOut(1);
    toggleFloor(board, 1);
    wait(1);
    measureContent(board, 1, 300);
    wait(1);
    const double top = seen(1).top();
    // A card grows and shrinks at its lower edge, checked without waiting, so it may not jump even
    // for a moment.
    for (const double height : {340, 260}) {
        measureContent(board, 1, height);
        EXPECT_NEAR(seen(1).top(), top, 1) << height;
    }
    // 500 fits into the free 591 but not below the present upper edge, so here the card does have
    // to move up.
    measureContent(board, 1, 500); // there is room for it, but not there
    wait(1);
    EXPECT_GE(seen(1).top(), 64 - 1);
    EXPECT_LT(seen(1).bottom(), 643);
}

TEST_F(Viewing, FillsLowerMiddle_OnceButtonsOfTheCardLieBehindTheControls)
{
    layOut(1);
    toggleFloor(board, 1);
    wait(1);
    for (const auto& [bottom, fills] : {std::pair(648, false), {668, true}, {690, true}}) {
        // Moves the lower edge to exactly this height, whatever the round before left. At 648 it
        // reaches only 5 under the controls, which does not count yet; 668 does.
        panView(board, {0, bottom - seen(1).bottom()});
        EXPECT_EQ(fillsLowerMiddle(board), fills) << bottom;
    }
}

TEST_F(Viewing, MoveFloor_ByKeysToTheEdge_TakesTheViewAlong)
{
    layOut(1);
    board.state.camera.center = home(1);
    for (int i = 0; i < 40; ++i) {
        moveFloor(board, 1, CreatorFloorSide::left);
        wait(0.01);
    }
    // Each key press moves the floor by 18, so 40 of them take it from -600 to -1320, far beyond
    // the first view.
    EXPECT_EQ(home(1), QPointF(-600 - 40 * 18, 0));
    EXPECT_NEAR(seen(1).left(), 74, 1);
}

TEST_F(Viewing, AddQuestion_InASmallView_LeavesNoneUnderTheControls)
{
    board.state.viewport = {700, 600};
    int added = 0;
    // Ends when the board refuses another question. The floors are taken to be numbered from 1 in
    // the order of adding, and the check after the loop makes sure that it did not end early.
    while (addQuestion(board, CreatorQuestionModule::freeText)) {
        wait(1);
        // The part without controls in this smaller view: 62 to 700 across and 52 to 543 down.
        EXPECT_TRUE(QRectF(62, 52, 638, 491).contains(seen(++added))) << added;
    }
    EXPECT_GT(added, 8);
}
