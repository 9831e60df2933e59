/*
 * Computes the pose of a card that is landing or being picked up from the progress and the values
 * the motion began with. Nothing is stored, so the caller has to pass the same starting values in
 * each frame.
 */
#include "board/cards/CreatorContactPose.h"

#include "board/cards/CreatorMotion.h"
#include "SceneCore/brindor_scene.h"

CreatorContactPose CreatorContactPose::drop(double progress, double lift, double offset, double pressure,
                                            const std::optional<CreatorPull>& pull)
{
    const BRECreatorContactPose pose = bre_creator_contact_pose(progress, lift, offset, pressure);
    return {
        .lift = pose.lift,
        .offset = pose.offset_x,
        .pressure = pose.offset_y,
        .support = 1,
        .handoff = pose.support,
        .pull = pull ? pull->released(progress) : std::nullopt,
    };
}

CreatorContactPose CreatorContactPose::pickup(double progress, const std::optional<CreatorContactPose>& from,
                                              const std::optional<CreatorPull>& pull)
{
    // The old pose fades as the card rises: taken at lift 0.4, with raised at 0.25, it has 0.25 +
    // 0.75 * 0.4 = 0.55, so the lift starts without a jump.
    const double raised = CreatorMotion::ease(progress), left = 1 - raised;
    // With no earlier pose the board stops carrying the card at once, while the lift still eases
    // in.
    if (!from)
        return {.lift = raised, .support = 0, .pull = pull};
    return {
        .lift = raised + left * from->lift,
        .offset = left * from->offset,
        .pressure = left * from->pressure,
        .support = left * from->support,
        .handoff = left * from->handoff,
        .pull = from->pull ? from->pull->blending(pull, raised) : pull,
    };
}
