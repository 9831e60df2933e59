/*
 * Turns the anime part of a question into texts and numbers for the interface. Everything is
 * computed on demand from the question's state; nothing is cached here.
 */
#include "questions/anime/views/QuizAnimeController.h"

#include "platform/Numbers.h"
#include "questions/catalog/web/AnimeSearch.h"
#include "questions/classic/AbsoluteEstimate.h"

using namespace Qt::StringLiterals;

QuizAnimeKind QuizAnimeController::animeKind() const
{
    // Without a question, or with one of another module, the kind falls back to pictures, which is
    // no estimate.
    const auto kind = question() ? question()->data().module.as<QuizAnimeKind>() : std::nullopt;
    return kind.value_or(QuizAnimeKind::pictures);
}

QString QuizAnimeController::origin() const
{
    return data().hit ? label(data().hit->scope) + u" · MAL #%1"_s.arg(data().hit->id)
                      : label(data().scope) + u" · manuell"_s;
}

QString QuizAnimeController::page() const
{
    return data().hit ? pageOf(*data().hit).toString(QUrl::FullyEncoded) : QString();
}

int QuizAnimeController::unit() const
{
    // Every kind but score yields the year, so the unit means something only while estimated()
    // holds.
    return int(animeKind() == QuizAnimeKind::score ? AbsoluteEstimate::Unit::score : AbsoluteEstimate::Unit::year);
}

QString QuizAnimeController::source() const
{
    if (!estimated() || !data().hit || !data().retrieved)
        return {};
    const QuizAnimeHit& hit = *data().hit;
    const bool score = animeKind() == QuizAnimeKind::score;
    // Only the value that the kind asks for counts: an entry with a year but no score still gets
    // this notice in a score question.
    if (score ? !hit.score.has_value() : !hit.year.has_value())
        return u"Keine Angabe bei MAL. Trage den Wert selbst ein."_s;
    return u"MAL: %1 · abgerufen am %2"_s.arg(score ? numberText(*hit.score, 3) : QString::number(*hit.year),
                                              data().retrieved->toLocalTime().toString(u"d.M.yyyy"_s));
}
