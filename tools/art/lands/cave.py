"""The cellar below the school: lost pins, lost marbles, one lost sandwich."""
from lands.land import *

RIM = "#6E5979"
GLOW = "#9FF0DC"


def pin(color=CORAL, dots=True):
    """A mushroom, or a drawing pin that was left alone too long."""
    cap = solid(
        "M-78 -124C-86 -180 -46 -212 0 -212C46 -212 86 -180 78 -124Q72 -104 0 -104Q-72 -104 -78 -124Z",
        color,
        L,
        by=(-8, -10),
    )
    spots = (
        "".join(
            flat(oval(x, y, r, r * 0.8), CREAM)
            for x, y, r in ((-38, -150, 12), (6, -178, 13), (44, -148, 11), (0, -132, 8))
        )
        if dots
        else ""
    )
    stem = solid("M-16 -108L-22 -20Q0 4 22 -20L16 -108Z", STEEL, L, by=(-8, 0))
    return shadow(36) + stem + cap + spots + gleam("M-60 -146Q-56 -172 -36 -184")


def crayons():
    """They grow a centimetre in a thousand lessons."""

    def crayon(x, h, c, s, turn):
        body = solid(f"M-20 0V{-h+40}L-7 {-h}Q0 {-h-6} 7 {-h}L20 {-h+40}V0Z", c, L, s, (-8, 0))
        return group(body + stroke(f"M-20 {-h+40}H20M-20 {-h+54}H20M-20 -26H20", L * 0.8), x, 0, turn=turn)

    return (
        shadow(58, 14)
        + crayon(-32, 140, TEAL, SHADE[TEAL], -8)
        + crayon(34, 118, SUN, SHADE[SUN], 9)
        + crayon(2, 210, VIOLET, SHADE[VIOLET], 0)
        + solid(
            curve([(-58, 4), (-44, -16), (-14, -20), (12, -16), (44, -18), (60, 4), (0, 9)]),
            "#A08CAE",
            L,
            "#7A668A",
            (-4, -6),
        )
    )


def books():
    """Nobody reads the one at the bottom."""

    def book(y, w, c, dx):
        return (
            solid(f"M{dx-w} {y}V{y-28}H{dx+w}V{y}Z", c, L, by=(0, -8))
            + flat(f"M{dx+w-16} {y-21}H{dx+w+3}V{y-7}H{dx+w-16}Z", CREAM, 3.4)
            + stroke(f"M{dx-w+14} {y-27}V{y-1}", 4)
        )

    pile = book(0, 50, TEAL, 0) + book(-30, 44, CORAL, 5) + book(-60, 48, SUN, -4) + book(-90, 38, VIOLET, 3)
    flame = flat("M2 -186Q18 -170 12 -156Q2 -148 -8 -156Q-14 -168 2 -186Z", SUN, L) + flat(
        "M2 -170Q8 -162 4 -156H-1Q-4 -162 2 -170Z", CREAM
    )
    return (
        shadow(54, 13)
        + pile
        + solid("M-12 -118V-146H14V-118Z", CREAM, L, by=(-5, 0))
        + stroke("M1 -146V-156", 4)
        + flame
    )


def marbles():
    ball = lambda x, y, r, c, s, swirl: group(
        solid(oval(0, 0, r), c, L, s, (-5, -6), stroke(f"M{-r} {r*.3}Q0 {-r*.8} {r} {r*.2}", r * 0.34, swirl))
        + gleam(f"M{-r*.5} {-r*.3}Q{-r*.3} {-r*.6} 0 {-r*.62}", 4),
        x,
        y,
    )
    return (
        shadow(50, 12)
        + ball(22, -34, 27, "#9FE0F2", "#62B4CF", CORAL)
        + ball(-24, -24, 25, GLOW, "#55B9A4", VIOLET)
        + ball(12, -12, 15, "#FFC2D6", "#E591B2", SUN)
    )


def clay():
    """A lump with the maker's thumb print."""
    return (
        shadow(46)
        + solid(
            curve([(-46, -8), (-42, -36), (-16, -52), (18, -48), (44, -32), (47, -6), (20, 4), (-24, 4)]),
            "#A99BC0",
            L,
            "#7F6F99",
            (-6, -9),
        )
        + stroke("M-12 -22a12 9 0 1 1 22 4M-5 -20a6 4 0 1 1 10 2", 3.6, "#7F6F99")
    )


def paperclips():
    clip = (
        "M30 -12H-28Q-44 -12 -44 -26Q-44 -40 -28 -40H30Q44 -40 44 -28Q44 -18 32 -18H-22Q-30 -18 -30 -26Q-30 -32 -22"
        " -32H22"
    )
    across = (
        stroke("M-28 0V-46M28 0V-46", 14)
        + stroke("M-28 0V-46M28 0V-46", 6, WOOD)
        + stroke(clip, 11)
        + stroke(clip, 4.6, STEEL)
    )
    return {"Fence": across, "FenceSide": stakes(WOOD)}


def candle():
    cup = (
        solid("M-30 -46H30L24 -4Q0 6 -24 -4Z", TEAL, L, by=(-6, -4))
        + stroke("M30 -38Q50 -34 42 -20Q36 -10 26 -14", 13)
        + stroke("M30 -38Q50 -34 42 -20Q36 -10 26 -14", 5, TEAL)
    )
    wax = solid("M-18 -46V-112Q-8 -106 -6 -98Q2 -112 18 -112V-46Z", CREAM, L, by=(-7, 0))
    return (
        shadow(34)
        + wax
        + cup
        + stroke("M0 -112V-122", 4.4)
        + flat("M2 -164Q22 -144 14 -126Q2 -114 -12 -126Q-18 -142 2 -164Z", SUN, L)
        + flat("M2 -144Q10 -132 5 -124H-3Q-8 -132 2 -144Z", CREAM)
    )


LAND = Land(
    tones=("#8D7699", "#846D90"),
    patch=("#5E8E8C", "#4C7876"),
    path=("#D2A679", "#A67A50"),
    rim=RIM,
    water=("#5A3FB0", "#432C8C"),
    cliff=("#6A5575", "#4E3C59"),
    paving=stroke("M0 0H100M0 33H100M0 67H100M30 0V33M80 33V67M45 67V100", 3.6, "#B98A5E")
    + flat(oval(22, 16, 2.6) + oval(38, 16, 2.6) + oval(72, 50, 2.6) + oval(88, 50, 2.6), "#A67A50"),
    decals=bouquet(flower, GLOW, SUN)
    + [
        stroke("M-26 -6L-8 2L0 -8L20 4M-8 2L-4 14", 4, RIM),
        flat(oval(0, 0, 26, 13), "#77618A"),
        flat(oval(-10, 0, 9, 5) + oval(12, 8, 6, 4), RIM),
        stroke("M-14 -2a8 8 0 0 1 8 -8h14a6 6 0 0 1 0 13h-16a3.6 3.6 0 0 1 0 -7h12", 3.6, STEEL),
    ],
    props={
        "Tree1": pin(),
        "Tree2": crayons(),
        "Tree3": books(),
        "Bush": marbles(),
        "Rock": clay(),
        "Lamp": candle(),
        "LampGlow": glow(0, -138, 108, "#FFDE8A"),
        **paperclips(),
        **wild_grass(("#45BFAE", "#2B9588", "#1D6F68"), fruit=flat(oval(-4, -52, 5) + oval(41, -46, 4.4), GLOW)),
    },
)
