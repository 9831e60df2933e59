/*
 * Calls the layout code of the board directly, without a window, on made-up grids of 500 and
 * 10,000 floors, so that comparing the two times shows how a cost grows with the board. The
 * benchmarks of a frame build their CreatorPlacement before the loop and reuse it in each
 * iteration; those of a change time building it, opening a floor or looking for room. Whatever
 * stands before a loop isn't timed.
 */
#include "board/cards/CreatorCardBuilder.h"
#include "board/cards/CreatorDragSnapshot.h"

#include <benchmark/benchmark.h>

// What the layout of the board costs: in every frame, and when something has changed. Costs of a frame must not grow
// with the number of floors, only with what is in view.

namespace {

// Centred on the origin, around which floors() lays its grid. The benchmarks share it, so panBoard
// moves a copy.
const CreatorLayout view{{1440, 900}, {{0, 0}, 0.5}};

/// So many floors around the middle of the view, every fourth a single question.
QList<ProjectFloor> floors(qint64 count)
{
    QList<ProjectFloor> floors;
    // Rounded down, so what doesn't fill the square goes into one more row or two: 500 floors give
    // 22 columns and 22 full rows, and 16 floors are left for a 23rd. With a count of 0 the loop
    // doesn't run and nothing is divided by 0.
    const auto side = qint64(std::sqrt(double(count)));
    // Ids of members begin above those of floors, so the two never meet: of 500 floors the ids are
    // 1 to 500, and the members 501 to 999.
    for (qint64 i = 0; i < count; ++i)
        floors.append({
            .id = i + 1,
            .position = {double(i % side - side / 2) * 300, double(i / side - side / 2) * 150},
            .members = i % 4 == 0 ? QList<qint64>() : QList<qint64>{count + i},
        });
    return floors;
}

// An id, not an index. Half the floors lead to the middle row and half a row to its middle: 10,000
// give 5000 + 50 = 5050, which floors() has put at (-300, 0).
qint64 middle(const QList<ProjectFloor>& floors) { return floors.size() / 2 + qint64(std::sqrt(floors.size())) / 2; }

/// One floor in the middle is opened and its neighbours are on their way.
CreatorFloorExpansion opening(const QList<ProjectFloor>& floors)
{
    CreatorFloorExpansion expansion;
    expansion.retarget({{middle(floors), {760, 600}}}, {}, floors, 0);
    return expansion;
}

void panBoard(benchmark::State& state)
{
    // The variable hides the function of the same name already in its own initializer, hence the
    // :: here and below.
    const auto floors = ::floors(state.range(0));
    const CreatorPlacement placement(floors, opening(floors));
    CreatorLayout layout = view;
    for (auto _ : state) {
        layout.camera = layout.camera.panned({3, 2});
        // Bounds how far a long run can carry the view over the grid; both coordinates go back to
        // 0.
        if (layout.camera.center.x() < -500)
            layout.camera.center = {0, 0};
        for (const ProjectFloor* floor : placement.shownIn(grown(layout.visibleWorld(), 48), 0.4))
            benchmark::DoNotOptimize(placement.shown(*floor, 0.4));
    }
}
BENCHMARK(panBoard)->Arg(500)->Arg(10'000)->Unit(benchmark::kMicrosecond);

/// What the cards in view show.
void buildCards(benchmark::State& state)
{
    const auto floors = ::floors(state.range(0));
    const CreatorPlacement placement(floors, {});
    CreatorFloorSequence sequence;
    // One long chain by ids, 2 to 3 to 4 and so on; the last floor is only a successor, and floor
    // 1 stays outside.
    for (qint64 i = 2; i < floors.size(); ++i)
        sequence.successors[i] = {CreatorFloorSide::right, {i + 1, CreatorFloorSide::left}};
    sequence.start = 2;
    CreatorRouteIndex index;
    for (auto _ : state) {
        const CreatorCardBuilder builder{index.snapshot(sequence), sequence, view};
        for (const ProjectFloor* floor : placement.shownIn(view.visibleWorld(), 1))
            benchmark::DoNotOptimize(builder.make(*floor, nullptr, placement.shown(*floor, 1), false));
    }
}
BENCHMARK(buildCards)->Arg(500)->Arg(10'000)->Unit(benchmark::kMicrosecond);

void carryCard(benchmark::State& state)
{
    const auto floors = ::floors(state.range(0));
    const CreatorPlacement placement(floors, {});
    // Rounds to an id of the form 4k + 1, which floors() makes a single question: 5050 becomes
    // 5049, whose index 5048 is divisible by 4.
    const qint64 card = middle(floors) / 4 * 4 + 1;
    const QPointF start = view.position(placement.floor(card)->position);
    CreatorDragSnapshot drag;
    double now = 0;
    for (auto _ : state) {
        const CreatorDragMotion motion{placement, view, false, now += 0.01};
        // The hand circles the start at a distance of 200, about 2 further in each iteration, so
        // no two updates in a row get the same place. The update has to come before the preview is
        // read, and drawn() takes the drop made from that preview.
        drag.update(card, start, start + QPointF(std::sin(now), std::cos(now)) * 200, motion);
        const CreatorDropPreview drop(*drag.preview(), {}, motion, 1);
        benchmark::DoNotOptimize(placement.dwell(*drag.preview(), {}, view, 1));
        drag.drawn(drop, {});
    }
}
BENCHMARK(carryCard)->Arg(500)->Arg(10'000)->Unit(benchmark::kMicrosecond);

// After a change

void indexFloors(benchmark::State& state)
{
    const auto floors = ::floors(state.range(0));
    const auto expansion = opening(floors);
    for (auto _ : state)
        benchmark::DoNotOptimize(CreatorPlacement(floors, expansion));
}
BENCHMARK(indexFloors)->Arg(500)->Arg(10'000)->Unit(benchmark::kMicrosecond);

void openFloor(benchmark::State& state)
{
    const auto floors = ::floors(state.range(0));
    for (auto _ : state)
        benchmark::DoNotOptimize(opening(floors));
}
BENCHMARK(openFloor)->Arg(500)->Arg(10'000)->Unit(benchmark::kMicrosecond);

/// With threads between all neighbours, and no room left in view.
void addQuestion(benchmark::State& state)
{
    const auto floors = ::floors(state.range(0));
    const CreatorPlacement placement(floors, {});
    // Eight overlapping zones to the right of each floor, their centres 107 to 184 away, where the
    // next floor is at 300. That makes 4,000 zones for 500 floors.
    std::vector<QRectF> zones;
    for (const ProjectFloor& floor : floors)
        for (int i = 0; i < 8; ++i)
            zones.push_back(centered(floor.position + QPointF(107 + i * 11, i * 3), {63, 55}));
    for (auto _ : state)
        benchmark::DoNotOptimize(view.freePosition(placement.obstacles(), zones));
}
BENCHMARK(addQuestion)->Arg(500)->Arg(10'000)->Unit(benchmark::kMicrosecond);

void splitStage(benchmark::State& state)
{
    const auto floors = ::floors(state.range(0));
    const CreatorPlacement placement(floors, {});
    // The obstacles are asked for within the loop, so they are part of the time, as in
    // addQuestion.
    for (auto _ : state)
        benchmark::DoNotOptimize(view.spread(40, {0, 0}, placement.obstacles()));
}
BENCHMARK(splitStage)->Arg(500)->Arg(10'000)->Unit(benchmark::kMicrosecond);

} // namespace
