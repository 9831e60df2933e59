/*
 * Checks how a clip gets into a question and how it is edited: from a file, by dropping or from a
 * link, then its range, beats and lyrics, and its preview. Most tests build the editor with
 * edit(), act on its fields as a person would and read the result from clip(). Media are made on
 * the spot with a known length, so that limits can be calculated. QuizMediaImport and
 * QuizClipPreview are also used without an editor, where their own states matter. Loading runs in
 * the background, so tests wait with comes() before they look at the clip.
 */
#include "app/views/StudioMusic.h"
#include "questions/media/views/QuizClipPreview.h"
#include "questions/media/views/QuizMediaImport.h"
#include "questions/trial/views/QuestionTrialController.h"
#include "samples/SampleQuestion.h"

#include "support/MadeMedia.h"
#include "support/TestSurroundings.h"
#include "support/ViewTest.h"

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

/// The studio's music, of which only the volume matters.
class Music : public StudioMusicPlayback
{
public:
    // Keeps a reference to the list of the test, which therefore has to outlive the playback.
    explicit Music(std::vector<double>& volumes) : m_volumes(volumes) {}

    QFuture<bool> play() override { return QtFuture::makeReadyFuture(true); }
    void pause() override {}
    // Notes only the volume asked for, in the order of the calls.
    void setVolume(double volume, double) override { m_volumes.push_back(volume); }

private:
    std::vector<double>& m_volumes;
};

class MediaEditor : public ViewTest
{
protected:
    void edit(const QString& kind, const QString& clip = {})
    {
        show("Rectangle { width: 620; height: 1100; color: VelariTheme.questionBody\n"
             "CreatorQuestionEditor { width: 600; Velari.embeddedQuestion: true\n"
             "question: SampleQuestion { objectName: 'question' } } }");
        question = view.rootObject()->findChild<SampleQuestion*>();
        question->setSample(kind);
        if (!clip.isEmpty())
            question->setClip(clip);
    }
    // Needs `question`, which is null until edit() or the test itself has set it.
    const QuizClipState& clip() const { return question->data().media; }
    /// Types into a field in place of what stands there.
    void type(const char* field, const QString& text)
    {
        click(field);
        press(Qt::Key_A, Qt::ControlModifier);
        // Goes by way of Latin-1, so it suits digits, links and signs but no characters beyond
        // that. The Tab at the end leaves the field, on which the typed value is taken over.
        for (const QChar character : text)
            QTest::keyClick(&view, character.toLatin1());
        press(Qt::Key_Tab);
    }

    MadeMedia media;
    SampleQuestion* question = nullptr;
};

TEST_F(MediaEditor, Import_File_ReplacesTheWholeClip)
{
    edit(u"Audiofrage"_s);
    // Gives the old clip settings that differ from the defaults, to see below that none of them
    // passes to the new one: tempo goes back to 100 and beats to 4.
    question->edit([](CreatorQuestion& edited) {
        edited.media.tempo = 150;
        edited.media.beats = 9;
        edited.anime.previewSource = QUrl(u"https://example.org/song"_s);
    });
    QuizMediaImport import;
    import.setProperty("question", QVariant::fromValue<QuestionController*>(question));
    // An address on the web is not a file and is refused here; links have their own way in.
    EXPECT_FALSE(import.open({QUrl(u"https://example.org/a.mp3"_s)}));
    const QString file = media.make(u"Lied.mp3"_s, u"-f lavfi -i sine=duration=2"_s);
    // Of several files the first is taken, so the second, which doesn't exist, does no harm.
    EXPECT_TRUE(import.open({QUrl::fromLocalFile(file), QUrl::fromLocalFile(u"/nowhere"_s)}));
    EXPECT_FALSE(import.open({QUrl::fromLocalFile(file)})) << "one at a time";
    ASSERT_TRUE(comes([&] { return !import.loading(); }));
    EXPECT_EQ(clip().source.media()->name, u"Lied.mp3"_s);
    EXPECT_NEAR(clip().range.length, 2, 0.01);
    EXPECT_EQ(clip().tempo, 100);
    EXPECT_EQ(clip().beats, 4);
    EXPECT_FALSE(question->data().anime.previewSource) << "nobody may throw the author's own clip away";

    // A failed import has to leave the very same media in place, which comparing pointers shows.
    const auto before = clip().source.media();
    import.open({QUrl::fromLocalFile(media.write(u"Text.mp3"_s, "no sound"))});
    ASSERT_TRUE(comes([&] { return !import.loading(); }));
    EXPECT_FALSE(import.failure().isEmpty());
    EXPECT_EQ(clip().source.media(), before);
}

