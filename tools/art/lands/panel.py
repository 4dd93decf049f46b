"""Panel City: drawn in one night, in black, white and one good pink. The wind blows for everybody's hair."""
import random
import re

from lands.land import *
from world_buildings import LINE, Block

BLOSSOM, BLOSSOM_SHADE, CYAN, CYAN_SHADE, TONE = "#FFA8CB", "#E56E9E", "#5FE0EE", "#2FAFC4", "#C9C6DC"


def dots(x, y, w, h, step=14, r=3.4, color=TONE):
    """Screen tone: how a printer says shadow."""
    return flat(
        "".join(
            oval(x + i * step + (j % 2) * step / 2, y + j * step * 0.8, r)
            for i in range(int(w / step) + 1)
            for j in range(int(h / step / 0.8) + 1)
        ),
        color,
    )


def cherry():
    """In blossom all year. It has read that this is expected."""
    trunk = "M-14 4Q-8 -50 -26 -96L-8 -108Q0 -84 6 -74Q16 -96 24 -112L36 -102Q18 -60 16 4Q0 9 -14 4Z"
    crown = (
        "M-6 -242C26 -252 56 -232 58 -206C84 -200 92 -164 72 -148C76 -122 46 -106 26 -118C8 -100 -22 -102 -30 -116"
        "C-56 -106 -82 -126 -74 -150C-94 -168 -80 -202 -56 -204C-52 -230 -30 -246 -6 -242Z"
    )
    petals = "".join(
        group(flat(oval(0, -4, 4, 5) + oval(5, 2, 4, 5) + oval(-5, 2, 4, 5), WHITE), x, y)
        for x, y in ((-30, -160), (12, -190), (40, -152), (-4, -134))
    )
    return (
        shadow(42, 12)
        + solid(trunk, "#6B5A7E", L, "#4B3D5E", (-6, 0))
        + solid(crown, BLOSSOM, L, BLOSSOM_SHADE, (-9, -10))
        + petals
        + gleam("M-58 -172Q-56 -192 -40 -202")
    )


def lantern_pole():
    """Three lanterns. The third one saw everything."""
    lamp_ = lambda x, y, c, s: (
        solid(
            f"M{x-26} {y}Q{x-32} {y-26} {x-16} {y-42}H{x+16}Q{x+32} {y-26} {x+26} {y}Z",
            c,
            L,
            s,
            (-6, -4),
            stroke(f"M{x-34} {y-13}H{x+34}M{x-34} {y-28}H{x+34}", 3, s),
        )
        + flat(f"M{x-12} {y-50}H{x+12}V{y-42}H{x-12}ZM{x-12} {y}H{x+12}V{y+8}H{x-12}Z", INK)
    )
    return (
        shadow(34)
        + stroke("M0 0V-232M-40 -224H40", 13)
        + stroke("M0 0V-232M-40 -224H40", 5, "#8A7BA6")
        + lamp_(-34, -158, CORAL, SHADE[CORAL])
        + lamp_(34, -140, WHITE, TONE)
        + lamp_(-32, -88, CYAN, CYAN_SHADE)
        + flat(oval(-41, -106, 3, 4) + oval(-24, -106, 3, 4), INK)
    )


def pine():
    """Three clouds on a stick. It took four hundred years and one pair of nail scissors."""
    pad = lambda x, y, w: solid(
        (
            f"M{x-w} {y}Q{x-w-6} {y-26} {x-w*.4} {y-30}Q{x} {y-48} {x+w*.5} {y-28}Q{x+w+8} {y-22} {x+w} {y}Q{x} {y+10} {x-w} {y}Z"
        ),
        WHITE,
        L,
        TONE,
        (-5, -7),
    )
    trunk = "M2 0Q-18 -40 8 -84T-8 -196"
    return (
        shadow(36)
        + stroke(trunk, 22)
        + stroke(trunk, 13, "#6B5A7E")
        + pad(34, -70, 36)
        + pad(-36, -126, 40)
        + pad(4, -190, 50)
        + dots(-30, -212, 60, 14)
    )


