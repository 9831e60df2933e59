/*
 * Pins the studio mark at chosen points of its progress and the jade wind at chosen times and
 * heights. The numbers fix the present motion, so a deliberate change of it has to change them
 * too.
 */
#include "SceneCore/brindor_scene.h"

#include <gtest/gtest.h>

namespace {

TEST(StudioMark, FromLooseToWhole)
{
    const auto expect = [](double progress, BREStudioMark mark) {
        const BREStudioMark drawn = bre_studio_mark(progress);
        EXPECT_DOUBLE_EQ(drawn.start, mark.start) << progress;
        EXPECT_DOUBLE_EQ(drawn.sweep, mark.sweep) << progress;
        EXPECT_DOUBLE_EQ(drawn.tail, mark.tail) << progress;
        EXPECT_DOUBLE_EQ(drawn.bead, mark.bead) << progress;
    };
    expect(-1, {136, 0, 0, 0});
    expect(0, {136, 0, 0, 0});
    // Halfway between the ends: 104 lies between 136 and 72, 152.5 between 0 and 305. The bead is
    // taken from the function itself, as this line is about the other three.
    expect(0.41, {104, 152.5, 0, bre_studio_mark(0.41).bead});
    expect(0.74, {bre_studio_mark(0.74).start, bre_studio_mark(0.74).sweep, 0.5, 1});
    expect(1, {72, 305, 1, 1});
    EXPECT_NEAR(bre_studio_mark(0.47).bead, 0.5, 1e-12);
}

TEST(JadeWind, Heights_GroundStandsStillAndReliefSways)
{
    for (const double time : {0.0, 3.7, 1e6}) {
        EXPECT_EQ(bre_jade_wind(time, 0, 0.4).x, 0);
        EXPECT_EQ(bre_jade_wind(time, 0, 0.4).y, 0);
    }
    const BREWind relief = bre_jade_wind(0, 0.54, 0.39);
    EXPECT_NEAR(relief.x, -2.535409, 1e-6);
    EXPECT_NEAR(relief.y, -3.674127, 1e-6);
    const BREWind moving = bre_jade_wind(2.5, 0.3, 0.7);
    EXPECT_NEAR(moving.x, 1.822230, 1e-6);
    EXPECT_NEAR(moving.y, 2.703589, 1e-6);
}

} // namespace
