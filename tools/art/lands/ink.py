"""Inkwell Bay: where every pen that ever ran dry goes for a refill. The sea is permanent, even on shirts."""
from lands.land import *
from world_buildings import LINE, Block

SEA, DEEP = "#4A63D8", "#3346A8"


def quill():
    """It came to write a postcard and never found the end of the sentence."""
    barbs = (
        "M-6 -66C-34 -96 -52 -140 -40 -190C-34 -216 -8 -240 26 -250C24 -234 30 -226 40 -222C32 -214 32 -204 40 -196"
        "C30 -190 30 -180 36 -172C24 -166 26 -152 28 -146C18 -142 18 -130 20 -122C12 -112 6 -86 -6 -66Z"
    )
    lines = (
        "M-8 -66Q-18 -150 22 -240M-12 -120L-34 -146M-10 -150L-36 -178M-2 -184L-26 -212M-10 -110L12 -122M-4 -146L22 -158"
    )
    well = "M-36 -50H36L44 -12Q44 4 0 4Q-44 4 -44 -12Z"
    return (
        shadow(50, 13)
        + solid(barbs, "#F6FBFF", L, "#C3D5F4", (-8, -6))
        + stroke(lines, 3.6, "#9DB4E4")
        + stroke("M-6 -66L-4 -50", 7, INK)
        + solid(well, "#9FD8F2", L, "#62AFD4", (-6, -4), flat("M-50 -30Q-20 -38 0 -30T50 -30V10H-50Z", DEEP))
        + solid("M-26 -64H26V-48H-26Z", SUN, L, by=(0, -5))
        + gleam("M-32 -38L-35 -18", 5)
    )


def sail():
    """Page 14 of an exercise book, on its way to a better mark."""
    lines = "".join(f"M-4 {y}H-64" for y in range(-196, -70, 20))
    big = "M-6 -226Q-44 -150 -70 -74Q-36 -86 -6 -78Z"
    small = "M8 -206Q36 -146 56 -84Q30 -92 8 -84Z"
    hull = "M-62 -58H62Q54 -8 30 0H-30Q-54 -8 -62 -58Z"
    return (
        shadow(60, 13)
        + stroke("M0 -56V-238", 11)
        + stroke("M0 -56V-238", 4.4, WOOD)
        + solid(big, WHITE, L, "#D2DEF2", (-6, -4), stroke(lines, 3, "#9DC7EE") + stroke("M-18 -230V-60", 3, CORAL))
        + solid(small, CORAL, L, by=(-5, -4))
        + flat("M0 -240L30 -230L0 -220Z", SUN, L)
        + solid(hull, WOOD, L, by=(-7, -7), extra=stroke("M-70 -38H70", 5, "#8B5730"))
        + gleam("M-50 -46Q-46 -28 -38 -18", 5)
    )


def pens():
    """Felt-tips that lost their caps and grew towards the light."""

    def felt(x, height, color, turn):
        body = solid(
            f"M-15 4V{-height}H15V4Q0 9 -15 4Z", WHITE, L, "#D2DEF2", (-7, 0), flat(f"M-20 -26H20V10H-20Z", color)
        )
        tip = solid(f"M-10 {-height}L-6 {-height-22}Q0 {-height-32} 6 {-height-22}L10 {-height}Z", color, L, by=(-4, 0))
        return group(tip + body + stroke(f"M-15 -26H15M-8 {-height+18}V{-height+50}", 3.4), x, 0, turn=turn)

    return (
        shadow(56, 14)
        + felt(-30, 118, TEAL, -9)
        + felt(32, 100, CORAL, 10)
        + felt(2, 172, VIOLET, 1)
        + flat("M-50 4Q-40 -16 -22 -8Q-8 -22 10 -8Q30 -20 50 4Q0 14 -50 4Z", SEA, L)
    )


def urchin():
    """A blot with opinions."""
    blob = (
        "M-42 0C-56 -8 -48 -22 -40 -24C-52 -38 -34 -50 -24 -42C-22 -60 2 -62 6 -46C20 -60 38 -48 32 -34C50 -32 52 -12"
        " 40 -8C44 2 30 6 20 2Q-10 8 -42 0Z"
    )
    eyes = "".join(flat(oval(x, -24, 8, 9), WHITE) + flat(oval(x + 2, -22, 4, 5), INK) for x in (-12, 10))
    return shadow(46) + solid(blob, SEA, L, DEEP, (-6, -7)) + eyes + stroke("M-6 -10Q0 -6 6 -10", 3.6, WHITE)


