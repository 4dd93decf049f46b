"""Everybody one can meet, and what they wear. Most of it comes from kitchens, desks and dressing-up boxes."""


def piece(kind, /, **options): return {"is": kind, **options}


# Builds: pick one, change what makes somebody special.
CHILD = dict(legs=38, w=60, h=58, head=90, thick=18, form={"taper": -.26, "boxy": 2.4})
ADULT = dict(legs=62, w=56, h=72, head=74, thick=16, form={"taper": -.16, "boxy": 2.6})
TALL = dict(legs=84, w=52, h=84, head=62, thick=15, neck=1.0, form={"taper": -.16, "boxy": 2.6})
BROAD = dict(legs=56, w=92, h=78, head=72, thick=26, hand=26, neck=.85, form={"taper": .2, "boxy": 2.6})
ROUND = dict(legs=30, w=84, h=70, head=78, thick=18, form={"taper": -.2, "boxy": 2.3})
SIZES = {id(CHILD): 1.3, id(ADULT): 1.2, id(TALL): 1.1, id(BROAD): 1.08, id(ROUND): 1.22}

# Poses for portraits: where the hands are, seen from the shoulders. The first hand is the one at the outside.
WAVE = [[-80, 46, 14], [26, -46, 34]]
READY = [[-30, -50, 24], [26, -46, 34]]
HIPS = [[-34, -50, 26], [34, -50, 26]]
CHEER = [[-80, 46, 14], [80, 46, 14]]
HOLD = [[-56, 0, 34], [26, -52, 24]]
POINT = [[-66, 12, 40], [30, -46, 24]]
CALM = [[-24, -62, 10], [24, -62, 10]]
FRONT = [[22, -44, 62], [-22, -44, 62]]          # only for what both hands hold
CHEEKS = [[-2, 30, 44], [2, 30, 44]]

ROSE, PEACH, SAND, HONEY, TAN, BROWN, DARK = "#FFD3BC", "#F6C09A", "#EBB183", "#D99763", "#C07D4E", "#96593A", "#6E3F2E"
SUN, CORAL, TEAL, VIOLET, LEAF, CREAM, WHITE, INK = ("#FFC93C", "#FF6B57", "#1FB6A6", "#7B5CD6", "#6BCB4F", "#FFF4DC",
                                                     "#FFFFFF", "#2B1B3D")
PINK, SKY, STEEL, WOOD, PLUM, NAVY, LILAC, KRAFT = ("#FF9EC4", "#6FB8F0", "#D5E6EE", "#B9693A", "#5B3A9E", "#3C3A80",
                                                    "#CDBFF5", "#D9A366")
GREY, DUSK, MINT, RED, BLUE, OLIVE, SILVER, MAUVE = ("#8E93AE", "#4A3A68", "#9BE8CF", "#D9463A", "#4C7BE0", "#8FA04A",
                                                     "#E4DCF5", "#B08CF0")
BLACK, BLOND, GINGER, CHESTNUT = "#43386B", "#F0B848", "#E0703A", "#7A3B32"


def face(eyes="round", mouth="smile", iris=TEAL, **more):
    return {"eyes": eyes, "size": .24, "gap": 22, "high": -.08, "iris": iris, "mouth": mouth, "wide": .17, "low": -.48,
            "blush": "#FF8A6B", **more}


PEOPLE = {}
BUSY = {"held", "frame", "pane", "horn", "backpack", "rope", "binoculars"}     # what keeps hands from talking


def person(name, build, hands, skin, hair, cloth, trousers, shoe, looks, above=(), below=(), parts=(), colors={},
           size=1, **plan):
    """above, below: coats painted on head and body; parts: what they put on."""
    if NOSE in parts: looks = {**looks, "high": max(looks["high"], .06)}
    if plan.get("cover"): looks["blush"] = None                 # the hood paints its own
    headband = next((coat["at"][0] for coat in above if coat["is"] == "bands"),
                    next((part.get("u", .5) + .12 for part in parts if part["is"] == "goggles"), None))
    if headband:                                                # the fringe ends below it, or tufts peep out like brows
        above = [{**coat, "front": headband - .1, "tufts": False} if coat["is"] == "hair" else coat for coat in above]
    plan["free"] = not plan.get("carry") and not BUSY & {part["is"] for part in parts}
    PEOPLE[name] = {
        "name": name, "size": SIZES[id(build)] * size, "face": looks, "coats": list(above), "coats2": list(below),
        "parts": list(parts),
        "plan": piece("person", **{**build, "hands": hands, **plan}),
        "colors": {"skin": skin, "hair": hair, "cloth": cloth, "trousers": trousers, "shoe": shoe, "trim": CORAL,
                   **colors}}


def tufts(shape, sizes, wide=.9):
    """Hair that stands up."""
    return piece("crest", shape=shape, sizes=sizes, color="hair", first=42, last=-46, wide=wide, fan=.3, behind=True)


HOOD = piece("hood")
SPIKES = tufts("spike", (.5, .7, .8, .7, .5), 1.6)
HAIR = piece("hair", front=.62, side=.05)
SHORT = piece("hair", front=.72, side=.2)
NEAT = piece("hair", front=.66, side=.1, tufts=False)
BOB = piece("locks", long=.3, wide=1.14, high=.9)
LONG = piece("locks", long=.75, wide=1.12, high=1.2)
CURLS = piece("locks", long=-.15, wide=1.3, high=1.12, ruffle=11)
BUN = piece("lump", at=(180, 1.02, .2), size=(.46, .4, .46), color="hair", order=-1)
PIGEON = [piece("bit", at=(.12, 1.14, 0), size=(.36, .2, .24), color=GREY),
          piece("bit", at=(-.2, 1.42, 0), size=(.17, .17, .17), color=GREY, order=2.1),
          piece("bit", at=(-.42, 1.4, 0), size=(.12, .05, .06), color=SUN, order=2),
          piece("bit", at=(-.25, 1.46, .15), size=(.04, .04, .04), color=INK, order=2.2)]
BUTTONS, SHIRT, APRON = piece("buttons"), piece("shirt", color=CREAM), piece("apron")
NOSE = piece("lump", at=(0, -.12, 1.06), size=(.17, .145, .17), color="#F08E78")
ZORV = [NOSE, piece("mustache", u=-.36, w=.4, h=.15)]                          # the family face


def held(item, hand=0, turn=0, size=1, always=False):
    return piece("held", item=item, hand=hand, turn=turn, size=size, always=always)


def sign(shape, size=.34, u=.05, color=SUN, az=0, line=.9):
    return piece("emblem", shape=shape, size=size, u=u, color=color, az=az, line=line)


def band(color):
    """Around the hair."""
    return piece("bands", at=[.66], thick=.2, color=color)


def peak(color):
    """What shades the eyes."""
    return piece("lump", at=(0, .46, .95), size=(.64, .13, .36), color=color, form={"boxy": 2.4}, order=1.2)


def cap(color, trim=None):
    """A flat cap, its peak to the front."""
    return [piece("lump", at=(0, .74, 0), size=(.96, .36, .94), color=color, form={"boxy": 2.6},
                  coats=[piece("bands", at=[.2], thick=.42, color=trim)] if trim else ()), peak(color)]


# ---------------------------------------------------------------- whom one can be
person("AvatarZorvDefault", CHILD, READY, HONEY, CHESTNUT, SUN, VIOLET, CORAL, face(mouth="grin"), [HOOD], [BUTTONS],
       [piece("bumps", droop=.12), piece("satchel")], {"bag": WOOD}, cover="cloth")
person("AvatarMurkvaneZorv", CHILD, READY, ROSE, BLACK, "#6A4FB8", "#4B3A78", CORAL,
       face("sleepy", "fang", iris=CORAL, blush=None),
       [piece("hair", front=.5, side=.1, tufts=False, ear=False)], [piece("shirt", color=WHITE), piece("tie", long=.4)],
       [piece("cape", color=PLUM, lining=CORAL, wide=1.5),
        piece("ears", shape="cat", size=.46, wide=.42, az=88, u=-.05, lean=1.2),
        piece("scarf", color=CORAL, tall=.14)])
person("AvatarScaldrin", CHILD, READY, SAND, "#3C2463", LEAF, "#43A03A", CORAL, face("fierce", "fang", iris=SUN),
       [HOOD],
       [piece("belly", color=CREAM)],
       [piece("crest", shape="spike", sizes=(.44, .56, .56, .5, .4), color=CORAL, first=34, last=-90, wide=1.1),
        piece("bumps", size=.24, az=34, u=.82, look="round", iris=CORAL),
        piece("tail", long=1.5, thick=.34, lift=.3, curl=.3, u=-.4, color="cloth", tip="spike", size=.5,
              tip_color=CORAL),
        piece("crest", on="body", shape="spike", sizes=(.4, .36), color=CORAL, first=-70, last=-94, wide=1.1)],
        cover="cloth")
person("AvatarBrenviTheDestroyer", CHILD, HOLD, TAN, "#B0502E", KRAFT, NAVY, STEEL, face("fierce", "grin", iris=SKY),
       [piece("hood", w=.7, h=.6)],
       [piece("bands", at=[.1], thick=.12, color=CORAL), sign("star", .4, -.3)],
       [piece("crest", shape="pleat", sizes=(.5, .62, .66, .62, .5), color=CORAL, first=40, last=-40, wide=.9),
        held("ruler", turn=-18)],
       {"sleeve": CORAL}, cover=KRAFT, skull={"boxy": 4}, form={"boxy": 6, "taper": 0})
