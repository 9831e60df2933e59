/*
 * Turns a drag on the strip into a new range, and sound levels into bar heights. The place where
 * the press landed decides whether the whole range moves, or only its end or start.
 */
#include "questions/media/ClipTimeline.h"

#include <algorithm>
#include <cmath>

QuizClipRange ClipTimeline::dragged(const QuizClipRange& range, QPointF from, double right) const
{
    const double seconds = right / scale();
    const double place = (from.x() - margin) / scale();
    const auto [start, length] = range;
    const bool onBadge = hasBadge(range) && std::abs(scale() * (place - start - length / 2)) <= badge.width() / 2
                         && std::abs(from.y() - size.height() / 2) <= badge.height() / 2;
    if (onBadge || (start < place && place < range.end()))
        return QuizClipRange::adjusted(std::min(start + seconds, duration - length), length, duration);
    if (place >= range.end())
        return QuizClipRange::adjusted(start, length + seconds, duration);
    // The end stays put: a start pushed towards it stops `shortest` before it, and one pulled
    // below zero stops at 0.
    const double begin = std::max(std::min(start + seconds, range.end() - shortest), 0.0);
    return QuizClipRange::adjusted(begin, range.end() - begin, duration);
}

std::vector<double> waveform(std::span<const float> levels)
{
    constexpr std::size_t count = 160;
    const float peak = levels.empty() ? 0 : *std::max_element(levels.begin(), levels.end());
    std::vector<double> bars(count);
    for (std::size_t i = 0; i < count; ++i) {
        // 200 levels give bar 0 level 0 and bar 3 levels 3 and 4. With fewer than 160, some parts
        // are empty and count as 0.
        const std::size_t first = levels.size() * i / count, end = levels.size() * (i + 1) / count;
        const auto part = levels.subspan(first, end - first);
        const float loudest = part.empty() ? 0 : *std::max_element(part.begin(), part.end());
        bars[i] = std::sqrt(loudest / std::max(peak, 0.0001f));
    }
    return bars;
}
