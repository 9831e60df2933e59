/*
 * Reads two gestures from a moving card: which candidate it rests over, and whether it is being
 * shaken. The dwell search looks at all candidates anew on each call. The shake is followed one
 * axis at a time, by feeding the state that bre_shake_axis() returns into its next call until
 * bre_floor_shaken() holds.
 */
#include "SceneCore/addressable.h"
#include "SceneCore/brindor_scene.h"

#include <cmath>
#include <limits>

namespace {

constexpr int strokes_of_a_shake = 4;

/// Whether a card's centre lies well inside a floor, as seen from the floor's centre.
bool inside(const BRECreatorFootprint& floor, double dx, double dy)
{
    const double width = floor.half_width - 12, height = floor.half_height - 10;
    return -width <= dx && dx < width && -height <= dy && dy < height;
}

} // namespace

size_t bre_dwell_target(const BREDwellCandidate* candidates, size_t count, double x, double y, double half_width,
                        double half_height)
{
    if (!addressable<BREDwellCandidate>(candidates, count))
        return count;
    std::size_t nearest = count;
    double least = std::numeric_limits<double>::infinity();
    for (std::size_t i = 0; i < count; ++i) {
        const BRECreatorFootprint& frame = candidates[i].frame;
        const double dx = x - frame.x, dy = y - frame.y;
        // The first stage that holds the card's centre wins at once, even over a nearer candidate
        // found before it.
        if (candidates[i].stage && inside(frame, dx, dy))
            return i;
        const double apart_x = std::abs(dx) / (2 * half_width), apart_y = std::abs(dy) / (2 * half_height);
        // The product is the share of a card covered by another of the same size: shifts of 0.2
        // both ways leave 0.64, of 0.3 only 0.49. Without the tests for < 1, two negative factors
        // could pass.
        const bool covers = apart_x < 1 && apart_y < 1 && (1 - apart_x) * (1 - apart_y) >= 0.52;
        const double distance = std::hypot(apart_x, apart_y);
        if (covers && distance < least) {
            least = distance;
            nearest = i;
        }
    }
    return nearest;
}

BREShakeAxis bre_shake_axis(BREShakeAxis axis, double position, double time)
{
    // A finished shake stays finished, whatever time passes.
    if (bre_floor_shaken(axis))
        return axis;
    if (time - axis.started > 0.88 || time - axis.last > 0.32)
        return {.extreme = position, .started = time, .last = time};

    const double way = position - axis.extreme;
    // Moving on only shifts the extreme; turning back by 58 makes a stroke. Positions 0, 60, 130,
    // 70 give strokes at 60 and at 70.
    if (axis.direction != 0 && way * axis.direction > 0) {
        axis.extreme = position;
    } else if (std::abs(way) >= 58) {
        axis.extreme = position;
        axis.direction = way > 0 ? 1 : -1;
        axis.strokes += 1;
        axis.last = time;
    }
    return axis;
}

bool bre_floor_shaken(BREShakeAxis axis) { return axis.strokes >= strokes_of_a_shake; }
