"""Pictures that the screens find by a fixed path or asset id: buttons of events and shops, rows, banners, emotes."""
import random

import creatures
from desk import *
from icons import ICONS, element
from kit import BAR, disc, plate, ribbon
from puppet import icon
from rewards import wedges


def resource(name, content, w, h, border=0):
    return Sprite("resources", name, document(content, w, h), (w, h), border=(border,) * 4)


def packed(name, content, w, h, border=0, **more):
    return Sprite("items", name, document(content, w, h), (w, h), border=(border,) * 4, **more)


# --- buttons of events and shops --------------------------------------------------------------------------------------
def hud_button(sign, fill, pressed, corner=""):
    """A round button with its icon; something small may sit on its corner."""
    face = group(ICONS[sign], 74, 68 + 12 * pressed, 1.35)
    return disc(148, fill, pressed) + face + (group(ICONS[corner], 118, 112, .72) if corner else "")


RAID_ALERT = "Sprites/Shared/RaidEvent/AlertIcons/Icon_Alert_"
SALE_ALERT = "Sprites/Shared/LTE/AlertIcons/Icon_ZoraSale_"
STATES = (("Build", "BuildUp", CREAM, "Clock"), ("Active", "Active", SUN, ""), ("Clean", "Cleanup", CREAM, "Tick"))
SHOPS = (("Icon_Shop_SP_up", "Icon_Shop_SP_Down", "Shop", CREAM, "Coupon"),
         ("Icon_Shop_MP_up", "Icon_Shop_MP_Down", "Shop", VIOLET, "Coupon"),
         ("Icon_ShopLTP_SP_up", "Icon_ShopLTP_SP_Down", "Gift", CREAM, "Clock"),
         ("Icon_ShopLTP_MP_up", "Icon_ShopLTP_MP_Down", "Gift", VIOLET, "Clock"),
         ("Icon_PortalCube", "Icon_PortalCube_Down", "Portal", SUN, ""))


def event_buttons():
    for raid, sale, fill, corner in STATES:
        for pressed in (False, True):
            raid_name, sale_name = RAID_ALERT + raid + "_OnPress" * pressed, SALE_ALERT + sale + "_Pressed" * pressed
            yield resource(raid_name, hud_button("Raid", fill, pressed, corner), 148, 148)
            yield resource(sale_name, hud_button("Hammer", fill, pressed, corner), 148, 148)
    for up, down, sign, fill, corner in SHOPS:
        yield packed(up, hud_button(sign, fill, False, corner), 148, 148)
        yield packed(down, hud_button(sign, fill, True, corner), 148, 148)


# --- rows and banners -------------------------------------------------------------------------------------------------
def rows():
    """Backgrounds of list cells that stand for a category, a rank or a side."""
    cell = lambda fill, shade=None: plate(0, 0, 176, 136, fill, 38, 10, shade=shade, gleam=False)
    for name, fill, shade in (("Normal", WHITE, None), ("Buff", LEAF, None), ("Debuff", "#BBA7F4", "#9078DC"),
                              ("Golden", SUN, None)):
        yield resource("Sprites/Shared/Cells/Attacks/" + name, cell(fill, shade), 176, 136, 60)
    raid = "Sprites/Multiplayer/MPRaidBoss/UI_RaidBoss_"
    for name, fill, shade in (("Cell_Player", "#D3F2EC", "#8FD0C5"), ("Cell_Gold", "#FFE08A", SHADE[SUN]),
                              ("Cell_Silver", STEEL, None), ("Cell_Bronze", "#E3A470", "#BE7D4A"),
                              ("Leaderboard_Basic", CREAM, None), ("Reward_Basic", CREAM, None)):
        yield resource(raid + name, cell(fill, shade), 176, 136, 60)
    yield packed("UI_Arena_Cell_Player", cell("#D3F2EC", "#8FD0C5"), 176, 136, 60)
    yield packed("UI_Arena_Cell_Opponent", cell(CREAM), 176, 136, 60)


def banners():
    path, pen = "Sprites/Multiplayer/MPRaidBoss/RaidBanner", Pen(8)
    bits = ((90, 60, 20, CORAL), (180, 30, 60, TEAL), (250, 70, -30, SUN),
            (560, 60, 40, LEAF), (640, 26, 10, VIOLET), (720, 66, -50, CORAL))
    paper = "".join(group(flat("M-9 -5H9V5H-9Z", color), x, y, 1.5, turn) for x, y, turn, color in bits)
    boss = group(ICONS["Raid"], 400, 74, 2.3)
    yield resource(path + "Success", paper + ribbon_at(SUN) + boss + group(plaster(Pen(11)), 446, 40, .5), 800, 260)
    drops = ((110, 40), (190, 70), (270, 36), (540, 66), (620, 34), (700, 70))
    rain = "".join(pen.mark(f"M{x} {y}l-10 26", .8, SKY) for x, y in drops)
    yield resource(path + "Fail", rain + ribbon_at(STEEL) + boss, 800, 260)


def ribbon_at(fill):
    return group(ribbon(700, 112, fill), 0, 96)


