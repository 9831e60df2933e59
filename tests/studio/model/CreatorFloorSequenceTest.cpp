/*
 * Exercises the graph that puts floors in order: links with a side at either end, a start,
 * additional branches, and shops that hang on routes. One builder makes a row of floors, with a
 * second, detached row as a draft if wanted; the other makes a graph from a list of routes. The
 * tests edit such graphs and compare order, start, links and shops afterwards. The last two cover
 * the validity check and the JSON form.
 */
#include "model/CreatorFloorSequence.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using enum CreatorFloorSide;
using Sequence = CreatorFloorSequence;

namespace {

CreatorFloorPort port(qint64 floor, CreatorFloorSide side) { return {floor, side}; }

/// Links floors in a row, each left on the right and entered on the left.
void chain(Sequence& sequence, const std::vector<qint64>& floors)
{
    // Counting from 1 lets an empty row or a single floor add no link. A row that ends with its
    // first floor closes a circle: {1, 2, 3, 1} also links 3 to 1.
    for (std::size_t i = 1; i < floors.size(); ++i)
        sequence.successors[floors[i - 1]] = {right, port(floors[i], left)};
}

Sequence tower(const std::vector<qint64>& floors, const std::vector<qint64>& draft = {})
{
    Sequence sequence;
    // The played row must not be empty, since front() is read without a check. The draft may be
    // empty, and the start does not lead to it unless the rows share a floor.
    sequence.start = floors.front();
    chain(sequence, floors);
    chain(sequence, draft);
    return sequence;
}

Sequence world(qint64 start, const std::vector<CreatorRoute>& routes)
{
    Sequence sequence;
    sequence.start = start;
    for (const auto& [source, target] : routes) {
        const Sequence::Link link{bottom, port(target, top)};
        // The first route out of a floor becomes its successor and later ones become branches, so
        // the order of the list matters. {1, 2}, {1, 3} gives floor 1 the successor 2 and the
        // branch to 3.
        if (!sequence.successors.try_emplace(source, link).second)
            sequence.branches[{source, target}] = link;
    }
    return sequence;
}

} // namespace

TEST(CreatorFloorSequence, Connect_ChangesOfChains_KeepEveryFloorInOneChain)
{
    // Played and draft are the rows before the call, and expected is the order read from the start
    // afterwards. In the sixth case 7 is linked to 2: the route from 1 to 2 is cut, 7 goes between
    // them, and 8 and 9, which used to follow 7, end up behind 2.
    const struct {
        std::vector<qint64> played, draft;
        qint64 source, target;
        std::vector<qint64> expected;
    } cases[] = {
        // Within one chain the target alone moves.
        {{1, 2, 3}, {}, 3, 1, {2, 3, 1}},
        {{1, 2, 3}, {}, 1, 3, {1, 3, 2}},
        {{1, 2, 3}, {}, 3, 2, {1, 3, 2}},
        // Before a floor that is played goes the whole other chain, with what followed the source at the end.
        {{1, 2}, {7, 8}, 8, 2, {1, 7, 8, 2}},
        {{1, 2}, {7, 8}, 8, 1, {7, 8, 1, 2}},
        {{1, 2}, {7, 8, 9}, 7, 2, {1, 7, 2, 8, 9}},
        // Out of a draft comes the target with all that follows it.
        {{1, 2}, {7, 8, 9}, 2, 8, {1, 2, 8, 9}},
        {{1, 2}, {7, 8, 9}, 1, 8, {1, 8, 9, 2}},
    };
    for (const auto& [played, draft, source, target, expected] : cases) {
        Sequence sequence = tower(played, draft);
        EXPECT_TRUE(sequence.connect(port(source, bottom), port(target, top)));
        EXPECT_EQ(sequence.orderedIDs(), expected);
        // One set of floors serves all cases, so some of its floors may be in no link, such as 3
        // and 9 in the fourth case. That does not make a sequence invalid.
        EXPECT_TRUE(sequence.isValid({1, 2, 3, 7, 8, 9}, false));
        EXPECT_EQ(sequence.successors.at(source), (Sequence::Link{bottom, port(target, top)}));
    }
}

