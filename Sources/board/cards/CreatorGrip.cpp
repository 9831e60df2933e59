#include "board/cards/CreatorGrip.h"

#include "board/cards/CreatorMotion.h"
#include "board/layout/Rectangles.h"

namespace {

/// How far the card lags behind the hand. All lengths are points of the view, so that every zoom feels the same.
double lag(double way, double longest, double onset)
{
    const double atFirst = std::min(way, 32.0);
    const double tension = std::min(way / 42, 1.0);
    const double freed = CreatorMotion::ease((longest - 22) / 86);
    const double settled = 18 * tension * (2 - tension) * (1 - freed);
    return atFirst + CreatorMotion::ease((onset - 0.34) / 0.66) * (settled - atFirst);
}

} // namespace

CreatorGrip::CreatorGrip(QPointF origin, QPointF grab, QPointF target, double previousStretch, double zoom,
                         double onset)
    : origin(origin),
      grab(grab),
      heldCenter(origin),
      maximumStretch(std::max(previousStretch, distance(origin, target)))
{
    const double way = distance(origin, target);
    if (!(way > 0))
        return;
    const double behind = lag(zoom * way, zoom * maximumStretch, onset);
    heldCenter = origin + (target - origin) * (1 - behind / (zoom * way));
    if (behind > 0.05)
        pull = CreatorPull{(target - origin) / way, std::min(behind, longestPull) / zoom, grab};
}
