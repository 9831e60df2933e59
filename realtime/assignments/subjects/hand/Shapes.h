#pragma once

#include "realtime/assignments/subjects/Ink.h"

#include <optional>
#include <span>

/// Fixed rules for the digits that people write in so many ways that drawn templates confuse them. Their measures are
/// shares of the glyph's box, found by trying them on handwriting.
namespace assignments::subjects::hand::shapes {

/// "1" with an up-stroke and "9", which are told before any template is tried.
std::optional<char> distinctive(std::span<const Stroke> glyph);

/// "4", "3" and "2", for glyphs that the templates leave open.
std::optional<char> feature(std::span<const Stroke> glyph);

// What speaks against the answer of a template:

/// Whether one of two strokes crosses the other, a tall one, between its ends.
bool crosses(std::span<const Stroke> glyph);
/// Whether a stroke is a "Z" of three straight pieces.
bool zigzag(Stroke stroke);
/// Whether a stroke is made of four straight pieces that lead right and left in turn.
bool chevrons(std::span<const Point> stroke);

} // namespace assignments::subjects::hand::shapes
