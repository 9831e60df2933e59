#pragma once

#include "questions/numbers/QuizNumbersState.h"

/// What a calculation comes to.
struct QuizMathSolution {
    std::optional<double> detected; ///< of the prompt, if that is a calculation
    std::optional<double> value;    ///< the detected one, or that of the author
    std::optional<QString> code;    ///< opens a lock
    QString fraction;               ///< the value as "2/3", if that is how the author calculates

    static QuizMathSolution of(const QuizNumbersState& numbers, const QString& prompt);

    /// Whether a typed number is near enough to the solution. Who only repeats the task hasn't solved it.
    bool accepts(const QString& reply, qint64 tolerance) const;

private:
    QString m_task;  ///< the prompt, ready to be compared
    QString m_exact; ///< the value without rounding
};
