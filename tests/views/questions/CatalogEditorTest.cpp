/*
 * Checks the editors that fill a question from catalogues of series, anime, songs, videos and
 * pictures. A test gives the local CatalogServer its answers, opens a question with write(), acts
 * by clicks and keys and then compares both the visible text and the data of the question. Answers
 * can be set before or between requests, so failures, late replies and cancelled searches can be
 * played through. As replies come asynchronously, expected results are polled with comes(), while
 * things that must not happen are given a fixed time to go wrong.
 */
#include "questions/anime/views/QuizSongPicker.h"
#include "questions/media/QuizMediaSource.h"
#include "questions/media/views/QuizMediaImport.h"
#include "samples/SampleQuestion.h"
#include "support/CatalogServer.h"
#include "support/Quickest.h"
#include "support/ViewTest.h"

using namespace Qt::StringLiterals;

namespace {

/// Questions that are filled from public catalogues, which a server of the test stands in for.
class CatalogEditor : public ViewTest
{
protected:
    // A QML warning fails the running test. The connection is made before a scene is loaded, so
    // warnings during loading count as well.
    CatalogEditor()
    {
        surroundings.setReducedMotion(true);
        QObject::connect(view.engine(), &QQmlEngine::warnings, &view, [this](const QList<QQmlError>& errors) {
            for (const QQmlError& error : errors)
                ADD_FAILURE() << error.toString().toStdString();
        });
    }
    // Loads an editor for this kind and remembers its question. The kind stands between single
    // quotes in the QML and must not contain one.
    void write(const QString& kind)
    {
        show(u"Item { width: 640; height: 1200; SampleQuestion { id: sample; sample: '%1' }"
             "CreatorQuestionEditor { width: parent.width; question: sample } }"_s.arg(kind)
                 .toUtf8());
        question = view.rootObject()->findChild<SampleQuestion*>();
    }
    void type(const QString& text)
    {
        // Sends each character as a key with its text to whatever has the focus. For "a" that is
        // Qt::Key_A, whose code is that of the capital letter, together with the text "a".
        for (const QChar letter : text)
            QTest::sendKeyEvent(QTest::Click, &view, Qt::Key(letter.toUpper().unicode()), letter, {});
    }
    /// Opens a catalogue and asks it.
    void search(const char* button, const QString& query)
    {
        click(button);
        // The panel must have opened before typing, since the letters go to the item with the
        // focus and the query field isn't clicked.
        rest();
        type(query);
        press(Qt::Key_Return);
    }
    QString text(const char* name) { return item(name).property("text").toString(); }
    // Waits for a message that may appear later. Whether the item is shown is asked first, so its
    // text is read only when it is there.
    bool says(const char* name, const QString& wanted)
    {
        return comes([&] { return shownItem(name) && text(name) == wanted; });
    }

    // Tests store answers under a piece of the address, such as "/search/shows" or "keyword=a". As
    // a member of this class it is gone before the view of the base class.
    CatalogServer web;
    // Belongs to the loaded scene and is null until write() has found it.
    SampleQuestion* question = nullptr;
};

TEST_F(CatalogEditor, Series_SearchedFailedSearchedAgainAndChosen_FillsTheQuestion)
{
    write(u"Wer spielt die Rolle?"_s);
    click("catalogTitle");
    type(u"Elbe"_s);
    // Opened from the filled title field, the catalogue is expected to start with "Elbe" as its
    // query. No answer is stored yet, so the first search has to end with the message.
    click("searchTitle"); // series first
    rest();
    EXPECT_EQ(text("catalogQuery"), u"Elbe"_s);
    press(Qt::Key_Return);
    EXPECT_TRUE(says("catalogMessage", u"Katalog nicht erreichbar. Erneut suchen oder manuell eintragen."_s));

    // Stored only after the failure, so the same search now succeeds. Choosing show 7 leads to a
    // second request for its cast, whose first entry gives the role "Lotse" and the solution
    // "Ada".
    web.answer(u"/search/shows"_s, R"([{"show":{"id":7,"url":"https://localhost/shows/7","name":"Elbe","genres":[]}},
                                       {"show":{"id":9,"url":"https://localhost/shows/9","name":"Elbe II","genres":["Krimi"]}}])");
    web.answer(u"/shows/7/cast"_s, R"([{"person":{"name":"Ada"},"character":{"name":"Lotse"}},
                                       {"person":{"name":"Bo"},"character":{"name":"Koch"}}])");
    click("searchCatalog");
    item("catalogResult1");
    click("catalogResult0");
    EXPECT_TRUE(comes([&] { return question->data().catalog.item.has_value(); }));
    EXPECT_EQ(question->data().catalog.role, u"Lotse"_s);
    EXPECT_EQ(question->data().solution.primary, u"Ada"_s);
    EXPECT_TRUE(comes([&] { return !shownItem("catalogQuery"); })) << "the sheet closes";
}

