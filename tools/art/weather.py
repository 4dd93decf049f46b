"""What floats, falls and drifts through the air of the worlds. White things take their colour from the template."""
from base import *
from lands.bramble import splash
from lands.peak import CEDAR, CEDAR_SHADE
from world_upright import L, upright


def plane():
    """Homework, leaving."""
    return solid("M-60 0L60 -34L6 34L-8 8Z", WHITE, L, "#DCE3F0", (-4, -6)) + stroke("M60 -34L-8 8L-14 30L6 34", 3.6)


def bubble():
    return (
        flat(oval(0, 0, 30), WHITE, more=' opacity=".35"')
        + stroke(oval(0, 0, 30), 5, WHITE)
        + stroke("M-16 -8Q-14 -16 -6 -18", 5, WHITE)
    )


def shaving():
    curl = "M-34 18C-44 -20 -2 -36 14 -12C24 8 -4 18 -8 2"
    return stroke(curl, 17, CEDAR_SHADE) + stroke(curl, 11, CEDAR) + group(stroke(curl, 3, CORAL), 0, 5)


def tumbleweed():
    rings = ((36, 20, 10), (36, 24, 70), (34, 18, -50), (38, 30, 30))
    colors = (CORAL, SUN, TEAL, PINK)
    return "".join(
        group(stroke(oval(0, 0, a, b), 11) + stroke(oval(0, 0, a, b), 4.6, c), turn=t)
        for (a, b, t), c in zip(rings, colors)
    )


def sprites():
    things = {
        "AirPlane": plane(),
        "AirBubble": bubble(),
        "AirShaving": shaving(),
        "AirCrumb": flat("M-10 2Q-12 -8 0 -8Q12 -8 10 2Q4 8 -10 2Z", "#FF9EB4"),
        "AirPetal": flat("M-16 0C-14 -16 10 -18 18 -4C14 10 -8 14 -16 0Z", "#FFA8CB") + stroke(
            "M-10 0Q2 -6 12 -4", 3, "#E56E9E"
        ),
        "AirMote": flat(oval(0, 0, 16), WHITE),
        "AirScrap": flat("M-20 -10L14 -16L20 8L2 6L-16 14Z", WHITE),
        "AirDrop": flat("M-1.6 -60H1.6L3 0H-3Z", WHITE),
        "AirRing": stroke(oval(0, 0, 26, 9), 4, WHITE),
        "AirSplash": splash(WHITE),
        "Tumbleweed": tumbleweed(),
    }
    for name, drawing in things.items():
        yield upright(name, drawing)
