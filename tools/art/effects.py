"""What flies about in battles. White ones are meant to be tinted; those that end in _1, _2 ... are played in turn.

Every drawing is centred on (0, 0). Move, turn, scale and fade them in the clips of the move animations.
"""
import math, random

from base import (CORAL, CREAM, INK, LEAF, NIGHT, SHADE, SKY, STEEL, SUN, TEAL, VIOLET, WHITE, WOOD, box, curve,
                  document, flat, group,
                  oval, solid, stroke)
from sprite import Sprite

LINE = 8
PINK, CRISP, CRISP_DARK, POISON = "#FF9EC4", "#FFD773", "#E5A33A", "#A06BE8"


def spikes(n, far, near, turn=0.0, wobble=0.0, seed=1):
    """A star with n points; wobble makes them uneven."""
    rnd, d = random.Random(seed), ""
    for i in range(2 * n):
        r = (near if i % 2 else far) * (1 + rnd.uniform(-wobble, wobble))
        a = turn + i * math.pi / n
        d += f"{'L' if d else 'M'}{r * math.sin(a):.1f} {-r * math.cos(a):.1f}"
    return d + "Z"


def blob(r, bumps=7, deep=.14, turn=0.0, flatten=1.0):
    """A soft lump: smoke, dust, ink."""
    points = [(a, r * (1 + deep * (1 if i % 2 else -1)))
              for i, a in enumerate(turn + k * math.pi / bumps for k in range(2 * bumps))]
    return curve([(q * math.cos(a), q * math.sin(a) * flatten) for a, q in points])


def cloud(r, color, line=LINE * .8, seed=0):
    """A puff of round lumps."""
    lumps = [(x * r * .52, y * r * .46, r * (.5 + .09 * (i % 3))) for i, (x, y, _) in enumerate(around(5, 1, seed))]
    return (("".join(flat(oval(x, y, q), INK, line * 2) for x, y, q in lumps) if line else "")
            + "".join(flat(oval(x, y, q), color) for x, y, q in lumps))


def around(n, r, turn=0.0):
    return [(r * math.sin(turn + i * math.tau / n), -r * math.cos(turn + i * math.tau / n), turn + i * math.tau / n)
            for i in range(n)]


def sticker(d, color, shade=None, by=(-6, -9), extra=""):
    return solid(d, color, LINE, shade or SHADE.get(color, color), by, extra)


def pill(x, y, turn=-40, size=1.0): return group(stroke("M-14 0C-7 -5 7 -5 14 0", 8, WHITE), x, y, size, turn)
def fade(k): return f' opacity="{max(0.0, min(1.0, k)):.2f}"'
def ease(t): return 1 - (1 - t) ** 3


# ---------------------------------------------------------------- hits
def impact(t):
    """A comic-book bang: shoots out, then breaks up into its points."""
    r = 60 + 120 * ease(t)
    if t < .62:
        return (flat(spikes(11, r, r * .62, t, .12), CORAL, LINE + 2) + flat(spikes(11, r * .74, r * .46, t, .12), SUN)
                + flat(spikes(11, r * .45, r * .28, t, .12), WHITE))
    return "".join(group(flat("M0 -26L11 14L0 24L-11 14Z", SUN, LINE * .8), x, y, 2.6 * (1.2 - t), math.degrees(a))
                   for x, y, a in around(11, r * .9, t))


def swoosh(t):
    """A ruler drawn through the air: the trail runs after it."""
    a, b = -2.7 + 3.1 * max(0.0, (t - .3) / .7) ** 1.4, -2.2 + 3.2 * min(1, t * 1.7)
    steps = [a + (b - a) * i / 10 for i in range(11)]
    outer = [(160 * math.cos(v), 160 * math.sin(v)) for v in steps]
    inner = [((160 - 96 * i / 10 * min(1, (b - a) / 1.5)) * math.cos(v),
              (160 - 96 * i / 10 * min(1, (b - a) / 1.5)) * math.sin(v)) for i, v in enumerate(steps)][::-1]
    trail = flat(curve([(*outer[0], 1), *outer[1:-1], (*outer[-1], 1), (*inner[0], 1), *inner[1:]]), WHITE, LINE)
    core = [((152 - 34 * i / 10) * math.cos(v), (152 - 34 * i / 10) * math.sin(v)) for i, v in enumerate(steps)][2:-1]
    return trail + (stroke(curve(core, False), 15, SUN) if b - a > .9 else "")


