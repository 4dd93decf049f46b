"""The hub: paved, potted and properly lit."""
from lands.land import *


def mug(color, content):
    """A tree in a mug. The mug says nothing."""
    handle = "M36 -46Q62 -44 56 -22Q48 -6 28 -12"
    body = solid("M-40 -60H40L35 -6Q0 8 -35 -6Z", color, L, by=(-7, -4))
    return (
        shadow(48, 12)
        + stroke(handle, 17)
        + stroke(handle, 8, color)
        + group(content, 0, -40, 0.86)
        + body
        + stroke("M-40 -60H40", L)
    )


def clock():
    """An alarm clock on a pencil. It is always almost break."""
    bells = "".join(solid(f"M{x-22} -212Q{x} -244 {x+22} -212Z", SUN, L, by=(-3, -4)) for x in (-30, 30))
    return (
        shadow(32)
        + pencil(120, VIOLET)
        + stroke("M-30 -216L-20 -200M30 -216L20 -200", 8)
        + bells
        + solid(oval(0, -156, 56), CORAL, L, by=(-6, -7))
        + flat(oval(0, -156, 42), CREAM, L)
        + stroke("M0 -156V-184M0 -156L20 -146", 6)
        + flat(oval(0, -156, 5), CORAL)
    )


def hedge():
    """A hairbrush, bristles up, trimmed twice a week."""
    bristles = solid(
        "M-46 -24V-52Q-40 -62 -32 -54Q-24 -64 -14 -55Q-4 -65 6 -55Q16 -64 24 -54Q34 -62 46 -52V-24Z",
        LEAF,
        L,
        by=(-6, -7),
    )
    return (
        shadow(50)
        + bristles
        + solid("M-50 -28H50V0Q0 5 -50 0Z", WOOD, L, by=(0, -8))
        + group(flower(WHITE), -22, -42, 0.9)
        + group(flower(CORAL), 20, -44, 0.9)
    )


def bench():
    plank = lambda y: solid(f"M-48 {y-13}H48V{y}H-48Z", SUN, L, by=(0, -5))
    return (
        shadow(50)
        + stroke("M-34 0V-56M34 0V-56", 12)
        + plank(-46)
        + plank(-22)
        + stroke("M-38 -42v6M-28 -42v6M-18 -42v6M-8 -42v6M2 -42v6M12 -42v6M22 -42v6M32 -42v6", 3)
    )


def clip():
    """It holds the pavement together."""
    wire = "M-15 -42Q-30 -88 0 -88Q30 -88 15 -42"
    return (
        shadow(48)
        + stroke(wire, 15)
        + stroke(wire, 7, "#D9E4EE")
        + solid("M-44 0Q-46 -10 -38 -14L-20 -48H20L38 -14Q46 -10 44 0Q0 6 -44 0Z", VIOLET, L, by=(-6, -7))
        + stroke("M-36 -13Q0 -8 36 -13", 5)
    )


def fountain():
    """Two cells wide: a teacup that never empties."""
    jet = stroke(
        "M0 -96Q-4 -150 -34 -140Q-52 -130 -56 -92M0 -96Q4 -150 34 -140Q52 -130 56 -92M0 -96V-154", 17
    ) + stroke("M0 -96Q-4 -150 -34 -140Q-52 -130 -56 -92M0 -96Q4 -150 34 -140Q52 -130 56 -92M0 -96V-154", 9, "#BDEBFA")
    return (
        shadow(100, 20)
        + solid("M-94 -86H94Q90 0 30 4H-30Q-90 0 -94 -86Z", CORAL, L, by=(-9, -10))
        + flat(oval(0, -88, 94, 26), WHITE, L)
        + flat(oval(0, -86, 78, 18), SKY, L)
        + jet
        + stroke("M-60 -46Q-54 -24 -34 -14", 7, WHITE)
    )


