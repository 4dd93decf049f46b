"""Where coins and creatures grow while nobody looks: the coin tree, the training camp and the jar in which two become
one. The jar has a back and a front, with room for guests between them, and a lid that closes it."""
from desk import *
from icons import ICONS, star
from kit import picture

COIN = large(ICONS["Coin"], 1.5)


def hill(x, y, w, h, fill="#8DD76B"):
    return flat(oval(x, y, w, h), fill)


def watering_can():
    spout = stroke("M-60 10L-112 -34", 30) + stroke("M-60 10L-112 -34", 14, TEAL) + flat("M-138 -52L-96 -66L-90 -26L-112 -10Z", TEAL, 9)
    handle = stroke("M30 -46C110 -70 120 30 62 44", 30) + stroke("M30 -46C110 -70 120 30 62 44", 13, TEAL)
    return handle + spout + solid("M-62 -50H52L64 60Q0 76 -70 60Z", TEAL, 10, by=(-10, -12)) + stroke("M-42 -22Q-46 0 -46 20", 9, WHITE)


def coin_tree():
    """A pencil takes root anywhere. The can is for decoration; they only drink interest."""
    trunk = (solid("M246 240H316L322 480H240Z", SUN, 11, by=(-14, 0)) + stroke("M270 250V470", 7, SHADE[SUN])
             + flat("M236 410H326V446H236Z", STEEL, 9))
    crown = ("M150 290C70 280 54 196 108 162C82 96 156 48 212 76C236 10 344 8 368 72C436 50 500 112 462 172"
             "C510 214 470 296 398 288C366 330 306 328 282 304C240 332 180 326 150 290Z")
    leaves = solid(crown, LEAF, 12, by=(-16, -22)) + stroke("M150 160Q164 122 200 112", 12, WHITE)
    blades = stroke("M328 190q18 -14 36 0M206 262q18 -14 36 0M218 140q16 -12 32 0", 8, SHADE[LEAF])
    spots = ((180, 196, 8), (286, 110, -10), (396, 148, 12), (284, 232, 4), (394, 242, -8))
    fruit = "".join(group(COIN, x, y, .98, turn) for x, y, turn in spots)
    fallen = group(COIN, 424, 500, .8, 24)
    pot = (solid("M176 440H386L364 552Q280 566 198 552Z", CORAL, 12, by=(-14, -10)) + solid("M160 420H402V462H160Z", CORAL, 11, by=(-8, -10))
           + stroke("M238 504V512M322 504V512M262 524Q280 538 298 524", 9))
    return hill(280, 548, 270, 34) + trunk + leaves + blades + fruit + pot + fallen + group(watering_can(), 104, 490, .66)


def dumbbell():
    """Two erasers and half a pencil."""
    grip = solid("M-92 -14H92V14H-92Z", SUN, 10, by=(0, -8))
    weight = lambda x: solid(box(x - 26, -52, 52, 104, 16), CORAL, 11, by=(-8, -8)) + flat(box(x - 26, -16, 52, 32, 0), SKY, 8)
    return grip + weight(-88) + weight(88)


def camp():
    """An exercise book makes a good tent: it is about exercise."""
    flag = stroke("M300 96V20", 20) + stroke("M300 96V20", 7, WOOD) + solid("M306 22L392 40L306 70Z", CORAL, 9, by=(-4, -6))
    inside = flat("M300 92L500 470H100Z", NIGHT, 12)
    lines = "".join(stroke(f"M{300 - k * 46} {92 + k * 86}L{210 - k * 30} {470}", 6, SKY) for k in (1, 2, 3))
    left = solid("M300 92L236 470H60Q50 470 56 456Z", WHITE, 12, SKY, (-14, -8), lines)
    right = solid("M300 92L364 470H540Q550 470 544 456Z", TEAL, 12, by=(-16, -10))
    label = group(solid(box(-52, -34, 104, 68, 12), CREAM, 8, by=(-4, -6)) + stroke("M-30 -8H30M-30 12H8", 7), 414, 392, .8, 12)
    eyes = eye_pair(300, 400)
    pegs = stroke("M64 456L20 488M536 456L580 488", 7) + flat("M10 474h22v26h-22ZM568 474h22v26h-22Z", STEEL, 8)
    return (hill(300, 486, 296, 34) + flag + inside + eyes + left + right + label + pegs
            + group(dumbbell(), 190, 486, .62, -6))


def eye_pair(x, y):
    """Somebody is hiding from the coach."""
    return "".join(flat(oval(x + side, y, 15, 18), WHITE, 0) + flat(oval(x + side + 3, y + 3, 8, 10), INK) for side in (-20, 20))


JAR = ("M128 30H552Q570 30 566 52C560 84 640 92 644 168V500Q644 566 574 566H106Q36 566 36 500V168"
       "C40 92 120 84 114 52Q110 30 128 30Z")


def jar_back():
    floor = clipped(JAR, flat("M0 486H680V620H0Z", "#BDE9F7"))
    return flat(JAR, "#E3F6FC") + floor + flat("M116 44H564V66H116Z", "#BDE9F7")


