/*
 * Checks the motion of a card that is gripped, carried and dropped. A grip works out how far the
 * card lags behind the hand and the pull that stretches it. A pose holds lift, offset, pressure
 * and pull at one moment of a pickup or drop, and a contact floor turns it into outline, ports and
 * docks. None of them reads a clock: progress or time comes in as a number.
 */
#include "board/cards/CreatorContactFloor.h"
#include "board/cards/CreatorFeedbackFrames.h"
#include "board/cards/CreatorGrip.h"
#include "board/cards/CreatorImpact.h"
#include "board/cards/CreatorSurfacePose.h"

#include <gmock/gmock.h>

namespace {

const CreatorPull toTheRight{{1, 0}, 10, {0, 0}};

// The way and the longest stretch are given in points of the view and divided by the zoom, so the
// same numbers mean the same movement of the hand at any zoom.
CreatorGrip grip(double way, double onset, double zoom = 1, double longest = 0)
{
    return {{100, 50}, {3, 4}, {100 + way / zoom, 50}, longest / zoom, zoom, onset};
}

/// How far the card lags behind the hand, in points of the view.
double lag(const CreatorGrip& grip, double way, double zoom = 1) { return way - zoom * (grip.heldCenter.x() - 100); }

} // namespace

TEST(CreatorMotion, Ease_BeyondItsEnds_StandsStill)
{
    EXPECT_EQ(CreatorMotion::ease(-1), 0);
    EXPECT_EQ(CreatorMotion::ease(std::nan("")), 0);
    EXPECT_EQ(CreatorMotion::ease(0.5), 0.5);
    EXPECT_EQ(CreatorMotion::ease(2), 1);
}

TEST(CreatorContactPose, Drop_FromTheHand_EndsAtRest)
{
    const auto start = CreatorContactPose::drop(0, 1, 0, 0, toTheRight);
    EXPECT_EQ(start, (CreatorContactPose{.lift = 1, .handoff = 1, .pull = toTheRight}));
    const auto pressed = CreatorContactPose::drop(0.23, 1, 0, 0, toTheRight);
    EXPECT_NEAR(pressed.offset, 3.1, 1e-9);
    EXPECT_NEAR(pressed.pressure, 1, 1e-9);
    EXPECT_EQ(pressed.pull, std::nullopt);
    const auto end = CreatorContactPose::drop(1, 1, 5, 2, toTheRight);
    EXPECT_NEAR(std::abs(end.lift) + std::abs(end.offset) + std::abs(end.pressure) + std::abs(end.handoff), 0, 1e-9);
    EXPECT_EQ(end.support, 1);
}

TEST(CreatorContactPose, Pickup_OfALandingCard_StartsFromItsPose)
{
    // A card picked up while it lands goes on from its present lift and offset, so it doesn't
    // jump. At the end the landing has left no trace, and the pose is the same as without it.
    const CreatorContactPose landing{.lift = 0.4, .offset = 2, .pressure = 0.5, .support = 1, .handoff = 0.4};
    EXPECT_EQ(CreatorContactPose::pickup(0, landing, toTheRight).offset, 2);
    EXPECT_EQ(CreatorContactPose::pickup(0, landing, toTheRight).lift, 0.4);
    EXPECT_EQ(CreatorContactPose::pickup(0, std::nullopt, {}).support, 0);

    const CreatorContactPose raised{.lift = 1, .support = 0, .pull = toTheRight};
    EXPECT_EQ(CreatorContactPose::pickup(1, landing, toTheRight), raised);
    EXPECT_EQ(CreatorContactPose::pickup(1, std::nullopt, toTheRight), raised);
}

TEST(CreatorContactFloor, Offset_OfALandingCard_MovesAllButItsFrame)
{
    const CreatorContactFloor resting{{50, 60}}, lowered{{50, 60}, CreatorLayout::tileSize, {.offset = 4}};
    const QPointF down(0, 4), aside(900, 64);
    EXPECT_EQ(lowered.frame(), resting.frame());
    EXPECT_EQ(lowered.outline().boundingRect(), resting.frame().translated(down));
    EXPECT_EQ(lowered.port(CreatorFloorSide::top), QPointF(50, 12) + down);
    // The right edge is at 50 + 107 = 157. The direction of the target outweighs the side asked
    // for; that side decides when the target is the lowered centre itself and gives no direction.
    EXPECT_EQ(lowered.dock(aside, CreatorFloorSide::top).point, QPointF(157, 64));
    EXPECT_EQ(lowered.dock({50, 64}, CreatorFloorSide::top).normal, QPointF(0, -1)) << "the target is its centre";
}

