#pragma once

#include "platform/Files.h"

/// A version of the studio that is being put together, beside the place where it is to lie and hidden from everyone
/// else. Its folder goes with this object.
///
/// One that is ready waits there for its first start, and its folder stays: a version takes the place of another only
/// when it has shown its first page here.
class StagedBundle
{
public:
    /// Makes an empty one, and the folder around the destination if it is missing.
    static FileResult<StagedBundle> make(const QString& destination);
    /// The one that waits: `missing` if there is none, `busy` while another start of the studio deals with it.
    static FileResult<StagedBundle> waiting(const QString& destination);
    static QString waitingFolder(const QString& destination);
    /// Removes what studios left beside the destination that were killed while they installed something.
    static void removeRemains(const QString& destination);

    StagedBundle(StagedBundle&& other) noexcept
        : m_folder(std::exchange(other.m_folder, {})),
          m_path(std::move(other.m_path)),
          m_lock(std::move(other.m_lock)),
          m_waits(other.m_waits)
    {
    }
    ~StagedBundle()
    {
        if (!m_waits)
            remove();
    }

    const QString& folder() const { return m_folder; }
    const QString& path() const { return m_path; } ///< of the bundle itself
    bool waits() const { return m_waits; }

    /// Says that it has never been started from here.
    FileResult<void> markNew() const;
    /// Whether it has been since, and has shown its first page.
    bool hasStarted() const;
    /// Remembers that of the studio with this bundle, if it is the one that waits.
    static void noteStart(const QString& bundle, const QString& destination);

    /// Whether nothing of it is left.
    bool remove();

private:
    StagedBundle(QString folder, const QString& destination, FileLock lock, bool waits);

    QString m_folder;
    QString m_path;
    FileLock m_lock; // tells others that it is being worked on
    bool m_waits;
};
