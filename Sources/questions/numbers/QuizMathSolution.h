#pragma once

#include "questions/numbers/QuizNumbersState.h"

/// What a calculation comes to.
struct QuizMathSolution {
    std::optional<double> detected; ///< of the prompt, if that is a calculation
    std::optional<double> value;    ///< the detected one, or that of the author
    std::optional<QString> code;    ///< opens a lock

    static QuizMathSolution of(const QuizNumbersState& numbers, const QString& prompt);

    /// Whether a typed number is near enough to the solution.
    static bool accepts(double value, qint64 tolerance, const QString& reply);
};
