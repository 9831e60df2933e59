/*
 * Keeps a version in a hidden folder beside its destination, with a lock file that shows others it
 * is in use. `make` creates such a folder under a fresh UUID, `waiting` locks the one with the
 * fixed name, and `removeRemains` deletes UUID folders whose lock can be taken. A marker file
 * carries the state across starts: `markNew` writes it, `noteStart` removes it and `hasStarted`
 * looks for it.
 */
#include "app/installation/StagedBundle.h"

#include "platform/Text.h"

#include <QDir>
#include <QFileInfo>

using namespace Qt::StringLiterals;

namespace {

const QString prefix = u".Tavvel-"_s;
const QString newName = u"/new"_s; // a file, there until the first start: on a full disk none could be made then

/// One that lies beside this path.
QString newFolder(const QString& path)
{
    return QFileInfo(path).path() + u'/' + prefix + uuidText(QUuid::createUuid());
}

FileResult<FileLock> lock(const QString& folder) { return FileLock::take(folder + u"/lock"_s); }

} // namespace

StagedBundle::StagedBundle(QString folder, const QString& destination, FileLock lock, bool waits)
    : m_folder(std::move(folder)),
      m_path(m_folder + u'/' + QFileInfo(destination).fileName()),
      m_lock(std::move(lock)),
      m_waits(waits)
{
}

FileResult<StagedBundle> StagedBundle::make(const QString& destination)
{
    const QString folder = newFolder(destination);
    if (const auto made = makeFolder(folder); !made)
        return tl::unexpected(made.error());
    auto locked = lock(folder);
    if (!locked) {
        // No object owns the folder yet, so no destructor would remove it.
        QDir().rmdir(folder);
        return tl::unexpected(locked.error());
    }
    return StagedBundle(folder, destination, std::move(*locked), false);
}

QString StagedBundle::waitingFolder(const QString& destination)
{
    return QFileInfo(destination).path() + u'/' + prefix + u"next"_s;
}

FileResult<StagedBundle> StagedBundle::waiting(const QString& destination)
{
    const QString folder = waitingFolder(destination);
    return lock(folder).map([&](FileLock&& held) { return StagedBundle(folder, destination, std::move(held), true); });
}

void StagedBundle::removeRemains(const QString& destination)
{
    const QDir around = QFileInfo(destination).dir();
    const QStringList found = around.entryList({prefix + u'*'}, QDir::Dirs | QDir::Hidden | QDir::NoSymLinks);
    for (const QString& name : found) {
        // The waiting folder's "next" is no UUID, so it is spared here.
        const bool ours = !uuidFromText(name.mid(prefix.size())).isNull();
        if (const QString folder = around.filePath(name); ours && lock(folder))
            QDir(folder).removeRecursively();
    }
}

FileResult<void> StagedBundle::markNew() const { return writeFile(m_folder + newName, {}); }

bool StagedBundle::hasStarted() const { return !QFileInfo::exists(m_folder + newName); }

void StagedBundle::noteStart(const QString& bundle, const QString& destination)
{
    const QString folder = waitingFolder(destination);
    // Links are resolved on both sides, so a bundle that was started through another path is
    // recognised too.
    if (QFileInfo(bundle).canonicalPath() == QFileInfo(folder).canonicalFilePath())
        QFile::remove(folder + newName);
}

bool StagedBundle::remove()
{
    // Empty after a removal or a move, so the destructor of a moved-from object deletes nothing.
    if (m_folder.isEmpty())
        return true;
    if (m_waits) { // a part of it must not look like a whole one, should we be killed now
        const QString aside = newFolder(m_folder);
        if (!QDir().rename(m_folder, aside))
            return false;
        // The name now holds a UUID, so `removeRemains` can find what is left if the deletion
        // breaks off.
        m_folder = aside;
    }
    if (!QDir(m_folder).removeRecursively())
        return false;
    m_folder.clear();
    return true;
}
