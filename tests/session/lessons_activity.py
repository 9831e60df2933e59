"""Questions of "Interaktiv", as a teacher writes and tries them."""

import math
import subprocess
from pathlib import Path

from lessons import EVALUATE
from studio import Atspi
from teacher import Mouse, Nth

REST = "Baden-Württemberg", "Niedersachsen", "Hessen"

# Hours, with the colours behind the clock and behind the digits.
HOURS = {3: ("#2A9D8F", "#264653"), 6: ("#E76F51", "#6A4C93"), 10: ("#8AB17D", "#1D3557")}


def clock(hour, color):
    x, y = 300 + 110 * math.sin(hour * math.pi / 6), 300 - 110 * math.cos(hour * math.pi / 6)
    return (f"convert -size 600x600 xc:{color} -fill white -stroke #264653 -strokewidth 16 "
            f"-draw 'circle 300,300 300,60 line 300,300 300,100' -strokewidth 26 -draw 'line 300,300 {x:.0f},{y:.0f}'")


def digits(hour, color):
    return f"convert -size 600x400 xc:{color} -fill #F4E9CD -pointsize 190 -gravity center -annotate 0 {hour}:00"


def shown(teacher, names):
    """These in the order in which they stand on the screen."""
    return [item.get_name() for item in teacher.shown() if item.get_name() in names]


def sort(*order):
    """Drags each row to its place, or moves it there by its arrows."""
    def steps(teacher):
        for place, name in enumerate(order):
            now = shown(teacher, order)
            if isinstance(teacher, Mouse):
                if now[place] != name:
                    teacher.drag(name, now[place])
            else:
                for number in range(now.index(name), place, -1):
                    teacher.press(Nth(number + 1, "Nach oben"))
    return steps


def join(pairs):
    """Drags each term to its counterpart, or chooses the two."""
    def steps(teacher):
        for term, counterpart in pairs.items():
            if isinstance(teacher, Mouse):
                teacher.drag(term, counterpart)
            else:
                teacher.press(f"Begriff {shown(teacher, pairs).index(term) + 1} verbinden")
                teacher.press(Nth(shown(teacher, pairs.values()).index(counterpart) + 1, "Gegenstück verbinden"))
    return steps


def assign(groups):
    """Drags each thing into its category, or assigns it by its menu."""
    def steps(teacher):
        for thing, group in groups.items():
            if isinstance(teacher, Mouse):
                teacher.drag(thing, group)
            else:
                teacher.do([f"Kategorie für {thing} wählen", group])
    return steps


def hour_of(teacher, picture, kind):
    """Which of the pictures of this kind it is, by the colour that the screen shows in its upper left corner."""
    box = teacher.find(picture).get_extents(Atspi.CoordType.SCREEN)
    corner = f"1x1+{box.x + box.width // 10}+{box.y + box.height // 10}"
    shot = subprocess.run(["import", "-silent", "-window", "root", "-depth", "8", "-crop", corner, "rgb:-"],
                          check=True, capture_output=True).stdout
    return min(HOURS, key=lambda hour: sum(abs(a - b) for a, b in zip(shot, bytes.fromhex(HOURS[hour][kind][1:]))))


def match(times):
    """Chooses for each clock the digits of this hour."""
    def steps(teacher):
        for left in range(len(times), 0, -1):
            wanted = times[hour_of(teacher, "Motiv vergrößern", 0)]
            options = [f"Option {number}" for number in range(1, left + 1)]
            teacher.press(next(option for option in options if hour_of(teacher, option, 1) == wanted))
    return steps


FILES = ({f"Uhr {hour}.png": clock(hour, color) for hour, (color, _) in HOURS.items()}
         | {f"Zeit {hour}.png": digits(hour, color) for hour, (_, color) in HOURS.items()})

