"""The pictures of all items under their asset ids: an icon for lists, a large front for the moment one gets them."""
from desk import *
from icons import coupon, permit


# --- drawn for one item only ------------------------------------------------------------------------------------------
def flask(p):
    steam = p.mark("M-6 -50q6 -6 0 -12M10 -50q6 -6 0 -12", .8, WHITE)
    return (steam + p.part("M-22 -42H22V-22H-22Z", CREAM) + p.body("M-28 -24H28V50Q0 58 -28 50Z", CORAL, (-8, 0))
            + p.part("M-28 -2H28V28H-28Z", CREAM) + p.face(0, 12))


def sock(p, color=TEAL, smelly=False):
    band = flat("M-60 -70H60V-36H-60Z", CREAM) + stroke("M-60 -14H60M-60 8H60", 9, CREAM)
    smell = p.mark("M34 -44q8 -6 0 -14M48 -34q8 -6 0 -14", .8, LEAF) if smelly else ""
    toe = p.part(oval(28, 24, 6), SKIN) if smelly else ""
    return (p.body("M-34 -54L14 -56L16 -6C24 4 52 10 52 28C50 50 18 52 -2 46C-30 36 -34 16 -32 -10Z", color,
            extra=band) + toe + smell)


def water(p):
    bottle_ = "M-14 -40H14C32 -30 28 -14 26 0L30 50Q0 58 -30 50L-26 0C-28 -14 -32 -30 -14 -40Z"
    label = p.part("M-27 4H27V30H-28Z", WHITE) + p.face(0, 14, .9, "flat")
    return p.part("M-13 -56H13V-40H-13Z", SKY) + p.body(bottle_, "#BDE9F7") + label


def bar(p):
    return (group(p.body("M-56 -20L-48 -14L-56 -6L-48 2L-56 10L-48 20H10V-20Z", CORAL, (0, -7))
            + p.body("M8 -17H50Q56 -17 56 -10V12Q56 18 50 18H8L14 8L6 0L14 -8Z", WOOD, (0, -6))
            + p.star(-20, 0, 13, SUN), turn=-28))


def vest(p):
    stripes = stroke("M-60 0l12 10l12 -10l12 10l12 -10l12 10l12 -10l12 10l12 -10l12 10M-60 28H60", 8, CREAM)
    return (p.body("M-44 -48L-16 -52Q0 -22 16 -52L44 -48C38 -30 40 -18 48 -8L46 50H-46L-48 -8C-40 -18 -38 -30 -44 -48Z",
            CORAL, extra=stripes))


def laces(p):
    return (p.cord("M-4 -2C-60 -50 -56 30 -4 0C56 -50 58 30 4 0M-4 2L-30 48M4 2L34 46", 7, SUN)
            + p.part(oval(0, 0, 10), CORAL))


def letter_box(p):
    """A flying letter box. It only delivers people."""
    wings = (p.body("M-26 -10C-48 -34 -62 -24 -58 -6L-50 -4L-52 8L-40 8L-28 18Z", WHITE, (-3, -5))
            + p.body("M26 -10C48 -34 62 -24 58 -6L50 -4L52 8L40 8L28 18Z", WHITE, (-3, -5)))
    return (wings + p.body("M-30 -24C-30 -62 30 -62 30 -24V50H-30Z", CORAL) + p.part("M-18 -30H18V-20H-18Z", NIGHT)
            + p.face(0, 2) + p.part("M-12 24H12V38H-12Z", CREAM))


def glimmet(p):
    """He never explains how."""
    around = lambda i, r: (math.sin(i * math.pi / 12) * r, 12 - math.cos(i * math.pi / 12) * r * .87)
    eyes = "".join(p.part(oval(x, 6, 12, 14), WHITE) + flat(oval(x - 1, 8, 6, 8), INK) for x in (-17, 17))
    hat = p.body("M-18 -58H18V-28H-18Z", VIOLET, (-5, 0)) + p.mark("M-34 -28H34", 1.6)
    tie = p.part("M0 41L-15 34V48ZM0 41L15 34V48Z", CORAL) + p.part(oval(0, 41, 4), CORAL)
    fluff = p.body(curve([around(i, 48 if i % 2 else 40) for i in range(24)]), "#FFE9A8")
    return fluff + eyes + hat + p.mark("M-5 26H6") + tie