TEST_F(MediaEditor, Drop_File_BecomesTheClip)
{
    edit(u"Audiofrage"_s);
    EXPECT_TRUE(drop(media.make(u"Lied.ogg"_s, u"-f lavfi -i sine=duration=1"_s), item("chooseMedia")));
    ASSERT_TRUE(comes([this] { return clip().source.media() != nullptr; }));
    EXPECT_EQ(clip().source.media()->name, u"Lied.ogg"_s);
}

TEST_F(MediaEditor, Link_OnlyToASecureServer)
{
    SampleQuestion audio;
    audio.setSample(u"Audiofrage"_s);
    QuizMediaImport import;
    import.setProperty("question", QVariant::fromValue<QuestionController*>(&audio));
    // Refused are, in this order, an unencrypted server, a missing scheme, a missing host, a local
    // file and nothing at all. None of them even begins to load.
    for (const char* link : {"http://example.org/a.mp3", "example.org/a.mp3", "https://", "file:///etc/passwd", ""}) {
        import.openLink(QString::fromLatin1(link));
        EXPECT_FALSE(import.loading()) << link;
        EXPECT_EQ(import.failure(), u"Gib einen direkten HTTPS-Link an."_s) << link;
    }
    import.openLink(u"  HTTPS://localhost:1/a.mp3\n"_s);
    // Blanks around the link and a scheme in capitals are accepted. Cancelling below ends the
    // loading and leaves no failure behind, not even the one from the loop.
    EXPECT_TRUE(import.loading());
    import.cancel();
    EXPECT_FALSE(import.loading());
    EXPECT_EQ(import.failure(), QString());
}

TEST_F(MediaEditor, Link_Wanted_IsTypedAtOnce)
{
    edit(u"Audiofrage"_s);
    click("typeLink");
    QTest::keyClick(&view, 'h');
    EXPECT_EQ(item("link").property("text"), u"h"_s);
}

TEST_F(MediaEditor, Link_LeadingToNothing_IsCorrectedAtOnce)
{
    edit(u"Audiofrage"_s);
    click("typeLink");
    // Nothing is expected to answer at port 1 of this computer, so loading fails without needing a
    // network.
    type("link", u"https://localhost:1/a.mp"_s);
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([this] { return item("mediaFailure").isVisible(); }));
    EXPECT_TRUE(comes([this] { return item("link").hasActiveFocus(); }));
}

TEST_F(MediaEditor, Clip_WrittenByHand_FitsItsMedia)
{
    edit(u"Geräusche erkennen"_s, media.make(u"a.wav"_s, u"-f lavfi -i sine=duration=10"_s));
    type("Startzeit", u"8,5"_s);
    // From 8.5 only 1.5 of the 10 seconds are left, so the length is cut down to that. A length of
    // 0 becomes 0.05 below, the shortest there is.
    EXPECT_EQ(clip().range, (QuizClipRange{8.5, 1.5})) << "as long as there is something";
    type("Cliplänge", u"0"_s);
    EXPECT_EQ(clip().range, (QuizClipRange{8.5, 0.05}));
    click("playAll");
    EXPECT_EQ(clip().range, (QuizClipRange{0, 10}));
    // Has more decimals than one would type. Passing through the fields must not write a rounded
    // value back.
    const QuizClipRange dragged{1.2345, 3.4567};
    question->edit([&](CreatorQuestion& edited) { edited.media.range = dragged; });
    click("Startzeit");
    press(Qt::Key_Tab);
    press(Qt::Key_Tab);
    EXPECT_EQ(clip().range, dragged) << "nobody has typed anything";

    // From 9 for 9 seconds would end at 18 in a file of 10. Such a range can't be played, only
    // repaired to the whole file.
    question->edit([](CreatorQuestion& edited) { edited.media.range = {9, 9}; });
    EXPECT_EQ(shownItem("playClip"), nullptr);
    click("repairMedia");
    EXPECT_EQ(clip().range, (QuizClipRange{0, 10}));
    EXPECT_TRUE(item("playClip").isVisible());
}

