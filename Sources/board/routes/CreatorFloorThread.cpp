#include "board/routes/CreatorFloorThread.h"

#include "board/layout/Rectangles.h"

namespace {

double distanceToLine(QPointF point, QPointF from, QPointF to)
{
    const QPointF line = to - from;
    const double lengthSquared = QPointF::dotProduct(line, line);
    const double along = lengthSquared > 0 ? QPointF::dotProduct(point - from, line) / lengthSquared : 0;
    return distance(point, from + std::clamp(along, 0.0, 1.0) * line);
}

double distanceTo(const CreatorFloorThread& thread, QPointF point)
{
    const auto& samples = thread.curve->samples();
    double least = std::numeric_limits<double>::infinity();
    for (std::size_t i = 1; i < samples.size() && samples[i - 1].distance < thread.drawnLength(); ++i)
        least = std::min(least, distanceToLine(point, samples[i - 1].point, samples[i].point));
    return least;
}

} // namespace

const CreatorFloorThread* CreatorFloorThread::nearest(QPointF point, double tolerance,
                                                      const std::vector<CreatorFloorThread>& threads)
{
    const CreatorFloorThread* found = nullptr;
    for (const CreatorFloorThread& thread : threads) {
        if (thread.preview || thread.curve->length() <= 0.5 || thread.visibility <= 0.5
            || !grown(thread.bounds, tolerance).contains(point))
            continue;
        if (const double away = distanceTo(thread, point); away <= tolerance) {
            found = &thread;
            tolerance = away;
        }
    }
    return found;
}
