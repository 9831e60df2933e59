"""Uses the studio at random, by mouse and keyboard, and tells of every crash, warning and moment of standstill, with
what was done last before it.

tests/session/run [--still] "roam.py [MINUTES] [SEED] [small] [large]": the same seed begins with the same choices; the
windows may all be small, and the text large.
"""

import collections
import json
import pathlib
import random
import re
import shutil
import signal
import subprocess
import sys
import threading
import time

from studio import Atspi, Gio, GLib, Studio, wish

NUMBERS = [float(word) for word in sys.argv[1:] if word not in ("small", "large")]
MINUTES = NUMBERS[0] if NUMBERS else 60
SEED = int(NUMBERS[1]) if len(NUMBERS) > 1 else random.randrange(1_000_000)
SMALL, LARGE = "small" in sys.argv, "large" in sys.argv
STANDSTILL = 1  # seconds without an answer
FOR_EVER = 5  # seconds after which nobody waits for one any more
SITTINGS = 40, 40, 40, 200  # seconds until the studio is closed, and opened again in another room
RETURN, WHEEL = "\n", "…"  # on the way to a room, beside what is clicked on
DOOR = "Loslegen"
BOARD = "Kreationen", "Alle Arten, "
ROOMS = ([("Neues Projekt", ("Quiz. ", "Brindor. "), "Frage hinzufügen – ", WHEEL, "", RETURN)] * 8  # editors,
         + [(*BOARD, "Probe: ", RETURN)] * 8  # also of what is written already,
         + [("Lernen", "Quiz üben", "Alle Arten", WHEEL, "Probe: ")] * 8  # and try-outs, of each kind
         + [(), ("Unbenannt, ",), ("Lernordner",), ("Lernordner", "Neuer Ordner"), ("Lernen", "Üben"),
            ("Lernen", "Aufgabe öffnen"), ("Lernen", "Lernaufgabe erstellen"), ("Lernen", "Skizze"),
            ("Lernen", "Skizze", "Chemiebaukasten"), ("Kreationen",), ("„",), (*BOARD, "Quiz-Einstellungen"),
            (*BOARD, "Fragen auswählen", "Probe: ", "Probe: ", ("Zu Etage", "Zu Checkpoint"), ("Etage, ", "Checkpoint, ")),
            ("Dashboard anpassen",), ("Dashboard anpassen", "Dashboard bearbeiten"), ("Analytics", "Brindor-Daten laden"),
            ("Profil", "Rollen, Start"), ("Profil", "Benutzer verwalten"), ("Zur Eingangshalle",)])
WINDOWS = [(1024, 640), (800, 600), (640, 480)] if SMALL else [(1440, 900), (1024, 700), (1200, 800)]
SCREENS = (1440, 900), (1280, 800), (1024, 640)
APPEARANCES = "jade", "obsidian", "porcelain", "petrol"
PREFERENCES = pathlib.Path(".config/Brindor Editor/org.tavvel.BrindorEditor.json")
TO_THE_END = "Fenster schließen", "Fenster minimieren"  # nobody would bring it back
HARMLESS = ("PulseAudio", "XDG_RUNTIME_DIR", "pa_context",
            "Unable to detect a",  # browser: this desktop has none
            "at engine destruction")  # Qt still counts views that were closed while it made them
CIRCLE = re.compile("loop|recursive", re.IGNORECASE)  # Qt calls them "binding loop", "polish() loop", "recursive rearrange"
FILES = {"foto.jpg": "convert -size 1600x1200 plasma: foto.jpg",
         "ton.wav": "ffmpeg -v error -f lavfi -i sine=d=8 ton.wav",
         "film.mp4": "ffmpeg -v error -f lavfi -i testsrc=d=4:s=640x360 -pix_fmt yuv420p film.mp4"}
TEXTS = ("Wie heißt der längste Fluss Europas?", "3,5", "7", "Nil", "Öl & Wasser <b>", "日本", "=2*(3+x)", "CCO", "1/2",
         "x^2 - 4", "ja\n", "a" * 300)
KEYS = ("Tab", "Return", "Escape", "Delete", "BackSpace", "Left", "Up", "Right", "Down", "Next", "Home", "End", "space")
CONTROL_WITH = *"zyasdfcvxn0", "bracketleft", "plus", "minus"


