#pragma once

#include "realtime/catalog/Lesson.h"
#include "realtime/Uuid.h"

#include "Records/Records.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// Exercises that learners write for themselves.
namespace catalog::personal {

constexpr std::size_t longest_answer = 64; ///< in characters as well as in bytes

/// The help that goes with an exercise. What is empty isn't offered.
struct Instructions {
    std::string basics;
    std::string solution; ///< a step a line
    std::string probe;    ///< a question to check whether the first was understood
    std::string expected; ///< its answer
    bool graphic = false; ///< whether there is a number line, from 0 to the maximum
    std::int32_t start = 0;
    std::int32_t end = 0;
    std::int32_t maximum = 0;
    static const records::Description<Instructions>& description();
};

struct Exercise {
    Uuid id;
    std::string prompt;
    std::string answer;
    Instructions aids;
    static const records::Description<Exercise>& description();

    /// The exercise as a lesson of one card, or nothing when it breaks a limit. Every change makes another lesson.
    std::optional<Lesson> lesson() const;
};

/// Whether a text has no line or paragraph separator.
bool single_line(std::string_view text);

/// An answer as it is graded. One of several lines becomes empty, which is no answer.
std::string normalized_answer(std::string_view text);

} // namespace catalog::personal