TEST_F(MediaEditor, Preview_AnyChange_WaitsUntilThereAreNoMore)
{
    TestSurroundings clock;
    SampleQuestion audio;
    audio.setSample(u"Audiofrage"_s);
    audio.setClip(media.make(u"a.wav"_s, u"-f lavfi -i sine=duration=2"_s));
    QuizClipPreview preview;
    preview.setSurroundings(&clock);
    preview.setQuestion(&audio);
    const auto becomesReady = [&] { return comes([&] { return preview.ready(); }); };
    // The preview waits for 0.15 seconds without a change. The clock is the test's own and moves
    // only by advance().
    clock.advance(0.15);
    EXPECT_TRUE(becomesReady());
    // The changes come 0.1 apart. Together that is 0.3, but each starts the wait anew, so the
    // preview isn't ready until 0.05 more have passed after the last 0.1.
    for (const double tempo : {90, 80, 70}) {
        audio.edit([tempo](CreatorQuestion& edited) { edited.media.tempo = tempo; });
        EXPECT_FALSE(preview.ready());
        clock.advance(0.1);
    }
    // Real time, in which a preview begun too early could become ready and be noticed.
    QTest::qWait(50);
    EXPECT_FALSE(preview.ready());
    clock.advance(0.05);
    EXPECT_TRUE(becomesReady());
    audio.setPrompt(u"Was hörst du?"_s);
    EXPECT_TRUE(preview.ready()) << "that changes nothing that is heard";

    // A window in the background loses its preview, and coming back takes the full wait again.
    clock.setWindowActive(false);
    EXPECT_FALSE(preview.ready());
    clock.setWindowActive(true);
    clock.advance(0.15);
    EXPECT_TRUE(becomesReady());
}

/// As long as it plays, and here it can't for long: there is no sound.
TEST_F(MediaEditor, Preview_Plays_TheMusicStepsBack)
{
    // Leads to a sound server that doesn't exist, so that playing fails and ends by itself. It has
    // to be set before any sound is opened.
    qputenv("PULSE_SERVER", "unix:/nowhere");
    std::vector<double> volumes;
    StudioMusic music({std::make_shared<Preferences>(media.path(u"preferences"_s))},
                      [&] { return std::make_unique<Music>(volumes); });
    music.start();
    show("Item { property StudioMusic music; width: 620; height: 900\n"
         "CreatorQuestionEditor { width: 600; question: SampleQuestion { objectName: 'question' } } }");
    view.rootObject()->setProperty("music", QVariant::fromValue(&music));
    question = view.rootObject()->findChild<SampleQuestion*>();
    question->setSample(u"Audiofrage"_s);
    question->setClip(media.make(u"a.wav"_s, u"-f lavfi -i sine=duration=2"_s));
    ASSERT_TRUE(comes([&] { return item("playClip").isEnabled(); }));
    // Drops the volumes from starting the music. What remains is 0 as the clip begins and the
    // usual volume once it has failed.
    volumes.clear();
    click("playClip");
    ASSERT_TRUE(comes([&] { return item("playerError").isVisible(); }));
    EXPECT_THAT(volumes, ElementsAre(0, StudioMusic::volume));
}

