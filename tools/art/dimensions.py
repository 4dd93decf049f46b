"""The seven worlds one shares with other players: their maps, and the pictures of the screen where one chooses.

Maps are drawn after the worlds' own templates and centred on the icons' layer: 0, 0 is the middle of both.
"""
import json, math, pathlib, random
from xml.etree import ElementTree

from base import *
from desk import large
from icons import ICONS
from kit import plate
from sprite import Sprite
from world_lands import LANDS

READS = "assets/world/Multiplayer/Dimensions/*.xml"
READS = "server/config/events.json"
LOOKS = ("Town", "Ink", "Peak", "Dunes", "Panel", "Gutter", "Bramble")
# What a map shows: its lowest and highest cell. Where that lies: top, bottom, the top edge's left and right end, the
# bottom edge's.
CELLS = ((0, 1, 72, 88), (3, 12, 59, 73), (22, 6, 97, 68), (4, 2, 58, 75), (5, 7, 80, 67), (13, 9, 103, 76),
         (5, 4, 98, 85))
CORNERS = ((330, -260, -320, 370, -400, 450), (290, -190, -350, 310, -420, 370), (240, -170, -360, 360, -430, 430),
           (300, -250, -300, 300, -340, 340), (330, -215, -460, 360, -600, 440), (380, -250, -500, 460, -650, 650),
           (350, -260, -290, 310, -370, 450))
MAP = (1600, 1000)
SIGNS = {"MPPortal": ("Portal", VIOLET), "MPHealingCenter": ("Heal", CORAL), "MPStorage": ("Deck", LILAC),
         "MPKibboLab": ("Lab", TEAL), "MPSalesmanZorvs": ("Shop", SUN), "MPArenaKiosk": ("Battle", CORAL),
         "MPTradeKiosk": ("Trade", LEAF), "MPCraftTable": ("Craft", WOOD), "MPGachaMachine": ("Capsule", PINK)}


def picture(name, content, w, h, **more):
    return Sprite("resources", "UI/Multiplayer/" + name, document(content, w, h), (w, h), **more)


def standing(land):
    """What may stand about in small: no fences, no lights."""
    kinds = ("Tree", "Bush", "Rock", "Clock", "Fountain")
    return [drawing for name, drawing in land.props.items() if name.startswith(kinds)]


# --- maps -------------------------------------------------------------------------------------------------------------
class Template:
    """A world as its template has it: rows of letters, the nearest first, and where one can go for what."""

    def __init__(self, number):
        file = pathlib.Path(__file__).parents[2] / f"assets/world/Multiplayer/Dimensions/MPDimension{number + 1}.xml"
        root = ElementTree.parse(file).getroot()
        self.rows = root.find(".//SegmentMap").get("rows").split()[::-1]
        place = lambda node: tuple(float(v) for v in node.get("pos").split()[::2])
        self.signs = [(node.get("name"), *place(node)) for node in root.iter("Use") if node.get("name") in SIGNS]
        props = [*root.find("Object[@name='Props']"), *root.findall("Object[@name='AnimeCity']/*")]
        self.houses = [(part.get("asset") or part.get("template").split("/")[-1], *place(node)) for node in props
                       for part in (node if node.find("WorldSprite") is None else node.find("WorldSprite"),)]

    def at(self, x, z):
        return self.rows[z][x] if 0 <= z < len(self.rows) and 0 <= x < len(self.rows[z]) else "^"

    def outlines(self, letters, window):
        """Lines round all cells of these letters inside the window, as closed rings of corners."""
        x0, z0, x1, z1 = window
        inside = lambda x, z: x0 <= x <= x1 and z0 <= z <= z1 and self.at(x, z) in letters
        ways = {}
        for z in range(z0, z1 + 1):
            for x in range(x0, x1 + 1):
                if not inside(x, z):
                    continue
                for a, b, beyond in (((x, z), (x + 1, z), (x, z - 1)), ((x + 1, z), (x + 1, z + 1), (x + 1, z)),
                                     ((x + 1, z + 1), (x, z + 1), (x, z + 1)), ((x, z + 1), (x, z), (x - 1, z))):
                    if not inside(*beyond):
                        ways.setdefault(a, []).append(b)
        while ways:
            start = here = next(iter(ways))
            ring = []
            while here in ways:
                there = ways[here].pop()
                if not ways[here]:
                    del ways[here]
                ring.append(((here[0] + there[0]) / 2, (here[1] + there[1]) / 2))
                here = there
            yield ring


