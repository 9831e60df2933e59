"""The studio, used through what it tells screen readers: what it shows has a name there and can be pressed."""

import os
import pathlib
import subprocess
import sys
import time

import gi

gi.require_version("Atspi", "2.0")
from gi.repository import Atspi, Gio, GLib  # noqa: E402

PROGRAMS = pathlib.Path("Tavvel.app/Contents")
PATIENCE = 60  # seconds: other tests may take all cores
STILL = "STILL" in os.environ  # nothing may move, whatever else is wished

Atspi.set_timeout(PATIENCE * 1000, PATIENCE * 1000)  # who takes long to answer hasn't gone

# Only to those who ask for its news does the studio tell all that a screen reader wants to know.
news = Atspi.EventListener.new(lambda event: None)
news.register("object:state-changed:focused")

desktop = []  # the one that knows what its user wishes, once there is one


def wish(text=1, still=False, contrast=False):
    """Asks the desktop for larger text, still pictures or contrast, as its user would."""
    if not desktop:
        desktop.append(subprocess.Popen([sys.executable, "desktop.py"], stdin=subprocess.PIPE, stdout=subprocess.PIPE,
                                        text=True))
    print(text, int(still or STILL), int(contrast), file=desktop[0].stdin, flush=True)
    desktop[0].stdout.readline()  # until all have heard it


if STILL:
    wish()


class Studio:
    def __init__(self, enter=("Loslegen",), **options):
        self.program = subprocess.Popen([PROGRAMS / "Linux/BrindorEditor"], **options)
        self.press(*enter)

    def shown(self, within=None):
        """What is seen now, by its name."""
        found, waiting = {}, [within or Atspi.get_desktop(0)]
        while waiting:
            item = waiting.pop()
            try:
                if item.get_state_set().contains(Atspi.StateType.SHOWING):
                    found[item.get_name()] = item
                waiting += filter(None, map(item.get_child_at_index, range(item.get_child_count())))
            except GLib.Error:
                pass  # it has just gone
        return found

    def find(self, beginning):
        """Waits until something is seen that has this name, or one that begins like this."""
        end = time.monotonic() + PATIENCE
        while time.monotonic() < end and self.program.poll() is None:
            shown = self.shown()
            for name in (beginning, *shown):
                if name in shown and name.startswith(beginning):
                    return shown[name]
            time.sleep(0.1)
        if status := self.program.poll():
            raise SystemExit(f'The studio ended with {status} before it showed "{beginning}".')
        raise SystemExit(f'The studio doesn\'t show "{beginning}", but: {", ".join(filter(None, shown))}')

    def press(self, *names):
        for name in names:
            try:
                self.find(name).do_action(0)
            except GLib.Error:  # it has gone because it was pressed, or something else has just taken its place
                time.sleep(1)
                for item in [item for shown, item in self.shown().items() if shown.startswith(name)][:1]:
                    item.do_action(0)

    def close(self):
        self.press("Fenster schließen")
        if status := self.program.wait(PATIENCE):
            raise SystemExit(f"The studio ended with {status}.")
