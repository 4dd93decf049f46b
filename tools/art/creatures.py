"""Draws every Kibbo: icon, battle pictures and walking frames.

Each file in creatures/ is one evolution line: the colours its members share, and a puppet (see puppet/) for each
by asset id. Front, Icon and Side look to the left, FrontFlipped and Back to the right. For the way right the game
mirrors Side. The first frame of a walk stands still.
"""
import json, pathlib

from puppet import Puppet, icon
from sprite import Sprite

FOLDER = pathlib.Path(__file__).parent / "creatures"
GROUND = 450  # where the feet stand on the puppet's paper of 512
PORTRAIT, ICON, FRAMES, COLORS = 460, 200, 4, 128
CELL = 0.43  # pixels of a walking frame for one of the paper
HIGH = 380 * CELL / 0.9  # pixels to a unit: a typical creature, 380 high on paper, is 0.9 high in the world


def species():
    for file in sorted(FOLDER.glob("*.json")):
        line = json.loads(file.read_text())
        for name, d in line["species"].items():
            yield name, {"name": name, **d, "colors": {**line["colors"], **d.get("colors", {})}}


def portrait(d, pose):
    """The whole creature, centred, standing at the lower edge."""
    puppet = Puppet(d, pose)
    left, top, right, bottom = puppet.s.bounds()
    side = max(right - left, bottom - top, 400) + 12
    return puppet.svg(((left + right - side) / 2, bottom + 6 - side, side, side))


def walk(d, pose):
    """The frames of a walk, cropped alike; feet at the pivot."""
    puppets = [Puppet(d, pose, frame) for frame in range(FRAMES)]
    bounds = [puppet.s.bounds() for puppet in puppets]
    x, y = (min(b[i] for b in bounds) for i in (0, 1))
    width, height = max(b[2] for b in bounds) - x, max(b[3] for b in bounds) - y
    size = round(width * CELL), round(height * CELL)
    pivot = round((256 - x) / width, 3), round((y + height - GROUND) / height, 3)
    return [(puppet.svg((x, y, width, height)), size, pivot) for puppet in puppets]


def sprites():
    for name, d in species():
        yield Sprite("creatures", name + "Icon", icon(d), (ICON, ICON), colors=COLORS)
        for pose, kind in (("front", "Front"), ("flipped", "FrontFlipped"), ("back", "Back")):
            yield Sprite("creatures", name + kind, portrait(d, pose), (PORTRAIT, PORTRAIT), colors=COLORS)
        for pose in ("down", "up", "side"):
            for i, (svg, size, pivot) in enumerate(walk(d, pose)):
                yield Sprite(
                    "creatures", f"{name}{pose.title()}_{i + 1}", svg, size, pivot=pivot, ppu=HIGH, colors=COLORS
                )
