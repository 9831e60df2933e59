"""Starts the installed studio while a newer version waits beside it. That one has to open and to say so: else it would be
taken for one that can't start here."""

import os
import pathlib
import re
import shutil
import signal
import subprocess

from studio import PATIENCE

INSTALLED, WAITING = (pathlib.Path(".local/opt", name).absolute() for name in ("Tavvel.app", ".Tavvel-next"))
PROGRAM = "Contents/Linux/BrindorEditor"

for place in INSTALLED, WAITING / "Tavvel.app":
    shutil.copytree("Tavvel.app", place)
(WAITING / "new").touch()
info = INSTALLED / "Contents/Info.plist"
info.write_text(re.sub(r"(CFBundleVersion</key>\s*<string>)\d+", r"\g<1>1", info.read_text()))

subprocess.run([INSTALLED / PROGRAM], check=True, timeout=PATIENCE)
running = [int(process.parent.name) for process in pathlib.Path("/proc").glob("[0-9]*/exe")
           if os.access(process, os.R_OK) and process.resolve() == WAITING / "Tavvel.app" / PROGRAM]
if (WAITING / "new").exists() or len(running) != 1:
    raise SystemExit("The newer version has not opened.")
os.kill(running[0], signal.SIGKILL)
print("A newer version that waits is started in the place of the installed one.")
