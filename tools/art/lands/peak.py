"""Sharpener Peak: a mountain of shavings, with the machine that made it still turning at the top."""
from lands.land import *
from world_buildings import LINE, Block

CEDAR, CEDAR_SHADE, GRAPHITE, GRAPHITE_SHADE = "#F2B06A", "#CC7F3A", "#7D84A0", "#5B617E"


def sharp(color, shade=None, height=176, w=28):
    """A pencil, point up: it has been waiting for this all its life."""
    cone = solid(
        (
            f"M{-w} {-height}L0 {-height-74}L{w} {-height}Q{w/2} {-height+13} 0"
            f" {-height}Q{-w/2} {-height+13} {-w} {-height}Z"
        ),
        "#F7D9A8",
        L,
        "#DDB076",
        (-7, 0),
    )
    lead = flat(f"M-8 {-height-53}L0 {-height-74}L8 {-height-53}Q0 {-height-47} -8 {-height-53}Z", color, L)
    body = solid(
        f"M{-w} {-height}Q{-w/2} {-height+13} 0 {-height}Q{w/2} {-height+13} {w} {-height}V-2Q0 9 {-w} -2Z",
        color,
        L,
        shade,
        (-9, 0),
    )
    return body + stroke(f"M-9 {-height+12}V0M10 {-height+10}V0", 3.4, shade or SHADE[color]) + cone + lead


def forest():
    heap = solid(
        curve([(-54, 4), (-40, -14), (-14, -18), (14, -14), (42, -16), (56, 4), (0, 10)]),
        CEDAR,
        L,
        CEDAR_SHADE,
        (-4, -6),
    )
    return (
        shadow(58, 14)
        + group(sharp(CORAL, height=112), -26, 0, 0.7, -8)
        + group(sharp(TEAL, height=150), 18, 0, 0.92, 4)
        + heap
    )


def spiral():
    """One single shaving, two metres long. Nobody breathe."""
    curl = (
        "M-8 -6C30 -20 44 -50 6 -58C-36 -64 -50 -92 -8 -104C40 -114 56 -142 12 -154C-34 -164 -40 -194 4 -206C30 -212 38"
        " -224 32 -238"
    )
    return (
        shadow(40)
        + stroke(curl, 42)
        + stroke(curl, 33, CEDAR)
        + group(stroke(curl, 6, CORAL), 0, 14)
        + group(stroke(curl, 5, "#FFD9A6"), -1, -10)
    )


def shards():
    """Graphite, raw. It left a mark on everybody who leaned on it."""

    def shard(x, h, w, turn):
        d = f"M{-w} 2L{-w-4} {-h+30}L{-w/3} {-h}L{w} {-h+24}L{w+2} 2Q0 8 {-w} 2Z"
        return group(
            solid(d, "#9AA2C4", L, GRAPHITE, (-w * 0.9, 0)) + stroke(f"M{-w/3} {-h}L{-w/4} {-h+34}", 4, GRAPHITE),
            x,
            0,
            turn=turn,
        )

    return (
        shadow(58, 14)
        + shard(-32, 116, 17, -13)
        + shard(34, 94, 16, 14)
        + shard(2, 206, 25, 1)
        + gleam("M-14 -150L-16 -112", 5)
    )


def rosette():
    """What falls out when a sharpener sneezes."""
    petals = "".join(
        group(
            solid(
                "M0 0C-18 -12 -17 -36 0 -44C17 -36 18 -12 0 0Z",
                CEDAR,
                L,
                CEDAR_SHADE,
                (-4, 0),
                stroke("M-18 -34Q0 -50 18 -34", 7, c),
            ),
            0,
            -8,
            turn=t,
        )
        for t, c in ((-78, TEAL), (78, VIOLET), (-42, CORAL), (42, TEAL), (0, CORAL))
    )
    return shadow(46) + petals + flat(oval(0, -10, 8), SUN, L)


def sharpener():
    """Blunt, after all these years. It says so itself."""
    body = solid("M-46 2L-40 -22L-46 -48H46L40 -22L46 2Q0 8 -46 2Z", TEAL, L, by=(-7, -6))
    blade = solid("M-34 -42L34 -34L32 -12L-36 -20Z", STEEL, L, by=(-3, -4))
    return shadow(48) + body + blade + flat(oval(-2, -27, 6), SUN, 3.4) + stroke("M-5 -27H1", 2.6)


def match():
    """Please do not blow. It took all morning."""
    return (
        shadow(28)
        + stroke("M0 0V-112", 17)
        + stroke("M0 0V-112", 8, "#F7D9A8")
        + flat("M2 -184C30 -156 30 -124 0 -118C-30 -124 -30 -148 -12 -160C-10 -150 -2 -152 2 -184Z", "#FF9A3D", L)
        + flat("M2 -154C14 -142 14 -128 0 -124C-14 -128 -12 -140 2 -154Z", "#FFE98A")
    )


def pins():
    wire = "M-46 -34Q-24 -50 0 -34T46 -34"
    post = lambda x: solid(f"M{x-7} 0V-46Q{x} -60 {x+7} -46V0Z", GRAPHITE, L, GRAPHITE_SHADE, (-4, 0))
    return {
        "Fence": stroke(wire, 12) + stroke(wire, 5, STEEL) + post(-28) + post(28),
        "FenceSide": stakes(GRAPHITE, GRAPHITE_SHADE),
    }


