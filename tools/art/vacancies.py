"""Who lives in the empty rows of lists, as long as nobody else does. They keep to the lower edge."""
from base import *
from kit import picture

WIDTH, HEIGHT = 640, 104


def eyes(x, y, gap, r, look=-.3):
    return "".join(flat(oval(x + side * gap, y, r), WHITE, 5)
                   + flat(oval(x + side * gap + look * r, y + r * .1, r * .45), INK)
                   for side in (-1, 1))


def trail(d):
    return stroke(d, 6, INK, ' stroke-dasharray="1 18" opacity=".55"')


def moth():
    """Lives on bags with nothing in them."""
    wing = solid("M0 0C14 -40 58 -42 56 -12C54 14 18 16 0 0ZM4 4C30 10 38 26 24 34C10 38 2 20 4 4Z", CREAM, 6,
                 by=(-5, -6))
    wings = wing + f'<g transform="scale(-1 1)">{wing}</g>'
    body = solid(oval(0, 6, 13, 24), WOOD, 6, by=(-4, -4)) + eyes(0, -8, 8, 8)
    body += stroke("M-5 -20Q-10 -32 -20 -32M5 -20Q10 -32 20 -32", 5)
    path = "M60 84C150 96 210 60 196 36C182 14 146 36 170 62C200 92 300 84 356 58"
    return trail(path) + group(wings + body, 420, 48, 1, 12)


def lodger():
    """Thinks that nobody has seen it."""
    ears = solid("M262 60L268 22L300 44ZM378 60L372 22L340 44Z", VIOLET, 7, by=(-5, -5))
    head = solid("M250 112C250 56 284 36 320 36S390 56 390 112Z", VIOLET, 7, by=(-9, -9))
    return ears + head + eyes(320, 74, 24, 17, .35)


def snail():
    """On its way to the row below."""
    foot = solid("M282 98C300 84 330 86 352 84C372 80 372 50 392 46C412 46 416 70 406 84C398 96 384 98 372 98Z",
                 LEAF, 6, by=(-4, -6))
    shell = solid(oval(330, 58, 36), CORAL, 7, by=(-8, -8))
    shell += stroke("M330 60C336 48 350 60 340 70C326 80 310 66 316 50C322 36 342 34 352 46", 6)
    horns = stroke("M390 50L382 28M402 50L408 28", 6) + flat(oval(382, 24, 8) + oval(408, 24, 8), WHITE, 5) + flat(
        oval(384, 24, 3.4) + oval(410, 24, 3.4), INK)
    return trail("M70 98H276") + horns + foot + shell


def ants():
    """Moving out, and taking the crumb along."""
    walker = (stroke("M-20 0L-26 16M-4 2V16M14 0L22 16", 5)
              + flat(oval(-22, -6, 13, 10) + oval(-2, -5, 9, 8) + oval(18, -10, 13), INK)
              + stroke("M22 -20Q26 -32 36 -32M16 -21Q16 -32 24 -37", 4) + flat(oval(22, -11, 4.5), WHITE))
    crumb = solid("M-34 -8L-26 -34L4 -42L34 -30L38 -6L10 4Z", SUN, 6, by=(-6, -6))
    crumb += flat(oval(-8, -20, 4) + oval(12, -14, 4), INK)
    return "".join(group(walker, x, 84, 1) for x in (190, 286, 346, 440)) + group(crumb, 316, 66, 1)


def sprites():
    for number, lives_here in enumerate((lodger, snail, moth, ants), 1):
        yield picture(f"Vacancies/{number}", group(lives_here(), more=' opacity=".62"'), WIDTH, HEIGHT)
