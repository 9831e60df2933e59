#pragma once

#include "questions/visual/QuizVisualKind.h"

/// An effect laid over a picture. The stored names are also the labels.
enum class QuizImageEffect { none, blur, pixel, twirl, grayscale, invert, sepia };

template <>
struct records::Names<QuizImageEffect> {
    static constexpr std::pair<QuizImageEffect, std::string_view> table[] = {
        {QuizImageEffect::none, "Kein Effekt"},     {QuizImageEffect::blur, "Unschärfe"},
        {QuizImageEffect::pixel, "Verpixeln"},      {QuizImageEffect::twirl, "Wirbel"},
        {QuizImageEffect::grayscale, "Graustufen"}, {QuizImageEffect::invert, "Invertieren"},
        {QuizImageEffect::sepia, "Sepia"},
    };
};

/// The effects that an author may choose: not the one by which the kind itself hides its picture.
std::vector<QuizImageEffect> effects(QuizVisualKind kind);
