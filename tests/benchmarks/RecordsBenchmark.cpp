/*
 * Compares the Records library with nlohmann::json at reading and writing the same data. All four
 * benchmarks start from the one table that rows makes, and readRecords and readPlain parse the
 * same text. Records goes straight between text and typed rows, while the other side works with a
 * generic JSON tree.
 */
#include "Records/Records.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

namespace {

// One field of each common sort: whole number, text, truth value, fraction and list.
struct Row {
    std::int64_t id = 0;
    std::string text;
    bool correct = false;
    double weight = 0;
    std::vector<std::int64_t> members;
    static const records::Description<Row>& description()
    {
        static const records::Description<Row> fields{
            records::field<&Row::id>("id"),         records::field<&Row::text>("text"),
            records::field<&Row::correct>("correct"), records::field<&Row::weight>("weight"),
            records::field<&Row::members>("members"),
        };
        return fields;
    }
};

/// About 6 MB, as a large project has them.
const std::map<std::int64_t, std::vector<Row>>& rows()
{
    // Made once, at the first call, which each benchmark makes before or in its loop: 4,000 keys
    // with 15 rows each, so 60,000 rows. Dividing by 7.0 gives mostly fractions with many digits,
    // which are costlier to write and read than short ones.
    static const auto made = [] {
        std::map<std::int64_t, std::vector<Row>> rows;
        for (int i = 0; i < 4000; ++i)
            for (int j = 0; j < 15; ++j)
                rows[i].push_back({i * j, "Welche Stadt liegt an der Elbe?", j % 2 == 0, i / 7.0, {i, j, i + j}});
        return rows;
    }();
    return made;
}

void readRecords(benchmark::State& state)
{
    // The text is written before the loop, so only reading is timed.
    const std::string text = *records::write(rows());
    for (auto _ : state)
        benchmark::DoNotOptimize(records::read<std::map<std::int64_t, std::vector<Row>>>(text));
    // Lets the report show bytes per second beside the time.
    state.SetBytesProcessed(state.iterations() * text.size());
}
BENCHMARK(readRecords)->Unit(benchmark::kMillisecond);

void readPlain(benchmark::State& state)
{
    const std::string text = *records::write(rows());
    for (auto _ : state)
        benchmark::DoNotOptimize(nlohmann::json::parse(text));
    state.SetBytesProcessed(state.iterations() * text.size());
}
BENCHMARK(readPlain)->Unit(benchmark::kMillisecond);

void writeRecords(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(records::write(rows()));
}
BENCHMARK(writeRecords)->Unit(benchmark::kMillisecond);

void writePlain(benchmark::State& state)
{
    // The tree is parsed beforehand, so the loop times dump alone, as writeRecords times only the
    // writing of finished rows.
    const auto plain = nlohmann::json::parse(*records::write(rows()));
    for (auto _ : state)
        benchmark::DoNotOptimize(plain.dump());
}
BENCHMARK(writePlain)->Unit(benchmark::kMillisecond);

} // namespace
