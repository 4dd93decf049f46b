"""What attacks strike with whose names say so: a marble, a sandwich, a ruler (the cell `thing` in their table).

Each takes the place of what its element strikes with, and is drawn the way that flies: things of Rock tumble, those of
Paper fly to the right, those of Scissors to the top.
"""
from desk import *


def chalk(p):
    piece = lambda color: (p.body("M-44 -15H34L46 -8V8L34 15H-44Z", color, (0, -8)) + p.part(oval(-44, 0, 7, 15), color))
    return group(piece(PINK), 4, 20, 1, -24) + group(piece(PAPER), -4, -16, 1, -40)


def paperweight(p):
    """A flower that nobody waters."""
    petals = "".join(p.part(oval(15 * math.sin(a), -4 - 15 * math.cos(a), 10), PINK)
                     for a in (i * math.tau / 5 for i in range(5)))
    return (p.body("M-48 32C-58 -68 58 -68 48 32Z", "#BDE9F7") + petals + p.part(oval(0, -4, 9), SUN)
            + p.shine("M-34 4Q-34 -18 -22 -28") + p.body("M-56 28H56V44Q56 52 48 52H-48Q-56 52 -56 44Z", WOOD, (0, -7)))


def loudspeaker(p):
    return (p.body(box(-42, -58, 84, 116, 16), VIOLET) + p.part(oval(0, -30, 15), NIGHT) + p.part(oval(0, -30, 5), SUN)
            + p.part(oval(0, 20, 30), NIGHT) + p.part(oval(0, 20, 20), STEEL) + p.part(oval(0, 20, 8), SUN))


def school_desk(p):
    return (small(p, apple, .34, 26, -42) + p.cord("M-42 -8L-48 52M42 -8L48 52", 6, STEEL)
            + p.body("M-40 -14H40V18H-40Z", WOOD, (0, -8)) + p.part(oval(0, 4, 6), SUN)
            + p.body("M-58 -28H58V-10H-58Z", SKIN, (0, -6)))


def shelf(p):
    """It was never screwed to the wall."""
    books = ((-32, 28, CORAL, 0), (-18, 34, SUN, 0), (-4, 25, TEAL, 0), (14, 30, PINK, 16))
    row = lambda y, flip: "".join(group(p.part(f"M-7 0V-{high}H7V0Z", color), flip * x, y, 1, flip * lean)
                                  for x, high, color, lean in books)
    return (p.body("M-52 -58H52V58H-52Z", WOOD) + p.part("M-42 -48H42V-5H-42Z", NIGHT) + p.part("M-42 5H42V48H-42Z", NIGHT)
            + row(-8, 1) + row(45, -1))


def slate(p):
    return (p.body(box(-56, -44, 112, 88, 12), WOOD) + p.part(box(-44, -32, 88, 64, 8), "#3E5A63")
            + stroke("M-30 12Q-10 -24 0 0T30 -12", 12, "#6F8B93") + p.shine("M-32 -16L-24 -22"))


def ice(p):
    return (p.body("M-56 36L-52 -2L-30 -26L-4 -56L20 -46L34 -14L50 -2L56 34L22 52L-28 50Z", SKY)
            + p.part("M-4 -56L20 -46L34 -14L18 -22L8 -8L-8 -22L-20 -10L-30 -26Z", WHITE) + p.face(0, 20, 1.4, "flat"))


def paper_ball(p):
    return (p.body("M-44 -18L-26 -42L4 -38L22 -46L46 -20L40 4L48 22L20 44L-4 38L-28 46L-48 16L-40 2Z", PAPER)
            + p.mark("M-26 -42L-12 -12L-40 2M-12 -12L18 -18L22 -46M18 -18L40 4M-12 -12L-4 14L-28 46M-4 14L22 10L20 44", .6))


def confetti(p):
    pieces = ((-38, -26, 20, CORAL), (-6, -40, -30, SUN), (32, -32, 50, TEAL), (-44, 14, -10, LEAF), (-10, -4, 65, PINK),
              (24, 4, -20, VIOLET), (44, 26, 30, SUN), (-22, 38, 40, SKY), (14, 42, 5, CORAL))
    return "".join(group(p.part(oval(0, 0, 10) if i % 3 == 1 else "M-13 -8H13V8H-13Z", color), x, y, 1, turn)
                   for i, (x, y, turn, color) in enumerate(pieces))


def sandwich(p):
    slice_ = lambda y: p.body(f"M-54 {y}Q-56 {y - 14} -44 {y - 14}H44Q56 {y - 14} 54 {y}Q54 {y + 10} 46 {y + 10}H-46"
                              f"Q-54 {y + 10} -54 {y}Z", SKIN, (0, -8))
    return (slice_(34) + p.part("M-50 14H50V26H-50Z", CORAL) + p.part("M-52 2H52V15H40L24 31L8 15H-52Z", SUN)
            + p.part("M-58 -4Q-50 -14 0 -12T58 -4Q50 14 40 2Q30 14 20 2Q10 14 0 2Q-10 14 -20 2Q-30 14 -40 2Q-50 14 -58 -4Z",
                     LEAF) + slice_(-18) + p.cord("M0 -32V-46", 2, WOOD) + p.part(oval(0, -48, 9), LEAF))


def book(p, color=CORAL):
    return (p.body("M-42 -46Q-42 -56 -32 -56H44V36H-30Q-42 36 -42 48Z", color)
            + p.part("M-42 46Q-42 34 -30 34H44V56H-32Q-42 56 -42 46Z", CREAM) + p.mark("M-28 46H42", .6)
            + p.star(4, -12, 22, SUN))


