"""Buildings: one flat picture each, front below and roof above, as the game's camera sees them in the screen's middle.

Measures are in cells: 0, 0 is the middle of the front's lower edge, a building goes w wide, d deep and h high.
"""
import math, re

from base import *
from lands.land import flower, gleam, star_shape
from sprite import Sprite
from world_things import HEART
from world_upright import shadow, upright

PITCH, EYE = math.radians(52), (0, 20, -15)
NEAR = 20 * math.sin(PITCH) + 15 * math.cos(PITCH)
FEET = 100 * (15 * math.sin(PITCH) - 20 * math.cos(PITCH))
LINE = 5.2


def seen(x, z, up=0):
    """Where a point of the world lies in a drawing whose cells are 100 wide."""
    dy, dz = up - EYE[1], z - EYE[2]
    size = 100 * NEAR / (dz * math.cos(PITCH) - dy * math.sin(PITCH))
    return x * size, FEET - (dy * math.cos(PITCH) + dz * math.sin(PITCH)) * size


class Block:
    """A box to build with. Its points are given by (across from -1 to 1, depth from 0 to 1, height in cells)."""

    def __init__(self, w, d, h, x=0, z=0, up=0):
        self.w, self.d, self.h, self.x, self.z, self.up = w, d, h, x, z, up

    def at(self, u, v, up):
        return seen(self.x + u * self.w / 2, self.z + v * self.d, self.up + up)

    def path(self, *points):
        """A point with a fourth value bends the line towards it."""
        out, bend = "", ""
        for i, p in enumerate(points):
            a, b = self.at(*p[:3])
            if len(p) > 3:
                bend = f"Q{n(a)} {n(b)} "
                continue
            out, bend = out + (bend or ("L" if i else "M")) + f"{n(a)} {n(b)}", ""
        return out + "Z"

    def front(self, color, shade=None, extra=""):
        h = self.h
        return solid(self.path((-1, 0, 0), (-1, 0, h), (1, 0, h), (1, 0, 0)), color, LINE, shade, (0, -13), extra)

    def roof(self, color, shade=None, over=0.03, extra=""):
        h, a = self.h, 1 + over
        return solid(self.path((-a, 0, h), (-1, 1, h), (1, 1, h), (a, 0, h)), color, LINE, shade, (-5, -10), extra)

    def panel(self, left, right, low, high, color, line=LINE):
        return flat(self.path((left, 0, low), (left, 0, high), (right, 0, high), (right, 0, low)), color, line)

    def door(self, u=0, half=0.2, high=0.86):
        return self.panel(u - half, u + half, 0, high, NIGHT)

    def window(self, u, half=0.16, low=0.34, high=0.86):
        d = self.path((u - half, 0, low), (u - half, 0, high), (u + half, 0, high), (u + half, 0, low))
        return solid(d, "#FFE9A8", 4.4, SUN, (-4, 6))

    def badge(self, drawing, u=0, up=None, scale=1.0):
        """A round plate with a picture that says what the house is for."""
        x, y = self.at(u, 0, self.h if up is None else up)
        return group(
            solid(
                curve([(-34, 0), (-25, -25), (0, -35), (26, -24), (35, 2), (24, 26), (-2, 34), (-26, 24)]),
                CREAM,
                LINE,
                by=(-4, -6),
            )
            + drawing,
            x,
            y,
            scale,
        )


