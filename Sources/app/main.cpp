#include "app/views/Views.h"
#include "platform/Announcer.h"
#include "platform/Desktop.h"
#include "platform/Places.h"
#include "platform/SingleStudio.h"
#include "platform/Surroundings.h"

#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QWindow>

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    application.setApplicationName(QStringLiteral("Tavvel"));
    application.setDesktopFileName(places::identifier());

    SingleStudio studio;
    switch (studio.start()) {
    case SingleStudio::Start::first: break;
    case SingleStudio::Start::shown: return 0;
    case SingleStudio::Start::silent: qCritical("Tavvel läuft bereits, antwortet aber nicht."); return 1;
    case SingleStudio::Start::noPlace: qCritical("Für Tavvel gibt es keinen privaten Ordner."); return 1;
    }

    Surroundings surroundings;
    const Desktop desktop(surroundings);
    QQmlApplicationEngine engine;
    installViews(engine, surroundings);
    engine.load(QUrl(QStringLiteral("qrc:/Tavvel/StudioWindow.qml")));
    auto* window = qobject_cast<QWindow*>(engine.rootObjects().value(0));
    if (!window)
        return 1; // the engine has said why

    const Announcer announcer(surroundings, *window);
    QObject::connect(&studio, &SingleStudio::startedAgain, window, [window] { bringForward(*window); });
    return application.exec();
}
