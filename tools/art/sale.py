"""Quenna's travelling auction: her wagon in the world, her stage on the screens."""
import math, random

import desk
from base import *
from icons import ICONS, hammer, star_path
from kit import picture
from world_upright import L, shadow, upright

PLUM, FOLD = "#5A2F8C", SHADE[CORAL]
SPOT = "#FFE9A8"


def folds(x, width, top, bottom, line, count=4):
    """The shades of a curtain that hangs straight."""
    step = width / count
    return "".join(stroke(f"M{n(x+step*(i+.6))} {top}C{n(x+step*(i+.8))} {n(top+(bottom-top)*.4)} "
                          f"{n(x+step*(i+.3))} {n(top+(bottom-top)*.7)} {n(x+step*(i+.6))} {bottom}", line, FOLD)
                   for i in range(count))


def peeping(size):
    """Somebody is counting the customers."""
    skin = flat(oval(0, 0, 34, 27), LILAC, 5)
    eyes = "".join(flat(oval(x, -1, 11, 13), WHITE, 4) + flat(oval(x + 2, 0, 7, 9), CORAL, 3) + flat(oval(x + 2, 0, 3, 5), INK)
                   for x in (-14, 14))
    return group(skin + eyes + stroke("M-26 -18L-6 -15M6 -15L26 -20", 5), scale=size)


# --- in the world -----------------------------------------------------------------------------------------------------
def wagon():
    """The floor that she brings along, on wheels: a good deal never waits."""
    wheels = "".join(flat(oval(x, -20, 22), SUN, L) + flat(oval(x, -20, 12), CREAM, L * .8) + flat(oval(x, -20, 4), INK)
                     for x in (-92, 92))
    boards = solid("M-142 -62L142 -64L138 -26L-138 -24Z", CORAL, L, by=(0, -12)) + stroke("M-60 -60V-28M62 -60V-28", L * .8)
    return shadow(146, 20) + boards + wheels


def roof():
    stripes = "".join(flat(f"M{x} -266H{x+30}V-232Q{x+15} -208 {x} -232Z", (VIOLET, CREAM)[i % 2], L)
                      for i, x in enumerate(range(-135, 135, 30)))
    bulbs = "".join(flat(oval(x, -270, 7), SPOT, L * .7) for x in range(-120, 121, 40))
    sign = solid(oval(0, -294, 42, 40), SUN, L, by=(-4, -6)) + group(hammer(), 0, -294, .92)
    return flat("M-132 -266L-116 -284H116L132 -266Z", PLUM, L) + stripes + bulbs + sign


def posts():
    return "".join(stroke(f"M{x} -64V-236", 15) + stroke(f"M{x} -64V-236", 6, SUN) for x in (-128, 128))


def opened():
    pen = desk.Pen(L * 1.1)
    wall = flat("M-124 -244H124V-62H-124Z", PLUM, L) + flat("M0 -250L-84 -62H84Z", "#7C4BB4")
    curtains = "".join(solid(f"M{s*124} -244H{s*58}C{s*62} -190 {s*76} -150 {s*108} -132L{s*116} -62H{s*124}Z", CORAL, L,
                             by=(-4, -6)) + stroke(f"M{s*118} -138L{s*100} -126", 7, SUN) for s in (-1, 1))
    goods = (group(desk.milk(pen), -92, -92, .52) + group(desk.bell(pen), 90, -88, .5, 6)
             + group(ICONS["Coupon"], -56, -78, .6, -12))
    return wagon() + wall + curtains + posts() + goods + roof()


def lectern():
    top = solid("M-48 -74L48 -76L44 -62H-44Z", SUN, L, by=(0, -5))
    return solid("M-36 -66H36L28 0H-28Z", WOOD, L, by=(-5, -8)) + top + group(hammer(), 0, -32, .62)


def closed():
    """Nothing to see yet, which is why everybody looks."""
    curtain = solid("M-124 -244H124V-62H-124Z", CORAL, L, by=(0, -10), extra=folds(-124, 248, -244, -62, 7, 6))
    gap = flat("M-4 -190C-26 -176 -26 -146 -2 -130C24 -146 24 -176 2 -190Z", NIGHT, L)
    note = group(solid("M-34 -24L32 -26L34 22L-32 24Z", CREAM, L, by=(-3, -5)) + group(ICONS["Clock"], 0, -1, .62), 66, -104, 1, 6)
    ladder = "M150 0L126 -172M184 0L150 -172" + "".join(f"M{n(150-24*t)} {n(-172*t)}L{n(184-34*t)} {n(-172*t)}"
                                                       for t in (.16, .36, .56, .76))
    steps = stroke(ladder, 13) + stroke(ladder, 5, WOOD)
    return wagon() + curtain + gap + group(peeping(.48), 0, -160) + note + posts() + roof() + steps


# --- on the screens ---------------------------------------------------------------------------------------------------
SPARE = 130  # above and below what a wide screen shows, for the squarer ones


def backdrop(name, drawing):
    return picture("Sale/" + name, group(drawing, 0, SPARE), 2400, 1080 + 2 * SPARE, colors=128, bleeds=True)


def garland():
    line = "M-20 96C300 190 500 190 800 96C1000 176 1400 176 1600 96C1900 190 2100 190 2420 96"
    flags, chance = "", random.Random(5)
    for a, b, sag in ((-20, 800, 74), (800, 1600, 62), (1600, 2420, 74)):
        for i in range(1, 9):
            t = i / 9
            x, y = a + (b - a) * t, 96 + sag * 4 * t * (1 - t)
            flags += group(solid("M-30 0H30L0 62Z", chance.choice((SUN, TEAL, CREAM, LEAF, SKY)), 7, by=(-4, -6)), x, y, 1,
                           (t - .5) * -16)
    return stroke(line, 8) + flags


