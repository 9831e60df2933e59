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
