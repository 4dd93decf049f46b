"""The icons under UI/Icons: 64 units, drawn around 0, 0, with twice the pixels.

Other drawing modules use them too: `ICONS["Bag"]` is the drawing of UI/Icons/Bag.
"""
import math

from base import *
from kit import heart, picture, sign


def star(x, y, r, fill=CREAM, line=4):
    return flat(star_path(x, y, r), fill, line)


def thing(d, fill, by=(-3, -5), shade=None, extra=""):
    """The main body of an icon."""
    return solid(d, fill, 6, shade, by, extra)


# --- elements, currencies, rarity -------------------------------------------------------------------------------------
def element(kind):
    """Three outlines as well as three colours, so that nobody needs to tell colours apart."""
    if kind == "Rock":
        back = thing("M-30 6L-24 -20L0 -31L24 -22L31 6L18 28L-16 29Z", CORAL, (-4, -5))
    elif kind == "Paper":
        back = thing("M-27 -27Q-28 -30 -25 -30L26 -27Q29 -27 29 -24L27 27Q27 30 24 30L-26 28Q-29 28 -29 25Z", TEAL,
                     (-4, -5))
    else:
        back = thing(oval(0, 0, 30, 30), VIOLET, (-4, -5))
    return back + element_sign(kind)


def element_sign(kind):
    if kind == "Rock":
        return flat("M-16 4L-9 -13L6 -17L17 -4L13 12L-8 14Z", CREAM, 4.5) + stroke("M-9 -13L2 -3L17 -4M2 -3L-2 13", 3.5)
    if kind == "Paper":
        return flat("M-13 -18H5L15 -8V18H-13Z", CREAM, 4.5) + stroke("M5 -18V-8H15M-6 0H8M-6 9H8", 3.5)
    blades, rings = "M-7 8L9 -18M7 8L-9 -18", oval(-10, 13, 6) + oval(10, 13, 6)
    return stroke(blades, 11) + stroke(rings, 10) + stroke(blades, 5, CREAM) + stroke(rings, 4.5, CREAM)


def coin():
    face = stroke("M-10 -9V-3M5 -6H14M-10 8Q1 18 11 7", 5)
    return thing(oval(0, 0, 29, 30), SUN, (-4, -5)) + face + stroke("M-19 -10Q-16 -17 -11 -20", 4.5, WHITE)


def coupon():
    ticket = thing("M-31 -20L31 -22V-8A8 8 0 0 0 31 9V21L-31 22V9A8 8 0 0 0 -31 -8Z", CORAL)
    return ticket + stroke("M-12 -13V16", 4, CREAM, ' stroke-dasharray="1 8"') + star(9, 1, 11)


def permit():
    """A pass on a cord, stamped by something with horns."""
    stamp = "M-15 -9C-8 -8 -8 -4 -7 -2H8C9 -6 10 -9 16 -10C16 -2 15 4 12 8C10 16 -8 17 -12 8C-15 4 -16 -2 -15 -9Z"
    pass_ = thing("M-24 -22L23 -20Q26 -20 26 -17L24 26Q24 29 21 29L-23 28Q-26 28 -26 25Z", VIOLET)
    return stroke("M-12 -20C-10 -34 14 -34 12 -20", 6) + pass_ + flat(stamp, CREAM, 4) + stroke("M-5 5V7M6 5V7", 4.5)


def rarity(level):
    """One to four stars on a sticker."""
    w = 28 + 26 * level
    back = thing(box(-w / 2, -21, w, 42, 18), (STEEL, LEAF, VIOLET, SUN)[level - 1], (-2, -5))
    return back + "".join(star(-w / 2 + 27 + 26 * i, 0, 12, CREAM if level > 1 else WHITE, 3.5) for i in range(level))


# --- the icons --------------------------------------------------------------------------------------------------------
def gear():
    teeth = lambda width, color: "".join(group(stroke("M0 -18V-24", width, color), turn=a) for a in range(0, 360, 60))
    return (teeth(18, INK) + stroke(oval(0, 0, 16), 18) + teeth(8, STEEL) + stroke(oval(0, 0, 16), 9, STEEL)
            + flat(oval(0, 0, 7), CREAM, 5))


