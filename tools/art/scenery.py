"""The game's logo, the layers of its title scene (put together in UI/Shared/MainMenu/NightHill), the icon of the app,
and large things that stand beside a menu.
"""
import math, random, re

import creatures
import desk
from base import *
from cast import PEOPLE
from icons import star, star_path
from kit import picture
from lands.land import flower
from puppet import Puppet
from wardrobe import Person
from world_lands import LANDS
from world_things import crate

LETTERS = (   # strokes, width, colour, how much lower, how far turned, light
    ("M152 58C126 22 46 18 32 100C22 186 140 204 152 122H104", 188, CORAL, 0, -6, "M42 66Q54 44 76 38"),
    ("M34 34V168H108", 136, SUN, 12, 4, "M24 40V70"),
    ("M26 102V168", 66, LEAF, -4, -3, "M18 96V110"),
    ("M30 168V44L88 126L146 44V168", 182, TEAL, 8, 2, "M20 52V80"),
    (oval(84, 104, 46, 50), 176, VIOLET, -6, 5, "M28 66Q38 46 56 38"),
    ("M34 168V42H78A36 36 0 0 1 78 114H36M80 116L118 168", 156, CORAL, 10, -4, "M24 50V80"),
    ("M24 168L82 38L140 168M52 134H112", 160, SUN, 0, 6, "M64 52L54 76"))


def eye(x, y, r, look):
    px, py = x + look * r * .3, y + r * .06
    lights = flat(oval(px - r * .2, py - r * .28, r * .2), WHITE) + flat(oval(px + r * .2, py + r * .28, r * .1), WHITE)
    return flat(oval(x, y, r * .9, r), WHITE, 7) + flat(oval(px, py, r * .58, r * .68), INK) + lights


def logo():
    """Seven fat stickers on one cut-out rim. The O is somebody, and the dot is a glimmer."""
    rim, letters, at = "", "", 0
    for i, (d, width, color, low, turn, light) in enumerate(LETTERS):
        face = stroke(d, 78) + stroke(d, 56, SHADE[color]) + group(stroke(d, 46, color), -3, -5)
        rim += group(stroke(d, 110, CREAM), at, low, 1, turn)
        if i == 2:
            rim += group(flat(star_path(26, 22, 40), CREAM, 40, CREAM), at, low, 1, turn)
            face += star(26, 22, 37, SUN, 11)
        if i == 4:
            face += flat(oval(84, 104, 74, 78), SHADE[color]) + flat(oval(81, 99, 70, 73), color)
            face += eye(56, 92, 30, .2) + eye(112, 92, 30, -.2)
            face += flat("M62 138Q84 146 108 136Q104 166 84 166Q66 164 62 138Z", "#7A2438", 7)
        if i == 6:
            face += flat("M82 92L91 110H73Z", INK, 8)
        letters += group(face + stroke(light, 11, WHITE), at, low, 1, turn)
        at += width
    return rim + letters


def figure(name, weight=1.2, pose="front", extra=()):
    """A Kibbo or a person within other drawings, feet at 0, 0, on the paper's scale."""
    looks = PEOPLE.get(name)
    if extra: looks = {**looks, "parts": [*looks["parts"], *extra]}
    drawn = Person(looks, pose) if looks else Puppet(dict(creatures.species())[name], pose, weight=weight)
    svg = drawn.s.svg((0, 0, 512, 512))
    inside = svg[svg.index(">") + 1:svg.rindex("</svg>")]
    return group(re.sub(r'(id="|url\(#)', rf"\g<1>{name}", inside), -256, -452)


# --- title scene ------------------------------------------------------------------------------------------------------
def sky():
    fade = ('<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#241536"/>'
            '<stop offset=".6" stop-color="#5A3FB0"/><stop offset="1" stop-color="#FF9EC4"/></linearGradient>')
    s, chance = fade + flat("M0 0H2400V1080H0Z", "url(#sky)"), random.Random(11)
    for i in range(110):
        x, y = chance.randint(20, 2380), chance.randint(20, 760)
        light = star_path(x, y, chance.choice((7, 9, 13))) if i % 3 == 0 else oval(x, y, chance.choice((2.5, 4)))
        s += flat(light, CREAM)
    return s


