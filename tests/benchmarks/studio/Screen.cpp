#include "benchmarks/studio/Screen.h"

#include "platform/GraphicsCard.h"

#include <xcb/xcb.h>

Screen::Screen()
{
    if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND") && !drawsWithGraphicsCard())
        QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
}

void Screen::show(QQuickWindow& window)
{
    bool shown = false;
    const auto connection = QObject::connect(&window, &QQuickWindow::frameSwapped, &window, [&shown] { shown = true; });
    window.update(); // requestUpdate() shows no picture where nothing has changed
    while (!shown)
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    QObject::disconnect(connection);
    // An answer of the display comes after everything that it was told before.
    if (const auto* x11 = qGuiApp->nativeInterface<QNativeInterface::QX11Application>())
        std::free(xcb_get_input_focus_reply(x11->connection(), xcb_get_input_focus(x11->connection()), nullptr));
}
