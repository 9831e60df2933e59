/*
 * Plays a long random run of author gestures against a board and checks after each that the
 * project is valid and no two floors overlap. act() draws one gesture, often aimed at a floor that
 * does not exist, and the test lets a little time pass before the next, so gestures also meet the
 * effects of earlier ones. All choices come from one generator with its default seed, so a failure
 * can be met again by its index.
 */
#include "board/operations/Connecting.h"
#include "board/operations/Input.h"
#include "board/operations/Stages.h"
#include "board/operations/Viewing.h"
#include "studio/board/BoardTest.h"

#include <random>

namespace {

/// An author who does anything at any time.
class AnyGestures : public BoardTest
{
protected:
    // Gives 0 to count - 1. The count must be positive, as zero would divide by zero.
    int below(int count) { return int(m_random() % unsigned(count)); }
    // Reaches 50 past each edge of the 1400 by 900 view: x runs from -50 to 1449, y from -50 to
    // 949.
    QPointF anyPoint() { return QPointF(below(1500) - 50, below(1000) - 50); }
    CreatorFloorSide anySide() { return CreatorFloorSide(below(4)); }
    // One time in twenty, and on an empty board, this is a bare number that may name no floor;
    // callers must cope with that.
    qint64 anyFloor()
    {
        const auto& floors = board.project().floors;
        return floors.isEmpty() || below(20) == 0 ? below(500) : floors[below(int(floors.size()))].id;
    }
    CreatorFloorPort anyPort() { return {anyFloor(), anySide()}; }

    void carryAround()
    {
        const qint64 floor = anyFloor();
        if (!board.floor(floor))
            return;
        // The drag starts at the middle of the floor as it is shown, not at its stored position.
        const QPointF start = inView(board.placement().shown(*board.floor(floor), 1).center);
        QPointF hand = start;
        // Makes 1 to 12 moves, so the hand has dragged at least once before it drops or cancels. A
        // third of the moves aim at a floor's home, where bundling and inserting can happen.
        for (int i = below(12); i >= 0; --i) {
            hand = below(3) == 0 ? inView(home(anyFloorThere())) : anyPoint();
            dragFloor(board, floor, start, hand);
            wait(below(8) * 0.1);
        }
        below(8) == 0 ? cancelDrag(board) : dropFloor(board, hand);
    }
    // Needs a floor on the board; carryAround() has found one before it asks.
    qint64 anyFloorThere()
    {
        const auto& floors = board.project().floors;
        return floors[below(int(floors.size()))].id;
    }

    void act()
    {
        // Cases 0 and 1 add questions and 14 to 17 fall to the default, so carrying gets 4 draws
        // of 18.
        switch (below(18)) {
        case 0:
        case 1:
            // Keeps the comparison of all pairs of floors affordable. A stage counts as one floor,
            // whatever it holds.
            if (board.project().floors.size() < 60)
                addQuestion(board, CreatorQuestionModule::freeText);
            return;
        case 2: return toggleQuestionSelection(board, anyFloor());
        case 3: return groupQuestions(board);
        case 4: return pressCard(board, anyFloor(), CreatorBoardInput::Trigger(below(4)));
        case 5: return moveFloor(board, anyFloor(), anySide());
        case 6: return selectConnection(board, anyPort());
        case 7: {
            const QPointF end = anyPoint();
            dragConnection(board, anyPort(), end);
            return dropConnection(board, end);
        }
        case 8: return setFirstFloor(board, anyFloor());
        case 9: return escape(board);
        case 10: return panView(board, anyPoint() - anyPoint());
        case 11: return zoomView(board, below(2) ? 1.3 : 0.7, anyPoint());
        case 12: return showAllFloors(board);
        case 13: return frameQuestions(board, spanned(anyPoint(), anyPoint()), below(2));
        default: return carryAround();
        }
    }

private:
    std::mt19937 m_random;
};

} // namespace

TEST_F(AnyGestures, ThousandsInARow_LeaveAValidBoardWhoseFloorsLieApart)
{
    int largest = 0;
    std::size_t routes = 0; // at most
    for (int i = 0; i < 4000; ++i) {
        act();
        wait(below(4) * 0.12);
        ASSERT_TRUE(board.project().hasValidBoard()) << i;
        const auto& floors = board.project().floors;
        for (const ProjectFloor& floor : floors) {
            // The floor itself is left out, as it would always collide with its own tile.
            std::vector<QRectF> others;
            for (const ProjectFloor& other : floors)
                if (other.id != floor.id)
                    others.push_back(CreatorLayout::tileFrame(other.position));
            ASSERT_TRUE(CreatorLayout::canPlace(floor.position, CreatorLayout::tileSize, others)) << i;
            largest = std::max(largest, int(floor.members.size()));
        }
        routes = std::max(routes, board.project().sequence.routes().size());
    }
    // Guards against a run that proves nothing: a stage of more than three questions and a
    // connection must have come up along the way.
    EXPECT_GT(largest, 3) << "stages have been made";
    EXPECT_GT(routes, 0u);
}
