"""Bramblevox: a wood that used to be green. Somebody with a large brush and a crown did not care for green."""
from lands.land import *
from world_buildings import LINE, Block

RAINBOW = (CORAL, "#FF9F45", SUN, LEAF, "#45C4E8", VIOLET, "#FF7FC0")
DARK = ("#8E3D55", "#8A5638", "#8D7A35", "#3F7050", "#356C8A", "#4A3A86", "#7E4173")


def bands(colors, top=-240, step=21):
    return "".join(
        flat(f"M-90 {top+i*step}Q-30 {top+i*step-14} 0 {top+i*step}T90 {top+i*step}V{top+(i+1)*step+16}H-90Z", c)
        for i, c in enumerate(colors)
    )


CROWN = (
    "M-2 -238C34 -242 60 -214 68 -184C86 -168 82 -136 62 -128C60 -104 46 -100 40 -116C30 -108 24 -84 12 -88C4 -92 8"
    " -108 0 -112C-12 -104 -14 -112 -24 -114C-28 -96 -42 -96 -44 -116C-58 -110 -70 -120 -70 -138C-86 -152 -80 -178 -64"
    " -188C-56 -216 -32 -236 -2 -238Z"
)


def painted(colors, wood=WOOD, bark=None):
    """Seven coats, all of them still wet."""
    return (
        shadow(36)
        + solid("M-15 -118H15L18 2Q0 9 -18 2Z", wood, L, bark, (-7, 0))
        + solid(CROWN, colors[0], L, colors[0], (0, 0), bands(colors))
        + gleam("M-52 -182Q-46 -206 -28 -216")
    )


LEAF_SHAPE = "M0 6C-19 -8 -16 -34 0 -50C16 -34 19 -8 0 6Z"


def bush(colors, inside):
    """Painted leaf by leaf. Something looks out at the top."""
    rings = ((42, 13, 88, 1), (24, 9, 90, .92), (4, 7, 92, .84))  # how far out, how many, how wide they spread, how large
    places = [
        (reach, (2 * i / (count - 1) - 1) * spread, size, colors[(i * 3 + ring) % len(colors)])
        for ring, (reach, count, spread, size) in enumerate(rings)
        for i in range(count)
    ]
    leaf = lambda drawing, reach, turn, size: group(group(drawing, 0, -reach, size), 0, -18, turn=turn)
    edge = "".join(leaf(stroke(LEAF_SHAPE, 17), reach, turn, size) for reach, turn, size, _ in places)
    leaves = "".join(
        leaf(flat(LEAF_SHAPE, color, 4) + stroke("M0 -4V-32", 3), reach, turn, size) for reach, turn, size, color in places
    )
    return shadow(66) + inside + group(edge + leaves, 0, 0, ".86 .8")


def ball():
    return solid(oval(20, -100, 20), CORAL, L, by=(-4, -3), extra=stroke("M-4 -110Q20 -92 44 -108", 6, CREAM))


def royal_brush():
    hair = "M-19 -122C-28 -146 -8 -162 2 -180C8 -160 28 -146 19 -122Z"
    return group(
        stroke("M0 -40V-96", 17) + stroke("M0 -40V-96", 9, SUN)
        + solid("M-17 -124H17L13 -94H-13Z", STEEL, L, by=(-4, 0)) + solid(hair, "#FF7FC0", L, "#C94F8F", (-4, -3)),
        6, 10, turn=14,
    )


def bramble():
    """No thorns. It tried them once and hugged somebody."""
    vine = (
        "M-34 2C-70 -70 -20 -118 10 -96C44 -72 14 -34 -8 -56C-34 -92 30 -176 52 -128C66 -92 30 -88 26 -112C20 -160 -10"
        " -206 -40 -190"
    )
    knobs = (
        (-48, -46, CORAL),
        (-26, -100, SUN),
        (20, -88, TEAL),
        (40, -148, VIOLET),
        (-4, -190, PINK),
        (16, -142, SUN),
        (-40, -190, CORAL),
    )
    return (
        shadow(48, 12)
        + stroke(vine, 25)
        + stroke(vine, 16, "#7C5BC4")
        + group(stroke(vine, 4, "#A68BE6"), -3, -3)
        + "".join(flat(oval(x, y, 12), c, L) + flat(oval(x - 3, y - 3, 3), WHITE) for x, y, c in knobs)
    )


