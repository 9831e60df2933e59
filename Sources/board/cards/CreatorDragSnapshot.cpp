/*
 * Follows one carry from the first touch to its end. update starts or continues it, drawn records
 * what a frame showed of it, and release hands both over and clears them. The poses of resting
 * cards outlive the carry, so that the next one can start from them.
 */
#include "board/cards/CreatorDragSnapshot.h"

#include "platform/ValueAt.h"

void CreatorDragSnapshot::update(qint64 floorID, QPointF start, QPointF pointer, const CreatorDragMotion& motion)
{
    const ProjectFloor* floor = motion.placement.floor(floorID);
    if (!floor)
        return;
    if (!m_preview || m_preview->floorID != floorID) {
        // Clears the presentation and held pose of the previous carry, which would otherwise be
        // released with this floor.
        cancel();
        m_preview = CreatorDragPreview{.floorID = floorID, .beganAt = motion.now, .start = start};
        // A card caught while landing rises from the pose it was last drawn in; one that had no
        // pose there starts with none.
        m_preview->interruptedContact = valueAt(m_contactPoses, {floorID});
    }

    const QPointF center = motion.placement.shown(*floor, 1).center;
    // Has to be read before the grip is reset below, as the new grip takes the stretch over.
    const double stretch = m_preview->grip ? m_preview->grip->maximumStretch : 0;
    m_preview->pointer = pointer;
    m_preview->rawCenter = motion.center(center, start, pointer);
    // Resetting first leaves no stale grip behind if reduced motion is turned on during a carry.
    m_preview->grip.reset();
    if (!motion.reducedMotion)
        m_preview->grip.emplace(center, motion.layout.worldPosition(start) - center, m_preview->rawCenter, stretch,
                                motion.layout.camera.zoom, 1);
    if (floor->isQuestion())
        return;
    const double elapsed = motion.now - m_preview->beganAt;
    // Shaking is judged by the hand's way in the view, so the zoom has no influence on it.
    m_preview->horizontal = bre_shake_axis(m_preview->horizontal, pointer.x() - start.x(), elapsed);
    m_preview->vertical = bre_shake_axis(m_preview->vertical, pointer.y() - start.y(), elapsed);
}

void CreatorDragSnapshot::drawn(const CreatorDropPreview& drop, Poses contactPoses)
{
    m_contactPoses = std::move(contactPoses);
    // A frame without a grip keeps the earlier presentation, which is why landing compares its
    // rawCenter before using it.
    if (m_preview && drop.grip)
        m_presentation = {m_preview->rawCenter, drop.grip->heldCenter, drop.grip->pull};
}

std::optional<CreatorDragRelease> CreatorDragSnapshot::release(qint64 floor)
{
    if (!m_preview || m_preview->floorID != floor)
        return std::nullopt;
    // Must be put together before cancel, which clears everything it is copied from.
    CreatorDragRelease release{*m_preview, m_presentation, valueAt(m_contactPoses, CreatorContactElement::held())};
    cancel();
    return release;
}

void CreatorDragSnapshot::cancel()
{
    m_preview.reset();
    m_presentation.reset();
    // Only the held pose goes; those of the floors stay until the next drawn frame replaces them.
    m_contactPoses.erase(CreatorContactElement::held());
}
