/*
 * Bounds the size of a thread's mesh when the second card lies at 1e13, 3e12 but the rectangle
 * given for drawing is 1400 by 800: vertices must not grow with the thread's length.
 */
#include "board/views/ThreadMesh.h"

#include "board/routes/CreatorThreadCache.h"

#include <gtest/gtest.h>

TEST(ThreadMesh, ToACardAtTheEndOfTheWorld_StaysSmall)
{
    const std::map<qint64, CreatorContactFloor> floors{{1, {{0, 0}}}, {2, {{1e13, 3e12}}}};
    const CreatorFloorSequence::Routes routes{{{1, 2}, {CreatorFloorSide::right, {2, CreatorFloorSide::left}}}};
    CreatorThreadCache threads;
    const CreatorFloorThread& thread = threads.threads({floors, routes, {}}).front();
    const DrawnThread drawn{thread, VelariTheme::appearance(), {-700, -400, 1400, 800}, {floors.at(1)}};
    EXPECT_LT(threadMesh(drawn).vertices().size(), 100'000u);
}
