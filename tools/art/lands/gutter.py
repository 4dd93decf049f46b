"""Gutterglade: everything that ever rolled down a drain lives here now, and likes the rain."""
from lands.land import *
from world_buildings import LINE, Block

SLIME, SLIME_SHADE, PIPE, PIPE_SHADE, GLOW = "#A6F25C", "#62B93A", "#6FA6A8", "#46777C", "#E9FF9A"


def umbrella():
    """Lost on a bus in spring. Has taken root, and fewer showers."""
    top = (
        "M-78 -150C-72 -206 -36 -228 0 -228C36 -228 72 -206 78 -150Q64 -164 52 -150Q40 -164 26 -150Q14 -164 0 -150Q-14"
        " -164 -26 -150Q-40 -164 -52 -150Q-64 -164 -78 -150Z"
    )
    ribs = flat("M0 -228C-22 -214 -30 -180 -26 -150Q-14 -164 0 -150Q14 -164 26 -150C30 -180 22 -214 0 -228Z", "#FFDF7E")
    stick = "M0 -152V-20Q0 2 -16 2Q-30 2 -30 -12"
    return (
        shadow(46, 12)
        + stroke(stick, 14)
        + stroke(stick, 6, WOOD)
        + solid(top, SUN, L, by=(-8, -9), extra=ribs)
        + stroke("M0 -228V-244", 7)
        + gleam("M-60 -172Q-54 -196 -36 -206")
    )


def boot():
    """The left one. The right one lives in another dimension and writes sometimes."""
    d = "M-36 -128H24V-46Q28 -36 50 -34Q70 -30 68 -4H-36Z"
    leaf = lambda t, h: group(
        solid(f"M0 0C-20 {-h*.4} -16 {-h*.8} 0 {-h}C16 {-h*.8} 20 {-h*.4} 0 0Z", LEAF, L, by=(-4, 0))
        + stroke(f"M0 -6V{-h*.7}", 3.4, SHADE[LEAF]),
        -6,
        -122,
        turn=t,
    )
    return (
        shadow(60, 13)
        + leaf(-44, 92)
        + leaf(44, 88)
        + leaf(-4, 112)
        + solid(d, CORAL, L, by=(-8, -6))
        + solid("M-42 -136H30V-112H-42Z", "#FF9C8C", L, CORAL, (0, -6))
        + flat("M-38 -10H70V4Q16 10 -38 4Z", "#C23A32", L)
        + gleam("M-24 -98V-50", 7)
    )


def pipe():
    """It used to lead somewhere. Now it is a view."""
    run = "M0 2V-120Q0 -166 -40 -166H-48"
    drip = flat("M-66 -120Q-54 -102 -66 -96Q-78 -102 -66 -120Z", SLIME, 3.6)
    moss = flat(
        "M-30 -134Q-18 -118 -10 -132Q0 -112 12 -132Q24 -120 30 -138Q28 -178 -4 -192Q-34 -180 -30 -134Z", SLIME_SHADE, L
    ) + flat(oval(-4, -160, 5) + oval(12, -146, 4), GLOW)
    return (
        shadow(34)
        + stroke(run, 44)
        + stroke(run, 34, PIPE)
        + group(stroke(run, 6, "#A8CFCF"), -9, 0)
        + solid("M-72 -194H-52V-138H-72Z", PIPE, L, PIPE_SHADE, (-4, 0))
        + solid("M-27 -52H27V-30H-27Z", PIPE, L, PIPE_SHADE, (-6, -4))
        + group(moss, 12, 14)
        + drip
    )


def mop():
    """Retired."""
    strands = (
        "M0 -62C-20 -60 -44 -30 -46 -4Q-38 4 -32 -4Q-26 6 -18 -2Q-10 8 -2 -2Q6 8 14 -2Q22 6 28 -4Q36 4 46 -6C42 -30 20"
        " -60 0 -62Z"
    )
    return (
        shadow(46)
        + solid(strands, "#BFE3D2", L, "#7FB59D", (-6, -7))
        + stroke("M-20 -12Q-14 -36 -2 -50M6 -10Q6 -34 2 -50M28 -14Q20 -36 8 -50", 3.6, "#7FB59D")
        + flat(oval(-12, -26, 4, 6) + oval(12, -26, 4, 6), INK)
    )


def can():
    """Flattened by a lorry, polished by the rain, proud of both."""
    return (
        shadow(46)
        + solid(
            "M-44 -38Q0 -50 44 -38L46 -8Q0 6 -46 -8Z",
            "#B9D2D8",
            L,
            "#7FA0AC",
            (-6, -8),
            flat("M-50 -30Q0 -40 50 -30V-16Q0 -26 -50 -16Z", CORAL),
        )
        + flat(oval(0, -39, 42, 10), "#DDECF0", L)
        + stroke("M-8 -40H8", 5)
    )


def jar():
    """Three fireflies who pay rent."""
    flies = "".join(
        flat(oval(x, y, 6), GLOW) + flat(oval(x, y, 3), WHITE) for x, y in ((-12, -94), (12, -112), (4, -80))
    )
    glass = "M-30 -126Q-38 -116 -38 -104V-74Q-38 -60 -24 -60H24Q38 -60 38 -74V-104Q38 -116 30 -126Z"
    return (
        shadow(32)
        + stroke("M0 0V-60", 16)
        + stroke("M0 0V-60", 7, WOOD)
        + solid(glass, "#5E8F72", L, "#3F6E58", (-6, -6))
        + flies
        + solid("M-32 -144H32V-124H-32Z", SUN, L, by=(0, -5))
        + gleam("M-28 -108V-84", 5)
    )


