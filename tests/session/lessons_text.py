"""Questions of "Text & Wissen", as a teacher writes and tries them."""

CHECK = "Antwort prüfen"

LESSONS = {
    "Single Choice": dict(
        write=[("Frage eingeben …", "Welcher Fluss ist der längste Europas?"), ("Antwort 1", "Donau"),
               ("Antwort 2", "Wolga"), ("Antwort 3", "Rhein"), ("Antwort 4", "Elbe"),
               "Antwort 2 als richtig markieren"],
        wrong=["Donau", CHECK], right=["Wolga", CHECK]),
    "Freitext": dict(
        write=[("Frage eingeben …", "Wie heißt die Hauptstadt von Österreich?"), ("Richtige Antwort", "Wien")],
        wrong=[("Deine Antwort", "Graz"), CHECK], right=[("Deine Antwort", "wien"), CHECK]),
}
