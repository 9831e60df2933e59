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
    static constexpr std::pair<QuizCatalogKind, std::string_view> table[] = {
        {QuizCatalogKind::scene, "Szene erkennen"},
        {QuizCatalogKind::soundtrack, "Soundtrack"},
        {QuizCatalogKind::pictures, "4 Bilder – 1 Titel"},
        {QuizCatalogKind::actor, "Wer spielt die Rolle?"},
        {QuizCatalogKind::director, "Regie"},
        {QuizCatalogKind::composer, "Filmmusik"},
        {QuizCatalogKind::screenYear, "Premierenjahr"},
        {QuizCatalogKind::runtime, "Laufzeit"},
        {QuizCatalogKind::song, "Song erkennen"},
        {QuizCatalogKind::artist, "Interpret erkennen"},
        {QuizCatalogKind::musicVideo, "Musikvideo"},
        {QuizCatalogKind::album, "Song zum Album"},
        {QuizCatalogKind::songYear, "Musikjahr"},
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
const KindInfo& info(QuizCatalogKind kind);

/// Whether a number answers the question.
bool numeric(QuizCatalogKind kind);
/// Whether the title of the work answers the question.
bool asksTitle(QuizCatalogKind kind);
/// The name of the catalogue that knows this scope.
QString provider(QuizCatalogScope scope);
