/*
 * Sets up VelariUI on the engine first, then runs the two registrations, which take no engine.
 */
#include "app/views/Views.h"

#include "VelariUI/VelariUI.h"

#include <QQmlEngine>

void qml_register_types_Tavvel();
void registerViewTypes(); // which the build writes

void installViews(QQmlEngine& engine, Surroundings& surroundings)
{
    installVelariUI(engine, surroundings);
    registerViewTypes();
    qml_register_types_Tavvel();
}
