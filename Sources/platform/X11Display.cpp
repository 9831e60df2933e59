#include "platform/X11Display.h"

#include <QGuiApplication>

#include <memory>

xcb_connection_t* x11Display()
{
    // Qt's offscreen platform offers the interface as well, with no connection behind it.
    const auto* x11 = qGuiApp->nativeInterface<QNativeInterface::QX11Application>();
    return x11 ? x11->connection() : nullptr;
}

xcb_atom_t x11Atom(xcb_connection_t* display, std::string_view name)
{
    const auto naming = xcb_intern_atom(display, false, quint16(name.size()), name.data());
    const std::unique_ptr<xcb_intern_atom_reply_t, decltype(&std::free)> atom(
        xcb_intern_atom_reply(display, naming, nullptr), std::free);
    return atom ? atom->atom : XCB_ATOM_NONE;
}
