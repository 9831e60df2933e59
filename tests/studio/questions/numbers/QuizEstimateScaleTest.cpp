/*
 * Builds estimate scales from a base question with single changes, then checks the slider step,
 * the rounding of ticks and the grading. A scale that can't be played is nullopt, and so is the
 * grade of an answer that can't be judged, which keeps both apart from a wrong answer.
 */
#include "questions/numbers/QuizEstimateScale.h"

#include <gmock/gmock.h>

namespace {

// The defaults make a playable question, 42 between 0 and 100, so a case names just what it
// changes.
struct Asked {
    const char* target = "42";
    const char* minimum = "0";
    const char* maximum = "100";
    qint64 tolerance = 0;
    bool interval = false;
    std::optional<bool> slider = {};
    std::optional<QString> step = {};
    const char* prompt = "Wie hoch?";
};

std::optional<QuizEstimateScale> scale(const Asked& asked)
{
    QuizNumbersState numbers;
    numbers.estimate.value = asked.target;
    numbers.estimate.tolerance = asked.tolerance;
    numbers.minimum = asked.minimum;
    numbers.maximum = asked.maximum;
    numbers.slider = asked.slider;
    numbers.sliderStep = asked.step;
    return QuizEstimateScale::make(numbers, asked.interval, asked.prompt);
}

} // namespace

TEST(QuizEstimateScale, Make_PlayableNumbers_ChooseSlidersAndTheirStep)
{
    // An interval gets a slider unless it is switched off, a single number doesn't. Without a
    // given step it is a hundredth of the scale: 2.5 gives 0.025. A step of 2 misses 3.3, but a
    // tolerance of 25 percent allows 2.475 to 4.125 and so the tick 4.
    const struct {
        Asked asked;
        std::optional<double> step;
    } cases[] = {
        {{}, {}},
        {{.slider = true}, 1},
        {{.interval = true}, 1},
        {{.interval = true, .slider = false}, {}},
        {{.interval = true, .step = "50"}, 50},
        {{.target = "1,3", .maximum = "2,5", .slider = true}, 0.025},
        {{.target = "3,3", .maximum = "10", .slider = true}, 0.1},
        {{.target = "3,3", .maximum = "10", .tolerance = 25, .slider = true, .step = "2"}, 2},
        {{.target = "100"}, {}},
    };
    for (const auto& [asked, step] : cases) {
        const auto made = scale(asked);
        ASSERT_TRUE(made) << asked.target;
        EXPECT_EQ(made->step, step) << asked.target;
    }
}

TEST(QuizEstimateScale, Make_NumbersThatCannotBePlayed_GiveNone)
{
    // The last case is the counterpart: 10 percent allows 2.97 to 3.63, and neither 2 nor 4 lies
    // within.
    const Asked cases[] = {
        {.prompt = " \n"},
        {.target = "101"},
        {.target = "viel"},
        {.minimum = "100"},
        {.tolerance = 101},
        {.tolerance = -1},
        {.slider = true, .step = "abc"},
        {.target = "3,3", .maximum = "10", .slider = true, .step = "2"},
        {.target = "3,3", .maximum = "10", .tolerance = 10, .slider = true, .step = "2"},
    };
    for (const Asked& asked : cases)
        EXPECT_FALSE(scale(asked)) << &asked - cases;
}

TEST(QuizEstimateScale, Tick_KeepsTheDecimalsOfTheScale)
{
    const auto half = scale({.target = "3", .maximum = "10", .slider = true, .step = "0,5"});
    // A step of 0.5 has one decimal, so 3.26 becomes 3.3: the value is rounded, not moved to a
    // multiple of the step. Without a slider it stays as it is.
    EXPECT_EQ(half->tick(3.26), 3.3);
    EXPECT_EQ(scale({})->tick(3.256), 3.256);
}

TEST(QuizEstimateScale, Grade_OneNumber)
{
    const auto exact = scale({}), loose = scale({.tolerance = 10});
    EXPECT_EQ(exact->grade({{0, "42"}}), true);
    EXPECT_EQ(exact->grade({{0, "43"}}), false);
    // 10 percent of 42 are 4.2, so 43 is close enough.
    EXPECT_EQ(loose->grade({{0, "43"}}), true);
    // Nothing, one field too many, the wrong field, a number off the scale and no number.
    const QMap<int, QString> incomplete[] = {{}, {{0, "42"}, {1, "50"}}, {{1, "42"}}, {{0, "-1"}}, {{0, "4x2"}}};
    for (const auto& answer : incomplete)
        EXPECT_EQ(exact->grade(answer), std::nullopt);
}

TEST(QuizEstimateScale, Grade_Interval)
{
    const auto exact = scale({.target = "15", .interval = true});
    const auto loose = scale({.target = "15", .tolerance = 10, .interval = true});
    EXPECT_EQ(exact->grade({{0, "10"}, {1, "20"}}), true);
    EXPECT_EQ(exact->grade({{0, "0"}, {1, "100"}}), true);
    EXPECT_EQ(exact->grade({{0, "16"}, {1, "30"}}), false);
    // The tolerance widens the target to 13.5 to 16.5, and touching that range is enough: 16 to 30
    // does, and so does 1 to 14.
    EXPECT_EQ(loose->grade({{0, "16"}, {1, "30"}}), true);
    EXPECT_EQ(loose->grade({{0, "1"}, {1, "14"}}), true);
    // Bounds in the wrong order and a missing bound can't be judged.
    EXPECT_EQ(exact->grade({{0, "20"}, {1, "10"}}), std::nullopt);
    EXPECT_EQ(exact->grade({{0, "10"}}), std::nullopt);
}
