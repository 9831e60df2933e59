#pragma once

#include "model/CreatorRoute.h"
#include "VelariUI/Motion/Durations.h"

/// A connection that was just made; its thread grows from the source to the target.
struct CreatorConnectionPulse {
    static constexpr double duration = VelariDuration::connection;

    CreatorRoute route;
    double time = 0; ///< when it began, in seconds of Surroundings::uptime

    bool operator==(const CreatorConnectionPulse&) const = default;
};
