#pragma once

#include "Records/Names.h"

/// How a calculation is answered.
enum class QuizMathMode { inlined, single, text, lock, safe, calculator };

template <>
struct records::Names<QuizMathMode> {
    static constexpr std::pair<QuizMathMode, std::string_view> table[] = {
        {QuizMathMode::inlined, "inline"}, {QuizMathMode::single, "single"}, {QuizMathMode::text, "text"},
        {QuizMathMode::lock, "lock"},      {QuizMathMode::safe, "safe"},     {QuizMathMode::calculator, "calculator"},
    };
};
