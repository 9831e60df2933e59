/*
 * Works out how a floor shifts and shades the dots around it, and how hard floors press on the
 * points of a thread. The functions measure a point against an outline with nearness(), turn the
 * distance into strengths that fade out towards a reach, and act along the outline's normal or
 * along a grip. Nothing is kept between calls, so equal input gives equal results. y grows
 * downwards, and offsets count from the dot's given position.
 */
#include "SceneCore/addressable.h"
#include "SceneCore/brindor_scene.h"
#include "SceneCore/creator_footprint.h"
#include "SceneCore/smoothstep.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <span>

using namespace creator;

namespace {

/// How far from a floor's outline, in points, each kind of contact is felt.
constexpr double tone_reach = 26;
constexpr double press_reach = 46;
// Without attraction, bre_creator_contact_dot() gives up at this distance. It must therefore not
// fall below tone_reach or press_reach, or those effects would end in a sudden step.
constexpr double pull_reach = 54;
constexpr double grip_reach = 66;
constexpr double attract_reach = 126;
constexpr double thread_reach = 26;

/// Whether a floor bars one of the ways that start at a dot.
bool blocked(std::span<const BRECreatorFootprint> floors, Vector dot, const std::array<Vector, 4>& ways)
{
    // Most floors lie apart from all ways, which is seen much quicker than where a way leads.
    constexpr double rounding = 1;
    // The 0.0 puts the dot itself into the box, as all ways start there. Ways that reach x = -10
    // and x = 4 give a centre 3 to the left of the dot and a half width of 7, plus 1 for rounding.
    const auto [left, right] = std::ranges::minmax({ways[0].x, ways[1].x, ways[2].x, ways[3].x, 0.0});
    const auto [top, bottom] = std::ranges::minmax({ways[0].y, ways[1].y, ways[2].y, ways[3].y, 0.0});
    const Vector centre = dot + Vector{(left + right) / 2, (top + bottom) / 2};
    const Vector reach{(right - left) / 2 + rounding, (bottom - top) / 2 + rounding};
    for (const BRECreatorFootprint& floor : floors) {
        if (std::abs(floor.x - centre.x) > floor.half_width + reach.x
            || std::abs(floor.y - centre.y) > floor.half_height + reach.y)
            continue;
        if (std::ranges::any_of(ways, [&](Vector way) { return intersects(floor, dot, dot + way); }))
            return true;
    }
    return false;
}

} // namespace

// Draws a dot towards the floor by at most 14 points and no nearer than 6 to the outline: from a
// distance of 10 it moves by up to 4. Within 6 it stays put but still reports its strength.
BRECreatorPull bre_creator_attraction(double dx, double dy, double half_width, double half_height)
{
    const Nearness near = nearness({dx, dy}, half_width, half_height);
    if (near.distance <= 0)
        return {};
    const double strength = smoothstep(1 - near.distance / attract_reach);
    const Vector pull = -std::clamp(near.distance - 6, 0.0, 14.0) * strength * near.normal;
    return {pull.x, pull.y, strength};
}

// The side is judged by the cosine between grip and normal: hold begins below -0.08 and is full at
// -0.93. The early return also keeps a stretch of zero from becoming a divisor.
BRECreatorPull bre_creator_edge_grip(double dx, double dy, double half_width, double half_height, double grip_x,
                                     double grip_y, double reach, double release)
{
    const Vector grip{grip_x, grip_y};
    const double stretch = std::hypot(grip.x, grip.y);
    const Nearness near = nearness({dx, dy}, half_width, half_height);
    if (release >= 1 || stretch <= 0 || near.distance <= 0)
        return {};

    // Dots hold on behind the card, close to its edge, until the stretch has torn them off.
    const double behind = smoothstep((-0.08 - dot(grip, near.normal) / stretch) / 0.85);
    const double close = smoothstep(1 - near.distance / grip_reach);
    // Dots further out let go sooner: at the outline they tear off while the reach goes from 56 to
    // 126, at a distance of 50 from 37 to 107.
    const double torn = smoothstep((reach - (56 - 0.38 * near.distance)) / 70);
    const double hold = (1 - torn) * close * behind * (1 - release);
    const Vector pull = 0.63 * hold * grip;
    return {pull.x, pull.y, smoothstep(stretch / 14) * hold};
}

