"""Crates, signs, machines, portals and the marks above heads: what one can meet in every land."""
import math

from base import *
from lands.land import gleam, star_shape
from world_upright import L, shadow, upright

COIN = (
    flat(oval(0, 0, 20), SUN, L)
    + flat(oval(-6, -4, 2.8, 3.6) + oval(7, -4, 2.8, 3.6), INK)
    + stroke("M-6 5Q0 10 7 5", 3.4)
)
HEART = "M0 18C-40 -4 -22 -30 0 -12C22 -30 40 -4 0 18Z"


# --- to find ----------------------------------------------------------------------------------------------------------
def crate():
    return (
        shadow(44)
        + solid("M-40 -66L38 -68L41 0L-39 2Z", WOOD, L, by=(-7, -9))
        + stroke("M-38 -46L39 -48M-38 -20L40 -22", L * 0.8)
        + group(COIN, 0, -34)
    )


def bag():
    """Whatever lies about until its own picture has arrived."""
    return (
        solid(curve([(-30, -4), (-34, -30), (-14, -52), (14, -52), (34, -30), (30, -4), (0, 2)]), CORAL, L, by=(-6, -7))
        + solid("M-16 -66L-4 -60L8 -68L18 -64L12 -50H-12Z", CORAL, L, by=(-3, -4))
        + stroke("M-14 -51H14", 8, SUN)
        + flat(star_shape(12, 0, -24), CREAM, 3.6)
    )


def sign_post():
    """A sticky note on a drawing pin."""
    return (
        shadow(26)
        + stroke("M0 0V-40", 14)
        + stroke("M0 0V-40", 6, CORAL)
        + solid("M-42 -104L40 -108L42 -46Q20 -34 -40 -38Z", SUN, L, by=(-5, -7))
        + stroke("M-24 -84H22M-24 -66H8", 5)
        + flat(oval(0, -104, 9), CORAL, L)
    )


# --- machines ---------------------------------------------------------------------------------------------------------
def gacha_machine():
    """One coin, one surprise. The surprise is that it was one coin."""
    balls = "".join(
        solid(oval(x, y, 17), c, 4, by=(-4, -5)) + stroke(f"M{x-16} {y}H{x+16}", 3)
        for x, y, c in ((-32, -112, CORAL), (2, -108, SUN), (34, -114, TEAL), (-16, -138, VIOLET), (18, -140, LEAF))
    )
    glass = solid("M-60 -92Q-72 -186 0 -188Q72 -186 60 -92Z", "#E6F7FD", L, "#BFE4F2", (-7, -8), balls) + gleam(
        "M-48 -132Q-46 -158 -28 -170", 7
    )
    body = (
        solid("M-56 -94H56L50 0H-50Z", CORAL, L, by=(-8, -8))
        + group(solid(oval(0, 0, 17), CREAM, L, by=(-3, -4)) + stroke("M-9 0H9", 6), -22, -62)
        + flat("M6 -74H38V-48H6Z", NIGHT, L)
        + flat("M-26 -32H26V-8H-26Z", NIGHT, L)
    )
    return shadow(62, 14) + glass + body + stroke("M-62 -94H62", 14) + stroke("M-62 -94H62", 6, SUN)


def gacha_top():
    """Turns above the machine, so that nobody can say they haven't seen it."""
    return (
        solid(star_shape(36, 0, -36), SUN, L, by=(-5, -6))
        + flat(oval(-8, -38, 3.6, 5) + oval(9, -38, 3.6, 5), INK)
        + stroke("M-6 -28Q0 -22 7 -28", 3.6)
    )


