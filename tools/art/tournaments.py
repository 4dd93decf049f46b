"""Tournaments: trophies for the shelf, and what the screen where one chooses an event shows of each tournament."""
import json, pathlib

from cast import PEOPLE
from desk import *
from kit import picture, ribbon
from puppet import around
from scenery import figure
from wardrobe import Person

PROJECT = pathlib.Path(__file__).parents[2]
READS = "assets/text/*/Tournament.json"
ASIAN_FONTS = {"JP": "Noto Sans CJK JP", "KO": "Noto Sans CJK KR", "ZH_CN": "Noto Sans CJK SC",
               "ZH_TW": "Noto Sans CJK TC"}


def foot(pen, color=WOOD):
    return pen.body("M-34 42H34L38 58H-38Z", color, (0, -5)) + pen.part("M-12 48H12V53H-12Z", SUN)


def desk_cup(pen):
    """A mug. The pencils come with it."""
    inside = (small(pen, pencil, .46, -13, -28, 172) + small(pen, pencil, .46, 15, -27, 190, CORAL)
              + small(pen, ruler, .4, 2, -32, -56, SKY))
    handle = pen.cord("M28 -8C52 -14 52 26 26 22", 6, SUN)
    return handle + inside + pen.body("M-30 -18H30L26 42H-26Z", SUN) + pen.star(0, 12, 16) + foot(pen)


def paper_open(pen):
    """Folded by hand, in the rain. It is the third one."""
    hull = pen.body("M-54 -2L0 10L54 -4L32 32Q0 40 -32 32Z", PAPER)
    sail = pen.body("M-28 2L0 -54L28 0L0 8Z", PAPER) + pen.mark("M0 -54V8")
    return sail + hull + pen.star(0, 22, 11, SUN) + pen.mark("M0 36V44", 2) + foot(pen, TEAL)


def grand_glue(pen):
    """Solid gold outside. Inside, still sticky."""
    wings = pen.body("M-20 -20C-40 -40 -58 -30 -54 -8L-46 -6L-46 4L-36 4L-20 10Z", SUN, (-3, -4))
    stick = (pen.part("M-14 -44Q0 -58 14 -44V-28H-14Z", CREAM) + pen.body("M-20 -30H20V42H-20Z", SUN, (-7, 0))
             + pen.part("M-20 -12H20V20H-20Z", CREAM) + pen.face(0, 3, .8, "smug"))
    return wings + group(wings, scale="-1 1") + stick + foot(pen, VIOLET)


TOURNAMENTS = {   # trophy, antagonist, colours of the background and its stripes, what lies about there
    "TournamentDeskCup": (desk_cup, "TournamentGranny", TEAL, "#1AA698", (pencil, ruler, eraser)),
    "TournamentPaperOpen": (paper_open, "TournamentTwins", SKY, "#7FCBE6", (plane, envelope, note)),
    "TournamentGrandGlue": (grand_glue, "TournamentChampion", VIOLET, "#6E50C8", (glue, tape, stapler)),
}


def background(back, stripe, things):
    """A tile of 512 that scrolls for ever."""
    bands = "".join(stroke(f"M{x} -40L{x+592} 552", 90, stripe) for x in range(-768, 768, 256))
    pen, places = Pen(5), ((100, 110), (360, 90), (230, 250), (90, 390), (400, 330), (280, 430))
    loose = "".join(group(things[i % 3](pen), x, y, .8, 40 * i - 60) for i, (x, y) in enumerate(places))
    return flat("M0 0H512V512H0Z", back) + bands + f'<g opacity=".3">{loose}</g>'


def title(words, color, language):
    font = ASIAN_FONTS.get(language, FONT)
    size = min(76, 560 / text_width(words, 1, font))
    line = text(390, 91 + size * .32, words, round(size), CREAM, "middle", size * .26)
    return group(ribbon(680, 130, color)) + group(line, more=f' font-family="{font}"')


def antagonist(name):
    person = Person(PEOPLE[name])
    frame = around([person])
    scale = min(2, 610 / frame[2])     # beside the list of events
    return person.s.svg(frame), (round(frame[2] * scale), round(frame[3] * scale))


# --- around the fights ------------------------------------------------------------------------------------------------
def microphone(pen, color):
    return (pen.cord("M0 0Q-6 -40 14 -62", 6, STEEL) + pen.part("M-24 0H24V10H-24Z", NIGHT)
            + pen.body("M4 -82Q20 -100 36 -84L30 -58Q18 -48 8 -58Z", color, (-3, -4)) + pen.mark("M8 -70H33", .6))


def on_air():
    """The lamp that tells an announcer to stop chewing."""
    waves = "".join(stroke(f"M{600+side*x} {262-h}Q{600+side*(x+h*.7)} 262 {600+side*x} {262+h}", 15, CREAM)
                    for side in (-1, 1) for x, h in ((62, 24), (98, 38), (134, 50)))
    return waves + flat(oval(600, 262, 34), CREAM, 9)


