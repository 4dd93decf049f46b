"""What people hold. The hand is at (0, 0), up is +y, and one unit is half a hand's width. Later pieces lie on top."""
import math

from puppet.lines import oval, star

SUN, CORAL, TEAL, VIOLET, LEAF, CREAM, WHITE, INK = ("#FFC93C", "#FF6B57", "#1FB6A6", "#7B5CD6", "#6BCB4F", "#FFF4DC",
                                                     "#FFFFFF", "#2B1B3D")
STEEL, WOOD, PINK, SKY, KRAFT, DUSK = "#D5E6EE", "#C98B52", "#FF9EC4", "#6FB8F0", "#D9A366", "#4A3A68"


def shape(points, color, corner=3): return points, color, corner, True
def bar(x, low, high, half, color, corner=3):
    return shape([(x - half, low), (x + half, low), (x + half, high), (x - half, high)], color, corner)


def disc(x, y, r, color, tall=None): return oval(r, tall or r, x, y), color, 0, True
def mark(x, low, high, half, color=INK):
    return [(x - half, low), (x + half, low), (x + half, high), (x - half, high)], color, 1, False


def dot(x, y, r, color=INK): return oval(r, r, x, y), color, 0, False
def burst(x, y, r, points, dip, color, corner=4):
    return shape([(x + a, y + b) for a, b in star(r, points, dip)], color, corner)


