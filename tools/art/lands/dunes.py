"""Eraser Dunes: a desert of crumbs. Whatever stood here was a mistake, and somebody is still rubbing it out."""
from lands.land import *
from world_buildings import LINE, Block

ROSE, ROSE_SHADE, BLUE, BLUE_SHADE = "#FF9EB4", "#DD6685", "#7FB0F5", "#4E7FCB"
CACTUS, CACTUS_SHADE = "#5CCB9B", "#379B71"


def cactus():
    """Made of plasticine, hence the hugs."""
    body = (
        "M-20 4V-70Q-26 -66 -40 -70Q-62 -76 -62 -104V-132Q-60 -148 -46 -148Q-32 -148 -32 -132V-108Q-30 -98 -20"
        " -100V-196Q-18 -226 2 -226Q24 -226 24 -196V-134Q34 -132 34 -142V-164Q36 -180 50 -180Q64 -180 64 -164V-138Q62"
        " -104 24 -100V4Q0 10 -20 4Z"
    )
    marks = "M-6 -196V-170M8 -180V-150M-6 -130V-104M8 -92V-64M-6 -54V-28M-48 -126V-108M50 -158V-140"
    return (
        shadow(44, 12)
        + solid(body, CACTUS, L, CACTUS_SHADE, (-8, -4))
        + stroke(marks, 4, CACTUS_SHADE)
        + group(flower(ROSE, SUN), 2, -232, 1.8)
        + group(flower(SUN, CORAL), -47, -152, 1.2)
    )


def rubber_palm():
    """A pencil the other way up. The tree is the useful end."""
    top = "M-46 -186Q-48 -232 0 -234Q48 -232 46 -186Q44 -172 0 -172Q-44 -172 -46 -186Z"
    band = solid("M-26 -174H26V-138H-26Z", STEEL, L, by=(-7, 0), extra=stroke("M-30 -162H30M-30 -150H30", 4, "#9DB7C9"))
    return (
        shadow(34)
        + solid("M-22 -140H22V2Q0 9 -22 2Z", SUN, L, by=(-8, 0), extra=stroke("M-7 -140V8M8 -140V8", 3.4, SHADE[SUN]))
        + band
        + solid(top, ROSE, L, ROSE_SHADE, (-8, -8))
        + gleam("M-34 -196Q-32 -214 -16 -220")
    )


def half_gone():
    """Half of this tree was rubbed out. The other half is being brave about it."""
    left = (
        "M0 -236C-30 -236 -56 -214 -62 -186C-84 -172 -80 -138 -62 -128C-50 -104 -20 -100 0 -108L8 -130L-6 -150L8"
        " -176L-8 -200L4 -220Z"
    )
    gone = "M6 -236C36 -234 60 -212 64 -186C84 -172 80 -138 62 -128C50 -106 26 -102 8 -106"
    return (
        shadow(34)
        + pencil(112, WOOD)
        + solid(left, LEAF, L, by=(-7, -9))
        + gleam("M-50 -176Q-46 -200 -28 -210")
        + stroke(gone, 4.4, "#B98A92", ' stroke-dasharray="13 12"')
        + flat(oval(24, -112, 6, 4) + oval(40, -90, 5, 3.4) + oval(20, -70, 4, 3), WHITE, 3, "#D59AA8")
    )


def tumbler():
    """Rubber bands, going somewhere. They don't say where."""
    rings = (
        (0, 0, 34, 26, 12, CORAL),
        (0, 0, 28, 34, 40, TEAL),
        (0, 0, 36, 20, -40, SUN),
        (0, 0, 22, 33, -12, VIOLET),
        (0, 0, 34, 27, 70, PINK),
    )
    return shadow(38) + "".join(
        group(stroke(oval(x, y, a, b), 11) + stroke(oval(x, y, a, b), 4.6, c), 0, -34, turn=t)
        for x, y, a, b, t, c in rings
    )


def rubber():
    return eraser(ROSE, ROSE_SHADE, BLUE, BLUE_SHADE)


def lantern():
    """A bulb that had an idea and stayed on."""
    return (
        shadow(30)
        + stroke("M0 -4V-92", 15)
        + stroke("M0 -4V-92", 7, WOOD)
        + flat(oval(0, -5, 22, 8), WOOD, L)
        + solid("M-18 -112V-92H18V-112Z", STEEL, L, by=(-5, 0), extra=stroke("M-22 -102H22", 4, "#9DB7C9"))
        + solid("M-18 -112C-46 -136 -40 -184 0 -186C40 -184 46 -136 18 -112Z", "#FFF2A6", L, SUN, (-6, -7))
        + stroke("M-9 -114L-7 -140L0 -130L7 -140L9 -114", 4, CORAL)
    )


def comb():
    teeth = "".join(f"M{x} -26V0" for x in range(-40, 41, 13))
    across = stroke(teeth, 11) + stroke(teeth, 4.6, TEAL) + solid("M-48 -46H48V-24H-48Z", TEAL, L, by=(0, -6))
    return {"Fence": across, **board_away(TEAL)}


