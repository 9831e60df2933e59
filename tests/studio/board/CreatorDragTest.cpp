/*
 * Moves floors about on a small simulated board and checks what a release decides, from placing,
 * bundling and inserting to splitting, blocking and cancelling. Carrying feeds the hand's position
 * into the drag snapshot, drawing hands back what was shown, and letting go turns both into one
 * decision. A carry has to come before a draw or a release, since both unwrap the running drag.
 * Floors, expansion, clock and collected questions are read anew at each step, so a test changes
 * them between steps to make an earlier state outdated.
 */
#include "board/cards/CreatorDragSnapshot.h"
#include "studio/board/Floors.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

/// A board with the question 1 in its middle, over which a hand moves.
class Board
{
public:
    // The question 2 lies 300 below the middle and the stages 400 to either side, so a way of (0,
    // 150) ends on free ground and (400, 0) ends right on stage 3.
    QList<ProjectFloor> floors{question(1, 0, 0), question(2, 0, 300), stage(3, 400, 0), stage(4, -400, 0)};
    CreatorFloorExpansion expansion;
    CreatorLayout layout{{1200, 800}, {}};
    bool reducedMotion = false;
    double now = 100;

    CreatorDragSnapshot drag;
    QList<qint64> collected;
    std::optional<CreatorQuestionDwell> ready;

    /// The hand takes the middle of a floor and moves it, as seen on the board.
    void carry(qint64 floor, QPointF way)
    {
        // The way is given in board units while the hand lives in the view, hence the zoom: at
        // zoom 2 a way of (30, 150) moves the hand by (60, 300).
        const QPointF start = startOf(floor);
        at = start + way * layout.camera.zoom;
        drag.update(floor, start, at, Moment(*this).motion);
    }
    CreatorDropPreview draw(CreatorDragSnapshot::Poses poses = {}, double onset = 1)
    {
        const CreatorDropPreview drop(*drag.preview(), collected, Moment(*this).motion, onset);
        // The snapshot has to learn what was shown, because a release without further movement
        // lands on the drawn centre and in the drawn pose.
        drag.drawn(drop, std::move(poses));
        return drop;
    }
    template <class Decision>
    std::optional<Decision> letGo(qint64 floor)
    {
        // Releasing a floor that is not being carried throws here, as the optional is empty. A
        // decision of another kind gives nullopt, so a failed expectation alone does not tell
        // which decision was taken.
        const auto decision = drag.release(floor).value().decision(at, ready, collected, Moment(*this).motion);
        const auto* found = std::get_if<Decision>(&decision);
        return found ? std::optional(*found) : std::nullopt;
    }
    std::optional<CreatorQuestionDwell> dwell()
    {
        return CreatorPlacement(floors, expansion).dwell(*drag.preview(), collected, layout, 1);
    }

private:
    // Everything a drag step needs to know about the board at one instant. It is built for each
    // call, so that changed floors or a later clock count at once.
    struct Moment {
        explicit Moment(const Board& board) : placement(board.floors, board.expansion), layout(board.layout)
        {
            motion.reducedMotion = board.reducedMotion;
            motion.now = board.now;
        }
        CreatorPlacement placement;
        CreatorLayout layout;
        // Has to stay below placement and layout: members are initialised in the order of their
        // declaration, and this one is made from both.
        CreatorDragMotion motion{placement, layout};
    };
    QPointF startOf(qint64 id) const
    {
        // Looks up where the floor is shown once a change has settled, which differs from its
        // stored position when an opened neighbour pushes it.
        for (const ProjectFloor& floor : floors)
            if (floor.id == id)
                return layout.position(expansion.presentation(id, floor.position, 1).center);
        return {};
    }

    QPointF at; ///< the hand, in the view
};

// Moves the hand to the stroke, back to zero, out and back again, one pause apart. Each carry
// measures from the floor's own centre, so the offsets do not add up: a stroke of 58 gives 58, 0,
// 58, 0.
void shake(Board& board, qint64 floor, double stroke, double pause)
{
    for (int i = 1; i <= 4; ++i) {
        board.now += pause;
        board.carry(floor, {i % 2 == 1 ? stroke : 0, 0});
    }
}

} // namespace

