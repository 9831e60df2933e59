#pragma once

#include "model/ProjectSession.h"
#include "support/TestSurroundings.h"

/// An open project that saves itself as any other, but is written nowhere.
class TestSession : public ProjectSession
{
public:
    explicit TestSession(Surroundings& surroundings)
        : ProjectSession(surroundings, {}, std::make_shared<Titles>(), std::make_shared<Repository>(),
                         std::make_shared<EditorTrace>(surroundings))
    {
    }

private:
    class Titles : public ProjectTitles
    {
        std::map<QUuid, QString> entries(StudioMode) const override { return {}; }
        void record(StudioMode, const QUuid&, const QString&) override {}
    };
    class Repository : public ProjectRepository
    {
        QFuture<ProjectResult<void>> save(const CreatorProject&, const ProjectDocument&) override
        {
            // Finished before it is returned, so no worker or timer is involved.
            return QtFuture::makeReadyFuture(ProjectResult<void>());
        }
        QFuture<ProjectResult<CreatorProject>> load(const QUuid&, const ProjectDocument&) override
        {
            // An error and not an empty project: the file counts as missing.
            return QtFuture::makeReadyFuture(
                ProjectResult<CreatorProject>(tl::unexpect, ProjectProblem::of(FileProblem::missing)));
        }
    };
};
