/*
 * Finds anime, manga or characters for a typed text by asking two web services in turn and
 * bringing their different answers into one form of hit. The site's own suggestions are asked
 * first, and an answer from there is final even when nothing in it fits. A failed request leads on
 * to the second service, unless the caller has asked to stop. The records mirror the JSON of the
 * two services, with description() tying keys to members, and the hitOf beside them makes the
 * common hit. The scope runs through all of it: it shapes both requests, is kept in the hit and
 * later leads to the page.
 */
#include "questions/catalog/web/AnimeSearch.h"

#include "questions/catalog/web/CatalogAnswers.h"
#include "questions/catalog/web/CatalogPlaces.h"

using namespace Qt::StringLiterals;

namespace {

// Ends the collecting from the first service and goes to the second one as its limit, where the
// answer isn't counted again.
constexpr qsizetype mostHits = 10;

/// What the search field of the catalogue's own site offers while somebody types.
namespace offered {

struct Payload {
    std::optional<QString> mediaType;
    std::optional<qint64> startYear;
    std::optional<QString> score; ///< a number as text, or "N/A"
    std::optional<QList<QString>> relatedWorks;

    static const records::Description<Payload>& description()
    {
        static const records::Description<Payload> fields{
            records::field<&Payload::mediaType>("media_type"),
            records::field<&Payload::startYear>("start_year"),
            records::field<&Payload::score>("score"),
            records::field<&Payload::relatedWorks>("related_works"),
        };
        return fields;
    }
};

struct Item {
    qint64 id = 0;
    QString name;
    std::optional<Payload> payload;

    static const records::Description<Item>& description()
    {
        static const records::Description<Item> fields{
            records::field<&Item::id>("id"),
            records::field<&Item::name>("name"),
            records::field<&Item::payload>("payload"),
        };
        return fields;
    }
};

struct Category {
    QString type;
    QList<Item> items;

    static const records::Description<Category>& description()
    {
        static const records::Description<Category> fields{
            records::field<&Category::type>("type"),
            records::field<&Category::items>("items"),
        };
        return fields;
    }
};

struct Answer {
    QList<Category> categories;

    static const records::Description<Answer>& description()
    {
        static const records::Description<Answer> fields{records::field<&Answer::categories>("categories")};
        return fields;
    }
};

// A missing payload is read as an empty one, so an item with no more than an id and a name still
// becomes a hit. The first related work is preferred as the note, and the media type stands in
// where there is none.
QuizAnimeHit hitOf(const Item& item, QuizAnimeScope scope)
{
    const Payload payload = item.payload.value_or(Payload());
    const QList<QString> works = payload.relatedWorks.value_or(QList<QString>());
    bool isNumber = false;
    const double score = payload.score.value_or(QString()).toDouble(&isNumber);
    const bool padded = payload.score && payload.score->trimmed() != *payload.score;
    return {.id = item.id,
            .scope = scope,
            .title = item.name,
            .note = works.isEmpty() ? payload.mediaType.value_or(QString()) : works.first(),
            .year = payload.startYear,
            .score = isNumber && !padded ? std::optional(score) : std::nullopt};
}

} // namespace offered

/// What the service behind it finds, which is asked when the site doesn't answer.
namespace found {

struct Dates {
    std::optional<QString> from;

    static const records::Description<Dates>& description()
    {
        static const records::Description<Dates> fields{records::field<&Dates::from>("from")};
        return fields;
    }
};

struct Item {
    qint64 id = 0;
    std::optional<QString> title;
    std::optional<QString> name;
    std::optional<QString> type;
    std::optional<double> score;
    std::optional<qint64> year;
    std::optional<Dates> published;
    std::optional<Dates> aired;

    static const records::Description<Item>& description()
    {
        static const records::Description<Item> fields{
            records::field<&Item::id>("mal_id"),           records::field<&Item::title>("title"),
            records::field<&Item::name>("name"),           records::field<&Item::type>("type"),
            records::field<&Item::score>("score"),         records::field<&Item::year>("year"),
            records::field<&Item::published>("published"), records::field<&Item::aired>("aired"),
        };
        return fields;
    }
};

struct Answer {
    QList<Item> data;