def craft_table():
    """Scissors, glue, and a plan that mentions neither."""
    top = solid("M-76 -58L70 -60L78 -40H-80Z", WOOD, L, by=(0, -6)) + solid(
        "M-80 -40H78V-28H-80Z", SHADE[WOOD], L, SHADE[WOOD]
    )
    plan = flat("M-60 -55L-18 -57L-16 -44L-64 -43Z", "#BFE0FA", 4) + stroke("M-52 -50H-28", 3, "#5F8FD6")
    glue = (
        solid("M38 -50V-80L46 -90H52L60 -80V-50Z", CREAM, L, by=(-4, -3))
        + flat("M44 -90L49 -104L54 -90Z", CORAL, 4)
        + flat("M38 -72H60V-60H38Z", TEAL, 3.6)
    )
    return (
        shadow(84, 15) + stroke("M-64 -28V0M62 -28V0", 17) + stroke("M-64 -28V0M62 -28V0", 8, WOOD) + top + plan + glue
    )


def craft_top():
    """Floats above the table: two halves that will be one."""
    half = lambda turn, color: group(
        solid("M-7 8V-62Q-4 -74 4 -62L7 8Z", STEEL, L, by=(-3, 0))
        + stroke("M0 8V20", 12)
        + stroke(oval(0, 33, 12, 14), 14)
        + stroke(oval(0, 33, 12, 14), 6, color),
        0,
        -50,
        turn=turn,
    )
    return half(24, CORAL) + half(-24, CORAL) + flat(oval(0, -50, 5), SUN, 4)


# --- portals ----------------------------------------------------------------------------------------------------------
def torn(r, wobble, seed=0, squeeze=0.92):
    """A hole that somebody was in a hurry to make."""
    points = []
    for i in range(22):
        a = i * math.tau / 22
        d = r * (1 + wobble * math.sin(i * 2.4 + seed) * (1 if i % 2 else -0.5))
        points.append((round(math.cos(a) * d * squeeze, 1), round(math.sin(a) * d, 1)))
    return points


def shape(points):
    return "M" + "L".join(f"{x} {y}" for x, y in points) + "Z"


MIDDLE = -92  # the height of a portal's middle


def portal_frame():
    """The paper's edge, bent towards the viewer."""
    rim = solid(shape(torn(86, 0.13)), "#FBFDFF", L + 0.6, "#C4D4E6", (-6, -8))
    return shadow(66, 14) + group(rim + flat(shape(torn(68, 0.09, 1)), NIGHT, L), 0, MIDDLE)


def portal_part(number):
    """Four swirls inside, each turning on its own."""
    r, color, seed = ((60, SHADE[VIOLET], 1), (48, VIOLET, 2), (34, "#A98BF0", 3), (19, "#FFF2A6", 4))[number - 1]
    sparks = (
        "".join(flat(star_shape(5, x, y), WHITE) for x, y in ((-r * 0.62, -r * 0.3), (r * 0.5, r * 0.44)))
        if number < 4
        else ""
    )
    return flat(shape(torn(r, 0.12, seed)), color) + sparks


def portal():
    return portal_frame() + "".join(group(portal_part(i), 0, MIDDLE) for i in (1, 2, 3, 4))


def postwick_portal():
    """A postage stamp with a view. Already cancelled."""
    w = 92
    edge = f"M{-w} -8"
    for _ in range(9):
        edge += "v-4a8 8 0 0 0 0 -16v-4"
    top = -8 - 24 * 9
    edge += f"H{-w+4}"
    for _ in range(7):
        edge += "h4a8 8 0 0 0 16 0h4"
    edge += f"H{w}"
    for _ in range(9):
        edge += "v4a8 8 0 0 0 0 16v4"
    edge += "Z"
    waves = stroke("M20 -206q9 -8 18 0t18 0t18 0M20 -194q9 -8 18 0t18 0t18 0M20 -182q9 -8 18 0t18 0t18 0", 4)
    hole = group(
        flat(shape(torn(64, 0.08, 1)), NIGHT, L)
        + flat(shape(torn(50, 0.1, 2)), SHADE[TEAL])
        + flat(shape(torn(35, 0.1, 3)), TEAL)
        + flat(shape(torn(18, 0.1, 4)), "#CFF7EF"),
        0,
        -100,
    )
    return (
        shadow(100, 16)
        + solid(edge, CREAM, L, by=(-5, -6))
        + flat(f"M{-w+16} -24V{top+18}H{w-16}V-24Z", "#FF8F7F", L)
        + hole
        + waves
    )


