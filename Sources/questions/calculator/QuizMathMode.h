#pragma once

#include "platform/ThemeColor.h"
#include "Records/Names.h"

#include <QString>

#include <optional>

/// How a calculation is answered.
enum class QuizMathMode { inlined, single, text, lock, safe, calculator };

template <>
struct records::Names<QuizMathMode> {
    static constexpr std::pair<QuizMathMode, std::string_view> table[] = {
        {QuizMathMode::inlined, "inline"}, {QuizMathMode::single, "single"}, {QuizMathMode::text, "text"},
        {QuizMathMode::lock, "lock"},      {QuizMathMode::safe, "safe"},     {QuizMathMode::calculator, "calculator"},
    };
};

QString title(QuizMathMode mode);
ThemeColor tint(QuizMathMode mode);
/// Whether the answer opens something by its digits.
constexpr bool needsCode(QuizMathMode mode) { return mode == QuizMathMode::lock || mode == QuizMathMode::safe; }

/// What the calculation in a prompt comes to, "12 × 7 = ?" to 84. A text that holds no more than a number is none.
std::optional<double> calculate(const QString& text);
/// The same without rounding, in its lowest terms: "2/3" or "84".
std::optional<QString> calculateExactly(const QString& text);
/// A calculation as its numbers are read: "3.125 × 2 = ?" as "3125 × 2".
QString readCalculation(const QString& text);

// A code is a text of digits; 007 is another one than 7.

/// The digits of a whole number below 10^12.
std::optional<QString> code(double value);
/// The code that a question's solution makes: the detected value, else the one typed by the author.
std::optional<QString> solutionCode(std::optional<double> detected, const QString& manual);
bool validCode(const QString& text);
