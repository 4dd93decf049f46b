"""Tournaments: trophies for the shelf, and what the screen where one chooses an event shows of each tournament."""
import json, pathlib

from cast import PEOPLE
from desk import *
from kit import ribbon
from wardrobe import Person

TEXTS = pathlib.Path(__file__).parents[2] / "assets/text"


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


def title(words, color):
    size = min(76, 560 / text_width(words, 1))
    return (group(ribbon(680, 130, color), 0, 0) + text(390, 91 + size * .32, words, round(size), CREAM, "middle",
            size * .26))


def antagonist(name):
    figure = Person(PEOPLE[name])
    left, top, right, low = figure.s.bounds()
    frame = left - 2, top - 2, right - left + 4, low - top + 4
    return figure.s.svg(frame), (round(frame[2] * 2), round(frame[3] * 2))


def sprites():
    names = {folder.name: json.loads((folder / "Tournament.json").read_text()) for folder in sorted(TEXTS.iterdir())}
    for tournament, (trophy, opponent, back, stripe, things) in TOURNAMENTS.items():
        shelf = "UI/Campaign/TrophyCollection/Sprites/Trophies/" + tournament
        yield sticker(shelf, trophy, 190)
        yield sticker(shelf + "_large", trophy, 460, 10)
        folder = f"UI/Campaign/TournamentEventSelect/Sprites/{tournament}/"
        yield Sprite("resources", folder + "background", document(background(back, stripe, things), 512, 512),
                (512, 512))
        svg, size = antagonist(opponent)
        yield Sprite("resources", folder + "antagonist", svg, size)
        for language, texts in names.items():
            drawing = document(title(texts[tournament]["name"], CORAL), 780, 182)
            yield Sprite("resources", f"{folder}Title/{language}", drawing, (780, 182))
