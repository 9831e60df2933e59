/*
 * Checks the geometry of the board: how the camera maps between view and board, how large an
 * opened floor becomes, and where new tiles find room. A camera holds a centre and a zoom, and a
 * layout joins it with a viewport to convert points both ways. The searches for free places work
 * on plain rectangles in board units, with the same tile size and gap throughout. A last group
 * compares the rectangle index with a plain search over the same data.
 */
#include "board/layout/CreatorLayout.h"
#include "board/layout/RectIndex.h"

#include <gmock/gmock.h>

#include <random>

using testing::ElementsAre;

namespace {

// Without further arguments the board's origin lies in the middle of the view, and one board unit
// is one point.
CreatorLayout view(double width, double height, double zoom = 1, QPointF center = {})
{
    return {{width, height}, {center, zoom}};
}

QRectF tile(double x, double y) { return CreatorLayout::tileFrame({x, y}); }

/// Tiles that leave no room for another one, so many each way from the origin.
std::vector<QRectF> wall(int columns, int rows)
{
    // Steps of 260 and 130 leave gaps of 46 and 34 between tiles of 214 × 96, far too narrow for
    // another one. A wall(3, 3) has 7 × 7 tiles.
    std::vector<QRectF> tiles;
    for (int row = -rows; row <= rows; ++row)
        for (int column = -columns; column <= columns; ++column)
            tiles.push_back(tile(column * 260, row * 130));
    return tiles;
}

} // namespace

TEST(CreatorCamera, Zoomed_AroundAnAnchor_KeepsWhatLiesUnderIt)
{
    const CreatorLayout before = view(800, 600, 1.3, {40, -70});
    const QPointF anchor(650, 120);
    const CreatorLayout after{before.viewport, before.camera.zoomed(1.4, anchor, before.viewport)};
    // The first argument is a factor on the present zoom, not a new zoom: 1.3 × 1.4 = 1.82.
    EXPECT_DOUBLE_EQ(after.camera.zoom, 1.82);
    EXPECT_NEAR(distance(after.worldPosition(anchor), before.worldPosition(anchor)), 0, 1e-9);

    const CreatorCamera closest{{5, 6}, 2};
    // At zoom 2 nothing is left to enlarge. The centre must then stay too, or zooming on at the
    // limit would push the board sideways.
    EXPECT_EQ(closest.zoomed(1.25, anchor, before.viewport).center, closest.center);
    // Comparisons with NaN are false, so a plain clamp would let it through; it has to end at the
    // lowest zoom instead.
    EXPECT_EQ(CreatorCamera::clamp(std::nan("")), 0.5);
}

TEST(CreatorCamera, Panned_AtAnyZoom_MovesTheBoardWithTheHand)
{
    const CreatorLayout before = view(800, 600, 0.5, {10, 10});
    // The way is in view points: at zoom 0.5 the hand's 30 points are 60 units on the board.
    const CreatorLayout after{before.viewport, before.camera.panned({30, -8})};
    const QPointF point(123, 45);
    EXPECT_EQ(after.position(point) - before.position(point), QPointF(30, -8));
    EXPECT_EQ(after.worldPosition(after.position(point)), point);
}

TEST(CreatorCamera, PixelAligned_OnAFineDisplay_PutsTheOriginOnAWholePixel)
{
    // An odd width puts the middle of the view on half a point, so rounding the centre alone would
    // not be enough.
    const QSizeF viewport(801, 600);
    const CreatorCamera camera{{10.3, -7.7}, 1.7};
    // Multiplied by the display's scale to count in its real pixels, where the alignment has to
    // hold.
    const QPointF origin = CreatorLayout{viewport, camera.pixelAligned(1.5, viewport)}.position({0, 0}) * 1.5;
    EXPECT_NEAR(origin.x(), std::round(origin.x()), 1e-9);
    EXPECT_NEAR(origin.y(), std::round(origin.y()), 1e-9);
    EXPECT_LT(distance(origin / 1.5, CreatorLayout{viewport, camera}.position({0, 0})), 0.5);
}

TEST(CreatorLayout, Overview_OfFloors_ShowsAllAndNeverEnlarges)
{
    const CreatorLayout layout = view(800, 600);
    const auto shown = [&layout](const std::vector<QRectF>& floors) {
        const CreatorCamera camera = layout.overview(floors);
        return std::tuple(camera.center.x(), camera.center.y(), camera.zoom);
    };
    EXPECT_EQ(shown({}), std::tuple(0, 0, 1));
    EXPECT_EQ(shown({tile(300, 40)}), std::tuple(300, 40, 1));
    // The two tiles span 786 + 214 = 1000 units. A zoom of 0.7 makes that 700 of the 800 points
    // and leaves 50 on either side.
    EXPECT_EQ(shown({tile(0, 0), tile(786, 0)}), std::tuple(393, 0, 0.7));
    // A span of 4214 would need a zoom of about 0.17, but the camera stops at 0.5 and stays
    // centred.
    EXPECT_EQ(shown({tile(0, 0), tile(4000, 0)}), std::tuple(2000, 0, 0.5));
}