def pencil():
    ends = flat("M-9 -34H9V-23H-9Z", "#FF9EC4") + flat("M-9 17H9L0 33Z", "#F7D9A8")
    return thing("M-8 -32H8V17L0 32L-8 17Z", SUN, (-4, 0), extra=ends) + stroke("M-8 -22H8M-8 17H8", 4)


def ruler():
    return thing("M-9 -32H9V32H-9Z", STEEL, (-3, -3)) + stroke("M-8 -20H0M-8 -10H-2M-8 10H-2M-8 20H0", 4)


def person(x=0, color=TEAL, size=1):
    body = thing(curve([(-22, 28), (-20, 10), (0, 2), (20, 10), (22, 28)]), color, (-3, -4))
    return group(body + thing(oval(0, -12, 15), CREAM, (-3, -3)), x, 0, size)


def speaker(more):
    return thing("M-28 -9H-16L-2 -22V22L-16 9H-28Z", STEEL) + more


def card(x, y, turn, color, more=""):
    return group(thing("M-15 -21Q-15 -23 -13 -23L13 -22Q15 -22 15 -20L14 21Q14 23 12 23L-13 22Q-15 22 -15 20Z", color)
                 + more, x, y, 1, turn)


def bubble(more, color=CREAM):
    return thing("M-22 -26H20Q30 -26 30 -16V6Q30 16 20 16H-2L-15 28L-14 16H-20Q-30 16 -30 6V-16Q-30 -26 -22 -26Z",
                 color) + more


def padlock(shackle):
    return (stroke(shackle, 14) + stroke(shackle, 5, STEEL) + thing("M-22 -4L22 -5L23 26Q0 30 -22 26Z", SUN)
            + stroke("M0 8V16", 7))


def sheet(more):
    return thing("M-22 -28H10L23 -15V28H-22Z", CREAM) + stroke("M10 -28V-15H23", 4) + more


def arrow(turn, color=SUN):
    return group(sign("M-10 -20L10 0L-10 20", 10, color), turn=turn)


def fist():
    return (thing("M-24 -10Q-24 -22 -14 -22Q-8 -28 0 -23Q8 -28 14 -21Q24 -20 24 -10V8Q22 26 2 26Q-22 26 -24 8Z", CORAL)
            + stroke("M-11 -20V-6M1 -21V-6M13 -19V-6M-22 2H2Q10 2 8 10", 4))


def shield():
    return (thing("M-24 -22Q-10 -22 0 -29Q10 -22 24 -22C26 4 16 20 0 29C-16 20 -26 4 -24 -22Z", TEAL)
            + star(0, -2, 12, CREAM, 4))


def shoe():
    return (thing("M-26 -22H-4L0 -6Q24 -4 28 10V18H-26Z", SUN) + flat("M-28 16H30V24Q0 27 -28 24Z", CREAM, 5)
            + stroke("M-2 -8L-10 -4M5 -4L-2 1", 4))


def flask(color=LEAF):
    juice = flat("M-40 8Q-10 2 0 8T40 6V40H-40Z", color)
    return (thing("M-8 -28H8V-10L24 18Q28 28 16 28H-16Q-28 28 -24 18L-8 -10Z", "#F6FBFF", shade="#B9D3E6", extra=juice)
            + stroke("M-12 -28H12", 7) + flat(oval(-4, 18, 3), CREAM))


def cup():
    handles = "M-18 -18C-36 -20 -32 4 -14 4M18 -18C36 -20 32 4 14 4"
    return (stroke(handles, 12) + stroke(handles, 4, SUN)
            + thing("M-19 -28H19C20 -4 14 8 0 10C-14 8 -20 -4 -19 -28Z", SUN)
            + stroke("M0 10V20", 8) + flat("M-15 18H15L17 28H-17Z", WOOD, 5))


def rosette(color=CORAL):
    tails = flat("M-14 6L-18 30L-7 24L0 31L7 24L18 30L14 6Z", TEAL, 5)
    return tails + thing(oval(0, -8, 21, 20), color) + star(0, -8, 12, CREAM, 4)


def bolt(color=SUN):
    return thing("M6 -30L-20 4H-4L-10 30L20 -8H4L14 -30Z", color, (-3, -3))


def drop():
    """Poison. It does not feel well either."""
    return (thing("M0 -30C6 -14 24 -4 24 10C24 24 12 30 0 30C-12 30 -24 24 -24 10C-24 -4 -6 -14 0 -30Z", VIOLET)
            + stroke("M-13 2L-5 9M-5 2L-13 9M5 2L13 9M13 2L5 9", 4) + stroke("M-8 20Q-4 15 0 20T8 20", 4))


