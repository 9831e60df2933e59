/*
 * Converts between slider values, fractions of the track and steps. Distances are reckoned from
 * the lower end, and atOffset() turns them back into values, so that rounding errors cannot miss
 * the upper end. A range that is empty, reversed or not finite yields its lower end, or the
 * fraction 0.
 */
#include "VelariUI/Slider/VelariSliderScale.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

/// What two calculations of the same number may differ by.
double tolerance(double number)
{
    number = std::abs(number);
    // Twice the gap to the next larger double, so it grows with the size of the number.
    return 2 * (std::nextafter(number, std::numeric_limits<double>::infinity()) - number);
}

} // namespace

VelariSliderScale VelariSliderScale::make(double lower, double upper, double step)
{
    VelariSliderScale scale{.lower = lower, .upper = upper};
    // The last test drops a step so small that the number of steps would overflow.
    if (std::isfinite(step) && step > 0 && std::isfinite((upper - lower) / step))
        scale.step = step;
    return scale;
}

bool VelariSliderScale::hasRoom() const { return span() > 0 && std::isfinite(span()); }

double VelariSliderScale::fraction(double value) const
{
    return hasRoom() && std::isfinite(value) ? std::clamp((value - lower) / span(), 0.0, 1.0) : 0;
}

/// The value at a distance from the lower end; the upper end can always be reached.
double VelariSliderScale::atOffset(double offset) const
{
    // Written as a negation so that NaN also ends at the lower end.
    if (!(offset > 0))
        return lower;
    if (span() - offset <= tolerance(span()))
        return upper;
    return std::min(lower + offset, upper);
}

double VelariSliderScale::value(double fraction) const
{
    if (!hasRoom() || !(fraction > 0))
        return lower;
    if (fraction >= 1)
        return upper;
    const double offset = fraction * span();
    if (!step)
        return lower + offset;
    // The last interval may be shorter than a step. From 0 to 10 with step 4 the points are 0, 4,
    // 8 and 10: an offset of 9 lies between 8 and 10, and being halfway it goes up to 10, while
    // 8.5 goes back to 8.
    const double below = std::floor(offset / *step) * *step;
    const double above = std::min(below + *step, span());
    return atOffset((above - below) / 2 <= offset - below ? above : below);
}

double VelariSliderScale::adjusted(double value, bool increasing) const
{
    if (!hasRoom())
        return lower;
    if (!step) {
        const double moved = fraction(value) + (increasing ? 0.01 : -0.01);
        return moved <= 0 ? lower : moved >= 1 ? upper : lower + span() * moved;
    }
    const double held = std::isfinite(value) ? std::clamp(value, lower, upper) : lower;
    // On the same scale, 10 gives exact 2.5 and nearest 3, whose offset 12 is held at 10, so it
    // counts as point 3 and one step down is 8. The value 5 gives 1.25, stands on no point, and
    // moves to 8 or 4.
    const double exact = (held - lower) / *step, nearest = std::round(exact);
    // Its owner may have rounded a value, as 3,14 is written: that one still stands on its point.
    const bool onPoint = std::abs(atOffset(nearest * *step) - held) <= tolerance(std::max(std::abs(lower), std::abs(upper)))
                         || std::abs(exact - nearest) <= tolerance(exact);
    const double index = onPoint ? nearest : exact;
    return atOffset((increasing ? std::floor(index) + 1 : std::ceil(index) - 1) * *step);
}
