#pragma once

#include "questions/media/QuizClipRange.h"

#include <QPointF>
#include <QSizeF>

/// A strip on which the played part of a piece of media is moved and made longer or shorter.
struct ClipTimeline {
    static constexpr double margin = 16;   ///< on both sides, for the handles
    static constexpr double narrow = 24;   ///< a part that is narrower gets a badge to be moved by
    static constexpr QSizeF badge{32, 22}; ///< in its middle
    static constexpr double shortest = 0.05;

    double duration = 0; ///< of the media, in seconds
    QSizeF size;

    double scale() const { return std::max(size.width() - 2 * margin, 1.0) / std::max(duration, 1e-6); }
    double x(double seconds) const { return margin + scale() * seconds; }
    bool hasBadge(const QuizClipRange& range) const { return scale() * range.length < narrow; }

    /// What a hand makes of a range that went down here and has moved so far to the right.
    QuizClipRange dragged(const QuizClipRange& range, QPointF from, double right) const;
};

/// How high the bars of a waveform are, from 0 to 1, by the loudness of the whole.
std::vector<double> waveform(std::span<const float> levels);
