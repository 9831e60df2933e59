#pragma once

#include "model/views/ShownProject.h"
#include "questions/views/QuestionController.h"

/// A question of the open project. What is changed here goes into the project at once.
class ProjectQuestion : public QuestionController
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(ProjectSession* session READ session WRITE setSession NOTIFY sessionChanged)
    Q_PROPERTY(qint64 question READ question WRITE setQuestion NOTIFY questionChanged) ///< its id

public:
    using QuestionController::QuestionController;

    ProjectSession* session() const { return m_project.session(); }
    void setSession(ProjectSession* session);
    qint64 question() const { return m_id; }
    void setQuestion(qint64 id);

signals:
    void sessionChanged();
    void questionChanged();

protected:
    void store(Shared<CreatorQuestion> question) override;

private:
    void update();

    ShownProject m_project;
    qint64 m_id = 0;
};
