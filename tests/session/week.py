"""Spends a teacher's week in the finished studio, beside the quizzes: each day something is made and the studio closed,
and the next day all of it is there again.

tests/session/run "week.py maus|tastatur FOLDER": into the folder go pictures of each day.
"""

import subprocess
import sys
import time
from functools import partial
from pathlib import Path

from studio import Atspi, Studio
from teacher import Keyboard, Mouse, Nth, arrive, key, picture, wave

NOTES = """Die Pflanzenzelle

- Zellkern: steuert die Zelle
- Chloroplasten: Fotosynthese
- Zellwand: gibt Halt"""
TASK = "Wie heißt der grüne Farbstoff der Blätter?"
QUIZ = "Tiere im Wald"
SHEET = "900x500+270+150"  # of the window, without its tools

way, folder = sys.argv[1:]
picture = partial(picture, folder)


def sees(*names):
    return lambda teacher: [teacher.find(name) for name in names]


def shows(name):
    """Takes a picture once all has come to rest."""
    return lambda teacher: (time.sleep(1.5), picture(name))


def draws(*places):
    return lambda teacher: teacher.draw("Blatt", *places)


def reads(field, text):
    def read(teacher):
        shown = Atspi.Text.get_text(teacher.find(field), 0, -1).replace("\u2029", "\n")
        if shown != text:
            raise SystemExit(f"{field} has become {shown!r}")
    return read


def compares(teacher):
    """A drawing looks as it did when it was first compared, but for what no eye can see."""
    time.sleep(1.5)
    subprocess.run(["import", "-silent", "-window", "root", "-crop", SHEET, "+repage", "now.png"], check=True)
    if not Path("first.png").exists():
        Path("now.png").rename("first.png")
        return
    change = ["convert", "first.png", "now.png", "-compose", "difference", "-composite",
              "-format", "%[fx:maxima]", "info:"]
    if float(subprocess.check_output(change)) > 0.05:
        picture("Zeichnung, Fehler")
        raise SystemExit("The drawing has changed.")


def puts(piece, *place):
    """Puts a piece of a molecule on the sheet, by keyboard where the studio proposes it."""
    def put(teacher):
        teacher.do(["Baustein", piece])
        if isinstance(teacher, Mouse):
            teacher.draw("Blatt", place)
        else:
            key("space")
    return put


def answers(teacher):
    """One half, written by hand."""
    if isinstance(teacher, Keyboard):
        return teacher.write("Deine Antwort", "1/2")
    teacher.press("Zeichnen")
    for stroke in (((-0.4, -3.7), (0.2, -4.4), (0.2, -2.2)), ((-1.6, -1.6), (1.8, -1.6)),
                   ((-0.6, -0.6), (-0.2, -1.1), (0.4, -1.1), (0.7, -0.6), (0.4, 0), (-0.6, 0.8), (0.8, 0.8))):
        teacher.draw("Handschriftliche Antwort", *stroke)


FOLDER = ["Lernordner", "Ordner · Biologie"]
DRAWING = [*FOLDER, ("Notizen suchen", "Chloro"), "Aufbau der Zelle", reads("Notizen", NOTES), shows("Notizen"),
           "Zeichenblatt öffnen", reads("Name der Skizze", "Pflanzenzelle"), compares, "Zurück", "Zurück zur Übersicht"]
MOLECULE = [*FOLDER, "Wassermolekül", "Zeichenblatt öffnen", "Chemiebaukasten", sees("Bindung zwischen 2 und 3"),
            "Zurück", "Zurück zur Übersicht"]
