/*
 * Turns SIGTERM, SIGINT and SIGHUP into a Qt signal: the handler adds to an eventfd, its notifier
 * wakes the event loop, and there `take` empties it and emits `received`.
 */
#include "platform/EndSignals.h"

#include <array>
#include <cerrno>
#include <csignal>
#include <cstdint>

#include <sys/eventfd.h>
#include <unistd.h>

namespace {

constexpr std::array endings{SIGTERM, SIGINT, SIGHUP};

const int arrivals = eventfd(0, EFD_CLOEXEC | EFD_NONBLOCK);

/// Hardly anything is allowed while a signal is handled, so it only wakes the event loop.
void note(int)
{
    // The interrupted code may be about to read errno, which write can change.
    const int before = errno;
    const std::uint64_t one = 1;
    [[maybe_unused]] const auto written = write(arrivals, &one, sizeof one);
    errno = before;
}

void handle(void (*handler)(int))
{
    struct sigaction action = {};
    action.sa_handler = handler;
    action.sa_flags = SA_RESTART;
    for (const int ending : endings)
        sigaction(ending, &action, nullptr);
}

} // namespace

EndSignals::EndSignals() : m_arrived(arrivals, QSocketNotifier::Read)
{
    connect(&m_arrived, &QSocketNotifier::activated, this, &EndSignals::take);
    handle(note);
}

EndSignals::~EndSignals() { handle(SIG_DFL); }

void EndSignals::take()
{
    std::uint64_t count = 0;
    // Reading resets the counter, so signals that pile up before it make one `received`.
    if (read(arrivals, &count, sizeof count) == sizeof count)
        emit received();
}
