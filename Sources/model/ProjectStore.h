#pragma once

#include "model/ProjectRepository.h"
#include "platform/Worker.h"
#include "questions/trial/QuestionTrial.h"

/// Keeps projects on the disk: "project.json" with the pictures and clips of its questions beside it. It never lists
/// projects and never removes anything.
class ProjectStore : public ProjectRepository
{
public:
    /// The folder of all projects of the user who has no account of their own.
    static QString root();

    using ProjectRepository::load;
    using ProjectRepository::save;
    QFuture<ProjectResult<void>> save(const CreatorProject& project, const ProjectDocument& document) override;
    QFuture<ProjectResult<CreatorProject>> load(const QUuid& id, const ProjectDocument& document) override;
    QFuture<bool> lost(const CreatorProject& project, const ProjectDocument& document) override;
    /// What there is to practise in the project that lies in this folder. If an id is expected, it must be the
    /// project's.
    QFuture<ProjectResult<QList<QuestionTrial>>> practice(const QString& folder,
                                                          const std::optional<QUuid>& expected = {});

private:
    Worker m_worker;
};
