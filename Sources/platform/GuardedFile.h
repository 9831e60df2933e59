#pragma once

#include "platform/Files.h"

#include <optional>

/// A file that other windows and programs may write too. None of them writes over what it hasn't seen: a first attempt
/// is refused as `changed`. Who then writes again has been told and means it, and the others' version is kept beside.
class GuardedFile
{
public:
    static constexpr qint64 limit = 16 << 20; ///< in bytes, for reading and writing

    explicit GuardedFile(QString path) : m_path(std::move(path)) {}

    /// Nothing where there is no file yet.
    FileResult<std::optional<QByteArray>> read() const;
    /// The bytes that a later `write` may replace. Reading alone doesn't settle that: they may turn out unreadable.
    void see(std::optional<QByteArray> bytes);

    /// Makes the folder if it is missing. Never waits for another that is writing now: the answer is `busy`.
    FileResult<void> write(const QByteArray& bytes);

private:
    QString besides() const;

    QString m_path;
    std::optional<QByteArray> m_seen;
    bool m_told = false; ///< the last attempt was refused, because the file had changed
};
