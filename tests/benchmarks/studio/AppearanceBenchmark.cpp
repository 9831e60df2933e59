#include "platform/Surroundings.h"
#include "support/OffscreenViews.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/VelariUI.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QOpenGLContext>
#include <QOpenGLFunctions>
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

/// A window that shows the scene and tells how long each of its frames took. There is one for the whole program, as
/// there is one application.
class Stage
{
public:
    Stage()
    {
        installVelariUI(m_engine, m_surroundings);
        m_view = std::make_unique<QQuickView>(&m_engine, nullptr);
        auto* component = new QQmlComponent(&m_engine, m_view.get());
        component->setData(scene, {});
        m_view->setContent({}, component, component->create());
        QObject::connect(m_view.get(), &QQuickWindow::afterAnimating, [this] { m_frame.start(); });
        QObject::connect(
            m_view.get(), &QQuickWindow::afterRendering, m_view.get(),
            [this] {
                QOpenGLContext::currentContext()->functions()->glFinish();
                m_frameTime = m_frame.nsecsElapsed();
            },
            Qt::DirectConnection);
        m_view->show();
        nextFrame();
    }

    /// Nanoseconds from the layout of the items to the last painted pixel.
    qint64 nextFrame()
    {
        for (m_frameTime = 0; m_frameTime == 0;)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        return m_frameTime;
    }

private:
    /// Has Qt paint in this thread, before the application exists.
    struct Setting {
        Setting() { qputenv("QSG_RENDER_LOOP", "basic"); }
    } m_setting;
    OffscreenViews m_views;
    int m_count = 1;
    char m_name[13] = "tavvel-bench";
    char* m_arguments[2] = {m_name, nullptr};
    QGuiApplication m_application{m_count, m_arguments};
    Surroundings m_surroundings;
    QQmlEngine m_engine;
    std::unique_ptr<QQuickView> m_view;
    QElapsedTimer m_frame;
    qint64 m_frameTime = 0;
};

/// From choosing another appearance to the finished picture in a window of 200 components: 16 ms are one frame.
void changeAppearance(benchmark::State& state)
{
    static Stage& stage = *new Stage; // the application outlives its static objects
    auto& store = VelariAppearanceStore::shared();
    for (auto _ : state) {
        QElapsedTimer change;
        change.start();
        store.select(store.current().light() ? VelariAppearance::jade() : VelariAppearance::porcelain());
        const qint64 changeTime = change.nsecsElapsed();
        state.SetIterationTime((changeTime + stage.nextFrame()) / 1e9);
        state.counters["bindings_ms"] = changeTime / 1e6;
    }
}
BENCHMARK(changeAppearance)->Unit(benchmark::kMillisecond)->UseManualTime();

} // namespace
