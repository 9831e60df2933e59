/*
 * Checks that a running clock keeps an otherwise still scene producing frames, counted as more
 * than five `ticked` signals.
 */
#include "board/views/FrameClock.h"
#include "support/ViewTest.h"

namespace {

using FrameClockTest = ViewTest;

TEST_F(FrameClockTest, Running_NothingElseMoves_HasFramesDrawn)
{
    FrameClock clock(&show("Item { width: 100; height: 100 }"));
    QSignalSpy ticks(&clock, &FrameClock::ticked);

    clock.setRunning(true);

    EXPECT_TRUE(comes([&] { return ticks.size() > 5; }));
}

} // namespace
