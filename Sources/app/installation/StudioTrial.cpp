/*
 * Runs a bundle's program once, cut off from the user's session, and judges it by how it ends.
 * apart() builds the environment around a temporary folder, and tryStart() waits there for the
 * exit. Success means a normal end with code 0; a start that fails, a crash, a time-out and a stop
 * all give the same refusal.
 */
#include "app/installation/StudioTrial.h"

#include "app/installation/StudioBundle.h"

#include <QDir>
#include <QElapsedTimer>
#include <QFileInfo>
#include <QProcess>
#include <QTemporaryDir>

#include <csignal>
#include <sys/prctl.h>

namespace {

/// A session of its own, on a computer without a display, a desktop and loudspeakers.
QProcessEnvironment apart(const QString& home)
{
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    // Without the XDG folders, programs fall back to places below HOME, which is the temporary
    // folder.
    for (const char* name : {"XDG_DATA_HOME", "XDG_CONFIG_HOME", "XDG_CACHE_HOME", "XDG_STATE_HOME", "DISPLAY",
                             "WAYLAND_DISPLAY", "QT_QPA_PLATFORMTHEME"})
        environment.remove(QString::fromLatin1(name));
    for (const char* name : {"HOME", "XDG_RUNTIME_DIR", "TMPDIR"})
        environment.insert(QString::fromLatin1(name), home);
    // An unusable address instead of none, since a missing one could make the program look for a
    // bus by itself.
    environment.insert(QStringLiteral("DBUS_SESSION_BUS_ADDRESS"), QStringLiteral("disabled:"));
    environment.insert(QStringLiteral("PULSE_SERVER"), QStringLiteral("unix:/nowhere"));
    environment.insert(QStringLiteral("QT_QPA_PLATFORM"), QStringLiteral("offscreen"));
    environment.insert(QStringLiteral("QT_QUICK_BACKEND"), QStringLiteral("software"));
    return environment;
}

} // namespace

InstallResult<void> tryStart(const QString& bundle, std::stop_token stopped)
{
    // Declared before the process, so that it is removed after the process has gone.
    const QTemporaryDir home;
    if (!home.isValid())
        return tl::unexpected(QFileInfo(QDir::tempPath()).isWritable() ? FileProblem::full : FileProblem::denied);
    QProcess studio;
    studio.setProcessEnvironment(apart(home.path()));
    studio.setWorkingDirectory(home.path());
    studio.setStandardInputFile(QProcess::nullDevice());
    studio.setStandardOutputFile(QProcess::nullDevice());
    studio.setProcessChannelMode(QProcess::ForwardedErrorChannel);            // where it says what it lacks
    // The signal is tied to the thread that starts the studio, and that thread stays in this
    // method until the studio has ended.
    studio.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGKILL); }); // it never outlives us
    studio.start(StudioBundle::program(bundle), {trialArgument});

    QElapsedTimer waited;
    waited.start();
    // Waits in short steps to notice a stop. waitForFinished() also gives false when nothing runs,
    // hence the look at the state.
    while (!studio.waitForFinished(100) && studio.state() != QProcess::NotRunning)
        if (stopped.stop_requested() || waited.hasExpired(longestStart)) {
            studio.kill();
            studio.waitForFinished();
            break;
        }
    // FailedToStart is asked for by itself, because without a process the exit status and code
    // look like a success.
    if (studio.error() == QProcess::FailedToStart || studio.exitStatus() != QProcess::NormalExit
        || studio.exitCode() != 0)
        return tl::unexpected(InstallRefusal::notStarting);
    return {};
}
