"""Three people who use the studio as it is told to them: by mouse, by the keyboard alone, and by the keyboard with the
screen off."""

import json
import re
import shutil
import subprocess
import time
from pathlib import Path
from typing import NamedTuple

from studio import PATIENCE, Atspi, GLib, wish

WINDOW = 1440, 900
BARS = 70  # above and below what scrolls
STEP = 19  # of a pointer that arrow keys move
BUTTON = 30  # of what counts
THUMB = 30  # of a slider
SPEECH = Path("speech")
KEYS = "Tab", "Leerzeichen", "Enter", "Escape", "Umschalt links", "Steuerung links"  # as Orca calls them


class Nth(NamedTuple):
    """One of several things of the same name, counted from 1."""
    number: int
    name: str


class Ending(str):
    """The end of a name that begins with something else."""


def do(*command):
    subprocess.run(["xdotool", *map(str, command)], check=True)


def key(*keys):
    if keys:
        do("key", "--delay", 60, *keys)


def seen(item):
    """It, and all within it that can be seen or scrolled to, from front to back."""
    try:
        place = item.get_extents(Atspi.CoordType.SCREEN)  # empty for what is hidden
        if item.get_role() != Atspi.Role.APPLICATION and not (place.width and place.height):
            return
        children = [item.get_child_at_index(index) for index in range(item.get_child_count())]
    except GLib.Error:
        return  # it has just gone
    yield item
    for child in filter(None, children):
        yield from seen(child)


def is_dialog(item):
    try:
        return item.get_role() in (Atspi.Role.DIALOG, Atspi.Role.ALERT)
    except GLib.Error:
        return False  # it has just gone


class Teacher:
    """Does steps of a lesson: "Name" is pressed, ("Name", "text") is written, ("Name", Path(…)) chosen as a file, and a
    function does the rest."""

    @classmethod
    def prepare(cls):
        """Does what has to be done before the studio starts."""

    def __init__(self, studio):
        self.studio = studio

    def learn(self, verdict):
        self.find(verdict)

    def do(self, steps):
        for step in steps:
            if callable(step):
                step(self)
            elif isinstance(step, (str, Nth)):
                self.press(step)
            elif isinstance(step[1], Path):
                self.press(step[0])
                self.choose(step[1])
            else:
                self.write(*step)

    def shown(self):
        """What can be used now: all of the window, or only the panel that lies over it."""
        desktop = Atspi.get_desktop(0)
        programs = filter(None, map(desktop.get_child_at_index, range(desktop.get_child_count())))
        items = [item for program in programs for item in seen(program)]
        dialogs = [index for index, item in enumerate(items) if is_dialog(item)]
        return items[dialogs[-1]:] if dialogs else items

    def look(self, wanted):
        """The thing of this name, or else one whose name begins like this; None if there is none. Labels come last."""
        number, name = wanted if isinstance(wanted, Nth) else (1, wanted)
        named = []
        for item in self.shown():
            try:
                place = item.get_extents(Atspi.CoordType.SCREEN)
                if place.width and place.height:
                    label = item.get_role() == Atspi.Role.LABEL
                    named.append((label, item.get_name(), item))
            except GLib.Error:
                pass  # it has just gone
        named.sort(key=lambda found: found[0])
        for fits in (str.endswith,) if isinstance(name, Ending) else (str.__eq__, str.startswith):
            found = [item for _, shown, item in named if fits(shown, name)]
            if len(found) >= number:
                return found[number - 1]
        return None

    def find(self, wanted, usable=False):
        end = time.monotonic() + PATIENCE / 4
        while time.monotonic() < end:
            item = self.look(wanted)
            if item and (not usable or item.get_state_set().contains(Atspi.StateType.ENABLED)):
                return item
            if self.studio.program.poll() is not None:
                raise SystemExit(f"The studio ended with {self.studio.program.poll()} before it showed {wanted}.")
            time.sleep(0.1)
        names = ", ".join(filter(None, (item.get_name() for item in self.shown())))
        raise LookupError(f"{wanted} {'is disabled' if item else 'is missing'} among: {names}")

    def seek(self, card):
        """Looks for it on a board that is larger than the window."""
        for turn in range(100):
            if self.look(card):
                break
            self.go_on(turn)

    def leave(self):
        """Closes whatever lies open, by the key that every panel knows."""
        for _ in range(6):
            key("Escape")
            time.sleep(0.4)

    def type(self, text):
        for number, line in enumerate(text.split("\n")):
            if number:
                key("Return")
            do("type", "--delay", 12, "--", line)
        time.sleep(0.1)


