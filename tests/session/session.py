"""Makes a project, finds it again after a restart, and asks the companion. The studio is used through what it tells
screen readers: what it shows has a name there and can be pressed."""

import json
import pathlib
import socket
import subprocess
import time
import uuid

import gi

gi.require_version("Atspi", "2.0")
from gi.repository import Atspi, GLib  # noqa: E402

PROGRAMS = pathlib.Path("Tavvel.app/Contents")
PATIENCE = 60  # seconds: other tests may take all cores


class Studio:
    def __init__(self):
        self.program = subprocess.Popen([PROGRAMS / "Linux/BrindorEditor"])

    def shown(self):
        """What is seen now, by its name."""
        found, waiting = {}, [Atspi.get_desktop(0)]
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
        """Waits until something is seen whose name begins like this."""
        end = time.monotonic() + PATIENCE
        while time.monotonic() < end and self.program.poll() is None:
            shown = self.shown()
            for name, item in shown.items():
                if name.startswith(beginning):
                    return item
            time.sleep(0.1)
        raise SystemExit(f'The studio doesn\'t show "{beginning}", but: {", ".join(filter(None, shown))}')

    def press(self, *names):
        for name in names:
            self.find(name).do_action(0)

    def close(self):
        self.press("Fenster schließen")
        if status := self.program.wait(PATIENCE):
            raise SystemExit(f"The studio ended with {status}.")


def colours_on_screen():
    return int(subprocess.check_output(["import", "-silent", "-window", "root", "-format", "%k", "info:"]))


def ask_companion(body):
    """Asks a service of its own, as the studio starts it."""
    place = pathlib.Path("companion")
    place.mkdir(mode=0o700)
    program = [(PROGRAMS / "Helpers/BrindorRealtime").absolute()]
    with subprocess.Popen(program, cwd=place, stdin=subprocess.PIPE, stdout=subprocess.PIPE) as companion:
        ticket = next(iter(json.loads(companion.stdout.readline())))
        with socket.socket(socket.AF_UNIX) as client:
            client.settimeout(PATIENCE)
            client.connect(str(place / "live.sock"))
            lines = client.makefile("rw")
            for message in ticket, {"v": 1, "request": str(uuid.uuid4()), "body": body}:
                print(json.dumps(message), file=lines, flush=True)
                reply = json.loads(lines.readline())
        companion.stdin.close()
    return reply


studio = Studio()
studio.find("Neues Projekt")
if colours_on_screen() < 1000:
    raise SystemExit("The studio's window stays empty.")
studio.press("Quiz. ", "Frage hinzufügen – Text", "Wahr oder falsch")
studio.find("Neue Frage, Wahr oder falsch")
studio.close()

studio = Studio()
studio.press("Unbenannt")
studio.find("Neue Frage, Wahr oder falsch")
studio.close()

answer = ask_companion({"type": "learning_topics"})
if not answer.get("result"):
    raise SystemExit(f"The companion answers {answer}")
print("A project was made and found again, and the companion answers.")
