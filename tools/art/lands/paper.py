"""The paper forest in autumn: everything is folded, nothing is stapled."""
from lands.land import *

RIM = "#DB9A45"


def folded(points, left, right, middle=0):
    """A shape with a crease down its middle: one half in the light."""
    d = "M" + "L".join(f"{x} {y}" for x, y in points) + "Z"
    top, bottom = min(y for _, y in points), max(y for _, y in points)
    return solid(
        d,
        left,
        L,
        left,
        (0, 0),
        flat(f"M{middle} {top-9}H200V{bottom+9}H{middle}Z", right) + stroke(f"M{middle} {top}V{bottom}", 2.6, right),
    )


def fir():
    tiers = [
        ([(0, -150), (74, -76), (0, -92), (-74, -76)], "#E9653F", "#C4482C"),
        ([(0, -204), (62, -126), (0, -142), (-62, -126)], "#F2824A", "#D0602F"),
        ([(0, -256), (48, -176), (0, -192), (-48, -176)], "#F8A05A", "#DD7B38"),
    ]
    return shadow(36) + pencil(96, CORAL) + "".join(folded(*t) for t in tiers)


def crumpled():
    d = "M-6 -234L34 -224L48 -196L76 -176L66 -140L40 -106L4 -112L-30 -100L-62 -122L-78 -162L-54 -188L-44 -218Z"
    creases = stroke(
        (
            "M-44 -218L-16 -180L-54 -188M-16 -180L20 -190L34 -224M20 -190L40 -150L76 -176M-16 -180L-20 -140L-62"
            " -122M-20 -140L40 -150L40 -106"
        ),
        4,
        "#C93F38",
    )
    return (
        shadow(36)
        + pencil(color=TEAL)
        + solid(d, "#F2665A", L, "#C93F38", (-9, -10), creases)
        + gleam("M-52 -166L-38 -196")
    )


def fan():
    """A ginkgo, or a very warm teacher."""
    rays = range(-70, 71, 14)
    at = lambda a, r: (math.sin(math.radians(a)) * r, -104 - math.cos(math.radians(a)) * r)
    d = "M0 -96"
    for i, a in enumerate(rays):
        d += "L" + " ".join(n(v) for v in at(a, 112 if i % 2 == 0 else 102))
    pleats = "".join(f"M0 -96L{n(at(a, 124)[0])} {n(at(a, 124)[1])}" for a in rays[1:-1])
    darker = "".join(
        "M0 -96L" + " ".join(n(v) for v in at(a, 134)) + "L" + " ".join(n(v) for v in at(a + 14, 134)) + "Z"
        for a in rays[:-1:2]
    )
    return (
        shadow(30)
        + pencil(118, VIOLET)
        + solid(d + "Z", "#FFE27A", L, "#FFE27A", (0, 0), flat(darker, "#F3C445") + stroke(pleats, 3, "#CF9A2C"))
        + flat(oval(0, -98, 9), CORAL, L)
    )


def notes():
    """Reminders that fell off. They were about falling off."""
    note = lambda x, y, turn, c, s: group(
        solid("M-24 -22H24V18L10 26H-24Z", c, L, s, (-5, -6)) + stroke("M-14 -8H12M-14 4H4", 4), x, y, turn=turn
    )
    return (
        shadow(46)
        + note(-20, -24, -14, "#FFE27A", "#E3B93C")
        + note(22, -22, 12, "#9FE0F2", "#62B4CF")
        + note(0, -42, 3, "#FF9EC4", "#DB6497")
    )


def ball():
    d = "M-30 -50L-6 -60L16 -54L40 -40L46 -14L26 2L-8 5L-36 0L-48 -20Z"
    return shadow(46) + solid(
        d,
        "#FBFDFF",
        L,
        "#C4D4E6",
        (-6, -8),
        stroke(
            "M-30 -50L-10 -32L16 -54M-10 -32L-18 -8L-48 -20M-10 -32L22 -26L40 -40M22 -26L26 2M-18 -8L22 -26",
            3.6,
            "#B9CBE0",
        ),
    )


def lantern():
    body = solid(
        curve([(-30, -176), (0, -184), (30, -176), (42, -146), (30, -116), (0, -108), (-30, -116), (-42, -146)]),
        "#FFE9A8",
        L,
        SUN,
        (-6, -6),
        stroke("M-46 -164H46M-46 -146H46M-46 -128H46", 3.4, "#E89E1C"),
    )
    return (
        shadow(28)
        + stroke("M0 -2V-110", 14)
        + stroke("M0 -2V-110", 6, WOOD)
        + body
        + solid("M-18 -192H18V-180H-18Z", CORAL, L, by=(0, -3))
        + solid("M-18 -112H18V-100H-18Z", CORAL, L, by=(0, -3))
    )


LAND = Land(
    tones=("#F6C678", "#F1BB69"),
    patch=("#F79E5B", "#E58946"),
    path=("#FFFCF2", "#D9B98C"),
    rim=RIM,
    water=("#8FB9F2", "#6A94D8"),
    cliff=(CREAM, "#C9A77A"),
    paving=stroke("M0 25H100M0 50H100M0 75H100M0 100H100", 2.6, "#A9D3F2"),
    decals=bouquet(flower, CORAL, "#FFF4DC")
    + [
        flat("M-16 2L0 -12L18 -2L4 12Z", CORAL) + stroke("M-14 2L16 -2", 2.6, "#C9452F"),
        flat("M-14 -8L12 -12L16 8L-10 12Z", "#FFE27A") + flat("M16 8L4 10L14 -1Z", "#E3B93C"),
        flat("M-20 6L-2 -14L6 8Z", WHITE) + flat("M-2 -14L20 2L6 8Z", "#E5DCC8"),
        flat("M-18 0L-6 -10L4 0L-6 8Z", "#E9653F") + flat("M8 8L16 0L24 8L16 16Z", "#F8E08A"),
    ],
    props={
        "Tree1": fir(),
        "Tree2": crumpled(),
        "Tree3": fan(),
        "Bush": notes(),
        "Rock": ball(),
        "Lamp": lantern(),
        "LampGlow": glow(0, -146, 104, "#FFE9A8"),
        **ruler(WOOD),
        **wild_grass(("#F08A4B", "#D9642F", "#A5401E"), FOLDED),
    },
)
