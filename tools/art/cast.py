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
WAVE = [[-62, 56, 10], [26, -46, 34]]
HIPS = [[-34, -50, 26], [34, -50, 26]]
CHEER = [[-54, 64, 6], [54, 64, 6]]
HOLD = [[-46, 4, 34], [26, -52, 24]]
POINT = [[-66, 12, 40], [30, -46, 24]]
CALM = [[-24, -62, 10], [24, -62, 10]]
FRONT = [[22, -44, 62], [-22, -44, 62]]

ROSE, PEACH, SAND, HONEY, TAN, BROWN, DARK = "#FFD3BC", "#F6C09A", "#EBB183", "#D99763", "#C07D4E", "#96593A", "#6E3F2E"
SUN, CORAL, TEAL, VIOLET, LEAF, CREAM, WHITE, INK = ("#FFC93C", "#FF6B57", "#1FB6A6", "#7B5CD6", "#6BCB4F", "#FFF4DC", "#FFFFFF", "#2B1B3D")
PINK, SKY, STEEL, WOOD, PLUM, NAVY, LILAC, KRAFT = "#FF9EC4", "#6FB8F0", "#D5E6EE", "#B9693A", "#5B3A9E", "#3C3A80", "#CDBFF5", "#D9A366"


def face(eyes="round", mouth="smile", iris=TEAL, **more):
    return {"eyes": eyes, "size": .24, "gap": 22, "high": -.08, "iris": iris, "mouth": mouth, "wide": .17, "low": -.48, "blush": "#FF8A6B", **more}


PEOPLE = {}


def person(name, build, hands, skin, hair, cloth, trousers, shoe, looks, head=(), body=(), parts=(), colors={}, size=1, **plan):
    """head, body: coats painted on them; parts: what they put on."""
    if plan.get("cover"): looks["blush"] = None                 # the hood paints its own
    PEOPLE[name] = {
        "name": name, "size": SIZES[id(build)] * size, "face": looks, "coats": list(head), "coats2": list(body), "parts": list(parts),
        "plan": piece("person", **{**build, "hands": hands, **plan}),
        "colors": {"skin": skin, "hair": hair, "cloth": cloth, "trousers": trousers, "shoe": shoe, "trim": CORAL, **colors}}


HOOD = piece("hood")
HAIR = piece("hair", front=.62, side=.05, back=-.5)

# ---------------------------------------------------------------- whom one can be
person("AvatarZorvDefault", CHILD, WAVE, HONEY, "#6B3028", SUN, VIOLET, CORAL, face(mouth="grin"), [HOOD], [piece("buttons")],
       [piece("bumps"), piece("satchel")], {"bag": WOOD}, cover="cloth")
person("AvatarZorvSashAndCape", CHILD, CHEER, PEACH, "#8A3F5C", CREAM, PLUM, SUN, face(mouth="grin", iris=PLUM), [HAIR],
       [piece("sash", color=SUN)],
       [piece("crown"), piece("cape", color=CORAL), piece("scarf", color=CORAL, tall=.16)])
person("AvatarScaldrin", CHILD, WAVE, SAND, "#3C2463", LEAF, "#43A03A", CORAL, face("fierce", "fang", iris=SUN), [HOOD], [piece("belly", color=CREAM)],
       [piece("crest", shape="spike", sizes=(.34, .42, .42, .36), color=CORAL, first=40, last=-60), piece("bumps", size=.24, az=34, u=.82, kind="round", iris=CORAL),
        piece("tail", long=1.1, thick=.24, color="cloth", tip="spike", tip_color=CORAL)], cover="cloth")
person("AvatarMurkvaneZorv", CHILD, HIPS, ROSE, "#43386B", "#6A4FB8", "#4B3A78", CORAL, face("sleepy", "fang", iris=CORAL, blush=None), [piece("hair", front=.5, side=.1, back=-.6, tufts=False)],
       [piece("shirt", color=WHITE), piece("tie", color=CORAL, long=.4)],
       [piece("cape", color="#4B3A78", wide=1.3), piece("ears", shape="fold", size=.4, az=88, u=-.05, lean=1.2, color="skin"), piece("scarf", color=CORAL, tall=.14)])
