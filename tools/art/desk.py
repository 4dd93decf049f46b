"""Things out of a pencil case and a lunch box, each drawn within 58 of 0, 0 with a Pen.

Items, badges and trophies are made of them. A Pen knows how thick a line has to be at the size the picture is shown.
"""
import math, re

from base import *
from icons import star_path
from sprite import Sprite

PAPER, PAPER_SHADE, SKIN, PINK = "#F6FBFF", "#B9D3E6", "#F7D9A8", "#FF9EC4"
SHADES = {**SHADE, PAPER: PAPER_SHADE, SKIN: "#DDB07A", PINK: "#DB6497", "#FFE9A8": SUN, "#BDE9F7": SKY}


class Pen:
    """Draws with one line width: outlines in full, parts and marks thinner."""
    def __init__(self, line):
        self.line = line

    def body(self, d, fill, by=(-5, -8), extra=""):
        return solid(d, fill, self.line, SHADES[fill], by, extra)

    def part(self, d, fill):
        return flat(d, fill, self.line * .75)

    def mark(self, d, width=.75, color=INK):
        return stroke(d, self.line * width, color)

    def cord(self, d, width, color):
        """A thick coloured line with an ink rim."""
        return stroke(d, width + 2 * self.line) + stroke(d, width, color)

    def shine(self, d):
        return stroke(d, max(4, self.line * .8), WHITE)

    def face(self, x, y, size=1, mood="calm"):
        mouth = {"calm": "M-7 7Q0 14 7 7", "smug": "M-6 9Q3 13 8 5", "worried": "M-6 11Q0 4 6 11",
                 "flat": "M-6 9H6"}[mood]
        return group(self.mark(f"M-11 -5V-1M11 -5V-1{mouth}", .85 / size), x, y, size)

    def star(self, x, y, r, fill=CREAM):
        return self.part(star_path(x, y, r), fill)


def small(pen, draw, scale, x=0, y=0, turn=0, *more):
    """A whole thing as a detail of another one."""
    return group(draw(Pen(pen.line * .8 / scale), *more), x, y, scale, turn)


def large(icon, scale):
    """An icon shown much larger than it was made for: its lines grow less than its shapes."""
    thinner = lambda width: f'stroke-width="{n(float(width[1]) / scale ** .75)}"'
    return group(re.sub(r'stroke-width="([\d.]+)"', thinner, icon), scale=scale)


def sticker(name, draw, size, line=8, pack="resources"):
    """The sprite of a drawing 128 wide, shown `size` wide with a line of that many pixels."""
    return Sprite(pack, name, document(draw(Pen(line * 128 / size)), 128, 128, -64, -64), (size, size))


# --- writing ----------------------------------------------------------------------------------------------------------
def pencil(p, color=SUN):
    ends = flat("M-20 -70H20V-38H-20Z", PINK) + flat("M-20 -40H20V-28H-20Z", STEEL) + flat("M-20 26H20L0 64Z", SKIN)
    ends += flat("M-7 44H7L0 60Z", INK)
    ends += p.mark("M-15 -40H15M-15 -28H15M-15 26L-5 32L5 26L15 30")
    return p.body("M-15 -56Q-15 -58 -13 -58H13Q15 -58 15 -56V26L0 58L-15 26Z", color, (-7, 0), ends)


def eraser(p, color="#8ED8F0"):
    band = flat("M-70 -40H-8L-16 40H-70Z", PINK)
    return p.body("M-44 -28L50 -34Q57 -34 56 -27L50 24Q49 30 43 30L-50 34Q-56 34 -55 27L-50 -22Q-49 -28 -44 -28Z",
                  color, extra=band) + p.mark("M-8 -30L-16 32") + p.shine("M-40 -14L-26 -15")


def sharpener(p, color=CORAL):
    blade = p.part("M-30 -22H30L22 14H-22Z", STEEL) + p.part(oval(0, -5, 9), SUN) + p.mark("M-5 -2L5 -8", .6)
    curl = p.part(curve([(30, 30), (52, 24), (58, 40), (44, 54), (24, 50), (36, 42)]), SKIN)
    return p.body("M-46 -38H46L36 0L46 40H-46L-36 0Z", color) + blade + curl


def ruler(p, color=SUN):
    ticks = "".join(f"M{-46+i*13} -18v{20 if i % 3 == 0 else 11}" for i in range(8))
    return group(p.body("M-58 -18H58V18H-58Z", color, (0, -8)) + p.mark(ticks), turn=-30)


