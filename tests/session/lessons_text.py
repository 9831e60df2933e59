"""Questions of "Text & Wissen", as a teacher writes and tries them."""

import re
from pathlib import Path

from lessons import CHECK, EVALUATE, REPLY
from teacher import Mouse, Nth, key

FILES = {"Flagge.png": "convert -size 900x600 xc:white -fill '#ed2939' "
                       "-draw 'rectangle 0,0 900,200 rectangle 0,400 900,600'"}
CLOZE = "Pflanzen nehmen Kohlendioxid auf und geben Sauerstoff ab."


def gap(word):
    """Chooses a word of the cloze by a click, or by the arrow keys."""
    def choose(teacher):
        if isinstance(teacher, Mouse):
            teacher.tap(CLOZE, 0.017 * (CLOZE.index(word) + len(word) / 2 + 1), 0.3)
        else:  # is on the first word since they can be chosen
            key(*["Left"] * 9, *["Right"] * CLOZE.split().index(word), "space")
    return choose


def join(term, definition):
    """Draws a line between them, or chooses them one after the other."""
    def draw(teacher):
        if isinstance(teacher, Mouse):
            return teacher.drag(term, definition)
        for name, text in ("Begriff", term), ("Gegenstück", definition):
            knobs = [item for item in teacher.shown() if re.fullmatch(f"{name}.* verbinden", item.get_name())]
            number = next(index for index, knob in enumerate(knobs) if knob.get_description().startswith(text))
            teacher.press(knobs[number].get_name() if name == "Begriff" else Nth(number + 1, "Gegenstück verbinden"))
    return draw


