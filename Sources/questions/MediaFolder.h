#pragma once

#include "questions/media/QuizMediaFailure.h"

#include <QFile>

#include <stop_token>

/// A folder of its own for the work on one piece of media. It goes with all that is in it when this object does.
class MediaFolder
{
public:
    static constexpr qint64 largestFile = 512 * 1024 * 1024;

    /// Makes the folder within one that is there: by default where large files may lie for a while.
    static FileResult<MediaFolder> make(const QString& parent = largeFiles());
    static QString largeFiles();
    /// Removes from there what studios left that were killed. Comes before this one makes any.
    static void removeLeftovers();

    MediaFolder(MediaFolder&& other) noexcept : m_path(std::exchange(other.m_path, {})) {}
    MediaFolder& operator=(MediaFolder&& other) noexcept
    {
        std::swap(m_path, other.m_path);
        return *this;
    }
    ~MediaFolder();

    const QString& path() const { return m_path; }
    QString samples() const { return m_path + QStringLiteral("/audio.f32"); }   ///< for decoded sound
    QString excerpt() const { return m_path + QStringLiteral("/excerpt.mp4"); } ///< for a part of a video

    /// Where the media itself lies that has this extension.
    QString source(const QString& ext) const;
    /// Copies a file in and gives the place of the copy.
    MediaResult<QString> copy(const QString& file, const std::stop_token& stopped = {}) const;
    /// Takes in a file that never changes, where possible without copying it.
    MediaResult<QString> share(const QString& file, const std::stop_token& stopped = {}) const;
    /// The bytes of the excerpt, if a package can take them.
    MediaResult<QByteArray> excerptBytes() const;

private:
    explicit MediaFolder(QString path) : m_path(std::move(path)) {}
    QString m_path;
};
