/*
 * Writes, reads and removes sealed copies, one path for each account, project and revision. Saving
 * seals first and then installs under a name that must still be free; loading reads the file and
 * lets the vault open it. Revoked copies are held in a set in memory, which seal, install, load
 * and existing look at first, while stored, verified and discard don't.
 */
#include "offline/OfflineQuizCopies.h"

#include "offline/SealedFile.h"

#include <QFile>
#include <QFileInfo>

#include <cerrno>
#include <unistd.h>

namespace {

tl::unexpected<OfflineProblem> spoiled() { return refused(OfflineQuizError::invalidPackage); }

} // namespace

QString OfflineQuizCopies::path(const OfflineQuizID& copy) const
{
    return QStringLiteral("%1/%2/%3-%4.kvl")
        .arg(m_root, uuidText(copy.account), uuidText(copy.project), QString::number(copy.revision));
}

bool OfflineQuizCopies::occupied(const OfflineQuizID& copy) const
{
    // The first test follows links, so a link to nothing would count as free without the second.
    const QFileInfo there(path(copy));
    return there.exists() || there.isSymLink();
}

OfflineResult<QByteArray> OfflineQuizCopies::seal(const OfflineQuizContent& content, const OfflineQuizID& copy) const
{
    return isBlocked(copy) ? spoiled() : m_vault.seal(content, copy);
}

OfflineResult<void> OfflineQuizCopies::save(const OfflineQuizContent& content, const OfflineQuizID& copy) const
{
    const auto sealed = seal(content, copy);
    return sealed ? install(*sealed, copy) : refused(sealed.error());
}

OfflineResult<void> OfflineQuizCopies::install(const QByteArray& sealed, const OfflineQuizID& copy) const
{
    if (isBlocked(copy))
        return spoiled();
    // Written beside the target in the same folder, because a hard link can't cross file systems.
    const QString target = path(copy), aside = QFileInfo(target).path() + u'/' + uuidText(QUuid::createUuid());
    if (const auto written = writeSealed(aside, sealed); !written)
        return written;
    // Giving a file a second name never takes that from another one.
    const int error = link(QFile::encodeName(aside).constData(), QFile::encodeName(target).constData()) < 0 ? errno : 0;
    // After a successful link the target keeps the bytes under its own name; after a failed one
    // this drops the unused file. The errno was saved before this call could change it.
    removeSealed(aside);
    return error == 0 ? OfflineResult<void>() : refused(problemOf(error));
}

OfflineResult<OfflineQuizContent> OfflineQuizCopies::load(const OfflineQuizID& copy) const
{
    if (isBlocked(copy))
        return spoiled();
    const auto sealed = stored(copy);
    return sealed ? verified(*sealed, copy) : refused(sealed.error());
}

OfflineResult<std::optional<OfflineQuizContent>> OfflineQuizCopies::existing(const OfflineQuizID& copy) const
{
    if (isBlocked(copy))
        return spoiled();
    const auto sealed = readFile(path(copy), OfflineQuizVault::maxFileSize, Links::refused);
    if (sealed)
        return m_vault.existingQuiz(*sealed, copy);
    // No file, or one too large to be a copy, counts as no copy; a wrong kind is spoiled, and
    // other read errors are passed on.
    switch (sealed.error()) {
    case FileProblem::missing:
    case FileProblem::tooLarge: return std::nullopt;
    case FileProblem::wrongKind: return spoiled();
    default: return refused(sealed.error());
    }
}

OfflineResult<QByteArray> OfflineQuizCopies::stored(const OfflineQuizID& copy) const { return readSealed(path(copy)); }

OfflineResult<OfflineQuizContent> OfflineQuizCopies::verified(const QByteArray& sealed, const OfflineQuizID& copy) const
{
    return m_vault.open(sealed, copy);
}

OfflineResult<void> OfflineQuizCopies::discard(const OfflineQuizID& copy) const
{
    const QFileInfo there(path(copy));
    // A link or a folder is left where it is.
    if (occupied(copy) && (there.isSymLink() || !there.isFile()))
        return spoiled();
    return removeSealed(path(copy));
}

OfflineResult<void> OfflineQuizCopies::revoke(const OfflineQuizID& copy)
{
    // Blocked first, so that the copy stays closed even when the file can't be removed.
    block(copy);
    return discard(copy);
}
