#pragma once

#include "app/views/PersonalStartDraft.h"
#include "dashboard/DashboardState.h"

/// How the user of an account wants the studio to start. It is chosen on a copy, which is stored when nobody has stored
/// another one since.
class PersonalStartChooser : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY opened REQUIRED)
    Q_PROPERTY(PersonalStartDraft* draft READ draft NOTIFY opened)
    Q_PROPERTY(QString title READ title NOTIFY opened)
    Q_PROPERTY(bool personal READ personal NOTIFY opened) ///< not a dashboard of a school or the like
    Q_PROPERTY(bool readable READ readable NOTIFY opened) ///< what is stored; else it stays as it is
    Q_PROPERTY(bool failed READ failed NOTIFY failedChanged)
    Q_PROPERTY(QStringList roles READ roles CONSTANT) ///< their titles
    Q_PROPERTY(QStringList launches READ launches CONSTANT)
    Q_PROPERTY(QStringList areas READ areas NOTIFY changed) ///< the first leaves the choice to the roles
    Q_PROPERTY(int launch READ launch WRITE setLaunch NOTIFY changed)
    Q_PROPERTY(int area READ area WRITE setArea NOTIFY changed)
    Q_PROPERTY(QString start READ start NOTIFY changed) ///< where it leads
    Q_PROPERTY(bool learning READ learning NOTIFY changed)
    Q_PROPERTY(QStringList preview READ preview NOTIFY changed)

public:
    using QObject::QObject;

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);
    PersonalStartDraft* draft() const { return m_draft.get(); }
    QString title() const;
    bool personal() const { return m_dashboard && m_dashboard->kind() == DashboardKind::personal; }
    bool readable() const { return m_readable; }
    bool failed() const { return m_failed; }

    static QStringList roles();
    static QStringList launches();
    QStringList areas() const;
    Q_INVOKABLE bool hasRole(int role) const;
    Q_INVOKABLE void setRole(int role, bool chosen);
    int launch() const;
    void setLaunch(int launch);
    int area() const;
    void setArea(int area);
    QString start() const;
    bool learning() const;
    QStringList preview() const { return choice().startPreview(); }

    /// Gives whether it is stored now.
    Q_INVOKABLE bool save();
    /// Whoever chooses nothing on the first visit isn't asked again.
    Q_INVOKABLE bool skip();

signals:
    void opened();
    void changed();
    void failedChanged();

private:
    PersonalStart choice() const { return m_draft ? m_draft->start() : PersonalStart(); }
    QByteArray stored() const;
    void edit(const std::function<void(PersonalStart&)>& change);
    bool store(const PersonalStart& start);

    QPointer<DashboardState> m_dashboard;
    std::unique_ptr<PersonalStartDraft> m_draft;
    QByteArray m_original; ///< what was stored when it was opened
    bool m_readable = false;
    bool m_failed = false;
};
