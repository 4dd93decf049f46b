"""What makes a reward feel like one, and the scene in which a beaten player is taken home."""
import math, random

from base import *
from icons import star_path
from kit import picture

RAINBOW = (CORAL, SUN, LEAF, TEAL, SKY, VIOLET, PINK)
DIVISIONS = ((STEEL, 10), (LEAF, 12), (VIOLET, 16), (SUN, 20))   # colour and points of what shines behind a Kibbo


def at(turn, distance, x=0, y=0):
    return x + distance * math.cos(turn), y + distance * math.sin(turn)


def wedges(count, reach, color, x, y):
    """Every second piece of a cake."""
    d = ""
    for i in range(count):
        a, b = (at(math.tau * (i + half) / count, reach, x, y) for half in (-.25, .25))
        d += f"M{n(float(x))} {n(float(y))}L{n(a[0])} {n(a[1])}L{n(b[0])} {n(b[1])}Z"
    return flat(d, color)


def burst():
    """Everything that one shouts with, thrown at once."""
    chance, s = random.Random(4), ""
    for i in range(28):
        turn = math.tau * i / 28
        (x1, y1), (x2, y2) = at(turn, 118 + 16 * (i % 2), 256, 256), at(turn, 176 + 26 * (i % 3), 256, 256)
        s += stroke(f"M{n(x1)} {n(y1)}L{n(x2)} {n(y2)}", 13, RAINBOW[i % 7])
    for i in range(21):
        x, y = at(math.tau * (i + .5) / 21, chance.randint(196, 238), 256, 256)
        color = RAINBOW[(i * 3) % 7]
        s += flat(star_path(x, y, 15), color) if i % 3 == 0 else flat(oval(x, y, 7 + i % 3 * 2), color)
    return s


def shine(color, points):
    """A scalloped sticker with a second one on it, the livelier the rarer."""
    def ring(outer, inner, turn=0.0):
        spots = []
        for i in range(points * 2):
            spots.append(at(math.tau * i / points / 2 + turn, inner if i % 2 else outer, 320, 320))
        return curve(spots)
    return (flat(ring(308, 262), INK) + flat(ring(298, 252), SHADE[color]) + flat(ring(262, 226, math.pi / points), color)
            + wedges(points, 214, "#FFFFFF44", 320, 320))


def road():
    """The way home, by night."""
    hills = flat(curve([(0, 190, 1), (300, 90), (720, 150), (1100, 60), (1560, 160), (2000, 80), (2400, 190, 1),
                        (2400, 700, 1), (0, 700, 1)]), "#3A2A5C")
    ground = flat("M0 250H2400V700H0Z", "#4C3A73") + stroke("M-20 250H2420", 8)
    lines = "".join(flat(box(x, 420, 130, 26, 12), "#7C69A8") for x in range(40, 2400, 240))
    pencils = "".join(group(flat("M-14 0V-120L0 -158L14 -120V0Z", "#2E2049") + flat("M-6 -138L0 -158L6 -138Z", "#57437F"),
                            x, 252, size) for x, size in ((180, 1), (330, .7), (900, 1.2), (1490, .8), (1700, 1.1), (2230, 1)))
    return hills + pencils + ground + lines


def stretcher():
    """Two rulers, a sheet of squared paper and four bottle caps."""
    wheels = "".join(solid(oval(x, 118, 30), SUN, 7, by=(-5, -7)) + flat(oval(x, 118, 8), INK) for x in (120, 440))
    sheet = solid("M40 40Q280 92 520 40L510 84Q280 128 50 84Z", CREAM, 7, by=(0, -12))
    return wheels + sheet + solid(box(4, 66, 552, 24, 10), WOOD, 7, by=(0, -7))


def sprites():
    yield picture("Reward/Sunburst", wedges(16, 760, WHITE, 700, 700), 1400, 1400, bleeds=True)
    yield picture("Reward/Burst", burst(), 512, 512)
    for number, look in enumerate(DIVISIONS, 1):
        yield picture(f"Reward/Division{number}", shine(*look), 640, 640)
    yield picture("BlackedOut/Road", road(), 2400, 700, bleeds=True)
    yield picture("BlackedOut/Stretcher", stretcher(), 560, 152)
