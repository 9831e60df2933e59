/*
 * Checks what a frame of the board shows after an author's gestures: which cards, where and in
 * what state, and the picture of colliders, threads and contact floors that goes with them. A test
 * acts on the board, lets time pass and then looks. Each look makes a new frame and keeps it, and
 * the helpers that list or find cards look as well, so a check that reads the kept frame sees the
 * latest of these looks.
 */
#include "board/BoardFrame.h"
#include "board/operations/Connecting.h"
#include "board/operations/Opening.h"
#include "board/operations/Viewing.h"
#include "studio/board/BoardTest.h"

using testing::Contains;
using testing::ElementsAre;
using testing::Not;
using testing::UnorderedElementsAre;

namespace {

class Frames : public BoardTest
{
protected:
    const BoardFrame& look()
    {
        frame = frames.next(controls);
        return frame;
    }
    std::vector<qint64> shown()
    {
        std::vector<qint64> ids;
        for (const BoardCard& card : look().cards)
            ids.push_back(card.state.floor.id);
        return ids;
    }
    // Gives a copy, since the next look replaces the frame. A card that is not shown throws, which
    // fails the test instead of reading past the end.
    BoardCard card(qint64 floor)
    {
        look();
        const auto found = std::find_if(frame.cards.begin(), frame.cards.end(),
                                        [floor](const BoardCard& card) { return card.state.floor.id == floor; });
        if (found == frame.cards.end())
            throw std::runtime_error("the card is not shown");
        return *found;
    }

    BoardFrames frames{board};
    BoardFrame frame;
    std::vector<CreatorSurfaceCollider> controls{{{{0, 0, 100, 40}, 20}, CreatorSurfacePose(1)}};
};

} // namespace

TEST_F(Frames, Cards_OutOfView_AreLeftOutUnlessSomethingIsDoneWithThem)
{
    layOut(3);
    // A focused card is shown even out of view, so a focus left over from laying out would spoil
    // the empty list below.
    board.state.focus.reset();
    EXPECT_THAT(shown(), ElementsAre(1, 2, 3));
    panView(board, {5000, 0});
    EXPECT_THAT(shown(), ElementsAre());
    // Each card gets a different reason to stay: 2 is opened, 3 focused and 1 has its settings
    // open.
    toggleFloor(board, 2);
    board.focus(3);
    board.state.settingsFloor = 1;
    EXPECT_THAT(shown(), UnorderedElementsAre(1, 2, 3));
    EXPECT_TRUE(card(1).settings && card(2).opened && card(3).state.focused);
    EXPECT_GT(card(2).order, card(3).order);
}

TEST_F(Frames, Carry_OverAQuestion_HidesWhatIsPickedUpAndHangsOnTheHand)
{
    layOut(3);
    // Resting over question 2 picks it up; the hand then moves on to a free place with both.
    carry(1, home(2));
    wait(0.6);
    carry(1, {-360, 100});
    wait(0.6);
    const BoardCard held = card(1);
    EXPECT_EQ(held.carry->collected, 1);
    EXPECT_TRUE(held.carry->placementValid);
    EXPECT_EQ(held.place, *frame.picture->contact.carried) << "dots and threads see what the author sees";
    EXPECT_EQ(held.place.pose.lift, 1);
    EXPECT_EQ(card(2).opacity, 0);
    // Of three floors, 1 is in the hand and 2 is hidden, which leaves 3.
    EXPECT_EQ(frame.picture->contact.floors.size(), 1u);
    EXPECT_FALSE(frame.picture->atRest);

    letGo();
    EXPECT_EQ(said, "Etage mit 2 Fragen erstellt.");
}

TEST_F(Frames, Drop_LandsWhereTheLastFrameShowedIt)
{
    layOut(2);
    for (int i = 1; i <= 10; ++i) {
        carry(1, QPointF(-600 + 40 * i, 20 * i));
        look();
        wait(0.02);
    }
    // No time may pass between this look and letting go, as the drop is compared with exactly the
    // place drawn here.
    const QPointF drawn = card(1).place.center;
    letGo();
    EXPECT_EQ(home(1), drawn);
    EXPECT_GT(card(1).place.pose.lift, 0) << "it comes down from the hand";
    wait(1);
    EXPECT_EQ(card(1).place, CreatorContactFloor{drawn});
}