def great_sharpener():
    """The machine on the peak. It started as a hobby."""
    b = Block(4.4, 1.8, 2.1)
    h = b.h
    x, y = b.at(0, 0, 1.16)
    mouth = (
        flat(oval(0, 0, 62, 66), STEEL, LINE)
        + flat(oval(0, 0, 43, 47), NIGHT, LINE)
        + stroke(
            "M-43 0H-20M43 0H20M0 -47V-24M0 47V24M-30 -33L-14 -15M30 -33L14 -15M-30 33L-14 15M30 33L14 15", 4.4, STEEL
        )
    )
    bolts = "".join(flat(oval(*b.at(u, 0, v), 6), "#F7D9A8", 4) for u in (-0.9, 0.9) for v in (0.22, h - 0.2))
    low = b.panel(-0.62, 0.62, 0, 0.36, NIGHT)
    heap = "".join(group(rosette(), *b.at(u, -0.12, 0), s) for u, s in ((-0.5, 0.7), (0.46, 0.66), (0.02, 0.9)))
    stripe = flat(b.path((-1.1, 0, h - 0.28), (-1.1, 0, h), (1.1, 0, h), (1.1, 0, h - 0.28)), SUN)
    px, py = b.at(-0.1, 0.55, h)
    eyes = "".join(
        flat(oval(x + s * 112, y - 34, 20, 23), WHITE, LINE) + flat(oval(x + s * 106, y - 28, 9, 11), INK)
        for s in (-1, 1)
    )
    return (
        b.front(CORAL, extra=stripe)
        + b.roof("#FF8C7B", CORAL)
        + group(sharp(TEAL, height=70, w=34), px, py, 0.95)
        + group(sharp(SUN, height=44, w=30), px + 88, py + 10, 0.82, 8)
        + bolts
        + low
        + group(mouth, x, y)
        + eyes
        + heap
    )


def crank():
    """Turns beside the machine, for ever and to no purpose."""
    arm = "M0 0V-66"
    return (
        stroke(arm, 24)
        + stroke(arm, 14, STEEL)
        + flat(oval(0, 0, 20), SUN, LINE)
        + solid(oval(0, -74, 22), VIOLET, LINE, by=(-4, -5))
        + gleam("M-10 -82Q-6 -88 2 -88", 4)
    )


def house():
    """A cabin of pencils, stacked by somebody who owned no hammer."""
    b = Block(2.5, 1.3, 1.3)
    h = b.h
    colors = (SUN, CORAL, TEAL, VIOLET, SUN)
    step = h / len(colors)
    logs = "".join(
        flat(b.path((-1.1, 0, i * step), (-1.1, 0, (i + 1) * step), (1.1, 0, (i + 1) * step), (1.1, 0, i * step)), c, 4)
        for i, c in enumerate(colors)
    )
    ends = "".join(
        flat(oval(*b.at(s, 0, (i + 0.5) * step), 13), "#F7D9A8", 4.4)
        + flat(oval(*b.at(s, 0, (i + 0.5) * step), 4), INK)
        for i in range(len(colors))
        for s in (-1, 1)
    )
    roof = solid(
        b.path((-1.12, 0, h - 0.04), (-0.7, 0.6, h + 0.75), (0.7, 0.6, h + 0.75), (1.12, 0, h - 0.04)),
        CEDAR,
        LINE,
        CEDAR_SHADE,
        (-5, -8),
        stroke(
            b.path((-1.1, 0.14, h + 0.2), (1.1, 0.14, h + 0.2)) + b.path((-1.1, 0.36, h + 0.46), (1.1, 0.36, h + 0.46)),
            4,
            CEDAR_SHADE,
        ),
    )
    x, y = b.at(0.5, 0.5, h + 0.6)
    chimney = solid("M-15 10V-44H15V10Z", STEEL, LINE, by=(-5, 0)) + flat("M-20 -52H20V-42H-20Z", CORAL, 4.4)
    return (
        b.front(SUN, extra=logs)
        + b.door(0.02, 0.2, 0.82)
        + b.window(-0.56, 0.18, 0.44, 0.88)
        + b.window(0.6, 0.18, 0.44, 0.88)
        + ends
        + group(chimney, x, y)
        + roof
    )


LAND = Land(
    tones=("#B9BFD6", "#AFB5CE"),
    patch=("#F4BD82", "#DD9A55"),
    path=("#F6E2C4", "#C9A67C"),
    rim="#8F96B4",
    water=("#FF8A3D", "#D9521F"),
    cliff=(GRAPHITE, GRAPHITE_SHADE),
    paving=stroke("M10 24q14 -8 26 0M56 40q12 8 26 0M22 74q12 -8 22 0M66 86q10 6 22 0", 4, "#E3C79C"),
    decals=bouquet(flower, CEDAR, "#FFF4DC")
    + [
        stroke("M-20 8C-24 -12 2 -18 6 -4C8 8 -8 8 -8 -2", 6, CEDAR) + stroke("M8 10q12 4 18 -6", 6, CEDAR),
        stroke("M-26 6L-10 -8M-16 12L4 -8M-4 14L18 -8M10 14L28 -2", 4, "#9AA1BD"),
        flat("M-14 8L-4 -14L10 -8L16 8Z", GRAPHITE) + flat("M-14 8L-4 -14L0 4Z", "#9AA2C4"),
        flat("M-24 -4L16 -8L28 -2L16 5L-24 8Z", SUN) + flat("M16 -8L28 -2L16 5Z", "#F7D9A8"),
    ],
    props={
        "Tree1": forest(),
        "Tree2": spiral(),
        "Tree3": shards(),
        "Bush": rosette(),
        "Rock": sharpener(),
        "Lamp": match(),
        "LampGlow": glow(0, -146, 112, "#FFC46B"),
        "Machine": great_sharpener(),
        "Crank": crank(),
        "House": house(),
        **pins(),
        **wild_grass(("#FFB47A", "#EE7F45", "#BE5526"), FOLDED),
    },
)