TEST(CreatorDrag, Release_WithoutMovingOn_LandsWhereTheCardWasDrawn)
{
    Board board;
    board.carry(1, {40, 150});
    board.now += 0.1;
    // The onset of 0.2 draws the card while its grip is still setting in. Its drawn centre is what
    // counts at the release, rather than the hand's own way.
    const QPointF drawn = board.draw({}, 0.2).heldCenter.value();
    const auto place = board.letGo<CreatorDrop::Place>(1);
    ASSERT_TRUE(place);
    EXPECT_EQ(place->position, drawn);
    EXPECT_EQ(place->impact.floorID, 1);
    // Without a drawn pose the lift follows from the time since the carry began: 0.1 of 0.16
    // seconds, eased.
    EXPECT_NEAR(place->impact.lift, CreatorMotion::ease(0.1 / 0.16), 1e-9) << "no pose was drawn";
    EXPECT_FALSE(board.drag.release(1)) << "only once";
}

TEST(CreatorDrag, Release_AfterMovingOn_WorksOutThePlaceAnew)
{
    Board board;
    board.carry(1, {0, 60});
    board.draw();
    board.now += 10;
    // This later update outdates the draw at 60, so the release must not fall back on the drawn
    // centre.
    board.carry(1, {0, 150});
    const CreatorContactPose held{.lift = 0.9, .offset = 1, .pressure = 0.2};
    EXPECT_EQ(board.letGo<CreatorDrop::Place>(1)->position, QPointF(0, 150)) << "it had been pulled free";

    board.carry(1, {0, 150});
    // A pose filed under the held element passes into the impact unchanged, instead of being
    // worked out from the time.
    board.draw({{CreatorContactElement::held(), held}});
    const CreatorImpact impact = board.letGo<CreatorDrop::Place>(1)->impact;
    EXPECT_EQ(std::tuple(impact.lift, impact.offset, impact.pressure), std::tuple(0.9, 1, 0.2));
}

TEST(CreatorDrag, Update_OfALandingCard_RemembersItsPose)
{
    Board board;
    const CreatorContactPose landing{.lift = 0.3};
    board.carry(2, {0, 9});
    board.draw({{{1}, landing}, {CreatorContactElement::held(), {.lift = 1}}});
    // Cancelling ends the carry of card 2 but keeps the drawn poses, from which the next carry
    // picks the one of card 1 by its id.
    board.drag.cancel();
    board.carry(1, {0, 9});
    EXPECT_EQ(board.drag.preview()->interruptedContact, landing);
    EXPECT_EQ(board.drag.preview()->beganAt, 100);
    EXPECT_FALSE(board.drag.release(2)) << "another card is carried";
    board.now += 1;
    EXPECT_EQ(board.letGo<CreatorDrop::Place>(1)->impact.lift, 1) << "and not out of the other card's pose";
}

TEST(CreatorDrag, Release_AfterShaking_SplitsStagesOnly)
{
    // The rows enclose the limits: 58 points are enough and 57 are not, pauses of 0.2 seconds are
    // short enough and 0.3 are not. The question is moved farther than needed and still does not
    // count as shaken, so the kind of floor matters before the release.
    const struct {
        qint64 floor;
        double stroke, pause;
        bool splits;
    } cases[] = {
        {4, 58, 0.2, true}, {4, 57, 0.2, false}, {4, 58, 0.33, false}, {4, 58, 0.3, false}, {1, 90, 0.2, false}};
    for (const auto& [floor, stroke, pause, splits] : cases) {
        Board board;
        board.carry(floor, {0, 0});
        shake(board, floor, stroke, pause);
        EXPECT_EQ(board.drag.preview()->shaken(), splits) << stroke << " " << pause;
        EXPECT_EQ(board.letGo<CreatorDrop::Split>(floor).has_value(), splits);
    }
}