TEST_F(MediaEditor, Beats_TypedCount_KeepsTheToleranceWithin)
{
    edit(u"Takte zählen"_s);
    question->edit([](CreatorQuestion& edited) {
        edited.media.beats = 8;
        edited.media.tolerance = 3;
    });
    // A tolerance of 3 would be more than the 2 beats that are left, so it is lowered with them.
    type("Beats", u"2"_s);
    EXPECT_EQ(clip().beats, 2);
    EXPECT_EQ(clip().tolerance, 2);
    for (const QString& tooFew : {u"0"_s, u"-3"_s}) {
        // Back to 2 before each try, so that the 1 below can't be left over from the last one.
        type("Beats", u"2"_s);
        type("Beats", tooFew);
        EXPECT_EQ(clip().beats, 1);
    }
    // Written directly, as the field itself wouldn't let 0 through.
    question->edit([](CreatorQuestion& edited) { edited.media.beats = 0; });
    click("repairBeats");
    EXPECT_EQ(clip().beats, 1);
    EXPECT_LE(clip().tolerance, 1);
}

TEST_F(MediaEditor, Beats_TypedWithAPointOrNotAtAll_AreStillWhatTheFieldShows)
{
    edit(u"Takte zählen"_s);
    // Point and comma both count as separators of thousands here, so neither gives 1.2. The 8 in
    // between makes sure that the second 1200 is typed anew.
    for (const QString& typed : {u"1.200"_s, u"1,200"_s}) {
        type("Beats", u"8"_s);
        type("Beats", typed);
        EXPECT_EQ(clip().beats, 1200);
    }
    click("Beats");
    press(Qt::Key_A, Qt::ControlModifier);
    // An emptied field is no number. On leaving it the old count stays and is shown again.
    press(Qt::Key_Delete);
    press(Qt::Key_Tab);
    EXPECT_EQ(clip().beats, 1200);
    EXPECT_EQ(item("Beats").property("text"), u"1200"_s);
}

TEST_F(MediaEditor, Beats_StillBeingTyped_AreTriedAsTheyStand)
{
    edit(u"Takte zählen"_s);
    type("Beats", u"8"_s);
    click("Beats");
    // Puts a 1 before the 8 and doesn't leave the field. The try-out has to get 18, not the 8
    // taken over last.
    press(Qt::Key_Home);
    press(Qt::Key_1);
    click("try");
    auto* trial = view.rootObject()->findChild<QuestionTrialController*>();
    ASSERT_TRUE(trial);
    EXPECT_EQ(trial->question()->data().media.beats, 18);
}

TEST_F(MediaEditor, Beats_SteppedWhileTheyAreTyped_GoOnFromWhatTheFieldShows)
{
    edit(u"Takte zählen"_s);
    type("Beats", u"4"_s);
    // The count was 4 before. Stepping from there would give 5 and 3; from the typed 9 and 5 it
    // gives 10 and 4.
    for (const auto& [typed, button, beats] : {std::tuple(Qt::Key_9, "raise", 10), {Qt::Key_5, "lower", 4}}) {
        click("Beats");
        press(Qt::Key_A, Qt::ControlModifier);
        press(typed);
        click(button);
        EXPECT_EQ(clip().beats, beats);
        EXPECT_EQ(item("Beats").property("text"), QString::number(beats));
        type("Beats", u"4"_s);
    }
}

TEST_F(MediaEditor, Lyrics_ShowTheLineAsPlayersReadIt)
{
    edit(u"Lückentext Lyrik"_s);
    // The parts have blanks at their ends, which must not add up: one blank before the gap, and
    // none between it and the comma.
    question->edit([](CreatorQuestion& edited) {
        edited.answerMode = QuizAnswerMode::text;
        edited.source = u" Alle meine "_s;
        edited.suffix = u", schwimmen auf dem See "_s;
        edited.solution.primary = u" Entchen "_s;
    });
    const auto line = [this] {
        QString text;
        for (const char* part : {"part0", "part1", "part2"})
            text += item(part).property("text").toString();
        return text;
    };
    EXPECT_EQ(line(), u"Alle meine [ … ], schwimmen auf dem See"_s);
    click("reveal");
    EXPECT_EQ(line(), u"Alle meine Entchen, schwimmen auf dem See"_s);
    // Still revealed, but with no solution to show the gap has to come back instead of leaving a
    // hole.
    question->edit([](CreatorQuestion& edited) { edited.solution.primary.clear(); });
    EXPECT_EQ(line(), u"Alle meine [ … ], schwimmen auf dem See"_s);
}

} // namespace