def announcer_table():
    """Live from the arena. The notes are a shopping list."""
    pen = Pen(7)
    cloth = "".join(flat(f"M{x} 130H{x+84}L{x+90} 410H{x-6}Z", CREAM) for x in range(60, 1180, 168))
    front = pen.body("M40 130H1160L1180 400Q1130 420 1080 400T980 400T880 400T780 400T680 400T580 400T480 400T380 400"
                     "T280 400T180 400T20 400Z", VIOLET, (0, -14), cloth)
    sign = pen.body("M380 196H820V330H380Z", CORAL, (0, -12)) + on_air()
    top = pen.body("M16 96H1184V142H16Z", WOOD, (0, -14))
    cards = group(small(pen, note, .8, 0, 0, -8) + small(pen, note, .8, 46, 8, 12, CREAM), 330, 74)
    return (front + sign + group(microphone(pen, CORAL), 560, 96, 1.1)
            + group(microphone(pen, TEAL), 700, 96, "-1.1 1.1")
            + group(small(pen, desk_cup, .9), 920, 58) + cards + top)


def alley_wall():
    """A tile of bricks. They hear everything and say nothing."""
    bricks = "".join(flat(box(x, y, 104, 52, 14), "#47315F") for x, y in ((3, 4), (113, 4), (-52, 64), (58, 64), (168, 64)))
    return flat("M0 0H220V120H0Z", "#382650") + bricks


def dustbin(pen):
    """Somebody lives here. He has the better view."""
    ribs = "".join(pen.mark(f"M{x} -2L{x*.9:.0f} 50", .8) for x in (-20, 0, 20))
    ears = pen.body("M-30 -20L-26 -46L-8 -30H8L26 -46L30 -20Z", VIOLET, (-3, -4))
    eyes = "".join(pen.part(oval(x, -21, 8, 9), WHITE) + flat(oval(x + 2, -20, 4), INK) for x in (-12, 12))
    lid = group(pen.body("M-46 -40Q0 -66 46 -40V-32H-46Z", STEEL, (-3, -4)) + pen.cord("M-10 -54Q0 -66 10 -54", 4, STEEL), 4, -10, 1, 9)
    return ears + eyes + pen.body("M-40 -8H40L34 58H-34Z", STEEL, (-5, -5)) + ribs + lid


def alley():
    """Round the back. There is one light, so everybody can say that they saw nothing."""
    pen = Pen(8)
    light = flat("M520 120L90 960Q520 1060 950 960Z", SUN, more=' opacity=".2"')
    floor = flat(oval(520, 952, 430, 74), SUN, more=' opacity=".3"')
    lamp = (pen.cord("M520 -20V70", 8, STEEL) + pen.part(oval(520, 122, 34, 26), SUN)
            + pen.body("M440 122Q446 56 520 56Q594 56 600 122Z", CORAL, (-8, -6)))
    shadows = "".join(flat(oval(x, y, wide, wide * .17), "#160B23", more=' opacity=".45"')
                      for x, y, wide in ((400, 966, 190), (770, 946, 150), (100, 934, 110)))
    bin_ = group(dustbin(Pen(3.6)), 100, 806, 2.2)
    goods = group(crate(Pen(3.6)), 770, 826, 2.5)
    return light + floor + shadows + lamp + bin_ + group(figure("CharacterZorvDirty"), 464, 953, 1.51) + goods


def sprites():
    yield picture("Tournament/AnnouncerTable", group(announcer_table(), 0, 16), 1200, 446)
    yield picture("Tournament/Alley", alley(), 1000, 1080, bleeds=True)
    yield picture("Tournament/AlleyWall", alley_wall(), 220, 120, bleeds=True)
    names = {page.parent.name: json.loads(page.read_text()) for page in sorted(PROJECT.glob(READS))}
    for tournament, (trophy, opponent, back, stripe, things) in TOURNAMENTS.items():
        shelf = "UI/Campaign/TrophyCollection/Sprites/Trophies/" + tournament
        yield sticker(shelf, trophy, 190)
        yield sticker(shelf + "_large", trophy, 460, 10)
        folder = f"UI/Campaign/TournamentEventSelect/Sprites/{tournament}/"
        yield Sprite("resources", folder + "background", document(background(back, stripe, things), 512, 512),
                (512, 512), bleeds=True)
        svg, size = antagonist(opponent)
        yield Sprite("resources", folder + "antagonist", svg, size)
        for language, texts in names.items():
            drawing = document(title(texts[tournament]["name"], CORAL, language), 780, 182)
            yield Sprite("resources", f"{folder}Title/{language}", drawing, (780, 182))
