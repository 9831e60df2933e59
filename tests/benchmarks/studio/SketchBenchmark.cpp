/*
 * Measures opening a page full of strokes, dragging a point of a geometric construction and
 * reading a handwritten digit. The first two write a page to a temporary file and open it through
 * a SketchWorkspace and its QML editor in a real window. They report the processor time of this
 * thread beside the benchmark's own time, so that waiting for the display can be told from work.
 * The third needs no window and calls the reader directly.
 */
#include "app/views/Views.h"
#include "benchmarks/studio/Screen.h"
#include "platform/Surroundings.h"
#include "sketch/SketchWorkspace.h"
#include "sketch/views/GeometryController.h"
#include "support/Places.h"

#include <QCoreApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

#include <ctime>

// A page of 3,000 strokes stands there within 300 ms, and a formula within 100 ms after the hand has paused. A point of
// a large construction follows the hand with each picture.

namespace {

// Lays the strokes out in 60 rows of 50. Stroke 51 starts at (36, 17), one column and one row in.
// A stroke is less than 26 wide and at most 12 high, so with steps of 36 and 17 none touches its
// neighbours.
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

/// The file of a page, and a window for its editor.
struct PageWindow {
    explicit PageWindow(const SketchPage& page)
    {
        // The file must be there before a workspace is made with its path.
        writeFile(path, QByteArray::fromStdString(records::write(page).value()));
        installViews(*view.engine(), surroundings);
        view.resize(1440, 900);
        view.setResizeMode(QQuickView::SizeRootObjectToView);
    }

    /// Gives the editor, which must go before the workspace.
    std::unique_ptr<QObject> open(SketchWorkspace& workspace)
    {
        // Belongs to the view and so outlives this method, as the view keeps using it after
        // setContent().
        auto* component = new QQmlComponent(view.engine(), &view);
        component->setData("import Tavvel\nSketchEditor {}", {});
        std::unique_ptr<QObject> editor(
            component->createWithInitialProperties({{QStringLiteral("workspace"), QVariant::fromValue(&workspace)}}));
        if (!editor)
            qFatal("%s", qPrintable(component->errorString()));
        view.setContent({}, component, editor.get());
        view.show();
        // Handles events without sleeping, so the thread's processor time grows while it waits for
        // the page to load.
        while (!workspace.loaded())
            QCoreApplication::processEvents();
        return editor;
    }

    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("1.json"));
    Surroundings surroundings;
    QQuickView view;
};

void openCrowdedPage(benchmark::State& state)
{
    Screen::turnOn();
    PageWindow window(crowdedPage());
    double work = 0;
    for (auto _ : state) {
        const double start = worked();
        SketchWorkspace workspace(window.surroundings, window.path, {}, SketchWorkspace::Tools());
        // Declared after the workspace, so each iteration destroys the editor first.
        const auto editor = window.open(workspace);
        // Draws the window and returns the picture, so the painting is part of the measured work.
        window.view.grabWindow();
        // Added before the editor and the workspace are destroyed. Their end counts in the
        // benchmark's own time but not in worked_ms.
        work += worked() - start;
    }
    state.counters["worked_ms"] = work / double(state.iterations());
}
BENCHMARK(openCrowdedPage)->Iterations(5)->Unit(benchmark::kMillisecond);

/// Drags one of so many points, each joined to the next.
void dragPoint(benchmark::State& state)
{
    Screen::turnOn();
    const int points = int(state.range(0));
    SketchPage page{.geometry = GeometrySheet()};
    // Rows of 20 points, 60 apart and with 50 between the rows. Point 0 lies at (-600, -300),
    // point 21 at (-540, -250).
    for (int i = 0; i < points; ++i)
        page.geometry->steps.append(GeometrySheet::Free{QPointF(i % 20 * 60 - 600, i / 20 * 50 - 300)});
    // The points fill the steps from 0 on, so i - 1 and i are also their positions in the list.
    // They must be appended before the segments for that. Ten points get nine segments.
    for (int i = 1; i < points; ++i)
        page.geometry->steps.append(GeometrySheet::Segment{i - 1, i});
    page.updateVersion();
    PageWindow window(page);
    SketchWorkspace workspace(window.surroundings, window.path, {}, SketchWorkspace::Tools());
    const auto editor = window.open(workspace);
    workspace.select(SketchWorkspace::Subject::Geometry);
    auto& geometry = *editor->findChild<GeometryController*>();
    geometry.setTool(int(GeometryTool::move));
    Screen::show(window.view);

    // Where point 0 appears in the window, from its place on the page, the zoom and the origin. If
    // the layout of the points changes, this must follow, or the press misses the point.
    const QPointF start = workspace.origin() + workspace.zoom() * QPointF(-600, -300);
    geometry.press(start);
    double work = 0;
    int way = 0;
    for (auto _ : state) {
        const double before = worked();
        // Runs from 1 to 39, then to 0 and on again, so the point moves with each iteration but
        // stays within 39 pixels of its start in each direction.
        way = (way + 1) % 40;
        geometry.drag(start + QPointF(way, way));
        // Waits until the picture has been shown, so that each drag gets a picture of its own
        // instead of several sharing one.
        Screen::show(window.view);
        work += worked() - before;
    }
    state.counters["worked_ms"] = work / double(state.iterations());
}
BENCHMARK(dragPoint)->Arg(10)->Arg(250)->Iterations(200)->Unit(benchmark::kMillisecond);

void readFormula(benchmark::State& state)
{
    const VudiriDuzu math{QString::fromLocal8Bit(places::realtimeProgram)};
    SketchPage::Stroke one;
    // A straight downward stroke of 41 points, from y = 0 to y = 100, which is to be read as the
    // digit 1.
    for (int i = 0; i <= 40; ++i)
        one.points.append(QPointF(0, 2.5 * i));
    // Checks that there is a result before looking into it. Either a missing or a different
    // reading marks the run as failed.
    for (auto _ : state)
        if (const auto formula = QCoro::waitFor(math.read({one}, {})); !formula || formula->suggestion != u'1')
            state.SkipWithError("it was misread");
}
BENCHMARK(readFormula)->Unit(benchmark::kMillisecond);

} // namespace
