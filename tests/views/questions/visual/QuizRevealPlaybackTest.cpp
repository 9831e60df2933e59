/*
 * Checks the playback that uncovers a picture, without any view. TestSurroundings stands in for
 * the clock and the window, so advance() moves time by exact seconds and no test has to wait.
 * Progress runs from 0 for covered to 1 for uncovered, moved by time, by presses or by scrubbing.
 */
#include "questions/visual/views/QuizRevealPlayback.h"

#include "support/TestSurroundings.h"

#include <gmock/gmock.h>

using namespace testing;

namespace {

class RevealPlayback : public Test
{
protected:
    RevealPlayback()
    {
        playback.setSurroundings(&surroundings);
        playback.setPicture(QStringLiteral("A"));
    }
    // Edits a copy of the current settings and sets it back whole, so fields that the edit leaves
    // alone keep their values.
    void change(const std::function<void(QuizReveal&)>& edit)
    {
        QuizReveal reveal = playback.reveal();
        edit(reveal);
        playback.setReveal(reveal);
    }

    // Declared before the playback, and so destroyed after it, because the playback is given its
    // address.
    TestSurroundings surroundings;
    QuizRevealPlayback playback;
};

TEST_F(RevealPlayback, Time_RunsByTheClockAndGoesOnWhereItPaused)
{
    change([](QuizReveal& reveal) { reveal.seconds = 10; });
    playback.press();
    surroundings.advance(4);
    EXPECT_NEAR(playback.progress(), 0.4, 0.005);
    playback.press();
    surroundings.advance(3);
    EXPECT_NEAR(playback.progress(), 0.4, 0.005) << "paused";
    playback.press();
    // 4 + 5.9 = 9.9 of 10 seconds is still running; another 0.2 passes the end, where progress is
    // held at exactly 1.
    surroundings.advance(5.9);
    EXPECT_TRUE(playback.running());
    surroundings.advance(0.2);
    EXPECT_EQ(playback.progress(), 1);
    EXPECT_FALSE(playback.running());
    playback.press();
    EXPECT_EQ(playback.progress(), 0) << "anew";
}

TEST_F(RevealPlayback, Whatever_EndsIt)
{
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"another picture", [&] { playback.setPicture(QStringLiteral("B")); }},
        {"another window", [&] { surroundings.setWindowActive(false); }},
        {"a hand on the slider", [&] { playback.scrub(0.7); }},
        {"other settings", [&] { change([](QuizReveal& reveal) { reveal.seconds = 12; }); }},
    };
    // Nothing turns the window active again after the second case, so the presses that follow must
    // start the playback even then. It is the change that stops it, not the state.
    for (const auto& [what, end] : ends) {
        playback.reset();
        playback.press();
        surroundings.advance(1);
        EXPECT_TRUE(playback.running()) << what;
        end();
        const double progress = playback.progress();
        surroundings.advance(1);
        EXPECT_FALSE(playback.running()) << what;
        EXPECT_EQ(playback.progress(), progress) << what;
    }
    playback.setPicture({});
    playback.press();
    EXPECT_FALSE(playback.running()) << "there is nothing to uncover";
}

TEST_F(RevealPlayback, Settings_ShowWhatWasChanged)
{
    playback.scrub(0.5);
    // Changing the end strength jumps to the end of the reveal, where that strength can be seen.
    // If both change at once, as below, the start wins.
    change([](QuizReveal& reveal) { reveal.end = 9; });
    EXPECT_EQ(playback.progress(), 1);
    change([](QuizReveal& reveal) { reveal.end = 5, reveal.start = 30; });
    EXPECT_EQ(playback.progress(), 0);
}

TEST_F(RevealPlayback, Puzzle_UncoversEachTileOnce)
{
    change([](QuizReveal& reveal) { reveal.manual = true, reveal.tiles = 5; });
    playback.setPuzzle(true);
    ASSERT_EQ(playback.order().size(), 25);
    // A sorted copy must hold 0 to 24 once each, which shows that the shuffled order leaves out no
    // tile and repeats none.
    QList<int> sorted = playback.order();
    EXPECT_FALSE(std::is_sorted(sorted.begin(), sorted.end()));
    std::sort(sorted.begin(), sorted.end());
    for (int tile = 0; tile < 25; ++tile) {
        EXPECT_EQ(sorted[tile], tile);
        // 24 presses must not be enough and the 25th must be, so every press uncovers exactly one
        // tile.
        EXPECT_LT(playback.progress(), 1);
        playback.press();
    }
    EXPECT_EQ(playback.progress(), 1);
}

} // namespace
