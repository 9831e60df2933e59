#include "questions/catalog/web/QuizWikidata.h"

#include "questions/catalog/web/CatalogAnswers.h"
#include "questions/catalog/web/CatalogPlaces.h"
#include "questions/catalog/web/WikidataEntity.h"

using namespace Qt::StringLiterals;

namespace {

using Entities = std::map<QString, WikidataEntity>;

constexpr qsizetype longestQuery = 500; // bytes that Wikidata takes
constexpr qsizetype mostNames = 50;     // entities that it tells of at once

struct Hit {
    QString id;

    static const records::Description<Hit>& description()
    {
        static const records::Description<Hit> fields{records::field<&Hit::id>("id")};
        return fields;
    }
};

struct Hits {
    QList<Hit> search;

    static const records::Description<Hits>& description()
    {
        static const records::Description<Hits> fields{records::field<&Hits::search>("search")};
        return fields;
    }
};

struct FoundEntities {
    Entities entities;

    static const records::Description<FoundEntities>& description()
    {
        static const records::Description<FoundEntities> fields{records::field<&FoundEntities::entities>("entities")};
        return fields;
    }
};

/// Its query is sorted, so that the same question always has the same address.
QUrl address(std::map<QString, QString> query)
{
    query.insert({{u"format"_s, u"json"_s}, {u"formatversion"_s, u"2"_s}});
    return catalogAddress(CatalogPlaces::current().wikidata, u"/w/api.php"_s, {query.begin(), query.end()});
}

QCoro::Task<CatalogResult<Entities>> entities(QStringList ids, QString parts, std::stop_token stopped)
{
    if (ids.isEmpty())
        co_return Entities();
    auto asking = QuizCatalogHTTP::shared().get<FoundEntities>(address({{u"action"_s, u"wbgetentities"_s},
                                                                        {u"ids"_s, ids.join(u'|')},
                                                                        {u"languages"_s, u"de|en"_s},
                                                                        {u"props"_s, parts}}),
                                                               stopped);
    auto answer = co_await asking;
    if (!answer)
        co_return tl::unexpected(answer.error());
    co_return std::move(answer->entities);
}

bool matches(const WikidataEntity& entity, bool music) { return music ? entity.isSong() : entity.isFilm(); }

/// The names of those that have one.
QList<QString> names(const QList<QString>& ids, const Entities& entities)
{
    QList<QString> names;
    for (const QString& id : ids)
        if (const auto entity = entities.find(id); entity != entities.end())
            if (const auto name = entity->second.name())
                names.append(*name);
    return distinct(names);
}

QList<QString> characters(const WikidataEntity::Statement& part)
{
    QList<QString> ids;
    for (const WikidataEntity::Snak& character : part.qualifiers.character)
        if (const auto id = character.id())
            ids.append(*id);
    return ids;
}

QList<QuizCredit> credits(const WikidataEntity::Statements& cast, const Entities& entities)
{
    QList<QuizCredit> credits;
    for (const WikidataEntity::Statement& part : cast) {
        const QList<QString> person = names({part.mainsnak.id().value_or(QString())}, entities);
        if (person.isEmpty())
            continue;
        QList<QString> roles;
        for (const WikidataEntity::Snak& name : part.qualifiers.characterName)
            if (name.datavalue && !name.datavalue->value.plain.isEmpty())
                roles.append(name.datavalue->value.plain);
        roles = roles.isEmpty() ? names(characters(part), entities) : distinct(roles);
        credits.append({person.first(), roles.join(u" / "_s)});
    }
    return distinct(credits);
}

/// All whose names are needed to tell of a film or a song.
struct People {
    QList<QString> artists, directors, composers, genres;
    WikidataEntity::Statements cast;

