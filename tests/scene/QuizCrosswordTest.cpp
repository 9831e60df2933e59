/*
 * Checks bre_crossword, which crosses an answer with words from a list and writes the width, the
 * height and then three numbers per cell: column, row and letter. A helper turns these numbers
 * into rows of text, so that whole crosswords can be compared for fixed seeds. The last test
 * checks the word lists themselves.
 */
#include "SceneCore/brindor_scene.h"
#include "SceneCore/crossword_words.h"

#include <gmock/gmock.h>
#include <set>
#include <string>
#include <vector>

namespace {

using testing::ElementsAre;

/// The rows of a crossword; the answer's cells are question marks.
std::vector<std::u32string> crossword(const std::string& answer, bool english, std::uint64_t seed)
{
    // 2102 is 2 + 3 * 700, which is room for 700 cells after the two sizes.
    std::vector<std::int32_t> output(2102);
    const std::size_t cells = bre_crossword(answer.data(), answer.size(), english, seed, output.data(), output.size());
    std::vector<std::u32string> rows(output[1], std::u32string(output[0], '.'));
    // A letter of 0 marks a cell of the answer. at() throws for a cell outside the stated size,
    // which fails the test.
    for (std::size_t i = 2; i < 2 + 3 * cells; i += 3)
        rows.at(output[i + 1]).at(output[i]) = output[i + 2] ? output[i + 2] : '?';
    return rows;
}

TEST(Crossword, StoredSeeds_GiveTheirCrosswordForever)
{
    EXPECT_THAT(crossword("LÖSUNG", false, 42), ElementsAre(U"....O..W...", U"....??????.", U"....I..R.U.",
                                                            U"....V..Z.R.", U"BIRNE..E.K.", U".....SILBER"));
    EXPECT_THAT(crossword("MATHEMATICSLESSON", true, UINT64_MAX),
                ElementsAre(U"..?...", U".N?ME.", U"..?...", U".C?EST", U"..?.A.", U"LE?ON.", U"..?.D.", U"..?...",
                            U"HA?L..", U"..?...", U"..?...", U".E?F..", U"..?.I.", U"MU?IC.", U"A.?.E.", U"S.?...",
                            U"SI?E.."));
    EXPECT_THAT(crossword("E", false, 0), ElementsAre(U"TINTE", U"....B", U"....?", U"....N", U"....E"));
}

TEST(Crossword, SmallLetters_AreNotCrossed)
{
    // Only the capital L is crossed, by GRAL, whose R is shared with PERLE.
    EXPECT_THAT(crossword("Lösung", false, 42), ElementsAre(U"..G.....", U"PERLE...", U"..A.....", U"..??????"));
    // Without any crossing just the answer's own 6 cells remain, whichever way it runs.
    EXPECT_THAT(crossword("lösung", false, 42).size() * crossword("lösung", false, 42)[0].size(), 6);
}

TEST(Crossword, BadInput_GivesNoCells)
{
    std::vector<std::int32_t> output(2102);
    const auto cells = [&](const std::string& answer, std::size_t capacity) {
        return bre_crossword(answer.data(), answer.size(), false, 42, output.data(), capacity);
    };
    const std::size_t full = cells("LÖSUNG", 2102);
    // Two sizes and three numbers per cell fit exactly; one number less gives 0 cells.
    EXPECT_EQ(cells("LÖSUNG", 3 * full + 2), full);
    EXPECT_EQ(cells("LÖSUNG", 3 * full + 1), 0);
    EXPECT_EQ(cells("A B", 2102), 0);
    EXPECT_EQ(cells("", 2102), 0);
    EXPECT_EQ(cells("A\xff", 2102), 0);
    EXPECT_GE(cells(std::string(50, 'A'), 2102), 50);
    EXPECT_EQ(cells(std::string(51, 'A'), 2102), 0);
    EXPECT_EQ(bre_crossword(nullptr, 1, false, 42, output.data(), 2102), 0);
    EXPECT_EQ(bre_crossword("A", 1, false, 42, nullptr, 0), 0);
}

TEST(CrosswordWords, Lists_HoldDistinctWordsOfThreeToTwelveLetters)
{
    for (const auto& [list, count] : {std::pair(crossword_words::german, 553), {crossword_words::english, 594}}) {
        std::set<std::u32string_view> words;
        for (std::size_t start = 0; start < list.size();) {
            // The last word has no space after it, so npos is cut to the size of the list. The
            // next start then lies past the end and stops the loop.
            const std::size_t end = std::min(list.find(' ', start), list.size());
            EXPECT_TRUE(end - start >= 3 && end - start <= 12);
            // insert() reports false for a word that is already there. A double space fails above,
            // as a word of length 0.
            EXPECT_TRUE(words.insert(list.substr(start, end - start)).second);
            start = end + 1;
        }
        EXPECT_EQ(words.size(), count);
    }
}

} // namespace
