/*
 * Plays generated sound and film files through a real player and measures what comes out of the
 * loudspeaker: how long it sounds, at what frequency, and which picture is up meanwhile. Most
 * tests follow one path: make a file, open it as a source, prepare the player with a part of it,
 * then play inside heard(), which hands back the recorded samples. Preparing has to be finished
 * before play(), as the player refuses without it. Lengths are sample counts divided by the rate,
 * and known tones tell which place of the file was heard.
 */
#include "questions/media/QuizMediaPlayer.h"

#include "support/LoudspeakerTest.h"
#include "support/MadeMedia.h"
#include "support/Quickest.h"

#include <QCoroTask>

#include <QSignalSpy>

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

// Start and length are in seconds of the file. Everything else keeps its default, so a test sets
// just the tempo, pitch or effect it is about.
QuizClipSettings part(double start, double length)
{
    QuizClipSettings settings;
    settings.range = {start, length};
    return settings;
}

/// A tone, two seconds of it at 440 waves a second and then two at 880.
QString tones(const MadeMedia& media, const QString& name)
{
    return media.make(name, u"-f lavfi -i sine=440:duration=2 -f lavfi -i sine=880:duration=2 -filter_complex "
                            "[0][1]concat=v=0:a=1,volume=6"_s);
}

// The media is declared before the player and so outlives it: members are destroyed in reverse
// order.
class MediaPlayer : public LoudspeakerTest
{
protected:
    QuizMediaSource::Pointer open(const QString& path, bool video = false)
    {
        auto opened = QuizMediaSource::open(path, video);
        EXPECT_TRUE(opened) << path.toStdString();
        return *opened;
    }
    // Waits for the coroutine to finish, so the player is ready when this returns. The error text
    // goes into the failure message.
    void prepare(const QuizMediaSource::Pointer& source, const QuizClipSettings& settings, bool video = false)
    {
        QCoro::waitFor(player.prepare(source, video, settings));
        EXPECT_TRUE(player.isPrepared()) << player.error().toStdString();
    }
    /// Seconds until it is over.
    double playToItsEnd()
    {
        // The clock covers the start as well as the sound, so the result is somewhat longer than
        // the part itself. That playing() holds straight after play() matters: otherwise the wait
        // below would end at once and prove nothing.
        QElapsedTimer time;
        time.start();
        player.play();
        EXPECT_TRUE(player.playing());
        EXPECT_TRUE(comes([this] { return !player.playing(); }));
        EXPECT_EQ(player.error(), QString());
        return double(time.elapsed()) / 1000;
    }

    MadeMedia media;
    QuizMediaPlayer player;
};

TEST_F(MediaPlayer, Play_APart_IsHeardToItsLastSample)
{
    const auto source = open(tones(media, u"a.flac"_s));
    double took = 0;
    const Samples sound = heard([&] {
        // From 1.5 to 2.5, across the change of tone at 2: half a second of 440 waves, then half a
        // second of 880.
        prepare(source, part(1.5, 1));
        EXPECT_EQ(player.position(), 1.5);
        took = playToItsEnd();
        EXPECT_EQ(player.position(), 2.5);
    });
    EXPECT_THAT(took, AllOf(Gt(0.65), Lt(2)));
    ASSERT_NEAR(double(sound.size()) / rate, 1, missed);
    // The first 0.4 seconds end before the change of tone. The last half second starts right with
    // it, so samples missing at the end would pull 440 into the measurement or shorten the count
    // above.
    EXPECT_NEAR(frequency({sound.begin(), sound.begin() + rate * 2 / 5}), 440, 4);
    EXPECT_NEAR(frequency({sound.end() - rate / 2, sound.end()}), 880, 4);
}

