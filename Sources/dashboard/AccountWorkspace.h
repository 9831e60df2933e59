#pragma once

#include "dashboard/DashboardStore.h"
#include "learning/LearningRepetitions.h"
#include "model/ProjectSession.h"
#include "notebook/StudyBookDocument.h"
#include "platform/Preferences.h"
#include "questions/trial/QuestionTrial.h"

/// All that belongs to one account. Copies share it.
struct AccountWorkspace {
    /// `folder` is the account's own, in which the folder of its projects lies.
    AccountWorkspace(Surroundings& surroundings, const QString& folder, std::shared_ptr<Preferences> preferences,
                     std::shared_ptr<ProjectRepository> repository);

    QString folder;   ///< the account's own
    QString projects; ///< the folder that holds a folder for each project
    std::shared_ptr<Preferences> preferences;
    std::shared_ptr<ProjectRepository> repository;
    std::shared_ptr<DashboardStore> store;
    std::shared_ptr<EditorTrace> trace;
    std::shared_ptr<LearningSession> learning;
    std::shared_ptr<StudyBookDocument> studyBook; ///< is read when somebody first opens it
    std::shared_ptr<LearningCollection> tasks;    ///< that the user has written to practise
    std::shared_ptr<LearningRepetitions> repetitions;

    /// For a new project, or to open one of the account's.
    std::shared_ptr<ProjectSession> makeSession() const;
    /// What there is to practise in one of the account's projects.
    QFuture<ProjectResult<QList<QuestionTrial>>> practiceQuestions(const QUuid& project) const;

private:
    Surroundings* m_surroundings;
};
