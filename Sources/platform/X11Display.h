#pragma once

#include <xcb/xcb.h>

#include <string_view>

/// The X11 server that shows the windows: null on Wayland, and where nothing is shown. It comes after the application
/// object.
xcb_connection_t* x11Display();

/// The number that an X11 server has for a name; 0 if it doesn't answer.
xcb_atom_t x11Atom(xcb_connection_t* display, std::string_view name);
