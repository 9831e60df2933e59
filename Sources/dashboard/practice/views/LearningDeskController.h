#pragma once

#include "dashboard/views/ShownDashboard.h"
#include "dashboard/WorkspacePreferences.h"
#include "learning/views/LearningPracticeController.h"

#include <QtQml/qqml.h>

/// A way to learn that the desk offers.
struct LearningDeskTool {
    Q_GADGET
    QML_VALUE_TYPE(learningDeskTool)
    Q_PROPERTY(QString name MEMBER name CONSTANT) ///< as it is stored; that of a topic is the topic's id
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(bool topic MEMBER topic CONSTANT) ///< it opens a topic

public:
    QString name, title;
    bool topic = false;
    friend bool operator==(const LearningDeskTool&, const LearningDeskTool&) = default;
};

/// One of the user's own tasks.
struct LearningDeskTask {
    Q_GADGET
    QML_VALUE_TYPE(learningDeskTask)
    Q_PROPERTY(QUuid id MEMBER id CONSTANT)
    Q_PROPERTY(QString prompt MEMBER prompt CONSTANT)
    Q_PROPERTY(bool usable MEMBER usable CONSTANT) ///< otherwise it has to be mended first

public:
    QUuid id;
    QString prompt;
    bool usable = false;
    friend bool operator==(const LearningDeskTask&, const LearningDeskTask&) = default;
};

/// What the user of a dashboard can learn with, as the personal start leaves it visible.
class LearningDeskController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY changed)
    Q_PROPERTY(
        LearningTopic starter MEMBER m_starter WRITE setStarter NOTIFY changed) ///< to practise first, if it has an id
    Q_PROPERTY(bool shown READ shown NOTIFY changed)                            ///< the user's start has a place for it
    Q_PROPERTY(LearningPracticeController* practice READ practice CONSTANT)
    Q_PROPERTY(QList<LearningDeskTool> tools READ tools NOTIFY changed)
    Q_PROPERTY(bool hasTasks READ hasTasks NOTIFY changed) ///< the user can write tasks
    Q_PROPERTY(bool readable READ readable NOTIFY changed) ///< the tasks that are stored
    Q_PROPERTY(QList<LearningDeskTask> tasks READ tasks NOTIFY changed)
    Q_PROPERTY(bool sketches READ sketches NOTIFY changed) ///< each task can have a page to sketch on

public:
    using QObject::QObject;

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

    void setStarter(const LearningTopic& starter);
    bool shown() const;
    LearningPracticeController* practice() { return &m_practice; }
    QList<LearningDeskTool> tools() const;
    bool hasTasks() const { return m_dashboard && start().shows(WorkspaceTool::exercises); }
    bool readable() const { return m_dashboard && m_dashboard->tasks()->library(); }
    QList<LearningDeskTask> tasks() const;
    bool sketches() const { return m_dashboard && start().shows(WorkspaceTool::sketch); }

    /// Goes on with the current topic, or begins that of a tool where the current one is hidden.
    Q_INVOKABLE void practise(const QString& tool);
    Q_INVOKABLE void practiseTask(const QUuid& task);
    Q_INVOKABLE void removeTask(const QUuid& task);

signals:
    void changed();

private:
    PersonalStart start() const { return WorkspacePreferences(m_dashboard->workspace().preferences).selection(); }
    std::optional<LearningMaterial> find(const QUuid& task) const;

    void follow();

    ShownDashboard m_dashboard;
    LearningTopic m_starter;
    LearningPracticeController m_practice;
};
