/*
 * Runs the searches of series, films, songs, anime, videos and themes against a local server with
 * prepared answers. A test registers answers under a part of the address, waits for the lookup to
 * finish, then checks the items it made and often the exact request that was sent. An address
 * without an answer counts as a catalogue that fails, which several tests use to make a lookup
 * move on to its next source. One test needs no server and only reads lines of text.
 */
#include "questions/catalog/web/AnimeSearch.h"
#include "questions/catalog/web/CommonsVideos.h"
#include "questions/catalog/web/QuizAnimeThemes.h"
#include "questions/catalog/web/QuizThemePreview.h"
#include "questions/catalog/web/QuizTVmaze.h"
#include "questions/catalog/web/QuizWikidata.h"

#include "support/CatalogServer.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

// Holds the server that the lookups of a test talk to, and turns their tasks into plain values.
class CatalogLookups : public Test
{
protected:
    template <class T>
    static T done(QCoro::Task<CatalogResult<T>> task)
    {
        // Waits until the task is finished. A failure is recorded with its sentence, but an empty
        // value is returned, so the test goes on without reading a result that is not there.
        // Before indexing into a list, a test therefore needs an ASSERT on its contents.
        const CatalogResult<T> result = QCoro::waitFor(std::move(task));
        EXPECT_TRUE(result) << (result ? "" : sentence(result.error()).toStdString());
        return result.value_or(T());
    }
    static std::optional<CatalogProblem> problem(const CatalogResult<QList<QuizCatalogItem>>& result)
    {
        // No value means that the search succeeded, even if it found nothing.
        return result ? std::nullopt : std::optional(result.error());
    }
    // The space after the address is the one before the HTTP version. It makes the check cover the
    // address to its end, so an extra parameter there would fail.
    bool asked(const QByteArray& request) const { return web.server.asked.contains("GET " + request + ' '); }
    auto searchSeries(const QString& text = u"x"_s) { return QCoro::waitFor(QuizTVmaze::search(text)); }

    CatalogServer web;
};

QStringList titles(const auto& found)
{
    QStringList titles;
    for (const auto& item : found)
        titles.append(item.title);
    return titles;
}

/// A claim of Wikidata that names another entity.
QByteArray claim(const char* id, const char* rest = "")
{
    // The three braces close the value, the datavalue and the mainsnak. What is passed as rest
    // therefore becomes a sibling of the mainsnak, such as qualifiers, and has to begin with a
    // comma.
    return QByteArray(R"({"rank":"normal","mainsnak":{"datavalue":{"value":{"id":")") + id + "\"}}}" + rest + "}";
}

TEST_F(CatalogLookups, Client_EveryKindOfAnswer_IsToldApart)
{
    // Each search text picks one kind of answer. "missing" is not registered at all, "broken" is
    // JSON that stops early, "odd" is a show without a name and "enormous" is one byte more than 5
    // MiB. Only the status 429 is told apart from these, as a limit.
    web.answer(u"limited"_s, {}, "429 Too Many Requests");
    web.answer(u"broken"_s, "[{");
    web.answer(u"odd"_s, R"([{"show":{"id":1}}])");
    web.answer(u"enormous"_s, QByteArray(5 * 1024 * 1024 + 1, ' '));
    web.answer(u"none"_s, "[]");
    EXPECT_EQ(problem(searchSeries(u"limited"_s)), CatalogProblem::limited);
    for (const QString& text : {u"missing"_s, u"broken"_s, u"odd"_s, u"enormous"_s})
        EXPECT_EQ(problem(searchSeries(text)), CatalogProblem::unavailable) << text.toStdString();

    // Counting from here leaves out the requests of the searches above. Two equal searches may add
    // only one.
    const qsizetype before = web.requests();
    EXPECT_EQ(problem(searchSeries(u"none"_s)), std::nullopt);
    EXPECT_EQ(problem(searchSeries(u"none"_s)), std::nullopt);
    EXPECT_EQ(web.requests(), before + 1) << "the answer is remembered";

    web.server.close();
    // The text has to be a new one: a search made before could be answered from memory although
    // the server is closed.
    EXPECT_EQ(problem(searchSeries(u"gone"_s)), CatalogProblem::unavailable);
}

