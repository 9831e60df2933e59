/*
 * Checks how routes between cards become threads and how much of that work survives a change. The
 * fixture's members make up the plan, so a test alters floors, routes, numbers or the draft and
 * calls threads() again on the same cache. The cache lays out anew what the change concerns and
 * keeps the other curves. change() answers the same question for a few moved or missing cards
 * without touching the resting threads, and nearest() finds the thread under a point.
 */
#include "board/routes/CreatorThreadCache.h"

#include <gmock/gmock.h>

using testing::IsEmpty;
using testing::SizeIs;
using enum CreatorFloorSide;

namespace {

/// Four cards in a square, joined in a ring of which play reaches the first two.
class CreatorThreadCacheTest : public testing::Test
{
protected:
    // Returns the cache's own list, so a test that compares before and after has to copy it first.
    const std::vector<CreatorFloorThread>& threads()
    {
        return cache.threads({.floors = floors,
                              .routes = routes,
                              .numbers = numbers,
                              .draft = draft,
                              .growing = growing,
                              .growth = 0.5});
    }

    static std::vector<CreatorRoute> routesOf(const std::vector<CreatorFloorThread>& threads)
    {
        std::vector<CreatorRoute> found;
        for (const auto& thread : threads)
            found.push_back(thread.route());
        return found;
    }

    std::map<qint64, CreatorContactFloor> floors{{1, {{0, 0}}}, {2, {{600, 0}}}, {3, {{600, 500}}}, {4, {{0, 500}}}};
    CreatorFloorSequence::Routes routes{{{1, 2}, {right, {2, left}}},
                                        {{2, 3}, {bottom, {3, top}}},
                                        {{3, 4}, {left, {4, right}}},
                                        {{4, 1}, {top, {1, bottom}}}};
    std::map<qint64, int> numbers{{1, 1}, {2, 2}};
    std::optional<CreatorThreadPlan::Draft> draft;
    std::optional<CreatorRoute> growing;
    CreatorThreadCache cache;
};

} // namespace

TEST_F(CreatorThreadCacheTest, Threads_OfRoutes_JoinTheCardsFromOutlineToOutline)
{
    growing = {3, 4};
    ASSERT_THAT(routesOf(threads()),
                testing::ElementsAre(CreatorRoute{1, 2}, CreatorRoute{2, 3}, CreatorRoute{3, 4}, CreatorRoute{4, 1}));
    // This points into the cache's list, so it is read before threads() is called again.
    const auto& first = threads()[0];
    EXPECT_EQ(first.point(0), QPointF(107, 0));
    EXPECT_EQ(first.point(1), QPointF(493, 0));
    EXPECT_EQ(first.targetFrame, QRectF(493, -48, 214, 96));
    EXPECT_TRUE(first.bounds.contains(first.point(0.5)));
    EXPECT_TRUE(first.active);
    EXPECT_EQ(first.growth, 1);
    EXPECT_FALSE(threads()[2].active) << "play doesn't get there";
    EXPECT_EQ(threads()[2].growth, 0.5);
}

TEST_F(CreatorThreadCacheTest, Threads_CardsThatComeTogether_FadeOut)
{
    const struct {
        // The shares are distances between the centres in card widths or heights. A thread is
        // fully seen at 0.97, gone at 0.48 and half seen at 0.725, midway between them. The last
        // case shows that the two axes aren't added up, as 0.48 + 0.4 would leave it visible.
        double x, y, visibility;
    } cases[] = {{214 * 0.97, 0, 1}, {0, 96 * 0.97, 1}, {214 * 0.725, 0, 0.5}, {214 * 0.48, 96 * 0.4, 0}};
    for (const auto& [x, y, visibility] : cases) {
        floors[2].center = {x, y};
        const auto& found = threads();
        // A thread that is no longer seen may be missing from the list. The first one is then 2 to
        // 3, whose target tells it apart.
        const double seen = found.front().target == 2 ? found.front().visibility : 0;
        EXPECT_NEAR(seen, visibility, 1e-9) << x << ", " << y;
    }
    floors.erase(2);
    // The routes to and from card 2 are still in the plan; without the card they just get no
    // thread.
    EXPECT_THAT(routesOf(threads()), testing::ElementsAre(CreatorRoute{3, 4}, CreatorRoute{4, 1}));
}

TEST_F(CreatorThreadCacheTest, Threads_OneCardMoved_OnlyThoseItConcernsAreLaidAnew)
{
    const auto before = threads();
    const auto kept = [&before](const std::vector<CreatorFloorThread>& after) {
        std::vector<bool> same;
        for (std::size_t i = 0; i < before.size(); ++i)
            same.push_back(before[i].curve == after[i].curve);
        return same;
    };
    numbers.clear();
    EXPECT_THAT(kept(threads()), testing::Each(true));
    EXPECT_FALSE(threads()[0].active) << "but they know that play left them";

    floors[3].center += QPointF(5, 0);
    // Card 3 ends the second thread and starts the third, so these two change.
    EXPECT_THAT(kept(threads()), testing::ElementsAre(true, false, false, true));

    floors[5] = {{300, 90}}; // comes in the way of the first
    const auto routed = threads();
    EXPECT_THAT(kept(routed), testing::ElementsAre(false, false, false, true)); // card 3 has moved before
    // The new card's top lies at 90 - 48 = 42, just below the hanging thread, which gives way
    // upwards to a smaller y.
    EXPECT_LT(routed[0].point(0.5).y(), before[0].point(0.5).y());
    floors.erase(5);
    EXPECT_EQ(threads()[0].point(0.5), before[0].point(0.5));
}