def emblems():
    """What hangs over the doors of the leaders' gyms, by name."""
    ring = flat(oval(0, 0, 22), SKY, 4.4) + flat(oval(0, 0, 9), CREAM, 4.4)
    crane = flat("M-26 10L-4 -2L-14 -24L10 -4L26 -16L14 14L-2 20Z", PINK, 4.4) + stroke("M-4 -2L14 14M10 -4L-2 20", 3.4)
    scissors = (
        stroke("M-8 6L20 -22M8 6L-20 -22", 7)
        + flat(oval(-12, 13, 9, 8) + oval(12, 13, 9, 8), TEAL, 4.4)
        + flat(oval(-12, 13, 3.4) + oval(12, 13, 3.4), CREAM)
    )
    needles = stroke("M-22 -20L12 20M22 -20L-12 20", 5) + flat(oval(0, 4, 17), PINK, 4.4)
    wool = needles + stroke("M-14 0Q0 -8 15 2M-13 9Q2 0 14 11", 3.4)
    brush = stroke("M-22 16Q-12 4 -2 14T20 8", 6, TEAL) + stroke("M-4 2L18 -24", 8, WOOD) + flat(oval(-6, 4, 8, 7), CORAL, 4.4)
    hat = flat("M0 -20L28 -6L0 8L-28 -6Z", VIOLET, 4.4) + stroke("M22 -4V14", 4) + flat("M-14 2V14Q0 22 14 14V2L0 8Z", VIOLET, 4.4)
    letter = flat("M-26 -17H26V17H-26Z", WHITE, 4.4) + stroke("M-26 -17L0 5L26 -17", 4.4) + flat(oval(0, 6, 6), CORAL, 3)
    moustache = flat("M0 -4C-8 -16 -24 -10 -30 8C-18 4 -8 12 0 4C8 12 18 4 30 8C24 -10 8 -16 0 -4Z", INK)
    dumbbell = stroke("M-14 0H14", 8) + flat("M-24 -13H-11V13H-24ZM11 -13H24V13H11Z", VIOLET, 4.4)
    return {
        "": (CORAL, "#FF8F7F", dumbbell),
        "Round": (SKY, "#B4E6F7", ring),
        "Folded": (PINK, "#FFC0DA", crane),
        "Barber": (TEAL, "#58D3C5", scissors),
        "Granny": (GREY, "#EBE2D3", wool),
        "Painter": (SUN, "#FFDC7D", brush),
        "School": (LEAF, "#97DE80", hat),
        "Post": (WOOD, "#DFAF79", letter),
        "Secret": (VIOLET, "#A48AEB", moustache),
    }


def gym(color, light, emblem):
    """A pencil sharpener: one goes in dull and comes out sharp."""
    b = Block(3.8, 1.35, 1.75)
    at, path, h = b.at, b.path, b.h
    top = solid(
        path((-1, 0, h), (-0.74, 0.5, h, 1), (-1, 1, h), (1, 1, h), (0.74, 0.5, h, 1), (1, 0, h)),
        light,
        LINE,
        color,
        (0, -8),
    )
    blade = solid(path((-0.6, 0.3, h), (-0.52, 0.84, h), (0.7, 0.84, h), (0.6, 0.3, h)), STEEL, 4.4, by=(-3, -8))
    x, y = at(0.06, 0.6, h)
    screw = flat(oval(x, y, 17, 13), SUN, 4.4) + stroke(f"M{n(x-9)} {n(y+3)}L{n(x+9)} {n(y-3)}", 4.4)
    x, y = at(0, 0, 0.48)
    hole = flat(oval(x, y, 50, 37), SHADE[color], LINE) + flat(oval(x, y + 5, 37, 27), NIGHT, 4.4)
    curl = solid(
        curve(
            [
                (-40, 4),
                (-52, -26),
                (-20, -48),
                (20, -40),
                (40, -12),
                (16, 6),
                (-4, -4),
                (6, -18),
                (-8, -22),
                (-20, -8),
                (-8, 8),
            ]
        ),
        "#F7D9A8",
        LINE,
        "#DDB07A",
        (-4, -7),
        stroke("M-50 -24Q-24 -52 22 -40", 14, SUN),
    )
    x, y = at(0.74, -0.02, 0)
    return (
        b.front(color)
        + top
        + blade
        + screw
        + hole
        + b.badge(emblem, up=h - 0.02)
        + group(curl, x, y - 2, 0.78)
    )


def shop():
    """A lunch box with an awning. The salesman lives on the crusts."""
    b = Block(2.8, 1.25, 1.55)
    (p, q), (r, s) = b.at(-0.36, 0.5, b.h), b.at(0.36, 0.5, b.h)
    handle = f"M{n(p)} {n(q)}C{n(p)} {n(q-34)} {n(r)} {n(s-34)} {n(r)} {n(s)}"
    coin = (
        flat(oval(0, 0, 27), SUN, LINE)
        + flat(oval(-8, -5, 3.4, 4.6) + oval(9, -5, 3.4, 4.6), INK)
        + stroke("M-8 7Q0 14 9 7", 4)
    )
    x, y = b.at(0, 0, b.h)
    return (
        b.front(TEAL)
        + b.window(-0.63, 0.2)
        + b.window(0.63, 0.2)
        + b.door(0, 0.25)
        + b.roof("#58D3C5", TEAL)
        + stroke(handle, 22)
        + stroke(handle, 12, CORAL)
        + awning(b, CORAL)
        + group(coin, x, y + 8)
    )


