"""The stage turns a puppet of solids, cards and boxes and flattens it onto paper."""
import math, random, re

from .lines import CARDS, CORNERED, INK, INNER, OUTER, SHADE, SHAPES, chiselled, flat, ink, mix, smooth


class Stage:
    """Turns space (x right, y up, z to the viewer, feet at 0) into paper, and collects what is drawn there."""

    def __init__(self, yaw, scale=1, seed=1, weight=1, pen=INK, margin=0, mood=None):
        self.yaw, self.scale, self.weight, self.parts, self.clips = yaw, scale, weight, [], 0
        self.pen, self.margin = pen, margin  # margin: of white paper around a cut-out drawing
        self.mood = mood  # one of MOODS or WAITING, which every eye and mouth on stage follows
        rnd = random.Random(seed)
        self.bend, self.lean = (rnd.uniform(0, 6), rnd.uniform(0, 6)), 0

    def turned(self, p):
        a = math.radians(self.yaw)
        return p[0] * math.cos(a) + p[2] * math.sin(a), p[1], p[2] * math.cos(a) - p[0] * math.sin(a)

    def __call__(self, p):
        x, y, z = self.turned(p)
        x, y = x * self.scale, (z * 0.2 - y) * self.scale  # near things stand lower: we look down a little
        x -= y * self.lean
        return (
            256 + x + 4 * math.sin(y * 0.013 + self.bend[0]),  # nothing a hand draws is quite straight
            450 + y + 3 * math.sin(x * 0.015 + self.bend[1]),
        )

    def depth(self, p):
        return self.turned(p)[2]

    @property
    def right(self):
        """The direction in space that points right on paper: for things that always face us."""
        a = math.radians(self.yaw)
        return math.cos(a), 0, math.sin(a)

    def line(self, d, w=1, fill="none", color=None):
        return ink(d, INNER * w * self.weight, color or self.pen, fill)

    def rimmed(self, d, fill, w=1):
        """A shape with its line around it instead of on its edge, so that thin ones keep their colour."""
        return self.line(d, 2 * w) + flat(d, fill)

    def cut(self, d, drawing):
        """The drawing, cut off at the edge d."""
        self.clips += 1
        return (
            f'<clipPath id="c{self.clips}"><path d="{d}"/></clipPath><g clip-path="url(#c{self.clips})">{drawing}</g>'
        )

    def without(self, hole, within, drawing):
        """The drawing without what lies in the hole and within the other shape."""
        seen = flat("M-99-99H611V611H-99Z", "#FFFFFF") + self.cut(within, flat(hole, "#000000"))
        name, size = f"m{self.clips}", 'maskUnits="userSpaceOnUse" x="-99" y="-99" width="710" height="710"'
        return f'<mask id="{name}" {size}>{seen}</mask><g mask="url(#{name})">{drawing}</g>'

    def add(self, depth, art, rim=""):
        self.parts.append((depth, art, rim))

    def part(self, depth, pts, fill, inside="", over="", corner=None, gloss=0, shade=True, thin=False):
        """One piece. inside: drawings cut off at its edge; over: drawings that may stick out; gloss: size of the
        highlight; thin: its line lies around it.
        """
        edge = (lambda q: chiselled(q, corner)) if corner else smooth
        xs, ys, d = [p[0] for p in pts], [p[1] for p in pts], edge(pts)
        w, h = max(xs) - min(xs), max(ys) - min(ys)
        if shade:
            lit = edge([(x - min(15, 0.09 * w + 3), y - min(18, 0.1 * h + 3)) for x, y in pts])
            inside += f'<path d="M-99-99H611V611H-99Z{lit}" fill="{SHADE}" fill-opacity=".26" fill-rule="evenodd"/>'
        if gloss:
            x, y = min(xs) + w * 0.25, min(ys) + h * 0.2
            inside += (
                f'<ellipse cx="{x:.0f}" cy="{y:.0f}" rx="{gloss:g}" ry="{gloss * .5:.1f}" '
                f'transform="rotate(-38 {x:.0f} {y:.0f})" fill="#fff" fill-opacity=".85"/>'
            )
        below, line = (self.line(d, 1.6), "") if thin else ("", self.line(d))
        self.add(depth, below + flat(d, fill) + self.cut(d, inside) + line + over, d)

    def svg(self, box=(0, 0, 512, 512), cut=None):
        """The picture. cut: a path that the figure is cut along, sticker fashion."""
        parts = sorted(self.parts, key=lambda p: p[0])
        art = ("" if cut else "\n").join(s for _, s, _ in parts)  # other moods may go on from the end of any line
        w = OUTER * self.weight
        inside = lambda color: color if cut else "none"  # else the figure hides it
        around = lambda wide, color: "".join(ink(d, 2 * wide, color, inside(color)) for _, _, d in parts if d)
        rim = around(w, self.pen)  # one by one: together, pieces drawn the other way round would leave holes
        if self.margin:
            rim = around(2 * w + self.margin, INK) + around(w + self.margin, "#FFFFFF") + rim
        if cut:  # ink reaches the cut, colour stops a line width before it
            x, y, a, b = box
            k = 2 * w / a
            smaller = f' transform="translate({(x + a / 2) * k:.2f} {(y + b / 2) * k:.2f}) scale({1 - k:.4f})"'
            rim, art = self.cut(cut, rim), self.cut(cut, art).replace("/></clipPath>", smaller + "/></clipPath>", 1)
        return (
            f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{" ".join("%.4g" % b for b in box)}" '
            f'stroke-linejoin="round" stroke-linecap="round">{rim}\n{art}</svg>'
        )

    def bounds(self):
        """Left, top, right and bottom of the figure with its rim and the ground below it."""
        p = [float(v) for _, _, d in self.parts for v in re.findall(r"-?[\d.]+", d)]
        w = OUTER * self.weight * (2 if self.margin else 1) + self.margin
        return min(p[::2]) - w, min(p[1::2]) - w, max(p[::2]) + w, max(*p[1::2], 456) + w


