"""Where raid bosses stand: a piece of each world's map, with a sign that can't be missed."""
import json, pathlib

from base import *
from dimensions import place_on_map, world_map
from icons import ICONS
from sprite import Sprite

READS = "server/config/events.json"
SIZE, ZOOM = (480, 320), 1.7
FALLBACK = (1, 37, 58)  # for a place that isn't known here


def place(world, cell):
    x, y = place_on_map(world - 1, *cell)
    card = box(5, 5, SIZE[0] - 10, SIZE[1] - 10, 36)
    sign = solid("M0 0C-12 -26 -40 -38 -40 -66C-40 -92 -20 -104 0 -104C20 -104 40 -92 40 -66C40 -38 12 -26 0 0Z",
                 CORAL, 8, by=(-6, -8)) + group(ICONS["Raid"], 0, -66, .8)
    view = group(world_map(world - 1, False), SIZE[0] / 2 - x * ZOOM, SIZE[1] * .68 - y * ZOOM, ZOOM)
    inside = flat(f"M0 0H{SIZE[0]}V{SIZE[1]}H0Z", SKY) + view + group(sign, SIZE[0] / 2, SIZE[1] * .68)
    return clipped(card, inside) + flat(card, "none", 8)


def sprites():
    places = json.loads((pathlib.Path(__file__).parents[2] / READS).read_text())["raid"]["places"]
    for world, x, z in sorted({(spot["world_id"], *spot["cell"]) for spot in places} | {FALLBACK}):
        yield Sprite("items", f"Boss_Loc_{world}_{x}_{z}", document(place(world, (x, z)), *SIZE), SIZE)