# --- small ones -------------------------------------------------------------------------------------------------------
def token(kind):
    """A party member in an opponent's bar: fine, out, or never there."""
    if kind == "Unavailable":
        return flat(oval(24, 24, 17), BAR, 6)
    dizzy = "M-10 -5L-4 1M-4 -5L-10 1M4 -5L10 1M10 -5L4 1M-5 9H5"
    face = "M-7 -4V-1M7 -4V-1M-6 6Q0 12 6 6" if kind == "Alive" else dizzy
    return solid(oval(24, 24, 20), LEAF if kind == "Alive" else GREY, 6, by=(-2, -4)) + group(stroke(face, 4.5), 24, 24)


def pot(pen):
    plant = (pen.mark("M0 10V-22", 1.2) + pen.part("M0 -2C-34 2 -40 -22 -38 -28C-12 -30 0 -18 0 -2Z", LEAF)
             + small(pen, coin, .36, 8, -36))
    return plant + pen.body("M-36 8H36L28 54H-28Z", CORAL) + pen.part("M-42 4H42V20H-42Z", CORAL)


def piggy(pen):
    legs = pen.part("M-26 30H-10V52H-26ZM12 30H28V52H12Z", PINK)
    ear = pen.part("M-30 -22L-34 -46L-12 -34Z", PINK)
    snout = pen.part(oval(-50, 8, 9, 13), PINK)
    return (small(pen, coin, .3, 8, -46) + legs + pen.body(oval(2, 6, 50, 38), PINK) + ear + snout
            + pen.mark("M-28 -4V0M-6 -28H18", 1)
            + pen.mark("M50 -4Q62 -8 56 -20", .8))


def stand(pen):
    """Lemonade: no inside knowledge needed."""
    roof = "".join(pen.part(f"M{-54+27*i} -46H{-27+27*i}V-18Q{-40.5+27*i} -4 {-54+27*i} -18Z",
                            (SUN, CREAM)[i % 2]) for i in range(4))
    return (pen.mark("M-44 -20V20M44 -20V20", 1.3) + roof + pen.body("M-54 14H54V54H-54Z", WOOD)
            + small(pen, juice, .45, -14, -6) + pen.star(0, 34, 14, SUN))


def small_ones():
    for kind in ("Rock", "Paper", "Scissors"):
        yield resource("Sprites/Shared/ElementType/" + kind, group(element(kind), 36, 36), 72, 72)
        yield resource(f"Sprites/Shared/ElementType/{kind}Large", group(element(kind), 54, 54, 1.5), 108, 108)
    for kind in ("Alive", "Fainted", "Unavailable"):
        yield resource("Sprites/Shared/PartyStateIcon/" + kind, token(kind), 48, 48)
    for i, draw in enumerate((pot, piggy, stand)):
        yield sticker(f"UI/Campaign/Investment/Sprites/Icons/investmentIcon{i}", draw, 160)
    for sign in ("Alert", "Info"):
        yield resource("UI/Campaign/World/" + sign, group(ICONS[sign], 42, 42, 1.15), 84, 84)
    yield packed("Icon_AnyKibbo", group(anybody(VIOLET) + stroke("M-11 -8Q-10 -20 2 -20T13 -8Q12 0 1 3V8M1 19V20", 8, CREAM),
                                        100, 116, 2.1), 200, 200)
    for name, sign in {"UI_Arena_Icon_Energy": "Energy", "UI_Arena_Icon_Fame": "Fame",
                       "UI_Arena_MapIcon": "Trophies", "UI_ZoraSaleLogo": "Hammer"}.items():
        yield packed(name, group(ICONS[sign], 42, 42, 1.15), 84, 84)
    yield packed("UI_Arena_Icon_Fame_Red",
                 group(ICONS["Fame"].replace(VIOLET, CORAL).replace(SUN, GREY).replace(SHADE[SUN], SHADE[GREY]), 42, 42, 1.15), 84, 84)


# --- emotes -----------------------------------------------------------------------------------------------------------
MOODS = {   # eyes and mouth; what floats about, in its two frames; colour
    "busy": ("M-16 -6H-6M8 -6H18M-6 12H8", ("M44 -32V-24M54 -32V-24", "M44 -36V-28M54 -28V-20"), SKY),
    "laughing": ("M-20 -2L-12 -9L-5 -2M7 -2L14 -9L21 -2",
                 ("M-44 -16l-8 -4M46 -16l8 -4", "M-44 -24l-7 -7M46 -24l7 -7"), SUN),
    "mad": ("M-20 -14L-6 -7M22 -14L8 -7M-12 -4V1M14 -4V1M-8 14Q1 6 10 14",
            ("M43 -36l10 10M53 -36l-10 10", "M43 -41l11 11M54 -41l-11 11"), CORAL),
    "sad": ("M-20 -8L-8 -12M22 -8L10 -12M-12 -4V1M14 -4V1M-8 16Q1 8 10 16", ("M-14 8V14", "M-14 14V22"), SKY),
    "scared": ("M-12 -8V-2M14 -8V-2M-12 12L-6 8L0 12L6 8L12 12",
               ("M-46 -10l-6 6M48 -10l6 6M0 -44V-50", "M-48 0l-6 2M50 0l6 2M6 -44V-50"), VIOLET),
    "sleeping": ("M-20 -4q7 7 14 0M8 -4q7 7 14 0M-3 12H5", ("M43 -34h10l-10 11h10", "M43 -42h12l-12 13h12"), LEAF),
    "smug": ("M-20 -8H-6M8 -8H22M-10 -6V-1M18 -6V-1M-6 12Q6 16 14 7", ("M44 -32L52 -38", "M45 -27L54 -33"), PINK),
    "trauma": ("M-20 -10L-8 2M-8 -10L-20 2M10 -10L22 2M22 -10L10 2M-8 14Q-4 9 0 14T8 14",
               ("M-12 -52V-42M0 -54V-40M12 -52V-42", "M-12 -48V-38M0 -50V-36M12 -48V-38"), STEEL),
}


