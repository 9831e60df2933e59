/*
 * Checks how typed calculations and typed codes become numbers, with NaN as the refusal. Tables
 * pair an input with its result, and a shared check compares them without any tolerance. That
 * strictness matters, because calculations are expected to be rounded once, at the end, and not at
 * each step.
 */
#include "SceneCore/brindor_scene.h"

#include <cmath>
#include <gtest/gtest.h>
#include <string>

namespace {

using Case = std::pair<std::string, double>;

// NaN is equal to nothing, not even itself, so two NaNs need their own condition.
void expect_number(double read, const Case& expected)
{
    EXPECT_TRUE(read == expected.second || (std::isnan(read) && std::isnan(expected.second)))
        << '"' << expected.first << "\" gives " << read << " instead of " << expected.second;
}

std::string nested(int depth) { return std::string(depth, '(') + "1+1" + std::string(depth, ')'); }

TEST(Calculation, TypedCalculations_AreComputedOrRefused)
{
    // A slash binds tighter than the other signs: 1/2 : 3/4 is 0.5 / 0.75 = 2/3, not 1/2/3/4. The
    // comma is a decimal sign, so 1,000 + 1 is 2. A number without an operation is refused, and a
    // division by zero isn't rescued by a later * 0. The last rows hold the limits: 24 nested
    // brackets, and 512 characters including spaces (509 + 3).
    const Case cases[] = {
        {"12 × 3 + 4 =", 40},
        {"12x3+4", 40},
        {"7 : 2", 3.5},
        {"2,5 · 4", 10},
        {"10 − 3 − 2", 5},
        {"10 – 3\u00AD – 2", 5}, // as office programs print it
        {"2*(3+4)", 14},
        {"-(2+3)*2", -10},
        {"2++3", 5},
        {"2+-3", -1},
        {"3+4=?", 7},
        {"3+4?", 7},
        {" 8 ÷ 2 ÷ 2 = ? ", 2},
        {"1/2 : 3/4", 2 / 3.0},
        {"8/2/2", 2},
        {"3 × 4/6 × 2", 4},
        {".5X4", 2},
        {"1,000 + 1", 2},
        {"5", NAN},
        {"(5)", NAN},
        {"-5", NAN},
        {"5 =", NAN},
        {"1/0", NAN},
        {"0/0", NAN},
        {"1/0*0", NAN},
        {"1:0*0", NAN},
        {"1 000 + 1", NAN},
        {"2+", NAN},
        {"2+++3", NAN},
        {"3+4?=", NAN},
        {"1,000.5+1", NAN},
        {"1.+1", NAN},
        {"(1+2", NAN},
        {"1+2)", NAN},
        {"1+2 m", NAN},
        {"1e3+1", NAN},
        {"", NAN},
        {"1+\xff", NAN},
        {"1" + std::string(308, '0') + "*10-1", NAN},
        {nested(24), 2},
        {nested(25), NAN},
        {std::string(509, ' ') + "1+1", 2},
        {std::string(510, ' ') + "1+1", NAN},
    };
    for (const Case& expected : cases)
        expect_number(bre_calculation(expected.first.data(), expected.first.size()), expected);
}

TEST(Calculation, DecimalsAndQuotients_AreRoundedOnceAtTheEnd)
{
    // In doubles 0.3 - 0.2 is slightly less than 0.1, and 0.1 + 0.2 - 0.3 isn't 0, so a
    // calculation rounded at each step would miss the first row and would divide by a tiny number
    // instead of refusing. From 2^53 = 9007199254740992 on, doubles lie 2 apart, so adding 1 ends
    // halfway between two of them.
    const Case cases[] = {
        {"0,3 - 0,2", 0.1},
        {"19,99 × 100", 1999},
        {"1:3*3", 1},
        {"0,1+0,2-0,3", 0},
        {"1:(0,1+0,2-0,3)", NAN},
        {"2:3", 2 / 3.0},
        {"9007199254740992+1", 9007199254740992},                  // halfway: to the even one
        {"9007199254740992+1,0000000000000001", 9007199254740994}, // and a little more
        {"0-9007199254740993,5", -9007199254740994},
        {"1" + std::string(308, '0') + ":1" + std::string(100, '0') + "*3", 3e208},
        {"0," + std::string(320, '0') + "1*1", 1e-321},
        {"0," + std::string(400, '0') + "1*1", 0},
        {"1:0," + std::string(400, '0') + "1*0", NAN},
    };
    for (const Case& expected : cases)
        expect_number(bre_calculation(expected.first.data(), expected.first.size()), expected);

    const auto tenths = [](int count) { return std::to_string(count / 10) + ',' + std::to_string(count % 10); };
    // Takes all pairs from 0,0 to 20,0 in tenths where the result isn't negative. The quotient of
    // two whole numbers is the double nearest to the decimal, so an exact comparison is fair.
    for (int from = 0; from <= 200; ++from)
        for (int less = 0; less <= from; ++less) {
            const std::string text = tenths(from) + " − " + tenths(less) + " = ?";
            ASSERT_EQ(bre_calculation(text.data(), text.size()), (from - less) / 10.0) << text;
        }
}

TEST(ManualCode, TypedCodes_AreWholeNumbers)
{
    // Whether a code is whole is decided by its digits: 1.0000000000000001 would become 1 as a
    // double, and 1e-400 would become 0. The largest code has twelve digits, so 1e12 is refused.
    const Case cases[] = {
        {"000123", 123}, {" 12,0 ", 12},  {"1.5e1", 15},   {"1,2E+1", 12},
        {"+7", 7},       {"1200e-2", 12}, {"5.", 5},       {"999999999999", 999999999999},
        {"-0", 0},       {"0,000", 0},    {"0e-5", 0},     {"-5", NAN},
        {"12.5", NAN},   {"1e12", NAN},   {"1.25e1", NAN}, {"1.0000000000000001", NAN},
        {"1e-400", NAN}, {"1e400", NAN},  {"inf", NAN},    {"nan", NAN},
        {"+-5", NAN},    {"1 2", NAN},    {"", NAN},       {"e1", NAN},
        {"1e+", NAN},    {"0x10", NAN},   {"7\xff", NAN},
    };
    for (const Case& expected : cases) {
        const double code = bre_manual_code(expected.first.data(), expected.first.size());
        expect_number(code, expected);
        // -0.0 == 0 holds, so the comparison above can't notice the sign that "-0" might leave.
        EXPECT_FALSE(std::signbit(code) && code == 0) << expected.first;
    }
}

} // namespace
