#pragma once

#include "questions/KindInfo.h"
#include "Records/Names.h"

/// The kinds of picture questions.
enum class QuizVisualKind {
    picture,
    silhouette,
    pixel,
    blur,
    zoom,
    collage,
    hotspot,
    differences,
    logo,
    crop,
    sequence,
    overlay,
    shadow,
    macro,
    flag,
    puzzle
};

template <>
struct records::Names<QuizVisualKind> {
    static constexpr std::pair<QuizVisualKind, std::string_view> table[] = {
        {QuizVisualKind::picture, "picture"},   {QuizVisualKind::silhouette, "silhouette"},
        {QuizVisualKind::pixel, "pixel"},       {QuizVisualKind::blur, "blur"},
        {QuizVisualKind::zoom, "zoom"},         {QuizVisualKind::collage, "collage"},
        {QuizVisualKind::hotspot, "hotspot"},   {QuizVisualKind::differences, "differences"},
        {QuizVisualKind::logo, "logo"},         {QuizVisualKind::crop, "crop"},
        {QuizVisualKind::sequence, "sequence"}, {QuizVisualKind::overlay, "overlay"},
        {QuizVisualKind::shadow, "shadow"},     {QuizVisualKind::macro, "macro"},
        {QuizVisualKind::flag, "flag"},         {QuizVisualKind::puzzle, "puzzle"},
    };
};

/// Its German name; documents hold the English one.
const QString& title(QuizVisualKind kind);
const KindInfo& info(QuizVisualKind kind);
