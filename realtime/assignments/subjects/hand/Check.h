#pragma once

#include "realtime/assignments/subjects/hand/Reading.h"
#include "realtime/Verdict.h"

namespace assignments::subjects::hand {

/// A handwritten formula: either bare strokes, or glyphs that the writer's device has gathered.
struct Written {
    std::optional<std::vector<Glyph>> glyphs;
    std::optional<std::vector<Stroke>> strokes;
    std::optional<std::string> confirmed; ///< the formula as the learner means it
    static const records::Description<Written>& description();
};

struct Reply {
    std::optional<bool> correct; ///< always nothing: a reading is no verdict
    std::optional<Verdict> evaluation;
    std::string suggestion;
    std::vector<Symbol> symbols;
    std::vector<std::size_t> uncertain;
    static const records::Description<Reply>& description();
};

/// Reads a formula, and judges what the learner confirmed by the expected formula. Nothing where the writing can't be
/// read, or a confirmed formula has nothing to be judged by.
std::optional<Reply> check(const std::optional<std::string>& expected, Written written);

} // namespace assignments::subjects::hand
