"""The home goes away while somebody writes, and comes back, as one on the network or an encrypted one may. What it leaves
is a folder that can be written to, and whatever came into that would be lost. Nothing may, and the reason is shown.

tests/session/run "away.py FOLDER": into the folder go pictures of what is told.
"""

import ctypes
import os
import sys
import time
from pathlib import Path

from studio import PATIENCE, Studio
from teacher import adds_to, arrive, picture, wave

HOME, DISK = (Path(name).absolute() for name in ("home", "disk"))
PROJECTS = ".local/share/Brindor Editor/Projects"
BIND, DETACH = 4096, 2
system = ctypes.CDLL(None)


def draws(teacher, word):
    adds_to("Name der Skizze")(teacher, word)
    teacher.draw("Blatt", (-9, -5), (9, 5))


# What is written where, and the way there from the one before.
TASKS = {"Notizblock": (adds_to("Ideen für die nächste Runde"), [
             "Dashboard anpassen", "Dashboard bearbeiten", "Im Fokus entfernen", "Kreationen entfernen", "Widgets",
             "Werkzeuge", "Notizblock hinzufügen", "Fertig"]),
         "Notizen": (adds_to("Notizen"), [
             "Lernordner", "Ordner anlegen", ("Fach", "Biologie"), "Anlegen", ("Seitentitel", "Zelle")]),
         "Projekt": (adds_to("Projektname"), [
             "Zurück zur Übersicht", wave, "Neues Projekt", "Quiz", wave, "Frage hinzufügen – Text",
             "Wahr oder falsch"]),
         "Skizze": (draws, ["Zum Dashboard", wave, "Lernen", "Skizze"])}


def come():
    if system.mount(bytes(DISK), bytes(HOME), None, BIND, None):
        raise SystemExit("Nobody may mount anything here.")


def stored():
    return "".join(file.read_text() for file in DISK.rglob("*") if file.suffix in (".json", ".unsaved"))


def wait(word):
    end = time.monotonic() + PATIENCE
    while word not in stored():
        if time.monotonic() > end:
            raise SystemExit(f"{word} isn't saved.")
        time.sleep(0.2)


folder = sys.argv[1]
if len(sys.argv) == 2:  # mounts of our own, which nobody else sees
    os.execvp("unshare", ["unshare", "--map-current-user", "--mount", "--keep-caps", sys.executable, __file__, folder, "in"])

(HOME / PROJECTS).mkdir(parents=True)  # by an earlier home that had gone
DISK.mkdir()
come()
teacher = arrive("maus")(Studio(enter=("Loslegen", "Überspringen"), env={**os.environ, "HOME": str(HOME)}))
for task, (write, way) in TASKS.items():
    teacher.do(way)
    write(teacher, f"{task[:5]}1")
    wait(f"{task[:5]}1")
    system.umount2(bytes(HOME), DETACH)
    write(teacher, f"{task[:5]}2")
    if teacher.look("Speichern"):  # which a sketch leaves to its owner
        teacher.press("Speichern")
    time.sleep(10)  # it is tried again meanwhile
    picture(folder, task)
    if left := [file for file in (HOME / PROJECTS).parent.rglob("*") if file.is_file()]:
        raise SystemExit(f"{task}: these would be lost: {left}")
    come()
    wait(f"{task[:5]}2")
    time.sleep(1)
    picture(folder, f"{task} danach")
teacher.do(["Speichern", wave])
teacher.studio.close()
print(f"The home has gone and come back {len(TASKS)} times, and all that was written meanwhile is saved.")
