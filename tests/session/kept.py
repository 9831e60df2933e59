"""Kills the studio half a second after the last change to the tools on the home page: nothing may be lost. What is deleted
afterwards is gone."""

import time

from studio import Atspi, Studio

TASK, APPOINTMENT, NOTE = "Arbeitsblätter kopieren", "Elternabend", "Musik leiser stellen"


def write(studio, field, text):
    studio.find(field).grab_focus()
    time.sleep(0.5)
    Atspi.generate_keyboard_event(0, text, Atspi.KeySynthType.STRING)


studio = Studio()
studio.press("Dashboard anpassen", "Dashboard bearbeiten", "Im Fokus entfernen", "Kreationen entfernen")
for tool in "Aufgabenliste", "Termine", "Notizblock":
    studio.press("Widgets", "Werkzeuge", f"{tool} hinzufügen")
studio.press("Fertig")
write(studio, "Neue Aufgabe", TASK)
studio.press("Aufgabe hinzufügen")
write(studio, "Neuer Termin", APPOINTMENT)
studio.press("Termin eintragen")
write(studio, "Ideen für die nächste Runde", NOTE)
studio.find(f"{len(NOTE)} Zeichen")
time.sleep(0.5)
studio.program.kill()
studio.program.wait()

studio = Studio()
for kept in f"Erledigen – {TASK}", f"Löschen – {APPOINTMENT}", f"{len(NOTE)} Zeichen":
    studio.find(kept)
for thing, question, none in ((TASK, "Aufgabe löschen?", "Noch keine Aufgaben."),
                              (APPOINTMENT, "Termin löschen?", "Hier stehen deine lokalen Termine.")):
    studio.press(f"Löschen – {thing}")
    studio.find(question)
    studio.press("Löschen")
    studio.find(none)
studio.close()
print("Half a second after the last change, a killed studio has lost nothing of a task, an appointment and a note.")