TEST(CreatorLayout, EditingSize_ByViewAndContent_KeepsItsLimits)
{
    // Heights are the content rounded up plus 55: 300.2 becomes 301 and then 356. Widths follow
    // the view within limits: a text editor keeps 320 even in a view of 300 and is 760 wide in one
    // of 2000, where a visual one gets 1080.
    const struct {
        double width, content;
        bool visual;
        QSizeF expected;
    } cases[] = {
        {1000, 300.2, false, {560, 356}}, {500, 300.2, false, {452, 356}}, {300, 300.2, false, {320, 356}},
        {2000, 176, false, {760, 231}},   {1000, 10, true, {760, 65}},     {2000, 10, true, {1080, 65}},
        {800, 10, true, {730, 65}},
    };
    for (const auto& [width, content, visual, expected] : cases)
        EXPECT_EQ(view(width, 700).editingSize(content, visual), expected) << width;
}

TEST(CreatorLayout, NearPointer_AroundAFloor_ReachesAsFarAtEveryZoom)
{
    const CreatorLayout layout = view(800, 600, 2);
    const QRectF floor = tile(0, 0); // 428 × 192 in the view, around (400, 300)
    // The reach is 128 view points whatever the zoom, taken for each axis separately: this corner
    // point is about 181 away in a straight line and still counts.
    EXPECT_TRUE(layout.nearPointer(QPointF(400 + 214 + 128, 300 - 96 - 128), floor));
    EXPECT_FALSE(layout.nearPointer(QPointF(400 + 214 + 129, 300), floor));
    EXPECT_FALSE(layout.nearPointer(std::nullopt, floor));
}

TEST(CreatorLayout, CanPlace_BesideAFloor_KeepsTheGap)
{
    const std::vector<QRectF> floors{tile(0, 0)};
    // Centres 219 apart leave exactly the gap of 5 between tiles 214 wide, and the limit itself is
    // allowed. Vertically it is 96 + 5 = 101.
    EXPECT_TRUE(CreatorLayout::canPlace({219, 0}, CreatorLayout::tileSize, floors));
    EXPECT_FALSE(CreatorLayout::canPlace({218.9, 0}, CreatorLayout::tileSize, floors));
    EXPECT_TRUE(CreatorLayout::canPlace({0, -101}, CreatorLayout::tileSize, floors));
    EXPECT_TRUE(CreatorLayout::canPlace({0, 0}, CreatorLayout::tileSize, {}));
}

TEST(CreatorLayout, ClearDragCenter_OutOfAFloor_StopsCloseToIt)
{
    const std::vector<QRectF> floors{tile(0, 0)};
    const QPointF freed = CreatorLayout::clearDragCenter({100, 0}, {500, 0}, floors);
    // The way from 100 to 500 is searched in steps of 1/64, or 6.25 points. The centre must reach
    // 219, which 19 steps (218.75) just miss and 20 (225) pass.
    EXPECT_EQ(freed, QPointF(100 + 400 * 20 / 64.0, 0)) << "six halvings of the way";
    EXPECT_EQ(CreatorLayout::clearDragCenter({300, 0}, {500, 0}, floors), QPointF(300, 0)) << "it is free";
    // The other end is blocked as well, so the first point comes back unchanged; callers cannot
    // take the result for a free place.
    EXPECT_EQ(CreatorLayout::clearDragCenter({100, 0}, {-100, 0}, floors), QPointF(100, 0)) << "there is no room";
}

TEST(CreatorLayout, FreePosition_InView_IsTheNearestToTheMiddle)
{
    const CreatorLayout layout = view(1200, 800, 1, {50, 60});
    EXPECT_EQ(layout.freePosition({}), QPointF(50, 60));
    // The search moves in steps of 27.75. Three make 83.25, less than the needed 101, and four
    // make 111.
    EXPECT_EQ(layout.freePosition({tile(50, 60)}), QPointF(50, 60 - 4 * 27.75)) << "above comes before below";
    // Even an empty rectangle keeps the tile off: half its height is 48, which one step does not
    // clear and two do.
    EXPECT_EQ(layout.freePosition({}, {QRectF(50, 60, 0, 0)}), QPointF(50, 60 - 2 * 27.75));
    // One point narrower than a tile, so no place can lie within the view.
    EXPECT_EQ(view(213, 800).freePosition({}), std::nullopt);
    EXPECT_EQ(view(600, 400).freePosition(wall(3, 3)), std::nullopt);
}

