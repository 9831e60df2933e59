#include "app/views/Views.h"
#include "benchmarks/studio/Screen.h"
#include "support/Items.h"
#include "support/SampleProject.h"
#include "support/TestSession.h"

#include <QMouseEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>
#include <QWheelEvent>

#include <benchmark/benchmark.h>

#include <ctime>

// How long a person waits for a picture of the whole board, from the hand's movement until it is on the display, and
// what that costs. Some 150 cards are in view.

namespace {

/// Milliseconds by a clock of the system.
double now(clockid_t clock)
{
    timespec time{};
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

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
                           "CreatorBoard { id: board; anchors.fill: parent; fromDashboard: true } }",
                           {});
        QObject* board = component->createWithInitialProperties(
            {{QStringLiteral("session"), QVariant::fromValue<ProjectSession*>(&m_session)}}, m_view.rootContext());
        if (!board)
            qFatal("%s", qPrintable(component->errorString()));
        m_view.setContent({}, component, board);
        m_view.show();
        for (int i = 0; i < 90; ++i) // until everything has been loaded and lies still
            nextPicture();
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

    void nextPicture() { Screen::show(m_view); }

    /// The middle of a closed card in view.
    QPointF card() const
    {
        const auto* found = itemIn(*m_view.contentItem(), [this](const QQuickItem& item) {
            return item.property("inView").toBool() && QRectF(300, 200, 800, 500).contains(centerOf(item));
        });
        return centerOf(*found);
    }

private:
    void send(QEvent::Type type, QPointF place, Qt::MouseButton button, Qt::MouseButtons held)
    {
        QMouseEvent event(type, place, place, place, button, held, Qt::NoModifier);
        QCoreApplication::sendEvent(&m_view, &event);
    }

    Surroundings m_surroundings;
    TestSession m_session{m_surroundings};
    QQuickView m_view;
};

/// Reports how long pictures take, and the processor time for one.
template <class Act>
void measure(benchmark::State& state, Desk& desk, Act&& act)
{
    std::vector<double> times;
    const double work = now(CLOCK_PROCESS_CPUTIME_ID);
    for (auto _ : state) {
        const double start = now(CLOCK_MONOTONIC);
        act(int(times.size()));
        desk.nextPicture();
        times.push_back(now(CLOCK_MONOTONIC) - start);
    }
    state.counters["processor_ms"] = (now(CLOCK_PROCESS_CPUTIME_ID) - work) / double(times.size());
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
    Screen::turnOn();
    Desk desk(int(state.range(0)));
    const QPointF card = desk.card();
    desk.press(card);
    measure(state, desk, [&](int frame) { desk.move(card + QPointF(frame % 200, frame % 120), Qt::LeftButton); });
    desk.release(card);
}
BENCHMARK(dragOnBoard)->Apply(useBoard);

void hoverOverBoard(benchmark::State& state)
{
    Screen::turnOn();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.move(QPointF(frame * 11 % 1440, 300 + frame % 300)); });
}
BENCHMARK(hoverOverBoard)->Apply(useBoard);

void panOverBoard(benchmark::State& state)
{
    Screen::turnOn();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.wheel({frame % 200 < 100 ? -12 : 12, -4}); });
}
BENCHMARK(panOverBoard)->Apply(useBoard);

void zoomIntoBoard(benchmark::State& state)
{
    Screen::turnOn();
    Desk desk(int(state.range(0)));
    measure(state, desk, [&](int frame) { desk.wheel({}, frame % 100 < 50 ? -8 : 8); });
}
BENCHMARK(zoomIntoBoard)->Apply(useBoard);

} // namespace