TEST_F(CatalogLookups, Client_ClockThatIsWrong_IsToldFromACatalogueThatIsNotThere)
{
    web.server.loseTrust();
    // A closed server gives unavailable in the test above; lost trust has to stay a problem of its
    // own.
    EXPECT_EQ(problem(searchSeries()), CatalogProblem::untrusted);
}

TEST_F(CatalogLookups, Series_SearchedWithAPlusSign_ThenWithTheirCast)
{
    // The second show has a plain http address and no date or language, and is not among the
    // titles expected below.
    web.answer(u"/search/shows"_s, R"([
        {"show":{"id":7,"url":"https://localhost/shows/7","name":"Elbe","premiered":"2011-04-17","genres":["Drama","Krimi"],
                 "language":"German","rating":{}}},
        {"show":{"id":8,"url":"http://localhost/shows/8","name":"Unsicher","premiered":null,"genres":[],"language":null}}])");
    web.answer(u"/shows/7/cast"_s, R"([{"person":{"name":"Ada"},"character":{"name":"Kapitän"}}])");
    const auto found = done(QuizTVmaze::search(u"1+1 & 50%25"_s));
    // The plus sign has to go out as %2B, because a bare one in a query can be read as a space.
    // The percent sign is encoded as well, so the typed "%25" becomes "%2525".
    EXPECT_TRUE(web.server.asked.contains("q=1%2B1%20%26%2050%2525")) << web.server.asked.toStdString();
    ASSERT_EQ(titles(found), QStringList{u"Elbe"_s});
    // The note takes the year of the date, the language and the first genre only; "Krimi" is left
    // out.
    EXPECT_EQ(found[0].note, u"2011 · German · Drama"_s);
    const auto item = done(QuizTVmaze::details(found[0]));
    EXPECT_EQ(item.cast, (QList<QuizCredit>{{u"Ada"_s, u"Kapitän"_s}}));
}

