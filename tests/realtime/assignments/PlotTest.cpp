/*
 * Checks how a plot is laid out on a grid of 4096 by 4096 units whose rows grow downwards. Most
 * tests go through plot(), which puts the origin in the middle, and compare the ticks, sampled
 * points and limits that check() gives; turning_points() is also tested alone.
 */
#include "realtime/assignments/subjects/Plot.h"

#include <gmock/gmock.h>

using namespace testing;
using namespace assignments::subjects::plot;
using assignments::subjects::Real;

namespace {

Plot plot(std::optional<std::string> expression, std::uint16_t scale = 128)
{
    return {.origin = {2048, 2048}, .scale = scale, .expression = std::move(expression)};
}

} // namespace

TEST(Plot, Check_WithoutExpression_GivesTheTicksOnTheGrid)
{
    const Graph graph = check(plot({})).value();
    // 2048 / 128 is 16 steps to the left, which ends exactly on column 0. To the right, 16 would
    // fall on column 4096, just off the grid, so the ticks stop at 15. Vertically it is the other
    // way round, as row 0 is the top.
    EXPECT_EQ(graph.x_ticks.front().value, -16);
    EXPECT_EQ(graph.x_ticks.front().position.value, 0);
    EXPECT_EQ(graph.x_ticks.back().value, 15);
    EXPECT_EQ(graph.y_ticks.front().value, -15);
    EXPECT_EQ(graph.y_ticks.back().value, 16);
    EXPECT_EQ(graph.y_ticks.back().position.value, 0);
    EXPECT_FALSE(graph.points);
}

TEST(Plot, Check_VertexBetweenTwoSamples_IsAPointOfTheGraph)
{
    const auto line = check(plot("x")).value().points.value();
    EXPECT_EQ(line.size(), 513); // every eighth column and the last one; the origin is one of them
    EXPECT_EQ(line[256], (Place{Real{2048}, Real{2048}}));

    // The vertex of (x - 0.3)² - 2 lies in column 2048 + 0.3 · 128, and takes the place of the sample at 2088.
    const auto parabola = check(plot("(x-0.3)^2-2")).value().points.value();
    EXPECT_EQ(parabola.size(), 513);
    // Rows grow downwards, so the lowest point of the graph has the largest second coordinate.
    const auto vertex = std::ranges::max(parabola, {}, [](const Place& place) { return place[1]; });
    EXPECT_NEAR(vertex[0].value, 2086.4, 1e-6);
    EXPECT_NEAR(vertex[1].value, 2048 + 2 * 128, 1e-6);
    const auto has_column = [&](double x) {
        return std::ranges::any_of(parabola, [&](const Place& place) { return place[0].value == x; });
    };
    EXPECT_TRUE(has_column(2080));
    EXPECT_FALSE(has_column(2088));
}

TEST(Plot, TurningPoints_OfTheFourthDegree_AreFoundInOrder)
{
    // Coefficients start with the constant: this is x^4 - 2x^2, whose derivative 4x^3 - 4x
    // vanishes at the three places.
    const double quartic[] = {0, 0, -2, 0, 1, 0, 0, 0, 0}; // turns at -1, 0 and 1
    EXPECT_THAT(turning_points(quartic, -3, 2.5),
                ElementsAre(DoubleNear(-1, 1e-9), DoubleNear(0, 1e-9), DoubleNear(1, 1e-9)));
    EXPECT_THAT(turning_points(quartic, 0.5, 2.5), ElementsAre(DoubleNear(1, 1e-9)));
    // Two coefficients give at most a straight line, which does not turn.
    EXPECT_THAT(turning_points(std::span(quartic).first(2), -3, 2.5), IsEmpty());
}

TEST(Plot, Check_OutsideTheGrid_GivesNothing)
{
    // The scale may run from 32 to 4095, both included.
    EXPECT_TRUE(check(plot({}, 32)));
    EXPECT_TRUE(check(plot({}, 4095)));
    EXPECT_FALSE(check(plot({}, 31)));
    EXPECT_FALSE(check(plot({}, 4096)));
    EXPECT_FALSE(check({.origin = {4096, 0}, .scale = 128}));
    EXPECT_FALSE(check({.origin = {0, 0}, .scale = 128, .probe = assignments::subjects::Point{0, 4096}}));
}
