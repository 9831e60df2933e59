#include "VelariUI/VelariUI.h"

#include "VelariUI/Controls/CoveredDrags.h"
#include "VelariUI/Controls/FingerTaps.h"
#include "VelariUI/Controls/LeftClicks.h"
#include "VelariUI/Controls/MenuKey.h"
#include "VelariUI/Controls/ScreenReader.h"
#include "VelariUI/Controls/UnfinishedText.h"
#include "VelariUI/Controls/WheelStop.h"
#include "VelariUI/Incubation.h"
#include "VelariUI/SurroundingsType.h"
#include "VelariUI/Typography/Typography.h"

#include <QGuiApplication>
#include <QLibraryInfo>
#include <QQmlEngine>
#include <QTranslator>

extern void qml_register_types_VelariUI();

namespace {

constexpr auto surroundingsProperty = "tavvelSurroundings";

/// Texts that name no font of their own use the body font.
void followTextScale(QQmlEngine& engine, const Surroundings& surroundings)
{
    const auto apply = [&surroundings] {
        VelariTypography::shared().setTextScale(surroundings.textScale());
        QGuiApplication::setFont(VelariTypography::body());
    };
    apply();
    QObject::connect(&surroundings, &Surroundings::textScaleChanged, &engine, apply);
}

/// Qt says little by itself: the names of keys, and to screen readers what a control can do.
void speakGerman(QQmlEngine& engine)
{
    auto* translator = new QTranslator(&engine);
    if (translator->load(QStringLiteral("qtbase_de"), QLibraryInfo::path(QLibraryInfo::TranslationsPath)))
        QCoreApplication::installTranslator(translator);
}

} // namespace

void installVelariUI(QQmlEngine& engine, Surroundings& surroundings)
{
    // The module is linked in, not loaded: nothing else refers to its registration and its symbols.
    Q_INIT_RESOURCE(symbols);
    qml_register_types_VelariUI();
    engine.addImportPath(QStringLiteral("qrc:/"));
    // Letters without coloured fringes, which stay clean while a view moves or is zoomed.
    qputenv("QSG_DISTANCEFIELD_ANTIALIASING", "gray");
    engine.setProperty(surroundingsProperty, QVariant::fromValue(&surroundings));
    followTextScale(engine, surroundings);
    speakGerman(engine);
    engine.setIncubationController(new Incubation(&engine));
    new WheelStop(&engine);
    new LeftClicks(&engine);
    new MenuKey(&engine);
    new FingerTaps(&engine);
    new CoveredDrags(&engine);
    new UnfinishedText(&engine);
    guideScreenReaders();
}

Surroundings* SurroundingsType::create(QQmlEngine* engine, QJSEngine*)
{
    auto* surroundings = engine->property(surroundingsProperty).value<Surroundings*>();
    Q_ASSERT_X(surroundings, "VelariUI", "installVelariUI comes before the first view");
    QJSEngine::setObjectOwnership(surroundings, QJSEngine::CppOwnership);
    return surroundings;
}
