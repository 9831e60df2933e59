#pragma once

#include "board/cards/CreatorContactPose.h"
#include "board/cards/CreatorMotion.h"

/// A floor that lands on the board, or surfaces from it because it is new.
struct CreatorImpact {
    qint64 floorID = 0;
    double time = 0; ///< when it begins, in seconds of Surroundings::uptime

    // What it lands out of.
    double lift = 0;
    double offset = 0;
    double pressure = 0;

    bool surfaces = false;
    std::optional<CreatorPull> pull = {};

    double duration() const { return surfaces ? CreatorMotion::surfaceDuration : CreatorMotion::dropDuration; }
    CreatorContactPose contactPose(double progress) const
    {
        return CreatorContactPose::drop(progress, lift, offset, pressure, pull);
    }

    bool operator==(const CreatorImpact&) const = default;
};
