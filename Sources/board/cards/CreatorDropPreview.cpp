/*
 * Settles in one pass where a carried floor is drawn, held back by its grip unless motion is
 * reduced, and whether there is room at that drawn place rather than under the hand.
 */
#include "board/cards/CreatorDropPreview.h"

CreatorDropPreview::CreatorDropPreview(const CreatorDragPreview& drag, const QList<qint64>& collected,
                                       const CreatorDragMotion& motion, double onset)
{
    const CreatorPlacement& placement = motion.placement;
    openSize = placement.expansion().openedSize(drag.floorID);

    const QPointF origin = drag.grip ? drag.grip->origin : drag.rawCenter;
    const auto obstacles = motion.obstacles(drag, collected, origin, drag.rawCenter);
    if (drag.grip && !motion.reducedMotion)
        grip = motion.grip(drag, origin, drag.rawCenter, onset, obstacles);
    heldCenter = grip ? grip->heldCenter : drag.rawCenter;

    // Outside the view the target stays none and placementValid false, while heldCenter is already
    // set.
    if (!motion.layout.surface().contains(drag.pointer))
        return;
    target = heldCenter;
    placementValid = openSize ? placement.canMoveOpenCard(drag.floorID, *target)
                              : CreatorLayout::canPlace(*target, CreatorLayout::tileSize, obstacles);
}