TEST_F(CatalogEditor, CastOfHundreds_DoesntHoldUpWhoWrites)
{
    write(u"Wer spielt die Rolle?"_s);
    // The cast is part of the chosen catalogue item, so that item has to be created before entries
    // can be added.
    question->edit([](CreatorQuestion& film) {
        film.catalog.item.emplace();
        for (int part = 0; part < 250; ++part)
            film.catalog.item->cast.append({u"Ada %1"_s.arg(part), u"Lotse %1"_s.arg(part)});
    });
    // Opens and closes the long cast list once, so that the typing measured below happens in an
    // editor that has already shown it.
    click("cast");
    rest();
    press(Qt::Key_Escape);
    rest();
    click("role");
    // Measures one key press in whole milliseconds. Events are processed before the clock is read,
    // so the work that the key leaves to the event loop counts too. The parameter is not used.
    const auto key = [this](int) {
        QElapsedTimer time;
        time.start();
        QTest::keyClick(&view, 'a');
        QCoreApplication::processEvents();
        return time.elapsed();
    };
    EXPECT_LT(quickest(16, key), 16);
}

TEST_F(CatalogEditor, Search_ThatWasClosed_ChangesNothing)
{
    web.answer(u"/search/shows"_s,
               R"([{"show":{"id":7,"url":"https://localhost/shows/7","name":"Elbe","genres":[]}}])");
    write(u"Wer spielt die Rolle?"_s);
    click("searchTitle");
    rest();
    type(u"Elbe"_s);
    click("searchCatalog");
    click("catalogResult0");
    // Closes the panel straight after the choice, while the details may still be under way. The
    // wait gives a late reply time to arrive; it must not fill the question.
    press(Qt::Key_Escape);
    QTest::qWait(500);
    EXPECT_FALSE(question->data().catalog.item);
}

TEST_F(CatalogEditor, Search_WithoutAnAnswer_CanBeCancelledAndEndsByItself)
{
    // The server keeps the connection open and the stored answer is empty, so the search hangs.
    // That leaves time to cancel it, and the second search must end by itself with the message.
    web.server.closes = false;
    web.answers[u"/search/shows"_s] = QByteArray();
    write(u"Wer spielt die Rolle?"_s);
    search("searchTitle", u"Elbe"_s);
    click("cancelCatalog");
    EXPECT_TRUE(item("searchCatalog").isEnabled());
    click("searchCatalog");
    EXPECT_FALSE(item("searchCatalog").isEnabled());
    EXPECT_TRUE(comes([&] { return item("searchCatalog").isEnabled(); }));
    EXPECT_EQ(text("catalogMessage"), u"Katalog nicht erreichbar. Erneut suchen oder manuell eintragen."_s);
}

TEST_F(CatalogEditor, Results_MoreThanThereIsRoomFor_AreSeenWhenTheKeyboardReachesThem)
{
    QStringList shows;
    // arg() replaces each %1 in the text, so for 3 the id, the address and the name "Elbe 3" all
    // get the number.
    for (int i = 0; i < 12; ++i)
        shows.append(uR"({"show":{"id":%1,"url":"https://localhost/%1","name":"Elbe %1","genres":[]}})"_s.arg(i));
    web.answer(u"/search/shows"_s, '[' + shows.join(u',').toUtf8() + ']');
    write(u"Wer spielt die Rolle?"_s);
    search("searchTitle", u"Elbe"_s);
    item("catalogResult0").forceActiveFocus(Qt::TabFocusReason);
    for (int i = 1; i < 12; ++i) {
        press(Qt::Key_Down);
        rest();
    }
    const QQuickItem& last = item("catalogResult11");
    EXPECT_TRUE(last.hasActiveFocus());
    // The list lies two parents above a result. The tested point is one pixel above the lower edge
    // of the last result, so the list must have scrolled until the bottom of that row is in view.
    const QQuickItem* list = last.parentItem()->parentItem();
    EXPECT_TRUE(list->contains(last.mapToItem(list, {1, last.height() - 1})));
}

TEST_F(CatalogEditor, Anime_SearchedOrTyped_IsTakenOver)
{
    // The catalogue puts the family name first, as in "Kirisame, Aoi". The editor is expected to
    // turn this into "Aoi Kirisame" for both the name and the solution.
    web.answer(u"prefix.json?type=character"_s,
               R"({"categories":[{"type":"character","items":[{"id":4,"name":"Kirisame, Aoi"}]}]})");
    write(u"Attacke → Charakter"_s);
    click("animeQuery");
    type(u"Aoi"_s);
    press(Qt::Key_Return);
    item("animeHit0").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    EXPECT_EQ(text("animeName"), u"Aoi Kirisame"_s);
    EXPECT_EQ(question->data().solution.primary, u"Aoi Kirisame"_s);

    EXPECT_TRUE(item("changeAnime").hasActiveFocus()) << "and not what has gone";
    // Return on the button brings the search back. Taking the typed name keeps the text but must
    // drop the hit, as the name no longer stands for an entry of the catalogue.
    press(Qt::Key_Return);
    item("takeTyped").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    EXPECT_TRUE(item("changeAnime").hasActiveFocus());
    EXPECT_FALSE(question->data().anime.hit);
    EXPECT_EQ(question->data().anime.name, u"Aoi Kirisame"_s);
}

TEST_F(CatalogEditor, Anime_TypedOnWhileItSearches_ShowsNothingOfTheOldWord)
{
    // The stored piece "keyword=a" also fits the later search for "ab", so one answer serves both.
    web.answer(u"keyword=a"_s, R"({"categories":[{"type":"anime","items":[{"id":4,"name":"Alt"}]}]})");
    write(u"Opening / Ending"_s);
    click("animeQuery");
    type(u"a"_s);
    press(Qt::Key_Return);
    type(u"b"_s);
    // Time for the reply to "a" to arrive after "b" was typed. It belongs to an older word and
    // must not be shown; the second Return asks for "ab" and may show its hit.
    QTest::qWait(500);
    EXPECT_FALSE(shownItem("animeHit0"));
    press(Qt::Key_Return);
    EXPECT_TRUE(comes([&] { return shownItem("animeHit0"); }));
    click("eraseAnimeQuery");
    EXPECT_FALSE(shownItem("animeHit0"));
    EXPECT_EQ(text("animeQuery"), QString());
}

TEST_F(CatalogEditor, AnimeValue_OfTheCatalogue_StandsBesideWhatTheAuthorWrites)
{
    write(u"MAL-Bewertung"_s);
    // Sets the same hit with or without a score and returns the line about its source. The
    // author's own value "9" is set in both cases, and the line must speak of the catalogue's 8.5,
    // written as "8,5".
    const auto source = [&](std::optional<double> score) {
        question->edit([score](CreatorQuestion& edited) {
            edited.anime.hit = QuizAnimeHit{.id = 7, .title = u"Sieben"_s, .score = score};
            edited.anime.retrieved = QDateTime(QDate(2027, 1, 2), QTime(12, 0));
            edited.anime.value = u"9"_s;
        });
        return text("animeSource");
    };
    EXPECT_EQ(source(8.5), u"MAL: 8,5 · abgerufen am 2.1.2027"_s);
    EXPECT_EQ(source({}), u"Keine Angabe bei MAL. Trage den Wert selbst ein."_s);
}

TEST_F(CatalogEditor, AnimeSearchBar_LeadsToTheWordThenSearchesThenCancels)
{
    web.server.closes = false;
    // An empty answer on a connection that stays open keeps the search running, so the button can
    // be seen as "Abbrechen".
    web.answers[u"keyword=a"_s] = QByteArray();
    write(u"Opening / Ending"_s);
    click("searchAnime");
    EXPECT_TRUE(item("animeQuery").hasActiveFocus());
    type(u" "_s);
    click("searchAnime");
    EXPECT_EQ(text("searchAnime"), u"Suchbegriff eingeben"_s) << "a blank is nothing to search for";

    // Puts the cursor behind the blank, so the query becomes " a". Cancelling must leave it as it
    // was typed, blank included, while Escape empties the field and leaves it.
    press(Qt::Key_End);
    type(u"a"_s);
    click("searchAnime");
    EXPECT_EQ(text("searchAnime"), u"Abbrechen"_s);
    EXPECT_FALSE(item("eraseAnimeQuery").isVisible());
    click("searchAnime");
    EXPECT_EQ(text("searchAnime"), u"Auf MyAnimeList suchen"_s);
    EXPECT_EQ(text("animeQuery"), u" a"_s);

    press(Qt::Key_Escape);
    EXPECT_EQ(text("animeQuery"), QString());
    EXPECT_FALSE(item("animeQuery").hasActiveFocus());
}

TEST_F(CatalogEditor, FreeVideo_Chosen_BecomesTheClipThatSaysWhoseItIs)
{
    const MadeMedia made;
    // Makes a real clip of one second, as the chosen video is loaded and must turn into media. Its
    // bytes are served under the address that the search result names.
    QFile video(made.make(u"Film.mov"_s, u"-f lavfi -i testsrc=size=64x48:duration=1 -c:v mpeg4"_s));
    ASSERT_TRUE(video.open(QIODevice::ReadOnly));
    const QString file = u"/wikipedia/commons/transcoded/a/a.360p.mpeg4.mov"_s;
    web.answer(file, video.readAll());
    web.answer(u"generator=search"_s,
               R"({"query":{"pages":[{"pageid":5,"index":1,"title":"File:Fluss.webm","videoinfo":[{
        "mediatype":"VIDEO","duration":1,"descriptionurl":"https://localhost/wiki/File:Fluss","extmetadata":{
        "License":{"value":"cc0","source":"commons-templates"},"LicenseShortName":{"value":"CC0"},
        "LicenseUrl":{"value":"https://localhost/publicdomain/zero/1.0/"},"AttributionRequired":{"value":"false"},
        "Artist":{"value":"Ada"}},"derivatives":[{"transcodekey":"360p.mpeg4.mov","src":")"
                   + web.server.url(file).toEncoded() + R"("}]}]}]}})");
    write(u"Videoclip"_s);
    // Opening a file that doesn't exist leaves a failure message behind. It has to vanish once a
    // clip from the catalogue takes its place.
    view.rootObject()->findChild<QuizMediaImport*>()->open({QUrl::fromLocalFile(u"/nowhere.mov"_s)});
    ASSERT_TRUE(comes([&] { return item("mediaFailure").isVisible(); }));
    search("searchClips", u"Fluss"_s);
    click("catalogResult0");
    ASSERT_TRUE(comes([&] { return question->data().media.source.media() != nullptr; }));
    EXPECT_EQ(question->data().media.libraryClip->creator, u"Ada"_s);
    EXPECT_EQ(text("libraryClip"), u"CC0 · Fluss"_s);
    EXPECT_FALSE(item("mediaFailure").isVisible()) << "that was about another one";
    rest(); // until the panel of the search has closed
    click("removeMedia");
    EXPECT_FALSE(item("libraryClip").isVisible());
}