TEST_F(CatalogLookups, Film_SearchedAndCompleted_HasItsPeopleAndEarliestYear)
{
    // Q1 is found twice, but the request that follows asks for "Q1|Q2|Q3", each once and in the
    // order found.
    web.answer(u"wbsearchentities"_s, R"({"search":[{"id":"Q1"},{"id":"Q2"},{"id":"Q1"},{"id":"Q3"}]})");
    // These members describe the film for both the search and the details. P999 holds a text where
    // the other claims hold lists, and must not spoil the reading of the rest.
    const QByteArray film =
        R"("labels":{"de":{"value":"Der Fluss"},"en":{"value":"The River"}},
        "descriptions":{"en":{"value":"a film"}},"aliases":{"de":[{"value":"Fluss"},{"value":"The River"}]},
        "claims":{"P31":[)"
        + claim("Q11424") + R"(],"P999":"unread",
        "P577":[{"rank":"normal","mainsnak":{"datavalue":{"value":{"time":"+1999-05-19T00:00:00Z","precision":11}}}},
                {"rank":"normal","mainsnak":{"datavalue":{"value":{"time":"+1998-00-00T00:00:00Z","precision":9}}}},
                {"rank":"deprecated","mainsnak":{"datavalue":{"value":{"time":"+1900-00-00T00:00:00Z","precision":9}}}},
                {"rank":"normal","mainsnak":{}}],
        "P2047":[{"rank":"normal","mainsnak":{"datavalue":{"value":{"amount":"+2","unit":"http://x/entity/Q25235"}}}},
                 {"rank":"preferred","mainsnak":{"datavalue":{"value":{"amount":"+7260","unit":"http://x/entity/Q11574"}}}}],
        "P57":[)"
        + claim("Q10") + "],\"P161\":["
        + claim("Q11",
                R"(,"qualifiers":{"P4633":[{"datavalue":{"value":"Kapitän"}},{"datavalue":{"value":"Kapitän"}}]})")
        + "," + claim("Q12", R"(,"qualifiers":{"P453":[{"datavalue":{"value":{"id":"Q13"}}}]})") + "]}";
    // Only Q1 has both a label and the claim of being a film. Q2 lacks the claim and Q3 the label,
    // so neither is offered.
    web.answer(u"ids=Q1|Q2|Q3"_s, R"({"entities":{"Q1":{)" + film
                                      + R"(},"Q2":{"labels":{"de":{"value":"Ort"}},"claims":{}},
        "Q3":{"labels":{},"claims":{"P31":[)"
                                      + claim("Q11424") + "]}}}}");
    // The ampersand ends the list of ids, which keeps this answer apart from the one for
    // "Q1|Q2|Q3".
    web.answer(u"ids=Q1&"_s, R"({"entities":{"Q1":{)" + film + "}}}");
    web.answer(u"ids=Q10|Q11|Q12|Q13"_s, R"({"entities":{"Q10":{"labels":{"de":{"value":"Regina"}}},
        "Q11":{"labels":{"en":{"value":"Ada"}}},"Q12":{"labels":{"de":{"value":"Bo"}}},"Q13":{"labels":{"de":{"value":"Lotse"}}}}})");

    const auto found = done(QuizWikidata::search(u" Fluss "_s, false));
    // The spaces around the typed text are gone from the request.
    EXPECT_TRUE(web.server.asked.contains(
        "GET "
        "/w/api.php?action=wbsearchentities&format=json&formatversion=2&language=de&limit=8&search=Fluss&uselang=de "));
    ASSERT_EQ(titles(found), QStringList{u"Der Fluss"_s});
    EXPECT_EQ(found[0].note, u"a film"_s);

    const auto item = done(QuizWikidata::details(found[0], false));
    // The English label comes first, as the title is the German one. It is also among the German
    // aliases but is listed once.
    EXPECT_EQ(item.aliases, QList<QString>({u"The River"_s, u"Fluss"_s}));
    // 1998 is earlier than 1999 although only its year is known. The 1900 is deprecated and the
    // last claim has no value, so neither counts.
    EXPECT_EQ(item.year, 1998);
    // The preferred 7260 wins over the normal 2 and is read as seconds: 7260 / 60 = 121.
    EXPECT_EQ(item.minutes, 121);
    EXPECT_EQ(item.directors, QList<QString>{u"Regina"_s});
    // A role is either a text or an entity whose label has to be fetched: "Kapitän" stands in the
    // claim, twice but taken once, while "Lotse" is the label of Q13. Ada has only an English
    // label, which serves when there is no German one.
    EXPECT_EQ(item.cast, (QList<QuizCredit>{{u"Ada"_s, u"Kapitän"_s}, {u"Bo"_s, u"Lotse"_s}}));
    // The answer registered for wbsearchentities would yield a film, so the empty list shows that
    // it was not used. It is a success without results, not a problem.
    EXPECT_TRUE(done(QuizWikidata::search(QString(251, u'ä'), false)).isEmpty()) << "longer than Wikidata takes";
}

TEST_F(CatalogLookups, Song_Completed_HasOnlyTrueAlbums)
{
    // The song names Q6 and Q7 alike as what it is part of. Only their own claims, fetched in a
    // further request, tell the single from the album.
    web.answer(u"ids=Q1&"_s, R"({"entities":{"Q1":{"labels":{"de":{"value":"Lied"}},"claims":{"P31":[)"
                                 + claim("Q2188189") + "],\"P7937\":[" + claim("Q7366") + "],\"P175\":[" + claim("Q5")
                                 + "],\"P361\":[" + claim("Q6") + "," + claim("Q7") + "]}}}}");
    web.answer(u"ids=Q5&"_s, R"({"entities":{"Q5":{"labels":{"de":{"value":"Die Band"}}}}})");
    web.answer(u"ids=Q6|Q7"_s, R"({"entities":{"Q6":{"labels":{"de":{"value":"Single"}},"claims":{"P31":[)"
                                   + claim("Q134556")
                                   + R"(]}},"Q7":{"labels":{"de":{"value":"Das Album"}},"claims":{"P31":[)"
                                   + claim("Q482994") + "]}}}}");
    // The id alone is enough to complete an item.
    const auto item = done(QuizWikidata::details({.id = u"Q1"_s}, true));
    EXPECT_EQ(item.artists, QList<QString>{u"Die Band"_s});
    EXPECT_EQ(item.albums, QList<QString>{u"Das Album"_s});
}

TEST_F(CatalogLookups, Anime_OfferedByTheSite_ElseFoundByTheService)
{
    // The group of type manga is skipped. Scores arrive as text, so "8.25" becomes a number and
    // "N/A" none.
    web.answer(u"prefix.json?type=anime"_s, R"({"categories":[{"type":"manga","items":[{"id":1,"name":"Nein"}]},
        {"type":"anime","items":[{"id":20,"name":"Blau","payload":{"media_type":"TV","start_year":2002,"score":"N/A"}},
                                 {"id":21,"name":"Rot","payload":{"score":"8.25"}}]}]})");
    auto hits = done(searchAnime(u" blau\n"_s, QuizAnimeScope::anime));
    ASSERT_EQ(titles(hits), QStringList({u"Blau"_s, u"Rot"_s}));
    EXPECT_EQ(hits[0].note, u"TV"_s);
    EXPECT_EQ(hits[0].score, std::nullopt);
    EXPECT_EQ(hits[1].score, 8.25);
    EXPECT_EQ(pageOf(hits[0]).path(), u"/anime/20"_s);
    // The typed text had a space before it and a line break after it; neither is sent.
    EXPECT_TRUE(asked("/search/prefix.json?type=anime&keyword=blau"));

    // The second character has no name and is dropped.
    web.answer(u"/v4/characters"_s, R"({"data":[{"mal_id":417,"name":"Aoi"},{"mal_id":418}]})");
    hits = done(searchAnime(u"Aoi"_s, QuizAnimeScope::character));
    EXPECT_EQ(titles(hits), QStringList{u"Aoi"_s});
    EXPECT_TRUE(asked("/v4/characters?q=Aoi&sfw=true&limit=10"));
}