def band(p):
    return (p.cord("M-34 -30C-10 -54 50 -40 44 -10C40 12 10 0 16 22C20 44 -20 52 -38 30C-54 8 -50 -14 -34 -30Z", 8,
            CORAL))


def stub(p):
    return (group(group(pencil(Pen(p.line / 1.3), TEAL).replace("M-15 -56Q-15 -58 -13 -58H13Q15 -58 15 -56",
            "M-15 -20L-8 -14L0 -22L8 -14L15 -20").replace("M-15 -40H15M-15 -28H15", ""), 0, -22, 1.3), turn=40))


def crumbs(p):
    bits = ((-26, 12, 20), (14, 20, 22), (-4, -14, 16), (36, -8, 11), (-40, -16, 9), (20, -34, 8))
    corners = ((-1, 0), (-.3, -.8), (1, -.4), (.6, .7), (-.5, .8))
    crumb = lambda x, y, r: "M" + "L".join(f"{n(x + a * r)} {n(y + b * r)}" for a, b in corners) + "Z"
    return "".join(p.body(crumb(*bit), SUN, (-2, -4)) for bit in bits)


def tea(p):
    return (p.mark("M0 -24C-4 -50 30 -30 34 -52", .8) + p.part("M24 -60H46V-40H24Z", CORAL)
            + p.body("M-16 -26H16L32 -6V48H-32V-6Z", PAPER, extra=flat("M-40 16Q0 8 40 16V60H-40Z", WOOD))
            + p.face(0, 4, .9))


def soap(p):
    foam = ("".join(p.part(oval(x, y, r), WHITE) for x, y,
            r in ((-36, -22, 12), (-16, -34, 15), (8, -28, 10), (38, -36, 8))))
    return (p.body("M-50 -8Q-50 -22 -34 -22H34Q50 -22 50 -8V20Q50 36 34 36H-34Q-50 36 -50 20Z", PINK) + foam
            + p.face(4, 8))


def cork(p):
    return (group(p.body("M-26 -40Q0 -52 26 -40L20 44Q0 54 -20 44Z", WOOD, (-8, 0)) + p.part(oval(0, -41, 26, 9), SKIN)
            + p.mark("M-10 -12v4M10 0v4M-6 20v4M12 26v4"), turn=22))


def feather(p):
    return (group(p.body("M0 -58C28 -42 32 -10 21 12L9 9L14 23Q9 32 0 36Q-22 24 -27 -6C-29 -32 -18 -50 0 -58Z", VIOLET)
            + p.mark("M0 -40V58M0 -10L14 -20M0 6L-14 -6"), turn=32))


def jar(p, lid, inside="", face=""):
    return (p.body("M-34 -30C-48 -20 -46 0 -46 10V40Q-46 54 -32 54H32Q46 54 46 40V10C46 0 48 -20 34 -30Z", "#BDE9F7",
            extra=inside) + p.body("M-38 -52H38V-30H-38Z", lid, (0, -7)) + face + p.shine("M-32 -4V12"))


def glitter(p):
    sparks = ("".join(p.star(x, y, r, c) for x, y, r,
            c in ((-20, 16, 11, SUN), (14, 6, 13, CORAL), (-4, 36, 10, LEAF), (26, 34, 10, WHITE))))
    return jar(p, VIOLET, flat("M-60 -4Q0 -16 60 -4V70H-60Z", PINK), sparks)


def jam(p):
    """Empty. The wasp disagrees."""
    wings = p.part(oval(-7, -2, 9, 13), WHITE) + p.part(oval(12, -2, 9, 13), WHITE)
    wasp = p.body(oval(2, 20, 27, 17), SUN, (-2, -4), stroke("M8 0V40M20 0V40", 7)) + flat(oval(-12, 16, 3.5, 4.5), INK)
    return jar(p, CORAL, "", wings + wasp + p.mark("M29 20H35"))


def cog(p):
    around = lambda r, turn: f"{n(math.sin(math.radians(turn)) * r)} {n(-math.cos(math.radians(turn)) * r)}"
    teeth = ("L".join(f"{around(42, a-15)}L{around(57, a-10)}L{around(57, a+10)}L{around(42, a+15)}" for a in range(0,
            360, 45)))
    return p.body(f"M{teeth}Z", STEEL) + p.part(oval(0, 0, 23), CREAM) + p.face(0, -1, .8)


