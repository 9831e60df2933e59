/*
 * Checks bre_word_grid, which hides words, one per line of the input, in a square of letters and
 * fills the other cells. A helper returns the square as rows, or no rows on refusal, and then also
 * checks that the cells were left as they were. Fixed seeds pin whole squares; the rest probes the
 * limits of words and sides.
 */
#include "SceneCore/brindor_scene.h"

#include <algorithm>
#include <gmock/gmock.h>
#include <optional>
#include <string>
#include <vector>

namespace {

using testing::ElementsAre;

/// The rows of a square, or none where no square was made.
std::vector<std::u32string> square(const std::string& words, std::size_t side, std::uint64_t seed)
{
    std::vector<std::uint32_t> cells(side * side, '#');
    std::vector<std::u32string> rows;
    if (bre_word_grid(words.data(), words.size(), side, seed, cells.data(), cells.size()))
        for (auto cell = cells.begin(); cell != cells.end(); cell += side)
            rows.emplace_back(cell, cell + side);
    else
        EXPECT_EQ(std::ranges::count(cells, '#'), cells.size());
    return rows;
}

TEST(WordGrid, StoredSeeds_GiveTheirSquareForever)
{
    // ELBE runs up the last column, DRESDEN up the first, and MEIẞEN stands in the second row.
    EXPECT_THAT(square("ELBE\nDRESDEN\nMEIẞEN", 8, 42),
                ElementsAre(U"EYWAFFEL", U"NMEIẞENE", U"EZZNDTKB", U"DKQBLYIL", U"SFVFWJRE", U"EFCXETHA", U"RUOSUUTE",
                            U"DVSTZSFE"));
}

TEST(WordGrid, WordsThatFillTheSquare_AreLaidLineByLineInTheEnd)
{
    // The words have 66 letters for 64 cells, so some must share: EMGLP runs up the first column
    // and takes its E, G and L from the words in the rows.
    EXPECT_THAT(square("GPDOICPF\nLCMIBEAL\nJONAFKCK\nGHLPNGJE\nADGLINDB\nHEMEEMEA\nKAJLMH\nAFCMO\nEMGLP\nLF", 8,
                       15297343869759092853u),
                ElementsAre(U"HEMEEMEA", U"JONAFKCK", U"PLFOMCFA", U"LAEBIMCL", U"GPDOICPF", U"MOHMLJAK", U"EJGNPLHG",
                            U"BDNILGDA"));
}

TEST(WordGrid, BadInput_GivesNoSquare)
{
    const auto made = [](const std::string& words, std::size_t side = 8) { return !square(words, side, 1).empty(); };
    // Words that differ only in case count as different; the exact repetition below is refused.
    EXPECT_TRUE(made("ELBE\nelbe\nÖ"));
    EXPECT_TRUE(made("A\nB\nC\nD\nE\nF\nG\nH\nI\nJ"));
    EXPECT_FALSE(made("A\nB\nC\nD\nE\nF\nG\nH\nI\nJ\nK"));
    // A line break at the end starts another, empty word.
    EXPECT_FALSE(made("ELBE\n"));
    EXPECT_FALSE(made("ELBE\n\nODER"));
    EXPECT_FALSE(made("ELBE\r\nODER"));
    EXPECT_FALSE(made("ELBE\nELBE"));
    EXPECT_FALSE(made("ELBE2"));
    EXPECT_FALSE(made("DONAUWELLE"));
    EXPECT_TRUE(made("DONAUWELLE", 10));
    EXPECT_FALSE(made("ELBE", 7));
    EXPECT_FALSE(made("ELBE", 16));
    EXPECT_FALSE(made(""));
    EXPECT_FALSE(made("\xff"));
    std::vector<std::uint32_t> cells(64);
    EXPECT_FALSE(bre_word_grid("A", 1, 8, 1, cells.data(), 63));
    EXPECT_FALSE(bre_word_grid(nullptr, 1, 8, 1, cells.data(), 64));
    EXPECT_FALSE(bre_word_grid("A", 1, 8, 1, nullptr, 64));
}

} // namespace
