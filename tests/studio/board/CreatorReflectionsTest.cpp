/*
 * Checks when light runs along the threads of a resting board. Each query first hands the picture
 * and the time to follow(), which notices changes, and then asks at() for that moment: either a
 * travel with the time since it began, or the dark time still to wait. Time is a plain number
 * passed in, so nothing here really waits.
 */
#include "board/routes/CreatorReflections.h"

#include "board/routes/CreatorThreadCache.h"

#include <gmock/gmock.h>

namespace {

/// Two cards in view and a route between them. All waits are as short as they can be.
class CreatorReflectionsTest : public testing::Test
{
protected:
    CreatorReflectionsTest()
    {
        const std::map<qint64, CreatorContactFloor> floors{{1, {{-250, 0}}}, {2, {{250, 0}}}};
        const CreatorFloorSequence::Routes routes{{{1, 2}, {CreatorFloorSide::right, {2, CreatorFloorSide::left}}}};
        CreatorThreadCache cache;
        picture.layout = {{1000, 600}, {}};
        // Both cards need a number, or the thread would be inactive and nothing would shine. The
        // threads are copied into the picture, as the cache ends with this constructor.
        picture.contact.threads = cache.threads({.floors = floors, .routes = routes, .numbers = {{1, 1}, {2, 2}}});
    }

    bool shinesAt(double now)
    {
        reflections.follow(picture, now);
        return reflections.at(now).travel;
    }

    CreatorBoardPicture picture;
    CreatorReflections reflections{[] { return quint64(1); }};
};

} // namespace

TEST_F(CreatorReflectionsTest, At_BoardAtRest_ShinesNowAndThen)
{
    EXPECT_FALSE(shinesAt(100));
    EXPECT_DOUBLE_EQ(reflections.at(100).dark.value(), 4.5);
    EXPECT_FALSE(shinesAt(104.4));
    ASSERT_TRUE(shinesAt(104.6));
    const auto moment = reflections.at(105);
    EXPECT_NEAR(moment.time, 0.5, 1e-9);
    const double end = 104.5 + moment.travel->duration();
    EXPECT_TRUE(shinesAt(end - 0.01));
    EXPECT_FALSE(shinesAt(end + 0.01));
    EXPECT_FALSE(shinesAt(end + 8.4));
    // The pause after a reflection is longer than the first wait: about 8.5 instead of 4.5.
    EXPECT_TRUE(shinesAt(end + 8.6));
}

TEST_F(CreatorReflectionsTest, Follow_AnythingChanges_WaitsAnew)
{
    EXPECT_FALSE(shinesAt(0));
    picture.layout.camera.center += QPointF(1, 0);
    EXPECT_FALSE(shinesAt(4));
    // The change was noticed at 4, so the wait now ends at 8.5; without it the light would be
    // running since 4.5.
    EXPECT_FALSE(shinesAt(6));
    EXPECT_TRUE(shinesAt(9));
    picture.lastConnection = 9;
    EXPECT_FALSE(shinesAt(9.1));
    EXPECT_TRUE(shinesAt(13.7));
    reflections.stop();
    EXPECT_FALSE(reflections.at(13.8).travel);
    EXPECT_FALSE(reflections.at(13.8).dark);
}

TEST_F(CreatorReflectionsTest, Follow_NothingToShineOn_StaysDark)
{
    picture.atRest = false;
    EXPECT_FALSE(shinesAt(0));
    EXPECT_FALSE(reflections.at(0).dark) << "nobody need look again";
    picture.atRest = true;
    picture.contact.threads[0].active = false;
    EXPECT_FALSE(shinesAt(1));
    EXPECT_FALSE(reflections.at(1).dark);
    picture.contact.threads[0].active = true;
    picture.layout.camera.center = {5000, 0};
    EXPECT_FALSE(shinesAt(2));
    EXPECT_FALSE(reflections.at(2).dark);
}
