"""The sandpit: somebody will be back for the spade."""
from lands.land import *

RIM = "#E9C476"


def palm():
    frond = "M0 0C14 -30 62 -38 98 4C78 -2 70 4 66 10C56 0 46 2 40 10C30 0 14 4 0 0Z"
    leaf = lambda turn, flip=1: group(group(solid(frond, LEAF, L, by=(-4, -8)), turn=turn), 8, -196, f"{flip} 1")
    trunk = group(pencil(204, WOOD, w=13), turn=3)
    rings = stroke("M-6 -150q9 7 20 0M-6 -112q9 7 20 0M-8 -74q9 7 20 0", L * 0.8)
    nuts = (
        flat(oval(-4, -186, 12), "#D7EE5A", L)
        + flat(oval(20, -184, 12), "#D7EE5A", L)
        + stroke("M-10 -190q6 4 5 12M14 -188q6 4 5 12", 3, WHITE)
    )
    return (
        shadow(30) + trunk + rings + leaf(36, -1) + leaf(34) + leaf(-2, -1) + leaf(0) + leaf(-42, -1) + leaf(-38) + nuts
    )


def parasol():
    """From a large drink."""
    roof = (
        "M-84 -118Q-70 -206 0 -216Q70 -206 84 -118Q70 -130 56 -118Q42 -130 28 -118Q14 -130 0 -118Q-14 -130 -28 -118Q-42"
        " -130 -56 -118Q-70 -130 -84 -118Z"
    )
    panels = flat("M0 -216Q-52 -190 -56 -110H-28Q-26 -190 0 -216Z", CREAM) + flat(
        "M0 -216Q26 -190 28 -110H56Q52 -190 0 -216Z", CREAM
    )
    folds = stroke(
        "M0 -216Q-52 -190 -56 -118M0 -216Q-26 -190 -28 -118M0 -216V-118M0 -216Q26 -190 28 -118M0 -216Q52 -190 56 -118",
        L * 0.7,
    )
    return (
        shadow(50, 13)
        + stroke("M0 -2V-220", 15)
        + stroke("M0 -2V-220", 7, "#F7D9A8")
        + solid(roof, CORAL, L, by=(-6, -8), extra=panels + folds)
        + flat(oval(0, -220, 8), SUN, L)
    )


def spade():
    blade = solid("M-26 -58H26V-14Q14 2 0 4Q-14 2 -26 -14Z", TEAL, L, by=(-8, -8))
    handle = "M0 -62V-140M-26 -178L0 -140L26 -178Z"
    grip = stroke(handle, 19) + stroke(handle, 10, TEAL)
    heap = solid(curve([(-40, 2), (-22, -14), (4, -18), (28, -12), (42, 4), (0, 8)]), "#F7DA94", L, "#DDB468", (-4, -5))
    return shadow(44) + grip + blade + heap


def castle():
    """Four-star accommodation; the fifth was washed away."""
    tower = "M-30 -62V-74H-18V-66H-6V-74H6V-66H18V-74H30V-62L38 0Q0 8 -38 0Z"
    return (
        shadow(44)
        + stroke("M0 -74V-108", 5)
        + flat("M2 -108L28 -99L2 -90Z", CORAL, L)
        + solid(tower, "#F2C871", L, "#CF9A45", (-7, -6))
        + flat("M-9 2V-18Q0 -32 9 -18V2Z", NIGHT, L)
        + stroke("M-26 -50q5 4 10 0M14 -42q5 4 10 0", 4, "#CF9A45")
    )


def shell():
    fan = "M-8 2Q-50 -14 -46 -38Q-38 -62 -20 -54Q0 -74 20 -54Q40 -60 46 -38Q50 -14 8 2Z"
    return (
        shadow(42)
        + solid(fan, "#FFB3CC", L, "#E2779F", (-6, -8))
        + stroke("M0 -6V-52M-8 -8L-24 -42M8 -8L24 -42", 4.4, "#E2779F")
    )


def lolly_sticks():
    """A fence. The ice creams were for science."""
    stick = lambda x, h, c: solid(f"M{x-11} 0V{-h+10}Q{x} {-h-8} {x+11} {-h+10}V0Z", c, L, "#D9A85F", (-4, -4))
    across = (
        solid("M-49 -34H49V-20H-49Z", "#F7D9A8", L, "#D9A85F", (0, -5))
        + stick(-34, 56, "#FFE7BF")
        + stick(0, 60, "#FFE7BF")
        + stick(34, 55, "#FFE7BF")
    )
    away = "".join(group(stick(0, 36, "#FFE7BF"), 0, y) for y in (-24, 16))
    return {"Fence": across, "FenceSide": away}


LAND = Land(
    tones=("#FBE3A4", "#F7DA94"),
    patch=("#A9DF7C", "#8CC962"),
    path=("#FFF6DE", "#E0BF7C"),
    rim=RIM,
    water=("#5FD8DC", "#2FB3C4"),
    cliff=("#E9B765", "#C98B3E"),
    decals=bouquet(lambda c: flat(star_shape(9), c, 6, c), CORAL, "#FF9EC4")
    + [
        flat(oval(-10, 0, 8, 4.6) + oval(10, 7, 5, 3.4), "#DDB468"),
        stroke("M-30 -8q10 -7 20 0t20 0t20 0M-22 8q10 -7 20 0t20 0", 4, RIM),
        flat("M-14 6Q-16 -12 0 -14Q16 -12 14 6Q0 12 -14 6Z", "#FFD9E4")
        + stroke("M0 -10V6M-8 -7L-5 6M8 -7L5 6", 3, "#E89BB6"),
        flat(oval(-18, 6, 6, 8) + oval(4, -8, 6, 8) + oval(26, 4, 6, 8), "#EBCB82"),
    ],
    props={
        "Tree1": palm(),
        "Tree2": parasol(),
        "Tree3": spade(),
        "Bush": castle(),
        "Rock": shell(),
        "Lamp": lamp(TEAL),
        "LampGlow": glow(),
        **lolly_sticks(),
        **wild_grass(
            ("#B9D957", "#8DB53B", "#6B922E"),
            fruit=stroke("M-4 -50V-66", 10, "#A5713F") + stroke("M42 -44V-58", 9, "#A5713F"),
        ),
    },
)
