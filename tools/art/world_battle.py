"""Where battles take place: a backdrop a land, what drifts across it, and the bottle caps that the two stand on.

Drawn on the battle screen's own canvas, 1920 x 1080, with 240 more on each side for wide screens.
"""
import math, random
from dataclasses import dataclass

import sale
from base import *
from lands.arena import fan
from lands.land import star_shape
from sprite import Sprite
from world_lands import LANDS
from world_sets import chambers_emblem, chambers_window, garage_door, garage_window, tool_board
from world_upright import upright

FOLDER = "UI/Campaign/Battle/BackgroundSprites"
MARGIN, WIDTH, HEIGHT = 240, 2400, 1080
DRIFT = 680  # how far down things drift
LINE = 6


@dataclass(frozen=True)
class Scene:
    land: str
    sky: tuple[str, str]  # from the top to the horizon
    far: str  # hills, or the back wall's skirting
    behind: str = ""  # drawn between the sky and the hills
    drift: str = ""  # the overlay: 1200 wide, goes on with itself
    clouds: str = ""  # the same, but passes behind everything except the sky
    rain: str = ""  # falls all the way down: goes on with itself below, too
    lights: str = ""  # sun, moon and stars
    plants: tuple[str, ...] = ("Tree1", "Tree2", "Tree3")


def sky(colors):
    return (
        f'<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{colors[0]}"/>'
        f'<stop offset="1" stop-color="{colors[1]}"/></linearGradient>'
        + flat(f"M{-MARGIN} 0H{WIDTH-MARGIN}V560H{-MARGIN}Z", "url(#sky)")
    )


def cloud(x, y, size, color=WHITE):
    puff = "M-90 20C-120 20 -120 -18 -86 -20C-84 -58 -30 -66 -14 -38C8 -64 58 -52 58 -16C96 -20 100 20 70 20Z"
    return group(flat(puff, color), x, y, size)


def clouds(color=WHITE):
    return cloud(250, 120, 1.1, color) + cloud(640, 70, 0.7, color) + cloud(960, 180, 0.85, color)


def scattered(shapes, count=26, low=DRIFT - 30, turns=360):
    """Small things in the air, the same on every run. With turns=1 all point the same way."""
    dice, out = random.Random(7), ""
    for i in range(count):
        x, y = dice.randrange(30, 1170), dice.randrange(30, low)
        out += group(shapes[i % len(shapes)], x, y, dice.uniform(0.7, 1.3), turn=dice.randrange(turns))
    return out


def hills(color):
    return flat(
        (
            f"M{-MARGIN} 400C-100 340 0 350 100 380C260 330 420 350 620 400C900 320 1200 330 1420 392"
            f"C1620 340 1800 350 2160 396V720H{-MARGIN}Z"
        ),
        color,
    )


def ground(color):
    return flat(
        (
            f"M{-MARGIN} 452C-60 440 120 462 260 452C560 436 700 470 840 446C1180 410 1500 470 1920 444"
            f"Q2060 436 2160 448V1080H{-MARGIN}Z"
        ),
        color,
    )


def wall(color, skirting):
    """Indoors there are no hills."""
    return flat(f"M{-MARGIN} 420H2160V470H{-MARGIN}Z", skirting) + stroke(f"M{-MARGIN} 420H2160", 5, color)


PLACES = ((-150, 462, 1.1), (70, 470, 1.2), (700, 450, 0.9), (800, 462, 1.15), (900, 452, 0.7), (1130, 440, 0.8),
          (1210, 452, 1.05), (1865, 452, 1.1), (2030, 462, 0.9))  # fmt: skip
STREWN = (
    (-120, 620),
    (80, 560),
    (120, 700),
    (960, 690),
    (985, 545),
    (1120, 640),
    (1780, 560),
    (1850, 660),
    (2050, 590),
)


def scenery(scene):
    """Everything below the sky."""
    land = LANDS[scene.land]
    plants = "".join(
        group(land.props[scene.plants[i % len(scene.plants)]], x, y, s) for i, (x, y, s) in enumerate(PLACES)
    )
    fence = group(land.props["Fence"], 960, 470) + group(land.props["Fence"], 1060, 470)
    decals = "".join(group(land.decals[(i * 3) % 8], x, y, 1.5) for i, (x, y) in enumerate(STREWN))
    return scene.behind + hills(scene.far) + ground(land.tones[0]) + plants + fence + decals