def brush_tree():
    """A brush that was put down for a moment, in the year of the great sandwich."""
    hair = "M-30 -156C-46 -190 -22 -222 4 -250C12 -222 44 -196 30 -156Z"
    return (
        shadow(32)
        + solid("M-13 -122L-8 -2Q0 8 8 -2L13 -122Z", SUN, L, by=(-6, 0))
        + solid(
            "M-24 -158H24L16 -116H-16Z", STEEL, L, by=(-6, 0), extra=stroke("M-30 -144H30M-26 -130H26", 4, "#9DB7C9")
        )
        + solid(
            hair,
            "#45C4E8",
            L,
            "#2C93B8",
            (-7, -5),
            flat("M-50 -150V-176Q-24 -190 -8 -172T24 -180T50 -170V-150Z", "#E9C48A"),
        )
        + gleam("M-16 -194Q-12 -208 -4 -216", 5)
    )


def pots(colors=(CORAL, SUN, TEAL)):
    """Half full. The king says half painted."""
    pot = lambda x, c, s: group(
        solid("M-20 -36H20L17 0Q0 5 -17 0Z", STEEL, L, by=(-5, -3))
        + flat("M-22 -40Q0 -50 22 -40Q22 -28 14 -30V-18Q10 -10 6 -18V-30Q-10 -28 -22 -34Z", c, L),
        x,
        0,
        s,
    )
    return shadow(48) + pot(-26, colors[0], 1) + pot(27, colors[1], 0.94) + group(pot(0, colors[2], 1.1), 0, 6)


def tube():
    """Squeezed from the middle, by a person with no shame."""
    return (
        shadow(46)
        + solid(
            "M-46 -34L-34 -6Q-6 4 22 -4L26 -32Q-6 -22 -46 -34Z",
            WHITE,
            L,
            by=(-5, -6),
            extra=flat("M-24 -50H0V10H-24Z", VIOLET),
        )
        + solid("M22 -32H38V-6H20Z", SUN, L, by=(-4, 0))
        + flat("M38 -20Q56 -24 52 -10Q60 0 42 2Q34 -6 38 -20Z", VIOLET, L)
    )


def glowing_brush():
    return (
        shadow(26)
        + stroke("M0 0V-116", 15)
        + stroke("M0 0V-116", 7, SUN)
        + solid("M-15 -132H15V-110H-15Z", STEEL, L, by=(-4, 0))
        + solid("M-17 -132C-30 -156 -10 -172 2 -190C8 -172 30 -158 17 -132Z", "#FFF2A6", L, SUN, (-4, -4))
    )


def crayon_fence():
    pieces = "".join(
        solid(f"M{x-6} 0V-40L{x} -54L{x+6} -40V0Z", c, L, by=(-3, 0))
        for x, c in zip(range(-39, 40, 13), (CORAL, SUN, LEAF, TEAL, VIOLET, PINK, CORAL))
    )
    return {
        "Fence": stroke("M-48 -20H48", 11) + stroke("M-48 -20H48", 4, WOOD) + pieces,
        "FenceSide": stakes(VIOLET, marks=flat("M-12 -26Q0 -42 12 -26Z", SUN, L)),
    }


def castle():
    """King Dorrik's. The east wing is still drying."""

    def turret(u, z, w, h, color, top):
        b = Block(w, 0.8, h, u, z)
        x, y = b.at(0, 0, h)
        half = w * 50
        cone = solid(
            f"M{n(x-half-14)} {n(y)}Q{n(x)} {n(y+16)} {n(x+half+14)} {n(y)}L{n(x)} {n(y-118)}Z", top, LINE, by=(-7, 0)
        )
        flag = stroke(f"M{n(x)} {n(y-116)}v-40", 6) + flat(f"M{n(x)} {n(y-158)}l38 12l-38 12Z", SUN, 4.4)
        wx, wy = b.at(0, 0, h * 0.66)
        return flag + b.front(color) + flat(f"M{n(wx-11)} {n(wy+14)}v-22q11 -16 22 0v22Z", "#FFE9A8", 4.4) + cone

    wall = Block(4.4, 1.5, 1.7)
    h = wall.h
    stripes = "".join(
        flat(
            wall.path(
                (-1 + i * 0.29, 0, 0), (-1 + i * 0.29, 0, h), (-1 + (i + 1) * 0.29, 0, h), (-1 + (i + 1) * 0.29, 0, 0)
            ),
            c,
        )
        for i, c in enumerate(RAINBOW)
    )
    notches = "".join(
        flat(
            wall.path((u, 0, h - 0.02), (u, 0, h + 0.28), (u + 0.16, 0, h + 0.28), (u + 0.16, 0, h - 0.02)), CREAM, 4.4
        )
        for u in (-0.86, -0.58, -0.3, -0.02, 0.26, 0.54, 0.76)
    )
    gx, gy = wall.at(0, 0, 0)
    gate = flat(f"M{n(gx-42)} {n(gy)}v-66q42 -52 84 0v66Z", NIGHT, LINE) + stroke(
        f"M{n(gx-20)} {n(gy)}v-86M{n(gx)} {n(gy)}v-92M{n(gx+20)} {n(gy)}v-86M{n(gx-42)} {n(gy-36)}h84", 5, WOOD
    )
    bare = flat(wall.path((0.72, 0, 0), (0.6, 0, 0.7), (0.84, 0, 1.2), (0.74, 0, h), (1.1, 0, h), (1.1, 0, 0)), CREAM)
    crest = group(flat("M-20 8V-12L-10 -2L0 -16L10 -2L20 -12V8Z", SUN, 4.4), *wall.at(0, 0, 1.36))
    return (
        turret(0, 1.2, 1.2, 3.1, PINK, VIOLET)
        + wall.roof(CREAM)
        + wall.front(CREAM, extra=stripes + bare)
        + notches
        + turret(-2.2, 0, 0.95, 2.3, SUN, CORAL)
        + turret(2.2, 0, 0.95, 2.3, CREAM, TEAL)
        + gate
        + crest
    )


