#pragma once

#include <QByteArray>

#include <xcb/xcb.h>

#include <string_view>

/// The X11 server that shows the windows: null on Wayland, and where nothing is shown. It comes after the application
/// object.
xcb_connection_t* x11Display();

/// The number that an X11 server has for a name; 0 if it doesn't answer.
xcb_atom_t x11Atom(xcb_connection_t* display, std::string_view name);

/// Brings a window forward because the user has started its program again. The token that the desktop gave to that
/// start ends with the moment at which they asked for it, "_TIME1234": Qt would name the one at which it last saw them,
/// and desktops only obey the latest.
void x11Activate(xcb_connection_t* display, xcb_window_t window, const QByteArray& token);

/// Gives the keyboard to the dialog that lies over a window, whichever program shows it. False if there is none yet.
bool x11EnterDialog(xcb_connection_t* display, xcb_window_t window);
