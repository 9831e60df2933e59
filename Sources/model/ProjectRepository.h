#pragma once

#include "model/CreatorProject.h"
#include "platform/EditorTrace.h"

#include <QFuture>

/// Why a project was not read or written.
struct ProjectProblem {
    EditorTrace::Status status; ///< as it is recorded
    QString sentence;           ///< as people are told

    static ProjectProblem of(FileProblem problem);
    static ProjectProblem damaged(const QString& reason = {});
};
template <class T>
using ProjectResult = tl::expected<T, ProjectProblem>;

/// Where a session's projects come from and go to. Each has a folder of its own in `projects`.
class ProjectRepository
{
public:
    virtual ~ProjectRepository() = default;
    virtual QFuture<ProjectResult<void>> save(const CreatorProject& project, const QString& projects) = 0;
    virtual QFuture<ProjectResult<CreatorProject>> load(const QUuid& id, const QString& projects) = 0;
};