def backdrop(scene):
    return sky(scene.sky) + scene.lights + scenery(scene)


def stripes(light, dark, drawing=""):
    """Calm diagonals, for where there is no land."""
    lines = "".join(f"M{x} 0H{x+120}L{x-480} 1080H{x-600}Z" for x in range(-MARGIN, 2900, 240))
    return flat(f"M{-MARGIN} 0H2160V1080H{-MARGIN}Z", light) + flat(lines, dark) + drawing


def stadium():
    """Sold out. The front row paid in coupons."""
    colors = (CORAL, SUN, TEAL, PINK, LEAF, VIOLET, SKY)
    row = lambda y, first, s: "".join(
        group(fan(0, 0, colors[(first + i * 3) % 7], first + i), -215 + i * 104 + (first % 2) * 50, y, s)
        for i in range(24)
    )
    bank = lambda y, c: solid(f"M{-MARGIN-20} {y}H2180V{y+70}H{-MARGIN-20}Z", c, LINE, by=(0, -12))
    banner = "".join(
        flat(f"M{x} 40Q{x+40} 62 {x+80} 40L{x+40} 104Z", colors[i % 7], LINE)
        for i, x in enumerate(range(-240, 2160, 80))
    )
    land = LANDS["Arena"]
    sand = flat(f"M{-MARGIN} 470H2160V1080H{-MARGIN}Z", land.tones[0])
    ring = flat(oval(960, 640, 1060, 210), land.tones[1]) + flat(oval(960, 640, 980, 180), land.tones[0])
    return (
        flat(f"M{-MARGIN} 0H2160V480H{-MARGIN}Z", "#5A3FB0") + banner + row(214, 0, 1.5) + bank(214, VIOLET)
        + row(312, 1, 1.7) + bank(312, CORAL) + row(420, 2, 1.9) + bank(416, TEAL) + sand + ring
    )  # fmt: skip


def lobby():
    """Chambers, lobby, corridor: floor, wall and things along it."""
    land = LANDS["Arena"]
    panels = "".join(f"M{x} 60H{x+200}V360H{x}Z" for x in range(-220, 2160, 240))
    things = "".join(
        group(land.props[("Trophy", "Pennants", "Drum")[i % 3]], x, y + 20, s) for i, (x, y, s) in enumerate(PLACES)
    )
    return (
        flat(f"M{-MARGIN} 0H2160V470H{-MARGIN}Z", "#7B5CD6") + flat(panels, "#8A6DE0") + wall(SHADE[VIOLET], CREAM)
        + flat(f"M{-MARGIN} 462H2160V1080H{-MARGIN}Z", land.tones[0]) + things
    )  # fmt: skip


def boards(tones, seam):
    """A wooden floor that runs away from us. Planks end where they like."""
    edge = lambda x, y: 960 + (x - 960) * (0.8 + 1.8 * (y - 466) / 614)
    xs = range(-560, 2600, 120)
    planks = "".join(f"M{edge(x, 466):.0f} 466H{edge(x+120, 466):.0f}L{edge(x+120, 1080):.0f} 1080H{edge(x, 1080):.0f}Z"
                     for x in xs[::2])
    ends = "".join(f"M{edge(x, y):.0f} {y}H{edge(x+120, y):.0f}"
                   for i, x in enumerate(xs) for y in (500 + i * 37 % 90, 640 + i * 53 % 140, 860 + i * 71 % 200))
    return flat(f"M{-MARGIN} 466H2160V1080H{-MARGIN}Z", tones[0]) + flat(planks, tones[1]) + stroke(ends, 5, seam)


