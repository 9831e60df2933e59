/*
 * Checks the scale of an estimate question: the step of its slider and the values the slider
 * reports. A step is either given and examined or, for NaN, chosen; NaN as a result means refusal.
 * Values are then moved to the steps, counted from the lower bound.
 */
#include "SceneCore/brindor_scene.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

TEST(EstimateStep, GivenOrChosen_ReachesTheTarget)
{
    // A chosen step is a power of ten that reaches the target: 0.37 needs 0.01 and 0.375 needs
    // 0.001. A given step of 7 passes 250 at 245 and 252, so it needs some tolerance or an
    // interval. Step 3 is fine for the target 10, though its multiples go from 9 to 12, because 10
    // is the upper bound.
    struct {
        double lower, upper, target, step;
        int tolerance;
        bool interval;
        double result;
    } const cases[] = {
        {0, 1000, 250, NAN, 0, false, 1},     {0, 1000, 250, 7, 0, false, NAN},
        {0, 1000, 250, 7, 2, false, 7},       {0, 1000, 250, 7, 0, true, 7},
        {0, 1000, 250, 7, 101, false, NAN},   {0, 1000, 250.5, NAN, 0, false, 0.1},
        {0, 10, 3, NAN, 0, false, 1},         {0, 1, 0.37, NAN, 0, false, 0.01},
        {0, 1, 0.375, NAN, 0, false, 0.001},  {0, 0.001, 0.00025, NAN, 0, false, 0.00001},
        {0, 10, 10, 3, 0, false, 3},          {0, 10, 5, 11, 0, true, NAN},
        {0, 10, 5, -1, 0, true, NAN},         {0, 10, 5, 1e-300, 0, true, NAN},
        {0, 10, 11, NAN, 0, true, NAN},       {5, 5, 5, NAN, 0, false, NAN},
        {0, INFINITY, 5, NAN, 0, false, NAN}, {NAN, 1, 1, NAN, 0, false, NAN},
    };
    for (const auto& [lower, upper, target, step, tolerance, interval, result] : cases) {
        const double chosen = bre_estimate_step(tolerance, interval, lower, upper, step, target);
        EXPECT_TRUE(chosen == result || (std::isnan(chosen) && std::isnan(result)))
            << chosen << " instead of " << result << " for " << target << " within " << lower << " to " << upper;
    }
}

TEST(EstimateTick, ValuesOfASlider_LoseTheDigitsThatNobodySet)
{
    EXPECT_EQ(bre_estimate_tick(0, 1, 0.1, 0.1 + 0.2), 0.3);
    EXPECT_EQ(bre_estimate_tick(0.25, 9, 0.5, 0.75000000001), 0.75);
    EXPECT_EQ(bre_estimate_tick(0, 10, 1, 2.5), 2) << "a half goes to the even number";
    EXPECT_EQ(bre_estimate_tick(-1, 1, 1e-7, 0.12345678), 0.1234568);
    // The steps lie at 8.25 and 9.25, and the latter is cut to the bound 9.
    EXPECT_EQ(bre_estimate_tick(0.25, 9, 1, 8.999), 9);
    EXPECT_EQ(bre_estimate_tick(0, 1.05, 0.1, 1.05), 1.05) << "the bounds stay as they are";
    // A value outside the bounds comes back unchanged.
    EXPECT_EQ(bre_estimate_tick(0, 1, 0.1, 7.77), 7.77);
    EXPECT_TRUE(std::isnan(bre_estimate_tick(0, 1, 0.1, NAN)));
    EXPECT_EQ(bre_estimate_tick(-1e308, 1e308, 5e-324, 1e300), 1e300);
}

} // namespace