def kibbo(color=VIOLET):
    """Any Kibbo: two ears and a lot of confidence."""
    head = ("M-22 -29C-10 -30 -8 -21 -5 -19H7C10 -24 16 -30 25 -27C24 -18 27 -8 27 2"
            "C27 22 14 27 0 27C-16 27 -28 20 -27 2C-27 -10 -24 -18 -22 -29Z")
    eyes = "".join(flat(oval(x, 1, 7.5, 8.5), WHITE, 4) + flat(oval(x + 1, 2, 3.5, 4.5), INK) for x in (-10, 11))
    return thing(head, color) + eyes + stroke("M-4 16Q1 20 6 16", 4.5)


def capsule(color=CORAL, more=None):
    """From the machine at the corner shop: a coloured cup, a clear lid, something inside."""
    inside = flat("M-40 3L40 -7V40H-40Z", color) + flat("M-40 3L40 -7V1L-40 11Z", SHADE[color])
    shell = thing("M0 -30C15 -30 24 -16 24 0C24 18 14 30 0 30C-14 30 -24 18 -24 0C-24 -16 -15 -30 0 -30Z", "#E3F6FB",
                  shade="#B4DDEA", extra=inside)
    return (shell + stroke("M-24 2L24 -5", 4.5) + (more or star(0, -13, 9, SUN, 3.5))
            + stroke("M-15 -10Q-13 -18 -8 -22", 4, WHITE))


def portal():
    flaps = thing("M-4 -31L10 -22L27 -20L24 -4L31 12L15 18L4 31L-10 22L-27 20L-24 4L-31 -12L-15 -18Z", "#F6FBFF",
                  shade="#B9D3E6")
    return flaps + flat(oval(0, 0, 17, 18), NIGHT, 4.5) + stroke("M9 0A9 9 0 1 1 0 -9", 5, TEAL)


def book(color):
    return (thing("M-24 -25Q-24 -28 -21 -28H23V22H-17Q-24 22 -24 28Z", color)
            + flat("M-24 26Q-24 20 -17 20H23V29H-21Q-24 29 -24 26Z", CREAM, 4.5))


def clock(x=0, y=0, size=1):
    return group(thing(oval(0, 0, 27, 28), WHITE) + stroke("M0 -15V1L10 7", 5), x, y, size)


def basket():
    bars = stroke("M-9 2L-7 20M3 2V20M15 2L13 20", 4)
    return stroke("M-31 -22H-22L-12 22", 7) + thing("M-21 -6H28L22 24H-14Z", CORAL) + bars


def hammer():
    """Going, going ..."""
    head = thing("M-21 -13H21V13H-21Z", WOOD, (-3, -4)) + flat("M-17 -13H-9V13H-17ZM9 -13H17V13H9Z", SUN, 4)
    return stroke("M4 -2L-16 26", 13) + stroke("M4 -2L-16 26", 5, CREAM) + group(head, 6, -10, 1, 34)


def symbol(color, mark):
    ring = {"Male": oval(-5, 6, 15) + "M6 -6L20 -20M9 -22H22V-9", "Female": oval(0, -9, 15) + "M0 6V28M-10 18H10"}[mark]
    return stroke(ring, 16) + stroke(ring, 7, color)


CROSSED = group(sign("M-8 -8L8 8M8 -8L-8 8", 7, CORAL, 7), 17, 15)
NOTES = "M-12 16V-20L18 -25V10"
CRATE = thing("M-27 -20L26 -22L28 24L-26 25Z", WOOD, (-4, -5)) + stroke("M-25 -6L27 -8M-25 11L27 9", 4.5)
PLASTER = thing("M-30 -11H30V11H-30Z", "#F9C9A0", (-2, -4), "#DD9A6C") + flat("M-9 -9H9V9H-9Z", CREAM, 3)
HORNS = ("M-26 -28C-14 -26 -12 -19 -10 -15H11C13 -20 16 -27 27 -29"
         "C28 -14 25 -4 24 4C22 24 -20 26 -24 4C-26 -4 -28 -16 -26 -28Z")
