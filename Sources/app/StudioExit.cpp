#include "app/StudioExit.h"

#include "model/DocumentExit.h"
#include "model/ProjectSession.h"
#include "platform/Tasks.h"

#include <QPointer>

StudioExit::StudioExit(StudioInstallSession& installations, QObject* parent)
    : QObject(parent), m_installations(installations)
{
}

void StudioExit::request()
{
    if (!m_leaving)
        detach(finish());
}

QCoro::Task<> StudioExit::finish()
{
    const QPointer self(this);
    setLeaving(true);
    QCoro::Task<bool> preparing =
        m_installations.prepareExit([] { return DocumentExit::shared().prepare(ProjectSession::current()); });
    const bool prepared = co_await preparing;
    if (!self)
        co_return;
    if (prepared)
        emit finished();
    else
        setLeaving(false);
}

void StudioExit::setLeaving(bool leaving)
{
    m_leaving = leaving;
    emit leavingChanged();
}