def paperclip(p, color=SKY):
    return group(p.cord("M-12 -20V24C-12 44 16 44 16 24V-30C16 -54 -24 -54 -24 -30V26", 6, color), 2, 2, 1, 24)


def pin(p, color=CORAL):
    return group(p.cord("M0 10V46", 2, STEEL) + p.body("M-13 -34H13L10 -8L26 10Q0 20 -26 10L-10 -8Z", color)
                 + p.body(oval(0, -40, 20, 12), color, (-4, -5)), turn=28)


def glue(p, color=VIOLET):
    return (p.part("M-14 -44Q0 -56 14 -44V-24H-14Z", CREAM) + p.body("M-22 -26H22V52Q0 58 -22 52Z", color, (-8, 0))
            + p.part("M-22 -4H22V30H-22Z", WHITE)
            + p.face(0, 11, .8))


def tape(p, color=TEAL):
    return (p.body(oval(-4, 0, 50), color) + p.part(oval(-4, 0, 24), CREAM) + p.part(oval(-4, 0, 13), NIGHT)
            + p.body("M-4 30H58L50 38L58 46L50 52H-4Z", color, (0, -6)))


def scissors(p, color=CORAL):
    blades = "M-4 12L26 -52M4 12L-26 -52"
    rings = oval(-22, 34, 14) + oval(22, 34, 14) + "M-4 12L-14 22M4 12L14 22"
    return p.cord(blades, 9, STEEL) + p.cord(rings, 8, color) + p.part(oval(0, 2, 5), SUN)


def stapler(p, color=PINK):
    jaw = p.body("M-54 30H54V44Q0 50 -54 44Z", STEEL, (0, -5))
    return (jaw + p.body("M-56 14C-50 -20 -10 -34 40 -26Q58 -20 56 16L-50 26Q-58 24 -56 14Z", color)
            + p.part(oval(32, -4, 10, 11), WHITE) + flat(oval(30, -3, 5, 6), INK))


def compass(p):
    return (p.cord("M-3 -26L-28 46M3 -26L26 40", 7, STEEL) + p.part("M20 30L34 34L32 56L22 50Z", SUN)
            + p.body(oval(0, -30, 16), CORAL, (-3, -4)) + p.cord("M0 -48V-52", 4, STEEL))


def note(p, color=SUN, mark="M-18 -14H20M-18 4H10"):
    return group(p.body("M-42 -44L40 -46L44 20L20 44L-40 40Z", color) + p.part("M44 20L20 44L22 22Z", CREAM)
                 + p.mark(mark), turn=-4)


def plane(p, color=PAPER):
    return p.body("M-56 -6L56 -44L18 44L-6 20L-20 38L-22 10Z", color) + p.mark("M-22 10L56 -44L-6 20")


def envelope(p, color=CREAM):
    return (p.body("M-54 -34L52 -38L56 36L-52 40Z", color) + p.mark("M-52 -32L0 10L52 -36", .8)
            + p.part(oval(0, 10, 11), CORAL))


def ticket(p, color=VIOLET):
    d = "M-56 -30L54 -36V-14A14 14 0 0 0 56 14V34L-54 38V14A14 14 0 0 0 -56 -14Z"
    return (p.body(d, color) + stroke("M-24 -24V28", p.line * .7, CREAM, f' stroke-dasharray="1 {n(p.line*1.6)}"')
            + p.star(14, 0, 22, SUN))


def stamp(p, color=CORAL):
    return (p.cord("M0 -20V6", 12, WOOD) + p.body(oval(0, -34, 20, 18), WOOD, (-5, -6))
            + p.body("M-36 6H36V30H-36Z", WOOD, (0, -7)) + p.part("M-42 30H42V44H-42Z", color))


# --- eating and drinking ----------------------------------------------------------------------------------------------
def bottle(p, color=LEAF, stars=0, mood=None):
    """An ink bottle; the better the ink, the more stars."""
    ink = flat("M-80 2Q-20 -10 0 2T80 2V80H-80Z", color) + flat("M-80 40H80V80H-80Z", SHADE[color])
    glass = p.body("M-16 -40H16V-22C44 -14 50 8 48 34Q46 54 26 54H-26Q-46 54 -48 34C-50 8 -44 -14 -16 -22Z", PAPER,
                   extra=ink)
    cork = p.body("M-20 -56H20V-38H-20Z", WOOD, (-3, -5))
    marks = "".join(p.star((i - (stars - 1) / 2) * 24, 24, 12) for i in range(stars))
    return glass + cork + marks + (p.face(0, 22, 1, mood) if mood else "") + p.shine("M-34 8Q-32 -4 -22 -8")


