#pragma once

#include "platform/RecordTypes.h"
#include "questions/media/QuizClipRange.h"
#include "questions/media/QuizMediaFailure.h"
#include "questions/media/QuizTransferAssets.h"

#include <stop_token>

struct QuizMediaSource;

/// The media of a question's clip. Like a picture (ProjectImage) it lies outside the question's document, which holds
/// a reference. Reading the document gives the reference alone; the media is loaded afterwards.
///
/// Media is never changed but replaced, which gives it another reference and so another file:
///
///     question.media.source = media;
class ProjectClip
{
public:
    using Media = std::shared_ptr<const QuizMediaSource>;
    struct Reference {
        QUuid id;
        QString ext;  ///< of the file name, without the dot; may be empty
        QString name; ///< for people

        QString fileName() const;
        static const records::Description<Reference>& description();
    };

    ProjectClip() = default;
    ProjectClip(Media media);

    const Media& media() const { return m_media; }
    const std::optional<Reference>& reference() const { return m_reference; }

    /// Loads the media from the project's folder. The reference stays, and so does the file.
    MediaResult<void> restore(const QString& folder, bool video, const std::stop_token& stopped = {});

    using PackageProblem = std::variant<MediaProblem, QuizTransferError, OfflineQuizError>;
    using PackageResult = tl::expected<void, PackageProblem>;
    /// Lets go of the media and puts a part of it into a package in its place.
    PackageResult prepare(const QByteArray& excerpt, bool video, QuizTransferAssets& package);
    /// Takes that part back. `video` tells what the question plays, if anything.
    PackageResult receive(QuizTransferAssets& package, std::optional<bool> video, const QuizClipRange& range);

private:
    friend struct records::Codec<ProjectClip>;
    Media m_media;
    std::optional<Reference> m_reference;
    bool m_prepared = false; // its excerpt lies in a package
};

template <>
struct records::Codec<ProjectClip> {
    static void read(const Value& value, ProjectClip& into, Reader& reader);
    static void write(const ProjectClip& value, Writer& writer);
    static bool same(const ProjectClip& a, const ProjectClip& b);
};
