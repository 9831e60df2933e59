"""Questions of "Audio & Video", as a teacher writes and tries them."""

from pathlib import Path

from lessons import CHECK, REPLY
from teacher import Atspi, Mouse, key

NOTES = dict(zip("CDEFGAHc", (0, 2, 4, 5, 7, 9, 11, 12)))


def sound(source):
    return f'ffmpeg -loglevel error -y -f lavfi -i "{source}"'


def tune(notes):
    """Two notes a second, each as a string sounds that is plucked."""
    pitches = "+".join(f"{261.6 * 2 ** (NOTES[note] / 12):.1f}*eq(floor(2*t),{place})"
                       for place, note in enumerate(notes))
    return sound(f"aevalsrc='0.5*exp(-4*mod(t,0.5))*sin(2*PI*({pitches})*mod(t,0.5))':d={len(notes) / 2}")


def shorten(teacher):
    """Lets the clip end earlier, at the handle of its part or by the keys for that."""
    if isinstance(teacher, Mouse):
        x, y = teacher.place("Ausschnitt")
        half = teacher.find("Ausschnitt").get_extents(Atspi.CoordType.SCREEN).width // 2
        teacher.drag((x + half - 8, y), (x + half // 2, y))
    else:
        teacher.reach("Ausschnitt")
        key(*["shift+Left"] * 15)


FILES = {
    "Sinfonie.mp3": tune("EEFGGFEDCCDEEDD"),
    "Entchen.m4a": tune("CDEFGGAAAAG"),
    "Rede.wav": sound("flite=text='I_have_a_dream_that_one_day_this_nation_will_rise_up':voice=rms")
                + " -ar 11025 -c:a pcm_u8",
    "Sirene.WAV": sound("aevalsrc='0.4*sin(2*PI*if(lt(mod(t,2),1),440,585)*t)':d=8"),
    "Marsch.ogg": sound("aevalsrc='exp(-20*mod(t,0.5))*sin(2*PI*(if(lt(mod(t,2),0.5),160,110))*t)':d=8")
                  + " -c:a libvorbis",
    "Apfelmännchen.mp4": sound("mandelbrot=size=481x271:end_pts=200") + " -f lavfi -i sine=330 -t 8"
                         " -preset veryfast -pix_fmt yuv444p",  # of an odd size
}

LESSONS = {
    "Audiofrage": dict(
        write=[("Was ist zu hören?", "Wer hat diese Melodie komponiert?"), ("Audio wählen", Path("Sinfonie.mp3")),
               shorten, ("Antwort 1", "Mozart"), ("Antwort 2", "Beethoven"), ("Antwort 3", "Bach"),
               ("Antwort 4", "Brahms"), "Antwort 2 als richtig markieren"],
        wrong=["Mozart", CHECK], right=["Beethoven", CHECK]),
    "Stimme erkennen": dict(
        write=[("Wessen Stimme ist das?", "Wessen berühmter Satz ist das?"), ("Audio wählen", Path("Rede.wav")),
               "Freitext", ("Richtige Antwort", "Martin Luther King")],
        wrong=[(REPLY, "John F. Kennedy"), CHECK], right=[(REPLY, "Martin Luther King"), CHECK]),
    "Videoclip": dict(
        write=[("Was passiert im Video?", "Wie heißt diese Figur?"), ("Video wählen", Path("Apfelmännchen.mp4")),
               ("Startzeit", "1"), ("Cliplänge", "3"), "Abspielen", "Stopp", "Freitext",
               ("Richtige Antwort", "Apfelmännchen")],
        wrong=[(REPLY, "Schneeflocke"), CHECK], right=[(REPLY, "Apfelmännchen"), CHECK]),
    "Geräusche erkennen": dict(
        write=[("Was macht dieses Geräusch?", "Was fährt hier vorbei?"), ("Audio wählen", Path("Sirene.WAV")),
               ("Antwort 1", "Eisenbahn"), ("Antwort 2", "Feuerwehr"), ("Antwort 3", "Eiswagen"),
               ("Antwort 4", "Straßenbahn"), "Antwort 2 als richtig markieren"],
        wrong=["Eiswagen", CHECK], right=["Feuerwehr", CHECK]),
    "Lückentext Lyrik": dict(
        write=[("Wie geht die Zeile weiter?", "Wie geht das Lied weiter?"), ("Audio wählen", Path("Entchen.m4a")),
               "Freitext", ("Beginn der Liedzeile", "Alle meine Entchen schwimmen auf dem"),
               ("Fehlender Liedtext", "See"), ("Rest der Zeile", "Köpfchen in das Wasser, Schwänzchen in die Höh")],
        wrong=[(REPLY, "Meer"), CHECK], right=[(REPLY, "See"), CHECK]),
    "Takte zählen": dict(
        write=[("Wie viele Beats hörst du?", "Wie viele Schläge hat dieser Marsch?"),
               ("Audio wählen", Path("Marsch.ogg")), "Schätzung übernehmen: 16 Beats"],
        wrong=[("Anzahl der Beats", "12"), CHECK], right=[("Anzahl der Beats", "16"), CHECK]),
}
