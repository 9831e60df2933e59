/*
 * Decides by the kind of a question where its title is searched, which clip it plays and what sort
 * of answer it has. These are plain functions of the kind or scope and keep no state.
 */
#include "questions/catalog/QuizCatalogKind.h"

using namespace Qt::StringLiterals;

std::span<const QuizCatalogScope> scopes(QuizCatalogKind kind)
{
    using enum QuizCatalogScope;
    // The returned span only points at these arrays, so they have to be static. Their order
    // counts: an actor question starts with series, the other screen kinds with films.
    static constexpr QuizCatalogScope screen[] = {movie, series}, cast[] = {series, movie}, film[] = {movie},
                                      song[] = {music};
    switch (kind) {
    case QuizCatalogKind::scene:
    case QuizCatalogKind::soundtrack:
    case QuizCatalogKind::pictures:
    case QuizCatalogKind::screenYear: return screen;
    case QuizCatalogKind::actor: return cast;
    case QuizCatalogKind::director:
    case QuizCatalogKind::composer:
    case QuizCatalogKind::runtime: return film;
    case QuizCatalogKind::song:
    case QuizCatalogKind::artist:
    case QuizCatalogKind::album:
    case QuizCatalogKind::musicVideo:
    case QuizCatalogKind::songYear: break;
    }
    return song;
}

std::optional<QuizMediaKind> clip(QuizCatalogKind kind)
{
    using enum QuizCatalogKind;
    if (kind == scene || kind == musicVideo)
        return QuizMediaKind::video;
    return kind == soundtrack || kind == song || kind == artist ? std::optional(QuizMediaKind::audio) : std::nullopt;
}

bool numeric(QuizCatalogKind kind)
{
    using enum QuizCatalogKind;
    return kind == screenYear || kind == runtime || kind == songYear;
}

bool asksTitle(QuizCatalogKind kind)
{
    using enum QuizCatalogKind;
    // No kind is both here and in numeric(). The five that are in neither, such as director or
    // album, are answered with a name.
    return kind == scene || kind == soundtrack || kind == pictures || kind == song || kind == musicVideo;
}

QString provider(QuizCatalogScope scope) { return scope == QuizCatalogScope::series ? u"TVmaze"_s : u"Wikidata"_s; }
