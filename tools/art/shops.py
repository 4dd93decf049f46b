"""Inside the campaign's shops: the salesman behind his counter, and the corner with the capsule machines."""
import random

import desk
from base import *
from kit import clipped, picture
from scenery import figure

PLANK = "#E0AC74"


# --- the salesman's -----------------------------------------------------------------------------------------------------
GOODS = (desk.crisps, desk.juice, desk.bottle, desk.apple, desk.milk, desk.can, desk.bell, desk.plaster, desk.battery,
         desk.lolly, desk.candle, desk.lunchbox, desk.candy, desk.whistle, desk.dice, desk.watch, desk.glue, desk.cap)


def tag(x, y, turn=0):
    """A price that nobody can read from here. That is the idea."""
    return group(solid("M-30 -16H22L38 0L22 18H-30Z", SUN, 5, by=(-3, -5)) + stroke("M-16 1H12", 6), x, y, 1, turn)


def shelf(y, chance, goods):
    """One board right across the shop, with a gap where a thing is missing. Four of them tile."""
    things, tags = "", ""
    for i, thing in enumerate(goods):
        x, size = 90 + 158 * i + chance.randint(-12, 12), 1.12
        if thing:
            things += group(thing(desk.Pen(5.4)), x, y - 58 * size, size, chance.randint(-4, 4))
        if i % 3 == 1:
            tags += tag(x, y + 20, chance.randint(-8, 8))
    return things + solid(f"M-20 {y}H2420V{y+34}H-20Z", PLANK, 8, "#B47C48", (0, -10)) + tags


def shop():
    """Somebody on the second shelf hopes to be taken for goods."""
    chance = random.Random(7)
    stripes = "".join(flat(f"M{x} 0h80v1080h-80Z", "#8E72E0") for x in range(0, 2400, 160))
    rows = flat("M0 0H2400V1080H0Z", "#8263D9") + stripes
    for i, y in enumerate((230, 500, 770, 1040)):
        goods = chance.sample(GOODS, 15)
        if i == 1:
            goods[6] = None
        rows += shelf(y, chance, goods)
    return rows + group(figure("KibboTadpull", 1.2), 1038, 500, .5) + tag(1076, 412, 14)


def salesman():
    return group(figure("CharacterZorvSalesman"), 360, 700, 1.55)


def counter():
    """A ruler on two boxes, with a bell that nobody needs to ring: he is always there."""
    front = solid("M24 70H976V330H24Z", TEAL, 9, by=(0, -22))
    boards = "".join(stroke(f"M{x} 84V300", 7, "#14897F") for x in range(180, 960, 160))
    ticks = "".join(f"M{x} 22v{26 if x % 5 else 40}" for x in range(36, 976, 27))
    top = solid("M6 18H994V84H6Z", SUN, 9, by=(0, -14)) + stroke(ticks, 5)
    return front + boards + top


def cubicle():
    """For trying things on. The curtain is a folded map, so one may get lost in it."""
    back = solid(box(60, 70, 520, 540, 40), "#CDBDF5", 9, "#A994E4", (0, -16))
    folds = lambda x, way: solid(f"M{x} 60H{x+way*96}C{x+way*104} 240 {x+way*70} 420 {x+way*92} 600H{x-way*6}Z", CORAL, 9,
                                 by=(0, -12)) + stroke(f"M{x+way*34} 84C{x+way*42} 260 {x+way*24} 420 {x+way*34} 570"
                                                       f"M{x+way*66} 84C{x+way*74} 240 {x+way*48} 420 {x+way*62} 570",
                                                       7, SHADE[CORAL])
    rail = stroke("M26 54H614", 36) + stroke("M26 54H614", 20, SUN)
    mat = solid(oval(320, 606, 230, 40), TEAL, 9, by=(0, -10))
    return back + mat + folds(48, 1) + folds(592, -1) + rail


def hologram():
    """Somebody, before the details arrive."""
    beam = box(20, 20, 380, 480, 170)
    lines = "".join(stroke(f"M0 {y}H420", 12, "#7FF2E6") for y in range(30, 520, 34))
    return clipped(beam, flat("M0 0H420V520H0Z", "#BFFBF4") + lines) + flat(beam, "none", 10, WHITE)


# --- the television -----------------------------------------------------------------------------------------------------
SCREEN = (74, 190, 700, 460)


def television():
    """Two pencils catch the signal. Sometimes they only catch flies."""
    aerial = "".join(group(desk.pencil(desk.Pen(4)), x, 78, 1.5, turn) for x, turn in ((420, 146), (580, 214)))
    feet = "".join(flat(f"M{x} 690h70l-16 60h-38Z", WOOD, 9) for x in (190, 740))
    body = solid(box(12, 132, 976, 576, 90), WOOD, 10, by=(0, -26))
    glass = flat(box(*(v + d for v, d in zip(SCREEN, (-22, -22, 44, 44))), 76), CREAM, 9)
    screen = flat(box(*SCREEN, 60), "#3C2463", 9) + stroke("M112 300Q116 236 180 230", 14, "#6B4E9E")
    knob = lambda y, turn: solid(oval(888, y, 46), SUN, 8, by=(-5, -7)) + group(stroke("M0 0V-26", 9), 888, y, 1, turn)
    speaker = stroke("".join(f"M848 {y}H928" for y in (480, 512, 544, 576, 608)), 10)
    return aerial + feet + body + glass + screen + knob(256, 40) + knob(376, -60) + speaker


def snow():
    """No signal, seen from near."""
    chance, (_, _, width, height) = random.Random(3), SCREEN
    flakes = "".join(flat(box(x + chance.randint(-8, 8), y, chance.choice((14, 24, 40)), 11, 5),
                          chance.choice(("#D5E6EE", "#9B80EE", "#6B4E9E")))
                     for y in range(16, height - 16, 25) for x in range(20, width - 40, 46))
    return clipped(box(6, 6, width - 12, height - 12, 56), flat(f"M0 0H{width}V{height}H0Z", "#4B2F7A") + flakes)


def sprites():
    yield picture("Shops/Cubicle", cubicle(), 640, 660)
    yield picture("Shops/Hologram", hologram(), 420, 520)
    yield picture("Shops/Television", television(), 1000, 760)
    yield picture("Shops/Snow", snow(), 700, 460)
    yield picture("Shops/Salesman", salesman(), 720, 720)
    yield picture("Shops/Counter", counter(), 1000, 340)
    yield picture("Shops/Shelves", shop(), 2400, 1080)
