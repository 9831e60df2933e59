/*
 * Writes single drawings, whole formulas and deliberately poor shapes with the handwriting helpers
 * and checks what the recognition makes of them. identify() is asked about one glyph, while
 * hand::check() takes all strokes and must find the symbols, their order, powers and fractions
 * itself. A symbol it cannot read becomes "?" within the suggestion, whereas strokes it refuses as
 * a whole give no reply. The random generators have fixed seeds, so runs can be repeated.
 */
#include "tests/realtime/assignments/Handwriting.h"

#include "realtime/assignments/subjects/hand/Check.h"

#include <gmock/gmock.h>

using namespace testing;
using namespace assignments::subjects;
using assignments::subjects::hand::drawings;
using assignments::subjects::hand::Glyph;
using assignments::subjects::hand::identify;
using handwriting::Hand;

namespace {

std::string suggested(const std::vector<Stroke>& strokes)
{
    // No formula is expected here, so only the reading is tested. "nothing" stands for a refusal
    // and must not be confused with "?".
    const auto reply = hand::check({}, {.strokes = strokes});
    return reply ? reply->suggestion : "nothing";
}

std::string read_line(std::string_view formula, const Hand& hand = {})
{
    return suggested(handwriting::line(formula, 400, 300, 1000, hand));
}

std::vector<Stroke> fraction(std::string_view numerator, std::string_view denominator)
{
    auto strokes = handwriting::line(numerator, 400, 500, 600);
    const auto below = handwriting::line(denominator, 400, 500, 1200);
    // The bar runs from 40 left of both parts to 40 beyond the wider one. The upper part ends near
    // 1000 and the lower begins at 1200, so the bar at about 1090 to 1100 touches neither.
    const int end = std::max(box_of(strokes).right, box_of(below).right) + 40;
    strokes.push_back({{460, 1090}, {std::uint16_t(end), 1100}});
    strokes.insert(strokes.end(), below.begin(), below.end());
    return strokes;
}

} // namespace

TEST(Handwriting, Identify_EveryDrawingAnywhereOnTheGrid_IsItself)
{
    std::mt19937 random;
    for (const auto& [label, strokes] : drawings())
        for (const double height : {20, 90, 500, 2500}) {
            // The largest x and y at which the drawing still fits on the grid. It depends on the
            // height, so the corners are worked out anew for each size.
            const double end = grid_end - 1.16 * height; // the widest drawing is 1.15 times as wide as high
            for (const auto& [x, y] : {std::pair(0.0, 0.0), {end, 0.0}, {0.0, end}, {end, end}, {end / 2, end / 3}}) {
                const auto glyph = handwriting::drawn(strokes, height, x, y, {}, random);
                ASSERT_EQ(suggested(glyph), std::string(1, label)) << height << " high at " << x << ", " << y;
            }
        }
}

TEST(Handwriting, Read_DistortedDrawings_AreMostlyReadAndHardlyEverMisread)
{
    std::mt19937 random(1);
    // The standard does not fix how distributions turn random bits into numbers, so another
    // standard library may give other hands and slightly different counts.
    std::uniform_real_distribution<double> slant(-12, 12), stretch(0.85, 1.2), jitter(0, 0.012);
    int all = 0, right = 0, wrong = 0;
    for (int round = 0; round < 50; ++round)
        for (const auto& [label, strokes] : drawings()) {
            // Braces evaluate from left to right, which keeps the three draws in a fixed order.
            const Hand hand{slant(random), stretch(random), jitter(random)};
            const std::string text = suggested(handwriting::drawn(strokes, 400, 600, 600, hand, random));
            ++all;
            right += text == std::string(1, label);
            // "?" counts as neither right nor wrong, since an open symbol does less harm than a
            // false one; "nothing" does count as wrong.
            wrong += text != std::string(1, label) && text != "?";
        }
    std::cout << right << " of " << all << " distorted drawings read right, " << wrong << " wrong\n";
    // For 1000 drawings at least 901 must be right and at most 5 wrong.
    EXPECT_GT(right, all * 9 / 10);
    EXPECT_LE(wrong, all / 200);
}

