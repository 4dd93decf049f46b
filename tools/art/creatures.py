"""Draws every Kibbo: icon, battle pictures and walking frames.

Each file in creatures/ is one evolution line: the colours its members share, and a puppet (see puppet/) for each
by asset id. Front, Icon and Side look to the left, FrontFlipped and Back to the right. For the way right the game
mirrors Side. The first frame of a walk stands still. A mood's name behind a kind gives the same picture with another
face: four for speaking, what battles do to one, and two for whoever stands and waits.
"""
import json, pathlib
from dataclasses import replace

from puppet import WAITING, Puppet, around, icon
from sprite import Sprite

FOLDER = pathlib.Path(__file__).parent / "creatures"
GROUND = 450  # where the feet stand on the puppet's paper of 512
PORTRAIT, ICON, COLORS = 460, 200, 128
SPEAKING, BATTERED = ("Glad", "Worried", "Angry", "Surprised"), ("Hurt", "Fainted")
CELL = 0.43  # pixels of a walking frame for one of the paper
HIGH = 380 * CELL / 0.9  # pixels to a unit: a typical creature, 380 high on paper, is 0.9 high in the world


def species():
    for file in sorted(FOLDER.glob("*.json")):
        line = json.loads(file.read_text())
        for name, d in line["species"].items():
            yield name, {"name": name, **d, "colors": {**line["colors"], **d.get("colors", {})}}


def portrait(d, pose):
    """Draws the whole creature in any mood, centred, standing at the lower edge."""
    left, top, right, bottom = Puppet(d, pose).s.bounds()
    side = max(right - left, bottom - top, 400) + 12
    return lambda mood=None: Puppet(d, pose, mood=mood).svg(((left + right - side) / 2, bottom + 6 - side, side, side))


def walk(d, pose):
    """The frames of a walk, cropped alike; feet at the pivot."""
    stand, *steps = (Puppet(d, pose, frame) for frame in (0, 1, 3))
    puppets = stand, steps[0], stand, steps[1]
    x, y, width, height = around(puppets)
    size = round(width * CELL), round(height * CELL)
    pivot = round((256 - x) / width, 3), round((y + height - GROUND) / height, 3)
    return [(puppet.svg((x, y, width, height)), size, pivot) for puppet in puppets]


def in_moods(name, size, moods, svg_in):
    plain = Sprite("creatures", name, svg_in(None), (size, size), colors=COLORS)
    yield plain
    for mood in moods:
        yield replace(plain, name=name + mood, svg=svg_in(mood), over=plain)


def sprites():
    for name, d in species():
        yield from in_moods(name + "Icon", ICON, BATTERED, lambda mood: icon(d, mood=mood))
        for pose, kind, moods in (("front", "Front", SPEAKING + BATTERED + WAITING),
                                  ("flipped", "FrontFlipped", SPEAKING + WAITING),
                                  ("back", "Back", BATTERED)):
            yield from in_moods(name + kind, PORTRAIT, moods, portrait(d, pose))
        for pose in ("down", "up", "side"):
            for i, (svg, size, pivot) in enumerate(walk(d, pose)):
                yield Sprite(
                    "creatures", f"{name}{pose.title()}_{i + 1}", svg, size, pivot=pivot, ppu=HIGH, colors=COLORS
                )
