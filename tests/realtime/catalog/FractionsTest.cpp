/*
 * Checks the exact comparison of typed fractions and the sums built on it, which have the form n/d
 * + 1/(2d). A Sum is parsed from text, grades an answer for a given step and names the next sum
 * and step; other picks that new sum from those not seen yet. None of this keeps state, so the
 * tests call each function by itself.
 */
#include "realtime/catalog/Exact.h"
#include "realtime/catalog/FractionCore.h"

#include <numeric>

#include <gmock/gmock.h>

using namespace testing;
using catalog::exact::equivalent_fraction;
using catalog::fraction_core::Sum;
using catalog::journey::Step;

TEST(Exact, EquivalentFraction_TypedNumbers_AreComparedExactly)
{
    // Makes numbers of 41 digits, far beyond 64 bits. Three and six followed by 40 zeros are still
    // 1/2, but a final 1 in the denominator breaks the equality, which rounding would hide.
    const std::string zeros(40, '0');
    const struct {
        std::string text;
        int numerator, denominator;
        // False means a number with another value. Empty means the text is no fraction at all,
        // such as a zero denominator, a decimal point or a double sign.
        std::optional<bool> equal;
    } cases[] = {
        {"3/6", 1, 2, true},
        {"  3 / 6 ", 1, 2, true},
        {"-1/-2", 1, 2, true},
        {"1/2", 1, 3, false},
        {"-1/2", 1, 2, false},
        {"+1/-2", -1, 2, true},
        {"0/5", 0, 1, true},
        {"000", 0, 7, true},
        {"0", 1, 2, false},
        {"0010", 10, 1, true},
        {"1/0", 1, 1, {}},
        {"", 0, 1, {}},
        {"1/2/3", 1, 2, {}},
        {"1.5", 3, 2, {}},
        {"0x1", 1, 1, {}},
        {"--1", 1, 1, {}},
        {"3" + zeros + "/6" + zeros, 1, 2, true},
        {"3" + zeros + "/6" + zeros.substr(1) + "1", 1, 2, false},
    };
    for (const auto& [text, numerator, denominator, equal] : cases)
        EXPECT_EQ(equivalent_fraction(text, numerator, denominator), equal) << text;
}

TEST(Sum, Parse_OnlySumsOfTheLesson_AreRead)
{
    for (const char* text : {"2/6 + 1/12", "2/6 + 1/12 = ?", "2/6+1/12", " 2 / 6 + 1 / 12 "})
        EXPECT_EQ(Sum::parse(text), (Sum{2, 6})) << text;
    // The first fraction must lie between 0 and 1 with a denominator of at most 20, and the second
    // must be 1 over twice that denominator. So 1/3 + 1/7 fails where 1/3 + 1/6 passes.
    for (const char* text :
         {"3/3 + 1/6", "1/21 + 1/42", "1/3 + 1/7", "1/3 + 2/6", "1/3", "0/3 + 1/6", "1/3 + 1/6 = 5", ""})
        EXPECT_EQ(Sum::parse(text), std::nullopt) << text;
}

TEST(Sum, Evaluate_RightAnswer_LeadsOn)
{
    const Sum sum{1, 3};
    for (const char* answer : {"3/6", "1/2", "  3 / 6 "}) {
        const auto verdict = sum.evaluate_with_history(answer, Step::practice, {}, 0);
        ASSERT_TRUE(verdict && verdict->correct) << answer;
        EXPECT_NE(verdict->next, sum);
        EXPECT_EQ(verdict->next_step, Step::practice);
    }
    // Expanding 1/3 to sixths needs the numerator 2, and 4/2 has that value. The same sum then
    // comes back as a retry.
    const auto expanded = sum.evaluate_with_history("4/2", Step::expand, {}, 0);
    ASSERT_TRUE(expanded && expanded->correct);
    EXPECT_EQ(expanded->next, sum);
    EXPECT_EQ(expanded->next_step, Step::retry);
    EXPECT_EQ(sum.evaluate_with_history("1/2", Step::retry, {}, 0)->next_step, Step::transfer);
    EXPECT_EQ(sum.evaluate_with_history("1/2", Step::transfer, {}, 0)->next_step, Step::practice);
}

TEST(Sum, Evaluate_Mistake_IsNamed)
{
    const struct {
        const char* answer;
        Step step;
        const char* pattern;
    } cases[] = {{"2/9", Step::practice, "added_denominators"},
                 {"2/6", Step::transfer, "unchanged_numerator"},
                 {"5/6", Step::retry, "check_sum"},
                 {"1/2", Step::expand, "check_expansion"}};
    // For 1/3 + 1/6, 2/9 adds both denominators, and 2/6 adds the numerators without expanding 1/3
    // first. 5/6 fits neither and gets the general pattern.
    for (const auto& [answer, step, pattern] : cases) {
        const auto verdict = Sum{1, 3}.evaluate_with_history(answer, step, {}, 0);
        ASSERT_TRUE(verdict && !verdict->correct) << answer;
        EXPECT_EQ(verdict->pattern, pattern);
        EXPECT_EQ(verdict->next, (Sum{1, 3}));
        EXPECT_EQ(verdict->next_step, Step::expand);
        EXPECT_NE(verdict->feedback, "");
    }
    for (const std::string& answer : {std::string("1/0"), std::string("abc"), std::string("1\t"), std::string(65, '1')})
        EXPECT_FALSE((Sum{1, 3}.evaluate_with_history(answer, Step::practice, {}, 0))) << answer;
}

TEST(Sum, Other_EverySum_HasOneThatIsNewAndInLowestTerms)
{
    for (int d = 2; d <= 20; ++d)
        for (int n = 1; n < d; ++n) {
            const Sum sum{n, d};
            const Sum first = sum.other({}, d), second = sum.other({first.text()}, d);
            // The same history and number give the same sum again, so the choice is repeatable.
            // The second call differs just by the first sum's text in its history.
            EXPECT_EQ(sum.other({}, d), first);
            EXPECT_NE(second, first);
            for (const Sum& other : {first, second}) {
                EXPECT_TRUE(Sum::parse(other.text())) << sum.text();
                // Cross-multiplying compares the results without dividing. It rules out a new sum
                // with the old result: 1/2 + 1/4 and 7/10 + 1/20 both make 3/4.
                EXPECT_NE((2 * n + 1) * other.d, (2 * other.n + 1) * d) << sum.text();
                EXPECT_EQ(std::gcd(other.n, other.d), 1) << sum.text();
            }
        }
}

TEST(Sum, Other_AllSumsSeen_RepeatsOne)
{
    std::vector<std::string> all;
    for (int d = 2; d <= 20; ++d)
        for (int n = 1; n < d; ++n)
            all.push_back(Sum{n, d}.text());
    // With all 190 sums seen nothing new is left, so the history is ignored instead of giving no
    // task.
    EXPECT_EQ((Sum{1, 3}.other(all, 5)), (Sum{1, 3}.other({}, 5)));
}
