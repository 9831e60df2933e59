"""Questions of "Anime & Manga", as a teacher writes and tries them."""

from pathlib import Path

from lessons import CHECK, REPLY, slide


def picture(paper, *shapes):
    drawn = " ".join(f"-fill '{ink}' -draw '{shape}'" for ink, shape in shapes)
    return f"convert -size 480x360 'xc:{paper}' {drawn}"


FILES = {
    "Mond.jpg": picture("#16245a", ("#ffe27a", "circle 240,180 240,60"), ("#16245a", "circle 290,160 290,55")),
    "Katze.png": picture("#f6c6d8", ("#222", "ellipse 240,200 90,75 0,360 polygon 155,185 160,80 225,140"),
                         ("#222", "polygon 325,185 320,80 255,140"),
                         ("#ffd84a", "circle 205,190 205,175 circle 275,190 275,175")),
    "Schleife.webp": picture("#fff4f8", ("#d42a4a", "polygon 240,180 100,90 100,270 polygon 240,180 380,90 380,270"),
                             ("#8a1030", "circle 240,180 240,145")),
    "Krone.bmp": picture("#cfe8ff", ("#e0a820", "polygon 120,270 105,120 180,200 240,90 300,200 375,120 360,270"),
                         ("#c03050", "circle 240,235 240,218")),
}


def about(name, kind="Anime"):
    """What the question is about, written by hand: no catalogue answers without a network."""
    return [(f"{kind} auf MyAnimeList suchen", name), "Manuell übernehmen"]


LESSONS = {
    "4 Bilder – 1 Anime": dict(
        write=[*about("Sailor Moon"), *(("Bilder wählen", Path(file)) for file in FILES),
               "Freitext", ("Anime", "Sailor Moon")],
        wrong=[(REPLY, "Naruto"), CHECK], right=[(REPLY, "sailor moon"), CHECK]),
    "Opening / Ending": dict(
        write=[*about("Neon Genesis Evangelion"), ("Songtitel", "A Cruel Angel's Thesis"),
               ("Interpret", "Yoko Takahashi"), ("Audio wählen", Path("Sinfonie.mp3")),
               ("Gesuchter Anime", "Neon Genesis Evangelion")],
        wrong=[(REPLY, "Cowboy Bebop"), CHECK], right=[(REPLY, "neon genesis evangelion"), CHECK]),
    "Attacke → Charakter": dict(
        write=[*about("Son Goku", "Charakter"), ("Rōmaji", "Kamehameha"), ("Englisch", "Turtle Destruction Wave"),
               "Freitext", ("Charakter", "Son Goku")],
        wrong=[(REPLY, "Vegeta"), CHECK], right=[(REPLY, "son goku"), CHECK]),
    "Charakter → Gruppe": dict(
        write=[*about("Itachi Uchiha", "Charakter"), "Freitext", ("Gruppe", "Akatsuki")],
        wrong=[(REPLY, "Anbu"), CHECK], right=[(REPLY, "Akatsuki"), CHECK]),
    "MAL-Bewertung": dict(
        write=[*about("Fullmetal Alchemist: Brotherhood"), ("Richtiger Wert", "9,1")],
        wrong=[("Schätzwert", "7"), CHECK], right=[("Schätzwert", "9,1"), CHECK]),
    "Erscheinungsjahr": dict(
        write=["Manga", *about("One Piece", "Manga"), ("Richtiger Wert", "1997"), slide("Toleranz", 2)],
        wrong=[("Schätzwert", "2005"), CHECK], right=[("Schätzwert", "1998"), CHECK]),
}
