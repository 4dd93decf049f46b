"""Inside the shops: the salesman behind his counter, the swap shop, the television, and the capsule machines."""
import math, random

import desk
from base import *
from kit import picture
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
    stripes = "".join(flat(f"M{x} 0h80v1080h-80Z", "#A5DCF0") for x in range(0, 2400, 160))
    rows = flat("M0 0H2400V1080H0Z", "#93CFE9") + stripes
    for i, y in enumerate((230, 500, 770, 1040)):
        goods = chance.sample(GOODS, 15)
        if i == 1:
            goods[6] = None
        rows += shelf(y, chance, goods)
    return rows + group(figure("KibboTadpull", 1.2), 1038, 500, .5) + tag(1076, 412, 14)


def swapped():
    """Each thing stands beside what it was swapped for. Somebody isn't sure about the apple. Tiles, with a calm wall."""
    pairs = ((desk.crisps, desk.watch), (desk.lolly, desk.glue), (desk.dice, desk.juice),
             (desk.apple, None), (desk.lunchbox, desk.candle), (desk.bottle, desk.whistle),
             (desk.battery, desk.candy), (desk.milk, desk.bell), (desk.can, desk.cap))
    goods, boards = "", ""
    for i, pair in enumerate(pairs):
        x, y = i % 3 * 320, i // 3 * 300 + 244
        for side, thing in zip((-1, 1), pair):
            drawing = group(thing(desk.Pen(4.5)), 0, -66, 1.25) if thing else group(figure("KibboTadpull", 1), 0, 2, .42)
            goods += group(drawing, x + 160 + side * 76, y)
        boards += flat(box(x + 4, y, 312, 24, 10), "#FBD0AC") + flat(box(x + 120, y + 34, 80, 44, 12), "#FBD0AC")
        boards += stroke(f"M{x+138} {y+50}H{x+182}L{x+172} {y+42}M{x+182} {y+64}H{x+138}L{x+148} {y+72}", 6, "#D99A6C")
    stripes = "".join(flat(f"M{x} 0h160v900h-160Z", "#EFAF85") for x in range(0, 960, 320))
    return flat("M0 0H960V900H0Z", "#F3B68E") + stripes + group(goods, more=' opacity=".42"') + boards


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


# --- the capsule machines -----------------------------------------------------------------------------------------------
MACHINES = (("Small", CORAL), ("Medium", TEAL), ("Large", VIOLET), ("Empty", GREY))


def machine(color):
    """460 by 690. In the dome capsules tumble; the plate, the price and the crank go on the body."""
    dome = solid(oval(230, 184, 174, 172), "#BDE9F7", 9, "#8FCDE6", (-10, -12))
    cap = solid("M150 26Q230 -8 310 26L298 52Q230 34 162 52Z", color, 8, by=(-4, -8)) + flat(oval(230, 12, 12, 9), SUN, 7)
    collar = solid("M54 304H406L424 356H36Z", SUN, 9, by=(0, -14))
    body = solid("M40 346H420L444 650Q230 676 16 650Z", color, 9, by=(-12, -18))
    feet = "".join(flat(f"M{x} 648h78l-10 34h-58Z", NIGHT, 7) for x in (54, 328))
    slot = solid(box(64, 540, 214, 92, 30), NIGHT, 0, by=(0, 0))
    return feet + dome + cap + body + collar + slot + stroke("M64 392Q58 440 54 500", 12, WHITE)


def crank():
    """Turns by itself now and then, to practise."""
    grip = solid(box(8, 42, 104, 36, 16), CREAM, 8, by=(0, -6))
    return solid(oval(60, 60, 50), SUN, 8, by=(-5, -7)) + grip


def glass():
    """What the dome reflects."""
    return (stroke("M62 168Q70 84 146 54", 20, "#FFFFFFCC") + stroke("M60 212Q60 222 62 232", 20, "#FFFFFFCC")
            + stroke("M296 262Q278 288 250 302", 12, "#FFFFFF88"))


def popping(name, color, x, y, scale=1, turn=0):
    """Somebody looks out of an open capsule, to see who drew whom."""
    pen = desk.Pen(4.2)
    cup = pen.body("M-58 -8Q0 12 58 -8C60 42 34 70 0 70C-34 70 -60 42 -58 -8Z", color) + pen.shine("M-42 18Q-40 36 -28 46")
    lid = group(pen.body("M0 -56C30 -56 58 -32 58 -6Q0 10 -58 -6C-58 -32 -30 -56 0 -56Z", "#BDE9F7"), 84, 18, .8, 64)
    return group(lid + group(figure(name, 1.3), 0, 26, .36) + cup, x, y, scale, turn)


GUESTS = (("KibboRubbit", SUN, 800, 196, 1.25, -6), ("KibboSnippet", TEAL, 1010, 210, 1.3, 5),
          ("KibboTadpull", LEAF, 1222, 196, 1.25, -4), ("KibboMarbean", VIOLET, 1440, 206, 1.35, 4),
          ("KibboScruffy", CORAL, 1660, 200, 1.25, -5))


def banner():
    """When there is no news: those who are in there anyway."""
    frame, rays = box(6, 6, 1828, 288, 60), ""
    for i in range(22):
        a, b = i * math.pi / 11, i * math.pi / 11 + .14
        rays += f"M1230 200L{n(1230+math.cos(a)*1600)} {n(200+math.sin(a)*1600)}L{n(1230+math.cos(b)*1600)} {n(200+math.sin(b)*1600)}Z"
    wall = flat("M0 0H1840V300H0Z", VIOLET) + flat(rays, "#8869DE") + "".join(popping(*guest) for guest in GUESTS)
    return clipped(frame, wall) + flat(frame, "none", 10)


def floor():
    """Tiles, and the line behind which one waits."""
    squares = "".join(f"M{x} {y}h80v80h-80Z" for x in range(0, 320, 80) for y in range(40, 200, 80) if (x + y - 40) // 80 % 2)
    return flat("M0 20H320V200H0Z", "#CDBDF5") + flat(squares, "#B9A5EC") + flat("M-10 4H330V36H-10Z", SUN, 8)


def queue():
    """From up there one sees who is next."""
    return (group(figure("KibboStapling", 1.1), 206, 232, .56) + group(figure("KibboTadpull", 1.1), 196, 372, .66)
            + group(figure("KibboChalklet", 1.1), 204, 560, .78))


def sprites():
    for name, color in MACHINES:
        yield picture("Shops/Machine" + name, machine(color), 460, 690)
    yield picture("Shops/MachineGlass", glass(), 348, 344)
    yield picture("Shops/Crank", crank(), 120, 120)
    yield picture("Shops/CapsuleBanner", banner(), 1840, 300)
    yield picture("Shops/Floor", floor(), 320, 200, bleeds=True)
    yield picture("Shops/Queue", queue(), 400, 580)
    yield picture("Shops/Cubicle", cubicle(), 640, 660)
    yield picture("Shops/Hologram", hologram(), 420, 520)
    yield picture("Shops/Television", television(), 1000, 760)
    yield picture("Shops/Snow", snow(), 700, 460)
    yield picture("Shops/Salesman", salesman(), 720, 720)
    yield picture("Shops/Counter", counter(), 1000, 340)
    yield picture("Shops/SwapShelves", swapped(), 960, 900, bleeds=True)
    yield picture("Shops/Shelves", shop(), 2400, 1080, bleeds=True)