def garage():
    """No car, so there is room for a fight. The door stays shut: the neighbours have opinions."""
    land = LANDS["Garage"]
    stripes = "".join(f"M{x} 0h60V420h-60Z" for x in range(-MARGIN, 2160, 120))
    ticks = "".join(f"M{x} 422v{18 if x % 100 else 30}" for x in range(-MARGIN, 2160, 20))
    on_wall = ((garage_window(), 120, 520, 1.7), (garage_door(), 830, 470, 1.62), (tool_board(), 1800, 530, 1.7))
    along = (("Shelf", -130, 1.5), ("Tyres", 360, 1.1), ("Cabinet", 1150, 1.25), ("Workbench", 1950, 1.4))
    return (
        flat(f"M{-MARGIN} 0H2160V470H{-MARGIN}Z", "#8CC4DF") + flat(stripes, "#7FB8D6") + wall(INK, SUN)
        + stroke(ticks, 4) + boards(land.tones, "#CF9358") + stroke(f"M{-MARGIN} 466H2160", 6)
        + "".join(group(drawing, x, y, s) for drawing, x, y, s in on_wall)
        + "".join(group(land.props[name], x, 486, s) for name, x, s in along)
    )  # fmt: skip


def chambers():
    """Six chairs with a good view. The carpet has heard the verdict before."""
    land = LANDS["Chambers"]
    stars = "".join(star_shape(13, x, y + i % 2 * 60) for i, x in enumerate(range(-200, 2160, 90)) for y in (70, 190))
    windows = "".join(group(chambers_window(), x, 452, 1.55) for x in (60, 330, 1590, 1860))
    seats = "".join(group(land.props["Seat"], x, 470, 1.1) for x in (640, 760, 880, 1040, 1160, 1280))
    along = (("Column", -110, 1.75), ("Banner", 195, 1.5), ("Column", 470, 1.75), ("Column", 1450, 1.75),
             ("Banner", 1725, 1.5), ("Column", 2030, 1.75))
    runner = "M700 470H1220L1700 1080H220Z"
    return (
        flat(f"M{-MARGIN} 0H2160V470H{-MARGIN}Z", "#8A6DE0") + flat(stars, "#9D84EA")
        + flat(f"M{-MARGIN} 380H2160V470H{-MARGIN}Z", WOOD) + stroke(f"M{-MARGIN} 380H2160", 6)
        + windows + group(chambers_emblem(), 960, 410, 1.5) + boards(land.tones, "#BC8A59")
        + stroke(f"M{-MARGIN} 466H2160", 6) + flat(runner, land.patch[0])
        + stroke("M700 470L220 1080M1220 470L1700 1080", 12, land.patch[1])
        + seats + "".join(group(land.props[name], x, 492, s) for name, x, s in along)
    )  # fmt: skip


def auction():
    """Quenna's stage. Whoever loses goes to the highest bidder, but nobody bids."""
    beam = lambda a: f"L{960 + math.cos(a) * 1400:.0f} {470 - math.sin(a) * 1400:.0f}"
    beams = "".join(f"M960 470{beam(i * math.pi / 9)}{beam((i + .5) * math.pi / 9)}Z" for i in range(9))
    stars = "".join(star_shape(r, x, y) for x, y, r in ((330, 270, 26), (560, 330, 18), (720, 190, 20), (1240, 230, 24), (1600, 300, 20)))
    drapes = "".join(solid(f"M{x} -20H{x+410}V486H{x}Z", CORAL, 8, by=(0, -14), extra=sale.folds(x, 410, -20, 486, 11, 5))
                     for x in (-MARGIN - 20, 1770))
    return (
        flat(f"M{-MARGIN} 0H2160V470H{-MARGIN}Z", "#6B3FA6") + flat(beams, "#7648B2") + flat(stars, "#8E62C8")
        + boards(("#D9A066", "#D0955B"), "#B47A45") + stroke(f"M{-MARGIN} 466H2160", 6) + drapes
        + group(sale.desk_of_hers(), 774, 196, 0.62) + group(sale.garland(), -MARGIN, -76)
    )  # fmt: skip