def moon(x, y, r):
    """It has to get up early."""
    s = (f'<radialGradient id="halo"><stop offset=".55" stop-color="{CREAM}" stop-opacity=".55"/>'
         f'<stop offset="1" stop-color="{CREAM}" stop-opacity="0"/></radialGradient>')
    s += flat(oval(x, y, r * 1.8), "url(#halo)") + solid(oval(x, y, r), "#FFE9A8", 9, SUN, (-12, -12))
    s += "".join(flat(oval(x + a * r, y + b * r, c * r, c * r * .8), "#F7D27A")
                 for a, b, c in ((.55, -.1, .14), (-.62, .36, .12), (.3, .66, .1)))
    lids = f"q{n(r*.17)} {n(r*.17)} {n(r*.34)} 0"
    s += stroke(f"M{n(x-r*.5)} {n(y+r*.02)}{lids}M{n(x+r*.1)} {n(y+r*.02)}{lids}", 9)
    s += flat(oval(x - r * .02, y + r * .38, r * .1, r * .12), "#7A2438", 7)
    at = lambda a, b: f"{n(x + r * a)} {n(y + r * b)}"
    cap = (f"M{at(-.9, -.44)}C{at(-.5, -1.5)} {at(1.3, -1.7)} {at(1.62, .1)}"
           f"C{at(1.3, -.5)} {at(1.1, -.7)} {at(.88, -.46)}C{at(.3, -.78)} {at(-.3, -.74)} {at(-.9, -.44)}Z")
    slants = ((-.5, -.3), (.2, .3), (.85, .8), (1.6, 1.1))
    bands = "".join(stroke(f"M{at(a, -1.6)}L{at(b, -.3)}", 20, CREAM) for a, b in slants)
    bobble = solid(star_path(x + r * 1.62, y + r * .1, r * .26), SUN, 8, by=(-4, -5))
    return s + solid(cap, TEAL, 9, by=(-8, -12), extra=bands) + bobble


TREES = ((1, -43, 1.5), (2, -25, 1.35), (1, 27, 1.2), (2, 10, 1.5))       # kind, degrees from the top, size
CROWD = (("KibboTadpull", -34, .62), ("KibboScruffy", -17.5, .66), ("KibboStapling", 33, .62),
         ("KibboMarbean", 18.5, .66), ("AvatarZorvDefault", -3.5, .62), ("KibboRubbit", 7, .56))
FLOWERS = ((470, 860, WHITE), (250, 930, CORAL), (600, 1020, CORAL), (760, 860, WHITE), (1080, 1000, WHITE),
           (700, 960, WHITE))


def planet():
    """A small one, but everybody fits on it."""
    cx, cy, r = 640, 1560, 800

    def on(drawing, angle, scale):
        a = math.radians(angle)
        return group(drawing, cx + math.sin(a) * (r - 4), cy - math.cos(a) * (r - 4), scale, angle)

    plants = LANDS["Meadow"].props
    tree = lambda kind: plants[f"Tree{kind}"].split("/>", 1)[1]     # without its shadow
    path = stroke(f"M{cx-260} {cy-r+350}C{cx-60} {cy-r+250} {cx-110} {cy-r+150} {cx+10} {cy-r-30}", 64, "#F6DDA6")
    ground = solid(oval(cx, cy, r), "#97DE74", 10, "#6DBB52", (0, -26), path)
    s = "".join(on(tree(kind), angle, size) for kind, angle, size in TREES) + ground
    s += group(pond(), cx + 150, cy - r + 190)
    s += "".join(on(figure(name, 1.35), angle, size) for name, angle, size in CROWD)
    s += "".join(group(flower(color), x, y, 1.9) for x, y, color in FLOWERS)
    return s + group(crate(), 360, 960, 1.1) + group(plants["Bush"], 190, 1040, 1.2)


def pond():
    """With a paper boat: somebody's homework has left the harbour."""
    boat = (solid("M-52 -24L0 -16L52 -26L34 6Q0 14 -34 6Z", WHITE, 5, "#B9D3E6", (-4, -8))
            + solid("M-26 -20L0 -62L26 -22L0 -16Z", WHITE, 5, "#B9D3E6", (-6, -4)) + stroke("M0 -62V-16", 4))
    shore = curve([(0, 0), (130, -26), (250, 10), (220, 80), (90, 96), (-20, 60)])
    return solid(shore, SKY, 8, by=(0, 14)) + group(boat, 100, 36, 1.1)