def grate():
    bars = "M-32 -6V-40M-11 -6V-40M11 -6V-40M32 -6V-40"
    across = (
        stroke(bars, 11)
        + stroke(bars, 4, PIPE)
        + solid("M-48 -48H48V-36H-48Z", PIPE, L, PIPE_SHADE, (0, -4))
        + solid("M-48 -12H48V0H-48Z", PIPE, L, PIPE_SHADE, (0, -4))
    )
    return {"Fence": across, **board_away(PIPE, PIPE_SHADE)}


def great_drain():
    """Where it all comes out. Most of it says hello."""
    b = Block(4.6, 1.6, 2.5)
    h = b.h
    x, y = b.at(0, 0, 1.2)
    bricks = "".join(stroke(b.path((-1.1, 0, r * 0.36), (1.1, 0, r * 0.36)), 4, "#4B6E72") for r in range(1, 7))
    bricks += "".join(
        stroke(b.path((u + (r % 2) * 0.14, 0, r * 0.36), (u + (r % 2) * 0.14, 0, r * 0.36 + 0.36)), 4, "#4B6E72")
        for r in range(7)
        for u in (-0.9, -0.62, -0.34, 0, 0.34, 0.62, 0.9)
    )
    hole = flat(oval(0, 0, 112, 104), PIPE, LINE) + flat(oval(0, 0, 90, 84), "#0F2B2B", LINE)
    eyes = "".join(
        flat(oval(ex, ey, 8, 10), GLOW) + flat(oval(ex + 2, ey, 3, 6), INK)
        for ex, ey in ((-34, -26), (-12, -28), (26, 2), (46, 0))
    )
    flow = flat("M-62 40Q-30 28 0 40T62 38L74 132Q40 150 0 136Q-44 150 -78 130Z", SLIME, LINE) + stroke(
        "M-30 60L-36 112M8 62V118M36 58L44 104", 6, GLOW
    )
    moss = "".join(flat(oval(*b.at(u, 0, h), 26, 15), SLIME_SHADE, LINE) for u in (-0.8, -0.56, 0.5, 0.86))
    return b.roof("#6E9A98", "#547D7E") + b.front("#5E8A8E", "#46696F", bricks) + moss + group(hole + eyes + flow, x, y)


def toadstool():
    """A plug. Please do not pull."""
    return (
        shadow(40)
        + stroke("M0 -56Q30 -110 0 -150", 8, "#9DB7C9")
        + solid("M-46 -26Q0 -60 46 -26L38 0Q0 8 -38 0Z", "#3D3350", L, NIGHT, (-6, -6))
        + stroke(oval(0, -50, 9), 6, STEEL)
    )


def house():
    """A watering can with a letter box. Damp, but so is everything."""
    b = Block(2.5, 1.3, 1.3)
    h = b.h
    x, y = b.at(0, 0.55, h)
    spout = "M112 -54L164 -132"
    rose = group(
        solid("M-22 -12H22L14 14H-14Z", TEAL, LINE, by=(-4, -4))
        + flat(oval(-8, -12, 3) + oval(0, -12, 3) + oval(8, -12, 3), INK),
        168,
        -140,
        turn=40,
    )
    handle = f"M{n(x-70)} {n(y)}Q{n(x)} {n(y-150)} {n(x+70)} {n(y)}"
    return (
        stroke(handle, 26)
        + stroke(handle, 15, TEAL)
        + stroke(spout, 30)
        + stroke(spout, 20, TEAL)
        + rose
        + b.roof("#5ED0C2", TEAL)
        + b.front(TEAL, extra=flat(b.path((-1.1, 0, 0.96), (-1.1, 0, 1.08), (1.1, 0, 1.08), (1.1, 0, 0.96)), "#8FE8DC"))
        + b.door(0.06, 0.2, 0.8)
        + b.window(-0.58, 0.2, 0.32, 0.8)
        + b.window(0.64, 0.18, 0.32, 0.8)
    )


LAND = Land(
    tones=("#4F8270", "#487A69"),
    patch=("#6FAE4E", "#578F3C"),
    path=("#93AEB4", "#66838B"),
    rim="#2F5B50",
    water=(SLIME_SHADE, "#3B8A2E"),
    cliff=("#56777C", "#3A565C"),
    paving=stroke("M0 0H100M0 50H100M34 0V50M84 0V50M10 50V100M60 50V100", 5, "#7C99A0")
    + flat(oval(20, 28, 9, 4) + oval(78, 78, 11, 4), "#A9C4C9"),
    decals=bouquet(flower, GLOW, "#9FF0DC")
    + [
        flat(oval(0, 0, 27, 12), "#6FA0A2") + stroke(oval(-4, -1, 12, 4), 3, "#A8CFCF"),
        flat("M-14 8Q-20 -12 0 -14Q20 -12 14 8Z", CORAL) + flat(oval(-6, -4, 3.4) + oval(6, -2, 3), WHITE),
        flat(oval(0, 0, 15, 11), SUN) + flat(oval(0, -2, 10, 7), "#FFE27A"),
        stroke("M-24 6Q-10 -12 0 2T24 -6", 5, "#3F7060"),
    ],
    props={
        "Tree1": umbrella(),
        "Tree2": boot(),
        "Tree3": pipe(),
        "Bush": mop(),
        "Rock": can(),
        "Lamp": jar(),
        "LampGlow": glow(0, -100, 132, GLOW),
        "Drain": great_drain(),
        "Plug": toadstool(),
        "House": house(),
        **grate(),
        **wild_grass(("#C7FF7A", "#7FD64A", "#468F33"), JELLY, flat(oval(-4, -48, 5) + oval(38, -40, 4.4), GLOW)),
    },
)
