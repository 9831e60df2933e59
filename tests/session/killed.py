"""Kills the studio while somebody writes in a new project without a pause: the last ten seconds may be lost."""

import json
import pathlib
import random
import time

from studio import Atspi, Studio

MOST_LOST = 10  # seconds
PROJECTS = pathlib.Path(".local/share/Brindor Editor/Projects")


def stored_names():
    return {file: json.loads(file.read_text())["name"] for file in PROJECTS.glob("*/project.json")}


for moment in (4, 12, random.uniform(12, 20)):
    before = stored_names()
    studio = Studio()
    studio.press("Neues Projekt", "Quiz")
    studio.press("Frage hinzufügen – Text", "Wahr oder falsch")
    studio.find("Projektname").grab_focus()
    written = []  # when each letter was
    end = time.monotonic() + moment
    while time.monotonic() < end:
        written.append(time.monotonic())
        Atspi.generate_keyboard_event(0, random.choice("aeinrst"), Atspi.KeySynthType.STRING)
        time.sleep(random.uniform(0.05, 0.3))
    studio.program.kill()
    killed = time.monotonic()
    studio.program.wait()

    names = [name for file, name in stored_names().items() if file not in before]
    kept = len(names[0]) if names else 0
    lost = killed - written[kept] if kept < len(written) else 0
    print(f"Killed after {moment:.1f} s, the studio has lost {lost:.1f} s of work.")
    if lost > MOST_LOST:
        raise SystemExit("That is too much.")
