/*
 * Times the scene library's functions through its C interface: drawing a background, contact
 * between floors and dots, word puzzles and finding beats. Inputs and output buffers are made
 * before each loop, so the loops time the calls alone. The two contact benchmarks share the floors
 * of tower and the places of dots.
 */
#include "SceneCore/brindor_scene.h"

#include <benchmark/benchmark.h>
#include <string>
#include <vector>

namespace {

void ambience(benchmark::State& state)
{
    // Four bytes for each pixel, 4,196,352 in all. The size goes along with the pointer, so both
    // must change with the picture's measures.
    std::vector<std::uint8_t> pixels(1366 * 768 * 4);
    const BREPalette palette{0x101820, 0x2fa37c, 0x1b6a78, 0xc9a54b};
    for (auto _ : state)
        benchmark::DoNotOptimize(bre_render_ambience(1366, 768, palette, pixels.data(), pixels.size()));
}
BENCHMARK(ambience)->Unit(benchmark::kMillisecond);

/// 500 floors below the one at the origin.
std::vector<BRECreatorFootprint> tower()
{
    // The floors stand in 25 rows of 20. Floor 25 has column 5 and row 1, so it lies at x = (5 -
    // 10) * 260 = -1300 and y = 130 + 130 = 260. The last row is at y = 3250.
    std::vector<BRECreatorFootprint> floors;
    for (int i = 0; i < 500; ++i)
        floors.push_back({(i % 20 - 10) * 260.0, i / 20 * 130 + 130.0, 107, 48});
    return floors;
}

/// 2,000 places along the lower edge of a floor at the origin, as x and y.
std::vector<double> dots()
{
    // x and y alternate, so the vector holds 4,000 numbers. Each row has 100 places from x = -100
    // to 98, and y grows from 49 to 68 by whole steps, because i / 100 drops the fraction.
    std::vector<double> dots;
    for (int i = 0; i < 2000; ++i)
        dots.insert(dots.end(), {i % 100 * 2.0 - 100, 49.0 + i / 100});
    return dots;
}

void contactDots(benchmark::State& state)
{
    const auto floors = tower();
    const auto places = dots();
    const BRECreatorFootprint floor{0, 0, 107, 48};
    const BRECreatorContactForce force{.pull = 1, .tone = 1, .attract = 0.5, .press = 0.1};
    // One iteration covers all 2,000 dots, so the reported time is for the whole set and not for a
    // single call. The step of 2 follows the pairs.
    for (auto _ : state)
        for (std::size_t i = 0; i < places.size(); i += 2)
            benchmark::DoNotOptimize(
                bre_creator_contact_dot(floors.data(), floors.size(), places[i], places[i + 1], floor, force));
}
BENCHMARK(contactDots)->Unit(benchmark::kMillisecond);

void threadPressures(benchmark::State& state)
{
    const auto floors = tower();
    const auto points = dots();
    // One pressure for each pair of coordinates. The call gets this number of pairs, not the
    // length of points, which is twice as large.
    std::vector<double> pressures(points.size() / 2);
    for (auto _ : state)
        benchmark::DoNotOptimize(bre_thread_pressures(floors.data(), floors.size(), points.data(), pressures.size(),
                                                      pressures.data(), 0, 1));
}
BENCHMARK(threadPressures)->Unit(benchmark::kMillisecond);

void crosswords(benchmark::State& state)
{
    const std::string answer = "SCHATZKISTE";
    std::vector<std::int32_t> cells(2102);
    // Each iteration takes the next seed, so the time averages over many puzzles. Every run begins
    // again at 1 and so meets the same seeds in the same order.
    std::uint64_t seed = 0;
    for (auto _ : state)
        benchmark::DoNotOptimize(
            bre_crossword(answer.data(), answer.size(), false, ++seed, cells.data(), cells.size()));
}
BENCHMARK(crosswords)->Unit(benchmark::kMillisecond);

void wordSearches(benchmark::State& state)
{
    // One word to a line. The size passed on counts bytes, and the Ä takes two of them in UTF-8.
    const std::string words = "SCHATZKISTE\nLEUCHTTURM\nKAPITÄN\nKOMPASS\nINSEL\nANKER\nSEGEL\nSTURM\nMEER\nRIFF";
    // One cell for each square of the grid, so the 15 in the call has to match.
    std::vector<std::uint32_t> cells(15 * 15);
    std::uint64_t seed = 0;
    for (auto _ : state)
        benchmark::DoNotOptimize(bre_word_grid(words.data(), words.size(), 15, ++seed, cells.data(), cells.size()));
}
BENCHMARK(wordSearches)->Unit(benchmark::kMillisecond);

void beatsOfTenMinutes(benchmark::State& state)
{
    // Ten minutes at 100 levels a second, 60,000 in all. The levels climb from 0 to 46/47 and drop
    // back every 47 entries, which gives a regular beat.
    std::vector<float> levels(10 * 60 * 100);
    for (std::size_t i = 0; i < levels.size(); ++i)
        levels[i] = i % 47 / 47.f;
    for (auto _ : state)
        benchmark::DoNotOptimize(bre_beats(levels.data(), levels.size()));
}
BENCHMARK(beatsOfTenMinutes)->Unit(benchmark::kMillisecond);

} // namespace