def lines(t, color, count, long, lean, thick):
    """Strokes that are drawn one after the other, each followed by its own end: always more colour than ink."""
    art = ""
    for i in range(count):
        k = t * (count + 1.6) - i * .8
        head, tail = min(1, k), max(0, k - 1.3)
        if head - tail < .15: continue
        x, w = (i - (count - 1) / 2) * 62, thick * min(1, .5 + head - tail)
        bow = lambda s: (x + lean * (-s / long) + 12 * math.cos(s / long * 1.5), s)
        start, end = -long + 2 * long * tail, -long + 2 * long * head
        left = [(bow(start)[0], start, 1), (bow((start + end) / 2)[0] - w, (start + end) / 2), (bow(end)[0], end, 1),
                (bow((start + end) / 2)[0] + w, (start + end) / 2)]
        art += flat(curve(left), color, LINE * .9)
    return art


def snip(t):
    """Scissors that close with a snap, then the cut they leave."""
    open_ = 34 * abs(math.cos(t * math.pi * 1.5)) if t < .7 else 0
    blade = lambda side: group(sticker("M-13 34L0 -128Q16 -100 15 34Z", STEEL)
                               + stroke(oval(side * 16, 74, 30, 34), 16 + LINE * 2, INK)
                               + stroke(oval(side * 16, 74, 30, 34), 16, CORAL), turn=side * open_)
    cut = ("".join(group(flat("M-11 0L0 -44L11 0Z", WHITE, 5), x, -112 + y, 1.2, turn)
                   for x, y, turn in ((-56, 8, -60), (0, -28, 0), (56, 8, 60))) if t >= .66 else "")
    return blade(-1) + blade(1) + flat(oval(0, 26, 9), SUN, 6) + cut


def dust(t):
    """Puffs that roll apart and thin out."""
    art = ""
    for i, (x, size) in enumerate(((-74, 40), (70, 44), (-28, 54), (30, 50), (0, 38))):
        r = size * (1.15 - .8 * t * t)
        art += group(cloud(r, CREAM, seed=i)
                     + stroke(f"M{-r * .5:.0f} {-r * .2:.0f}Q{-r * .3:.0f} {-r * .6:.0f} {r * .1:.0f} {-r * .6:.0f}", 6,
                              WHITE),
                     x * (1 + .7 * ease(t)), 34 - (16 + 10 * i) * t)
    return art


# ---------------------------------------------------------------- states
def zap(t, seed):
    """Sparks that jump about."""
    rnd, art = random.Random(seed), ""
    for x, y, a in around(4, 92, seed * .8):
        points = [(0, -46)] + [(rnd.uniform(-22, 22), -46 + 92 * i / 4) for i in (1, 2, 3)] + [(0, 46)]
        d = "M" + "L".join(f"{p:.0f} {q:.0f}" for p, q in points)
        art += group(stroke(d, 14 + LINE * 1.7) + stroke(d, 13, SUN) + stroke(d, 4, WHITE), x, y, 1, math.degrees(a)
                     + 90)
    return art


def bubble(color=POISON, face=True):
    eyes = (flat(oval(-16, -4, 7, 9), INK) + flat(oval(16, -4, 7, 9), INK) + stroke("M-12 20Q-4 12 2 20T14 18", 6)
            if face else "")
    return sticker(blob(56, 4, .02), color, "#7A45C4") + eyes + pill(-26, -30)


def pop(t):
    r = 40 + 50 * t
    return "".join(group(stroke(f"M0 0V{-22 * (1.2 - t):.0f}", 10 + LINE)
                         + stroke(f"M0 0V{-22 * (1.2 - t):.0f}", 10, POISON), x, y, 1, math.degrees(a))
                         for x, y, a in around(8, r))