def awning(b, color, count=7, low=0.68):
    stripes = ""
    for i in range(count):
        left, right = -1.06 + i * 2.12 / count, -1.06 + (i + 1) * 2.12 / count
        p, q, m, o = b.at(left, 0, b.h), b.at(right, 0, b.h), b.at(right, -0.1, b.h * low), b.at(left, -0.1, b.h * low)
        stripes += flat(
            (
                f"M{n(p[0])} {n(p[1])}L{n(q[0])} {n(q[1])}L{n(m[0])} {n(m[1])}"
                f"Q{n((m[0]+o[0])/2)} {n(m[1]+18)} {n(o[0])} {n(o[1])}Z"
            ),
            CREAM if i % 2 else color,
            LINE,
        )
    return stripes


def healing_centre():
    """A first-aid tin. Everybody leaves with a plaster, needed or not."""
    b = Block(3.6, 1.4, 1.7)
    x, y = b.at(0, 0.52, b.h)
    plaster = lambda turn: group(
        solid(
            "M-78 -17H78Q92 -17 92 0Q92 17 78 17H-78Q-92 17 -92 0Q-92 -17 -78 -17Z",
            "#F7C79A",
            LINE,
            "#DDA06C",
            (-3, -5),
            flat("M-26 -20H26V20H-26Z", "#FFE7CC"),
        )
        + flat(oval(-58, -5, 2.6) + oval(-46, 5, 2.6) + oval(46, -5, 2.6) + oval(58, 5, 2.6), "#C98B52"),
        0,
        0,
        turn=turn,
    )
    cross = group(plaster(32) + plaster(-32), x, y, "1 .72")
    heart = flat(group_path(HEART, 0, 4), CORAL, 4.4)
    screen = b.panel(-0.5, 0.5, 1.02, 1.42, NIGHT)
    return (
        b.front(WHITE, extra=flat(b.path((-1.1, 0, 0.0), (-1.1, 0, 0.18), (1.1, 0, 0.18), (1.1, 0, 0)), CORAL))
        + b.window(-0.7)
        + b.window(0.7)
        + b.door(0, 0.2, 0.8)
        + screen
        + b.roof("#FF8F7F", CORAL)
        + cross
        + b.badge(heart, up=b.h + 0.12, scale=0.92)
    )


def group_path(d, x, y):
    """A path moved by x, y, for shapes in capital letters."""
    out, i = "", 0
    for token in re.findall(r"[A-Z]|-?[\d.]+", d):
        if token.isalpha():
            out, i = out + token, 0
        else:
            out, i = out + n(float(token) + (y if i % 2 else x)) + " ", i + 1
    return out


def heartbeat():
    """Runs over the healing centre's screen; goes on with itself."""
    line = "M0 24H40L52 8L66 42L78 18L86 24H120"
    return (
        flat("M0 0H120V48H0Z", NIGHT)
        + stroke(line, 5, "#6FEBB0")
        + group(stroke(line, 5, "#6FEBB0"), -120)
        + group(stroke(line, 5, "#6FEBB0"), 120)
    )


def storage():
    """A chest of match boxes: four hundred Kibbos, no waiting."""
    b = Block(3.4, 1.3, 2.0)
    drawers, colors = "", (SUN, "#FF8F7F", "#58D3C5", "#58D3C5", SUN, "#FF8F7F")
    for i, (row, column) in enumerate((r, c) for r in (0, 1) for c in (0, 1, 2)):
        left, low = -0.9 + column * 0.62, 1.04 + 0.46 * row
        drawers += b.panel(left, left + 0.56, low, low + 0.38, colors[i]) + flat(
            oval(*b.at(left + 0.28, 0, low + 0.19), 7, 6), CREAM, 4
        )
    return (
        b.front(VIOLET)
        + drawers
        + b.door(0, 0.2, 0.84)
        + b.window(-0.62)
        + b.window(0.62)
        + b.roof("#9A7FE8", VIOLET)
        + group(flat(oval(0, 0, 36, 14), SHADE[VIOLET], LINE), *b.at(0, 0.5, b.h))
    )