TEST_F(CatalogLookups, Service_ThatWantsTime_IsAskedWithAPause)
{
    web.answer(u"/v4/"_s, R"({"data":[]})");
    QElapsedTimer time;
    time.start();
    // Both searches are begun before either is waited for. The pause must therefore hold between
    // lookups that overlap, not just between ones made in turn.
    auto first = searchAnime(u"a"_s, QuizAnimeScope::character),
         second = searchAnime(u"b"_s, QuizAnimeScope::character);
    QCoro::waitFor(std::move(first));
    QCoro::waitFor(std::move(second));
    // Only a lower bound is checked, since a slow machine may take longer.
    EXPECT_GE(time.elapsed(), 400);
}

TEST_F(CatalogLookups, Videos_OnlyThoseThatBelongToEverybody)
{
    // Builds one found video. The index falls as the id rises, so sorting by index puts 2 (index
    // 8) before 1 (index 9) although the pages arrive the other way round. The first derivative
    // has no address and has to be passed over.
    const auto page = [](int id, const char* license, const char* file) {
        return QStringLiteral(
                   R"({"pageid":%1,"index":%2,"title":"File:Ein.Film.%1.webm","videoinfo":[{"mediatype":"VIDEO",
            "duration":12.5,"descriptionurl":"https://localhost/wiki/File:%1","extmetadata":{
            "License":{"value":"%3","source":"commons-templates"},"LicenseShortName":{"value":"CC0"},
            "LicenseUrl":{"value":"http://localhost/publicdomain/zero/1.0/deed.en"},"AttributionRequired":{"value":"false"},
            "Artist":{"value":"<a href='x'>Ada &amp;\n  Bo</a>"}},
            "derivatives":[{"transcodekey":"240p.webm"},{"transcodekey":"360p.mpeg4.mov",
            "src":"https://%4/wikipedia/commons/transcoded/a/a.360p.mpeg4.mov"}]}]})")
            .arg(id)
            .arg(10 - id)
            .arg(QString::fromLatin1(license), QString::fromLatin1(file))
            .toUtf8();
    };
    // Page 3 has another license, although its short name still says CC0, and the file of page 4
    // lies on another host. Both are left out.
    web.answer(u"generator=search"_s, R"({"query":{"pages":[)" + page(1, "cc0", "localhost") + ","
                                          + page(2, "cc0", "localhost") + "," + page(3, "cc-by", "localhost") + ","
                                          + page(4, "cc0", "elsewhere") + "]}}");
    const auto clips = done(searchVideos(u"Fluss"_s));
    EXPECT_EQ(titles(clips), QStringList({u"Ein.Film.2"_s, u"Ein.Film.1"_s}));
    // The creator arrives as HTML: the link is stripped, the entity decoded, and the line break
    // with its spaces becomes one space.
    EXPECT_EQ(clips.value(0).creator, u"Ada & Bo"_s);
    EXPECT_TRUE(asked("/w/api.php?action=query&format=json&formatversion=2&generator=search&gsrnamespace=6&gsrlimit=20"
                      "&gsrsearch=Fluss%20filetype%3Avideo%20haswbstatement%3AP275%3DQ6938433&prop=videoinfo"
                      "&viprop=url%7Csize%7Cmediatype%7Cextmetadata%7Cderivatives"))
        << web.server.asked.toStdString();
    // An error can come with a good status, so the body has to be examined. The new search text
    // keeps a remembered answer from hiding it.
    web.answer(u"generator=search"_s, R"({"error":{"code":"maxlag"}})");
    EXPECT_FALSE(QCoro::waitFor(searchVideos(u"Berg"_s)));
}

