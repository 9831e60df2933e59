"""Questions of "Logik", as a teacher writes and tries them."""

from pathlib import Path

from lessons import CHECK, EVALUATE, REPLY, slide
from teacher import Ending, key

TEST = "Lösung testen"
SOLVED = {"wrong": "Versuch es noch einmal.", "right": "Gelöst!"}

FILES = {f"{name}.jpg": f"convert -size 640x480 xc:{ground} -fill {ink} -stroke white -strokewidth 8 -draw '{shape}'"
         for name, ground, ink, shape in [
             ("Dreieck", "skyblue", "orange", "polygon 320,60 560,420 80,420"),
             ("Kreis", "pink", "firebrick", "circle 320,240 320,60"),
             ("Quadrat", "wheat", "teal", "rectangle 160,80 480,400"),
             ("Ellipse", "palegreen", "purple", "ellipse 320,240 260,150 0,360")]}


LESSONS = {
    "Zahl schätzen": dict(
        write=[("Schätzfrage", "Wie hoch ist der Eiffelturm mit seiner Antenne?"), ("Minimum", "0"),
               ("Maximum", "1000"), ("Richtiger Wert", "330"), "Einheit", "m", slide("Toleranz", 5)],
        wrong=[("Deine Schätzung", "500"), CHECK], right=[("Deine Schätzung", "320"), CHECK]),
    "Höher oder niedriger": dict(
        write=[("Ist der nächste Wert höher oder niedriger?", "Welcher Fluss ist länger?"), "Einheit der Folge", "km",
               ("A · Referenz · Name", "Rhein"), ("A · Referenz · Wert", "1233"),
               ("B · Vergleich · Name", "Donau"), ("B · Vergleich · Wert", "2850"),
               "Folge ergänzen", ("Eintrag 3 · Name", "Elbe"), ("Eintrag 3 · Wert", "1094")],
        wrong=["B ist niedriger"], right=["B ist höher", "Weiter", "B ist niedriger"], verdicts={"wrong": "Falsch"}),
    "Fact or Fake": dict(
        write=[("Aussage eingeben …", "Die Chinesische Mauer ist vom Mond aus mit bloßem Auge zu sehen."), "Fake",
               ("Quelle", "Lexikon der Raumfahrt, Seite 84"),
               ("Erklärung", "Sie ist zwar sehr lang, aber nur wenige Meter breit.")],
        wrong=["Fact", CHECK], right=["Fake", CHECK]),
    "Analogie": dict(
        write=[("Welcher Begriff ergänzt das zweite Paar?", "Ergänze das zweite Paar."),
               ("A · ", "Vogel"), ("B · ", "Nest"), ("C · ", "Biene"), ("D · ", "Bienenstock"),
               "Schreibweisen", "Schreibweise ergänzen", ("Alternative Schreibweise", "Stock")],
        wrong=[(REPLY, "Honig"), CHECK], right=[(REPLY, "stock"), CHECK]),
    "Anagramm": dict(
        write=[("Welches Wort steckt in diesen Buchstaben?", "Welches Tier versteckt sich hier?"),
               ("Lösungswort", "Käfer"), "Mischen"],
        wrong=[("Deine Lösung", "Kefir"), TEST], right=[*(Ending(f": {letter}") for letter in "KÄFER"), TEST],
        verdicts=SOLVED, again="Neu starten"),
    "Ausreißer": dict(
        write=[("Welches Element passt nicht dazu?", "Welches Tier ist kein Säugetier?"), ("Element 1", "Delfin"),
               ("Element 2", "Fledermaus"), "Element 3 ausschließen", ("Element 3", "Pinguin"), ("Element 4", "Igel")],
        wrong=["Delfin", EVALUATE], right=["Pinguin", EVALUATE],
        verdicts={"wrong": "Nicht ganz"}, again="Zurücksetzen"),
    "Entschlüsselung": dict(
        write=[("Wie lautet der Klartext?", "Was befahl Caesar seinen Legionen?"), "Caesar",
               ("Lösungswort", "Angriff")],
        wrong=[("Deine Lösung", "Rückzug"), TEST],
        right=[slide("Schritte zurück", 3), "Als Versuch übernehmen", TEST],
        verdicts=SOLVED, again="Neu starten"),
    "Bereich schätzen": dict(
        write=[("Schätzfrage", "Wie schwer wird ein Afrikanischer Elefant höchstens?"), "Skala", ("Minimum", "0"),
               ("Maximum", "20000"), ("Schrittweite (leer", "500"), ("Richtiger Wert", "7500"), "Einheit", "kg",
               slide("Toleranz", 0)],
        wrong=[slide("Von", 2000), slide("Bis", 5000), CHECK], right=[slide("Von", 6000), slide("Bis", 9000), CHECK]),
    "Ausschluss": dict(
        write=[("Welche Elemente passen nicht dazu?", "Welche Formen haben keine Ecken?"), "Bilder",
               *((f"Bild {place} wählen", Path(name)) for place, name in enumerate(FILES, 1)),
               "Element 2 ausschließen", "Element 4 ausschließen"],
        wrong=["Bild 1", "Bild 2", EVALUATE], right=["Bild 2", "Bild 4", EVALUATE],
        verdicts={"wrong": "Nicht ganz"}, again="Zurücksetzen"),
    "Emoji-Rätsel": dict(
        write=[("Was bedeuten diese Emojis?", "Welches Märchen ist gemeint?"),
               "Emoji wählen", ("Emoji suchen", "Apfel"), lambda teacher: key("Return"),
               ("Emoji suchen", "Prinzessin"), lambda teacher: key("Return", "Escape"),
               ("Richtige Antwort", "Schneewittchen")],
        wrong=[(REPLY, "Dornröschen"), CHECK], right=[(REPLY, "Schneewittchen"), CHECK]),
}
