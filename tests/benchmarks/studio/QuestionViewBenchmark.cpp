#include "benchmarks/studio/Desk.h"

// What writing and trying questions costs the window. A key may take 4 ms in a project of 2,000 questions.

namespace {

void typeIntoQuestion(benchmark::State& state)
{
    Application::start();
    Desk desk(int(state.range(0)) / 2);
    const auto wait = [&] {
        for (int i = 0; i < 90; ++i)
            desk.nextFrame();
    };
    desk.click({720, 450}); // the card in the middle, and the first question in it
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Tab, Qt::Key_Return}) {
        desk.key(key);
        wait();
    }
    if (!desk.focused() || !desk.focused()->inherits("QQuickTextArea")) {
        state.SkipWithError("no question has been opened");
        return;
    }
    measure(state, desk, [&](int key) { desk.key(Qt::Key_A, key % 6 == 5 ? QStringLiteral(" ") : QStringLiteral("a")); });
}
BENCHMARK(typeIntoQuestion)->Arg(20)->Arg(2000)->Iterations(600)->Unit(benchmark::kMillisecond);

} // namespace