# --- loading and the app ----------------------------------------------------------------------------------------------


def app_icon():
    at = lambda a: f"{n(256 + math.sin(a) * 460)} {n(300 - math.cos(a) * 460)}"
    rays = "".join(f"M256 300L{at(i * math.pi / 7)}L{at(i * math.pi / 7 + .2)}Z" for i in range(14))
    somebody = group(figure("KibboTadpull", .75), 236, 490, 1.3)
    return flat("M0 0H512V512H0Z", VIOLET) + flat(rays, "#8869DE") + somebody + star(420, 100, 58, SUN, 14)


SPLASH = {   # who made it: words, colour, and the thing they are proud of
    "StudioLogo": ("The Glimora Desk", TEAL, desk.pencil), "NGWLogo": ("NGW", CORAL, desk.can),
    "FWKLogo": ("FWK", VIOLET, desk.stapler), "HXQLogo": ("HXQ", SUN, desk.candle)}


def credit(words, color, thing):
    size = 84 if len(words) > 3 else 170
    blob = curve([(-150, 10), (-90, -110), (40, -130), (150, -50), (130, 90), (0, 130), (-110, 110)])
    mark = flat(blob, color, 11) + group(thing(desk.Pen(6)), scale=1.7)
    return group(mark, 400, 150) + text(400, 360 + size * .34, words, size, CREAM, "middle", size * .26)


def backpack():
    """Everything fits. Somebody lives in the side pocket."""
    handle = "M196 108Q196 34 256 34Q316 34 316 108"
    loop = stroke(handle, 34) + stroke(handle, 16, WOOD)
    ruler = (solid("M352 150L384 28L428 40L396 162Z", SUN, 10, by=(-8, 0))
             + stroke("M380 66l16 4M373 92l16 4M366 118l16 4", 6))
    pencil = (flat("M110 170L84 62L122 52L150 160Z", CORAL, 10) + flat("M84 62L92 22L122 52Z", CREAM, 10)
              + flat("M90 36L92 22L103 33Z", INK))
    body = solid(curve([(110, 150), (160, 96), (256, 82), (352, 96), (402, 150), (424, 300), (410, 440), (340, 474),
                        (172, 474), (102, 440), (88, 300)]), WOOD, 12, by=(-16, -20))
    lid = "M100 190Q104 92 256 84Q408 92 412 190Q414 262 256 270Q98 262 100 190Z"
    flap = solid(lid, "#E0A468", 11, WOOD, (-8, -14))
    pocket = solid(box(148, 306, 216, 134, 40), SUN, 11, by=(-8, -12)) + stroke("M172 344H340", 8)
    face = eye(222, 384, 21, .2) + eye(288, 384, 21, -.2) + stroke("M244 414Q255 424 267 414", 8)
    buckle = solid(box(228, 236, 56, 62, 16), STEEL, 10, by=(-5, -6)) + stroke("M256 254V280", 8)
    pins = star(166, 190, 27, CORAL, 8) + flat(oval(340, 184, 21), TEAL, 8) + stroke("M331 184l7 8l13 -15", 6, CREAM)
    return (ruler + pencil + loop + body + pocket + face + flap + buckle + pins
            + stroke("M140 160Q150 128 186 116", 12, CREAM))


def notebook():
    """Promises, in writing. One is already done."""
    sheet = box(-150, -196, 300, 392, 34)
    page = lambda turn, fill: group(solid(sheet, fill, 12, by=(-12, -14)), 256, 262, 1, turn)
    lines = "".join(stroke(f"M-46 {y}H{w}", 13, c) for y, w, c in
                    ((-98, 104, INK), (-24, 78, INK), (50, 100, INK), (124, 40, "#BBAD9B")))
    boxes = "".join(solid(box(-116, y - 22, 44, 44, 11), WHITE, 8, by=(-3, -4)) for y in (-98, -24, 50, 124))
    tick = stroke("M-112 -100L-96 -82L-62 -128", 22) + stroke("M-112 -100L-96 -82L-62 -128", 10, LEAF)
    rings = "".join(stroke(f"M{x} -172V-216", 20) + stroke(f"M{x} -172V-216", 8, STEEL) for x in range(-108, 120, 54))
    pencil = group(flat("M-18 -130H18V90H-18Z", SUN, 11) + flat("M-18 90L0 138L18 90Z", CREAM, 11)
                   + flat("M-6 122L0 138L6 122Z", INK)
                   + flat("M-18 -130V-160Q0 -176 18 -160V-130Z", PINK, 11), 408, 336, 1, 24)
    return page(7, VIOLET) + page(-4, CREAM) + group(lines + boxes + tick + rings, 256, 262, 1, -4) + pencil


