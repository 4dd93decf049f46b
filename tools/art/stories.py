"""What the dimensions' stories show on the screen: for Bramblevox a palette that gets its colours back, for Panel City
a picture that comes apart."""
from base import *
from icons import star_path
from kit import picture
from lands.bramble import RAINBOW
from lands.panel import slices

FOLDER = "Multiplayer/Bramblevox/"
BLOB = "M-25 3C-36 -12 -14 -30 2 -22C16 -32 36 -16 25 2C32 18 10 27 -2 19C-18 28 -32 17 -25 3Z"


def palette():
    """Held by nobody. The hole is for the thumb that did it."""
    board = ("M34 62C34 24 120 10 330 14C560 12 672 26 676 62C676 104 560 112 340 112C250 112 222 104 190 110"
             "C110 118 34 102 34 62Z")
    return solid(board, "#EDC48F", 8, "#C4905A", (0, -12)) + flat(oval(80, 62, 17, 14), NIGHT, 6)


def sprites():
    yield picture(FOLDER + "Palette", palette(), 710, 126)
    yield picture(FOLDER + "Spot", group(flat(BLOB, "#D3A468"), 36, 32), 72, 64)
    for i, color in enumerate(RAINBOW, 1):
        drop = flat(BLOB, color, 5) + stroke("M-14 -6Q-10 -14 -2 -13", 5, WHITE)
        yield picture(FOLDER + f"Color{i}", group(drop, 36, 32), 72, 64)
    yield picture(FOLDER + "Sparkle", flat(star_path(40, 40, 30), SUN, 6), 80, 80)
    for i in (1, 2, 3):
        yield picture(f"Multiplayer/Panel/Slices{i}", slices(i + 6, 960, 540, 26), 960, 540)
    yield picture("Multiplayer/Panel/Hint", slices(11, 960, 540, 9, 8), 960, 540)