person("AvatarDrThistlewane", CHILD, HOLD, PEACH, MAUVE, WHITE, TEAL, DUSK, face("wide", "grin", iris=LEAF), [HAIR],
       [piece("buttons", color=TEAL)],
       [SPIKES, piece("goggles", u=.34, color=DUSK),
        held("flask", turn=-10)], {"beak": SUN})
person("AvatarMrWobblekin", CHILD, CHEER, ROSE, CORAL, SKY, SUN, CORAL, face("joy", "grin"),
       [piece("hair", front=.75, side=.2)],
       [piece("spots", at=[[-30, .3, .16], [24, .1, .18], [-10, -.45, .16], [60, -.3, .15], [150, .2, .18],
                           [200, -.3, .2]], color=SUN)],
       [piece("locks", wide=1.28, long=.02, high=.6, ruffle=9),
        piece("lump", at=(0, -.18, 1.02), size=(.17, .16, .17), color=CORAL),
        piece("cone", color=VIOLET, stripes=SUN, bobble=CORAL, r=.5, tall=1),
        piece("scarf", color=WHITE, ruffle=11, size=1.0, tall=.24)])
person("AvatarGoalie", CHILD, CHEER, TAN, BLACK, LEAF, WHITE, DUSK, face(mouth="grin", iris=CORAL), [HAIR, band(WHITE)],
       [sign("one", .5, .05, WHITE)],
       [BUN], {"glove": CORAL}, hand=32)
person("AvatarCaptainCrayon", CHILD, HOLD, PEACH, GINGER, CORAL, NAVY, WOOD, face(mouth="smirk", iris=TEAL), [HAIR],
       [piece("bands", at=[.75, .25, -.25], thick=.24, color=WHITE), piece("belt", u=-.5, color=DUSK)],
       [BOB, piece("patch"), piece("mustache", w=.4, h=.14, u=-.34, color=VIOLET), held("pencil", turn=-20),
        piece("fold", color=WHITE, u=.5, corner=4, creases=[(4, 5)],
              pts=[[-1.25, 0, 0], [1.25, 0, 0], [0, -.12, .85], [0, -.12, -.85], [0, 1.0, .05], [0, -.1, .85]])])
person("AvatarRocketRita", CHILD, READY, BROWN, "#C2456A", WHITE, WHITE, STEEL, face(mouth="grin", iris=SUN), [HAIR],
       [piece("belt", u=-.3, color=CORAL), sign("star", .3, .32, CORAL)],
       [piece("lump", at=(-78, .62, .9), size=(.3, .3, .3), color="hair"),
        piece("lump", at=(78, .62, .9), size=(.3, .3, .3), color="hair"), piece("bubble"),
        piece("backpack", color=STEEL, flap=CORAL)], {"glove": STEEL})
person("AvatarLibrarian", CHILD, [[-82, 52, 20], [26, -46, 34]], ROSE, "#8A3F5C", TEAL, "#5B4A88", WOOD,
       face("round", "flat", iris="#8A3F5C"), [NEAT],
       [SHIRT, BUTTONS], [BUN, piece("pins", at=[[-60, .3]], long=.7), piece("glasses", r=.36, color=SUN),
                          held("book", hand=1, size=.8)])
person("AvatarThePresident", CHILD, READY, BROWN, "#4A2E3A", NAVY, "#2F2D66", WOOD, face("round", "smirk", iris=SUN),
       [NEAT],
       [piece("shirt", color=WHITE, w=.34), piece("tie")],
       [piece("hat", wide=1.1, tall=.62, r=.66, color=NAVY, band=CORAL, u=.66),
        piece("mustache", u=-.34, w=.36, h=.13, color="#2B1B3D")])
person("AvatarLunchChef", CHILD, HOLD, SAND, CHESTNUT, WHITE, "#5B86D8", CORAL, face("joy", "grin"), [SHORT],
       [piece("apron", color=CREAM),
        piece("spots", at=[[-20, -.2, .12], [16, -.5, .14], [4, .1, .08]], color=CORAL)],
       [piece("lump", at=(0, 1.3, 0), size=(.92, .5, .88), color=WHITE, form={"ruffle": 7}),
        piece("lump", at=(0, .82, 0), size=(.7, .26, .7), color=WHITE, form={"boxy": 5}, order=1.1),
        held("ladle", turn=-14), piece("scarf", color=CORAL, tall=.14)])
person("AvatarRockStar", CHILD, HOLD, HONEY, VIOLET, "#4B3A78", "#4B3A78", SUN, face(mouth="grin"), [SHORT],
       [sign("bolt", .55, 0)],
       [piece("lump", at=(0, .9, 1), size=(.66, .42, .5), color="hair"),
        piece("glasses", r=.42, shape="star", color=SUN, lens=CORAL), held("racket", turn=-20)])
person("AvatarHallMonitor", CHILD, [[-74, 20, 36], [30, -46, 24]], DARK, BLACK, SKY, NAVY, WHITE,
       face("fierce", "flat", iris=SKY), [NEAT],
       [piece("sash", color=VIOLET, wide=5), sign("wax", .18, .05, SUN, 24)],
       [CURLS, piece("lump", at=(0, .62, 0), size=(.86, .12, .9), color=VIOLET, form={"boxy": 3}), held("whistle")])
person("AvatarWizard", CHILD, HOLD, PEACH, SILVER, BLUE, "#31509E", SUN, face("wide", "smile", iris=VIOLET), [SHORT],
       [sign("star", .2, .2, SUN, -30), sign("cross", .18, -.3, SUN, 20), sign("star", .18, -.5, SUN, -34)],
       [piece("cone", color=BLUE, r=.68, tall=1.15, brim=1.2, stripes=SUN, lean=.3), piece("beard", w=.5, h=.42),
        held("compasses", turn=-14)], legs=22, h=70)
person("AvatarZorvSashAndCape", CHILD, CHEER, HONEY, CHESTNUT, CREAM, PLUM, SUN, face(mouth="grin"), [HAIR],
       [piece("sash", color=SUN, wide=4.4)],
       [piece("crown"), piece("cape", color=CORAL), piece("scarf", color=CORAL, tall=.16)])

# ---------------------------------------------------------------- trainers of the worlds
person("TrainerLateLarry", CHILD, POINT, PEACH, GINGER, SKY, NAVY, CORAL, face("wide", None, iris=LEAF), [HAIR],
       [SHIRT],
       [tufts("spike", (.34, .5, .44, .36), 1.5), piece("toast"),
        piece("backpack", color=CORAL, flap=SUN)], {"shoe2": WHITE})
person("TrainerCopyKat", CHILD, HIPS, ROSE, BLACK, SUN, VIOLET, CORAL, face("round", "cat", iris=LEAF), [NEAT],
       [BUTTONS],
       [BOB, piece("ears", shape="cat", size=.46, wide=.55, az=50, u=.78, lean=.2, color=BLACK), piece("satchel")],
       {"bag": WOOD})
person("TrainerGlueGus", CHILD, CHEER, HONEY, "#C98B3A", WHITE, OLIVE, DUSK, face("wide", "wobble", iris=SKY), [HAIR],
       [sign("box", .3, .1, SUN, -16), sign("leaf", .26, -.4, LEAF, 34), sign("star", .2, .25, CORAL, 26),
        sign("box", .18, -.5, SKY, -14)],
       [piece("sticker", az=50, u=.5, draw=[["box", 0, 0, .2, .17, SUN, .8]]),
        piece("lump", at=(-30, 1.05, 0), size=(.3, .12, .2), color=LEAF), held("ruler", hand=1, size=.7, turn=60)])
person("TrainerTubaTom", CHILD, FRONT, SAND, CHESTNUT, RED, NAVY, DUSK, face("wide", None, iris=RED), [SHORT], [],
       [*cap(RED, SUN), piece("horn")], carry=True)
person("TrainerNapNadia", CHILD, [[-24, -52, 30], [26, -46, 34]], TAN, "#5A2E4A", LILAC, LILAC, PINK,
       face("calm", "o", iris=VIOLET), [NEAT],
       [piece("spots", at=[[-36, .3, .1], [0, 0, .1], [34, .3, .1], [-30, -.4, .1], [28, -.4, .1], [180, .2, .12],
                           [150, -.3, .12], [210, -.3, .12]], color=WHITE)],
       [BOB, piece("lump", at=(0, .5, .9), size=(.66, .17, .2), color=PINK, order=1.3),
        held("pillow", hand=1, size=.9)])
person("TrainerSciencePip", CHILD, HOLD, BROWN, BLACK, WHITE, LEAF, CORAL, face("wide", "wobble", iris=LEAF), [SHORT],
       [piece("buttons", color=LEAF)],
       [CURLS, piece("glasses", r=.38, color=LEAF, lens=None), held("flask", turn=-10)], {"glove": LEAF})
