/*
 * Collects the opening and ending songs of a show from up to three places, asked one after another
 * until one of them lists something. The theme catalogue comes first, as it alone yields addresses
 * of audio; it needs two requests, one to find its own name for the show and one for the songs.
 * Then the page of the show is read, and last the lines of the service behind it, both through the
 * parsers that make songs of text. A failure of the first two places just leads on, and a stop is
 * checked before moving to the next place.
 */
#include "questions/catalog/web/QuizAnimeThemes.h"

#include "questions/catalog/web/CatalogPlaces.h"

#include <QFileInfo>
#include <QSet>

using namespace Qt::StringLiterals;

namespace {

// Used twice and in the same spelling: as the filter of the request and to check the resources
// that come back.
const QString site = u"MyAnimeList"_s;

/// Where the theme catalogue has a show of another one.
namespace lookup {

struct Anime {
    QString slug;

    static const records::Description<Anime>& description()
    {
        static const records::Description<Anime> fields{records::field<&Anime::slug>("slug")};
        return fields;
    }
};

// Ties the id that a show has on another site to the shows of the theme catalogue.
struct Resource {
    QString site;
    std::optional<qint64> id;
    std::optional<QList<Anime>> anime;

    static const records::Description<Resource>& description()
    {
        static const records::Description<Resource> fields{
            records::field<&Resource::site>("site"),
            records::field<&Resource::id>("external_id"),
            records::field<&Resource::anime>("anime"),
        };
        return fields;
    }
};

struct Answer {
    QList<Resource> resources;

    static const records::Description<Answer>& description()
    {
        static const records::Description<Answer> fields{records::field<&Answer::resources>("resources")};
        return fields;
    }

    // Site and id are compared again although the request filters by them, since the same number
    // may stand for another show elsewhere. A resource without a show is passed over, and an empty
    // text means that there is no match.
    QString slug(qint64 malID) const
    {
        for (const Resource& resource : resources)
            if (resource.site == ::site && resource.id == malID && resource.anime && !resource.anime->isEmpty())
                return resource.anime->first().slug;
        return {};
    }
};

} // namespace lookup

/// What it tells of a show.
namespace detail {

struct Audio {
    std::optional<QString> link;

    static const records::Description<Audio>& description()
    {
        static const records::Description<Audio> fields{records::field<&Audio::link>("link")};
        return fields;
    }
};

struct Video {
    std::optional<Audio> audio;

    static const records::Description<Video>& description()
    {
        static const records::Description<Video> fields{records::field<&Video::audio>("audio")};
        return fields;
    }
};

struct Entry {
    std::optional<QList<Video>> videos;

    static const records::Description<Entry>& description()
    {
        static const records::Description<Entry> fields{records::field<&Entry::videos>("videos")};
        return fields;
    }
};

struct Artist {
    QString name;

    static const records::Description<Artist>& description()
    {
        static const records::Description<Artist> fields{records::field<&Artist::name>("name")};
        return fields;
    }
};

struct Song {
    std::optional<QString> title;
    std::optional<QList<Artist>> artists;

    static const records::Description<Song>& description()
    {
        static const records::Description<Song> fields{
            records::field<&Song::title>("title"),
            records::field<&Song::artists>("artists"),
        };
        return fields;
    }
};

struct Theme {
    std::optional<QString> type; ///< "OP" or "ED"
    std::optional<qint64> sequence;
    std::optional<Song> song;
    std::optional<QList<Entry>> entries;

    static const records::Description<Theme>& description()
    {
        static const records::Description<Theme> fields{
            records::field<&Theme::type>("type"),
            records::field<&Theme::sequence>("sequence"),
            records::field<&Theme::song>("song"),
            records::field<&Theme::entries>("animethemeentries"),
        };
        return fields;
    }

    // Trimmed, so a title of blanks counts as missing in isUsable.
    QString title() const { return song.value_or(Song()).title.value_or(QString()).trimmed(); }
    // Guarantees that type and sequence are there, which themes() then reads without a check. A
    // missing sequence is taken as 0 and fails.
    bool isUsable() const
    {
        return (type == u"OP"_s || type == u"ED"_s) && sequence.value_or(0) >= 1 && !title().isEmpty();
    }
    QString artists() const
    {
        QStringList names;
        for (const Artist& artist : song.value_or(Song()).artists.value_or(QList<Artist>()))
            names.append(artist.name);
        return names.join(u", "_s);
    }
    // Defined further down, after isPlayable, which it needs.
    QList<QUrl> audio() const;
};

struct Anime {
    QList<Theme> themes;

    static const records::Description<Anime>& description()
    {
        static const records::Description<Anime> fields{records::field<&Anime::themes>("animethemes")};
        return fields;
    }
};

struct Answer {
    Anime anime;

