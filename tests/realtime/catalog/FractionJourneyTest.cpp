/*
 * Drives the fraction lesson through its State, which holds the current sum, the step, the help on
 * show, the tasks put aside and the counters. A wrong answer leads from practice to expanding,
 * back to the same sum and on to a check task with a new sum; help can send the learner along the
 * same way. The tests pass the time in, so pauses and due dates don't depend on the clock. Some
 * set members directly to reach a situation without playing up to it.
 */
#include "realtime/catalog/FractionJourney.h"

#include <gmock/gmock.h>

using namespace testing;
using catalog::assistance::Kind;
using catalog::fraction_core::Sum;
using catalog::journey::State;
using catalog::journey::Step;

namespace {

constexpr std::uint64_t now = 1'800'000'000;

// A sum stands for n/d + 1/(2d), which is (2n + 1)/(2d). Expanding asks only for the new numerator
// 2n: for 1/3 the answers are 2 and then 3/6.
std::string right_answer(const State& state)
{
    const auto [n, d] = state.expression;
    return state.step == Step::expand ? std::to_string(2 * n) : std::to_string(2 * n + 1) + "/" + std::to_string(2 * d);
}

} // namespace

TEST(FractionJourney, Begin_FirstView_AsksTheFirstSum)
{
    const auto view = State().view(now);
    EXPECT_EQ(view.prompt, "1/3 + 1/6 = ?");
    EXPECT_EQ(view.step, Step::practice);
    EXPECT_FALSE(view.due || view.due_at || view.help || view.assisted);
}

TEST(FractionJourney, Answer_Mistake_LeadsThroughExpandingToACheckTask)
{
    State state;
    const Uuid first = state.attempt;
    EXPECT_EQ(state.answer("5/6", now)->pattern, "check_sum");
    // A graded answer starts a new attempt with its own id, even though the sum stays the same.
    EXPECT_NE(state.attempt, first);
    EXPECT_EQ(state.view(now).prompt, "1/3 = □/6");
    EXPECT_EQ(state.progress.hints_shown, 1);

    EXPECT_EQ(state.answer("2", now)->completed_step, Step::expand);
    // Solving the expansion doesn't clear the miss. It lasts until the sum itself is solved on the
    // retry.
    EXPECT_EQ(state.guidance.misses, 1);
    EXPECT_EQ(state.answer("1/2", now)->completed_step, Step::retry);
    EXPECT_EQ(state.guidance.misses, 0);
    EXPECT_EQ(state.step, Step::transfer);
    EXPECT_NE(state.expression, (Sum{1, 3}));
    EXPECT_THAT(state.recent, ElementsAre("1/3 + 1/6"));

    EXPECT_EQ(state.answer(right_answer(state), now)->completed_step, Step::transfer);
    EXPECT_EQ(state.progress.transfer_solved, 1);
    EXPECT_EQ(state.step, Step::practice);
}

TEST(FractionJourney, Help_Basics_GuidesThroughTheSameTask)
{
    State state;
    state.help(Kind::basics);
    EXPECT_EQ(state.step, Step::expand);
    EXPECT_EQ(state.view(now).help->title, "Erweitern üben");

    EXPECT_TRUE(state.answer("2", now)->correct);
    const auto view = state.view(now);
    EXPECT_EQ(view.prompt, "1/3 + 1/6 = ?");
    // The step is practice and not retry, because the detour came from asking for help and not
    // from a mistake.
    EXPECT_EQ(view.step, Step::practice);
    EXPECT_TRUE(view.assisted);

    EXPECT_TRUE(state.answer("1/2", now)->assisted);
    EXPECT_EQ(state.progress.assisted_solved, 1);
    EXPECT_EQ(state.step, Step::transfer);
}

