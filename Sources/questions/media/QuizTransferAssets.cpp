/*
 * Holds the media files of a package by name, and keeps account of which have been used. `put` and
 * `add` fill it within limits of number and size, `take` and `image` read from it, and `unused`
 * tells what nobody has taken. One lock guards both the files and the pending names.
 */
#include "questions/media/QuizTransferAssets.h"

#include "platform/Png.h"
#include "platform/Text.h"
#include "questions/media/OfflineQuizMedia.h"

#include <QMutexLocker>

#include <numeric>

namespace {

QString pictureName(const QUuid& id) { return uuidText(id) + QStringLiteral(".png"); }

} // namespace

// The pending names come from `m_files`, since `files` has been moved from by then.
QuizTransferAssets::QuizTransferAssets(Files files, bool reopening)
    : reopening(reopening), m_files(std::move(files)), m_pending(m_files.keyBegin(), m_files.keyEnd())
{
}

QuizTransferAssets::Files QuizTransferAssets::files() const
{
    const QMutexLocker locker(&m_lock);
    return m_files;
}

QSet<QString> QuizTransferAssets::unused() const
{
    const QMutexLocker locker(&m_lock);
    return m_pending;
}

tl::expected<void, QuizTransferAssets::Problem> QuizTransferAssets::put(const QByteArray& bytes, const QString& name)
{
    const QMutexLocker locker(&m_lock);
    // The same bytes under the same name succeed without taking more room; other bytes are a
    // conflict.
    if (const auto found = m_files.constFind(name); found != m_files.constEnd()) {
        if (*found == bytes)
            return {};
        return tl::unexpected(QuizTransferError::conflict);
    }
    const qint64 taken = std::accumulate(m_files.begin(), m_files.end(), qint64(0),
                                         [](qint64 sum, const QByteArray& file) { return sum + file.size(); });
    // The size limit is for all files together, and may be reached exactly.
    if (m_files.size() >= fileLimit || bytes.size() > OfflineQuizMedia::maxBytes - taken)
        return tl::unexpected(OfflineQuizError::invalidDocument);
    // Not entered in `m_pending`, so a file added here never shows up as unused.
    m_files.insert(name, bytes);
    return {};
}

tl::expected<void, QuizTransferAssets::Problem> QuizTransferAssets::add(const QImage& picture, const QUuid& id)
{
    return put(pngOf(picture), pictureName(id));
}

// `find` and `markTaken` each take the lock, so it must not be held here. The file stays and can
// be taken again.
tl::expected<QByteArray, QuizTransferError> QuizTransferAssets::take(const QString& name)
{
    auto bytes = find(name);
    if (bytes)
        markTaken(name);
    return bytes;
}

tl::expected<QImage, QuizTransferError> QuizTransferAssets::image(const QUuid& id)
{
    const QString name = pictureName(id);
    const auto png = find(name);
    if (!png)
        return tl::unexpected(png.error());
    const auto picture = pictureOfForeignPng(*png);
    if (!picture)
        return tl::unexpected(QuizTransferError::damaged);
    // Marked only once it has been decoded, so a damaged picture remains among the unused.
    markTaken(name);
    return *picture;
}

tl::expected<QByteArray, QuizTransferError> QuizTransferAssets::find(const QString& name) const
{
    const QMutexLocker locker(&m_lock);
    const auto found = m_files.constFind(name);
    if (found == m_files.constEnd())
        return tl::unexpected(QuizTransferError::damaged);
    return *found;
}

void QuizTransferAssets::markTaken(const QString& name)
{
    const QMutexLocker locker(&m_lock);
    m_pending.remove(name);
}

QString sentence(QuizTransferError error)
{
    switch (error) {
    case QuizTransferError::conflict: return QStringLiteral("Zwei verschiedene Medien tragen denselben Namen.");
    case QuizTransferError::damaged: return QStringLiteral("Dem Paket fehlt ein Medium, oder es ist beschädigt.");
    // Leaves the switch for the general sentence below.
    case QuizTransferError::unsupportedMedia: break;
    }
    return QStringLiteral("Ein Medium kann nicht in das Paket aufgenommen werden.");
}
