/*
 * Runs the exit as one coroutine. It gives the session of installations a flush to call when none
 * is running, awaits the outcome, then finishes learning and emits `finished`. A failed
 * preparation resets both flags, so that `request` can start it again.
 */
#include "app/StudioExit.h"

#include "learning/LearningSession.h"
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
    if (!std::exchange(m_requested, true))
        detach(finish());
}

QCoro::Task<> StudioExit::finish()
{
    // This object may be gone after each `co_await`, so the pointer is asked again before a member
    // is touched.
    const QPointer self(this);
    QCoro::Task<bool> preparing = m_installations.prepareExit([self] {
        if (self)
            self->setLeaving(true);
        return DocumentExit::shared().prepare(ProjectSession::current());
    });
    const bool prepared = co_await preparing;
    if (!self)
        co_return;
    if (prepared) {
        auto learning = LearningSession::finishAll();
        co_await learning;
        if (!self)
            co_return;
        emit finished();
        co_return;
    }
    m_requested = false;
    setLeaving(false);
    emit refused();
}

void StudioExit::setLeaving(bool leaving)
{
    if (std::exchange(m_leaving, leaving) != leaving)
        emit leavingChanged();
}
