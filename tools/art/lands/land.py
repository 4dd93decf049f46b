"""What a land is made of: the colours of its ground, what lies on it and what stands on it."""
import math
from dataclasses import dataclass, field

from base import *
from world_upright import L, gleam, pencil, shadow


@dataclass(frozen=True)
class Land:
    tones: tuple[str, str]  # the two ground colours that show the grid
    patch: tuple[str, str]  # a second kind of ground, and its edge
    path: tuple[str, str]  # and the shade below its upper edge
    rim: str  # the ground's own darker edge, round paths and water
    water: tuple[str, str]  # and its shade below the bank
    cliff: tuple[str, str]  # the front of raised ground, and its stripes
    grain: str = ""  # drawn on every cell of the ground, from 0, 0 to 100, 100
    paving: str = ""  # drawn on every cell of a path, from 0, 0 to 100, 100
    decals: list[str] = field(default_factory=list)  # eight things that lie about, round 0, 0
    props: dict[str, str] = field(default_factory=dict)  # things that stand about, by the end of their names


# --- things that several lands have ----------------------------------------------------------------------------------
def flower(color=CORAL, heart=SUN):
    petals = "".join(group(flat(oval(0, -7, 4.5, 6), color), turn=a) for a in range(0, 360, 72))
    return petals + flat(oval(0, 0, 4), heart)


def bouquet(bloom, a, b):
    """The first four decals: one, the other, and both together in two ways."""
    both = lambda c, d: group(bloom(c), -22, -12, 1.3) + group(bloom(d), 20, 10, 1.1) + group(bloom(c), 2, 26, 0.8)
    return [group(bloom(a), scale=1.6), group(bloom(b), scale=1.6), both(a, b), both(b, a)]


def star_shape(r, x=0, y=0):
    return star_path(x, y, r)


def sticker_star(color):
    return flat(star_shape(10), color, 5, color)


BLADES = (
    "M-30 4C-40 -14 -48 -28 -56 -36C-40 -36 -30 -28 -24 -18C-24 -36 -16 -52 -4 -62C2 -46 4 -32 4 -20"
    "C12 -36 24 -48 42 -52C36 -40 34 -28 33 -18C40 -26 50 -30 58 -30C48 -20 40 -8 32 4Q0 12 -30 4Z"
)
FOLDED = "M-32 4L-52 -34L-26 -16L-18 -56L2 -18L14 -62L28 -18L56 -42L36 4Z"
JELLY = (
    "M-34 4C-50 -8 -56 -30 -46 -36C-34 -40 -30 -26 -26 -20C-26 -40 -18 -60 -4 -58C8 -56 6 -34 6 -24"
    "C12 -40 22 -54 34 -48C44 -42 34 -26 32 -18C40 -30 54 -34 56 -24C58 -12 44 0 34 4Q0 12 -34 4Z"
)


def tuft(colors, blade=BLADES, fruit=""):
    """Tall grass, where wild Kibbos hide. Walkable, so it has no ink outline."""
    light, body, edge = colors
    return flat(blade, body, 5, edge) + group(flat(blade, light), -2, 1, 0.74) + fruit


def wild_grass(colors, blade=BLADES, fruit=""):
    """A cell of it: what stands behind whoever is in it, and what hides their feet."""
    one = tuft(colors, blade, fruit)
    return {
        "GrassBack": group(one, -24, 0) + group(one, 25, 2, "-1 1"),
        "GrassFront": group(one, 24, -1, ".86 .78") + group(one, -24, 2, "-.9 .8"),
    }


def ruler(color=SUN, shade=None, top=""):
    """A fence, exact to the millimetre: one cell across, and one that runs away from the viewer."""
    ticks = "".join(f"M{x} -43v{21 if i % 5 == 0 else 11}" for i, x in enumerate(range(-40, 41, 8)))
    across = solid("M-48 -46L48 -47L49 0L-48 1Z", color, L, shade, (0, -9)) + stroke(ticks, 3.2)
    ticks = "".join(f"M-12 {y}h{14 if i % 5 == 0 else 8}" for i, y in enumerate(range(-40, 41, 8)))
    return {"Fence": across + top, **board_away(color, shade, stroke(ticks, 3))}


