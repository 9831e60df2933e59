"""Starts the studio in the home of an earlier release whose disk was full: Qt had kept a part of each view that it had
compiled, and read past its end."""

import os
import pathlib
import subprocess

from studio import PATIENCE, PROGRAMS

KEPT = pathlib.Path(".cache/Tavvel").absolute()


def start(**settings):
    """Shows the first page, makes all views and ends."""
    program = subprocess.run([PROGRAMS / "Linux/BrindorEditor", "--trial"], env=os.environ | settings, timeout=PATIENCE)
    return program.returncode


elsewhere = KEPT.with_name("compiled")  # where the studio doesn't tidy up
start(QML_FORCE_DISK_CACHE="1", QML_DISK_CACHE_PATH=str(elsewhere))
KEPT.mkdir(exist_ok=True)
elsewhere.rename(KEPT / "qmlcache")
for view in (KEPT / "qmlcache").iterdir():
    os.truncate(view, view.stat().st_size // 2)
own = KEPT / "Quiz.txt"
own.touch()
if status := start():
    raise SystemExit(f"The studio ends with {status} where views were kept in part.")
if [*KEPT.iterdir()] != [own]:
    raise SystemExit(f"Beside what Qt had compiled there was {own}, and now {[*KEPT.iterdir()]}.")
print("A home with damaged views starts, and is rid of them.")