# --- events of the shared world ---------------------------------------------------------------------------------------
def barrier(words=""):
    stripes = "".join(f"M{x} -66L{x-24} -30" for x in range(-60, 120, 34))
    return (
        stroke("M-58 0V-70M58 0V-70", 15)
        + stroke("M-58 0V-70M58 0V-70", 7, CREAM)
        + solid("M-76 -62H76V-34H-76Z", SUN, L, by=(0, -6), extra=stroke(stripes, 13, INK))
        + stroke("M-76 -62H76V-34H-76Z", L)
        + words
    )


# --- marks above heads ------------------------------------------------------------------------------------------------
BUBBLE = "M-30 -66Q-30 -74 -22 -74L22 -76Q32 -76 31 -66L29 -22Q28 -14 20 -14H8L0 2L-8 -14H-20Q-29 -14 -29 -22Z"


def mark(drawing, color=WHITE):
    return flat(BUBBLE, color, L) + drawing




def brawl():
    """A cloud of dust with a fight in it. Who is winning will be known later."""
    lumps = ((-44, -30, 30), (44, -32, 31), (-34, -66, 31), (32, -70, 32), (0, -88, 30), (0, -32, 36))
    foot = solid(oval(0, 0, 17, 11), CORAL, L, by=(-3, -4))
    fist = solid("M-15 -8Q-16 -16 -8 -16H8Q16 -16 16 -8V6Q16 14 8 14H-7Q-15 14 -15 6Z", SUN, L, by=(-3, -4)) + stroke(
        "M-5 -15V-5M5 -15V-5", 3.4
    )
    return (
        shadow(66, 14)
        + stroke("M30 -84L62 -116", 17) + stroke("M30 -84L62 -116", 9, SUN) + group(fist, 66, -120, 1.1, 40)
        + group(foot, -80, -22, 1.2, 24)
        + flat(star_shape(15, -62, -112), SUN, L)
        + flat(star_shape(10, 86, -66), SUN, 3.6)
        + "".join(flat(oval(*lump), INK, 2 * L) for lump in lumps)
        + "".join(flat(oval(*lump), WHITE) for lump in lumps)
        + stroke("M-50 -18Q-38 -6 -22 -14M18 -12Q34 -2 52 -18M-52 -66Q-46 -82 -30 -80", 4.4, "#C4D4E6")
        + flat(star_shape(36, 0, -54), CORAL, L)
        + stroke("M0 -70V-55M0 -43V-42.8", 8, WHITE)
    )


