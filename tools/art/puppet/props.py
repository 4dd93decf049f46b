"""Things from a pencil case that a figure wears, holds or walks on.

A prop is a list of pieces, from (0, 0) up to (0, 1): each a kind (soft, sharp, flat for one without ink, or wire), points, and a colour.
"""
import math

from .lines import INK, chiselled, flat, oval, smooth

STEEL, WOOD = "#C9D6EA", "#F2CF9B"

COLORS = {"metal": STEEL, "wood": WOOD, "shaft": "#FFC93C", "grip": "#FF9A3C", "cloth": "#FF6B57", "bead": "#1FB6A6", "swirl": "#FFC93C"}


def bar(w, low, high):
    return [(-w, low), (-w, high), (w, high), (w, low)]


def ring(r, x, y):
    return oval(r, r, x, y)


PROPS = {
    "pencil": [("sharp", bar(.1, .1, .72), "shaft"), ("sharp", [(-.1, .72), (0, 1.04), (.1, .72)], WOOD),
               ("sharp", [(-.045, .9), (0, 1.04), (.045, .9)], INK), ("sharp", bar(.105, .08, .2), STEEL),
               ("soft", [(-.1, .08), (-.08, -.04), (.08, -.04), (.1, .08)], "#FF9DB5")],
    "stub": [("sharp", bar(.16, 0, .62), "shaft"), ("sharp", [(-.16, .62), (0, 1.04), (.16, .62)], WOOD),
             ("sharp", [(-.06, .88), (0, 1.04), (.06, .88)], INK)],
    "needle": [("sharp", [(-.07, 0), (-.05, .8), (0, 1.02), (.05, .8), (.07, 0)], "metal")],
    "clip": [("wire", [(.12, .3), (.12, .78), (0, .95), (-.12, .78), (-.12, .15), (.03, -.02), (.2, .15), (.2, .85)], "metal")],
    "staple": [("wire", [(-.22, 0), (-.2, .55), (.2, .6), (.22, .05)], "metal")],
    "shears": [("soft", ring(.2, -.2, .05), "grip"), ("soft", ring(.2, .2, .05), "grip"),
               ("flat", ring(.1, -.2, .05), INK), ("flat", ring(.1, .2, .05), INK),
               ("sharp", [(-.14, .2), (.02, .34), (.36, .72), (.3, 1.08), (.02, .6)], "metal"),
               ("sharp", [(.14, .2), (-.02, .34), (-.36, .72), (-.3, 1.08), (-.02, .6)], "metal"),
               ("soft", ring(.055, 0, .42), "#FFC93C")],
    "lens": [("sharp", bar(.06, -.1, .42), "shaft"), ("soft", ring(.3, 0, .7), "metal"), ("soft", ring(.2, 0, .7), "#BFF1EA")],
    "umbrella": [("wire", [(0, 0), (0, .7)], "shaft"),
                 ("soft", [(-.5, .55), (-.36, .85), (0, 1.02), (.36, .85), (.5, .55), (.25, .62), (0, .55), (-.25, .62)], "cloth")],
    "fork": [("sharp", bar(.045, 0, .6), "metal"),
             ("sharp", [(-.16, .58), (-.2, 1.02), (-.1, 1.02), (-.07, .76), (-.045, .76), (-.045, 1.02), (.045, 1.02),
                        (.045, .76), (.07, .76), (.1, 1.02), (.2, 1.02), (.16, .58)], "metal")],
    "crank": [("wire", [(0, 0), (0, .5), (.36, .6)], "metal"), ("sharp", [(.3, .48), (.34, .98), (.52, .98), (.48, .48)], "grip")],
    "tassel": [("wire", [(0, 0), (.03, .62)], "cloth"), ("sharp", [(-.06, .6), (-.12, 1), (.16, 1), (.12, .6)], "cloth")],
    "pin": [("wire", [(0, 0), (0, .7)], "metal"), ("soft", ring(.2, 0, .85), "bead")],
    "marble": [("soft", ring(.42, 0, .5), "bead"), ("flat", [(-.24, .22), (-.02, .5), (.22, .84), (.26, .42)], "swirl"),
               ("flat", oval(.1, .08, -.16, .68), "#FFFFFF")],
    "sack": [("soft", [(-.12, 0), (-.4, .5), (-.3, .95), (.3, .98), (.42, .5), (.12, 0), (.24, -.1), (-.24, -.1)], "cloth"),
             ("soft", ring(.15, -.1, .62), "bead"), ("soft", ring(.13, .15, .7), "swirl")],
    "tuft": [("soft", [(-.13, -.05), (-.06, .5), (.2, .92), (.55, .82), (.56, .5), (.36, .44), (.32, .62), (.17, .45), (.15, -.05)], "cloth")],
    "mitt": [("soft", [(-.2, 0), (-.55, .5), (-.4, 1), (-.08, 1.02), (-.06, .6), (.12, .62), (.3, .95), (.5, .6), (.2, 0)], "cloth")],
    "foam": [("soft", [(-.3, -.05), (-.42, .4), (-.34, .62), (-.3, 1.15), (-.02, 1.2), (.04, .74), (.36, .68), (.4, .1), (.2, -.08)], "cloth"),
             ("soft", [(.22, .12), (.6, .42), (.5, .62), (.2, .42)], "cloth")],
    "safety": [("wire", [(-.2, .1), (-.22, .8), (0, 1), (.2, .8), (.16, .05), (-.08, .0)], "metal")],
    "napkin": [("sharp", [(-.5, 0), (.5, .04), (0, 1)], "cloth")],
    "bow": [("soft", [(0, .5), (-.5, .9), (-.55, .1)], "cloth"), ("soft", [(0, .5), (.5, .9), (.55, .1)], "cloth"),
            ("soft", ring(.15, 0, .5), "cloth")],
}


def prop(stage, root, way, kind, color, depth, flip=1):
    """Draws it at root; way: where its top lies from there, its length too. color: turns a colour's name into one."""
    (x, y), (u, v) = stage(root), stage([a + b for a, b in zip(root, way)])
    u, v = u - x, v - y
    long = math.dist((0, 0, 0), way) * stage.scale
    turned = math.hypot(u, v) or 1
    w, q = (-v / turned * long * flip, u / turned * long * flip)        # its width is never foreshortened
    art, rim = "", ""
    for style, pts, fill in PROPS[kind]:
        pts = [(x + a * w + b * u, y + a * q + b * v) for a, b in pts]
        if style == "wire":
            d = smooth(pts, False)
            art += stage.line(d, 2.7) + stage.line(d, 1.1, color=color(fill))
            rim += "".join("M%.0f %.0f" % p for p in pts)               # draws nothing, but counts for the bounds
        else:
            d = chiselled(pts, 4) if style == "sharp" else smooth(pts)
            art += flat(d, color(fill)) if style == "flat" else stage.line(d, .9, color(fill))
            rim += d
    stage.add(depth, art, rim)
