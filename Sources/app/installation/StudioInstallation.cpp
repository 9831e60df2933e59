/*
 * Brings studio bundles to the target path in one rename, so that no half-copied version lies
 * there. A direct installation copies the bundle to a staged folder, checks that copy and goes
 * straight on to the private install(). A downloaded version is put into the waiting folder by
 * letWait(), and a later settle() hands it to the same install() once it has been started. There
 * replace() verifies again and moves or exchanges the folders, finish() clears the staged one, and
 * the menu entry comes last.
 */
#include "app/installation/StudioInstallation.h"

#include "app/installation/StudioMenuEntry.h"
#include "app/installation/StudioTrial.h"

#include <QCoreApplication>
#include <QDir>
#include <QDirIterator>
#include <QStandardPaths>

#include <cerrno>
#include <cstdio>
#include <fcntl.h>

using namespace Qt::StringLiterals;

namespace {

tl::unexpected<InstallProblem> refused(InstallRefusal refusal) { return tl::unexpected(InstallProblem(refusal)); }

/// The same folder has one such path, whatever links lead to it. Empty if it isn't there.
QString place(const QString& folder) { return QFileInfo(folder).canonicalFilePath(); }

/// Copies a folder of files. No release holds anything else: a link could lead anywhere, and a device has no end.
InstallResult<void> copyBundle(const QString& from, const QString& to)
{
    auto copied = makeFolder(to);
    QDirIterator entries(from, QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot,
                         QDirIterator::Subdirectories);
    while (copied && entries.hasNext()) {
        const QFileInfo entry = entries.nextFileInfo();
        // With from = "/a/B" and the entry "/a/B/Contents/x", mid() leaves "/Contents/x". The
        // separator comes from the entry, so `from` has to be given without a trailing slash.
        const QString copy = to + entry.filePath().mid(from.size());
        // isDir() and isFile() look through a link at what it leads to, so a link has to be asked
        // for by itself.
        if (entry.isSymLink() || !(entry.isDir() || entry.isFile()))
            return refused(InstallRefusal::invalidSignature);
        copied = entry.isDir() ? makeFolder(copy) : copyFile(entry.filePath(), copy);
    }
    if (!copied)
        return tl::unexpected(copied.error());
    return {};
}

/// Moves a folder to a path where nothing lies, or exchanges it with what lies there.
InstallResult<void> moveFolder(const QString& from, const QString& to, unsigned how)
{
    if (renameat2(AT_FDCWD, QFile::encodeName(from).constData(), AT_FDCWD, QFile::encodeName(to).constData(), how) == 0)
        return {};
    // The file system can't exchange folders; that gets a refusal of its own instead of a general
    // file problem.
    if (errno == EINVAL)
        return refused(InstallRefusal::fixedPlace);
    return tl::unexpected(problemOf(errno));
}

/// 0 if that is no studio.
qint64 buildOf(const QString& bundle) { return StudioBundle::read(bundle).value_or(StudioBundle()).build; }

/// Clears away what an installation was made with, and gives its outcome.
InstallResult<void> finish(StagedBundle& staged, const InstallResult<void>& outcome)
{
    // After a failure a waiting version stays, so that a later settle() can try again. After a
    // success the folder goes in any case: an exchange has left the former version in it.
    const bool goesOnWaiting = !outcome && staged.waits();
    if (goesOnWaiting || staged.remove())
        return outcome;
    // Even a success becomes an error if the folder can't be removed. The empty text then says
    // that the outcome itself was good.
    return tl::unexpected(InstallRemains{staged.folder(), outcome ? QString() : sentence(outcome.error())});
}

} // namespace

bool anotherStudioRuns()
{
    const QString self = QString::number(QCoreApplication::applicationPid());
    QDirIterator processes(u"/proc"_s, {u"[0-9]*"_s}, QDir::Dirs);
    while (processes.hasNext()) {
        const QFileInfo process = processes.nextFileInfo();
        // An ordinary user can't read this link for the processes of others. Their target is empty
        // and matches nothing, so they don't count.
        const QString program = QFileInfo(process.filePath() + u"/exe"_s).symLinkTarget();
        if (process.fileName() != self && program.section(u'/', -1).section(u' ', 0, 0) == u"BrindorEditor")
            return true; // "BrindorEditor (deleted)" is one whose file has been replaced
    }
    return false;
}

QString StudioInstallation::home() { return QDir::homePath() + u"/.local/opt/Tavvel.app"_s; }

QString StudioInstallation::menuFolder()
{
    return QStandardPaths::writableLocation(QStandardPaths::ApplicationsLocation);
}

bool StudioInstallation::available(const QString& bundle) const
{
    return StudioBundle::read(bundle) && !isInstalled(bundle);
}

