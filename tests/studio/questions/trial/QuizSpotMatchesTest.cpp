/*
 * Checks how taps on a picture are matched to overlapping spots, whose centres and radii are
 * fractions of the picture's sides. The fixture turns such fractions into pixels of a 200 by 100
 * picture, and each tap builds on the hits kept before it.
 */
#include "questions/trial/QuizSpotMatches.h"

#include <gmock/gmock.h>

namespace {

struct SpotMatches : testing::Test {
    QList<QuizSpot> spots{{.center = {0.25, 0.5}, .radius = 0.25}, {.center = {0.5, 0.5}, .radius = 0.25}};
    QuizSpotMatches matches;

    /// Taps on a picture that is twice as wide as high.
    bool tap(double x, double y) { return matches.accept({x * 200, y * 100}, {200, 100}, spots); }
};

} // namespace

TEST_F(SpotMatches, TapWhereSpotsOverlap_CountsOnce_AndForWhicheverLaterTapsLeaveOpen)
{
    EXPECT_TRUE(tap(0.375, 0.5));
    EXPECT_EQ(matches.hits(), QSet{spots[0].id});
    // Both spots reach x 0.375, so the earlier tap can move to the second spot and free the first
    // for this one.
    EXPECT_TRUE(tap(0.125, 0.5)) << "only in the first, which was the other tap's so far";
    EXPECT_EQ(matches.hits().size(), 2);
    EXPECT_FALSE(tap(0.375, 0.5));
    EXPECT_EQ(matches.hits().size(), 2);
}

TEST_F(SpotMatches, TapInTheSameSpotAgain_FindsNothing)
{
    EXPECT_TRUE(tap(0.125, 0.5));
    EXPECT_FALSE(tap(0.125, 0.5));
}

TEST_F(SpotMatches, Tap_OnRimAndEdge_IsInside_BeyondThemNot)
{
    EXPECT_TRUE(tap(0, 0.5)) << "the rim, at the picture's edge";
    EXPECT_TRUE(tap(0.5, 0.75)) << "the reach is a part of each side, not of one";
    matches = {};
    spots[0].center = {0, 0};
    // The spot at the corner reaches here, but the tap lies outside the picture.
    EXPECT_FALSE(tap(-0.01, 0));
    EXPECT_FALSE(tap(0.1, 0.9));
}

TEST_F(SpotMatches, WithoutAreaOrWithTooManySpots_FindsNothing)
{
    EXPECT_FALSE(matches.accept({0, 0}, {0, 100}, spots));
    EXPECT_FALSE(matches.accept({0, 0}, {100, 0}, spots));
    EXPECT_FALSE(matches.accept({50, 50}, {100, 100}, {}));
    spots = QList<QuizSpot>(11, spots[0]);
    EXPECT_FALSE(tap(0.25, 0.5));
}
