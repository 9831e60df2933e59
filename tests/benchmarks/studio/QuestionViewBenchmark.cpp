#include "benchmarks/studio/Desk.h"
#include "support/ReadyQuestion.h"

#include <malloc.h>

// What writing and trying questions costs. A key may take the window 4 ms in a project of 2,000 questions, painting
// aside; a question that is tried stands there within 100 ms, the first one of its kind within 250 ms. However many are
// opened, tried and closed, the memory that they take comes back.

namespace {

/// Opens the first question of a stage. Its prompt has the keyboard then.
bool openQuestion(Desk& desk)
{
    desk.click(desk.card());
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Tab, Qt::Key_Return}) {
        desk.key(key);
        desk.rest();
    }
    const QQuickItem* focused = desk.window().activeFocusItem();
    return focused && focused->inherits("QQuickTextArea");
}

void typeIntoQuestion(benchmark::State& state)
{
    Screen::turnOn();
    Desk desk(int(state.range(0)) / 2);
    if (const auto lines = state.range(1)) {
        const QString page =
            QStringLiteral("Die Elbe entspringt im Riesengebirge und mündet bei Cuxhaven. ").repeated(lines);
        for (const ProjectFloor& floor : QList<ProjectFloor>(desk.session().data().floors))
            desk.session().updateQuestion(floor.members.first(), [&](CreatorQuestion& question) {
                question = readyQuestion(CreatorQuestionModule::cloze);
                question.setPrompt(page);
            });
    }
    if (!openQuestion(desk)) {
        state.SkipWithError("no question has been opened");
        return;
    }
    KeyTimes times(desk.window());
    for (auto _ : state)
        times.typeNext();
    times.report(state);
}
BENCHMARK(typeIntoQuestion)
    ->ArgNames({"questions", "lines"})
    ->Args({20, 0})
    ->Args({2000, 0})
    ->Args({20, 20})
    ->Args({20, 80})
    ->Iterations(600)
    ->Unit(benchmark::kMillisecond);

/// Opens the try-out of every kind twice, and tells which took longest.
void tryQuestions(benchmark::State& state)
{
    Screen::turnOn();
    Desk desk(20);
    const auto settle = [&] {
        for (int i = 0; i < 30; ++i)
            desk.nextPicture();
    };
    const auto write = [&](const CreatorQuestion& ready) {
        for (const ProjectFloor& floor : QList<ProjectFloor>(desk.session().data().floors))
            for (const qint64 id : floor.members)
                desk.session().updateQuestion(id, [&](CreatorQuestion& question) { question = ready; });
        settle();
    };
    const auto find = [&](const char* type) {
        return itemIn(*desk.window().contentItem(), [&](const QQuickItem& item) {
            return item.isVisible() && QByteArray(item.metaObject()->className()).startsWith(type);
        });
    };
    write(readyQuestion(CreatorQuestionModule::freeText));
    if (!openQuestion(desk))
        return state.SkipWithError("no question has been opened");

    struct Slowest {
        double time = 0;
        QString kind;
    } first, next;
    for (auto _ : state)
        for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases()) {
            write(readyQuestion(kind));
            for (Slowest* slowest : {&first, &next}) {
                auto* button = itemIn(*desk.window().contentItem(), QStringLiteral("try"));
                button->forceActiveFocus(Qt::TabFocusReason);
                const double start = now(CLOCK_MONOTONIC);
                desk.key(Qt::Key_Space);
                desk.nextPicture();
                const double time = now(CLOCK_MONOTONIC) - start;
                if (!find("QuestionTrialView"))
                    return state.SkipWithError(qPrintable(kind.title() + QStringLiteral(" doesn't open")));
                if (time > slowest->time)
                    *slowest = {time, kind.title()};
                desk.key(Qt::Key_Escape);
                settle();
            }
        }
    state.counters["first_ms"] = first.time;
    state.counters["next_ms"] = next.time;
    state.SetLabel((first.kind + QStringLiteral(", ") + next.kind).toStdString());
}
BENCHMARK(tryQuestions)->Iterations(1)->Unit(benchmark::kSecond);

/// Megabytes that the program holds once all that it can spare has gone.
double heldMemory(Desk& desk)
{
    for (int i = 0; i < 3; ++i) {
        qmlEngine(itemIn(*desk.window().contentItem(), [](const QQuickItem& item) {
            return qmlEngine(&item);
        }))->collectGarbage();
        desk.rest();
    }
    const struct mallinfo2 heap = mallinfo2();
    return double(heap.uordblks + heap.hblkhd) / 1e6;
}

/// Opens, tries and closes a question of every kind, again and again. After the first round nothing is to grow.
void useQuestionsForLong(benchmark::State& state)
{
    Screen::turnOn();
    Desk desk(20);
    const auto shows = [&](const char* name) { return itemIn(*desk.window().contentItem(), QString::fromUtf8(name)); };
    const auto press = [&](Qt::Key key) {
        desk.key(key);
        for (int i = 0; i < 30; ++i)
            desk.nextPicture();
    };
    std::vector<double> held;
    const auto use = [&](const CreatorQuestionModule& kind) {
        for (const ProjectFloor& floor : QList<ProjectFloor>(desk.session().data().floors))
            for (const qint64 id : floor.members)
                desk.session().updateQuestion(id, [&](CreatorQuestion& question) { question = readyQuestion(kind); });
        if (held.empty() && kind == CreatorQuestionModule::allCases().front()) {
            openQuestion(desk);
        } else { // its stage is still open
            press(Qt::Key_Tab);
            press(Qt::Key_Return);
        }
        auto* button = shows("try");
        if (!button)
            return false;
        for (const Qt::Key key : {Qt::Key_Space, Qt::Key_Escape, Qt::Key_Escape}) {
            if (key == Qt::Key_Space || button->window()->activeFocusItem() == button->window()->contentItem())
                button->forceActiveFocus(Qt::TabFocusReason); // where this window doesn't give the keyboard back
            press(key);
        }
        return !shows("try");
    };
    for (auto _ : state) {
        for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases())
            if (!use(kind))
                return state.SkipWithError(qPrintable(kind.title() + QStringLiteral(" doesn't open and close")));
        held.push_back(heldMemory(desk));
    }
    state.counters["first_MB"] = held.front();
    for (std::size_t round = 1; round < held.size(); ++round)
        state.counters["grown_MB_" + std::to_string(round)] = held[round] - held[round - 1];
}
BENCHMARK(useQuestionsForLong)->Iterations(3)->Unit(benchmark::kSecond);

} // namespace
