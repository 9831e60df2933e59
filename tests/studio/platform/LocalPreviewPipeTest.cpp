/*
 * Runs small shell scripts in place of the companion program and checks what comes back through
 * the pipe: a reply, or the reason why there is none. Each script is written to the fixture's
 * folder, started with a request on its input, and waited for while events go on being handled.
 */
#include "platform/LocalPreviewPipe.h"

#include "platform/Files.h"
#include "support/Places.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QTemporaryDir>

#include <csignal>

#include <gmock/gmock.h>

using namespace testing;
using namespace Qt::StringLiterals;
using LocalPreviewPipe::Operation;
using LocalPreviewPipe::Problem;
using LocalPreviewPipe::Reply;

namespace {

class LocalPreviewPipes : public Test
{
protected:
    const QTemporaryDir folder;

    /// A companion that does what a line of the shell says.
    QString companion(const QByteArray& line) const
    {
        // A later script replaces an earlier one at the same path, so a test can use one at a
        // time.
        const QString path = folder.filePath(u"companion"_s);
        EXPECT_TRUE(writeFile(path, "#!/bin/sh\n" + line, 0700));
        return path;
    }
    static Reply run(const QString& executable, const QByteArray& request, std::stop_token stopped = {},
                     int patience = LocalPreviewPipe::patience)
    {
        return QCoro::waitFor(LocalPreviewPipe::run(executable, Operation::sketch, request, stopped, patience));
    }
};

} // namespace

TEST_F(LocalPreviewPipes, Run_HandsOnTheRequest_AndGivesTheReply)
{
    // More than a pipe usually holds at once, so the request has to be handed on while the script
    // reads. The script answers with its first argument and the number of bytes it got.
    const QByteArray request(300'000, 'x');
    EXPECT_EQ(run(companion("echo \"$1 $(wc -c)\""), request), "--sketch-v1 300000\n");
    EXPECT_EQ(run(QString::fromLocal8Bit(places::realtimeProgram), "nonsense"), "null");
}

TEST_F(LocalPreviewPipes, Run_WithoutASoundReply_SaysWhy)
{
    // A reply counts only from a program that ends well and stays within 131072 bytes: one byte
    // more is refused here, while exactly that many pass below. Some scripts leave the request of
    // a mebibyte unread, and writing to them mustn't end or block the test.
    const std::tuple<const char*, Problem> cases[] = {
        {"cat > /dev/null", Problem::unanswered},
        {"cat > /dev/null; echo {}; exit 1", Problem::unanswered},
        {"cat > /dev/null; echo {}; kill -9 $$", Problem::unanswered},
        {"cat > /dev/null; head -c 131073 /dev/zero", Problem::unanswered},
        {"exec cat /dev/zero", Problem::unanswered},
        {"exec 0<&-; echo {}; exit 2", Problem::unanswered},
    };
    for (const auto& [line, problem] : cases)
        EXPECT_EQ(run(companion(line), QByteArray(1 << 20, 'x')), tl::unexpected(problem)) << line;
    EXPECT_EQ(run(companion("cat > /dev/null; head -c 131072 /dev/zero"), {}).value().size(), 131'072);
    EXPECT_EQ(run(folder.filePath(u"missing"_s), {}), tl::unexpected(Problem::unstarted));
    EXPECT_EQ(run(u"true"_s, {}), tl::unexpected(Problem::unstarted)) << "nothing is looked for by name";
}

TEST_F(LocalPreviewPipes, ACompanionThatHangs_IsEnded_AndSoIsOneThatNobodyWaitsFor)
{
    const QString number = folder.filePath(u"number"_s);
    // exec keeps the shell's process number, so the number written is that of the sleeping
    // program.
    const QString hanging = companion("echo $$ > " + number.toLocal8Bit() + "; exec sleep 60");
    // Signal 0 only asks whether the process exists. One that has ended but hasn't been collected
    // still does, so this asks for both.
    const auto gone = [&] { return kill(readFile(number).value().trimmed().toInt(), 0) != 0; };

    QElapsedTimer time;
    time.start();
    EXPECT_EQ(run(hanging, {}, {}, 300), tl::unexpected(Problem::late));
    EXPECT_TRUE(gone());

    std::stop_source stop;
    // Queued, it runs once the wait below handles events, and so stops a run under way. The run
    // after that begins with a token already stopped.
    QMetaObject::invokeMethod(
        qApp, [&] { stop.request_stop(); }, Qt::QueuedConnection);
    EXPECT_EQ(run(hanging, {}, stop.get_token()), tl::unexpected(Problem::unwanted));
    EXPECT_EQ(run(hanging, {}, stop.get_token()), tl::unexpected(Problem::unwanted));
    EXPECT_LT(time.elapsed(), 30'000) << "half of what it would take by itself";
}