class Mouse(Teacher):
    """Clicks on everything, and types only texts."""

    turned = None  # where a thing was when the wheel was last turned for it, and which way

    def place(self, wanted):
        """Its middle, when it has come to rest and been scrolled to."""
        rest, before, item = 0, None, self.find(wanted, usable=True)
        while True:
            try:
                extents = item.get_extents(Atspi.CoordType.SCREEN)
            except GLib.Error:  # another has taken its place
                item = self.find(wanted, usable=True)
                continue
            place = extents.x + extents.width // 2, extents.y + extents.height // 2
            rest = rest + 1 if place == before else 0
            before = place
            if rest == 3:
                if not self.scroll(place):
                    return place
                rest = 0
            time.sleep(0.05)

    def scroll(self, place):
        """Turns the wheel if the place isn't seen, and tells whether that has moved it."""
        panel = self.shown()[0]
        top, height = 0, WINDOW[1]
        if is_dialog(panel):
            extents = panel.get_extents(Atspi.CoordType.SCREEN)
            top, height = extents.y, extents.height
        wheel = 4 if place[1] < top + BARS else 5 if place[1] > top + height - BARS else None
        if not wheel or (place, wheel) == self.turned:
            return False
        self.turned = place, wheel
        do("mousemove", WINDOW[0] // 2, top + height // 2, "click", wheel)
        return True

    def pick(self, card):
        """Presses it at its beginning: on a small board, the middle that is told of it may lie beside it."""
        self.seek(card)
        self.tap(card, 0.2, 0.2)

    def go_on(self, turn):
        do("mousemove", WINDOW[0] // 2, WINDOW[1] // 2, "click", 5 if turn < 50 else 4)
        time.sleep(0.1)

    def press(self, wanted, times=1):
        do("mousemove", *self.place(wanted))
        time.sleep(0.05)
        do("click", "--repeat", times, "--delay", 80, 1)
        time.sleep(0.3)

    def open(self, wanted):
        self.press(wanted, times=2)

    def tap(self, picture, x, y):
        """Presses a place in it, given as fractions of its width and height."""
        self.place(picture)  # once it can be seen
        extents = self.find(picture).get_extents(Atspi.CoordType.SCREEN)
        do("mousemove", extents.x + round(extents.width * x), extents.y + round(extents.height * y), "click", 1)
        time.sleep(0.6)  # a double click would mean something else

    def write(self, field, text):
        self.press(field)
        key("ctrl+a")
        self.type(text)

    def choose(self, file):
        """Scrolls to it through the folder, from the top."""
        bottom = self.place("Abbrechen")[1] - BARS
        do("mousemove", WINDOW[0] // 2, bottom, "click", "--repeat", 50, "--delay", 10, 4)
        for _ in range(50):
            time.sleep(0.3)
            if (item := self.look(file.name)) and item.get_extents(Atspi.CoordType.SCREEN).y < bottom:
                break
            do("click", 5)
        self.press(file.name)
        self.press("Öffnen")

    def count(self, stepper, steps):
        """Raises a number by the button at its end."""
        _, y = self.place(stepper)
        extents = self.find(stepper).get_extents(Atspi.CoordType.SCREEN)
        do("mousemove", extents.x + extents.width - BUTTON // 2, y, "click", "--repeat", steps, "--delay", 80, 1)
        time.sleep(0.3)

    def slide(self, slider, value):
        """Presses it where the value lies."""
        _, y = self.place(slider)
        item = self.find(slider)
        extents = item.get_extents(Atspi.CoordType.SCREEN)
        low, high = Atspi.Value.get_minimum_value(item), Atspi.Value.get_maximum_value(item)
        way = (extents.width - THUMB) * (value - low) / (high - low)
        do("mousemove", round(extents.x + THUMB / 2 + way), y, "click", 1)
        time.sleep(0.3)

    def drag(self, start, end):
        """From one thing, or place, to another."""
        self.trace(*(place if isinstance(place, tuple) and not isinstance(place, Nth) else self.place(place)
                     for place in (start, end)))

    def draw(self, sheet, *places):
        """From place to place on a sheet, counted from its middle in steps of the arrow keys."""
        middle = self.place(sheet)
        self.trace(*(tuple(a + round(STEP * b) for a, b in zip(middle, place)) for place in places))

    def trace(self, *places):
        do("mousemove", *places[0], "mousedown", 1)
        time.sleep(0.2)
        for start, end in zip(places, places[1:]):
            for part in range(1, 21):
                do("mousemove", *(a + (b - a) * part // 20 for a, b in zip(start, end)))
                time.sleep(0.01)
        time.sleep(0.2)
        do("mouseup", 1)
        time.sleep(0.4)


class Keyboard(Teacher):
    """Has no mouse: goes to everything by the Tab key, and by arrow keys through what is a list."""

    def __init__(self, studio):
        super().__init__(studio)
        self.holder = None
        self.news = Atspi.EventListener.new(self.follow)
        self.news.register("object:state-changed:focused")

    def follow(self, event):
        if event.detail1:
            self.holder = event.source

    def focused(self):
        """What has the keyboard, as the studio tells it to screen readers."""
        for _ in range(20):
            while GLib.MainContext.default().iteration(False):
                pass
            time.sleep(0.002)
        return self.holder

    def hear(self):
        """Lets who listens hear what was done before. Others see it."""

    def pick(self, card):
        self.seek(card)
        self.press(card)

    def go_on(self, turn):
        key("Tab")

    def reach(self, wanted):
        """Presses the Tab key until it is there, or the arrow key within a menu or a list."""
        for presses in range(250):
            if presses % 50 == 0 or role == Atspi.Role.LABEL:  # it may have been shown anew, or be yet to open
                item = self.find(wanted, usable=True)
                role, around = item.get_role(), item.get_parent()
                rows = around if around.get_role() == Atspi.Role.LIST else None
            holder = self.focused()
            if holder == item:
                return
            if role != Atspi.Role.LABEL:
                along = "Down" if presses % 60 < 30 else "Up"  # for both have an end
                beside = role == Atspi.Role.MENU_ITEM or rows and holder and holder.get_parent() == rows
                key(along if beside else "Tab")
        raise LookupError(f"The Tab key doesn't lead to {wanted}")

    def press(self, wanted):
        self.reach(wanted)
        self.hear()
        key("space")
        time.sleep(0.3)

    def open(self, wanted):
        self.reach(wanted)
        key("Return")
        time.sleep(0.3)

    def write(self, field, text):
        self.reach(field)
        key("ctrl+a")
        self.type(text)

    def tap(self, picture, x, y):
        if self.focused() == self.find(picture):
            key("Tab")  # who comes to it has the pointer in the middle
        self.reach(picture)
        extents = self.find(picture).get_extents(Atspi.CoordType.SCREEN)
        key("Right")  # shows the pointer
        for way, back, forth in ((x - 0.5) * extents.width, "Left", "Right"), ((y - 0.5) * extents.height, "Up", "Down"):
            key(*[forth if way > 0 else back] * round(abs(way) / STEP))
        self.hear()
        key("space")

    def draw(self, sheet, *places):
        """Where the keyboard has just come to the sheet, or has taken another tool: its pointer is in the middle."""
        self.reach(sheet)
        at = 0, 0
        for number, place in enumerate(places):
            for way, back, forth in (place[0] - at[0], "Left", "Right"), (place[1] - at[1], "Up", "Down"):
                key(*[forth if way > 0 else back] * abs(way))
            if number in (0, len(places) - 1):
                key("space")
            at = place

    def count(self, stepper, steps):
        self.reach(stepper)
        key(*["Up"] * steps)

    def slide(self, slider, value):
        self.reach(slider)
        for _ in range(250):
            shown = round(Atspi.Value.get_current_value(self.find(slider)), 6)  # 57 may be 56.99999999999999
            if shown == value:
                break
            key("Right" if shown < value else "Left")

    def choose(self, file):
        self.find("Öffnen")
        self.type(file.name)  # which leads to it
        key("Return")
        time.sleep(0.5)


class Listener(Keyboard):
    """Knows only what Orca says, and complains where that isn't enough."""

    known = 0  # so much of the speech was heard before

    @classmethod
    def prepare(cls):
        if not shutil.which("orca"):
            raise SystemExit("Who listens needs a screen reader: apt-get install orca")
        SPEECH.touch()
        orca = subprocess.Popen(["/usr/bin/python3", "listen.py", SPEECH])
        while not SPEECH.stat().st_size:
            if orca.poll() is not None:
                raise SystemExit("Orca has ended. Does this user have another?")
            time.sleep(0.1)

    def hear(self, patience=3):
        """All that was said to its end since the last time, once it is quiet. Orca may still be busy for some seconds."""
        said, quiet, tries = [], 0, 0
        while quiet < 10 or not said and tries < 10 * patience:
            time.sleep(0.1)
            lines = SPEECH.read_text().splitlines()
            quiet = quiet + 1 if len(lines) == self.known else 0
            for _, text in map(json.loads, lines[self.known:]):
                said = said + [text] * (text not in KEYS) if text else []
            self.known = len(lines)
            tries += 1
        return said

    def learn(self, verdict):
        """It is heard once, and first, or right after what has the keyboard now."""
        said = self.hear(PATIENCE)
        self.find(verdict)
        if [place for place, text in enumerate(said) if says(text, verdict)] not in ([0], [1]):
            raise LookupError(f"{verdict} is heard as {said}")

    def write(self, field, text):
        """Comes back to it, to hear what it holds: all of it, or the line in which the cursor is."""
        super().write(field, text)
        self.hear()
        key("Tab")
        self.hear(PATIENCE)  # otherwise Orca may not notice that the keyboard was elsewhere
        key("shift+Tab")
        said = " ".join(self.hear(PATIENCE))
        name = field.name if isinstance(field, Nth) else field
        if not says(said, name) or not says(said, text.split()[-1]):
            raise LookupError(f"{name} with {text} is heard as {said}")


def says(speech, text):
    """Whether all words are there: signs may be spoken."""
    return set(re.findall(r"\w+", text.lower())) <= set(re.findall(r"\w+", speech.lower()))


WAYS = {"maus": (Mouse, {}), "tastatur": (Keyboard, {"text": 1.5, "still": True}), "gehör": (Listener, {"still": True})}


def arrive(way):
    """One of them, at a desktop that knows what they wish."""
    teacher, wishes = WAYS[way]
    subprocess.run(["setxkbmap", "de"], check=True)
    subprocess.Popen(["openbox"], stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
    teacher.prepare()
    wish(**wishes)
    time.sleep(1)
    return teacher


def wave(teacher):
    """It passes over the window and uncovers what comes next."""
    time.sleep(2)


def adds_to(field):
    """What writes a word behind all that a field holds."""

    def add(teacher, word):
        teacher.press(field)
        key("ctrl+End", "End")
        teacher.type(f" {word}")
    return add


def picture(folder, name):
    with open(Path(folder) / (name.replace("/", "-") + ".png"), "wb") as file:  # its name may ask: "?"
        subprocess.run(["import", "-silent", "-window", "root", "png:-"], stdout=file, check=True)