def bolt(): return sticker("M18 -84L-46 12H-6L-22 84L48 -22H8L36 -84Z", SUN)
def heart(color=CORAL):
    return (sticker("M0 62C-74 10 -72 -30 -62 -46C-46 -70 -12 -62 0 -32C14 -64 50 -66 62 -44C74 -22 64 16 0 62Z",
                    color) + pill(-34, -34))


def plus(): return sticker("M-18 -56Q0 -60 20 -56V-20H56Q60 0 56 20H20V56Q0 60 -18 56V20H-56Q-60 0 -56 -20H-18Z", LEAF)
def arrow(color):
    return sticker("M0 -82L74 0H34V30Q0 40 -34 30V0H-74ZM-30 52Q0 62 30 52V78Q0 88 -30 78Z", color, by=(-5, -8))


def cracked_shield():
    """Half of a pencil case."""
    d = "M0 -100Q44 -76 86 -78C90 0 66 72 0 106C-66 72 -90 0 -86 -78Q-44 -76 0 -100Z"
    zip_ = (stroke("M0 -92V96", 18) + stroke("M0 -88V92", 8, SUN, ' stroke-dasharray="9 9" stroke-linecap="butt"')
            + sticker(box(-12, 4, 24, 40, 10), STEEL))
    return (sticker(d, TEAL, by=(-12, -14)) + zip_ + pill(-56, -50, -70)
            + stroke("M-70 -30L-26 -10L-40 22L10 40L-4 70", LINE))


def swirl(t):
    """Stars that circle a dizzy head."""
    stars = [(120 * math.cos(a), 34 * math.sin(a), a) for a in (t * math.tau / 3 + i * math.tau / 3 for i in range(3))]
    orbit = flat(oval(0, 0, 120, 34), "none", 7, WHITE, ' opacity=".7" stroke-dasharray="26 22"')
    put = lambda x, y, a: group(flat(spikes(5, 34, 17), SUN, LINE * .9) + flat(oval(-7, 0, 3.5, 5), INK)
                                + flat(oval(7, 0, 3.5, 5), INK), x, y, .85 + .25 * y / 34, 14 * math.sin(a))
    return ("".join(put(*s) for s in stars if s[1] < 0) + orbit
            + "".join(put(*s) for s in sorted(stars, key=lambda s: s[1]) if s[1] >= 0))


def sparkle(t):
    r = 74 * math.sin(math.pi * min(1, .12 + t * .85))
    return (flat(spikes(4, r, r * .26), SUN, LINE * .8) + flat(spikes(4, r * .5, r * .16), WHITE) if r > 8
            else flat(oval(0, 0, 6), WHITE))


def confetti(t):
    """Bursts out of the middle and falls."""
    rnd, art = random.Random(5), ""
    for i in range(30):
        a, speed, color = rnd.uniform(-2.7, -.44), rnd.uniform(120, 260), (CORAL, SUN, TEAL, VIOLET, LEAF, PINK)[i % 6]
        x, y = speed * math.cos(a) * ease(t), speed * math.sin(a) * ease(t) + 190 * t * t
        art += group(flat(confetto(i % 4), color, 5) if t < .9 or i % 2 else "", x, y + 30, .5 + .2 * (i % 3),
                     i * 40 + 260 * t)
    return art


def confetto(i):
    return (box(-22, -13, 44, 26, 6), oval(0, 0, 19), "M-24 18L0 -24L24 18Z",
            "M-30 -8Q-15 -26 0 -8T30 -8V10Q15 -8 0 10T-30 10Z")[i]


