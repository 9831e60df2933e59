#pragma once

#include "realtime/assignments/subjects/hand/Glyphs.h"

/// How glyphs stand on a line.
namespace assignments::subjects::hand::layout {

/// Gathers the strokes of a line into glyphs, from left to right.
std::vector<Glyph> group(std::vector<Stroke> strokes);

/// Separates digits written so closely that they overlap, given in the order of their left edges. Nothing where the
/// strokes are not such digits.
std::optional<std::vector<Glyph>> split_digits(std::span<const Stroke> strokes);

/// Whether a digit stands as a power beside its base: smaller, and in the upper half or above it.
bool is_raised(Box digit, Box base);

/// The glyph's label, or '?' where it can't be meant beside the digits next to it.
std::optional<char> contextual(std::span<const Glyph> glyphs, std::span<const std::optional<char>> labels,
                               std::size_t index);

} // namespace assignments::subjects::hand::layout
