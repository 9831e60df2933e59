#include "app/views/Views.h"
#include "platform/Surroundings.h"

#include <QGuiApplication>
#include <QQmlApplicationEngine>

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    application.setApplicationName(QStringLiteral("Tavvel"));

    Surroundings surroundings;
    QQmlApplicationEngine engine;
    installViews(engine, surroundings);
    engine.load(QUrl(QStringLiteral("qrc:/Tavvel/StudioWindow.qml")));
    return engine.rootObjects().isEmpty() ? 1 : application.exec();
}
