/*
 * Ties each member of an anime catalogue entry to its name in a record, in a table built on the
 * first call and shared by later ones.
 */
#include "questions/catalog/QuizAnimeHit.h"

const records::Description<QuizAnimeHit>& QuizAnimeHit::description()
{
    static const records::Description<QuizAnimeHit> fields{
        records::field<&QuizAnimeHit::id>("id"),       records::field<&QuizAnimeHit::scope>("scope"),
        records::field<&QuizAnimeHit::title>("title"), records::field<&QuizAnimeHit::note>("note"),
        records::field<&QuizAnimeHit::year>("year"),   records::field<&QuizAnimeHit::score>("score"),
    };
    return fields;
}