def board_away(color, shade=None, marks=""):
    """A board on its edge that runs away from the viewer: its near end, and a cell of it from above."""
    edge = "M-12 -50H12V50H-12Z"
    return {
        "FenceSide": flat("M-12 -46H12V0H-12Z", shade or SHADE[color], L),
        "FenceTop": flat(edge, color) + clipped(edge, marks) + stroke(edge, L),
    }


def stakes(color=SUN, shade=None, marks=""):
    """What a fence of posts is from the side: a row of them, each on its own, so that the row may run anywhere."""
    one = (flat(oval(0, 0, 17, 5), INK, more=' opacity=".22"')
           + solid("M-12 -28Q0 -42 12 -28V0Q0 5 -12 0Z", color, L, shade, (-5, 0), marks))
    return group(one, 0, -24) + group(one, 0, 16)


def lamp(color=CORAL, shade=None, snow=""):
    """A desk lamp that bows to whoever passes."""
    arm = "M-10 -12L-26 -92L14 -146"
    return (
        shadow(34)
        + solid(oval(-8, -8, 30, 12), color, L, shade, (0, -6))
        + stroke(arm, 17)
        + stroke(arm, 8, STEEL)
        + flat(oval(-26, -92, 8), SUN, L)
        + flat(oval(40, -116, 20, 12), "#FFF6C9", L)
        + solid("M6 -160Q20 -176 34 -162L66 -126Q52 -100 12 -100Q-2 -124 6 -160Z", color, L, shade, (-6, -8))
        + flat("M12 -101Q50 -100 65 -126Q62 -92 40 -88Q20 -86 12 -101Z", "#FFF2A6", L)
        + gleam("M14 -146Q18 -156 26 -156", 5)
        + snow
    )


def glow(x=36, y=-96, r=92, color="#FFF2A6"):
    """The light of a lamp: laid over it at night."""
    return (
        f'<radialGradient id="glow"><stop offset="0" stop-color="{color}" stop-opacity=".75"/>'
        f'<stop offset=".4" stop-color="{color}" stop-opacity=".32"/>'
        f'<stop offset="1" stop-color="{color}" stop-opacity="0"/></radialGradient>'
        + flat(oval(x, y, r), "url(#glow)")
    )


def round_crown(color=LEAF, shade=None, marks=True):
    points = [
        (0, -232),
        (46, -214),
        (74, -172),
        (70, -128),
        (34, -104),
        (-14, -100),
        (-58, -112),
        (-76, -152),
        (-58, -200),
        (-34, -222),
    ]
    return (
        solid(curve(points), color, L, shade, (-8, -10))
        + gleam("M-50 -176Q-44 -196 -28 -206")
        + (stroke("M10 -150q8 8 16 0M-22 -134q8 8 16 0M24 -182q6 6 12 0", 4, shade or SHADE[color]) if marks else "")
    )


def pointed_crown(color="#3FBF8A", shade="#258A63", marks=True):
    points = [
        (4, -250),
        (34, -214),
        (54, -168),
        (68, -120),
        (26, -98),
        (-30, -100),
        (-66, -118),
        (-48, -168),
        (-26, -214),
    ]
    return (
        solid(curve(points), color, L, shade, (-8, -10))
        + gleam("M-40 -156Q-34 -180 -24 -196")
        + (stroke("M10 -150q8 8 16 0M-22 -134q8 8 16 0M8 -188q6 6 12 0", 4, shade) if marks else "")
    )


def shrub(color=LEAF, shade=None, berry=CORAL):
    points = [(-44, -6), (-50, -34), (-28, -52), (-4, -62), (24, -54), (48, -36), (46, -6), (0, 2)]
    berries = "".join(flat(oval(x, y, 6), berry, 3) for x, y in ((-18, -30), (10, -38), (24, -18))) if berry else ""
    return shadow(44) + solid(curve(points), color, L, shade, (-6, -9)) + berries


def eraser(a="#FF9EC4", a_shade="#DB6497", b="#7FA8F5", b_shade="#4E77C9"):
    """What others call a rock."""
    band = flat("M-50 -60H-8V10H-50Z", a) + flat("M-50 -8H-8V10H-50Z", a_shade)
    return shadow(46) + solid(
        "M-46 -44L34 -50Q44 -50 44 -40V-8Q44 2 34 2L-40 4Q-48 4 -48 -4V-34Q-48 -42 -46 -44Z",
        b,
        L,
        b_shade,
        (-6, -10),
        band,
    )
