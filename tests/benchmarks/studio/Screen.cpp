#include "benchmarks/studio/Screen.h"

#include "platform/GraphicsCard.h"
#include "platform/X11Display.h"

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
    if (xcb_connection_t* display = x11Display())
        std::free(xcb_get_input_focus_reply(display, xcb_get_input_focus(display), nullptr));
}
