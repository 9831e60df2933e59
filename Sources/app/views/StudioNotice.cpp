/*
 * Loads a small window with a message and can hold the caller in an event loop of its own until
 * that window is closed.
 */
#include "app/views/StudioNotice.h"

#include "app/views/Views.h"

#include <QEventLoop>
#include <QWindow>

StudioNotice::StudioNotice(const QString& title, const QString& message)
{
    installViews(m_engine, m_surroundings);
    m_engine.setInitialProperties({{QStringLiteral("about"), title}, {QStringLiteral("message"), message}});
    m_engine.load(QUrl(QStringLiteral("qrc:/Tavvel/StudioNotice.qml")));
}

void StudioNotice::waitUntilRead() const
{
    // Without a visible window nothing would ever end the loop below, so a failed load returns at
    // once.
    const auto* window = qobject_cast<QWindow*>(m_engine.rootObjects().value(0));
    if (!window || !window->isVisible())
        return;
    QEventLoop reading;
    QObject::connect(window, &QWindow::visibleChanged, &reading, &QEventLoop::quit);
    reading.exec();
}
