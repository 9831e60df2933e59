#pragma once

#include "platform/ClosedRange.h"
#include "platform/RecordTypes.h"
#include "questions/classic/QuizUnit.h"

/// A number to be estimated. Numbers stay the text that a person typed until they are compared.
struct QuizEstimate {
    static constexpr ClosedRange<qint64> tolerances{0, 100}; ///< in percent of the value

    QUuid id = newID();
    QString prompt;
    QString value;
    QuizUnit unit = QuizUnit::count;
    qint64 tolerance = 10;
    QString hint;

    /// Whether it can be played; a distance is never negative and has a unit of length.
    bool valid(bool distance = false) const;
    bool accepts(const QString& guess, bool distance = false) const;

    /// Reads a number as people type it, with a comma or a point, or as a fraction. Not a finite number: none.
    static std::optional<double> number(const QString& text);
    /// All numbers that lie within so many percent of a target.
    static ClosedRange<double> accepted(double target, qint64 tolerance);
    static bool near(double target, qint64 tolerance, double guess); ///< whether it is one of them
    /// The text of a bound of the accepted range. It reads back as exactly this number.
    static QString displayedBound(double value);

    static const records::Description<QuizEstimate>& description();
};