for side, cloth, name in ((-1, CORAL, "TrainerTwinIda"), (1, BLUE, "TrainerTwinAda")):
    person(name, CHILD, [[-62, 8, 30], [30, -46, 24]] if side < 0 else [[-30, -46, 24], [62, 8, 30]], ROSE, BLOND,
           WHITE, cloth, SUN, face(iris=cloth), [NEAT],
           [piece("straps", color=SUN, top=cloth)], [piece("pigtails", long=1.0, band=cloth, only=side)])
person("TrainerCaretakerJoop", TALL, [[-50, 0, 34], [26, -52, 24]], SAND, "#8A5A3A", "#5B7FA8", "#3F5C80", WOOD,
       face("sleepy", None, iris=SKY, blush=None), [SHORT],
       [piece("buttons", color=SUN)], [*cap("#3F5C80"), piece("mustache", w=.62, h=.3, u=-.42),
                                       held("broom", always=True), held("keys", hand=1)], carry=True)
person("TrainerBusDriverBea", ROUND, FRONT, SAND, GINGER, "#2F8F8A", NAVY, DUSK, face("round", "smirk"), [NEAT],
       [SHIRT, piece("tie", color=SUN)],
       [BOB, *cap(NAVY, SUN), piece("glasses", r=.34, lens=DUSK), held("wheel", size=1.1)])
person("TrainerExchangeEnzo", ADULT, POINT, SAND, "#5A3A2E", "#E8D5B0", "#8A4B2D", WOOD,
       face("sleepy", "smirk", iris=OLIVE, blush=None), [piece("hair", front=.7, side=.0)],
       [BUTTONS], [piece("lump", at=(0, .9, 1), size=(.7, .3, .5), color="hair"),
                   piece("scarf", color=CORAL, size=.9, tall=.26, boxy=2.2), held("suitcase")])
person("TrainerDramaDelia", ADULT, [[-30, 108, 40], [26, -46, 34]], ROSE, "#8A2350", "#8A2350", "#5A1640", SUN,
       face("calm", "o", iris=PLUM, brow=-.35), [HAIR],
       [piece("belt", color=SUN)], [LONG, piece("cape", color=RED, wide=1.5), piece("scarf", color=SUN, tall=.14),
                                    held("skull", hand=1, size=.9)])
person("TrainerSockSven", CHILD, WAVE, PEACH, BLOND, OLIVE, "#6A7A38", CORAL, face("round", "grin", iris=SKY), [SHORT],
       [piece("bands", at=[.2], thick=.3, color=CREAM)],
       [piece("pigtails", only=1, thick=.2, long=.8, color=CORAL, band=WHITE),
        piece("locks", long=-.1, high=.8, wide=1.08)],
       {"glove": SKY, "glove2": PINK, "shoe2": VIOLET}, hand=25)
person("TrainerMathsMax", ADULT, [[-60, -14, 34], [26, -52, 24]], BROWN, "#4A2E3A", "#7FB2E8", "#4B5A88", WOOD,
       face("round", "flat", iris=SUN), [NEAT], [SHIRT, piece("tie", color=LEAF, long=1.2)],
       [piece("glasses", shape="box", r=.32, color=CORAL), held("abacus")], skull={"boxy": 2.9})
person("TrainerPhotoPia", CHILD, [[-40, 30, 44], [40, 30, 44]], HONEY, BLOND, PINK, "#C85A8A", WHITE,
       face("round", "grin", iris=SKY, wide=.26), [piece("hair", front=.6, side=.0, tufts=False)],
       [piece("buttons", color=WHITE)],
       [BOB, piece("ears", shape="petal", size=.34, wide=.7, az=30, u=.95, lean=.9, color=CORAL), piece("frame")])
person("TrainerDinnerCarla", BROAD, HOLD, ROSE, CHESTNUT, MINT, "#4A9A86", WHITE, face("fierce", "smirk", iris=LEAF),
       [piece("hair", front=.56, side=.05, tufts=False), piece("net")],
       [piece("apron", color=WHITE), sign("oval", .05, .7, LEAF, 40)], [held("ladle", size=1.2, turn=-12)],
       {"apron": WHITE})
person("TrainerPoetPaul", TALL, HOLD, ROSE, "#4A3A68", "#43386B", "#5A5470", DUSK,
       face("sad", "grump", iris=SKY, blush=None), [piece("hair", front=.42, side=-.1)], [],
       [LONG, piece("scarf", color="#43386B", size=.72, tall=.28), held("quill", turn=-12),
        held("notepad", hand=1, size=1.2)])
person("TrainerSubSusan", ADULT, HOLD, TAN, GINGER, "#E8B04A", "#8A5A88", CORAL, face("wide", "wobble", iris=TEAL),
       [HAIR], [SHIRT, sign("box", .17, .2, WHITE, 30), BUTTONS],
       [piece("locks", long=.2, wide=1.24, high=.9, ruffle=9), held("cup", size=1.2)])
person("TrainerCollectorKo", ADULT, HIPS, SAND, SILVER, OLIVE, "#6A5A48", WOOD, face("round", "smile", iris=WOOD),
       [SHORT],
       [SHIRT, *[sign("box", .15, u, "#B7C46A", az) for u in (.35, -.05, -.45) for az in (-48, 48, -24, 24)]],
       [piece("monocle"), piece("mustache", w=.34, h=.12),
        piece("hat", wide=1.2, tall=.34, r=.74, color=OLIVE, band=WOOD, form={"boxy": 2.6})])
person("TrainerScoutSkip", CHILD, HOLD, TAN, CHESTNUT, KRAFT, "#7A8A3A", WOOD, face(mouth="grin", iris=LEAF), [SHORT],
       [piece("sash", color=LEAF, wide=5), sign("star", .12, .3, SUN, -22), sign("wax", .1, -.1, CORAL, 6)],
       [piece("hat", wide=1.36, tall=.4, r=.7, color="#B08A4A", band=CORAL, form={"boxy": 2.6}),
        piece("scarf", color=CORAL, tall=.18), held("compass")])
person("TrainerPostiePolly", CHILD, HOLD, TAN, CHESTNUT, "#3F78C8", NAVY, WOOD, face("joy", "grin"), [HAIR],
       [BUTTONS], [piece("pigtails", long=.6, band=SUN), *cap("#3F78C8", SUN), piece("satchel"), held("letter")],
       {"bag": CORAL})
person("TrainerLemonLola", CHILD, HOLD, BROWN, BLACK, "#FFE45C", LEAF, WHITE, face("wide", "grin", iris=LEAF), [HAIR],
       [piece("apron", color=WHITE), sign("oval", .2, -.3, "#FFE45C")],
       [CURLS, piece("lump", at=(0, .92, 0), size=(.74, .46, .7), color="#FFE45C", form={"taper": .2}),
        piece("lump", at=(0, 1.44, 0), size=(.13, .17, .13), color="#FFE45C", order=.9),
        piece("bit", at=(.2, 1.5, 0), size=(.24, .1, .12), color=LEAF), held("cup", size=1.3)], size=.96)
person("TrainerUmbrellaUlf", CHILD, [[-76, 6, 30], [26, -46, 34]], ROSE, GINGER, "#4FA8DC",
       NAVY, SUN, face("sad", "flat", iris=SKY), [HOOD], [piece("buttons", color=SUN)],
       [held("umbrella", size=.9, turn=-8, always=True)], cover="#4FA8DC", carry=True)
person("TrainerDetectiveDot", CHILD, HOLD, ROSE, "#4A2E3A", "#5FA39A", "#6A5A48", WOOD,
       face("fierce", "smirk", iris=LEAF), [NEAT], [piece("belt", color=WOOD), sign("box", .13, .15, CREAM, 25)],
       [BOB, piece("lump", at=(0, .8, 0), size=(.98, .42, .96), color="#B98A4A", form={"boxy": 2.4},
                   coats=[piece("bands", at=[.1, -.4], thick=.12, color="#8A5A34")]),
        piece("lump", at=(0, .5, .95), size=(.6, .09, .34), color="#8A5A34", form={"boxy": 2.4}, order=1.2),
        piece("bit", at=(0, 1.14, 0), size=(.12, .1, .12), color=CORAL), held("magnifier")])
person("TrainerWinterWim", ROUND, CALM, PEACH, BLOND, "#5FA8E0", "#3C68A0", CORAL,
       face("wide", None, iris=TEAL, high=.1), [HAIR], [piece("bands", at=[.5, -.1, -.7], thick=.22, color=WHITE)],
       [piece("scarf", color=CORAL, size=1.12, tall=.28, u=.56, order=8, boxy=4),
        piece("scarf", color=SUN, size=1.06, tall=.26, u=.8, order=9, boxy=4),
        piece("scarf", color=LEAF, size=.98, tall=.24, u=1.02, order=10, boxy=4),
        piece("lump", at=(0, .82, 0), size=(.96, .42, .94), color=CORAL, form={"boxy": 2.5},
              coats=[piece("bands", at=[-.2], thick=.5, color=WHITE)]),
        piece("lump", at=(0, 1.34, 0), size=(.26, .26, .26), color=WHITE, form={"ruffle": 8})], {"glove": CORAL})
