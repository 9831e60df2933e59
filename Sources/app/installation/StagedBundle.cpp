#include "app/installation/StagedBundle.h"

#include "platform/Text.h"

#include <QDir>
#include <QFileInfo>

using namespace Qt::StringLiterals;

namespace {

const QString prefix = u".Tavvel-"_s;

FileResult<FileLock> lock(const QString& folder) { return FileLock::take(folder + u"/lock"_s); }

} // namespace

FileResult<StagedBundle> StagedBundle::make(const QString& destination)
{
    const QFileInfo place(destination);
    const QString folder = place.path() + u'/' + prefix + uuidText(QUuid::createUuid());
    if (const auto made = makeFolder(folder); !made)
        return tl::unexpected(made.error());
    auto locked = lock(folder);
    if (!locked) {
        QDir().rmdir(folder);
        return tl::unexpected(locked.error());
    }
    return StagedBundle(folder, folder + u'/' + place.fileName(), std::move(*locked));
}

void StagedBundle::removeRemains(const QString& destination)
{
    const QDir around = QFileInfo(destination).dir();
    const QStringList found = around.entryList({prefix + u'*'}, QDir::Dirs | QDir::Hidden | QDir::NoSymLinks);
    for (const QString& name : found) {
        const bool ours = !uuidFromText(name.mid(prefix.size())).isNull();
        if (const QString folder = around.filePath(name); ours && lock(folder))
            QDir(folder).removeRecursively();
    }
}

bool StagedBundle::remove()
{
    if (m_folder.isEmpty() || !QDir(m_folder).removeRecursively())
        return m_folder.isEmpty();
    m_folder.clear();
    return true;
}