TEST(CreatorFloorSequence, Connect_SplicedChain_IsEnteredOppositeToWhereItIsLeft)
{
    Sequence sequence = tower({1, 2});
    // Floor 7 goes between 1 and 2. The link out of 1 keeps its right side, and because 7 is left
    // at the bottom it is entered at the top.
    EXPECT_TRUE(sequence.connect(port(7, bottom), port(2, top)));
    EXPECT_EQ(sequence.successors.at(1), (Sequence::Link{right, port(7, top)}));
}

TEST(CreatorFloorSequence, Connect_SameFloorsAgain_ChangesOnlyTheSides)
{
    Sequence sequence = tower({1, 2, 3});
    sequence.toggleShop({1, 2});
    const Sequence before = sequence;

    // Linking a floor to itself and repeating a link with the same sides both return false and
    // leave the sequence equal to what it was.
    EXPECT_FALSE(sequence.connect(port(1, right), port(1, left)));
    EXPECT_FALSE(sequence.connect(port(1, right), port(2, left)));
    EXPECT_EQ(sequence, before);
    // New sides for the same pair do count as a change. The shop survives because it is keyed by
    // the two floors and not by the sides.
    EXPECT_TRUE(sequence.connect(port(1, top), port(2, bottom)));
    EXPECT_EQ(sequence.successors.at(1), (Sequence::Link{top, port(2, bottom)}));
    EXPECT_THAT(sequence.shops(), ElementsAre(CreatorRoute{1, 2}));
}

TEST(CreatorFloorSequence, Connect_RouteWithShopVanishes_TakesTheShopAlong)
{
    Sequence sequence = tower({1, 2, 3});
    sequence.toggleShop({1, 2});
    // Floor 3 moves directly behind 1, so the route from 1 to 2 is gone and its shop rules must
    // not stay behind.
    sequence.connect(port(1, right), port(3, left));
    EXPECT_TRUE(sequence.shopRules.empty());
}

TEST(CreatorFloorSequence, Connect_WithoutStart_StartsAtTheHeadOfTheChain)
{
    Sequence sequence;
    // Without a start the source of the first link becomes one. When 1 is then put before 2, the
    // start moves along to the new head.
    sequence.connect(port(2, right), port(3, left));
    EXPECT_EQ(sequence.start, 2);
    sequence.connect(port(1, right), port(2, left));
    EXPECT_EQ(sequence.start, 1);
}

TEST(CreatorFloorSequence, Connect_LinksInACircle_Ends)
{
    // Both rows are circles, 1-2-3-1 and 7-8-7, so a walk that stops only at a floor without a
    // successor would not return. What the edits make of them is left open; they just have to end.
    Sequence sequence = tower({1, 2, 3, 1}, {7, 8, 7});
    sequence.connect(port(8, right), port(2, left));
    sequence.connectWorld(port(9, right), port(2, left));
    sequence.removeFloor(1);
    EXPECT_FALSE(tower({1, 2, 3, 1}).isValid({1, 2, 3}, false));
}

TEST(CreatorFloorSequence, ConnectWorld_SecondWayOut_BecomesABranch)
{
    Sequence sequence;
    EXPECT_TRUE(sequence.connectWorld(port(1, right), port(2, left)));
    // Floor 1 already has a successor, so this second way out is stored as a branch. Floor 4 is
    // later entered from both 2 and 3, which a world allows.
    EXPECT_TRUE(sequence.connectWorld(port(1, bottom), port(3, top)));
    EXPECT_TRUE(sequence.connectWorld(port(2, bottom), port(4, top)));
    EXPECT_TRUE(sequence.connectWorld(port(3, bottom), port(4, left)));
    EXPECT_EQ(sequence.start, 1);
    EXPECT_EQ(sequence.branches.size(), 1u);

    // The existing branch from 1 to 3 is refused even with another side. A link from 4 to 1 would
    // close the circle 1-2-4-1, and the last link joins a floor to itself.
    EXPECT_FALSE(sequence.connectWorld(port(1, top), port(3, top))) << "it is there";
    EXPECT_FALSE(sequence.connectWorld(port(4, top), port(1, top))) << "it leads back";
    EXPECT_FALSE(sequence.connectWorld(port(5, top), port(5, left)));
    // The second argument says whether branches are permitted: the same graph passes with true and
    // fails with false because of its one branch.
    EXPECT_TRUE(sequence.isValid({1, 2, 3, 4, 5}, true));
    EXPECT_FALSE(sequence.isValid({1, 2, 3, 4, 5}, false));
}

