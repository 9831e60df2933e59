#pragma once

#include "model/CreatorProject.h"
#include "platform/EditorTrace.h"
#include "platform/GuardedFile.h"

#include <QFuture>

/// Why a project was not read or written.
struct ProjectProblem {
    EditorTrace::Status status; ///< as it is recorded
    QString sentence;           ///< as people are told
    bool changed = false;       ///< another has written the project since it was read

    static ProjectProblem of(FileProblem problem);
    static ProjectProblem damaged(const QString& reason = {});
};
template <class T>
using ProjectResult = tl::expected<T, ProjectProblem>;

/// The document of a project. Whoever goes on working on it keeps this, so that a save knows what it may replace.
/// Once handed to a repository it belongs to the repository's thread.
using ProjectDocument = std::shared_ptr<GuardedFile>;

/// Where a session's projects come from and go to. Each has a folder of its own in `projects`.
class ProjectRepository
{
public:
    static ProjectDocument document(const QString& projects, const QUuid& id);

    virtual ~ProjectRepository() = default;
    /// Refuses as `changed` to replace what the document hasn't seen.
    virtual QFuture<ProjectResult<void>> save(const CreatorProject& project, const ProjectDocument& document) = 0;
    virtual QFuture<ProjectResult<CreatorProject>> load(const QUuid& id, const ProjectDocument& document) = 0;

    /// Whether something that isn't a studio has put a document there that lacks some of this project. It may be an
    /// older copy.
    virtual QFuture<bool> lost(const CreatorProject&, const ProjectDocument&)
    {
        return QtFuture::makeReadyFuture(false);
    }

    // For a project that nobody goes on with.
    QFuture<ProjectResult<void>> save(const CreatorProject& project, const QString& projects)
    {
        return save(project, document(projects, project.id));
    }
    QFuture<ProjectResult<CreatorProject>> load(const QUuid& id, const QString& projects)
    {
        return load(id, document(projects, id));
    }
};
