"""Makes a project, finds it again after a restart, and asks the companion."""

import json
import pathlib
import socket
import subprocess
import uuid

from studio import PATIENCE, PROGRAMS, Atspi, Studio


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
studio.find("Was möchtest du zuerst machen?")
if colours_on_screen() < 1000:
    raise SystemExit("The studio's window stays empty.")
studio.press("Erstellen", "Weiter", "Klassisches Quiz", "Frage hinzufügen – Text", "Wahr oder falsch")
studio.find("Neue Frage, Wahr oder falsch")
studio.close()

studio = Studio()
studio.press("Profil", "Profilbild wählen", "Abbrechen")  # once read, the dialog crashed the studio at its end
if not studio.find("Mein Dashboard").get_state_set().contains(Atspi.StateType.CHECKED):
    raise SystemExit("Screen readers don't learn which of several choices is made.")
studio.press("Unbenannt, ")
studio.find("Neue Frage, Wahr oder falsch")
studio.close()

answer = ask_companion({"type": "learning_topics"})
if not answer.get("result"):
    raise SystemExit(f"The companion answers {answer}")
print("A project was made and found again, and the companion answers.")