def anybody(color):
    """A head with ears, as most Kibbos have."""
    head = solid(curve([(-32, -18), (0, -32), (33, -17), (36, 10), (18, 28), (-16, 28), (-35, 10)]), color, 7,
                 SHADES[color], (-4, -6))
    ears = (solid("M-30 -14L-32 -40L-8 -28Z", color, 7, SHADES[color], (-2, -3))
            + solid("M30 -14L33 -38L10 -28Z", color, 7, SHADES[color], (-2, -3)))
    return ears + head


def emote(mood, frame):
    face, air, color = MOODS[mood]
    mouth = flat("M-9 6H11Q10 20 1 20Q-8 20 -9 6Z", "#7A2438", 5) if mood == "laughing" else ""
    turn = (-4, 4)[frame] if mood in ("laughing", "mad", "scared") else 0
    return group(anybody(color) + mouth + stroke(face, 6), 0, 4 + 2 * frame, 1, turn) + stroke(air[frame], 6)


def emotes():
    for mood in MOODS:
        for frame in (0, 1):
            yield resource(f"UI/Multiplayer/MPWorld/Sprites/Emotes/{mood}/{frame + 1}",
                           group(emote(mood, frame), 62.5, 70, 1.1), 128, 128)


# --- backgrounds of shops ---------------------------------------------------------------------------------------------
def scattered(w, h, color, things, seed=3):
    """Small signs all over a background, in its own colour."""
    dice_ = random.Random(seed)
    places = [(x, y) for y in range(60, h, 130) for x in range(70 + y % 3 * 40, w, 170)]
    spots = [(x + dice_.randint(-24, 24), y + dice_.randint(-20, 20)) for x, y in places]
    return "".join(group(dice_.choice(things), x, y, 1, dice_.randint(-30, 30)) for x, y in spots).replace("@", color)


def backgrounds():
    marks = [flat(star_path(0, 0, 20), "@"), flat(oval(0, 0, 12), "@"), stroke("M-14 -14L14 14M14 -14L-14 14", 11, "@")]
    purple = (flat("M0 0H1600V520H0Z", VIOLET) + wedges(12, 1000, "#8869DE", 800, 300)
              + scattered(1600, 520, "#9B80EE", marks))
    yield packed("CustGatcha_BG_Purple", purple, 1600, 520, bleeds=True)
    offer = wedges(14, 900, "#8869DE", 700, 450) + scattered(1400, 900, "#9B80EE", marks, 5)
    yield packed("UI_TLPPopUp_BG", clipped(box(8, 8, 1384, 884, 60), flat("M0 0H1400V900H0Z", VIOLET) + offer)
                 + flat(box(8, 8, 1384, 884, 60), "none", 12), 1400, 900)
    pen, card = Pen(4), box(6, 6, 588, 388, 44)
    extras = ((coins, 130, 290, 0), (coin, 470, 300, 12), (apple, 200, 330, -8), (crisps, 420, 150, 14),
              (juice, 170, 150, -14))
    loot = "".join(group(thing(pen), x, y, 1, turn) for thing, x, y, turn in extras)
    wall = clipped(card, flat("M0 0H600V400H0Z", SKY) + wedges(12, 500, "#A9E2F5", 300, 220))
    bag = group(large(ICONS["Bag"], 4), 300, 210)
    yield packed("LTP_StorePanel_Bag", wall + bag + loot + flat(card, "none", 8), 600, 400)


# --- who is it? -------------------------------------------------------------------------------------------------------
QUIZ = "Chalklet Flamingeo Snippet Graduowl Scruffy Snackoon Tadpull Marbean Sharpup Stapling".split()


def quiz():
    """The ten Kibbos that the loading screen shows as shadows, when no pack is there yet."""
    looks, path = dict(creatures.species()), "Sprites/Shared/AssetBundle/Kibbo"
    for name in ("Kibbo" + name for name in QUIZ):
        yield Sprite("resources", f"{path}Front/{name}Front", creatures.portrait(looks[name], "front")(), (460, 460))
        yield Sprite("resources", f"{path}Icon/{name}Icon", icon(looks[name]), (200, 200))


def sprites():
    for part in (quiz, event_buttons, rows, banners, small_ones, emotes, backgrounds):
        yield from part()
