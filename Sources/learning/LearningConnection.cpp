/*
 * Opens a runtime and a link on its host, and keeps both until close(). open() discards what is
 * left from before, opens the runtime, links, and waits for a greeting, looking for a stop request
 * after each wait. From then on a link that is no longer ready is closed and reported by lost.
 */
#include "learning/LearningConnection.h"

#include <QFile>

namespace {

constexpr int slot = 1; // the one that the companion keeps for the studio

} // namespace

LearningConnection::LearningConnection(const Surroundings& surroundings, QString folder, QString program,
                                       Patience patience)
    : m_surroundings(surroundings), m_folder(std::move(folder)), m_program(std::move(program)), m_patience(patience)
{
}

bool LearningConnection::ready() const
{
    return m_link && m_link->ready() && QFile::exists(m_folder + QStringLiteral("/live.sock"));
}

QCoro::Task<FileResult<void>> LearningConnection::open(std::stop_token stopped)
{
    const auto failed = tl::unexpected(FileProblem::failed);
    if (ready())
        co_return {};
    close();
    auto opening = LearningRuntime::open(m_folder, m_program);
    const LearningRuntime::Opened runtime = co_await opening;
    // m_runtime doesn't hold this runtime yet, so close() couldn't reach it.
    if (stopped.stop_requested() && runtime)
        LearningRuntime::close(*runtime);
    if (stopped.stop_requested())
        co_return failed;
    if (!runtime)
        co_return tl::unexpected(runtime.error());

    m_runtime = *runtime;
    auto linking = m_runtime->host().link(slot, std::make_shared<EditorTrace>(m_surroundings));
    const RealtimeHost::Link link = co_await linking;
    if (stopped.stop_requested() || !link)
        co_return failed;

    m_link = *link;
    m_link->connect();
    {
        // Context of both connections in greeting(): once it is destroyed, a late timer or state
        // change is no longer delivered.
        QObject waiting;
        const QFuture<void> greeted = greeting(waiting);
        co_await greeted;
    }
    if (stopped.stop_requested() || !ready())
        co_return failed;
    // Connected only after the greeting, so a failed opening is told by the result and not by
    // lost.
    connect(m_link.get(), &RealtimeLink::changed, this, [this] {
        if (ready())
            return;
        close();
        emit lost();
    });
    co_return {};
}

/// Ends with the first word from the other side, with the line, and when nothing comes.
QFuture<void> LearningConnection::greeting(QObject& waiting) const
{
    const auto heard = std::make_shared<QPromise<void>>();
    heard->start();
    connect(m_link.get(), &RealtimeLink::stateChanged, &waiting, [heard] { heard->finish(); });
    QTimer::singleShot(m_patience.greeting, &waiting, [heard] { heard->finish(); });
    return heard->future();
}

void LearningConnection::close()
{
    if (const auto link = std::exchange(m_link, nullptr)) {
        // Disconnected first, or a change caused by closing could emit lost for a wanted end.
        link->disconnect(this);
        link->close();
    }
    if (m_runtime)
        LearningRuntime::close(std::exchange(m_runtime, nullptr));
}

std::unique_ptr<QTimer> LearningConnection::limit() const
{
    // The caller owns the timer: destroying it before the timeout calls off the closing.
    auto timer = std::make_unique<QTimer>();
    timer->setSingleShot(true);
    connect(timer.get(), &QTimer::timeout, m_link.get(), &RealtimeLink::close);
    timer->start(m_patience.answers);
    return timer;
}
