#include "benchmarks/studio/Desk.h"
#include "support/Items.h"
#include "support/ReadyQuestion.h"

// What writing and trying questions costs the window. A key may take 4 ms in a project of 2,000 questions, and a
// question that is tried stands there within 100 ms, the first one of its kind within 250 ms.

namespace {

/// Opens the first question of the stage in the middle of the board. Its prompt has the keyboard then.
bool openQuestion(Desk& desk)
{
    desk.click({720, 450});
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Tab, Qt::Key_Return}) {
        desk.key(key);
        desk.rest();
    }
    const QQuickItem* focused = desk.window().activeFocusItem();
    return focused && focused->inherits("QQuickTextArea");
}

void typeIntoQuestion(benchmark::State& state)
{
    Application::start();
    Desk desk(int(state.range(0)) / 2);
    if (!openQuestion(desk))
        state.SkipWithError("no question has been opened");
    else
        measure(state, desk, [&](int key) { desk.key(Qt::Key_A, key % 6 == 5 ? QStringLiteral(" ") : QStringLiteral("a")); });
}
BENCHMARK(typeIntoQuestion)->Arg(20)->Arg(2000)->Iterations(600)->Unit(benchmark::kMillisecond);

void tryQuestion(benchmark::State& state)
{
    Application::start();
    Desk desk(10);
    const CreatorQuestion ready = readyQuestion(CreatorQuestionModule::allCases()[state.range(0)]);
    for (const ProjectFloor& floor : QList<ProjectFloor>(desk.session().data().floors))
        for (const qint64 id : floor.members)
            desk.session().updateQuestion(id, [&](CreatorQuestion& question) { question = ready; });
    const QQuickItem* start = openQuestion(desk) ? itemIn(*desk.window().contentItem(), QStringLiteral("try")) : nullptr;
    if (!start) {
        state.SkipWithError("no question has been opened");
        return;
    }
    measure(
        state, desk, [&](int) { desk.click(centerOf(*start)); },
        [&] {
            desk.key(Qt::Key_Escape);
            desk.rest();
        });
}
BENCHMARK(tryQuestion)->DenseRange(0, 3)->Iterations(5)->Unit(benchmark::kMillisecond);

} // namespace
