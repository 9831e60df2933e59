#include "model/ProjectStore.h"

#include "platform/Places.h"
#include "questions/AssetFolder.h"
#include "questions/MediaFolder.h"

#include <QFileInfo>

#include <malloc.h>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;
using Status = EditorTrace::Status;

namespace {

const QString documentName = u"project.json"_s;

/// A large document takes much memory for a moment, at every save. To give it back and get it anew each time can take
/// several times as long as the writing itself, so the program keeps up to 64 MB of it.
void keepMemory()
{
    static const bool kept = mallopt(M_MMAP_THRESHOLD, 32 << 20) != 0 && mallopt(M_TRIM_THRESHOLD, 64 << 20) != 0;
    Q_UNUSED(kept)
}

ProjectResult<void> writeProject(const CreatorProject& project, GuardedFile& document)
{
    keepMemory();
    const QString folder = QFileInfo(document.path()).path();
    if (const auto made = makeFolder(folder); !made)
        return tl::unexpected(ProjectProblem::of(made.error()));
    AssetFolder assets{folder};
    const auto json = records::write(project, records::Context(assets));
    if (!json) {
        const QString place = records::toQString(json.error().path);
        const QString value = u"Ein Wert lässt sich nicht speichern (%1)."_s.arg(place);
        return tl::unexpected(ProjectProblem{Status::failed, assets.problem.isEmpty() ? value : assets.problem});
    }
    auto written = document.write(*json);
    if (written == tl::unexpected(FileProblem::replaced) && !QFileInfo::exists(document.path()))
        written = document.write(*json); // it has gone, and there is nothing else to keep
    return written.map_error(ProjectProblem::of);
}

/// Names the question that lacks a file, whose own name tells an author nothing.
QString belongsTo(const QString& question) { return u" Die Datei gehört zur Frage „%1“."_s.arg(beginningOf(question)); }

/// The question in which reading a project has ended, at a place like "questions.17.image".
QString questionAt(const std::string& place, const QByteArray& json)
{
    const QStringList steps = records::toQString(place).split(u'.');
    const auto project = records::parse(std::string_view(json)); // once more, for this rare case alone
    const records::Value* questions = project ? project->root().find("questions") : nullptr;
    const records::Value* question = questions ? questions->find(steps.value(1).toStdString()) : nullptr;
    if (!question)
        return {};
    const QString prompt = records::read<QString>(*question->find("prompt")).value_or(QString());
    return prompt.trimmed().isEmpty() ? records::read<CreatorQuestionModule>(*question->find("module"))->title()
                                      : prompt;
}

ProjectProblem clipProblem(const CreatorQuestion& question, const MediaProblem& why)
{
    const QString& name = question.media.source.reference()->name;
    // Clips are only copied for the time they are in use, so what is full is the place for that.
    if (why == MediaProblem(FileProblem::full))
        return {Status::failed,
                u"Für den Clip „%1“ ist in „%2“ kein Platz mehr."_s.arg(name, MediaFolder::largeFiles())};
    return {Status::failed,
            u"Der Clip „%1“ fehlt oder ist beschädigt. "_s.arg(name) + sentence(why) + belongsTo(question.title())};
}

/// Loads the clips, of which the document only holds references.
ProjectResult<void> restoreClips(CreatorProject& project, const QString& folder)
{
    QList<CreatorQuestion*> questions;
    for (auto& [id, question] : project.questions)
        if (question->media.source.reference())
            questions.append(&question.edit());
    const auto restore = [&folder](CreatorQuestion* question) {
        return question->media.source.restore(folder, question->module.clipKind() == QuizMediaKind::video);
    };
    const auto restored = doEach<QList<MediaResult<void>>>(questions, restore); // each takes seconds for a long one
    for (qsizetype i = 0; i < restored.size(); ++i)
        if (!restored[i])
            return tl::unexpected(clipProblem(*questions[i], restored[i].error()));
    return {};
}

/// `document` gets to know what was read.
ProjectResult<CreatorProject> readProject(const QString& folder, const std::optional<QUuid>& id,
                                          GuardedFile* document = nullptr)
{
    keepMemory();
    AssetFolder assets{folder};
    const auto json = assets.read(documentName);
    if (!json)
        return tl::unexpected(ProjectProblem::of(json.error()));
    auto project = records::read<CreatorProject>(std::string_view(*json), records::Context(assets),
                                                 CreatorProject::limits(json->size()));
    if (!project) {
        qWarning("%s: %s", qUtf8Printable(folder), project.error().message().c_str());
        if (project.error().newer)
            return tl::unexpected(ProjectProblem::of(FileProblem::newer));
        if (!assets.problem.isEmpty())
            assets.problem += belongsTo(questionAt(project.error().path, *json));
        return tl::unexpected(ProjectProblem::damaged(assets.problem));
    }
    if ((id && project->id != *id) || !project->hasValidBoard())
        return tl::unexpected(ProjectProblem::damaged());
    if (document)
        document->see(*json);
    if (const auto restored = restoreClips(*project, folder); !restored)
        return tl::unexpected(restored.error());
    return std::move(*project);
}

} // namespace

ProjectProblem ProjectProblem::of(FileProblem problem)
{
    return {EditorTrace::classify(problem), ::sentence(problem),
            problem == FileProblem::changed || problem == FileProblem::replaced};
}

ProjectProblem ProjectProblem::damaged(const QString& reason)
{
    const QString sentence = u"Das Projekt ist beschädigt."_s;
    return {Status::corrupt, reason.isEmpty() ? sentence : sentence + u' ' + reason};
}

QString ProjectStore::root() { return places::data() + u"/Projects"_s; }

ProjectDocument ProjectRepository::document(const QString& projects, const QUuid& id)
{
    const QString path = projects + u'/' + uuidText(id) + u'/' + documentName;
    return std::make_shared<GuardedFile>(path, largestFile, 5s); // on the net a large one takes a while
}

QFuture<ProjectResult<void>> ProjectStore::save(const CreatorProject& project, const ProjectDocument& document)
{
    return m_worker.run([project = project, document] { return writeProject(project, *document); });
}

QFuture<ProjectResult<CreatorProject>> ProjectStore::load(const QUuid& id, const ProjectDocument& document)
{
    return m_worker.run([id, document] { return readProject(QFileInfo(document->path()).path(), id, document.get()); });
}

QFuture<bool> ProjectStore::lost(const CreatorProject& project, const ProjectDocument& document)
{
    return m_worker.run([project = project, document] {
        if (document->look() != tl::unexpected(FileProblem::replaced))
            return false;
        const auto there = readProject(QFileInfo(document->path()).path(), project.id);
        return !there || !there->holds(project);
    });
}

QFuture<ProjectResult<QList<QuestionTrial>>> ProjectStore::practice(const QString& folder,
                                                                    const std::optional<QUuid>& expected)
{
    return m_worker.run([folder, expected] {
        return readProject(folder, expected).map([](const CreatorProject& project) {
            return project.practiceTrials();
        });
    });
}
