/*
 * Moves a clip between a question's document and the place where its media lies: the project's
 * folder, a package or a draft. The codec picks the form by the context it finds. From a project
 * or package, reading yields a bare reference, and restore() or receive() must follow to load the
 * media. Towards a package, prepare() has to come before writing, because it stores the excerpt
 * that the reference names.
 */
#include "questions/ProjectClip.h"

#include "questions/AssetFolder.h"
#include "questions/media/DraftMedia.h"
#include "questions/media/QuizMediaSource.h"

#include <QFile>
#include <QFileInfo>

namespace {

const QString excerptName = QStringLiteral("Ausschnitt");

// Excerpts have one format for each medium, so receive() can check the reference's extension
// against what the question plays.
QString extension(bool video) { return video ? QStringLiteral("mp4") : QStringLiteral("f32"); }

} // namespace

const records::Description<ProjectClip::Reference>& ProjectClip::Reference::description()
{
    static const records::Description<Reference> fields{
        records::field<&Reference::id>("id"),
        records::field<&Reference::ext>("ext"),
        records::field<&Reference::name>("name"),
    };
    return fields;
}

QString ProjectClip::Reference::fileName() const { return ext.isEmpty() ? uuidText(id) : uuidText(id) + u'.' + ext; }

ProjectClip::ProjectClip(Media media) : m_media(std::move(media))
{
    // Each construction from media draws a new id and so a new file name. Null media leaves the
    // clip without a reference, which is written as null.
    if (m_media)
        m_reference = Reference{QUuid::createUuid(), QFileInfo(m_media->file).suffix(), m_media->name};
}

MediaResult<void> ProjectClip::restore(const QString& folder, bool video, const std::stop_token& stopped)
{
    if (!m_reference)
        return {};
    // Only a file of the project's own may be named.
    if (m_reference->ext.contains(u'/'))
        return failed(FileProblem::wrongKind);
    const QString file = AssetFolder{folder}.file(m_reference->fileName());
    // A symbolic link could lead out of the project's folder even though its name has no slash.
    if (QFileInfo(file).isSymLink())
        return failed(FileProblem::wrongKind);
    auto opened = QuizMediaSource::reopen(file, video, m_reference->name, m_reference->id, stopped);
    if (!opened)
        return failed(opened.error());
    // Reached on success alone: after a failure the clip keeps its reference and whatever media it
    // had.
    m_media = std::move(*opened);
    return {};
}

ProjectClip::PackageResult ProjectClip::prepare(const QByteArray& excerpt, bool video, QuizTransferAssets& package)
{
    *this = {};
    // The clip was emptied above and is filled again just after the package took the bytes. If
    // that fails, it stays empty and names no file that isn't there.
    const Reference reference{QUuid::createUuid(), extension(video), excerptName};
    // The package's error is a variant with fewer cases; visiting it turns the one it holds into a
    // PackageProblem.
    if (const auto put = package.put(excerpt, reference.fileName()); !put)
        return std::visit([](auto why) { return PackageResult(tl::unexpect, why); }, put.error());
    m_reference = reference;
    m_prepared = true;
    return {};
}

ProjectClip::PackageResult ProjectClip::receive(QuizTransferAssets& package, std::optional<bool> video,
                                                const QuizClipRange& range)
{
    if (!m_reference)
        return {};
    // Except on reopening, the reference must bear the fixed name that prepare() gives.
    if (!package.reopening && m_reference->name != excerptName)
        return tl::unexpected<PackageProblem>(OfflineQuizError::invalidDocument);
    // The excerpt is itself the chosen part, so its range has to begin at 0: a range starting at 3
    // is refused, as is "f32" for a video.
    if (!video || m_reference->ext != extension(*video) || range.start != 0)
        return tl::unexpected<PackageProblem>(MediaProblem(QuizMediaFailure::clip));
    const auto bytes = package.take(m_reference->fileName());
    if (!bytes)
        return tl::unexpected<PackageProblem>(bytes.error());
    // Assigning the result builds a new clip, with a fresh id in place of the package's and no
    // longer marked as prepared.
    const auto source = QuizMediaSource::excerpt(*bytes, *video, range.length);
    if (!source)
        return tl::unexpected<PackageProblem>(source.error());
    *this = *source;
    return {};
}

void records::Codec<ProjectClip>::read(const Value& value, ProjectClip& into, Reader& reader)
{
    into = {};
    if (value.isNull())
        return;
    // A draft has its own form of reference and delivers the media at once.
    if (const auto* draft = reader.context<DraftMedia>()) {
        DraftMedia::Clip clip;
        reader.read(value, clip);
        into = orRefuse(draft->clip(clip), reader);
    } else {
        reader.read(value, into.m_reference.emplace());
    }
}

void records::Codec<ProjectClip>::write(const ProjectClip& value, Writer& writer)
{
    if (!value.m_reference)
        return writer.null();
    if (writer.context<QuizTransferAssets>()) {
        // The bytes can't be fetched here any more; they must already lie in the package.
        if (!value.m_prepared)
            refuse(writer, sentence(QuizTransferError::unsupportedMedia));
    } else if (auto* draft = writer.context<DraftMedia>()) {
        if (!value.m_media)
            refuse(writer, sentence(DraftMedia::Failure::incomplete));
        // Returns early, as the draft's record takes the place of the project's reference.
        return writer.write(orRefuse(draft->registerClip(*value.m_media), writer));
    } else if (value.m_media) {
        // Media never changes under its id, so a file that exists is taken as current and not
        // copied again. A clip whose media isn't loaded skips this and keeps its reference.
        const QString file = assetFolder(writer).file(value.m_reference->fileName());
        if (!QFileInfo::exists(file)) {
            orRefuse(copyFile(value.m_media->file, file), writer);
            value.m_media->remember(value.m_reference->id);
        }
    }
    writer.write(*value.m_reference);
}

bool records::Codec<ProjectClip>::same(const ProjectClip& a, const ProjectClip& b)
{
    // Compares references alone, so loading the media doesn't make a question count as changed.
    return records::same(a.m_reference, b.m_reference);
}
