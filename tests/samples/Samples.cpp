#include "samples/Samples.h"

#include "app/views/Views.h"

#include <QQmlEngine>
#include <QQmlFileSelector>

extern void qml_register_types_Samples();

void installSamples(QQmlEngine& engine, Surroundings& surroundings)
{
    installViews(engine, surroundings);
    qml_register_types_Samples();
    new QQmlFileSelector(&engine, &engine); // the studio's engine brings one, and the looks of Qt's dialogs need it
}
