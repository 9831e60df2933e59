/*
 * Opens and closes floors in small arrangements and checks where the others are shown meanwhile. A
 * retarget sets the new sizes and takes what is shown at that time as its start, a presentation
 * reads a floor at a given progress, and finishing drops the start so that any progress shows the
 * end. Stored positions are passed in with each question and stay unchanged; the expansion adds
 * just the displacement.
 */
#include "board/layout/CreatorFloorExpansion.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

using Expansion = CreatorFloorExpansion;

// A closed tile measures 214 × 96, so opening to this size adds 173 on the left and right and 130
// above and below.
constexpr QSizeF editor(560, 356);

/// Floors with the ids 1, 2, 3 …
QList<ProjectFloor> floorsAt(const std::vector<QPointF>& positions)
{
    // Each id is the list's size before the append plus one, so index 1 in the results below
    // belongs to floor 2.
    QList<ProjectFloor> floors;
    for (const QPointF position : positions)
        floors.append({.id = floors.size() + 1, .position = position});
    return floors;
}

// Centres in the order of the floors. Progress 0 is the start of the change, 1 its settled end.
std::vector<QPointF> shown(const Expansion& expansion, const QList<ProjectFloor>& floors, double progress = 1)
{
    std::vector<QPointF> centers;
    for (const ProjectFloor& floor : floors)
        centers.push_back(expansion.presentation(floor.id, floor.position, progress).center);
    return centers;
}

// Opens the given floors on a fresh expansion and returns the settled centres, so no earlier
// change plays a part.
std::vector<QPointF> opened(const std::vector<QPointF>& positions, Expansion::Sizes sizes,
                            std::optional<qint64> anchor = {})
{
    Expansion expansion;
    const auto floors = floorsAt(positions);
    expansion.retarget(std::move(sizes), anchor, floors);
    return shown(expansion, floors);
}

} // namespace

TEST(CreatorFloorExpansion, Retarget_OneOpened_PushesItsNeighboursAway)
{
    // Neighbours keep a gap of 5: closed tiles may be 219 apart sideways or 101 vertically. With
    // floor 2 opened that becomes 219 + 173 = 392 and 101 + 130 = 231.
    const double aside = (560 - 214) / 2, below = (356 - 96) / 2;
    EXPECT_THAT(opened({{-219, 0}, {0, 0}, {219, 0}}, {{2, editor}}),
                ElementsAre(QPointF(-219 - aside, 0), QPointF(0, 0), QPointF(219 + aside, 0)));
    // The floor at 200 moves just 31 points to 231, and the one at 900 is already far enough away
    // to stay.
    EXPECT_THAT(opened({{100, -101}, {0, 0}, {0, 200}, {0, 900}}, {{2, editor}}),
                ElementsAre(QPointF(100, -101 - below), QPointF(0, 0), QPointF(0, 101 + below), QPointF(0, 900)))
        << "vertically, and only as far as needed";
    // Both offsets of floor 2 are 1.5 tile sizes plus the gap, so the tie goes sideways, to 392.
    // Floor 3 is 1.6 tile heights away, which makes the vertical axis win: its x of 326 stays and
    // its y becomes -231.
    EXPECT_THAT(opened({{0, 0}, {214 * 1.5 + 5, 96 * 1.5 + 5}, {214 * 1.5 + 5, -96 * 1.6 - 5}}, {{1, editor}}),
                ElementsAre(QPointF(0, 0), QPointF(219 + aside, 149), QPointF(326, -101 - below)))
        << "diagonally along the axis on which they are farther apart, and sideways where both are the same";
}

TEST(CreatorFloorExpansion, Retarget_SeveralOpened_LetsTheAnchorStay)
{
    const std::vector<QPointF> row{{0, 0}, {219, 0}, {438, 0}};
    const Expansion::Sizes sizes{{1, editor}, {3, editor}};
    // Each step between an opened floor and the closed one beside it is 392, counted from the
    // anchor: 438, 46, -346. Without a usable anchor, floor 1 keeps its place instead and the row
    // grows to the right.
    EXPECT_THAT(opened(row, sizes, 3), ElementsAre(QPointF(438 - 2 * 392, 0), QPointF(438 - 392, 0), QPointF(438, 0)));
    EXPECT_THAT(opened(row, sizes), ElementsAre(QPointF(0, 0), QPointF(392, 0), QPointF(784, 0)));
    EXPECT_THAT(opened(row, sizes, 2), ElementsAre(QPointF(0, 0), QPointF(392, 0), QPointF(784, 0)))
        << "an anchor that is not opened";
}