def storage_head():
    """Turns on the storage's roof and counts who comes in."""
    box = solid("M-42 -70H42V-8H-42Z", SUN, LINE, by=(-6, -8)) + flat("M-42 -38H42V-26H-42Z", CREAM, 4)
    return (
        stroke("M0 2V-10", 14)
        + box
        + flat(oval(-14, -50, 5, 6.4) + oval(14, -50, 5, 6.4), INK)
        + stroke("M-7 -17Q0 -12 7 -17", 4)
    )


def lab():
    """A pocket calculator. 0.7734 upside down means hello."""
    b = Block(3.2, 1.5, 1.6)
    keys = ""
    for i, (u, v) in enumerate((u, v) for v in (0.27, 0.49) for u in (-0.7, -0.35, 0, 0.35, 0.7)):
        d = b.path(
            (u - 0.13, v - 0.08, b.h), (u - 0.13, v + 0.09, b.h), (u + 0.13, v + 0.09, b.h), (u + 0.13, v - 0.08, b.h)
        )
        keys += solid(d, (CREAM, CREAM, CREAM, CREAM, CORAL, CREAM, CREAM, CREAM, CREAM, SUN)[i], 4.4, by=(0, -4))
    display = flat(
        b.path((-0.84, 0.66, b.h), (-0.82, 0.92, b.h), (0.82, 0.92, b.h), (0.84, 0.66, b.h)), "#C9F2A0", LINE
    )
    x, y = b.at(0, 0.79, b.h)
    face = flat(oval(x - 26, y - 4, 5, 6) + oval(x + 26, y - 4, 5, 6), INK) + stroke(
        f"M{n(x-10)} {n(y+1)}Q{n(x)} {n(y+9)} {n(x+10)} {n(y+1)}", 4.4
    )
    flask = flat("M-7 -20H7V-6L19 14Q20 20 14 20H-14Q-20 20 -19 14L-7 -6Z", WHITE, 4.4) + flat(
        "M-12 6H12L17 14Q17 18 13 18H-13Q-17 18 -17 14Z", TEAL
    )
    return (
        b.front("#5B73D9", "#3D50AE")
        + b.window(-0.62)
        + b.window(0.62)
        + b.door(0, 0.2, 0.84)
        + b.roof("#7FA0F2", "#5B73D9")
        + display
        + face
        + keys
        + b.badge(flask, up=b.h - 0.1, scale=0.92)
    )


def arena():
    """Pencils shoulder to shoulder, points up: the only fence that applauds."""
    b = Block(6.4, 1.3, 2.1)
    colors, count = (CORAL, SUN, TEAL, VIOLET), 18

    def pencil(i, v):
        (x0, y), (x1, _) = b.at(-1 + i * 2 / count, v, 0), b.at(-1 + (i + 1) * 2 / count, v, 0)
        top, middle, lead = b.at(0, v, b.h)[1], (x0 + x1) / 2, (x1 - x0) / 5
        body = solid(f"M{n(x0)} {n(y)}V{n(top)}H{n(x1)}V{n(y)}Z", colors[(i + 2 * v) % 4], LINE, by=(-7, 0))
        tip = flat(f"M{n(x0)} {n(top)}L{n(middle)} {n(top-38)}L{n(x1)} {n(top)}Z", "#F7D9A8", LINE)
        return (
            body
            + tip
            + flat(f"M{n(middle-lead)} {n(top-23)}L{n(middle)} {n(top-38)}L{n(middle+lead)} {n(top-23)}Z", INK)
        )

    back = "".join(pencil(i, 1) for i in range(count))
    front = "".join(pencil(i, 0) for i in range(count) if not 6 < i < 11)
    gate = b.panel(-0.25, 0.25, 0, 1.9, CREAM) + flat(
        b.path((-0.16, 0, 0), (-0.16, 0, 1.0), (0, 0, 1.6, 1), (0.16, 0, 1.0), (0.16, 0, 0)), NIGHT, LINE
    )
    x, y = b.at(0, 0, 1.98)
    cup = flat("M-16 -20H16Q16 2 4 6V14H12V21H-12V14H-4V6Q-16 2 -16 -20Z", SUN, 4.4) + stroke(
        "M-16 -14Q-27 -12 -22 -2Q-18 3 -12 2M16 -14Q27 -12 22 -2Q18 3 12 2", 4.4
    )
    lintel = solid(b.path((-0.3, 0, 1.7), (-0.3, 0, 2.3), (0.3, 0, 2.3), (0.3, 0, 1.7)), VIOLET, LINE, by=(0, -8))
    return back + front + gate + lintel + b.badge(cup, up=2.02, scale=1.15)