TEST(CreatorLayout, FreePosition_OneGapBetweenTheStepsOfTheSearch_IsFound)
{
    const CreatorLayout layout = view(900, 600);
    // The gap from 63 to 287 is a tile plus 5 on either side, so 175 is the one x that fits, and
    // it is no multiple of a search step from the middle.
    std::vector<QRectF> walls{{-450, -300, 513, 600}, {287, -300, 163, 600}}; // 224 points apart
    EXPECT_EQ(layout.freePosition(walls), QPointF(175, 0));
    walls.push_back({63, -100, 224, 200});
    // The third wall reaches up to -100; with the gap of 5 and half a tile of 48 the centre comes
    // to -153.
    EXPECT_EQ(layout.freePosition(walls), QPointF(175, -153)) << "pushed up past the third";
    // The rectangle to avoid overlaps the tile at -153, so the equally distant place below is
    // taken.
    EXPECT_EQ(layout.freePosition(walls, {{100, -290, 10, 100}}), QPointF(175, 153));
}

TEST(CreatorLayout, Spread_AroundAPoint_TakesTheNearestPlacesInView)
{
    const CreatorLayout layout = view(1200, 800);
    EXPECT_THAT(layout.spread(0, {}, {}), ElementsAre());
    // Neighbouring places are 116 apart vertically, a tile and 20, and the one above comes first.
    EXPECT_THAT(layout.spread(3, {10, 20}, {}), ElementsAre(QPointF(10, 20), QPointF(10, -96), QPointF(10, 136)));
    EXPECT_THAT(layout.spread(2, {10, 20}, {tile(10, 20)}), ElementsAre(QPointF(10, -96), QPointF(10, 136)));
    // The place is moved in until the tile, 107 to each side, keeps 12 points to the view's edge
    // at 600.
    EXPECT_THAT(layout.spread(1, {5000, 0}, {}), ElementsAre(QPointF(600 - 107 - 12, 0))) << "brought into view";
}

TEST(CreatorLayout, Spread_MoreTilesThanTheViewHolds_PlacesAllApart)
{
    // Sixty tiles do not fit into either view, and the narrow one does not even hold a single
    // tile, so the places have to continue outside.
    for (const auto& obstacles : {std::vector<QRectF>(), wall(1, 1)}) {
        for (const double width : {700.0, 150.0}) {
            const auto places = view(width, 500).spread(60, {30, 30}, obstacles);
            // Every accepted place joins the obstacles, so each tile is checked against the given
            // ones and those placed before it.
            std::vector<QRectF> taken = obstacles;
            for (const QPointF place : places) {
                EXPECT_TRUE(CreatorLayout::canPlace(place, CreatorLayout::tileSize, taken));
                taken.push_back(CreatorLayout::tileFrame(place));
            }
            EXPECT_EQ(places.size(), 60u);
        }
    }
}

TEST(RectIndex, Touching_AmongRandomRectangles_FindsWhatLookingAtAllFinds)
{
    // A fixed seed keeps the rectangles the same from run to run, so a failure can be repeated.
    std::mt19937 random(7);
    const auto between = [&random](double low, double high) {
        return std::uniform_real_distribution(low, high)(random);
    };
    std::vector<QRectF> rects;
    for (int i = 0; i < 400; ++i)
        rects.emplace_back(between(-3000, 3000), between(-3000, 3000), between(0, 400), between(0, 400));
    // This is rectangle 400, with coordinates beyond the range of any integer type. It must
    // neither disturb the other searches nor get lost itself, which is asked below.
    rects.emplace_back(1e300, -1e300, 10, 10);
    const RectIndex index(rects);

    for (int i = 0; i < 300; ++i) {
        // Every third area has no width, so lines are searched as well as surfaces.
        const QRectF area(between(-3500, 3000), between(-3500, 3000), i % 3 * between(0, 700), between(0, 700));
        std::vector<std::size_t> expected;
        for (std::size_t rect = 0; rect < rects.size(); ++rect)
            if (touches(rects[rect], area))
                expected.push_back(rect);
        // Compares the order too: the index has to return ascending numbers without duplicates.
        EXPECT_EQ(index.touching(area), expected);
    }
    EXPECT_THAT(index.touching({1e300, -1e300, 0, 0}), ElementsAre(400));
    EXPECT_THAT(RectIndex().touching({0, 0, 1, 1}), ElementsAre());
}
