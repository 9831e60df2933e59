/*
 * Checks that formulas are compared as polynomials, not as text. check() yields a verdict of
 * right, wrong or undecided, parse() turns away what is no polynomial or costs too much, and
 * coefficients() gives the numbers of a polynomial in x.
 */
#include "realtime/assignments/subjects/Formulas.h"

#include <gmock/gmock.h>

using namespace testing;
using namespace assignments::subjects::formulas;

namespace {

const Verdict equivalent{true, "equivalent"};
const Verdict not_equivalent{false, "not_equivalent"};
const Verdict unrecognized{std::nullopt, "unrecognized_formula"};

std::string nested(int depth) { return std::string(depth, '(') + "x" + std::string(depth, ')'); }

} // namespace

TEST(Formulas, Check_Answer_IsJudgedByItsMeaning)
{
    // Numbers are compared exactly, so no row of decimals equals 1/3. "1/2x" can be read in two
    // ways and stays undecided, while "(1/2) x" is clear. For equations the sides may be
    // rearranged; "x = 2" gives only one of the two solutions of "x^2 = 4" and is left undecided
    // too.
    const struct {
        std::string_view expected;
        std::string answer;
        Verdict verdict;
    } cases[] = {
        {"2x+2", "2(x+1)", equivalent},
        {"x+x+2", "(4x+4)/2", equivalent},
        {"0,5x", "x/2", equivalent},
        {"0.5·x", "(1/2) x", equivalent},
        {"x²", "x*x", equivalent},
        {"x·y", "yx", equivalent},
        {"-x^2", "-(x^2)", equivalent},
        {"-x^2", "(-x)^2", not_equivalent},
        {"(a+b)(a-b)", "a²-b²", equivalent},
        {"2π r", "r*2*π", equivalent},
        {"x", "X", not_equivalent},
        {"1/3", "0.33333333333", not_equivalent},
        {"x/2", "1/2x", unrecognized},
        {"y = 2x + 1", "2x − y + 1 = 0", equivalent},
        {"2x = 4", "4 = 2x", equivalent},
        {"x = 2", "x = 3", not_equivalent},
        {"x^2 = 4", "x = 2", {std::nullopt, "review_equation"}},
        {"2x = 0", "2x", {false, "check_equation_form"}},
    };
    for (const auto& [expected, answer, verdict] : cases)
        EXPECT_EQ(check(expected, {answer}), verdict) << expected << " and " << answer;
    // An expected formula that cannot be read gives no verdict at all, unlike an unreadable
    // answer.
    EXPECT_EQ(check("sin(x)", {"x"}), std::nullopt);
}

TEST(Formulas, Parse_WhatIsNoPolynomial_GivesNothing)
{
    // Several of these sit just past a limit that the second list meets: power 9 against 8, 13
    // digits against 12. A minus may follow an operator, as in "x--y", but not another leading
    // minus.
    for (const std::string_view text :
         {"",      " ",   "sin(x)", "ln (x)",  "a b c", "x^9",           "x^10",  "x^-1", "x^2^3", "0^0", "(x-x)^0",
          "x2",    "2 3", "5.",     ".",       "1..2",  "1234567890123", "--x",   "+x",   "(x",    "x)",  "()",
          "x=y=z", "x=",  "1/0",    "1/(x-x)", "a/b",   "x/2(y)",        "x/2 y", "x:2",  "\xff"})
        EXPECT_FALSE(parse(text)) << text;
    for (const std::string_view text : {"x^8", "x^0", ".5", "123456789012", "2*-x", "x--y", "x/2/3", " ( x ) "})
        EXPECT_TRUE(parse(text)) << text;
}

TEST(Formulas, Parse_TooMuchWork_GivesNothing)
{
    // 254 blanks and two letters make 256 characters, the longest text that is read.
    EXPECT_TRUE(parse(std::string(254, ' ') + "xy"));
    EXPECT_FALSE(parse(std::string(255, ' ') + "xy"));
    EXPECT_TRUE(parse(nested(12)));
    EXPECT_FALSE(parse(nested(13)));
    EXPECT_TRUE(parse("(x+1)^8"));
    EXPECT_FALSE(parse("(x+1)^8 x")) << "degree 9";
    EXPECT_FALSE(parse("(a+b+c+d+e+f)^4")) << "126 terms";
    // Each power has the same 35 terms, so the sum never grows beyond them; only the work of
    // multiplying adds up, over 26 powers in the end.
    std::string product = "(a+b+c+d)^4";
    for (int i = 0; i < 12; ++i)
        product += "+(a+b+c+d)^4";
    EXPECT_TRUE(parse("(a+b+c+d)^4"));
    EXPECT_FALSE(parse(product + "+" + product)) << "more products than one formula may cost";
    // About 10^48, while 128 bits end near 3.4 * 10^38.
    EXPECT_FALSE(parse("999999999999^4")) << "more than 128 bits";
}

TEST(Formulas, Coefficients_PolynomialInX_StandInTheirPowers)
{
    // The index is the power, with nine places for the powers 0 to 8.
    EXPECT_THAT(coefficients("3x^2 - 0.5").value(), ElementsAre(-0.5, 0, 3, 0, 0, 0, 0, 0, 0));
    for (const std::string_view text : {"x + y", "y = x", "X", "?"})
        EXPECT_FALSE(coefficients(text)) << text;
}
