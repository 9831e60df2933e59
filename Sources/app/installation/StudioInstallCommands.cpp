/*
 * Offers the installation of the running bundle as a command and reports its outcome. `install`
 * hands `run` to the session, which allows one installation at a time, and `run` leaves the file
 * work to the worker.
 */
#include "app/installation/StudioInstallCommands.h"

#include "app/installation/StudioInstallSession.h"

#include <QCoroFuture>

#include <QPointer>

StudioInstallCommands::StudioInstallCommands(StudioInstallSession& session, StudioInstallation installation,
                                             QString bundle, QObject* parent)
    : QObject(parent),
      m_session(session),
      m_installation(std::move(installation)),
      m_bundle(std::move(bundle)),
      m_available(m_installation.available(m_bundle))
{
    m_worker.run([target = m_installation.target] { StagedBundle::removeRemains(target); });
}

QString StudioInstallCommands::title() const
{
    return m_installed ? QStringLiteral("In Programme installiert")
                       : QStringLiteral("In Programme installieren oder aktualisieren");
}

void StudioInstallCommands::setProblem(const QString& problem)
{
    m_problem = problem;
    emit changed();
}

void StudioInstallCommands::install()
{
    if (!enabled())
        return;
    // `start` only queues the work, so `run` can't clear the flag before it is set here. A refused
    // start leaves the command enabled.
    m_active = m_session.start([self = QPointer(this)] { return self ? self->run() : QCoro::Task<>(); });
    emit changed();
}

QCoro::Task<> StudioInstallCommands::run()
{
    const QPointer self(this);
    // The worker gets copies, so its work doesn't depend on this object.
    const auto installing =
        m_worker.run([installation = m_installation, bundle = m_bundle] { return installation.install(bundle); });
    const InstallResult<void> outcome = co_await installing;
    if (!self)
        co_return;
    m_active = false;
    // Remains or a missing menu entry can count as installed and still leave a problem to read.
    m_installed = outcome || isInstalled(outcome.error());
    setProblem(outcome ? QString() : sentence(outcome.error()));
}
