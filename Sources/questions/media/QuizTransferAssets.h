#pragma once

#include "questions/media/OfflineQuizError.h"

#include <QByteArray>
#include <QImage>
#include <QMap>
#include <QMutex>
#include <QSet>
#include <QUuid>

#include <variant>

#include <tl/expected.hpp>

/// Why the media of a practice package were not gathered or handed out.
enum class QuizTransferError {
    conflict, ///< two files of one name
    damaged,  ///< a file is missing or no whole picture
    unsupportedMedia
};
QString sentence(QuizTransferError error);

/// Gathers the media files of a practice package while its document is written, and hands them out while it is read.
/// It is put into the records::Context, and may be used from any thread.
class QuizTransferAssets
{
public:
    using Files = QMap<QString, QByteArray>; ///< bytes under their file name
    using Problem = std::variant<QuizTransferError, OfflineQuizError>;
    static constexpr qsizetype fileLimit = 1024;

    /// A package that is `reopening` for its maker may hold clips under any name.
    explicit QuizTransferAssets(Files files = {}, bool reopening = false);

    Files files() const;
    QSet<QString> unused() const; ///< the given files that nobody has taken
    const bool reopening;

    tl::expected<void, Problem> put(const QByteArray& bytes, const QString& name);
    tl::expected<void, Problem> add(const QImage& picture, const QUuid& id);
    tl::expected<QByteArray, QuizTransferError> take(const QString& name);
    tl::expected<QImage, QuizTransferError> image(const QUuid& id);

private:
    tl::expected<QByteArray, QuizTransferError> find(const QString& name) const;
    void markTaken(const QString& name);

    mutable QMutex m_lock; // not held while pictures are read or written
    Files m_files;
    QSet<QString> m_pending;
};
