/*
 * Checks how light runs along the threads between cards: which legs it takes, when they begin and
 * end, and where it can be seen. A travel is made from threads, either as one route through them
 * or as a burst of short chains. A leg is a thread or half of a card's rim, and a card that is
 * reached passes the light on to the threads leaving it.
 */
#include "board/routes/CreatorConnectionTravel.h"

#include "board/cards/CreatorMotion.h"
#include "board/routes/CreatorThreadCache.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using Travel = CreatorConnectionTravel;

namespace {

/// Threads between cards in a row, each 500 points from the next.
std::vector<CreatorFloorThread> threadsOf(const std::vector<CreatorRoute>& routes)
{
    std::map<qint64, CreatorContactFloor> floors;
    CreatorFloorSequence::Routes links;
    for (const CreatorRoute& route : routes) {
        floors[route.source] = {{500.0 * double(route.source), 0}};
        floors[route.target] = {{500.0 * double(route.target), 0}};
        links[route] = {CreatorFloorSide::right, {route.target, CreatorFloorSide::left}};
    }
    CreatorThreadCache cache;
    return cache.threads({.floors = floors, .routes = links, .numbers = {}});
}

quint64 least() { return 1; } ///< draws the smallest numbers

/// "1-2" for a thread, "2" for half of a card's rim.
std::vector<std::string> tracks(const Travel& travel)
{
    std::vector<std::string> names;
    for (const Travel::Leg& leg : travel.legs())
        if (const auto* thread = std::get_if<CreatorFloorThread>(&leg.track))
            names.push_back(std::to_string(thread->source) + "-" + std::to_string(*thread->target));
        else
            names.push_back(std::to_string(std::lround(leg.bounds().center().x() / 500)));
    return names;
}

} // namespace

TEST(CreatorConnectionTravel, Route_Chain_RunsAlongThreadsAndAroundCards)
{
    const Travel travel = Travel::route(threadsOf({{1, 2}, {2, 3}}), least);
    ASSERT_THAT(tracks(travel), ElementsAre("1-2", "2", "2", "2-3", "3", "3"));
    const auto& legs = travel.legs();
    EXPECT_EQ(legs[0].start, 0);
    // Cards stand 500 points apart and are 214 wide, which leaves a thread of about 286 points,
    // run through at a pace of 330.
    EXPECT_NEAR(legs[0].end, 286.0 / 330, 0.05);
    EXPECT_EQ(legs[1].start, legs[0].end);
    // The outline measures 2 * (214 + 96) less the 128 * (1 - pi / 4) that corners of radius 16
    // cut off, about 592.5. Both halves are lit at the same time at a pace of 440, so this takes
    // about 0.67.
    EXPECT_NEAR(legs[1].end - legs[1].start, (2 * (214 + 96) - 32 * (1 - std::atan(1.0)) * 4) / 880, 0.01);
    EXPECT_GT(legs[3].start, legs[1].start) << "the light is on its way around the card";
    EXPECT_LE(legs[3].start, legs[1].end);
    EXPECT_EQ(travel.duration(), legs[5].end + Travel::tail);
    for (const int leg : {1, 2}) {
        const QPointF arrival = legs[leg].point(legs[leg].start, 1), port = legs[0].point(legs[0].end, 1);
        EXPECT_NEAR(arrival.x(), port.x() + 1.1, 0.01) << "a little inside the outline";
        EXPECT_NEAR(arrival.y(), port.y(), 0.01);
    }
    const QPointF meeting = legs[1].point(legs[1].end, 1), other = legs[2].point(legs[2].end, 1);
    EXPECT_NEAR(std::hypot(meeting.x() - other.x(), meeting.y() - other.y()), 0, 0.01);
}

TEST(CreatorConnectionTravel, Route_TwoWaysIntoACard_WaitsForTheLater)
{
    const Travel travel = Travel::route(threadsOf({{1, 3}, {2, 3}}), least);
    ASSERT_THAT(tracks(travel), ElementsAre("1-3", "2-3", "3", "3"));
    // Thread 1-3 is about 786 points long and 2-3 about 286, so the rim of card 3 starts with the
    // end of the longer one.
    EXPECT_EQ(travel.legs()[2].start, travel.legs()[0].end);

    EXPECT_THAT(Travel::route(threadsOf({{1, 2}, {2, 1}}), least).legs(), IsEmpty()) << "nobody begins in a ring";
    EXPECT_EQ(Travel::route({}, least).duration(), Travel::tail);
}

TEST(CreatorConnectionTravel, Route_ShortAndLongThreads_TakeABearableTime)
{
    const Travel travel = Travel::route(threadsOf({{1, 20}}), least);
    // At a pace of 330 the 9286 points or so between these cards would take about 28, so the time
    // is capped.
    EXPECT_EQ(travel.legs()[0].end, CreatorMotion::threadTravel.to);
}

TEST(CreatorConnectionTravel, Burst_ManyThreads_LightsUpShortChainsOneAfterAnother)
{
    std::vector<CreatorRoute> routes;
    // Thirteen threads make one chain of 14 cards. The burst cuts pieces of two threads from it,
    // skips the thread between two pieces, such as 3-4, and stops after the third piece.
    for (qint64 floor = 1; floor <= 13; ++floor)
        routes.push_back({floor, floor + 1});
    const Travel travel = Travel::burst(threadsOf(routes), least);
    EXPECT_THAT(tracks(travel), ElementsAre("1-2", "2", "2", "2-3", "3", "3", // chains of two
                                            "4-5", "5", "5", "5-6", "6", "6", //
                                            "7-8", "8", "8", "8-9", "9", "9"));
    // A piece has six legs, so legs 6 and 12 open the second and the third one. The smallest draw
    // gives the lower end of the stagger.
    EXPECT_EQ(travel.legs()[6].start, CreatorMotion::lightStagger.from);
    EXPECT_EQ(travel.legs()[12].start, 2 * CreatorMotion::lightStagger.from);

    routes.resize(6);
    EXPECT_THAT(tracks(Travel::burst(threadsOf(routes), least)), SizeIs(18)) << "few threads are run through whole";
}

TEST(CreatorConnectionTravel, VisibleWindows_PartOfTheBoard_GivesWhenLightIsThere)
{
    const Travel travel = Travel::route(threadsOf({{1, 2}, {2, 3}, {3, 4}}), least);
    EXPECT_THAT(travel.visibleWindows({-5000, 0, 10, 10}), IsEmpty());
    EXPECT_THAT(travel.visibleWindows({0, -100, 5000, 200}), ElementsAre(Travel::Window{0, travel.duration()}));
    const auto windows = travel.visibleWindows({1450, -40, 100, 80}); // over the third card
    ASSERT_THAT(windows, SizeIs(1));
    // The area spans 1450 to 1550, while thread 2-3 ends near 1393 and 3-4 begins near 1607. So it
    // is the rim of card 3 that is seen, and its two halves make one window.
    EXPECT_EQ(windows[0].from, travel.legs()[4].start);
}
