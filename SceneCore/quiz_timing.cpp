/*
 * Works out which part of a recording plays, how many beats its levels hold and how far a reveal
 * has come. For the beats, levels become onsets, the onsets are compared with themselves at
 * growing distances to find a period, and their sums within that period tell where the first beat
 * lies. Nothing is kept between calls.
 */
#include "SceneCore/brindor_scene.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numeric>
#include <vector>

namespace {

/// How much louder each level is than the one before.
std::vector<double> onsets(const float* levels, std::size_t count)
{
    std::vector<double> onsets(count);
    double before = 0;
    for (std::size_t i = 0; i < count; ++i) {
        // NaN fails the comparison too and counts as silence.
        const double level = levels[i] > 0 ? std::sqrt(double(levels[i])) : 0;
        onsets[i] = level > before ? level - before : 0;
        before = level;
    }
    return onsets;
}

/// The number of levels, 0.3 to 1 second, after which the onsets repeat themselves best; 0 when they don't.
std::size_t beat_period(const std::vector<double>& onsets)
{
    const double energy = std::inner_product(onsets.begin(), onsets.end(), onsets.begin(), 0.0);
    // Near silence has no beat, and the division below needs an energy above 0.
    if (energy < 1e-5)
        return 0;
    std::size_t period = 0;
    double best = 0.32;
    // A hundred levels make a second. Of equally good periods the shortest stays, and one must
    // exceed a likeness of 0.32 to count at all.
    for (std::size_t lag = 30; lag <= std::min<std::size_t>(onsets.size() / 2, 100); ++lag) {
        const double likeness = std::inner_product(onsets.begin() + lag, onsets.end(), onsets.begin(), 0.0) / energy;
        if (likeness > best) {
            best = likeness;
            period = lag;
        }
    }
    return period;
}

/// Where in a period the onsets gather; the last place of equal ones.
std::size_t beat_phase(const std::vector<double>& onsets, std::size_t period)
{
    std::vector<double> sums(period);
    for (std::size_t i = 0; i < onsets.size(); ++i)
        sums[i % period] += onsets[i];
    // Searching from the back finds the last of equal sums: 0, 5, 5 gives place 2.
    return sums.rend() - std::max_element(sums.rbegin(), sums.rend()) - 1;
}

} // namespace

BREClip bre_clip(double duration, double start, double length)
{
    if (!(duration > 0) || std::isinf(duration))
        return {};
    // A clip lasts at least 0.05 seconds, or as long as a shorter recording. With a duration of
    // 10, a start of 12 moves back to 9.95. NaN as start or length falls back to 0 or the shortest
    // clip.
    const double shortest = std::min(duration, 0.05);
    const double from = std::min(start > 0 ? start : 0, duration - shortest);
    return {from, std::min(length > shortest ? length : shortest, duration - from)};
}

uint32_t bre_beats(const float* levels, size_t count)
{
    if (!levels || count < 65 || count > 8'640'000)
        return 0;
    const std::vector<double> rises = onsets(levels, count);
    const std::size_t period = beat_period(rises);
    // Rounded up, as the beat at the phase counts itself: 1000 levels with period 50 and phase 10
    // have beats at 10, 60 and so on to 960, which makes 20.
    return period == 0 ? 0 : (count - beat_phase(rises, period) + period - 1) / period;
}

BREReveal bre_reveal(uint8_t tiles, double progress, double from, double to)
{
    // NaN passes through the clamp, so the tiles test for it before the conversion to an integer.
    // Their small addition makes up for rounding: 0.29 of 100 tiles comes out just below 29 and
    // would be cut to 28. The value falls towards `to` but doesn't rise: from 100 to 20, half way
    // is 60, while from 20 to 100 it stays 20.
    const double way = std::clamp(progress, 0.0, 1.0);
    return {
        .value = from + ((to < from ? to : from) - from) * way,
        .percent = (1 - way) * 100,
        .tiles = std::isnan(way) ? uint8_t(0) : uint8_t(way * tiles + 1e-9),
    };
}
