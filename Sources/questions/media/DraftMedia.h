#pragma once

#include "platform/Files.h"
#include "platform/RecordTypes.h"
#include "questions/media/QuizMediaSource.h"

#include <QByteArray>
#include <QHash>
#include <QImage>
#include <QMutex>

#include <variant>

#include <tl/expected.hpp>

/// The pictures and clips of a question that is written as a draft. The draft names them by the SHA-256 of their
/// bytes, so that whoever reads it asks only for what they lack. It is put into the records::Context, and may be used
/// from any thread.
class DraftMedia
{
public:
    enum class Failure {
        invalidReference,
        invalidBytes, ///< not what the digest stands for, or no whole PNG picture
        tooLarge,
        incomplete ///< the bytes are not here
    };
    template <class T>
    using Result = tl::expected<T, Failure>;
    using Blobs = QHash<QString, QByteArray>; ///< bytes under their digest

    /// A picture as it stands in a draft.
    struct Image {
        QString sha256;
        static const records::Description<Image>& description();
    };

    /// A clip as it stands in a draft.
    struct Clip {
        QString sha256;
        QString ext;  ///< of its file name, without the dot
        QString name; ///< for people

        /// Whether the clip may be named so; what comes from others may not.
        bool valid() const;
        friend bool operator==(const Clip&, const Clip&) = default;
        static const records::Description<Clip>& description();
    };

    static constexpr qsizetype largestBlob = 128 * 1024 * 1024;

    explicit DraftMedia(Blobs blobs = {}) : m_blobs(std::move(blobs)) {}

    /// Takes a picture in. A picture that was read from a draft hands its PNG bytes along and keeps its digest.
    Result<Image> registerImage(const QImage& picture, const QByteArray& original = {});

    struct Picture {
        QImage image;
        QByteArray png;
    };
    Result<Picture> image(const Image& reference) const;

    using ClipProblem = std::variant<Failure, MediaProblem>;
    tl::expected<Clip, ClipProblem> registerClip(const QuizMediaSource& source);
    /// Makes media of the bytes of a clip, so that `clip` finds it.
    tl::expected<void, ClipProblem> restoreClip(const Clip& reference, bool video, const std::stop_token& stopped = {});
    Result<QuizMediaSource::Pointer> clip(const Clip& reference) const;

    Blobs blobs() const;

private:
    Result<QString> add(const QByteArray& bytes);
    Result<QByteArray> bytes(const QString& digest) const;

    mutable QMutex m_lock; // held only while a blob is looked up or added
    Blobs m_blobs;
    QList<std::pair<Clip, QuizMediaSource::Pointer>> m_clips;
};

QString sentence(DraftMedia::Failure failure);
