#pragma once

#include "board/cards/CreatorContactPose.h"
#include "board/cards/CreatorGrip.h"
#include "SceneCore/brindor_scene.h"

/// A floor that is being carried.
struct CreatorDragPreview {
    qint64 floorID = 0;
    double beganAt = 0; ///< names the carry; in seconds of Surroundings::uptime
    QPointF start;      ///< where the hand took the floor, in the view
    QPointF pointer;    ///< where the hand is, in the view
    QPointF rawCenter;  ///< where the floor's centre would be if it followed the hand rigidly

    std::optional<CreatorGrip> grip;                      ///< none with reduced motion
    std::optional<CreatorContactPose> interruptedContact; ///< the pose in which the floor was taken
    BREShakeAxis horizontal{}, vertical{};                ///< only stages can be shaken

    bool shaken() const { return bre_floor_shaken(horizontal) || bre_floor_shaken(vertical); }
};
