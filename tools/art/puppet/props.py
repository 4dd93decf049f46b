"""Things from a pencil case that a figure wears, holds or walks on.

A prop is a list of pieces, from (0, 0) up to (0, 1): each a kind (soft, sharp, wire,
or flat for one without ink), points, and a colour.
"""
import math

from .lines import INK, chiselled, flat, oval, smooth

STEEL, WOOD = "#C9D6EA", "#F2CF9B"

COLORS = {
    "metal": STEEL,
    "wood": WOOD,
    "shaft": "#FFC93C",
    "grip": "#FF9A3C",
    "cloth": "#FF6B57",
    "bead": "#1FB6A6",
    "swirl": "#FFC93C",
    "knee": "#FFC93C",
}


def bar(w, low, high):
    return [(-w, low), (-w, high), (w, high), (w, low)]


def ring(r, x, y):
    return oval(r, r, x, y)


PROPS = {
    "pencil": [
        ("sharp", bar(0.1, 0.1, 0.72), "shaft"),
        ("sharp", [(-0.1, 0.72), (0, 1.04), (0.1, 0.72)], WOOD),
        ("sharp", [(-0.045, 0.9), (0, 1.04), (0.045, 0.9)], INK),
        ("sharp", bar(0.105, 0.08, 0.2), STEEL),
        ("soft", [(-0.1, 0.08), (-0.08, -0.04), (0.08, -0.04), (0.1, 0.08)], "#FF9DB5"),
    ],
    "stub": [
        ("sharp", bar(0.16, 0, 0.62), "shaft"),
        ("sharp", [(-0.16, 0.62), (0, 1.04), (0.16, 0.62)], WOOD),
        ("sharp", [(-0.06, 0.88), (0, 1.04), (0.06, 0.88)], INK),
    ],
    "butt": [
        ("sharp", bar(0.15, 0, 0.72), "shaft"),
        ("soft", [(-0.15, 0.76), (-0.15, 0.94), (0, 1.04), (0.15, 0.94), (0.15, 0.76)], "#FF9DB5"),
        ("sharp", bar(0.165, 0.64, 0.8), STEEL),
    ],
    "spikeleg": [
        ("sharp", [(-0.035, 0.5), (-0.015, 1.02), (0.015, 1.02), (0.035, 0.5)], STEEL),
        ("sharp", [(-0.07, 0), (-0.05, 0.55), (0.05, 0.55), (0.07, 0)], "metal"),
        ("soft", ring(0.075, 0, 0.52), "knee"),
    ],
    "leadleg": [
        ("sharp", bar(0.075, 0.5, 0.84), "shaft"),
        ("sharp", [(-0.075, 0.82), (0, 1.03), (0.075, 0.82)], WOOD),
        ("sharp", [(-0.03, 0.94), (0, 1.03), (0.03, 0.94)], INK),
        ("sharp", [(-0.07, 0), (-0.05, 0.6), (0.05, 0.6), (0.07, 0)], "metal"),
        ("soft", ring(0.075, 0, 0.52), "knee"),
    ],
    "needle": [("sharp", [(-0.07, 0), (-0.05, 0.8), (0, 1.02), (0.05, 0.8), (0.07, 0)], "metal")],
    "clip": [
        (
            "wire",
            [
                (0.12, 0.3),
                (0.12, 0.78),
                (0, 0.95),
                (-0.12, 0.78),
                (-0.12, 0.15),
                (0.03, -0.02),
                (0.2, 0.15),
                (0.2, 0.85),
            ],
            "metal",
        )
    ],
    "staple": [("wire", [(-0.22, 0), (-0.2, 0.55), (0.2, 0.6), (0.22, 0.05)], "metal")],
    "shears": [
        ("soft", ring(0.2, -0.2, 0.05), "grip"),
        ("soft", ring(0.2, 0.2, 0.05), "grip"),
        ("flat", ring(0.1, -0.2, 0.05), INK),
        ("flat", ring(0.1, 0.2, 0.05), INK),
        ("sharp", [(-0.14, 0.2), (0.02, 0.34), (0.36, 0.72), (0.3, 1.08), (0.02, 0.6)], "metal"),
        ("sharp", [(0.14, 0.2), (-0.02, 0.34), (-0.36, 0.72), (-0.3, 1.08), (-0.02, 0.6)], "metal"),
        ("soft", ring(0.055, 0, 0.42), "#FFC93C"),
    ],
    "lens": [
        ("sharp", bar(0.06, -0.1, 0.42), "shaft"),
        ("soft", ring(0.3, 0, 0.7), "metal"),
        ("soft", ring(0.2, 0, 0.7), "#BFF1EA"),
    ],
    "umbrella": [
        ("wire", [(0, 0), (0, 0.7)], "shaft"),
        (
            "soft",
            [(-0.5, 0.55), (-0.36, 0.85), (0, 1.02), (0.36, 0.85), (0.5, 0.55), (0.25, 0.62), (0, 0.55), (-0.25, 0.62)],
            "cloth",
        ),
    ],
    "fork": [
        ("sharp", bar(0.045, 0, 0.6), "metal"),
        (
            "sharp",
            [
                (-0.16, 0.58),
                (-0.2, 1.02),
                (-0.1, 1.02),
                (-0.07, 0.76),
                (-0.045, 0.76),
                (-0.045, 1.02),
                (0.045, 1.02),
                (0.045, 0.76),
                (0.07, 0.76),
                (0.1, 1.02),
                (0.2, 1.02),
                (0.16, 0.58),
            ],
            "metal",
        ),
    ],
    "crank": [
        ("wire", [(0, 0), (0, 0.5), (0.36, 0.6)], "metal"),
        ("sharp", [(0.3, 0.48), (0.34, 0.98), (0.52, 0.98), (0.48, 0.48)], "grip"),
    ],
    "tassel": [
        ("wire", [(0, 0), (0.03, 0.62)], "cloth"),
        ("sharp", [(-0.06, 0.6), (-0.12, 1), (0.16, 1), (0.12, 0.6)], "cloth"),
    ],
    "marble": [
        ("soft", ring(0.42, 0, 0.5), "bead"),
        ("flat", [(-0.24, 0.22), (-0.02, 0.5), (0.22, 0.84), (0.26, 0.42)], "swirl"),
        ("flat", oval(0.1, 0.08, -0.16, 0.68), "#FFFFFF"),
    ],
    "bell": [
        ("soft", ring(0.2, 0, 0.92), "bead"),
        ("sharp", [(-0.16, 0.02), (-0.3, 0.6), (-0.44, 0.84), (0.44, 0.84), (0.3, 0.6), (0.16, 0.02)], "cloth"),
        ("flat", [(-0.06, 0.14), (-0.2, 0.66), (-0.09, 0.66), (0, 0.14)], "#FFFFFF"),
    ],
    "tuft": [
        (
            "soft",
            [
                (-0.13, -0.05),
                (-0.06, 0.5),
                (0.2, 0.92),
                (0.55, 0.82),
                (0.56, 0.5),
                (0.36, 0.44),
                (0.32, 0.62),
                (0.17, 0.45),
                (0.15, -0.05),
            ],
            "cloth",
        )
    ],
    "mitt": [
        (
            "soft",
            [
                (-0.2, 0),
                (-0.55, 0.5),
                (-0.4, 1),
                (-0.08, 1.02),
                (-0.06, 0.6),
                (0.12, 0.62),
                (0.3, 0.95),
                (0.5, 0.6),
                (0.2, 0),
            ],
            "cloth",
        )
    ],
    "foam": [
        (
            "soft",
            [
                (-0.3, -0.05),
                (-0.42, 0.4),
                (-0.34, 0.62),
                (-0.3, 1.15),
                (-0.02, 1.2),
                (0.04, 0.74),
                (0.36, 0.68),
                (0.4, 0.1),
                (0.2, -0.08),
            ],
            "cloth",
        ),
        ("soft", [(0.22, 0.12), (0.6, 0.42), (0.5, 0.62), (0.2, 0.42)], "cloth"),
    ],
    "safety": [("wire", [(-0.2, 0.1), (-0.22, 0.8), (0, 1), (0.2, 0.8), (0.16, 0.05), (-0.08, 0.0)], "metal")],
    "bow": [
        ("soft", [(0, 0.5), (-0.5, 0.9), (-0.55, 0.1)], "cloth"),
        ("soft", [(0, 0.5), (0.5, 0.9), (0.55, 0.1)], "cloth"),
        ("soft", ring(0.15, 0, 0.5), "cloth"),
    ],
}


def prop(stage, root, way, kind, color, depth, flip=1):
    """Draws it at root; way: where its top lies from there, its length too. color: turns a colour's name into one."""
    (x, y), (u, v) = stage(root), stage([a + b for a, b in zip(root, way)])
    u, v = u - x, v - y
    long = math.dist((0, 0, 0), way) * stage.scale
    turned = math.hypot(u, v) or 1
    w, q = (-v / turned * long * flip, u / turned * long * flip)  # its width is never foreshortened
    art, rim = "", ""
    for style, pts, fill in PROPS[kind]:
        pts = [(x + a * w + b * u, y + a * q + b * v) for a, b in pts]
        if style == "wire":
            d = smooth(pts, False)
            art += stage.line(d, 2.7) + stage.line(d, 1.1, color=color(fill))
            rim += smooth(pts + pts[::-1], False)  # there and back, so that nothing is filled
        else:
            d = chiselled(pts, 4) if style == "sharp" else smooth(pts)
            art += flat(d, color(fill)) if style == "flat" else stage.rimmed(d, color(fill), 0.6)
            rim += d
    stage.add(depth, art, rim)
