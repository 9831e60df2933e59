/*
 * Turns the bytes of one request into a one-line JSON reply and checks the question's key before
 * grading.
 */
#include "realtime/assignments/Offline.h"

#include "realtime/Streams.h"

namespace assignments::offline {

namespace {

constexpr std::size_t most_bytes = 4'194'304;

} // namespace

std::string grade(std::string_view bytes)
{
    // Too many bytes, an unreadable request, an unsound key and ungradable answers all end in an
    // empty optional.
    const auto request = bytes.size() <= most_bytes ? read(bytes) : std::nullopt;
    const auto correct =
        request && request->question.valid_key() ? request->question.grade(request->choices) : std::nullopt;
    if (!correct)
        return "{\"error\":\"invalid\"}\n";
    return *correct ? "{\"correct\":true}\n" : "{\"correct\":false}\n";
}

std::error_code grade_stdin()
{
    const auto bytes = streams::read_all(STDIN_FILENO, most_bytes + 1);
    return bytes ? streams::write_all(STDOUT_FILENO, grade(*bytes)) : bytes.error();
}

} // namespace assignments::offline