def morning():
    """The sun comes up with a yawn."""
    rays = "".join(f"M1014 270L{1014 + math.cos(a) * 1500:.0f} {270 - math.sin(a) * 900:.0f}"
                   f"L{1014 + math.cos(a + .11) * 1500:.0f} {270 - math.sin(a + .11) * 900:.0f}Z"
                   for a in (i * math.pi / 14 + .06 for i in range(14)))
    disc = flat(oval(1014, 258, 108), "#FFE79A") + stroke("M972 236q14 12 28 0M1030 236q14 12 28 0", 7, "#E8B44A")
    yawn = flat(oval(1016, 274, 13, 17), "#E8B44A")
    return flat(rays, "#FFF6D8", more=' opacity=".45"') + disc + yawn


def hub():
    """The town's roofs, seen over the hedge."""
    roof = lambda x, w, h, c: flat(f"M{x} 440V{440-h}L{x+w/2} {440-h-w*.34}L{x+w} {440-h}V440Z", c)
    return "".join(
        roof(x, w, h, c)
        for x, w, h, c in (
            (-220, 180, 90, "#C9BBE6"), (-60, 140, 130, "#BFD9F0"), (240, 210, 110, "#F3C3CC"),
            (430, 150, 150, "#C9BBE6"),             (990, 170, 120, "#BFD9F0"), (1140, 130, 160, "#F3C3CC"),
            (1580, 200, 130, "#C9BBE6"), (1900, 190, 110, "#F3C3CC"))
    )  # fmt: skip


SCHOOL = (
    flat("M1440 420V262H1700V420Z", "#F7C9A0")
    + flat("M1424 262L1570 196L1716 262Z", "#EE9C8A")
    + flat("M1548 420V352H1592V420Z", "#D98A6A")
    + flat("".join(f"M{x} 286H{x+34}V324H{x}Z" for x in (1464, 1512, 1594, 1642)), "#FFF3D0")
)
MOON = flat("M1010 70A86 86 0 1 0 1060 196A70 70 0 0 1 1010 70Z", "#FFF2A6")
STARS = "".join(
    flat(star_shape(6 + i % 3 * 3, -200 + (i * 367) % 2340, 30 + (i * 131) % 300), "#FFF2A6") for i in range(26)
)
SEA = flat(f"M{-MARGIN} 330H2160V480H{-MARGIN}Z", "#5FD8DC") + stroke(
    "M300 372q20 -12 40 0t40 0M760 356q20 -12 40 0t40 0M1020 388q20 -12 40 0t40 0M1600 366q20 -12 40 0t40 0", 6, WHITE
)
SUN_DISC = flat(oval(1010, 130, 74), "#FFF0B0")
PIPES = (
    stroke(f"M{-MARGIN} 60H620Q660 60 660 100V300M900 0V110Q900 150 940 150H2160", 58, "#3E2E4C")
    + stroke(f"M{-MARGIN} 60H620Q660 60 660 100V300M900 0V110Q900 150 940 150H2160", 44, "#6A5575")
    + stroke(f"M{-MARGIN} 50H620", 8, "#8D7699")
)
LEAVES = [
    flat("M-16 2L0 -12L18 -2L4 12Z", CORAL) + stroke("M-14 2L16 -2", 2.6, "#C9452F"),
    flat("M-14 -8L12 -12L16 8L-10 12Z", "#FFE27A"),
    flat("M-12 -8L12 -4L4 12Z", "#E9773F"),
]
SCENES = {
    "Meadow": Scene("Meadow", ("#7FD3F2", "#E4F7E8"), "#A9E3B0", clouds=clouds()),
    "Tutorial": Scene("Meadow", ("#8FD0F5", "#FFF0CF"), "#BFE5A0", SCHOOL, clouds=clouds("#FFF8E8"),
                      lights=morning(), plants=("Tree2", "Tree1", "Bush")),
    "Beach": Scene("Beach", ("#74D2F5", "#FFF6D8"), "#F9DC96", SEA, clouds=clouds(), lights=SUN_DISC),
    "Night": Scene("Night", ("#1E1D4C", "#6A5FC0"), "#40418C", clouds=clouds("#4A4A9A"), lights=STARS + MOON),
    "Paper": Scene("Paper", ("#FFE0A8", "#FFF6E2"), "#F7CE8C", drift=scattered(LEAVES, 18)),
    "Snow": Scene("Snow", ("#A5D2F0", "#F4FAFE"), "#D3E6F4", drift=scattered([flat(oval(0, 0, 8), WHITE)], 34)),
    "Cave": Scene("Cave", ("#4A3A58", "#6E5979"), "#78638A", PIPES, scattered([flat(oval(0, 0, 4), "#9FF0DC")], 16)),
    "Candy": Scene("Candy", ("#BDE9FA", "#FFF0F6"), "#FFDCE8", clouds=clouds("#FFF0F6")),
    "Zenhold": Scene("Town", ("#8FD6F2", "#F3EEFA"), "#B9E39B", hub(), clouds=clouds(),
                     plants=("Tree1", "Tree2", "Clock")),
}