def pyramid():
    """Built of erasers, to last. It is half as high as when it was finished."""
    b = Block(5, 2.6, 0)
    out, levels = "", 5
    for i in range(levels):
        w = 5 - i * 0.92
        step = Block(w, 2.6 - i * 0.46, 0.5, 0, i * 0.23, i * 0.5)
        split = step.path((0.1, 0, 0), (0.22, 0, 0.5), (1.1, 0, 0.5), (1.1, 0, 0))
        out += step.roof("#FFC2CF", ROSE) + step.front(ROSE, ROSE_SHADE, flat(split, BLUE))
    door = Block(1.1, 0, 1).panel(-1, 1, 0, 0.9, NIGHT)
    x, y = b.at(0, 0.5, 2.6)
    crumbs = "".join(
        flat(oval(x + dx, y + dy, r, r * 0.7), "#FFE3E9", 4)
        for dx, dy, r in ((-20, 6, 9), (12, 2, 11), (34, 12, 7), (-4, -6, 7))
    )
    return out + door + crumbs


def sphinx():
    """It asks every traveller a riddle. The answer is always "eraser"."""
    paws = "".join(
        solid(f"M{x-24} 4V-22Q{x} -40 {x+24} -22V4Z", BLUE, LINE, BLUE_SHADE, (-5, -5))
        + stroke(f"M{x-7} -4V-14M{x+7} -4V-14", 4)
        for x in (-40, 40)
    )
    body = solid("M-66 2V-60Q-60 -112 0 -112Q60 -112 66 -60V2Z", BLUE, LINE, BLUE_SHADE, (-8, -9))
    hood = solid(
        "M-78 -96Q-76 -196 0 -200Q76 -196 78 -96L48 -84Q0 -100 -48 -84Z",
        SUN,
        LINE,
        by=(-7, -7),
        extra=stroke("M-62 -170L-58 -90M62 -170L58 -90M-46 -188L-44 -84M46 -188L44 -84", 8, CORAL),
    )
    face = solid(oval(0, -130, 44, 42), ROSE, LINE, ROSE_SHADE, (-6, -7)) + flat(
        oval(-15, -132, 5, 7) + oval(15, -132, 5, 7), INK
    )
    ears = "".join(solid(f"M{s*22} -190L{s*56} -226L{s*62} -176Z", SUN, LINE, by=(-3, -5)) for s in (-1, 1))
    mouth = stroke(
        "M-14 -114Q-7 -106 0 -114Q7 -106 14 -114M-44 -122L-62 -126M-44 -114L-62 -110M44 -122L62 -126M44 -114L62 -110", 4
    )
    return shadow(96, 18) + ears + body + paws + hood + face + mouth + flat("M-5 -122H5L0 -116Z", INK)


def house():
    """Only the ground floor was ever finished. The rest is a plan."""
    b = Block(2.4, 1.2, 1.5)
    h = b.h
    plan = b.path((-1, 0, h), (-1, 0, h + 0.9), (1, 0, h + 0.9), (1, 0, h))
    window = lambda u: b.path(
        (u - 0.18, 0, h + 0.3), (u - 0.18, 0, h + 0.7), (u + 0.18, 0, h + 0.7), (u + 0.18, 0, h + 0.3)
    )
    dashes = ' stroke-dasharray="13 12"'
    awning = solid(
        b.path((-1.06, 0, h), (-1.06, -0.14, h - 0.3), (1.06, -0.14, h - 0.3), (1.06, 0, h)),
        WHITE,
        LINE,
        by=(0, -5),
        extra="".join(
            flat(b.path((u, 0.1, h), (u, -0.2, h - 0.36), (u + 0.22, -0.2, h - 0.36), (u + 0.22, 0.1, h)), TEAL)
            for u in (-1, -0.56, -0.12, 0.32, 0.76)
        ),
    )
    return (
        b.roof("#FFE9D2", "#E9B98C")
        + b.front("#FFE0BE", "#E9B98C")
        + b.door(0, 0.2, 0.8)
        + b.window(-0.6, 0.18, 0.3, 0.74)
        + b.window(0.62, 0.18, 0.3, 0.74)
        + awning
        + stroke(plan + window(-0.5) + window(0.5), 5, "#B9747F", dashes)
    )


LAND = Land(
    tones=("#FFCFA6", "#FBC497"),
    patch=("#A5E3C2", "#78C9A0"),
    path=("#FFF0D6", "#E2B98C"),
    rim="#E79F70",
    water=("#5CD2DA", "#36A6B4"),
    cliff=("#F08C6E", "#C9644A"),
    paving=stroke("M8 22q12 -9 24 0t24 0M46 74q11 -8 22 0t22 0", 4, "#F0D5AE"),
    decals=bouquet(flower, ROSE, SUN)
    + [
        flat(oval(-16, 4, 7, 4) + oval(2, -6, 6, 4) + oval(16, 6, 8, 4) + oval(-2, 12, 4, 3), "#FFF1E4"),
        stroke("M-30 6q10 -12 20 0t20 0t20 0", 4.4, "#EDB083"),
        stroke("M-16 -12H14V14H-16ZM-16 -12L-1 -24L14 -12", 3.6, "#DE9D7C", ' stroke-dasharray="7 7"'),
        stroke("M-22 10L-8 -10M-14 12L2 -10M-4 13L12 -9M6 13L20 -7", 5, "#FFDFC2"),
    ],
    props={
        "Tree1": cactus(),
        "Tree2": rubber_palm(),
        "Tree3": half_gone(),
        "Bush": tumbler(),
        "Rock": rubber(),
        "Lamp": lantern(),
        "LampGlow": glow(0, -150, 100),
        "Pyramid": pyramid(),
        "Sphinx": sphinx(),
        "House": house(),
        **comb(),
        **wild_grass(("#FFB3C4", "#F07C98", "#C2506F"), BLADES),
    },
)