TEST_F(MediaPlayer, Play_EveryFormat_EndsWithItsLastSample)
{
    // Only its end is high.
    const QString sound = u"-f lavfi -i sine=440:duration=1.9 -f lavfi -i sine=880:duration=0.1 "_s;
    // The sound ends up as the stream [a]. The film, where there is one, is input 2 and is added
    // by its own -map.
    const QString joined = u"-filter_complex [0][1]concat=v=0:a=1,volume=6[a] -map [a] "_s;
    const QString film = u"-f lavfi -i testsrc=d=2:s=160x90 "_s;
    // The last value tells whether the source is opened as a film. a.mp4 contains pictures but is
    // opened for its sound alone.
    const std::tuple<QString, QString, bool> files[] = {
        {u"a.ogg"_s, sound + joined, false},
        {u"a.m4a"_s, sound + joined, false},
        {u"variable.mp3"_s, sound + joined + u"-q:a 4"_s, false},
        {u"a.webm"_s, sound + joined, false},
        {u"a.mp4"_s, sound + film + joined + u"-map 2:v"_s, false},
        {u"a.mov"_s, sound + film + joined + u"-map 2:v"_s, true},
        {u"film.webm"_s, sound + film + joined + u"-map 2:v"_s, true},
    };
    for (const auto& [name, arguments, video] : files) {
        const auto source = open(media.make(name, arguments), video);
        const Samples sound = heard([&] {
            // Nine seconds are asked for, but the file ends after two, so 0.5 seconds remain to be
            // heard.
            prepare(source, part(1.5, 9), video);
            playToItsEnd();
        });
        ASSERT_NEAR(double(sound.size()) / rate, 0.5, missed) << name.toStdString();
        // Looks at 70 ms, from 80 to 10 ms before the end, well inside the high tone of 100 ms. So
        // short a window measures coarsely, hence the wide margin of 30. A decoder that drops its
        // last packet would leave 440 here.
        EXPECT_NEAR(frequency({sound.end() - rate * 8 / 100, sound.end() - rate / 100}), 880, 30) << name.toStdString();
    }
}

TEST_F(MediaPlayer, Play_RecordingInMemory_IsHeardFromItsPlaceOn)
{
    for (const QString& name : {u"a.wav"_s, u"a.mp3"_s, u"a.m4a"_s}) {
        const auto source = QuizMediaSource::recording(readFile(tones(media, name)).value());
        ASSERT_TRUE(source) << name.toStdString();
        const Samples sound = heard([&] {
            // From 2.5 on the file holds nothing but the high tone. A start at the wrong place
            // would let 440 be heard.
            prepare(*source, part(2.5, 1));
            playToItsEnd();
        });
        ASSERT_NEAR(double(sound.size()) / rate, 1, 0.03) << name.toStdString();
        EXPECT_NEAR(frequency(sound), 880, 4) << name.toStdString();
    }
}

TEST_F(MediaPlayer, Play_Backwards_IsTheExactReverse)
{
    const auto source = open(tones(media, u"a.wav"_s));
    // Backwards the position runs from the end of the part, 1.2 + 1.3 = 2.5, down to its start.
    QuizClipSettings settings = part(1.2, 1.3);
    settings.reversed = true;
    const Samples sound = heard([&] {
        prepare(source, settings);
        EXPECT_EQ(player.position(), 2.5);
        playToItsEnd();
        EXPECT_EQ(player.position(), 1.2);
    });
    // The source's own samples serve as the model. A frame takes 8 bytes, and the first float of
    // it is compared.
    const QByteArray bytes = *source->pcm(qint64(1.2 * rate), qint64(1.3 * rate));
    Samples forward(std::size_t(bytes.size()) / 8);
    for (std::size_t i = 0; i < forward.size(); ++i)
        std::memcpy(&forward[i], bytes.constData() + i * 8, sizeof(float));
    ASSERT_NEAR(double(sound.size()), double(forward.size()), missed * rate);
    // From the end on, where the quietest samples may count as silence.
    double nearest = 1;
    // The recording may lack a few samples at its edge, so five offsets are tried. The last sample
    // heard belongs to the first one of the part, hence the index counting down.
    for (std::size_t shift = 0; shift < 5; ++shift) {
        double widest = 0;
        // Takes the greatest difference for this offset; the smallest of these counts in the end.
        // One offset must therefore fit the whole sound. Stopping five samples early leaves room
        // for the offset.
        for (std::size_t i = 0; i < sound.size() - 5; ++i)
            widest = std::max(widest, double(std::abs(sound[sound.size() - 1 - i] - forward[i + shift])));
        nearest = std::min(nearest, widest);
    }
    EXPECT_LT(nearest, 0.001);
}

