"""The arena of the tournaments: the audience, and what each opponent and each cup brings along."""
import re

from cast import PEOPLE
from desk import Pen
from lands.land import star_shape
from tournaments import TOURNAMENTS
from wardrobe import Person
from world_sets import ring
from world_upright import L, shadow, upright

from base import *
from sprite import Sprite

FOLDER = "World/Campaign/Tournament/"


# --- the audience -----------------------------------------------------------------------------------------------------
def arms(color, hands, d="M-30 -38Q-46 -60 -42 -84M30 -38Q46 -60 42 -84"):
    """Up in the air, with whatever they hold."""
    return stroke(d, 18 + L) + stroke(d, 18 - L, color) + hands


def fan(color, look=0, mouth="joy", behind="", front=""):
    """Somebody who didn't make the team, and is not bitter."""
    body = curve([(-38, 0), (-38, -46), (-4, -82), (34, -50), (38, 0), (0, 8)])
    mouths = {
        "joy": flat(
            f"M{look-13} -30H{look+13}Q{look+11} -10 {look} -10Q{look-11} -10 {look-13} -30Z", "#8E2F45", L * 0.8
        ),
        "oh": flat(oval(look, -22, 8, 10), "#8E2F45", L * 0.8),
        "smile": stroke(f"M{look-11} -28Q{look} -14 {look+11} -28", L),
    }
    face = flat(oval(look - 14, -44, 5, 7) + oval(look + 14, -44, 5, 7), INK)
    cheeks = flat(oval(look - 26, -32, 6, 4) + oval(look + 26, -32, 6, 4), "#FF7A7A", more=' opacity=".55"')
    return shadow(40, 9) + behind + solid(body, color, L, by=(-6, -8)) + cheeks + face + mouths[mouth] + front


def flag(color, sign):
    return (
        stroke("M44 -60L58 -152", 10) + stroke("M44 -60L58 -152", 4, CREAM)
        + solid("M58 -152L112 -138L102 -100L52 -112Z", color, L, by=(-4, -5)) + flat(star_shape(12, 80, -126), sign)
    )  # fmt: skip


def banner(color):
    """It says "wave", in waves."""
    return solid("M-52 -128Q-26 -138 0 -128T52 -128V-92Q26 -84 0 -92T-52 -92Z", color, L, by=(-4, -6)) + stroke(
        "M-38 -110q8 -10 16 0t16 0t16 0t16 0t12 0", 5, INK
    )


def audience():
    foam = solid(star_shape(36, 46, -108), SUN, L, by=(-5, -7))
    cap = solid("M-36 -62Q-34 -94 0 -92Q32 -90 34 -62L56 -54Q30 -50 -36 -62Z", TEAL, L, by=(-4, -5))
    party = solid("M-22 -74L6 -128L26 -70Q4 -62 -22 -74Z", SUN, L, by=(-5, 0)) + flat(oval(6, -130, 8), CORAL, L)
    bow = solid("M-2 -84L-30 -98V-68ZM-2 -84L26 -98V-68Z", CORAL, L, by=(-3, -3)) + flat(oval(-2, -84, 7), CREAM, L)
    glasses = (
        stroke("M-30 -46H30", L)
        + flat(oval(-14, -45, 14) + oval(14, -45, 14), SUN, L)
        + stroke("M-20 -50l8 8M8 -50l8 8", 4, WHITE)
    )
    popcorn = solid(
        "M-20 -28H20L14 6H-14Z", CREAM, L, by=(-4, 0), extra=stroke("M-8 -28L-5 6M8 -28L5 6", 6, CORAL)
    ) + flat(oval(-12, -32, 9) + oval(2, -37, 10) + oval(14, -31, 8), "#FFF4B8", L * 0.8)
    dots = flat(oval(-42, -86, 11) + oval(42, -86, 11), CREAM, L)
    yield fan(CORAL, -3, "joy", arms(CORAL, dots))
    yield fan(SUN, 4, "joy", behind=flag(TEAL, SUN), front=cap)
    yield fan(TEAL, 0, "oh", front=party)
    yield fan(PINK, 3, "joy", arms(PINK, ""), banner(CREAM))
    yield fan(LEAF, -4, "smile", front=bow)
    yield fan(VIOLET, 2, "joy", arms(VIOLET, "", "M28 -40Q44 -56 44 -84") + foam)
    yield fan(SKY, 0, "oh", front=popcorn)
    yield fan(CREAM, -2, "smile", arms(CREAM, dots), glasses)


def bench():
    """Six seats. The seventh is always taken anyway."""
    front = solid("M-296 0V-40H296V0Z", WOOD, L, by=(0, -10)) + stroke(
        "M-198 -38V-4M-99 -38V-4M0 -38V-4M99 -38V-4M198 -38V-4", 4, SHADE[WOOD]
    )
    return front


