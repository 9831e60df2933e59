#include "platform/Compositing.h"

#include "platform/X11Display.h"

#include <QGuiApplication>

#include <memory>

namespace {

/// Whoever puts the windows of an X11 screen together owns a selection of this name.
bool hasCompositor(xcb_connection_t* display)
{
    const auto asking = xcb_get_selection_owner(display, x11Atom(display, "_NET_WM_CM_S0"));
    const std::unique_ptr<xcb_get_selection_owner_reply_t, decltype(&std::free)> owner(
        xcb_get_selection_owner_reply(display, asking, nullptr), std::free);
    return owner && owner->owner != XCB_NONE;
}

} // namespace

bool showsThroughWindows()
{
    if (xcb_connection_t* display = x11Display())
        return hasCompositor(display);
    return QGuiApplication::platformName().startsWith(QLatin1String("wayland"));
}
