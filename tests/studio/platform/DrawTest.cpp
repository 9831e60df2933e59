/*
 * Feeds drawBelow and drawBetween with chosen bits, to check even chances and the ends of their
 * ranges.
 */
#include "platform/Draw.h"

#include <gmock/gmock.h>

#include <limits>
#include <map>

TEST(Draw, Below_EveryNumber_IsAsLikelyAsTheOthers)
{
    quint64 state = 1;
    const auto random = [&state] { return state = state * 6364136223846793005U + 1442695040888963407U; };
    std::map<quint64, int> drawn;
    for (int i = 0; i < 30'000; ++i)
        ++drawn[drawBelow(3, random)];
    ASSERT_EQ(drawn.size(), 3);
    // 400 is about five standard deviations, and the fixed start makes each run the same.
    for (const auto& [number, times] : drawn)
        EXPECT_NEAR(times, 10'000, 400) << number;
}

TEST(Draw, Below_BitsThatWouldFavourSomeNumbers_AreDrawnAgain)
{
    int draws = 0;
    // 2^64 leaves 1 when divided by 3, so one value is too many. Here 0 is turned down, and the
    // largest gives 2.
    const auto random = [&draws] { return ++draws == 1 ? 0 : std::numeric_limits<quint64>::max(); };
    EXPECT_EQ(drawBelow(3, random), 2);
    EXPECT_EQ(draws, 2);
}

TEST(Draw, Between_BothEnds_CanBeDrawn)
{
    EXPECT_EQ(drawBetween(2, 4, [] { return quint64(1); }), 2);
    EXPECT_EQ(drawBetween(2, 4, [] { return std::numeric_limits<quint64>::max(); }), 4);
    EXPECT_NEAR(drawBetween(2, 4, [] { return quint64(1) << 63; }), 3, 1e-9);
}
