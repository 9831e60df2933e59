#pragma once

#include <QCoroTask>

#include <QFuture>
#include <QObject>
#include <QPromise>

#include <functional>

/// Sees to it that one installation runs at a time, and that the studio doesn't end in the middle of it.
class StudioInstallSession : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool running READ running NOTIFY runningChanged)

public:
    using QObject::QObject;

    bool running() const { return !m_running.isFinished(); }

    /// Begins an installation when the caller has returned to the event loop. Refused while another runs, and when the
    /// studio is about to end.
    bool start(std::function<QCoro::Task<>()> installation);

    /// Whether the studio may end now: waits for the installation, then for `flush`, which tells whether everything is
    /// written. From then on nothing can be installed, unless the flush has failed. Who asks meanwhile hears "no".
    QCoro::Task<bool> prepareExit(std::function<QCoro::Task<bool>()> flush);

signals:
    void runningChanged();

private:
    QCoro::Task<> run(std::function<QCoro::Task<>()> installation, std::shared_ptr<QPromise<void>> promise);

    QFuture<void> m_running;
    bool m_terminating = false;
};
