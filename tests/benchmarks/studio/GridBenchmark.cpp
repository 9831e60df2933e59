#include "questions/grid/CrosswordBoard.h"
#include "questions/grid/QuizWordBoard.h"

#include <benchmark/benchmark.h>

// Laying words into grids. It may take 50 ms.

namespace {

/// Ten words, of which two cross at most: the first attempts fail.
void hideWords(benchmark::State& state)
{
    QStringList words;
    for (int i = 0; i < 10; ++i)
        words.append(QString(int(state.range(0)), QChar(u'A' + i)));
    quint64 seed = 1;
    for (auto _ : state)
        benchmark::DoNotOptimize(QuizWordBoard::make(words, state.range(1), seed++));
}
BENCHMARK(hideWords)->Args({6, 8})->Args({8, 8})->Args({15, 15})->Unit(benchmark::kMillisecond);

void crossWord(benchmark::State& state)
{
    const QString word = QStringLiteral("DONAUDAMPFSCHIFFFAHRTSGESELLSCHAFTSKAPITÄNSMÜTZEN").first(state.range(0));
    quint64 seed = 1;
    for (auto _ : state)
        benchmark::DoNotOptimize(CrosswordBoard::make(word, false, seed++));
}
BENCHMARK(crossWord)->Arg(4)->Arg(49)->Unit(benchmark::kMillisecond);

} // namespace
