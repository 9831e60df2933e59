/*
 * Tests how floors and cards act on the dots and threads around them. Most tests put a point at a
 * known distance from the edge of one tile, 107 by 48 in half sizes, and compare the answer with a
 * smoothstep of that distance over the reach of the force. Obstacles, margins and bad arrays
 * follow on the same tile.
 */
#include "SceneCore/brindor_scene.h"
#include "SceneCore/creator_footprint.h"
#include "SceneCore/smoothstep.h"

#include <cmath>
#include <gtest/gtest.h>
#include <random>
#include <vector>

namespace {

constexpr BRECreatorFootprint tile{0, 0, 107, 48};

TEST(Footprint, WaysAcrossTheBoard_TouchAFloorWhereTheirPointsDo)
{
    // The fixed seed repeats the same ways in each run.
    std::mt19937 random(3);
    std::uniform_real_distribution<double> place(-200, 200);
    int touched = 0, missed = 0;
    for (int i = 0; i < 3000; ++i) {
        const creator::Vector start{place(random), place(random)}, end{place(random), place(random)};
        double nearest = 1e9;
        // Walks the way in 500 steps. The longest way, corner to corner of the square, is 566
        // long, so its points lie up to 1.13 apart.
        for (double way = 0; way <= 1; way += 0.002) {
            const creator::Vector point = start + way * (end - start);
            nearest = std::min(nearest, creator::nearness(point, tile.half_width, tile.half_height).distance);
        }
        // The distance is negative inside the tile, so a value near 0 means that the way runs
        // along an edge or just clips a corner.
        if (std::abs(nearest) < 0.5)
            continue; // a graze, which the sampled points may miss
        const bool touches = creator::intersects(tile, start, end);
        ASSERT_EQ(touches, nearest < 0) << start.x << ' ' << start.y << " to " << end.x << ' ' << end.y;
        ++(touches ? touched : missed);
    }
    // Without enough ways of both kinds, an answer that is always the same could pass.
    EXPECT_GT(touched, 500);
    EXPECT_GT(missed, 500);
}

TEST(Attraction, DotsBesideACard_AreDrawnToItsEdge)
{
    // The dot stands 16 beyond the edge of a reach of 126, and the pull of at most 10 points back
    // to the card, hence the minus.
    const double strength = smoothstep(1 - 16 / 126.0);
    const BRECreatorPull right = bre_creator_attraction(107 + 16, 5, 107, 48);
    EXPECT_DOUBLE_EQ(right.x, -10 * strength);
    EXPECT_DOUBLE_EQ(right.y, 0);
    EXPECT_DOUBLE_EQ(right.strength, strength);

    // 20 beyond both edges, the nearest point is the corner itself, so the pull runs diagonally
    // with equal parts.
    const BRECreatorPull corner = bre_creator_attraction(-107 - 20, -48 - 20, 107, 48);
    EXPECT_GT(corner.x, 0);
    EXPECT_DOUBLE_EQ(corner.x, corner.y);

    // A dot under the card feels nothing, and neither does one exactly at the end of the reach.
    EXPECT_EQ(bre_creator_attraction(100, 5, 107, 48).strength, 0);
    EXPECT_EQ(bre_creator_attraction(107 + 126, 5, 107, 48).x, 0);
}

TEST(EdgeGrip, HeldCard_TakesTheDotsBehindIt)
{
    // The card is always pulled 20 to the right, so the dot at -117 lies 10 behind its trailing
    // edge.
    const auto grip = [](double dx, double reach, double release) {
        return bre_creator_edge_grip(dx, 0, 107, 48, 20, 0, reach, release);
    };
    const BRECreatorPull behind = grip(-117, 0, 0);
    EXPECT_NEAR(behind.x, 20 * 0.63 * smoothstep(1 - 10 / 66.0), 1e-12);
    EXPECT_EQ(behind.y, 0);
    // The release scales the grip down evenly: half released, half the movement.
    EXPECT_NEAR(grip(-117, 0, 0.5).x, behind.x / 2, 1e-12);
    EXPECT_EQ(grip(117, 0, 0).x, 0) << "in front of the card";
    EXPECT_EQ(grip(-117, 200, 0).x, 0) << "torn off";
    EXPECT_EQ(grip(-117, 0, 1).strength, 0) << "let go";
    EXPECT_EQ(grip(-100, 0, 0).strength, 0) << "under the card";
    EXPECT_EQ(bre_creator_edge_grip(-117, 0, 107, 48, 0, 0, 0, 0).strength, 0) << "not pulled";
}

BRECreatorContactDot contact(double x, double y, BRECreatorContactForce force,
                             const std::vector<BRECreatorFootprint>& obstacles = {})
{
    return bre_creator_contact_dot(obstacles.data(), obstacles.size(), x, y, tile, force);
}

TEST(ContactDot, RestingFloor_TonesTheDotsAlongItsEdge)
{
    // 13 is half of the reach of 26, where smoothstep gives 0.5. Above the floor only 0.36 of the
    // tone is left.
    const BRECreatorContactForce resting{.tone = 1};
    const BRECreatorContactDot below = contact(0, 48 + 13, resting), above = contact(0, -48 - 13, resting);
    EXPECT_DOUBLE_EQ(below.tone, 0.5);
    EXPECT_DOUBLE_EQ(above.tone, 0.5 * 0.36);
    EXPECT_EQ(below.y, 0);
    EXPECT_EQ(contact(0, 48 + 26, resting).tone, 0);
    EXPECT_EQ(contact(0, 40, resting).tone, 0);
}

TEST(ContactDot, EachForce_MovesTheDotItsWay)
{
    // The dot stands 10 beyond the edge, and pressure reaches 54.
    const double near = smoothstep(1 - 10 / 54.0);
    const BRECreatorContactDot pressed = contact(117, 0, {.pull = 1});
    EXPECT_NEAR(pressed.x, 7 * near, 1e-12);
    EXPECT_NEAR(pressed.y, 4.5 * near, 1e-12);
    EXPECT_NEAR(pressed.compression, near, 1e-12);

    const BRECreatorContactDot attracted = contact(107 + 60, 0, {.attract = 1});
    EXPECT_NEAR(attracted.x, bre_creator_attraction(107 + 60, 0, 107, 48).x, 1e-12);
    // 60 is past the 54 of pressure but within the 126 of attraction, so the two forces must keep
    // separate reaches.
    EXPECT_EQ(contact(107 + 60, 0, {.pull = 1}).x, 0) << "beyond the reach of pressure";

    EXPECT_NEAR(contact(117, 0, {.press = 1}).x, 12 * smoothstep(1 - 10 / 46.0), 1e-12);
    // The dot is only 3 outside the edge; a step back of at most 2 leaves it 1 outside.
    EXPECT_GE(contact(107 + 3, 0, {.press = -5}).x, -2) << "never back under the floor";
    EXPECT_LE(contact(117, 0, {.pull = 9, .tone = 1, .press = 9}).tone, 1);
}

TEST(ContactDot, FloorInTheWay_LeavesOnlyTheTone)
{
    const BRECreatorContactForce force{.pull = 1, .tone = 1};
    const auto moves = [&](const BRECreatorFootprint& other) {
        // The first obstacle lies far below, so the second one, which must be looked at too,
        // decides the answer.
        const BRECreatorContactDot dot = contact(107 + 20, 0, force, {{0, 500, 107, 48}, other});
        EXPECT_GT(dot.tone, 0);
        return dot.x != 0;
    };
    EXPECT_TRUE(moves({107 + 20 + 150, 0, 107, 48})) << "far beyond the dot";
    // Covers 113 to 121, between the edge at 107 and the dot at 127.
    EXPECT_FALSE(moves({107 + 10, 0, 4, 40})) << "between the floor and the dot";
    // Begins at 129, just beyond the dot, which would be pushed nearly 5 to the right and end up
    // under it.
    EXPECT_FALSE(moves({107 + 20 + 2 + 107, 0, 107, 48})) << "where the dot would go";
    EXPECT_TRUE(moves({107 + 20, 120, 107, 48})) << "beside the way";
    // Null, or a count too large for memory, is taken as no obstacles, so the dot still moves.
    EXPECT_GT(bre_creator_contact_dot(nullptr, 3, 127, 0, tile, force).x, 0);
    EXPECT_GT(bre_creator_contact_dot(&tile, SIZE_MAX, 127, 0, tile, force).x, 0);
}

TEST(Overlaps, TilesCloserThanTheMargin)
{
    const BRECreatorFootprint a{0, 0, 50, 50};
    // The half widths fill 100 of the distance: a gap of 4 is under the margin, while a gap of
    // exactly 5 is enough.
    EXPECT_TRUE(bre_creator_overlaps(a, {104, 0, 50, 50}, 5));
    EXPECT_FALSE(bre_creator_overlaps(a, {105, 0, 50, 50}, 5));
    EXPECT_FALSE(bre_creator_overlaps(a, {0, -105, 50, 50}, 5));
}

TEST(ThreadPressures, FloorsOnBothSides_AddTheirStrongestPushes)
{
    // The first two floors end 12 and 14 above the first point, the third begins 22 below it, and
    // the last is far from both points. Only the stronger push of the upper two counts; adding
    // both would make the sum too large.
    const std::vector<BRECreatorFootprint> floors{
        {0, -60, 107, 48}, {0, -62, 107, 48}, {0, 70, 107, 48}, {900, 0, 107, 48}};
    const std::vector<double> points{0, 0, 400, 0};
    // Starts at 7 so that a 0 in the result is known to have been written.
    std::vector<double> pressures(2, 7);
    ASSERT_TRUE(bre_thread_pressures(floors.data(), floors.size(), points.data(), 2, pressures.data(), 0, 1));
    const double down = bre_thread_pressure(0, -60, 107, 48, 0, 0, 0, 1),
                 up = bre_thread_pressure(0, 70, 107, 48, 0, 0, 0, 1);
    EXPECT_NEAR(down, 14 * smoothstep(14 / 36.0), 1e-12);
    EXPECT_NEAR(up, -14 * smoothstep(4 / 36.0), 1e-12);
    EXPECT_DOUBLE_EQ(pressures[0], down + up);
    EXPECT_EQ(pressures[1], 0);
    EXPECT_EQ(bre_thread_pressure(0, 0, 107, 48, 5, 0, 0, 1), 0) << "in the core of the floor";
}

TEST(ThreadPressures, MissingArray_WritesNothing)
{
    const double point[2]{};
    double pressure = 7;
    // No points is no error: the answer is true and the 7 stays.
    EXPECT_TRUE(bre_thread_pressures(&tile, 0, point, 0, &pressure, 0, 1));
    EXPECT_FALSE(bre_thread_pressures(nullptr, 0, point, 1, &pressure, 0, 1));
    EXPECT_FALSE(bre_thread_pressures(&tile, 1, nullptr, 1, &pressure, 0, 1));
    EXPECT_FALSE(bre_thread_pressures(&tile, 1, point, 1, nullptr, 0, 1));
    // 2^58 floors of 32 bytes make 2^63 bytes, one more than a signed 64-bit size can hold. Below,
    // 2^59 points of 16 bytes do the same.
    EXPECT_FALSE(bre_thread_pressures(&tile, 0x0400000000000000, point, 1, &pressure, 0, 1));
    EXPECT_FALSE(bre_thread_pressures(&tile, 1, point, 0x0800000000000000, &pressure, 0, 1));
    EXPECT_EQ(pressure, 7);
    // With a point but no floors the pressure is written, as 0.
    EXPECT_TRUE(bre_thread_pressures(&tile, 0, point, 1, &pressure, 0, 1));
    EXPECT_EQ(pressure, 0);
}

} // namespace
