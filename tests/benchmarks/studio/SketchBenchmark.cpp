#include "app/views/Views.h"
#include "benchmarks/studio/Screen.h"
#include "platform/Surroundings.h"
#include "sketch/SketchWorkspace.h"
#include "support/Places.h"

#include <QCoreApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

#include <ctime>

// A page of 3,000 strokes stands there within 300 ms, and a formula within 100 ms after the hand has paused.

namespace {

SketchPage crowdedPage()
{
    SketchPage page;
    for (int line = 0; line < 3000; ++line) {
        SketchPage::Stroke stroke;
        for (int i = 0; i < 60; ++i)
            stroke.points.append(QPointF(line % 50 * 36 + i % 9 + i / 3.0, line / 50 * 17 + i * i % 13));
        page.lines.append(stroke);
    }
    page.updateVersion();
    return page;
}

/// The time is that of this thread, which nobody else on the computer makes longer.
double worked()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

void openCrowdedPage(benchmark::State& state)
{
    Screen::turnOn();
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("1.json"));
    writeFile(path, QByteArray::fromStdString(records::write(crowdedPage()).value()));
    Surroundings surroundings;
    QQuickView view;
    installViews(*view.engine(), surroundings);
    view.resize(1440, 900);
    view.setResizeMode(QQuickView::SizeRootObjectToView);
    double work = 0;
    for (auto _ : state) {
        const double start = worked();
        SketchWorkspace workspace(surroundings, path, {}, SketchWorkspace::Tools());
        QQmlComponent component(view.engine());
        component.setData("import Tavvel\nSketchEditor {}", {});
        QObject* root =
            component.createWithInitialProperties({{QStringLiteral("workspace"), QVariant::fromValue(&workspace)}});
        if (!root)
            qFatal("%s", qPrintable(component.errorString()));
        view.setContent({}, &component, root);
        view.show();
        while (!workspace.loaded())
            QCoreApplication::processEvents();
        view.grabWindow();
        work += worked() - start;
        delete root;
    }
    state.counters["worked_ms"] = work / double(state.iterations());
}
BENCHMARK(openCrowdedPage)->Iterations(5)->Unit(benchmark::kMillisecond);

void readFormula(benchmark::State& state)
{
    const VudiriDuzu math{QString::fromLocal8Bit(places::realtimeProgram)};
    SketchPage::Stroke one;
    for (int i = 0; i <= 40; ++i)
        one.points.append(QPointF(0, 2.5 * i));
    for (auto _ : state)
        if (const auto formula = QCoro::waitFor(math.read({one}, {})); !formula || formula->suggestion != u'1')
            state.SkipWithError("it was misread");
}
BENCHMARK(readFormula)->Unit(benchmark::kMillisecond);

} // namespace
