"""Rooms of the stories and the tournament: walls that repeat every two cells, and what hangs on them."""
import math

from base import *
from lands.arena import fan
from lands.land import gleam, star_shape
from sprite import Sprite
from world_upright import L, PPU, shadow, upright

WALL = 270  # height


def wall(name, paper, skirting, pattern="", low=""):
    """Two cells of wall and a little more, so that the next piece goes on without a gap."""
    content = (
        flat(f"M-110 0V{-WALL}H110V0Z", paper[0]) + pattern
        + flat("M-110 0V-64H110V0Z", skirting[0]) + flat("M-110 0V-14H110V0Z", skirting[1]) + low
        + stroke("M-110 -64H110M-110 -2H110", L) + flat(f"M-110 {-WALL+2}H110V{-WALL+24}H-110Z", paper[1])
        + stroke(f"M-110 {-WALL+24}H110M-110 {-WALL+2}H110", L)
    )  # fmt: skip
    size = round(204 * PPU / 100), round(WALL * PPU / 100)
    return Sprite("world", name, document(content, 204, WALL, -102, -WALL), size, pivot=(0.5, 0), ppu=PPU, bleeds=True)


def ruled():
    """A skirting board that measures the room, two cells at a time."""
    ticks = "".join(f"M{x} -60v{(14, 26, 14, 14, 34)[i % 5]}" for i, x in enumerate(range(-92, 100, 16)))
    return (flat("M-110 -62H110V-8H-110Z", SUN) + flat("M-110 -16H110V-2H-110Z", SHADE[SUN]) + stroke(ticks, 3.4)
            + stroke("M-110 -64H110M-110 -2H110", L))


def garage_door():
    """Three cells wide. It opens, in theory."""
    rows = "".join(f"M-142 {y}H142" for y in range(-186, -10, 36))
    windows = "".join(flat(f"M{x} -176H{x+54}V-156H{x}Z", "#BFE0FA", 4) for x in (-126, -58, 10, 74))
    door = solid("M-146 0V-216H146V0Z", "#F4F7FB", L, "#C4CFDE", (-6, -8))
    return door + stroke(rows, 4, "#C4CFDE") + windows + stroke("M-24 -26H24", 15) + stroke("M-24 -26H24", 6, CORAL)


def garage_window():
    """The weather outside is a poster."""
    view = flat("M-70 -206H70V-106H-70Z", SKY) + flat("M-70 -130Q-20 -156 70 -124V-106H-70Z", LEAF)
    cloud = flat(oval(-26, -176, 17, 9) + oval(-10, -181, 14, 10), WHITE)
    frame = stroke("M-70 -206H70V-106H-70ZM0 -206V-106", 16) + stroke("M-70 -206H70V-106H-70ZM0 -206V-106", 7, CREAM)
    return view + cloud + frame + solid("M-84 -104H84V-92H-84Z", CREAM, L, by=(0, -4))


def tool_board():
    """Every tool has its outline. One outline has no tool."""
    board = solid("M-92 -212H92V-92H-92Z", "#E0B27A", L, "#B98448", (-5, -6))
    holes = "".join(oval(x, y, 2.2) for x in range(-78, 80, 26) for y in range(-198, -96, 24))
    saw = solid("M-74 -120L-70 -184H-40L-56 -120Z", STEEL, L, by=(-3, 0)) + stroke("M-72 -186H-38", 15)
    hammer = (
        stroke("M0 -112V-170", 15)
        + stroke("M0 -112V-170", 7, WOOD)
        + solid("M-24 -190H22V-168H-24Z", STEEL, L, by=(-3, -5))
    )
    missing = stroke("M46 -120V-168M36 -194a14 14 0 1 0 20 0", 5, "#B98448")
    return board + flat(holes, "#B98448") + saw + stroke("M-72 -186H-38", 6, CORAL) + hammer + missing