person("TrainerGhostGreta", CHILD, [[-62, 40, 30], [62, 40, 30]], PEACH, GINGER, "#CFE6FF", CORAL, SUN,
       face("wide", "o", iris=VIOLET),
       [piece("spots", at=[[-60, .5, .09], [0, .8, .09], [64, .3, .09], [120, .6, .1], [180, .1, .1], [230, .5, .1]],
              color=PINK), piece("hood", w=.7, h=.6)],
       [piece("spots", at=[[-34, .2, .13], [10, -.2, .13], [-24, -.7, .13], [40, -.6, .13], [60, .3, .13],
                           [150, .1, .14], [205, -.4, .14]], color=PINK)], [], {"glove": "#CFE6FF"},
       cover="#CFE6FF", legs=20, h=72, form={"taper": -.34, "boxy": 2.4})
person("TrainerBalloonBo", CHILD, HOLD, DARK, BLACK, CORAL, "#3C68A0", SUN, face("joy", "grin"), [SHORT],
       [piece("spots", at=[[-34, .3, .13], [0, 0, .13], [34, .3, .13], [-30, -.5, .13], [30, -.5, .13],
                           [160, .2, .15], [205, -.3, .15]], color=WHITE)],
       [CURLS, piece("cone", color=TEAL, stripes=SUN, bobble=SUN, r=.4, tall=.7), held("balloons", size=.85)], size=.96)
person("TrainerBeekeeperBram", ADULT, HOLD, SAND, CHESTNUT, CREAM, "#E8D5B0", WOOD, face("sleepy", "smile", iris=OLIVE),
       [SHORT], [piece("bands", at=[.5, 0, -.5], thick=.24, color=SUN)],
       [piece("beard", w=.56, h=.4), piece("hat", wide=1.5, tall=.42, r=.7, color="#F0D08A", band=DUSK),
        *[piece("bit", at=at, size=(.19, .15, .15), color=SUN, order=3)
          for at in ((-.95, 1.25, .3), (.9, 1.35, .1), (1.35, .8, .3))],
        *[piece("bit", at=at, size=(.14, .15, .06), color=WHITE, order=2.9)
          for at in ((-.87, 1.45, .3), (.98, 1.55, .1), (1.43, 1.0, .3))], held("honey", size=1.1)])
person("TrainerGrandpaGerrit", ADULT, [[-50, -14, 34], [26, -52, 24]], ROSE, SILVER, "#6FA06A", "#8A6A48", CORAL,
       face("joy", None), [piece("hair", front=.98, side=.1)],
       [SHIRT, piece("buttons", color=WOOD), sign("box", .16, -.5, "#4F8050", 34)],
       [piece("mustache", w=.62, h=.22, u=-.34), piece("glasses", r=.3, color=SUN),
        *cap("#8A6A48", "#6A4A30"), held("cane", always=True)], carry=True)
person("TrainerChessChloe", CHILD, HOLD, ROSE, SILVER, WHITE, BLACK, BLACK,
       face("calm", "smirk", iris=VIOLET, brow=-.1), [NEAT],
       [sign("box", .17, u, BLACK, az, 0)
        for u, row in ((.5, (-40, 0, 40)), (.14, (-20, 20)), (-.22, (-40, 0, 40)), (-.58, (-20, 20))) for az in row],
       [BOB, piece("crown", color=WHITE, jewel=BLACK), held("pawn", size=1.1)])
person("TrainerDentistDina", ADULT, HOLD, BROWN, "#4A2E3A", "#BFF1EA", TEAL, WHITE, face("joy", "grin", wide=.26),
       [NEAT, band(TEAL)], [BUTTONS, sign("heart", .2, .2, WHITE, 27)],
       [BUN, piece("lump", at=(0, .66, .98), size=(.24, .24, .1), color=STEEL, order=3),
        held("toothbrush", size=1.2, turn=-12)],
       {"glove": WHITE})
person("TrainerSkaterSef", CHILD, CHEER, SAND, VIOLET, "#FF7FA8", "#3C3A80", SUN, face("wide", "grin", iris=TEAL),
       [HAIR], [sign("bolt", .46, 0)],
       [piece("locks", long=.1, wide=1.12, high=.8, ruffle=9),
        piece("lump", at=(0, .68, 0), size=(1.1, .66, 1.08), color=TEAL, form={"boxy": 2.3, "taper": -.1},
              coats=[piece("spots", at=[[-40, .5, .1], [0, .56, .1], [40, .5, .1], [130, .5, .1], [180, .5, .1],
                                        [230, .5, .1]], color=DUSK)]),
        piece("lump", at=(0, .52, .08), size=(1.1, .1, 1.1), color=SUN, order=1.2)], {"glove": TEAL})
person("TrainerMagicMilo", CHILD, HOLD, PEACH, BLACK, "#4B3A78", "#3C2463", DUSK, face("wide", None, iris=VIOLET),
       [NEAT], [piece("shirt", color=WHITE, w=.34), sign("tie", .24, .55, CORAL)],
       [piece("mustache", w=.42, h=.14, u=-.34), piece("cape", color=CORAL, wide=1.5),
        piece("hat", wide=1.06, tall=.4, r=.62, color="#4B3A78", band=CORAL),
        *[piece("bit", at=(x, 1.72, 0), size=(.13, .3, .1), color=WHITE, order=.5) for x in (-.17, .17)],
        held("wand")], size=.93)
person("TrainerPlumberPam", BROAD, HOLD, HONEY, GINGER, SUN, BLUE, WOOD, face("round", "smirk", iris=BLUE), [HAIR],
       [piece("straps", color=CORAL, top=BLUE)],
       [piece("pigtails", long=.5, band=CORAL), *cap(BLUE, CORAL), held("plunger", size=1.1)], {"glove": CORAL}, w=80)
person("TrainerCowgirlCas", CHILD, [[-92, -14, 30], [30, -46, 24]], TAN, BLOND, RED, "#5B86D8", WOOD,
       face("fierce", "smirk", iris=SKY), [HAIR], [piece("belt", u=-.5, color=WOOD), sign("star", .22, .1, SUN, 30)],
       [piece("pigtails", long=.8, band=RED), piece("scarf", color=SUN, tall=.2),
        piece("hat", wide=1.5, tall=.44, r=.68, color="#A86A3A", band=SUN), held("hobby horse", always=True)],
       carry=True)
person("TrainerSwimmingSofie", CHILD, CHEER, PEACH, CHESTNUT, TEAL, PEACH, CORAL, face("wide", "smile", iris=BLUE),
       [piece("hair", front=.5, side=.16, tufts=False, color=CORAL),
        piece("bands", at=[.8], thick=.12, color=WHITE)],
       [piece("bands", at=[.3, -.3], thick=.2, color=WHITE)],
       [piece("goggles", u=.42, color=DUSK),
        piece("lump", on="body", at=(0, -.42, 0), size=(1.5, .34, 1.5), color=SUN, order=6, form={"boxy": 3.6},
              coats=[piece("spots", at=[[-50, .1, .16], [-10, .1, .16], [30, .1, .16], [150, .1, .16], [200, .1, .16]],
                           color=CORAL)])], {"beak": SUN, "sleeve": PEACH})
person("TrainerRobotRoos", CHILD, [[-60, 20, 34], [60, 20, 34]], HONEY, CHESTNUT, STEEL, GREY, CORAL,
       face("wide", None, iris=TEAL), [piece("slot")],
       [sign("box", .5, .05, CREAM), sign("oval", .12, .3, CORAL, -16), sign("oval", .12, .3, LEAF, 16),
        sign("bolt", .2, -.2, TEAL)],
       [piece("bit", at=(0, 1.14, 0), size=(.1, .2, .1), color=STEEL, order=.8),
        piece("bit", at=(0, 1.36, 0), size=(.15, .15, .15), color=CORAL)],
       {"glove": CORAL}, cover=KRAFT, skull={"boxy": 6}, form={"boxy": 6, "taper": 0})
person("TrainerGossipGloria", ROUND, HOLD, SAND, "#C2456A", VIOLET, PLUM, SUN, face("wide", "o", iris=TEAL, brow=-.3),
       [HAIR], [piece("spots", at=[[-34, .2, .1], [0, -.1, .1], [34, .2, .1], [-24, -.6, .1], [24, -.6, .1],
                                   [160, .1, .12], [205, -.3, .12]], color=PINK)],
       [CURLS, piece("lump", at=(0, .9, 1), size=(.7, .4, .5), color="hair"), piece("glasses", r=.4, color=CORAL),
        piece("scarf", color=SUN, tall=.14), held("tin phone", size=1.2)])
person("TrainerShyShaun", CHILD, CHEEKS, ROSE, "#B0502E", "#7FBF8A", "#5A7A68", WOOD,
       face("sad", None, iris=LEAF, high=.02), [piece("hair", front=.26, side=-.2)], [],
       [piece("locks", long=.1, wide=1.26, high=1.06, ruffle=9),
        piece("scarf", color="#4F9A6A", size=1.2, tall=.42, u=1.0, order=9)])
person("TrainerRefereeRafa", ADULT, [[-66, 70, 20], [30, -46, 24]], SAND, BLACK, SUN, BLACK, WHITE,
       face("fierce", None, iris=LEAF), [SHORT],
       [piece("shirt", color=BLACK, w=.2), sign("box", .17, .1, WHITE, 28),
        piece("belt", u=-.7, color=BLACK, buckle=SUN)],
       [piece("mustache", w=.5, h=.18, u=-.36), held("red card"), held("whistle", hand=1, size=1.1)])