TEST_F(CatalogLookups, Themes_OfTheFirstCatalogueThatKnowsSome)
{
    // The first catalogue knows anime 5, so its line is enough. For 6 and 7 it has no answer here,
    // and the lookup goes on to the page and then to the third catalogue.
    web.answer(u"/v4/anime/5/themes"_s,
               R"json({"data":{"openings":["1: \"Blau\" by Kai (eps 1-12)"],"endings":[]}})json");
    EXPECT_EQ(titles(done(QuizAnimeThemes::songs(5))), QStringList{u"Blau"_s});
    // The names are escaped in the page: "Caf&#xE9;" has to become "Café".
    web.answer(u"/anime/6"_s,
               "<div class=\"theme-songs js-theme-songs opnening\"><table><tr><td width=1>1: &quot;Caf&#xE9;&quot; "
               "<span class=\"theme-song-artist\"> by Lune &amp; Sol</span> (eps 1)</td></tr></table>");
    const auto listed = done(QuizAnimeThemes::songs(6));
    ASSERT_EQ(titles(listed), QStringList{u"Café"_s});
    EXPECT_EQ(listed[0].artist, u"Lune & Sol"_s);

    // The third catalogue needs two requests: the first turns the number 7 into the slug "sieben",
    // the second asks for the themes under that slug.
    web.answer(u"/resource"_s, R"({"resources":[{"site":"MyAnimeList","external_id":7,"anime":[{"slug":"sieben"}]}]})");
    web.answer(u"/anime/sieben"_s, R"({"anime":{"animethemes":[
        {"type":"ED","sequence":1,"song":{"title":"Ende","artists":[{"name":"A"},{"name":"B"}]}},
        {"type":"OP","sequence":2,"song":{"title":"Zwei"}},{"type":"op","sequence":3,"song":{"title":"Nein"}},
        {"type":"OP","sequence":1,"song":{"title":"Eins"},"animethemeentries":[{"videos":[
            {"audio":{"link":"https://localhost/a.OGG"}},{"audio":{"link":"http://localhost/b.ogg"}},
            {"audio":{"link":"https://localhost/a.OGG"}},{"audio":{"link":"https://localhost/c.webm"}}]}]}]}})");
    const auto songs = done(QuizAnimeThemes::songs(7));
    // Openings come before endings and each kind is sorted by its sequence. The entry with the
    // lower-case type "op" is left out.
    ASSERT_EQ(titles(songs), QStringList({u"Eins"_s, u"Zwei"_s, u"Ende"_s}));
    // Of four addresses one remains: the repeated one counts once, the http one and the .webm are
    // dropped, and the ending .OGG is accepted in capitals.
    EXPECT_EQ(songs[0].audio, QList<QUrl>{QUrl(u"https://localhost/a.OGG"_s)});
    EXPECT_EQ(songs[0].id, u"7:OP1"_s);
    EXPECT_TRUE(asked("/resource?filter%5Bsite%5D=MyAnimeList&filter%5Bexternal_id%5D=7&include=anime"));
    EXPECT_TRUE(asked("/anime/sieben?include=animethemes.song.artists%2Canimethemes.animethemeentries.videos.audio"));
    EXPECT_EQ(songs[2].artist, u"A, B"_s);
}

