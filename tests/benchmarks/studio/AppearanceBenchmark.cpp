/*
 * Times a change of appearance in a real window, from the choice to the next shown picture. Stage
 * loads a QML scene into a view and shows it once. Each iteration then switches the shared store
 * to the other appearance and waits for the stage's next picture. The clock is read in the middle
 * too, which splits off the time spent in select.
 */
#include "benchmarks/studio/Screen.h"
#include "platform/Surroundings.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/VelariUI.h"

#include <QElapsedTimer>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>

#include <benchmark/benchmark.h>

namespace {

/// Twenty of each of ten components.
constexpr auto scene = R"(
import QtQuick
import VelariUI

Rectangle {
    width: 1440; height: 900; color: VelariTheme.base

    Flow {
        anchors.fill: parent; anchors.margins: 12; spacing: 8

        Repeater {
            model: 20

            Row {
                spacing: 8

                VelariActionStyle { text: "Kopieren"; symbol: "doc.on.doc" }
                VelariPrimaryStyle { text: "Weiter" }
                VelariSlider { width: 90; value: 0.4 }
                VelariNumericValue { text: "40 %"; value: 40 }
                VelariWell { width: 60; height: 30 }
                VelariGlassPlate { width: 60; height: 40 }
                VelariSatinGlass { width: 60; height: 40 }
                VelariQuestionHeading { width: 120; text: "Frage"; tint: VelariTheme.sky }
                VelariTabBar { values: [1]; selected: 1; symbol: v => VelariSymbol.grid }
                VelariIcon { symbol: "star.fill"; color: VelariTheme.accent }
            }
        }
    }
}
)";

/// A window that shows the scene.
class Stage
{
public:
    Stage()
    {
        // Has to come before the scene is loaded, since the scene imports VelariUI.
        installVelariUI(m_engine, m_surroundings);
        // The view is the component's parent and deletes it, so no one else may.
        auto* component = new QQmlComponent(&m_engine, &m_view);
        component->setData(scene, {});
        m_view.setContent({}, component, component->create());
        m_view.show();
        // The first picture is finished here, so its cost stays out of the first measured change.
        nextPicture();
    }

    void nextPicture() { Screen::show(m_view); }

private:
    // The order matters: the engine is set up with the surroundings, and the view with the engine.
    // They are destroyed in reverse, so the view goes before its engine.
    Surroundings m_surroundings;
    QQmlEngine m_engine;
    QQuickView m_view{&m_engine, nullptr};
};

/// From choosing another appearance to the finished picture in a window of 200 components: 16 ms are one frame.
void changeAppearance(benchmark::State& state)
{
    Screen::turnOn();
    Stage stage;
    auto& store = VelariAppearanceStore::shared();
    for (auto _ : state) {
        QElapsedTimer change;
        change.start();
        // Choosing by the present appearance flips it each time. Selecting the same one twice
        // would leave nothing to change.
        store.select(store.current().light() ? VelariAppearance::jade() : VelariAppearance::porcelain());
        const qint64 changeTime = change.nsecsElapsed();
        stage.nextPicture();
        // In seconds, as the library expects, from the clock that was started just before select.
        // UseManualTime below makes it use this value.
        state.SetIterationTime(double(change.nsecsElapsed()) / 1e9);
        // Overwritten in each iteration, so the report shows the last change and not a mean.
        state.counters["bindings_ms"] = double(changeTime) / 1e6;
    }
}
BENCHMARK(changeAppearance)->Unit(benchmark::kMillisecond)->UseManualTime();

} // namespace