LESSONS = {
    "Reihenfolge": dict(
        write=[("Frage eingeben …", "Sortiere die Planeten nach ihrem Abstand zur Sonne."), ("Element 1", "Merkur"),
               ("Element 2", "Venus"), ("Element 3", "Erde"), ("Element 4", "Mars"),
               "Element ergänzen", ("Element 5", "Jupiter")],
        wrong=[sort("Merkur", "Venus", "Erde", "Jupiter", "Mars"), EVALUATE],
        right=[sort("Merkur", "Venus", "Erde", "Mars", "Jupiter"), EVALUATE],
        again="Neu mischen", verdicts={"wrong": "Ergebnis: 60 %", "right": "Ergebnis: 100 %"}),
    "Ranking": dict(
        write=[("Frage eingeben …", "Welche drei Bundesländer haben die meisten Einwohner?"),
               ("Element 1", "Nordrhein-Westfalen"), ("Element 2", "Bayern"), ("Element 3", "Baden-Württemberg"),
               ("Element 4", "Niedersachsen"), "Element ergänzen", ("Element 5", "Hessen")],
        wrong=[sort("Bayern", "Nordrhein-Westfalen", *REST), EVALUATE],
        right=[sort("Nordrhein-Westfalen", "Bayern", *REST), EVALUATE],
        again="Neu mischen", verdicts={"wrong": "Ergebnis: 77,8 %", "right": "Ergebnis: 100 %"}),
    "Zuordnen": dict(
        write=[("Frage eingeben …", "Welches Land hat welche Hauptstadt?"), ("Begriff 1", "Österreich"),
               ("Gegenstück 1", "Wien"), ("Begriff 2", "Schweiz"), ("Gegenstück 2", "Bern"),
               ("Begriff 3", "Polen"), ("Gegenstück 3", "Warschau"), ("Begriff 4", "Dänemark"),
               ("Gegenstück 4", "Kopenhagen")],
        wrong=[join({"Österreich": "Wien", "Schweiz": "Bern", "Polen": "Kopenhagen", "Dänemark": "Warschau"}),
               EVALUATE],
        right=[join({"Österreich": "Wien", "Schweiz": "Bern", "Polen": "Warschau", "Dänemark": "Kopenhagen"}),
               EVALUATE],
        again="Neu mischen", verdicts={"wrong": "Ergebnis: 50 %", "right": "Ergebnis: 100 %"}),
    "Kategorisieren": dict(
        write=[("Frage eingeben …", "Welche Tiere sind Säugetiere, welche sind Vögel?"),
               ("Kategorie 1", "Säugetiere"), ("Kategorie 2", "Vögel"),
               ("Element 1", "Fledermaus"), ("Element 2", "Pinguin"), ("Element 3", "Delfin"), ("Element 4", "Strauß"),
               "Kategorie für Fledermaus wählen", "Säugetiere", "Kategorie für Pinguin wählen", "Vögel",
               "Kategorie für Delfin wählen", "Säugetiere", "Kategorie für Strauß wählen", "Vögel"],
        wrong=[assign({"Delfin": "Säugetiere", "Fledermaus": "Vögel", "Pinguin": "Vögel", "Strauß": "Vögel"}),
               EVALUATE],
        right=[assign({"Delfin": "Säugetiere", "Fledermaus": "Säugetiere", "Pinguin": "Vögel", "Strauß": "Vögel"}),
               EVALUATE],
        again="Neu mischen", verdicts={"wrong": "Ergebnis: 75 %", "right": "Ergebnis: 100 %"}),
    "Visuell zuordnen": dict(
        write=[("Frage eingeben …", "Welche Uhr zeigt welche Zeit?"), "Paar",
               ("Motiv 1 wählen", Path("Uhr 3.png")), ("Partner 1 wählen", Path("Zeit 3.png")),
               ("Motiv 2 wählen", Path("Uhr 6.png")), ("Partner 2 wählen", Path("Zeit 6.png")),
               ("Motiv 3 wählen", Path("Uhr 10.png")), ("Partner 3 wählen", Path("Zeit 10.png"))],
        wrong=[match({3: 6, 6: 3, 10: 10}), "Antwort abgeben"], right=[match({3: 3, 6: 6, 10: 10}), "Antwort abgeben"],
        again="Erneut spielen", verdicts={"wrong": "1 von 3 Paaren richtig", "right": "3 von 3 Paaren richtig"}),
    "Risiko & Belohnung": dict(
        write=[("Frage eingeben …", "Welches ist das größte Säugetier der Erde?"),
               ("Antwort 1", "Afrikanischer Elefant"), ("Antwort 2", "Blauwal"), "Antwort 2 als richtig markieren",
               ("Antwort 3", "Giraffe"), ("Antwort 4", "Orca")],
        wrong=["10 Coins setzen", "Giraffe"], right=["10 Coins setzen", "Blauwal"], again="Neue Runde",
        verdicts={"wrong": "Falsch · 10 Coins verloren", "right": "Richtig · 20 Coins ausgezahlt"}),
}