# ---------------------------------------------------------------- gym leaders
person("TrainerGymLeader1", BROAD, [[-52, 78, 10], [34, -84, 40]], TAN, PLUM, CORAL, "#3C2463", CREAM,
       face("fierce", "smirk", iris=SUN, brow=-.2, blush=None),
       [piece("hair", front=.68, side=.1, tufts=False), piece("bands", at=[.66], thick=.2, color=TEAL)],
       [piece("shirt", color=CREAM, w=.24), sign("star", .17, .3, SUN, 25)],
       [piece("lump", at=(180, 1.25, .3), size=(.85, .7, .8), color="hair", form={"facets": 11}, order=-1)])
person("TrainerGymLeader2", ROUND, HIPS, PEACH, GINGER, STEEL, GREY, SUN, face("round", "smile", iris=BLUE),
       [piece("hood", w=.7, h=.62)], [piece("bands", at=[.05], thick=.14, color=CORAL)],
       [piece("lump", on="body", at=(0, -.32, 0), size=(1.5, .15, 1.5), color=CORAL, form={"boxy": 3}, order=20),
        piece("mustache", w=.5, h=.18, color=GINGER),
        piece("protractor")],
       cover=STEEL, w=100, h=82, form={"taper": 0, "boxy": 2})
person("TrainerGymLeader3", TALL, HOLD, ROSE, BLACK, CORAL, RED, SUN, face("calm", "smile", iris=RED, brow=-.12),
       [piece("hair", front=.7, side=.1, tufts=False)], [piece("pleats", color="#FF9C8A")],
       [piece("lump", at=(180, 1.02, .1), size=(.62, .44, .5), color="hair", order=-1),
        piece("pins", at=[[-70, .2], [70, .2]], long=.9), piece("scarf", color=WHITE, ruffle=7, tall=.16, size=1.0),
        held("fan", turn=-10)],
       form={"facets": 9, "taper": -.45}, w=72, h=96, legs=66)
person("TrainerGymLeader4", ADULT, HOLD, HONEY, MAUVE, WHITE, DUSK, CORAL,
       face("sleepy", "smirk", iris=VIOLET, blush=None), [piece("hair", front=.3, side=.3)],
       [piece("bands", at=[.7, .1, -.5], thick=.28, color=SKY), piece("belt", u=-.62, color=WOOD)],
       [tufts("chip", (.5, .4, .6, .4)),
        piece("comb", size=.36, az=60, u=.62, color=CORAL), piece("comb", size=.36, az=-56, u=.7, color=TEAL, lean=-.4),
        held("scissors", turn=-16)])
person("TrainerGymLeader5", ROUND, [[-44, -6, 34], [26, -46, 34]], SAND, SILVER, GREY, "#6A6E8C", CORAL,
       face("joy", "smile"), [HAIR], [piece("apron", color=CORAL)],
       [BUN, piece("glasses", r=.3), piece("scarf", color="#B4B9D0", ruffle=9, size=1.0, tall=.3),
        held("stick", size=1.25, always=True)], carry=True, size=.94)
person("TrainerGymLeader6", ADULT, HOLD, BROWN, BLACK, "#FFF0D8", BLUE, WHITE, face("round", "smirk", iris=SUN), [NEAT],
       [piece("spots", at=[[-36, .2, .16], [10, .4, .14], [34, -.1, .2], [-8, -.4, .18], [160, .1, .2]], color=CORAL),
        piece("spots", at=[[-14, .0, .12], [30, -.55, .14], [-44, -.4, .12], [200, -.2, .2]], color=TEAL)],
       [piece("lump", at=(0, .74, 0), size=(1.0, .48, 1.0), color=VIOLET,
              coats=[piece("bands", at=[-.3], thick=.9, color=SUN)]), held("brush", turn=-16)])
person("TrainerGymLeader7", TALL, HOLD, PEACH, WHITE, "#5A7A5E", "#46604A", WHITE,
       face("round", "o", iris=LEAF, blush=None), [piece("hair", front=.86, side=.1)],
       [SHIRT, piece("tie", color=LEAF), piece("spots", at=[[-50, .1, .2], [50, -.2, .26], [180, 0, .4], [60, .4, .14]],
                                               color="#E8F2E4")],
       [piece("locks", long=-.05, high=.62, wide=1.3, ruffle=9), piece("glasses", r=.3),
        held("pencil", size=.8, turn=-10)], {"glove": WHITE})
person("TrainerGymLeader8", ADULT, HOLD, TAN, SILVER, "#3F62C0", "#31509E", WOOD, face("joy", "grin"), [SHORT],
       [piece("buttons", color=SUN), piece("sash", color=WOOD, wide=3)],
       [piece("beard", w=.72, h=.44, u=-.9), piece("mustache", w=.5, h=.2), *cap("#3F62C0", CORAL), *PIGEON,
        piece("backpack", color=WOOD, flap=KRAFT, big=1.5), held("horn", turn=-24)])

# ---------------------------------------------------------------- the council
CHAIN = piece("sash", color=SUN, wide=4)
person("CharacterZorvCouncil1", CHILD, HOLD, ROSE, BLACK, TEAL, "#14897F", CORAL, face("round", "flat", iris=TEAL),
       [NEAT], [CHAIN],
       [NOSE, BOB, piece("books"), piece("glasses", r=.3, color=CORAL), held("quill", turn=-12),
        held("notepad", hand=1)], size=.74)
PEOPLE["CharacterZorvCouncil1"]["sink"] = 58                                   # the height of her books
person("CharacterZorvCouncil2", ROUND, WAVE, ROSE, CHESTNUT, PINK, "#C85A8A", WOOD,
       face("joy", "grin", blush="#FF6B57"), [piece("hair", front=.9, side=.1)], [CHAIN],
       [*ZORV, piece("scarf", color=WHITE, ruffle=11, tall=.24), held("scroll", hand=1)], w=100, h=80)
person("CharacterZorvCouncil3", ADULT, HIPS, BROWN, "#5A2E4A", VIOLET, PLUM, SUN, face("sleepy", "smirk", iris=SUN),
       [HAIR], [CHAIN],
       [NOSE, BOB, piece("hat", wide=1.2, tall=.3, r=.7, color=CORAL),
        piece("hat", wide=.95, tall=.26, r=.56, u=1.3, color=TEAL),
        piece("hat", wide=.72, tall=.24, r=.42, u=1.9, color=SUN)], size=.95)
person("CharacterZorvCouncil4", TALL, [[-52, 8, 34], [40, -20, 30]], SAND, GREY, "#5A6A88", "#46546E", DUSK,
       face("fierce", "grump", iris=CORAL, blush=None), [piece("hair", front=.8, side=.1, tufts=False)],
       [CHAIN, piece("buttons", color=CORAL)], [*ZORV, held("stamp", size=1.3), held("stamp", hand=1, size=1.1)], w=42,
       head=58)
person("CharacterZorvCouncil5", BROAD, [[-74, 40, 20], [74, 20, 20]], HONEY, BLUE, WHITE, NAVY, CORAL,
       face("wide", "grin", iris=BLUE), [HAIR],
       [CHAIN, piece("belt", color=WOOD), sign("box", .12, -.4, BLUE, -34, .7), sign("box", .12, -.4, CORAL, 34, .7)],
       [piece("lump", at=(0, -.12, 1.06), size=(.17, .145, .17), color=BLUE),
        piece("pigtails", long=.5, band=CORAL, up=.7), held("stamp", size=.9), held("stamp", hand=1, size=.9)], hand=20)
for name, coats in (("CharacterZorvCouncil6", [CHAIN]), ("CharacterZorvCouncil6NoSash", [])):
    person(name, TALL, HIPS, PEACH, SILVER, "#8A2F6A", "#5A1F4A", SUN, face("calm", "smile", iris=PLUM, brow=-.1),
           [NEAT], [piece("shirt", color=CREAM, w=.2), *coats],
           [NOSE, piece("lump", at=(180, 1.12, .1), size=(.66, .52, .6), color="hair", order=-1),
            piece("pins", at=[[60, .2]], long=.5, colors=[SUN]), piece("chair"),
            piece("scarf", color=CREAM, ruffle=9, tall=.18)])

# ---------------------------------------------------------------- who runs the place
BOWL = [piece("lump", on="body", at=(0, 0, 1.45), size=(.44, .27, .38), color=TEAL, form={"taper": .35, "boxy": 2.6},
              order=45),
        piece("sticker", on="lump", u=.1, lift=45, draw=[["heart", 0, 0, .3, .3, CORAL, 0]]), piece("steam")]
person("CharacterZorvSalesman", TALL, [[-14, -62, 56], [14, -62, 56]], PEACH, "#3C2463", VIOLET, "#3C2463", "#8A4B2D",
       face("sleepy", "grin", iris=LEAF, size=.27, gap=24, high=.12, wide=.3, low=-.5, brow=-.2, blush=None),
       [piece("hair", front=.7, side=.1)], [SHIRT],
       [*ZORV, piece("hat", wide=1.3, tall=.5, r=.72, u=.66, color=CORAL), piece("tag"),
        piece("lump", on="body", at=(0, -.22, 1.6), size=(1.25, .16, .75), color=WOOD, form={"boxy": 5}, order=40),
        piece("wares")], carry=True)
