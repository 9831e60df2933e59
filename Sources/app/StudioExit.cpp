#include "app/StudioExit.h"

#include "model/DocumentExit.h"
#include "model/ProjectSession.h"
#include "platform/Tasks.h"

#include <QPointer>

void StudioExit::request()
{
    if (!m_leaving)
        detach(finish());
}

QCoro::Task<> StudioExit::finish()
{
    const QPointer self(this);
    setLeaving(true);
    QCoro::Task<bool> writing = DocumentExit::shared().prepare(ProjectSession::current());
    const bool written = co_await writing;
    if (!self)
        co_return;
    if (written)
        emit finished();
    else
        setLeaving(false);
}

void StudioExit::setLeaving(bool leaving)
{
    m_leaving = leaving;
    emit leavingChanged();
}