CHAMBERS = (5.0, 1.4, 2.0)


def chambers():
    """Where the council sits: heavy books on sharp columns. The doorway is open to what stands behind."""
    b = Block(*CHAMBERS)
    h, hole = b.h, b.path((-0.26, 0, 0), (-0.26, 0, 1.3), (0.26, 0, 1.3), (0.26, 0, 0))
    front = clipped(f"M-900 -900H900V900H-900Z{hole}", b.front("#F2DBB0", "#D9B98C")) + stroke(hole, LINE)
    columns = ""
    for u in (-0.88, -0.58, -0.36, 0.36, 0.58, 0.88):
        x, y = b.at(u, -0.08, 0)
        top = b.at(u, -0.08, h)[1]
        columns += solid(f"M{n(x-14)} {n(y-8)}V{n(top)}H{n(x+14)}V{n(y-8)}Z", SUN, LINE, by=(-7, 0)) + flat(
            f"M{n(x-20)} {n(y-10)}H{n(x+20)}V{n(y+2)}H{n(x-20)}Z", CREAM, LINE
        )
    book = lambda w, up, c, thick: (
        lambda k: solid(
            k.path((-1, 0, 0), (-1, 0, thick), (1, 0, thick), (1, 0, 0)),
            c,
            LINE,
            by=(0, -8),
            extra=flat(
                k.path(
                    (-0.9, 0, thick * 0.28), (-0.9, 0, thick * 0.72), (1.2, 0, thick * 0.72), (1.2, 0, thick * 0.28)
                ),
                CREAM,
            ),
        )
        + solid(k.path((-1, 0, thick), (-1, 1, thick), (1, 1, thick), (1, 0, thick)), c, LINE, by=(-5, -9))
    )(Block(w, 1.4, 0, 0, 0, up))
    star = flat(star_shape(22, 0, 1), SUN, 4.4)
    return (
        front
        + columns
        + book(5.5, h, CORAL, 0.42)
        + book(4.7, h + 0.42, TEAL, 0.42)
        + book(3.9, h + 0.84, VIOLET, 0.4)
        + b.badge(star, up=h + 0.4, scale=1.2)
    )


def chambers_hall():
    """Behind the doors: dark, with a carpet."""
    b = Block(*CHAMBERS)
    carpet = flat(b.path((-0.1, 0, 0), (-0.06, 0, 0.5), (0.06, 0, 0.5), (0.1, 0, 0)), VIOLET)
    lights = "".join(
        flat(oval(*b.at(u, 0, up), 4, 5), SUN) for u, up in ((-0.18, 0.9), (0.18, 0.9), (-0.14, 0.66), (0.14, 0.66))
    )
    return b.panel(-0.28, 0.28, 0, 1.34, NIGHT, 0) + carpet + lights


def chambers_door(side):
    b = Block(*CHAMBERS)
    x, y = b.at(side * 0.05, 0, 0.6)
    return solid(
        b.path((0, 0, 0), (0, 0, 1.3), (side * 0.26, 0, 1.3), (side * 0.26, 0, 0)), WOOD, LINE, by=(-4, -6)
    ) + flat(oval(x, y, 6), SUN, 4.4)


