/*
 * Fixes the time once and derives all motion from it, so that everything asked about a frame
 * belongs to the same instant. The constructor works out the gathering and, during a drag, the
 * drop and the carried floor. For the others, resting gives the place with expansion and
 * gathering, and floor adds the pose of a landing. State and placement are references, so a moment
 * must not outlive a change of the board.
 */
#include "board/BoardMoment.h"

#include "board/cards/CreatorFeedbackFrames.h"

namespace {

constexpr double insertionScale = 0.72; ///< of a question that goes into a stage when it is let go

} // namespace

BoardMoment::BoardMoment(Board& board)
    : m_state(board.state),
      m_still(board.surroundings.reducedMotion()),
      m_now(board.now()),
      m_layout(board.layout()),
      m_placement(board.placement()),
      m_opening(board.expansionProgress()),
      m_collected(board.state.collectedQuestions())
{
    if (m_state.bundle)
        m_gathering = CreatorMotion::ease(progress(m_state.bundle->startedAt, CreatorBundle::duration));
    if (const auto& drag = m_state.drag.preview())
        carry(*drag);
}

double BoardMoment::progress(std::optional<double> start, double duration) const
{
    return CreatorFeedbackFrames{start, duration}.progress(m_now);
}

void BoardMoment::carry(const CreatorDragPreview& drag)
{
    const CreatorDragMotion motion{m_placement, m_layout, m_still, m_now};
    m_drop = CreatorDropPreview(drag, m_collected, motion, progress(drag.beganAt, CreatorMotion::dragOnsetDuration));
    // Without motion the pose stays like this, with no support.
    CreatorContactPose pose{.support = 0};
    if (!m_still) {
        pose = CreatorContactPose::pickup(progress(drag.beganAt, CreatorMotion::pickupDuration),
                                          drag.interruptedContact, m_drop.grip ? m_drop.grip->pull : std::nullopt);
        const double turned = CreatorMotion::ease(progress(m_state.insertionTurned, CreatorMotion::insertionDuration));
        // Shrinks towards 0.72 once an insertion is announced and grows back when it is withdrawn.
        // Halfway, at an eased 0.5, both give 1 - 0.28 * 0.5 = 0.86.
        pose.previewScale = 1 - (1 - insertionScale) * (m_state.insertion ? turned : 1 - turned);
    }
    // An opened floor keeps its open size in the hand; others have the size of a tile.
    m_carried = pose.carried(*m_drop.heldCenter, m_drop.openSize.value_or(CreatorLayout::tileSize));
}

bool BoardMoment::isCarried(qint64 floor) const
{
    const auto& drag = m_state.drag.preview();
    return drag && drag->floorID == floor;
}

bool BoardMoment::isGathering(qint64 floor) const { return m_state.bundle && m_state.bundle->members.contains(floor); }

const CreatorImpact* BoardMoment::impact(qint64 floor) const
{
    // The newer landing is asked first and wins if both name the floor. Without motion there is no
    // impact, and so no surfacing either.
    if (!m_still)
        for (const auto& impact : {&m_state.landing, &m_state.previousContact})
            if (*impact && (*impact)->floorID == floor)
                return &**impact;
    return nullptr;
}

std::optional<CreatorSurfacePose> BoardMoment::surfacing(qint64 floor) const
{
    const CreatorImpact* impact = this->impact(floor);
    return impact && impact->surfaces ? std::optional(CreatorSurfacePose(progress(impact->time, impact->duration())))
                                      : std::nullopt;
}

CreatorContactFloor BoardMoment::resting(const ProjectFloor& floor) const
{
    CreatorContactFloor shown = m_placement.shown(floor, m_opening);
    // Goes straight towards the bundle: at a gathering of 0.25 three quarters of the way are left.
    if (isGathering(floor.id))
        shown.center += m_gathering * (m_state.bundle->position - shown.center);
    if (!m_still)
        shown.edgeMotion = m_state.expansion.edgeMotion(floor.id, m_opening);
    return shown;
}

CreatorContactFloor BoardMoment::floor(const ProjectFloor& floor) const
{
    CreatorContactFloor shown = resting(floor);
    // A surfacing floor keeps its resting pose here, as its own comes from surfacing.
    if (const CreatorImpact* impact = this->impact(floor.id); impact && !impact->surfaces)
        shown.pose = impact->contactPose(progress(impact->time, impact->duration()));
    return shown;
}

CreatorDragSnapshot::Poses BoardMoment::poses() const
{
    CreatorDragSnapshot::Poses poses;
    for (const auto& impact : {&m_state.landing, &m_state.previousContact})
        if (*impact && !(*impact)->surfaces && !m_still)
            poses[{(*impact)->floorID}] = (*impact)->contactPose(progress((*impact)->time, (*impact)->duration()));
    // Entered under held and not under its id, so it doesn't replace the pose of an impact on the
    // same floor.
    if (m_carried && !m_still)
        poses[CreatorContactElement::held()] = m_carried->pose;
    return poses;
}
