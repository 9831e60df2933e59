#include "benchmarks/studio/Desk.h"

// What a frame of the whole board costs, from the hand's movement to the finished scene graph. Painting it is left out:
// without a graphics card that tells nothing.

namespace {

void useBoard(benchmark::internal::Benchmark* benchmark)
{
    benchmark->Arg(500)->Arg(10'000)->Iterations(120)->Unit(benchmark::kMillisecond);
}

void dragOnBoard(benchmark::State& state)
{
    Application::start();
    Desk desk(int(state.range(0)));
    const QPointF card(720 + 260, 450 + 130);
    desk.press(card);
    measure(state, desk, [&](int frame) { desk.move(card + QPointF(frame % 200, frame % 120), Qt::LeftButton); });
    desk.release(card);
}
BENCHMARK(dragOnBoard)->Apply(useBoard);

void hoverOverBoard(benchmark::State& state)
{
    Application::start();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.move(QPointF(frame * 11 % 1440, 300 + frame % 300)); });
}
BENCHMARK(hoverOverBoard)->Apply(useBoard);

void panOverBoard(benchmark::State& state)
{
    Application::start();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.wheel({frame % 200 < 100 ? -12 : 12, -4}); });
}
BENCHMARK(panOverBoard)->Apply(useBoard);

void zoomIntoBoard(benchmark::State& state)
{
    Application::start();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.wheel({}, frame % 100 < 50 ? -8 : 8); });
}
BENCHMARK(zoomIntoBoard)->Apply(useBoard);

} // namespace
