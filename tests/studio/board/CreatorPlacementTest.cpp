/*
 * Checks where floors may be put down and what a dragged card, a selection frame or a connection
 * meets on the way. A placement is made from the floors and an expansion, so it knows each floor's
 * stored position as well as where it is shown while others are open. Most checks need both,
 * because a place that is free now may be taken once a floor closes. Frames, pointers and
 * connection ends arrive in view points and are converted with the layout, while card centres are
 * in board units.
 */
#include "board/layout/CreatorPlacement.h"
#include "board/cards/CreatorDragPreview.h"
#include "studio/board/Floors.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;
using enum CreatorFloorSide;

namespace {

// At zoom 1 the board's origin lies at (600, 400) in this view.
const CreatorLayout view{{1200, 800}, {}};

// Opens the given floors without a start time, so they are settled. The expansion ends with this
// function and callers pass temporary floors, so the tests count on the placement holding its own
// state.
CreatorPlacement placement(const QList<ProjectFloor>& floors, CreatorFloorExpansion::Sizes opened = {})
{
    CreatorFloorExpansion expansion;
    expansion.retarget(std::move(opened), {}, floors);
    return {floors, expansion};
}

QRectF tile(double x, double y) { return CreatorLayout::tileFrame({x, y}); }

} // namespace

TEST(CreatorPlacement, Obstacles_NextToAnOpenedFloor_CoverHomeAndPlace)
{
    const auto closed = placement({question(1, 0, 0), stage(2, 219, 0), question(3, 9000, 0)});
    EXPECT_THAT(closed.obstacles(), ElementsAre(tile(0, 0), tile(219, 0), tile(9000, 0)));
    // The ids are those to leave out, and an unknown one such as 77 does no harm.
    EXPECT_THAT(closed.obstacles({2, 77}), ElementsAre(tile(0, 0), tile(9000, 0)));
    // The area is a level line from 100 to 300. It still touches floor 1, whose edge is at 107,
    // while floor 2 is left out and floor 3 lies far beyond.
    EXPECT_THAT(closed.obstacles({2}, {100, 0, 200, 0}), ElementsAre(tile(0, 0)));

    // Opening to 414 adds 100 on each side, so floor 2 is shown at 319 but belongs to 219. The
    // obstacle covers both, as the floor will move between them.
    const auto opened = placement({question(1, 0, 0), stage(2, 219, 0)}, {{1, {414, 96}}});
    EXPECT_THAT(opened.obstacles({1}), ElementsAre(tile(219, 0) | tile(319, 0)));
}

TEST(CreatorPlacement, CanMoveOpenCard_RoomWhileOpenedOnly_IsNotEnough)
{
    // Floor 2 is pushed from 219 to 319 and goes back there when floor 1 is closed.
    const auto floors = placement({question(1, 0, 0), stage(2, 219, 0)}, {{1, {414, 96}}});
    EXPECT_TRUE(floors.canMoveOpenCard(1, {0, 0}));
    // One unit to the right leaves 218 to the home of floor 2, one less than closed tiles need.
    EXPECT_FALSE(floors.canMoveOpenCard(1, {1, 0}));
    EXPECT_TRUE(floors.canMoveOpenCard(1, {0, 101}));
    EXPECT_FALSE(floors.canMoveOpenCard(2, {900, 900})) << "it is closed";

    const auto pushed = placement({question(1, 0, 0), stage(2, 219, 0)}, {{1, {1000, 96}}});
    // Opened to 1000, the card pushes floor 2 to 612, whose right edge is at 719. At 1200 the
    // card's left edge is at 700 and overlaps it, although both would be far apart when closed.
    EXPECT_FALSE(pushed.canMoveOpenCard(1, {1200, 50})) << "over where floor 2 is shown";
    EXPECT_FALSE(pushed.canMoveOpenCard(1, {100, 100})) << "over its home";
}

