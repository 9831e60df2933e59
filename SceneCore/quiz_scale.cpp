/*
 * Chooses the step of an estimate's slider and rounds the slider's positions. bre_estimate_step
 * checks the bounds, then judges the caller's step, or candidates of its own when the step is NaN,
 * by Scale::takes. That places its trial positions with bre_estimate_tick, so a step is judged by
 * the same rounding that positions get. A NaN result means that no step fits.
 */
#include "SceneCore/brindor_scene.h"
#include "SceneCore/text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>

namespace {

/// The digits after the point in the shortest text that stands for the number.
int decimals(double number)
{
    // Fixed notation has no exponent, so the point alone decides: 0.25 gives 2, 5 gives 0. Numbers
    // near 1e-308 take more than 300 characters.
    char digits[400];
    const char* const end = std::to_chars(digits, digits + sizeof digits, number, std::chars_format::fixed).ptr;
    const char* const point = std::find<const char*>(digits, end, '.');
    return point == end ? 0 : int(end - point) - 1;
}

bool is_whole(double number) { return number == std::trunc(number); }

/// An estimate's scale from one bound to the other.
struct Scale {
    double lower;
    double upper;
    double target;
    std::uint8_t tolerance;
    bool interval;

    /// Whether a slider can move in such steps and, unless it answers with an interval, reach the target.
    bool takes(double step) const
    {
        const double range = upper - lower;
        // The negated comparisons turn NaN away as well. A step so small that adding it to the
        // lower bound changes nothing would leave the slider stuck there.
        if (!(step > 0 && step <= range) || lower + step == lower || !(lower <= target && target <= upper))
            return false;
        const bool too_fine = upper - step == upper || range / step >= 0x1p52;
        if (too_fine || interval)
            return !too_fine;
        // The target may lie between two steps, so its neighbours count if the tolerance accepts
        // them: from 0 in steps of 5, a target of 7 tries 5 and 10. The upper bound is a position
        // even when no whole number of steps ends there.
        const double steps = (target - lower) / step;
        return reaches(upper) || reaches(position(step, std::floor(steps)))
               || reaches(position(step, std::ceil(steps)));
    }

    double position(double step, double number) const
    {
        return bre_estimate_tick(lower, upper, step, std::min(lower + step * number, upper));
    }

    bool reaches(double position) const { return bre_accepts_estimate(tolerance, target, position); }
};

} // namespace

double bre_estimate_step(uint8_t tolerance, bool interval, double lower, double upper, double step, double target)
{
    const Scale scale{lower, upper, target, tolerance, interval};
    if (!(lower < upper) || !std::isfinite(upper - lower))
        return NAN;
    if (!std::isnan(step))
        return scale.takes(step) ? step : NAN;

    const double first = is_whole(lower) && is_whole(upper) && is_whole(target) ? 1 : (upper - lower) / 100;
    if (scale.takes(first))
        return first;
    // The hundredth of a tiny range can underflow to 0, which has no logarithm.
    if (first == 0)
        return NAN;
    const double exponent = std::floor(std::log10(first));
    // Powers of ten from the first guess downwards: 0.025 leads to 0.01, then 0.001.
    for (int finer = 0; finer <= 15; ++finer)
        if (const double power = std::pow(10, exponent - finer); scale.takes(power))
            return power;
    return NAN;
}

double bre_estimate_tick(double lower, double upper, double step, double value)
{
    // The bounds, what lies beyond them and NaN come back unrounded.
    if (!(lower < value && value < upper))
        return value;
    char digits[800];
    // A position needs no more places than the lower bound and the step have: with 0.1 for both,
    // 0.30000000000000004 becomes 0.3.
    const int places = std::max(decimals(lower), decimals(step));
    const char* const end = std::to_chars(digits, digits + sizeof digits, value, std::chars_format::fixed, places).ptr;
    // Rounding can pass a bound: from 0 to 0.97 in steps of 0.1, 0.96 becomes 1.0 and is brought
    // back to 0.97.
    return std::clamp(text::number({digits, end}).value_or(value), lower, upper);
}
