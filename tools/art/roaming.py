"""The zoo that lost somebody: the wanted poster, the watch that tells when a roaming Kibbo moves on, and the passes for
those who go after it."""
import math

from base import *
from desk import Pen, plaster
from kit import picture

PAPER, FADED, KRAFT = "#F6DDA6", "#D9B070", "#B98A50"


def paw(x, y, size=1, turn=0, color=INK):
    pad = oval(0, 5, 15, 13) + oval(-19, -10, 7, 9) + oval(-7, -20, 7, 9) + oval(8, -20, 7, 9) + oval(20, -9, 7, 9)
    return group(flat(pad, color), x, y, size, turn)


def trail(places, color):
    """Somebody went by, in no hurry."""
    return "".join(paw(x, y, .62, turn + 14 * (-1) ** i, color) for i, (x, y, turn) in enumerate(places))


# --- the poster -------------------------------------------------------------------------------------------------------
def poster():
    """Torn out of the guest book. Its frame leaves room for the Kibbo, its lower third for the name."""
    edge = ("M22 40L60 30L110 38L170 26L236 36L300 28L352 38L398 30L420 44L414 110L424 190L414 280L422 360L412 440L420 520"
            "L408 566L372 556L330 572L276 560L214 574L150 562L96 572L44 560L20 566L28 500L18 420L28 330L18 240L28 150Z")
    frame = flat(box(62, 122, 318, 300, 20), "#FFF0CB") + flat(box(62, 122, 318, 300, 20), "none", 6)
    steps = trail([(78, 540, 60), (110, 520, 70), (142, 532, 84), (176, 514, 80)], FADED)
    fold = flat("M350 566L410 506L408 566L372 556Z", FADED, 6)
    pins = "".join(solid(oval(x, y, 15), color, 6, by=(-3, -4)) for x, y, color in ((46, 56, CORAL), (396, 58, TEAL)))
    return solid(edge, PAPER, 9, FADED, (-8, -10), steps + frame) + fold + pins


def found():
    """Stamped by somebody who is very relieved."""
    ring = flat(oval(130, 100, 96, 74), "none", 15, TEAL) + flat(oval(130, 100, 76, 55), "none", 6, TEAL)
    return ring + paw(130, 100, 1.5, -10, TEAL) + stroke("M176 150L200 172L242 116", 18, TEAL)


# --- the watch --------------------------------------------------------------------------------------------------------
def watch():
    """It has the runaway's ears. The dial fills as its patience ends, and the hand tells the minutes."""
    x, y, r = 84, 96, 50
    ears = "".join(solid(d, LEAF, 7, by=(-3, -4)) for d in ("M30 62C14 30 20 10 34 8C52 12 66 28 68 44Z",
                                                           "M138 62C154 30 148 10 134 8C116 12 102 28 100 44Z"))
    ticks = "".join(stroke(f"M{n(x + math.sin(a) * 40)} {n(y - math.cos(a) * 40)}L{n(x + math.sin(a) * 46)} "
                           f"{n(y - math.cos(a) * 46)}", 5) for a in (i * math.pi / 2 for i in range(4)))
    yield "Body", ears + solid(oval(x, y, 68, 66), LEAF, 8, by=(-6, -9)) + flat(oval(x, y, r), CREAM, 6) + ticks
    yield "Dial", flat(oval(x, y, r - 3), SUN)
    yield "Hand", stroke(f"M{x} {y + 10}V{y - 34}", 8) + flat(oval(x, y, 8), INK)


# --- the passes -------------------------------------------------------------------------------------------------------
def ticket(fill, is_pressed, corner):
    """A pass with a stub that somebody will want to tear off."""
    down = 14 if is_pressed else 0
    d = lambda y: (f"M34 {6+y}H526Q554 {6+y} 554 {34+y}V{300+y}A22 22 0 0 0 554 {344+y}V{420+y}Q554 {448+y} 526 {448+y}H34"
                   f"Q6 {448+y} 6 {420+y}V{344+y}A22 22 0 0 0 6 {300+y}V{34+y}Q6 {6+y} 34 {6+y}Z")
    holes = stroke(f"M44 {322+down}H520", 7, SHADE[fill], ' stroke-dasharray="1 19"')
    paws = trail([(60, 286 + down, 30), (96, 262 + down, 50), (490, 270 + down, 20), (462, 292 + down, 40)], SHADE[fill])
    lip = "" if is_pressed else flat(d(14), SHADE[fill], 8)
    light = stroke(f"M26 {62+down}C26 {40+down} 40 {26+down} 62 {26+down}", 7, WHITE)
    return lip + flat(d(down), fill, 8) + paws + holes + light + group(corner, 474, 72 + down)


def helmet():
    """Included."""
    pen = Pen(7)
    return (pen.body("M-44 20C-46 -34 46 -34 44 20Z", SUN) + pen.part("M-54 16H54V32H-54Z", SUN)
            + pen.mark("M0 -24V14M-24 -18Q-28 0 -27 14M24 -18Q28 0 27 14", .7))


# --- the zoo ----------------------------------------------------------------------------------------------------------
def cage():
    """Everything about it is safe but for the missing side."""
    floor = solid("M40 468H760L796 540H4Z", WOOD, 9, by=(0, -16))
    back = "".join(stroke(f"M{x} 96V470", 18) + stroke(f"M{x} 96V470", 7, STEEL) for x in (110, 200, 290, 560, 650, 740))
    bent = "".join(stroke(d, 18) + stroke(d, 7, STEEL)
                   for d in ("M380 96C376 190 300 260 330 330S384 430 380 470", "M470 96C474 190 556 250 528 330S466 430 470 470"))
    roof = solid("M30 100Q400 -40 770 100V128H30Z", CORAL, 9, by=(0, -14))
    sign = group(solid(box(-92, -34, 184, 68, 16), CREAM, 7, by=(0, -8)) + paw(0, 2, .9), 400, 74, 1, -4)
    steps = trail([(430, 440, 20), (412, 486, 195), (380, 516, 200)], "#7A4A26")
    return back + bent + floor + steps + roof + sign


def sprites():
    yield picture("Roaming/Poster", poster(), 440, 600)
    yield picture("Roaming/Found", found(), 260, 200)
    for layer, drawing in watch():
        yield picture("Roaming/Watch" + layer, drawing, 168, 170)
    for name, fill, corner in (("Easy", LEAF, helmet()), ("Hard", CORAL, plaster(Pen(7)))):
        yield picture("Roaming/Pass" + name, ticket(fill, False, corner), 560, 470)
        yield picture(f"Roaming/Pass{name}Pressed", ticket(fill, True, corner), 560, 470)
    yield picture("Roaming/Cage", cage(), 800, 550)