class Sticker:
    """A spot on the skin of a solid: maps flat drawings onto it. pen: how much finer than usual it is drawn."""

    def __init__(self, stage, x, y, squeeze, side, pen=1):
        self.stage, self.x, self.y, self.squeeze, self.side, self.pen = stage, x, y, squeeze, side, pen

    def __call__(self, pts):
        k = self.stage.scale
        return [(self.x + a * self.squeeze * k, self.y - b * k) for a, b in pts]

    def flat(self, pts, fill, corner=None):
        return flat(chiselled(self(pts), corner) if corner else smooth(self(pts)), fill)

    def line(self, pts, w=1, closed=False, fill="none", corner=None, color=None):
        return self.stage.line(
            chiselled(self(pts), corner) if corner else smooth(self(pts), closed), w * self.pen, fill, color
        )


class Solid:
    """A body of stacked ovals. boxy 2 is a ball, more is squarer; taper < 0 is heavy below;
    facets make it stone, ruffles make it woolly."""

    def __init__(self, stage, at, rx, ry, rz=None, boxy=2, taper=0, facets=0, ruffle=0, turn=0):
        self.stage, self.c, self.rx, self.ry, self.rz = stage, at, rx, ry, rz or rx
        self.boxy, self.taper, self.facets, self.ruffle, self.turn = boxy, taper, facets, ruffle, turn
        self.pen = 1  # how fine the drawings on it are

    def at(self, az, u, out=1):
        """The point of the skin (or out times as far) at az degrees from the nose and height u (-1 to 1)."""
        a = math.radians(az)
        g = max(0, 1 - abs(u) ** self.boxy) ** (1 / self.boxy) * (1 + self.taper * u) * out
        return self.beside(self.rx * g * math.sin(a), self.ry * u, self.rz * g * math.cos(a))

    def beside(self, x, y, z, start=None):
        """The point that lies so far to the right, up and ahead, as the solid is turned: of its middle, or of start."""
        a, (u, v, w) = math.radians(self.turn), start or self.c
        return u + x * math.cos(a) + z * math.sin(a), v + y, w + z * math.cos(a) - x * math.sin(a)

    def edge(self):
        a = math.radians(self.stage.yaw + self.turn)
        half = math.hypot(self.rx * math.cos(a), self.rz * math.sin(a)) * self.stage.scale
        n, pts = self.facets or self.ruffle * 5 or 20, []
        rnd = random.Random(n)
        for i in range(n):
            f = math.tau * (i + 0.5) / n
            u, w = (math.copysign(abs(v) ** (2 / self.boxy), v) for v in (math.sin(f), math.cos(f)))
            k = rnd.uniform(0.95, 1.08) if self.facets else 1
            if self.ruffle:
                k = 0.93 + 0.13 * abs(math.sin(f * self.ruffle / 2))
            x, y = self.stage((self.c[0], self.c[1] + self.ry * u * k, self.c[2]))
            pts.append((x + half * w * (1 + self.taper * u) * k, y))
        return pts

    @property
    def depth(self):
        return self.stage.depth(self.c)

    def path(self, within=0):
        """Its outline, or a line so far within it."""
        (x, y), pts = self.stage(self.c), self.edge()
        k = 1 - within / (min(self.rx, self.ry, self.rz) * self.stage.scale)
        pts = [(x + (p - x) * k, y + (q - y) * k) for p, q in pts] if within else pts
        return chiselled(pts, 13) if self.facets else smooth(pts)

    def draw(self, fill, depth=None, **kw):
        self.stage.part(
            self.depth if depth is None else depth, self.edge(), fill, corner=13 if self.facets else None, **kw
        )

    def spot(self, az, u, least=0.35):
        """The sticker at that place, or None when it is round the corner. least: how narrow it gets on its way there;
        what stays wide is gone sooner, or it would hang beside the skin."""
        f = math.cos(math.radians(az + self.turn + self.stage.yaw))
        x, y = self.stage(self.at(az, u))
        return Sticker(self.stage, x, y, max(f, least), az, self.pen) if f > 0.6 * least else None

    def band(self, u, v, fill):
        """A ring of colour around the solid between two heights."""
        return flat(ribbon(self.row(u) + self.row(v)[::-1]), fill)

    def row(self, u):
        """The line around the front of the solid at height u."""
        return [self.stage(self.at(a - self.stage.yaw - self.turn, u, 1.08)) for a in range(-100, 101, 25)]