TEST(CreatorContactFloor, Pull_OfTheWholeCard_TakesPortsAndDocksAlong)
{
    const CreatorContactFloor pulled{{0, 0}, CreatorLayout::tileSize, {.pull = toTheRight}};
    // The pull of 10 takes the right edge from 107 to 117, while the side away from it stays.
    EXPECT_EQ(pulled.port(CreatorFloorSide::right), QPointF(117, 0));
    EXPECT_EQ(pulled.port(CreatorFloorSide::left), QPointF(-107, 0));
    EXPECT_EQ(pulled.dock({500, 0}, CreatorFloorSide::right).point, QPointF(117, 0));
    EXPECT_NEAR(pulled.outline().boundingRect().right(), 117, 1e-9);
}

TEST(CreatorContactPose, Carried_DrawnSmaller_ShapesThePullAtFullSize)
{
    const CreatorContactPose pose{.offset = 4, .pull = toTheRight, .previewScale = 0.5};
    const CreatorContactFloor carried = pose.carried({10, 20}, {200, 100});
    EXPECT_EQ(carried.frame(), QRectF(-40, -5, 100, 50));
    // At half size the pull of 10 adds 5 to the right edge at 60, and the offset of 4 lowers the
    // top at -5 by 2.
    const QRectF outline = carried.outline().boundingRect();
    EXPECT_NEAR(outline.left(), -40, 1e-9);
    EXPECT_NEAR(outline.right(), 60 + 5, 1e-9);
    EXPECT_NEAR(outline.top(), -5 + 2, 1e-9);
}

TEST(CreatorGrip, Lag_ByWayAndOnset_IsThatOfASpring)
{
    // With onset 0 the card stays behind by the whole way. With onset 1 the lag rises to 15.53 at
    // 42, falls to 10.56 at 60 and is gone at 108. Once the longest stretch was 108, the card
    // keeps up with the hand even back at 42.
    const struct {
        double way, onset, longest, expected;
    } cases[] = {
        {20, 0, 0, 20},    {50, 0.34, 0, 32}, {21, 1, 0, 13.5}, {42, 1, 0, 15.53},
        {60, 1, 0, 10.56}, {108, 1, 0, 0},    {42, 1, 108, 0},
    };
    for (const auto& [way, onset, longest, expected] : cases)
        for (const double zoom : {1.0, 2.0}) {
            const CreatorGrip held = grip(way, onset, zoom, longest);
            EXPECT_NEAR(lag(held, way, zoom), expected, 0.005) << way;
            EXPECT_EQ(held.pull.has_value(), expected > 0.05) << way;
            // The stretch ends at 20 points of the view: a lag of 32 still gives a pull of 20.
            EXPECT_NEAR(held.pull.value_or(CreatorPull()).length * zoom, std::min(expected, 20.0), 0.005);
        }
}

TEST(CreatorGrip, Target_OnTheOrigin_LeavesTheCardAlone)
{
    const CreatorGrip held = grip(0, 1, 1, 70);
    EXPECT_EQ(held.heldCenter, held.origin);
    EXPECT_EQ(held.pull, std::nullopt);
    EXPECT_EQ(held.maximumStretch, 70);
}

TEST(CreatorFeedbackFrames, Progress_OverTime_RunsOnceAndRests)
{
    const CreatorFeedbackFrames frames{10, 0.5};
    EXPECT_EQ(frames.progress(9), 0);
    EXPECT_EQ(frames.progress(10.25), 0.5);
    EXPECT_TRUE(frames.running(10.25));
    EXPECT_EQ(frames.progress(11), 1);
    // The end is no longer part of the run: at 10 + 0.5 the frames rest already. Frames made
    // without values count as finished.
    EXPECT_FALSE(frames.running(10.5));
    EXPECT_EQ(CreatorFeedbackFrames().progress(3), 1);
    EXPECT_FALSE(CreatorFeedbackFrames().running(3));
}

TEST(CreatorSurfacePose, Lift_WhileSurfacing_RisesAndFalls)
{
    EXPECT_EQ(CreatorSurfacePose(0).lift(), 0);
    // The lift is a passing one, full at 0.7 and gone at either end.
    EXPECT_EQ(CreatorSurfacePose(0.7).lift(), 1);
    EXPECT_EQ(CreatorSurfacePose(1).lift(), 0);
    EXPECT_DOUBLE_EQ(CreatorSurfacePose(1).scale(), 1);
}
