#pragma once

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QTimer>

#include <algorithm>
#include <functional>

constexpr int patience = 20'000; ///< ms, with what a busy machine has little time for

/// Lets the program go on until something has happened. Gives whether it has, in time.
inline bool comes(const std::function<bool()>& condition, int milliseconds = patience)
{
    QTimer look; // for what happens without an event
    look.start(std::min(10, milliseconds));
    const QDeadlineTimer deadline(milliseconds);
    while (!condition()) {
        if (deadline.hasExpired())
            return false;
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    }
    return true;
}
