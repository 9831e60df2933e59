/*
 * Checks the shape of a single thread, from its docks on the card outlines to the curve between
 * them. A curve is built from two docks and hangs a little; avoid() then bends it around cards in
 * its way and splits it into many short pieces. Points are asked for by their share of the length.
 * The tests build most curves with a helper that puts both ends at the same height, so a sag or a
 * push shows directly in y, which grows downwards.
 */
#include "board/routes/CreatorThreadCurve.h"

#include <gmock/gmock.h>

#include <numbers>

using testing::Each;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

MATCHER_P2(IsNear, x, y, "")
{
    const QPointF point = arg;
    return std::abs(point.x() - x) < 0.05 && std::abs(point.y() - y) < 0.05;
}

/// From a card on the left to a card on the right.
CreatorThreadCurve thread(double length, const std::vector<QRectF>& obstacles = {})
{
    CreatorThreadCurve curve({{0, 0}, {1, 0}}, {{length, 0}, {-1, 0}});
    curve.avoid(obstacles);
    return curve;
}

} // namespace

TEST(CreatorThreadDock, On_AnglesAroundACard_LieOnItsRoundedOutline)
{
    const QRectF card(-107, -48, 214, 96);
    const struct {
        double angle;
        QPointF point, normal;
    } cases[] = {
        {0, {107, 0}, {1, 0}},
        {0.2, {107, 21.69}, {1, 0}},
        {0.35, {105.6, 38.54}, {0.912, 0.409}},
        {0.5, {87.86, 48}, {0, 1}},
        {std::numbers::pi / 2, {0, 48}, {0, 1}},
        {std::numbers::pi, {-107, 0}, {-1, 0}},
        {-std::numbers::pi / 2, {0, -48}, {0, -1}},
        {0.35 - std::numbers::pi, {-105.6, -38.54}, {-0.912, -0.409}},
    };
    for (const auto& [angle, point, normal] : cases) {
        const auto dock = CreatorThreadDock::on(card, angle);
        EXPECT_THAT(dock.point, IsNear(point.x(), point.y())) << angle;
        EXPECT_THAT(dock.normal, IsNear(normal.x(), normal.y())) << angle;
    }
}

TEST(CreatorThreadCurve, Construction_NothingInTheWay_HangsALittle)
{
    const CreatorThreadCurve far = thread(1000), near = thread(100);
    ASSERT_THAT(far.pieces(), SizeIs(2));
    EXPECT_THAT(far.pieces()[0].end, IsNear(500, 45));
    EXPECT_THAT(far.pieces()[0].first, IsNear(95, 0)) << "half of the handle of 190";
    // The sag grows more slowly than the distance: ten times as far apart, the thread hangs about
    // four times as low.
    EXPECT_THAT(near.pieces()[0].end, IsNear(50, 11));

    EXPECT_THAT(far.point(0.5), IsNear(500, 45));
    EXPECT_THAT(far.point(0), IsNear(0, 0));
    EXPECT_THAT(far.point(1), IsNear(1000, 0));
    EXPECT_GT(far.length(), 1000);
}

TEST(CreatorThreadCurve, Construction_TooShortToBeSeen_HasNoWay)
{
    const CreatorThreadCurve curve = thread(0.005);
    EXPECT_THAT(curve.pieces(), IsEmpty());
    EXPECT_EQ(curve.length(), 0);
    // Without pieces there is no length to take a share of, so any share gives the end.
    EXPECT_EQ(curve.point(0.3), curve.end().point);
    EXPECT_THAT(curve.placementZones(), IsEmpty());
}

TEST(CreatorThreadCurve, Construction_CardInTheWay_GivesWayWithoutABend)
{
    const QRectF below(220, 40, 200, 100), far(220, 90, 200, 100);
    EXPECT_THAT(thread(640, {far}).pieces(), SizeIs(2)) << "it doesn't reach the thread";
    // The region is asked of the thread before it gives way, and it has to touch a card that can
    // push the thread.
    EXPECT_FALSE(thread(640).obstacleRegion().intersects(far));
    EXPECT_TRUE(thread(640).obstacleRegion().intersects(below));

    const CreatorThreadCurve curve = thread(640, {below});
    ASSERT_THAT(curve.pieces(), SizeIs(56));
    // The number of pieces doesn't grow in step with the length: twice the distance gives 80
    // instead of 56.
    EXPECT_THAT(thread(1280, {{500, 50, 200, 100}}).pieces(), SizeIs(80));
    EXPECT_LT(curve.point(0.5).y(), thread(640).point(0.5).y() - 3) << "pushed up";
    EXPECT_EQ(curve.pieces().front().start, curve.start().point);
    EXPECT_THAT(curve.pieces().back().end, IsNear(640, 0));
    for (std::size_t i = 1; i < curve.pieces().size(); ++i) {
        const auto &before = curve.pieces()[i - 1], &after = curve.pieces()[i];
        EXPECT_THAT(before.end, IsNear(after.start.x(), after.start.y()));
        const QPointF in = before.end - before.second, out = after.first - after.start;
        // The handles on both sides of a joint must point the same way, within 0.02 radians or
        // about one degree. The plain difference of angles will do because the thread runs to the
        // right, far from where atan2 jumps between -π and π.
        EXPECT_NEAR(std::atan2(in.y(), in.x()), std::atan2(out.y(), out.x()), 0.02) << "between pieces " << i;
    }
}

TEST(CreatorThreadCurve, Point_SharesOfTheLength_LieEvenlyApart)
{
    const CreatorThreadCurve curve = thread(640, {{220, 40, 200, 100}});
    for (int i = 0; i < 20; ++i) {
        const QPointF way = curve.point((i + 1) / 20.0) - curve.point(i / 20.0);
        // Shares count along the length and not by the parameter of a piece, so 20 equal steps are
        // equally long however the pieces are divided. The straight way falls slightly short of
        // the curve, hence the tolerance.
        EXPECT_NEAR(std::hypot(way.x(), way.y()), curve.length() / 20, 0.3) << i;
    }
}

TEST(CreatorThreadCurve, PlacementZones_RoutedThread_CoverItsWayAndTheDirectOne)
{
    const auto covers = [](const std::vector<QRectF>& zones, QPointF point) {
        return std::any_of(zones.begin(), zones.end(), [point](const QRectF& zone) { return zone.contains(point); });
    };
    const CreatorThreadCurve direct = thread(640), routed = thread(640, {{220, 40, 200, 100}});
    const auto zones = routed.placementZones();
    for (const double share : {0.0, 0.25, 0.5, 0.75, 1.0}) {
        EXPECT_TRUE(covers(zones, routed.point(share))) << share;
        // The zones also cover the way the thread would take with nothing in between, although it
        // now runs above it.
        EXPECT_TRUE(covers(zones, direct.point(share))) << share;
    }
    EXPECT_THAT(direct.placementZones(), SizeIs(2 * 28)) << "a piece has 28 zones at most";
    EXPECT_THAT(thread(100).placementZones(), SizeIs(2 * 5));
}
