"""Soft tubes: arms, legs, tails, necks. On paper a tube is a row of discs, and its skin lies around them."""
import functools, math

from .lines import INNER, SHADE, flat

STEPS = 6  # discs from joint to joint


def spline(v, t):
    i = min(len(v) - 2, int(t))
    f = t - i
    a, b, c, d = v[max(0, i - 1)], v[i], v[i + 1], v[min(len(v) - 1, i + 2)]
    return b + 0.5 * f * (c - a + f * (2 * a - 5 * b + 4 * c - d + f * (3 * (b - c) + d - a)))


def discs(stage, joints, radii):
    """Middle and radius of each, along a soft line through the joints."""
    found = []
    for i in range(STEPS * (len(joints) - 1) + 1):
        t = i / STEPS
        x, y = stage([spline([j[k] for j in joints], t) for k in range(3)])
        found.append((x, y, max(1, spline(radii, t) * stage.scale - INNER / 2 * stage.weight)))  # ink lies around it
    return found


def arc(x, y, r, start, end):
    """Curves around a middle, from one direction to another."""
    d, step = "", (end - start) / 3
    k = 4 / 3 * math.tan(step / 4) * r
    for i in range(3):
        (c, s), (e, q) = ((math.cos(a), math.sin(a)) for a in (start + i * step, start + (i + 1) * step))
        d += "C%.1f %.1f %.1f %.1f %.1f %.1f" % (
            x + r * c - k * s, y + r * s + k * c, x + r * e + k * q, y + r * q - k * e, x + r * e, y + r * q
        )  # fmt: skip
    return d


@functools.lru_cache(10000)  # a figure looks the same in all its moods, but for the face
def around(a, b):
    """The outline of two discs and what lies between them."""
    (x, y, r), (u, v, q) = a, b
    far = math.hypot(u - x, v - y)
    if far <= abs(r - q) + 0.01:  # one hides the other
        x, y, r = max(a, b, key=lambda disc: disc[2])
        return "M%.1f %.1f" % (x + r, y) + arc(x, y, r, 0, math.tau) + "Z"
    way, lean = math.atan2(v - y, u - x), math.acos((r - q) / far)
    start = way - lean
    return (
        "M%.1f %.1f" % (u + q * math.cos(start), v + q * math.sin(start))
        + arc(u, v, q, start, way + lean)
        + "L%.1f %.1f" % (x + r * math.cos(way + lean), y + r * math.sin(way + lean))
        + arc(x, y, r, way + lean, start + math.tau)
        + "Z"
    )


def skin(row):
    """The outline of a row of discs, piece by piece: however sharply it bends, it has no knots, and soft corners."""
    return "".join(around(a, b) for a, b in [*zip(row, row[1:]), *zip(row, row[5:])])


def edges(row, i):
    """Where the tube's two sides are at a disc."""
    (x, y, r), (ax, ay, _), (bx, by, _) = row[i], row[max(0, i - 1)], row[min(len(row) - 1, i + 1)]
    k = r / (math.hypot(bx - ax, by - ay) or 1)
    return (x + (ay - by) * k, y + (bx - ax) * k), (x - (ay - by) * k, y - (bx - ax) * k)


def ringed(row, colors):
    """Rings around a tube, from its root to its tip: the colour after each disc, or none."""
    return "".join(flat(around(a, b), color) for a, b, color in zip(row, row[1:], colors) if color)


def filled(stage, row, fill, inside="", start=0, end=None):
    """The skin of a row, or of a piece of it, in its colour, lit from the upper left."""
    d, lit = skin(row[start:end]), skin([(x - 0.22 * r - 2, y - 0.25 * r - 2, r) for x, y, r in row])
    art = f'<g opacity=".999">{flat(d, fill)}{inside}</g>'  # cut as one, or its colours would shine through at the edge
    return stage.cut(d, art + flat(d, SHADE, 0.26) + stage.cut(lit, art))


def snake(stage, joints, radii, fill, marks, neck, head):
    """A tube that lies on itself: its near and its far stretches, each painted over the ends of those below it.
    marks: gives the drawing on the skin of a row of discs; neck: the joint from which it rises to the head."""
    row, middle = discs(stage, joints, radii), sum(map(stage.depth, joints)) / len(joints)
    depths = [stage.depth([spline([j[k] for j in joints], i / STEPS) for k in range(3)]) for i in range(len(row))]
    places = [-2 if i > neck * STEPS else 1 if depth > middle else -3 for i, depth in enumerate(depths)]
    start = 0
    for end in range(1, len(row)):
        if end == len(row) - 1 or places[end] != places[end - 1]:
            d, first = skin(row[start : end + 1]), max(0, start - 10)
            inside = marks(row, max(0, start - 1), end + 4)
            is_short = math.dist(row[end][:2], row[-1][:2]) < 4 * row[end][2]  # the head hides the neck
            over = 0 if is_short and places[end - 1] == 1 and places[end] == -2 else 5
            piece = filled(stage, row[first : end + 11], fill, inside, start - first, end + over - first)
            stage.add(head + places[start], stage.line(d, 2) + piece, d)
            start = end


def tube(stage, joints, radii, fill, depth=None, inside=""):
    """An arm, leg or tail. inside: drawings cut off at its edge."""
    row = discs(stage, joints, radii)
    d = skin(row)
    stage.add(
        stage.depth(joints[-1]) if depth is None else depth,
        stage.line(d, 2) + filled(stage, row, fill, inside),
        d,
    )
