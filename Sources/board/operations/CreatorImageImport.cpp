/*
 * Reads chosen or dropped files into the pictures of questions without blocking the windows. take
 * and load check the files and record the question as it was, together with the places to fill;
 * run then decodes one file after another in the worker, and place writes each picture if its
 * place is unchanged. m_running holds the questions still being served, and m_finished ends when
 * that set becomes empty, which is what finish waits for. Notices tell the author how each import
 * stands.
 */
#include "board/operations/CreatorImageImport.h"

#include "model/DocumentExit.h"
#include "platform/PictureFile.h"

#include <QFileInfo>

namespace {

constexpr int longestSide = 1600;

/// Where the picture of a target stands in a question; none when that place is gone.
const ProjectImage* pictureAt(const CreatorQuestion& question, const std::optional<QUuid>& target)
{
    // No target means the picture beside the prompt, not a missing place.
    if (!target)
        return &question.image;
    const auto& assets = question.visual.assets;
    const auto asset = std::find_if(assets.begin(), assets.end(), [&](const QuizAsset& a) { return a.id == *target; });
    return asset == assets.end() ? nullptr : &asset->image;
}

StudioImageNotice noticeOf(FileProblem problem)
{
    switch (problem) {
    case FileProblem::tooLarge: return StudioImageNotice::tooLarge;
    case FileProblem::foreign: return StudioImageNotice::foreign;
    default: return StudioImageNotice::unreadable;
    }
}

} // namespace

FileResult<QImage> CreatorImageImport::decoded(const QString& file) { return readChosenPicture(file, longestSide); }

CreatorImageImport::CreatorImageImport(ProjectSession& session, Decode decode)
    : m_session(session), m_decode(std::move(decode))
{
    // Both functions capture this, so the destructor has to remove them.
    DocumentExit::shared().add(m_document, {[this] { return isImporting(); }, [this] { return finish(); }});
}

CreatorImageImport::~CreatorImageImport() { DocumentExit::shared().remove(m_document); }

QCoro::Task<bool> CreatorImageImport::finish()
{
    const QFuture<void> finished = m_finished.future();
    co_await finished;
    co_return true;
}

bool CreatorImageImport::allowsMultiple() const
{
    const auto& questions = m_session.data().questions;
    const auto question = m_chosen ? questions.find(m_chosen->first) : questions.end();
    return question != questions.end() && question->second->visual.assets.size() > 1;
}

void CreatorImageImport::take(const QList<QUrl>& files)
{
    // A choice serves one call, even when no files come back.
    const auto chosen = std::exchange(m_chosen, {});
    if (!chosen || files.isEmpty())
        return;
    // One file that is not local turns down the whole selection, with a notice.
    if (std::all_of(files.begin(), files.end(), [](const QUrl& file) { return file.isLocalFile(); }))
        load(chosen->first, chosen->second, files);
    else
        note(chosen->first, StudioImageNotice::failed);
}

bool CreatorImageImport::load(qint64 id, qsizetype slot, const QList<QUrl>& files)
{
    const auto question = m_session.data().questions.find(id);
    if (files.isEmpty() || question == m_session.data().questions.end())
        return false;
    Import import{id, question->second, targets(*question->second, slot), {}};
    for (const QUrl& file : files) {
        // Returns before anything has been started or noted, so a refused load leaves an import
        // that is already running alone.
        if (!file.isLocalFile())
            return false;
        import.files.append(file.toLocalFile());
    }
    if (import.targets.isEmpty())
        return false;

    // A promise can finish only once, so a new one is made when nothing runs. Imports that begin
    // while others run share the current one.
    if (m_running.empty()) {
        m_finished = QPromise<void>();
        m_finished.start();
    }
    m_running.insert(id);
    m_imports[id].start(QUuid::createUuid(), [this, import](std::stop_token stopped) { return run(import, stopped); });
    note(id, StudioImageNotice::loading);
    return true;
}

CreatorImageImport::Targets CreatorImageImport::targets(const CreatorQuestion& question, qsizetype slot)
{
    // A list with one empty entry is one place, the picture beside the prompt; an empty list means
    // the question takes no picture.
    if (!question.module.usesImageSlots())
        return question.module.allowsPromptImage() ? Targets{std::nullopt} : Targets();
    const auto& assets = question.visual.assets;
    if (slot < 0 || slot >= assets.size())
        return {};
    const bool collage = question.module == QuizVisualKind::collage;
    // A collage fills only the places it shows. With four empty assets, three of them shown, slot
    // 1 gives the order 1, 0, 2. The chosen slot comes first even if it already has a picture; the
    // others are added only while empty.
    const qsizetype shown =
        collage ? std::min<qsizetype>(question.visual.displayCollageCount(), assets.size()) : assets.size();
    Targets targets{assets[slot].id};
    for (qsizetype i = 0; i < shown; ++i)
        if (i != slot && assets[i].image.isNull())
            targets.append(assets[i].id);
    return targets;
}

QCoro::Task<> CreatorImageImport::run(Import import, std::stop_token stopped)
{
    // The first failure is kept, except that an unreadable file replaces it: too large followed by
    // foreign stays too large.
    std::optional<StudioImageNotice> failure;
    for (qsizetype i = 0; i < std::min(import.files.size(), import.targets.size()); ++i) {
        const auto reading = m_worker.run([decode = m_decode, file = import.files[i]] { return decode(file); });
        const FileResult<QImage> picture = co_await reading;
        // Leaves m_running and the notice as they are, because a newer import of the same question
        // now relies on that entry.
        if (stopped.stop_requested())
            co_return;
        if (picture)
            place(import, i, *picture);
        else if (const auto notice = noticeOf(picture.error()); !failure || notice == StudioImageNotice::unreadable)
            failure = notice;
    }
    m_running.erase(import.id);
    const bool left = import.files.size() > import.targets.size();
    // A failure outweighs the hint that files were left over. With neither, the empty value
    // removes the loading notice.
    note(import.id, !failure && left ? StudioImageNotice::limited : failure);
    if (m_running.empty())
        m_finished.finish();
}

/// Leaves the place alone when the author has changed it since the import began.
void CreatorImageImport::place(const Import& import, qsizetype index, const QImage& picture)
{
    // Looked up again for each picture, since the question may have been changed or removed during
    // the wait.
    const auto question = m_session.data().questions.find(import.id);
    if (question == m_session.data().questions.end() || question->second->module != import.seen->module)
        return;
    const auto& target = import.targets[index];
    const ProjectImage* now = pictureAt(*question->second, target);
    const ProjectImage* before = pictureAt(*import.seen, target);
    // Only the picture's own id counts, so edits elsewhere in the question do not keep the file
    // out.
    if (!now || !before || now->id() != before->id())
        return;
    m_session.updateQuestion(import.id, [&](CreatorQuestion& question) {
        if (!target) {
            question.image = picture;
            return;
        }
        QList<QuizAsset>& assets = question.visual.assets;
        // Constant iterators keep the search from detaching the shared list. pictureAt has just
        // found this asset, so the index is valid.
        const auto asset = std::find_if(assets.cbegin(), assets.cend(), [&](const auto& a) { return a.id == *target; });
        question.visual.replace(asset - assets.cbegin(), picture, QFileInfo(import.files[index]).completeBaseName());
    });
}

void CreatorImageImport::note(qint64 question, std::optional<StudioImageNotice> notice)
{
    if (notice)
        m_notices.insert_or_assign(question, *notice);
    else
        m_notices.erase(question);
    emit changed();
}
