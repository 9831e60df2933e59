#pragma once

#include <QCoreApplication>
#include <QDeadlineTimer>

#include <functional>

/// Lets the program go on until something has happened. Gives whether it has, in time.
inline bool comes(const std::function<bool()>& condition, int milliseconds = 5000)
{
    for (const QDeadlineTimer deadline(milliseconds); !condition() && !deadline.hasExpired();)
        QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
    return condition();
}