person("CharacterZorvHealingCenter", ROUND, [[24, -44, 74], [-24, -44, 74]], PEACH, SILVER, LEAF, VIOLET, "#FF8DA0",
       face("joy", "smile"), [piece("hair", front=.6, side=0)], [piece("apron", color=CREAM)],
       [piece("glasses", r=.3), *BOWL, piece("scarf", color=CORAL, u=.61, size=.98, tall=.34, ruffle=11), BUN,
        piece("pins", at=[[-70, .3], [70, .3]], long=.4)], carry=True)
person("CharacterZorvStorage", ADULT, HOLD, PEACH, CHESTNUT, "#4F86C8", "#3C68A0", WOOD,
       face("round", None, iris=TEAL, blush=None), [piece("slot")],
       [piece("straps", color=SUN), piece("buttons", color=SUN)],
       [piece("mustache", w=.56, h=.22, u=-.52), held("clipboard", always=True)], cover=KRAFT, skull={"boxy": 6},
       carry=True)
person("CharacterZorvLab", ADULT, HOLD, SAND, GINGER, WHITE, "#5B86D8", DUSK, face("wide", "wobble", iris=CORAL),
       [HAIR], [piece("buttons", color=TEAL)],
       [*ZORV, piece("lump", at=(0, .72, 0), size=(.98, .5, .98), color=STEEL,
                     coats=[piece("spots", at=[[a, u, .07] for u in (.2, .6) for a in range(0, 360, 40)], color=DUSK)]),
        piece("pins", at=[[-50, .6], [50, .6], [0, .95]], long=.4), held("wrench", turn=-12)],
        {"glove": SUN, "sleeve": SUN})
person("CharacterZorvInvestment", ADULT, HOLD, ROSE, BLACK, "#5A6A9E", "#46548A", DUSK,
       face("sleepy", "grin", iris=LEAF, blush=None), [NEAT],
       [piece("pinstripes"), piece("shirt", color=WHITE, w=.24), piece("tie", color=SUN)],
       [*ZORV, held("calculator"), held("piggy", hand=1, size=1.1), piece("glasses", r=.26, color=SUN)])
person("CharacterZorvGuard", ADULT, [[-66, -8, 34], [26, -52, 24]], TAN, BLACK, RED, "#8A2F2F", DUSK,
       face("fierce", None, iris=SUN, blush=None), [SHORT],
       [piece("belt", color=DUSK), piece("sash", color=WHITE, wide=2)],
       [*ZORV, piece("lump", at=(0, .7, 0), size=(1.04, .56, 1.02), color=STEEL, form={"boxy": 3.4}),
        piece("lump", at=(90, .55, 1.5), size=(.6, .1, .1), color=DUSK, order=.8), held("mop", size=1.2, always=True)],
        carry=True)
person("CharacterZorvOrganiser", ADULT, [[-60, 40, 36], [26, -46, 34]], HONEY, "#5A2E4A", CORAL, WHITE, DUSK,
       face("joy", "grin"), [SHORT],
       [piece("shirt", color=WHITE, w=.26),
        *[sign("box", .13, u, c, az) for u, c, az in ((-.1, SUN, -26), (-.3, TEAL, 2), (-.12, SKY, 28))]],
       [*ZORV, held("megaphone", turn=-46, size=1.1), *cap(WHITE, CORAL)])
person("CharacterZorvTicket", ADULT, HOLD, BROWN, GINGER, "#FFE2A0", CORAL, DUSK, face("sleepy", "flat", iris=CORAL),
       [SHORT, band(LEAF)], [piece("bands", at=[.8, .3, -.2, -.7], thick=.25, color=CORAL)],
       [*ZORV, peak(LEAF), held("tickets"),
        piece("lump", on="body", at=(0, -.5, 0), size=(1.4, .5, 1.1), color=SKY, form={"boxy": 6}, order=12)])
person("CharacterZorvDirty", ADULT, POINT, SAND, "#6A5444", "#8A8A5A", "#5A5A48", "#4A3A38",
       face("sleepy", "fang", iris=LEAF, blush=None), [piece("hair", front=.5, side=0)],
       [piece("spots", at=[[-40, .3, .18], [30, -.2, .24], [0, -.6, .16], [170, .1, .25]], color="#6A5A3E")],
       [*ZORV, piece("hat", wide=1.22, tall=.16, r=.5, u=.66, color=STEEL, brim=.13),
        piece("lump", at=(0, 1.18, 0), size=(.22, .1, .22), color=GREY),
        piece("lump", on="body", at=(0, -.45, 0), size=(1.3, .66, 1.25), color=GREY, form={"boxy": 5, "taper": .1},
              order=12, coats=[piece("bands", at=[.5, -.1], thick=.12, color=STEEL)]), held("bag", size=.8)])
person("CharacterZorvMysterious", TALL, HIPS, PEACH, "#3C2463", "#4B3A78", "#3C2463", WOOD,
       face("fierce", None, iris=SUN, blush=None), [NEAT],
       [piece("buttons", color=SUN), piece("belt", color="#3C2463"), *[sign("driver", .26, u, c, az, 0) for u, c, az in
        ((.2, CORAL, -44), (.2, SUN, -22), (.2, TEAL, 40), (-.55, SKY, -40), (-.55, CORAL, 26), (-.55, LEAF, 48))]],
       [NOSE, piece("mustache", u=-.36, w=.72, h=.3),
        piece("hat", wide=1.42, tall=.4, r=.76, u=.5, color="#4B3A78", band=CORAL),
        piece("scarf", color="#6A4FB8", size=1.24, tall=.3, u=.66, order=9)])
person("ZorvMysteriousCaught", TALL, CALM, PEACH, "#3C2463", "#6A4FB8", "#3C2463", WOOD,
       face("sad", "wobble", iris=SUN, blush="#FF6B57"), [SHORT], [], [*ZORV, piece("rope", color=CORAL)])
person("ZorvCouncil1Bound", CHILD, CALM, ROSE, BLACK, TEAL, "#14897F", CORAL, face("wide", "wobble", iris=TEAL), [NEAT],
       [], [NOSE, BOB, piece("rope", color=WHITE), piece("glasses", r=.3, color=CORAL)], size=.74)
person("NPCQuillwick", TALL, HOLD, HONEY, BLOND, WHITE, TEAL, CORAL, face("wide", "wobble", iris=TEAL), [HAIR],
       [sign("cross", .3, .2, CORAL), piece("belt", u=-.4, color=TEAL)],
       [piece("ears", shape="feather", size=1.0, wide=.75, az=84, u=.1, lean=.4, back=.5, color=SKY, inside=WHITE),
        held("stretcher", size=1.1)])
person("TrainerTutorial", CHILD, HOLD, ROSE, GINGER, SKY, "#4C7BB0", WHITE, face("wide", "grin", iris=LEAF), [HAIR],
       [sign("star", .36, .05, WHITE)],
       [piece("locks", long=.1, wide=1.1, high=.8, ruffle=9), *cap(CORAL, WHITE), held("whistle")])
person("TrainerTutorialGymLeader", ADULT, [[-56, 40, 20], [34, -50, 26]], HONEY, BLACK, BLUE, BLUE, WHITE,
       face("fierce", "grin", iris=SUN), [SHORT, piece("bands", at=[.62], thick=.2, color=CORAL)],
       [piece("sides", color=WHITE), sign("star", .3, .1, SUN)],
       [*ZORV, piece("scarf", color=WHITE, tall=.2), held("stopwatch", turn=-8)])

# ---------------------------------------------------------------- people of the worlds
person("NPCGardener", ADULT, HOLD, TAN, CHESTNUT, LEAF, BLUE, CORAL, face("joy", "smile"), [HAIR],
       [piece("straps", color=SUN, top=BLUE)],
       [LONG, piece("hat", wide=1.44, tall=.34, r=.72, color=SUN, band=CORAL, form={"boxy": 2.4}), held("can")])
person("NPCFisher", ADULT, [[-76, 0, 34], [26, -52, 24]], SAND, WHITE, "#FFD23C", "#E0A020", TEAL,
       face("sleepy", None, iris=SKY, high=.1), [piece("hood", w=.76, h=.64, fringe=False)],
       [piece("buttons", color=TEAL)], [piece("beard", w=.74, h=.54, u=-.88, coats=[sign("fish", .42, -.1, SKY)]),
        piece("lump", at=(0, .5, 0), size=(1.3, .1, 1.3), color="#FFD23C"), held("rod", turn=-14)], cover="#FFD23C")
person("NPCPainter", ADULT, HOLD, ROSE, "#5A2E4A", "#A8C8F0", "#6A5470", WOOD, face("sleepy", "smile", iris=PLUM),
       [NEAT], [piece("spots", at=[[-30, 0, .13], [26, .3, .1]], color=CORAL),
                piece("spots", at=[[10, -.4, .13]], color=SUN)],
       [BOB, piece("lump", at=(20, .86, .15), size=(1.1, .3, 1.02), color=CORAL),
        piece("lump", at=(20, 1.2, .1), size=(.1, .12, .1), color=CORAL), held("brush", turn=-14),
        piece("mustache", w=.3, h=.1)])
