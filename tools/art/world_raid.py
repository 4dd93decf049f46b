"""Where a raid's boss comes down: the same spot before, during and after it. What lies on the ground is drawn as seen
from above, the way shadows are."""
import math

from base import *
from lands.land import gleam, star_shape
from world_things import barrier, shape, torn
from world_upright import L, shadow, upright


def flattened(points, squeeze=0.42):
    return [(x, y * squeeze) for x, y in points]


def cracks():
    """The ground has been practising."""
    rays, twigs = "", ""
    for i in range(11):
        a, r = i * math.tau / 11 + (0.2, -0.15, 0.05)[i % 3], (250, 190, 225, 165)[i % 4]
        at = lambda part, off: (math.cos(a + off) * r * part, math.sin(a + off) * r * part * 0.42)
        p = [at(0.3, 0), at(0.52, 0.16), at(0.74, -0.06), at(1, 0.08)]
        rays += "M" + "L".join(f"{x:.0f} {y:.0f}" for x, y in p)
        q = at(0.86, 0.34 if i % 2 else -0.3)
        twigs += f"M{p[2][0]:.0f} {p[2][1]:.0f}L{q[0]:.0f} {q[1]:.0f}"
    crater = shape(flattened(torn(118, 0.1, 2, 1)))
    return (
        stroke(rays, 11, NIGHT)
        + stroke(twigs, 6, NIGHT)
        + flat(crater, "#5A4672", 7, NIGHT)
        + group(flat(shape(flattened(torn(92, 0.12, 3, 1))), "#46355C"), 0, 5)
    )


def piece(d, color, x, y, turn, extra=""):
    return group(solid(d, color, L, by=(-5, -6), extra=extra), x, y, turn=turn)


def ship_debris():
    """It came in a rocket made of a milk carton. The rocket wasn't told about landing."""
    nose = piece("M-34 0L-30 -62Q0 -96 30 -62L34 0Z", CORAL, -222, -8, -24, stroke("M-32 -30H32", 9, CREAM))
    hull = piece(
        "M-58 0V-84L-30 -92L-12 -80L8 -96L28 -84L54 -92V0Z", CREAM, 218, -2, 9,
        flat("M-60 -26H60V-10H-60Z", SKY) + flat(oval(0, -52, 19), STEEL, L) + gleam("M-10 -56Q-8 -64 0 -65", 4),
    )
    fin = piece("M-22 0Q-30 -44 16 -66L24 0Z", SUN, 140, 24, -32)
    other = piece("M-22 0Q-30 -44 16 -66L24 0Z", SUN, -136, 28, 38)
    bolts = "".join(flat(oval(x, y, 6), STEEL, 3.6) for x, y in ((-172, 34), (-96, 40), (98, 40), (176, 30), (266, 16)))
    under = flat(oval(-220, 0, 50, 13) + oval(218, 4, 68, 15), INK, more=' opacity=".22"')
    return under + nose + hull + fin + other + bolts


def lamp(x, y, color):
    """An alarm that has been going off since yesterday."""
    rays = stroke("M-30 -22L-44 -30M30 -22L44 -30M0 -40V-56", 6, color)
    return group(rays + solid("M-17 0V-16Q-17 -34 0 -34Q17 -34 17 -16V0Z", color, L, by=(-4, -5))
                 + solid("M-22 0H22V13H-22Z", STEEL, L, by=(0, -5)), x, y)


def build_up():
    """Something large looks through from the other side, and the fence isn't going to help."""
    hole = shape([(x * 1.05, y * 0.82) for x, y in torn(150, 0.12, 1)])
    dark = shape([(x * 0.9, y * 0.7) for x, y in torn(150, 0.1, 2)])
    eye = lambda a: (solid(f"M{a*16} 6Q{a*50} -40 {a*84} -20Q{a*74} 26 {a*16} 6Z", SUN, L, by=(-3, -4))
                     + flat(oval(a * 48, -8, 6, 13), INK))
    claw = solid("M-12 -22Q-12 10 0 20Q12 10 12 -22Z", CREAM, L, by=(-4, -4))
    claws = "".join(group(claw, x, 112 - abs(x) * 0.3) for x in (-92, -64, -36, 36, 64, 92))
    torn_sky = solid(hole, "#FBFDFF", L + 1, "#C4D4E6", (-7, -9)) + flat(dark, NIGHT, L) + eye(-1) + eye(1) + claws
    fence = group(barrier(), -88, 0) + group(barrier(), 88, 4)
    return (shadow(190, 22) + group(torn_sky, 0, -196) + fence + lamp(-152, -76, CORAL) + lamp(150, -72, CORAL))


def clean_up():
    """Whoever cleans up here has done this before."""
    heap = solid(curve([(-86, 2), (-92, -26), (-58, -46), (-34, -70), (6, -62), (34, -84), (62, -48), (94, -26),
                        (86, 2), (0, 10)]), "#E4D7EF", L, "#BDA9CF", (-8, -10))
    bits = (piece("M-40 -9H40V9H-40Z", SUN, -34, -52, -28) + piece("M-34 -8H34V8H-34Z", CORAL, 40, -58, 34)
            + piece("M-14 0L0 -28L14 0Z", CREAM, 4, -66, 8))
    broom = group(stroke("M0 0V-128", 15) + stroke("M0 -4V-128", 7, WOOD)
                  + solid("M-24 0H24L32 44H-32Z", SUN, L, by=(-4, -4), extra=stroke("M-12 10L-15 44M0 10V44M12 10L15 44", 4)),
                  138, -46, turn=12)
    bucket = group(stroke("M-26 -46Q0 -92 26 -46", 6) + solid("M-32 -46H32L24 0H-24Z", TEAL, L, by=(-5, -4))
                   + flat(oval(0, -46, 32, 8), "#BFF1EA", L), -140, 4)
    sign = group(barrier(), -4, 34)
    return shadow(168, 20) + heap + bits + broom + bucket + sign


def goop():
    """What is left of the boss. It is fine. It needs a moment."""
    puddle = solid(curve([(-196, -6), (-160, -40), (-92, -44), (-50, -66), (20, -60), (78, -50), (150, -44), (198, -8),
                          (160, 28), (96, 26), (40, 44), (-40, 34), (-110, 40), (-168, 22)]),
                   VIOLET, L + 1, by=(-7, -10))
    shine = gleam("M-150 -16Q-130 -32 -96 -30", 8) + gleam("M70 -34Q104 -34 126 -26", 6)
    crossed = lambda x: stroke(f"M{x-11} -26L{x+11} -8M{x+11} -26L{x-11} -8", 7)
    face = crossed(-34) + crossed(30) + stroke("M-18 12Q-2 0 14 12", 6) + flat("M2 6H15Q17 26 8 26Q0 24 2 6Z", PINK, 4)
    stars = "".join(flat(star_shape(14, x, y), SUN, 4) for x, y in ((-56, -92), (0, -110), (54, -94)))
    flag = group(stroke("M0 0V-104", 13) + stroke("M0 -3V-104", 6, WOOD)
                 + solid("M4 -104Q34 -116 72 -102V-58Q38 -70 4 -58Z", WHITE, L, by=(-4, -5)), 118, -8, turn=8)
    return shadow(206, 40) + puddle + shine + face + stars + flag


def sprites():
    for name, drawing in (("RaidCracks", cracks()), ("RaidShipDebris", ship_debris()), ("RaidBuildUp", build_up()),
                          ("RaidCleanUp", clean_up()), ("RaidGoop", goop())):
        yield upright(name, drawing)