def lens(p):
    return (p.body(oval(0, 0, 52, 50), WOOD) + p.part(oval(0, 0, 38, 37), "#BDE9F7") + flat(oval(6, 4, 17, 20), INK)
            + flat(oval(0, -6, 6, 7), WHITE) + p.mark("M-24 -18Q0 -38 26 -18", .9))


def foil(p):
    return (p.body("M-46 -34L-14 -46L10 -36L44 -48L50 -6L38 14L48 42L4 36L-22 48L-50 30L-40 4Z", SUN)
            + p.mark("M-14 -46L-4 -6L-40 4M10 -36L-4 -6L38 14M-4 -6L4 36", .7, SHADE[SUN])
            + p.shine("M-34 -24L-22 -28"))


def pepper(p):
    return (p.body("M-34 -26C-20 -42 14 -40 20 -20C26 10 34 30 54 44C20 56 -36 34 -42 -4C-44 -14 -40 -20 -34 -26Z",
            CORAL) + p.part("M-42 -16L-27 -26L-14 -18L1 -27L17 -22Q12 -41 -13 -42Q-38 -40 -42 -16Z", LEAF)
            + p.cord("M-16 -38Q-18 -50 -8 -54", 4, LEAF) + p.face(-10, 0, .9, "smug"))


def star_sticker(p):
    return flat(star_path(0, 2, 52), WHITE, p.line * 2.6, WHITE) + p.body(star_path(0, 2, 45), SUN) + p.face(0, 4, .9)


def pebble(p):
    return (p.body(curve([(-50, 8), (-30, -34), (12, -42), (48, -16), (50, 24), (10, 44), (-34, 40)]), STEEL)
            + "".join(flat(oval(x, y, r, r * .8), SHADE[STEEL]) for x, y,
            r in ((-22, -12, 9), (20, -22, 7), (26, 20, 9), (-24, 24, 6))) + p.face(2, 2))


def timetable(p):
    return (p.body("M-46 -42L44 -46L48 20L34 30L30 22L16 40L4 30L-10 44L-24 34L-44 42Z", CREAM)
            + p.mark("M-46 -18L46 -21M-45 6L47 3M-14 -43L-12 40M18 -45L20 34", .7)
            + flat("M-9 -16L17 -17V2L-8 4Z", CORAL))


def duck(p):
    body = p.body("M-44 10C-50 -4 -40 -6 -30 0C-20 2 -8 2 -4 -8C-22 -30 -4 -56 18 -52"
                  "C40 -50 44 -26 34 -10C54 4 52 46 10 48C-24 50 -42 34 -44 10Z", SUN)
    return (body + p.part("M36 -32L58 -30Q56 -18 36 -20Z", CORAL) + flat(oval(20, -32, 5, 6), INK)
            + p.mark("M-12 20Q4 34 20 18"))


def bow(p):
    tails = p.part("M-6 6L-34 50L-20 46L-12 56L4 12ZM6 6L34 50L20 46L12 56L-4 12Z", VIOLET)
    loop = "M0 -4C-20 -44 -58 -40 -54 -6C-54 24 -20 20 0 0Z"
    return (tails + p.body(loop, VIOLET) + group(p.body(loop, VIOLET), scale="-1 1")
            + p.body(oval(0, -2, 13, 14), VIOLET, (-3, -4)))


def perfume(p, color, stars):
    puffs = "".join(p.part(oval(x, y, r), WHITE) for x, y, r in ((-42, -46, 8), (-54, -32, 5)))
    return (puffs + p.part("M-20 -54H14V-36H-20Z", SUN) + p.part(oval(38, -40, 13, 11), CORAL) + p.mark("M14 -44H26")
            + p.part("M-10 -36H10V-20H-10Z", STEEL) + p.body("M-30 -20H30L44 8L30 52H-30L-44 8Z", color)
            + "".join(p.star((i - (stars - 1) / 2) * 26, 18, 13) for i in range(stars)))


def crowned(p):
    """The last crisp in the bag."""
    crown = p.body("M-24 -34L-12 -24L0 -42L12 -24L24 -34L20 -10H-20Z", SUN, (-3, -4))
    return burst_lines(p) + group(crisp(Pen(p.line / .84)), 0, 12, .84) + group(crown, -2, -14)


def burst_lines(p):
    return p.mark("M-52 -30L-42 -22M52 -30L42 -22M-32 -54L-28 -46M32 -54L28 -46", .8, WHITE)