bool StudioInstallation::isInstalled(const QString& bundle) const
{
    // The waiting bundle lies inside the waiting folder, so its parent is compared. Paths that
    // don't exist are all empty and would be equal, which is why read() has to succeed as well.
    const bool waits = QFileInfo(bundle).canonicalPath() == place(StagedBundle::waitingFolder(target));
    return StudioBundle::read(bundle) && (waits || place(bundle) == place(target));
}

bool StudioInstallation::hasSuccessor(const QString& bundle) const
{
    return QFileInfo::exists(StagedBundle::waitingFolder(target)) && place(bundle) == place(target);
}

InstallResult<void> StudioInstallation::install(const QString& bundle) const
{
    if (!available(bundle))
        return refused(InstallRefusal::wrongApp);
    if (inUse())
        return refused(InstallRefusal::inUse);
    const auto source = StudioBundle::read(bundle);
    if (!source)
        return tl::unexpected(source.error());

    StagedBundle::removeRemains(target);
    auto staged = StagedBundle::make(target);
    if (!staged)
        return tl::unexpected(staged.error());
    // The copy is checked, not the source: what is verified is then what gets moved, even if the
    // source changes meanwhile.
    const auto ready =
        copyBundle(bundle, staged->path()).and_then([&] { return check(staged->path(), source->build); });
    return ready ? install(*staged, source->build) : finish(*staged, ready);
}

InstallResult<void> StudioInstallation::check(const QString& staged, qint64 build, std::stop_token stopped) const
{
    // The signature comes first, so that no program is run from a bundle that hasn't passed it.
    return verifyBundle(staged, build, key).and_then([&] { return tryStart(staged, stopped); });
}

InstallResult<void> StudioInstallation::letWait(StagedBundle& staged) const
{
    // Made even where nothing waits: a disk that can't exchange folders has to refuse now, not after the first start.
    const QString folder = StagedBundle::waitingFolder(target);
    const auto ready = staged.markNew().and_then([&] { return makeFolder(folder); });
    if (!ready)
        return tl::unexpected(ready.error());
    // The whole staged folder changes places, not just the bundle in it as in replace(). What
    // comes back is the empty folder from above or the version that waited before, and finish()
    // clears it.
    const auto moved = moveFolder(staged.folder(), folder, RENAME_EXCHANGE);
    // rmdir() takes nothing but an empty folder, so a version that has waited there before is left
    // alone.
    if (!moved)
        QDir().rmdir(folder);
    return finish(staged, moved);
}

InstallResult<bool> StudioInstallation::settle() const
{
    auto next = StagedBundle::waiting(target);
    if (!next)
        return false;
    const qint64 build = buildOf(next->path());
    // With build 120 installed, a waiting 119 or 120 is cleared away, while 121 goes on. One that
    // can't be read counts as 0 and is cleared away too.
    const bool replaced = build <= buildOf(target); // then it is the old one, or what is left of it
    if (replaced)
        next->remove();
    if (replaced || !next->hasStarted())
        return false;
    const auto placed = install(*next, build);
    if (!placed && !::isInstalled(placed.error()))
        return tl::unexpected(placed.error());
    return true;
}

InstallResult<void> StudioInstallation::install(StagedBundle& staged, qint64 build) const
{
    const auto replaced = finish(staged, replace(staged.path(), build));
    if (!replaced && !::isInstalled(replaced.error()))
        return replaced;
    // The entry is written even if remains were left behind, but its own failure is told only when
    // there is no earlier error to give.
    if (const auto shown = writeMenuEntry(target, menu); replaced && !shown)
        return tl::unexpected(MissingMenuEntry{shown.error()});
    return replaced;
}

InstallResult<void> StudioInstallation::replace(const QString& staged, qint64 build) const
{
    const QFileInfo there(target);
    // A link that leads nowhere doesn't "exist", yet it occupies the path. It must not pass for a
    // first installation.
    const bool first = !there.exists() && !there.isSymLink();
    if (!first) {
        const auto existing = StudioBundle::read(target);
        if (!existing)
            return tl::unexpected(existing.error());
        // The same build may be installed again; only a lower one is refused.
        if (build < existing->build)
            return refused(InstallRefusal::downgrade);
    }
    // Since it was checked, hours may have passed.
    if (const auto verified = verifyBundle(staged, build, key); !verified)
        return verified;
    if (inUse())
        return refused(InstallRefusal::inUse);
    // After an exchange the former version lies at the staged path, where finish() finds it. The
    // first time there is nothing to exchange with, and a plain move has to do.
    return moveFolder(staged, target, first ? 0 : RENAME_EXCHANGE);
}
