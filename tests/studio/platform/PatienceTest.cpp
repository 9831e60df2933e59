/*
 * Checks that work is given up for lack of movement, not for its length: eight steps of half a
 * second outlast the three seconds allowed, but each one reports movement.
 */
#include "platform/Patience.h"

#include <gtest/gtest.h>

#include <unistd.h>

using namespace std::chrono_literals;

TEST(Patience, UnlessStuck_WaitsAsLongAsSomethingMoves)
{
    const auto slow = [](const auto& moves) {
        for (int i = 0; i < 8; ++i) {
            std::this_thread::sleep_for(500ms);
            moves();
        }
        return 7;
    };
    EXPECT_EQ(unlessStuck<int>(slow, 3s), 7);

    int drive[2];
    ASSERT_EQ(pipe(drive), 0);
    const auto gone = [from = drive[0]](const auto&) {
        char byte;
        return int(read(from, &byte, 1));
    };
    EXPECT_EQ(unlessStuck<int>(gone, 50ms), std::nullopt);
    // Ends the input, so that the read still waiting after it was given up can return.
    close(drive[1]);
}