TEST_F(MediaPlayer, Play_OtherTempoOrPitch_ChangesTheOneAlone)
{
    const auto source = open(tones(media, u"a.mp3"_s));
    struct Case {
        double tempo, pitch, seconds, waves;
    };
    // One second of the 440 tone goes in. Tempo 50 makes it 1 / 0.5 = 2 seconds at the same
    // frequency; pitch 12 doubles the waves and leaves the length. The last case changes both: 1 /
    // 0.8 = 1.25 seconds, and half of 440.
    for (const auto& [tempo, pitch, seconds, waves] :
         {Case{50, 0, 2, 440}, Case{200, 0, 0.5, 440}, Case{100, 12, 1, 880}, Case{80, -12, 1.25, 220}}) {
        QuizClipSettings settings = part(0.5, 1);
        settings.tempo = tempo;
        settings.pitch = pitch;
        const Samples sound = heard([&] {
            prepare(source, settings);
            playToItsEnd();
        });
        ASSERT_NEAR(double(sound.size()) / rate, seconds, 0.03) << tempo << ' ' << pitch;
        // A tenth of a second is cut off at both ends, so that fading in or out doesn't disturb
        // the measurement.
        EXPECT_NEAR(frequency({sound.begin() + rate / 10, sound.end() - rate / 10}), waves, waves * 0.02)
            << tempo << ' ' << pitch;
    }
}

TEST_F(MediaPlayer, Play_Click_IsSoonHeard)
{
    constexpr int soon = 150; // ms; it mostly takes half as long
    prepare(open(tones(media, u"a.m4a"_s)), part(0.5, 3));
    const auto click = [this](int) {
        QTest::qWait(100);
        // Remembers how much was recorded before the click, as the recording goes on from one try
        // to the next.
        const auto before = std::ptrdiff_t(recorded().size());
        player.play();
        EXPECT_TRUE(comes([this] { return player.position() > 0.5; }));
        player.stop();
        const double stopped = player.position();
        EXPECT_FALSE(player.playing());
        // Gives a player that went on after stop() the time to give itself away by its position.
        QTest::qWait(100);
        EXPECT_EQ(player.position(), stopped);
        EXPECT_TRUE(player.isPrepared());

        const Samples samples = recorded();
        const auto first = std::find_if(samples.begin() + before, samples.end(),
                                        [](float sample) { return std::abs(sample) > 1e-3f; });
        EXPECT_NE(first, samples.end());
        // Turns the samples between click and first audible one into milliseconds: a tenth of the
        // rate makes 100.
        return (first - samples.begin() - before) * 1000 / rate;
    };
    EXPECT_LT(quickest(soon, click), soon);
}

TEST_F(MediaPlayer, Play_SoundSystemBeganAnew_IsHeardAgain)
{
    prepare(open(tones(media, u"a.wav"_s)), part(2.5, 1));
    player.play();
    // The sound must really be running, so that the system goes away in the middle of it.
    ASSERT_TRUE(comes([this] { return player.position() > 2.5; }));
    TearDown();
    endSystem();
    ASSERT_TRUE(comes([this] { return !player.playing(); }));
    EXPECT_EQ(player.error(), u"Die Vorschau konnte nicht abgespielt werden."_s);
    // A new attempt without a sound system gets another message than the one that was interrupted.
    player.play();
    ASSERT_TRUE(comes([this] { return !player.playing(); }));
    EXPECT_EQ(player.error(), u"Dieser Computer gibt gerade keinen Ton aus."_s);

    // The reverse order of the shutdown: the system first, then the fixture's part. GoogleTest
    // calls TearDown once more after the test, so SetUp has to come before that.
    startSystem();
    SetUp();
    // Without preparing again: the player keeps its part and plays the full second from 2.5, not
    // the rest of the interrupted one.
    const Samples sound = heard([this] { playToItsEnd(); });
    ASSERT_NEAR(double(sound.size()) / rate, 1, missed);
    EXPECT_NEAR(frequency(sound), 880, 4);
}

TEST_F(MediaPlayer, Prepare_WhatCantBePlayed_SaysWhy)
{
    const auto source = open(tones(media, u"a.ogg"_s));
    // No length, a negative one, a start right at the end of the four seconds, and NaN for either
    // value. INFINITY - INFINITY is NaN too.
    for (const auto& range : {part(1, 0), part(1, -2), part(4, 1), part(NAN, 1), part(0, INFINITY - INFINITY)}) {
        QCoro::waitFor(player.prepare(source, false, range));
        EXPECT_FALSE(player.isPrepared());
        EXPECT_EQ(player.error(), u"Der gewählte Ausschnitt ist leer."_s);
        player.play();
        EXPECT_FALSE(player.playing());
    }
    // A start before the file is moved to 0 and is no error. The message of the failed attempts
    // has to be gone by then.
    prepare(source, part(-1, 9));
    EXPECT_EQ(player.error(), QString());
    EXPECT_EQ(player.position(), 0);
}

