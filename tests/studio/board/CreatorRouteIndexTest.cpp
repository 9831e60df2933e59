/*
 * Checks what the index derives from a sequence of connected cards: play numbers, occupied ports
 * and the exits of a card. The same index is asked again after the sequence has changed, so a
 * snapshot must not outlive the routes or the start it was made from.
 */
#include "board/routes/CreatorRouteIndex.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::Pair;
using testing::UnorderedElementsAre;
using enum CreatorFloorSide;

TEST(CreatorRouteIndex, Snapshot_OfABranchingGraph_NumbersWhatPlayReaches)
{
    CreatorFloorSequence sequence;
    for (const qint64 target : {5, 9, 3})
        sequence.connectWorld({1, right}, {target, left});
    sequence.connectWorld({7, top}, {3, left});
    sequence.start = 1;
    CreatorRouteIndex index;

    const auto& snapshot = index.snapshot(sequence);
    // The numbers follow neither the order of connecting (5, 9, 3) nor that of the ids, whereas
    // the exits below come sorted by target.
    EXPECT_THAT(snapshot.numbers, UnorderedElementsAre(Pair(1, 1), Pair(5, 2), Pair(3, 3), Pair(9, 4)));
    // Card 7 leads into 3, but no route leads to it from the start, so it has a port and no
    // number.
    EXPECT_EQ(snapshot.number(7), std::nullopt);
    EXPECT_THAT(snapshot.ports,
                UnorderedElementsAre(CreatorFloorPort{1, right}, CreatorFloorPort{5, left}, CreatorFloorPort{9, left},
                                     CreatorFloorPort{3, left}, CreatorFloorPort{7, top}));
    std::vector<qint64> targets;
    for (const auto& [route, link] : snapshot.exits(1))
        targets.push_back(route.target);
    EXPECT_THAT(targets, ElementsAre(3, 5, 9));
    EXPECT_TRUE(snapshot.exits(5).empty());

    sequence.start.reset();
    EXPECT_TRUE(index.snapshot(sequence).numbers.empty());
    EXPECT_EQ(index.snapshot(sequence).routes.size(), 4u);
}

TEST(CreatorRouteIndex, Snapshot_RoutesChange_FollowsThem)
{
    CreatorFloorSequence sequence;
    sequence.connect({1, right}, {2, left});
    CreatorRouteIndex index;
    EXPECT_TRUE(index.snapshot(sequence).ports.contains({1, right}));
    sequence.connect({1, bottom}, {2, left});
    // Routes are kept by source and target, so joining the same two cards again moves the route
    // and frees its old port.
    EXPECT_FALSE(index.snapshot(sequence).ports.contains({1, right}));
    sequence.setStart(2);
    EXPECT_THAT(index.snapshot(sequence).numbers, ElementsAre(Pair(2, 1)));
}
