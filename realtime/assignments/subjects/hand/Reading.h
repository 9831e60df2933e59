#pragma once

#include "realtime/assignments/subjects/hand/Glyphs.h"

#include <array>
#include <string>

namespace assignments::subjects::hand {

/// A glyph as it was read.
struct Symbol {
    std::array<int, 4> bounds; ///< left, top, right, bottom
    std::string label;         ///< "?" where it stays unread
    static const records::Description<Symbol>& description();
};

struct Suggestion {
    std::string text;
    std::vector<std::size_t> uncertain; ///< the indices of the symbols that stay unread
    std::vector<Symbol> symbols;        ///< from left to right
};

constexpr std::size_t most_symbols = 48;

/// Whether the strokes are few and short enough, and on the grid.
bool readable(std::span<const Stroke> strokes);

/// Reads a line of bare strokes, or of glyphs that the writer's device has gathered. Nothing where they make no line.
std::optional<Suggestion> read(std::vector<Stroke> strokes);
std::optional<Suggestion> read(const std::vector<Glyph>& glyphs);

} // namespace assignments::subjects::hand