TEST(CreatorPlacement, PlaceableGrip_NearAnObstacle_StopsBeforeItAndLosesItsPull)
{
    const auto floors = placement({question(1, 0, 0), question(2, 400, 0)}, {{2, {414, 300}}});
    const CreatorGrip grip({0, 0}, {}, {100, 0}, 0, 1, 0); // lags 32 points behind
    // The card is held at 68. The floor ahead is 219 + 10 away, so the card itself has room there,
    // but what its pull adds does not.
    const std::vector<QRectF> below{tile(68, 60)}, ahead{tile(68 + 219 + 10, 0)};

    EXPECT_EQ(floors.placeableGrip(grip, 1, {100, 0}, {}).pull, grip.pull);
    EXPECT_EQ(floors.placeableGrip(grip, 1, {100, 0}, ahead).heldCenter, grip.heldCenter);
    EXPECT_EQ(floors.placeableGrip(grip, 1, {100, 0}, ahead).pull, std::nullopt) << "it would reach into the floor";
    EXPECT_EQ(floors.placeableGrip(grip, 1, {68, -200}, below).heldCenter.x(), 68);
    // The floor below at 60 needs 101 units, so the held card has to move up past -41, towards the
    // hand at -200, while its x stays.
    EXPECT_LT(floors.placeableGrip(grip, 1, {68, -200}, below).heldCenter.y(), -41);
    EXPECT_EQ(floors.placeableGrip(grip, 2, {68, -200}, below).heldCenter, grip.heldCenter) << "opened floors glide";
}

TEST(CreatorPlacement, Bundle_OfPickedQuestions_GathersInReadingOrder)
{
    const auto floors = placement({question(1, 0, 0), question(2, -300, 0), question(3, 50, -200), stage(4, 0, 300)});
    const auto pair = floors.bundle({1, 2}, view, 7);
    ASSERT_TRUE(pair);
    // Reading order goes by height first and then from left to right, whatever the order of the
    // ids passed in.
    EXPECT_THAT(pair->members, ElementsAre(2, 1));
    // The bundle lies midway between its members, which do not block the place themselves.
    EXPECT_EQ(pair->position, QPointF(-150, 0));
    EXPECT_EQ(pair->startedAt, 7);
    EXPECT_THAT(floors.bundle({1, 2, 3}, view, 7)->members, ElementsAre(3, 2, 1));
    // Floor 4 is a stage and 1001 does not exist. One question remains, which is too few for a
    // bundle.
    EXPECT_FALSE(floors.bundle({1, 4, 1001}, view, 7));

    const auto between = placement({question(1, 0, 0), question(2, -500, 0), stage(4, -250, 30)});
    // Stage 4 blocks the middle at -250, so a member's own place is used. Of two equally near
    // ones, the first in reading order wins.
    EXPECT_EQ(between.bundle({1, 2}, view, 7)->position, QPointF(-500, 0))
        << "the middle is taken; both are equally near";
}

TEST(CreatorPlacement, DwellTarget_OverFloors_PrefersAStageThatHoldsTheCentre)
{
    const auto over = [](const CreatorPlacement& floors, double x, const QList<qint64>& collected = {}) {
        const ProjectFloor* target = floors.dwellTarget(1, {x, 0}, collected, 1);
        // Zero stands for no target, as no floor here has that id.
        return target ? target->id : 0;
    };
    const auto cards = placement({question(1, -900, 0), question(2, 0, 0), stage(3, 300, 0), question(4, 600, 0)});
    EXPECT_EQ(over(cards, 60), 2);
    EXPECT_EQ(over(cards, 110), 0);
    // A tile reaches 107 to each side: 94 from the stage's centre is still inside, 110 is outside.
    EXPECT_EQ(over(cards, 300 + 94), 3);
    EXPECT_EQ(over(cards, 300 + 110), 0);
    EXPECT_EQ(over(cards, 600, {4}), 0) << "it is carried along";
    // A stage in the hand finds no target, since only questions are gathered or inserted by
    // waiting.
    EXPECT_EQ(placement({stage(1, -900, 0), question(2, 0, 0)}).dwellTarget(1, {0, 0}, {}, 1), nullptr);

    const auto overlapping = placement({question(1, -900, 0), question(2, 0, 0), stage(3, 80, 0)});
    // The dragged centre is inside both tiles, and the kind of floor decides before the distance
    // does.
    EXPECT_EQ(over(overlapping, 0), 3) << "though the question lies closer";
    EXPECT_EQ(over(placement({question(1, -900, 0), question(2, 0, 0)}, {{2, {400, 300}}}), 0), 0) << "it is opened";
}

