/*
 * Builds a small crossword around an answer and writes its cells as numbers. bre_crossword() seeds
 * the draws from language, seed and answer, indexes the word list by letter and lays the answer
 * down first; cross_answer() then hangs words on it, and cross_others() hangs a few more on those.
 * Both passes go through Grid::cross(), which picks among the words that fit. They share one
 * sequence of draws, so any added, dropped or reordered draw changes the crosswords of stored
 * seeds. Cells are only ever appended, which keeps their indices valid throughout.
 */
#include "SceneCore/brindor_scene.h"
#include "SceneCore/crossword_words.h"
#include "SceneCore/shuffle.h"
#include "SceneCore/text.h"

#include <algorithm>
#include <cstdint>
#include <map>
#include <numeric>
#include <optional>
#include <unicode/uchar.h>
#include <unordered_map>
#include <vector>

// A stored seed must always give the same crossword. So the order of the draws is fixed, whatever comes of them.

namespace {

constexpr int most_columns = 14;
constexpr int most_rows = 12;
constexpr std::size_t most_answer_letters = 50;

/// mulberry32.
class CrosswordDraws
{
public:
    explicit CrosswordDraws(std::uint32_t state) : m_state(state) {}

    /// From 0 to less than 1.
    double next()
    {
        m_state += 0x6d2b79f5;
        std::uint32_t t = (m_state ^ m_state >> 15) * (m_state | 1);
        t ^= t + (t ^ t >> 7) * (t | 61);
        // Dividing a 32-bit number by 2 to the power of 32 keeps the result below 1, so the index
        // drawn from it stays below its bound.
        return (t ^ t >> 14) / 4294967296.0;
    }

    std::size_t operator()(std::size_t below) { return next() * below; }

private:
    std::uint32_t m_state;
};

/// FNV-1a over the characters.
std::uint32_t hash(std::u32string_view text)
{
    std::uint32_t hash = 0x811c9dc5;
    for (const char32_t character : text)
        hash = (hash ^ character) * 16777619;
    return hash;
}

/// A letter in a word of the dictionary.
struct Place {
    std::u32string_view word;
    int position;
};

/// Where each letter stands in the words, in their order.
using Dictionary = std::unordered_map<char32_t, std::vector<Place>>;

// The places hold views into the word list, so its characters must outlive the dictionary. A word
// is listed under a letter once for each time it contains it.
Dictionary dictionary(std::u32string_view words)
{
    Dictionary dictionary;
    while (!words.empty()) {
        const std::u32string_view word = words.substr(0, words.find(' '));
        for (std::size_t i = 0; i < word.size(); ++i)
            dictionary[word[i]].push_back({word, int(i)});
        // The last word has no space after it, so the step is capped at what is left.
        words.remove_prefix(std::min(word.size() + 1, words.size()));
    }
    return dictionary;
}

// Coordinates count from the first letter of the answer at 0, 0 and can be negative;
// bre_crossword() moves them to the corner of the box at the end.
struct Cell {
    char32_t letter;
    int column;
    int row;
    bool vertical; ///< the word that came first to this cell
    bool crossed = false;
    bool answer = false;
};

/// The cells that hold all words so far.
struct Box {
    int left = 0;
    int top = 0;
    int right = 0;
    int bottom = 0;

    int columns() const { return right - left + 1; }
    int rows() const { return bottom - top + 1; }

    void include(int column, int row)
    {
        left = std::min(left, column);
        top = std::min(top, row);
        right = std::max(right, column);
        bottom = std::max(bottom, row);
    }
};

/// A word laid on the grid from its first letter on.
struct Line {
    std::u32string_view word;
    int column;
    int row;
    bool vertical;

    // Positions -1 and the word's length are allowed too: box_with() uses them for the cells just
    // before and after the word.
    int column_of(int position) const { return vertical ? column : column + position; }
    int row_of(int position) const { return vertical ? row + position : row; }
};

// Keeps the cells in the order they were laid and finds them by coordinates through an index. The
// answer comes first, so the cell at index i holds its letter i, and the front cell tells its
// direction.
class Grid
{
public:
    Grid(std::u32string_view answer, bool vertical)
        : m_most_rows(vertical ? std::max<int>(most_rows, answer.size()) : most_rows)
    {
        add({answer, 0, 0, vertical});
        for (Cell& cell : m_cells)
            cell.answer = true;
    }

