#pragma once

#include "questions/KindInfo.h"
#include "questions/media/QuizMediaKind.h"
#include "Records/Names.h"

#include <optional>
#include <span>

/// The kinds of questions about films, series and music.
enum class QuizCatalogKind {
    scene,
    soundtrack,
    pictures,
    actor,
    director,
    composer,
    screenYear,
    runtime,
    song,
    artist,
    musicVideo,
    album,
    songYear
};

template <>
struct records::Names<QuizCatalogKind> {
    static constexpr KindRow<QuizCatalogKind> table[] = {
        {QuizCatalogKind::scene, "Szene erkennen", u"film", u"Film oder Serie am Clip erkennen",
         u"Woher stammt dieser Ausschnitt?"},
        {QuizCatalogKind::soundtrack, "Soundtrack", u"music.note.tv", u"Filmmusik oder Serienintro",
         u"Zu welchem Titel gehört diese Musik?"},
        {QuizCatalogKind::pictures, "4 Bilder – 1 Titel", u"square.grid.2x2", u"Film oder Serie aufdecken",
         u"Welcher Titel verbindet diese Bilder?"},
        {QuizCatalogKind::actor, "Wer spielt die Rolle?", u"person.2", u"Besetzung und Figuren",
         u"Wer spielt diese Rolle?"},
        {QuizCatalogKind::director, "Regie", u"movieclapper", u"Film und Regisseur", u"Wer führte Regie?"},
        {QuizCatalogKind::composer, "Filmmusik", u"pianokeys", u"Komposition zuordnen",
         u"Wer komponierte die Filmmusik?"},
        {QuizCatalogKind::screenYear, "Premierenjahr", u"calendar", u"Filmstart oder Serienpremiere",
         u"In welchem Jahr war die Premiere?"},
        {QuizCatalogKind::runtime, "Laufzeit", u"clock", u"Filmlänge in Minuten", u"Wie lange dauert dieser Film?"},
        {QuizCatalogKind::song, "Song erkennen", u"waveform", u"Titel am Ausschnitt erraten",
         u"Wie heißt dieser Song?"},
        {QuizCatalogKind::artist, "Interpret erkennen", u"mic", u"Stimme oder Band erkennen",
         u"Von wem ist dieser Song?"},
        {QuizCatalogKind::musicVideo, "Musikvideo", u"video", u"Song am Video erkennen",
         u"Zu welchem Song gehört dieses Video?"},
        {QuizCatalogKind::album, "Song zum Album", u"opticaldisc", u"Album zum Titel finden",
         u"Auf welchem Album erschien dieser Song?"},
        {QuizCatalogKind::songYear, "Musikjahr", u"calendar", u"Veröffentlichungsjahr",
         u"In welchem Jahr erschien dieser Song?"},
    };
};

/// Where a catalogue is searched.
enum class QuizCatalogScope { movie, series, music };

template <>
struct records::Names<QuizCatalogScope> {
    static constexpr std::pair<QuizCatalogScope, std::string_view> table[] = {
        {QuizCatalogScope::movie, "Film"},
        {QuizCatalogScope::series, "Serie"},
        {QuizCatalogScope::music, "Song"},
    };
};

/// The scopes in which a question of this kind finds its title; a new question starts with the first.
std::span<const QuizCatalogScope> scopes(QuizCatalogKind kind);
/// The clip that the question plays, if it needs one.
std::optional<QuizMediaKind> clip(QuizCatalogKind kind);

/// Whether a number answers the question.
bool numeric(QuizCatalogKind kind);
/// Whether the title of the work answers the question.
bool asksTitle(QuizCatalogKind kind);
/// The name of the catalogue that knows this scope.
QString provider(QuizCatalogScope scope);
