#pragma once

#include "questions/numbers/QuizNumbersState.h"

/// The scale on which one number or an interval is estimated. It is made when needed and never stored.
struct QuizEstimateScale {
    QuizEstimate estimate;
    ClosedRange<double> bounds;
    double target = 0;
    bool interval = false;
    std::optional<double> step; ///< of the sliders; absent: answers are typed

    /// None when the question can't be played.
    static std::optional<QuizEstimateScale> make(const QuizNumbersState& numbers, bool interval, const QString& prompt);

    bool slider() const { return step.has_value(); }
    /// A slider's value without the digits that the scale doesn't show.
    double tick(double value) const;
    /// Judges the typed numbers: one, or the lower and upper end of an interval under 0 and 1. None for an answer that
    /// is incomplete, turned around or off the scale.
    std::optional<bool> grade(const QMap<int, QString>& answer) const;
};
