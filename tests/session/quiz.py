"""Writes a quiz with a question of every kind by hand, tries each with a wrong and with a right answer, builds a tower
of them, finds all again after a restart, and practises.

tests/session/run quiz.py maus|tastatur|gehör FOLDER [KIND…]: into the folder goes a picture of each card and each answer.
Who uses the keyboard has text half as large again, and pictures that stand still. Who listens has the screen off.
"""

import shlex
import subprocess
import sys
import time
from functools import partial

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
from teacher import Ending, Nth, arrive, picture

CATEGORIES = [("Text & Wissen", lessons_text), ("Visuell", lessons_visual), ("Audio & Video", lessons_media),
              ("Interaktiv", lessons_activity), ("Logik", lessons_logic), ("Logik", lessons_puzzles),
              ("Anime & Manga", lessons_anime), ("Film & Serien", lessons_screen), ("Musik", lessons_music)]
PROJECT = "Ein Quiz aus allem"
FLOOR = 8  # questions
WRONG, RIGHT = "Noch nicht richtig", "Richtig"

way, folder, *wanted = sys.argv[1:]
picture = partial(picture, folder)


def write(teacher, category, kind, lesson):
    teacher.press("Übersicht")  # new questions lie near the middle of what is seen
    teacher.press(f"Frage hinzufügen – {category}")
    teacher.press(kind)
    teacher.open(Ending(f", {kind}"))  # some already ask something
    teacher.do(lesson["write"])
    picture(f"{kind}, Karte")
    teacher.press("Frage testen")
    for answer, verdict in ("wrong", WRONG), ("right", RIGHT):
        teacher.do(lesson[answer])
        teacher.learn(lesson.get("verdicts", {}).get(answer, verdict))
        picture(f"{kind}, {verdict}")
        again = lesson.get("again", "Erneut testen")
        if answer == "wrong" and again:  # some go on after a mistake
            teacher.press(again)
    teacher.press("Schließen")
    teacher.press("Frage schließen")


def named(teacher, beginning, end):
    """The whole names of what is shown, by their ends."""
    names = [item.get_name() for item in teacher.shown()]
    return [name for name in names if name.startswith(beginning) and name.endswith(end)]


def bundle(teacher, kinds):
    """Puts the questions of these kinds on a floor of their own."""
    teacher.press("Übersicht")
    time.sleep(1)
    teacher.press("Fragen auswählen")
    for kind in kinds:
        teacher.pick(Ending(f", {kind}"))
    teacher.press("Zu Etage bündeln")
    teacher.find(f"Etage, unverbunden, {len(kinds)} Frage")
    time.sleep(2)  # until they have gathered


def join(teacher, floors):
    """Makes a tower of the floors, from the first to the last."""
    teacher.press("Übersicht")
    time.sleep(1)
    for number in range(1, floors):
        loose = named(teacher, "Etage, unverbunden", "Anschluss unten")
        top = f"Etage {number}, " if number > 1 else "Etage, unverbunden"
        teacher.press(named(teacher, top, "Anschluss oben")[0])
        teacher.press(Nth(loose.count(loose[-1]), loose[-1]))
        teacher.find(f"Etage {number + 1}, ")


def practise(teacher, lesson):
    """Tries a question of the quiz once more, where learners do."""
    prompt = next(step[1] for step in lesson["write"] if isinstance(step, tuple))
    for step in "Zum Dashboard", "Lernen", "Quiz üben", PROJECT, prompt:
        teacher.press(step)
        time.sleep(2)
    teacher.do(lesson["right"])
    teacher.learn(lesson.get("verdicts", {}).get("right", RIGHT))
    picture("Üben")
    teacher.leave()


for _, module in CATEGORIES:
    for file, command in getattr(module, "FILES", {}).items():
        subprocess.run([*shlex.split(command), file], check=True)
person = arrive(way)

studio = Studio(enter=())
teacher = person(studio)
for step in "Loslegen", "Erstellen", "Weiter", "Klassisches Quiz":
    teacher.press(step)
    time.sleep(2)  # until the wave has passed that uncovers what comes next
faults, written, floors = 0, [], 0
for category, module in CATEGORIES:
    for kind, lesson in module.LESSONS.items():
        if wanted and kind not in wanted:
            continue
        started = time.monotonic()
        try:
            write(teacher, category, kind, lesson)
            written.append(kind)
            print(f"{kind}: {time.monotonic() - started:.0f} s", flush=True)
        except Exception as fault:  # whatever it was, the others are written all the same
            faults += 1
            picture(f"{kind}, Fehler")
            print(f"{kind}: {fault!r}", flush=True)
            teacher.leave()
        else:
            if len(written) % FLOOR == 0:
                bundle(teacher, written[-FLOOR:])
                floors += 1
if len(written) % FLOOR > 1:
    bundle(teacher, written[-(len(written) % FLOOR):])
    floors += 1
join(teacher, floors)
picture("Turm")
teacher.write("Projektname", PROJECT)
teacher.press("Zum Dashboard")
teacher.find(PROJECT)
studio.close()

studio = Studio(enter=())
teacher = person(studio)
teacher.press("Loslegen")
time.sleep(2)
teacher.press("Weiterarbeiten")
time.sleep(2)
found = named(teacher, "", "")  # one that was left over lies loose on the board
for number in range(1, floors + 1):
    teacher.press("Übersicht")
    teacher.open(f"Etage {number}, " if floors > 1 else "Etage, ")
    time.sleep(2)
    picture(f"Etage {number}")
    found += named(teacher, "Frage ", "")
    teacher.leave()
for kind in written:
    if not any(f", {kind}, " in f"{name}, " for name in found):
        faults += 1
        print(f"{kind}: not found again", flush=True)
practise(teacher, next(module.LESSONS[written[0]] for _, module in CATEGORIES if written[0] in module.LESSONS))
studio.close()
print(f"{len(written)} kinds were written, tried, joined, found again and practised; {faults} faults.")
sys.exit(faults > 0)
