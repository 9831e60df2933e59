#pragma once

#include <QtGlobal>

/// A countdown as it is kept. Moments are seconds since 1970. It goes on by itself, also while nobody looks and after
/// the studio has ended, because it knows when it will be over.
struct ToolTimer {
    static constexpr qint64 longest = 90; // minutes

    qint64 minutes = 25; ///< of a full countdown
    double deadline = 0; ///< when it is over; 0 while it doesn't run
    double paused = 0;   ///< the seconds that were left at the last pause; 0 when it isn't paused

    /// The seconds that are left. They are never more than the full time, even if the computer's clock is put back.
    static double remaining(qint64 minutes, double deadline, double paused, double now);
    double left(double now) const { return remaining(minutes, deadline, paused, now); }

    /// Goes on after a pause, else begins anew.
    void start(double now);
    /// One that has just run out stays so.
    void pause(double now);
    void reset() { deadline = paused = 0; }
};
