/*
 * Runs a countdown whose lasting state is in the store of its base class: minutes, a deadline and
 * a paused remainder. What the user does goes through change() or reset(), which alter a copy from
 * timer() and keep() it. read() starts or cancels the ticking, which renews m_now and emits
 * changed() as each second begins, and seconds() is worked out from that m_now.
 */
#pragma once

#include "platform/Tasks.h"
#include "widgets/tools/ToolTimer.h"
#include "widgets/tools/views/ToolController.h"

#include <QtQml/qqml.h>

#include <cmath>

/// The countdown of the widget board.
class ToolTimerController : public ToolController
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Surroundings* surroundings READ surroundings WRITE setSurroundings NOTIFY changed REQUIRED)
    Q_PROPERTY(bool seen READ seen WRITE setSeen NOTIFY changed) ///< it only ticks then
    Q_PROPERTY(int minutes READ minutes WRITE setMinutes NOTIFY changed)
    Q_PROPERTY(int longest MEMBER longest CONSTANT)     ///< in minutes
    Q_PROPERTY(int seconds READ seconds NOTIFY changed) ///< that are left; one that has begun counts in full
    Q_PROPERTY(bool running READ running NOTIFY changed)
    Q_PROPERTY(bool paused READ paused NOTIFY changed)

public:
    using ToolController::ToolController;

    Surroundings* surroundings() const { return m_surroundings; }
    void setSurroundings(Surroundings* surroundings);
    bool seen() const { return m_seen; }
    void setSeen(bool seen);

    int minutes() const { return int(timer().minutes); }
    // Stores the number as it comes; timer() clamps it to 1 up to longest whenever it is read.
    void setMinutes(int minutes) { store(".minutes", qint64(minutes)); }
    // Rounds up: 58.2 seconds left count as 59, and 0 comes only when nothing is left.
    int seconds() const { return int(std::ceil(left())); }
    // tick() ends at 0 seconds without clearing the deadline, so a deadline alone does not mean
    // that it runs.
    bool running() const { return timer().deadline > 0 && seconds() > 0; }
    bool paused() const { return timer().deadline <= 0 && timer().paused > 0; }

    Q_INVOKABLE void start() { change(&ToolTimer::start); }
    Q_INVOKABLE void pause() { change(&ToolTimer::pause); }
    Q_INVOKABLE void reset();

private:
    static constexpr int longest = int(ToolTimer::longest);

    ToolTimer timer() const;
    void change(void (ToolTimer::*change)(double now));
    void keep(const ToolTimer& timer);
    double now() const;
    double left() const;
    void read() override;
    QCoro::Task<> tick(std::stop_token stopped);

    Surroundings* m_surroundings = nullptr;
    bool m_seen = true;
    double m_now = 0;            ///< for which it tells what is left
    KeyedTask<double> m_ticking; ///< until that deadline
};