def marks():
    yield "IconBattle", mark(stroke("M0 -62V-40M0 -27V-26.8", 9, CORAL))
    yield "IconQuest", mark(stroke("M0 -62V-40M0 -27V-26.8", 9, INK), SUN)
    yield "IconInvestment", mark(group(COIN, 0, -45, 0.92))
    yield "IconStorage", mark(solid("M-17 -58H17V-32H-17Z", VIOLET, 4, by=(0, -5)) + stroke("M-17 -48H17M-4 -40H4", 4))
    yield "IconErratic", mark(stroke("M-10 -62V-42M-10 -28V-27.8M10 -62V-42M10 -28V-27.8", 8, CORAL))
    yield "IconExhausted", mark(stroke("M-14 -60H0L-14 -44H0M6 -42H16L6 -28H16", 5, VIOLET))
    yield "IconFainted", mark(
        stroke("M-16 -58L-6 -48M-6 -58L-16 -48M6 -58L16 -48M16 -58L6 -48", 5, INK) + stroke("M-9 -30Q0 -38 9 -30", 5)
    )
    yield "IconTalk", mark(flat(oval(-14, -45, 4.6) + oval(0, -45, 4.6) + oval(14, -45, 4.6), INK))
    # An hourglass on a disc, which turns about its middle.
    yield "IconOccupied", flat(oval(0, 0, 27), WHITE, L) + (
        flat("M-10 -14H10L2.5 0L10 14H-10L-2.5 0Z", SUN, 4) + stroke("M-13 -14H13M-13 14H13", 6)
    )
    for rarity, color in enumerate((STEEL, LEAF, VIOLET, SUN), 1):
        stars = "".join(flat(star_shape(8.4, (i - (rarity - 1) / 2) * 15, -13), CREAM, 3) for i in range(rarity))
        w = 10 + rarity * 8
        yield f"IconDivision{rarity}", flat(
            f"M{-w} -26H{w}Q{w+6} -26 {w+6} -13Q{w+6} 0 {w} 0H{-w}Q{-w-6} 0 {-w-6} -13Q{-w-6} -26 {-w} -26Z", color, 4
        ) + stars


# --- the way to go ----------------------------------------------------------------------------------------------------
def pin():
    return (
        solid(
            "M0 0C-10 -30 -44 -44 -44 -82C-44 -110 -24 -126 0 -126C24 -126 44 -110 44 -82C44 -44 10 -30 0 0Z",
            CORAL,
            L,
            by=(-6, -7),
        )
        + flat(oval(0, -82, 23), CREAM, L)
        + flat(oval(-7, -85, 3.4, 5) + oval(8, -85, 3.4, 5), INK)
        + stroke("M-7 -74Q0 -68 8 -74", 3.6)
    )


def navigation():
    """Points up; the code turns it towards the goal."""
    plate = solid(
        curve([(-44, 0), (-33, -32), (0, -45), (34, -31), (45, 3), (31, 33), (-3, 44), (-34, 32)]),
        CREAM,
        L,
        by=(-4, -6),
    )
    yield "Arrow", solid("M0 -86L30 -44Q0 -56 -30 -44Z", SUN, L, by=(-3, -4)) + plate
    yield "PortalSymbol", flat(shape(torn(27, 0.1)), "#FBFDFF", 4) + flat(shape(torn(19, 0.1, 1)), VIOLET, 3.4) + flat(
        shape(torn(8, 0.1, 2)), "#FFF2A6"
    )
    yield "HealCentreSymbol", flat(HEART, CORAL, 4) + stroke("M-6 -3H6M0 -9V3", 4.4, WHITE)
    yield "TargetSymbol", flat(star_shape(25), SUN, 4)


def smoke():
    return flat(
        curve([(-50, -10), (-58, -40), (-34, -62), (-14, -84), (18, -80), (40, -60), (60, -34), (46, -6), (0, 2)]),
        WHITE,
        L,
    ) + stroke("M-30 -34q12 -14 26 -2M8 -52q14 -8 22 6", 4.4, "#C4D4E6")


def sprites():
    things = {
        "ItemCrate": crate(),
        "Item": bag(),
        "SignPost": sign_post(),
        "GachaMachine": gacha_machine(),
        "GachaMachineTop": gacha_top(),
        "CraftTable": craft_table(),
        "CraftTableTop": craft_top(),
        "Portal": portal(),
        "PortalFrame": portal_frame(),
        "PostwickPortal": postwick_portal(),
        "SmokePuff": smoke(),
        "Brawl": brawl(),
        "Shadow": shadow(),
        **dict(marks()),
        **{f"PortalPart{i}": portal_part(i) for i in (1, 2, 3, 4)},
    }
    for name, drawing in things.items():
        yield upright(name, drawing)
    yield upright("UI/InWorldNavigation/Pin", pin(), "resources")
    for name, drawing in navigation():
        yield upright(f"UI/InWorldNavigation/{name}", drawing, "resources")