def ribbon(pts):
    """The edge of a band: two soft sides, straight ends."""
    n = len(pts) // 2
    return smooth(pts[:n], False) + "L" + smooth(pts[n:], False)[1:] + "Z"


def card(stage, root, side, up, shape, fill, depth=None, thick=0.5, marks=(), **kw):
    """A flat shape standing in space. marks: shapes on it with their colours. Seen edge-on it keeps some body."""
    x, y = stage(root)
    (ux, uy), (vx, vy) = (stage([a + b for a, b in zip(root, v)]) for v in (side, up))
    ux, uy, vx, vy = ux - x, uy - y, vx - x, vy - y
    lv, full, long = math.hypot(vx, vy) or 1, *(math.dist((0, 0, 0), v) * stage.scale for v in (side, up))
    longer = max(1, 0.45 * long / lv)  # pointing at us, it is no slit
    vx, vy, lv = vx * longer, vy * longer, lv * longer
    across = (uy * vx - ux * vy) / lv
    if abs(across) < thick * full:
        more = math.copysign(thick * full, across or 1) - across
        ux, uy = ux - vy / lv * more, uy + vx / lv * more
    corner = 8 if shape in CORNERED else None
    put = lambda pts: [(x + a * ux + b * vx, y + a * uy + b * vy) for a, b in pts]
    inside = "".join(flat(chiselled(put(m), 5) if corner else smooth(put(m)), c) for m, c in marks)
    if depth is None:
        depth = stage.depth([a + 0.4 * b for a, b in zip(root, up)])
    stage.part(depth, put(CARDS[shape]), fill, corner=corner, inside=inside, thin=True, **kw)


# How a point of a face (right, up) lies in the box, as seen from outside.
FACES = {
    "front": lambda x, y: (x, y, 1),
    "back": lambda x, y: (-x, y, -1),
    "right": lambda x, y: (1, y, -x),
    "left": lambda x, y: (-1, y, x),
    "top": lambda x, y: (x, 1, -y),
    "bottom": lambda x, y: (x, -1, y),
}


def hull(pts):
    """The outline around points."""

    def half(pts):
        out = []
        for p in pts:
            while len(out) > 1 and (
                (out[-1][0] - out[-2][0]) * (p[1] - out[-2][1]) <= (out[-1][1] - out[-2][1]) * (p[0] - out[-2][0])
            ):
                out.pop()
            out.append(p)
        return out[:-1]

    pts = sorted(pts)
    return half(pts) + half(pts[::-1])


def block(stage, at, half, fill, turn=0, tip=0, depth=None, marks={}, corner=7):
    """A box, turned around its height and tipped towards the nose. marks: by face, drawings as in part_sticker,
    measured in halves of the face."""
    a, t = math.radians(turn), math.radians(tip)

    def put(p):
        x, y, z = (v * h for v, h in zip(p, half))
        y, z = y * math.cos(t) - z * math.sin(t), z * math.cos(t) + y * math.sin(t)
        return stage((at[0] + x * math.cos(a) + z * math.sin(a), at[1] + y, at[2] + z * math.cos(a) - x * math.sin(a)))

    inside, edges, every = "", "", []
    for name, face in FACES.items():
        quad = [put(face(x, y)) for x, y in ((-1, -1), (-1, 1), (1, 1), (1, -1))]
        every += quad
        area = sum(p[0] * q[1] - q[0] * p[1] for p, q in zip(quad, quad[1:] + quad[:1]))
        if area <= 0:
            continue
        middle = put(face(0, 0))[0] - stage(at)[0]
        tint = (
            mix(fill, "#FFFFFF", 0.35)
            if name == "top"
            else mix(fill, SHADE, 0.24 if middle > 4 and name != "front" else 0)
        )
        d = chiselled(quad, 1)
        art = flat(d, tint)
        for shape, x, y, w, h, color, line in marks.get(name, []):
            pts = [put(face(x + p * w, y + q * h)) for p, q in SHAPES[shape]]
            m = chiselled(pts, 3) if shape in CORNERED else smooth(pts)
            art += stage.line(m, line, color) if line else flat(m, color)
        inside += art
        edges += d
    stage.part(
        stage.depth(at) if depth is None else depth,
        hull(every),
        fill,
        corner=corner,
        inside=inside + stage.line(edges, 0.8),
        shade=False,
    )
