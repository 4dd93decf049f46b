"""Everybody's pictures: portraits, icons, and steps to walk with. Avatars also from behind, as they send a Kibbo.

Front, Icon and Side look to the left, Back to the right. Portraits stand on their lower edge; a mood's name behind
"Front" gives the same picture with another face, and hands that follow it.
"""
from dataclasses import replace

from cast import PEOPLE, PORTRAITS
from puppet import around, icon
from sprite import Sprite
from wardrobe import Person

CELL = 285                      # a cell of the world on the puppet's paper, where feet stand at 450
SHARP = 1.5                     # world pictures, compared with how large they are on a 1080 screen
PORTRAIT = 1.45                 # portraits, compared with the paper
COLORS = 128
MOODS = ("Glad", "Worried", "Angry", "Surprised")


def whole(name, kind, *figures):
    """One picture a figure, all of a size."""
    box = around(figures)
    return [Sprite("people", name + kind, figure.s.svg(box), tuple(round(v * PORTRAIT) for v in box[2:]), colors=COLORS)
            for figure in figures]


def walk(name, pose):
    """The steps of a walk, cropped alike; feet at the pivot."""
    stand, *steps = (Person(PEOPLE[name], pose, step) for step in (0, 1, 3))
    figures = stand, steps[0], stand, steps[1]
    box = x, y, w, h = around(figures)
    ground, ppu = 450 + PEOPLE[name].get("sink", 0), 136 * SHARP
    pivot = round((256 - x) / w, 3), round((y + h - ground) / h, 3)
    for i, figure in enumerate(figures):
        yield Sprite("people", f"{name}{pose.title()}_{i + 1}", figure.s.svg(box),
                     (round(w * ppu / CELL), round(h * ppu / CELL)), pivot=pivot, ppu=ppu, colors=COLORS)


def portraits(name, looks):
    yield Sprite("people", name + "Icon", icon(looks, plan=Person), (200, 200), colors=COLORS)
    moods = MOODS + ("Fainted",) * name.startswith("Avatar")                # who may end up on a stretcher
    plain, *others = whole(name, "Front", Person(looks), *(Person(looks, mood=mood) for mood in moods))
    yield plain
    for mood, sprite in zip(moods, others):
        yield replace(sprite, name=plain.name + mood, over=plain)


def sprites():
    for name, looks in PEOPLE.items():
        yield from portraits(name, looks)
        if name.startswith("Avatar"):
            yield from whole(name, "Back", Person(looks, "back"))
        for pose in ("down", "up", "side"):
            yield from walk(name, pose)
    for name, other in PORTRAITS.items():
        yield from portraits(name, PEOPLE[other])