def boards():
    lines = "".join(f"M{x} 880L{n(1200+(x-1200)*1.81)} 1220" for x in range(0, 2401, 150))
    return (flat("M-10 876H2410V1220H-10Z", "#C98B52") + stroke(lines, 7, "#A66C3A") + stroke("M-10 876H2410", 10)
            + stroke("M-10 892H2410", 14, "#E2AC74"))


def stage():
    """The house is sold out. It was the first lot."""
    wall = flat(f"M0 {-SPARE}H2400V{1080+SPARE}H0Z", "#6B3FA6")
    rays = ""
    for i in range(0, 28, 2):
        at = lambda a: f"{n(1200+math.cos(a)*1900)} {n(560+math.sin(a)*1900)}"
        rays += f"M1200 560L{at(i*math.pi/14)}L{at((i+1)*math.pi/14)}Z"
    stars = "".join(flat(star_path(x, y, r), "#8E62C8") for x, y, r in
                    ((520, 330, 34), (700, 600, 24), (980, 270, 22), (1500, 250, 28), (1760, 560, 34), (1890, 300, 24)))
    pool = flat(oval(1200, 960, 560, 84), "#FFE9A8", more=' opacity=".45"')
    curtains = ""
    for side in (-1, 1):
        x = lambda v: n(float(1200 + side * v))
        shape = f"M{x(1230)} -150H{x(795)}L{x(800)} -20C{x(810)} 300 {x(860)} 520 {x(1010)} 640C{x(960)} 760 {x(950)} 840 {x(960)} 1000H{x(1230)}Z"
        pleats = "".join(stroke(f"M{x(855+i*90)} -150L{x(860+i*90)} -20C{x(880+i*84)} 300 {x(930+i*66)} 500 {x(1040+i*40)} 640"
                                f"C{x(1000+i*56)} 780 {x(1000+i*56)} 880 {x(1000+i*56)} 1000", 13, FOLD) for i in range(4))
        tie = stroke(f"M{x(990)} 660Q{x(1100)} 690 {x(1230)} 620", 46) + stroke(f"M{x(990)} 660Q{x(1100)} 690 {x(1230)} 620", 28, SUN)
        curtains += solid(shape, CORAL, 10, by=(0, -14), extra=pleats) + tie
    return wall + flat(rays, "#7648B2") + stars + boards() + pool + curtains + garland()


def curtain():
    """Before the sale. The ladder holds the lights, the lights hold the ladder."""
    cloth = solid("M-20 -150H2420V930H-20Z", CORAL, 10, by=(0, -16), extra=folds(-20, 2440, -150, 930, 15, 18))
    hem = stroke("M-20 872H2420", 44) + stroke("M-20 872H2420", 28, SUN)
    pool = flat(oval(1200, 520, 470, 420), "#FFE9A8", more=' opacity=".28"')
    gap = flat("M1196 330C1090 400 1090 560 1198 640C1310 560 1310 400 1204 330Z", NIGHT, 10)
    floor = flat("M-10 930H2410V1220H-10Z", "#C98B52") + stroke("M-10 930H2410", 10) + stroke("M-10 946H2410", 14, "#E2AC74")
    rungs = "".join(f"M{n(560-84*t)} {n(1010-700*t)}L{n(760-84*t-60*t)} {n(1010-700*t)}" for t in (.1, .25, .4, .55, .7, .85))
    rails = "M560 1010L476 310M760 1010L616 310"
    ladder = stroke(rails + rungs, 40) + stroke(rails + rungs, 20, "#E2AC74")
    pot = group(desk.glue(desk.Pen(5)), 840, 960, 1.3, 8)
    return cloth + hem + pool + gap + group(peeping(2.3), 1200, 480) + floor + ladder + pot + garland()


def desk_of_hers():
    """What she bangs on. It used to be a piano."""
    body = solid("M70 120H530L486 470H114Z", WOOD, 10, by=(-16, -22))
    frame = stroke("M136 176H464L436 430H164Z", 9, SHADE[WOOD])
    top = solid("M20 62L580 54L564 130H36Z", SUN, 10, by=(0, -18))
    crest = solid(oval(300, 296, 104, 100), VIOLET, 9, by=(-8, -12)) + group(desk.large(hammer(), 2.5), 300, 296)
    return body + frame + top + crest


def broken_hammer():
    """Worth twice as much."""
    handle = solid("M-17 180V12L-4 30L5 8L17 24V180Q0 196 -17 180Z", CREAM, 10, by=(-7, 0))
    head = (solid("M-120 -62H120V62H18L6 46L-4 66L-16 52V62H-120Z", WOOD, 10, by=(-12, -18),
                  extra=flat("M-92 -70H-58V70H-92ZM58 -70H92V70H58Z", SUN, 8))
            + stroke("M20 -58L4 -24L20 -4L8 20", 8))
    chips = "".join(group(solid("M-12 10L0 -14L13 8Z", WOOD, 7, by=(-3, -4)), x, y, 1, turn)
                    for x, y, turn in ((92, 70, 20), (-74, 92, -40), (58, 118, 80)))
    return group(head, 30, -92, 1, 20) + group(handle, -18, 20, 1, -14) + chips


def sprites():
    yield upright("ZoraSaleDownActive", opened())
    yield upright("ZoraSaleDownBuildUp", closed())
    yield upright("ZoraSaleLectern", lectern())
    yield backdrop("Stage", stage())
    yield backdrop("Curtain", curtain())
    yield picture("Sale/Lectern", desk_of_hers(), 600, 480)
    yield picture("Sale/BrokenHammer", group(broken_hammer(), 220, 220), 440, 440)
