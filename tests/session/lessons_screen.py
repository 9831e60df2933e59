"""Questions of "Film & Serien", as a teacher writes and tries them."""

from pathlib import Path

from lessons import CHECK, REPLY, slide
from lessons_music import tune

DRAW = "convert -size 960x640 gradient:{} -fill {} -draw '{}'"

FILES = {
    "Mond.png": DRAW.format("midnightblue-black", "lightyellow", "circle 480,320 480,120 fill black "
                            "circle 400,280 400,260 circle 560,280 560,260 ellipse 480,400 80,40 0,180"),
    "Mondfahrt.mp4": "ffmpeg -nostdin -loglevel error -loop 1 -i Mond.png -f lavfi -i sine=220 -t 5 -pix_fmt yuv420p "
                     "-vf zoompan=z=1+on/125:d=1:x=iw/2-iw/zoom/2:y=ih/2-ih/zoom/2:s=960x640",
    "Zither.mp3": tune(415, 440, 415, 440, 415, 440, 554, 440),
    "Eisberg.png": DRAW.format("lightblue-navy", "white", "polygon 160,420 360,120 520,260 620,180 800,420"),
    "Schiff.png": DRAW.format("orange-navy", "black", "polygon 100,380 860,380 780,480 180,480 "
                              "rectangle 280,240 340,380 rectangle 440,240 500,380 rectangle 600,240 660,380"),
    "Juwel.png": DRAW.format("black-gray", "royalblue", "polygon 480,500 280,260 360,180 600,180 680,260"),
    "Geige.png": DRAW.format("beige-peru", "saddlebrown", "circle 480,440 480,320 circle 480,280 480,190 "
                             "rectangle 465,40 495,300"),
}

LESSONS = {
    "Szene erkennen": dict(
        write=[("Titel eingeben", "Die Reise zum Mond"), "Titel als Lösung übernehmen",
               ("Video wählen", Path("Mondfahrt.mp4")), "Single Choice", ("Antwort 2", "Metropolis"),
               ("Antwort 3", "Nosferatu"), ("Antwort 4", "Der General")],
        wrong=["Abspielen", "Metropolis", CHECK], right=["Die Reise zum Mond", CHECK]),
    "Soundtrack": dict(
        write=[("Titel eingeben", "Der dritte Mann"), "Titel als Lösung übernehmen",
               ("Audio wählen", Path("Zither.mp3")), "Schreibweisen & Antworttest", "Schreibweise ergänzen",
               ("Alternative Schreibweise", "The Third Man")],
        wrong=["Abspielen", (REPLY, "Casablanca"), CHECK], right=[(REPLY, "the third man"), CHECK]),
    "4 Bilder – 1 Titel": dict(
        write=[("Titel eingeben", "Titanic"), "Titel als Lösung übernehmen",
               *(("Bilder wählen", Path(f"{name}.png")) for name in ("Geige", "Juwel", "Schiff", "Eisberg"))],
        wrong=[(REPLY, "Das Boot"), CHECK], right=["Bild aufdecken", (REPLY, "Titanic"), CHECK]),
    "Wer spielt die Rolle?": dict(
        write=[("Titel eingeben", "Harry Potter und der Stein der Weisen"), ("Name der Figur", "Hermine Granger"),
               "Single Choice", "Antwort 1 als richtig markieren", ("Antwort 1", "Emma Watson"),
               ("Antwort 2", "Emma Stone"), ("Antwort 3", "Keira Knightley"), ("Antwort 4", "Saoirse Ronan")],
        wrong=["Emma Stone", CHECK], right=["Emma Watson", CHECK]),
    "Regie": dict(
        write=[("Titel eingeben", "Metropolis"), ("Regie", "Fritz Lang")],
        wrong=[(REPLY, "Friedrich Wilhelm Murnau"), CHECK], right=[(REPLY, "Fritz Lang"), CHECK]),
    "Filmmusik": dict(
        write=[("Titel eingeben", "Spiel mir das Lied vom Tod"), ("Komposition", "Ennio Morricone")],
        wrong=[(REPLY, "Hans Zimmer"), CHECK], right=[(REPLY, "Ennio Morricone"), CHECK]),
    "Premierenjahr": dict(
        write=[("Titel eingeben", "Metropolis"), ("Richtiger Wert", "1927"), slide("Toleranz", 3)],
        wrong=[("Schätzwert", "1931"), CHECK], right=[("Schätzwert", "1925"), CHECK]),
    "Laufzeit": dict(
        write=[("Titel eingeben", "Die Eiskönigin"), ("Richtiger Wert", "102"), slide("Toleranz", 10)],
        wrong=[("Schätzwert", "140"), CHECK], right=[("Schätzwert", "95"), CHECK]),
}
