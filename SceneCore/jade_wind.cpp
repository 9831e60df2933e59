/*
 * Moves a point by waves that pass along the height: still at height 0, fully moved from about
 * 0.56 on, while a gust shared by all phases varies the strength between 0.38 and 1.
 */
#include "SceneCore/brindor_scene.h"
#include "SceneCore/smoothstep.h"

#include <cmath>
#include <numbers>

BREWind bre_jade_wind(double time, double height, double phase)
{
    constexpr double turn = 2 * std::numbers::pi;
    const double sway = turn * (time / 10.6 - 0.92 * height + 0.16 * phase);
    const double flutter = std::sin(turn * (time / 6.8 - 1.57 * height - 0.24 * phase));
    const double gust = std::sin(turn * (time / 17.4 - 0.34 * height));
    const double amplitude = smoothstep(1.8 * height) * (0.69 + 0.31 * gust);
    return {
        .x = (8 * std::cos(sway) + 3 * flutter) * amplitude,
        .y = (28 * std::sin(sway) + 6 * flutter) * amplitude,
    };
}
