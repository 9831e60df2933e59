"""Uses the studio at random, by mouse and keyboard, and tells of every crash, warning and moment of standstill.

tests/session/run roam.py [MINUTES] [SEED]: the same seed begins with the same choices.
"""

import collections
import pathlib
import random
import sys
import time

from studio import Atspi, GLib, Studio

MINUTES = float(sys.argv[1]) if len(sys.argv) > 1 else 60
SEED = int(sys.argv[2]) if len(sys.argv) > 2 else random.randrange(1_000_000)
STANDSTILL = 1  # seconds without an answer
LEFT_ALONE = "Fenster schließen", "Fenster minimieren"
TEXTS = "Wie heißt der längste Fluss Europas?", "3,5", "Öl & Wasser <b>", "日本", "=2*(3+x)", "a" * 300
KEYS = {"Tab": 0xFF09, "Return": 0xFF0D, "Escape": 0xFF1B, "Delete": 0xFFFF, "Left": 0xFF51, "Up": 0xFF52,
        "Right": 0xFF53, "Down": 0xFF54, "Space": 0x20}
CONTROL = 37  # the key's code
LETTERS = "zyasdfcv"
times_pressed = collections.Counter()
log = pathlib.Path("roam.log").open("w", buffering=1)
harmless = "PulseAudio", "XDG_RUNTIME_DIR", "pa_context"


def key(symbol):
    Atspi.generate_keyboard_event(symbol, None, Atspi.KeySynthType.SYM)


def with_control(letter):
    Atspi.generate_keyboard_event(CONTROL, None, Atspi.KeySynthType.PRESS)
    key(ord(letter))
    Atspi.generate_keyboard_event(CONTROL, None, Atspi.KeySynthType.RELEASE)


def middle(item):
    place = item.get_extents(Atspi.CoordType.SCREEN)
    return place.x + place.width // 2, place.y + place.height // 2


def anywhere():
    return random.randrange(1440), random.randrange(900)


def mouse(place, what):
    Atspi.generate_mouse_event(*place, what)


def drag(start, end):
    mouse(start, "b1p")
    for part in range(1, 6):
        mouse([a + (b - a) * part // 5 for a, b in zip(start, end)], "abs")
        time.sleep(0.01)
    mouse(end, "b1r")


def act(studio):
    """Does one thing, and says what."""
    shown = studio.shown()
    if not shown:
        return time.sleep(0.1)  # nothing is there yet
    pressed = [name for name, item in shown.items() if name and item.get_n_actions() and name not in LEFT_ALONE]
    chance = random.random()
    if chance < 0.6 and pressed:
        name = min(pressed, key=lambda name: times_pressed[name] + random.random())  # what is new first
        times_pressed[name] += 1
        log.write(f"{time.monotonic():.2f} press {name}\n")
        shown[name].do_action(0)
    elif chance < 0.75:
        place, button = anywhere(), random.choice(("b1c", "b1c", "b1d", "b3c", "b4c", "b5c"))
        log.write(f"{time.monotonic():.2f} {button} at {place}\n")
        mouse(place, button)
    elif chance < 0.85:
        start, end = middle(random.choice(list(shown.values()))), anywhere()
        log.write(f"{time.monotonic():.2f} drag {start} to {end}\n")
        drag(start, end)
    elif chance < 0.92:
        text = random.choice(TEXTS)
        log.write(f"{time.monotonic():.2f} write {text}\n")
        Atspi.generate_keyboard_event(0, text, Atspi.KeySynthType.STRING)
    elif chance < 0.95:
        letter = random.choice(LETTERS)
        log.write(f"{time.monotonic():.2f} control {letter}\n")
        with_control(letter)
    else:
        name = random.choice(list(KEYS))
        log.write(f"{time.monotonic():.2f} key {name}\n")
        key(KEYS[name])


def wait_for_answer(studio):
    begun = time.monotonic()
    window = Atspi.get_desktop(0).get_child_at_index(0)
    if window:
        window.clear_cache()
        window.get_child_count()
    waited = time.monotonic() - begun
    if waited > STANDSTILL:
        print(f"{begun:.2f}: stood still for {waited:.1f} s")


print(f"Using the studio at random for {MINUTES:g} minutes, seed {SEED}.", flush=True)
random.seed(SEED)
end = time.monotonic() + 60 * MINUTES
starts = steps = 0
warnings = pathlib.Path("warnings.log").open("wb")
while time.monotonic() < end:
    starts += 1
    studio = Studio(stderr=warnings)
    while time.monotonic() < end and studio.program.poll() is None:
        steps += 1
        try:
            act(studio)
            wait_for_answer(studio)
        except GLib.Error as gone:
            log.write(f"  {gone.message}\n")
    if studio.program.poll():
        print(f"The studio ended with {studio.program.poll()} after:\n{''.join(pathlib.Path('roam.log').read_text().splitlines(True)[-12:])}")
studio.program.terminate()
studio.program.wait()
print(f"{steps} steps, {len(times_pressed)} different things pressed, {starts} starts.")
told = [line for line in pathlib.Path("warnings.log").read_text(errors="replace").splitlines()
        if not any(word in line for word in harmless)]
print("\n".join(dict.fromkeys(told)))
