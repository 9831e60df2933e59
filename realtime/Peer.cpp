/*
 * Sends lines in order without making the caller wait for the socket. send() writes directly while
 * nothing is queued; what doesn't fit goes to the outbox, whose thread writes it. That thread
 * shares ownership of the outbox and so can outlive the Peer.
 */
#include "realtime/Peer.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <sys/socket.h>
#include <thread>

namespace transport {

/// The lines that the socket has no room for yet.
struct Peer::Outbox {
    const std::shared_ptr<const streams::Descriptor> socket;
    std::mutex lock;
    std::condition_variable changed;
    std::deque<std::string> lines; // the first stays here while it is written
    bool closed = false;           // by either side

    void close()
    {
        const std::lock_guard guard(lock);
        closed = true;
        changed.notify_one();
    }

    void serve()
    {
        std::unique_lock guard(lock);
        for (;;) {
            changed.wait(guard, [this] { return closed || !lines.empty(); });
            // Being closed alone doesn't end the loop: what is queued gets written first.
            if (lines.empty())
                break;
            const std::string& line = lines.front();
            // Unlocked so that send() needn't wait for a slow write. The reference stays valid:
            // push_back on a deque moves no element, and only this thread removes any.
            guard.unlock();
            const std::error_code error = streams::write_all(*socket, line);
            guard.lock();
            if (error)
                break;
            lines.pop_front();
        }
        closed = true;
        ::shutdown(*socket, SHUT_RDWR);
    }
};

Peer::Peer(std::shared_ptr<const streams::Descriptor> socket) : m_outbox(std::make_shared<Outbox>(std::move(socket)))
{
    std::thread([outbox = m_outbox] { outbox->serve(); }).detach();
}

Peer::~Peer() { m_outbox->close(); }

void Peer::send(std::string line)
{
    constexpr std::size_t most_lines = 160;
    line += '\n';
    const std::lock_guard guard(m_outbox->lock);
    auto& waiting = m_outbox->lines;
    if (m_outbox->closed || waiting.size() == most_lines) {
        ::shutdown(*m_outbox->socket, SHUT_RDWR);
        return;
    }
    // With lines waiting, a direct write would overtake them.
    if (waiting.empty()) {
        const ssize_t sent = ::send(*m_outbox->socket, line.data(), line.size(), MSG_DONTWAIT);
        if (sent == ssize_t(line.size()))
            return;
        // After 3 of 10 bytes the other 7 are queued; after an error, -1, the whole line is.
        line.erase(0, std::max<ssize_t>(sent, 0));
    }
    waiting.push_back(std::move(line));
    m_outbox->changed.notify_one();
}

} // namespace transport