    static const records::Description<Answer>& description()
    {
        static const records::Description<Answer> fields{records::field<&Answer::anime>("anime")};
        return fields;
    }
};

// The ending is compared in lower case and without its dot: "a.OGG" passes, "a.webm" doesn't.
bool isPlayable(const QUrl& address)
{
    static const QSet<QString> formats{u"ogg"_s, u"m4a"_s, u"mp3"_s, u"aac"_s, u"opus"_s, u"wav"_s};
    return liesOn(CatalogPlaces::current().animeThemesAudio, address)
           && formats.contains(QFileInfo(address.path()).suffix().toLower());
}

// Flattens the videos of all entries into one list. Videos may share their audio, so an address is
// kept once, where it came first. A missing link becomes an empty address, which isPlayable
// refuses.
QList<QUrl> Theme::audio() const
{
    QList<QUrl> addresses;
    for (const Entry& entry : entries.value_or(QList<Entry>()))
        for (const Video& video : entry.videos.value_or(QList<Video>())) {
            const QUrl address(video.audio.value_or(Audio()).link.value_or(QString()));
            if (isPlayable(address) && !addresses.contains(address))
                addresses.append(address);
        }
    return addresses;
}

} // namespace detail

/// The lines of both kinds, from the service behind the anime catalogue.
struct Themes {
    QList<QString> openings;
    QList<QString> endings;

    static const records::Description<Themes>& description()
    {
        static const records::Description<Themes> fields{
            records::field<&Themes::openings>("openings"),
            records::field<&Themes::endings>("endings"),
        };
        return fields;
    }
};

// The envelope around the two lists, which the service puts under "data".
struct Lines {
    Themes data;

    static const records::Description<Lines>& description()
    {
        static const records::Description<Lines> fields{records::field<&Lines::data>("data")};
        return fields;
    }
};

/// From the theme catalogue, the only one that has something to hear. Empty when it doesn't know the show.
QCoro::Task<CatalogResult<QList<QuizAnimeSong>>> themes(qint64 malID, std::stop_token stopped)
{
    QuizCatalogHTTP& web = QuizCatalogHTTP::shared();
    const QUrl& server = CatalogPlaces::current().animeThemes;
    auto looking = web.get<lookup::Answer>(catalogAddress(server, u"/resource"_s,
                                                          {{u"filter[site]"_s, site},
                                                           {u"filter[external_id]"_s, QString::number(malID)},
                                                           {u"include"_s, u"anime"_s}}),
                                           stopped);
    const auto found = co_await looking;
    if (!found)
        co_return tl::unexpected(found.error());
    QList<QuizAnimeSong> songs;
    const QString slug = found->slug(malID);
    // An unknown show is a success without songs, so that the caller goes on to the next place.
    if (slug.isEmpty())
        co_return songs;

    // Names the nested records that Theme reads: the artists of the song and, through entries and
    // videos, the audio.
    const QString parts = u"animethemes.song.artists,animethemes.animethemeentries.videos.audio"_s;
    // catalogAddress expects an encoded path. A slash within the name would otherwise begin a new
    // part of it.
    const QString path = u"/anime/"_s + QString::fromLatin1(QUrl::toPercentEncoding(slug));
    auto asking = web.get<detail::Answer>(catalogAddress(server, path, {{u"include"_s, parts}}), stopped);
    const auto answer = co_await asking;
    if (!answer)
        co_return tl::unexpected(answer.error());
    QSet<QString> known;
    for (const detail::Theme& theme : answer->anime.themes) {
        if (!theme.isUsable())
            continue;
        // Made of show, kind and number, as in 5:OP1. A second theme with the same three is
        // dropped, even if its title differs. Songs read from lines have a further part in their
        // id, so the two forms don't meet.
        const QString id = u"%1:%2%3"_s.arg(malID).arg(*theme.type).arg(*theme.sequence);
        if (known.contains(id))
            continue;
        known.insert(id);
        songs.append({id, theme.type == u"ED"_s, *theme.sequence, theme.title(), theme.artists(), theme.audio()});
    }
    // False sorts before true, which puts openings ahead of endings and orders both by number:
    // OP1, OP2, ED1.
    std::stable_sort(songs.begin(), songs.end(), [](const QuizAnimeSong& a, const QuizAnimeSong& b) {
        return std::pair(a.ending, a.number) < std::pair(b.ending, b.number);
    });
    co_return songs;
}

} // namespace

QCoro::Task<CatalogResult<QList<QuizAnimeSong>>> QuizAnimeThemes::songs(qint64 malID, std::stop_token stopped)
{
    // No request is made for a number that can't be an id.
    if (malID <= 0)
        co_return QList<QuizAnimeSong>();
    auto asking = themes(malID, stopped);
    const auto heard = co_await asking;
    // Songs end the search here. A failure and an empty list are treated alike and lead to the
    // page of the show.
    if (stopped.stop_requested() || (heard && !heard->isEmpty()))
        co_return heard;

    QuizCatalogHTTP& web = QuizCatalogHTTP::shared();
    const CatalogPlaces& places = CatalogPlaces::current();
    auto opening = web.html(catalogAddress(places.myAnimeList, u"/anime/%1"_s.arg(malID)), stopped);
    const auto page = co_await opening;
    // A page that couldn't be fetched counts as one without songs, so its error goes no further.
    const QList<QuizAnimeSong> listed = page ? songsOfPage(*page, malID) : QList<QuizAnimeSong>();
    if (stopped.stop_requested() || !listed.isEmpty())
        co_return listed;

    auto reading = web.get<Lines>(catalogAddress(places.jikan, u"/v4/anime/%1/themes"_s.arg(malID)), stopped);
    const auto lines = co_await reading;
    // Nothing is left to ask, so this error, unlike the earlier ones, reaches the caller.
    if (!lines)
        co_return tl::unexpected(lines.error());
    // Both lists are numbered from their own start. The ids still differ, because they contain OP
    // or ED.
    co_return songsOfLines(lines->data.openings, malID, false) + songsOfLines(lines->data.endings, malID, true);
}
