#pragma once

#include "SceneCore/smoothstep.h"

/// How the welcome book opens: seconds since the sign-in screen began to appear.
namespace BookOpening {

constexpr double start = 1.52;    ///< the first page begins to turn
constexpr double duration = 3.28; ///< all is at rest

/// How many pages have been turned, of three.
inline double pages(double seconds)
{
    const double since = seconds - start;
    return smoothstep(since / 0.54) + smoothstep((since - 0.6) / 0.5) + smoothstep((since - 1.16) / 0.6);
}

} // namespace BookOpening