TEST(CreatorPlacement, Dwell_OverAStage_SaysWhetherThereIsRoom)
{
    ProjectFloor tight = stage(3, 0, 0);
    // The carried card counts along with the collected ones: two still fit into this capacity and
    // three do not, which sets the last flag.
    tight.rules.capacity = 4;
    const auto floors = placement({question(1, 500, 0), tight, question(5, 0, 200)});
    const CreatorDragPreview drag{.floorID = 1, .beganAt = 9, .pointer = {600, 400}};
    EXPECT_EQ(floors.dwell(drag, {7}, view, 1), (CreatorQuestionDwell{9, 3, true, false}));
    EXPECT_EQ(floors.dwell(drag, {7, 8}, view, 1), (CreatorQuestionDwell{9, 3, true, true}));

    CreatorDragPreview outside = drag;
    // The card's centre is still over the stage, but a hand outside the view must not start the
    // waiting.
    outside.pointer = {-1, 400};
    EXPECT_EQ(floors.dwell(outside, {}, view, 1), std::nullopt);
    CreatorDragPreview below = drag;
    // The pointer is unchanged here, so it is the raw centre of the card that selects the floor.
    below.rawCenter = {0, 200};
    EXPECT_EQ(floors.dwell(below, {}, view, 1), (CreatorQuestionDwell{9, 5, false, false}));
}

TEST(CreatorPlacement, ConnectionTarget_NearAPort_TakesTheNearest)
{
    // At zoom 2 the left port of stage 1 and the right port of stage 2, 10 units apart on the
    // board, are 20 points apart in the view, so their reaches overlap.
    const CreatorLayout close{{1200, 800}, {{0, 0}, 2}};
    const auto floors = placement({stage(1, 0, 0), stage(2, -224, 0), question(3, 0, 200)});
    const auto target = [&](QPointF offset) {
        return floors.connectionTarget(close.position({-107, 0}) + offset, {9, top}, 1, close);
    };
    EXPECT_EQ(target({0, 0}), (CreatorFloorPort{1, left}));
    // The reach is 16 view points on each axis, which lets this diagonal point count.
    EXPECT_EQ(target({16, 16}), (CreatorFloorPort{1, left}));
    EXPECT_EQ(target({16.5, 0}), std::nullopt);
    // Twelve points to the left it is 12 back to stage 1 and 8 on to stage 2. At ten both are
    // equal, and the earlier floor wins.
    EXPECT_EQ(target({-12, 0}), (CreatorFloorPort{2, right}));
    EXPECT_EQ(target({-10, 0}), (CreatorFloorPort{1, left})) << "both are equally near";
    // The connection starts at floor 1 itself, so its ports are left out, and the port of stage 2
    // is 20 points away.
    EXPECT_EQ(floors.connectionTarget(close.position({-107, 0}), {1, top}, 1, close), std::nullopt);
    EXPECT_EQ(floors.connectionTarget(close.position({0, 200 - 48}), {9, top}, 1, close), std::nullopt) << "a question";
}

TEST(CreatorPlacement, Questions_InAFrame_AreThoseThatItTouches)
{
    const auto floors =
        placement({question(1, 0, 0), question(2, 300, 0), stage(3, 0, 150), question(4, 0, 2000)}, {{4, {400, 300}}});
    const QPointF corner = view.position({-300, 0});
    EXPECT_THAT(floors.questions({corner, QSizeF(600, 0)}, view, 1), ElementsAre(1, 2)) << "a level line";
    // The frame ends at -107, exactly on the left edge of question 1. It touches stage 3 as well,
    // which is no question and is left out.
    EXPECT_THAT(floors.questions({corner, QSizeF(193, 400)}, view, 1), ElementsAre(1)) << "touching is enough";
    // A frame this small counts as a click and selects nothing, even right on top of a question.
    EXPECT_THAT(floors.questions({view.position({0, 0}), QSizeF(4, 4)}, view, 1), IsEmpty()) << "a click";
    EXPECT_THAT(floors.questions({view.position({0, 2000}), QSizeF(50, 50)}, view, 1), IsEmpty()) << "it is opened";
}

TEST(CreatorPlacement, IsFor_FloorsOrOpenedOnesChange_IsNoLonger)
{
    QList<ProjectFloor> floors{question(1, 0, 0), question(2, 300, 0)};
    CreatorFloorExpansion expansion;
    // Made before the changes below, so each check compares the state it was built from with the
    // present one.
    const CreatorPlacement placement(floors, expansion);
    expansion.retarget({}, {}, floors);
    EXPECT_TRUE(placement.isFor(floors, expansion)) << "nothing is opened";
    expansion.retarget({{1, {400, 300}}}, {}, floors);
    EXPECT_FALSE(placement.isFor(floors, expansion));
    floors[0].position = {5, 5};
    // The fresh expansion matches the one at the start, so the moved floor alone makes the
    // difference.
    EXPECT_FALSE(placement.isFor(floors, {}));
}
