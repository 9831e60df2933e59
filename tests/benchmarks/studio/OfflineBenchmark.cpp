#include "offline/OfflineQuizVault.h"
#include "offline/QuizPackage.h"

#include <benchmark/benchmark.h>

namespace {

const OfflineQuizID id{QUuid::createUuid(), QUuid::createUuid(), 1};

/// 60 MB, as much as a learner may wait for a second for.
const OfflineQuizContent& largeContent()
{
    // Built at the first call and kept, so that the benchmarks work on the same bytes.
    static const OfflineQuizContent content = [] {
        OfflineQuizContent content;
        content.document = R"({"version":1,"mode":"Quiz","id":")" + uuidText(id.project).toLatin1() + "\"}";
        // 60 files of 1,000,000 bytes each. File 0 is filled with the byte 0, file 59 with the
        // byte 59.
        for (int i = 0; i < 60; ++i)
            content.media.emplace(uuidText(QUuid::createUuid()) + QStringLiteral(".png"),
                                  QByteArray(1'000'000, char(i)));
        return content;
    }();
    return content;
}

struct SameKey : OfflineQuizKeys {
    // Ignores both arguments, so sealing and opening get the same key.
    OfflineResult<QByteArray> key(const QUuid&, bool) override { return QByteArray(length, 'k'); }
};
const OfflineQuizVault vault(std::make_shared<SameKey>());

void sealQuiz(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(vault.seal(largeContent(), id).value());
}
BENCHMARK(sealQuiz)->Unit(benchmark::kMillisecond);

void openQuiz(benchmark::State& state)
{
    // Sealed before the loop, so only the opening is timed.
    const QByteArray sealed = vault.seal(largeContent(), id).value();
    for (auto _ : state)
        benchmark::DoNotOptimize(vault.open(sealed, id).value());
}
BENCHMARK(openQuiz)->Unit(benchmark::kMillisecond);

/// Who opens a package also makes sure that it is the one that was released.
void packageFingerprint(benchmark::State& state)
{
    const QuizPackage package({.project = id.project}, largeContent());
    for (auto _ : state)
        benchmark::DoNotOptimize(package.fingerprint().value());
}
BENCHMARK(packageFingerprint)->Unit(benchmark::kMillisecond);

} // namespace
