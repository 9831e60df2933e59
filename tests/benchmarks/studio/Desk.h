#pragma once

#include "app/views/Views.h"
#include "model/ProjectSession.h"
#include "model/ProjectStore.h"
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

/// How long this thread has worked so far, in milliseconds. Waiting doesn't count.
inline double work()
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
        rest();
    }

    ProjectSession& session() { return m_session; }
    QQuickWindow& window() { return m_view; }

    void move(QPointF place, Qt::MouseButtons held = {}) { send(QEvent::MouseMove, place, Qt::NoButton, held); }
    void press(QPointF place) { send(QEvent::MouseButtonPress, place, Qt::LeftButton, Qt::LeftButton); }
    void release(QPointF place) { send(QEvent::MouseButtonRelease, place, Qt::LeftButton, {}); }
    void click(QPointF place)
    {
        press(place);
        release(place);
    }
    void key(Qt::Key key, const QString& text = {})
    {
        for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, key, Qt::NoModifier, text);
            QCoreApplication::sendEvent(&m_view, &event);
        }
    }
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

    /// Until everything has been loaded and lies still.
    void rest()
    {
        for (int i = 0; i < 90; ++i)
            nextFrame();
    }

private:
    void send(QEvent::Type type, QPointF place, Qt::MouseButton button, Qt::MouseButtons held)
    {
        QMouseEvent event(type, place, place, place, button, held, Qt::NoModifier);
        QCoreApplication::sendEvent(&m_view, &event);
    }

    Surroundings m_surroundings;
    QTemporaryDir m_folder;
    ProjectSession m_session{
        m_surroundings, m_folder.path(),
        std::make_shared<PreferenceTitles>(std::make_shared<Preferences>(m_folder.filePath(QStringLiteral("preferences")))),
        std::make_shared<ProjectStore>(), std::make_shared<EditorTrace>(m_surroundings)};
    QQuickView m_view;
    double m_prepared = 0;
};

/// Reports the median and the slowest frame. What is done in between isn't measured.
template <class Act, class Between = void (*)()>
void measure(benchmark::State& state, Desk& desk, Act&& act, Between between = [] {})
{
    std::vector<double> times;
    for (auto _ : state) {
        if (!times.empty())
            between();
        const double start = work();
        act(int(times.size()));
        times.push_back(desk.nextFrame() - start);
    }
    std::sort(times.begin(), times.end());
    state.counters["median_ms"] = times[times.size() / 2];
    state.counters["p95_ms"] = times[times.size() * 95 / 100];
    state.counters["worst_ms"] = times.back();
}