def place_on_map(number, x, z):
    """Where a cell lies on it."""
    (top, low, left, right, low_left, low_right), (x0, z0, x1, z1) = CORNERS[number], CELLS[number]
    u, v = (x - x0) / (x1 - x0), (z - z0) / (z1 - z0)
    a, b = low_left + (left - low_left) * v, low_right + (right - low_right) * v
    return MAP[0] / 2 + a + (b - a) * u, MAP[1] / 2 - (low + (top - low) * v + 200 * v * (1 - v))


def hideouts(number):
    """The cells where a roaming Kibbo may be."""
    config = json.loads((pathlib.Path(__file__).parents[2] / "server/config/events.json").read_text())
    return next(each["cells"] for each in config["roaming"]["hideouts"] if each["world_id"] == str(number + 1))


def world_map(number, roaming):
    """Seen from above at a slant, as if it lay on the desk. `roaming` shows where Kibbos leave their footprints."""
    land, template, window = LANDS[LOOKS[number]], Template(number), CELLS[number]
    (x0, z0, x1, z1), chance = window, random.Random(number)
    at = lambda x, z: place_on_map(number, x, z)

    area = lambda letters: "".join(curve([at(*p) for p in ring]) for ring in template.outlines(letters, window))
    layer = lambda letters, fill, line=0, ink=INK: flat(area(letters), fill, line, ink, ' fill-rule="evenodd"')
    m = 1.6
    middle = (x0 + x1) / 2, (z0 + z1) / 2
    edge = curve([at(*p) for p in ((x0 - m, z0 - m), (middle[0], z0 - 2 * m), (x1 + m, z0 - m), (x1 + 2 * m, middle[1]),
                                   (x1 + m, z1 + m), (middle[0], z1 + 2 * m), (x0 - m, z1 + m), (x0 - 2 * m, middle[1]))])
    is_island = "~" == template.at(x0, z0)
    inside = layer(".,=iw*TBRL-|#" if is_island else ".,=iw*TBRL-|~", land.tones[0], 5, land.rim)
    inside += layer(",", land.patch[0]) + layer("=i", land.path[0], 2, land.path[1])
    inside += "" if is_island else layer("~", land.water[0], 5, land.water[1])
    tufts = [(x, z) for z in range(z0, z1) for x in range(x0, x1) if template.at(x, z) == "w" and (x + z) % 2]
    blades = stroke("M-5 0L-7 -9M0 0V-12M5 0L7 -9", 3.4, CORAL if LOOKS[number] == "Panel" else SHADE[LEAF])
    inside += "".join(group(blades, *at(x + .5, z + .5)) for x, z in tufts)
    if roaming:
        pad = oval(0, 4, 7, 6) + oval(-9, -5, 3.5, 4) + oval(0, -9, 3.5, 4) + oval(9, -5, 3.5, 4)
        for x, z in hideouts(number):
            steps = [(x + 2.4 * i, z + (1.4 if i % 2 else -.4), 30 * (-1) ** i + 60) for i in (-1, 0, 1)]
            inside += "".join(group(flat(pad, CORAL), *at(*step), 1, turn) for *step, turn in steps)

    # Far things first: the woods, houses, and a sign wherever there is something to do.
    trees = [drawing for name, drawing in land.props.items() if name.startswith("Tree")]
    things = [(z, group(chance.choice(trees), *at(x + .5, z + .5), .17))
              for z in range(z0 + 1, z1, 3) for x in range(x0 + 3 + z % 2, x1, 4)
              if all(template.at(x + i, z + j) == "^" for i in (-1, 0, 1) for j in (-1, 0, 1, 2))]
    for asset, x, z in template.houses:
        drawing = land.props.get(asset.removeprefix(LOOKS[number]))
        if drawing and x0 <= x <= x1 and z0 <= z <= z1:
            things.append((z, group(drawing, *at(x, z), .2)))
    for name, x, z in template.signs:
        icon, color = SIGNS[name]
        sign = (solid(oval(0, -26, 25), color, 5, by=(-3, -4)) + flat("M-8 -4H8L0 8Z", color, 4)
                + group(large(ICONS[icon], .58), 0, -26))
        things.append((z - .5, group(sign, *at(x, z), .92)))
    above = "".join(drawing for _, drawing in sorted(things, key=lambda thing: -thing[0]))
    ground = land.water[0] if is_island else land.rim
    return group(flat(edge, land.cliff[0], 14), 0, 22) + solid(edge, ground, 9, ground, (0, 0), inside) + above


