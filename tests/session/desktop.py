"""A desktop whose user wishes something. It reads wishes line by line, "TEXT-SCALE STILL CONTRAST", tells them to every
program that asks or listens, and says when it has."""

import sys

from gi.repository import Gio, GLib

PATH, SETTINGS = "/org/freedesktop/portal/desktop", "org.freedesktop.portal.Settings"
READ_ALL = f"""<node><interface name="{SETTINGS}"><method name="ReadAll">
    <arg type="as" direction="in"/><arg type="a{{sa{{sv}}}}" direction="out"/></method></interface></node>"""
wishes = {}


def listen(lines, condition):
    line = lines.readline()
    if not line:
        sys.exit()
    scale, still, contrast = line.split()
    wishes["org.gnome.desktop.interface"] = {"text-scaling-factor": GLib.Variant("d", float(scale))}
    wishes["org.freedesktop.appearance"] = {"reduced-motion": GLib.Variant("u", int(still)),
                                            "contrast": GLib.Variant("u", int(contrast))}
    for group, values in wishes.items():
        for name, value in values.items():
            bus.emit_signal(None, PATH, SETTINGS, "SettingChanged", GLib.Variant("(ssv)", (group, name, value)))
    print("told", flush=True)
    return True


def answer(*call):
    call[-1].return_value(GLib.Variant("(a{sa{sv}})", (wishes,)))


bus = Gio.bus_get_sync(Gio.BusType.SESSION)
bus.register_object(PATH, Gio.DBusNodeInfo.new_for_xml(READ_ALL).interfaces[0], answer)
Gio.bus_own_name_on_connection(bus, "org.freedesktop.portal.Desktop", Gio.BusNameOwnerFlags.NONE,
                               lambda *_: GLib.io_add_watch(sys.stdin, GLib.IO_IN | GLib.IO_HUP, listen))
GLib.MainLoop().run()