TEST_F(CreatorThreadCacheTest, Change_CardCarriedAcrossTheBoard_IsWhatLayingAllAnewGives)
{
    constexpr int columns = 8, count = 64;
    floors.clear();
    routes.clear();
    for (int i = 0; i < count; ++i) {
        // The integer division gives the row and has to come before the multiplication: card 20
        // lies in column 4 and row 2, at (1320, 380).
        floors[i] = {{i % columns * 330.0, i / columns * 190.0}};
        routes[{i, (i + 1) % count}] = {right, {(i + 1) % count, left}};
        // Multiplying by 7 scatters the targets over the board, so that long threads cross many
        // cards. Cards 0 and 32 lead to themselves this way.
        routes[{i, i * 7 % count}] = {bottom, {i * 7 % count, top}};
    }
    const CreatorThreadPlan rest{.floors = floors, .routes = routes, .numbers = numbers};
    // The list is read again after each change() below, so asking for a change must leave the
    // resting threads as they are.
    const auto& known = cache.threads(rest);
    for (int step = 0; step < 60; ++step) {
        auto moved = floors;
        moved[20].center = {step * 40.0, 700 + 400 * std::sin(step / 8.0)};
        moved[20].pose.offset = -6;
        moved.erase(9); // it was picked up on the way
        // A cache without any past lays out everything, which gives the result to compare with.
        CreatorThreadCache fresh;
        const auto& expected = fresh.threads({.floors = moved, .routes = routes, .numbers = numbers});

        const auto change = cache.change(rest, {{9, std::nullopt}, {20, moved.at(20)}});
        std::map<CreatorRoute, CreatorFloorThread> found;
        for (std::size_t i = 0; i < known.size(); ++i)
            if (!change.gone.contains(i))
                found.emplace(known[i].route(), known[i]);
        for (const auto& thread : change.laid)
            found.emplace(thread.route(), thread);
        ASSERT_EQ(found.size(), expected.size()) << step;
        for (const auto& thread : expected) {
            const auto& same = found.at(thread.route());
            ASSERT_EQ(same.line(), thread.line()) << step;
            ASSERT_EQ(std::tuple(same.active, same.visibility, same.bounds),
                      std::tuple(thread.active, thread.visibility, thread.bounds));
        }
    }
}

TEST_F(CreatorThreadCacheTest, Threads_ConnectionBeingDrawn_FollowsThePointerToAPort)
{
    const auto drawn = [this]() -> std::optional<CreatorFloorThread> {
        // The thread being drawn comes last. It is copied, since the next call may change the
        // list.
        const auto& all = threads();
        return all.back().preview ? std::optional(all.back()) : std::nullopt;
    };
    draft = {.source = {1, right}, .pointer = QPointF(300, 200)};
    ASSERT_TRUE(drawn());
    EXPECT_EQ(drawn()->point(1), QPointF(300, 200));
    EXPECT_EQ(drawn()->target, std::nullopt);
    EXPECT_FALSE(drawn()->active);

    draft->destination = {3, left};
    EXPECT_EQ(drawn()->target, 3);
    // Having a port to arrive at makes the drawn thread active, even though card 3 has no play
    // number.
    EXPECT_TRUE(drawn()->active);

    floors[3].center = {60, 20}; // so near that no thread fits between
    // Card 3 is now 60 / 214 = 0.28 widths and 20 / 96 = 0.21 heights from card 1, so the thread
    // lets go of the port and follows the pointer again.
    EXPECT_EQ(drawn()->target, std::nullopt);
    draft->pointer = QPointF(20, 10);
    EXPECT_FALSE(drawn()) << "the pointer is still on the card";
}

TEST_F(CreatorThreadCacheTest, Nearest_PointsBesideThreads_FindsTheOneOnTop)
{
    const auto& all = threads();
    const QPointF on = all[0].point(0.4);
    // The result points into the list that was passed in, so that list has to stay unchanged while
    // it is used.
    EXPECT_EQ(CreatorFloorThread::nearest(on + QPointF(0, 7), 8, all), &all[0]);
    EXPECT_EQ(CreatorFloorThread::nearest(on + QPointF(0, 9), 8, all), nullptr);

    std::vector<CreatorFloorThread> stacked{all[0], all[0], all[0]};
    stacked[2].preview = true;
    // Later threads lie on top, but the one still being drawn is passed over, which leaves the
    // second.
    EXPECT_EQ(CreatorFloorThread::nearest(on, 8, stacked), &stacked[1]);
    stacked[1].growth = 0.2;
    // The point lies at a share of 0.4, and a thread grown to 0.2 ends before it.
    EXPECT_EQ(CreatorFloorThread::nearest(on, 8, stacked), &stacked[0]) << "the later has not grown so far";
    stacked[0].visibility = 0.5;
    EXPECT_EQ(CreatorFloorThread::nearest(on, 8, stacked), nullptr);
}