WEEK = {
    "Montag": dict(
        work=[*(["Dashboard anpassen", "Porzellan", lambda teacher: key("Escape")] if way == "tastatur" else []),
              "Lernordner", "Ordner anlegen", ("Fach", "Biologie"), "Anlegen", ("Seitentitel", "Aufbau der Zelle"),
              ("Notizen", NOTES), "Zeichenblatt öffnen", ("Name der Skizze", "Pflanzenzelle"),
              "Ellipse", draws((-9, -6), (9, 6)), "Linie", draws((2, 0), (12, -6)),
              "Farbe wechseln", "Stift",
              draws((-1, -2), (1, -2), (2, -1), (2, 1), (1, 2), (-1, 2), (-2, 1), (-2, -1), (-1, -2)),
              "Formel erkennen", draws((12, -9), (18, -7)), "Formel eintippen", ("Formel korrigieren", "x² + 1"),
              "Übernehmen", shows("Skizze"), compares, "Speichern", "Zurück zur Übersicht", *DRAWING],
        kept=DRAWING),
    "Dienstag": dict(
        work=["Lernordner", "Neue Seite", "Zeichenblatt", "Chemiebaukasten", "Freier Bau",
              puts("H", -5, 3), puts("O", 0, -3), puts("H", 5, 3), "Einfachbindung",
              "Baustein 1, H", "Baustein 2, O", "Baustein 2, O", "Baustein 3, H", "Struktur prüfen", sees("H₂O · "),
              shows("Molekül"), "3D-Modell öffnen", sees("H₂O"), shows("Molekül im Raum"), "Zurück zu 2D", "Speichern",
              ("Seitentitel", "Wassermolekül")],
        kept=MOLECULE),
    "Mittwoch": dict(
        work=["Lernen", "Aufgabe öffnen", answers, shows("Übung"), "Prüfen", sees("Letzte Antwort richtig"),
              shows("Urteil")],
        kept=["Lernen", sees("Direkt gelöst: 1"), "Mein Dashboard"]),
    "Donnerstag": dict(
        work=["Lernen", "Lernaufgabe erstellen", ("Aufgabe", TASK), ("Kurze Musterantwort", "Chlorophyll"),
              ("Grundlagen", "Blätter nehmen rotes und blaues Licht auf."),
              ("Lösungsweg", "Wie heißt grün auf Griechisch?\nUnd was heißt dort Blatt?"), shows("Lernaufgabe"),
              "Speichern", "Meine Lernaufgaben", TASK, Nth(3, "Üben"), ("Deine Kurzantwort", "chlorophyll"), "Prüfen",
              sees("Letzte Antwort richtig"), shows("Eigene Aufgabe")],
        kept=["Lernen", "Meine Lernaufgaben", sees(TASK), lambda teacher: key("Escape"), "Mein Dashboard"]),
    "Freitag": dict(
        work=["Profil", "Benutzer verwalten", ("Name", "Elif Yılmaz"), "Anlegen", shows("Benutzer"), "Wechseln",
              "Fertig", "Lehrkraft", "Quiz-Ersteller", shows("Rollen"), "Speichern", sees("Hallo Elif"),
              "Neues Projekt", "Quiz", ("Projektname", QUIZ), "Zum Dashboard", "Mein Dashboard", sees(QUIZ),
              shows("Zweiter Benutzer"), "Profil", "Benutzer verwalten", "Wechseln", "Fertig", sees("Hallo nobody"),
              "Lernordner", sees("Ordner · Biologie")],
        kept=["Profil", "Benutzer verwalten", "Wechseln", "Fertig", sees("Hallo Elif"), "Mein Dashboard", sees(QUIZ)]),
}

person = arrive(way)
yesterday = ["Erstellen", wave, "Weiter", wave, "Klassisches Quiz", wave, "Zum Dashboard", wave]
for day, plan in {**WEEK, "Samstag": dict(work=[], kept=[])}.items():
    started = time.monotonic()
    studio = Studio(enter=())
    teacher = person(studio)
    teacher.do(["Loslegen", wave, *yesterday, *plan["work"]])
    studio.close()
    yesterday = plan["kept"]
    print(f"{day}: {time.monotonic() - started:.0f} s", flush=True)
print("A week's work was found again.")
