#include "widgets/tools/ToolTimer.h"

#include <algorithm>

double ToolTimer::remaining(qint64 minutes, double deadline, double paused, double now)
{
    const double total = 60.0 * double(minutes);
    if (deadline > 0)
        return std::max(0.0, std::min(deadline - now, total));
    return paused > 0 ? paused : total;
}

void ToolTimer::start(double now)
{
    deadline = now + (paused > 0 ? paused : 60.0 * double(minutes));
    paused = 0;
}

void ToolTimer::pause(double now)
{
    paused = left(now);
    if (paused > 0)
        deadline = 0;
}
