/*
 * Defines the kinds of anime questions, their display rows, and two tests that steer the rest of
 * the code. character() decides whether a search looks for characters instead of titles, and
 * estimate() whether selectAnime fills in a number instead of a solution. Each is false for
 * pictures and theme, and no kind satisfies both.
 */
#pragma once

#include "questions/KindInfo.h"
#include "Records/Names.h"

/// The kinds of questions about anime and manga.
enum class QuizAnimeKind { pictures, theme, attack, group, score, year };

template <>
struct records::Names<QuizAnimeKind> {
    // One row per enumerator, in the order of the enum. The symbols and texts also appear in
    // info(), so a change of wording concerns both tables.
    static constexpr KindRow<QuizAnimeKind> table[] = {
        {QuizAnimeKind::pictures, "4 Bilder – 1 Anime", u"square.grid.2x2", u"Vier Motive aufdecken",
         u"Welcher Anime verbindet diese Bilder?"},
        {QuizAnimeKind::theme, "Opening / Ending", u"music.note", u"Anime am Song erkennen",
         u"Aus welchem Anime stammt dieses Lied?"},
        {QuizAnimeKind::attack, "Attacke → Charakter", u"bolt", u"Japanisch, Rōmaji, Englisch",
         u"Wer verwendet diese Attacke?"},
        {QuizAnimeKind::group, "Charakter → Gruppe", u"person.3", u"Team oder Organisation",
         u"Zu welcher Gruppe gehört dieser Charakter?"},
        {QuizAnimeKind::score, "MAL-Bewertung", u"star", u"MyAnimeList-Score schätzen",
         u"Wie hoch ist die Bewertung auf MyAnimeList?"},
        {QuizAnimeKind::year, "Erscheinungsjahr", u"calendar", u"Erstveröffentlichung schätzen",
         u"In welchem Jahr erschien dieser Titel erstmals?"},
    };
};

/// Whether the question is about a character, not a title.
constexpr bool character(QuizAnimeKind kind) { return kind == QuizAnimeKind::attack || kind == QuizAnimeKind::group; }
/// Whether a number answers the question.
constexpr bool estimate(QuizAnimeKind kind) { return kind == QuizAnimeKind::score || kind == QuizAnimeKind::year; }
