/*
 * Starts the companion process on first demand, reads one line from it that assigns tickets to
 * slots, and makes links that carry the ticket of their slot. `launch` begins the wait,
 * `readGreeting` gathers the line, and `settle` ends the wait for every `link` call that shares
 * the promise. A timeout, an error, `stop` and the destructor end in `settle` too. Its outcome is
 * kept, so after a failed greeting later calls fail as well.
 */
#include "platform/realtime/RealtimeHost.h"

#include <array>

#include <unistd.h>

using namespace std::chrono_literals;
using Failure = RealtimeLink::Failure;

namespace {

constexpr auto patience = 5s;
constexpr qsizetype longestGreeting = 4096; // in bytes, with the end of the line

} // namespace

RealtimeHost::RealtimeHost(QString program, QString folder) : m_program(std::move(program)), m_folder(std::move(folder))
{
    m_patience.setSingleShot(true);
    connect(&m_patience, &QTimer::timeout, this, [this] { settle(tl::unexpected(Failure::disconnected)); });
}

RealtimeHost::~RealtimeHost() { settle(tl::unexpected(Failure::disconnected)); }

QCoro::Task<RealtimeHost::Link> RealtimeHost::link(int slot, std::shared_ptr<EditorTrace> trace)
{
    if (m_stopped || (!m_tickets && !launch()))
        co_return tl::unexpected(Failure::disconnected);
    // The destructor settles the wait too, so this task may go on when its host is gone; `self` is
    // asked before any member is read.
    const QPointer self(this);
    const QFuture<Tickets> greeting = m_tickets->future();
    co_await greeting;
    if (!self || m_stopped)
        co_return tl::unexpected(Failure::disconnected);

    const Tickets tickets = greeting.result();
    if (!tickets)
        co_return tl::unexpected(tickets.error());
    const auto ticket = tickets->find(slot);
    // A companion that has ended since its greeting counts as `invalid` here, just like a slot
    // without a ticket.
    if (ticket == tickets->end() || !m_process->running())
        co_return tl::unexpected(Failure::invalid);
    // Whoever drops it may be doing so on a signal of its own.
    co_return std::shared_ptr<RealtimeLink>(
        new RealtimeLink(m_folder + QStringLiteral("/live.sock"), ticket->second, std::move(trace)),
        [](RealtimeLink* link) { link->deleteLater(); });
}

bool RealtimeHost::launch()
{
    auto process = ServiceProcess::start(m_program, m_folder);
    if (!process)
        return false;
    m_process = std::move(*process);
    // Made only after a successful start, so that after a failed one the next `link` tries again.
    m_tickets.emplace().start();
    m_greeted = std::make_unique<QSocketNotifier>(m_process->output(), QSocketNotifier::Read);
    connect(m_greeted.get(), &QSocketNotifier::activated, this, &RealtimeHost::readGreeting);
    m_patience.start(patience);
    return true;
}

void RealtimeHost::readGreeting()
{
    std::array<char, longestGreeting> bytes;
    // Asks for no more than still fits: after 1000 bytes, 3096. There is room left whenever this
    // runs, so a count of 0 means the end of the output.
    const auto count = ::read(m_process->output(), bytes.data(), std::size_t(longestGreeting - m_greeting.size()));
    if (count < 0 && (errno == EAGAIN || errno == EINTR))
        return;
    if (count <= 0)
        return settle(tl::unexpected(Failure::disconnected));
    m_greeting.append(bytes.data(), count);
    // The end of the line is looked for first, so a greeting that fills all 4096 bytes with it is
    // still read.
    if (const auto end = m_greeting.indexOf('\n'); end >= 0)
        settle(readTickets(QByteArrayView(m_greeting).first(end)));
    else if (m_greeting.size() == longestGreeting)
        settle(tl::unexpected(Failure::invalid));
}

RealtimeHost::Tickets RealtimeHost::readTickets(QByteArrayView line)
{
    const auto told = records::read<std::map<QUuid, int>>({line.data(), std::size_t(line.size())});
    if (!told)
        return tl::unexpected(Failure::invalid);
    std::map<int, QUuid> tickets;
    // Turns the map round, from ticket to slot into slot to ticket. Two tickets for one slot make
    // the whole greeting invalid.
    for (const auto& [ticket, slot] : *told)
        if (!tickets.emplace(slot, ticket).second)
            return tl::unexpected(Failure::invalid);
    return tickets;
}

/// The first outcome holds. What the companion may write later isn't read.
void RealtimeHost::settle(Tickets tickets)
{
    m_patience.stop();
    if (m_greeted) {
        m_greeted->setEnabled(false);
        // This may run inside the notifier's own signal, where deleting it at once would pull it
        // away from under its caller.
        m_greeted.release()->deleteLater();
    }
    if (!m_tickets || m_tickets->future().isFinished())
        return;
    m_tickets->addResult(std::move(tickets));
    m_tickets->finish();
}

QFuture<void> RealtimeHost::stop()
{
    // Later calls get the same future. Once it is set, `link` starts nothing any more, even if
    // there was no process to stop.
    if (!m_stopped) {
        settle(tl::unexpected(Failure::disconnected));
        m_stopped = m_process ? m_process->stop() : QtFuture::makeReadyFuture();
    }
    return *m_stopped;
}