def jar_front():
    """Glass, and the recipe on a label."""
    shine = stroke("M84 190Q84 150 112 132M84 238V300", 16, WHITE) + stroke("M598 200V420", 10, WHITE)
    label = group(solid(box(-118, -46, 236, 92, 18), CREAM, 10, by=(-8, -10)) + text(0, 20, "1+1=1", 58, INK, "middle"),
                  340, 540, 1, -3)
    return flat(JAR, "none", 13) + shine + label


def jar_lid():
    """A tea towel and a rubber band: that is how it's done."""
    cloth = curve([(40, 150), (70, 60), (150, 30), (300, 22), (450, 30), (530, 60), (560, 150), (520, 128), (470, 158),
                   (420, 130), (360, 162), (300, 134), (240, 162), (180, 130), (130, 158), (80, 128)])
    checks = "".join(flat(f"M{x} 0h38v190h-38Z", "#FF8F80") for x in range(20, 600, 76))
    checks += "".join(flat(f"M0 {y}h600v30h-600Z", "#FFB3A8", more=' opacity=".8"') for y in (40, 100, 160))
    band = stroke("M62 104Q300 78 538 104", 30) + stroke("M62 104Q300 78 538 104", 13, SUN)
    return flat(cloth, CREAM) + clipped(cloth, checks) + flat(cloth, "none", 12) + band


def storm():
    """What it looks like when two become one: nobody can tell."""
    cloud = curve([(256 + math.cos(a) * r, 256 + math.sin(a) * r) for a, r in
                   ((i * math.pi / 9, (236, 188)[i % 2]) for i in range(18))])
    swirl = "M256 256C256 216 316 216 322 266C328 340 214 352 186 276C160 180 270 130 344 176C420 230 410 340 340 384"
    dots = "".join(star(x, y, 26, color, 8) for x, y, color in ((130, 190, SUN), (386, 130, CORAL), (170, 380, TEAL)))
    return solid(cloud, WHITE, 12, "#D5C8F3", (-12, -14)) + stroke(swirl, 20, VIOLET) + dots


def slush():
    """What is in the jar while it works. It tastes of everybody."""
    waves = [(0, 60), (120, 28), (240, 62), (360, 26), (480, 60), (600, 30), (700, 60)]
    layer = lambda y, fill: flat(curve([(x, y + h) for x, h in waves] + [(720, 700), (-40, 700)]), fill)
    swirls = "".join(stroke(f"M{x} {y}q40 -46 92 -8q30 46 -34 60", 14, color)
                     for x, y, color in ((90, 220, WHITE), (400, 170, SUN), (240, 360, WHITE), (480, 380, PINK), (110, 470, SUN)))
    return clipped(JAR, flat("M0 0H680V620H0Z", LILAC) + layer(150, VIOLET) + layer(330, SHADE[VIOLET]) + swirls)


def booth():
    """A door frame with pencil marks: the only honest proof that somebody has grown."""
    frame = solid("M40 20H520V580H40Z", WOOD, 13, by=(-16, 0)) + flat("M88 68H472V580H88Z", "#E3F6FC", 11)
    marks = "".join(stroke(f"M104 {y}h{54 if k % 2 else 88}", 8, SHADE[WOOD]) for k, y in enumerate(range(130, 560, 50)))
    names = "".join(text(206, y, mark, 40, SHADE[WOOD]) for mark, y in (("3", 244), ("2", 344), ("1", 444)))
    mat = solid("M32 560H528L552 604H8Z", CORAL, 12, by=(-8, -10))
    return frame + marks + names + mat


def shower(inside):
    """From the jar's lid, which hides its end, to the head above the booth."""
    way = "M800 236V110Q800 46 736 46H204Q140 46 140 110V132"
    tap = group(solid(box(-44, -20, 88, 40, 14), CORAL, 9, by=(-6, -6)) + stroke("M0 -20V-40", 10), 470, 46)
    head = solid("M104 132H176L236 190H44Z", STEEL, 12, by=(-12, -8))
    return stroke(way, 60) + stroke(way, 36, inside) + tap + head


def steam():
    cloud = curve([(100 + math.cos(a) * r, 86 + math.sin(a) * r * .8) for a, r in
                   ((i * math.pi / 7, (86, 66)[i % 2]) for i in range(14))])
    return solid(cloud, WHITE, 9, "#D5C8F3", (-10, -12))


def bubble():
    return flat(oval(32, 32, 26), "#FFFFFF", 6, more=' fill-opacity=".5"') + stroke("M20 30Q20 20 30 18", 6, WHITE)


def sprites():
    yield picture("Scenery/CoinTree", coin_tree(), 560, 590)
    yield picture("Scenery/Camp", camp(), 600, 530)
    yield picture("Scenery/JarBack", jar_back(), 680, 620)
    yield picture("Scenery/JarFront", jar_front(), 680, 620)
    yield picture("Scenery/JarLid", jar_lid(), 600, 180)
    yield picture("Scenery/Storm", storm(), 512, 512)
    yield picture("Scenery/JarSlush", slush(), 680, 620)
    yield picture("Scenery/Booth", booth(), 560, 620)
    yield picture("Scenery/Shower", shower(SKY), 860, 260, bleeds=True)
    yield picture("Scenery/ShowerOn", shower(VIOLET), 860, 260, bleeds=True)
    yield picture("Scenery/Steam", steam(), 200, 172)
    yield picture("Scenery/Bubble", bubble(), 64, 64)