# --- choosing a world -------------------------------------------------------------------------------------------------
def marble(number, r=74):
    """A world as one sees it from far away: small, round, and always turning."""
    land, things = LANDS[LOOKS[number]], standing(LANDS[LOOKS[number]])
    sea = curve([(-r, 10), (-28, -8), (28, 26), (r, 0), (r, r), (0, r + 20), (-r, r)])
    ground = solid(oval(0, 0, r), land.tones[0], 8, land.rim, (-8, -12), flat(sea, land.water[0], 7, land.rim))
    around = "".join(group(group(things[i % len(things)], 0, 6 - r, .27), turn=72 * i - 20) for i in range(5))
    return group(around + ground + stroke("M-54 -12Q-50 -34 -34 -44", 8, WHITE), 128, 128, 0.84)


def porthole(view):
    return clipped(oval(320, 320, 300), view) + stroke(oval(320, 320, 300), 12)


def view(number):
    """Through the porthole."""
    land, chance = LANDS[LOOKS[number]], random.Random(number + 20)
    skies = {"Gutter": "#24433F", "Dunes": "#FFE3B8", "Panel": "#FFDDEB", "Bramble": "#D9F0FF"}
    sky = skies.get(LOOKS[number], "#BDE9F7")
    hills = flat("M0 300C120 220 260 250 360 290S560 230 640 280V640H0Z", land.rim)
    hills += flat("M0 360C160 300 300 380 420 340S580 330 640 350V640H0Z", land.tones[0])
    road = flat("M270 350C320 420 180 500 220 640H440C400 520 380 430 320 346Z", land.path[0])
    spots = ((90, 380, 1), (200, 372, .8), (450, 376, .9), (560, 390, 1.1), (70, 540, 1.5), (540, 560, 1.6))
    things = "".join(group(chance.choice(standing(land)), x, y, size) for x, y, size in spots)
    return porthole(flat("M0 0H640V640H0Z", sky) + hills + road + things)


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


def space():
    """What one sees through the porthole before there is a world."""
    dice = random.Random(3)
    place = lambda: dice.randrange(50, 590)
    stars = "".join(oval(place(), place(), dice.choice((2.4, 3.4, 5))) for _ in range(70))
    return porthole(flat("M0 0H640V640H0Z", NIGHT) + flat(stars, CREAM))


def rush(frame):
    """Falling towards it, in six frames."""
    lines, colors = "", (CREAM, SUN, SKY, PINK, VIOLET)
    for i in range(30):
        near = 40 + (i * 53 + frame * 46) % 250
        a = i * math.tau / 30
        at = lambda r: f"{n(320 + math.cos(a) * r)} {n(320 + math.sin(a) * r)}"
        lines += stroke(f"M{at(near)}L{at(min(296, near * 1.5))}", 3 + near / 26, colors[i % 5])
    return flat(oval(320, 320, 300), "#3A2568", 12) + lines + flat(oval(320, 320, 14 + frame * 13), CREAM)


def sprites():
    for number in range(7):
        folder, land = f"Sprites/MPDimension{number + 1}/", LANDS[LOOKS[number]]
        yield picture(f"MPWorldMap/{folder}Background", world_map(number, False), *MAP)
        yield picture(f"MPWorldMap/{folder}Background_MM", world_map(number, True), *MAP)
        yield picture(f"MPWorldSelect/{folder}Icon", marble(number), 256, 256)
        yield picture(f"MPWorldSelect/{folder}WindowView", view(number), 640, 640)
        haze = (f'<radialGradient id="haze"><stop offset=".6" stop-color="{land.rim}" stop-opacity="0"/>'
                f'<stop offset="1" stop-color="{land.rim}" stop-opacity=".85"/></radialGradient>')
        yield picture(f"MPWorldSelect/{folder}Overlay", haze + flat(oval(128, 128, 119), "url(#haze)"), 256, 256)
        title = plate(0, 0, 176, 120, land.tones[0], 36, 10, shade=land.rim)
        yield picture(f"MPWorldSelect/{folder}TitleBox", title, 176, 120, border=(60, 54, 60, 54))
    yield picture("MPWorldSelect/Sprites/Ring", ring(), 720, 720)
    yield picture("MPWorldSelect/Sprites/Tunnel", tunnel(), 512, 512)
    yield picture("MPWorldSelect/Sprites/Space", space(), 640, 640)
    for frame in range(6):
        yield picture(f"MPWorldSelect/Sprites/Rush{frame + 1}", rush(frame), 640, 640)
    yield picture("MPWorldSelect/Sprites/Portal", group(large(ICONS["Portal"], 2.7), 100, 100), 200, 200)
