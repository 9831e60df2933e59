#pragma once

#include "platform/RecordTypes.h"

/// What the anime catalogue is searched for.
enum class QuizAnimeScope { anime, manga, character };

template <>
struct records::Names<QuizAnimeScope> {
    static constexpr std::pair<QuizAnimeScope, std::string_view> table[] = {
        {QuizAnimeScope::anime, "anime"},
        {QuizAnimeScope::manga, "manga"},
        {QuizAnimeScope::character, "character"},
    };
};

/// An entry of the anime catalogue.
struct QuizAnimeHit {
    qint64 id = 0;
    QuizAnimeScope scope = QuizAnimeScope::anime;
    QString title; ///< of the work, or the character's name
    QString note;
    std::optional<qint64> year;
    std::optional<double> score;

    friend bool operator==(const QuizAnimeHit& a, const QuizAnimeHit& b) { return records::same(a, b); }
    static const records::Description<QuizAnimeHit>& description();
};
