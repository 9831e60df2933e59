/*
 * Supplies the symbol and texts shown for each kind of anime question, looked up by the
 * enumerator's position.
 */
#include "questions/anime/QuizAnimeKind.h"

using namespace Qt::StringLiterals;

const KindInfo& info(QuizAnimeKind kind)
{
    static const KindInfo table[] = {
        {u"square.grid.2x2"_s, u"Vier Motive aufdecken"_s, u"Welcher Anime verbindet diese Bilder?"_s},
        {u"music.note"_s, u"Anime am Song erkennen"_s, u"Aus welchem Anime stammt dieses Lied?"_s},
        {u"bolt"_s, u"Japanisch, Rōmaji, Englisch"_s, u"Wer verwendet diese Attacke?"_s},
        {u"person.3"_s, u"Team oder Organisation"_s, u"Zu welcher Gruppe gehört dieser Charakter?"_s},
        {u"star"_s, u"MyAnimeList-Score schätzen"_s, u"Wie hoch ist die Bewertung auf MyAnimeList?"_s},
        {u"calendar"_s, u"Erstveröffentlichung schätzen"_s, u"In welchem Jahr erschien dieser Titel erstmals?"_s},
    };
    // Checks only the number of rows. Their order must follow the enum by hand, since the value is
    // the index: theme is 1 and takes the second row.
    static_assert(std::size(table) == records::allCases<QuizAnimeKind>.size());
    return table[std::size_t(kind)];
}