def exam(p):
    """Please turn over."""
    lines = p.mark("M-26 -24H6M-26 -8H24M-26 8H24M-26 24H0", .7, SKY)
    return p.body("M-42 -54L40 -56L44 52L-40 56Z", PAPER) + lines + p.cord("M2 26L12 38L30 10", 4, CORAL) + p.mark(
        oval(24, -34, 11), .8, CORAL)


def blot(p):
    """It does not wash out."""
    splash = curve([(-8, -52), (6, -40), (18, -34), (40, -46), (46, -32), (34, -16), (38, -2), (56, 8), (50, 22), (32, 20),
                    (22, 32), (22, 50), (8, 54), (0, 38), (-16, 32), (-38, 44), (-46, 32), (-34, 14), (-38, 0), (-56, -10),
                    (-50, -24), (-32, -20), (-22, -34)])
    drops = "".join(p.part(oval(x, y, r), VIOLET) for x, y, r in ((-40, -46, 8), (48, 46, 9), (-52, 12, 4)))
    return p.body(splash, VIOLET) + drops + p.face(0, 0, 1.3, "smug") + p.shine("M-20 -12Q-18 -20 -10 -22")


def dandelion(p):
    """Gone to seed, and ready for a wish."""
    at = lambda r, a: f"{n(r * math.sin(a))} {n(-14 - r * math.cos(a))}"
    turns = [i * math.tau / 14 for i in range(14)]
    fluff = curve([(r * math.sin(a + b), -14 - r * math.cos(a + b)) for a in turns for r, b in ((43, 0), (36, .22))])
    hairs = p.mark("".join(f"M{at(14, a)}L{at(27, a)}M{at(32, a - .12)}L{at(27, a)}L{at(32, a + .12)}" for a in turns), .45,
                   SHADES[PAPER])
    return group(p.cord("M0 -14Q4 20 -4 52", 5, LEAF) + p.body(fluff, PAPER) + hairs + p.part(oval(0, -14, 9), WOOD),
                 turn=60)


def crane(p):
    """Fold 1000 of 1000."""
    return (p.body("M-4 22L-58 -20L-22 32Z", PAPER) + p.body("M-8 20L-30 -54L22 16Z", PAPER)
            + p.body("M10 28L40 -30L58 -14L44 -16L30 30Z", PAPER) + p.body("M-22 32L4 14L30 30L6 48Z", PAPER)
            + p.body("M-14 30L18 -56L28 28Z", PAPER) + p.mark("M18 -56L8 30", .6))


def crayon(p, color=TEAL):
    return group(p.body("M-20 -56H20V26H12L6 56H-6L-12 26H-20Z", color, (-7, 0)) + p.part("M-20 -40H20V10H-20Z", CREAM)
                 + p.mark("M-10 -28Q10 -32 6 -20T-6 -8Q12 -8 8 2", .8, color), turn=-90)


def painting(p):
    return (p.body("M-56 -48L56 -50L58 48L-54 50Z", SUN) + p.part("M-42 -35L43 -36L44 35L-41 36Z", SKY)
            + flat("M-40 34V14Q-16 -8 8 12T42 4V33Z", LEAF) + flat(oval(-22, -18, 9), CORAL)
            + p.part("M8 16C2 -16 32 -16 28 14Z", VIOLET) + p.mark("M14 0V2M22 0V2", .8) + p.mark(
                "M-42 -35L43 -36L44 35L-41 36Z"))


def diploma(p):
    return (p.body("M-18 -50H18V50Q0 60 -18 50Z", CREAM, (-7, 0)) + p.part(oval(0, -50, 18, 7), CREAM)
            + p.part("M-4 6L-18 34L-6 30L0 38L8 8Z", CORAL) + p.part("M-19 -8H19V6H-19Z", CORAL)
            + p.part(oval(0, 0, 13), SUN))


def staple(p):
    return p.cord("M-34 -26V22H34V-26", 12, STEEL)


def upwards(draw, *more, turn=0):
    """With its point at the top, of what is drawn with that at the bottom; `turn` puts it upright before."""
    return lambda p: group(group(draw(p, *more), turn=turn), scale="1 -1")


THINGS = {      # name: (drawing, pixels)
    "Eraser": (eraser, 180), "Chalk": (chalk, 180), "Marble": (marble, 160), "Paperweight": (paperweight, 190),
    "Loudspeaker": (loudspeaker, 210), "Desk": (school_desk, 260), "Shelf": (shelf, 260), "Magnet": (magnet, 190),
    "Slate": (slate, 190), "Ice": (ice, 230),
    "PaperBall": (paper_ball, 140), "ConfettiHandful": (confetti, 190), "Sandwich": (sandwich, 190), "Letter": (envelope, 190),
    "Book": (book, 190), "Exam": (exam, 200), "Blot": (blot, 180), "Dandelion": (dandelion, 200), "Crane": (crane, 200),
    "Crayon": (crayon, 200), "Painting": (painting, 220),
    "Ruler": (lambda p: group(ruler(p), turn=-60), 280), "Pencil": (upwards(pencil), 280), "StapleShot": (staple, 160),
    "Compass": (upwards(compass), 260), "Sharpener": (lambda p: group(sharpener(p), turn=-90), 220),
    "Paperclip": (upwards(paperclip, WOOD, turn=-24), 220), "Pin": (upwards(pin, turn=-28), 220),
    "Magnifier": (lambda p: group(magnifier(p), 0, -7, .88, 45), 240), "Diploma": (diploma, 260),
}


def sprites():
    for name, (draw, size) in THINGS.items():
        yield sticker("Effect" + name, draw, size, 8, "battle")