LESSONS = {
    "Single Choice": dict(
        write=[("Frage eingeben …", "Welcher Fluss ist der längste Europas?"), ("Antwort 1", "Donau"),
               ("Antwort 2", "Wolga"), ("Antwort 3", "Rhein"), ("Antwort 4", "Elbe"),
               "Antwort 2 als richtig markieren"],
        wrong=["Donau", CHECK], right=["Wolga", CHECK]),
    "Multiple Choice": dict(
        write=[("Frage eingeben …", "Welche dieser Tiere sind Säugetiere?"), ("Antwort 1", "Delfin"),
               ("Antwort 2", "Pinguin"), ("Antwort 3", "Fledermaus"), ("Antwort 4", "Haifisch"),
               "Antwort ergänzen", ("Antwort 5", "Schnabeltier"),
               *(f"Antwort {number} als richtig markieren" for number in (1, 3, 5))],
        wrong=["Delfin", "Fledermaus", CHECK], right=["Delfin", "Fledermaus", "Schnabeltier", CHECK]),
    "Wahr oder falsch": dict(
        write=[("Aussage eingeben …", "Der Mond leuchtet mit eigenem Licht."), "Falsch"],
        wrong=["Wahr", CHECK], right=["Falsch", CHECK]),
    "Freitext": dict(
        write=[("Frage eingeben …", "Zu welchem Land gehört diese Flagge?"), ("Richtige Antwort", "Österreich"),
               "Schreibweisen & Antworttest", "Schreibweise ergänzen",
               ("Alternative Schreibweise", "Republik Österreich"), ("Antwort ausprobieren", "republik österreich"),
               "Antwortregeln", lambda teacher: teacher.count("Tippfehler", 1),
               ("Bild hinzufügen", Path("Flagge.png")),
               "Spielerhinweis", (Nth(2, "Spielerhinweis"), "Das Land hat neun Bundesländer."), "Fertig",
               "Redaktionsnotiz", (Nth(2, "Redaktionsnotiz"), "Nächstes Jahr mit der Schweiz tauschen."), "Fertig",
               "Antwortzeit einstellen", "45 s", "Fertig"],
        wrong=["Hinweis anzeigen", (REPLY, "Dänemark"), CHECK], right=[(REPLY, "österreih"), CHECK]),
    "Lückentext": dict(
        write=[("Vollständigen Text eingeben …", CLOZE), "Wörter auswählen", gap("Kohlendioxid"), gap("Sauerstoff"),
               "Auswahl abschließen", "Lösung: Kohlendioxid", "Schreibweise ergänzen",
               ("Alternative Schreibweise", "CO2"), "Lernhilfen",
               ("Grundlagen", "Bei der Fotosynthese entsteht aus Licht, Wasser und einem Gas Traubenzucker."),
               ("Lösungsweg", "Überlege, was wir ausatmen und was wir zum Atmen brauchen."),
               ("Ähnliche Aufgabe", "Was nehmen Wurzeln auf?"), ("Kurze Antwort", "Wasser"), "Speichern"],
        wrong=[("Lücke 1", "Stickstoff"), ("Lücke 2", "Sauerstoff"), CHECK],
        right=[("Lücke 1", "CO2"), ("Lücke 2", "Sauerstoff"), CHECK]),
    "Vervollständigen": dict(
        write=[("Text vor der Lücke", "Morgenstund hat"), ("Fehlendes Wort", "Gold"),
               ("Text nach der Lücke", "im Mund.")],
        wrong=[(REPLY, "Silber"), CHECK], right=[(REPLY, "Gold"), CHECK]),
    "Akronym": dict(
        write=[("Abkürzung, z. B. NASA", "EU"), ("Vollform", "Europäische Union")],
        wrong=[(REPLY, "Eurounion"), CHECK], right=[(REPLY, "europäische union"), CHECK]),
    "Wer hat’s gesagt?": dict(
        write=[("Zitat", "Ich weiß, dass ich nichts weiß."), ("Quelle (optional)", "Platon, Apologie"),
               ("Antwort 1", "Sokrates"), ("Antwort 2", "Aristoteles"), ("Antwort 3", "Cicero"),
               ("Antwort 4", "Seneca"), "Antwort 1 als richtig markieren"],
        wrong=["Cicero", CHECK], right=["Sokrates", CHECK]),
    "Synonym & Antonym": dict(
        write=[("Ausgangswort", "mutig"), "Antonym", "Multiple Choice", ("Antwort 1", "feige"), ("Antwort 2", "tapfer"),
               ("Antwort 3", "ängstlich"), ("Antwort 4", "kühn"), "Antwort 1 als richtig markieren",
               "Antwort 3 als richtig markieren"],
        wrong=["feige", "tapfer", CHECK], right=["feige", "ängstlich", CHECK]),
    "Definition zuordnen": dict(
        write=[("Aufgabenstellung", "Was bezeichnen diese Wortarten?"), ("Begriff 1", "Nomen"),
               ("Definition 1", "Dinge und Lebewesen"), ("Begriff 2", "Verb"),
               ("Definition 2", "Tätigkeiten"), "Paar ergänzen", ("Begriff 3", "Adjektiv"),
               ("Definition 3", "Eigenschaften")],
        wrong=[join("Nomen", "Tätigkeiten"), join("Verb", "Dinge und Lebewesen"),
               join("Adjektiv", "Eigenschaften"), EVALUATE],
        right=[join("Nomen", "Dinge und Lebewesen"), join("Verb", "Tätigkeiten"),
               join("Adjektiv", "Eigenschaften"), EVALUATE],
        verdicts={"wrong": "Ergebnis: 0 %", "right": "Ergebnis: 100 %"}, again="Neu mischen"),
    "Entfernung schätzen": dict(
        write=[("Ort A", "Berlin"), ("Ort B", "München"), ("Richtige Entfernung", "504"), "Einheit", "km"],
        wrong=[("Schätzwert", "900"), CHECK], right=[("Schätzwert", "520"), CHECK]),
    "Schätzkette": dict(
        write=[("Schätzfrage 1", "Wie hoch ist die Zugspitze?"), ("Richtiger Wert", "2962"), "Einheit", "m",
               "Schätzfrage ergänzen", ("Schätzfrage 2", "Wie hoch ist der Kölner Dom?"), ("Richtiger Wert", "157"),
               "Einheit", "m", "Spielerhinweis", (Nth(2, "Spielerhinweis"), "Niedriger als der Eiffelturm."), "Fertig"],
        wrong=[(Nth(1, "Schätzwert"), "2500"), (Nth(2, "Schätzwert"), "150"), CHECK],
        right=[(Nth(1, "Schätzwert"), "3000"), (Nth(2, "Schätzwert"), "150"), CHECK]),
}
