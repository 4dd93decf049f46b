"""The online arena: the stands behind its screen, and the stage on which a season's heroes stand."""
import random

from desk import *
from kit import picture
from rewards import RAINBOW
from scenery import figure
from world_tournament import audience

HUSH, WHISPER, ROW = "#AE97EA", "#BEA9F1", "#A48CE4"     # the stands keep quiet while one reads


# --- the stands -------------------------------------------------------------------------------------------------------
HEADS = (   # somebody seen from afar, 100 wide, standing at 0, 0; the row below hides the feet
    curve([(-40, 40), (-36, -30), (0, -62), (36, -30), (40, 40)]),
    curve([(-40, 40), (-36, -30), (0, -62), (36, -30), (40, 40)]) + "M-22 -46L4 -104L26 -46Z",
    curve([(-38, 40), (-34, -20), (0, -50), (34, -20), (38, 40)]) + oval(-26, -52, 15) + oval(26, -52, 15),
    curve([(-42, 40), (-38, -34), (0, -58), (38, -34), (42, 40)]) + "M-44 -46Q0 -96 44 -46Z",
)
ARMS = ("M-32 -20Q-50 -44 -46 -74M32 -20Q50 -44 46 -74", "M32 -20Q52 -44 46 -82", "")


def crowd():
    """A tile: rows and rows of people who have brought cushions."""
    chance, rows = random.Random(11), ""
    for y in (120, 240, 360, 480, 600):                    # the last row shows again above the first
        seats = random.Random(y % 480)
        people = ""
        for i in range(-1, 9):
            who, arms = HEADS[seats.randrange(4)], ARMS[seats.randrange(3)]
            x = 120 * (i % 8) + 60 * (y // 120 % 2) + (960 if i == 8 else -960 if i == -1 and y // 120 % 2 else 0)
            people += group(stroke(arms, 16, WHISPER) + flat(who, WHISPER), x, y - 60)
        rows += people + flat(f"M0 {y-34}H960V{y-8}H0Z", ROW) + flat(f"M0 {y-8}H960V{y+30}H0Z", HUSH)
    top = group(rows, 0, -480)
    return flat("M0 0H960V480H0Z", HUSH) + top + rows


def fans(order, lift):
    """The first row, on its feet. A tile, too."""
    people = list(audience())
    return "".join(group(people[who], 60 + 120 * i, 214 - lift * (i % 2), 1.16) for i, who in enumerate(order))


def confetti(seed, size):
    """Falls for ever, and is swept up by nobody."""
    chance, bits = random.Random(seed), ""
    for row in range(8):
        for column in range(6):
            x, y = 85 * column + chance.randint(12, 72), 64 * row + chance.randint(8, 56)
            shape = (flat("M-9 -5H9V5H-9Z", "@"), flat(oval(0, 0, 6), "@"), stroke("M-10 4Q-4 -8 0 0T10 -4", 5, "@"))
            piece = chance.choice(shape).replace("@", chance.choice(RAINBOW))
            if chance.random() < .62:
                bits += group(piece, min(max(x, 16), 496), min(max(y, 16), 496), size, chance.randint(0, 180))
    return bits


# --- the stage --------------------------------------------------------------------------------------------------------
def block(x, top, width, color, front=""):
    """An eraser in its sleeve. It holds more than it looks."""
    left = x - width / 2
    rubber = solid(f"M{left} {top}H{left+width}V420H{left}Z", CREAM, 8, by=(0, 0))
    sleeve = solid(f"M{left} {top+44}H{left+width}V420H{left}Z", color, 8, by=(-10, 0))
    return rubber + sleeve + stroke(f"M{left+20} {top+22}h34", 8, WHITE) + front


def podium():
    """Five places, for six who couldn't agree."""
    star = lambda x, y, r: flat(star_path(x, y, r), SUN, 7)
    return (block(130, 230, 230, TEAL, star(130, 348, 26)) + block(1190, 230, 230, TEAL, star(1190, 348, 26))
            + block(356, 150, 230, VIOLET, star(356, 290, 32)) + block(964, 150, 230, VIOLET, star(964, 290, 32))
            + block(660, 60, 400, CORAL))


def beam():
    """Somebody up there holds the desk lamp."""
    return flat("M150 0H250L400 900H0Z", "#FFF1B8", more=' opacity=".3"')


# --- when nobody fights ----------------------------------------------------------------------------------------------
def painting():
    """Between two seasons. One of them has already sat down."""
    pen, wet = Pen(6), "#8869DE"
    drips = "".join(flat(f"M{x} 452v{deep}a11 11 0 0 0 22 0v-{deep}Z", wet, 6)
                    for x, deep in ((176, 22), (330, 40), (520, 16)))
    legs = pen.part("M150 440H186V560H150ZM594 440H630V560H594Z", NIGHT)
    back = pen.body("M110 250H670V312H110Z", WOOD, (0, -10)) + flat("M113 253H470Q452 282 476 309H113Z", wet)
    seat = pen.body("M84 400H696V456H84Z", WOOD, (0, -12)) + flat("M87 403H560Q540 430 566 453H87Z", wet)
    posts = pen.part("M180 230H206V410H180ZM574 230H600V410H574Z", NIGHT)
    bucket = (pen.cord("M700 470C700 420 780 420 780 470", 4, STEEL) + pen.body("M692 470H788L778 562H702Z", SUN)
              + flat("M694 470H786V484Q760 500 740 486T694 490Z", VIOLET, 5))
    print_ = flat(oval(398, 380, 46, 10), "#A48CE4")
    sitter = group(figure("KibboScruffy", 1.1), 262, 410, .74)
    painter = group(figure("KibboSnippet", 1.1), 830, 566, .8)
    brush = group(pen.part("M-7 0H7V74H-7Z", CREAM) + pen.part("M-17 -44H17V0H-17Z", VIOLET), 676, 330, 1, -58)
    return group(flat(oval(440, 566, 420, 26), "#8F76D6") + legs + posts + back + seat + drips + print_ + sitter
                 + group(bucket, -356) + painter + brush, 0, 10)


def place():
    """Somebody has kept it free."""
    dashes = ' stroke-dasharray="20 16"'
    shape = curve([(330, 330), (322, 190), (400, 110), (478, 190), (470, 330)], closed=False)
    light = flat("M340 -20H460L590 330H210Z", "#FFF1B8", more=' opacity=".45"')
    crowd_ = list(audience())
    near = "".join(group(crowd_[who], x, 566, 1.25, turn) for who, x, turn in ((5, 90, 6), (0, 710, -6), (7, 210, 3)))
    stage = (solid("M210 330H590V560H210Z", CREAM, 8, by=(0, 0))
             + solid("M210 374H590V560H210Z", CORAL, 8, by=(-12, 0)) + flat(star_path(400, 462, 46), SUN, 8))
    return light + stage + stroke(shape, 9, "#FFF4DC", dashes) + near


# --- the cups ---------------------------------------------------------------------------------------------------------
def cup(metal, shade, top):
    """What a bracket looks like on a shelf: a pencil pot with ears."""
    def draw(pen):
        ears = pen.cord("M-28 -18C-58 -26 -56 16 -22 18", 6, metal) + pen.cord("M28 -18C58 -26 56 16 22 18", 6, metal)
        pot = solid("M-34 -28H34Q34 22 10 28H-10Q-34 22 -34 -28Z", metal, pen.line, shade, (-6, -5))
        foot = (solid("M-8 28H8V42H-8Z", metal, pen.line, shade, (-3, 0))
                + solid("M-30 42H30L34 56H-34Z", WOOD, pen.line, by=(0, -5)))
        return group(ears + top(pen) + pot + pen.shine("M-24 -18V-6") + pen.face(2, -2, 1.05, "smug") + foot, 0, 3, .95)
    return draw


def lamp(pen):
    """There is nothing above it."""
    return (pen.mark("M-34 -58L-42 -62M34 -58L42 -62M0 -64V-62", 1) + pen.cord("M0 -26V-36", 5, STEEL)
            + pen.body("M-20 -34Q-18 -58 0 -58Q18 -58 20 -34Z", CORAL, (-3, -3)))


CUPS = (("#FFC93C", "#E89E1C", lamp),
        ("#D5E6EE", "#9DB7C9", lambda pen: small(pen, pencil, .46, -10, -38, 172, CORAL)
                                           + small(pen, pencil, .46, 14, -36, 190, TEAL)),
        ("#E0955A", "#B06A35", lambda pen: small(pen, ruler, .42, 4, -38, -56, SKY)),
        ("#E8D3AE", "#C9A972", lambda pen: small(pen, lolly, .42, 4, -40, 12, PINK)))


def sprites():
    yield picture("Arena/Crowd", crowd(), 960, 480, bleeds=True)
    yield picture("Arena/FansFront", fans((1, 5, 0, 3, 6, 2, 7, 4), 14), 960, 220, bleeds=True)
    yield picture("Arena/FansBack", fans((4, 7, 2, 1, 0, 5, 3, 6), 22), 960, 220, bleeds=True)
    yield picture("Arena/Confetti", confetti(5, 1.5), 512, 512)
    yield picture("Arena/ConfettiFar", confetti(8, .9), 512, 512)
    yield picture("Arena/Podium", podium(), 1320, 420, bleeds=True)
    for name, color in (("Teal", TEAL), ("Coral", CORAL)):
        front = block(210, 10, 400, color, flat(star_path(210, 176, 50), SUN, 8))
        yield picture("Arena/Block" + name, front, 420, 300, bleeds=True)
    yield picture("Arena/Beam", beam(), 400, 900)
    yield picture("Arena/Painting", painting(), 960, 600, bleeds=True)
    yield picture("Arena/Place", place(), 800, 600)
    for number, look in enumerate(CUPS, 1):
        yield sticker(f"UI/Arena/Cup{number}", cup(*look), 400, 9)
