#pragma once

#include "realtime/assignments/Grading.h"

#include <map>

namespace assignments::material {

/// A question with all that is needed to grade it.
struct Question {
    std::string prompt;
    std::optional<grading::Structured> structured; ///< the key of a question that is not answered by its choices
    std::map<std::string, std::string> choices;    ///< texts by their ids
    bool multiple = false;
    std::set<std::string> solution; ///< the ids of the right choices

    /// Whether the question can be graded at all.
    bool valid_key() const;
    /// Whether the answers are right, or nothing where they can't be graded.
    std::optional<bool> grade(std::span<const std::string> answers) const;

private:
    bool answered_by_choices() const;
};

} // namespace assignments::material
