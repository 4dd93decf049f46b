"""Lines, shapes and colours that everything on the stage is drawn with."""
import math

INK, CREAM, GLIM, SHADE = "#2B1B3D", "#FFF4DC", "#FFC93C", "#4B1070"
OUTER, INNER = 9, 6  # line widths at 512 px: around the whole figure, inside it


def smooth(pts, closed=True):
    """A soft line through points."""
    n = len(pts)
    at = (lambda i: pts[i % n]) if closed else (lambda i: pts[max(0, min(n - 1, i))])
    d = "M%.1f %.1f" % pts[0]
    for i in range(n if closed else n - 1):
        (ax, ay), (bx, by), (cx, cy), (ex, ey) = (at(i + k) for k in (-1, 0, 1, 2))
        l = math.hypot(cx - bx, cy - by) * 0.35  # handles as long as the step: no overshoot
        p, q = l / (math.hypot(cx - ax, cy - ay) or 1), l / (math.hypot(ex - bx, ey - by) or 1)
        d += "C%.1f %.1f %.1f %.1f %.1f %.1f" % (
            bx + (cx - ax) * p,
            by + (cy - ay) * p,
            cx - (ex - bx) * q,
            cy - (ey - by) * q,
            cx,
            cy,
        )
    return d + ("Z" if closed else "")


def chiselled(pts, r=9):
    """A polygon with corners rounded by r: stone, paper, crystal."""
    d, n = "", len(pts)
    for i in range(n):
        (ax, ay), (bx, by), (cx, cy) = pts[i - 1], pts[i], pts[(i + 1) % n]
        ends = []
        for x, y in ((ax, ay), (cx, cy)):
            k = min(0.45, r / (math.hypot(x - bx, y - by) or 1))
            ends += [bx + (x - bx) * k, by + (y - by) * k]
        d += ("L" if d else "M") + "%.1f %.1fQ%.1f %.1f %.1f %.1f" % (*ends[:2], bx, by, *ends[2:])
    return d + "Z"


def oval(rx, ry, x=0, y=0, n=12):
    return [(x + rx * math.cos(i * math.tau / n), y + ry * math.sin(i * math.tau / n)) for i in range(n)]


def star(r, points=4, dip=0.45):
    return [
        (q * math.sin(i * math.pi / points), q * math.cos(i * math.pi / points))
        for i in range(points * 2)
        for q in [r if i % 2 == 0 else r * dip]
    ]


def mix(a, b, t):
    A, B = ([int(c[i : i + 2], 16) for i in (1, 3, 5)] for c in (a, b))
    return "#%02X%02X%02X" % tuple(round(x + (y - x) * t) for x, y in zip(A, B))


def ink(d, w=INNER, color=INK, fill="none"):
    return f'<path d="{d}" fill="{fill}" stroke="{color}" stroke-width="{w:.1f}"/>'


def flat(d, fill, opacity=1):
    return f'<path d="{d}" fill="{fill}"' + (f' fill-opacity="{opacity}"' if opacity < 1 else "") + "/>"