def chambers_window():
    """Tall, so that decisions look considered."""
    shape = "M-46 -76V-196Q-46 -244 0 -244Q46 -244 46 -196V-76Z"
    bars = "M0 -244V-76M-46 -190H46M-46 -132H46"
    frame = stroke(shape + bars, 15) + stroke(shape + bars, 6, SUN)
    return flat(shape, "#BFE6F7") + flat("M-46 -112Q0 -136 46 -104V-76H-46Z", LEAF) + frame


def chambers_emblem():
    """Strictly speaking, a sticker."""
    shield = "M-72 -226Q0 -250 72 -226Q80 -130 0 -84Q-80 -130 -72 -226Z"
    pencils = "".join(
        group(
            solid("M-11 106V-96L0 -124L11 -96V106Z", c, L, by=(-4, 0)) + flat("M-11 -96L0 -124L11 -96Z", "#F7D9A8", 4),
            0,
            -168,
            turn=t,
        )
        for c, t in ((CORAL, 52), (TEAL, -52))
    )
    return (
        pencils
        + solid(shield, VIOLET, L, by=(-7, -9))
        + flat(star_shape(38, 0, -166), SUN, L)
        + gleam("M-54 -206L-52 -176")
    )


def screen():
    """Hangs above the ring and shows who is winning: the one with more left."""
    frame = solid("M-150 -250H150V-104H-150Z", "#5C6076", L, "#434658", (0, -8))
    picture = (
        flat("M-134 -236H134V-122H-134Z", NIGHT, L)
        + flat("M-4 -236H134V-122H-24Z", SHADE[VIOLET])
        + stroke("M-4 -234L-24 -124", L)
    )
    faces = group(fan(0, 0, CORAL, 2), -78, -140, 1.5) + group(fan(0, 0, TEAL, 3), 74, -140, 1.5)
    poles = stroke("M-110 0V-104M110 0V-104", 17) + stroke("M-110 0V-104M110 0V-104", 8, STEEL)
    return shadow(130, 14) + poles + frame + picture + faces + flat(star_shape(25, -12, -180), SUN, L)


def ring(color=CORAL, line=SUN):
    """Lies on the arena's floor, eight cells wide: the largest bottle cap ever opened."""
    bumps = "".join(
        oval(400 + 356 * math.cos(i * math.tau / 36), 400 + 356 * math.sin(i * math.tau / 36), 33) for i in range(36)
    )
    rim = flat(bumps, color, 14) + flat(bumps, color) + flat(oval(400, 400, 356), color)
    middle = flat(oval(400, 400, 326), CREAM, 8) + flat(oval(400, 400, 200), line) + flat(oval(400, 400, 176), CREAM)
    return rim + middle + stroke("M74 400H224M576 400H726", 12, line) + flat(star_shape(96, 400, 408), line)


def sprites():
    stripes = "".join(f"M{x} {-WALL}h25V0h-25Z" for x in range(-100, 100, 50))
    stars = "".join(
        star_shape(9, x, y)
        for x, y in ((-50, -210), (50, -210), (0, -160), (-100, -160), (100, -160), (-50, -108), (50, -108))
    )
    yield wall("GarageWall", ("#8CC4DF", CREAM), (SUN, SHADE[SUN]), flat(stripes, "#7FB8D6"), ruled())
    yield wall("ChambersWall", ("#8A6DE0", SUN), (WOOD, SHADE[WOOD]), flat(stars, "#9D84EA"))
    yield wall("ArenaWall", ("#5A3FB0", CORAL), (TEAL, SHADE[TEAL]), stroke("M-50 -240V-64M50 -240V-64", 40, "#6549BD"))
    things = {
        "GarageDoor": garage_door(), "GarageWindow": garage_window(), "GarageTools": tool_board(),
        "ChambersWindow": chambers_window(), "ChambersEmblem": chambers_emblem(),
        "ArenaScreen": screen(),
    }  # fmt: skip
    for name, drawing in things.items():
        yield upright(name, drawing)
    yield Sprite("world", "ArenaRing", document(ring(), 804, 804, -2, -2), (804, 804), ppu=100)
