"""Leaves the studio alone where people work, and tells what it does in ten seconds: it should sleep.

tests/session/run rest.py
"""

import pathlib
import time

from studio import Studio

SETTLED = 45  # seconds after which Qt has given back what it kept for a while, and no cursor blinks
WATCHED = 10


def work(program):
    """Milliseconds of processor time, and how often a thread woke up."""
    time_taken, wakes = 0, 0
    for thread in pathlib.Path(f"/proc/{program.pid}/task").iterdir():
        time_taken += int((thread / "schedstat").read_text().split()[0]) / 1e6
        status = (thread / "status").read_text().splitlines()
        wakes += sum(int(line.split()[1]) for line in status if line.startswith("voluntary"))
    return time_taken, wakes


def watch(place):
    time.sleep(SETTLED)
    before = work(studio.program)
    time.sleep(WATCHED)
    time_taken, wakes = (now - then for now, then in zip(work(studio.program), before))
    print(f"{place}: {time_taken:.1f} ms, woken {wakes} times", flush=True)
    return wakes


studio = Studio()
studio.press("Erstellen", "Weiter", "Klassisches Quiz", "Frage hinzufügen – Text", "Wahr oder falsch")
studio.find("Neue Frage, Wahr oder falsch")
wakes = watch("Board")
studio.press("Neue Frage, Wahr oder falsch")
studio.find("Aussage eingeben")
wakes += watch("Question")
studio.press("Skizze")
studio.find("Name der Skizze")
wakes += watch("Sketch")
studio.program.kill()
studio.program.wait()

studio = Studio()
studio.find("Lernordner")
wakes += watch("Home")
studio.close()
if wakes > 5:
    raise SystemExit("The studio doesn't rest.")
