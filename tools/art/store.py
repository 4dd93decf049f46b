"""The shop's pictures: capsules, and one picture a product that costs real money."""
from cast import PEOPLE
from desk import *
from icons import ICONS, coupon
from items import ITEMS
from puppet import icon
from wardrobe import Person


# --- gacha ------------------------------------------------------------------------------------------------------------
LID = "M0 -56C30 -56 46 -32 46 -8Q0 8 -46 -8C-46 -32 -30 -56 0 -56Z"
CUP = "M-46 -8Q0 8 46 -8C48 34 28 56 0 56C-28 56 -48 34 -46 -8Z"


def lid(pen):
    return pen.body(LID, "#BDE9F7") + pen.shine("M-32 -20Q-28 -38 -14 -44")


def cup(pen, color):
    return pen.body(CUP, color) + pen.shine("M-34 14Q-32 28 -24 36")


def capsule(pen, color):
    return cup(pen, color) + lid(pen) + pen.star(0, 24, 14)


def gacha():
    for name, color in (("Small", CORAL), ("Medium", TEAL), ("Large", VIOLET)):
        yield sticker("UI/Gacha/Capsule" + name, lambda pen: capsule(pen, color), 240)
        yield sticker(f"UI/Gacha/Capsule{name}Cup", lambda pen: cup(pen, color), 240)
    yield sticker("UI/Gacha/CapsuleLid", lid, 240)


# --- products ---------------------------------------------------------------------------------------------------------
TICKET = large(coupon(), 2.2)


def fan(count):
    """Coupons, held like cards."""
    turns = [(i - (count - 1) / 2) * 16 for i in range(count)]
    return "".join(group(group(TICKET, 0, -110), 240, 290, 1, turn) for turn in turns)


def heap(width, rows, y):
    spots = [(240 + (i - (width - row - 1) / 2) * 74, y - row * 44, (i * 37 + row * 23) % 40 - 20)
             for row in range(rows) for i in range(width - row)]
    return "".join(group(TICKET, *spot[:2], .85, spot[2]) for spot in spots)


def standing(thing, size, x=240, y=180, turn=0):
    return group(thing(Pen(8 / size)), x, y, size, turn)


def with_guest(avatar, *things):
    """Somebody to play as, and what he brings along."""
    face = icon(PEOPLE[avatar], plan=Person)
    inner = face[face.index(">", face.index("<svg")) + 1:face.rindex("</svg>")]
    view = [float(v) for v in face.split('viewBox="')[1].split('"')[0].split()]
    scale = 250 / view[2]
    guest = group(inner, 115 - view[0] * scale, 30 - view[1] * scale, scale)
    return guest + "".join(standing(*thing) for thing in things)


PRODUCTS = ({"CouponPack01": group(TICKET, 240, 190, 1.7), "CouponPack05": fan(5), "CouponPack15": heap(4, 3, 270),
        "CouponPack40": heap(4, 2, 184) + standing(lunchbox, 1.9, 240, 256), "CouponPack125": heap(5, 2, 184)
        + group(large(ICONS["Bag"], 3.2), 240, 250), "CouponPack300": heap(5, 3, 216) + standing(crate, 2, 240, 252),
        "StarterPack": standing(crisps, 1.6, 110, 170, -12) + standing(ITEMS["ItemGreatSerum"], 1.4, 370, 180, 10)
        + group(large(ICONS["Bag"], 4), 240, 190) + standing(coins, 1.1, 130, 285) + group(TICKET, 350, 290, .9, -10),
        "HalloweenPack": with_guest("AvatarMurkvaneZorv", (candy, 1, 90, 280), (lolly, 1.2, 400, 250, 12)),
        "BrinloPack": with_guest("AvatarScaldrin", (coins, 1.1, 90, 270)) + group(TICKET, 400, 275, .9, -10),
        "Dimension5Pack": group(large(ICONS["Portal"], 4.6), 240, 180) + standing(key, 1.3, 390, 250, 10),
        "Dimension6Pack": group(large(ICONS["Portal"].replace(TEAL, LEAF), 4.6), 240, 180)
        + standing(key, 1.3, 390, 250, 10), "Dimension7Pack": group(large(ICONS["Portal"].replace(TEAL, CORAL), 4.6),
        240, 180) + standing(key, 1.3, 390, 250, 10),})


def sprites():
    yield from gacha()
    for name, drawing in PRODUCTS.items():
        for mode in ("SP", "MP"):
            yield Sprite("items", f"IAP_{name}_{mode}", document(drawing, 480, 360), (480, 360))
