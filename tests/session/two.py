"""Two studios on one home, as schools have them: what either of them has saved can be found afterwards.

Each has a screen and a runtime folder of its own, like a computer in the staff room and one in a classroom. They write
in the same project, on the same page of notes and on the same sketch, in turns and then at the same time.
"""

import os
import subprocess
import sys
import threading
import time
from pathlib import Path

from studio import PATIENCE, Studio
from teacher import adds_to, arrive, wave

KEPT = Path(".local/share/Brindor Editor")
ROUNDS = 3
DONE = "done"


def draws(teacher, word):
    teacher.press("Skizze")
    adds_to("Name der Skizze")(teacher, word)
    teacher.draw("Blatt", (-9, -5), (9, 5))
    teacher.press("Speichern")
    time.sleep(2)
    if teacher.look("Name der Skizze"):  # somebody else was faster, and it has said so
        teacher.press("Speichern")
        time.sleep(2)


BOARD = ["Mein Dashboard", "Flüsse, ", wave]
HOME = ["Zum Dashboard", wave]
ARRIVAL = {"Lehrerzimmer": ["Erstellen", wave, "Weiter", wave, "Klassisches Quiz", wave, ("Projektname", "Flüsse"),
                            "Frage hinzufügen – Text", "Wahr oder falsch", *HOME,
                            "Lernordner", "Ordner anlegen", ("Fach", "Biologie"), "Anlegen", ("Seitentitel", "Zelle"),
                            "Zurück zur Übersicht", wave, *BOARD],
           "Klasse": BOARD}
# What is written where, and the way there from the one before.
TASKS = {"project": (adds_to("Projektname"), []),
         "notes": (adds_to("Notizen"), [*HOME, "Lernordner"]),
         "sketch": (draws, ["Zurück zur Übersicht", wave, "Lernen"])}


def use(room):
    """One of the two, who is told word by word what to write."""
    teacher = arrive("maus")(Studio(enter=()))
    teacher.do(["Loslegen", wave, *ARRIVAL[room]])
    print(DONE, flush=True)
    place = "project"
    for line in sys.stdin:
        task, word = line.split()
        write, way = TASKS[task]
        if task != place:
            teacher.do(way)
            place = task
        write(teacher, word)
        print(DONE, flush=True)
    teacher.studio.close()


def stored():
    return "".join(file.read_text() for file in KEPT.rglob("[!.]*.json"))


class Person:
    def __init__(self, room):
        runtime = Path(f"runtime {room}").absolute()
        runtime.mkdir(mode=0o700)
        self.room = room
        self.saved = []
        self.program = subprocess.Popen(
            ["xvfb-run", "-a", "-s", "-screen 0 1440x900x24 -noreset", "dbus-run-session", "--",
             sys.executable, __file__, room],
            stdin=subprocess.PIPE, stdout=subprocess.PIPE, text=True, env={**os.environ, "XDG_RUNTIME_DIR": str(runtime)})
        self.wait()

    def wait(self):
        for line in self.program.stdout:
            if line.strip() == DONE:
                return
            print(f"{self.room}: {line}", end="", flush=True)
        raise SystemExit(f"{self.room}: there it went wrong.")

    def write(self, task, number):
        word = f"{task[:2]}{self.room[0]}{number}"  # all of them have to fit into the name of a sketch
        print(task, word, file=self.program.stdin, flush=True)
        self.wait()
        end = time.monotonic() + PATIENCE
        while word not in stored():
            if time.monotonic() > end:
                raise SystemExit(f"{word} isn't saved.")
            time.sleep(0.2)
        self.saved.append(word)


if len(sys.argv) > 1:
    use(sys.argv[1])
    sys.exit()

people = [Person(room) for room in ARRIVAL]
for task in TASKS:
    for number in range(ROUNDS):
        for person in people:
            person.write(task, number)
    together = [threading.Thread(target=lambda person=person: [person.write(task, number)
                                                               for number in range(ROUNDS, 2 * ROUNDS)])
                for person in people]
    for thread in together:
        thread.start()
    for thread in together:
        thread.join()
for person in people:
    person.program.stdin.close()
    if person.program.wait(PATIENCE):
        raise SystemExit(f"{person.room}: the studio ended badly.")

found = stored()
words = [word for person in people for word in person.saved]
lost = [word for word in words if word not in found]
if lost or len(words) < 4 * ROUNDS * len(TASKS):
    raise SystemExit(f"Saved and lost: {', '.join(lost)}; saved at all: {len(words)}")
print(f"Two studios on one home have saved {len(words)} words, in turns and at once, and all are there:",
      f"{len(list(KEPT.glob('Projects/*')))} projects and {len(list(KEPT.rglob('PrivateSketches/*/[!.]*.json')))} sketches.")
