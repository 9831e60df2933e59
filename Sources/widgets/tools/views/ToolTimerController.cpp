#include "widgets/tools/views/ToolTimerController.h"

void ToolTimerController::setSurroundings(Surroundings* surroundings)
{
    m_surroundings = surroundings;
    m_now = now();
    hasChanged();
}

void ToolTimerController::setSeen(bool seen)
{
    if (std::exchange(m_seen, seen) != seen)
        hasChanged();
}

ToolTimer ToolTimerController::timer() const
{
    const ToolTimer fresh;
    return {std::clamp(stored(".minutes", fresh.minutes), qint64(1), ToolTimer::longest),
            stored(".end", fresh.deadline), stored(".paused", fresh.paused)};
}

double ToolTimerController::now() const { return double(m_surroundings->now().toMSecsSinceEpoch()) / 1000; }

/// In whole milliseconds: what a deadline lacks in precision must not count as a second that has begun.
double ToolTimerController::left() const { return std::round(timer().left(m_now) * 1000) / 1000; }

void ToolTimerController::change(void (ToolTimer::*change)(double now))
{
    m_now = now();
    ToolTimer changed = timer();
    (changed.*change)(m_now);
    keep(changed);
}

void ToolTimerController::reset()
{
    ToolTimer changed = timer();
    changed.reset();
    keep(changed);
}

void ToolTimerController::keep(const ToolTimer& timer)
{
    // In this order nobody sees another state in between.
    if (timer.deadline > 0)
        store(".end", timer.deadline);
    store(".paused", timer.paused);
    store(".end", timer.deadline);
}

/// Ticks as long as there is something to see of it.
void ToolTimerController::read()
{
    const double deadline = timer().deadline;
    if (m_surroundings && m_seen && deadline > 0)
        m_ticking.start(deadline, [this](std::stop_token stopped) { return tick(std::move(stopped)); });
    else
        m_ticking.cancel();
}

QCoro::Task<> ToolTimerController::tick(std::stop_token stopped)
{
    for (;;) {
        m_now = now();
        emit changed();
        if (stopped.stop_requested() || seconds() == 0)
            co_return;
        // Until the next second begins, so that none is left out and the last one ends in time.
        const auto second = m_surroundings->after(left() - seconds() + 1);
        co_await second;
        if (stopped.stop_requested())
            co_return;
    }
}
