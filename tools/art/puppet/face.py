"""Eyes, mouths and what else looks at you."""
from .lines import INK, flat, mix, oval, smooth
from .moods import SHUT, brow_in, eye_in, marks, mouth_in


def eye(s, r, kind, iris, skin):
    """One eye, r high. The glints are always at the upper left, where the light is."""
    kind, larger = eye_in(s.stage.mood, kind)
    r *= larger
    if kind in ("pinch", "cross"):
        k = 1 if s.side > 0 else -1
        strokes = {"pinch": [[(0.75, 0.6), (-0.6, 0), (0.75, -0.6)]],
                   "cross": [[(-0.6, -0.65), (0.6, 0.65)], [(-0.6, 0.65), (0.6, -0.65)]]}[kind]
        return "".join(s.line([(x * r * k, y * r) for x, y in one], 1.7, corner=None) for one in strokes)
    if kind in ("shut", "joy"):
        k = -1 if kind == "shut" else 1
        return s.line(
            [(x * r, (y * r) * k) for x, y in ((-0.8, -0.25), (-0.45, 0.15), (0, 0.3), (0.45, 0.15), (0.8, -0.25))], 1.4
        )
    if kind == "button":
        holes = "".join(
            s.flat(oval(r * 0.13, r * 0.13, x * r, y * r, 6), "#FFF4DC") for x in (-0.24, 0.24) for y in (-0.24, 0.24)
        )
        return s.line(oval(r, r), 1, True, iris) + s.line(oval(r * 0.68, r * 0.68), 0.5, True, color="#6A5A78") + holes
    if kind == "bean":
        return (
            s.flat(oval(r * 0.68, r), INK)
            + s.flat(oval(r * 0.42, r * 0.22, 0, -r * 0.55), iris)
            + s.flat(oval(r * 0.27, r * 0.3, -r * 0.15, r * 0.42), "#fff")
        )
    g, p = r * (0.22 if s.stage.mood == "Aside" else -0.1), {"tiny": 0.45, "wide": 0.62}.get(kind, 0.84)
    d = smooth(s(oval(r * 0.86, r)))
    art = (
        flat(d, "#fff")
        + s.flat(oval(r * p * 0.84, r * p, g, -r * 0.06), iris)
        + s.flat(oval(r * p * 0.58, r * p * 0.74, g, 0), INK)
    )
    art += s.flat(oval(r * p * 0.3, r * p * 0.33, g - r * 0.22, r * 0.36), "#fff")
    art += s.flat(oval(r * 0.1, r * 0.11, g + r * 0.24, -r * 0.4), "#fff")
    if kind == "merry":  # the cheek rises
        cheek = ((-1.4, -1.5), (-1.1, -0.62), (0, -0.42), (1.1, -0.62), (1.4, -1.5))
        art += s.line([(x * r, y * r) for x, y in cheek], 1.1, fill=skin)
    lid = {
        "sleepy": (0.12, 0), "calm": (0.5, 0), "proud": (0.66, 0.1), "keen": (0.7, 0.34), "fierce": (0.45, 0.5),
        "sad": (0.45, -0.45),
    }.get(kind)
    if lid:  # height, and slope towards the nose
        h, k = lid[0] * r, lid[1] * (1 if s.side > 0 else -1) * r
        art += s.line(
            [(-1.2 * r, h - k), (1.2 * r, h + k), (1.5 * r, 2 * r), (-1.5 * r, 2 * r)], 1.1, fill=skin, corner=1
        )
    return s.stage.cut(d, art) + s.stage.line(d, s.pen)


def lashes(s, r, kind):
    """Three, at the outer corner of an open eye."""
    if eye_in(s.stage.mood, kind)[0] in SHUT:
        return ""
    k = 1 if s.side > 0 else -1
    ways = (((0.42, 0.86), (0.66, 1.28)), ((0.66, 0.66), (1.08, 0.98)), ((0.8, 0.38), (1.28, 0.5)))
    return "".join(s.line([(x * r * k, y * r) for x, y in way], 1.3) for way in ways)


