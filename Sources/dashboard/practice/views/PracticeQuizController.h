#pragma once

#include "dashboard/DashboardState.h"
#include "platform/Tasks.h"
#include "questions/trial/views/QuestionTrialController.h"

/// The questions of a quiz, to be tried one by one without a score. Nothing of the quiz is changed.
class PracticeQuizController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(bool loading READ loading NOTIFY changed)
    Q_PROPERTY(bool failed READ failed NOTIFY changed)
    Q_PROPERTY(QStringList questions READ questions NOTIFY changed) ///< their prompts
    Q_PROPERTY(QuestionTrialController* trial READ trial CONSTANT)  ///< of the question that was opened last

public:
    using QObject::QObject;

    QString title() const { return m_title; }
    bool loading() const { return !m_failed && !m_trials; }
    bool failed() const { return m_failed; }
    QStringList questions() const;
    QuestionTrialController* trial() { return &m_trial; }

    /// One of the account's projects.
    Q_INVOKABLE void openProject(DashboardState* dashboard, const QUuid& project, const QString& title);
    /// A project that the user got from somebody else: its folder, or the file "project.json" in that.
    Q_INVOKABLE void openReceived(const QUrl& chosen);
    Q_INVOKABLE void openExample();
    Q_INVOKABLE void open(int question);

signals:
    void changed();

private:
    using Trials = ProjectResult<QList<QuestionTrial>>;
    void load(const QString& title, std::function<QFuture<Trials>()> read);
    void take(QList<QuestionTrial> trials);

    QString m_title;
    std::optional<QList<QuestionTrial>> m_trials; ///< the unfinished ones last
    qsizetype m_finished = 0;                     ///< so many of them
    bool m_failed = false;
    QuestionTrialController m_trial;
    KeyedTask<int> m_loading;
    int m_loads = 0;
};