person("NPCSleepwalker", CHILD, [[-40, 10, 50], [30, 10, 50]], PEACH, BLOND, "#BFD8F8", "#BFD8F8", PINK,
       face("shut", "o"), [HAIR], [piece("bands", at=[.6, 0, -.6], thick=.18, color=WHITE)],
       [piece("cone", color=BLUE, stripes=WHITE, bobble=WHITE, lean=.8, tall=.75, r=.64, u=.74), held("candle")],
       legs=26,
       h=68)
person("NPCHiker", BROAD, WAVE, HONEY, GINGER, "#E8804A", "#5A6A48", WOOD, face("round", "grin", iris=LEAF),
       [HAIR, piece("bands", at=[.6], thick=.18, color=LEAF)], [piece("straps", color=WOOD)],
       [piece("pigtails", long=.9, band=LEAF), piece("backpack", color=LEAF, flap=SUN, big=1.5),
        piece("lump", on="body", at=(180, 1.25, 1.3), size=(.9, .2, .26), color=SKY, order=-13)], w=70, hand=20,
        thick=21)
person("NPCInventor", ADULT, HOLD, BROWN, SILVER, "#C98B6A", "#5B4A68", DUSK, face("wide", "grin", iris=TEAL), [SHORT],
       [piece("apron", color=WOOD)],
       [piece("locks", long=-.05, high=.5, wide=1.22, ruffle=7), piece("goggles", u=.32, color=DUSK),
        piece("hat", wide=.95, tall=.3, r=.6, color=STEEL, u=.76),
        piece("lump", at=(0, 1.5, 0), size=(.26, .34, .26), color=WHITE), held("wrench", turn=-16)], {"beak": SUN})
person("NPCBaker", ROUND, HOLD, ROSE, "#A85A3A", "#FFE8C8", "#C98B6A", WOOD, face("joy", "grin"), [HAIR],
       [piece("apron", color=CORAL)],
       [piece("lump", at=(0, 1.0, 0), size=(.66, .36, .6), color="#D9944A",
              coats=[piece("spots", at=[[-30, .5, .1], [20, .6, .1], [-4, .2, .1]], color=CREAM)]),
              held("baguette", turn=-16, size=1.1)], {"glove": WHITE})
person("NPCReporter", ADULT, HOLD, SAND, CHESTNUT, "#E0B878", "#8A6A48", WOOD, face("round", "o", iris=TEAL, brow=-.25),
       [SHORT], [piece("shirt", color=WHITE, w=.24), piece("tie", color=TEAL), piece("belt", color=WOOD)],
       [piece("hat", wide=1.24, tall=.36, r=.74, color="#C99A58", band=DUSK),
        piece("fold", color=WHITE, u=.95, corner=2, pts=[[.3, 0, .78], [.72, .1, .7], [.36, .38, .78], [.78, .46, .7]]),
        held("notepad", size=1.2)])
person("NPCTwitcher", ADULT, [[-16, 46, 60], [30, -46, 24]], TAN, CHESTNUT, OLIVE, "#6A5A48", WOOD, face("round", "o"),
       [SHORT], [piece("straps", color=WOOD)],
       [piece("binoculars"), piece("hat", wide=1.16, tall=.24, r=.74, color=OLIVE, form={"boxy": 2.6}),
        piece("lump", at=(0, 1.16, 0), size=(.56, .2, .56), color=WOOD, form={"ruffle": 8}),
        piece("bit", at=(-.2, 1.28, 0), size=(.17, .21, .17), color=SKY, order=.9),
        piece("bit", at=(.2, 1.26, 0), size=(.17, .21, .17), color=SKY, order=.9)])
person("NPCKnitter", ROUND, HOLD, ROSE, SILVER, PINK, "#C85A8A", WOOD, face("round", None, iris=VIOLET, high=.12),
       [HAIR], [piece("bands", at=[.4, -.2, -.8], thick=.3, color=CREAM)],
       [BUN, piece("scarf", color=CORAL, size=1.16, tall=.3, u=.46, order=8, boxy=4),
        piece("scarf", color=SUN, size=1.1, tall=.28, u=.7, order=9, boxy=4),
        piece("scarf", color=TEAL, size=1.0, tall=.24, u=.92, order=10, boxy=4), held("needles", size=1.1)])
person("NPCMayor", ROUND, HIPS, HONEY, SILVER, "#4B3A78", "#3C2463", DUSK, face("joy", "smile"),
       [piece("hair", front=.92, side=.1)], [piece("shirt", color=WHITE, w=.26), piece("chain")],
       [piece("mustache", w=.42, h=.16), held("scissors small", size=1.2),
        piece("hat", wide=1.05, tall=.36, r=.62, color="#4B3A78", band=CORAL, u=.74)], w=92)
person("NPCMasyQuarmond", TALL, [[-24, -62, 10], [24, -50, 20]], PEACH, BLACK, "#5A5F7E", "#464A66", DUSK,
       face("fierce", "flat", iris=CORAL, blush=None), [NEAT],
       [piece("pinstripes"), piece("shirt", color=WHITE, w=.26), piece("tie", color=RED)],
       [BOB, piece("glasses", r=.25, shape="box", color=RED),
        piece("hat", wide=1.14, tall=.38, r=.78, color="#464A66", band=RED, form={"boxy": 2.2}), held("briefcase")])

# ---------------------------------------------------------------- tournament fighters
person("TournamentBuzzer", ADULT, CHEER, BROWN, BLACK, SUN, VIOLET, WHITE, face("wide", "grin", iris=CORAL), [HAIR],
       [piece("shirt", color=WHITE, w=.24), sign("star", .18, -.1, CORAL, 30), sign("star", .18, -.1, CORAL, -30)],
       [CURLS, piece("lump", at=(0, 1.0, 0), size=(.62, .14, .6), color=DUSK),
        piece("lump", at=(0, 1.2, 0), size=(.48, .26, .46), color=RED, order=1.1, gloss=7)])
person("TournamentSocks", TALL, HIPS, ROSE, GREY, "#7FA6D8", "#5A78A8", CORAL,
       face("sleepy", "fang", iris=BLUE, blush=None), [piece("hair", front=.5, side=.1, tufts=False)],
       [piece("shirt", color=WHITE)],
       [piece("cape", color=WHITE, wide=1.6, long=1.6, u=-.1), piece("pegs"),
        piece("scarf", color=WHITE, size=1.1, tall=.3, u=.84, order=4)])
person("TournamentAccountant", ADULT, [[-24, -62, 10], [24, -50, 20]], "#C9C4D4", "#8A86A0", "#A9A6BC", "#8A86A0",
       "#5A5670", face("sleepy", "flat", iris=GREY, blush=None), [NEAT],
       [piece("shirt", color=WHITE, w=.32), piece("tie", color=CORAL, long=1.5), sign("oval", .07, .2, SUN, 0, .6),
        sign("oval", .07, -.1, LEAF, 0, .6), sign("oval", .07, -.4, SKY, 0, .6)],
       [piece("glasses", r=.28, shape="box"), held("briefcase")])
person("TournamentStrongman", BROAD, HOLD, ROSE, CHESTNUT, WHITE, ROSE, DUSK, face("joy", "smile"),
       [piece("hair", front=.84, side=.2, tufts=False)],
       [piece("bands", at=[.6, .1, -.4, -.9], thick=.25, color=RED)],
       [piece("mustache", w=.6, h=.22, u=-.44), held("flowers")], {"sleeve": ROSE}, w=104, thick=30)
person("TournamentGranny", ROUND, HOLD, SAND, SILVER, RED, DUSK, SUN, face("fierce", "grin", iris=CORAL), [HAIR],
       [piece("bands", at=[.2], thick=.3, color=WHITE)],
       [BUN, piece("goggles", u=.4, color=DUSK), piece("scarf", color=WHITE, tall=.2), held("needles"),
        piece("backpack", color=GREY, flap=SUN)], {"beak": SUN})
person("TournamentMime", ADULT, [[-56, 30, 40], [50, 40, 40]], "#FFF8F0", BLACK, WHITE, BLACK, BLACK,
       face("round", "o", iris=DUSK, blush="#FF8DA0"), [NEAT],
       [piece("bands", at=[.85, .4, -.05, -.5], thick=.22, color=BLACK), piece("straps", color=RED)],
       [piece("lump", at=(20, .9, .1), size=(.9, .24, .86), color=BLACK), piece("pane")], {"glove": WHITE})
person("TournamentTwins", CHILD, CHEER, ROSE, BLOND, PINK, "#C85A8A", SUN, face("wide", "wobble", iris=TEAL), [HAIR],
       [piece("spots", at=[[-30, .2, .14], [30, -.1, .14], [0, -.5, .14]], color=SUN)],
       [BOB, piece("crown", color=KRAFT, jewel=CORAL), piece("cape", color=PINK), piece("tag", az=80, u=.66, out=1.25)])
person("TournamentChampion", ADULT, HOLD, HONEY, "#C2456A", WHITE, CORAL, SUN,
       face("calm", "smirk", iris=TEAL, brow=-.1), [piece("hair", front=.66, side=.0)],
       [piece("belt", color=SUN), sign("star", .3, .3)],
       [LONG, piece("lump", at=(0, .9, 1), size=(.74, .42, .5), color="hair"), piece("cape", color=BLUE, wide=1.5),
        piece("rosettes"), held("trophy", size=1.1)])

