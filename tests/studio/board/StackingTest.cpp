/*
 * Tries the ways in which questions become a stage, join one and come out of it again. Each test
 * lays out floors, picks or carries some of them and lets time pass with wait(), since gathering
 * and holding still take effect only after a while. What came of it is read from the project, from
 * the passing state of the board and from the sentence last said. A carry is open until letGo(),
 * which turns what was announced into a change of the project.
 */
#include "board/operations/Opening.h"
#include "studio/board/BoardTest.h"

using testing::ElementsAre;

namespace {

class Stacking : public BoardTest
{
protected:
    // Each id is toggled, so one that comes twice is picked and put back.
    void pick(const QList<qint64>& questions)
    {
        for (const qint64 question : questions)
            toggleQuestionSelection(board, question);
    }
    /// The hand goes to and fro until a stage comes apart.
    void shake(qint64 floor)
    {
        // Read once before the first move, so that the swings go around one fixed place. They
        // start to the left and lie 120 apart, 0.08 from one to the next. The floor is still in
        // the hand afterwards, and the caller has to let go.
        const QPointF start = home(floor);
        for (int i = 0; i < 8; ++i) {
            carry(floor, start + QPointF(i % 2 ? 60 : -60, 0));
            surroundings.advance(0.08);
        }
    }
};

} // namespace

TEST_F(Stacking, GroupQuestions_Picked_GatherAndBecomeAStage)
{
    layOut(4);
    pick({3});
    groupQuestions(board);
    EXPECT_FALSE(board.state.bundle) << "one is not enough";
    // 3 is still picked from before and 4 is toggled twice, which leaves 3, 1 and 2. The stage
    // lists them ascending, not in the order of picking.
    pick({1, 2, 4, 4});
    groupQuestions(board);
    ASSERT_TRUE(board.state.bundle);
    EXPECT_FALSE(board.state.picking.active);
    EXPECT_FALSE(addQuestion(board, CreatorQuestionModule::cloze));

    // The project changes only when the time of the bundle is over: after 0.29 there are still the
    // 4 single floors, 0.01 later the stage is there. Meanwhile no question can be added.
    EXPECT_EQ(nextEnd(board), board.now() + CreatorBundle::duration);
    wait(0.29);
    EXPECT_EQ(board.project().floors.size(), 4);
    wait(0.01);
    EXPECT_THAT(board.project().floors.last().members, ElementsAre(1, 2, 3));
    EXPECT_EQ(said, "Etage mit 3 Fragen erstellt.");
    wait(1);
    EXPECT_EQ(nextEnd(board), std::nullopt);
}

TEST_F(Stacking, GroupQuestions_WithReducedMotion_IsDoneAtOnce)
{
    layOut(3);
    pick({1, 2});
    groupQuestions(board);
    // Set after the gathering has begun, so settle() has to bring a running bundle to its end. Of
    // 3 floors 2 are left, the new stage and question 3.
    surroundings.setReducedMotion(true);
    settle(board);
    EXPECT_EQ(board.project().floors.size(), 2) << "also when it is asked for while they gather";
    // Finishing a bundle that holds only question 3 makes no further stage.
    finishBundle(board, {{3}, {}});
    EXPECT_EQ(board.project().floors.size(), 2);
}

TEST_F(Stacking, PickQuestion_Opened_ClosesItFirst)
{
    layOut(2);
    toggleFloor(board, 1);
    wait(1);
    pick({1});
    EXPECT_FALSE(board.state.expansion.isOpened(1));
    EXPECT_THAT(board.state.picking.ids, ElementsAre(1));
    toggleFloor(board, 2);
    EXPECT_FALSE(board.state.expansion.isOpened(2)) << "floors stay closed while questions are picked";
}