person("AvatarBrenviTheDestroyer", CHILD, HOLD, TAN, "#B0502E", KRAFT, NAVY, STEEL, face("fierce", "grin", iris=SKY), [piece("hood", w=.7, h=.6)],
       [piece("bands", at=[.1], thick=.12, color=CORAL), piece("emblem", shape="star", size=.4, u=-.3)],
       [piece("lump", at=(0, .98, 0), size=(.2, .24, .2), color=CORAL), piece("held", item="ruler", turn=-18)],
       {"sleeve": CORAL}, cover=STEEL, skull={"boxy": 3}, form={"boxy": 6, "taper": 0})
person("AvatarDrThistlewane", CHILD, HOLD, PEACH, "#B08CF0", WHITE, TEAL, INK, face("wide", "grin", iris=LEAF), [HAIR], [piece("buttons", color=TEAL)],
       [piece("crest", shape="spike", sizes=(.5, .62, .66, .56, .46), color="hair", first=46, last=-70, wide=.9, fan=.1), piece("goggles", u=.34, color=INK),
        piece("held", item="wrench", turn=-16)], {"beak": SUN})
person("AvatarMrWobblekin", CHILD, CHEER, ROSE, CORAL, SKY, SUN, CORAL, face("joy", "grin"), [piece("hair", front=.75, side=.2, back=-.4)],
       [piece("spots", at=[[-30, .3, .16], [24, .1, .18], [-10, -.45, .16], [60, -.3, .15], [150, .2, .18], [200, -.3, .2]], color=SUN)],
       [piece("locks", wide=1.28, long=.02, high=.6, ruffle=9), piece("lump", at=(0, -.18, 1.02), size=(.17, .16, .17), color=CORAL),
        piece("cone", color=VIOLET, stripes=SUN, bobble=CORAL, r=.5, tall=1), piece("scarf", color=WHITE, ruffle=11, size=1.0, tall=.24)])
person("AvatarThePresident", CHILD, HIPS, BROWN, "#4A2E3A", NAVY, "#2F2D66", WOOD, face("calm", "smirk", iris=SUN), [piece("hair", front=.66, side=.1, back=-.4, tufts=False)],
       [piece("shirt", color=WHITE, w=.34), piece("tie", color=CORAL)],
       [piece("hat", wide=1.1, tall=.62, r=.66, color=NAVY, band=CORAL, u=.66), piece("mustache", u=-.32, w=.34, h=.12, color=INK)])


# ---------------------------------------------------------------- who runs the place
ZORV = [piece("lump", at=(0, -.1, 1.08), size=(.18, .15, .18), color="#F4A283"), piece("mustache", u=-.34, w=.4, h=.15)]


def zorv(name, cloth, hat, looks, skin=PEACH, hands=WAVE, body=(), parts=(), colors={}, trousers=VIOLET, shoe=CORAL, build=CHILD, **more):
    """One of the many Zorvs: a hooded coat, and something on it."""
    person(name, build, hands, skin, more.pop("hair", "#6B3028"), cloth, trousers, shoe, looks, [HOOD], body or [piece("buttons")], [*hat, *parts], colors, cover="cloth", **more)


PEOPLE["CharacterZorvDefault"] = {**PEOPLE["AvatarZorvDefault"], "name": "AvatarZorvDefault"}
BUNNY = piece("ears", shape="petal", size=.95, wide=.55, az=40, u=.85, lean=.16, flop=.35, color="cloth")
BEAR = piece("ears", shape="round", size=.46, wide=.5, az=62, u=.78, color="cloth")
CAT = piece("ears", shape="cat", size=.5, wide=.55, az=52, u=.76, lean=.2, color="cloth")
BOWL = [piece("lump", on="body", at=(0, 0, 1.45), size=(.44, .27, .38), color=TEAL, form={"taper": .35, "boxy": 2.6}, order=45),
        piece("sticker", on="lump", u=.1, lift=45, draw=[["heart", 0, 0, .3, .3, CORAL, 0]]), piece("steam")]
