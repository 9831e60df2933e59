#pragma once

#include "platform/RecordTypes.h"

#include <span>

/// A part of a piece of media, in seconds.
struct QuizClipRange {
    double start = 0;
    double length = 0;

    double end() const { return start + length; }
    /// Whether it can be played from media of this duration.
    bool validFor(double duration) const;
    /// The nearest range that can be played, for a start and a length that someone dragged or typed.
    static QuizClipRange adjusted(double start, double length, double duration);

    /// How many beats the range seems to hold, or 0, by the loudness levels of the whole media.
    qint64 suggestedBeats(std::span<const float> levels, double duration) const;

    friend bool operator==(const QuizClipRange&, const QuizClipRange&) = default;
    static const records::Description<QuizClipRange>& description();
};

enum class Rounding { down, up };

/// A time as a number of ticks. What misses a whole number only through the limits of a double counts as whole: 0.07
/// seconds are 3360 ticks of 48000 a second, not a bit more.
qint64 ticks(double seconds, int perSecond, Rounding rounding);
