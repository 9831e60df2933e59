/*
 * Lets one installation run at a time and makes the exit wait for it. `m_running` is the future
 * that `prepareExit` awaits, and `m_terminating` bars new starts meanwhile.
 */
#include "app/installation/StudioInstallSession.h"

#include "platform/Tasks.h"

#include <QCoroFuture>

#include <QPointer>
#include <QPromise>
#include <QScopeGuard>

bool StudioInstallSession::start(std::function<QCoro::Task<>()> installation)
{
    if (m_terminating || running())
        return false;
    const auto promise = std::make_shared<QPromise<void>>();
    promise->start();
    m_running = promise->future();
    emit runningChanged();
    // Queued, so the caller returns before the installation begins, while `m_running` already bars
    // a second one.
    QMetaObject::invokeMethod(
        this, [this, installation, promise] { detach(run(installation, promise)); }, Qt::QueuedConnection);
    return true;
}

QCoro::Task<> StudioInstallSession::run(std::function<QCoro::Task<>()> installation,
                                        std::shared_ptr<QPromise<void>> promise)
{
    // Finishes the promise on every way out, an exception included; otherwise `prepareExit` would
    // wait forever.
    const auto ending = qScopeGuard([self = QPointer(this), promise] {
        promise->finish();
        if (self)
            emit self->runningChanged();
    });
    QCoro::Task<> installing = installation();
    co_await installing;
}

QCoro::Task<bool> StudioInstallSession::prepareExit(std::function<QCoro::Task<bool>()> flush)
{
    if (m_terminating)
        co_return false;
    const QPointer self(this);
    m_terminating = true;
    const QFuture<void> running = m_running;
    if (!running.isFinished())
        co_await running;
    QCoro::Task<bool> flushing = flush();
    const bool flushed = co_await flushing;
    // After a successful flush the flag stays set, so nothing can be installed any more.
    if (self && !flushed)
        m_terminating = false;
    co_return flushed;
}
