"""The council chambers: everything here was a prize once."""
from lands.land import *


def column():
    """Five pencils tied together. The council calls it architecture."""
    one = lambda x, c: solid(f"M{x-13} -26V-208H{x+13}V-26Z", c, L, by=(-7, 0))
    band = lambda y: solid(f"M-44 {y}Q0 {y+10} 44 {y}V{y+18}Q0 {y+28} -44 {y+18}Z", CORAL, L, by=(0, -5))
    foot = solid("M-52 -26H52L56 0Q0 8 -56 0Z", CREAM, L, by=(-4, -6))
    top = solid("M-50 -232H50L44 -204Q0 -196 -44 -204Z", CREAM, L, by=(-4, -6))
    return shadow(58, 13) + one(-28, SUN) + one(28, SUN) + one(0, SUN) + band(-186) + band(-60) + foot + top


def banner():
    cloth = solid("M-42 -212H42V-70L0 -44L-42 -70Z", VIOLET, L, by=(-7, -8)) + flat(star_shape(24, 0, -146), SUN, L)
    return (
        shadow(30)
        + stroke("M0 -2V-216M-52 -214H52", 15)
        + stroke("M0 -2V-216M-52 -214H52", 7, SUN)
        + cloth
        + flat(oval(0, -8, 24, 9), SUN, L)
    )


def shelf():
    """Minutes of every meeting since the invention of minutes."""
    case = solid("M-64 0V-196H64V0Z", WOOD, L, by=(-7, -7)) + flat(
        "M-52 -184H52V-130H-52ZM-52 -120H52V-66H-52ZM-52 -56H52V-12H-52Z", "#7A4A28", L
    )
    colors, rows = (CORAL, SUN, TEAL, VIOLET, CREAM), ""
    for row, y in enumerate((-130, -66, -12)):
        for i in range(6):
            if (row, i) in ((0, 4), (2, 1)):
                continue
            h = (38, 32, 41)[(i + row) % 3] - (6 if row == 2 else 0)
            rows += flat(f"M{-48+i*16} {y}V{y-h}H{-34+i*16}V{y}Z", colors[(i * 2 + row) % 5], 3.4)
    return shadow(70, 13) + case + rows


def plant():
    leaf = lambda t, h: group(solid(f"M0 0Q-20 {-h*.5} 0 {-h}Q20 {-h*.5} 0 0Z", LEAF, L, by=(-5, -3)), 0, -34, turn=t)
    return (
        shadow(38)
        + leaf(-52, 56)
        + leaf(52, 56)
        + leaf(-26, 74)
        + leaf(26, 74)
        + leaf(0, 84)
        + solid("M-30 -42H30L24 0Q0 6 -24 0Z", TEAL, L, by=(-6, -3))
    )


def cushion():
    return (
        shadow(46)
        + solid(
            curve(
                [
                    (-46, -34),
                    (-20, -34),
                    (0, -38),
                    (24, -35),
                    (47, -36),
                    (44, -18),
                    (47, 0),
                    (16, 0),
                    (-20, 2),
                    (-47, 0),
                    (-44, -18),
                ]
            ),
            VIOLET,
            L,
            by=(-6, -8),
        )
        + flat(oval(0, -18, 6), SUN, 3.6)
    )


def cordon():
    post = (
        lambda x, y=0: flat(oval(x, y, 13, 5), SUN, L)
        + stroke(f"M{x} {y}V{y-44}", 13)
        + stroke(f"M{x} {y}V{y-44}", 5, SUN)
        + flat(oval(x, y - 48, 7), SUN, L)
    )
    rope = "M-40 -40Q0 -12 40 -40"
    away = "M0 -70Q14 -36 0 -10"
    return {
        "Fence": stroke(rope, 15) + stroke(rope, 7, CORAL) + post(-40) + post(40),
        "FenceSide": post(0, -36) + stroke(away, 15) + stroke(away, 7, CORAL) + post(0, 34),
    }


def seat():
    """For a member of the council: a pencil sharpener of a chair, with a star."""
    back = solid("M-52 -20V-150Q-50 -190 0 -196Q50 -190 52 -150V-20Z", CORAL, L, by=(-8, -8)) + flat(
        star_shape(20, 0, -150), SUN, L
    )
    arms = solid("M-66 0V-66Q-54 -78 -42 -66V0Z", SUN, L, by=(-4, -5)) + solid(
        "M42 0V-66Q54 -78 66 -66V0Z", SUN, L, by=(-4, -5)
    )
    return shadow(70, 13) + back + solid("M-44 0V-50Q0 -60 44 -50V0Z", "#FF9587", L, CORAL, (0, -12)) + arms


def skipping_rope():
    """Laid over somebody who would rather leave."""
    loops = "M-40 -66Q0 -48 40 -64M-42 -50Q0 -32 42 -48M-40 -34Q0 -16 40 -32"
    return (
        stroke(loops, 16) + stroke(loops, 8, "#F7D9A8") + solid("M34 -64L62 -84L70 -72L44 -52Z", CORAL, L, by=(-3, -4))
    )


LAND = Land(
    tones=("#D7A877", "#CF9E6C"),
    patch=(VIOLET, SHADE[VIOLET]),
    path=("#E0564A", "#B73D35"),
    rim="#F3C34C",
    water=("#F6DDA6", "#D9B36C"),
    cliff=("#B5793F", "#8A5528"),
    paving=flat(
        "M50 34L62 50L50 66L38 50Z" + oval(0, 0, 6) + oval(100, 0, 6) + oval(0, 100, 6) + oval(100, 100, 6), "#F0776B"
    ),
    decals=bouquet(sticker_star, SUN, CREAM)
    + [
        flat(star_shape(32), "#E3B98A"),
        stroke("M-48 0H48", 3, "#BC8A59"),
        flat(oval(0, 0, 9), "#BC8A59"),
        flat("M-14 -10L10 -14L16 8L-10 12Z", CREAM) + stroke("M-7 -4L7 -6M-5 3L8 1", 2.6, "#C9A77A"),
    ],
    props={
        "Column": column(),
        "Banner": banner(),
        "Shelf": shelf(),
        "Plant": plant(),
        "Cushion": cushion(),
        "Seat": seat(),
        "Rope": skipping_rope(),
        "Lamp": lamp(SUN),
        "LampGlow": glow(),
        **cordon(),
    },
)
