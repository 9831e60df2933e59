#pragma once

#include "model/ProjectRepository.h"
#include "platform/Worker.h"

/// Keeps projects on the disk: "project.json" with the pictures and clips of its questions beside it. It never lists
/// projects and never removes anything.
class ProjectStore : public ProjectRepository
{
public:
    /// The folder of all projects of the user who has no account of their own.
    static QString root();

    QFuture<ProjectResult<void>> save(const CreatorProject& project, const QString& projects) override;
    QFuture<ProjectResult<CreatorProject>> load(const QUuid& id, const QString& projects) override;
    /// Reads the project that lies in this folder, whatever its id.
    QFuture<ProjectResult<CreatorProject>> read(const QString& folder);

private:
    Worker m_worker;
};
