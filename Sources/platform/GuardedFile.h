#pragma once

#include "platform/Files.h"

#include <QList>

#include <chrono>
#include <optional>

/// A file that other windows and programs may write too. None of them writes over what it hasn't seen: a first attempt
/// is refused as `changed` or `replaced`. Who then writes again means it, and the others' version is kept beside.
class GuardedFile
{
public:
    static constexpr qint64 limit = 16 << 20; ///< in bytes, for reading and writing

    /// Waits so long for another that is writing now; by default not at all.
    explicit GuardedFile(QString path, qint64 largest = limit, std::chrono::milliseconds patience = {})
        : m_path(std::move(path)), m_limit(largest), m_patience(patience)
    {
    }

    const QString& path() const { return m_path; }
    /// Nothing where there is no file yet.
    FileResult<std::optional<QByteArray>> read() const;
    /// The bytes that a later `write` may replace. Reading alone doesn't settle that: they may turn out unreadable.
    void see(const std::optional<QByteArray>& bytes);

    /// The path of another version that was kept beside it. One leads to the next, and the last to the first; empty
    /// where there is none.
    QString otherVersion() const;

    /// Refuses as `write` would for the first time. Where there is no file the answer is `missing`, and `failed` where
    /// a drive doesn't answer: nobody waits for that to look.
    FileResult<void> look() const;

    /// Makes the folder if it is missing. While another is writing the answer is `busy`.
    FileResult<void> write(QByteArrayView bytes);

private:
    FileResult<FileLock> lock() const;
    std::optional<FileProblem> news(const QByteArray& digest, const FileResult<FileLock>& lock) const;
    QString besides() const;

    QString m_path;
    qint64 m_limit;
    std::chrono::milliseconds m_patience;
    /// Digests of the versions that are no news. Times of files would tell less: the clock of a drive may be another.
    QList<QByteArray> m_known{QByteArray()};
    bool m_told = false; ///< the last attempt was refused, because the file had changed
};
