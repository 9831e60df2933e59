#include "app/installation/StudioSuccessor.h"

#include "app/installation/StudioTrial.h"
#include "app/installation/StudioUpdates.h"
#include "platform/Preferences.h"
#include "platform/SingleStudio.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QProcess>
#include <QThread>

namespace {

constexpr int usualStart = 4'000; ///< in milliseconds

/// Starts it, and waits until it has shown its first page or failed to.
InstallResult<void> startWaiting(const StagedBundle& next, const QStringList& arguments,
                                 std::function<void()> tellOfDelay)
{
    auto studio = std::make_unique<QProcess>();
    studio->setProcessChannelMode(QProcess::ForwardedChannels);
    studio->setInputChannelMode(QProcess::ForwardedInputChannel);
    studio->start(StudioBundle::program(next.path()), arguments);
    QElapsedTimer waited;
    waited.start();
    while (!next.hasStarted() && !waited.hasExpired(longestStart)) {
        if (studio->waitForFinished(50) || studio->state() == QProcess::NotRunning)
            break;
        if (tellOfDelay && waited.hasExpired(usualStart))
            std::exchange(tellOfDelay, nullptr)();
        QCoreApplication::processEvents();
    }
    if (next.hasStarted()) {
        studio.release(); // it would take the studio with it
        return {};
    }
    studio->kill();
    studio->waitForFinished();
    return tl::unexpected(InstallRefusal::notStarting);
}

} // namespace

bool startSuccessor(StudioInstallation installation, const QString& preferences, const QStringList& arguments,
                    const std::function<void()>& tellOfDelay)
{
    if (const auto start = SingleStudio().start(); start != SingleStudio::Start::first)
        return start == SingleStudio::Start::shown;
    installation.inUse = [] { return false; }; // at most by another start, which waits for this one
    const auto startInstalled = [&] {
        return QProcess::startDetached(StudioBundle::program(installation.target), arguments);
    };
    const auto placed = installation.settle(); // its first session didn't end as it should
    if (placed && *placed)
        return startInstalled();

    auto next = StagedBundle::waiting(installation.target);
    if (!next && next.error() == FileProblem::busy) { // the user has started the studio twice
        QThread::msleep(500);
        return startInstalled();
    }
    if (!next)
        return false;
    const auto bundle = StudioBundle::read(next->path());
    const qint64 build = bundle ? bundle->build : 0;
    const auto started =
        placed.and_then([&](bool) { return verifyBundle(next->path(), build, installation.key); }).and_then([&] {
            return startWaiting(*next, arguments, tellOfDelay);
        });
    if (started)
        return true;
    next->remove();
    Preferences kept(preferences); // read only now: the other one may have written there
    StudioUpdates::noteFailure(kept, started.error(), build);
    return false;
}
