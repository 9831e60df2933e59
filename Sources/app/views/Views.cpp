#include "app/views/Views.h"

#include "VelariUI/VelariUI.h"

#include <QQmlEngine>

extern void qml_register_types_Tavvel();

void installViews(QQmlEngine& engine, Surroundings& surroundings)
{
    installVelariUI(engine, surroundings);
    qml_register_types_Tavvel();
}