zorv("CharacterZorvHealingCenter", PINK, [BUNNY], face("joy", "smile"), skin=ROSE, hands=FRONT, carry=True, body=[piece("apron", color=WHITE)], parts=BOWL, hair="#E0A040")
zorv("CharacterZorvStorage", SKY, [piece("fold", color=KRAFT, u=.62, corner=4, creases=[(4, 5), (5, 6)],
     pts=[[-.7, 0, -.6], [.7, 0, -.6], [-.7, .75, -.6], [.7, .75, -.6], [-.7, .75, .6], [.7, .75, .6], [.7, 0, .6], [-.7, 0, .6]])],
     face("sleepy", "flat", iris=VIOLET), skin=TAN, hands=HOLD, parts=[piece("held", item="clipboard", always=True)], body=[piece("straps", color=SUN, top=NAVY)], trousers=NAVY)
zorv("CharacterZorvGuard", CORAL, [piece("hat", wide=1.16, tall=.42, r=.86, color=STEEL, u=.5, brim=.1, form={"boxy": 2.4}), piece("lump", at=(0, 1.5, 0), size=(.14, .14, .14), color=SUN)],
     face("fierce", "grump", iris=SUN), skin=BROWN, hands=[[-50, -8, 34], [26, -52, 24]], carry=True, parts=[piece("held", item="ruler", size=1.5, always=True)],
     body=[piece("belt", color=INK)], trousers="#A83A3A", shoe=INK)
zorv("CharacterZorvSwapShop", TEAL, [CAT], face("wide", "cat", iris=SUN), skin=SAND, hands=CHEER, body=[piece("bands", at=[.6, .1, -.4], thick=.2, color=SUN)],
     parts=[piece("held", item="cup", hand=0), piece("held", item="key", hand=1)], trousers=SUN, hair="#E06A3A")
person("SalesmanZorv", TALL, [[-14, -62, 56], [14, -62, 56]], PEACH, "#3C2463", VIOLET, "#3C2463", "#8A4B2D", face("sleepy", "grin", iris=LEAF, size=.27, gap=24, high=.12, wide=.3, low=-.5, brow=-.2, blush=None),
       [piece("hair", front=.7, side=.1, back=-.4)], [piece("shirt", color=CREAM)],
       [*ZORV, piece("hat", wide=1.3, tall=.5, r=.72, u=.66, color=CORAL), piece("tag"),
        piece("lump", on="body", at=(0, -.22, 1.6), size=(1.25, .16, .75), color=WOOD, form={"boxy": 5}, order=40), piece("wares")], carry=True)
person("DirtyZorv", ADULT, POINT, SAND, "#5A4A3A", "#8A7A5A", "#6A5A48", "#4A3A38", face("sleepy", "fang", iris=LEAF, blush=None),
       [piece("hair", front=.5, side=0, back=-.6)], [piece("spots", at=[[-40, .3, .18], [30, -.2, .24], [0, -.6, .16], [170, .1, .25]], color="#6A5A3E"), piece("buttons", color=SUN)],
       [*ZORV, piece("hat", wide=1.2, tall=.2, r=.5, u=.66, color=STEEL, brim=.14), piece("lump", at=(0, 1.32, 0), size=(.2, .1, .2), color=STEEL),
        piece("scarf", color=LEAF, tall=.2), piece("held", item="bag", hand=0)])
person("Postwick", ADULT, WAVE, ROSE, "#E4DCF5", NAVY, "#2F2D66", WOOD, face("joy", "smile"), [HAIR], [piece("buttons", color=SUN), piece("sash", color=WOOD, wide=2)],
       [piece("mustache", w=.5, h=.2, u=-.3), piece("hat", wide=.95, tall=.3, r=.84, u=.6, color=NAVY, band=CORAL, brim=.1),
        piece("sticker", u=.9, lift=3, draw=[["box", 0, .18, .24, .16, WHITE, .8], ["heart", 0, .18, .07, .07, CORAL, 0]]), piece("satchel")], {"bag": WOOD})
person("NPCQuillwick", TALL, HOLD, HONEY, "#3C2463", PLUM, "#3C2463", SUN, face("calm", "smirk", iris=TEAL, blush=None), [HAIR], [piece("shirt", color=CREAM), piece("buttons", color=SUN)],
       [piece("lump", at=(0, .78, 0), size=(.98, .26, .98), color=TEAL, form={"boxy": 2.4}), piece("crest", shape="feather", sizes=(1.1,), color=WHITE, first=-10, last=-10, wide=.7),
        piece("scarf", color=CREAM, ruffle=11, tall=.26, size=.9), piece("held", item="book", turn=-8), piece("glasses", r=.27, color=SUN)])