TEST(CreatorFloorSequence, ConnectWorld_IntoTheStart_MovesItToTheRootBefore)
{
    Sequence sequence = world(1, {{1, 2}, {7, 8}, {5, 8}, {4, 5}});
    // Floor 8 is reached from 7 and from 5, and 5 in turn from 4. The start can no longer be 1,
    // and of the roots 7 and 4 it becomes 4, although 7 is nearer.
    sequence.connectWorld(port(8, right), port(1, left));
    EXPECT_EQ(sequence.start, 4);
}

TEST(CreatorFloorSequence, OrderedIDs_InAWorld_TakesTheSuccessorBeforeTheBranches)
{
    Sequence sequence = world(1, {{1, 5}, {1, 9}, {1, 3}, {5, 3}, {3, 4}, {9, 2}});
    // The order goes level by level: from 1 first the successor 5, then the branches 3 and 9 by ID
    // although 9 was added first, then 4 and 2 behind those. Floor 3 is also reached from 5 but is
    // listed once.
    EXPECT_THAT(sequence.orderedIDs(), ElementsAre(1, 5, 3, 9, 4, 2));
}

TEST(CreatorFloorSequence, Disconnect_SuccessorOfABranchingFloor_LetsTheSmallestBranchFollow)
{
    Sequence sequence = world(1, {{1, 2}, {1, 7}, {1, 4}});
    sequence.toggleShop({1, 2});
    sequence.toggleShop({1, 4});

    // Of the branches to 7 and 4 the one to 4 moves up to be the successor, which leaves one
    // branch. Its shop stays, as the route still exists, while the shop on the removed route goes.
    sequence.disconnect({1, 2});

    EXPECT_EQ(sequence.successors.at(1).target.floorID, 4);
    EXPECT_EQ(sequence.branches.size(), 1u);
    EXPECT_THAT(sequence.shops(), ElementsAre(CreatorRoute{1, 4}));
    EXPECT_EQ(sequence.start, 1);
}

TEST(CreatorFloorSequence, RemoveFloor_BetweenTwo_JoinsThem)
{
    Sequence sequence = tower({1, 2, 3});
    // This link gets sides unlike those of the first, so the joined link shows where its ends come
    // from: the exit side of 1 and the entry side of 3.
    sequence.successors[2] = {bottom, port(3, top)};
    sequence.toggleShop({1, 2});
    sequence.toggleShop({2, 3});

    sequence.removeFloor(2);

    EXPECT_EQ(sequence.successors.at(1), (Sequence::Link{right, port(3, top)}));
    EXPECT_EQ(sequence.successors.size(), 1u);
    // Both shops stood on routes that ended at the removed floor. The new route from 1 to 3
    // inherits neither.
    EXPECT_TRUE(sequence.shopRules.empty());
}

TEST(CreatorFloorSequence, RemoveFloor_TheStart_StartsWhereOnlyOneFloorCan)
{
    Sequence chain = tower({1, 2, 3});
    chain.removeFloor(1);
    EXPECT_EQ(chain.start, 2);

    Sequence fork = world(1, {{1, 2}, {1, 3}});
    // Floors 2 and 3 are left without any link, so neither stands out as the beginning and the
    // start stays empty. In the next graph 7 still leads to both, which makes it the one possible
    // start.
    fork.removeFloor(1);
    EXPECT_EQ(fork.start, std::nullopt);

    Sequence joined = world(1, {{1, 2}, {1, 3}, {7, 2}, {7, 3}});
    joined.removeFloor(1);
    EXPECT_EQ(joined.start, 7);
}

TEST(CreatorFloorSequence, SetStart_InTheMiddle_LeavesTheFloorsBeforeAsADraft)
{
    Sequence sequence = tower({1, 2, 3, 4});
    sequence.toggleShop({2, 3});
    // The link from 2 to 3 is cut and takes its shop with it, while 1 still leads to 2 outside the
    // played order.
    sequence.setStart(3);
    EXPECT_THAT(sequence.orderedIDs(), ElementsAre(3, 4));
    EXPECT_TRUE(sequence.successors.contains(1));
    EXPECT_TRUE(sequence.shopRules.empty());
}

