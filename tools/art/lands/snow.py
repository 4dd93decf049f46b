"""The snow: chalk dust, as it turns out."""
from lands.land import *

RIM = "#CFE1EF"
FROST = "#D5E4F2"


def snow(points):
    return solid(curve(points), WHITE, L, FROST, (-3, -6))


def fir():
    tier = lambda y, w: solid(
        f"M0 {y-70}Q{w*.4} {y-40} {w} {y}Q{w*.5} {y+14} 0 {y+12}Q{-w*.5} {y+14} {-w} {y}Q{-w*.4} {y-40} 0 {y-70}Z",
        "#4DB8A5",
        L,
        "#2F8C82",
        (-6, -8),
    )
    cap = lambda y, w: flat(
        (
            f"M0 {y-70}Q{w*.32} {y-46} {w*.58} {y-26}Q{w*.4} {y-14} {w*.26} {y-26}Q{w*.08} {y-8} {-w*.08} {y-24}"
            f"Q{-w*.3} {y-10} {-w*.58} {y-26}Q{-w*.32} {y-46} 0 {y-70}Z"
        ),
        WHITE,
        L,
    )
    return (
        shadow(36)
        + pencil(100, "#8FA8F5", "#627ACB")
        + "".join(tier(y, w) + cap(y, w) for y, w in ((-92, 74), (-138, 60), (-184, 46)))
    )


def chalks():
    """Fresh ones. They squeak when it is windy."""
    stick = lambda x, h, c, s, t: group(
        solid(f"M-17 0V{-h+8}Q0 {-h-8} 17 {-h+8}V0Z", c, L, s, (-8, 0)) + flat(oval(0, -h + 6, 17, 8), WHITE, L),
        x,
        0,
        turn=t,
    )
    return (
        shadow(54, 13)
        + stick(-26, 150, "#FFC2D6", "#E591B2", -5)
        + stick(28, 124, "#B9E4A4", "#8AC274", 6)
        + stick(2, 186, "#FFF6DE", "#DCCFAE", 1)
        + snow([(-56, 4), (-40, -14), (-10, -22), (20, -16), (50, -12), (58, 4), (0, 9)])
    )


def snowman():
    """The nose is a pencil. HB."""
    ball = lambda y, r: solid(
        curve(
            [
                (-r, y),
                (-r * 0.7, y - r * 0.74),
                (0, y - r),
                (r * 0.74, y - r * 0.7),
                (r, y),
                (r * 0.72, y + r * 0.7),
                (0, y + r * 0.95),
                (-r * 0.7, y + r * 0.74),
            ]
        ),
        WHITE,
        L,
        FROST,
        (-7, -7),
    )
    face = flat(oval(-12, -142, 4.6, 6) + oval(14, -142, 4.6, 6), INK) + stroke("M-12 -114Q2 -104 16 -114", 4)
    nose = flat("M0 -134L40 -126L46 -122L40 -119L-2 -122Z", SUN, L) + flat("M40 -126L50 -121L40 -119Z", "#F7D9A8", 3)
    scarf = solid(
        "M-32 -104Q0 -90 32 -104L34 -90Q20 -82 18 -82L22 -52L6 -50L4 -80Q-20 -80 -34 -90Z", CORAL, L, by=(-3, -5)
    )
    hat = solid(
        "M-30 -166L-24 -170L-20 -204H22L24 -170L32 -166Q0 -154 -30 -166Z", "#5B73D9", L, "#3D50AE", (-6, -4)
    ) + stroke("M-22 -178Q0 -170 24 -178", 6, SUN)
    return (
        shadow(48, 13)
        + ball(-44, 46)
        + ball(-130, 34)
        + face
        + nose
        + scarf
        + hat
        + flat(oval(0, -34, 5) + oval(2, -14, 5), INK)
    )


def snowed_ruler():
    fence = ruler("#8FA8F5", "#627ACB")
    return {
        "Fence": fence["Fence"] + snow(
            [(-50, -42), (-40, -58), (-12, -54), (14, -60), (42, -56), (50, -42), (26, -38), (4, -44), (-22, -37)]
        ),
        "FenceSide": fence["FenceSide"],
        "FenceTop": fence["FenceTop"] + snow(
            [(2, -42), (14, -42), (17, -20), (15, 10), (16, 40), (5, 40), (1, 14), (6, -14)]
        ),
    }


LAND = Land(
    tones=("#F1F8FD", "#E4F0F9"),
    patch=("#D3E8F5", "#BFD9EB"),
    path=("#C5D9EC", "#9FBAD6"),
    rim="#D3E4F1",
    water=("#A9E6F7", "#7CC8E4"),
    cliff=("#BFD4EA", "#8FADCB"),
    paving=flat(oval(26, 30, 6, 9) + oval(44, 54, 6, 9) + oval(74, 76, 6, 9) + oval(90, 8, 6, 9), "#B1C9E1"),
    decals=bouquet(flower, "#FF9EC4", "#8FA8F5")
    + [
        stroke("M0 -16V16M-14 -8L14 8M-14 8L14 -8", 4, "#B7D0E5"),
        flat(oval(0, 0, 28, 12) + oval(18, 8, 18, 8), "#DCEAF5"),
        flat("M-18 -4L14 -10L18 0L-14 7Z", "#FFC2D6"),
        stroke("M-22 0q11 -8 22 0t22 0", 4, "#C5DAEA"),
    ],
    props={
        "Tree1": fir(),
        "Tree2": chalks(),
        "Tree3": snowman(),
        "Bush": shrub("#4DB8A5", "#2F8C82", CORAL) + snow(
            [(-42, -42), (-24, -56), (-2, -66), (24, -58), (44, -42), (26, -40), (10, -48), (-8, -38), (-24, -46)]
        ),
        "Rock": eraser() + snow(
            [(-50, -40), (-38, -56), (-4, -54), (24, -60), (48, -44), (34, -36), (12, -42), (-14, -34), (-34, -40)]
        ),
        "Lamp": lamp(
            "#5B73D9", "#3D50AE", snow([(4, -150), (8, -170), (22, -176), (40, -162), (50, -144), (30, -148)])
        ),
        "LampGlow": glow(),
        **snowed_ruler(),
        **wild_grass(("#A5DDD4", "#6CBAB5", "#43908F")),
    },
)
