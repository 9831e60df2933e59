#pragma once

#include "questions/KindInfo.h"
#include "Records/Names.h"

/// The kinds of questions about anime and manga.
enum class QuizAnimeKind { pictures, theme, attack, group, score, year };

template <>
struct records::Names<QuizAnimeKind> {
    static constexpr std::pair<QuizAnimeKind, std::string_view> table[] = {
        {QuizAnimeKind::pictures, "4 Bilder – 1 Anime"}, {QuizAnimeKind::theme, "Opening / Ending"},
        {QuizAnimeKind::attack, "Attacke → Charakter"},  {QuizAnimeKind::group, "Charakter → Gruppe"},
        {QuizAnimeKind::score, "MAL-Bewertung"},         {QuizAnimeKind::year, "Erscheinungsjahr"},
    };
};

const KindInfo& info(QuizAnimeKind kind);

/// Whether the question is about a character, not a title.
constexpr bool character(QuizAnimeKind kind) { return kind == QuizAnimeKind::attack || kind == QuizAnimeKind::group; }
/// Whether a number answers the question.
constexpr bool estimate(QuizAnimeKind kind) { return kind == QuizAnimeKind::score || kind == QuizAnimeKind::year; }
