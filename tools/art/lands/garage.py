"""The garage where it all begins. There was a car once."""
from lands.land import *


def shelf():
    frame = stroke("M-62 0V-190M62 0V-190", 14) + stroke("M-62 0V-190M62 0V-190", 6, STEEL)
    board = lambda y: solid(f"M-70 {y}H70V{y+12}H-70Z", WOOD, L, by=(0, -4))
    tin = lambda x, y, c: solid(f"M{x-15} {y}V{y-30}H{x+15}V{y}Z", c, L, by=(-5, 0)) + stroke(
        f"M{x-15} {y-20}H{x+15}", 3.6
    )
    box = lambda x, y, w: solid(f"M{x-w} {y}V{y-32}H{x+w}V{y}Z", "#E0B27A", L, "#B98448", (-4, -5)) + stroke(
        f"M{x} {y-32}V{y-18}", 6, CREAM
    )
    return (
        shadow(76, 13)
        + frame
        + tin(-40, -176, CORAL)
        + tin(-4, -176, TEAL)
        + box(38, -176, 18)
        + board(-176)
        + box(-30, -106, 24)
        + tin(24, -106, SUN)
        + board(-106)
        + tin(-42, -36, VIOLET)
        + box(18, -36, 30)
        + board(-36)
    )


def cabinet():
    drawer = lambda y: flat(f"M-44 {y}H44V{y+26}H-44Z", "#FF8F7F", L) + stroke(f"M-14 {y+10}H14", 7)
    return (
        shadow(60, 13)
        + solid("M-54 -4V-154H54V-4Z", CORAL, L, by=(-7, -7))
        + "".join(drawer(y) for y in (-142, -108, -74, -40))
        + flat(oval(-38, -2, 9) + oval(38, -2, 9), INK)
        + stroke("M-20 -156L-30 -190M-38 -196a12 12 0 1 0 16 -4", 14)
        + stroke("M-20 -156L-30 -190M-38 -196a12 12 0 1 0 16 -4", 6, STEEL)
    )


def tyres():
    """Four of them. The car left in a hurry."""
    tyre = lambda y, x: solid(
        (
            f"M{x-52} {y-14}Q{x-52} {y-30} {x-36} {y-32}H{x+36}Q{x+52} {y-30} {x+52} {y-14}"
            f"Q{x+50} {y+4} {x} {y+6}Q{x-50} {y+4} {x-52} {y-14}Z"
        ),
        "#5C6076",
        L,
        "#434658",
        (-6, -6),
    ) + stroke(f"M{x-30} {y-18}v12M{x-10} {y-17}v14M{x+10} {y-17}v14M{x+30} {y-18}v12", 4)
    return (
        shadow(58, 13)
        + tyre(0, 0)
        + tyre(-34, 4)
        + tyre(-68, -3)
        + tyre(-102, 2)
        + flat(oval(2, -130, 34, 9), "#434658", L)
    )


def carton():
    flaps = flat("M-44 -52L-58 -68L-10 -72L0 -54Z", "#EFC795", L) + flat("M44 -52L60 -66L14 -74L0 -54Z", "#EFC795", L)
    return (
        shadow(50)
        + flat("M-44 -52H44V-30H-44Z", "#7A4A28")
        + flaps
        + solid("M-44 -52H44V0H-44Z", "#E0B27A", L, "#B98448", (-6, -7))
        + stroke("M-30 -16H-10M-20 -28V-16M-26 -22L-20 -29L-14 -22", 4, "#7A4A28")
    )


def paint():
    return (
        shadow(38)
        + solid("M-30 -48V0Q0 8 30 0V-48Z", STEEL, L, by=(-7, 0))
        + flat("M-30 -34H30V-14Q0 -6 -30 -14Z", TEAL, L)
        + flat(oval(0, -48, 30, 9), TEAL, L)
        + stroke("M-30 -48Q0 -88 30 -48", 4)
    )


def deck():
    """Where a Kibbo lives that has moved in: a match box with a bed."""
    return (
        shadow(50)
        + solid("M-48 -50L42 -54L46 0L-44 4Z", VIOLET, L, by=(-6, -8))
        + flat("M-48 -50L42 -54L34 -70L-38 -66Z", "#A98BF0", L)
        + flat(oval(0, -26, 16), CREAM, L)
        + flat(star_shape(10, 0, -26), SUN, 3.4)
    )


def workbench():
    """Two cells wide."""
    top = solid("M-100 -78H100V-60H-100Z", WOOD, L, by=(0, -6))
    vice = solid("M46 -78V-104H64V-92H78V-104H94V-78Z", "#5B73D9", L, "#3D50AE", (-4, -5))
    saw = solid("M-84 -78L-20 -84L-18 -94L-60 -104L-88 -100Z", STEEL, L, by=(-3, -5))
    return (
        shadow(104, 15)
        + stroke("M-84 -60V0M84 -60V0M-84 -20H84", 16)
        + stroke("M-84 -60V0M84 -60V0M-84 -20H84", 8, WOOD)
        + saw
        + vice
        + top
    )


def cones():
    cone = lambda x, y=0: solid(
        f"M{x-8} {y-52}H{x+8}L{x+22} {y-6}H{x-22}Z",
        CORAL,
        L,
        by=(-4, 0),
        extra=flat(f"M{x-30} {y-34}H{x+30}V{y-22}H{x-30}Z", CREAM),
    ) + flat(f"M{x-28} {y-7}H{x+28}V{y+2}H{x-28}Z", CORAL, L)
    return {
        "Fence": stroke("M-30 -42Q0 -34 30 -42", 8, SUN) + cone(-28) + cone(28),
        "FenceSide": cone(0, -30) + cone(0, 28),
    }


def splash(color):
    """Paint that missed."""
    drops = oval(-13, 6, 2.4) + oval(12, -9, 3) + oval(14, 7, 2)
    return flat(curve([(-10, -2), (-4, -8), (3, -6), (9, -2), (6, 5), (-1, 8), (-7, 5)]) + drops, color)


LAND = Land(
    tones=("#E3AE78", "#DDA66E"),
    grain=stroke("M0 -50V150M50 -50V150", 3.4, "#CF9358") + stroke("M0 20H50M50 -30H100M50 70H100", 3.4, "#CF9358"),
    patch=("#F9E3BC", "#D9A870"),
    path=("#FFD75E", "#D9A52E"),
    rim="#C98B52",
    water=("#4A4560", "#363148"),
    cliff=("#C98B52", "#995F33"),
    decals=bouquet(splash, TEAL, CORAL)
    + [
        flat(curve([(-28, 2), (-12, -10), (10, -8), (28, 2), (8, 12), (-14, 10)]), "#BE8149")
        + stroke("M-12 -2q8 -4 16 -2", 3.4, "#D9A268"),
        stroke("M-10 -4L4 4M8 8L12 10", 6, "#B57A45") + flat(oval(-12, -6, 7), "#B57A45"),
        stroke("M-44 14L-14 -14M-14 14L16 -14M16 14L46 -14", 9, "#FFD75E"),
        stroke("M-30 -6H30M-30 6H30", 4, "#C98B52"),
    ],
    props={
        "Shelf": shelf(),
        "Cabinet": cabinet(),
        "Tyres": tyres(),
        "Carton": carton(),
        "Paint": paint(),
        "Deck": deck(),
        "Workbench": workbench(),
        "Lamp": lamp(),
        "LampGlow": glow(),
        **cones(),
    },
)
