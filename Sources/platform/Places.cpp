/*
 * Puts together the paths for the program's data, cache, preferences and session files. Only
 * runtime() makes and checks its folder; the others return a path that may not exist yet.
 */
#include "platform/Places.h"

#include <QCoreApplication>
#include <QDir>
#include <QStandardPaths>

#include <sys/stat.h>
#include <unistd.h>

namespace {

const QString folderName = QStringLiteral("/Brindor Editor");

/// Whether only this user can enter or change a folder. A link in its place would be another's trap.
bool isPrivate(const QString& folder)
{
    struct stat status;
    // lstat doesn't follow a link, so a link fails S_ISDIR. Mode 0700 passes, 0750 doesn't; an
    // empty path fails too.
    return lstat(QFile::encodeName(folder).constData(), &status) == 0 && S_ISDIR(status.st_mode)
           && status.st_uid == getuid() && (status.st_mode & 077) == 0;
}

} // namespace

QString places::identifier() { return QStringLiteral(TAVVEL_IDENTIFIER); }

QString places::data() { return QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation) + folderName; }

QString places::cache() { return QStandardPaths::writableLocation(QStandardPaths::GenericCacheLocation) + folderName; }

QString places::preferences(const QString& name)
{
    const QString config = QStandardPaths::writableLocation(QStandardPaths::GenericConfigLocation);
    return config + folderName + u'/' + name + QStringLiteral(".json");
}

QString places::companion()
{
    // The ".." is resolved in the text alone: /x/bin gives /x/Helpers/BrindorRealtime.
    return QDir::cleanPath(QCoreApplication::applicationDirPath() + QStringLiteral("/../Helpers/BrindorRealtime"));
}

FileResult<QString> places::runtime()
{
    // Unset, this is empty and fails isPrivate, which leads to the temporary folder.
    const QString session = qEnvironmentVariable("XDG_RUNTIME_DIR");
    const QString folder = isPrivate(session) ? session + QStringLiteral("/tavvel")
                                              : QDir::tempPath() + QStringLiteral("/tavvel-%1").arg(getuid());
    if (const auto made = makeFolder(folder); !made)
        return tl::unexpected(made.error());
    // Other users can write to the temporary folder too, so one of them may already own this name.
    if (!isPrivate(folder))
        return tl::unexpected(FileProblem::denied);
    return folder;
}
