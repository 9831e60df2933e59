/*
 * Has typed answers graded by a companion program, first by the real one and then by small shell
 * scripts put in its place. The tests settle which output counts as a verdict, and that a blank
 * answer, a program that doesn't start, an oversized question or an odd reply ends in an error and
 * not in a wrong mark for the learner.
 */
#include "offline/OfflineQuizGrader.h"

#include "support/Places.h"

#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using Error = OfflineAssignmentError;

namespace {

OfflineAssignment::Question typedQuestion()
{
    OfflineAssignment::Question question;
    question.prompt = u"Was misst ein Lineal?"_s;
    question.structured =
        uR"({"public":{"kind":"freeText","family":"text"},"media":[],"key":{"Words":[[["Größe"]],false,true,1]}})"_s;
    return question;
}

OfflineResult<bool> grade(const QString& companion, const OfflineAssignment::Question& question, const QString& answer)
{
    // waitFor blocks until the grading is over. The temporary grader lives to the end of this
    // statement and so outlasts its coroutine.
    return QCoro::waitFor(OfflineQuizGrader(companion).grade(question, {answer}));
}

} // namespace

TEST(OfflineQuizGrader, TypedAnswer_IsJudgedByTheCompanion)
{
    const QString companion = QString::fromLocal8Bit(places::realtimeProgram);
    ASSERT_TRUE(typedQuestion().validate());
    EXPECT_EQ(grade(companion, typedQuestion(), u"Größe"_s), true);
    EXPECT_EQ(grade(companion, typedQuestion(), u"Gewicht"_s), false);
    // A blank answer is an error, not a wrong answer, so it can't cost the learner an attempt.
    EXPECT_EQ(grade(companion, typedQuestion(), u" "_s).error(), OfflineProblem(Error::invalidAnswer));
    EXPECT_EQ(grade(u"/missing"_s, typedQuestion(), u"x"_s).error(),
              OfflineProblem(LocalPreviewPipe::Problem::unstarted));
    OfflineAssignment::Question large = typedQuestion();
    // 4 << 20 makes 4,194,304 characters. The question is at fault here and not the answer, hence
    // invalidRelease.
    large.prompt = QString(4 << 20, u'x');
    EXPECT_EQ(grade(companion, large, u"x"_s).error(), OfflineProblem(Error::invalidRelease));
}

TEST(OfflineQuizGrader, CompanionWithoutAVerdict_IsNotBelieved)
{
    const QTemporaryDir folder;
    const QString companion = folder.filePath(u"companion"_s);
    const auto answering = [&](const QByteArray& line) {
        // cat reads the question to its end before the script answers, so that the sender doesn't
        // meet a closed pipe. Mode 0700 makes the script executable.
        EXPECT_TRUE(writeFile(companion, "#!/bin/sh\ncat >/dev/null; " + line, 0700));
        return grade(companion, typedQuestion(), u"x"_s);
    };
    EXPECT_EQ(answering("echo '{\"correct\":true}'"), true);
    // An error, a number in place of a boolean, a proper verdict with exit code 1, and a proper
    // verdict with 250 spaces behind it. The last is still valid JSON, but 16 + 250 = 266 bytes
    // are more than a verdict may take.
    for (const char* line : {"echo '{\"error\":\"invalid\"}'", "echo '{\"correct\":1}'",
                             "echo '{\"correct\":true}'; exit 1", "printf '{\"correct\":true}%250s' ' '"})
        EXPECT_EQ(answering(line).error(), OfflineProblem(Error::invalidAnswer)) << line;
}
