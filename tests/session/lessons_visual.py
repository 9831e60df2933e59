"""Questions of "Visuell", as a teacher writes and tries them."""

from pathlib import Path

from lessons import CHECK, REPLY, slide
from teacher import Ending, Mouse, Nth, key

HOURS = "Morgen", "Mittag", "Abend", "Nacht"

MEADOW = "convert -size 1200x900 gradient:#4d9fe0-#e2f4ff -fill #5c9f45 -draw 'rectangle 0,600 1200,900'"
SEA = "convert -size 1200x900 gradient:#4d9fe0-#e2f4ff -fill #1f5f8f -draw 'rectangle 0,600 1200,900'"
PAPER = "convert -size 900x900 xc:white"
SUN = "-fill #ffd23c -draw 'circle 1030,150 1030,230'"
HOUSE = ("-fill #8c3b2e -draw 'rectangle 690,230 750,360' -fill #f3dcae -draw 'rectangle 380,400 820,770'"
         " -fill #b8402f -draw 'polygon 330,410 600,200 870,410' -fill #6b4226 -draw 'rectangle 550,580 650,770'"
         " -fill #7ec4ea -draw 'rectangle 430,470 510,550 rectangle 690,470 770,550'")
TREE = ("-fill #6b4226 -draw 'rectangle 160,480 200,760' -fill #2f7a33"
        " -draw 'circle 180,400 180,520 circle 110,470 110,550 circle 250,470 250,550'")
BOAT = ("-fill #7a3b1d -draw 'polygon 330,590 880,590 790,720 420,720' -fill #3a2a1c -draw 'rectangle 592,170 608,590'"
        " -fill white -draw 'polygon 625,200 625,560 850,560' -fill #d8432f -draw 'polygon 575,260 575,560 400,560'")
LEAF = "-fill #6b4226 -draw 'rectangle 440,130 460,300' -fill #3f8f3a -draw 'ellipse 530,190 80,35 0,360'"
RINGS = " ".join(f"-fill none -strokewidth 24 -stroke {color} -draw 'circle {x},{y} {x},{y + 120}'" for color, x, y in (
    ("#0081c8", 180, 380), ("black", 450, 380), ("#ee334e", 720, 380), ("#fcb131", 315, 500), ("#00a651", 585, 500)))


def hour(sky, x, y):
    """The same place with the sun, or the moon, elsewhere."""
    return (f"convert -size 800x600 gradient:{sky} -fill #fff3b0 -draw 'circle {x},{y} {x},{y + 50}'"
            " -fill #2c4a2a -draw 'rectangle 0,450 800,600'")


FILES = {
    "Urlaub.jpg": f"{SEA} {BOAT} {SUN} -resize 4000x3000 -attenuate 0.4 +noise Gaussian",  # as a phone takes it
    "Boot.jpg": f"{SEA} {BOAT}",
    "Haus.jpg": f"{MEADOW} {HOUSE} {TREE} {SUN}",
    "Haus ohne Baum.jpg": f"{MEADOW} {HOUSE}",
    "Baum.png": f"{PAPER} {TREE} -trim -bordercolor white -border 80",
    "Apfel.png": f"{PAPER} -fill #c8282d -draw 'circle 380,520 380,750 circle 520,520 520,750' {LEAF}",
    "Zitrone.png": f"{PAPER} -fill #f4d43a -draw 'ellipse 450,520 300,200 0,360 circle 750,520 750,560' {LEAF}",
    "Pflaume.png": f"{PAPER} -fill #5b2a7a -draw 'ellipse 450,540 190,250 0,360' {LEAF}",
    "Orange.png": f"{PAPER} -fill #f08a24 -draw 'circle 450,530 450,770' {LEAF}",
    "Ringe.png": f"{PAPER} {RINGS}",
    "Morgen.jpg": hour("#e88a6a-#fbd9a0", 130, 420),
    "Mittag.jpg": hour("#3f93dc-#cfeaff", 400, 90),
    "Abend.jpg": hour("#5a3f86-#f08a5a", 670, 420),
    "Nacht.jpg": hour("#0a1030-#25305c", 560, 130),
}


def mark(x, y):
    """Marks a place of the picture, given as fractions of its width and height."""
    def step(teacher):
        if isinstance(teacher, Mouse):
            teacher.tap("Bildvorschau", x, y)
        else:
            teacher.press("Markierung hinzufügen")
            if not teacher.look("X"):
                teacher.press("Position feinjustieren")
            teacher.slide("X", round(x * 100))
            teacher.slide("Y", round(y * 100))
    return step


def tap(x, y):
    return lambda teacher: teacher.tap("Bild", x, y)