def seal():
    """Sealing wax. Somebody pressed a button into it to look important."""
    lump = curve([(-46, -8), (-44, -32), (-24, -44), (4, -48), (32, -42), (47, -22), (44, -2), (16, 5), (-26, 4)])
    return (
        shadow(47)
        + solid(lump, CORAL, L, by=(-6, -8))
        + stroke(oval(0, -25, 23, 13), 4, SHADE[CORAL])
        + flat(oval(-6, -27, 3) + oval(6, -27, 3) + oval(-6, -21, 3) + oval(6, -21, 3), SHADE[CORAL])
    )


def buoy():
    """It marks the place where the ink begins. So do your socks."""
    return (
        shadow(36)
        + stroke("M-16 -44L0 -132L16 -44", 12)
        + stroke("M-16 -44L0 -132L16 -44M-9 -80H9", 5, STEEL)
        + solid("M-36 -46H36L26 -4Q0 6 -26 -4Z", CORAL, L, by=(-6, -4), extra=flat("M-40 -32H40V-18H-40Z", WHITE))
        + stroke("M-36 -46H36", L)
        + solid("M-14 -130V-152Q0 -170 14 -152V-130Z", "#FFF2A6", L, SUN, (-4, -4))
        + flat("M-18 -134H18V-126H-18Z", CORAL, L)
    )


def rope():
    rail = "M-48 -34Q-24 -18 0 -34T48 -34"
    post = lambda x: solid(f"M{x-8} 0V-44Q{x} -52 {x+8} -44V0Z", WOOD, L, by=(-4, 0))
    return {
        "Fence": stroke(rail, 13) + stroke(rail, 5.4, CREAM) + post(-30) + post(30),
        "FenceSide": stakes(WOOD, marks=stroke("M-12 -18H12", 5, CREAM)),
    }


def lighthouse():
    """A fountain pen that stands up straight. Ships write home about it."""
    stripes = "".join(flat(f"M-90 {y}L90 {y-26}V{y+22}L-90 {y+48}Z", CORAL) for y in (-300, -190, -80))
    tower = "M-50 -352L-74 -30Q-70 2 0 6Q70 2 74 -30L50 -352Z"
    door = solid("M-20 4V-44Q0 -70 20 -44V4Z", NIGHT, L, by=(0, 0)) + flat(oval(10, -18, 4), SUN)
    nib = "M-34 -440H34L30 -470Q12 -498 3 -540Q0 -546 -3 -540Q-12 -498 -30 -470Z"
    room = flat("M-40 -440H40V-372H-40Z", "#FFF2A6", L) + stroke("M-14 -440V-372M14 -440V-372", 4.4)
    window = lambda y, x: flat(f"M{x-10} {y}V{y-22}Q{x} {y-36} {x+10} {y-22}V{y}Z", "#BFE6F7", L)
    return (
        shadow(96, 20)
        + solid(tower, WHITE, LINE, "#D2DEF2", (-10, -4), stripes)
        + door
        + window(-130, 8)
        + window(-236, -6)
        + room
        + solid("M-66 -372H66L56 -344H-56Z", SEA, LINE, DEEP, (0, -7))
        + solid(nib, SUN, LINE, by=(-8, -4))
        + stroke("M0 -536V-482", 4)
        + flat(oval(0, -474, 7), INK)
    )


def boat():
    """Folded in Tuesday's lesson. It is more seaworthy than Tuesday's lesson was."""
    sail = solid("M-6 -44L2 -96L40 -44Z", "#F6FBFF", L, "#C3D5F4", (-6, -4))
    hull = solid("M-64 -52L-28 -40H28L66 -52L40 -4Q0 4 -40 -4Z", WHITE, L, "#C3D5F4", (-5, -7))
    return sail + hull + stroke("M-28 -40L-6 -4L28 -40", 3.6, "#9DB4E4") + flat("M2 -96L24 -104L2 -112Z", CORAL, 3.6)