class Hand:
    """Moves the mouse and presses keys, as the desktop reports it to every program, and writes down what it does."""

    def __init__(self, log):
        self.log = log
        self.latest = collections.deque(maxlen=12)
        self.window = 0, 0, *SCREENS[0]  # where it is, and how large

    def note(self, text):
        self.log.write(f"{time.monotonic():.2f} {text}\n")
        self.latest.append(text)

    def tell(self, fault):
        print(f"{time.monotonic():.2f}: {fault}, after:", *self.latest, sep="\n    ", flush=True)

    def mouse(self, place, *events):
        for event in events:
            Atspi.generate_mouse_event(*place, event)

    def press(self, place, events=("b1c",)):
        self.note(f"{' '.join(events)} at {place}")
        self.mouse(place, "abs", *events)

    def turn(self, place, wheel, notches, *held):
        """Slowly enough that every notch is seen."""
        self.note(f"{' '.join(held)} {wheel} {notches} times at {place}")
        for key in held:
            do("keydown", key)
        for _ in range(notches):
            self.mouse(place, "abs", wheel)
            time.sleep(0.02)
        for key in held:
            do("keyup", key)

    def drag(self, start, end, rest=0):
        self.note(f"drag {start} to {end}")
        self.mouse(start, "abs", "b1p")
        for part in range(1, 9):
            self.mouse([a + (b - a) * part // 8 for a, b in zip(start, end)], "abs")
            time.sleep(0.01)
        time.sleep(rest)
        self.mouse(end, "b1r")

    def key(self, *keys):
        """Presses them together."""
        self.note(f"key {'+'.join(keys)}")
        do("key", "--delay", "0", "+".join(keys))

    def write(self, text):
        self.note(f"write {text}")
        do("type", "--delay", "0", text)


def do(*command):
    return subprocess.call(["xdotool", *command], stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)


def stack(*program):
    """What a program does, or did when it crashed."""
    told = subprocess.run(["gdb", "-nx", "-batch", "-ex", "bt 40", *program],
                          stdout=subprocess.PIPE, stderr=subprocess.DEVNULL, text=True).stdout
    return "".join(line for line in told.splitlines(True) if line.startswith("#"))


class Watch:
    """Asks all the time whether the studio still answers. Where it stands still, it writes down what the studio does there,
    and ends it where it doesn't come back."""

    def __init__(self, program, hand):
        self.program, self.hand = program, hand
        self.asked = None  # when, and how long each thread had waited for a processor until then
        self.held = 0  # seconds for which the debugger looked since
        self.over = False  # it had to be ended
        for task in self.ask, self.look:
            threading.Thread(target=task, daemon=True).start()

    def waits(self):
        """Seconds for which other programs have kept each thread from running."""
        threads = pathlib.Path(f"/proc/{self.program.pid}/task")
        try:
            return {thread.name: int((thread / "schedstat").read_text().split()[1]) / 1e9 for thread in threads.iterdir()}
        except OSError:
            return {}  # it is just going, or a thread of it

    def silence(self, asked):
        """For how many seconds the studio has been silent by its own fault."""
        begun, before = asked
        others = sum(seconds - before.get(thread, 0) for thread, seconds in self.waits().items())
        return time.monotonic() - begun - others - self.held

    def look(self):
        told = None
        while self.program.poll() is None and not self.over:
            time.sleep(0.05)
            asked = self.asked
            if not asked or (silence := self.silence(asked)) < (FOR_EVER if asked == told else STANDSTILL):
                continue
            begun = time.monotonic()
            self.program.send_signal(signal.SIGSTOP)  # else it would go on before the debugger is there
            does = stack("-p", str(self.program.pid))
            self.hand.log.write(does)
            if silence >= FOR_EVER:
                self.over = True
                self.hand.tell("it doesn't answer any more")
                print(does, flush=True)
                self.program.kill()
            told = asked
            self.held += time.monotonic() - begun
            self.program.send_signal(signal.SIGCONT)

    def ask(self):
        """On a connection of its own: who uses the studio meanwhile waits for answers too."""
        session = Gio.bus_get_sync(Gio.BusType.SESSION)
        place, = call(session, "org.a11y.Bus", "/org/a11y/bus", "org.a11y.Bus.GetAddress")
        bus = Gio.DBusConnection.new_for_address_sync(place, Gio.DBusConnectionFlags.AUTHENTICATION_CLIENT
                                                      | Gio.DBusConnectionFlags.MESSAGE_BUS_CONNECTION)
        root, accessible = "/org/a11y/atspi/accessible/root", "org.a11y.atspi.Accessible"
        while self.program.poll() is None and not self.over:
            time.sleep(0.05)
            try:
                programs, = call(bus, "org.a11y.atspi.Registry", root, f"{accessible}.GetChildren")
                self.held = 0
                self.asked = asked = time.monotonic(), self.waits()
                for name, _ in programs:
                    call(bus, name, root, f"{accessible}.GetRole")
            except GLib.Error:
                continue  # it has just gone
            finally:
                self.asked = None
            if (silence := self.silence(asked)) > STANDSTILL:
                self.hand.tell(f"stood still for {silence:.1f} s")


def call(bus, name, path, method):
    return bus.call_sync(name, path, *method.rsplit(".", 1), None, None, Gio.DBusCallFlags.NONE, 2 ** 31 - 1).unpack()


def place_in(item):
    """Somewhere on it, mostly near its middle."""
    box = item.get_extents(Atspi.CoordType.SCREEN)
    return [round(start + size * random.triangular(0.1, 0.9)) for start, size in ((box.x, box.width), (box.y, box.height))]


def anywhere(hand):
    x, y, width, height = hand.window
    return [x + random.randrange(width), y + random.randrange(height)]


def is_seen(hand, item):
    x, y, width, height = hand.window
    box = item.get_extents(Atspi.CoordType.SCREEN)
    return x <= box.x + box.width / 2 < x + width and y <= box.y + box.height / 2 < y + height


def usable(item):
    return item.get_n_actions() or item.get_state_set().contains(Atspi.StateType.FOCUSABLE)


def tried(name, item):
    """How well it is known. What differs in a number only is the same, and rows of a list are much alike."""
    return used[kind(name)] + 0.1 * used[column(item)] + random.random()


def kind(name):
    return re.sub(r"[\d„“\"].*", "", name)[:40]


def column(item):
    box = item.get_extents(Atspi.CoordType.SCREEN)
    return item.get_role_name(), box.x, box.width


def act(shown, hand):
    """Does one thing."""
    things = [name for name, item in shown.items() if name and name not in TO_THE_END and usable(item)]
    chance = random.random()
    if chance < 0.55 and things:
        some = random.sample(things, min(len(things), 8))
        name = min(some, key=lambda name: (not is_seen(hand, shown[name]), tried(name, shown[name])))  # what is new first
        item = shown[name]
        used.update((kind(name), column(item)))
        hand.note(f"to {item.get_role_name()} {name[:60]}")
        hand.press(place_in(item), random.choices([("b1c",), ("b1d",), ("b3c",)], [20, 2, 1])[0])
        if item.get_state_set().contains(Atspi.StateType.EDITABLE):
            if random.random() < 0.7:
                hand.key("ctrl", "a")
            hand.write(random.choice(TEXTS))
    elif chance < 0.62:
        hand.press(anywhere(hand), random.choice([("b1c",), ("b1d",), ("b3c",)]))
    elif chance < 0.70:
        hand.press(anywhere(hand), (random.choice(("b4c", "b5c")),) * random.randrange(1, 9))
    elif chance < 0.78 and things:
        start = place_in(shown[random.choice(things)])
        hand.drag(start, random.choice((place_in(shown[random.choice(things)]), anywhere(hand))))
    elif chance < 0.83:
        hand.write(random.choice(TEXTS))
    elif chance < 0.87:
        hand.key("ctrl", *random.choice(([], ["shift"])), random.choice(CONTROL_WITH))
    else:
        hand.key(*random.choice(([], [], [], ["shift"], ["ctrl"])), random.choice(["Tab", "Tab", *KEYS]))


def sweep(shown, hand):
    """Does what needs no name: turns the wheel a long way, drags to the window's edges and past them, or changes the window
    or the screen."""
    x, y, width, height = hand.window
    start = place_in(random.choice([*shown.values()])) if shown and random.random() < 0.5 else anywhere(hand)
    chance = random.random()
    if chance < 0.6:
        notches, held = random.randrange(5, 40), random.choice(([], [], [], ["ctrl"], ["shift"]))
        for wheel in random.sample(("b4c", "b5c"), random.randrange(1, 3)):  # and back, mostly
            hand.turn(start, wheel, notches, *held)
    elif chance < 0.8:
        (across, down), beyond = anywhere(hand), random.choice((0, 150))
        end = random.choice(((x - beyond, down), (x + width + beyond, down),
                             (across, y - beyond), (across, y + height + beyond)))
        hand.drag(start, [max(0, place) for place in end], rest=random.choice((0, 1)))
    elif chance < 0.95:
        resize(hand, slowly=True)
    else:
        change_screen(hand, random.choice(SCREENS))


def is_out_of_reach(hand):
    """Whether the window has been minimised, or dragged nearly off the screen."""
    if do("search", "--onlyvisible", "--class", "Tavvel"):
        return True
    program = Atspi.get_desktop(0).get_child_at_index(0)
    window = program and program.get_child_at_index(0)
    if not window:  # it is just being minimised, restored or closed
        return False
    box = window.get_extents(Atspi.CoordType.SCREEN)
    x, y, width, height = hand.window
    return abs(box.x - x) > width / 2 or abs(box.y - y) > height / 2


def go(studio, hand, way):
    """Clicks itself through to a room: on whatever begins so, or has just come. Gives what was seen before it came in."""
    before = []
    for beginning in way:
        if beginning in (RETURN, WHEEL):
            hand.key("Return") if beginning == RETURN else hand.press(anywhere(hand), ("b5c",) * random.randrange(40))
            time.sleep(1)
            continue
        there, patience = [], time.monotonic() + (30 if beginning == DOOR else 10)
        while not there and time.monotonic() < patience:
            shown = studio.shown()
            there = [name for name, item in shown.items() if name.startswith(beginning or tuple(shown)) and usable(item)
                     and (beginning or name not in before and item.get_role_name() == "push button")]
            if "Überspringen" in shown:  # the questions of the first visit
                hand.press(place_in(shown["Überspringen"]))
            elif not there:
                hand.mouse((hand.window[0] + 5, hand.window[1] + hand.window[3] // 2), "abs")  # where a rail may hide
        if not there:
            hand.note(f"no way to {beginning}")
            if beginning == DOOR:
                hand.tell(f"nobody gets in; it shows {', '.join(filter(None, shown))}")
                subprocess.run(["import", "-window", "root", f"door-{time.monotonic():.0f}.png"])
            break
        name = min([name for name in there if name not in before] or there, key=lambda name: tried(name, shown[name]))
        used[kind(name)] += 1
        hand.note(f"on the way to {name}")
        if is_seen(hand, shown[name]):
            hand.press(place_in(shown[name]))
        else:
            shown[name].do_action(0)
        before = list(shown)
        time.sleep(1)  # until it has come
    return before


def end(studio):
    """Ends the studio if it hasn't gone yet, and says what went wrong."""
    if studio.program.poll() is None:
        studio.program.terminate()
    try:
        status = studio.program.wait(30)
        return 0 if status == -signal.SIGTERM else status  # it was on its way out already, and no longer listened
    except subprocess.TimeoutExpired:
        shown = ", ".join(filter(None, studio.shown()))
        studio.program.kill()
        studio.program.wait()
        return None if "vor dem Beenden" in shown else f"no end: it shows {shown}"  # it may ask about unsaved changes


def change_wishes(hand):
    """Somebody wants larger text, still pictures or contrast, and changes their mind."""
    text, still, contrast = 1.5 if LARGE else random.choice((1, 1, 1.5)), random.random() < 0.3, random.random() < 0.25
    hand.note(f"text {text}, still {still}, contrast {contrast}")
    wish(text, still, contrast)


def resize(hand, slowly=False):
    """Gives the window another place and size, slowly as by a hand at its edge."""
    _, _, *before = hand.window
    size = random.choice(WINDOWS)
    place = [random.choice((0, (most - length) // 2)) for most, length in zip(SCREENS[0], size)]
    hand.window = *place, *size
    hand.note(f"window of {size} at {place}")
    for part in range(1 if slowly else 8, 9):
        between = [old + (new - old) * part // 8 for old, new in zip(before, size)]
        do("search", "--class", "Tavvel", "windowactivate", "windowmove", *map(str, place), "windowsize", *map(str, between))


def change_screen(hand, size):
    hand.note(f"screen of {size}")
    subprocess.run(["xrandr", "--output", "screen", "--mode", "{}x{}".format(*size)], check=True)


def prepare():
    """Somebody's home."""
    if random.random() < 0.15:  # a newcomer's
        shutil.rmtree(".config", ignore_errors=True)
        shutil.rmtree(".local", ignore_errors=True)
    else:
        shutil.copytree("ready", ".local/share/Brindor Editor/Projects", dirs_exist_ok=True)  # as before it was used
    if PREFERENCES.exists():
        kept = json.loads(PREFERENCES.read_text()) | {"studio.appearance.v1": random.choice(APPEARANCES)}
        PREFERENCES.write_text(json.dumps(kept))


def sit(until, log):
    """Uses the studio until it is time to go, or it has gone."""
    warnings = pathlib.Path("warnings.log").open(errors="replace")
    warnings.seek(0, 2)
    prepare()
    hand, steps, outside = Hand(log), 0, []
    change_screen(hand, SCREENS[0])
    change_wishes(hand)
    studio = Studio(enter=(), stderr=pathlib.Path("warnings.log").open("ab"))
    watch = Watch(studio.program, hand)
    try:
        go(studio, hand, [DOOR])
        resize(hand)
        outside = go(studio, hand, random.choice(ROOMS))
        for _ in range(random.randrange(12)):
            sweep({}, hand)
    except GLib.Error as gone:
        hand.note(gone.message)
    while time.monotonic() < until and studio.program.poll() is None:
        try:
            shown = studio.shown()
            if is_out_of_reach(hand):
                resize(hand)
            rooms.update(kind(name) for name in shown if name)
            inside = {name: item for name, item in shown.items() if name not in outside} or shown
            for _ in range(random.randrange(1, 5) if shown else 0):  # also without looking
                random.choices((act, sweep), [6, 1])[0](random.choice((shown, inside, inside)), hand)
                steps += 1
        except GLib.Error as gone:
            hand.note(gone.message)
        if random.random() < 0.02:
            random.choice((change_wishes, resize))(hand)
        if told := warnings.read():
            log.write(told)
            for circle in {line for line in told.splitlines() if CIRCLE.search(line)} - circles:
                circles.add(circle)
                hand.tell(circle)
    status = end(studio)
    if status and not watch.over:
        hand.tell(f"the studio ended with {status}")
        for core in pathlib.Path().glob("core*"):
            print(stack(studio.program.args[0], core), flush=True)
            core.unlink()
    return steps


print(f"Using the studio at random for {MINUTES:g} minutes, seed {SEED}.", flush=True)
random.seed(SEED)
for command in FILES.values():
    subprocess.run(command.split(), check=True)
pathlib.Path("openbox.xml").write_text("""<openbox_config xmlns="http://openbox.org/3.4/rc">
    <desktops><number>1</number></desktops></openbox_config>""")  # the wheel must not lead to others
subprocess.Popen(["openbox", "--config-file", "openbox.xml"], stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
for width, height in SCREENS[1:]:
    mode = f"{width}x{height}"
    subprocess.run(["xrandr", "--newmode", mode, *map(str, (0, width, 0, 0, width, height, 0, 0, height))], check=True)
    subprocess.run(["xrandr", "--addmode", "screen", mode], check=True)
used, rooms, circles = collections.Counter(), set(), set()
last = time.monotonic() + 60 * MINUTES
steps = starts = 0
subprocess.run(["./ready-project", "ready"], check=True)
with pathlib.Path("roam.log").open("w", buffering=1) as log:
    pathlib.Path("warnings.log").touch()
    while time.monotonic() < last:
        starts += 1
        steps += sit(min(last, time.monotonic() + random.choice(SITTINGS)), log)
    log.write("\n".join(["Seen:", *sorted(rooms)]))
print(f"{steps} steps, {len(rooms)} different things seen, {starts} starts.")
told = [line for line in pathlib.Path("warnings.log").read_text(errors="replace").splitlines()
        if not any(word in line for word in HARMLESS)]
print("\n".join(dict.fromkeys(told)))
