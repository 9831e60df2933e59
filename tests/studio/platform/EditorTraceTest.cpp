/*
 * Checks the recorder for the editor's operations: begin() hands out a run, the run collects
 * children, and finish() turns it into a record of spans with the root first. The clock of the
 * test surroundings makes durations and start times predictable. Further tests cover runs that
 * outlive their recorder, the limit on kept records and the JSON report.
 */
#include "platform/EditorTrace.h"
#include "support/TestSurroundings.h"

#include <QJsonDocument>
#include <QJsonObject>

#include <gmock/gmock.h>

using namespace testing;
using Operation = EditorTrace::Operation;
using Status = EditorTrace::Status;

TEST(EditorTrace, Finish_RunWithChildren_RecordsThemBehindTheRoot)
{
    TestSurroundings clock;
    EditorTrace trace(clock);
    const auto run = trace.begin(Operation::editorOpen);
    run->child(Operation::projectOpen, Status::ok, 700);
    run->child(Operation::projectSave, Status::denied, 3);
    // 0.0015 seconds are the 1500 microseconds expected for the root. The children bring their own
    // durations and don't depend on the clock.
    clock.advance(0.0015);

    run->finish(Status::failed);
    // Only the first finish counts. The second must neither add a record nor turn the failure into
    // a success.
    run->finish(Status::ok);

    ASSERT_EQ(trace.records().size(), 1u);
    const auto& spans = trace.records().front().spans;
    ASSERT_EQ(spans.size(), 3u);
    EXPECT_EQ(spans[0].status, Status::failed);
    EXPECT_EQ(spans[0].durationUS, 1500u);
    EXPECT_EQ(spans[0].parentSpanID, std::nullopt);
    EXPECT_EQ(spans[1].operation, Operation::projectOpen);
    EXPECT_EQ(spans[2].parentSpanID, spans[0].spanID);
}

TEST(EditorTrace, Clear_WhileARunIsOpen_ForgetsItToo)
{
    const TestSurroundings clock;
    EditorTrace trace(clock);
    trace.begin(Operation::boardEdit)->finish(Status::ok);
    const auto run = trace.begin(Operation::boardEdit);
    // Drops the finished record and also the run still under way, whose later finish must not
    // bring anything back.
    trace.clear();
    run->finish(Status::ok);
    EXPECT_TRUE(trace.records().empty());
}

TEST(EditorTrace, Finish_RecorderGone_DoesNothing)
{
    const TestSurroundings clock;
    // Held by pointer so that it can be destroyed while the run lives on.
    auto trace = std::make_unique<EditorTrace>(clock);
    const auto run = trace->begin(Operation::liveSend);
    trace.reset();
    // There is nothing left to compare. The test passes if this call doesn't reach for the
    // recorder that is gone.
    run->finish(Status::ok);
}

TEST(EditorTrace, Capacity_IsKeptWithinItsLimits)
{
    const TestSurroundings clock;
    // Capacities are brought into the range from 1 to 128: -5 and 0 become 1, 3 stays, 500 becomes
    // 128.
    for (const auto& [capacity, kept] : {std::pair{-5, 1}, {0, 1}, {3, 3}, {500, 128}}) {
        EditorTrace trace(clock, capacity);
        // 130 runs are more than the highest limit, so records are dropped in each case. Only the
        // last run is an addCard, which shows that the newest is kept.
        for (int i = 0; i < 130; ++i)
            trace.begin(i == 129 ? Operation::addCard : Operation::moveCard)->finish(Status::ok);
        EXPECT_EQ(trace.records().size(), std::size_t(kept));
        EXPECT_EQ(trace.records().back().spans[0].operation, Operation::addCard);
    }
}

TEST(EditorTrace, Classify_ProblemWithAFile_TellsWhatItWas)
{
    EXPECT_EQ(EditorTrace::classify(FileProblem::missing), Status::missing);
    EXPECT_EQ(EditorTrace::classify(FileProblem::denied), Status::denied);
    EXPECT_EQ(EditorTrace::classify(FileProblem::damaged), Status::corrupt);
    // A full disk has no status of its own and counts as a general failure.
    EXPECT_EQ(EditorTrace::classify(FileProblem::full), Status::failed);
}

TEST(EditorTrace, Report_OfOneRun_HasItsForm)
{
    const TestSurroundings clock;
    EditorTrace trace(clock);
    trace.begin(Operation::moveCard)->finish(Status::rejected);
    const auto& record = trace.records().front();

    // The ids are random and have to be taken from the record; they are written in capitals
    // without braces. The other values are fixed, as the clock stands still. The root has no
    // parent, and its span leaves that field out.
    const QByteArray expected =
        R"({"schemaVersion":1,"traces":[{"spans":[{"durationUS":0,"operation":"moveCard","spanID":")"
        + record.spans[0].spanID.toString(QUuid::WithoutBraces).toUpper().toUtf8()
        + R"(","status":"rejected"}],"startedAt":"2026-03-02T09:16:40Z","traceID":")"
        + record.traceID.toString(QUuid::WithoutBraces).toUpper().toUtf8() + R"("}]})";
    // Parsing and writing again gives sorted names without spaces, so the layout of the report
    // doesn't matter.
    EXPECT_EQ(QJsonDocument::fromJson(trace.report()).toJson(QJsonDocument::Compact), expected);
    EXPECT_EQ(QJsonDocument::fromJson(EditorTrace(clock).report()).toJson(QJsonDocument::Compact),
              R"({"schemaVersion":1,"traces":[]})");
}
