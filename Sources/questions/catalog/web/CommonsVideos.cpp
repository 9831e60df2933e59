/*
 * Searches the media archive for videos and passes on those that are free of conditions, in the
 * right format and not too long. One request brings the pages together with their licence data and
 * converted files. The search terms already narrow the results, yet Info::isUsable judges each
 * page again by its own metadata. What passes becomes a clip, in the order of the search results.
 */
#include "questions/catalog/web/CommonsVideos.h"

#include "questions/catalog/web/CatalogPlaces.h"

#include <QFileInfo>
#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

// Compared with the key of a converted file. isFreeVideo asks for the same ending in the address,
// so the two have to change together.
const QString videoFormat = u"360p.mpeg4.mov"_s;
constexpr double longest = 1800; // seconds

// One entry of the metadata: the value and where the archive has it from. The source matters for
// the licence alone.
struct Field {
    QString value;
    std::optional<QString> source;

    static const records::Description<Field>& description()
    {
        static const records::Description<Field> fields{
            records::field<&Field::value>("value"),
            records::field<&Field::source>("source"),
        };
        return fields;
    }
};

struct Metadata {
    std::optional<Field> license, shortName, address, attribution, restrictions, artist;

    static const records::Description<Metadata>& description()
    {
        static const records::Description<Metadata> fields{
            records::field<&Metadata::license>("License"),
            records::field<&Metadata::shortName>("LicenseShortName"),
            records::field<&Metadata::address>("LicenseUrl"),
            records::field<&Metadata::attribution>("AttributionRequired"),
            records::field<&Metadata::restrictions>("Restrictions"),
            records::field<&Metadata::artist>("Artist"),
        };
        return fields;
    }

    /// All that it says of the licence agrees that the video belongs to everybody.
    bool isFree() const
    {
        // A missing entry becomes an empty address, which has no scheme and so fails below.
        const QUrl deed(address.value_or(Field()).value);
        // Missing entries are not all alike: no word on restrictions passes as none, but no word
        // on attribution fails, since an empty text isn't "false". The licence must also come from
        // the named source, and its address must be one of three spellings of version 1.0, so a
        // deed in another language is refused.
        return license && license->source == u"commons-templates"_s && license->value == u"cc0"
               && shortName.value_or(Field()).value == u"CC0" && attribution.value_or(Field()).value == u"false"
               && restrictions.value_or(Field()).value.isEmpty()
               && (deed.scheme() == u"https" || deed.scheme() == u"http")
               && deed.host() == CatalogPlaces::current().creativeCommons.host()
               && (deed.path() == u"/publicdomain/zero/1.0" || deed.path() == u"/publicdomain/zero/1.0/"
                   || deed.path() == u"/publicdomain/zero/1.0/deed.en");
    }
    QString creator() const
    {
        static const QRegularExpression tags(u"<[^>]*>"_s);
        QString name = artist.value_or(Field()).value;
        // Artists come as HTML. A name that is missing or consists of nothing but tags and blanks
        // is replaced by that of the archive.
        name = name.remove(tags).replace(u"&amp;"_s, u"&"_s).simplified();
        return name.isEmpty() ? u"Wikimedia Commons"_s : name;
    }
};

struct Derivative {
    std::optional<QString> format;
    std::optional<QUrl> file;

    static const records::Description<Derivative>& description()
    {
        static const records::Description<Derivative> fields{
            records::field<&Derivative::format>("transcodekey"),
            records::field<&Derivative::file>("src"),
        };
        return fields;
    }
};

struct Info {
    std::optional<QString> type;
    std::optional<double> duration;
    std::optional<QUrl> page;
    std::optional<Metadata> metadata;
    std::optional<QList<Derivative>> derivatives;

    static const records::Description<Info>& description()
    {
        static const records::Description<Info> fields{
            records::field<&Info::type>("mediatype"),          records::field<&Info::duration>("duration"),
            records::field<&Info::page>("descriptionurl"),     records::field<&Info::metadata>("extmetadata"),
            records::field<&Info::derivatives>("derivatives"),
        };
        return fields;
    }