def notice_board():
    """All of it is urgent. Some of it is from last year."""
    note = lambda x, y, c, turn: group(flat("M-13 -14H13V14H-13Z", c, 4) + flat(oval(0, -11, 3), INK), x, y, turn=turn)
    notes = (
        note(-42, -74, CREAM, -6)
        + note(-8, -68, PINK, 5)
        + note(28, -76, SUN, -3)
        + note(46, -52, SKY, 8)
        + note(-30, -48, LEAF, 4)
    )
    return (
        shadow(66, 13)
        + stroke("M-52 0V-40M52 0V-40", 15)
        + stroke("M-52 0V-40M52 0V-40", 7, WOOD)
        + solid("M-70 -98H70V-30H-70Z", "#E0B27A", L, "#B98448", (-5, -6))
        + notes
        + solid("M-80 -112H80L70 -96H-70Z", CORAL, L, by=(0, -5))
    )


def statue():
    """The founder, who sharpened the first pencil and kept the shavings."""
    base = (
        solid("M-48 0V-44H48V0Z", CREAM, L, by=(-6, -7))
        + solid("M-38 -44V-60H38V-44Z", CREAM, L, by=(-5, -4))
        + stroke("M-20 -22H20", 5)
    )
    body = solid("M-30 -60Q-34 -128 0 -134Q34 -128 30 -60Z", SUN, L, by=(-7, -4))
    head = (
        solid(oval(0, -162, 34, 32), SUN, L, by=(-6, -7))
        + flat(oval(-11, -160, 4, 6) + oval(11, -160, 4, 6), INK)
        + stroke("M-7 -146Q0 -141 7 -146", 4)
    )
    arm = group(solid("M-8 40V-50L0 -70L8 -50V40Z", SUN, L, by=(-3, 0)), 44, -150, turn=12)
    return (
        shadow(58, 13) + base + arm + body + head + stroke("M24 -108L44 -122", 17) + stroke("M24 -108L44 -122", 8, SUN)
    )


LAND = Land(
    tones=("#E9E0F3", "#E0D5ED"),
    patch=("#97DE74", "#7CC75C"),
    path=("#FCEBC8", "#D8BC8C"),
    rim="#C9BBDD",
    water=(SKY, "#5DB4DB"),
    cliff=("#C9BBDD", "#A08FBD"),
    paving=stroke("M0 0H100M0 50H100M0 0V50M50 50V100", 4, "#EBD3A4"),
    decals=bouquet(flower, CORAL, SUN)
    + [
        stroke("M-9 -26V26M9 -26V26M-26 -9H26M-26 9H26", 4, "#CFC1E2")
        + stroke("M-21 -21L-14 -14M-14 -21L-21 -14M-4 -4L4 4M4 -4L-4 4", 4, "#CFC1E2")
        + stroke(oval(18, -18, 4) + oval(-18, 18, 4), 4, "#CFC1E2"),
        flat(oval(0, 0, 22), "#D3C6E4") + stroke("M-12 -6H12M-14 3H14M-10 11H10", 3.6, "#B4A3CC"),
        stroke("M-14 6Q-14 -4 -20 -10M-6 6Q-4 -8 -6 -16M3 6Q6 -4 13 -9", 4.4, "#7CC75C"),
        flat("M-12 -6L8 -10L12 6L-8 10Z", "#FFE27A"),
    ],
    props={
        "Tree1": mug(TEAL, stroke("M0 0V-90", 18) + stroke("M0 0V-90", 9, WOOD) + group(round_crown(), 0, 30)),
        "Tree2": mug(CORAL, stroke("M0 0V-90", 18) + stroke("M0 0V-90", 9, WOOD) + group(pointed_crown(), 0, 30)),
        "Clock": clock(),
        "Bush": hedge(),
        "Rock": clip(),
        "Bench": bench(),
        "Fountain": fountain(),
        "NoticeBoard": notice_board(),
        "Statue": statue(),
        "Lamp": lamp(VIOLET),
        "LampGlow": glow(),
        **ruler(),
        **wild_grass(("#57B948", "#3E9A3A", "#2F7D34")),
    },
)