TEST_F(CatalogEditor, Song_WithSound_BecomesTheClip_UnlessTheAuthorHasOne)
{
    const MadeMedia made;
    QFile sound(made.make(u"Ton.mp3"_s, u"-f lavfi -i sine=duration=1"_s));
    ASSERT_TRUE(sound.open(QIODevice::ReadOnly));
    web.answer(u"/ton.mp3"_s, sound.readAll());
    // Three requests build on each other: the resource turns the id 7 into the name "sieben", that
    // name leads to the songs, and the first song links to the sound. The second song has no
    // sound.
    web.answer(u"/resource"_s, R"({"resources":[{"site":"MyAnimeList","external_id":7,"anime":[{"slug":"sieben"}]}]})");
    web.answer(u"/anime/sieben"_s, R"({"anime":{"animethemes":[{"type":"OP","sequence":1,"song":{"title":"Eins"},
        "animethemeentries":[{"videos":[{"audio":{"link":")"
                                       + web.server.url(u"/ton.mp3"_s).toEncoded() + R"("}}]}]},
        {"type":"OP","sequence":2,"song":{"title":"Zwei"}}]}})");
    write(u"Opening / Ending"_s);
    question->edit([](CreatorQuestion& edited) {
        edited.anime.name = u"Sieben"_s;
        edited.anime.hit = QuizAnimeHit{.id = 7, .title = u"Sieben"_s};
    });
    // The first Down reaches the first song, so song 0 takes one press and song 1 takes two. The
    // panel must be open before the keys are sent.
    const auto choose = [&](int song) {
        click("songs");
        rest();
        for (int i = 0; i <= song; ++i)
            press(Qt::Key_Down);
        press(Qt::Key_Return);
    };
    const auto hasClip = [&] { return question->data().media.source.media() != nullptr; };
    const auto& picker = *view.rootObject()->findChild<QuizSongPicker*>();
    // The list is empty until the catalogue has answered. value(0) then gives an empty string, so
    // the wait simply goes on.
    ASSERT_TRUE(comes([&] { return picker.songs().value(0).endsWith(u"Hörprobe verfügbar"_s); }));
    choose(0);
    EXPECT_EQ(question->data().anime.songID, u"7:OP1"_s);
    ASSERT_TRUE(comes(hasClip));
    // Takes the clip away but keeps the song, so the button can load the same sound again. The
    // source noted in previewSource marks the clip as the song's own preview.
    question->edit([](CreatorQuestion& edited) { edited.media.source = {}; });
    click("loadSong");
    ASSERT_TRUE(comes(hasClip));
    EXPECT_TRUE(question->data().anime.previewSource);

    choose(1);
    EXPECT_FALSE(question->data().media.source.media()) << "the sound went with its song";
    EXPECT_EQ(text("songStatus"), u"Keine Hörprobe hinterlegt"_s);

    // A clip set by the author has no such origin. Choosing a song must leave it alone, which is
    // why the very same media object is expected after the wait.
    const auto own = QuizMediaSource::open(sound.fileName(), false).value();
    question->edit([&](CreatorQuestion& edited) { edited.media.source = own; });
    choose(0);
    QTest::qWait(300);
    EXPECT_EQ(question->data().media.source.media(), own);
    EXPECT_EQ(text("songStatus"), u"Eigener Clip aktiv"_s);
}

