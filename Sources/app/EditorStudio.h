#pragma once

#include "app/StudioStage.h"
#include "dashboard/LocalAccounts.h"
#include "entry/FirstVisitEnd.h"
#include "entry/FirstVisitTransition.h"
#include "entry/FirstWorkspace.h"
#include "platform/Tasks.h"

/// Leads the user through the studio's one window: from the door over the dashboard to a project and back.
class EditorStudio : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool onDashboard READ onDashboard NOTIFY stageChanged)
    Q_PROPERTY(bool onBoard READ onBoard NOTIFY stageChanged)
    Q_PROPERTY(bool onDesk READ onDesk NOTIFY stageChanged)
    Q_PROPERTY(FirstWorkspace desk READ desk NOTIFY stageChanged) ///< what it was opened for
    Q_PROPERTY(bool ready READ ready NOTIFY stageChanged)
    Q_PROPERTY(double emergence READ emergence NOTIFY stageChanged)
    Q_PROPERTY(double arrival READ arrival NOTIFY stageChanged)
    Q_PROPERTY(bool atTheDoor READ atTheDoor NOTIFY stageChanged)
    Q_PROPERTY(bool opensDoor READ opensDoor NOTIFY stageChanged)
    Q_PROPERTY(bool signedIn READ signedIn NOTIFY stageChanged)
    Q_PROPERTY(bool welcomeOnly READ welcomeOnly NOTIFY stageChanged)
    Q_PROPERTY(bool direct READ direct NOTIFY directChanged)
    Q_PROPERTY(FirstVisitTransition visit READ visit NOTIFY visitChanged)
    Q_PROPERTY(LocalAccounts* accounts READ accounts CONSTANT)
    Q_PROPERTY(ProjectSession* project READ project NOTIFY stageChanged)
    Q_PROPERTY(QString visitError READ visitError WRITE setVisitError NOTIFY visitErrorChanged)

public:
    using Destination = StudioStage::Destination;

    EditorStudio(Surroundings& surroundings, LocalAccounts& accounts, QObject* parent = nullptr);

    const StudioStage& stage() const { return m_stage; }
    Destination destination() const { return m_stage.destination(); }
    bool onDashboard() const { return destination() == Destination::dashboard; }
    bool onBoard() const { return destination() == Destination::workspace; }
    bool onDesk() const { return destination() == Destination::desk; }
    FirstWorkspace desk() const { return m_firstWorkspace.value_or(FirstWorkspace()); }
    bool ready() const { return m_stage.as<StudioStage::Ready>(); }
    /// Since when the destination rises in, in seconds of Surroundings::uptime; NaN when it doesn't.
    double emergence() const;
    /// Since when the entry panel departs while the destination arrives; NaN when it doesn't.
    double arrival() const;
    bool atTheDoor() const { return m_stage.atTheDoor(); }
    /// The entry panel plays its opening.
    bool opensDoor() const;
    /// The entry panel goes, and the dashboard follows.
    bool signedIn() const { return m_stage.as<StudioStage::Handoff>(); }
    /// The user wants nothing to move on the way in.
    bool direct() const;
    /// The window is only as large as the entry panel.
    bool welcomeOnly() const;
    /// The user practises, which wants the whole screen.
    bool studying() const;
    const FirstVisitTransition& visit() const { return m_visit; }
    LocalAccounts* accounts() const { return &m_accounts; }
    /// The project on the board.
    ProjectSession* project() const { return m_project.get(); }
    const std::optional<FirstWorkspace>& firstWorkspace() const { return m_firstWorkspace; }
    QString visitError() const { return m_visitError; } ///< empty when the way in is free
    void setVisitError(const QString& error);

    // At the door.
    /// Signs in to the active account. Whoever hasn't been here is asked what to do first.
    Q_INVOKABLE void proceed();
    Q_INVOKABLE void closeVisit();
    Q_INVOKABLE void completeVisit(const FirstVisitEnd& end);
    /// Goes straight to the dashboard of the active account.
    void enterDashboard();

    // On the dashboard.
    Q_INVOKABLE void openProject(const QUuid& project);
    Q_INVOKABLE void newProject(const QString& mode); ///< by the mode's stored name
    Q_INVOKABLE void openDesk();

    // On the way back.
    Q_INVOKABLE void closeDesk();
    Q_INVOKABLE void leaveWorkspace();
    /// The board that was left has gone from the screen, and needs its project no longer.
    Q_INVOKABLE void closeProject();
    /// Back to the door, with the dashboard made anew.
    Q_INVOKABLE void restart();

signals:
    void stageChanged();
    void visitChanged();
    void visitErrorChanged();
    void directChanged();

private:
    double now() const { return m_surroundings.uptime(); }
    bool atDashboard() const { return m_stage == StudioStage::Ready{Destination::dashboard}; }
    /// They are read while the door closes, and are there with the dashboard.
    bool needsProjects() const { return signedIn() || onDashboard(); }

    void setStage(const StudioStage& stage);
    void setVisit(const FirstVisitTransition& visit);
    QCoro::Task<> check(std::stop_token stopped);
    void arriveAt(Destination destination);
    void enterProject(std::shared_ptr<ProjectSession> project);
    void beginWith(FirstRoute route, const QString& customTitle);

    void settleVisit();
    void skipAnimations();
    void changeAccount();

    Surroundings& m_surroundings;
    LocalAccounts& m_accounts;

    StudioStage m_stage;
    KeyedTask<StudioStage> m_stageEnd;
    FirstVisitTransition m_visit;
    KeyedTask<FirstVisitTransition> m_visitEnd;
    QString m_visitError;
    QUuid m_account;

    std::shared_ptr<ProjectSession> m_project;
    std::optional<FirstWorkspace> m_firstWorkspace;
};