def remark():
    """A speech bubble that nobody came back for."""
    d = "M-46 -28Q-46 -60 0 -60Q46 -60 46 -30Q46 -8 8 -8L-14 4L-12 -8Q-46 -8 -46 -28Z"
    return (
        shadow(40)
        + solid(d, WHITE, L, TONE, (-5, -6))
        + flat(oval(-18, -34, 5) + oval(0, -34, 5) + oval(18, -34, 5), INK)
    )


def surprise():
    """Natural stone. It just looks like that."""
    d = "M-40 2L-34 -24L-48 -34L-22 -40L-14 -58L4 -44L28 -54L30 -34L48 -26L36 -14L42 2Q0 8 -40 2Z"
    return (
        shadow(46) + solid(d, "#FFE14D", L, "#E5A91C", (-5, -6)) + stroke("M0 -36V-20", 7) + flat(oval(0, -9, 4.4), INK)
    )


def neon():
    """Buzzes in G flat."""
    sign = "M-30 -176H30V-96H-30Z"
    return (
        shadow(28)
        + stroke("M0 0V-100", 15)
        + stroke("M0 0V-100", 6, "#8A7BA6")
        + solid(sign, "#3A2D55", L, NIGHT, (-4, -4))
        + stroke("M-14 -150Q0 -168 14 -150Q16 -138 0 -128V-122M0 -111V-110", 7, BLOSSOM)
        + stroke("M-22 -168H22V-104H-22Z", 3.4, CYAN)
    )


def barrier():
    across = (
        stroke("M-30 0V-40M30 0V-40", 13)
        + stroke("M-30 0V-40M30 0V-40", 5, "#8A7BA6")
        + solid("M-48 -48H48V-20H-48Z", WHITE, L, TONE, (0, -6), stroke("M-52 -30H-10M-30 -40H20M0 -30H52", 4, INK))
    )
    return {"Fence": across, **board_away(WHITE, TONE, stroke("M-4 -40V0M5 8V40", 4))}


def tower(w, h, color, shade, scenes):
    """A house as a page: one panel a flat. Read from the upper left."""
    b = Block(w, 1.5, h)
    rows, out = len(scenes), ""
    top = h - 0.16
    high = (top - 0.96) / rows
    for i, row in enumerate(scenes):
        cut, low = (-0.15, 0.2, -0.3, 0.12)[i % 4], top - (i + 1) * high
        for left, right, scene in ((-0.9, cut - 0.04, row[0]), (cut + 0.04, 0.9, row[1])):
            tilt = 0.05 * (1 if i % 2 else -1)
            d = b.path(
                (left, 0, low), (left, 0, low + high - 0.09), (right, 0, low + high - 0.09 + tilt), (right, 0, low)
            )
            x, y = b.at((left + right) / 2, 0, low + high / 2 - 0.05)
            out += solid(d, scene[0], 4.4, scene[1], (0, 0), group(scene[2], x, y))
    return b.roof(TONE, "#A5A0C0") + b.front(color, shade) + out + b.door(0, 0.26 if w < 3 else 0.18, 0.82)