    /// The video in the one format that we take; nothing where it would come from elsewhere.
    QUrl file() const
    {
        for (const Derivative& derivative : derivatives.value_or(QList<Derivative>())) {
            if (derivative.format != videoFormat)
                continue;
            const QUrl address = derivative.file.value_or(QUrl());
            // The first file in the format decides. If its address is refused, later ones aren't
            // tried and the video counts as having none.
            return isFreeVideo(address) ? address : QUrl();
        }
        return {};
    }
    // Callers may read metadata and page without a check once this is true. An unknown duration
    // passes, while a known one must be above 0 and at most the limit: 1800 seconds pass, 1800.5
    // don't.
    bool isUsable() const
    {
        return type == u"VIDEO"_s && metadata && metadata->isFree() && page
               && liesOn(CatalogPlaces::current().commons, *page) && !file().isEmpty()
               && (!duration || (*duration > 0 && *duration <= longest));
    }
};

struct Page {
    qint64 id = 0;
    qint64 index = 0; ///< among the results
    QString title;    ///< "File:Name.webm"
    std::optional<QList<Info>> video;

    static const records::Description<Page>& description()
    {
        static const records::Description<Page> fields{
            records::field<&Page::id>("pageid"),
            records::field<&Page::index>("index"),
            records::field<&Page::title>("title"),
            records::field<&Page::video>("videoinfo"),
        };
        return fields;
    }
};

struct Query {
    std::optional<QList<Page>> pages;

    static const records::Description<Query>& description()
    {
        static const records::Description<Query> fields{records::field<&Query::pages>("pages")};
        return fields;
    }
};

struct Failure {
    QString code;

    static const records::Description<Failure>& description()
    {
        static const records::Description<Failure> fields{records::field<&Failure::code>("code")};
        return fields;
    }
};

struct Answer {
    std::optional<Failure> error;
    std::optional<Query> query;

    static const records::Description<Answer>& description()
    {
        static const records::Description<Answer> fields{
            records::field<&Answer::error>("error"),
            records::field<&Answer::query>("query"),
        };
        return fields;
    }
};

} // namespace

// An empty list means that nothing usable was found; failures come back as a problem instead.
QCoro::Task<CatalogResult<QList<QuizOpenClip>>> searchVideos(QString text, std::stop_token stopped)
{
    QList<QuizOpenClip> clips;
    if (text.trimmed().isEmpty())
        co_return clips;
    // The blank in front separates it from the filter before it, as the parts are simply joined.
    const QString licence = u" haswbstatement:P275=Q6938433"_s; // given to everybody
    // The limit of 20 applies before the checks below, so there may be fewer clips, or none,
    // although the archive has more.
    const QUrl address = catalogAddress(CatalogPlaces::current().commons, u"/w/api.php"_s,
                                        {{u"action"_s, u"query"_s},
                                         {u"format"_s, u"json"_s},
                                         {u"formatversion"_s, u"2"_s},
                                         {u"generator"_s, u"search"_s},
                                         {u"gsrnamespace"_s, u"6"_s},
                                         {u"gsrlimit"_s, u"20"_s},
                                         {u"gsrsearch"_s, text.trimmed() + u" filetype:video"_s + licence},
                                         {u"prop"_s, u"videoinfo"_s},
                                         {u"viprop"_s, u"url|size|mediatype|extmetadata|derivatives"_s}});
    auto asking = QuizCatalogHTTP::shared().get<Answer>(address, stopped);
    const auto answer = co_await asking;
    if (!answer)
        co_return tl::unexpected(answer.error());
    // A request can succeed and still carry an error in its answer. Without this it would look
    // like a search without results. The code itself isn't passed on.
    if (answer->error)
        co_return tl::unexpected(CatalogProblem::unavailable);

    // An answer without a query or without pages is an empty result, not a failure.
    QList<Page> pages = answer->query.value_or(Query()).pages.value_or(QList<Page>());
    // The index holds the rank in the search, which the order of the pages need not follow. Pages
    // with equal ones stay as they came.
    std::stable_sort(pages.begin(), pages.end(), [](const Page& a, const Page& b) { return a.index < b.index; });
    for (const Page& page : pages) {
        // A page without video details gives a default Info, which has no type and is therefore
        // not usable.
        const Info info = page.video.value_or(QList<Info>()).value(0);
        // Must come before the metadata and the page are read, which are optional. For the title,
        // mid(5) takes off "File:" and the base name loses just the last ending: "File:A.b.webm"
        // becomes "A.b".
        if (info.isUsable())
            clips.append({u"commons:%1"_s.arg(page.id), QFileInfo(page.title.mid(5)).completeBaseName(),
                          info.metadata->creator(), *info.page, info.file(), info.duration});
    }
    co_return clips;
}