TEST(Handwriting, Read_FormulaInOneLine_IsThatFormula)
{
    for (const std::string formula : {"12+34=46", "(x+1)^2", "2(a+b)", "-x", "y=2x+1", "(a+b)(a-b)", "3.14", "2,5",
                                      "m=5t", "9-8", "7/2", "x^2-y^2=0", "10-2^2-3", "(a+b)^2-4"})
        for (const Hand& hand : {Hand{}, Hand{6, 1, 0.005}, Hand{-6, 1.1, 0.005}})
            EXPECT_EQ(read_line(formula, hand), formula) << "slant " << hand.slant;
    // Stands apart from the table because the sign comes back as "·", not as it was written.
    EXPECT_EQ(read_line("2*3"), "2·3");
}

TEST(Handwriting, Read_Fraction_PutsBothSidesInBrackets)
{
    EXPECT_EQ(suggested(fraction("1", "2")), "(1)/(2)");
    EXPECT_EQ(suggested(fraction("x^2-1", "x+1")), "(x^2-1)/(x+1)");
    // An equals sign within one side, or a side that is only a minus, makes the whole fraction
    // unreadable.
    EXPECT_EQ(suggested(fraction("a=1", "2")), "nothing");
    EXPECT_EQ(suggested(fraction("1", "-")), "nothing");

    // A raised "9" is no power that formulas know, so it stays unread: here as the last of four symbols.
    const auto reply = hand::check({}, {.strokes = fraction("12", "x^9")});
    ASSERT_TRUE(reply);
    EXPECT_EQ(reply->suggestion, "(12)/(x?)");
    // Indexes start at 0 and the bar is no symbol of its own: "1", "2", "x" and the raised "9" are
    // 0 to 3.
    EXPECT_THAT(reply->uncertain, ElementsAre(3));
    EXPECT_EQ(reply->symbols.size(), 4);
}

TEST(Handwriting, Read_DigitsThatOverlap_AreSeparated)
{
    std::mt19937 random;
    const Hand slanted{10, 1, 0};
    // Drawings are taken by their place in the list, so a change in its order changes the digits
    // written here.
    auto strokes = handwriting::drawn(drawings()[24].strokes, 400, 600, 600, slanted, random); // "7"
    const int end = box_of(strokes).right;
    const auto next = handwriting::drawn(drawings()[8].strokes, 400, end - 80, 600, slanted, random); // "2"
    strokes.insert(strokes.end(), next.begin(), next.end());
    // The lean pushes the second digit to the right of the x it was given, so starting 80 further
    // left does not prove that the two overlap.
    ASSERT_LT(box_of(next).left, end);
    EXPECT_EQ(suggested(strokes), "72");
}

TEST(Handwriting, Read_TinyMarkBesideADigit_StaysOpen)
{
    const auto with_mark = [](std::string_view mark, double x, double y) {
        auto strokes = handwriting::line("7", 400, 600, 600);
        const auto tiny = handwriting::line(mark, 100, x, y);
        strokes.insert(strokes.end(), tiny.begin(), tiny.end());
        return suggested(strokes);
    };
    // The "7" reaches from 600 to about 1000 and the marks are a quarter as high. A small "2" is a
    // power only at the upper right; at the foot, from 900 on, it stays open. The mark is always
    // added last, so "?7" also shows that place decides the order, not the sequence of strokes.
    EXPECT_EQ(with_mark("/", 950, 750), "7?");
    EXPECT_EQ(with_mark("2", 950, 900), "7?");
    EXPECT_EQ(with_mark("2", 450, 600), "?7") << "no power stands before its base";
    EXPECT_EQ(with_mark("2", 950, 600), "7^2");
}

TEST(Handwriting, Identify_ShapesThatOnlyResembleSymbols_StayOpen)
{
    // Joins the corners, given in hundredths of the height, to a single stroke without any
    // distortion.
    const auto line = [](std::initializer_list<Point> corners) {
        std::mt19937 random;
        return handwriting::drawn({{corners}}, 400, 600, 600, {}, random);
    };
    EXPECT_EQ(identify(line({{0, 0}, {80, 0}, {80, 80}, {0, 80}, {0, 0}})), std::nullopt) << "a square";
    EXPECT_EQ(identify(line({{0, 0}, {55, 0}, {0, 100}, {55, 100}})), std::nullopt) << "between 2 and z";
    EXPECT_EQ(identify(line({{0, 0}, {60, 25}, {0, 50}, {60, 75}, {0, 100}})), std::nullopt) << "a zigzag, no 3";
    EXPECT_EQ(identify(Glyph{{{10, 10}, {16, 16}}}), std::nullopt) << "a dot";
}

TEST(Handwriting, Identify_FourOfThreeLines_IsFour)
{
    // The slanted line ends at (600,860), exactly where the bar begins, and the upright crosses
    // the bar.
    const Glyph four{{{640, 600}, {600, 860}}, {{600, 860}, {940, 860}}, {{850, 600}, {850, 1000}}};
    EXPECT_EQ(suggested(four), "4");
    // Here the bar begins 100 lower and 50 further right than the slanted line ends, so the lines
    // no longer join.
    const Glyph loose{{{660, 600}, {600, 860}}, {{650, 960}, {940, 960}}, {{850, 600}, {850, 1000}}};
    EXPECT_EQ(suggested(loose), "nothing");
}

TEST(Handwriting, Check_WhatIsNoLineOfSymbols_GivesNothing)
{
    const Stroke one{{100, 100}, {100, 500}};
    const auto at = [](std::uint16_t x, std::uint16_t y) { return Stroke{{x, y}, {x, std::uint16_t(y + 300)}}; };
    using Strokes = std::vector<Stroke>;
    using Glyphs = std::vector<Glyph>;
    const std::pair<const char*, hand::Written> cases[] = {
        {"neither strokes nor glyphs", {}},
        {"both", {.glyphs = Glyphs{Glyph{one}}, .strokes = Strokes{one}}},
        {"no stroke", {.strokes = Strokes()}},
        {"97 strokes", {.strokes = Strokes(97, one)}},
        {"a single point", {.strokes = Strokes{Stroke(1)}}},
        {"129 points", {.strokes = Strokes{Stroke(129, one.front())}}},
        {"beyond the grid", {.strokes = Strokes{Stroke{{100, 100}, {100, 4096}}}}},
        {"a glyph without strokes", {.glyphs = Glyphs(1)}},
        {"a gathered glyph of three strokes", {.glyphs = Glyphs{Glyph(3, one)}}},
        {"glyphs from right to left", {.glyphs = Glyphs{Glyph{at(500, 100)}, Glyph{at(100, 100)}}}},
        {"digits on two lines", {.glyphs = Glyphs{Glyph{at(100, 100)}, Glyph{at(500, 600)}}}},
        {"a confirmed formula without an expected one", {.strokes = Strokes{one}, .confirmed = "1"}},
    };
    for (const auto& [what, written] : cases)
        EXPECT_FALSE(hand::check({}, written)) << what;
    // The same stroke passes on its own, so the refusals above come from what each row adds to it.
    EXPECT_TRUE(hand::check({}, {.strokes = Strokes{one}}));
}

TEST(Handwriting, Check_ConfirmedFormula_IsJudgedByTheExpectedOne)
{
    // The suggestion is not what gets judged here but the confirmed text, which differs from the
    // expected one in form and equals it in meaning.
    const auto reply =
        hand::check("2x+2", {.strokes = handwriting::line("2(x+1)", 400, 300, 1000), .confirmed = "2(x+1)"});
    ASSERT_TRUE(reply);
    EXPECT_EQ(reply->evaluation, (Verdict{true, "equivalent"}));
}
