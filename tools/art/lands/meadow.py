"""The meadow: pencils that took root."""
from lands.land import *

GRASS = ("#57B948", "#3E9A3A", "#2F7D34")
RIM = "#7CC75C"


def brush():
    """A poplar, dipped in green and forgotten."""
    handle = solid("M-10 -92H10L5 -10Q0 4 -5 -10Z", VIOLET, L, by=(-5, 0))
    ferrule = solid("M-19 -118H19L12 -86H-12Z", STEEL, L, by=(-6, 0)) + stroke("M-15 -102H15", L * 0.8)
    points = [(4, -272), (30, -222), (40, -168), (27, -120), (-27, -120), (-42, -166), (-28, -216)]
    return (
        shadow(28)
        + handle
        + solid(curve(points), "#A6D94A", L, "#79B030", (-7, -6))
        + ferrule
        + gleam("M-26 -170Q-24 -196 -14 -214")
        + stroke("M6 -196V-168M14 -156V-134M-12 -152V-134", 4, "#79B030")
    )


LAND = Land(
    tones=("#97DE74", "#8DD76B"),
    patch=("#B4EC8E", "#A5E07F"),
    path=("#F6DDA6", "#D9B36C"),
    rim=RIM,
    water=(SKY, "#5DB4DB"),
    cliff=(WOOD, SHADE[WOOD]),
    decals=bouquet(flower, WHITE, CORAL)
    + [
        stroke("M-14 6Q-14 -4 -20 -10M-6 6Q-4 -8 -6 -16M3 6Q6 -4 13 -9", 4.4, RIM),
        flat(oval(-10, 0, 9, 5) + oval(12, 8, 6, 4), "#E5C283"),
        flat(oval(0, 0, 30, 18) + oval(20, 12, 16, 10), "#A5E57F"),
        stroke("M-20 0L-12 8L4 -12", 4.6, RIM),
    ],
    props={
        "Tree1": shadow(34) + pencil() + round_crown(),
        "Tree2": shadow(34) + pencil() + pointed_crown(),
        "Tree3": brush(),
        "Bush": shrub(),
        "Rock": eraser(),
        "Lamp": lamp(),
        "LampGlow": glow(),
        **ruler(),
        **wild_grass(GRASS),
    },
)
