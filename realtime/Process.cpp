#include "realtime/Process.h"

#include "realtime/assignments/Offline.h"
#include "realtime/assignments/subjects/Subjects.h"
#include "realtime/Service.h"
#include "realtime/Streams.h"

#include <algorithm>
#include <csignal>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>

namespace process {

namespace {

/// One way to run the program: the first argument that asks for it, if any, and what it does.
struct Mode {
    std::optional<std::string_view> argument;
    std::error_code (*run)();
};

constexpr Mode modes[] = {
    {"--grade-offline-v1", assignments::offline::grade_stdin},
    {"--sketch-v1", assignments::subjects::sketch_stdin},
    {std::nullopt, service::run},
};

std::string usage()
{
    std::string text = "usage: BrindorRealtime";
    for (const Mode& mode : modes)
        if (mode.argument)
            text.append(" [").append(*mode.argument).append("]");
    return text;
}

int fail(const std::string& reason, int status = 1)
{
    streams::write_all(STDERR_FILENO, "Error: " + reason + "\n");
    return status;
}

std::string describe(std::error_code error)
{
    const bool from_system = error.category() == std::system_category();
    return error.message() + (from_system ? " (error " + std::to_string(error.value()) + ")" : "");
}

} // namespace

int run(std::span<char* const> arguments)
{
    // Whoever reads from us may leave at any moment: that is a failed write, not our end.
    std::signal(SIGPIPE, SIG_IGN);

    const auto wanted = arguments.size() > 1 ? std::optional<std::string_view>(arguments[1]) : std::nullopt;
    const auto mode =
        std::find_if(std::begin(modes), std::end(modes), [&](const Mode& m) { return m.argument == wanted; });
    if (mode == std::end(modes))
        return fail("invalid input, " + usage());
    try {
        const std::error_code error = mode->run();
        return error ? fail(describe(error)) : 0;
    } catch (const std::system_error& error) {
        return fail(std::string("failed to spawn thread: ") + error.what(), 101);
    }
}

} // namespace process