# ---------------------------------------------------------------- the snack with a home inside
def crisp(open_=False):
    """A crisp with a front door."""
    outline = curve([(-96, -24), (-60, -76), (0, -66), (58, -82), (98, -28), (84, 38), (34, 76), (-18, 66), (-70, 70),
                     (-100, 26)])
    waves = "".join(stroke(f"M-100 {y}Q-66 {y - 22} -33 {y}T33 {y}T100 {y}", 8, CRISP_DARK) for y in (-50, -12, 28, 62))
    freckles = "".join(flat(oval(x, y, 4.5), CORAL)
                       for x, y in ((-66, -32), (62, -46), (70, 12), (-72, 34), (-34, -56)))
    house = (flat("M-30 52V-8Q-28 -38 0 -38T30 -8V52Z", NIGHT if open_ else WOOD, LINE * .9)
             + (flat("M-18 52V-4Q-16 -26 0 -26T18 -4V52Z", SUN)
                + flat("M30 52V-8Q31 -22 24 -30L58 -18V66Z", WOOD, LINE * .9) if open_
                else flat(oval(16, 12, 5), SUN, 4) + flat("M-9 -16Q0 -26 9 -16V-4H-9Z", SKY, 5)))
    return sticker(outline, CRISP, CRISP_DARK, (-8, -12), waves + freckles) + house


def crumbs(t):
    rnd = random.Random(3)
    return "".join(group(sticker(spikes(5, 30 - 3 * (i % 4), 24 - 3 * (i % 4), i, .2, i), CRISP, CRISP_DARK, (-3, -5)),
                         x * rnd.uniform(.7, 1.2), y * rnd.uniform(.7, 1.2) + 70 * t * t, 1 - .5 * t, 160 * t + i * 50)
                   for i, (x, y, _) in enumerate(around(9, 40 + 84 * ease(t))))


def lunchbox(open_=False):
    body = (sticker(box(-98, -14, 196, 92, 22), TEAL, by=(0, -12)) + flat(oval(-40, 32, 7, 9), INK)
            + flat(oval(40, 32, 7, 9), INK) + stroke("M-14 42Q0 54 14 42", 7))
    handle = (lambda y: stroke(f"M-34 {y}V{y - 24}Q0 {y - 40} 34 {y - 24}V{y}", 16 + 2 * LINE)
              + stroke(f"M-34 {y}V{y - 24}Q0 {y - 40} 34 {y - 24}V{y}", 15, CORAL))
    if open_: return handle(-86) + sticker(box(-94, -92, 188, 66, 22), "#5AD8C9", TEAL,
                                           (0, 12)) + flat("M-84 -26H84L70 -6H-70Z", SUN, LINE) + body
    return (handle(-58) + sticker("M-98 -8V-30Q-94 -62 -60 -64H62Q96 -60 98 -30V-8Z", "#5AD8C9", TEAL) + body
            + sticker(box(-18, -26, 36, 32, 9), SUN))


# ---------------------------------------------------------------- things from the desk
def staple(): return stroke("M-34 26V-20H34V26", 14 + 2 * LINE) + stroke("M-34 26V-20H34V26", 13, STEEL)
def plane():
    return (sticker("M-92 -34L100 -6L-34 66L-30 22Z", WHITE, "#C9DDEC", (-3, -9))
            + flat("M-30 22L100 -6L-6 10L-34 66Z", "#C9DDEC", LINE * .8) + stroke("M-92 -34L-30 22", LINE * .8))


def sheet():
    return (sticker("M-52 -66Q0 -54 46 -70Q40 0 54 62Q0 54 -44 70Q-56 0 -52 -66Z", WHITE, "#C9DDEC", (-5, -7))
            + "".join(stroke(f"M-34 {y}Q0 {y + 8} 34 {y - 4}", 6, SKY) for y in (-34, -8, 18))
            + stroke("M-12 42L2 54L28 26", 8, CORAL))


def pebble():
    return (sticker("M-56 -20L-20 -52L34 -46L58 -4L42 40L-14 52L-52 28Z", "#FF9A64", "#D9613A", (-8, -11))
            + pill(-26, -24))


def flask():
    return (sticker("M-18 -82H18V-30L58 50Q64 76 34 78H-34Q-64 76 -58 50L-18 -30Z", WHITE, "#C9DDEC", (-4, -6),
                    flat("M-80 14Q-40 4 0 14T80 14V100H-80Z", LEAF) + flat(oval(-16, 44, 9), WHITE)
                    + flat(oval(18, 30, 6), WHITE)) + sticker(box(-26, -96, 52, 22, 8), WOOD))


