#include "realtime/Transport.h"

#include "realtime/Lines.h"
#include "realtime/Peer.h"
#include "realtime/Requests.h"

#include <chrono>
#include <semaphore>
#include <sys/socket.h>
#include <sys/time.h>
#include <thread>

namespace transport {

namespace {

/// Zero waits without end.
bool limit_waiting(int socket, int direction, std::chrono::seconds limit)
{
    const timeval time{.tv_sec = limit.count(), .tv_usec = 0};
    return ::setsockopt(socket, SOL_SOCKET, direction, &time, sizeof time) == 0;
}

bool shows_ticket(Lines& lines, const Host& host)
{
    const auto line = lines.next();
    if (!line)
        return false;
    const auto ticket = records::read<Uuid>(*line);
    return ticket && *ticket == host.ticket;
}

/// One connection from its ticket to its end. Whoever breaks the rules is not answered but let go.
void converse(std::shared_ptr<const streams::Descriptor> socket, Host& host)
{
    using namespace std::chrono_literals;
    if (!limit_waiting(*socket, SO_RCVTIMEO, 3s) || !limit_waiting(*socket, SO_SNDTIMEO, 2s))
        return;
    Lines lines(*socket);
    if (!shows_ticket(lines, host) || !limit_waiting(*socket, SO_RCVTIMEO, 0s))
        return;

    Peer peer(socket);
    peer.send(R"({"ready":true})");
    while (const auto line = lines.next()) {
        const auto envelope = records::read<Envelope>(*line);
        if (!envelope || envelope->v != 1)
            return;
        peer.send(answer(*envelope, host));
    }
}

} // namespace

void run(const streams::Descriptor& listener, std::shared_ptr<Host> host)
{
    static std::counting_semaphore places(32);
    for (;;) {
        const auto socket =
            std::make_shared<const streams::Descriptor>(::accept4(listener, nullptr, nullptr, SOCK_CLOEXEC));
        if (*socket < 0) {
            // What makes accepting fail, such as too many open files, passes with time.
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            continue;
        }
        if (!places.try_acquire())
            continue;
        try {
            std::thread([socket, host] {
                try {
                    converse(socket, *host);
                } catch (const std::exception&) {
                    // Out of memory or threads: this connection ends, the others go on.
                }
                places.release();
            }).detach();
        } catch (const std::system_error&) {
            places.release();
        }
    }
}

} // namespace transport