def daisy():
    """Loves you. Loves you not. Loves paint."""
    petals = "".join(
        group(flat("M0 0C-18 -14 -14 -44 0 -48C14 -44 18 -14 0 0Z", c, L), turn=i * 360 / 7)
        for i, c in enumerate(RAINBOW)
    )
    face = (
        flat(oval(0, 0, 19), SUN, L)
        + flat(oval(-6, -2, 2.6, 4) + oval(6, -2, 2.6, 4), INK)
        + stroke("M-5 6Q0 10 5 6", 3)
    )
    stem = "M0 0Q-8 -40 0 -92"
    return (
        shadow(28)
        + stroke(stem, 13)
        + stroke(stem, 6, LEAF)
        + flat("M-2 -24Q-34 -20 -36 -48Q-10 -48 -2 -24Z", LEAF, L)
        + group(petals + face, 0, -112)
    )


def tulips():
    cup = "M-21 -26L-21 0Q-18 20 0 20Q18 20 21 0V-26L10 -12L0 -30L-10 -12Z"
    one = lambda x, h, c, t: group(
        stroke(f"M0 0V{-h}", 12) + stroke(f"M0 0V{-h}", 5, LEAF) + group(solid(cup, c, L, by=(-5, -4)), 0, -h - 10),
        x,
        0,
        turn=t,
    )
    return (
        shadow(48)
        + one(-26, 66, CORAL, -10)
        + one(28, 62, VIOLET, 10)
        + one(0, 92, SUN, 0)
        + flat("M-44 2Q-30 -28 -14 0ZM14 0Q34 -28 46 2Z", LEAF, L)
    )


def biscuits():
    """Old dog biscuits, buried with love and dug up with regret."""
    bone = (
        "M-24 -7H24Q22 -20 34 -18Q46 -14 38 -2Q48 8 36 14Q24 16 24 6H-24Q-24 16 -36 14Q-48 8 -38 -2Q-46 -14 -34 -18Q-22"
        " -20 -24 -7Z"
    )
    one = lambda x, y, t, c: group(solid(bone, c, L, "#C4873D", (-4, -5)), x, y, 0.9, t)
    return shadow(50) + one(-8, -12, 12, "#EDB56A") + one(8, -28, -28, "#F5C98A") + one(0, -44, 14, "#EDB56A")


def wet():
    """Three cells of fresh paint on a string. One may touch it once."""
    flags = "".join(
        flat(f"M{x-19} {-62+y}H{x+19}V{-30+y}Q{x+12} {-8+y} {x+5} {-28+y}Q{x-4} {-12+y} {x-10} {-30+y}L{x-19} {-26+y}Z", c, L)
        for x, y, c in zip(range(-112, 113, 45), (0, 8, 11, 11, 8, 0), (CORAL, SUN, LEAF, "#45C4E8", VIOLET, "#FF7FC0"))
    )
    pole = lambda x, c: (
        group(shadow(24, 8), x)
        + stroke(f"M{x} 0V-88", 14)
        + stroke(f"M{x} 0V-88", 6, WOOD)
        + solid(f"M{x-22} -34H{x+22}L{x+19} 0Q{x} 6 {x-19} 0Z", STEEL, L, by=(-5, -3))
        + flat(f"M{x-24} -38Q{x} -46 {x+24} -38Q{x+24} -26 {x+14} -28V-18Q{x+9} -10 {x+5} -18V-28Q{x-18} -26 {x-24} -32Z", c, L)
    )
    string = "M-146 -78Q0 -42 146 -78"
    return stroke(string, 8) + flags + stroke(string, 3, CREAM) + pole(-146, CORAL) + pole(146, TEAL)


