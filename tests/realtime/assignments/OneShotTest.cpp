/*
 * Checks the one-shot modes from two sides. The first tests start the real program through a shell
 * and look at its output and exit status; the later ones call the grading and sketch functions
 * directly, thousands of times, with damaged requests and random strokes. Those later tests ask
 * for a well-formed reply, not for a particular one.
 */
#include "support/Places.h"
#include "tests/realtime/assignments/Handwriting.h"

#include "realtime/assignments/Offline.h"
#include "realtime/assignments/subjects/Subjects.h"

#include <cstdio>
#include <fstream>
#include <sys/wait.h>

#include <gmock/gmock.h>

using namespace testing;
using assignments::subjects::Point;

namespace {

// The key folds umlauts and forgives one edit: "Größe" becomes "Große", and "Grose" is one letter
// away from it.
const std::string grading =
    R"({"question":{"prompt":"?","choices":{},"multiple":false,"solution":[],"structured":"{\"public\":{\"kind\":)"
    R"(\"freeText\",\"family\":\"text\"},\"media\":[],\"key\":{\"Words\":[[[\"Größe\"]],false,true,1]}}"},"choices":["Grose"]})";

std::string formula(const std::vector<assignments::subjects::Stroke>& strokes)
{
    return R"({"kind":"ink_formula","answer":{"strokes":)" + records::write(strokes).value() + "}}";
}

struct Result {
    std::string output;
    // The exit status, or -1 if the shell did not exit normally.
    int status;
};

/// Runs the companion as a shell does.
Result run(const std::string& arguments, const std::string& input)
{
    // A pipe opened for reading carries just the output, so the input goes through a file. The
    // temporary stream closes at the end of its statement, which puts the content on disk before
    // the shell opens it.
    const std::string file = TempDir() + "one-shot-request.json";
    std::ofstream(file) << input;
    FILE* output =
        ::popen((std::string(places::realtimeProgram) + " " + arguments + " <'" + file + "' 2>&1").c_str(), "r");
    std::string text;
    // An int keeps EOF apart from the byte 0xFF.
    for (int c = std::getc(output); c != EOF; c = std::getc(output))
        text += static_cast<char>(c);
    const int status = ::pclose(output);
    std::remove(file.c_str());
    return {text, WIFEXITED(status) ? WEXITSTATUS(status) : -1};
}

/// A request with some bytes lost, doubled or replaced.
std::string damaged(std::string request, std::mt19937& random)
{
    // Mostly characters that JSON and numbers are made of, so that many damaged requests still get
    // past the first steps of parsing; 0x80 alone is not valid UTF-8.
    const std::string_view bytes = "0123456789-.eE,:[]{}\"\\ntrue\x80";
    for (int faults = 1 + random() % 4; faults > 0; --faults) {
        // The request must not become empty here. Four faults remove at most 32 bytes, and the
        // requests below are longer.
        const std::size_t at = random() % request.size();
        switch (random() % 4) {
        case 0: request.erase(at, 1 + random() % 8); break;
        case 1: request.insert(at, request.substr(at, 1 + random() % 16)); break;
        default: request[at] = bytes[random() % bytes.size()];
        }
    }
    return request;
}

} // namespace

TEST(OneShot, Run_Request_IsAnsweredOnStandardOutput)
{
    const Result graded = run("--grade-offline-v1", grading);
    EXPECT_EQ(graded.output, "{\"correct\":true}\n");
    EXPECT_EQ(graded.status, 0);

    const Result read = run("--sketch-v1 more", formula(handwriting::line("x+1", 400, 100, 100)));
    EXPECT_THAT(read.output, HasSubstr(R"("suggestion":"x+1")"));
    EXPECT_EQ(read.status, 0);

    // Unreadable input still gets a reply, the bare word null without a newline.
    EXPECT_EQ(run("--sketch-v1", "?").output, "null");
}

TEST(OneShot, Run_ReplyCannotBeWritten_Fails)
{
    // Writing to /dev/full fails for lack of space, so the status is 1 whatever the reply would
    // have been.
    for (const std::string mode : {"--grade-offline-v1", "--sketch-v1"})
        EXPECT_EQ(run(mode + " >/dev/full", grading).status, 1);
}

TEST(OneShot, Answer_DamagedRequests_AreAnsweredAll)
{
    // A fixed seed gives the same sequence in each run, so a failure can be repeated.
    std::mt19937 random(7);
    const std::string line = formula(handwriting::line("x^2-12/3", 400, 100, 400));
    const std::string plot =
        R"({"kind":"ink_plot","answer":{"origin":[2048,99],"scale":128,"expression":"(x+1.5)^8-3x^2/7","probe":[0,7]}})";
    for (int i = 0; i < 5000; ++i) {
        EXPECT_THAT(assignments::offline::grade(damaged(grading, random)), EndsWith("}\n"));
        for (const std::string& request : {line, plot})
            EXPECT_TRUE(records::parse(assignments::subjects::sketch(damaged(request, random))));
    }
}

TEST(OneShot, Answer_Scribbles_AreAnsweredAll)
{
    std::mt19937 random(8);
    for (int i = 0; i < 2000; ++i) {
        std::vector<assignments::subjects::Stroke> strokes(1 + random() % 12);
        // From 2 to 2048. A start is at most 4095 - reach and an offset at most reach - 1, so
        // coordinates end at 4094 and stay on the grid.
        const std::uint16_t reach = 1 << (1 + random() % 11);
        for (auto& stroke : strokes) {
            const Point start{std::uint16_t(random() % (4096 - reach)), std::uint16_t(random() % (4096 - reach))};
            for (int points = 2 + random() % 12; points > 0; --points)
                stroke.push_back(
                    {std::uint16_t(start.x + random() % reach), std::uint16_t(start.y + random() % reach)});
        }
        EXPECT_TRUE(records::parse(assignments::subjects::sketch(formula(strokes))));
    }
}
