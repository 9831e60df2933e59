/*
 * Checks the rules by which a quiz judges typed answers, estimates, answer times, rankings and
 * stakes. Most tests are tables or single calls at the edge of a rule. The comparison of texts is
 * also run on many random words against a simple table of edit distances, which shows that the
 * quicker way gives the same verdicts.
 */
#include "SceneCore/brindor_scene.h"
#include "SceneCore/quiz_rules.h"

#include <cmath>
#include <gtest/gtest.h>
#include <limits>
#include <random>
#include <string>

namespace {

using quiz_rules::matches_text;

TEST(MatchesText, AnswersOfPeople_CountAsTheRuleSays)
{
    // Spaces at the ends are dropped and runs of them count as one, but an answer that is empty
    // after that doesn't match. Ignoring case leaves ß alone: Straße is two typos from Strasse,
    // one letter replaced and one missing. A swap isn't one typo either, so Eeblb is 3 away from
    // Elbe. Broken UTF-8 is refused however many typos are allowed, even against itself.
    struct {
        std::string_view expected, answer;
        bool case_sensitive;
        int typos;
        bool matches;
    } const cases[] = {
        {"  Hallo   Welt ", "hallo welt", false, 0, true},
        {"  Hallo   Welt ", "hallo welt", true, 0, false},
        {"Hallo Welt", "Hallo\t\n Welt\u3000", true, 0, true},
        {"Hallo Welt", "HalloWelt", false, 0, false},
        {"   ", "   ", false, 9, false},
        {"", "a", false, 1, false},
        {"ΟΔΟΣ", "οδος", false, 0, true},
        {"ΟΔΟΣ", "οδοσ", false, 0, false},
        {"Strasse", "Straße", false, 1, false},
        {"Strasse", "Straße", false, 2, true},
        {"Übung", "Ubung", false, 1, true},
        {"Elbe", "Eeblb", false, 2, false},
        {"abc", "abcdefg", false, 3, false},
        {"a", "b", false, 1, true},
        {"Photo\u00ADsyn\u200Bthe\u2060se\uFEFF", "Photosynthese", true, 0, true},
        {"ما\u200Cها", "ماها", false, 0, false}, // a joiner can be seen
        {"don’t", "don't", true, 0, true},
        {"l'eau", "l´eau", true, 0, true},
        {"l’eau", "l`eau", true, 0, true},
        {"„Ja“, 1914–1918", "\"ja\", 1914-1918", false, 0, true},
        {"«Sag ‹ja› oder ‚nein‘»", "\"sag 'ja' oder 'nein'\"", false, 0, true},
        {"caf\xc3", "caf", false, 9, false},
        {"\xed\xa0\x80", "\xed\xa0\x80", false, 0, false},
    };
    for (const auto& [expected, answer, case_sensitive, typos, matches] : cases)
        EXPECT_EQ(matches_text(expected, answer, case_sensitive, typos), matches)
            << '"' << expected << "\" and \"" << answer << "\" with " << typos << " typos";
}

/// The plain table of distances, without the band.
std::size_t distance(std::string_view a, std::string_view b)
{
    // table[i][j] is the distance between the first i bytes of a and the first j of b. Against an
    // empty beginning it is the length of the other, hence i + j. Bytes equal letters here because
    // the random words are plain ASCII.
    std::vector<std::vector<std::size_t>> table(a.size() + 1, std::vector<std::size_t>(b.size() + 1));
    for (std::size_t i = 0; i <= a.size(); ++i)
        for (std::size_t j = 0; j <= b.size(); ++j)
            table[i][j] = i == 0 || j == 0 ? i + j
                                           : std::min({table[i - 1][j] + 1, table[i][j - 1] + 1,
                                                       table[i - 1][j - 1] + (a[i - 1] != b[j - 1])});
    return table.back().back();
}

TEST(MatchesText, ManyPairs_AgreeWithTheWholeTableOfDistances)
{
    // The standard fixes the sequence of mt19937, so a failing pair comes back on the next run.
    std::mt19937 random(7);
    const auto word = [&] {
        // One to nine letters out of a, b and c make close pairs frequent, which long random words
        // would hardly give.
        std::string letters(1 + random() % 9, 'a');
        for (char& letter : letters)
            letter += random() % 3;
        return letters;
    };
    for (int i = 0; i < 20000; ++i) {
        const std::string expected = word(), answer = word();
        const std::size_t typos = random() % 6;
        ASSERT_EQ(matches_text(expected, answer, true, typos), distance(expected, answer) <= typos)
            << expected << ' ' << answer << ' ' << typos;
    }
}

TEST(AcceptsEstimate, AtAndBeyondTheTolerance)
{
    EXPECT_TRUE(bre_accepts_estimate(5, 100, 95));
    EXPECT_TRUE(bre_accepts_estimate(5, 100, 105));
    EXPECT_FALSE(bre_accepts_estimate(5, 100, 94.99));
    // 0.1 + 0.2 is a little more than 0.3 in doubles, yet counts as a hit without any tolerance.
    EXPECT_TRUE(bre_accepts_estimate(0, 0.3, 0.1 + 0.2));
    // The tolerance is a percentage of the target, so around 0 even 100 percent allows nothing but
    // 0.
    EXPECT_TRUE(bre_accepts_estimate(100, 0, -0.0));
    EXPECT_FALSE(bre_accepts_estimate(100, 0, 1e-300));
    EXPECT_FALSE(bre_accepts_estimate(41, 35.3, 49.773));
    EXPECT_FALSE(bre_accepts_estimate(101, 1, 1));
    EXPECT_FALSE(bre_accepts_estimate(5, INFINITY, INFINITY));
    EXPECT_FALSE(bre_accepts_estimate(5, 1, NAN));
}

TEST(AnswerSeconds, TypedTimes_AreReadOrRefused)
{
    // Times from 5 to 3600 seconds are read, and 0 stands for a refusal. Two rows would slip
    // through if the number wrapped at 2^32: 4294967301 would become 5, and 71582789 minutes would
    // become 44 seconds. The last two rows put the longest text at 32 characters.
    const std::pair<std::string, std::uint32_t> cases[] = {
        {"0:05", 5},
        {"60:00", 3600},
        {"60:01", 0},
        {"4", 0},
        {"5", 5},
        {" 90 ", 90},
        {"\u2003"
         "1:30",
         90},
        {"1:5", 0},
        {":30", 0},
        {"+90", 0},
        {"-90", 0},
        {"1:02:03", 0},
        {"1:60", 0},
        {"1: 30", 0},
        {"", 0},
        {"9 0", 0},
        {"4294967301", 0},
        {"71582789:00", 0},
        {"٩٠", 0},
        {"90\xff", 0},
        {std::string(30, '0') + "90", 90},
        {std::string(31, '0') + "90", 0},
    };
    for (const auto& [text, seconds] : cases)
        EXPECT_EQ(bre_answer_seconds(text.data(), text.size()), seconds) << text;
}

TEST(RankCredit, PlacesWithinAndOutsideTheRanking)
{
    // The flag grants part of the credit for a place further down; without it the place still
    // earns the full 1.
    EXPECT_DOUBLE_EQ(bre_rank_credit(1, 3, 3, true), 1 / 3.0);
    EXPECT_EQ(bre_rank_credit(1, 3, 3, false), 1);
    EXPECT_EQ(bre_rank_credit(4, 1, 3, false), 0);
    EXPECT_EQ(bre_rank_credit(1, 4, 3, false), 0);
    EXPECT_EQ(bre_rank_credit(0, 1, 3, true), 0);
    EXPECT_EQ(bre_rank_credit(1, 1, -1, true), 0);
}

TEST(Wallet, WonAndLostStakes_NeverWrap)
{
    constexpr auto most = std::numeric_limits<std::uint32_t>::max();
    // The stake is cut to what the wallet holds: 10 - 10 + 10 * 3 = 30. A loss with the same stake
    // leaves 0.
    EXPECT_EQ(bre_wallet(10, 50, 3, true), 30);
    EXPECT_EQ(bre_wallet(10, 50, 3, false), 0);
    EXPECT_EQ(bre_wallet(10, 4, 1, true), 10);
    EXPECT_EQ(bre_wallet(10, 4, 0, true), 6);
    // most - 1 + 2 would be one too many, so the sum stops at the largest value.
    EXPECT_EQ(bre_wallet(most, 1, 2, true), most);
    EXPECT_EQ(bre_wallet(most, most, most, true), most);
}

} // namespace
