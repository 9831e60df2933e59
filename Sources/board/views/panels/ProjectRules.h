#pragma once

#include "model/views/ShownProject.h"

#include <QtQml/qqml.h>

/// What shows and changes rules of the open project. Every change is part of the project at once.
class ProjectRules : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(ProjectSession* session READ session WRITE setSession NOTIFY sessionChanged)
    Q_PROPERTY(bool world READ world NOTIFY changed) ///< its stages are checkpoints

public:
    using QObject::QObject;

    ProjectSession* session() const { return m_project.session(); }
    void setSession(ProjectSession* session);

    bool world() const { return project().mode == StudioMode::world; }

signals:
    void sessionChanged();
    void changed();

protected:
    /// An empty one without a session.
    const CreatorProject& project() const { return m_project.data(); }

private:
    ShownProject m_project;
};
