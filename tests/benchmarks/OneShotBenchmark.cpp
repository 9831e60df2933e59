/*
 * Times whole runs of the companion program, from spawn to exit. The request lies in a file in
 * memory that becomes the standard input of each new process, and what the process writes is
 * thrown away. Before each start the file has to be rewound.
 */
#include "support/Places.h"

#include <fcntl.h>
#include <spawn.h>
#include <string_view>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <benchmark/benchmark.h>

namespace {

// The value of "structured" is itself JSON inside a string, so its quotes carry backslashes, which
// the raw literals pass on unchanged.
const char* const grading =
    R"({"question":{"prompt":"?","choices":{},"multiple":false,"solution":[],"structured":"{\"public\":{\"kind\":)"
    R"(\"freeText\",\"family\":\"text\"},\"media\":[],\"key\":{\"Words\":[[[\"Elbe\"]],false,true,1]}}"},"choices":["elbe"]})";

/// "x = 12" in six strokes.
const char* const formula =
    R"({"kind":"ink_formula","answer":{"strokes":[[[0,700],[250,1000]],[[0,1000],[250,700]],[[400,800],[600,800]],)"
    R"([[400,880],[600,880]],[[800,600],[800,1000]],)"
    R"([[900,680],[980,600],[1120,600],[1180,680],[1140,760],[900,1000],[1200,1000]]]}})";

/// From the start of the process to its end, as the studio starts one for each request.
void runOnce(benchmark::State& state, const char* mode, std::string_view request)
{
    // Unlike a pipe, a file can be read again from the start, so one copy serves all iterations.
    const int input = memfd_create("request", 0);
    if (write(input, request.data(), request.size()) != ssize_t(request.size()))
        return state.SkipWithError("no memory for the request");
    posix_spawn_file_actions_t streams;
    posix_spawn_file_actions_init(&streams);
    posix_spawn_file_actions_adddup2(&streams, input, 0);
    posix_spawn_file_actions_addopen(&streams, 1, "/dev/null", O_WRONLY, 0);
    char* arguments[] = {const_cast<char*>("BrindorRealtime"), const_cast<char*>(mode), nullptr};
    for (auto _ : state) {
        // The child's input shares its file offset with this descriptor, so the previous child has
        // left it at the end of what it read.
        lseek(input, 0, SEEK_SET);
        pid_t process = 0;
        // Starting from -1 makes a failed spawn count as a failure too. After waitpid, 0 means a
        // normal exit with code 0.
        int status = -1;
        if (posix_spawn(&process, places::realtimeProgram, &streams, nullptr, arguments, nullptr) == 0)
            waitpid(process, &status, 0);
        if (status != 0)
            state.SkipWithError("the companion failed");
    }
    posix_spawn_file_actions_destroy(&streams);
    close(input);
}
// The work happens in another process, whose CPU time isn't counted here, so the wall clock has to
// decide.
BENCHMARK_CAPTURE(runOnce, grading, "--grade-offline-v1", grading)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(runOnce, formula, "--sketch-v1", formula)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace
