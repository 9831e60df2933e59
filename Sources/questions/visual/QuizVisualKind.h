#pragma once

#include "platform/ClosedRange.h"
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

/// How many pictures a new question of this kind has room for.
int pictureSlots(QuizVisualKind kind);

/// Whether the picture is uncovered bit by bit.
bool reveals(QuizVisualKind kind);
/// Whether players answer with texts or choices, not on the picture itself.
bool usesAnswers(QuizVisualKind kind);
/// Whether a chosen part of the picture is shown.
bool usesPosition(QuizVisualKind kind);
/// Whether only the outline of what the picture shows is seen.
bool usesMask(QuizVisualKind kind);

ClosedRange<double> zoomRange(QuizVisualKind kind);
/// What may be chosen as the strength of a reveal's effect.
ClosedRange<double> strengthRange(QuizVisualKind kind);
