"""The ground of every land: one atlas of flat cells each. assets/world/README.md explains the rows and columns."""
import pathlib
import re

from base import *
from sprite import Sprite
from world_lands import LANDS

READS = "src/engine/world/TileSheet.h"
SHEET = {name: float(value) for name, value in
         re.findall(r"k(\w+) = ([\d.]+)", (pathlib.Path(__file__).parents[2] / READS).read_text())}
COLUMNS, ROWS, CELL, GUTTER = (int(SHEET[name]) for name in ("Columns", "Rows", "Tile", "Gutter"))
EDGE = GUTTER * 100 / CELL  # the gutter in the drawing's units: a cell is 100
ROUND = 36  # corners of regions
FAR = 40  # how far drawings go on beyond their tile


def outline(corners):
    """A region that covers some of a tile's four corners (bits: upper left 1, upper right 2, lower left 4, lower
    right 8): its fill and its edge."""
    near, r, f = 50 - ROUND, ROUND, FAR
    lobes = {
        1: f"M50 {-f}V{near}Q50 50 {near} 50H{-f}",
        2: f"M50 {-f}V{near}Q50 50 {50+r} 50H{100+f}",
        4: f"M{-f} 50H{near}Q50 50 50 {50+r}V{100+f}",
        8: f"M{100+f} 50H{50+r}Q50 50 50 {50+r}V{100+f}",
    }
    points = {1: f"L{-f} {-f}Z", 2: f"L{100+f} {-f}Z", 4: f"L{-f} {100+f}Z", 8: f"L{100+f} {100+f}Z"}
    whole = f"M{-f} {-f}H{100+f}V{100+f}H{-f}Z"
    halves = {
        3: (f"M{-f} 50H{100+f}", f"V{-f}H{-f}Z"),
        12: (f"M{-f} 50H{100+f}", f"V{100+f}H{-f}Z"),
        5: (f"M50 {-f}V{100+f}", f"H{-f}V{-f}Z"),
        10: (f"M50 {-f}V{100+f}", f"H{100+f}V{-f}Z"),
    }
    if corners in (0, 15):
        return (whole if corners else ""), ""
    if corners in halves:
        edge, close = halves[corners]
        return edge + close, edge
    if 15 - corners in lobes:
        return whole + lobes[15 - corners] + points[15 - corners], lobes[15 - corners]
    inside = [bit for bit in lobes if corners & bit]
    return "".join(lobes[b] + points[b] for b in inside), "".join(lobes[b] for b in inside)


EVENODD = ' fill-rule="evenodd"'
WHOLE = f"M{-FAR} {-FAR}H{100+FAR}V{100+FAR}H{-FAR}Z"


def paved(land):
    """What a path is made of, under a tile that lies half a cell off the grid."""
    return "".join(group(land.paving, x, y) for x in (-50, 50) for y in (-50, 50)) if land.paving else ""


def patch(land, corners):
    fill, edge = outline(corners)
    return fill and flat(fill, land.patch[0], more=EVENODD) + stroke(edge, 6, land.patch[1])


def path(land, corners):
    """Trodden ground lies a little lower: its upper edge throws a shade."""
    fill, edge = outline(corners)
    if not fill:
        return ""
    inside = group(clipped(fill, flat(fill, land.path[0], more=EVENODD) + paved(land)), 0, 6)
    return stroke(edge, 12, land.rim) + clipped(fill, flat(fill, land.path[1], more=EVENODD) + inside)


def water(land, corners):
    """Solid, so its edge is inked."""
    fill, edge = outline(corners)
    if not fill:
        return ""
    inside = flat(fill, land.water[1], more=EVENODD) + group(flat(fill, land.water[0], more=EVENODD), 0, 15)
    return stroke(edge, 19, land.rim) + clipped(fill, inside) + stroke(edge, 4.4)


def ledge(land, corners):
    """Raised ground: a stack of pages whose front shows below its edge. From behind only its topmost page shows."""
    fill, edge = outline(corners)
    if not edge:
        return ""
    high, lower = 34, lambda drawing, y, x=0: group(drawing, x, y)
    inside = lambda drawing, y, x=0: lower(clipped(fill, lower(drawing, -y, -x)), y, x)  # of the fill, moved there
    pages = "".join(lower(stroke(edge, 3, land.cliff[1]), y) for y in (12, 22))
    front = lower(flat(fill, land.cliff[0], more=EVENODD), high) + inside(pages + lower(stroke(edge, 9), high), high)
    brink = inside(inside(stroke(edge, 4.4), 12, 8), 12, -8)
    behind = clipped(fill, stroke(edge, 16, land.rim)) + stroke(edge, 4.4, more=' opacity=".5"')
    return clipped(WHOLE + fill, front) + behind + brink


def kept(corners, front, drawing):
    """A drawing without what reaches farther beyond the covered corners than the game shows."""
    rim, below = 100 * SHEET["Rim"], 100 * SHEET["Front" if front else "Rim"]
    left, right = -FAR if corners & 5 else 50 - rim, 100 + FAR if corners & 10 else 50 + rim
    top, bottom = -FAR if corners & 3 else 50 - rim, 100 + FAR if corners & 12 else 50 + below
    return drawing and clipped(f"M{left:g} {top:g}H{right:g}V{bottom:g}H{left:g}Z", drawing)


def wave(land, frame):
    """One cell of moving water, in four frames."""
    x = (0, 7, 12, 7)[frame]
    return stroke(f"M{18+x} 34q9 -7 18 0t18 0", 4.6, WHITE, f' opacity="{(.9, .7, .45, .7)[frame]}"') + stroke(
        f"M{62-x} 74q7 -6 14 0t14 0", 4.6, WHITE, f' opacity="{(.45, .7, .9, .7)[frame]}"'
    )


def atlas(land):
    rows = [[kept(corners, terrain is ledge, terrain(land, corners)) for corners in range(COLUMNS)]
            for terrain in (patch, path, water, ledge)]
    grain = "".join(group(land.grain, x, 0) for x in (-100, 0, 100)) if land.grain else ""
    tones = [flat(WHOLE, tone) + group(grain, 0, 50 * i) for i, tone in enumerate(land.tones)]
    rows.append(tones + [wave(land, f) for f in range(4)] + [group(d, 50, 50) for d in land.decals])
    size, out = 100 + 2 * EDGE, ""
    for y, row in enumerate(rows):
        for x, drawing in enumerate(row):
            out += (
                f'<svg x="{x*size}" y="{y*size}" width="{size}" height="{size}" '
                f'viewBox="{-EDGE} {-EDGE} {size} {size}">{drawing}</svg>'
                if drawing
                else ""
            )
    return document(out, COLUMNS * size, ROWS * size)


def sprites():
    for name, land in LANDS.items():
        yield Sprite(
            "world", f"Ground{name}", atlas(land), (COLUMNS * (CELL + 2 * GUTTER), ROWS * (CELL + 2 * GUTTER)), ppu=CELL
        )