def juice(p, color=CORAL, mark=True):
    straw = p.cord("M14 -38V-48L32 -54", 4, WHITE)
    front = p.part("M-22 -8H22V30H-22Z", CREAM) + (p.star(0, 12, 15, SUN) if mark else p.face(0, 10, .8))
    return straw + p.body("M-32 -36H32L34 52H-34Z", color) + p.mark("M-32 -20H32") + front


def lunchbox(p, color=TEAL):
    handle = p.cord("M-18 -32C-18 -58 18 -58 18 -32", 7, CORAL)
    return (handle + p.body("M-52 -26Q-52 -34 -44 -34H44Q52 -34 52 -26V40Q52 46 46 46H-46Q-52 46 -52 40Z", color)
            + p.mark("M-52 -4H52") + p.part("M-12 -12H12V10H-12Z", SUN))


def apple(p, color=CORAL):
    leaf = p.part("M4 -36C10 -56 34 -56 38 -50C34 -36 16 -32 4 -36Z", LEAF)
    return (p.mark("M0 -24Q-2 -40 -8 -48", 1.2) + leaf
            + p.body("M0 -28C28 -44 54 -24 48 10C44 40 20 56 0 46C-20 56 -44 40 -48 10C-54 -24 -28 -44 0 -28Z", color)
            + p.shine("M-32 -4Q-30 -16 -20 -20"))


def milk(p, color=SKY):
    return (p.body("M-30 -18L-18 -44H18L30 -18V52H-30Z", PAPER) + p.part("M-18 -54H18V-42H-18Z", color)
            + p.part("M-30 -18H30V6H-30Z", color) + p.face(0, 28))


def candy(p, color=PINK):
    wraps = p.part("M-28 0L-58 -22L-50 0L-58 22Z", color) + p.part("M28 0L58 -22L50 0L58 22Z", color)
    return group(wraps + p.body(oval(0, 0, 32, 30), color, extra=stroke("M-14 -40L6 40M10 -40L30 40", 9, CREAM))
                 + p.shine("M-20 -8Q-18 -16 -10 -20"), turn=-18)


def lolly(p, color=VIOLET):
    swirl = p.mark("M0 -18A8 8 0 0 1 8 -10A18 18 0 0 1 -14 -2A24 24 0 0 1 4 -42", .9, CREAM)
    return p.cord("M4 18L12 56", 5, CREAM) + p.body(oval(0, -16, 38), color) + swirl


def crisp(p, color=SUN):
    """A crisp. Kibbos cannot resist them."""
    d = "M-50 -18C-30 -46 20 -54 44 -30C60 -12 52 28 24 42C-6 56 -44 44 -54 18C-58 4 -56 -10 -50 -18Z"
    return (p.body(d, color) + p.mark("M-34 -8C-14 -28 14 -30 30 -18M-34 20C-10 2 18 0 34 8", .8, SHADE[color])
            + p.face(-2, 2, 1, "smug"))


def crisps(p, color=CORAL):
    """A packet of them, mostly air."""
    edge = "M-38 -52L-28 -46L-18 -52L-8 -46L2 -52L12 -46L22 -52L32 -46L40 -52"
    d = edge + "Q32 0 42 50L32 46L22 52L12 46L2 52L-8 46L-18 52L-28 46L-40 50Q-32 0 -38 -52Z"
    return (p.body(d, color) + p.body(oval(0, 2, 24, 20), SUN, (-3, -4)) + p.face(0, 0, .8)
            + p.shine("M-26 -34Q-24 -20 -24 -10"))


# --- machines and odds and ends ---------------------------------------------------------------------------------------
def battery(p, color=LEAF, charged=False):
    spark = p.part("M10 -34L-16 6H-2L-8 36L18 -8H4Z", SUN) if charged else p.face(0, 10)
    return (p.part("M-12 -58H12V-46H-12Z", STEEL)
            + p.body("M-28 -48H28V52H-28Z", color, (-8, 0), flat("M-40 -60H40V-26H-40Z", STEEL))
            + p.mark("M-28 -26H28") + spark)


def chip(p, color=LEAF):
    """The green board nobody dares to throw away."""
    tracks = p.mark("M-34 -30H-16V-14M34 30H16V14M-34 26L-16 14M34 -26L18 -14", .7, CREAM)
    feet = p.mark("M-22 -8H22M-22 8H22M-8 -22V22M8 -22V22", 1)
    return (p.body("M-48 -46L46 -48L50 46L-46 48Z", color) + tracks + feet + p.part("M-18 -18H18V18H-18Z", NIGHT)
            + stroke("M-7 -4V-2M7 -4V-2M-5 5Q0 9 5 5", p.line * .6, CREAM))


