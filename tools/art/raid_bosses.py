"""Draws the bosses of raids: puppets like the Kibbos (see puppet/), only larger than the screen likes.

Each file in raid_bosses/ is one of them. In a battle they fill their side of the stage; in the world they tower over
everybody and never walk, so they only breathe.
"""
import json, pathlib
from dataclasses import replace

from puppet import WAITING, Puppet, around, icon
from sprite import Sprite

FOLDER = pathlib.Path(__file__).parent / "raid_bosses"
GROUND = 450  # where the feet stand on the puppet's paper of 512
FRONT_HIGH, ICON, COLORS = 480, 200, 160
WORLD_HIGH, PPU = 410, 136  # 3 cells
BATTERED = ("Hurt", "Fainted")


def bosses():
    for file in sorted(FOLDER.glob("*.json")):
        yield file.stem, {"name": file.stem, **json.loads(file.read_text())}


def cropped(puppets, high):
    """Their pictures, cropped alike, so many pixels high; feet at the pivot."""
    x, y, width, height = around(puppets)
    size = round(width * high / height), high
    pivot = round((256 - x) / width, 3), round((y + height - GROUND) / height, 3)
    return [(puppet.svg((x, y, width, height)), size, pivot) for puppet in puppets]


def sprites():
    for name, d in bosses():
        plain = Sprite("creatures", name + "Icon", icon(d), (ICON, ICON), colors=COLORS)
        yield plain
        yield from (replace(plain, name=plain.name + mood, svg=icon(d, mood=mood), over=plain) for mood in BATTERED)
        moods = ("",) + BATTERED + WAITING
        fronts = cropped([Puppet(d, "front", mood=mood or None) for mood in moods], FRONT_HIGH)
        plain = None
        for mood, (svg, size, _) in zip(moods, fronts):
            front = Sprite("creatures", name + "Front" + mood, svg, size, colors=COLORS, over=plain)
            plain = plain or front
            yield front
        for i, (svg, size, pivot) in enumerate(cropped([Puppet(d, "down", frame) for frame in (0, 1, 0, 3)], WORLD_HIGH)):
            yield Sprite("creatures", f"{name}Down_{i + 1}", svg, size, pivot=pivot, ppu=PPU, colors=COLORS)