TEST(CreatorFloorSequence, Shop_OfARoute_IsToggledAndConfigured)
{
    Sequence sequence = tower({1, 2});
    // No route leads from 2 to 1, so this toggle does nothing. Configuring a route that has no
    // shop does not create one either.
    sequence.toggleShop({2, 1});
    sequence.configureShop({1, 2}, {});
    EXPECT_TRUE(sequence.shopRules.empty());

    sequence.toggleShop({1, 2});
    sequence.configureShop({1, 2}, {CreatorShopRules::Offer::include, {}, {"HINT"}});
    // Rules that name the joker in lower case are not taken, and the earlier ones stay in place.
    sequence.configureShop({1, 2}, {CreatorShopRules::Offer::include, {}, {"hint"}});
    EXPECT_THAT(sequence.shopRules.at({1, 2}).jokerIDs, ElementsAre("HINT"));
    sequence.toggleShop({1, 2});
    EXPECT_TRUE(sequence.shopRules.empty());
}

TEST(CreatorFloorSequence, IsValid_FaultyGraph_IsRefused)
{
    const std::set<qint64> floors{1, 2, 3};
    // Each fault is put into a fresh row 1-2-3 that is valid without it. They are a start, a
    // target and a source that are not among the floors, a circle, branches that contradict the
    // links, a shop without a route and incomplete shop rules.
    const std::vector<std::function<void(Sequence&)>> faults{
        [](Sequence& s) { s.start = 9; },
        [](Sequence& s) {
            s.successors[3] = {left, port(9, left)};
        },
        [](Sequence& s) {
            s.successors[9] = {left, port(1, left)};
        },
        [](Sequence& s) {
            s.successors[3] = {left, port(1, left)};
        },
        [](Sequence& s) {
            // The successor of 1 already leads to 2, so a branch may not repeat that route.
            s.branches[{1, 2}] = {left, port(2, left)};
        },
        [](Sequence& s) {
            // The key says 3 and the link leads to 2; the two have to agree.
            s.branches[{1, 3}] = {left, port(2, left)};
        },
        [](Sequence& s) {
            s.shopRules[{1, 3}] = {};
        },
        [](Sequence& s) {
            // An offer of chosen jokers needs at least one joker ID, and here the list is empty.
            s.shopRules[{1, 2}] = {CreatorShopRules::Offer::include};
        },
    };
    EXPECT_TRUE(Sequence().isValid(floors, false));
    EXPECT_TRUE(tower({1, 2, 3}).isValid(floors, true));
    for (std::size_t i = 0; i < faults.size(); ++i) {
        Sequence sequence = tower({1, 2, 3});
        faults[i](sequence);
        EXPECT_FALSE(sequence.isValid(floors, true)) << i;
    }
}

TEST(CreatorFloorSequence, Write_WorldWithShop_HasTheFormOfDocuments)
{
    Sequence sequence = world(1, {{1, 2}, {1, 3}});
    sequence.toggleShop({1, 3});
    // Maps keyed by a route are written as a flat array in which key and value alternate, while
    // successors become an object with the floor IDs as text keys. An unset start is left out, but
    // the two arrays have to be there even when empty.
    const std::string text =
        R"({"branches":[{"source":1,"target":3},{"sourceSide":"bottom","target":{"floorID":3,"side":"top"}}],)"
        R"("shopRules":[{"source":1,"target":3},{"jokerIDs":[],"offer":"standard","price":"standard"}],)"
        R"("start":1,"successors":{"1":{"sourceSide":"bottom","target":{"floorID":2,"side":"top"}}}})";

    EXPECT_EQ(records::write(sequence), text);
    EXPECT_EQ(records::read<Sequence>(text), sequence);
    EXPECT_EQ(records::write(Sequence()), R"({"branches":[],"shopRules":[],"successors":{}})");
    EXPECT_FALSE(records::read<Sequence>(R"({"shopRules":[],"successors":{}})"));
    EXPECT_FALSE(records::read<Sequence>(R"({"branches":[],"successors":{}})"));
}
