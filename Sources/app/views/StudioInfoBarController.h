#pragma once

#include "app/views/StudioModes.h"
#include "model/views/ShownProject.h"
#include "questions/views/QuestionKinds.h"

/// A saved project that can be opened in place of the current one.
struct SavedProject {
    Q_GADGET
    Q_PROPERTY(QUuid id MEMBER id CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT) ///< different from those of all others

public:
    QUuid id;
    QString title;
};

/// What the info bar shows and does with the open project beyond the states of its session.
class StudioInfoBarController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(ProjectSession* project READ project WRITE setProject NOTIFY projectChanged)
    Q_PROPERTY(QString name READ name WRITE setName NOTIFY changed)
    Q_PROPERTY(StudioModeEntry mode READ mode NOTIFY changed)
    Q_PROPERTY(bool empty READ empty NOTIFY changed) ///< the board holds no floor yet
    Q_PROPERTY(QuestionKind suggestion READ suggestion NOTIFY suggestionChanged) ///< for the first question

public:
    using QObject::QObject;

    ProjectSession* project() const { return m_project.session(); }
    void setProject(ProjectSession* project);

    QString name() const { return data().name; }
    void setName(const QString& name);
    StudioModeEntry mode() const { return StudioModes::entry(data().mode); }
    bool empty() const { return data().floors.isEmpty(); }
    QuestionKind suggestion();

    Q_INVOKABLE void suggestAnother();
    /// Those of the project's mode, in the order of their ids.
    Q_INVOKABLE QList<SavedProject> savedProjects() const;
    Q_INVOKABLE void open(const QUuid& id);
    Q_INVOKABLE void save();
    Q_INVOKABLE void showFolder() const;

signals:
    void projectChanged();
    void changed();
    void suggestionChanged();
    void opened(); ///< another project is on the board now

private:
    const CreatorProject& data() const { return m_project.data(); }
    CreatorQuestionModule anotherKind() const;
    static QCoro::Task<> openThenTell(QPointer<StudioInfoBarController> self, QPointer<ProjectSession> project, QUuid id);

    ShownProject m_project;
    std::optional<CreatorQuestionModule> m_suggestion;
};