// `obstacles` must leave out `floor` itself, because the first way tested ends on its outline and
// touching counts as blocked. A list that addressable() refuses is taken as empty.
BRECreatorContactDot bre_creator_contact_dot(const BRECreatorFootprint* obstacles, size_t count, double x, double y,
                                             BRECreatorFootprint floor, BRECreatorContactForce force)
{
    const Vector point{x - floor.x, y - floor.y};
    const Nearness near = nearness(point, floor.half_width, floor.half_height);
    const Vector normal = near.normal;
    if (near.distance <= 0 || near.distance >= (force.attract > 0 ? attract_reach : pull_reach))
        return {};
    // The last factor makes the tone heaviest below the floor: 1 there, 0.68 beside it and 0.36
    // above it.
    const double support = force.tone * smoothstep(1 - near.distance / tone_reach) * (0.32 * normal.y + 0.68);
    if (force.pull == 0 && force.attract == 0 && force.press == 0)
        return {.tone = support};

    // No force may carry the dot back under the floor.
    const double back = -std::max(near.distance - 1, 0.0);
    const double pulled = smoothstep(1 - near.distance / pull_reach);
    const double outward = 7 * pulled, downward = 4.5 * pulled;
    const Vector drag = outward * normal + Vector{0, downward};
    // Zero at the outline and again at press_reach, so the ripple has no hard edge on either side.
    const double ripple = smoothstep(near.distance / 9) * smoothstep(1 - near.distance / press_reach);
    const Vector press = std::max(force.press * ripple * 12, back) * normal;

    // The full drag is tested however small the pull is, so a growing pull doesn't by itself turn
    // a free dot into a blocked one. The way with -0.09 covers a slight pull backwards.
    const Vector dragged = force.pull != 0 || force.attract != 0 ? drag : Vector();
    const std::size_t others = addressable<BRECreatorFootprint>(obstacles, count) ? count : 0;
    if (blocked({obstacles, others}, {x, y}, {-near.distance * normal, press, dragged, -0.09 * dragged}))
        return {.tone = support};

    // outward + downward is never less than the length of drag, so a negative pull is cut before
    // it moves the dot further than `back`. The epsilon matters beyond pull_reach, where
    // attraction still acts but both terms are zero.
    const double pull =
        std::max(force.pull, back / std::max(outward + downward, std::numeric_limits<double>::epsilon()));
    const BRECreatorPull attraction = bre_creator_attraction(point.x, point.y, floor.half_width, floor.half_height);
    const Vector offset = pull * drag + force.attract * Vector{attraction.x, attraction.y} + press;
    const double pressure = std::max(force.pull, 0.0) * pulled;
    const double attracted = force.attract * attraction.strength;
    const double rippled = ripple * std::abs(force.press);
    return {
        .x = offset.x,
        .y = offset.y,
        .tone = std::min((1 - force.attract) * support + 0.87 * pressure + 0.85 * attracted + 0.31 * rippled, 1.0),
        .compression = std::min(pressure + attracted + 0.34 * rippled, 1.0),
    };
}

// Compares plain rectangles, without the round corners. With half widths of 50 and 30 and a margin
// of 10, centres 89 apart overlap on that axis and centres 90 apart don't.
bool bre_creator_overlaps(BRECreatorFootprint a, BRECreatorFootprint b, double margin)
{
    return std::abs(a.x - b.x) < a.half_width + b.half_width + margin
           && std::abs(a.y - b.y) < a.half_height + b.half_height + margin;
}

// Positive along the direction, negative against it. The direction should have length 1, since its
// length scales the result.
double bre_thread_pressure(double floor_x, double floor_y, double half_width, double half_height, double x, double y,
                           double direction_x, double direction_y)
{
    const Nearness near = nearness({x - floor_x, y - floor_y}, half_width, half_height);
    // In the core there is no direction to push in, and core_distance would be a zero divisor. The
    // last factor below shrinks to zero towards the core, so the pressure doesn't jump there.
    if (near.distance >= thread_reach || near.core_distance == 0)
        return 0;
    const double along = dot({direction_x, direction_y}, near.from_core) / near.core_distance;
    return along * 14 * smoothstep((thread_reach - near.distance) / 36) * smoothstep(near.core_distance / 19);
}

// Reads points as x, y pairs and needs room for point_count numbers in `pressures`. When it
// returns false, nothing has been written.
bool bre_thread_pressures(const BRECreatorFootprint* floors, size_t floor_count, const double* points,
                          size_t point_count, double* pressures, double direction_x, double direction_y)
{
    if (!addressable<BRECreatorFootprint>(floors, floor_count) || !addressable<double[2]>(points, point_count)
        || !pressures)
        return false;
    for (std::size_t i = 0; i < point_count; ++i) {
        const double x = points[2 * i], y = points[2 * i + 1];
        double along = 0, against = 0;
        for (const BRECreatorFootprint& floor : std::span(floors, floor_count)) {
            // Outside this box the distance can't be less than thread_reach, so skipping changes
            // no result.
            if (std::abs(x - floor.x) >= floor.half_width + thread_reach
                || std::abs(y - floor.y) >= floor.half_height + thread_reach)
                continue;
            const double push = bre_thread_pressure(floor.x, floor.y, floor.half_width, floor.half_height, x, y,
                                                    direction_x, direction_y);
            // Only the strongest push each way counts, so neighbouring floors don't add up: 5, 3
            // and -4 give 5 - 4 = 1.
            along = std::max(along, push);
            against = std::min(against, push);
        }
        pressures[i] = along + against;
    }
    return true;
}
