"""Questions of "Logik", as a teacher writes and tries them."""

import re
import time

from lessons import CHECK, EVALUATE, REPLY
from studio import Atspi
from teacher import Ending, Keyboard, Mouse, Nth, key


def middle(item):
    box = item.get_extents(Atspi.CoordType.SCREEN)
    return box.x + box.width // 2, box.y + box.height // 2


def walk(here, end):
    """Goes by arrow keys through rows and columns, as fast as the studio tells where one is."""
    for _ in range(100):
        column, row = here()
        if (column, row) == end:
            return
        key("Down" if end[1] > row else "Up" if end[1] < row else "Right" if end[0] > column else "Left")
        for _ in range(100):
            if here() != (column, row):
                break
            time.sleep(0.01)
    raise LookupError(f"Arrow keys lead to {here()}, not to {end}")


def element(name):
    """Presses it in the periodic table. The Tab key leads to one element there, and arrow keys to all others."""
    def steps(teacher):
        if isinstance(teacher, Mouse):
            return teacher.press(name)
        item = teacher.find(name)
        for _ in range(100):
            if re.match(r"\d+ · |Lücke", teacher.focused().get_name()):
                break
            key("Tab")
        walk(lambda: middle(teacher.focused()), middle(item))
        key("space")
    return steps


def insert(**gaps):
    """Drags symbols into the gaps of the periodic table, or chooses the symbol and then the gap."""
    def steps(teacher):
        for symbol, (row, column) in gaps.items():
            gap = f"Lücke, Zeile {row}, Spalte {column}"
            if isinstance(teacher, Mouse):
                teacher.drag(symbol, gap)
            else:
                teacher.do([symbol, element(gap)])
    return steps


class Letters:
    """Of a word search, which tells only the one that the keyboard is on."""

    SIDE = 10

    def __init__(self, teacher):
        teacher.find(Ending("gefunden"))  # once they have been shuffled
        self.teacher = teacher
        self.table = teacher.find("Buchstabenraster")

    def here(self):
        row, column = re.findall(r"\d+", self.table.get_description())
        return int(column) - 1, int(row) - 1

    def read(self):
        """All of them, row by row and back again."""
        found = {}
        for row in range(self.SIDE):
            for column in range(self.SIDE)[::-1 if row % 2 else 1]:
                walk(self.here, (column, row))
                found[column, row] = self.table.get_description()[0]
        return found

    def choose(self, *ends):
        """Draws from one to the other, or chooses the two."""
        if isinstance(self.teacher, Mouse):
            box = self.table.get_extents(Atspi.CoordType.SCREEN)
            self.teacher.drag(*((box.x + round(box.width * (column + 0.5) / self.SIDE),
                                 box.y + round(box.height * (row + 0.5) / self.SIDE)) for column, row in ends))
        else:
            for end in ends:
                walk(self.here, end)
                self.teacher.hear()  # the letters on the way
                key("space")


def find(*words):
    def steps(teacher):
        letters = Letters(teacher)
        read = letters.read()
        lines = [[(column + right * step, row + down * step) for step in range(letters.SIDE)]
                 for column, row in read for right in (-1, 0, 1) for down in (-1, 0, 1) if right or down]
        for word in words:
            for line in lines:
                if "".join(read.get(place, " ") for place in line).startswith(word):
                    letters.choose(line[0], line[len(word) - 1])
                    break
    return steps


def fill(tile, word):
    """Writes a word of a crossword, of which each letter has a tile of its own."""
    return lambda teacher: (Mouse if isinstance(teacher, Mouse) else Keyboard).write(teacher, tile, word)


LESSONS = {
    "Folge ergänzen": dict(
        write=[("Was kommt als Nächstes?", "Welche Zahl folgt?"), ("Element 1", "1"), ("Element 2", "1"),
               ("Element 3", "2"), "Element ergänzen", ("Element 4", "3"), "Element ergänzen", ("Element 5", "5"),
               ("Nächstes Element", "8")],
        wrong=[(REPLY, "7"), CHECK], right=[(REPLY, "8"), CHECK]),
    "Rechenduell": dict(
        write=[("Rechnung oder Textaufgabe", "11 × 11"), "Spielprobe", ("Ergebnis", "121"),
               lambda teacher: teacher.find("Richtig"), "Zahlenschloss"],
        wrong=["Ziffer 1 erhöhen", "Öffnen"],
        right=["Ziffer 1 erhöhen", "Ziffer 2 erhöhen", "Ziffer 2 erhöhen", "Ziffer 3 erhöhen", "Öffnen"],
        verdicts={"wrong": "Falscher Code", "right": "Schloss geöffnet"}),
    "Kreuzworträtsel": dict(
        write=[("Thema des Kreuzworträtsels", "Am Himmel"), "Deutsch", ("Lösungswort 1", "Mond"),
               ("Hinweis zu Wort 1", "Begleiter der Erde"), "Wort hinzufügen", ("Lösungswort 2", "Komet"),
               ("Hinweis zu Wort 2", "Himmelskörper mit Schweif")],
        wrong=[fill("Zeichen 1 von 4", "mars"), fill("Zeichen 1 von 5", "komet"), CHECK],
        right=[fill("Zeichen 1 von 4", "mond"), fill("Zeichen 1 von 5", "komet"), CHECK]),
    "Logikrätsel": dict(
        write=[("Situation und Frage beschreiben …",
                "Anna, Ben und Cem haben je ein Tier: Hund, Katze und Fisch. Wem gehört der Fisch?"),
               ("Hinweis 1", "Anna geht jeden Tag mit ihrem Tier spazieren."), ("Hinweis 2", "Bens Tier hat ein Fell."),
               ("Antwort 1", "Anna"), ("Antwort 2", "Ben"), ("Antwort 3", "Cem"), "Antwort 3 als richtig markieren",
               "Antwort 4 entfernen"],
        wrong=["Ben", CHECK], right=["Cem", CHECK]),
    "Finde die Regel": dict(
        write=[(Nth(1, "Eingabe"), "2"), (Nth(1, "Ausgabe"), "4"), (Nth(2, "Eingabe"), "3"), (Nth(2, "Ausgabe"), "9"),
               "Beispiel ergänzen", (Nth(3, "Eingabe"), "4"), (Nth(3, "Ausgabe"), "16"), ("Neue Eingabe", "6"),
               ("Antwort 1", "12"), ("Antwort 2", "18"), ("Antwort 3", "36"), "Antwort 3 als richtig markieren",
               ("Antwort 4", "26")],
        wrong=["12", CHECK], right=["36", CHECK]),
    "Wortsuche": dict(
        write=[("Finde die versteckten Wörter.", "Finde drei Bäume."), ("Suchwort 1", "Eiche"),
               "Wort hinzufügen", ("Suchwort 2", "Buche"), "Wort hinzufügen", ("Suchwort 3", "Ahorn")],
        wrong=[lambda teacher: Letters(teacher).choose((0, 0), (2, 0))], right=[find("EICHE", "BUCHE", "AHORN")],
        again=None, verdicts={"wrong": "Kein Suchwort.", "right": "Alle Wörter gefunden!"}),
    "Periodensystem": dict(
        write=[element("6 · C"), element("8 · O"), element("11 · Na")],
        wrong=[insert(C=(2, 16), O=(2, 14), Na=(3, 1)), EVALUATE],
        right=[insert(C=(2, 14), O=(2, 16), Na=(3, 1)), EVALUATE],
        again="Neu mischen", verdicts={"right": "Alles richtig"}),
}
