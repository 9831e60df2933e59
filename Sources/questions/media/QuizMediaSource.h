#pragma once

#include "questions/MediaFolder.h"

#include <QCoroTask>

#include <QIODevice>
#include <QUrl>

#include <memory>
#include <mutex>
#include <vector>

/// A piece of media that was read and found good: a file, or a part of one that came out of a package. It never
/// changes, and whoever plays or shows it holds it.
struct QuizMediaSource {
    using Pointer = std::shared_ptr<const QuizMediaSource>;

    static constexpr int sampleRate = 48'000; ///< frames a second of all decoded sound; a frame is a float for each ear
    static constexpr qint64 frameBytes = 2 * sizeof(float);
    static constexpr int levelRate = 100;
    static constexpr double longest = 1800; ///< in seconds

    QString file; ///< a working copy; empty for the part of a package
    QString name; ///< for people: that of the file they chose
    double duration = 0;
    bool video = false;
    QString title; ///< as the media says of itself; may be empty, like the next
    QString artist;
    std::vector<float> levels; ///< loudness of the sound, `levelRate` values a second, full scale near 1

    /// Reads a file, or what lies at an HTTPS address, away from the calling thread.
    static QCoro::Task<MediaResult<Pointer>> load(QUrl url, bool video, QString originalName = {},
                                                  std::stop_token stopped = {});
    /// Reads a file in the calling thread.
    static MediaResult<Pointer> open(const QString& path, bool video, const QString& originalName = {},
                                     const std::stop_token& stopped = {});
    /// Reads a file of a project. What was once found out about it is remembered by its id: it is decoded again only
    /// when somebody wants to hear it.
    static MediaResult<Pointer> reopen(const QString& path, bool video, const QString& name, const QUuid& id,
                                       const std::stop_token& stopped = {});
    void remember(const QUuid& id) const;
    /// Takes the part that a package holds: a video file, or the bare samples of sound.
    static MediaResult<Pointer> excerpt(const QByteArray& bytes, bool video, double length);
    /// Takes a whole film or sound that stays in memory. It is decoded as it plays.
    static MediaResult<Pointer> recording(const QByteArray& bytes);

    /// The samples of so many frames from `first`.
    MediaResult<QByteArray> pcm(qint64 first, qint64 count) const;
    /// The media file for reading, wherever it lies.
    std::unique_ptr<QIODevice> device() const;

    std::optional<MediaFolder> folder; ///< keeps `file` and, unless it is a video, its decoded sound
    QByteArray movie;                  ///< the part of a video that a package held, or a whole recording
    QByteArray samples;                ///< the part of a sound that a package held

private:
    static Pointer remembered(const QString& path, bool video, const QString& name, const QUuid& id);
    void decode() const;

    std::unique_ptr<std::once_flag> m_undecoded; ///< its sound is decoded when it is first asked for
};
