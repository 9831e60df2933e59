/*
 * Compares a physical quantity given as an answer with a target in another unit. The first test
 * runs a table of pairs through check() and expects a verdict for each; the second shows that a
 * bad target or tolerance gives no verdict at all, whereas a bad answer gives an undecided one.
 */
#include "realtime/assignments/subjects/Physics.h"

#include <gmock/gmock.h>

using namespace assignments::subjects::physics;

TEST(Physics, Check_Answer_IsComparedAcrossUnits)
{
    const Verdict equivalent{true, "equivalent"};
    const Verdict wrong_number{false, "check_conversion"};
    // An empty first member means undecided: the unit is unknown, as "ml" is here, or the number
    // is too large or too small to judge.
    const Verdict unclear{std::nullopt, "check_unit_or_range"};
    // 36 km/h is 36000 m in 3600 s, hence 10 m/s. With a tolerance of 0.05, 9.8 is 0.01 off and
    // passes, while 9.7 is 0.11 off and fails.
    const struct {
        Quantity target;
        double tolerance;
        Quantity answer;
        Verdict verdict;
    } cases[] = {
        {{1.5, "km"}, 0, {1500, "m"}, equivalent},
        {{1.5, "km"}, 0, {150000, "cm"}, equivalent},
        {{1.5, "km"}, 0, {1.5, "m"}, wrong_number},
        {{0.3, "m"}, 0, {30, "cm"}, equivalent},
        {{36, "km/h"}, 0, {10, "m/s"}, equivalent},
        {{2, "L"}, 0, {0.002, "m^3"}, equivalent},
        {{1, "kWh"}, 0, {3600, "kJ"}, equivalent},
        {{9.81, "m/s²"}, 0.05, {9.8, "m/s^2"}, equivalent},
        {{9.81, "m/s²"}, 0.05, {9.7, "m/s^2"}, wrong_number},
        {{9.81, "m/s²"}, 0.01, {9.82, "m/s^2"}, equivalent},
        {{-20, "s"}, 0, {-20, "s"}, equivalent},
        {{0, "s"}, 0, {0, "h"}, equivalent},
        {{1, "m"}, 0, {5, "kg"}, {false, "check_dimension"}},
        {{1, "L"}, 0, {5, "ml"}, unclear},
        {{1, "m"}, 0, {2e12, "m"}, unclear},
        {{1e12, "m"}, 0, {1e-300, "m"}, unclear},
    };
    for (const auto& [target, tolerance, answer, verdict] : cases)
        EXPECT_EQ(check(target, tolerance, answer), verdict)
            << target.value << " " << target.unit << " and " << answer.value << " " << answer.unit;
}

TEST(Physics, Check_UnusableTargetOrTolerance_GivesNothing)
{
    EXPECT_FALSE(check({1, "inch"}, 0, {1, "m"}));
    // A target of 1e12 still gets a verdict in the table above.
    EXPECT_FALSE(check({2e12, "m"}, 0, {1, "m"}));
    EXPECT_FALSE(check({1, "m"}, -1, {1, "m"}));
    EXPECT_FALSE(check({1, "m"}, 2'000'000, {1, "m"}));
}