def mouth(s, m, kind):
    """A mouth, m half as wide."""
    kind, wider = mouth_in(s.stage.mood, kind)
    m *= wider
    lines = {
        "smile": [(-1, 0.24), (-0.5, -0.21), (0, -0.36), (0.5, -0.21), (1, 0.24)],
        "grump": [(-1, -0.24), (-0.5, 0.21), (0, 0.36), (0.5, 0.21), (1, -0.24)],
        "flat": [(-1, 0), (0, 0.08), (1, -0.1)],
        "smirk": [(-1, 0.05), (-0.2, -0.2), (0.6, 0.05), (1, 0.5)],
        "cat": [(-1, 0.1), (-0.55, -0.4), (0, 0.15), (0.55, -0.4), (1, 0.1)],
        "wobble": [(-1, 0), (-0.6, 0.25), (-0.2, -0.1), (0.2, 0.25), (0.6, -0.1), (1, 0.15)],
    }
    if kind in lines:
        return s.line([(x * m, y * m) for x, y in lines[kind]], 1.1)
    if kind == "stitch":
        bow = [(x / 3, 0.3 * (x / 3) ** 2 - 0.3) for x in range(-3, 4)]
        return s.line([(x * m, y * m) for x, y in bow], 1) + "".join(
            s.line([(x * m, (y - 0.17) * m), (x * m, (y + 0.17) * m)], 0.9) for x, y in bow
        )
    if kind == "o":
        return s.line(oval(m * 0.4, m * 0.5), 1, True, "#8A2350")
    if kind == "fang":
        return s.line([(m * 0.2, -m * 0.25), (m * 0.48, -m * 0.85), (m * 0.76, 0)], 0.8, True, "#fff", 2) + mouth(
            s, m, "smile"
        )
    if kind == "laugh":
        edge = smooth(
            s(
                [
                    (-m, m * 0.22),
                    (0, m * 0.04),
                    (m, m * 0.22),
                    (m * 0.72, -m * 0.45),
                    (0, -m * 0.78),
                    (-m * 0.72, -m * 0.45),
                ]
            )
        )
        return s.stage.cut(
            edge, flat(edge, "#8A2350") + s.flat(oval(m * 0.5, m * 0.34, 0, -m * 0.72), "#FF6B57")
        ) + s.stage.line(edge, s.pen)
    if kind == "gasp":
        return s.line(oval(m * 0.5, m * 0.72, 0, -m * 0.1), 1, True, "#8A2350") + s.flat(
            oval(m * 0.28, m * 0.2, 0, -m * 0.45), "#FF6B57"
        )
    if kind in ("growl", "grit"):  # clenched teeth
        k = 0.45 if kind == "growl" else 0.1
        shape = ((-1, -k), (-0.6, 0.42), (0.6, 0.42), (1, -k), (0.7, -0.5), (-0.7, -0.5))
        edge = [(x * m, y * m) for x, y in shape]
        gaps = [[(x * m, m * 0.42), (x * m, -m * 0.5)] for x in (-0.34, 0.34)] + [[(-m * 0.95, 0), (m * 0.95, 0)]]
        return s.line(edge, 1.1, True, "#FFFFFF", 6) + "".join(s.line(gap, 0.7) for gap in gaps)
    if kind == "tongue":
        hanging = [(m * 0.1, 0), (m * 0.1, -m * 0.6), (m * 0.42, -m * 0.95), (m * 0.74, -m * 0.6), (m * 0.74, 0)]
        return s.line(hanging, 1, True, "#FF8FA3") + s.line([(-m, m * 0.1), (0, -m * 0.05), (m, m * 0.1)], 1.2)
    p = s([(-m, m * 0.3), (0, m * 0.05), (m, m * 0.3), (m * 0.9, -m * 1.15), (-m * 0.9, -m * 1.15)])  # grin
    edge = "M%.1f %.1fQ%.1f %.1f %.1f %.1fC%.1f %.1f %.1f %.1f %.1f %.1fZ" % (*p[0], *p[1], *p[2], *p[3], *p[4], *p[0])
    art = flat(edge, "#8A2350") + s.flat(oval(m * 0.5, m * 0.4, 0, -m * 0.8), "#FF6B57")
    art += s.flat([(-m * 0.75, m * 0.5), (m * 0.75, m * 0.5), (m * 0.6, -m * 0.08), (-m * 0.6, -m * 0.08)], "#fff", 4)
    return s.stage.cut(edge, art) + s.stage.line(edge, s.pen)


def face(head, f, skin):
    """Everything that looks at you. Sizes are parts of the head's width."""
    R, art = head.rx, ""
    if f.get("blush"):
        for a in (-1, 1):
            s = head.spot(a * f.get("gap", 30) * 1.55, f.get("high", 0) - 0.36)
            if s:
                art += s.flat(oval(R * 0.13, R * 0.08), f["blush"])
    for a in {"one": (0,), "none": ()}.get(f.get("eyes"), (-1, 1)):
        s = head.spot(a * f.get("gap", 30), f.get("high", 0), 0.5)
        if s:
            b, r, kind = brow_in(head.stage.mood, f.get("brow")), R * f.get("size", 0.3), f.get("eyes", "round")
            if eye_in(head.stage.mood, kind)[0] in SHUT:  # it would be lost on a dark mask
                art += head.stage.cut(head.path(), s.flat(oval(r * 0.9, r * 0.9), skin))
            lid = f.get("lid") or mix(skin, INK, 0 if kind == "merry" else 0.12)
            art += eye(s, r, kind, f.get("iris", "#1FB6A6"), lid)
            if f.get("lashes"):
                art += lashes(s, r, kind)
            if b is not None:
                art += s.line([(-r * 0.7, r * (1.35 - b * a)), (r * 0.7, r * (1.35 + b * a))], 1.9)
    s = head.spot(0, f.get("low", f.get("high", 0) - 0.42), 0.65)
    if s and f.get("mouth"):
        art += mouth(s, R * f.get("wide", 0.2), f["mouth"])
    return art + marks(head, head.stage.mood, f.get("gap", 30), f.get("high", 0))