# Flat shapes for ears, wings, leaves: they grow from (0, 0) up to (0, 1).
CARDS = {
    "leaf": [(0, 0), (0.3, 0.25), (0.34, 0.6), (0.02, 1.04), (-0.3, 0.62), (-0.26, 0.25)],
    "round": [(-0.3, 0), (-0.48, 0.5), (-0.3, 0.9), (0.1, 1), (0.44, 0.75), (0.42, 0.3), (0.3, 0)],
    "cat": [(-0.42, 0), (-0.3, 0.55), (-0.02, 1), (0.32, 0.62), (0.45, 0)],
    "petal": [(-0.12, 0), (-0.34, 0.55), (-0.2, 0.95), (0.05, 1), (0.28, 0.9), (0.34, 0.5), (0.12, 0)],
    "feather": [(-0.1, 0), (-0.32, 0.4), (-0.3, 0.8), (0, 1.05), (0.26, 0.78), (0.3, 0.35), (0.1, 0)],
    # these have corners:
    "crystal": [(-0.26, -0.1), (-0.36, 0.5), (-0.05, 1), (0.3, 0.62), (0.26, -0.1)],
    "pleat": [(-0.12, -0.05), (-0.42, 0.92), (-0.2, 1.06), (0, 0.94), (0.2, 1.06), (0.42, 0.92), (0.12, -0.05)],
    "fold": [(-0.1, -0.05), (-0.5, 0.55), (-0.12, 1), (0.5, 0.8), (0.2, -0.05)],
    "slate": [(-0.3, -0.1), (-0.44, 0.5), (-0.02, 1.05), (0.44, 0.52), (0.3, -0.1)],
    "spike": [(-0.3, -0.1), (0, 1), (0.3, -0.1)],
    "chip": [(-0.3, 0), (-0.4, 0.6), (0.1, 1), (0.4, 0.5), (0.3, 0)],
    "column": [(-0.3, -0.1), (-0.34, 0.84), (-0.1, 1.02), (0.34, 0.92), (0.3, -0.1)],
    "slip": [(-0.3, 0), (-0.42, 0.9), (0.1, 1.06), (0.46, 0.84), (0.3, 0)],
    "note": [(-0.5, 0), (-0.52, 1), (0.4, 1.02), (0.5, 0.86), (0.5, 0)],
    "square": [(-0.34, -0.06), (-0.34, 1.1), (0.62, -0.06)],
    "star": [(0.5 * x, 0.5 + 0.56 * y) for x, y in star(1, 5, 0.5)],
    "curl": [
        (-0.1, -0.05),
        (-0.5, 0.2),
        (-0.48, 0.4),
        (-0.64, 0.52),
        (-0.46, 0.68),
        (-0.5, 0.88),
        (-0.24, 0.86),
        (-0.08, 1.06),
        (0.08, 0.9),
        (0.3, 0.98),
        (0.34, 0.76),
        (0.56, 0.7),
        (0.46, 0.5),
        (0.58, 0.32),
        (0.4, 0.18),
        (0.1, -0.05),
    ],
    "fluke": [(-0.14, -0.1), (-0.2, 0.3), (-0.86, 1.1), (-0.06, 0.72), (0.62, 0.9), (0.2, 0.26), (0.14, -0.1)],
    "paddle": [
        (-0.15, -0.15),
        (-0.38, 0.1),
        (-0.48, 0.4),
        (-0.46, 0.75),
        (-0.24, 1.02),
        (0.06, 1.08),
        (0.36, 0.94),
        (0.5, 0.65),
        (0.46, 0.3),
        (0.34, 0.05),
        (0.15, -0.15),
    ],
    "brush": [
        (-0.14, 0),
        (-0.46, 0.5),
        (-0.42, 1),
        (-0.16, 0.82),
        (0.02, 1.2),
        (0.2, 0.82),
        (0.46, 0.95),
        (0.44, 0.45),
        (0.14, 0),
    ],
    "fir": [
        (-0.08, -0.1),
        (-0.08, 0.14),
        (-0.44, 0.14),
        (-0.2, 0.44),
        (-0.34, 0.44),
        (-0.12, 0.74),
        (-0.22, 0.74),
        (0, 1.08),
        (0.22, 0.74),
        (0.12, 0.74),
        (0.34, 0.44),
        (0.2, 0.44),
        (0.44, 0.14),
        (0.08, 0.14),
        (0.08, -0.1),
    ],
    "icicle": [(-0.3, -0.1), (-0.2, 0.5), (0, 1.05), (0.2, 0.5), (0.3, -0.1)],
    "blade": [(-0.3, -0.12), (-0.34, 0.3), (0, 1.05), (0.14, 0.25), (0.1, -0.12)],
}
CORNERED = {
    "note",
    "pleat",
    "square",
    "crystal",
    "fold",
    "spike",
    "slip",
    "blade",
    "brush",
    "column",
    "fir",
    "fluke",
    "icicle",
    "slate",
    "paddle",
    "box",
    "chip",
    "star",
    "star5",
    "shades",
    "tie",
    "triangle",
}
MUSTACHE = [(0, 0.25), (0.3, 0.42), (0.62, 0.1), (0.95, 0.5), (1, 0.02), (0.7, -0.42), (0.25, -0.42), (0, -0.12)]
# Flat shapes for stickers, within -1 to 1.
SHAPES = {
    "oval": oval(1, 1),
    "star": star(1),
    "box": [(-1, -1), (-1, 1), (1, 1), (1, -1)],
    "tie": [(-1, 1), (-1, -1), (0, -0.25), (1, -1), (1, 1), (0, 0.25)],
    "mustache": MUSTACHE + [(-x, y) for x, y in MUSTACHE[-2:0:-1]],
    "heart": [
        (0, -1),
        (0.75, -0.25),
        (0.9, 0.45),
        (0.45, 0.85),
        (0, 0.45),
        (-0.45, 0.85),
        (-0.9, 0.45),
        (-0.75, -0.25),
    ],
    "triangle": [(-1, -1), (0, 1), (1, -1)],
    "ring": oval(1, 1),
    "shades": [(-1.05, 0.5), (-0.9, -0.35), (-0.3, -0.75), (0.3, -0.75), (0.9, -0.35), (1.05, 0.5)],
    "star5": star(1.25, 5, 0.55),
    "wax": [(x * k, y * k) for i, (x, y) in enumerate(oval(1, 1, n=18)) for k in [1.06 if i % 2 else 0.9]],
}