def spray():
    return (sticker(box(-42, -40, 84, 124, 18), CORAL, by=(-8, -8)) + sticker(box(-24, -76, 48, 38, 10), STEEL)
            + flat(oval(-16, -62, 5), INK) + flat("M-42 0H42V46H-42Z", CREAM, LINE * .8) + group(heart(), 0, 24, .26))


def sock():
    return (sticker("M-26 -84H34V-10Q36 18 4 28L-36 62Q-78 78 -84 40Q-82 14 -50 6L-26 -14Z", PINK, "#DB6497", (-6, -8),
                    flat("M-30 -60H40V-40H-30ZM-30 -22H40V-4H-30Z", WHITE))
                    + stroke("M56 -50Q70 -64 60 -80M70 -14Q86 -28 76 -46", 8, LEAF))


def drop(color):
    return sticker("M0 -70C20 -30 46 0 44 26C40 58 -40 58 -44 26C-46 0 -20 -30 0 -70Z", color) + pill(-20, 16, -80, .8)


def flash(t):
    """Mr Glimmet takes a picture."""
    r = 180 * math.sin(math.pi * (.18 + .75 * t))
    return (flat(spikes(16, r, r * .6, t * .4), WHITE, more=fade(.9))
            + flat(spikes(8, r * .7, r * .3, -t * .4), "#FFF1B8", more=fade(1)))


# ---------------------------------------------------------------- to tint, tile and stretch
def soft(r, color=WHITE, hard=0.0):
    return (f'<radialGradient id="g"><stop offset="{hard}" stop-color="{color}"/>'
            f'<stop offset="1" stop-color="{color}" stop-opacity="0"/></radialGradient>'
            f'<circle r="{r}" fill="url(#g)"/>')


def pillar():
    """Light that rises around somebody."""
    return ('<linearGradient id="g" x1="0" y1="1" x2="0" y2="0"><stop offset="0" stop-color="#fff" stop-opacity=".95"/>'
            '<stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>'
            + "".join(f'<path d="M{x - w} 200V-{200 - i * 30}H{x + w}V200Z" fill="url(#g)" opacity="{o}"/>'
                      for i, (x, w, o) in enumerate(((0, 130, .45), (-60, 26, .7), (34, 40, .7), (92, 12, .8),
                                                     (-104, 10, .8)))))


def rays():
    tip = lambda a: f"{300 * math.sin(a):.0f} {300 * math.cos(a):.0f}"
    return "".join(flat(f"M0 0L{tip(a - .11)}L{tip(a + .11)}Z", WHITE) for a in (i * math.tau / 14 for i in range(14)))


def rising(color, count, size, seed):
    """A tile of arrows: joins above and below."""
    rnd, art = random.Random(seed), ""
    for i in range(count):
        x, y = ((i + .5) / count - .5) * 440, rnd.uniform(-256, 256)
        for shift in (-512, 0, 512):
            art += group(flat("M0 -60L56 0H26V56H-26V0H-56Z", color), x, y + shift, size)
    return art


def speed_lines():
    rnd, art = random.Random(8), ""
    for i in range(46):
        a, near = i * math.tau / 46 + rnd.uniform(-.05, .05), rnd.uniform(.62, .86)
        far = lambda v: f"{960 * 1.25 * math.cos(v):.0f} {540 * 1.35 * math.sin(v):.0f}"
        start = f"M{960 * near * math.cos(a):.0f} {540 * near * math.sin(a):.0f}"
        art += flat(f"{start}L{far(a - .022)}L{far(a + .022)}Z", WHITE)
    return art


def anger():
    return "".join(group(stroke("M14 -52Q14 -14 52 -14", 17 + LINE * 2) + stroke("M14 -52Q14 -14 52 -14", 16, CORAL),
                         turn=a) for a in (0, 90, 180, 270))


