#pragma once

#include "platform/Files.h"

/// A version of the studio that is being put together, beside the place where it is to lie and hidden from everyone
/// else. Its folder goes with this object.
class StagedBundle
{
public:
    /// Makes an empty one, and the folder around the destination if it is missing.
    static FileResult<StagedBundle> make(const QString& destination);
    /// Removes what studios left beside the destination that were killed while they installed something.
    static void removeRemains(const QString& destination);

    StagedBundle(StagedBundle&& other) noexcept
        : m_folder(std::exchange(other.m_folder, {})), m_path(std::move(other.m_path)), m_lock(std::move(other.m_lock))
    {
    }
    ~StagedBundle() { remove(); }

    const QString& folder() const { return m_folder; }
    const QString& path() const { return m_path; } ///< of the bundle itself

    /// Whether nothing of it is left.
    bool remove();

private:
    StagedBundle(QString folder, QString path, FileLock lock)
        : m_folder(std::move(folder)), m_path(std::move(path)), m_lock(std::move(lock))
    {
    }

    QString m_folder;
    QString m_path;
    FileLock m_lock; // tells others that it is being worked on
};
