#pragma once

#include "SceneCore/smoothstep.h"
#include "VelariUI/Motion/Durations.h"

/// The pace of the board, which moves by the clock and not by the views' own animations. All durations are seconds.
struct CreatorMotion {
    static constexpr double pickupDuration = VelariDuration::pickup;
    static constexpr double dropDuration = VelariDuration::landing;
    static constexpr double surfaceDuration = VelariDuration::surface;
    static constexpr double insertionDuration = VelariDuration::insertion;
    static constexpr double lightTailDuration = VelariDuration::lightTail;
    static constexpr double gripHold = VelariDuration::gripHold;
    static constexpr double gripDuration = VelariDuration::grip;
    static constexpr double dragOnsetDuration = VelariDuration::dragOnset;
    static constexpr double gripLimit = 126; ///< in points

    static constexpr auto lightStagger = VelariAmbient::branchStagger;
    static constexpr auto threadTravel = VelariAmbient::threadTravel;
    static constexpr auto rimTravel = VelariAmbient::rimTravel;

    /// Eases a way from 0 to 1 in and out. What is no number hasn't begun.
    static double ease(double way) { return way >= 0 ? smoothstep(way) : 0; }
};