# ---------------------------------------------------------------- met online
person("CharacterMovingKibbosPemby", ADULT, HOLD, TAN, CHESTNUT, "#B7A05A", "#8A7A48", TEAL,
       face("sad", "wobble", iris=LEAF), [HAIR], [piece("buttons", color=TEAL), piece("belt", color=WOOD)],
       [piece("pigtails", long=.7, band=TEAL),
        piece("hat", wide=1.22, tall=.36, r=.78, color="#B7A05A", band=TEAL, form={"boxy": 2.2}), held("net"),
        held("bucket", hand=1)])
person("CharacterSwapShop", ADULT, CHEER, SAND, GREY, TEAL, WOOD, WOOD, face("joy", "grin"), [SHORT, band(SUN)], [],
       [*ZORV, piece("lump", on="body", at=(0, -.45, 1.0), size=(2.0, .62, .8), color=WOOD, form={"boxy": 7}, order=40,
                     coats=[piece("bands", at=[.98], thick=.4, color=SUN)]),
                     peak(SUN)])
person("CharacterZorvSwapShop", ADULT, [[-58, 24, 30], [58, -24, 30]], PEACH, CHESTNUT, CORAL, DUSK, SUN,
       face("round", "smirk", iris=VIOLET), [SHORT], [piece("half", color=TEAL), piece("buttons", color=SUN)],
       [*ZORV, piece("hat", wide=1.1, tall=.4, r=.66, color=CORAL, band=TEAL), held("cup"), held("keys", hand=1)],
       {"shoe2": TEAL, "glove2": PEACH})
person("CharacterAnimeZorv", ADULT, [[-66, 12, 40], [26, -46, 34]], PEACH, SKY, WHITE, "#3C68A0", CORAL,
       face("wide", "grin", iris=VIOLET, size=.3, gap=25, blush=None), [HAIR],
       [piece("buttons", color=CORAL), piece("tie")],
       [*ZORV, SPIKES, piece("cape", color=WHITE, wide=1.5), held("flask")])
person("CharacterAnimeBorik", TALL, [[-56, 4, 44], [30, -46, 24]], ROSE, SILVER, DUSK, "#3C2463", CORAL,
       face("fierce", "smirk", iris=CORAL, size=.3, gap=25, blush=None), [piece("hair", front=.4, side=-.2)],
       [piece("belt", color=CORAL, buckle=STEEL), piece("shirt", color=CORAL, w=.16)],
       [LONG, SPIKES, piece("cape", color=CORAL, wide=1.5), piece("scarf", color=CORAL, size=.9, tall=.3),
        held("flowers", size=.9)])
person("CharacterAnimeAnwe", CHILD, [[-70, -6, 40], [40, -30, -20]], TAN, TEAL, CORAL, NAVY, SUN,
       face("round", "grin", iris=SUN, size=.3, gap=25), [HAIR, piece("bands", at=[.62], thick=.16, color=WHITE)],
       [piece("bands", at=[.2], thick=.18, color=WHITE), sign("bolt", .3, -.3)],
       [SPIKES, piece("pigtails", long=.45, out=.5, u=.2, thick=.17, up=1, band=WHITE)])
person("CharacterAnimeCitizen", ADULT, CHEEKS, WHITE, "#DCDCE8", "#F4F4FA", "#CFCFDE", "#B4B4C8",
       face("round", "flat", iris=GREY, size=.3, gap=25, blush=None), [NEAT],
       [piece("bands", at=[.3, -.1, -.5], thick=.1, color="#C4C4D6"), piece("buttons", color=GREY)],
       [piece("hat", wide=1.1, tall=.34, r=.66, color="#DCDCE8", band=GREY)], {"trim": GREY})
person("CharacterKingDorrik", ROUND, HOLD, "#A6DB8A", "#5FA84A", "#6BCB4F", "#4E9A40", SUN,
       face("sad", "wobble", iris=VIOLET, brow=-.2, blush="#FF7FC0"), [SHORT],
       [piece("belly", color=CREAM),
        piece("spots", at=[[-34, .3, .14], [12, -.4, .17], [60, .1, .16], [190, .1, .2]], color="#FF7FC0"),
        piece("spots", at=[[30, .4, .12], [-16, -.1, .12], [-56, -.4, .15], [150, -.2, .2]], color="#45C4E8")],
       [piece("beard", w=.66, h=.4, u=-.86), piece("mustache", w=.46, h=.16, u=-.36), piece("crown", jewel="#FF7FC0"),
        piece("cape", color=VIOLET, wide=1.5), piece("scarf", color=WHITE, ruffle=11, tall=.2, size=1.0),
        held("brush", turn=-16, size=1.2)], {"glove": "#FF7FC0", "glove2": "#A6DB8A"})
for name, hands, looks, parts in (
        ("CharacterZoraSaleQuenna", HOLD, face("calm", "smirk", iris=SUN, brow=-.1),
         [piece("hat", wide=1.2, tall=.85, r=.6, color=VIOLET, band=SUN), held("hammer", turn=-10)]),
        ("CharacterZoraSaleQuennaBattle", [[-50, 70, 20], [34, -50, 26]], face("fierce", "grin", iris=SUN),
         [piece("hat", wide=1.2, tall=.85, r=.6, color=VIOLET, band=SUN), held("hammer", turn=-24, size=1.2)]),
        ("CharacterZoraSaleQuennaPostBattle", HOLD, face("wide", "wobble", iris=SUN),
         [tufts("spike", (.4, .7, .5, .66, .36), 1.3),
          held("broken hammer", turn=14, size=1.2)])):
    person(name, TALL, hands, BROWN, "#E0508A", VIOLET, PLUM, SUN, looks, [HAIR],
           [piece("shirt", color=SUN, w=.24), BUTTONS],
           [LONG, *parts], {"sleeve": BROWN} if "Battle" in name else {})

person("CharacterPirateCloakroom", BROAD, HOLD, HONEY, BLACK, NAVY, "#5A3A5E", DUSK, face("fierce", "grin", iris=SUN),
       [SHORT], [piece("bands", at=[.7, .2, -.3], thick=.24, color=WHITE), piece("belt", u=-.55, color=SUN)],
       [piece("patch"), piece("mustache", w=.5, h=.2, u=-.36, color=BLACK),
        held("hook", size=1.3, always=True),
        piece("hat", wide=1.25, tall=.5, r=.7, color=DUSK, band=CORAL, u=.6)])
person("CharacterPirateBathroom", ROUND, HOLD, ROSE, GINGER, CORAL, TEAL, WOOD, face("wide", "grin", iris=TEAL), [HAIR],
       [piece("bands", at=[.6, .1, -.4], thick=.22, color=CREAM)],
       [piece("patch", side=-1), piece("lump", at=(0, .66, 0), size=(1.0, .5, 1.0), color=SKY,
                                       coats=[piece("spots", at=[[a, .4, .12] for a in range(0, 360, 60)],
                                                    color=WHITE)]),
        held("hook", size=1.3, always=True)])

# ---------------------------------------------------------------- no people at all
PEOPLE["CharacterVideoRewardGlimmet"] = {
    "name": "Glimmet", "size": .98, "colors": {"skin": "#FFE58A", "trim": SUN, "glim": WHITE}, "coats": [],
    "plan": {"is": "round", "form": {"ruffle": 15}, "feet": SUN},
    "face": face("wide", "grin", iris=VIOLET, size=.34, gap=26, high=.06, low=-.42, wide=.16),
    "parts": [piece("ears", shape="leaf", size=.5, wide=.5, az=30, u=.86, lean=.5, color=SUN, inside=WHITE),
              piece("clap")]}
PEOPLE["CharacterVimble"] = {
    "name": "Vimble", "size": 1.04, "colors": {"skin": "#FFB3D9", "trim": SUN, "glim": WHITE, "cloth": VIOLET},
    "coats": [piece("belly", color=CREAM)],
    "plan": {"is": "round", "form": {"ruffle": 11}, "feet": CORAL},
    "face": face("joy", "laugh", iris=TEAL, size=.28, gap=25, high=.14, low=-.3, wide=.2),
    "parts": [piece("ears", shape="leaf", size=.62, wide=.42, az=48, u=.8, lean=.7, color="#FFB3D9", inside="#45C4E8"),
              piece("crest", shape="feather", sizes=(.4, .5, .4), color="#45C4E8", first=24, last=-24, wide=.5)]}
PEOPLE["NPCPostwick"] = {
    "name": "Postwick", "size": 1.02, "colors": {"skin": RED, "trim": SUN, "dark": DUSK, "glim": SUN},
    "coats": [piece("letterbox")], "plan": {"is": "thing", "w": 92, "h": 112, "deep": 78, "legs": 34, "feet": SUN,
                                            "arms": False, "form": {"boxy": 4}},
    "face": face("joy", None, size=.26, gap=24, high=.42, blush=None),
    "parts": [piece("wings", az=92, u=.2, angles=(50, 14, -20), long=(1.0, 1.0, .75), color=WHITE),
              piece("lump", at=(0, .98, 0), size=(1.1, .26, 1.1), color=RED, form={"boxy": 3})]}

# The same people under a second name, for speeches only.
PORTRAITS = {"CharacterZorvDefault": "AvatarZorvDefault", "CharacterScaldrin": "AvatarScaldrin",
             "CharacterMurkvaneZorv": "AvatarMurkvaneZorv"}
