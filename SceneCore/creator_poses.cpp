/*
 * Turns the progress of an animation, from 0 to 1, into poses: a card that lands with a small
 * bounce, and a card that surfaces among dots and pushes them away. For the second,
 * bre_creator_surface_pose() gives the card's state, which bre_creator_surface_contact() then
 * applies to one dot at a time. A dot's variation comes from its seed alone, so any progress can
 * be worked out without the ones before it.
 */
#include "SceneCore/brindor_scene.h"
#include "SceneCore/creator_footprint.h"
#include "SceneCore/smoothstep.h"

#include <algorithm>
#include <cstdint>

using namespace creator;

namespace {

/// Dots closer than this to a card's outline are touched by it.
constexpr double touch_distance = 0.72;

double surfacing_scale(double progress)
{
    // The steps add up to exactly 1: the scale is 0.955 up to a progress of 0.07, 0.973 at 0.3 and
    // 1 from 0.86 on.
    return 0.955 + 0.018 * smoothstep((progress - 0.07) / 0.23) + 0.027 * smoothstep((progress - 0.3) / 0.56);
}

double surfacing_pressure(double progress) { return smoothstep((progress - 0.3) / 0.24); }

/// A number from 0 to 1 for a seed: the lowbias32 hash.
double chance(std::uint32_t seed)
{
    seed = (seed ^ seed >> 16) * 0x7feb352d;
    seed = (seed ^ seed >> 15) * 0x846ca68b;
    return (seed ^ seed >> 16) / 4294967295.0;
}

struct Card {
    double half_width;
    double half_height;
    double radius;

    double distance(Vector point, double scale) const
    {
        return nearness(point, half_width * scale, half_height * scale, radius * scale).distance;
    }
};

/// When the surfacing card first touched a point that it touches by now.
double first_touch(const Card& card, Vector point, double now)
{
    // Halves the span ten times, which leaves an error of at most now / 1024. This works because
    // scale and pressure never shrink as progress grows, so a touch, once made, lasts. The card
    // must touch the point at `now`.
    double before = 0, touched = now;
    for (int i = 0; i < 10; ++i) {
        const double middle = (before + touched) / 2;
        const bool touches =
            surfacing_pressure(middle) > 0 && card.distance(point, surfacing_scale(middle)) <= touch_distance;
        (touches ? touched : before) = middle;
    }
    return touched;
}

} // namespace

BRECreatorContactPose bre_creator_contact_pose(double progress, double lift, double offset_x, double offset_y)
{
    // The card is down at 0.23, where the bounce is 1 and the offsets are 3.1 and 1. The press is
    // gone by 0.73, the rebound peaks at 0.76 with a bounce of -0.09, and at 1 all values are
    // zero.
    const double landed = smoothstep(progress / 0.23);
    const double pressed = landed * (1 - smoothstep((progress - 0.23) * 2));
    const double rebound = smoothstep((progress - 0.54) / 0.22) * (1 - smoothstep((progress - 0.76) / 0.24));
    const double bounce = pressed - 0.09 * rebound, left = 1 - landed;
    return {
        .lift = lift * left,
        .offset_x = offset_x * left + 3.1 * bounce,
        .offset_y = offset_y * left + bounce,
        .support = lift * left,
    };
}

BRECreatorSurfacePose bre_creator_surface_pose(double progress)
{
    return {
        .progress = progress,
        .scale = surfacing_scale(progress),
        .opacity = 0.39 * smoothstep((progress - 0.07) / 0.23) + 0.61 * smoothstep((progress - 0.3) / 0.56),
        .pressure = surfacing_pressure(progress),
        .settling = smoothstep((progress - 0.88) / 0.12),
    };
}

// The pose should come from bre_creator_surface_pose(), as first_touch() works out earlier scales
// from the progress by the same formula.
BRECreatorSurfaceContact bre_creator_surface_contact(BRECreatorSurfacePose pose, uint32_t seed, double dx, double dy,
                                                     double half_width, double half_height, double radius)
{
    constexpr BRECreatorSurfaceContact untouched{.visibility = 1};
    const Vector point{dx, dy};
    const Card card{half_width, half_height, radius};
    const double depth_now = touch_distance - card.distance(point, pose.scale);
    if (pose.pressure <= 0 || depth_now <= 0)
        return untouched;

    // Measured at full size, not at the present scale, so that a dot keeps its side, and with it
    // its fate, through the whole animation.
    const Nearness near = nearness(point, half_width, half_height, radius);
    const bool outside = near.distance > 0;
    if (pose.settling >= 1)
        return {.visibility = outside ? 1.0 : 0.0};

    const double touch = first_touch(card, point, pose.progress);
    const double first = chance(seed), second = chance(seed ^ 0x74a0ba8b), third = chance(seed ^ 0x6e63d463);
    const double delay = 0.018 + 0.09 * first;
    // Counts from the dot's own first touch, slower while the pressure is low, and holds at zero
    // until the dot's delay has passed.
    const double driven = std::max((0.45 + 0.55 * pose.pressure) * (pose.progress - touch) - delay, 0.0);
    if (outside) {
        const double strength = (1 - pose.settling) * smoothstep(driven / 0.11);
        // Takes the dot out to touch_distance from the card and up to 1.8 further, less than 2.52
        // points in all.
        const Vector advance = (depth_now + 1.8 * smoothstep(depth_now / touch_distance)) * strength * near.normal;
        return {advance.x, advance.y, 0.24 * strength, 1};
    }

    // Under the card a dot is first driven towards the edge, swerving a little, and then fades away.
    const double depth = touch_distance - near.distance;
    // Deep dots take longer: a depth of 40 needs between 0.30 and 0.42, depending on the seed. The
    // drive should be over by 0.94, before settling ends, but the floor of 0.045 keeps late dots
    // from jumping and the divisor above zero.
    const double duration = std::min(depth / (135 + 88 * second) + 0.125, std::max(0.94 - touch - delay, 0.045));
    const double way = smoothstep(driven / duration), after = std::max(driven - duration, 0.0);
    const double thrust = smoothstep(after / 0.14);
    const double push = std::min(depth, 66.0) * way + (4 * first + 4) * thrust;
    // Widest on the way and smaller at the end: 3.6 halfway and 2.2 on arrival, to the side and by
    // the share that the seed decides.
    const double swerve = (2 * third - 1) * (2.2 * way + 10 * way * (1 - way));
    const double visibility = (1 - pose.settling) * (1 - smoothstep((after - 0.04) / 0.17));
    const Vector advance = push * near.normal + swerve * Vector{-near.normal.y, near.normal.x};
    return {advance.x, advance.y, (0.18 * way + 0.28 * thrust) * visibility, visibility};
}
