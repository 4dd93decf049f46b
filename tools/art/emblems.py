"""What one wins: badges, and their large pictures for the moment of triumph."""
from desk import *


GYM = ((CORAL, sharpener), (TEAL, pencil), (SUN, paperclip), (VIOLET, scissors), (LEAF, apple), (SKY, magnet))
COUNCIL = ((VIOLET, stamp), (TEAL, ruler), (CORAL, bell), (LEAF, magnifier), (SKY, key), (SUN, candle))


def gym_badge(pen, color, thing):
    """A bottle cap with something on its inside. Gyms hand out whatever lies around."""
    return cap(pen, color) + small(pen, thing, .5)


def council_badge(pen, color, thing):
    """The council has a budget for ribbons."""
    tails = pen.part("M-34 14L-46 56L-28 48L-18 60L-4 20ZM34 14L46 56L28 48L18 60L4 20Z", color)
    petals = curve([(math.sin(i * math.pi / 12) * (47 if i % 2 else 40),
                     -14 - math.cos(i * math.pi / 12) * (47 if i % 2 else 40))
                    for i in range(24)])
    return tails + pen.body(petals, SUN) + pen.part(oval(0, -14, 31), CREAM) + small(pen, thing, .42, 0, -14)


def sprites():
    for folder, draw, kinds in (("GymLeader", gym_badge, GYM), ("CouncilMember", council_badge, COUNCIL)):
        for number, (color, thing) in enumerate(kinds, 1):
            name = f"UI/Campaign/BadgeCollection/Sprites/{folder}/{number}"
            yield sticker(name, lambda pen: draw(pen, color, thing), 176)
            yield sticker(name + "Large", lambda pen: draw(pen, color, thing), 440, 10)