    const std::vector<Cell>& cells() const { return m_cells; }
    const Box& box() const { return m_box; }

    /// Lays a word across a cell, one of those that keep the grid small.
    bool cross(const Cell& cell, bool vertical, const Dictionary& dictionary, CrosswordDraws& draws)
    {
        struct Candidate {
            Line line;
            double score;
        };
        constexpr std::size_t most_examined = 180, best = 5;

        const auto found = dictionary.find(cell.letter);
        std::vector<Place> places = found == dictionary.end() ? std::vector<Place>() : found->second;
        shuffle(places, draws);
        places.resize(std::min(places.size(), most_examined));

        std::vector<Candidate> candidates;
        for (const auto& [word, position] : places) {
            // Shifts the start back so that the matching letter lands on the cell: position 2 of a
            // vertical word on cell 3, 0 makes it start at 3, -2.
            const Line line{word, cell.column - (vertical ? 0 : position), cell.row - (vertical ? position : 0),
                            vertical};
            if (const auto box = box_with(line))
                candidates.push_back({line, draws.next() * 80 + box->columns() * box->rows()});
        }
        std::ranges::stable_sort(candidates, {}, &Candidate::score);
        // The draw is taken even without candidates. It then yields 0, which the next test turns
        // into a failure.
        const std::size_t chosen = draws(std::min(candidates.size(), best));
        if (chosen >= candidates.size())
            return false;
        add(candidates[chosen].line);
        return true;
    }

private:
    const Cell* cell_at(int column, int row) const
    {
        const auto found = m_index.find({column, row});
        return found == m_index.end() ? nullptr : &m_cells[found->second];
    }

    /// The box around the grid once it holds this word too; nothing when the word does not fit in.
    std::optional<Box> box_with(const Line& line) const
    {
        const int length = line.word.size();
        // A word may appear just once, and a letter touching either of its ends would make it read
        // as a longer word.
        if (std::ranges::count(m_words, line.word) > 0 || cell_at(line.column_of(-1), line.row_of(-1))
            || cell_at(line.column_of(length), line.row_of(length)))
            return {};

        Box box = m_box;
        int added = 0;
        for (int i = 0; i < length; ++i) {
            const int column = line.column_of(i), row = line.row_of(i);
            if (const Cell* const cell = cell_at(column, row)) {
                // A shared cell must belong to a single word of the other direction and hold the
                // same letter. Two words in the same direction would otherwise run into each
                // other.
                if (cell->crossed || cell->vertical == line.vertical || cell->letter != line.word[i])
                    return {};
                continue;
            }
            // One step sideways: left and right of a vertical word, above and below a horizontal
            // one. A new letter with a neighbour there would form an unintended word.
            const int aside_column = line.vertical, aside_row = !line.vertical;
            if (cell_at(column - aside_column, row - aside_row) || cell_at(column + aside_column, row + aside_row))
                return {};
            box.include(column, row);
            ++added;
        }
        // At least one cell must be shared, or the word would hang loose, and at least one must be
        // new.
        const bool crosses = added < length;
        const bool fits = box.columns() <= most_columns && box.rows() <= m_most_rows;
        return crosses && added > 0 && fits ? std::optional(box) : std::nullopt;
    }

    void add(const Line& line)
    {
        m_words.push_back(line.word);
        for (std::size_t i = 0; i < line.word.size(); ++i) {
            const int column = line.column_of(i), row = line.row_of(i);
            // The index stores positions in m_cells and not pointers, because the vector moves its
            // cells when it grows. A cell that exists keeps its letter and direction and is merely
            // marked as crossed.
            const auto [at, added] = m_index.try_emplace({column, row}, m_cells.size());
            if (added)
                m_cells.push_back({line.word[i], column, row, line.vertical});
            else
                m_cells[at->second].crossed = true;
            m_box.include(column, row);
        }
    }

