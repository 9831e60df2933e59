#pragma once

#include "platform/realtime/RealtimeHost.h"

#include <stop_token>

/// The companion at work for one folder of learners' journeys. There is one at a time for each folder: another waits
/// until it has ended.
class LearningRuntime
{
public:
    using Opened = FileResult<std::shared_ptr<LearningRuntime>>;
    /// Makes the folder if it is missing, and has it open to the user alone. Nothing is started before the host is asked
    /// for a link. While another studio has a companion at work there, as on another computer with this home, the answer
    /// is `busy`.
    static QCoro::Task<Opened> open(QString folder, QString program);
    /// Lets the companion end in the background. The runtime can't be used any more.
    static void close(std::shared_ptr<LearningRuntime> runtime);
    /// Waits until all that were closed have ended.
    static QCoro::Task<> drain();

    ~LearningRuntime();
    LearningRuntime(const LearningRuntime&) = delete;

    RealtimeHost& host() { return *m_host; }
    /// A short way to the folder, where its own path is too long for a socket; otherwise empty.
    const QString& alias() const { return m_alias; }

private:
    explicit LearningRuntime(QString folder) : m_folder(std::move(folder)) {}
    static QCoro::Task<> end(std::shared_ptr<LearningRuntime> runtime, QFuture<void> earlier,
                             std::shared_ptr<QPromise<void>> ended);
    FileResult<void> prepare(const QString& program);
    FileResult<void> makeAlias();
    void releaseAlias();

    const QString m_folder;
    QString m_alias;
    std::unique_ptr<RealtimeHost> m_host;
};
