#include "samples/Samples.h"

#include "app/views/Views.h"

#include <QQmlEngine>

extern void qml_register_types_Samples();

void installSamples(QQmlEngine& engine, Surroundings& surroundings)
{
    installViews(engine, surroundings);
    qml_register_types_Samples();
}
