"""The tournament arena: sand, confetti and a cap to stand on."""
from lands.land import *


def pennants():
    flag = lambda y, c: solid(f"M4 {y}L78 {y+20}L4 {y+42}Z", c, L, by=(-5, -5))
    return (
        shadow(30)
        + stroke("M0 -2V-236", 15)
        + stroke("M0 -2V-236", 7, CREAM)
        + flag(-230, CORAL)
        + flag(-176, TEAL)
        + flat(oval(0, -240, 9), SUN, L)
        + flat(oval(0, -6, 22, 9), CREAM, L)
    )


def popper():
    """A party popper. Confetti included."""
    bits = "".join(
        flat(f"M{x} {y}l9 -4l4 8l-9 4Z", c, 3)
        for x, y, c in (
            (-44, -178, TEAL),
            (-14, -206, SUN),
            (20, -188, VIOLET),
            (46, -202, CORAL),
            (58, -160, LEAF),
            (-62, -146, CORAL),
            (4, -166, CREAM),
        )
    )
    ribbons = stroke("M-14 -120Q-36 -134 -30 -152Q-22 -166 -36 -176M18 -122Q34 -136 30 -152", 13) + stroke(
        "M-14 -120Q-36 -134 -30 -152Q-22 -166 -36 -176M18 -122Q34 -136 30 -152", 5, SUN
    )
    return (
        shadow(34)
        + ribbons
        + solid(
            "M-44 -120H44L8 -2Q0 6 -8 -2Z",
            VIOLET,
            L,
            by=(-8, 0),
            extra=stroke("M-60 -84L60 -108M-50 -46L40 -66", 12, CREAM),
        )
        + flat(oval(0, -120, 44, 12), NIGHT, L)
        + bits
    )


def trophy():
    cup = solid("M-42 -186H42Q40 -120 10 -108V-90H-10V-108Q-40 -120 -42 -186Z", SUN, L, by=(-8, -6))
    ears = "M-42 -172Q-76 -172 -68 -146Q-60 -126 -32 -130M42 -172Q76 -172 68 -146Q60 -126 32 -130"
    return (
        shadow(50)
        + stroke(ears, 16)
        + stroke(ears, 7, SUN)
        + cup
        + flat(star_shape(16, 0, -152), CREAM, L)
        + solid("M-44 0V-62H44V0Z", TEAL, L, by=(-6, -6))
        + solid("M-30 -62V-92H30V-62Z", CREAM, L, by=(-5, -5))
        + gleam("M-28 -172V-156")
    )


def drum():
    cords = stroke("M-44 -44L-22 -2L0 -40L22 -2L44 -44", 5, CREAM)
    return (
        shadow(44)
        + solid("M-42 -48V-4Q0 10 42 -4V-48Z", CORAL, L, None, (-8, 0), cords)
        + flat(oval(0, -50, 42, 12), CREAM, L)
        + stroke("M-10 -54L-34 -78M10 -52L40 -74", 11)
        + stroke("M-10 -54L-34 -78M10 -52L40 -74", 4.6, WOOD)
    )


def board():
    """Sponsored by the canteen."""
    star = flat(star_shape(11, -26, -26) + star_shape(11, 26, -26), CREAM)
    return {
        "Fence": solid("M-48 -46H48V0H-48Z", TEAL, L, by=(0, -8), extra=star + flat(oval(0, -26, 6), SUN)),
        **board_away(TEAL),
    }


def fan(x, y, c, i):
    """Somebody in the audience. No two look the same way."""
    look = (-2, 2, 0)[i % 3]
    face = flat(oval(x - 8 + look, y - 30, 3.6, 5) + oval(x + 8 + look, y - 30, 3.6, 5), INK) + stroke(
        f"M{x-5+look} {y-18}q5 {(5, 0, 7)[i % 3]} 10 0", 3.4
    )
    return (
        solid(
            curve(
                [
                    (x - 25, y),
                    (x - 24, y - 30),
                    (x - 2, y - 50 - 4 * (i % 2)),
                    (x + 24, y - 30),
                    (x + 25, y),
                    (x, y + 5),
                ]
            ),
            c,
            L,
            by=(-4, -5),
        )
        + face
    )


def stand():
    """Two cells of audience: whoever didn't make the team."""
    step = lambda y, c: solid(f"M-98 {y}V{y-44}H98V{y}Z", c, L, by=(0, -8))

    colors = (CORAL, SUN, TEAL, PINK, LEAF, VIOLET, SKY)
    row = lambda y, first: "".join(fan(-72 + i * 48, y, colors[(first + i * 3) % 7], first + i) for i in range(4))
    return shadow(102, 15) + row(-84, 0) + step(-46, WOOD) + row(-42, 2) + step(0, TEAL)


LAND = Land(
    tones=("#F2B97A", "#ECAE6C"),
    patch=("#FFF4DC", "#E5CE9F"),
    path=("#8FE0D3", "#4FB8A9"),
    rim="#D18F45",
    water=(VIOLET, SHADE[VIOLET]),
    cliff=(CORAL, SHADE[CORAL]),
    decals=bouquet(sticker_star, SUN, CREAM)
    + [
        flat(star_shape(28), "#F9CB96"),
        flat("M-16 -4L-4 -10L-2 2ZM6 6L16 -2L18 10Z", VIOLET),
        flat(oval(-10, -4, 5) + oval(12, 6, 4), TEAL) + flat("M-4 10L4 2L7 12Z", CORAL),
        stroke("M-44 0H44", 7, "#FFF4DC"),
    ],
    props={
        "Pennants": pennants(),
        "Popper": popper(),
        "Trophy": trophy(),
        "Bush": shrub(),
        "Drum": drum(),
        "Stand": stand(),
        "Lamp": lamp(TEAL),
        "LampGlow": glow(),
        **board(),
    },
)
