#include "platform/X11Display.h"

#include <QGuiApplication>

#include <algorithm>
#include <memory>

namespace {

void sendToDesktop(xcb_connection_t* display, xcb_client_message_event_t message, quint32 listeners)
{
    message.response_type = XCB_CLIENT_MESSAGE;
    const xcb_window_t root = xcb_setup_roots_iterator(xcb_get_setup(display)).data->root;
    xcb_send_event(display, false, root, listeners, reinterpret_cast<const char*>(&message));
}

} // namespace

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
    return atom ? atom->atom : xcb_atom_t(XCB_ATOM_NONE);
}

void x11Activate(xcb_connection_t* display, xcb_window_t window, const QByteArray& token)
{
    xcb_client_message_event_t wish{.format = 32, .window = window, .type = x11Atom(display, "_NET_ACTIVE_WINDOW")};
    wish.data.data32[0] = 1; // asked by a program
    wish.data.data32[1] = token.mid(token.lastIndexOf("_TIME") + 5).toUInt();
    sendToDesktop(display, wish, XCB_EVENT_MASK_SUBSTRUCTURE_NOTIFY | XCB_EVENT_MASK_SUBSTRUCTURE_REDIRECT);

    // The pointer tells that something is being started until it is said, in pieces, that this has ended.
    const QByteArray ended = "remove: ID=\"" + token + '"';
    xcb_client_message_event_t news{.format = 8, .window = window, .type = x11Atom(display, "_NET_STARTUP_INFO_BEGIN")};
    for (qsizetype at = 0; at <= ended.size(); at += sizeof news.data) { // with the zero at its end
        const QByteArray piece = ended.mid(at, sizeof news.data).leftJustified(sizeof news.data, '\0');
        std::ranges::copy(piece, news.data.data8);
        sendToDesktop(display, news, XCB_EVENT_MASK_PROPERTY_CHANGE);
        news.type = x11Atom(display, "_NET_STARTUP_INFO");
    }
    xcb_flush(display);
}