    int m_most_rows;
    Box m_box;
    std::vector<Cell> m_cells;
    std::map<std::pair<int, int>, std::size_t> m_index;
    std::vector<std::u32string_view> m_words;
};

std::vector<std::size_t> shuffled_indices(std::size_t count, CrosswordDraws& draws)
{
    std::vector<std::size_t> indices(count);
    std::iota(indices.begin(), indices.end(), 0);
    shuffle(indices, draws);
    return indices;
}

/// Lays words across up to seven letters of the answer, none of them neighbours.
void cross_answer(Grid& grid, const Dictionary& dictionary, CrosswordDraws& draws)
{
    // Half the letters, rounded up, is the most that can be chosen without neighbours: 5 letters
    // allow 3. From 13 letters on, the limit is 7.
    const std::size_t length = grid.cells().size(), most = std::min<std::size_t>(length - length / 2, 7);
    std::vector<std::size_t> crossed;
    for (const std::size_t letter : shuffled_indices(length, draws)) {
        if (crossed.size() == most)
            return;
        // The indices are unsigned, so the smaller is taken from the larger to keep the difference
        // from wrapping.
        const bool beside_another = std::ranges::any_of(
            crossed, [&](std::size_t other) { return std::max(letter, other) - std::min(letter, other) < 2; });
        // A copy, because cross() appends to the vector that holds the cell.
        const Cell cell = grid.cells()[letter];
        if (!beside_another && grid.cross(cell, !cell.vertical, dictionary, draws))
            crossed.push_back(letter);
    }
}

/// Lays up to three more words across those that cross the answer, away from it.
void cross_others(Grid& grid, std::size_t answer_length, const Dictionary& dictionary, CrosswordDraws& draws)
{
    // An answer of 5 letters gets 1 more word, one of 6 gets 2, and from 9 on it is 3.
    std::size_t left = answer_length < 4 ? 1 : std::min<std::size_t>(answer_length / 3, 3);
    // The indices are fixed before the first word is laid, so cells added during this pass are not
    // visited.
    for (const std::size_t index : shuffled_indices(grid.cells().size(), draws)) {
        if (left == 0)
            return;
        const Cell cell = grid.cells()[index];
        // The answer lies on column 0 or row 0, so the other coordinate is the distance from it.
        // The new words run parallel to the answer, and at distance 1 they would lie right against
        // it.
        const int from_answer = std::abs(grid.cells().front().vertical ? cell.column : cell.row);
        if (!cell.answer && !cell.crossed && from_answer >= 2 && grid.cross(cell, !cell.vertical, dictionary, draws))
            --left;
    }
}

} // namespace

// Writes columns, rows and then column, row and letter of each cell, and returns the number of
// cells, or 0 on failure. Letters of the answer are written as 0, so the output does not give it
// away.
size_t bre_crossword(const char* text, size_t length, bool english, uint64_t seed, int32_t* output, size_t capacity)
{
    // 200 bytes hold 50 letters of four UTF-8 bytes each.
    if (!output || !text || length == 0 || length > 200)
        return 0;
    const auto answer = text::scalars({text, length});
    const auto readable = [](char32_t c) { return u_isUAlphabetic(c) || (c >= '0' && c <= '9'); };
    if (!answer || answer->size() > most_answer_letters || !std::ranges::all_of(*answer, readable))
        return 0;

    // The colon after the seed keeps its digits apart from an answer that starts with digits: seed
    // 1 with "2A" differs from seed 12 with "A".
    const std::string key = (english ? "en:" : "de:") + std::to_string(seed) + ":";
    CrosswordDraws draws(hash(std::u32string(key.begin(), key.end()) + *answer));
    // More than 14 letters don't fit across, so such an answer stands upright without a draw.
    const bool vertical = answer->size() > most_columns || draws.next() > 0.5;
    const Dictionary words = dictionary(english ? crossword_words::english : crossword_words::german);
    Grid grid(*answer, vertical);
    cross_answer(grid, words, draws);
    cross_others(grid, answer->size(), words, draws);

    const std::vector<Cell>& cells = grid.cells();
    if (capacity < 3 * cells.size() + 2)
        return 0;
    *output++ = grid.box().columns();
    *output++ = grid.box().rows();
    for (const Cell& cell : cells) {
        *output++ = cell.column - grid.box().left;
        *output++ = cell.row - grid.box().top;
        *output++ = cell.answer ? 0 : std::int32_t(cell.letter);
    }
    return cells.size();
}