    static const records::Description<Answer>& description()
    {
        static const records::Description<Answer> fields{records::field<&Answer::data>("data")};
        return fields;
    }
};

// The title wins over the name. With neither the hit would have an empty title, so searchAnime
// leaves such items out before it calls this.
QuizAnimeHit hitOf(const Item& item, QuizAnimeScope scope)
{
    // The year is taken from the item itself, then from the start of airing, then from that of
    // publishing. Publishing counts only where airing has no start at all; one that doesn't begin
    // with a number ends in no year.
    const auto aired = item.aired.value_or(Dates()).from;
    return {.id = item.id,
            .scope = scope,
            .title = item.title ? *item.title : item.name.value_or(QString()),
            .note = item.type.value_or(QString()),
            .year = item.year ? item.year : yearOf(aired ? aired : item.published.value_or(Dates()).from),
            .score = item.score};
}

} // namespace found

QString nameOf(QuizAnimeScope scope) { return records::textOf(scope); }

} // namespace

// The text and the stop token are taken by value, because the coroutine needs them after it was
// suspended, when a caller's own may be gone.
QCoro::Task<CatalogResult<QList<QuizAnimeHit>>> searchAnime(QString text, QuizAnimeScope scope, std::stop_token stopped)
{
    const QString wanted = text.trimmed();
    QList<QuizAnimeHit> hits;
    // Blank text is answered with an empty list and without a request.
    if (wanted.isEmpty())
        co_return hits;
    QuizCatalogHTTP& web = QuizCatalogHTTP::shared();
    const CatalogPlaces& places = CatalogPlaces::current();

    auto asking = web.get<offered::Answer>(catalogAddress(places.myAnimeList, u"/search/prefix.json"_s,
                                                          {{u"type"_s, nameOf(scope)}, {u"keyword"_s, wanted}}),
                                           stopped);
    const auto offer = co_await asking;
    if (offer) {
        // Only the category of the wanted scope counts, as its items are all marked with that
        // scope. Once the list is full the loops run on without adding.
        for (const offered::Category& category : offer->categories)
            for (const offered::Item& item : category.items)
                if (category.type == nameOf(scope) && hits.size() < mostHits)
                    hits.append(offered::hitOf(item, scope));
        co_return hits;
    }
    // Without this a search that was called off would still start its second request.
    if (stopped.stop_requested())
        co_return tl::unexpected(offer.error());

    // Characters have a plural in this path, /v4/characters; the other scopes go in under the name
    // that the first service gets too.
    const QString path = u"/v4/"_s + (scope == QuizAnimeScope::character ? u"characters"_s : nameOf(scope));
    auto searching = web.get<found::Answer>(
        catalogAddress(places.jikan, path,
                       {{u"q"_s, wanted}, {u"sfw"_s, u"true"_s}, {u"limit"_s, QString::number(mostHits)}}),
        stopped);
    const auto answer = co_await searching;
    // The caller learns of the second failure; that of the first service is dropped.
    if (!answer)
        co_return tl::unexpected(answer.error());
    for (const found::Item& item : answer->data)
        if (item.title || item.name)
            hits.append(found::hitOf(item, scope));
    co_return hits;
}

// Needs just the scope and the id, so hits of both services lead to a page of the same site.
QUrl pageOf(const QuizAnimeHit& hit)
{
    return catalogAddress(CatalogPlaces::current().myAnimeList, u"/%1/%2"_s.arg(nameOf(hit.scope)).arg(hit.id));
}

QString label(QuizAnimeScope scope)
{
    switch (scope) {
    case QuizAnimeScope::manga: return u"Manga"_s;
    case QuizAnimeScope::character: return u"Charakter"_s;
    // Leaves the switch for the last return, which thereby also covers a value outside the
    // enumerators.
    case QuizAnimeScope::anime: break;
    }
    return u"Anime"_s;
}
