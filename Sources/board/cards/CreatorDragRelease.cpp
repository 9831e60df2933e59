/*
 * Turns an ended carry into a single decision about the drop and changes nothing itself. decision
 * goes through its cases in a fixed order, so an earlier one hides the later ones. Where a floor
 * is set down, landing supplies the centre and the impact, taken from what was last drawn where
 * that still fits.
 */
#include "board/cards/CreatorDragRelease.h"

CreatorDropDecision CreatorDragRelease::decision(QPointF pointer, const std::optional<CreatorQuestionDwell>& ready,
                                                 const QList<qint64>& collected, const CreatorDragMotion& motion) const
{
    const CreatorPlacement& placement = motion.placement;
    const ProjectFloor* floor = placement.floor(preview.floorID);
    // The floor may be gone from the placement by now. An expansion with a start time or a pointer
    // off the surface also cancels, before any place is worked out.
    if (!floor || placement.expansion().startedAt() || !motion.layout.surface().contains(pointer))
        return CreatorDrop::Cancel();

    const QPointF from = placement.shown(*floor, 1).center;
    // This uses the point of release, which may lie beyond the pointer of the last update.
    const QPointF target = motion.center(from, preview.start, pointer);
    // The carried floor comes first, before the collected questions in their order.
    const QList<qint64> questions = QList<qint64>{floor->id} + collected;
    if (ready && ready->inserts && !ready->full) {
        // What was announced must still lie under the card.
        const CreatorDragPreview here{floor->id, preview.beganAt, preview.start, pointer, target};
        // The dwell is worked out again for the point of release. If it differs in anything from
        // the announced one, the insertion is dropped and the cases below decide.
        if (placement.dwell(here, collected, motion.layout, 1) == ready)
            return CreatorDrop::Insert{questions, ready->target};
    }
    // Splitting takes the raw target, with neither grip nor impact.
    if (preview.shaken())
        return CreatorDrop::Split{*floor, target};

    const auto [center, impact] = landing(from, target, collected, motion);
    if (placement.expansion().isOpened(floor->id))
        return CreatorDrop::MoveOpen{floor->id, center, impact};
    if (collected.isEmpty())
        return CreatorDrop::Place{center, impact};
    // The bundle needs room for a whole tile at the landing centre. Obstacles are gathered around
    // that one point, and the questions carried along don't count among them.
    if (!CreatorLayout::canPlace(center, CreatorLayout::tileSize, motion.obstacles(preview, collected, center, center)))
        return CreatorDrop::Blocked();
    return CreatorDrop::Bundle{questions, center};
}

/// The floor lands where it was last drawn, and out of the pose it had there. If the hand has moved since, the place is
/// worked out anew.
std::pair<QPointF, CreatorImpact> CreatorDragRelease::landing(QPointF from, QPointF target,
                                                              const QList<qint64>& collected,
                                                              const CreatorDragMotion& motion) const
{
    const double elapsed = motion.now - preview.beganAt;
    CreatorImpact impact{.floorID = preview.floorID, .time = motion.now};
    // If no held pose was drawn, the lift is estimated from the age of the carry: half of
    // pickupDuration gives ease(0.5).
    impact.lift = heldContact ? heldContact->lift : CreatorMotion::ease(elapsed / CreatorMotion::pickupDuration);
    impact.offset = heldContact ? heldContact->offset : 0;
    impact.pressure = heldContact ? heldContact->pressure : 0;
    // Reduced motion uses no grip, so the floor lands exactly at the target without a pull.
    if (motion.reducedMotion)
        return {target, impact};
    if (presentation && plane::same(presentation->rawCenter, target)) {
        impact.pull = heldContact ? heldContact->pull : presentation->pull;
        return {presentation->center, impact};
    }
    // The onset is the age of the carry in units of dragOnsetDuration and is not capped here, so
    // it passes 1 in a longer carry.
    const CreatorGrip grip = motion.grip(preview, from, target, elapsed / CreatorMotion::dragOnsetDuration,
                                         motion.obstacles(preview, collected, from, target));
    impact.pull = grip.pull;
    return {grip.heldCenter, impact};
}