def beam():
    """The light of the lighthouse, to both sides: laid over what it passes."""
    side = lambda x: (
        f'<linearGradient id="beam{x}" x1="0" x2="{x}00" gradientUnits="userSpaceOnUse"><stop offset="0"'
        ' stop-color="#FFF2A6" stop-opacity=".7"/><stop offset="1" stop-color="#FFF2A6"'
        ' stop-opacity="0"/></linearGradient>'
        + flat(f"M0 -12L{x}00 -80V80L0 12Z", f"url(#beam{x})")
    )
    return side(6) + side(-6)


def house():
    """An upturned boat. The rent went under with it."""
    b = Block(2.5, 1.4, 1.15)
    h = b.h
    planks = "".join(stroke(b.path((-1.1, 0, y), (1.1, 0, y)), 3.6, "#9DC7EE") for y in (0.3, 0.58, 0.86))
    hull = b.path(
        (-1.1, 0, h),
        (-1.06, 0.7, h + 0.9, 1),
        (-0.1, 1, h + 0.95),
        (0.2, 1, h + 0.95),
        (1.06, 0.7, h + 0.9, 1),
        (1.1, 0, h),
    )
    x, y = b.at(0, 0.1, h)
    keel = stroke(
        (
            f"M{n(x-98)} {n(y-34)}Q{n(x)} {n(y-52)} {n(x+98)} {n(y-34)}M{n(x-78)} {n(y-72)}Q{n(x)} {n(y-90)} {n(x+78)} {n(y-72)}"
        ),
        4,
        SHADE[CORAL],
    )
    ring = (
        stroke(oval(0, 0, 15), 15)
        + stroke(oval(0, 0, 15), 7, WHITE)
        + stroke("M-15 0h1M15 0h-1M0 -15v1M0 15v-1", 8, CORAL)
    )
    rx, ry = b.at(0.66, 0, 0.62)
    return (
        b.front("#CFE6FA", "#9DC7EE", planks)
        + b.door(-0.05, 0.2, 0.8)
        + b.window(-0.62, 0.18, 0.42, 0.86)
        + group(ring, rx, ry)
        + solid(hull, CORAL, LINE, by=(-6, -9))
        + keel
    )


LAND = Land(
    tones=("#F3E7CF", "#EBDDC2"),
    patch=("#BFD3F5", "#9BB6E8"),
    path=("#E2AC68", "#B57C3E"),
    rim="#CDB991",
    water=(SEA, DEEP),
    cliff=("#D9C49A", "#B49C6C"),
    paving=stroke("M0 0H100M0 33H100M0 67H100M24 0V33M70 33V67M40 67V100", 4, "#C08A4C")
    + flat(oval(16, 16, 2.6) + oval(32, 16, 2.6) + oval(62, 50, 2.6) + oval(78, 50, 2.6), "#9C6A34"),
    decals=bouquet(flower, "#6E86EA", WHITE)
    + [
        flat(
            "M-18 4C-26 -10 -8 -20 4 -14C18 -20 28 -4 16 6C8 16 -10 14 -18 4Z" + oval(26, 12, 4) + oval(-28, -8, 3), SEA
        ),
        stroke("M-26 0q8 -10 16 0t16 0t16 0", 4.4, "#D3C19C"),
        flat(star_shape(15), "#FF9F7E", 6, "#FF9F7E") + flat(oval(-4, -2, 2) + oval(4, -2, 2), INK),
        flat("M-16 10Q-20 -14 0 -16Q20 -14 16 10Z", "#F7C9DA") + stroke("M-8 8L-5 -12M0 8V-14M8 8L5 -12", 3, "#E098B4"),
    ],
    props={
        "Tree1": quill(),
        "Tree2": sail(),
        "Tree3": pens(),
        "Bush": urchin(),
        "Rock": seal(),
        "Lamp": buoy(),
        "LampGlow": glow(0, -144, 96),
        "Lighthouse": lighthouse(),
        "LighthouseBeam": beam(),
        "Boat": boat(),
        "House": house(),
        **rope(),
        **wild_grass(("#7FA0F0", "#4F70D6", "#364FA6"), fruit=flat(oval(-4, -56, 6, 8) + oval(41, -48, 5, 7), WHITE)),
    },
)
