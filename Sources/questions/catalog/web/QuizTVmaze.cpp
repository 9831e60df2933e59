#include "questions/catalog/web/QuizTVmaze.h"

#include "questions/catalog/web/CatalogAnswers.h"
#include "questions/catalog/web/CatalogPlaces.h"

using namespace Qt::StringLiterals;

namespace {

struct Show {
    qint64 id = 0;
    QUrl url;
    QString name;
    std::optional<QString> premiered; ///< a date
    QList<QString> genres;
    std::optional<QString> language;

    static const records::Description<Show>& description()
    {
        static const records::Description<Show> fields{
            records::field<&Show::id>("id"),         records::field<&Show::url>("url"),
            records::field<&Show::name>("name"),     records::field<&Show::premiered>("premiered"),
            records::field<&Show::genres>("genres"), records::field<&Show::language>("language"),
        };
        return fields;
    }
};

struct Match {
    Show show;

    static const records::Description<Match>& description()
    {
        static const records::Description<Match> fields{records::field<&Match::show>("show")};
        return fields;
    }
};

struct Named {
    QString name;

    static const records::Description<Named>& description()
    {
        static const records::Description<Named> fields{records::field<&Named::name>("name")};
        return fields;
    }
};

struct Part {
    Named person;
    Named character;

    static const records::Description<Part>& description()
    {
        static const records::Description<Part> fields{
            records::field<&Part::person>("person"),
            records::field<&Part::character>("character"),
        };
        return fields;
    }
};

QuizCatalogItem itemOf(const Show& show)
{
    const auto year = yearOf(show.premiered);
    const QString note =
        noteOf({year ? QString::number(*year) : QString(), show.language.value_or(QString()), show.genres.value(0)});
    return {.id = QString::number(show.id),
            .title = show.name,
            .note = note,
            .page = show.url,
            .year = year,
            .genres = show.genres};
}

} // namespace

QCoro::Task<CatalogResult<QList<QuizCatalogItem>>> QuizTVmaze::search(QString text, std::stop_token stopped)
{
    const CatalogPlaces& places = CatalogPlaces::current();
    auto asking = QuizCatalogHTTP::shared().get<QList<Match>>(
        catalogAddress(places.tvmazeAnswers, u"/search/shows"_s, {{u"q"_s, text}}), stopped);
    const auto matches = co_await asking;
    if (!matches)
        co_return tl::unexpected(matches.error());
    QList<QuizCatalogItem> items;
    for (const Match& match : *matches)
        if (liesOn(places.tvmaze, match.show.url))
            items.append(itemOf(match.show));
    co_return items;
}

QCoro::Task<CatalogResult<QuizCatalogItem>> QuizTVmaze::details(QuizCatalogItem item, std::stop_token stopped)
{
    bool isNumber = false;
    const qint64 id = item.id.toLongLong(&isNumber);
    if (!isNumber)
        co_return tl::unexpected(CatalogProblem::unavailable);
    auto asking = QuizCatalogHTTP::shared().get<QList<Part>>(
        catalogAddress(CatalogPlaces::current().tvmazeAnswers, u"/shows/%1/cast"_s.arg(id)), stopped);
    const auto cast = co_await asking;
    if (!cast)
        co_return tl::unexpected(cast.error());
    item.cast.clear();
    for (const Part& part : *cast)
        item.cast.append({part.person.name, part.character.name});
    co_return item;
}