def bench():
    """For guarding castles. A ruler on two erasers."""
    foot = lambda x: solid(f"M{x-13} -24H{x+13}V2H{x-13}Z", PINK, L, by=(-4, -3))
    ticks = "".join(f"M{x} -34v{9 if i % 5 else 15}" for i, x in enumerate(range(-74, 75, 9)))
    return (
        shadow(92, 12)
        + foot(-58)
        + foot(58)
        + solid("M-88 -38L86 -40L88 -16L-86 -14Z", SUN, L, by=(0, -7))
        + stroke(ticks, 3)
    )


def house():
    """A paint pot with a lid for a roof. The colour of the month is all of them."""
    b = Block(2.4, 1.3, 1.45)
    h = b.h
    run = b.path(
        (-1.1, 0, h + 0.1),
        (-1.1, 0, 0.95),
        (-0.85, 0, 0.7, 1),
        (-0.7, 0, 1),
        (-0.55, 0, 1.2, 1),
        (-0.4, 0, 0.98),
        (-0.2, 0, 0.62, 1),
        (0, 0, 1.05),
        (0.25, 0, 1.25, 1),
        (0.4, 0, 1.02),
        (0.6, 0, 0.8, 1),
        (0.75, 0, 1.1),
        (0.95, 0, 1.2, 1),
        (1.1, 0, 0.9),
        (1.1, 0, h + 0.1),
    )
    x, y = b.at(0.2, 0.6, h)
    handle = f"M{n(x-66)} {n(y+8)}Q{n(x)} {n(y-76)} {n(x+66)} {n(y+8)}"
    return (
        b.roof("#FF9FD0", "#E56E9E")
        + stroke(handle, 17)
        + stroke(handle, 7, STEEL)
        + b.front("#E9F0F8", "#B4C6D8", flat(run, "#FF7FC0", LINE))
        + b.door(0, 0.2, 0.72)
        + b.window(-0.6, 0.17, 0.22, 0.6)
        + b.window(0.6, 0.17, 0.22, 0.6)
    )


def splash(color, x=0, y=0):
    return group(
        flat(
            "M-18 2C-28 -10 -10 -20 2 -14C12 -22 28 -10 18 2C24 14 6 18 -2 12C-14 18 -22 12 -18 2Z"
            + oval(25, -12, 4)
            + oval(-26, 12, 3.4),
            color,
        ),
        x,
        y,
    )


LAND = Land(
    tones=("#C7A9F2", "#BD9DEC"),
    patch=("#97DE74", "#78C457"),
    path=("#FFEFA8", "#D9B84C"),
    rim="#9A78D4",
    water=("#FF8CC4", "#DB5A9A"),
    cliff=(SUN, CORAL),
    paving=splash("#FFC7A0", 24, 28) + splash("#BCEBD8", 74, 76) + flat(oval(76, 22, 5) + oval(28, 78, 4), "#F7B8DA"),
    decals=bouquet(flower, "#FF7FC0", SUN)
    + [
        splash("#45C4E8"),
        splash(SUN),
        flat("M-30 -6Q0 -14 30 -6V4Q10 0 0 6Q-10 12 -30 6Z", "#8FE0B0"),
        stroke("M-22 -8H18M-18 2H24M-24 12H12", 5, "#F7B8DA"),
    ],
    props={
        "Tree1": painted(RAINBOW),
        "Tree2": bramble(),
        "Tree3": brush_tree(),
        "Bush": pots(),
        "Rock": tube(),
        "Lamp": glowing_brush(),
        "LampGlow": glow(0, -156, 104),
        "DarkTree": painted(DARK, "#8A5F48", "#6B4A38"),
        "PaintedBush": bush(RAINBOW, ball()),
        "DarkBush": bush(DARK, royal_brush()),
        "Daisy": daisy(),
        "Tulips": tulips(),
        "Biscuits": biscuits(),
        "Castle": castle(),
        "House": house(),
        "WetPaint": wet(),
        "Bench": bench(),
        **crayon_fence(),
        **wild_grass(("#FF9FD0", "#F0609F", "#B53A74"), FOLDED, flat(oval(-18, -58, 5), SUN)),
    },
)
