/*
 * Checks how a pull on a plate fades, blends into another pull and moves the plate's points and
 * outline. A pull has a direction, a length and the point where the plate is grabbed; a
 * deformation applies it to a rectangle, and the pulled outline draws that rectangle's border.
 * Where the grab lies decides the shape: in the middle the plate stretches as a whole, near the
 * edge it bulges within a limited reach.
 */
#include "board/surface/CreatorDeformation.h"
#include "board/surface/CreatorPulledOutline.h"

#include <gmock/gmock.h>

#include <QPolygonF>

#include <numbers>

using testing::DoubleNear;

namespace {

constexpr QRectF card(-107, -48, 214, 96);

MATCHER_P2(IsNear, x, y, "")
{
    const QPointF point = arg;
    return std::abs(point.x() - x) < 0.01 && std::abs(point.y() - y) < 0.01;
}

} // namespace

TEST(CreatorPull, Released_WhileThePlateDrops_IsGoneAfterAFifth)
{
    const CreatorPull pull{{0, 1}, 20, {3, 4}};
    EXPECT_EQ(pull.released(0), pull);
    EXPECT_EQ(pull.released(0.1), (CreatorPull{{0, 1}, 10, {3, 4}}));
    EXPECT_EQ(pull.released(0.2), std::nullopt);
    EXPECT_EQ((CreatorPull{{0, 1}, 0.05}.released(0)), std::nullopt) << "too short to be seen";
}

TEST(CreatorPull, Blending_TowardsAnother_TurnsAndMovesTheGrab)
{
    const CreatorPull right{{1, 0}, 20, {0, 0}}, down{{0, 1}, 10, {8, 4}}, left{{-1, 0}, 20, {0, 0}};
    EXPECT_EQ(right.blending(down, 1), down);
    // Direction times length is what gets blended: (20, 0) and (-20, 0) meet at (0, 0), which has
    // no direction, so no pull is left.
    EXPECT_EQ(right.blending(left, 0.5), std::nullopt);
    EXPECT_EQ(right.blending(std::nullopt, 1), std::nullopt);
    EXPECT_EQ(right.blending(std::nullopt, 0.25), (CreatorPull{{1, 0}, 15, {0, 0}}));

    const CreatorPull half = right.blending(down, 0.5).value();
    // Halfway between (20, 0) and (0, 10) lies (10, 5), and the direction is that vector brought
    // to length 1.
    EXPECT_THAT(half.direction, IsNear(10 / std::hypot(10, 5), 5 / std::hypot(10, 5)));
    EXPECT_THAT(half.grab, IsNear(4, 2));
}

TEST(CreatorDeformation, Apply_PlateTakenInItsMiddle_StretchesAsAWhole)
{
    const CreatorDeformation stretched({{1, 0}, 10, {0, 0}}, card);
    EXPECT_THAT(stretched.apply({107, 0}), IsNear(117, 0));
    // The shift grows from 0 at the far edge to 10 at the pulled one, so the middle, 107 of 214
    // along, moves by 5.
    EXPECT_THAT(stretched.apply({0, 20}), IsNear(5, 20));
    EXPECT_THAT(stretched.apply({-107, 0}), IsNear(-107, 0));
}

TEST(CreatorDeformation, Apply_PlateTakenAtItsEdge_BulgesThereAlone)
{
    const CreatorDeformation bulged({{1, 0}, 40, {102, 0}}, card);
    EXPECT_THAT(bulged.apply({107, 0}), IsNear(126.6, 0));
    // At 45.12, half the reach of 90.24, the shift is 8.27 of the full 19.6, as (1 - 0.5²)³ = 0.42
    // gives.
    EXPECT_THAT(bulged.apply({107, 45.12}), IsNear(115.27, 45.12));
    EXPECT_THAT(bulged.apply({107 - 90.24, 0}), IsNear(107 - 90.24, 0));

    const CreatorDeformation pushedIn({{-1, 0}, 40, {102, 0}}, card);
    EXPECT_THAT(pushedIn.apply({107, 0}), IsNear(101, 0)) << "glass gives way less when it is pushed in";
}

TEST(CreatorDeformation, LineRange_LinesInAndBesideTheBulge_GivesWhatRunsThroughIt)
{
    const CreatorDeformation bulged({{1, 0}, 40, {102, 0}}, card);
    const auto range = bulged.lineRange({107, -200}, {107, 200}).value();
    // The bulge is centred on the outline at x 107 and not on the grab at 102, so this vertical
    // crosses its full width. The range holds shares of the line: it enters at y -90.24, which is
    // 109.76 of 400 along.
    EXPECT_THAT(range.from, DoubleNear((200 - 90.24) / 400, 1e-9));
    EXPECT_THAT(range.to, DoubleNear((200 + 90.24) / 400, 1e-9));

    EXPECT_FALSE(bulged.lineRange({107 - 90.25, -200}, {107 - 90.25, 200})) << "passes by";
    EXPECT_FALSE(bulged.lineRange({107, 5}, {107, 5})) << "a point";
    EXPECT_FALSE(CreatorDeformation({{1, 0}, 10, {0, 0}}, card).lineRange({107, -200}, {107, 200})) << "no bulge";
}

TEST(CreatorDeformation, Dock_OnTheBulge_TurnsWithTheOutline)
{
    const CreatorDeformation bulged({{1, 0}, 40, {102, 0}}, card);
    const CreatorThreadDock above = bulged.dock({{107, -30}, {1, 0}});
    EXPECT_GT(above.point.x(), 107);
    EXPECT_LT(above.normal.y(), -0.1) << "the bulge falls off towards the corner";
    EXPECT_NEAR(std::hypot(above.normal.x(), above.normal.y()), 1, 1e-9);

    const CreatorThreadDock opposite{{-107, 0}, {-1, 0}};
    EXPECT_THAT(bulged.dock(opposite).point, IsNear(-107, 0));
    EXPECT_THAT(bulged.dock(opposite).normal, IsNear(-1, 0));
    EXPECT_THAT(bulged.dock({{107, 0}, {0, 0}}).normal, IsNear(0, 0)) << "a loose end stays loose";
}

TEST(CreatorPulledOutline, Path_PulledAtItsEdge_FollowsThePullSmoothly)
{
    const CreatorPulledOutline still{.inset = 2};
    EXPECT_EQ(still.path(card).boundingRect(), card.adjusted(2, 2, -2, -2));
    EXPECT_EQ(still.insetBy(3).path(card).boundingRect(), card.adjusted(5, 5, -5, -5));

    const CreatorPulledOutline pulled{CreatorPull{{1, 0}, 40, {102, 0}}};
    const QPolygonF outline = pulled.path(card).toFillPolygon();
    EXPECT_NEAR(outline.boundingRect().right(), 126.6, 0.1);
    EXPECT_NEAR(outline.boundingRect().left(), -107, 0.01);
    EXPECT_TRUE(outline.isClosed());
    for (qsizetype i = 2; i < outline.size(); ++i) {
        const QPointF before = outline[i - 1] - outline[i - 2], after = outline[i] - outline[i - 1];
        // The cross and dot products give the signed angle between two neighbouring segments,
        // whatever their lengths; a smooth outline turns by less than 22.5 degrees at a time.
        const double turn =
            std::atan2(before.x() * after.y() - before.y() * after.x(), QPointF::dotProduct(before, after));
        EXPECT_LT(std::abs(turn), std::numbers::pi / 8) << "a corner at " << outline[i].x() << ", " << outline[i].y();
    }
}
