"""Lines, shapes and colours that everything on the stage is drawn with."""
import math

INK, CREAM, GLIM, SHADE = "#2B1B3D", "#FFF4DC", "#FFC93C", "#4B1070"
OUTER, INNER = 9, 6                     # line widths at 512 px: around the whole figure, inside it


def smooth(pts, closed=True):
    """A soft line through points."""
    n = len(pts)
    at = (lambda i: pts[i % n]) if closed else (lambda i: pts[max(0, min(n - 1, i))])
    d = "M%.1f %.1f" % pts[0]
    for i in range(n if closed else n - 1):
        (ax, ay), (bx, by), (cx, cy), (ex, ey) = (at(i + k) for k in (-1, 0, 1, 2))
        l = math.hypot(cx - bx, cy - by) * .35                  # handles as long as the step: no overshoot
        p, q = l / (math.hypot(cx - ax, cy - ay) or 1), l / (math.hypot(ex - bx, ey - by) or 1)
        d += "C%.1f %.1f %.1f %.1f %.1f %.1f" % (bx + (cx - ax) * p, by + (cy - ay) * p,
                                                 cx - (ex - bx) * q, cy - (ey - by) * q, cx, cy)
    return d + ("Z" if closed else "")


def chiselled(pts, r=9):
    """A polygon with corners rounded by r: stone, paper, crystal."""
    d, n = "", len(pts)
    for i in range(n):
        (ax, ay), (bx, by), (cx, cy) = pts[i - 1], pts[i], pts[(i + 1) % n]
        ends = []
        for x, y in ((ax, ay), (cx, cy)):
            k = min(.45, r / (math.hypot(x - bx, y - by) or 1))
            ends += [bx + (x - bx) * k, by + (y - by) * k]
        d += ("L" if d else "M") + "%.1f %.1fQ%.1f %.1f %.1f %.1f" % (*ends[:2], bx, by, *ends[2:])
    return d + "Z"


def oval(rx, ry, x=0, y=0, n=12):
    return [(x + rx * math.cos(i * math.tau / n), y + ry * math.sin(i * math.tau / n)) for i in range(n)]


def star(r, points=4, dip=.45):
    return [(q * math.sin(i * math.pi / points), q * math.cos(i * math.pi / points))
            for i in range(points * 2) for q in [r if i % 2 == 0 else r * dip]]


def mix(a, b, t):
    A, B = ([int(c[i:i + 2], 16) for i in (1, 3, 5)] for c in (a, b))
    return "#%02X%02X%02X" % tuple(round(x + (y - x) * t) for x, y in zip(A, B))


def ink(d, w=INNER, color=INK, fill="none"):
    return f'<path d="{d}" fill="{fill}" stroke="{color}" stroke-width="{w:.1f}"/>'


def flat(d, fill, opacity=1):
    return f'<path d="{d}" fill="{fill}"' + (f' fill-opacity="{opacity}"' if opacity < 1 else "") + "/>"


# Flat shapes for ears, wings, leaves: they grow from (0, 0) up to (0, 1).
CARDS = {
    "leaf": [(0, 0), (.3, .25), (.34, .6), (.02, 1.04), (-.3, .62), (-.26, .25)],
    "round": [(-.3, 0), (-.48, .5), (-.3, .9), (.1, 1), (.44, .75), (.42, .3), (.3, 0)],
    "cat": [(-.42, 0), (-.3, .55), (-.02, 1), (.32, .62), (.45, 0)],
    "petal": [(-.12, 0), (-.34, .55), (-.2, .95), (.05, 1), (.28, .9), (.34, .5), (.12, 0)],
    "feather": [(-.1, 0), (-.32, .4), (-.3, .8), (0, 1.05), (.26, .78), (.3, .35), (.1, 0)],
    # these have corners:
    "crystal": [(-.26, -.1), (-.36, .5), (-.05, 1), (.3, .62), (.26, -.1)],
    "pleat": [(-.12, -.05), (-.42, .92), (-.2, 1.06), (0, .94), (.2, 1.06), (.42, .92), (.12, -.05)],
    "fold": [(-.1, -.05), (-.5, .55), (-.12, 1), (.5, .8), (.2, -.05)],
    "spike": [(-.3, -.1), (0, 1), (.3, -.1)],
    "chip": [(-.3, 0), (-.4, .6), (.1, 1), (.4, .5), (.3, 0)],
    "column": [(-.3, -.1), (-.34, .84), (-.1, 1.02), (.34, .92), (.3, -.1)],
    "slip": [(-.3, 0), (-.42, .9), (.1, 1.06), (.46, .84), (.3, 0)],
    "note": [(-.5, 0), (-.52, 1), (.4, 1.02), (.5, .86), (.5, 0)],
    "square": [(-.34, -.06), (-.34, 1.1), (.62, -.06)],
    "star": [(.5 * x, .5 + .56 * y) for x, y in star(1, 5, .5)],
    "curl": [(-.1, -.05), (-.5, .2), (-.48, .4), (-.64, .52), (-.46, .68), (-.5, .88), (-.24, .86), (-.08, 1.06), (.08, .9), (.3, .98),
             (.34, .76), (.56, .7), (.46, .5), (.58, .32), (.4, .18), (.1, -.05)],
    "icicle": [(-.3, -.1), (-.2, .5), (0, 1.05), (.2, .5), (.3, -.1)],
    "blade": [(-.3, -.12), (-.34, .3), (0, 1.05), (.14, .25), (.1, -.12)],
}
CORNERED = {"note", "pleat", "square", "crystal", "fold", "spike", "slip", "blade", "column", "box", "chip", "star", "star5", "shades", "tie", "triangle"}
MUSTACHE = [(0, .25), (.3, .42), (.62, .1), (.95, .5), (1, .02), (.7, -.42), (.25, -.42), (0, -.12)]
# Flat shapes for stickers, within -1 to 1.
SHAPES = {
    "oval": oval(1, 1), "star": star(1), "box": [(-1, -1), (-1, 1), (1, 1), (1, -1)],
    "tie": [(-1, 1), (-1, -1), (0, -.25), (1, -1), (1, 1), (0, .25)],
    "mustache": MUSTACHE + [(-x, y) for x, y in MUSTACHE[-2:0:-1]],
    "heart": [(0, -1), (.75, -.25), (.9, .45), (.45, .85), (0, .45), (-.45, .85), (-.9, .45), (-.75, -.25)],
    "triangle": [(-1, -1), (0, 1), (1, -1)],
    "ring": oval(1, 1), "shades": [(-1.05, .5), (-.9, -.35), (-.3, -.75), (.3, -.75), (.9, -.35), (1.05, .5)], "star5": star(1.25, 5, .55),
    "wax": [(x * k, y * k) for i, (x, y) in enumerate(oval(1, 1, n=18)) for k in [1.06 if i % 2 else .9]],
}