STRIPS = {      # name: (frames, width, height, drawing at 0 to 1)
    "Impact": (6, 400, 400, impact), "Swoosh": (7, 400, 400, swoosh),
    "Scratch": (7, 300, 360, lambda t: lines(.12 + .8 * t, WHITE, 3, 150, 44, 17)),
    "PaperCut": (6, 260, 360, lambda t: lines(.14 + .8 * t, CORAL, 1, 160, 70, 15)), "Snip": (6, 280, 400, snip),
    "Dust": (7, 420, 220, dust), "Zap": (4, 320, 320, lambda t: zap(t, round(t * 3) + 1)),
    "BubblePop": (4, 240, 240, pop),
    "FaintStars": (8, 330, 150, lambda t: swirl(t * 7 / 8)), "Sparkle": (6, 180, 180, sparkle),
    "Confetti": (10, 560, 480, confetti),
    "ChipCrumbs": (6, 380, 400, crumbs), "Flash": (6, 400, 400, flash)}
STILLS = {      # name: (width, height, drawing)
    "ArrowUp": (180, 210, arrow(LEAF)), "ArrowDown": (180, 210, group(arrow(VIOLET), turn=180)),
    "Bubble": (140, 140, bubble()), "BubbleSmall": (140, 140, bubble(face=False)),
    "Bolt": (130, 200, bolt()), "Heart": (170, 160, heart()), "Plus": (140, 140, plus()),
    "ShieldCracked": (210, 240, cracked_shield()),
    "Shadow": (200, 46, flat(oval(0, 0, 100, 23), INK, more=' opacity=".22"')),
    "Chip": (230, 190, crisp()), "ChipOpen": (230, 190, crisp(True)), "LunchBox": (230, 200, group(lunchbox(), 0, 6)),
    "LunchBoxOpen": (230, 250, group(lunchbox(True), 0, 26)),
    "Staple": (120, 90, staple()),
    "PaperPlane": (220, 140, plane()),
    "Sheet": (140, 170, sheet()), "Pebble": (140, 130, pebble()),
    "Flask": (150, 210, flask()), "SprayCan": (120, 190, spray()), "Sock": (200, 190, sock()),
    "DropWater": (110, 150, drop(SKY)),
    "Anger": (170, 170, anger()),
    **{f"Confetto{i + 1}": (80, 70, flat(confetto(i), WHITE, 5)) for i in (0, 2)},
    "Glow": (256, 256, soft(126)),
    "Puff": (140, 140, cloud(64, WHITE, 0)),
    "RingThin": (256, 256, stroke(oval(0, 0, 120), 8, WHITE)), "Twinkle": (120, 120, flat(spikes(4, 58, 13), WHITE)),
    "Star": (120, 120, flat(spikes(5, 56, 28), WHITE)),
    "Streak": (240, 30, flat("M-118 0Q0 -14 118 0Q0 14 -118 0Z", WHITE)), "Pillar": (280, 400, pillar()),
    "Rays": (512, 512, rays()),
    "SpeedLines": (1920, 1080, speed_lines()),
    "LevelUpFar": (512, 512, flat("M-256 -256H256V256H-256Z", VIOLET) + rising("#8D70E0", 4, .9, 3)),
    "LevelUpNear": (512, 512, rising(SUN, 4, .62, 9)),
}


def sprites():
    for name, (width, height, drawing) in STILLS.items():
        size = (960, 540) if name == "SpeedLines" else (width, height)
        yield Sprite("battle", "Effect" + name, document(drawing, width, height, -width / 2, -height / 2), size,
                     ppu=100 * size[0] / width, colors=0 if name in ("Glow", "Pillar") else 64,
                     bleeds=name in ("Rays", "SpeedLines"))
    for name, (frames, width, height, drawing) in STRIPS.items():
        for i in range(frames):
            yield Sprite("battle", f"Effect{name}_{i + 1}",
                         document(drawing(i / (frames - 1)), width, height, -width / 2, -height / 2), (width, height),
                         colors=64)
