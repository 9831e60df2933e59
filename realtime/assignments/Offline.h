#pragma once

#include "realtime/assignments/Material.h"

#include <system_error>

/// Grading one question of an offline assignment.
namespace assignments::offline {

struct Request {
    material::Question question;
    std::vector<std::string> choices; ///< the learner's answers: picked ids, or typed texts
};

std::optional<Request> read(std::string_view bytes);

/// The reply to a request, one line. It never tells what is wrong with a request that can't be graded.
std::string grade(std::string_view bytes);

/// Answers the request on standard input.
std::error_code grade_stdin();

} // namespace assignments::offline
