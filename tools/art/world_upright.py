"""Things that stand in the world: drawn with their feet at 0, 0, a cell being 100 wide."""
import cairo
import gi
import numpy

gi.require_version("Rsvg", "2.0")
from gi.repository import Rsvg

from base import *
from sprite import Sprite

L = 4.4  # outline of props, 6 pixels on the screen
PPU = 136  # a cell's width on a screen 1080 high
REACH = 640  # how far from its feet a drawing may go


def bounds(content):
    """Where a drawing has ink: left, top, right, bottom."""
    rough = 4
    surface = cairo.ImageSurface(cairo.FORMAT_A8, 2 * REACH // rough, 2 * REACH // rough)
    page = Rsvg.Rectangle()
    page.x = page.y = 0
    page.width = page.height = 2 * REACH // rough
    svg = document(content, 2 * REACH, 2 * REACH, -REACH, -REACH)
    Rsvg.Handle.new_from_data(svg.encode()).render_document(cairo.Context(surface), page)
    surface.flush()
    pixels = numpy.frombuffer(surface.get_data(), numpy.uint8).reshape(surface.get_height(), surface.get_stride())
    rows, columns = numpy.flatnonzero(pixels.any(1)), numpy.flatnonzero(pixels.any(0))
    return (
        columns[0] * rough - REACH - 2,
        rows[0] * rough - REACH - 2,
        (columns[-1] + 1) * rough - REACH + 2,
        (rows[-1] + 1) * rough - REACH + 2,
    )


def upright(name, content, pack="world", ppu=PPU):
    """A picture as small as its drawing, whose pivot is the feet."""
    left, top, right, bottom = (int(side) for side in bounds(content))
    width, height = right - left, bottom - top
    return Sprite(
        pack,
        name,
        document(content, width, height, left, top),
        (round(width * ppu / 100), round(height * ppu / 100)),
        pivot=(round(-left / width, 4), round(bottom / height, 4)),
        ppu=ppu,
    )


def shadow(w=40, h=11):
    return flat(oval(0, 0, w, h), INK, more=' opacity=".22"')


def pencil(height=116, color=SUN, shade=None, w=15):
    """A trunk: stuck in the ground tip down, naturally."""
    tip = flat(f"M{-w} -28H{w}L0 6Z", "#F7D9A8") + flat("M-6 -8H6L0 6Z", INK)
    return solid(f"M{-w} {-height}H{w}V-28L3 0Q0 4 -3 0L{-w} -28Z", color, L, shade, (-8, 0), tip) + stroke(
        f"M{-w} -28Q{-w/2} -36 0 -28Q{w/2} -36 {w} -28", L * 0.8
    )


def gleam(d, width=6):
    return stroke(d, width, WHITE)
