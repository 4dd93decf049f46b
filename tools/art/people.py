"""Everybody's pictures: portraits, icons, and steps to walk with. Avatars also from behind, to throw.

Front, Icon and Side look to the left, Back to the right. Portraits stand on their lower edge.
"""
from cast import PEOPLE, PORTRAITS
from puppet import icon
from sprite import Sprite
from wardrobe import Person

CELL = 285                      # a cell of the world on the puppet's paper, where feet stand at 450
SHARP = 1.5                     # world pictures, compared with how large they are on a 1080 screen
PORTRAIT = 1.45                 # portraits, compared with the paper
COLORS = 128


def whole(name, kind, figure):
    """All of somebody, cut to size."""
    x, y, right, low = figure.s.bounds()
    x, y, w, h = x - 14, y - 14, right - x + 28, low - y + 28
    return Sprite("people", name + kind, figure.s.svg((x, y, w, h)), (round(w * PORTRAIT), round(h * PORTRAIT)),
                  colors=COLORS)


def step(name, pose, frame):
    ground = 450 + PEOPLE[name].get("sink", 0)
    x, y, w, h, ppu = 86, ground - 430, 340, 448, 136 * SHARP
    svg = Person(PEOPLE[name], pose, frame).svg((x, y, w, h))
    return Sprite("people", f"{name}{pose.title()}_{frame + 1}", svg, (round(w * ppu / CELL), round(h * ppu / CELL)),
                  pivot=(.5, (y + h - ground) / h), ppu=ppu, colors=COLORS)


def portraits(name, looks):
    yield Sprite("people", name + "Icon", icon(looks, plan=Person), (200, 200), colors=COLORS)
    yield whole(name, "Front", Person(looks))


def sprites():
    for name, looks in PEOPLE.items():
        yield from portraits(name, looks)
        if name.startswith("Avatar"):
            yield whole(name, "Back", Person(looks, "back"))
        for pose in ("down", "up", "side"):
            for frame in range(4):
                yield step(name, pose, frame)
    for name, other in PORTRAITS.items():
        yield from portraits(name, PEOPLE[other])