TEST(FractionJourney, Answer_AfterTheSolutionWasShown_BeginsTheNextTaskWithItsBasics)
{
    State state;
    state.help(Kind::solution);
    EXPECT_TRUE(state.answer("1/2", now)->correct);
    EXPECT_EQ(state.step, Step::expand);
    EXPECT_EQ(state.support.active, Kind::basics);
    EXPECT_FALSE(state.support.worked_example);
}

TEST(FractionJourney, Answer_CheckTaskAloneAfterOneKindOfHelp_TeachesWhatHelps)
{
    State state;
    state.step = Step::transfer;
    state.help(Kind::graphic);
    // Closing the help makes the check task count as solved alone, while the state still knows
    // that graphic was used. That is what puts the success down to graphic.
    state.support.active.reset();
    EXPECT_TRUE(state.answer(right_answer(state), now)->correct);
    EXPECT_THAT(state.history, ElementsAre(Pair(Kind::graphic, true)));
}

TEST(FractionJourney, Defer_OneMoreThanFits_BringsTheOldestBackAsItWas)
{
    State state;
    state.answer("5/6", now);
    state.help(Kind::graphic);
    std::vector<std::string> sums{state.expression.text()};
    // Six tasks fit. The loop fills the places, each time with an unseen sum and a clean slate,
    // and the next defer needs a place and so brings back the first.
    for (int i = 0; i < 6; ++i) {
        state.defer();
        EXPECT_THAT(sums, Not(Contains(state.expression.text())));
        EXPECT_EQ(state.guidance.misses, 0);
        EXPECT_FALSE(state.support.active);
        sums.push_back(state.expression.text());
    }
    state.defer();
    EXPECT_EQ(state.expression.text(), sums.front());
    EXPECT_EQ(state.step, Step::expand);
    EXPECT_EQ(state.support.active, Kind::graphic);
    EXPECT_EQ(state.guidance.misses, 1);
    EXPECT_EQ(state.support.deferred.size(), 6);

    // Clearing the support and the step lets the next answer finish this sum, but leaves the
    // waiting tasks in place. The oldest of them is now sums[1].
    state.support.clear();
    state.step = Step::practice;
    state.answer(right_answer(state), now);
    EXPECT_EQ(state.expression.text(), sums[1]) << "a task put aside comes before a new one";
}

TEST(FractionJourney, Answer_AfterAPause_CountsWhatWasRemembered)
{
    // 86,399 seconds is one short of a day and doesn't count as a break. 90,000 seconds is 25
    // hours, which gives a gap of one whole day.
    for (const auto& [pause, remembered] : {std::pair(86'399, false), std::pair(90'000, true)}) {
        State state;
        state.last_answer = now - pause;
        state.answer("1/2", now);
        ASSERT_EQ(state.progress.after_break.has_value(), remembered);
        EXPECT_EQ(state.progress.practice_solved, 1);
        if (remembered) {
            EXPECT_EQ(state.progress.after_break->solved, 1);
            EXPECT_EQ(state.progress.after_break->last_gap_days, 1);
        }
    }
}

TEST(FractionJourney, Answer_NoNumber_ChangesNothing)
{
    State state;
    const std::string before = records::write(state).value();
    for (const std::string& answer : {std::string("halb"), std::string("1/2\t"), std::string(65, '1')})
        EXPECT_FALSE(state.answer(answer, now)) << answer;
    EXPECT_EQ(records::write(state).value(), before);
}

TEST(FractionJourney, View_ReviewInterval_TellsWhenItIsDue)
{
    State state;
    state.last_answer = now - 86'400;
    state.schedule(3);
    // The last answer was a day ago, so an interval of three days leaves two. With one day the due
    // time equals now and already counts as due.
    EXPECT_EQ(state.view(now).due_at, now + 2 * 86'400);
    EXPECT_FALSE(state.view(now).due);
    state.schedule(1);
    EXPECT_TRUE(state.view(now).due);
    EXPECT_FALSE(state.schedule(2));
    // Adding the interval would overflow, so no due time is given.
    state.last_answer = UINT64_MAX;
    EXPECT_FALSE(state.view(now).due_at);
}