TEST(AnimeThemes, Lines_OfManyForms_AreRead)
{
    // The second line has no number of its own and takes its place, 2. Its title contains "by", so
    // the artist may only be sought after the closing quote. "#0" is no valid number and stays in
    // the title, and the empty title is dropped.
    const auto songs = QuizAnimeThemes::songsOfLines(
        {u"#2:“Night Run” BY The Lines"_s, u"“Stand by Me” by Aya (Episodes 3, 5)"_s, u"#0: Theme"_s, u"\"\" by X"_s},
        21, true);
    ASSERT_EQ(titles(songs), QStringList({u"Night Run"_s, u"Stand by Me"_s, u"#0: Theme"_s}));
    // The id joins the anime, the kind with its number, and the position in the list, counted from
    // 0.
    EXPECT_EQ(songs[0].id, u"21:ED2:0"_s);
    EXPECT_EQ(songs[1].number, 2);
    EXPECT_EQ(songs[1].artist, u"Aya"_s);
}

TEST_F(CatalogLookups, Preview_IsTheFirstAddressThatPlays)
{
    const MadeMedia made;
    QFile sound(made.make(u"Ton.mp3"_s, u"-f lavfi -i sine=duration=1"_s));
    ASSERT_TRUE(sound.open(QIODevice::ReadOnly));
    web.answer(u"/text.mp3"_s, "no sound");
    web.answer(u"/ton.mp3"_s, sound.readAll());
    // The first address has no answer and the second delivers text instead of sound, so both have
    // to be tried and given up before the third.
    const QuizAnimeSong song{
        .audio = {web.server.url(u"/gone.mp3"_s), web.server.url(u"/text.mp3"_s), web.server.url(u"/ton.mp3"_s)}};
    const auto preview = QCoro::waitFor(QuizThemePreview::firstPlayable(song, {}));
    ASSERT_TRUE(preview);
    EXPECT_EQ(preview->url, song.audio[2]);
    EXPECT_TRUE(QFile::exists(preview->file));
    // The name comes from the address, "ton.mp3", not from the made file "Ton.mp3".
    EXPECT_EQ(QCoro::waitFor(preview->load({})).value()->name, u"ton.mp3"_s);
}

} // namespace
