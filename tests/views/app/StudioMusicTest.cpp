/*
 * Checks when the studio's background music plays, how it gives way to the sound of previews, and
 * that its track loops without a click. A fake player writes what it is told into Heard, which the
 * fixture keeps, so it can be read after a player is gone. Toggling also changes the stored
 * preference, and a second start() on the same preference stands for the next run of the studio.
 * Clips report their beginning and end to the music through preview(), even while the music is
 * stopping them.
 */
#include "app/views/StudioMusic.h"
#include "questions/media/SoundLoop.h"

#include <QCoreApplication>
#include <QFile>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;

namespace {

struct Heard {
    // What play() answers; false stands for a computer without sound.
    bool works = true;
    int players = 0;
    bool playing = false;
    // Volume and fade start at -1, which no test expects, so a player that was told nothing can't
    // pass by chance.
    double volume = -1;
    double fade = -1;
};

class Player : public StudioMusicPlayback
{
public:
    // Counted here, so a test can tell whether a player was made at all.
    explicit Player(Heard& heard) : m_heard(heard) { ++heard.players; }

    QFuture<bool> play() override
    {
        m_heard.playing = m_heard.works;
        // The future is finished before it is returned, so there is no real playback to wait for.
        return QtFuture::makeReadyFuture(m_heard.works);
    }
    void pause() override { m_heard.playing = false; }
    void setVolume(double volume, double fadeDuration) override
    {
        m_heard.volume = volume;
        m_heard.fade = fadeDuration;
    }

private:
    Heard& m_heard;
};

/// Tells of its end at once, as media players do.
class Clip : public StudioMusicPreview
{
public:
    explicit Clip(StudioMusic& music) : m_music(music) {}

    void play() { m_music.preview(this, true); }
    void stop() override
    {
        ++stops;
        // When another clip begins, this is called from within the music's own preview(), so the
        // music has to cope with being called back there.
        m_music.preview(this, false);
    }

    int stops = 0;

private:
    StudioMusic& m_music;
};

class StudioMusicTest : public Test
{
protected:
    void start()
    {
        music = std::make_unique<StudioMusic>(preference, [this] { return std::make_unique<Player>(heard); });
        music->start();
        // Lets what follows from the finished play() run before the test looks.
        QCoreApplication::processEvents();
    }
    void toggle()
    {
        music->toggle();
        QCoreApplication::processEvents();
    }

    const QTemporaryDir folder;
    const StudioMusicPreference preference{
        std::make_shared<Preferences>(folder.filePath(QStringLiteral("preferences.json")))};
    // Stands before music, so it is destroyed after it: the player inside holds a reference to
    // this.
    Heard heard;
    std::unique_ptr<StudioMusic> music;
};

TEST_F(StudioMusicTest, Start_NothingChosenYet_PlaysOnce)
{
    start();
    // Starting again while it plays must not make a second player.
    music->start();
    EXPECT_TRUE(music->isPlaying() && heard.playing);
    EXPECT_EQ(heard.players, 1);
    EXPECT_EQ(heard.volume, 0.24);
}

TEST_F(StudioMusicTest, Start_TurnedOffBefore_WaitsForTheButton)
{
    start();
    toggle();
    EXPECT_FALSE(music->isPlaying() || heard.playing || preference.enabled());

    start();
    // Still the one from the first run: with the preference off, no player is made until the
    // button is pressed.
    EXPECT_EQ(heard.players, 1);
    EXPECT_TRUE(music->isAvailable());
    toggle();
    EXPECT_TRUE(music->isPlaying() && heard.playing && preference.enabled());
}

TEST_F(StudioMusicTest, Start_NoSound_OffersToStopTrying)
{
    heard.works = false;
    start();
    // The wish for music is kept although it failed, so the next press of the button turns it off
    // instead of trying once more.
    EXPECT_TRUE(music->automaticStartFailed() && !music->isPlaying() && preference.enabled());

    toggle();
    EXPECT_FALSE(music->automaticStartFailed() || music->isPlaying() || preference.enabled());
    toggle();
    EXPECT_FALSE(music->isPlaying() || preference.enabled()) << "there still is no sound";
    heard.works = true;
    toggle();
    EXPECT_TRUE(music->isPlaying() && preference.enabled());
}

TEST_F(StudioMusicTest, Preview_ClipsInTurn_MusicComesBackAfterTheLast)
{
    start();
    Clip first(*music);
    auto second = std::make_unique<Clip>(*music);

    first.play();
    // The music fades out in 0.08 seconds for a clip and comes back more slowly, in 0.2.
    EXPECT_EQ(std::pair(heard.volume, heard.fade), std::pair(0.0, 0.08));
    second->play();
    EXPECT_EQ(first.stops, 1);
    EXPECT_EQ(heard.volume, 0) << "the first clip's end is not the end";
    // The end of a clip that is no longer the current one is ignored, even when it is told twice.
    first.stop();
    EXPECT_EQ(heard.volume, 0);
    // Clip says nothing when it is destroyed, so the music has to notice by itself that the last
    // preview is gone.
    second.reset();
    EXPECT_EQ(std::pair(heard.volume, heard.fade), std::pair(0.24, 0.2));
}

TEST_F(StudioMusicTest, Toggle_DuringAPreview_StaysSilentUntilItsEnd)
{
    start();
    toggle();
    Clip clip(*music);
    clip.play();
    toggle();
    // The wish counts at once, the sound only after the clip: playing, but at volume 0.
    EXPECT_TRUE(music->isPlaying());
    EXPECT_EQ(heard.volume, 0);
    clip.stop();
    EXPECT_EQ(heard.volume, 0.24);
}

TEST(StudioMusicTrack, EndsWhereItBegins)
{
    SoundLoop track([] {
        auto file = std::make_unique<QFile>(QStringLiteral(":/Tavvel/BackgroundMusic.ogg"));
        file->open(QIODevice::ReadOnly);
        return file;
    });
    ASSERT_TRUE(track.begin());
    // 100 seconds of 48,000 frames with two samples each, left and right in turn.
    std::vector<float> samples(100u * 48'000 * 2);
    track.next(samples);
    // 4800 samples are 2400 frames, or 50 milliseconds. They are searched for from second 30 on,
    // and where they come again the track has begun anew.
    const auto beginning = samples.begin() + 4800;
    const auto again = std::search(samples.begin() + 30 * 48'000 * 2, samples.end(), samples.begin(), beginning);
    ASSERT_NE(again, samples.end()) << "lasts at least half a minute, and then begins again";

    // The step over the seam is no larger than those beside it: nobody hears a click.
    for (const std::ptrdiff_t ear : {0, 1}) {
        float widest = 0;
        // Goes over one ear only, so a step is always between samples two apart.
        for (auto sample = samples.begin() + ear; sample < beginning; sample += 2)
            widest = std::max(widest, std::abs(sample[2] - sample[0]));
        EXPECT_LE(std::abs(again[ear] - again[ear - 2]), widest + 0.0015f) << ear;
    }
}

} // namespace
