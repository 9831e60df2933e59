"""Questions of "Musik", as a teacher writes and tries them."""

from pathlib import Path

from lessons import CHECK, REPLY, slide


def tune(*notes, **tags):
    """The command that makes a sound file of these frequencies, half a second each."""
    told = " ".join(f"-metadata {name}='{text}'" for name, text in tags.items())
    played = " ".join(f"-f lavfi -t 0.5 -i sine={note}" for note in notes)
    return f"ffmpeg -nostdin -loglevel error {played} -filter_complex concat=n={len(notes)}:v=0:a=1 {told}"


FILES = {
    "Ode.mp3": tune(330, 330, 349, 392, 392, 349, 330, 294, 262, 262, 294, 330, 330, 294, 294,
                    title="An die Freude", artist="Ludwig van Beethoven"),
    "Farbspiel.mp4": "ffmpeg -nostdin -loglevel error -f lavfi -i mandelbrot=s=960x540 -f lavfi -i sine=262 -t 5 "
                     "-pix_fmt yuv420p",
}

LESSONS = {
    "Song erkennen": dict(
        write=[("Audio wählen", Path("Ode.mp3")), "Aus Dateidaten übernehmen"],
        wrong=["Abspielen", (REPLY, "Für Elise"), CHECK], right=[(REPLY, "An die Freude"), CHECK]),
    "Interpret erkennen": dict(
        write=[("Titel eingeben", "An die Freude"), ("Audio wählen", Path("Ode.mp3")), "Aus Dateidaten übernehmen",
               "Single Choice", ("Antwort 2", "Wolfgang Amadeus Mozart"), ("Antwort 3", "Johann Sebastian Bach"),
               ("Antwort 4", "Clara Schumann")],
        wrong=["Clara Schumann", CHECK], right=["Ludwig van Beethoven", CHECK]),
    "Musikvideo": dict(
        write=[("Titel eingeben", "Die Moldau"), "Titel als Lösung übernehmen",
               ("Video wählen", Path("Farbspiel.mp4"))],
        wrong=["Abspielen", (REPLY, "Der Erlkönig"), CHECK], right=[(REPLY, "Die Moldau"), CHECK]),
    "Song zum Album": dict(
        write=[("Titel eingeben", "Yellow Submarine"), "Single Choice", "Antwort 1 als richtig markieren",
               ("Antwort 1", "Revolver"), ("Antwort 2", "Help!"), ("Antwort 3", "Abbey Road"),
               ("Antwort 4", "Let It Be")],
        wrong=["Abbey Road", CHECK], right=["Revolver", CHECK]),
    "Musikjahr": dict(
        write=[("Titel eingeben", "99 Luftballons"), ("Richtiger Wert", "1983"), slide("Toleranz", 2)],
        wrong=[("Schätzwert", "1990"), CHECK], right=[("Schätzwert", "1984"), CHECK]),
}