TEST_F(CatalogEditor, Song_ThatIsNotListed_GivesWayToOneThatTheAuthorTypes)
{
    write(u"Opening / Ending"_s);
    // Puts in a saved song "9:OP9" that no list of this test contains, as if the question had been
    // filled earlier.
    const auto keep = [&](qint64 show) {
        question->edit([show](CreatorQuestion& edited) {
            edited.anime.hit = QuizAnimeHit{.id = show, .title = u"Sieben"_s};
            edited.anime.name = edited.anime.songName = u"Sieben"_s;
            edited.anime.songID = u"9:OP9"_s;
        });
    };
    keep(6); // of which no catalogue knows songs
    ASSERT_TRUE(comes([&] { return item("typeSong").isVisible(); }));
    click("typeSong");
    EXPECT_FALSE(question->data().anime.songID);

    // Nothing is stored for the other song catalogue, so this list of themes must serve instead.
    // It has one song, and the entry below it is for typing one.
    web.answer(u"/v4/anime/7/themes"_s, R"json({"data":{"openings":["Eins"],"endings":[]}})json");
    keep(7);
    ASSERT_TRUE(comes([&] { return item("songs").isVisible(); }));
    click("songs");
    rest();
    press(Qt::Key_Down);
    press(Qt::Key_Down); // below the only song
    press(Qt::Key_Return);
    EXPECT_FALSE(question->data().anime.songID);
    EXPECT_TRUE(item("songName").isVisible());
}

