/*
 * Times whole frames of a board while its author drags, pans, zooms or hovers. measure builds an
 * Author, then for each frame makes one move, calls look to prepare and draw the result, and notes
 * the time. It reports the median and the slowest frame, because a mean would hide a single
 * stutter. Each benchmark supplies only its move, worked out from the frame's number.
 */
#include "board/BoardFrame.h"
#include "board/operations/Carrying.h"
#include "board/operations/Viewing.h"
#include "board/views/CreatorConnectionCanvas.h"
#include "board/views/CreatorDotCanvas.h"
#include "support/SampleProject.h"
#include "support/TestSession.h"

#include <benchmark/benchmark.h>

namespace {

/// A board with stages in rows, each joined to the next, and what its view prepares for a frame.
class Author
{
public:
    explicit Author(int stages)
    {
        session.setData(sampleProject(stages, stages * 3));
        resizeView(board, {1440, 900}, false);
        // One frame ahead of the measurement, so the work of the very first isn't counted.
        look();
    }

    void look()
    {
        // Each frame moves the time of the test surroundings on by a sixtieth, however long the
        // real one took.
        surroundings.advance(1 / 60.0);
        const BoardFrame frame = frames.next({});
        dots.draw(*frame.picture, Qt::white, 1);
        threads.draw(*frame.picture);
        // The cards aren't drawn here; this keeps the compiler from dropping the work on them.
        benchmark::DoNotOptimize(frame.cards.data());
    }

    // The order is needed: the session takes the surroundings, the board takes both, and the
    // frames take the board.
    TestSurroundings surroundings;
    TestSession session{surroundings};
    Board board{session, surroundings};
    BoardFrames frames{board};
    DotLayer dots;
    ConnectionLayer threads;
};

/// Reports the slowest frame beside the others.
template <class Move>
void measure(benchmark::State& state, Move&& move)
{
    Author author(int(state.range(0)));
    std::vector<double> times;
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        // The count of times so far serves as the frame number, starting at 0.
        move(author, int(times.size()));
        author.look();
        times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    std::sort(times.begin(), times.end());
    // With 600 frames this is entry 300 of the sorted times. Without any frame there would be no
    // entry to read, here or below.
    state.counters["median_ms"] = times[times.size() / 2];
    state.counters["worst_ms"] = times.back();
}

void frameDrag(benchmark::State& state)
{
    measure(state, [](Author& author, int frame) {
        // The two remainders wrap at different frames, so the path doesn't simply repeat: frame
        // 250 gives the way (250, 50).
        const QPointF start(720, 450), way(frame % 300, frame % 200);
        dragFloor(author.board, 1, start, start + way);
    });
}
BENCHMARK(frameDrag)->Arg(500)->Arg(10000)->Iterations(600)->Unit(benchmark::kMillisecond);

void framePan(benchmark::State& state)
{
    // A hundred frames one way and a hundred back, so x stays in range while y drifts on by -3
    // each time.
    measure(state, [](Author& author, int frame) { panView(author.board, {frame % 200 < 100 ? -12.0 : 12.0, -3}); });
}
BENCHMARK(framePan)->Arg(500)->Arg(10000)->Iterations(600)->Unit(benchmark::kMillisecond);

void frameZoom(benchmark::State& state)
{
    measure(state, [](Author& author, int frame) {
        // Fifty steps shrink the scale to about 0.47 and fifty undo them, so every hundred frames
        // begin at the same zoom.
        zoomView(author.board, frame % 100 < 50 ? 0.985 : 1 / 0.985, {300, 200});
    });
}
BENCHMARK(frameZoom)->Arg(500)->Arg(10000)->Iterations(600)->Unit(benchmark::kMillisecond);

void frameHover(benchmark::State& state)
{
    // Crosses the width in steps of 70 and wraps: frame 20 is at 1400, frame 21 at 30.
    measure(state, [](Author& author, int frame) { hoverView(author.board, QPointF(frame * 70 % 1440, 400)); });
}
BENCHMARK(frameHover)->Arg(500)->Iterations(600)->Unit(benchmark::kMillisecond);

} // namespace