TEST(CreatorFloorExpansion, Blend_OverTime_SettlesOnItsTarget)
{
    EXPECT_EQ(Expansion::blend(0), 0);
    EXPECT_EQ(Expansion::blend(0.34), 0.5);
    EXPECT_EQ(Expansion::blend(0.68), 1);
    // The blend does not simply rise. It reaches 1 at 0.68, dips to 0.976 at 0.84 and comes back
    // to 1, so code must not take the first 1 for the end of the change.
    EXPECT_DOUBLE_EQ(Expansion::blend(0.84), 0.976);
    EXPECT_EQ(Expansion::blend(1.5), 1);
}

TEST(CreatorFloorExpansion, Retarget_DuringAChange_StartsFromWhatIsShown)
{
    const auto floors = floorsAt({{0, 0}, {219, 0}, {5000, 0}});
    Expansion expansion;
    expansion.retarget({{1, editor}}, 1, floors, 100);
    EXPECT_EQ(shown(expansion, floors, 0).at(1), QPointF(219, 0));
    const auto before = expansion.presentation(1, {}, 0.5);
    const double pushed = shown(expansion, floors, 0.5).at(1).x();
    EXPECT_GT(pushed, 219);

    // Half the duration after the start matches the progress of 0.5 read above. The closing then
    // has to begin with that size and that displacement, or the floors would jump.
    expansion.retarget({}, {}, floors, 100 + Expansion::duration / 2);

    EXPECT_EQ(expansion.presentation(1, {}, 0).size, before.size);
    EXPECT_NEAR(shown(expansion, floors, 0).at(1).x(), pushed, 1e-6);
    EXPECT_EQ(expansion.contentSize(1), before.size) << "until it is closed";
    // Floor 2 was pushed but never opened, so its content keeps the size of a tile while it moves.
    // Floor 3 is too far away to take part and has none.
    EXPECT_EQ(expansion.contentSize(2), CreatorLayout::tileSize);
    EXPECT_EQ(expansion.contentSize(3), std::nullopt);
    // The sign tells the direction of the edge: negative for the shrinking floor 1, positive for
    // floor 2 on its way back, and zero for a floor at rest.
    EXPECT_LT(expansion.edgeMotion(1, 0.3), 0);
    EXPECT_GT(expansion.edgeMotion(2, 0.3), 0);
    EXPECT_EQ(expansion.edgeMotion(3, 0.3), 0);

    expansion.finish();
    EXPECT_EQ(expansion.startedAt(), std::nullopt);
    // After finishing, even progress 0 shows the end, the same as an expansion that never changed.
    EXPECT_EQ(shown(expansion, floors, 0), shown({}, floors));
    EXPECT_EQ(expansion.contentSize(1), std::nullopt);
}

TEST(CreatorFloorExpansion, Retarget_NewFloorWithAnOrigin_ComesFromThere)
{
    const auto floors = floorsAt({{0, 0}, {300, 0}});
    Expansion expansion;
    // The last argument gives floor 2 a starting point other than its home, which applies to
    // progress 0 and is gone at progress 1.
    expansion.retarget({}, {}, floors, 0, {{2, QPointF(40, 50)}});
    EXPECT_THAT(shown(expansion, floors, 0), ElementsAre(QPointF(0, 0), QPointF(40, 50)));
    EXPECT_THAT(shown(expansion, floors, 1), ElementsAre(QPointF(0, 0), QPointF(300, 0)));
    // The swept frame has to hold the tile at both ends of the way.
    const QRectF way = expansion.sweptFrame(2, {300, 0});
    EXPECT_TRUE(way.contains(CreatorLayout::tileFrame({40, 50})) && way.contains(CreatorLayout::tileFrame({300, 0})));
}

TEST(CreatorFloorExpansion, Amount_OfAnOpeningFloor_FollowsTheChange)
{
    const auto floors = floorsAt({{0, 0}, {219, 0}});
    Expansion expansion;
    expansion.retarget({{1, editor}}, 1, floors, 0);
    EXPECT_EQ(expansion.amount(1, 0), 0);
    // The amount follows the same curve as the blend, which is at one half for 0.34.
    EXPECT_EQ(expansion.amount(1, 0.34), 0.5);
    EXPECT_EQ(expansion.amount(1, 1), 1);
    EXPECT_EQ(expansion.amount(2, 1), 0);
    // The content already has its full size at the start of the opening; it does not grow along
    // with the frame.
    EXPECT_EQ(expansion.contentSize(1), editor);
    EXPECT_GT(expansion.edgeMotion(1, 0.3), 0);
    expansion.finish();
    EXPECT_EQ(expansion.amount(1, 0), 1);
}
