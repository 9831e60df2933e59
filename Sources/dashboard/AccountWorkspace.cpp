/*
 * Builds the objects of one account around its folder and hands out project sessions and practice
 * questions that use them. The sessions share the account's repository, trace and store. Both
 * methods pass on only what the later callbacks need, so a workspace may go away before they run.
 */
#include "dashboard/AccountWorkspace.h"

#include "platform/Places.h"

// Members are made in the order of their declaration: the projects path must come before the
// store, and learning and tasks before the repetitions. `this->preferences` is needed since the
// parameter of that name has been moved from. The surroundings are only pointed to and must
// outlive every copy.
AccountWorkspace::AccountWorkspace(Surroundings& surroundings, const QString& folder,
                                   std::shared_ptr<Preferences> preferences,
                                   std::shared_ptr<ProjectRepository> repository)
    : folder(folder),
      projects(folder + QStringLiteral("/Projects")),
      preferences(std::move(preferences)),
      repository(std::move(repository)),
      store(std::make_shared<DashboardStore>(projects)),
      trace(std::make_shared<EditorTrace>(surroundings)),
      learning(
          std::make_shared<LearningSession>(surroundings, folder + QStringLiteral("/Learning"), places::companion())),
      studyBook(std::make_shared<StudyBookDocument>(projects)),
      tasks(std::make_shared<LearningCollection>(this->preferences)),
      repetitions(std::make_shared<LearningRepetitions>(surroundings, learning, tasks, this->preferences)),
      m_surroundings(&surroundings)
{
}

std::shared_ptr<ProjectSession> AccountWorkspace::makeSession() const
{
    auto session = std::make_shared<ProjectSession>(*m_surroundings, projects,
                                                    std::make_shared<PreferenceTitles>(preferences), repository, trace);
    // The lambda shares ownership of the store, so belongings can still be copied when a session
    // outlives its workspace.
    QObject::connect(session.get(), &ProjectSession::wentApart,
                     [store = store](const QUuid& from, const QUuid& to) { store->copyBelongings(from, to); });
    return session;
}

QFuture<ProjectResult<QList<QuestionTrial>>> AccountWorkspace::practiceQuestions(const QUuid& project) const
{
    return repository->load(project, projects).then([](const ProjectResult<CreatorProject>& read) {
        // map() runs only on a project that was loaded; a failure passes through unchanged.
        return read.map([](const CreatorProject& project) { return project.practiceTrials(); });
    });
}
