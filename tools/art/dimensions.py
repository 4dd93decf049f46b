"""The seven worlds one shares with other players: their maps, and the pictures of the screen where one chooses.

Maps are centred on the icons' layer: 0, 0 is the middle of both. Each world looks like one of the lands.
"""
import math, random

from base import *
from desk import large
from icons import ICONS
from kit import fading, plate
from sprite import Sprite
from world_lands import LANDS

LOOKS = ("Meadow", "Beach", "Snow", "Candy", "Town", "Paper", "Cave")
# Where a map's corners lie: top, bottom, the top edge's left and right end, the bottom edge's.
CORNERS = ((330, -260, -320, 370, -400, 450), (290, -190, -350, 310, -420, 370), (240, -170, -360, 360, -430, 430),
           (300, -250, -300, 300, -340, 340), (330, -215, -460, 360, -600, 440), (380, -250, -500, 460, -650, 650),
           (350, -260, -290, 310, -370, 450))
MAP = (1600, 1000)


PLACES = ((.05, .95), (.2, .75), (.3, .98), (.78, .92), (.93, .9), (.86, .6), (.97, .48), (.06, .5), (.2, .1),
          (.05, .12), (.3, .22), (.58, .08), (.97, .04), (.25, .5), (.72, .7))      # where things stand on a map


def picture(name, content, w, h, **more):
    return Sprite("resources", "UI/Multiplayer/" + name, document(content, w, h), (w, h), **more)


def standing(land):
    """What may stand about in small: no fences, no lights."""
    kinds = ("Tree", "Bush", "Rock", "Clock", "Fountain")
    return [drawing for name, drawing in land.props.items() if name.startswith(kinds)]


# --- maps -------------------------------------------------------------------------------------------------------------
def world_map(number, roaming):
    """Seen from above at a slant, as if it lay on the desk. `roaming` shows where Kibbos have walked about."""
    land, (top, low, left, right, low_left, low_right) = LANDS[LOOKS[number]], CORNERS[number]
    chance, (w, h) = random.Random(number), MAP

    def at(u, v):
        """A place on the map, both from 0 to 1, the second one away from us."""
        a, b = low_left + (left - low_left) * v, low_right + (right - low_right) * v
        return w / 2 + a + (b - a) * u, h / 2 - (low + (top - low) * v + 200 * v * (1 - v))

    def patch(u, v, wide, deep):
        ends = [at(u + x * wide, v + y * deep) for x, y in ((0, 0), (1, 0), (1, 1), (0, 1))]
        return "M" + "L".join(f"{n(x)} {n(y)}" for x, y in ends) + "Z"

    coast = ((-.05, -.05), (.5, -.07), (1.05, -.04), (1.08, .5), (1.05, 1.04), (.5, 1.08), (-.04, 1.05), (-.08, .5))
    meadow = curve([at(u, v) for u, v in ((.1, .62), (.3, .6), (.34, .82), (.14, .9))])
    squares = "".join(patch(x / 12, y / 10, 1 / 12, .1) for x in range(-1, 13) for y in range(-1, 11) if (x + y) % 2)
    road = curve([at(-.1, .3), at(.2, .36), at(.45, .55), at(.7, .5), at(1.1, .72)], False)
    lane = curve([at(.42, -.1), at(.46, .2), at(.45, .55), at(.62, .8), at(.6, 1.1)], False)
    lake = curve([at(u, v) for u, v in ((.66, .1), (.86, .08), (.95, .22), (.84, .36), (.68, .3))])
    inside = flat(squares, land.tones[1]) + flat(meadow, land.patch[0])
    inside += stroke(road + lane, 46, land.path[1]) + stroke(road + lane, 38, land.path[0])
    inside += flat(lake, land.water[0], 10, land.rim)
    if roaming:
        pad = oval(0, 4, 7, 6) + oval(-9, -5, 3.5, 4) + oval(0, -9, 3.5, 4) + oval(9, -5, 3.5, 4)
        steps = [(.12 + i * .07, .16 + .1 * math.sin(i * 1.3) + i * .05, 30 * (-1) ** i + 60) for i in range(12)]
        inside += "".join(group(flat(pad, CORAL), *at(u, v), 1, turn) for u, v, turn in steps)
    places = sorted(PLACES, key=lambda place: -place[1])
    things = "".join(group(chance.choice(standing(land)), *at(u, v), .62 + .12 * (1 - v)) for u, v in places)
    d = curve([at(u, v) for u, v in coast])
    return group(flat(d, land.cliff[0], 14), 0, 22) + solid(d, land.tones[0], 9, land.rim, (0, -12), inside) + things


