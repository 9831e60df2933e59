/*
 * Gives benchmarks a real QQuickView that is used through synthetic events, and measures its
 * pictures. A derived class sets up its data, calls show() with QML and its properties, and calls
 * clear() in its destructor. Events are delivered before the sending method returns, but their
 * effect is on the display only after nextPicture(), which is why measure() calls the act first
 * and then waits for one picture.
 */
#pragma once

#include "app/views/Views.h"
#include "benchmarks/studio/KeyTimes.h"
#include "support/Items.h"
#include "support/SampleProject.h"
#include "support/TestSession.h"

#include <QMouseEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>
#include <QWheelEvent>

/// A window with a piece of QML, in which a hand uses the mouse and the keyboard.
class ViewInUse
{
public:
    QQuickWindow& window() { return m_view; }

    void move(QPointF place, Qt::MouseButtons held = {}) { send(QEvent::MouseMove, place, Qt::NoButton, held); }
    void press(QPointF place) { send(QEvent::MouseButtonPress, place, Qt::LeftButton, Qt::LeftButton); }
    // As Qt has it, the buttons held no longer include the one that is let go, while those of a
    // press already do.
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
    // Either scrolls or zooms: with a zoom other than 0, `way` is ignored and Ctrl is held.
    // Scrolling is sent in pixels, zooming as an angle. The pointer is at the middle of a view of
    // 1440 by 900.
    void wheel(QPoint way, int zoom = 0)
    {
        const QPointF middle(720, 450);
        QWheelEvent event(middle, middle, zoom ? QPoint() : way, {0, zoom}, Qt::NoButton,
                          zoom ? Qt::ControlModifier : Qt::NoModifier, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&m_view, &event);
    }

    void nextPicture() { Screen::show(m_view); }
    /// Until everything has been loaded and lies still.
    void rest()
    {
        // A fixed number of pictures; nothing asks the items whether they are done.
        for (int i = 0; i < 90; ++i)
            nextPicture();
    }

protected:
    ViewInUse() { installViews(*m_view.engine(), m_surroundings); }

    void show(const QByteArray& qml, const QVariantMap& properties)
    {
        // The view is its parent and deletes it.
        auto* component = new QQmlComponent(m_view.engine(), &m_view);
        component->setData("import QtQuick\nimport Tavvel\n" + qml, {});
        // The properties are there before the bindings are first evaluated, so the QML never runs
        // without them.
        QObject* shown = component->createWithInitialProperties(properties, m_view.rootContext());
        if (!shown)
            qFatal("%s", qPrintable(component->errorString()));
        m_view.setContent({}, component, shown);
        m_view.show();
    }
    /// Before that goes on which what is shown stands.
    void clear() { delete m_view.rootObject(); }

    // Declared before the view and therefore destroyed after it, as the view's engine was set up
    // with it.
    Surroundings m_surroundings;

private:
    void send(QEvent::Type type, QPointF place, Qt::MouseButton button, Qt::MouseButtons held)
    {
        QMouseEvent event(type, place, place, place, button, held, Qt::NoModifier);
        QCoreApplication::sendEvent(&m_view, &event);
    }

    QQuickView m_view;
};

/// One with the board of a project.
class Desk : public ViewInUse
{
public:
    explicit Desk(int floors)
    {
        m_session.setData(sampleProject(floors, 2 * floors));
        // Initial properties reach only the root item, so the alias passes the session on to the
        // board within.
        show("Item { width: 1440; height: 900\n"
             "property alias session: board.session\n"
             "StudioBackdrop { anchors.fill: parent }\n"
             "CreatorBoard { id: board; anchors.fill: parent; fromDashboard: true } }",
             {{QStringLiteral("session"), QVariant::fromValue<ProjectSession*>(&m_session)}});
        rest();
    }
    // The session is a member of this class and goes before the view of the base class does, so
    // the items that use it have to go first.
    ~Desk() { clear(); }

    ProjectSession& session() { return m_session; }

    /// The middle of a closed card in view.
    QPointF card()
    {
        // An item must match, since the result is dereferenced. The margins leave room for a drag:
        // from a centre below (1100, 700), the 199 and 119 that dragOnBoard adds still end within
        // 1440 by 900.
        const auto* found = itemIn(*window().contentItem(), [this](const QQuickItem& item) {
            return item.property("inView").toBool() && QRectF(300, 200, 800, 500).contains(centerOf(item));
        });
        return centerOf(*found);
    }

private:
    TestSession m_session{m_surroundings};
};

/// Reports how long pictures take, and the processor time for one. What is done in between isn't timed, nor what other
/// programs took: how long they did at most, "displaced_ms" says.
template <class Act, class Between = void (*)()>
void measure(
    benchmark::State& state, ViewInUse& view, Act&& act, Between between = [] {})
{
    std::vector<double> times, work; // the window's own thread worked for so long
    double displaced = 0;
    // Counts all threads of the process over the whole loop, so unlike the times of single
    // pictures it includes what `between` does.
    const double begun = now(CLOCK_PROCESS_CPUTIME_ID);
    for (auto _ : state) {
        // Skipped before the first picture, for which the caller has prepared everything; it runs
        // before the stopwatch starts.
        if (!times.empty())
            between();
        const Stopwatch watch;
        act(int(times.size()));
        view.nextPicture();
        const double elapsed = watch.elapsed(), worked = watch.worked(), lost = watch.displaced();
        times.push_back(elapsed - lost);
        work.push_back(worked);
        displaced = std::max(displaced, lost);
    }
    state.counters["processor_ms"] = (now(CLOCK_PROCESS_CPUTIME_ID) - begun) / double(times.size());
    std::sort(times.begin(), times.end());
    // Sorted apart from the times, so the median of work and that of time may come from different
    // pictures.
    std::sort(work.begin(), work.end());
    state.counters["median_ms"] = times[times.size() / 2];
    // Of 120 pictures this is index 114, with five slower ones after it. The index stays below the
    // size as long as there is one picture.
    state.counters["p95_ms"] = times[times.size() * 95 / 100];
    state.counters["worst_ms"] = times.back();
    state.counters["median_work_ms"] = work[work.size() / 2];
    state.counters["worst_work_ms"] = work.back();
    state.counters["displaced_ms"] = displaced;
}
