#include "platform/Compositing.h"

#include <QGuiApplication>

#include <memory>
#include <xcb/xcb.h>

namespace {

/// Whoever puts the windows of an X11 screen together owns a selection of this name.
bool hasCompositor(xcb_connection_t* display)
{
    constexpr std::string_view name = "_NET_WM_CM_S0";
    const auto naming = xcb_intern_atom(display, false, quint16(name.size()), name.data());
    const std::unique_ptr<xcb_intern_atom_reply_t, decltype(&std::free)> atom(
        xcb_intern_atom_reply(display, naming, nullptr), std::free);
    if (!atom)
        return false;
    const auto asking = xcb_get_selection_owner(display, atom->atom);
    const std::unique_ptr<xcb_get_selection_owner_reply_t, decltype(&std::free)> owner(
        xcb_get_selection_owner_reply(display, asking, nullptr), std::free);
    return owner && owner->owner != XCB_NONE;
}

} // namespace

bool showsThroughWindows()
{
    const auto* x11 = qGuiApp->nativeInterface<QNativeInterface::QX11Application>();
    if (x11 && x11->connection()) // there is none where nothing is shown
        return hasCompositor(x11->connection());
    return QGuiApplication::platformName().startsWith(QLatin1String("wayland"));
}