TEST_F(Stacking, HoldQuestion_OverAStage_GoesIntoIt)
{
    layOut(4);
    const qint64 stage = stageOf({1, 2}, {0, 300});
    carry(3, {0, 300});
    wait(0.5);
    // 0.5 is just too short. The small move afterwards must not start the count again, or the 0.06
    // that follow would never be enough.
    EXPECT_FALSE(board.state.insertion);
    carry(3, {4, 300}); // the hand trembles
    wait(0.06);
    EXPECT_EQ(said, "Zum Einfügen loslassen.");
    // Once the stage has taken notice, no end of the holding is awaited any more.
    EXPECT_EQ(dwellEnd(board.state), std::nullopt);
    letGo();
    EXPECT_EQ(said, "Frage eingefügt.");
    EXPECT_THAT(board.floor(stage)->members, ElementsAre(1, 2, 3));

    carry(4, {0, 300});
    wait(1);
    carry(4, {400, 300});
    EXPECT_FALSE(board.state.insertion) << "it was taken away again";
}

TEST_F(Stacking, HoldQuestion_OverAFullStage_IsNotTaken)
{
    layOut(3);
    const qint64 stage = stageOf({1, 2}, {0, 300});
    // The stage was made last and so is the last floor. With 2 members and a capacity of 2 it is
    // full, and question 3 stays a floor of its own however long it is held there.
    session.change([](CreatorProject& project) { project.floors.last().rules.capacity = 2; });
    carry(3, {0, 300});
    wait(5);
    EXPECT_FALSE(board.state.insertion);
    letGo();
    EXPECT_EQ(board.floor(stage)->members.size(), 2);
    EXPECT_EQ(board.project().floors.size(), 2);
}

TEST_F(Stacking, HoldQuestion_OverOthers_PicksThemUpToAStage)
{
    layOut(4);
    carry(1, home(2));
    wait(0.55);
    EXPECT_EQ(said, "2 Fragen im Stapel.");
    // Staying on over the same question adds nothing; the pile grows only over another one.
    wait(3);
    carry(1, home(3));
    wait(0.55);
    EXPECT_EQ(said, "3 Fragen im Stapel.");
    carry(1, {0, 300});
    letGo();
    EXPECT_EQ(said, "Etage mit 3 Fragen erstellt.");
    EXPECT_THAT(board.project().floors.last().members, ElementsAre(1, 2, 3));

    // A new carry has to start with an empty pile, or questions 1 to 3 would be counted again.
    carry(4, {0, 0});
    EXPECT_TRUE(board.state.collectedQuestions().isEmpty()) << "of an earlier carry";
}

TEST_F(Stacking, Shake_AStage_LaysItsQuestionsAround)
{
    layOut(5);
    const qint64 stage = stageOf({1, 2, 3}, {0, 300});
    shake(stage);
    letGo();
    EXPECT_EQ(said, "Etage in 3 einzelne Fragen aufgeteilt.");
    // The stage that had been carried is gone, so the focus goes to the first of its questions.
    EXPECT_EQ(board.state.focus, CreatorBoardFocus::card(1));
    EXPECT_FALSE(board.floor(stage));
    EXPECT_TRUE(board.project().hasValidBoard());
    for (const qint64 question : {1, 2, 3})
        EXPECT_LT(distance(home(question), {0, 300}), 400);
}

TEST_F(Stacking, SplitStage_Opened_LeavesTheOthersOpen)
{
    layOut(5);
    const qint64 stage = stageOf({1, 2}, {0, 300});
    toggleFloor(board, stage);
    toggleFloor(board, 3);
    wait(1);
    splitStage(board, *board.floor(stage), home(stage));
    EXPECT_EQ(board.state.expansion.anchor(), 3);
    EXPECT_EQ(board.state.expansion.opened().size(), 1u);
    EXPECT_FALSE(board.atRest()) << "the questions come out of the stage";
    // At progress 0 a question is still drawn at the centre of the old stage, though its home is
    // already elsewhere. That is where its motion begins.
    EXPECT_EQ(board.placement().shown(*board.floor(2), 0).center, QPointF(0, 300));

    // With the window inactive settle() ends the motion at once, without any time passing.
    surroundings.setWindowActive(false);
    settle(board);
    EXPECT_TRUE(board.atRest());
    closeAllCards(board);
    EXPECT_TRUE(board.state.expansion.opened().empty());
}
