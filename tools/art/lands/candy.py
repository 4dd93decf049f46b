"""The canteen: dessert came first and stayed."""
from lands.land import *

RIM = "#F59DBC"
CONE, CONE_SHADE = "#F2B866", "#CF8C3C"


def lollipop():
    swirl = (
        "M0 -168Q10 -180 20 -166Q26 -144 0 -142Q-32 -144 -32 -172Q-28 -206 6 -206Q46 -202 46 -164Q42 -122 0 -118Q-50"
        " -118 -56 -166"
    )
    return (
        shadow(34)
        + stroke("M0 -2V-110", 19)
        + stroke("M0 -2V-110", 10, WHITE)
        + solid(
            curve(
                [
                    (0, -234),
                    (46, -220),
                    (70, -178),
                    (64, -130),
                    (28, -100),
                    (-22, -98),
                    (-60, -124),
                    (-72, -170),
                    (-48, -216),
                ]
            ),
            "#FF7FA8",
            L,
            "#DB5283",
            (-8, -9),
            stroke(swirl, 13, WHITE),
        )
        + gleam("M-52 -180Q-48 -200 -32 -212")
    )


def cone():
    """Dropped once. Took root out of spite."""
    grid = stroke("M-40 -92L4 -20M-14 -100L16 -44M14 -100L-16 -44M40 -92L-4 -20", 3.6, CONE_SHADE)
    wafer = solid("M-46 -104H46L4 0Q0 6 -4 0Z", CONE, L, CONE_SHADE, (-8, 0), grid)
    mint = solid(
        (
            "M-58 -112Q-70 -172 0 -178Q70 -172 58 -112Q50 -92 38 -106Q26 -88 12 -104Q-2 -84 -16 -104Q-30 -88 -40"
            " -106Q-52 -94 -58 -112Z"
        ),
        "#A6EBCB",
        L,
        "#6FC9A0",
        (-7, -8),
    )
    berry = solid(
        "M-42 -168Q-48 -220 0 -224Q48 -220 42 -168Q20 -154 0 -160Q-22 -154 -42 -168Z", "#FFF0F4", L, "#F0BFD0", (-6, -7)
    )
    return (
        shadow(32) + wafer + mint + berry + flat(oval(4, -230, 13), CORAL, L) + stroke("M6 -242Q12 -256 24 -256", 4.4)
    )


def floss():
    cloud = (
        "M-8 -236C20 -246 46 -232 50 -212C78 -208 86 -180 72 -162C84 -140 66 -116 44 -118C34 -100 4 -98 -8 -110"
        "C-30 -96 -60 -104 -62 -126C-86 -134 -88 -164 -70 -176C-76 -204 -56 -222 -36 -218C-30 -230 -20 -236 -8 -236Z"
    )
    return (
        shadow(34)
        + pencil(color=PINK)
        + solid(cloud, "#B4E4FA", L, "#84C2E4", (-9, -10))
        + gleam("M-54 -168Q-52 -190 -36 -204")
        + stroke("M-12 -150Q6 -170 26 -156M0 -196q12 -8 24 2M-28 -124q10 -8 22 -2", 4.4, "#84C2E4")
    )


def muffin():
    case = solid("M-38 -34H38L28 2Q0 8 -28 2Z", TEAL, L, by=(-5, 0)) + stroke("M-20 -30L-16 2M0 -30V4M20 -30L16 2", 4)
    top = solid(
        "M-48 -32Q-56 -56 -32 -62Q-20 -84 4 -80Q32 -80 36 -60Q56 -52 46 -32Q0 -22 -48 -32Z",
        "#C98B52",
        L,
        "#995F33",
        (-6, -8),
    )
    return (
        shadow(42)
        + case
        + top
        + "".join(
            stroke(f"M{x} {y}l{dx} {dy}", 5.4, c)
            for x, y, dx, dy, c in (
                (-24, -52, 8, -5, WHITE),
                (0, -64, 8, 4, SUN),
                (20, -50, 3, -8, "#FF9EC4"),
                (-4, -44, 8, 1, "#9FF0DC"),
            )
        )
    )


def cookie():
    chips = "".join(
        flat(oval(x, y, r, r * 0.8), "#7F4C30")
        for x, y, r in ((-24, -30, 7), (0, -42, 6), (8, -18, 7), (28, -34, 5), (-10, -8, 5))
    )
    bitten = "M-46 -22Q-48 -54 -6 -56Q16 -58 24 -48Q24 -36 36 -36Q46 -34 47 -20Q46 6 0 5Q-44 4 -46 -22Z"
    return shadow(46) + solid(bitten, "#EDB56A", L, "#C4873D", (-5, -9), chips)


def straws():
    stripes = "".join(f"M{x} -46L{x-18} -14" for x in range(-40, 80, 26))
    across = (
        stroke("M-34 0V-30M34 0V-30", 15)
        + stroke("M-34 0V-30M34 0V-30", 7, WHITE)
        + solid("M-48 -42H48V-20H-48Z", WHITE, L, "#F0D5E0", (0, -6), stroke(stripes, 11, CORAL))
        + stroke("M-48 -42H48V-20H-48Z", L)
    )
    return {"Fence": across, **board_away(WHITE, "#F0D5E0", stroke("M-12 -23L12 -41M-12 9L12 -9M-12 41L12 23", 11, CORAL))}


def sprinkles(*places):
    return "".join(group(stroke("M-6 0H6", 5.4, c), x, y, turn=t) for x, y, t, c in places)


LAND = Land(
    tones=("#FFCBDD", "#FFC0D6"),
    patch=("#FFF0F4", "#F5C9D8"),
    path=("#F6CB88", "#D49A50"),
    rim=RIM,
    water=("#A66B48", "#7F4C30"),
    cliff=(CREAM, "#FF8FB4"),
    paving=stroke("M0 0H100M0 50H100M0 0V100M50 0V100", 7, "#E3AC62")
    + stroke("M8 8H40M58 8H90M8 58H40M58 58H90", 3.4, "#FFE3B0"),
    decals=bouquet(flower, WHITE, "#FFE27A")
    + [
        sprinkles(
            (-20, -6, 20, TEAL), (0, 8, -50, SUN), (18, -8, 70, VIOLET), (-6, -16, -10, CORAL), (22, 12, 10, WHITE)
        ),
        flat(oval(0, 0, 30, 15) + oval(24, 10, 12, 7), "#FFE3EC"),
        flat("M-22 -9L-10 0L-22 9ZM22 -9L10 0L22 9Z", "#F2708F", 4, "#F2708F")
        + flat(oval(0, 0, 11), CORAL)
        + stroke("M-5 -3Q0 -7 5 -3", 3, WHITE),
        sprinkles((-16, 8, 60, WHITE), (6, -10, 15, "#7B5CD6"), (16, 8, -35, "#1FB6A6")),
    ],
    props={
        "Tree1": lollipop(),
        "Tree2": cone(),
        "Tree3": floss(),
        "Bush": muffin(),
        "Rock": cookie(),
        "Lamp": lamp("#FF7FA8", "#DB5283"),
        "LampGlow": glow(),
        **straws(),
        **wild_grass(("#A6EBCB", "#62CB9E", "#389B76"), JELLY),
    },
)
