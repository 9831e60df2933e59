#pragma once

#include "realtime/assignments/subjects/Ink.h"

#include <cctype>
#include <optional>
#include <span>
#include <vector>

namespace assignments::subjects::hand {

/// The one to three strokes that make one symbol.
using Glyph = std::vector<Stroke>;

/// A way to write a symbol, on a canvas of 100 units.
struct Drawing {
    char label;
    Glyph strokes;
};

/// The ways to write each symbol that glyphs are compared with.
const std::vector<Drawing>& drawings();

/// The digit, letter, operator or bracket that a glyph shows, or nothing where that stays open.
std::optional<char> identify(std::span<const Stroke> glyph);

inline bool is_digit(std::optional<char> label) { return label && std::isdigit(static_cast<unsigned char>(*label)); }
inline bool is_letter_or_digit(std::optional<char> label)
{
    return label && std::isalnum(static_cast<unsigned char>(*label));
}
/// Whether a power or a sign for a product can follow.
inline bool ends_factor(std::optional<char> label) { return label == ')' || is_letter_or_digit(label); }

} // namespace assignments::subjects::hand