def ruled_paper():
    """A page of the exercise book, to be laid as tiles: one line each."""
    return flat("M0 0H64V64H0Z", CREAM) + stroke("M0 62H64", 4, "#CFE0EC")


def binding():
    """One ring of the wire that holds the page, to be laid side by side."""
    return flat(oval(36, 62, 10), INK) + stroke("M36 60V16", 20) + stroke("M36 58V18", 8, STEEL)


ALBUM = ("KibboDefault", "KibboSnippet", "KibboTadpull", "KibboRubbit",
         "KibboBaby", "KibboNotelet", "KibboGraduowl", "KibboFlamingeo")


def album(missing=()):
    cover = solid(box(14, 40, 612, 452, 40), CORAL, 12, by=(-8, -14))
    pages = (solid("M320 66Q200 26 44 56V444Q200 420 320 462Z", CREAM, 10, by=(-10, -10))
             + solid("M320 66Q440 26 596 56V444Q440 420 320 462Z", CREAM, 10, by=(-10, -10)))
    slots = ""
    for i, name in enumerate(ALBUM):
        x, y = (118, 246, 394, 522)[i % 4], (154, 338)[i // 4]
        slot = box(-54, -76, 108, 152, 22)
        if i not in missing:
            turn = (-5, 4, 0, 6)[i % 4]
            sticker = flat(slot, (SKY, SUN, LEAF, PINK)[(i + i // 4) % 4], 8) + group(figure(name, 2), 0, 58, .25)
            slots += group(sticker, x, y, 1, turn)
        else:
            dashes = stroke(slot, 6, "#C9A972", ' stroke-dasharray="16 13"')
            slots += group(flat(slot, SHADE[CREAM]) + dashes + text(0, 22, "?", 64, "#C9A972", "middle"), x, y)
    return cover + pages + stroke("M320 66V462", 8) + slots


def double(is_real):
    """One of them is the player. The other one has thought of everything."""
    disguise = () if is_real else ({"is": "mustache", "u": -.34, "w": .5, "h": .19},)
    robin = group(figure("AvatarZorvDefault", extra=disguise), 0, 0, .96)
    shadow = flat(oval(180, 440, 104, 18), INK, more=' opacity=".18"')
    turned = f'<g transform="scale({-1 if is_real else 1} 1)">{robin}</g>'
    return shadow + group(turned, 180, 440)


def sprites():
    for name, look in SPLASH.items():
        yield picture("Splash/" + name, credit(*look), 800, 460)
    yield picture("Logo", group(logo(), 60, 56), 1180, 300)
    yield picture("Scenery/TitleSky", sky(), 2400, 1080)
    yield picture("Scenery/TitleMoon", moon(190, 200, 104), 400, 400)
    yield picture("Scenery/TitlePlanet", group(planet(), 240, -330), 1740, 750, bleeds=True)
    yield picture("Scenery/TitleStar", star(24, 24, 20, CREAM, 0), 48, 48)
    yield picture("Scenery/Backpack", backpack(), 512, 512)
    yield picture("Scenery/DoubleLeft", double(True), 360, 470)
    yield picture("Scenery/DoubleRight", double(False), 360, 470)
    yield picture("Scenery/Album", album(missing=(2, 4, 5, 7)), 640, 512)   # these still run around
    yield picture("Scenery/AlbumFull", album(), 640, 512)
    yield picture("Scenery/Notebook", notebook(), 512, 512)
    yield picture("Scenery/RuledPaper", ruled_paper(), 64, 64, bleeds=True)
    yield picture("Scenery/Binding", binding(), 72, 84)
    yield picture("AppIcon", app_icon(), 512, 512, bleeds=True)