def can(p, color=CORAL, face=True):
    lid = p.body(oval(0, -38, 36, 13), STEEL, (-3, -3))
    body = p.body("M-36 -38V40C-36 58 36 58 36 40V-38Z", STEEL, (-8, 0),
                  flat("M-50 -18Q0 -2 50 -18V30Q0 46 -50 30Z", color))
    return body + p.mark("M-36 -20Q0 -4 36 -20M-36 28Q0 44 36 28") + lid + (p.face(0, 12) if face else "")


def screw(p, color=STEEL):
    thread = p.mark("M-12 -8L12 -14M-12 8L12 2M-11 24L11 18", .8)
    return group(p.body("M-12 -26H12V28L0 50L-12 28Z", color, (-5, 0)) + thread
                 + p.body("M-30 -46Q0 -60 30 -46V-26H-30Z", color, (-3, -5)) + p.mark("M-10 -42H10"), turn=24)


def spring(p, color=SKY):
    coil = "".join(p.cord(oval(0, y, 26, 10), 6, color) for y in range(42, -31, -18))
    return coil + p.part(oval(0, -44, 11), CORAL)


def magnet(p, color=CORAL):
    ends = flat("M-70 22H70V70H-70Z", STEEL)
    return (p.body("M-50 50V-4C-50 -66 50 -66 50 -4V50H22V-4C22 -28 -22 -28 -22 -4V50Z", color, extra=ends)
            + p.mark("M-50 24H-22M22 24H50"))


def button(p, color=TEAL):
    holes = "".join(flat(oval(x, y, 6), INK) for x in (-11, 11) for y in (-11, 11))
    return (p.body(oval(0, 0, 52, 50), color) + p.mark(oval(0, 0, 34, 33), .6) + holes
            + p.mark("M-11 -11L11 11", .7, CREAM))


def marble(p, color=SKY):
    swirl = flat("M-20 -60C30 -30 -40 10 10 60H34C0 20 60 -30 6 -60Z", SUN)
    return p.body(oval(0, 0, 48), color, extra=swirl) + p.shine("M-30 -12Q-26 -26 -12 -32")


def dice(p, color=WHITE):
    dots = "".join(flat(oval(x, y, 5, 7), INK) for x, y in ((-34, -2), (-21, 16), (-8, 34), (18, 20), (40, -2)))
    return (p.body("M-46 -18L6 -48L52 -26V26L4 52L-44 28Z", color) + p.mark("M-46 -18L4 2L52 -26M4 2V52") + dots
            + flat(oval(4, -24, 8, 5), CORAL))


def whistle(p, color=SUN):
    return (p.body("M-52 -22H20C46 -22 54 0 50 18C44 44 4 46 -4 18L-6 2H-52Z", color) + p.part(oval(22, 12, 11), NIGHT)
            + p.mark("M-26 -22V-6", 1) + p.mark("M-40 -36L-46 -48M-24 -36V-50", .8))


def bell(p, color=SUN):
    return (p.part(oval(0, 38, 12), CORAL)
            + p.body("M-48 32C-34 20 -40 -36 0 -38C40 -36 34 20 48 32Q0 42 -48 32Z", color) + p.mark("M0 -38V-50", 1.6)
            + p.shine("M-26 2Q-26 -14 -18 -20"))


def key(p, color=SUN):
    return group(p.cord("M0 0V46M0 40H18M0 24H14", 8, color) + p.body(oval(0, -26, 26), color, (-4, -5))
                 + p.part(oval(0, -28, 9), NIGHT), turn=34)


def drop(p, color=SKY, mood="worried"):
    return (p.body("M0 -56C10 -30 42 -10 42 20C42 44 22 54 0 54C-22 54 -42 44 -42 20C-42 -10 -10 -30 0 -56Z", color)
            + p.face(0, 18, 1.1, mood) + p.shine("M-28 10Q-26 -2 -18 -10"))


def watch(p, color=VIOLET):
    """A toy watch. It is always ten past fun."""
    strap = p.body("M-20 -60H20V60H-20Z", color, (-7, 0))
    return strap + p.body(oval(0, 0, 38), SUN) + p.part(oval(0, 0, 25), "#BDF3E6") + p.mark("M0 -13V0L10 6")


