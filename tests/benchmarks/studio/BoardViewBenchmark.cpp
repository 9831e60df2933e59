#include "benchmarks/studio/Desk.h"

// How long a person waits for a picture of the whole board, from the hand's movement until it is on the display, and
// what that costs. Some 150 cards are in view.

namespace {

void useBoard(benchmark::internal::Benchmark* benchmark)
{
    benchmark->Arg(500)->Arg(10'000)->Iterations(120)->Unit(benchmark::kMillisecond);
}

void dragOnBoard(benchmark::State& state)
{
    Screen::turnOn();
    Desk desk(int(state.range(0)));
    const QPointF card = desk.card();
    desk.press(card);
    measure(state, desk, [&](int frame) { desk.move(card + QPointF(frame % 200, frame % 120), Qt::LeftButton); });
    desk.release(card);
}
BENCHMARK(dragOnBoard)->Apply(useBoard);

void hoverOverBoard(benchmark::State& state)
{
    Screen::turnOn();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.move(QPointF(frame * 11 % 1440, 300 + frame % 300)); });
}
BENCHMARK(hoverOverBoard)->Apply(useBoard);

void panOverBoard(benchmark::State& state)
{
    Screen::turnOn();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.wheel({frame % 200 < 100 ? -12 : 12, -4}); });
}
BENCHMARK(panOverBoard)->Apply(useBoard);

void zoomIntoBoard(benchmark::State& state)
{
    Screen::turnOn();
    Desk desk(int(state.range(0)));
    // At first all is in view, and nobody can zoom out any farther.
    measure(state, desk, [&](int frame) { desk.wheel({}, frame % 100 < 50 ? 8 : -8); });
}
BENCHMARK(zoomIntoBoard)->Apply(useBoard);

} // namespace
