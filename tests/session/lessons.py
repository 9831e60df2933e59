"""What the lessons of several categories have in common."""

REPLY, CHECK, EVALUATE = "Deine Antwort", "Antwort prüfen", "Auswerten"


def slide(slider, value):
    return lambda teacher: teacher.slide(slider, value)