def _scenes():
    burst = flat("M0 -24L7 -9L24 -12L12 0L22 14L6 10L0 26L-6 10L-22 14L-12 0L-24 -12L-7 -9Z", SUN, 3.4)
    eyes = stroke("M-24 -8Q-14 -18 -4 -8M6 -8Q16 -18 26 -8", 4.4) + flat(oval(-14, -2, 5, 9) + oval(16, -2, 5, 9), INK)
    rush = stroke("M-60 -16H-6M-40 -4H20M-60 8H-12M-20 18H50M6 -20H60", 3.6)
    hill = flat("M-70 30Q-20 -34 60 26V60H-70Z", CYAN, 3.4) + flat(oval(22, -16, 9), WHITE, 3.4)
    drop = flat("M0 -20Q18 4 0 16Q-18 4 0 -20Z", CYAN, 3.4)
    heart = flat("M0 16C-36 -4 -18 -28 0 -10C18 -28 36 -4 0 16Z", CORAL, 3.4)
    noodles = flat("M-20 0H20Q16 20 0 20Q-16 20 -20 0Z", CORAL, 3.4) + stroke(
        "M-10 0Q-6 -16 0 0Q6 -16 12 0M6 -4L22 -24", 3.4
    )
    window = ("#FFF0B8", "#FFF0B8", "")
    return {
        "burst": (BLOSSOM, BLOSSOM, burst),
        "eyes": (WHITE, WHITE, eyes),
        "rush": (WHITE, WHITE, rush),
        "hill": (WHITE, WHITE, hill),
        "drop": (TONE, TONE, drop),
        "heart": (WHITE, WHITE, heart),
        "noodles": ("#FFF0B8", "#FFF0B8", noodles),
        "window": window,
        "tone": (WHITE, WHITE, dots(-70, -40, 150, 90)),
    }


def robot():
    """Forty metres tall in the story. The budget for the statue was smaller."""
    leg = lambda x: solid(f"M{x-17} 2V-84H{x+17}V2Z", WHITE, LINE, TONE, (-5, 0)) + solid(
        f"M{x-23} 4V-16H{x+20}V4Z", CORAL, LINE, by=(-4, -4)
    )
    arm = solid("M58 -170L96 -242L118 -230L86 -156Z", WHITE, LINE, TONE, (-5, 0)) + solid(
        oval(110, -248, 21), CORAL, LINE, by=(-4, -5)
    )
    other = solid("M-58 -170L-92 -104L-70 -94L-42 -142Z", WHITE, LINE, TONE, (-4, 0)) + solid(
        oval(-84, -92, 19), CORAL, LINE, by=(-4, -5)
    )
    chest = solid("M-62 -176H62L46 -74H-46Z", CYAN, LINE, CYAN_SHADE, (-8, -6)) + flat(
        "M0 -110C-34 -130 -18 -156 0 -138C18 -156 34 -130 0 -110Z", SUN, LINE
    )
    head = (
        solid("M-34 -182V-226Q0 -248 34 -226V-182Z", WHITE, LINE, TONE, (-6, -6))
        + flat("M-26 -214H26V-198H-26Z", NIGHT)
        + flat(oval(-11, -206, 4) + oval(11, -206, 4), SUN)
    )
    horns = solid("M-12 -236L-46 -266L-22 -228ZM12 -236L46 -266L22 -228Z", SUN, LINE, by=(0, -3))
    base = solid("M-84 6V-20H84V6Q0 14 -84 6Z", "#8A7BA6", LINE, "#655880", (0, -6))
    return shadow(104, 19) + base + group(leg(-28) + leg(28) + other + arm + chest + horns + head, 0, -18)


def page_loose():
    """What keeps this city together, coming off."""
    return solid("M-40 -6L-34 -74L30 -66L42 -2Q20 -18 6 0Q-14 8 -40 -6Z", WHITE, L, TONE, (-4, -4)) + stroke(
        "M-22 -56L16 -52M-24 -42L18 -36M-26 -28L4 -24", 3.6
    )


def bang():
    """A road closed for dramatic reasons."""
    return (
        shadow(15, 6)
        + solid("M-12 -78Q0 -86 13 -80L8 -30Q1 -26 -6 -30Z", CORAL, L, by=(-4, 0))
        + solid(oval(1, -11, 10.5), CORAL, L, by=(-3, -3))
        + gleam("M-4 -70L-3 -52", 4.4)
    )


def note():
    """Pinned to the road with one dramatic flower."""
    rose = flat(oval(0, 0, 12), CORAL, L) + stroke("M-5 2Q-4 -6 3 -4Q6 2 0 4", 3.2)
    return (
        shadow(36, 11)
        + solid("M-32 0L-26 -46L30 -40L32 4Q0 8 -32 0Z", WHITE, L, TONE, (-4, -4))
        + stroke("M-26 -46L4 -18L30 -40", 3.6)
        + stroke("M2 -22Q14 -44 12 -66", 9)
        + stroke("M2 -22Q14 -44 12 -66", 3.6, LEAF)
        + group(rose, 12, -72)
    )