def home():
    """A milk carton. Semi-skimmed, semi-detached."""
    b = Block(2.4, 1.3, 1.7)
    h = b.h
    slope = solid(
        b.path((-1.04, 0, h), (-0.96, 0.55, h + 0.8), (0.96, 0.55, h + 0.8), (1.04, 0, h)),
        "#8FB9F2",
        LINE,
        "#5F8FD6",
        (-5, -9),
    )
    ridge = solid(
        b.path((-0.96, 0.55, h + 0.8), (-0.96, 0.55, h + 1.16), (0.96, 0.55, h + 1.16), (0.96, 0.55, h + 0.8)),
        WHITE,
        LINE,
        by=(0, -7),
    )
    wave = flat(
        b.path(
            (-1.1, 0, -0.1),
            (-1.1, 0, 0.5),
            (-0.5, 0, 0.8, 1),
            (0, 0, 0.5),
            (0.5, 0, 0.2, 1),
            (1.1, 0, 0.5),
            (1.1, 0, -0.1),
        ),
        "#BFE0FA",
    )
    x, y = b.at(-0.62, -0.12, 0)
    pot = group(group(flower(CORAL), 0, -26, 1.4) + flat("M-11 -14H11L8 2H-8Z", TEAL, 4.4), x, y)
    teacup = (
        stroke("M13 -4Q27 -7 24 5Q20 13 9 12", 4.4)
        + flat("M-18 -7H15Q15 17 -1.5 17Q-18 17 -18 -7Z", TEAL, 4.4)
        + stroke("M-7 -14Q-11 -19 -6 -24M4 -14Q0 -19 5 -24", 3.6)
    )
    return (
        b.front(WHITE, extra=wave)
        + b.door(0.1, 0.24, 0.86)
        + b.window(-0.6, 0.2, 0.5, 0.95)
        + b.window(0.68, 0.18, 0.5, 0.95)
        + slope
        + ridge
        + pot
        + b.badge(teacup, up=h + 0.18, scale=0.9)
    )


def bank():
    """Investments: they go in at the top. Nobody has asked yet how they come out."""
    ear = lambda s: solid(f"M{s*40} -196L{s*84} -236L{s*92} -180Z", "#FF9EC4", LINE, "#DB6497", (-4, -6))
    body = solid(
        curve(
            [
                (-132, -96),
                (-118, -162),
                (-70, -202),
                (0, -214),
                (72, -202),
                (120, -160),
                (132, -96),
                (112, -34),
                (60, -8),
                (-60, -8),
                (-112, -34),
            ]
        ),
        PINK,
        LINE,
        by=(-10, -13),
    )
    slot = (
        flat("M-34 -196H34V-184H-34Z", NIGHT, LINE)
        + group(flat(oval(0, 0, 24), SUN, LINE) + stroke("M0 -9V9", 6), 0, -214)
        + flat("M-40 -192H40V-180Q0 -174 -40 -180Z", PINK)
        + stroke("M-38 -192H38", LINE)
    )
    snout = solid(oval(0, -104, 44, 30), "#FFC2D9", LINE, PINK, (-4, -7)) + flat(
        oval(-14, -104, 6, 9) + oval(14, -104, 6, 9), SHADE[PINK]
    )
    eyes = flat(oval(-62, -140, 11, 14) + oval(62, -140, 11, 14), INK) + flat(
        oval(-65, -145, 4) + oval(59, -145, 4), WHITE
    )
    feet = "".join(solid(f"M{x-24} -20H{x+24}V0Q{x} 8 {x-24} 0Z", PINK, LINE, by=(-5, -4)) for x in (-84, 84))
    door = flat("M-24 0V-40Q0 -66 24 -40V0Z", NIGHT, LINE)
    return (
        shadow(140, 18)
        + ear(-1)
        + ear(1)
        + feet
        + body
        + slot
        + eyes
        + snout
        + door
        + gleam("M-108 -124Q-102 -156 -80 -174", 8)
    )


def sprites():
    houses = {
        "BuildingSalesmanZorvs": shop,
        "BuildingHealingCenter": healing_centre,
        "BuildingStorage": storage,
        "BuildingStorageHead": storage_head,
        "BuildingKibboLab": lab,
        "BuildingTournamentArena": arena,
        "BuildingChambers": chambers,
        "BuildingChambersHall": chambers_hall,
        "BuildingHome": home,
        "BuildingInvestments": bank,
    }
    for name, draw in houses.items():
        yield upright(name, draw())
    for name, looks in emblems().items():
        yield upright("Gym" + name, gym(*looks))
    yield upright("BuildingChambersDoorLeft", chambers_door(-1))
    yield upright("BuildingChambersDoorRight", chambers_door(1))
    yield Sprite("world", "BuildingHealingCenterSign", document(heartbeat(), 120, 48), (240, 96), ppu=200, bleeds=True)
