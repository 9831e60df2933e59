#include "VelariUI/VelariUI.h"

#include "VelariUI/SurroundingsType.h"

#include <QQmlEngine>

extern void qml_register_types_VelariUI();

namespace {

constexpr auto surroundingsProperty = "tavvelSurroundings";

} // namespace

void installVelariUI(QQmlEngine& engine, Surroundings& surroundings)
{
    // The module is linked in, not loaded: nothing else refers to its registration.
    qml_register_types_VelariUI();
    engine.addImportPath(QStringLiteral("qrc:/"));
    engine.setProperty(surroundingsProperty, QVariant::fromValue(&surroundings));
}

Surroundings* SurroundingsType::create(QQmlEngine* engine, QJSEngine*)
{
    auto* surroundings = engine->property(surroundingsProperty).value<Surroundings*>();
    Q_ASSERT_X(surroundings, "VelariUI", "installVelariUI comes before the first view");
    QJSEngine::setObjectOwnership(surroundings, QJSEngine::CppOwnership);
    return surroundings;
}
