/*
 * Tests the motion of cards and the gestures made with them. Poses are read at chosen points of a
 * progress from 0 to 1, and surface contacts are built from such a pose. The dwell target is
 * chosen from a list of candidates, where the length of the list stands for none. Shakes are fed
 * one position at a time, each call taking the axis that the last one gave.
 */
#include "SceneCore/brindor_scene.h"

#include <cmath>
#include <gtest/gtest.h>
#include <vector>

namespace {

TEST(ContactPose, LandingCard_PressesInAndRebounds)
{
    const auto expect = [](double progress, double lift, double offset, double pressure) {
        const BRECreatorContactPose pose = bre_creator_contact_pose(progress, 1, 0, 0);
        EXPECT_NEAR(pose.lift, lift, 1e-12) << progress;
        EXPECT_NEAR(pose.offset_x, offset, 1e-12) << progress;
        EXPECT_NEAR(pose.offset_y, pressure, 1e-12) << progress;
        EXPECT_EQ(pose.support, pose.lift) << progress;
    };
    expect(0, 1, 0, 0);
    // The card is down at 0.23 and pressed in fully, then swings back by 9 percent at 0.76: 3.1 *
    // -0.09 is -0.279.
    expect(0.23, 0, 3.1, 1);
    expect(0.76, 0, -0.279, -0.09);
    expect(1, 0, 0, 0);
    // The motion begins at the offsets handed in, so a card that is already displaced does not
    // jump.
    const BRECreatorContactPose start = bre_creator_contact_pose(0, 0.5, 4, -2);
    EXPECT_EQ(start.offset_x, 4);
    EXPECT_EQ(start.offset_y, -2);
}

TEST(SurfacePose, FromHiddenToSettled)
{
    const BRECreatorSurfacePose hidden = bre_creator_surface_pose(0), settled = bre_creator_surface_pose(1);
    EXPECT_DOUBLE_EQ(hidden.scale, 0.955);
    EXPECT_EQ(hidden.opacity + hidden.pressure + hidden.settling, 0);
    EXPECT_DOUBLE_EQ(settled.scale, 1);
    // The sum is 3 when each of the three has reached 1.
    EXPECT_DOUBLE_EQ(settled.opacity + settled.pressure + settled.settling, 3);
}

BRECreatorSurfaceContact surface(double progress, double dx, double dy, std::uint32_t seed = 5)
{
    return bre_creator_surface_contact(bre_creator_surface_pose(progress), seed, dx, dy, 107, 48, 16);
}

TEST(SurfaceContact, DotUnderTheCard_IsDrivenOutAndFades)
{
    double driven = 0, visibility = 1;
    // Adding 0.01 a hundred times gives slightly more than 1, so the last round runs at about
    // 0.99, and the dot must be gone by then.
    for (double progress = 0; progress <= 1; progress += 0.01) {
        // The dot lies 27 inside the edge at 107.
        const BRECreatorSurfaceContact contact = surface(progress, 80, 0);
        // Visibility may only fall, apart from rounding; a dot that came back would flicker.
        ASSERT_LE(contact.visibility, visibility + 1e-12) << progress;
        visibility = contact.visibility;
        driven = std::max(driven, contact.advance_x);
        ASSERT_GE(contact.strength, 0);
        ASSERT_LE(contact.strength, 1);
    }
    EXPECT_GT(driven, 25);
    EXPECT_EQ(visibility, 0);
}

TEST(SurfaceContact, WhatTheCardDoesNotTouch_StaysAsItIs)
{
    const auto untouched = [](const BRECreatorSurfaceContact& contact) {
        return contact.advance_x == 0 && contact.advance_y == 0 && contact.strength == 0 && contact.visibility == 1;
    };
    EXPECT_TRUE(untouched(surface(0.3, 0, 0))) << "before the card breaks through";
    EXPECT_TRUE(untouched(surface(0.7, 107 + 0.73, 0))) << "beside the card";
    EXPECT_TRUE(untouched(surface(1, 107 + 0.5, 0))) << "at the edge of a settled card";
    EXPECT_EQ(surface(1, 107, 0).visibility, 0) << "under a settled card";
    EXPECT_GT(surface(0.86, 107.2, 0).advance_x, 0) << "pushed by the edge";
    // The seed varies how far a dot is driven, here for the same place and pose.
    EXPECT_NE(surface(0.6, 50, 0, 1).advance_x, surface(0.6, 50, 0, 2).advance_x);
}

TEST(DwellTarget, HeldCard_HoversOverTheFloorItCoversMost)
{
    const auto target = [](const std::vector<BREDwellCandidate>& candidates) {
        return bre_dwell_target(candidates.data(), candidates.size(), 0, 0, 107, 48);
    };
    const auto at = [](double x, double y, bool stage = false) { return BREDwellCandidate{{x, y, 107, 48}, stage}; };
    EXPECT_EQ(target({at(60, 0), at(30, 0), at(-30, 0)}), 1) << "the first of two equally near";
    // The stage's tile spans -17 to 197 and -18 to 78, so it holds the centre at 0, 0 and wins
    // over the much nearer first floor.
    EXPECT_EQ(target({at(5, 0), at(90, 30, true)}), 1) << "a stage that holds the card's centre";
    // This stage begins at -11, which leaves the centre only 11 inside. That is too little for its
    // precedence, and the nearer floor wins.
    EXPECT_EQ(target({at(5, 0), at(96, 0, true)}), 0) << "the card's centre at the edge of a stage";
    EXPECT_EQ(target({at(105, 0), at(0, 47)}), 2) << "covered by less than 52 percent";
    EXPECT_EQ(target({at(102, 0)}), 0);
    EXPECT_EQ(target({}), 0);
    EXPECT_EQ(bre_dwell_target(nullptr, 3, 0, 0, 107, 48), 3);
    const BREDwellCandidate candidate = at(0, 0);
    // At 40 bytes each, this count just passes 2^63 bytes and is refused before the array is read;
    // the answer is the count itself.
    EXPECT_EQ(bre_dwell_target(&candidate, 0x0333333333333334, 0, 0, 107, 48), 0x0333333333333334);
}

TEST(Shake, StrokesInTime_ShakeAFloor)
{
    // Goes back and forth between two places, five positions in all, starting at second 2.
    const auto shaken = [](double way, double pause) {
        BREShakeAxis axis{};
        for (int i = 0; i <= 4; ++i)
            axis = bre_shake_axis(axis, 300 + (i % 2) * way, 2 + i * pause);
        return bre_floor_shaken(axis);
    };
    EXPECT_TRUE(shaken(60, 0.2));
    EXPECT_TRUE(shaken(-58, 0.2));
    EXPECT_FALSE(shaken(50, 0.1));
    EXPECT_FALSE(shaken(60, 0.33)) << "a pause between strokes";
    // Each pause is short enough, but the four together take 0.92 seconds, against 0.8 in the
    // shakes that count.
    EXPECT_FALSE(shaken(60, 0.23)) << "too slow as a whole";
}

TEST(Shake, LongStroke_CountsOnce)
{
    BREShakeAxis axis{};
    // All steps go the same way, so they stay one stroke whose extreme moves along.
    for (int i = 0; i <= 10; ++i)
        axis = bre_shake_axis(axis, 60 * i, 0.03 * i);
    EXPECT_EQ(axis.strokes, 1);
    EXPECT_EQ(axis.extreme, 600);
}

} // namespace