def knife(p):
    """A butter knife with opinions."""
    return group(p.body("M-16 8C-20 -30 -16 -58 2 -58C18 -50 18 -20 14 8Z", STEEL, (-5, -4))
                 + p.body("M-15 8H15L12 56Q0 60 -12 56Z", CORAL, (-5, 0)) + p.face(0, -22, .75, "smug"), turn=32)


def plaster(p, color=SKIN):
    """A dinosaur is on duty."""
    pad = p.part("M-25 -18H25V18H-25Z", CREAM)
    dinosaur = flat("M-22 9C-14 9 -14 -3 -3 -4C3 -4 3 -15 11 -15C19 -15 21 -9 19 -5C17 -3 13 -3 12 -3C14 2 13 8 12 14H6L4 9"
                    "H-3L-5 14H-11L-12 10C-15 12 -19 12 -22 9Z", LEAF, p.line * .5)
    return group(p.body("M-44 -20H44Q60 -20 60 0T44 20H-44Q-60 20 -60 0T-44 -20Z", color, (-3, -7)) + pad + dinosaur
                 + p.mark("M12 -10V-9", .6), turn=-35)


def chest(p, color=CORAL):
    """First aid: it has seen worse."""
    handle = p.cord("M-14 -32V-44H14V-32", 5, STEEL)
    return (handle + p.body("M-52 -32H52V46H-52Z", color) + p.part(oval(0, 6, 27), WHITE)
            + group(plaster(Pen(p.line * 2)), 0, 6, .4))


def figure(p, color=SUN):
    """A collector's figure, still in a bad mood about the packaging."""
    return (p.body("M-26 6H26L34 44H-34Z", color) + p.part("M-44 44H44V56H-44Z", NIGHT)
            + p.body(oval(0, -20, 34, 32), CREAM)
            + p.body("M-36 -28C-30 -62 30 -62 36 -28Q0 -40 -36 -28Z", color, (-4, -5)) + p.face(0, -12))


def candle(p, color=PINK):
    flame = p.part("M0 -60C14 -44 12 -30 0 -28C-12 -30 -14 -44 0 -60Z", SUN)
    return (flame + p.mark("M0 -30V-20") + p.body("M-22 -20Q0 -28 22 -20V48H-22Z", color, (-7, 0)) + p.face(0, 12)
            + p.part("M-40 44H40Q36 58 0 58T-40 44Z", STEEL))


def gadget(p, color=TEAL):
    """Opens portals. The warranty ended yesterday."""
    spiral = stroke("M12 -14A12 12 0 1 1 0 -26A20 20 0 0 1 18 -2", p.line * .8, SUN)
    return (p.cord("M22 -40V-52", 3, STEEL) + p.part(oval(22, -52, 7), CORAL)
            + p.body("M-38 -44H38V48Q0 56 -38 48Z", color) + p.part(oval(0, -12, 26, 25), NIGHT) + spiral
            + p.part(oval(-16, 32, 6), SUN) + p.part(oval(14, 32, 6), CORAL))


def magnifier(p):
    return (p.cord("M18 20L46 50", 9, WOOD) + p.body(oval(-10, -10, 40), STEEL, (-3, -4))
            + p.part(oval(-10, -10, 28), "#BDE9F7") + p.shine("M-26 -12Q-24 -24 -12 -28"))


def cap(p, color=CORAL, inside=CREAM):
    """A bottle cap, which is what trophies and badges used to be."""
    teeth = [(math.sin(i * math.pi / 18) * (58 if i % 2 else 50),
              -math.cos(i * math.pi / 18) * (58 if i % 2 else 50)) for i in range(36)]
    return p.body(curve(teeth), color) + p.part(oval(0, 0, 38), inside)


def crate(p):
    return (p.body("M-50 -40L48 -43L52 46L-48 48Z", WOOD, extra=p.mark("M-60 -14L60 -17M-60 22L60 19"))
            + p.body(oval(0, 3, 24), SUN, (-3, -4)) + p.mark("M-8 -3V2M5 1H11M-8 10Q1 17 9 9", .75))


def coin(p, color=SUN):
    return (p.body(oval(0, 0, 52, 54), color) + group(p.mark("M-10 -9V-3M5 -6H14M-10 8Q1 18 11 7", .55), 0, 0, 1.8)
            + p.shine("M-36 -16Q-30 -30 -18 -36"))


def coins(p, count=3):
    """A stack of them."""
    return "".join(group(p.body("M-42 -6V12C-42 30 42 30 42 12V-6Z", SUN, (-6, 0))
                         + p.body(oval(0, -6, 42, 16), SUN, (0, -4)), i % 2 * 8 - 4, 30 - i * 22) for i in range(count))