# --- choosing a world -------------------------------------------------------------------------------------------------
def marble(number, r=74):
    """A world as one sees it from far away: small, round, and always turning."""
    land, things = LANDS[LOOKS[number]], standing(LANDS[LOOKS[number]])
    sea = curve([(-r, 10), (-28, -8), (28, 26), (r, 0), (r, r), (0, r + 20), (-r, r)])
    ground = solid(oval(0, 0, r), land.tones[0], 8, land.rim, (-8, -12), flat(sea, land.water[0], 7, land.rim))
    around = "".join(group(group(things[i % len(things)], 0, 6 - r, .27), turn=72 * i - 20) for i in range(5))
    return group(around + ground + stroke("M-54 -12Q-50 -34 -34 -44", 8, WHITE), 128, 128)


def view(number):
    """Through the porthole."""
    land, chance = LANDS[LOOKS[number]], random.Random(number + 20)
    sky = NIGHT if LOOKS[number] == "Cave" else "#BDE9F7"
    hills = flat("M0 300C120 220 260 250 360 290S560 230 640 280V640H0Z", land.rim)
    hills += flat("M0 360C160 300 300 380 420 340S580 330 640 350V640H0Z", land.tones[0])
    road = flat("M270 350C320 420 180 500 220 640H440C400 520 380 430 320 346Z", land.path[0])
    spots = ((90, 380, 1), (200, 372, .8), (450, 376, .9), (560, 390, 1.1), (70, 540, 1.5), (540, 560, 1.6))
    things = "".join(group(chance.choice(standing(land)), x, y, size) for x, y, size in spots)
    hole = f'<clipPath id="hole"><path d="{oval(320, 320, 300)}"/></clipPath>'
    inside = flat("M0 0H640V640H0Z", sky) + hills + road + things
    return hole + f'<g clip-path="url(#hole)">{inside}</g>' + stroke(oval(320, 320, 300), 12)


def ring():
    """The way there: a hole with a torn rim."""
    at = lambda a, r: f"{n(360 + math.sin(a) * r)} {n(360 - math.cos(a) * r)}"
    torn = "M" + "L".join(at(i * math.pi / 12, 352 if i % 2 else 318) for i in range(24)) + "Z"
    return flat(torn + oval(360, 360, 286), "#F6FBFF", 10, INK, ' fill-rule="evenodd"')


def tunnel():
    """A tile of 512 that rushes by."""
    streaks = ((40, 60, 150, VIOLET), (300, 110, 120, TEAL), (120, 200, 200, "#5A3FB0"),
               (330, 270, 130, CORAL), (60, 340, 110, SUN), (240, 420, 190, VIOLET))
    lines = "".join(stroke(f"M{x} {y}h{long}", 12, color) for x, y, long, color in streaks)
    return flat("M0 0H512V512H0Z", NIGHT) + lines


def sprites():
    for number in range(7):
        folder, land = f"Sprites/MPDimension{number + 1}/", LANDS[LOOKS[number]]
        yield picture(f"MPWorldMap/{folder}Background", world_map(number, False), *MAP)
        yield picture(f"MPWorldMap/{folder}Background_MM", world_map(number, True), *MAP)
        yield picture(f"MPWorldSelect/{folder}Icon", marble(number), 256, 256)
        yield picture(f"MPWorldSelect/{folder}WindowView", view(number), 640, 640)
        glow = fading("glow", 128).replace("#fff", land.tones[0])
        yield picture(f"MPWorldSelect/{folder}Overlay", glow + flat("M0 0H256V256H0Z", "url(#glow)"), 256, 256)
        title = plate(0, 0, 176, 120, land.tones[0], 36, 10, shade=land.rim)
        yield picture(f"MPWorldSelect/{folder}TitleBox", title, 176, 120, border=(60, 54, 60, 54))
    yield picture("MPWorldSelect/Sprites/Ring", ring(), 720, 720)
    yield picture("MPWorldSelect/Sprites/Tunnel", tunnel(), 512, 512)
    yield picture("MPWorldSelect/Sprites/Portal", group(large(ICONS["Portal"], 2.7), 100, 100), 200, 200)
