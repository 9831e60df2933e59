/*
 * Runs a program once as a coroutine: the request goes to its standard input, the reply is
 * gathered from its standard output, and the caller resumes when the process has ended or couldn't
 * start. Signals, the timer and the stop token only record a problem and kill; the result is
 * decided after the wait, where a recorded problem outweighs bytes that have arrived.
 */
#include "platform/LocalPreviewPipe.h"

#include "platform/RecordTypes.h"

#include <QCoroFuture>

#include <QDir>
#include <QProcess>
#include <QPromise>
#include <QTimer>

#include <csignal>
#include <sys/prctl.h>

QCoro::Task<LocalPreviewPipe::Reply> LocalPreviewPipe::run(QString executable, Operation operation, QByteArray request,
                                                           std::stop_token stopped, int patience)
{
    // A bare name would be looked for in folders that others may write to.
    if (!QDir::isAbsolutePath(executable))
        co_return tl::unexpected(Problem::unstarted);
    if (stopped.stop_requested())
        co_return tl::unexpected(Problem::unwanted);

    QProcess companion;
    QByteArray reply;
    std::optional<Problem> problem;
    QPromise<void> gone;
    gone.start();
    // The first reason stays: killing makes the process report a crash, which would otherwise turn
    // `late` into `unanswered`.
    const auto give = [&](Problem why) {
        if (!problem)
            problem = why;
        companion.kill();
    };
    QObject::connect(&companion, &QProcess::readyReadStandardOutput, [&] {
        // One byte beyond the limit, 131073 in all, is enough to tell that a reply is too long.
        reply += companion.read(largestReply + 1 - reply.size());
        if (reply.size() > largestReply)
            give(Problem::unanswered);
    });
    QObject::connect(&companion, &QProcess::finished, [&] { gone.finish(); });
    QObject::connect(&companion, &QProcess::errorOccurred, [&](QProcess::ProcessError error) {
        if (error != QProcess::FailedToStart)
            return give(Problem::unanswered);
        // `finished` doesn't follow a failed start, so the wait must be ended here.
        problem = Problem::unstarted;
        gone.finish();
    });
    QTimer::singleShot(patience, &companion, [&] { give(Problem::late); });
    const std::stop_callback stopping(stopped, [&] { give(Problem::unwanted); });

    // Should the studio crash, or end without its event loop, the companion goes with it.
    companion.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGKILL); });
    companion.setStandardErrorFile(QProcess::nullDevice());
    companion.start(executable, {records::textOf(operation)});
    companion.write(request);
    companion.closeWriteChannel();

    const QFuture<void> ending = gone.future();
    co_await ending;
    if (problem)
        co_return tl::unexpected(*problem);
    // Silence counts as failure, even with exit code 0.
    if (reply.isEmpty() || companion.exitStatus() != QProcess::NormalExit || companion.exitCode() != 0)
        co_return tl::unexpected(Problem::unanswered);
    co_return reply;
}