PROPS = {
    "pencil": [bar(0, -1.6, 4.2, .5, SUN), bar(0, -2.5, -1.6, .5, PINK),
               shape([(-.5, 4.2), (.5, 4.2), (0, 5.5)], "#F6D9B0", 2), dot(0, 5.1, .16)],
    "ruler": [bar(0, -2, 4.8, .65, SUN), *[mark(-.35, y, y + .1, .22) for y in (-1, 0, 1, 2, 3, 4)]],
    "brush": [bar(0, -2.5, 3, .28, WOOD), bar(0, 3, 3.8, .5, STEEL),
              shape([(-.5, 3.8), (.5, 3.8), (.6, 4.7), (.1, 5.9), (-.5, 4.8)], CORAL, 5)],
    "ladle": [bar(0, -2, 3.2, .24, STEEL), disc(0, 4, 1.2, STEEL, .95)],
    "megaphone": [shape([(-.6, .2), (.6, .2), (1.8, 3.6), (-1.8, 3.6)], CORAL), bar(0, 3.4, 4.2, 2, CREAM)],
    "clipboard": [bar(0, -1, 3.4, 1.7, WOOD), bar(0, -.6, 2.9, 1.3, WHITE), bar(0, 2.8, 3.6, .6, STEEL),
                  *[mark(0, y, y + .16, .85, TEAL) for y in (.1, 1, 1.9)]],
    "notepad": [bar(0, -.4, 2.4, 1.1, WHITE), bar(0, 2.2, 2.8, 1.1, CORAL),
                *[mark(0, y, y + .14, .7, TEAL) for y in (.3, 1, 1.6)]],
    "book": [bar(0, -.8, 2.9, 1.5, CORAL), bar(0, 1, 2.1, .9, CREAM)],
    "wrench": [bar(0, -2.4, 2.4, .4, STEEL),
               shape([(-1.1, 2.4), (-.5, 2), (.5, 2), (1.1, 2.4), (1.1, 4.1), (.45, 4.1), (.4, 3), (-.4, 3),
                      (-.45, 4.1), (-1.1, 4.1)], STEEL)],
    "keys": [disc(0, -1.3, 1.4, "none"), *[bar(x, -4.6, -2.4, .3, SUN) for x in (-1, 0, 1)],
             *[disc(x, -2.4, .5, SUN) for x in (-1, 0, 1)]],
    "flowers": [bar(0, -2, 2, .2, LEAF), bar(-.6, -1, 2.2, .16, LEAF), bar(.6, -1, 2.2, .16, LEAF),
                *[burst(x, y, 1.1, 6, .6, c, 5) for x, y, c in ((-1.2, 2.6, PINK), (1.2, 2.7, SUN), (0, 3.7, WHITE))],
                *[dot(x, y, .3, CORAL) for x, y in ((-1.2, 2.6), (1.2, 2.7), (0, 3.7))]],
    "cup": [bar(0, -.4, 2, 1.1, CREAM, 5), mark(0, .5, 1.2, .7, CORAL)],
    "bag": [shape([(-.9, -1), (-.6, .3), (.6, .3), (.9, -1)], WOOD), bar(0, -3.7, -.9, 1.8, WOOD, 6)],
    "suitcase": [shape([(-.9, -1), (-.6, .3), (.6, .3), (.9, -1)], DUSK), bar(0, -4.2, -.9, 2.5, WOOD, 5),
                 burst(-1.1, -2.2, .7, 5, .5, SUN), bar(1.1, -3.4, -2.4, .7, TEAL), disc(.9, -1.7, .4, CORAL)],
    "briefcase": [shape([(-.8, -1), (-.6, .2), (.6, .2), (.8, -1)], DUSK), bar(0, -3.6, -.9, 2.2, "#8A4B2D", 5),
                  bar(0, -2.1, -1.5, .4, SUN)],
    "racket": [bar(0, -1.6, 2, .3, CORAL), disc(0, 3.9, 1.7, CREAM, 2.1),
               *[mark(x, 2.3, 5.5, .06) for x in (-.8, 0, .8)], *[mark(0, y, y + .12, 1.4) for y in (3, 3.9, 4.8)]],
    "broom": [bar(0, -3.6, 5.2, .24, WOOD), shape([(-.7, -3.4), (.7, -3.4), (1.5, -5.4), (-1.5, -5.4)], SUN)],
    "mop": [bar(0, -4.4, 4.2, .24, WOOD),
            shape([(-.7, 4), (.7, 4), (1.7, 5.2), (1.3, 6.6), (.6, 5.8), (0, 6.8), (-.6, 5.8), (-1.3, 6.6),
                   (-1.7, 5.2)], CREAM, 6)],
    "wheel": [disc(1.6, .3, 2.5, DUSK), disc(1.6, .3, 1.7, CREAM), bar(1.6, -1.5, 2.1, .28, DUSK),
              disc(1.6, .3, .7, CORAL)],
    "skull": [bar(0, .5, 1.6, 1, CREAM, 4), disc(0, 2.7, 1.7, CREAM, 1.5), dot(-.65, 2.6, .45), dot(.65, 2.6, .45),
              mark(0, .7, 1.2, .1)],
    "abacus": [bar(0, -.6, 3.6, 1.9, WOOD), bar(0, -.1, 3.1, 1.4, CREAM, 2),
               *[disc(x, y, .36, c) for x, y, c in ((-.8, .5, CORAL), (0, .5, CORAL), (-.9, 1.5, SUN), (.9, 1.5, SUN),
                                                    (.2, 2.5, TEAL), (.9, 2.5, TEAL))]],
    "flask": [bar(0, -.6, 2.4, .7, WHITE, 6), bar(0, -.5, 1.2, .6, LEAF, 6), disc(-.5, 2.8, .7, LEAF),
              disc(.5, 3.3, .6, LEAF), disc(-.1, 4, .4, LEAF)],
    "pillow": [shape([(-2, -2.6), (0, -2.2), (2, -2.6), (1.7, -.6), (2, 1.2), (0, .8), (-2, 1.2), (-1.7, -.6)], CREAM,
                     6), dot(-.7, -.8, .3, SKY), dot(.6, -.2, .3, SKY), dot(.4, -1.5, .3, SKY)],
    "quill": [bar(0, -1.4, 1, .14, INK, 1),
              shape([(0, .4), (.8, 1.6), (.9, 3.4), (.2, 5.2), (-.6, 3.6), (-.6, 1.6)], WHITE, 7)],
    "compass": [disc(0, .9, 1.4, SUN), disc(0, .9, .9, WHITE),
                shape([(0, 1.7), (.25, .9), (0, .1), (-.25, .9)], CORAL, 1)],
    "compasses": [shape([(-.2, 3.4), (-1.3, -.4), (-.9, -.4), (.2, 3.4)], STEEL, 1),
                  shape([(.2, 3.4), (1.3, -.4), (.9, -.4), (-.2, 3.4)], STEEL, 1), disc(0, 3.6, .7, SUN)],
    "fan": [shape([(0, -.6)] + [(q * math.sin(a), q * math.cos(a)) for i, a in enumerate(v * .2 for v in range(-6, 7))
                                for q in [4 if i % 2 else 3.5]], CORAL, 2),
            *[([(0, 0), (3 * math.sin(a) - .05, 3 * math.cos(a)), (3 * math.sin(a) + .05, 3 * math.cos(a))], CREAM, 1,
               False) for a in (-.9, -.45, 0, .45, .9)]],
    "scissors": [shape([(-.3, .6), (.4, .6), (-.9, 4.6)], STEEL, 2), shape([(.3, .6), (-.4, .6), (.9, 4.6)], STEEL, 2),
                 disc(-.8, -.5, .8, CORAL), disc(.8, -.5, .8, CORAL), dot(-.8, -.5, .35), dot(.8, -.5, .35)],
    "stick": [shape([(-.5, -4), (.4, -4), (.6, 0), (.3, 2), (-.5, 2), (-.7, -1)], "#9AA3C0"),
              disc(0, 2.4, 1, "#9AA3C0")],
    "horn": [shape([(-.3, -.8), (.3, -.8), (.5, 1.6), (1.7, 3.6), (-1.7, 3.6), (-.5, 1.6)], SUN, 4)],
    "stamp": [bar(0, -.2, 1.2, .4, WOOD), disc(0, 1.5, .8, WOOD), bar(0, -1.2, -.2, 1.2, CORAL)],
    "scroll": [bar(0, -4.6, .2, 1.3, CREAM), bar(0, -.3, .6, 1.6, KRAFT),
               *[mark(0, y, y + .16, .8, DUSK) for y in (-1.4, -2.2, -3, -3.8)]],
    "rod": [bar(0, -2, 6, .2, WOOD), shape([(.1, 5.9), (2.2, 5.6), (2.3, 5.5), (2.3, 2.6), (2.2, 2.6), (2.1, 5.5)],
                                           DUSK, 1), shape([(1.4, 2.6), (3.1, 2.6), (3.1, 1), (2.6, 1), (2.5, 1.9),
                                                            (2, 1.9), (1.9, 1), (1.4, 1)], CORAL, 3)],
    "can": [shape([(1, -1.4), (2.9, .6), (2.5, 1), (1, -.2)], TEAL), bar(0, -2.8, .2, 1.4, TEAL, 5),
            shape([(-.9, .1), (-.7, 1), (.7, 1), (.9, .1)], TEAL), burst(0, -1.4, .7, 5, .5, SUN)],
    "candle": [disc(0, -.4, 1.5, SUN, .5), bar(0, -.2, 2, .55, CREAM),
               shape([(-.4, 2.4), (0, 2.1), (.4, 2.4), (.1, 3.6)], SUN, 5)],
    "baguette": [shape([(-.6, -2.4), (.6, -2.4), (.9, 1), (.5, 4.4), (-.5, 4.4), (-.9, 1)], KRAFT, 9),
                 *[([(-.5, y), (.5, y + .5), (.5, y + .7), (-.5, y + .25)], CREAM, 1, False)
                   for y in (-.8, .6, 2, 3.2)]],
    "needles": [bar(0, -.8, 4, .14, STEEL, 1), shape([(-1.4, 0), (-.2, -.6), (1.6, 3.4), (1.4, 3.6)], STEEL, 1),
                disc(.2, -1.6, 1.5, CORAL), mark(.2, -1.9, -1.7, 1), mark(.2, -1.4, -1.2, .9)],
    "net": [bar(0, -3, 3.2, .22, WOOD), disc(0, 4.6, 1.6, WHITE), *[mark(x, 3.3, 5.9, .05) for x in (-.7, 0, .7)],
            *[mark(0, y, y + .1, 1.3) for y in (3.9, 4.6, 5.3)]],
    "bucket": [shape([(-1, -1), (-.7, .2), (.7, .2), (1, -1)], STEEL),
               shape([(-1.5, -1), (1.5, -1), (1.1, -3.4), (-1.1, -3.4)], SKY)],
    "hammer": [bar(0, -2, 2.6, .3, WOOD), bar(0, 2.4, 4.2, 1.7, WOOD, 5), bar(-1.2, 2.3, 4.3, .25, SUN),
               bar(1.2, 2.3, 4.3, .25, SUN)],
    "broken hammer": [shape([(-.3, -2), (.3, -2), (.3, 1.6), (.05, 1.1), (-.1, 1.9), (-.3, 1.3)], WOOD, 1)],
    "trophy": [bar(0, -1.2, -.6, 1.1, DUSK), bar(0, -.7, .6, .35, SUN), disc(-1.4, 2.2, .8, SUN),
               disc(1.4, 2.2, .8, SUN), dot(-1.5, 2.2, .35), dot(1.5, 2.2, .35),
               shape([(-1.4, 3.4), (1.4, 3.4), (1.1, 1.2), (0, .3), (-1.1, 1.2)], SUN, 5)],
    "piggy": [disc(0, -.9, 1.9, PINK, 1.5), bar(-1, -2.8, -1.9, .4, PINK), bar(1, -2.8, -1.9, .4, PINK),
              disc(-1.7, -.8, .6, PINK), dot(-.9, -.4, .2), mark(.2, .2, .4, .5)],
    "clapper": [bar(0, -1, 1.8, 1.9, DUSK), shape([(-1.9, 1.8), (1.9, 2.6), (1.9, 3.4), (-1.9, 2.6)], WHITE, 2),
                *[mark(x, 2 + x * .2, 2.8 + x * .2, .25) for x in (-1.2, 0, 1.2)], mark(0, .2, .4, 1.2, CREAM)],
    "grabber": [bar(0, -2.4, 3.6, .26, DUSK), disc(0, 4.3, 1, WHITE),
                *[bar(x, 4.4, h, .38, WHITE, 7) for x, h in ((-.9, 5.6), (0, 6.2), (.9, 5.6))]],
    "stopwatch": [bar(0, 2.2, 3, .3, SUN), disc(0, .9, 1.5, SUN), disc(0, .9, 1, WHITE), mark(0, .9, 1.7, .1)],
    "calculator": [bar(0, -.8, 3, 1.3, DUSK), bar(0, 1.8, 2.6, .9, LEAF, 2),
                   *[dot(x, y, .24, c) for x, c in ((-.6, SUN), (0, CREAM), (.6, CORAL)) for y in (0, .9)]],
    "tickets": [disc(0, 0, 1.5, CORAL), disc(0, 0, .5, CREAM),
                shape([(1.2, -.9), (2, -3), (2.9, -4.6), (1.9, -5), (1, -3.3), (.3, -1.4)], CORAL, 4)],
    "whistle": [bar(.7, .4, 1.3, 1, SUN, 2), disc(-.5, .3, 1, SUN), dot(-.5, .3, .35)],
    "scissors small": [shape([(-.2, .4), (.2, .4), (-.5, 2.4)], SUN, 2),
                       shape([(.2, .4), (-.2, .4), (.5, 2.4)], SUN, 2), disc(-.45, -.2, .5, SUN),
                       disc(.45, -.2, .5, SUN)],
    "stretcher": [bar(-1, -4, 5, .24, WOOD), bar(1, -4, 5, .24, WOOD), bar(0, -2.6, 3.6, .9, WHITE, 2),
                  mark(0, .1, .7, .6, CORAL), mark(0, -.3, 1.1, .24, CORAL)],
}
