#pragma once

#include "realtime/assignments/subjects/Ink.h"

namespace assignments::strokes {

using subjects::Stroke;

/// Whether a drawing is one that can be judged: some strokes with points on the grid, and not too many of them.
bool bounded(std::span<const Stroke> strokes);

/// Whether two drawings run through the same places, give or take a 128th of the grid. Both are bounded.
bool grid_match(std::span<const Stroke> a, std::span<const Stroke> b);

} // namespace assignments::strokes