TEST_F(MediaPlayer, Video_ShowsItsPicturesInStepWithTheSound)
{
    // Red for a second, then blue, with a tone that begins with the blue.
    const QString file = media.make(
        u"a.mp4"_s,
        u"-f lavfi -i color=red:s=320x180:r=25:d=1 -f lavfi -i color=blue:s=320x180:r=25:d=1 -f lavfi -i "
        "sine=440:duration=1 -filter_complex [0][1]concat[v];[2]adelay=1000:all=1,volume=6[a] -map [v] -map [a]"_s);
    prepare(open(file, true), part(0.5, 1.5), true);
    EXPECT_NEAR(player.videoAspect(), 320.0 / 180, 0.01);
    const auto color = [this] { return player.picture().pixelColor(5, 5); };
    // The picture of the part's start is there before play().
    EXPECT_GT(color().red(), 200);

    const auto play = [&](int) {
        double turned = 0;
        player.play();
        EXPECT_TRUE(comes([&] {
            // Notes the position at the first blue picture, which belongs at 1. If it turned at
            // 1.04 the result is 40 ms; if no blue came, it is 1000 and the test fails.
            if (turned == 0 && color().blue() > 200)
                turned = player.position();
            return !player.playing();
        }));
        EXPECT_EQ(player.position(), 2);
        return std::llround(std::abs(turned - 1) * 1000);
    };
    constexpr int unseen = 70; // ms between picture and sound
    EXPECT_LT(quickest(unseen, play), unseen);
    // 1.5 seconds are played, but the first half second is silent, so one second of tone remains.
    EXPECT_NEAR(double(heard([&] { play(0); }).size()) / rate, 1, 0.05);
}

TEST_F(MediaPlayer, Video_WithAnEffect_ComparesAlsoWhileItRests)
{
    const QString file = media.make(u"a.webm"_s, u"-f lavfi -i color=white:s=320x180:r=10:d=1"_s);
    QuizClipSettings settings = part(0, 1);
    settings.filter.effect = QuizImageEffect::invert;
    settings.filter.intensity = 100;
    prepare(open(file, true), settings, true);
    const auto light = [this](int x) { return player.picture().pixelColor(x, 90).lightness(); };
    EXPECT_LT(light(10), 20);
    // Splits the picture in the middle without playing: at x = 10 the white original shows, at x =
    // 310 of 320 still its dark inversion.
    player.compareVideo(0.5);
    EXPECT_GT(light(10), 235);
    EXPECT_LT(light(310), 20);
    const auto play = [this](int) {
        const long long took = std::llround(playToItsEnd() * 1000);
        EXPECT_GT(took, 700);
        return took;
    };
    EXPECT_LT(quickest(1300, play), 1300) << "it has no sound, and needs none";
}

// Stands outside the fixture, as it needs a machine without a sound system. The variable is set
// before a player exists.
TEST(MediaPlayerWithoutSound, Play_SaysThatItCant_ButShowsAFilm)
{
    qputenv("PULSE_SERVER", "unix:/nowhere");
    const MadeMedia media;
    const auto end = [](const QString& file, bool video) {
        const auto source = QuizMediaSource::open(file, video);
        QuizMediaPlayer player;
        QCoro::waitFor(player.prepare(*source, video, part(0, 1)));
        EXPECT_TRUE(player.isPrepared());
        player.play();
        EXPECT_TRUE(comes([&] { return !player.playing(); }));
        EXPECT_EQ(player.error(), u"Dieser Computer gibt gerade keinen Ton aus."_s);
        return player.position();
    };
    // A sound stays at its beginning, while a film runs to its end at 1 second. Both report the
    // same error.
    EXPECT_EQ(end(tones(media, u"a.wav"_s), false), 0);
    EXPECT_EQ(end(media.make(u"a.mp4"_s, u"-f lavfi -i testsrc=d=1:r=10 -f lavfi -i sine=440:duration=1"_s), true), 1);
}

} // namespace
