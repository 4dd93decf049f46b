"""Shapes, colours and text of the "toy stickers" hand. Everything else draws with these."""
import html, itertools, math, re

import cairo

INK, CREAM, WHITE, NIGHT = "#2B1B3D", "#FFF4DC", "#FFFFFF", "#241536"
TEAL, CORAL, SUN, VIOLET, LEAF = "#1FB6A6", "#FF6B57", "#FFC93C", "#7B5CD6", "#6BCB4F"
STEEL, GREY, WOOD, SKY, PINK, LILAC = "#D5E6EE", "#D9CDBB", "#C98B52", "#8ED8F0", "#FF9EC4", "#B89EF5"
SHADE = {CREAM: "#F2DBB0", WHITE: "#DCE3F0", TEAL: "#14897F", CORAL: "#D9463A", SUN: "#E89E1C", VIOLET: "#5A3FB0",
         LEAF: "#43A03A", STEEL: "#9DB7C9", GREY: "#BBAD9B", WOOD: "#995F33", SKY: "#5DB4DB", NIGHT: "#160B23",
         INK: "#1B0F29", PINK: "#DB6497",
         LILAC: "#9277D6"}
FONT = "Comfortaa"  # Debian package fonts-comfortaa, weight 700, drawn 5 % fatter
_ids = itertools.count(1)


def n(v):
    """A number as short as SVG allows."""
    return f"{v:.1f}".rstrip("0").rstrip(".") if isinstance(v, float) else str(v)


def curve(points, closed=True):
    """A smooth line through the points. A point with a third value is a sharp corner."""
    p, size = points, len(points)
    at = (lambda i: p[i % size]) if closed else (lambda i: p[max(0, min(size - 1, i))])
    d = f"M{n(p[0][0])} {n(p[0][1])}"
    for i in range(size if closed else size - 1):
        a, b, c, e = at(i - 1), at(i), at(i + 1), at(i + 2)
        k1, k2 = (0 if len(b) > 2 else 1 / 6), (0 if len(c) > 2 else 1 / 6)
        q = (b[0] + (c[0] - a[0]) * k1, b[1] + (c[1] - a[1]) * k1,
             c[0] - (e[0] - b[0]) * k2, c[1] - (e[1] - b[1]) * k2, c[0], c[1])
        d += "C" + " ".join(n(float(v)) for v in q)
    return d + ("Z" if closed else "")


def oval(x, y, rx, ry=None):
    ry = ry or rx
    return f"M{n(x-rx)} {n(y)}a{n(rx)} {n(ry)} 0 1 1 {n(2*rx)} 0a{n(rx)} {n(ry)} 0 1 1 {n(-2*rx)} 0Z"


def star_path(x, y, r):
    reach = [r if i % 2 == 0 else r * .52 for i in range(10)]
    return "M" + "L".join(f"{n(x + math.sin(i * math.pi / 5) * k)} {n(y - math.cos(i * math.pi / 5) * k)}"
                          for i, k in enumerate(reach)) + "Z"


def box(x, y, w, h, r=36):
    """The lopsided rectangle. Only its corners are uneven, so it can be cut into nine and stretched."""
    r = min(r, w / 2.3, h / 2.3)
    a, b, c, e = r, r * .72, r * 1.15, r * .86
    k = .42  # how far the curve's handles stay from the corner
    f = lambda *v: " ".join(n(float(i)) for i in v)
    return (f"M{f(x+a, y)}H{f(x+w-b*1.2)}C{f(x+w-b*k, y, x+w, y+b*k, x+w, y+b)}V{f(y+h-c)}"
            f"C{f(x+w, y+h-c*k, x+w-c*k, y+h, x+w-c*1.1, y+h)}H{f(x+e)}"
            f"C{f(x+e*k, y+h, x, y+h-e*k, x, y+h-e)}V{f(y+a*.9)}"
            f"C{f(x, y+a*k, x+a*k, y, x+a, y)}Z")


def flat(d, fill, line=0, ink=INK, more=""):
    s = f' stroke="{ink}" stroke-width="{n(line)}"' if line else ""
    return f'<path d="{d}" fill="{fill}"{s}{more}/>'


def stroke(d, width=8, color=INK, more=""):
    return f'<path d="{d}" fill="none" stroke="{color}" stroke-width="{n(width)}"{more}/>'


def solid(d, fill, line=9, shade=None, by=(-14, -18), extra=""):
    """A shape with its one darker shade at the lower right. `extra` is drawn inside it, under the outline."""
    i = next(_ids)
    return (f'<clipPath id="c{i}"><path d="{d}"/></clipPath><g clip-path="url(#c{i})">'
            f'<path d="{d}" fill="{shade or SHADE[fill]}"/><path d="{d}" fill="{fill}" transform="translate({n(by[0])} {n(by[1])})"/>'
            f'{extra}</g>{stroke(d, line)}')


def clipped(d, inside):
    """Only what lies within the path, where holes stay holes."""
    i = next(_ids)
    return (f'<clipPath id="c{i}"><path d="{d}" clip-rule="evenodd"/></clipPath>'
            f'<g clip-path="url(#c{i})">{inside}</g>')


def group(content, x=0, y=0, scale=1, turn=0, more=""):
    """Content moved to x, y."""
    t = f"translate({n(float(x))} {n(float(y))})" if x or y else ""
    t += f" rotate({n(float(turn))})" if turn else ""
    if scale != 1:
        t += f" scale({scale if isinstance(scale, str) else format(scale, '.4g')})"
    t = t.strip()
    return f'<g{f" transform={chr(34)}{t}{chr(34)}" if t else ""}{more}>{content}</g>'


# --- text -------------------------------------------------------------------------------------------------------------
def text_width(words, size, font=FONT):
    """The width of a line."""
    context = cairo.Context(cairo.ImageSurface(cairo.FORMAT_A8, 1, 1))
    context.select_font_face(font, cairo.FONT_SLANT_NORMAL, cairo.FONT_WEIGHT_BOLD)
    context.set_font_size(100)
    return context.text_extents(words).x_advance * size / 100


def text(x, y, words, size=40, fill=INK, align="start", outline=0, rim=INK, max_width=None):
    """One line of text; y is its baseline. Outlined text is for titles on colour."""
    if max_width and text_width(words, size) > max_width:
        print(f"too wide: {words!r}")
    a = "" if align == "start" else f' text-anchor="{align}"'
    glyphs = lambda color, line: (f'<text x="{n(float(x))}" y="{n(float(y))}" font-size="{size}" fill="{color}" '
                                  f'stroke="{color}" stroke-width="{n(line)}"{a}>{html.escape(words)}</text>')
    return (glyphs(rim, float(outline)) if outline else "") + glyphs(fill, size * .05)


def document(content, width, height, x=0, y=0):
    """A whole SVG whose upper left corner shows the point x, y. Equal drawings give equal documents."""
    numbers = {}
    content = re.sub(r'(id="|url\(#)c(\d+)', lambda m: f"{m[1]}c{numbers.setdefault(m[2], len(numbers))}", content)
    return (f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{n(x)} {n(y)} {n(width)} {n(height)}" '
            f'font-family="{FONT}, Noto Sans, sans-serif" font-weight="700" stroke-linejoin="round" '
            f'stroke-linecap="round">{content}</svg>')