TEST_F(CatalogEditor, FourPictures_WithFurtherPlaces_AreChosenForTheFourThatAreSeen)
{
    write(u"4 Bilder – 1 Anime"_s);
    question->edit([](CreatorQuestion& edited) {
        for (QuizAsset& asset : edited.visual.assets)
            asset.image = QImage(200, 150, QImage::Format_RGB32);
        // Adds places without a picture behind the four that are filled. The first empty place
        // would be 4, but only the first four are seen, so choosing must begin again at 0.
        edited.visual.assets.resize(6);
    });
    // Starts at -1, so a signal that doesn't come isn't mistaken for place 0.
    int slot = -1;
    QObject::connect(question, &QuestionController::imagesWanted, &view, [&slot](int wanted) { slot = wanted; });
    click("choosePictures");
    EXPECT_EQ(slot, 0);
}

TEST_F(CatalogEditor, FourPictures_DraggedOntoEachOther_ChangePlacesBeforeTheEyes)
{
    write(u"4 Bilder – 1 Anime"_s);
    question->edit([](CreatorQuestion& edited) {
        for (QuizAsset& asset : edited.visual.assets)
            asset.image = QImage(200, 150, QImage::Format_RGB32);
    });
    // Reads the key of the picture that a place shows on the screen. Comparing it with the ids in
    // the data reveals a view that lags behind the question.
    const auto seen = [&](const char* place) {
        return item(place).parentItem()->property("asset").value<QObject*>()->property("key").toString();
    };
    const QString first = seen("place0"), last = seen("place3");
    rest();
    const QPoint from = centerOf(*item("place3").parentItem()), to = centerOf(*item("place0").parentItem());
    QTest::mousePress(&view, Qt::LeftButton, {}, from);
    for (int step = 1; step <= 8; ++step) {
        QTest::mouseMove(&view, from + (to - from) * step / 8);
        look();
    }
    QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
    // Dropping the last picture on the first must swap the two, in the data and in both places,
    // and not push the others along.
    EXPECT_EQ(uuidText(question->data().visual.assets.first().id), last);
    EXPECT_EQ(seen("place0"), last);
    EXPECT_EQ(seen("place3"), first);

    // The same by the keyboard.
    item("place0").parentItem()->forceActiveFocus(Qt::TabFocusReason);
    // The menu key opens the menu of the first picture. Its last entry is expected to swap it with
    // the last place again, which undoes the drag.
    press(Qt::Key_Menu);
    rest();
    for (int step = 0; step < 3; ++step) // to the last entry
        press(Qt::Key_Down);
    press(Qt::Key_Return);
    EXPECT_EQ(seen("place0"), first);
}

TEST_F(CatalogEditor, FourPictures_TriedByKeyboard_AreUncoveredUnlessAnotherButtonIsMeant)
{
    write(u"4 Bilder – 1 Anime"_s);
    question->edit([](CreatorQuestion& edited) {
        for (QuizAsset& asset : edited.visual.assets)
            asset.image = QImage(200, 150, QImage::Format_RGB32);
    });
    click("play");
    rest();
    // One picture is open at the start, so two presses make three. After covering again it is one,
    // and three more presses make four.
    press(Qt::Key_Return);
    press(Qt::Key_Return);
    EXPECT_EQ(text("uncoveredCount"), u"3 von 4 sichtbar"_s);
    // The focus is put here just once. The presses that follow uncover pictures only if it goes
    // back to the uncovering button, and it must return here when nothing is left to uncover.
    item("coverAgain").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    EXPECT_EQ(text("uncoveredCount"), u"1 von 4 sichtbar"_s);
    for (int step = 0; step < 3; ++step)
        press(Qt::Key_Return);
    EXPECT_EQ(text("uncoveredCount"), u"4 von 4 sichtbar"_s);
    EXPECT_TRUE(item("coverAgain").hasActiveFocus()) << "and nothing that closes the sheet";
}

} // namespace
