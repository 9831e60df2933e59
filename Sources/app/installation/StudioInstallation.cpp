#include "app/installation/StudioInstallation.h"

#include "app/installation/StudioMenuEntry.h"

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

/// Copies a folder of files. A link in it could lead anywhere, and no release holds one.
InstallResult<void> copyBundle(const QString& from, const QString& to)
{
    auto copied = makeFolder(to);
    QDirIterator entries(from, QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot,
                         QDirIterator::Subdirectories);
    while (copied && entries.hasNext()) {
        const QFileInfo entry = entries.nextFileInfo();
        const QString copy = to + entry.filePath().mid(from.size());
        if (entry.isSymLink())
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
    if (errno == EINVAL)
        return refused(InstallRefusal::fixedPlace);
    return tl::unexpected(problemOf(errno));
}

/// Clears away what an installation was made with, and gives its outcome.
InstallResult<void> finish(StagedBundle& staged, const InstallResult<void>& outcome)
{
    if (staged.remove())
        return outcome;
    return tl::unexpected(InstallRemains{staged.folder(), outcome ? QString() : sentence(outcome.error())});
}

} // namespace

bool anotherStudioRuns()
{
    const QString self = QString::number(QCoreApplication::applicationPid());
    QDirIterator processes(u"/proc"_s, {u"[0-9]*"_s}, QDir::Dirs);
    while (processes.hasNext()) {
        const QFileInfo process = processes.nextFileInfo();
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
    return StudioBundle::read(bundle) && place(bundle) != place(target);
}

bool StudioInstallation::isInstalled(const QString& bundle) const
{
    return StudioBundle::read(bundle) && place(bundle) == place(target);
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
    const auto ready =
        copyBundle(bundle, staged->path()).and_then([&] { return verifyBundle(staged->path(), source->build, key); });
    return ready ? install(*staged, source->build) : finish(*staged, ready);
}

InstallResult<void> StudioInstallation::install(StagedBundle& staged, qint64 build) const
{
    const auto replaced = finish(staged, replace(staged.path(), build));
    if (!replaced && !::isInstalled(replaced.error()))
        return replaced;
    if (const auto shown = writeMenuEntry(target, menu); replaced && !shown)
        return tl::unexpected(MissingMenuEntry{shown.error()});
    return replaced;
}

InstallResult<void> StudioInstallation::replace(const QString& staged, qint64 build) const
{
    const QFileInfo there(target);
    const bool first = !there.exists() && !there.isSymLink();
    if (!first) {
        const auto existing = StudioBundle::read(target);
        if (!existing)
            return tl::unexpected(existing.error());
        if (build < existing->build)
            return refused(InstallRefusal::downgrade);
    }
    if (inUse())
        return refused(InstallRefusal::inUse);
    return moveFolder(staged, target, first ? 0 : RENAME_EXCHANGE);
}
