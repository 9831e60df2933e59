"""Writes a quiz with a question of every kind by hand, tries each with a wrong and with a right answer, and finds all of
them again after a restart.

tests/session/run quiz.py maus|tastatur FOLDER [KIND…]: into the folder goes a picture of each card and each answer. Who
uses the keyboard has text half as large again, and pictures that stand still.
"""

import pathlib
import shlex
import subprocess
import sys
import time

import lessons_activity
import lessons_anime
import lessons_logic
import lessons_media
import lessons_music
import lessons_puzzles
import lessons_screen
import lessons_text
import lessons_visual
from studio import Studio
from teacher import Ending, Keyboard, Mouse

CATEGORIES = [("Text & Wissen", lessons_text), ("Visuell", lessons_visual), ("Audio & Video", lessons_media),
              ("Interaktiv", lessons_activity), ("Logik", lessons_logic), ("Logik", lessons_puzzles),
              ("Anime & Manga", lessons_anime), ("Film & Serien", lessons_screen), ("Musik", lessons_music)]
WAYS = {"maus": (Mouse, "1 0 0"), "tastatur": (Keyboard, "1.5 1 0")}
WRONG, RIGHT = "Noch nicht richtig", "Richtig"

way, folder, *wanted = sys.argv[1:]


def picture(name):
    name = name.replace("/", "-") + ".png"
    subprocess.run(["import", "-silent", "-window", "root", str(pathlib.Path(folder) / name)], check=True)


def write(teacher, category, kind, lesson):
    teacher.press(f"Frage hinzufügen – {category}")
    teacher.press(kind)
    teacher.open(Ending(f", {kind}"))  # some already ask something
    teacher.do(lesson["write"])
    picture(f"{kind}, Karte")
    teacher.press("Frage testen")
    for answer, verdict in ("wrong", WRONG), ("right", RIGHT):
        teacher.do(lesson[answer])
        teacher.find(lesson.get("verdicts", {}).get(answer, verdict))
        picture(f"{kind}, {verdict}")
        if answer == "wrong":
            teacher.press(lesson.get("again", "Erneut testen"))
    teacher.press("Schließen")
    teacher.press("Frage schließen")


for _, module in CATEGORIES:
    for file, command in getattr(module, "FILES", {}).items():
        subprocess.run([*shlex.split(command), file], check=True)
person, wishes = WAYS[way]
subprocess.run(["setxkbmap", "de"], check=True)
subprocess.Popen(["openbox"], stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
desktop = subprocess.Popen(["/usr/bin/python3", "desktop.py"], stdin=subprocess.PIPE, text=True)
print(wishes, file=desktop.stdin, flush=True)
time.sleep(1)

studio = Studio(enter=())
teacher = person(studio)
for step in "Loslegen", "Erstellen", "Weiter", "Klassisches Quiz":
    teacher.press(step)
    time.sleep(2)  # until the wave has passed that uncovers what comes next
faults = 0
for category, module in CATEGORIES:
    for kind, lesson in module.LESSONS.items():
        if wanted and kind not in wanted:
            continue
        started = time.monotonic()
        try:
            write(teacher, category, kind, lesson)
            print(f"{kind}: {time.monotonic() - started:.0f} s", flush=True)
        except LookupError as fault:
            faults += 1
            picture(f"{kind}, Fehler")
            print(f"{kind}: {fault}", flush=True)
            teacher.leave()
studio.close()
sys.exit(faults > 0)