HORNED = thing(HORNS, CORAL, (-4, -5)) + stroke("M-14 -4L-6 0M15 -5L7 0M-8 12L-4 8L0 12L4 8L8 12", 4.5)
CAP = (thing(oval(0, 8, 23, 20), "#F2C08E", shade="#D99A66")
       + stroke("M-9 9V9.1M9 9V9.1", 7) + stroke("M-5 18Q0 22 5 18", 4)
       + flat("M-26 0C-29 -36 26 -37 26 -2Q0 -11 -26 0Z", CORAL, 5.5)
       + flat("M0 -8Q26 -15 33 5Q16 4 0 0Z", CORAL, 5))
CROWN = thing("M-27 -14L-12 -2L0 -24L12 -2L27 -15L21 20Q0 26 -21 20Z", SUN) + flat(oval(0, 9, 5), CORAL, 4)
EGG = curve([(0, -29), (17, -12), (22, 8), (12, 26), (-12, 26), (-22, 8), (-17, -12)])
TOOLS = thing("M-8 28V-4C-24 -10 -24 -26 -12 -30V-16H8V-30C22 -26 22 -10 8 -4V28Z", STEEL)

ICONS = {
    # moving about
    "Back": sign("M20 14C20 -10 0 -12 -18 -10M-6 -24L-20 -10L-6 4", 9, SUN),
    "Close": sign("M-15 -15L15 15M15 -15L-15 15", 10, CORAL),
    "Tick": sign("M-18 2L-5 15L18 -13", 10, LEAF),
    "Skip": sign("M-16 -14L-2 0L-16 14M4 -14L18 0L4 14", 7, SUN, 8),
    "Right": arrow(0), "Down": arrow(90), "Left": arrow(180), "Up": arrow(270),
    "Plus": sign("M0 -17V17M-17 0H17", 10, LEAF),
    "Minus": sign("M-17 0H17", 10, CORAL),
    "Alert": thing("M-13 -26Q-14 -32 -7 -32H7Q14 -32 13 -26L7 4Q6 9 0 9Q-6 9 -7 4Z", CORAL)
             + thing(oval(0, 22, 9), CORAL),
    "Help": sign("M-12 -13C-10 -28 14 -26 13 -11C12 -1 0 -2 0 7M0 21V21.1", 8, SUN),
    "Info": sign("M-5 -4H1V18M-6 18H8M0 -18V-17.9", 8, SKY),
    "Exit": thing("M-24 -28H8V28H-24Z", WOOD) + flat(oval(-1, 2, 3), SUN, 3)
            + group(sign("M-12 0H12M3 -9L12 0L3 9", 6, SUN, 8), 17, 0),
    # places and menus
    "Settings": gear(),
    "Pad": thing("M-28 -24Q-28 -28 -24 -28L24 -26Q28 -26 28 -22L26 24Q26 28 22 28L-24 27Q-28 27 -28 23Z", VIOLET,
                 (-3, -4))
           + flat("M-17 -16H17V6H-17Z", "#BDF3E6", 4.5) + stroke("M-7 -8V-5M7 -8V-5M-6 0Q0 4 6 0", 4)
           + flat(oval(-9, 17, 3.5), SUN) + flat(oval(9, 17, 3.5), CORAL),
    "Bag": stroke("M-10 -18C-10 -32 10 -32 10 -18", 7)
           + thing(curve([(-22, -14), (0, -20), (22, -14), (27, 16), (18, 28), (-18, 28), (-27, 16)]), WOOD)
           + flat("M-13 4H13V17H-13Z", SUN, 4.5),
    "Party": kibbo(),
    "Deck": card(-9, 0, -14, TEAL) + card(9, 1, 10, SUN, star(0, 0, 10, CREAM, 3.5)),
    "Swap": sign("M-20 -10H16M6 -21L17 -10L6 1M20 13H-16M-6 2L-17 13L-6 24", 7, SUN, 8),
    "Stats": "".join(flat(f"M{x} {t}H{x+12}V24H{x}Z", c, 5) for x, t,
                     c in ((-24, 4, CORAL), (-6, -10, SUN), (12, -24, LEAF))),
    "Compare": stroke("M0 -26V26M-14 27H14", 8) + stroke("M-22 -16L22 -22", 7)
               + flat("M-32 4H-12Q-14 15 -22 15Q-30 15 -32 4Z", CORAL, 5)
               + flat("M12 -2H32Q30 9 22 9Q14 9 12 -2Z", TEAL, 5) + stroke("M-22 -16V2M22 -22V-4", 4),
    "Evolve": thing(EGG, "#FFE9A8", shade=SUN) + group(sign("M0 14V-12M-11 -2L0 -13L11 -2", 7, LEAF, 8), 0, 2),
    "Heal": group(PLASTER, turn=-35),
    "Lab": flask(),
    "Quests": sheet(stroke("M-11 -10H0M-11 0H12M-11 10H12", 4)) + group(sign("M-8 0L-2 6L9 -7", 6, LEAF, 7), 14, 18),
    "Badges": rosette(),
    "Trophies": cup(),
    "Map": thing("M-29 -20L-10 -26L10 -20L29 -26V20L10 26L-10 20L-29 26Z", "#F6DDA6", shade="#D9B36C")
           + stroke("M-10 -26V20M10 -20V26", 4)
           + stroke("M15 -6L23 2M23 -6L15 2", 5, CORAL),
    "Trade": card(-13, -3, -8, TEAL) + card(13, 3, 8, CORAL)
             + sign("M-12 0H12M-4 -8L-13 0L-4 8M4 -8L13 0L4 8", 5, SUN, 7),
    "Friends": person(11, CORAL, .82) + person(-11, TEAL, .9),
    "Player": person(),
    "Globe": thing(oval(0, 0, 28), SKY, (-4, -5))
             + flat("M-20 -12C-8 -24 4 -18 0 -8C-4 2 -14 0 -20 -12ZM4 6C14 0 22 6 18 14C12 22 2 18 4 6Z", LEAF, 4),
    "Flag": stroke("M-18 28V-26", 8) + thing("M-16 -26C-2 -32 10 -16 26 -24L20 4C8 10 -4 -4 -16 2Z", CORAL),
    "Shop": thing("M-24 -6H24V27H-24Z", TEAL) + flat("M-8 27V8H8V27Z", NIGHT, 4.5)
            + "".join(flat(f"M{-30+15*i} -26H{-15+15*i}V-8Q{-22.5+15*i} 2 {-30+15*i} -8Z", (CORAL, CREAM)[i % 2],
                           4.5) for i in range(4)),
    "Basket": basket(),
    "Hammer": hammer(),
    "Capsule": capsule(),
    "Portal": portal(),
    "Battle": group(ruler(), turn=-45) + group(pencil(), turn=45),
    "Run": group(shoe(), 4, 0, .94) + stroke("M-27 -4H-32M-27 6H-33", 5),
    "Kibbodex": book(CORAL) + group(kibbo(SUN), 1, -4, .55),
    "Crate": CRATE + star(0, 2, 14, SUN),
    "Trainer": CAP, "GymLeader": CROWN, "Raid": HORNED,
    "Ranking": "".join(flat(f"M{x} {t}H{x+18}V26H{x}Z", c, 5) for x, t,
                       c in ((-27, 4, STEEL), (-9, -8, SUN), (9, 10, WOOD))) + star(0, -20, 10, SUN, 4),
    "Craft": group(TOOLS, turn=40),
    "Investment": thing("M-16 28L-19 6H19L16 28Z", CORAL) + stroke("M0 6V-12", 7)
                  + flat("M0 -8C-20 -6 -22 -22 -20 -24C-6 -26 0 -18 0 -8Z", LEAF, 4.5)
                  + group(coin(), 8, -16, .46),
    "Bootcamp": thing("M-30 24L0 -26L30 24Z", LEAF) + flat("M-9 24L0 4L9 24Z", NIGHT, 4.5) + stroke("M0 -26V-32", 5),
    # the program
    "Language": bubble(stroke("M-11 6L0 -19L11 6M-7 -2H7", 5)),
    "Chat": bubble(stroke("M-13 -5V-4.9M0 -5V-4.9M13 -5V-4.9", 8), SKY),
    "Sound": speaker(stroke("M8 -9Q13 0 8 9M17 -17Q26 0 17 17", 6)),
    "Music": stroke(NOTES, 8) + thing(oval(-18, 18, 10, 8), VIOLET) + thing(oval(12, 12, 10, 8), VIOLET),
    "Mail": thing("M-29 -20L28 -21L29 21L-28 22Z", CREAM) + stroke("M-27 -18L0 5L27 -19", 4.5)
            + flat(oval(0, 5, 6), CORAL, 4),
    "Lock": padlock("M-12 -4V-14C-12 -30 12 -30 12 -14V-4"),
    "Unlock": padlock("M-12 -4V-16C-12 -32 12 -32 14 -18"),
    "Star": thing(star_path(0, 2, 31), SUN),
    "Heart": heart(),
    "Clock": clock(),
    "Hourglass": flat("M-15 -22H15Q14 -8 3 0Q14 8 15 22H-15Q-14 8 -3 0Q-14 -8 -15 -22Z", "#F6FBFF", 5)
                 + flat("M-8 -10H8L0 -2ZM-11 20Q0 6 11 20Z", SUN) + stroke("M-20 -26H20M-20 26H20", 8),
    "Video": thing("M-29 -20H29V22H-29Z", VIOLET) + flat("M-8 -10L12 1L-8 12Z", CREAM, 4.5),
    "Gift": thing("M-22 -6H22V27H-22Z", CORAL) + thing("M-27 -16H27V-3H-27Z", CORAL, (-2, -3))
            + flat("M-6 -16H6V27H-6Z", SUN, 4) + flat("M0 -16C-24 -14 -18 -34 0 -16C18 -34 24 -14 0 -16Z", SUN, 4.5),
    "Filter": thing("M-27 -24H27L7 2V20L-7 28V2Z", TEAL),
    "Search": stroke("M10 10L23 24", 15) + stroke("M12 12L23 24", 6, WOOD) + flat(oval(-5, -6, 19), "#BDE9F7", 7)
              + stroke("M-15 -8Q-13 -16 -6 -17", 4.5, WHITE),
    "Trash": thing("M-20 -12H20L16 28H-16Z", STEEL) + stroke("M-7 0L-6 17M7 0L6 17", 4.5)
             + thing("M-25 -21H25V-11H-25Z", STEEL, (0, -3)) + stroke("M-6 -25H6", 6),
    "Edit": group(pencil(), turn=40),
    "Share": stroke("M-14 0L14 -16M-14 0L14 16", 7) + thing(oval(-16, 0, 10), TEAL) + thing(oval(16, -17, 9), SUN)
             + thing(oval(16, 17, 9), CORAL),
    "Offline": stroke("M-22 -4Q0 -26 22 -4M-11 8Q0 -3 11 8", 14)
               + stroke("M-22 -4Q0 -26 22 -4M-11 8Q0 -3 11 8", 6, GREY) + flat(oval(0, 20, 6), GREY, 5) + CROSSED,
    "Document": sheet(stroke("M-11 -10H0M-11 0H12M-11 10H12", 4)),
    "Eye": thing("M-30 0Q0 -32 30 0Q0 32 -30 0Z", WHITE) + flat(oval(0, 0, 10, 12), INK)
           + flat(oval(-4, -5, 3.5), WHITE),
    # battle
    "Attack": fist(), "Defense": shield(), "Speed": shoe(),
    "Poisoned": drop(), "Paralysed": bolt(),
    "Fainted": thing(oval(0, 0, 27, 26), GREY) + stroke("M-15 -8L-6 1M-6 -8L-15 1M6 -8L15 1M15 -8L6 1M-6 13H6", 4.5),
    "Male": symbol(SKY, "Male"), "Female": symbol("#FF9EC4", "Female"),
    "Energy": thing("M-26 -14H20V14H-26Z", STEEL) + flat("M20 -6H28V6H20Z", STEEL, 5) + flat("M-18 -6H8V6H-18Z", LEAF),
    "Fame": thing("M-12 -30H12V-2H-12Z", VIOLET, (-3, 0)) + thing(oval(0, 11, 18), SUN) + star(0, 11, 10, CREAM, 3.5),
    # money
    "Coin": coin(), "Coupon": coupon(), "Permit": permit(),
}


def sprites():
    for name, drawing in ICONS.items():
        yield picture("Icons/" + name, group(drawing, 36, 36), 72, 72, sharp=2)
    for kind in ("Rock", "Paper", "Scissors"):
        yield picture(f"Icons/Element{kind}Large", group(element(kind), 64, 64, 1.8), 128, 128, sharp=2)
    for level in (1, 2, 3, 4):
        yield picture(f"Icons/Rarity{level}", group(rarity(level), 17 + 13 * level, 24), 34 + 26 * level, 48, sharp=2)
