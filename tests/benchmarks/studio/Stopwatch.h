#pragma once

#include <algorithm>
#include <ctime>
#include <fstream>

/// Milliseconds by a clock of the system.
inline double now(clockid_t clock)
{
    timespec time{};
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

/// Milliseconds since it was made, as the thread of a window sees them. On a busy computer it tells our own slowness
/// from that of others.
class Stopwatch
{
public:
    double elapsed() const { return now(CLOCK_MONOTONIC) - m_start; }
    /// In which this thread worked.
    double worked() const { return now(CLOCK_THREAD_CPUTIME_ID) - m_work; }
    /// In which it could have worked, but other programs had the processor. Our other threads may have had it as long
    /// as they worked; that isn't counted, so whatever takes time of ours is never put down to others.
    double displaced() const
    {
        const double ours = now(CLOCK_PROCESS_CPUTIME_ID) - m_allWork - worked();
        return std::max(queued() - m_queued - ours, 0.0);
    }

private:
    static double queued()
    {
        double ran = 0, waited = 0; // nanoseconds
        std::ifstream("/proc/thread-self/schedstat") >> ran >> waited;
        return waited / 1e6;
    }

    double m_queued = queued();
    double m_allWork = now(CLOCK_PROCESS_CPUTIME_ID);
    double m_work = now(CLOCK_THREAD_CPUTIME_ID);
    double m_start = now(CLOCK_MONOTONIC);
};