def unfinished(drawing):
    """The same before anybody came with ink and colours."""

    def paper(color):
        if color[0] == INK:
            return "#A9A5C0"
        light = sum(int(color[0][i : i + 2], 16) for i in (1, 3, 5)) / 765
        return f"#{round(218 + 37 * light):02X}" + f"{round(216 + 38 * light):02X}" + f"{round(228 + 27 * light):02X}"

    return re.sub("#[0-9A-F]{6}", paper, drawing)


def slices(seed, wide, high, count, thickest=38):
    """A picture that has slipped on its way to the reader: strips of it, anywhere."""
    chance, out = random.Random(seed), ""
    for _ in range(count):
        h, w = chance.randint(thickest // 6, thickest), chance.randint(wide // 5, wide * 4 // 5)
        x, y = chance.randint(0, wide - w), chance.randint(0, high - h)
        color = chance.choice((CYAN, BLOSSOM, WHITE, INK, CYAN, BLOSSOM))
        out += flat(box(x, y, w, h, 2), color)
    return out


SCENES = _scenes()
S = SCENES
TOWERS = {
    "Tower1": tower(
        2.6, 3.4, WHITE, TONE, ((S["eyes"], S["burst"]), (S["rush"], S["window"]), (S["noodles"], S["tone"]))
    ),
    "Tower2": tower(
        3.2,
        4.2,
        BLOSSOM,
        BLOSSOM_SHADE,
        ((S["hill"], S["eyes"]), (S["tone"], S["heart"]), (S["window"], S["rush"]), (S["drop"], S["noodles"])),
    ),
    "House": tower(2.5, 2.1, CYAN, CYAN_SHADE, ((S["noodles"], S["window"]),)),
}

LAND = Land(
    tones=("#F8F7FD", "#F0EEF8"),
    patch=("#FFC9DF", "#F3A3C4"),
    path=("#6A6088", "#4A4166"),
    rim="#C4BFD8",
    water=(CYAN, CYAN_SHADE),
    cliff=(WHITE, INK),
    grain=dots(8, 8, 34, 34, 14, 2.2, "#DFDCEC"),
    paving=stroke("M22 50H78", 5, "#8F85AE"),
    decals=bouquet(flower, BLOSSOM, WHITE)
    + [
        flat("M-14 0Q-4 -14 8 -4Q0 10 -14 0ZM6 12Q14 2 24 10Q16 20 6 12ZM-24 14Q-16 6 -8 14Q-16 20 -24 14Z", BLOSSOM),
        stroke("M-30 -8H4M-14 2H28M-30 12H-4", 4, "#CFCBE2"),
        flat("M0 -20L6 -8L20 -10L10 0L18 12L5 8L0 22L-5 8L-18 12L-10 0L-20 -10L-6 -8Z", "#FFEC9E"),
        stroke("M-20 -16H20V16H-20ZM0 -16L-6 16", 4, "#CFCBE2"),
    ],
    props={
        "Tree1": cherry(),
        "Tree2": pine(),
        "Tree3": lantern_pole(),
        "Bush": remark(),
        "Rock": surprise(),
        "Lamp": neon(),
        "LampGlow": glow(0, -136, 112, "#FF9FD0"),
        "Robot": robot(),
        **TOWERS,
        **{"Unfinished" + name: unfinished(drawing) for name, drawing in TOWERS.items()},
        **{f"Slices{i}": group(slices(i, 330, 460, 16), -165, -470) for i in (1, 2, 3, 4)},
        "Bang": bang(),
        "Note": note(),
        "Page": page_loose(),
        **barrier(),
        **wild_grass(("#A9F0F5", "#4FCBDB", "#2797AD")),
    },
)
