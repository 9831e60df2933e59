/*
 * Hides up to ten words in a square of letters. bre_word_grid() reads the words, sorts them by
 * length and lists every placement of each; Square::place() then tries to lay them all, starting
 * over with an empty square after a failure. Once an attempt succeeds, the gaps are filled with
 * random letters and the square is copied out. One sequence of draws runs through all attempts, so
 * the result depends on each draw before it.
 */
#include "SceneCore/brindor_scene.h"
#include "SceneCore/shuffle.h"
#include "SceneCore/text.h"

#include <algorithm>
#include <cstdint>
#include <numeric>
#include <optional>
#include <tuple>
#include <unicode/uchar.h>
#include <vector>

// A stored seed must always give the same square. So the order of the draws is fixed, whatever comes of them.

namespace {

constexpr std::size_t most_words = 10;
constexpr int attempts = 17;

/// SplitMix64.
class SquareDraws
{
public:
    explicit SquareDraws(std::uint64_t seed) : m_state(seed) {}

    // The bound must not be 0, since the number is reduced by a remainder.
    std::uint64_t operator()(std::uint64_t below)
    {
        m_state += 0x9e3779b97f4a7c15;
        std::uint64_t z = m_state;
        z = (z ^ z >> 30) * 0xbf58476d1ce4e5b9;
        z = (z ^ z >> 27) * 0x94d049bb133111eb;
        return (z ^ z >> 31) % below;
    }

private:
    std::uint64_t m_state;
};

/// Where a word's first letter lies and how many cells it is to the next one.
struct Placement {
    int start;
    int step;
};

struct Word {
    std::u32string letters;
    std::vector<Placement> placements;
};

/// The words, or nothing when one of them can't be hidden.
std::optional<std::vector<Word>> read_words(std::u32string_view lines, std::size_t side)
{
    std::vector<Word> words;
    // The loop also runs when the start equals the size. An empty text or a line break at the end
    // therefore yields an empty word, which is refused.
    for (std::size_t start = 0; start <= lines.size();) {
        const std::size_t end = std::min(lines.find('\n', start), lines.size());
        const std::u32string letters(lines.substr(start, end - start));
        start = end + 1;
        const bool taken = std::ranges::count(words, letters, &Word::letters) > 0;
        if (words.size() == most_words || letters.empty() || letters.size() > side || taken
            || !std::ranges::all_of(letters, [](char32_t letter) { return u_isUAlphabetic(letter); }))
            return {};
        words.push_back({letters, {}});
    }
    return words;
}

/// Every line of cells that a word fits on, forwards and backwards.
std::vector<Placement> placements(int length, int side)
{
    constexpr struct {
        int columns;
        int rows;
    } directions[] = {{1, 0}, {0, 1}, {1, 1}, {-1, 1}};

    std::vector<Placement> placements;
    for (const auto [columns, rows] : directions) {
        // Cells are numbered row by row. With a side of 10, the steps are 1 to the right, 10 down,
        // and 11 and 9 along the diagonals.
        const int step = columns + side * rows;
        for (int start = 0; start < side * side; ++start) {
            const int end = start + step * (length - 1), end_column = start % side + columns * (length - 1);
            // The column is tested apart from the cell number, which alone would let a word run on
            // into the next row: with side 8, three letters from cell 6 end at cell 8, but in
            // column 8.
            if (end >= side * side || end_column < 0 || end_column >= side)
                continue;
            placements.push_back({start, step});
            placements.push_back({end, -step});
        }
    }
    return placements;
}

class Square
{
public:
    explicit Square(int side) : m_side(side), m_cells(side * side) {}

    const std::vector<std::uint32_t>& cells() const { return m_cells; }

    /// Lays every word on the first of its placements that is free, in a new order each time. Only when that has failed
    /// often enough, the last attempt fills the square line by line.
    bool place(std::vector<Word>& words, SquareDraws& draws, bool line_by_line)
    {
        // 0 marks an empty cell, both for fits() and for fill_up().
        std::ranges::fill(m_cells, 0);
        // Drawn in each attempt, though just the last one uses them.
        std::vector<int> ranks(m_side);
        std::iota(ranks.begin(), ranks.end(), 0);
        shuffle(ranks, draws);
        const bool vertical = draws(2) == 1;
        for (Word& word : words) {
            if (line_by_line)
                sort_by_line(word.placements, ranks, vertical);
            else
                shuffle(word.placements, draws);
            const auto free = std::ranges::find_if(word.placements, [&](Placement at) { return fits(word, at); });
            if (free == word.placements.end())
                return false;
            for (std::size_t i = 0; i < word.letters.size(); ++i)
                m_cells[free->start + int(i) * free->step] = word.letters[i];
        }
        return true;
    }

    void fill_up(SquareDraws& draws)
    {
        for (std::uint32_t& cell : m_cells)
            if (cell == 0)
                cell = 'A' + draws(26);
    }

private:
    // Words may cross where they share a letter. The placement must come from placements(), as the
    // bounds are not tested again.
    bool fits(const Word& word, Placement at) const
    {
        for (const char32_t letter : word.letters) {
            const std::uint32_t cell = m_cells[at.start];
            if (cell != 0 && cell != letter)
                return false;
            at.start += at.step;
        }
        return true;
    }

    void sort_by_line(std::vector<Placement>& placements, const std::vector<int>& ranks, bool vertical) const
    {
        const auto key = [&](const Placement& at) {
            const int row = at.start / m_side, column = at.start % m_side;
            const int line = vertical ? column : row, position = vertical ? row : column;
            const bool across = std::abs(at.step) != (vertical ? m_side : 1);
            // Sorts placements along the chosen direction first, then by the random rank of their
            // line, then by distance from the edge where the word begins. Forwards from column 0
            // and backwards from the last column both give 0; the stable sort leaves such ties in
            // the order of the earlier shuffles.
            return std::tuple(across, ranks[line], at.step > 0 ? position : m_side - 1 - position);
        };
        std::ranges::stable_sort(placements, {}, key);
    }

    int m_side;
    std::vector<std::uint32_t> m_cells;
};

} // namespace

bool bre_word_grid(const char* text, size_t length, size_t side, uint64_t seed, uint32_t* cells, size_t capacity)
{
    // 609 bytes are ten words of 15 letters with four bytes each, plus nine line breaks.
    if (!text || !cells || length > 609 || side < 8 || side > 15 || capacity < side * side)
        return false;
    const auto lines = text::scalars({text, length});
    auto words = lines ? read_words(*lines, side) : std::nullopt;
    if (!words)
        return false;

    SquareDraws draws(seed);
    shuffle(*words, draws);
    // Long words have the fewest placements, so they go first while the square is empty. The sort
    // is stable and keeps the shuffled order among words of equal length.
    std::ranges::stable_sort(*words, std::greater(), [](const Word& word) { return word.letters.size(); });
    for (Word& word : *words)
        word.placements = placements(word.letters.size(), side);

    Square square(side);
    // 16 shuffled attempts, then one line by line. The caller's cells stay untouched unless one
    // succeeds.
    for (int attempt = 1; attempt <= attempts; ++attempt) {
        if (!square.place(*words, draws, attempt == attempts))
            continue;
        square.fill_up(draws);
        std::ranges::copy(square.cells(), cells);
        return true;
    }
    return false;
}
