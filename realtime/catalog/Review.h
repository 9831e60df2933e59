#pragma once

#include "realtime/catalog/Lesson.h"

#include <optional>
#include <string>

namespace catalog {

/// What an answer to a card was worth.
struct Review {
    bool correct = false;
    std::string feedback; ///< on a wrong answer
};

/// Grades an answer: the words of a card that a learner wrote, else a number or fraction. Nothing when the answer is
/// neither.
std::optional<Review> review_card(const Lesson& lesson, const Card& card, const std::string& answer);

} // namespace catalog