TEST_F(Frames, Insertion_Announced_ShrinksTheCard)
{
    layOut(3);
    stageOf({2, 3}, {0, 300});
    carry(1, {0, 300});
    wait(0.6);
    EXPECT_TRUE(card(1).carry->inserting);
    // The shrinking starts with the announcement, so the scale is still 1 while the board already
    // counts as moving.
    EXPECT_EQ(card(1).place.pose.previewScale, 1);
    EXPECT_TRUE(isMoving(board));
    wait(0.3);
    EXPECT_DOUBLE_EQ(card(1).place.pose.previewScale, 0.72);
    carry(1, {400, 300});
    wait(0.3);
    EXPECT_EQ(card(1).place.pose.previewScale, 1);
}

TEST_F(Frames, NewQuestion_Surfaces_WhileTheDotsMakeRoom)
{
    addQuestion(board, CreatorQuestionModule::freeText);
    // Advances the clock without settling the board, to look at the card while it surfaces. Until
    // it has arrived it is a collider for the dots and not yet a contact floor.
    surroundings.advance(0.1);
    EXPECT_LT(card(1).scale, 1);
    EXPECT_EQ(frame.picture->colliders.size(), 1u);
    EXPECT_TRUE(frame.picture->contact.floors.empty());
    wait(1);
    EXPECT_EQ(card(1).scale, 1);
    EXPECT_TRUE(frame.picture->colliders.empty());
    EXPECT_EQ(frame.picture->contact.floors.size(), 1u);
    EXPECT_FALSE(isMoving(board));
}

TEST_F(Frames, Entry_ShowsControlsThatSurface)
{
    // While the entry runs, the one control counts among the colliders; afterwards it moves to the
    // picture's controls.
    board.emergence = board.now();
    EXPECT_EQ(look().picture->colliders.size(), 1u);
    EXPECT_TRUE(frame.picture->controls.empty());
    board.emergence.reset();
    EXPECT_TRUE(look().picture->colliders.empty());
    EXPECT_EQ(frame.picture->controls.size(), 1u);
}

TEST_F(Frames, Line_UnderThePointer_OffersWhatCanBeDone)
{
    layOut(4, -300);
    const qint64 a = stageOf({1, 2}, {-300, 0}), b = stageOf({3, 4}, {300, 0});
    selectConnection(board, {a, CreatorFloorSide::right});
    selectConnection(board, {b, CreatorFloorSide::left});
    wait(1);
    // Both helpers look anew at each call, so they follow the changes made to the line in between.
    const auto along = [&](double share) { return look().picture->contact.threads.front().point(share); };
    const auto at = [&](QPointF onBoard) { return lineActions(board, *look().picture, inView(onBoard)); };
    ASSERT_TRUE(at(along(0.5) + QPointF(0, 7)));
    EXPECT_FALSE(at(along(0.5) + QPointF(0, 9))) << "too far";
    EXPECT_FALSE(at({-300, 0})) << "a card";

    // Without a shop on the line there is nothing to open, so the action is empty until
    // toggleShop() has run.
    EXPECT_FALSE(at(along(0.1))->openShop);
    at(along(0.5))->toggleShop();
    // The shop can be hit 12 away from the line, where 9 was too far for the line alone. Both
    // places must anchor it at the shop's own point, not at the pointer, and the reset keeps the
    // second round from passing on the first one's anchor.
    for (const QPointF& place : {along(CreatorFloorThread::shopShare) + QPointF(0, 12), along(0.1)}) {
        board.state.shopAnchor.reset();
        at(place)->openShop();
        EXPECT_EQ(board.state.shopAnchor->route, (CreatorRoute{a, b}));
        EXPECT_EQ(board.state.shopAnchor->center, inView(along(CreatorFloorThread::shopShare)));
    }

    // Taken before disconnecting: afterwards there is no thread left whose front along() could
    // read.
    const QPointF line = along(0.1);
    at(line)->disconnect();
    EXPECT_FALSE(at(line));
}

TEST_F(Frames, View_FirstSize_ShowsTheWholeProject)
{
    layOut(6);
    board.state.viewport = {0, 0};
    // A view without height does not count as the first size; the next call does. The cards'
    // centers span 1200, from -600 to 600, so a width of 700 needs a zoom below 1.
    resizeView(board, {1200, 0}, true);
    resizeView(board, {700, 500}, true);
    EXPECT_THAT(shown(), ElementsAre(1, 2, 3, 4, 5, 6));
    EXPECT_LT(board.state.camera.zoom, 1);
    const QPointF center = board.state.camera.center;
    panView(board, {50, 0});
    resizeView(board, {900, 500}, true);
    EXPECT_NE(board.state.camera.center, center) << "only the first size does that";
}
