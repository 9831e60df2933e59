#include "app/views/StudioNotice.h"

#include "app/views/Views.h"
#include "platform/Desktop.h"
#include "platform/Surroundings.h"

#include <QEventLoop>
#include <QQmlApplicationEngine>
#include <QWindow>

void showNotice(const QString& reason, const QString& advice)
{
    Surroundings surroundings;
    const Desktop desktop(surroundings);
    QQmlApplicationEngine engine;
    installViews(engine, surroundings);
    engine.setInitialProperties({{QStringLiteral("reason"), reason}, {QStringLiteral("advice"), advice}});
    engine.load(QUrl(QStringLiteral("qrc:/Tavvel/StudioNotice.qml")));
    const auto* window = qobject_cast<QWindow*>(engine.rootObjects().value(0));
    if (!window)
        return;
    QEventLoop reading;
    QObject::connect(window, &QWindow::visibleChanged, &reading, &QEventLoop::quit);
    reading.exec();
}
