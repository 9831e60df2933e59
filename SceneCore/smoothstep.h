#pragma once

#include <algorithm>

/// Eases a way from 0 to 1 in and out; beyond its ends it stands still.
inline double smoothstep(double way)
{
    const double x = std::clamp(way, 0.0, 1.0);
    return x * x * (3 - 2 * x);
}