def landmark(land, name, x, size=0.9, y=452):
    return group(LANDS[land].props[name], x, y, size)


INK_SEA = flat(f"M{-MARGIN} 330H2160V480H{-MARGIN}Z", "#4A63D8") + stroke(
    "M300 372q20 -12 40 0t40 0M760 356q20 -12 40 0t40 0M1320 388q20 -12 40 0t40 0M1600 366q20 -12 40 0t40 0", 6, "#8FA2F0"
) + group(LANDS["Ink"].props["Boat"], 460, 400, 0.9) + group(LANDS["Ink"].props["Boat"], 1220, 380, 0.6)
PETALS = [flat("M-14 0C-12 -14 8 -15 15 -4C12 8 -7 12 -14 0Z", c) for c in ("#FFA8CB", "#FFC9DF")]
RAIN = [stroke("M0 -22L-3 22", 3.4, "#9FD0C8")]
DROPS = [flat(oval(0, 0, r), c) for r, c in ((11, CORAL), (8, SUN), (10, "#45C4E8"), (7, "#FF7FC0"))]
CURLS = [stroke("M-16 8C-20 -10 0 -18 8 -6C12 4 -2 8 -4 0", 7, c) for c in ("#F2B06A", "#E0934A")]
CRUMBS = [flat(oval(0, 0, 7, 5), c) for c in ("#FFFFFF", "#FF9EB4")]
# The worlds that players share.
SCENES |= {
    "MPDimension1": SCENES["Zenhold"],
    "MPDimension2": Scene("Ink", ("#9FC4FF", "#FFF3DC"), "#E8D3A8",
                          INK_SEA + landmark("Ink", "Lighthouse", 980, 0.86), clouds=clouds()),
    "MPDimension3": Scene("Peak", ("#FFC48A", "#F4E6F0"), "#A2A9C8",
                          flat("M560 480L900 96L1010 150L1110 70L1500 480Z", "#8F96B4")
                          + landmark("Peak", "Machine", 1010, 0.6, 236), scattered(CURLS, 26)),
    "MPDimension4": Scene("Dunes", ("#FF9F8A", "#FFE9C2"), "#F7B98A",
                          SUN_DISC + landmark("Dunes", "Pyramid", 1000, 0.95), scattered(CRUMBS, 26)),
    "MPDimension5": Scene("Panel", ("#FF9CC4", "#FFF3FA"), "#DCD8EA",
                          landmark("Panel", "Tower2", 430) + landmark("Panel", "Tower1", 1020)
                          + landmark("Panel", "Robot", 1300, 1.1) + landmark("Panel", "House", 1620), scattered(PETALS, 30)),
    "MPDimension6": Scene("Gutter", ("#1B3A38", "#3F6B5E"), "#35604F",
                          landmark("Gutter", "Drain", 980, 0.95), rain=scattered(RAIN, 60, turns=1)),
    "MPDimension7": Scene("Bramble", ("#8FD6F2", "#FFE9F6"), "#B79BEF",
                          landmark("Bramble", "Castle", 980, 0.82), scattered(DROPS, 22)),
}
CONFETTI = [flat("M-8 -5H8V5H-8Z", c) for c in (CORAL, TEAL, SUN, VIOLET, PINK)]


def whole(content, height=HEIGHT):
    return document(content, WIDTH, height, -MARGIN, 0)