def show(right, down):
    """Shows another part of the picture: pulls it by points, or moves the part in the overview by as many steps."""
    def step(teacher):
        if isinstance(teacher, Mouse):
            x, y = teacher.place("Bildvorschau")
            teacher.drag((x, y), (x - right, y - down))
        else:
            teacher.reach("Ausschnitt positionieren")
            key(*["Right"] * (right // 250), *["Down"] * (down // 60))
    return step


def choices(*texts):
    """The first is right."""
    return [(f"Antwort {number}", text) for number, text in enumerate(texts, 1)] + ["Antwort 1 als richtig markieren"]


LESSONS = {
    "Bildfrage": dict(
        write=[("Frage eingeben …", "Was fährt hier auf dem See?"), ("Bild laden", Path("Urlaub.jpg")),
               *choices("Segelboot", "Ruderboot", "Fähre", "Floß")],
        wrong=["Fähre", CHECK], right=["Segelboot", CHECK]),
    "Silhouette": dict(
        write=[("Frage eingeben …", "Was versteckt sich hier?"), ("Bild laden", Path("Boot.jpg")), "Button",
               "Freitext", ("Richtige Antwort", "Segelboot")],
        wrong=["Weiter aufdecken", (REPLY, "Zelt"), CHECK],
        right=["Weiter aufdecken", (REPLY, "Segelboot"), CHECK]),
    "Verpixelt": dict(
        write=[("Frage eingeben …", "Was ist hier verpixelt?"), ("Bild laden", Path("Haus.jpg")),
               slide("Start", 90), "Freitext", ("Richtige Antwort", "Haus")],
        wrong=[(REPLY, "Schiff"), CHECK], right=[(REPLY, "Haus"), CHECK]),
    "Unschärfe": dict(
        write=[("Frage eingeben …", "Welches Obst ist das?"), ("Bild laden", Path("Apfel.png")),
               *choices("Apfel", "Orange", "Pflaume", "Zitrone")],
        wrong=["Zitrone", CHECK], right=["Apfel", CHECK]),
    "Zoom-Ausschnitt": dict(
        write=[("Frage eingeben …", "Wozu gehört das?"), ("Bild laden", Path("Urlaub.jpg")),
               slide("Zoom", 500), *choices("Segelboot", "Haus", "Zelt", "Auto")],
        wrong=["Zelt", CHECK], right=["Segelboot", CHECK]),
    "Collage": dict(
        write=[("Frage eingeben …", "Was ist der Oberbegriff?"), ("Bild 1", Path("Apfel.png")),
               ("Bild 2", Path("Orange.png")), ("Bild 3", Path("Pflaume.png")), ("Bild 4", Path("Zitrone.png")),
               "Freitext", ("Richtige Antwort", "Obst")],
        wrong=[(REPLY, "Gemüse"), CHECK], right=[(REPLY, "Obst"), CHECK]),
    "Hotspot": dict(
        write=[("Was soll im Bild gefunden werden?", "Tippe auf beide Fenster."), ("Bild laden", Path("Haus.jpg")),
               mark(0.39, 0.57), mark(0.61, 0.57)],
        wrong=[tap(0.5, 0.9)], right=[tap(0.39, 0.57), tap(0.61, 0.57)],
        verdicts={"wrong": "Versuche eine andere Stelle.", "right": "Alle Stellen gefunden"}),
    "Unterschiede finden": dict(
        write=[("Bild 1", Path("Haus.jpg")), ("Bild 2", Path("Haus ohne Baum.jpg")), mark(0.86, 0.17), mark(0.15, 0.5)],
        wrong=[tap(0.5, 0.5)], right=[tap(0.86, 0.17), tap(0.15, 0.5)],
        verdicts={"wrong": "Versuche eine andere Stelle.", "right": "Alle Stellen gefunden"}),
    "Logo erkennen": dict(
        write=[("Bild laden", Path("Ringe.png")), ("Name des Logos", "Olympia")],
        wrong=[(REPLY, "Zirkus"), CHECK], right=[(REPLY, "Olympia"), CHECK]),
    "Ausschnitt erraten": dict(
        write=[("Frage eingeben …", "Welchen Teil des Hauses siehst du?"), ("Bild laden", Path("Haus.jpg")),
               slide("Bildanteil", 25), show(0, 300), *choices("Haustür", "Fenster", "Dach", "Balkon")],
        wrong=["Dach", CHECK], right=["Haustür", CHECK]),
    "Bilderreihenfolge": dict(
        write=[Nth(5, "Entfernen"),
               *((f"Bild {number} wählen", Path(f"{name}.jpg")) for number, name in enumerate(HOURS, 1))],
        wrong=[Ending(name) for name in reversed(HOURS)] + ["Reihenfolge prüfen"],
        right=[Ending(name) for name in HOURS] + ["Reihenfolge prüfen"]),
    "Überlagert": dict(
        write=[("Frage eingeben …", "Welche zwei Dinge liegen hier übereinander?"), ("Grundbild", Path("Haus.jpg")),
               ("Deckbild", Path("Boot.jpg")), *choices("Haus", "Auto", "Boot", "Zelt"),
               "Antwort 3 als richtig markieren"],
        wrong=["Haus", "Auto", CHECK], right=["Haus", "Boot", CHECK]),
    "Schattenriss": dict(
        write=[("Frage eingeben …", "Was wirft diesen Schatten?"), ("Bild laden", Path("Baum.png")), "Schwelle",
               slide(Nth(2, "Schwelle"), 70), *choices("Baum", "Wolke", "Pilz", "Schaf")],
        wrong=["Schaf", CHECK], right=["Baum", CHECK]),
    "Nahaufnahme": dict(
        write=[("Frage eingeben …", "Was siehst du hier ganz nah?"), ("Bild laden", Path("Urlaub.jpg")),
               show(500, 0), *choices("Segel", "Schnee", "Papier", "Wolke")],
        wrong=["Schnee", CHECK], right=["Segel", CHECK]),
    "Flagge erkennen": dict(
        write=["Flagge wählen", ("Land oder Ländercode", "Österreich"), "Österreich",
               *choices("Österreich", "Lettland", "Polen", "Dänemark")],
        wrong=["Polen", CHECK], right=["Österreich", CHECK]),
    "Puzzle-Enthüllung": dict(
        write=[("Frage eingeben …", "Was ist auf dem Puzzle?"), ("Bild laden", Path("Haus.jpg")), "Button", "Freitext",
               ("Richtige Antwort", "Haus")],
        wrong=["Weiter aufdecken", (REPLY, "Boot"), CHECK],
        right=["Weiter aufdecken", "Weiter aufdecken", (REPLY, "Haus"), CHECK]),
}
