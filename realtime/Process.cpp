#include "realtime/Process.h"

#include "realtime/assignments/Offline.h"
#include "realtime/assignments/subjects/Subjects.h"
#include "realtime/Streams.h"

#include <csignal>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>

namespace process {

namespace {

/// One way to run the program: the first argument that asks for it, and what it does.
struct Mode {
    std::string_view argument;
    std::error_code (*run)();
};

constexpr Mode modes[] = {
    {"--grade-offline-v1", assignments::offline::grade_stdin},
    {"--sketch-v1", assignments::subjects::sketch_stdin},
};

std::string usage()
{
    std::string text = "usage: BrindorRealtime";
    for (const Mode& mode : modes)
        text.append(" [").append(mode.argument).append("]");
    return text;
}

int fail(std::string_view reason)
{
    streams::write_all(STDERR_FILENO, "Error: " + std::string(reason) + "\n");
    return 1;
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

    for (const Mode& mode : modes) {
        if (arguments.size() < 2 || arguments[1] != mode.argument)
            continue;
        const std::error_code error = mode.run();
        return error ? fail(describe(error)) : 0;
    }
    return fail("invalid input, " + usage());
}

} // namespace process
