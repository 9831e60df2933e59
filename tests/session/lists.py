"""Two studios work on one home, as on two computers of a school: in turns, and at the same time. What either of them has
saved is there afterwards."""

import atexit
import base64
import json
import os
import pathlib
import subprocess
import time

from studio import Atspi, Studio

ROUNDS = 8


class Computer(Studio):
    """A studio with a screen, a keyboard and a runtime folder of its own."""

    def __init__(self, name, **options):
        runtime = pathlib.Path.home() / f"runtime-{name}"
        runtime.mkdir(mode=0o700, exist_ok=True)
        number, told = os.pipe()
        self.screen = subprocess.Popen(["Xvfb", "-displayfd", str(told), "-screen", "0", "1440x900x24", "-noreset"],
                                       pass_fds=[told], stderr=subprocess.DEVNULL)
        os.close(told)
        atexit.register(self.screen.terminate)  # a studio without a screen ends too
        with os.fdopen(number) as display:
            self.surroundings = dict(os.environ, XDG_RUNTIME_DIR=str(runtime), DISPLAY=f":{display.readline().strip()}")
        super().__init__(env=self.surroundings, **options)

    def shown(self):
        everything = Atspi.get_desktop(0)
        for place in range(everything.get_child_count()):
            program = everything.get_child_at_index(place)
            if program and program.get_process_id() == self.program.pid:
                return super().shown(program)
        return {}

    def write(self, field, *lines):
        """Goes on while this program does something else."""
        self.find(field).grab_focus()
        time.sleep(0.5)
        each = 'for line; do xdotool type --delay 40 "$line"; xdotool key Return; done'
        return subprocess.Popen(["sh", "-c", each, "sh", *lines], env=self.surroundings)


def ended(*typing):
    for each in typing:
        each.wait()
    time.sleep(1)


first = Computer("first", enter=("Loslegen", "Überspringen"))
first.press("Dashboard anpassen", "Dashboard bearbeiten", "Im Fokus entfernen", "Kreationen entfernen")
for tool in "Aufgabenliste", "Notizblock":
    first.press("Widgets", "Werkzeuge", f"{tool} hinzufügen")
first.press("Fertig")
time.sleep(1)
second = Computer("second")

tasks, words = [], []
for number in range(ROUNDS):
    for name, computer in ("erst", first), ("zweit", second):
        tasks.append(f"{name} {number} nacheinander")
        ended(computer.write("Neue Aufgabe", tasks[-1]))
for field in "Neue Aufgabe", "Ideen für die nächste Runde":
    typing = []
    for name, computer in ("erst", first), ("zweit", second):
        written = [f"{name} {number} gleichzeitig" for number in range(ROUNDS)]
        (tasks if field == "Neue Aufgabe" else words).extend(written)
        typing.append(computer.write(field, *written))
    ended(*typing)
first.close()
second.close()

stored = json.loads(next(pathlib.Path(".config").rglob("*.json")).read_text())
lists = [base64.b64decode(value["bytes"]).decode() for value in stored.values() if isinstance(value, dict)]
notes = [value for value in stored.values() if isinstance(value, str)]
missing = [task for task in tasks if not any(task in each for each in lists)]
missing += [word for word in words if not any(word in each for each in notes)]
if missing:
    raise SystemExit(f"Lost: {missing}\nKept: {notes}")
print(f"Two studios on one home have kept all of {len(tasks)} tasks and {len(words)} lines of notes.")
