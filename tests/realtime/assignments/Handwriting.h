#pragma once

#include "realtime/assignments/subjects/hand/Glyphs.h"

#include <random>
#include <string_view>

/// Writes formulas as people do, with the drawings of the companion.
namespace handwriting {

using assignments::subjects::Stroke;
using assignments::subjects::hand::Glyph;

/// How much a hand strays from the drawing.
struct Hand {
    double slant = 0;   ///< in degrees, to the right
    double stretch = 1; ///< the width in widths of the drawing
    double jitter = 0;  ///< how far points stray, in heights
};

/// A drawing as a pen gives it, with points close together, its left upper corner at (x, y).
Glyph drawn(const Glyph& drawing, double height, double x, double y, const Hand& hand, std::mt19937& random);

/// A line of digits, letters and operators. "^" raises the digit after it; the marks ",", "." and "·" are dots and
/// short strokes of their own.
std::vector<Stroke> line(std::string_view formula, double height, double x, double y, const Hand& hand = {},
                         unsigned seed = 1);

} // namespace handwriting
