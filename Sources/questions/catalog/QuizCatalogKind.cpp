#include "questions/catalog/QuizCatalogKind.h"

using namespace Qt::StringLiterals;

const KindInfo& info(QuizCatalogKind kind)
{
    static const KindInfo table[] = {
        {u"film"_s, u"Film oder Serie am Clip erkennen"_s, u"Woher stammt dieser Ausschnitt?"_s},
        {u"music.note.tv"_s, u"Filmmusik oder Serienintro"_s, u"Zu welchem Titel gehört diese Musik?"_s},
        {u"square.grid.2x2"_s, u"Film oder Serie aufdecken"_s, u"Welcher Titel verbindet diese Bilder?"_s},
        {u"person.2"_s, u"Besetzung und Figuren"_s, u"Wer spielt diese Rolle?"_s},
        {u"movieclapper"_s, u"Film und Regisseur"_s, u"Wer führte Regie?"_s},
        {u"pianokeys"_s, u"Komposition zuordnen"_s, u"Wer komponierte die Filmmusik?"_s},
        {u"calendar"_s, u"Filmstart oder Serienpremiere"_s, u"In welchem Jahr war die Premiere?"_s},
        {u"clock"_s, u"Filmlänge in Minuten"_s, u"Wie lange dauert dieser Film?"_s},
        {u"waveform"_s, u"Titel am Ausschnitt erraten"_s, u"Wie heißt dieser Song?"_s},
        {u"mic"_s, u"Stimme oder Band erkennen"_s, u"Von wem ist dieser Song?"_s},
        {u"video"_s, u"Song am Video erkennen"_s, u"Zu welchem Song gehört dieses Video?"_s},
        {u"opticaldisc"_s, u"Album zum Titel finden"_s, u"Auf welchem Album erschien dieser Song?"_s},
        {u"calendar"_s, u"Veröffentlichungsjahr"_s, u"In welchem Jahr erschien dieser Song?"_s},
    };
    static_assert(std::size(table) == records::allCases<QuizCatalogKind>.size());
    return table[std::size_t(kind)];
}

std::span<const QuizCatalogScope> scopes(QuizCatalogKind kind)
{
    using enum QuizCatalogScope;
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
    default: return song;
    }
}

std::optional<QuizMediaKind> clip(QuizCatalogKind kind)
{
    switch (kind) {
    case QuizCatalogKind::scene:
    case QuizCatalogKind::musicVideo: return QuizMediaKind::video;
    case QuizCatalogKind::soundtrack:
    case QuizCatalogKind::song:
    case QuizCatalogKind::artist: return QuizMediaKind::audio;
    default: return std::nullopt;
    }
}

bool numeric(QuizCatalogKind kind)
{
    using enum QuizCatalogKind;
    return kind == screenYear || kind == runtime || kind == songYear;
}

bool asksTitle(QuizCatalogKind kind)
{
    using enum QuizCatalogKind;
    return kind == scene || kind == soundtrack || kind == pictures || kind == song || kind == musicVideo;
}

QString provider(QuizCatalogScope scope) { return scope == QuizCatalogScope::series ? u"TVmaze"_s : u"Wikidata"_s; }