    People(const WikidataEntity& entity, bool music) : genres(WikidataEntity::ids(entity.claims.genre, 5))
    {
        if (music) {
            artists = WikidataEntity::ids(entity.claims.performer, 12);
            return;
        }
        directors = WikidataEntity::ids(entity.claims.director, 5);
        composers = WikidataEntity::ids(entity.claims.composer, 5);
        cast = entity.claims.cast.mid(0, 30);
    }
    /// The most important ones first.
    QStringList ids() const
    {
        QList<QString> all = artists + directors + composers + WikidataEntity::ids(cast) + genres;
        for (const WikidataEntity::Statement& part : cast)
            all += characters(part);
        return distinct(all).mid(0, mostNames);
    }
};

} // namespace

QCoro::Task<CatalogResult<QList<QuizCatalogItem>>> QuizWikidata::search(QString text, bool music,
                                                                        std::stop_token stopped)
{
    const QString wanted = text.trimmed();
    QList<QuizCatalogItem> items;
    if (wanted.isEmpty() || wanted.toUtf8().size() > longestQuery)
        co_return items;
    auto searching = QuizCatalogHTTP::shared().get<Hits>(address({{u"action"_s, u"wbsearchentities"_s},
                                                                  {u"search"_s, wanted},
                                                                  {u"language"_s, u"de"_s},
                                                                  {u"uselang"_s, u"de"_s},
                                                                  {u"limit"_s, u"8"_s}}),
                                                         stopped);
    const auto hits = co_await searching;
    if (!hits)
        co_return tl::unexpected(hits.error());
    QList<QString> ids;
    for (const Hit& hit : hits->search)
        ids.append(hit.id);
    ids = distinct(ids);

    auto asking = entities(ids, u"labels|descriptions|claims"_s, stopped);
    const auto found = co_await asking;
    if (!found)
        co_return tl::unexpected(found.error());
    for (const QString& id : ids) {
        const auto entity = found->find(id);
        if (entity == found->end() || !matches(entity->second, music) || !entity->second.name())
            continue;
        items.append({.id = id,
                      .title = *entity->second.name(),
                      .note = WikidataEntity::preferred(entity->second.descriptions).value_or(QString()),
                      .page = catalogAddress(CatalogPlaces::current().wikidata,
                                             u"/wiki/"_s + QString::fromLatin1(QUrl::toPercentEncoding(id))),
                      .year = entity->second.year()});
    }
    co_return items;
}

QCoro::Task<CatalogResult<QuizCatalogItem>> QuizWikidata::details(QuizCatalogItem item, bool music,
                                                                  std::stop_token stopped)
{
    auto asking = entities({item.id}, u"labels|aliases|claims"_s, stopped);
    const auto found = co_await asking;
    if (!found)
        co_return tl::unexpected(found.error());
    const auto place = found->find(item.id);
    if (place == found->end() || !matches(place->second, music))
        co_return tl::unexpected(CatalogProblem::unavailable);
    const WikidataEntity& entity = place->second;

    const People people(entity, music);
    auto naming = entities(people.ids(), u"labels"_s, stopped);
    const auto known = co_await naming;
    if (!known)
        co_return tl::unexpected(known.error());

    item.title = entity.name().value_or(item.title);
    item.aliases = entity.otherNames(item.title);
    item.year = entity.year() ? entity.year() : item.year;
    item.minutes = music ? std::nullopt : entity.minutes();
    item.directors = names(people.directors, *known);
    item.composers = names(people.composers, *known);
    item.cast = credits(people.cast, *known);
    item.artists = names(people.artists, *known);
    item.genres = names(people.genres, *known);
    item.albums.clear();
    if (!music)
        co_return item;

    const QList<QString> around =
        distinct(WikidataEntity::ids(entity.claims.partOf) + WikidataEntity::ids(entity.claims.publishedIn)).mid(0, 5);
    auto collecting = entities(around, u"labels|claims"_s, stopped);
    auto albums = co_await collecting;
    if (!albums)
        co_return tl::unexpected(albums.error());
    std::erase_if(*albums, [](const auto& entry) { return !entry.second.isAlbum(); });
    item.albums = names(around, *albums);
    co_return item;
}