def stage(color, top):
    """A bottle cap, liner side up. Its middle is the feet of whoever stands on it."""
    rx, ry, k, low = 280, 78, 15, 42
    rim = lambda a, e: (math.cos(a) * (rx + e), math.sin(a) * (ry + e * 0.3))
    d = ""
    for i in range(k + 1):  # the crimped skirt along the front half
        p, q = rim(math.pi * i / k, 8), rim(math.pi * (i - 0.5) / k, 34)
        d += f"Q{n(q[0])} {n(q[1]+low+10)} " if i else "M"
        d += f"{n(p[0])} {n(p[1]+(low if 0 < i < k else 0))}"
    skirt = solid(d + f"A{rx+8} {ry+3} 0 0 1 {rx+8} 0Z", color, 8, by=(0, -14))
    shade = flat(oval(0, low + 16, rx * 1.08, ry * 1.02), INK, more=' opacity=".2"')
    return shade + skirt + solid(oval(0, 0, rx, ry), top[0], 8, top[1], (0, -10))


# --- the time that is left for a move ---------------------------------------------------------------------------------
def stopwatch():
    """A stopwatch in four layers: the dial fills between its body and its face, and the hand spins above them."""
    x, y, r = 74, 88, 46
    ears = (solid("M22 44L16 22L42 26Z", SUN, 6, SHADE[SUN], (-2, -3))
            + solid("M126 44L132 22L106 26Z", SUN, 6, SHADE[SUN], (-2, -3)))
    knob = solid(box(58, 6, 32, 26, 10), CORAL, 6, SHADE[CORAL], (0, -6))
    yield "Body", ears + knob + solid(oval(x, y, 62, 61), SUN, 8, SHADE[SUN], (-5, -8)) + flat(oval(x, y, r), CREAM, 6)
    yield "Dial", flat(oval(x, y, r - 3), CORAL)
    yield "Face", flat(oval(58, 82, 5, 6), INK) + flat(oval(90, 82, 5, 6), INK) + stroke("M64 104Q74 98 84 104", 5)
    yield "Hand", stroke(f"M{x} {y}V52", 7) + flat(oval(x, y, 7), INK)


def sprites():
    for layer, drawing in stopwatch():
        yield Sprite("resources", f"UI/Multiplayer/MPBattle/Sprites/Timer{layer}", document(drawing, 148, 176), (148, 176))
    yield Sprite("resources", "UI/Campaign/Battle/Shadow", document(flat(oval(145, 32, 145, 32), INK, more=' opacity=".22"'), 290, 64), (290, 64))
    drawings = {name: (backdrop(scene), scene.drift + scene.clouds) for name, scene in SCENES.items()}
    tops = {name: LANDS[scene.land].patch for name, scene in SCENES.items()}
    for name, scene in SCENES.items():
        if scene.clouds:
            size = (WIDTH, HEIGHT // 2)
            yield Sprite("resources", f"{FOLDER}/{name}/InFrontOfClouds", whole(scenery(scene), size[1]), size,
                         bleeds=True)
        if scene.rain:
            yield Sprite("resources", f"{FOLDER}/{name}/Rain", document(scene.rain, 1200, DRIFT, 0, 0), (1200, DRIFT))
    drawings["Tournament"] = stadium(), scattered(CONFETTI, 30, 420)
    drawings["Garage"] = garage(), ""
    drawings["Chambers"] = chambers(), ""
    drawings["TournamentLobby"] = lobby(), ""
    drawings["Quenna"] = auction(), scattered(CONFETTI, 20, 420)
    drawings["Default"] = stripes("#FCEBC8", "#F8E2B6"), scattered([flat(star_shape(12), "#FFF6E2")], 14)
    for name, (picture, drift) in drawings.items():
        yield Sprite("resources", f"{FOLDER}/{name}/Background", whole(picture), (WIDTH, HEIGHT), bleeds=True)
        yield Sprite("resources", f"{FOLDER}/{name}/Overlay", document(drift, 1200, DRIFT, 0, 0), (1200, DRIFT))
        for side, color in (("Player", CORAL), ("Enemy", TEAL)):
            drawing = stage(color, tops.get(name, (CREAM, SHADE[CREAM])))
            yield upright(f"{FOLDER}/{name}/Stage{side}", drawing, "resources", 100)