def truffle(p):
    spots = ((-32, 10, 4), (26, -18, 5), (20, 24, 4), (-20, -22, 4), (4, 32, 3))
    return crisp(p, WOOD) + "".join(flat(oval(x, y, r), "#5B3519") for x, y, r in spots)


def scanner(p):
    """Scans wrists. Beep."""
    antenna = p.cord("M22 -30L34 -52", 3, STEEL) + p.part(oval(35, -54, 6), CORAL)
    strap = p.body("M-18 -60H18V60H-18Z", VIOLET, (-7, 0))
    return (strap + antenna + p.body("M-42 -28Q-42 -36 -34 -36H34Q42 -36 42 -28V28Q42 36 34 36H-34Q-42 36 -42 28Z", SUN)
            + p.part("M-30 -24H30V22H-30Z", "#BDF3E6") + p.mark("M-22 16H22", .6, TEAL) + p.face(0, -8, 1.1, "flat"))


def made(draw, *more):
    return lambda p: draw(p, *more)


ITEMS = {
    "ItemKibboChip": crisp, "ItemPaprikaChip": made(crisp, CORAL), "ItemTruffleChip": truffle,
    "ItemLastChip": crowned, "ItemSerum": made(bottle, LEAF, 1), "ItemGreatSerum": made(bottle, TEAL, 2),
    "ItemSensationalSerum": made(bottle, CORAL, 3), "ItemPureSerum": made(bottle, SUN, 0, "calm"),
    "ItemPlaster": plaster, "ItemSoupFlask": flask, "ItemPoisonCure": made(bottle, VIOLET, 0, "worried"),
    "ItemParalysisCure": made(juice, SUN, False), "ItemFullRecover": chest, "ItemSmellySock": made(sock, LEAF, True),
    "ItemVitrolix": made(perfume, SKY, 1), "ItemVitrolixPure": made(perfume, VIOLET, 2), "ItemWaterBottle": water,
    "ItemBreakBell": bell, "ItemHolidayBell": lambda p: bell(p, LEAF) + p.star(2, 8, 17), "ItemProteinBar": bar,
    "ItemWoollyVest": vest, "ItemFastLaces": laces,
    "ItemGoldenHomework": lambda p: note(p, SUN, "M-24 -22H18M-24 -6H8") + p.cord("M-8 18L4 30L28 2", 6, CORAL),
    "ItemMrGlimmet": glimmet, "ItemPostwick": letter_box, "ItemTinCan": made(can, SKIN), "ItemBattery": battery,
    "ItemSuperchargedBattery": made(battery, VIOLET, True), "ItemCircuitBoard": chip, "ItemPaperClip": paperclip,
    "ItemRubberBand": band, "ItemBottleCap": lambda p: cap(p, TEAL) + p.face(0, -1, 1.2), "ItemPencilStub": stub,
    "ItemCrispCrumbs": crumbs, "ItemOddSock": made(sock, VIOLET), "ItemButton": button, "ItemGlueStick": glue,
    "ItemSpringCoil": spring, "ItemTeaBag": tea, "ItemSoap": soap, "ItemCork": cork, "ItemMagnet": magnet,
    "ItemFeather": feather, "ItemGlitterPot": glitter, "ItemMysteryKey": key, "ItemCog": cog, "ItemLens": lens,
    "ItemGoldFoil": foil, "ItemChilliPepper": pepper, "ItemStarSticker": star_sticker, "ItemMoonPebble": pebble,
    "ItemTimetableScrap": timetable, "ItemJamJar": jam, "ItemRubberDuck": duck, "ItemWhistle": whistle,
    "ItemSilkRibbon": bow, "ItemCoin": coins, "ItemCoupon": lambda p: large(coupon(), 1.75),
    "ItemPortalDevice": gadget, "ItemTournamentTicket": ticket, "ItemCoinMP": coin,
    "ItemCouponMP": lambda p: large(coupon(), 1.75), "ItemPermitMP": lambda p: large(permit(), 1.75),
    "ItemCrate": crate, "ItemDragonsTear": made(drop, SKY, "worried"), "ItemDragonsSweat": made(drop, SUN, "smug"),
    "ItemShinyPotion": made(bottle, PINK, 0, "smug"), "ItemTalkingKnife": knife, "ItemWristScanner": scanner,
}


def sprites():
    for name, draw in ITEMS.items():
        yield sticker(name + "Icon", draw, 128, 6, "items")
        yield sticker(name + "Front", draw, 320, 9, "items")