TEST(CreatorDrag, Release_OverAReadyStage_InsertsAllThatWasCarried)
{
    Board board;
    board.collected = {2};
    board.carry(1, {400, 0});
    // The readiness belongs to the carry during which it was taken, so it has to be asked for
    // after the carry has begun.
    board.ready = board.dwell();
    EXPECT_EQ(board.ready->hint(), QStringLiteral("Zum Einfügen halten"));
    const auto insert = board.letGo<CreatorDrop::Insert>(1);
    ASSERT_TRUE(insert);
    EXPECT_THAT(insert->questions, ElementsAre(1, 2));
    EXPECT_EQ(insert->stage, 3);

    // Moves the clock on so that the next carry begins at 101, while the readiness still names the
    // one of 100.
    board.now += 1;
    board.carry(1, {400, 0});
    EXPECT_FALSE(board.letGo<CreatorDrop::Insert>(1)) << "it was ready for an earlier carry";

    board.carry(1, {400, 0});
    board.ready = board.dwell();
    // Index 2 is stage 3. The room is counted again at the release with the present floors, so an
    // earlier readiness does not push two questions into a stage that has become too small.
    board.floors[2].rules.capacity = 3;
    EXPECT_FALSE(board.letGo<CreatorDrop::Insert>(1)) << "it has filled up since";
}

TEST(CreatorDrag, Release_WithCollectedQuestions_BundlesWhereThereIsRoom)
{
    Board board;
    board.collected = {2};
    board.carry(1, {0, 300});
    board.draw();
    const auto bundle = board.letGo<CreatorDrop::Bundle>(1);
    ASSERT_TRUE(bundle) << "the collected card itself is not in the way";
    EXPECT_THAT(bundle->questions, ElementsAre(1, 2));
    EXPECT_EQ(bundle->position, QPointF(0, 300));

    board.carry(1, {400, 10});
    // Two questions over a stage that is not ready can neither be inserted nor bundled there,
    // which is told apart from a cancelled drag.
    EXPECT_TRUE(board.letGo<CreatorDrop::Blocked>(1));
    board.collected.clear();
    board.carry(1, {400, 10});
    EXPECT_FALSE(board.draw().placementValid);
    EXPECT_TRUE(board.letGo<CreatorDrop::Place>(1)) << "a single card is tried when it is placed";
}

TEST(CreatorDrag, Release_WhereNothingCanLand_IsCancelled)
{
    Board board;
    // The middle of the board is at 400 in the view, so the hand ends at 1300, below the height of
    // 800.
    board.carry(1, {0, 900});
    EXPECT_FALSE(board.draw().target);
    EXPECT_TRUE(board.letGo<CreatorDrop::Cancel>(1)) << "outside the view";

    board.carry(1, {0, 150});
    // Passing the time starts a running change, and until it is finished a release is cancelled.
    board.expansion.retarget({{3, {400, 300}}}, {}, board.floors, board.now);
    EXPECT_TRUE(board.letGo<CreatorDrop::Cancel>(1)) << "floors are on the move";
    board.expansion.finish();

    board.carry(1, {0, 150});
    board.floors.removeFirst();
    EXPECT_TRUE(board.letGo<CreatorDrop::Cancel>(1)) << "the floor is gone";
}

TEST(CreatorDrag, Carry_OfAnOpenedFloor_MovesItOpened)
{
    Board board;
    // No start time is given here, so the floor counts as opened at once and the release is not
    // held up by a running change.
    board.expansion.retarget({{3, {400, 300}}}, {}, board.floors);
    board.carry(3, {0, 200});
    const auto drop = board.draw();
    EXPECT_EQ(drop.openSize, QSizeF(400, 300));
    EXPECT_TRUE(drop.placementValid);
    EXPECT_EQ(board.letGo<CreatorDrop::MoveOpen>(3)->floor, 3);
}

TEST(CreatorDrag, Carry_WithReducedMotion_FollowsTheHandRigidly)
{
    Board board;
    board.reducedMotion = true;
    board.layout.camera.zoom = 2;
    board.carry(1, {30, 150});
    const auto drop = board.draw();
    // With reduced motion there is no grip that could lag behind, so the card is held exactly
    // where the hand has taken it, and the impact has no pull either.
    EXPECT_FALSE(drop.grip);
    EXPECT_EQ(drop.heldCenter, QPointF(30, 150));
    const auto place = board.letGo<CreatorDrop::Place>(1);
    EXPECT_EQ(place->position, QPointF(30, 150));
    EXPECT_FALSE(place->impact.pull);
}