# --- the house --------------------------------------------------------------------------------------------------------
def gate():
    """Where fighters come from, seen from inside. The awning keeps the confetti out."""
    posts = solid("M-196 0V-150H-162V0Z", VIOLET, L, by=(-6, 0)) + solid("M162 0V-150H196V0Z", VIOLET, L, by=(-6, 0))
    hem = "".join(f"Q{x+36} -34 {x} -60" for x in (142, 71, 0, -71, -142, -214))
    roof = f"M-214 -60L-196 -196H196L214 -60{hem}Z"
    stripes = "".join(flat(f"M{x*.92-33} -200L{x-36} -30H{x+36}L{x*.92+33} -200Z", CREAM) for x in (-178, -36, 107))
    return posts + solid(roof, CORAL, L, by=(0, -10), extra=stripes)


def mat():
    """The way out. Wiping one's feet is optional."""
    arrow = flat("M-22 -30H22V4H46L0 44L-46 4H-22Z", CREAM)
    return (
        flat(box(-146, -58, 292, 116, 20), LEAF, 6, SHADE[LEAF]) + arrow + stroke("M-130 -40V40M130 -40V40", 7, CREAM)
    )


def platform():
    """Raised by as much as everybody's voice."""
    top = flat("M-384 -70H384L410 132H-410Z", "#FFE3A3", L)
    front = solid("M-410 132H410V216H-410Z", CORAL, L, by=(0, -12))
    lamps = "".join(flat(oval(x, 172, 13), SUN, L) for x in range(-370, 371, 74))
    return top + stroke("M-368 -52H368L390 112H-390Z", 8, SUN) + front + lamps


# --- what the opponents bring -----------------------------------------------------------------------------------------
def portrait(name, x, y, width, height):
    """Head and shoulders, in a window of this size."""
    drawing = Person(PEOPLE[name]).s
    left, top, right, low = drawing.bounds()
    middle, tall = (left + right) / 2, (low - top) * 0.62
    wide = tall * width / height
    svg = drawing.svg((middle - wide / 2, top - 6, wide, tall))
    head, content = re.match(r"(?s).*?(<svg[^>]*>)(.*)", svg).groups()
    view = re.search(r'viewBox="[^"]*"', head).group()
    return f'<svg x="{x}" y="{y}" width="{width}" height="{height}" {view}>{content}'


def screen(name, back, stripe):
    """The largest telephone in Glimora."""
    frame = solid("M-200 -284H200V-40H-200Z", "#5C6076", L, "#434658", (0, -8))
    rays = "".join(
        flat(f"M0 -156L{a} -368L{a+70} -368Z", stripe) + flat(f"M0 -156L{a} 52L{a+70} 52Z", stripe)
        for a in range(-500, 500, 140)
    )
    window = "M-184 -268H184V-56H-184Z"
    view = flat(window, back) + rays + portrait(name, -184, -268, 368, 212)
    feet = solid("M-150 0V-44H-110V0ZM110 0V-44H150V0Z", STEEL, L, by=(-6, 0))
    bulbs = "".join(flat(oval(x, -282, 8), SUN, L) for x in range(-180, 181, 60))
    return shadow(180, 14) + feet + frame + clipped(window, view) + stroke(window, L) + stroke("M-170 -252V-218", 8, WHITE) + bulbs


SCREENS = {
    "TournamentBuzzer": (VIOLET, "#8D70E0"), "TournamentSocks": (SKY, "#A9E3F6"),
    "TournamentAccountant": (STEEL, "#E6F0F5"),
    "TournamentStrongman": (LEAF, "#80D766"), "TournamentGranny": (TEAL, "#33C4B5"), "TournamentMime": (SUN, "#FFD768"),
    "TournamentTwins": (PINK, "#FFB1D0"), "TournamentChampion": (CORAL, "#FF8371"),
}  # fmt: skip


def sprites():
    for number, drawing in enumerate(audience(), 1):
        yield upright(f"ArenaFan{number}", drawing)
    for name, drawing in {"Bench": bench(), "Gate": gate(), "Platform": platform()}.items():
        yield upright("Arena" + name, drawing)
    yield Sprite("world", "ArenaMat", document(mat(), 300, 124, -150, -62), (300, 124), ppu=100)
    for name, colours in SCREENS.items():
        yield upright(FOLDER + "Screen/" + name, screen(name, *colours), "resources")
    for tournament, (trophy, _, back, _, _) in TOURNAMENTS.items():
        yield Sprite(
            "resources",
            FOLDER + "RingAssets/" + tournament,
            document(ring(back), 804, 804, -2, -2),
            (804, 804),
            ppu=100,
        )
        stand = solid("M-62 0V-44H62V0Z", VIOLET, L, by=(-6, -8)) + flat(star_shape(14, 0, -22), SUN)
        yield upright("Arena" + tournament, shadow(70) + group(trophy(Pen(4)), 0, -128, 1.5) + stand)
