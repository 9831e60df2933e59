#include "app/views/Views.h"
#include "model/ProjectSession.h"
#include "support/OffscreenViews.h"
#include "support/SampleProject.h"

#include <QGuiApplication>
#include <QMouseEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickView>
#include <QTemporaryDir>
#include <QWheelEvent>

#include <benchmark/benchmark.h>

#include <ctime>

// What a frame of the whole board costs, from the hand's movement to the finished scene graph. Painting it is left out:
// without a graphics card that tells nothing.

namespace {

/// How long this thread has worked so far, in milliseconds. Waiting doesn't count.
double work()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

/// There is one for the whole program, and it outlives all that is static.
struct Application {
    Application() { qputenv("QSG_RENDER_LOOP", "basic"); } // all in this thread
    OffscreenViews views;
    int count = 1;
    char name[13] = "tavvel-bench";
    char* arguments[2] = {name, nullptr};
    QGuiApplication application{count, arguments};

    static void start()
    {
        if (!qApp)
            new Application;
    }
};

/// A window with the board of a project, in which a hand uses the mouse.
class Desk
{
public:
    explicit Desk(int floors)
    {
        installViews(*m_view.engine(), m_surroundings);
        m_session.setData(sampleProject(floors, 2 * floors));
        auto* component = new QQmlComponent(m_view.engine(), &m_view);
        component->setData("import QtQuick\nimport Tavvel\nItem { width: 1440; height: 900\n"
                           "property alias session: board.session\n"
                           "StudioBackdrop { anchors.fill: parent }\n"
                           "CreatorBoard { id: board; anchors.fill: parent } }",
                           {});
        QObject* board = component->createWithInitialProperties(
            {{QStringLiteral("session"), QVariant::fromValue(&m_session)}}, m_view.rootContext());
        if (!board)
            qFatal("%s", qPrintable(component->errorString()));
        m_view.setContent({}, component, board);
        QObject::connect(&m_view, &QQuickWindow::afterSynchronizing, [this] { m_prepared = work(); });
        m_view.show();
        for (int i = 0; i < 90; ++i) // until everything has been loaded and lies still
            nextFrame();
    }

    void move(QPointF place, Qt::MouseButtons held = {}) { send(QEvent::MouseMove, place, Qt::NoButton, held); }
    void press(QPointF place) { send(QEvent::MouseButtonPress, place, Qt::LeftButton, Qt::LeftButton); }
    void release(QPointF place) { send(QEvent::MouseButtonRelease, place, Qt::LeftButton, {}); }
    void wheel(QPoint way, int zoom = 0)
    {
        const QPointF middle(720, 450);
        QWheelEvent event(middle, middle, zoom ? QPoint() : way, {0, zoom}, Qt::NoButton,
                          zoom ? Qt::ControlModifier : Qt::NoModifier, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&m_view, &event);
    }

    /// Lets the board prepare its next frame. Gives when that was done.
    double nextFrame()
    {
        m_view.requestUpdate();
        for (m_prepared = 0; m_prepared == 0;)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        return m_prepared;
    }

private:
    void send(QEvent::Type type, QPointF place, Qt::MouseButton button, Qt::MouseButtons held)
    {
        QMouseEvent event(type, place, place, place, button, held, Qt::NoModifier);
        QCoreApplication::sendEvent(&m_view, &event);
    }

    Surroundings m_surroundings;
    QTemporaryDir m_folder;
    ProjectSession m_session{m_surroundings, m_folder.path(), {}, {}, std::make_shared<EditorTrace>(m_surroundings)};
    QQuickView m_view;
    double m_prepared = 0;
};

/// Reports the median and the slowest frame.
template <class Act>
void measure(benchmark::State& state, Desk& desk, Act&& act)
{
    std::vector<double> times;
    for (auto _ : state) {
        const double start = work();
        act(int(times.size()));
        times.push_back(desk.nextFrame() - start);
    }
    std::sort(times.begin(), times.end());
    state.counters["median_ms"] = times[times.size() / 2];
    state.counters["p95_ms"] = times[times.size() * 95 / 100];
    state.counters["worst_ms"] = times.back();
}

void useBoard(benchmark::internal::Benchmark* benchmark)
{
    benchmark->Arg(500)->Arg(10'000)->Iterations(120)->Unit(benchmark::kMillisecond);
}

void dragOnBoard(benchmark::State& state)
{
    Application::start();
    Desk desk(int(state.range(0)));
    const QPointF card(720 + 260, 450 + 130);
    desk.press(card);
    measure(state, desk, [&](int frame) { desk.move(card + QPointF(frame % 200, frame % 120), Qt::LeftButton); });
    desk.release(card);
}
BENCHMARK(dragOnBoard)->Apply(useBoard);

void hoverOverBoard(benchmark::State& state)
{
    Application::start();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.move(QPointF(frame * 11 % 1440, 300 + frame % 300)); });
}
BENCHMARK(hoverOverBoard)->Apply(useBoard);

void panOverBoard(benchmark::State& state)
{
    Application::start();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.wheel({frame % 200 < 100 ? -12 : 12, -4}); });
}
BENCHMARK(panOverBoard)->Apply(useBoard);

void zoomIntoBoard(benchmark::State& state)
{
    Application::start();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.wheel({}, frame % 100 < 50 ? -8 : 8); });
}
BENCHMARK(zoomIntoBoard)->Apply(useBoard);

} // namespace
