/*
 * Finds the thread at a point by measuring the distance to the straight pieces of its grown line,
 * after cheaper tests have ruled out previews, threads faded to half or less, and those whose
 * bounds are too far away.
 */
#include "board/routes/CreatorFloorThread.h"

#include "board/layout/Lines.h"
#include "board/layout/Rectangles.h"

namespace {

double distanceToLine(QPointF point, const std::vector<QPointF>& line)
{
    double least = std::numeric_limits<double>::infinity();
    for (std::size_t i = 1; i < line.size(); ++i)
        least = std::min(least, distance(point, nearestOnLine(point, line[i - 1], line[i])));
    return least;
}

} // namespace

const CreatorFloorThread* CreatorFloorThread::nearest(QPointF point, double tolerance,
                                                      const std::vector<CreatorFloorThread>& threads)
{
    const CreatorFloorThread* found = nullptr;
    for (const CreatorFloorThread& thread : threads) {
        if (thread.preview || thread.visibility <= 0.5 || !grown(thread.bounds, tolerance).contains(point))
            continue;
        // Each hit narrows the tolerance, so later threads have to come at least as close.
        if (const double away = distanceToLine(point, thread.line()); away <= tolerance) {
            found = &thread;
            tolerance = away;
        }
    }
    return found;
}
