"""The classroom after the last bell: ink, stars that glow in the dark, and nobody to wipe the board."""
from lands.land import *

RIM = "#3B3A7E"
GOLD, MINT = "#FFF2A6", "#9FF0DC"


def pen():
    """A fountain pen, nib down."""
    nib = solid("M-13 -40H13L2 0Q0 4 -2 0Z", SUN, L, by=(-5, 0)) + stroke("M0 -26V-8", 3) + flat(oval(0, -28, 3.4), INK)
    return (
        shadow(32) + solid("M-15 -116H15V-38H-15Z", "#5B73D9", L, "#3D50AE", (-8, 0)) + nib + stroke("M-15 -50H15", L)
    )


def blot(color, shade, stars):
    """A crown of ink that is still dripping."""
    d = (
        "M-2 -236C34 -240 58 -214 66 -186C84 -172 82 -140 64 -130C60 -118 62 -100 52 -100C42 -100 46 -116 38 -120"
        "C26 -118 24 -110 14 -112C10 -104 12 -82 0 -82C-12 -82 -8 -106 -14 -112C-26 -108 -34 -114 -42 -118"
        "C-44 -108 -52 -104 -56 -112C-60 -120 -58 -128 -66 -134C-86 -146 -80 -176 -62 -186C-56 -216 -32 -232 -2 -236Z"
    )
    return (
        solid(d, color, L, shade, (-8, -9))
        + gleam("M-48 -176Q-42 -202 -24 -212")
        + "".join(flat(star_shape(7, x, y), GOLD, 4, GOLD) for x, y in stars)
    )


def globe():
    """The world, as far as the caretaker knows it."""
    lands = flat(curve([(-50, -150), (-20, -166), (-2, -146), (-18, -124), (-22, -100), (-40, -112)]), LEAF) + flat(
        curve([(10, -120), (34, -136), (52, -118), (40, -84), (20, -76), (16, -98)]), LEAF
    )
    frame = "M-20 -182Q-84 -150 -68 -90Q-50 -46 0 -46Q40 -46 58 -72"
    return (
        shadow(44)
        + solid(oval(0, -8, 38, 14), WOOD, L, by=(0, -6))
        + stroke("M0 -14V-46", 15)
        + stroke("M0 -14V-46", 7, SUN)
        + solid(oval(0, -116, 56), SKY, L, by=(-8, -9), extra=lands)
        + stroke(frame, 14)
        + stroke(frame, 6, SUN)
        + gleam("M-26 -146Q-16 -156 -4 -158")
    )


def sponge():
    holes = "".join(
        flat(oval(x, y, r, r * 0.8), "#DDA32A")
        for x, y, r in ((-28, -28, 6), (-6, -20, 5), (14, -32, 7), (30, -18, 5), (-18, -10, 4))
    )
    return shadow(46) + solid(
        curve([(-46, -6), (-48, -38), (-30, -46), (28, -48), (46, -38), (46, -8), (36, 2), (-36, 3)]),
        SUN,
        L,
        by=(-6, -9),
        extra=holes,
    )


def star_lamp():
    return (
        shadow(28)
        + stroke("M0 -4V-130", 15)
        + stroke("M0 -4V-130", 7, STEEL)
        + flat(oval(0, -6, 22, 9), "#5B73D9", L)
        + solid(star_shape(40, 0, -158), GOLD, L, SUN, (-5, -6))
        + flat(oval(-10, -160, 4, 5) + oval(10, -160, 4, 5), INK)
        + stroke("M-6 -148Q0 -142 6 -148", 3.6)
    )


LAND = Land(
    tones=("#5557A8", "#4D4F9E"),
    patch=("#3F7493", "#356585"),
    path=("#A99BE6", "#7767C4"),
    rim=RIM,
    water=("#2B2A63", "#1E1D4C"),
    cliff=(VIOLET, SHADE[VIOLET]),
    paving=stroke("M14 50q10 -4 20 0M64 50q10 4 22 0", 4, "#C0B4F2"),
    decals=bouquet(sticker_star, GOLD, MINT)
    + [
        stroke("M-26 8L-10 -12L8 4L26 -10", 2.6, "#9A96DD")
        + flat(oval(-26, 8, 4) + oval(-10, -12, 4) + oval(8, 4, 4) + oval(26, -10, 4), WHITE),
        stroke("M-28 0H-12M-20 -8V8M-2 0H10M22 -5H36M22 5H36", 4, "#8C88D8"),
        flat("M6 -16A17 17 0 1 0 16 10A14 14 0 0 1 6 -16Z", GOLD),
        stroke("M-18 12L0 -16L18 12ZM-8 2H8", 4, "#8C88D8"),
    ],
    props={
        "Tree1": pen() + blot(VIOLET, SHADE[VIOLET], ((-20, -160), (26, -190), (36, -146))),
        "Tree2": (
            pen()
            + pointed_crown("#3FA3B8", "#2A7488")
            + "".join(flat(star_shape(7, x, y), GOLD, 4, GOLD) for x, y in ((4, -214), (-18, -160), (26, -142)))
        ),
        "Tree3": globe(),
        "Bush": shrub("#8C6BE0", "#5F46B4", GOLD),
        "Rock": sponge(),
        "Lamp": star_lamp(),
        "LampGlow": glow(0, -158, 110, GOLD),
        **ruler("#9FF0DC", "#55B9A4"),
        **wild_grass(("#4FB0BC", "#358792", "#22596F"), fruit=flat(oval(-4, -52, 5) + oval(41, -46, 4.4), GOLD)),
    },
)
