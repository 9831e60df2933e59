#pragma once

#include "platform/ThemeColor.h"
#include "Records/Names.h"

/// How the answers of a question are offered. The stored names are also the labels.
enum class QuizAnswerMode { single, multiple, text };

template <>
struct records::Names<QuizAnswerMode> {
    static constexpr std::pair<QuizAnswerMode, std::string_view> table[] = {
        {QuizAnswerMode::single, "Single Choice"},
        {QuizAnswerMode::multiple, "Multiple Choice"},
        {QuizAnswerMode::text, "Freitext"},
    };
};

constexpr ThemeColor tint(QuizAnswerMode mode)
{
    switch (mode) {
    case QuizAnswerMode::single: return ThemeColor::sky;
    case QuizAnswerMode::multiple: return ThemeColor::orchid;
    case QuizAnswerMode::text: break;
    }
    return ThemeColor::apricot;
}
