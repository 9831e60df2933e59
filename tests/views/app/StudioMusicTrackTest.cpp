/*
 * Restarts the sound system under a playing track and waits until something other than silence is
 * recorded again, without a second call of play(). Setting the volume to 1 keeps the recording
 * well above zero.
 */
#include "app/views/StudioMusicTrack.h"

#include "support/LoudspeakerTest.h"

using namespace testing;

namespace {

class MusicTrack : public LoudspeakerTest
{
};

TEST_F(MusicTrack, Play_SoundSystemBeginsAnew_ComesBackByItself)
{
    StudioMusicTrack track;
    track.setVolume(1);
    const auto playing = track.play();
    ASSERT_TRUE(comes([&] { return playing.isFinished(); }));
    EXPECT_TRUE(playing.result());
    TearDown();
    endSystem();
    startSystem();
    SetUp();
    EXPECT_TRUE(comes([this] { return std::ranges::any_of(recorded(), [](float sample) { return sample != 0; }); }));
    track.pause();
}

} // namespace
