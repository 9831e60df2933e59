/*
 * Makes a project into a package for learners and turns such a package back into questions to
 * practise. make() strips each question, gathers its clip in the assets and then writes the
 * document, which together form the content. practice() compares the release, the content and the
 * fingerprint before it unpacks the project and tries each question. A package is refused as a
 * whole as soon as one part of it doesn't fit, and a stop request is looked for before each
 * question is packed or unpacked.
 */
#include "offline/QuizPackage.h"

#include "model/CreatorProject.h"
#include "offline/QuizPracticeCheck.h"
#include "platform/Digest.h"
#include "questions/trial/QuestionTrial.h"

using records::field;
using Assets = QuizTransferAssets;

namespace {

tl::unexpected<OfflineProblem> invalid() { return refused(OfflineQuizError::invalidDocument); }

// Three answers: true for video, false for another kind of clip, nothing for a question without
// one.
std::optional<bool> playsVideo(const CreatorQuestion& question)
{
    const auto clip = question.module.clipKind();
    return clip ? std::optional(*clip == QuizMediaKind::video) : std::nullopt;
}

/// Leaves of a question what its players need, and puts its clip into the package.
OfflineResult<void> pack(CreatorQuestion& question, Assets& assets, const std::stop_token& stopped)
{
    question.removeInactivePracticeFields();
    question.authorNote.reset();
    question.media.libraryClip.reset();
    question.anime.previewSource.reset();
    // Asks whether there is a clip at all, not whether it is video: a false inside still enters,
    // and goes on to prepareExcerpt().
    if (const auto video = playsVideo(question)) {
        const auto prepared = question.media.prepareExcerpt(*video, assets, stopped);
        return prepared ? OfflineResult<void>() : refused(prepared.error());
    }
    // A question that plays no clip may not refer to one either.
    return question.media.source.reference() ? refused(QuizTransferError::unsupportedMedia) : OfflineResult<void>();
}

OfflineResult<void> unpack(CreatorQuestion& question, Assets& assets)
{
    // The call takes the fields out and tells whether there were any, so it has to stand first:
    // behind the preview it would be skipped whenever there is one.
    const bool hadMore = question.removeInactivePracticeFields() || question.anime.previewSource;
    // Leftovers pass only when a package is reopened, a library clip not even then.
    if ((hadMore && !assets.reopening) || question.media.libraryClip)
        return invalid();
    question.anime.previewSource.reset();
    const auto received = question.media.receiveExcerpt(assets, playsVideo(question));
    return received ? OfflineResult<void>() : refused(received.error());
}

bool isFitForLearners(const CreatorQuestion& question)
{
    // unpack() doesn't take an author's note out, so one that is still there makes the package
    // unfit, even when it is reopened.
    return !question.authorNote && !(question.learningAids && question.learningAids->problem(question.prompt()));
}

} // namespace

QuizPackage::QuizPackage(const QuizRelease& release, OfflineQuizContent content)
    : m_project(release.project), m_content(std::move(content))
{
}

OfflineResult<QuizPackage> QuizPackage::make(CreatorProject project, const std::stop_token& stopped)
{
    if (project.mode != StudioMode::classic || !project.hasValidBoard() || project.questions.empty())
        return invalid();
    Assets assets;
    for (auto& [id, question] : project.questions) {
        if (stopped.stop_requested())
            return refused(Cancelled());
        if (const auto packed = pack(question.edit(), assets, stopped); !packed)
            return refused(packed.error());
    }
    // Follows the packing, as the questions must be stripped and their clips lie in the assets by
    // now.
    const auto document = records::write(project, records::Context(assets));
    if (!document)
        return refused(document.error());
    QuizPackage package;
    package.m_project = project.id;
    package.m_content = {QByteArray::fromStdString(*document), assets.files().toStdMap()};
    // One that is too large would never open again.
    if (const auto valid = package.m_content.validate({.project = project.id}); !valid)
        return refused(valid.error());
    return package;
}

OfflineResult<QByteArray> QuizPackage::fingerprint() const
{
    // Neither the revision nor the recipient is part of what is written here, so the fingerprint
    // depends on the package alone.
    const auto document = records::write(*this);
    if (!document)
        return refused(document.error());
    return sha256(*document);
}

OfflineResult<QList<QuestionTrial>> QuizPackage::practice(const QuizRelease& release, bool reopening,
                                                          const std::stop_token& stopped) const
{
    if (m_version != 1 || m_project != release.project || release.revision == 0)
        return refused(QuizTransferError::damaged);
    if (const auto valid = m_content.validate(release.cacheID()); !valid)
        return refused(valid.error());
    const auto fingerprint = this->fingerprint();
    if (!fingerprint)
        return refused(fingerprint.error());
    if (*fingerprint != release.digest)
        return refused(QuizTransferError::damaged);

    const auto project = unpack(reopening, stopped);
    if (!project)
        return refused(project.error());
    const QList<QuestionTrial> trials = project->practiceTrials();
    for (const QuestionTrial& trial : trials) {
        const auto playable = isReadyForPractice(trial, stopped);
        if (!playable)
            return refused(playable.error());
        if (!*playable)
            return invalid();
    }
    return trials;
}

OfflineResult<CreatorProject> QuizPackage::unpack(bool reopening, const std::stop_token& stopped) const
{
    // Works on a copy of the media, so the package stays as it was, and its fingerprint too.
    Assets assets(Assets::Files(m_content.media), reopening);
    auto project = records::read<CreatorProject>(std::string_view(m_content.document), records::Context(assets),
                                                 CreatorProject::limits(m_content.document.size()));
    if (!project)
        return refused(project.error());
    for (auto& [id, question] : project->questions) {
        if (stopped.stop_requested())
            return refused(Cancelled());
        // The :: picks the function above, which the method of the same name would otherwise hide.
        if (const auto unpacked = ::unpack(question.edit(), assets); !unpacked)
            return refused(unpacked.error());
    }
    // Unused assets can only be told after the loop, once each question has received its clip. A
    // file that no question took makes the package unfit, so nothing travels along unnoticed.
    const bool fit = project->hasValidBoard() && !project->questions.empty() && assets.unused().isEmpty()
                     && std::all_of(std::as_const(project->questions).begin(), std::as_const(project->questions).end(),
                                    [](const auto& question) { return isFitForLearners(*question.second); });
    return fit ? OfflineResult<CreatorProject>(std::move(*project)) : invalid();
}

const records::Description<QuizPackage>& QuizPackage::description()
{
    // fingerprint() hashes what is written by this list. With another field or name in it,
    // packages would get other digests and no longer match the releases made before.
    static const records::Description<QuizPackage> fields{
        field<&QuizPackage::m_version>("version"),
        field<&QuizPackage::m_project>("project"),
        field<&QuizPackage::m_content>("content"),
    };
    return fields;
}

const records::Description<QuizRelease>& QuizRelease::description()
{
    static const records::Description<QuizRelease> fields{
        field<&QuizRelease::project>("project"),
        field<&QuizRelease::revision>("revision"),
        field<&QuizRelease::recipient>("recipient"),
        field<&QuizRelease::digest>("digest"),
    };
    return fields;
}
