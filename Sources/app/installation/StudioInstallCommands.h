#pragma once

#include "app/installation/StudioInstallation.h"
#include "platform/Worker.h"

#include <QCoroTask>

class StudioInstallSession;

/// The command that installs this studio, for a menu. It is there only in a studio that runs from elsewhere.
class StudioInstallCommands : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool available READ available CONSTANT)
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(bool enabled READ enabled NOTIFY changed)
    Q_PROPERTY(QString problem READ problem WRITE setProblem NOTIFY changed)

public:
    explicit StudioInstallCommands(StudioInstallSession& session, StudioInstallation installation = {},
                                   QString bundle = StudioBundle::running(), QObject* parent = nullptr);

    bool available() const { return m_available; }
    QString title() const;
    bool enabled() const { return m_available && !m_active && !m_installed; }
    QString problem() const { return m_problem; } ///< why the last installation failed, until someone has read it
    void setProblem(const QString& problem);

    Q_INVOKABLE void install();

signals:
    void changed();

private:
    QCoro::Task<> run();

    StudioInstallSession& m_session;
    const StudioInstallation m_installation;
    const QString m_bundle;
    const bool m_available;
    bool m_active = false;
    bool m_installed = false;
    QString m_problem;
    Worker m_worker;
};
