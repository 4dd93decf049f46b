"""Eyes, mouths and what else looks at you."""
from .lines import INK, flat, mix, oval, smooth


def eye(s, r, kind, iris, skin):
    """One eye, r high. The glints are always at the upper left, where the light is."""
    if kind in ("shut", "joy"):
        k = -1 if kind == "shut" else 1
        return s.line([(x * r, (y * r) * k) for x, y in ((-.8, -.25), (-.45, .15), (0, .3), (.45, .15), (.8, -.25))], 1.4)
    if kind == "button":
        holes = "".join(s.flat(oval(r * .13, r * .13, x * r, y * r, 6), "#FFF4DC") for x in (-.24, .24) for y in (-.24, .24))
        return s.line(oval(r, r), 1, True, iris) + s.line(oval(r * .68, r * .68), .5, True, color="#6A5A78") + holes
    if kind == "bean":
        return (s.flat(oval(r * .68, r), INK) + s.flat(oval(r * .42, r * .22, 0, -r * .55), iris)
                + s.flat(oval(r * .27, r * .3, -r * .15, r * .42), "#fff"))
    g, p = -r * .1, {"tiny": .45, "wide": .62}.get(kind, .84)
    d = smooth(s(oval(r * .86, r)))
    art = flat(d, "#fff") + s.flat(oval(r * p * .84, r * p, g, -r * .06), iris) + s.flat(oval(r * p * .58, r * p * .74, g, 0), INK)
    art += s.flat(oval(r * p * .3, r * p * .33, g - r * .22, r * .36), "#fff")
    art += s.flat(oval(r * .1, r * .11, g + r * .24, -r * .4), "#fff")
    lid = {"sleepy": (.12, 0), "calm": (.5, 0), "fierce": (.45, .5), "sad": (.45, -.45)}.get(kind)
    if lid:                                                     # height, and slope towards the nose
        h, k = lid[0] * r, lid[1] * (1 if s.side > 0 else -1) * r
        art += s.line([(-1.2 * r, h - k), (1.2 * r, h + k), (1.5 * r, 2 * r), (-1.5 * r, 2 * r)], 1.1, fill=skin, corner=1)
    return s.stage.cut(d, art) + s.stage.line(d)


def mouth(s, m, kind):
    """A mouth, m half as wide."""
    lines = {
        "smile": [(-1, .24), (-.5, -.21), (0, -.36), (.5, -.21), (1, .24)],
        "grump": [(-1, -.24), (-.5, .21), (0, .36), (.5, .21), (1, -.24)],
        "flat": [(-1, 0), (0, .08), (1, -.1)], "smirk": [(-1, .05), (-.2, -.2), (.6, .05), (1, .5)],
        "cat": [(-1, .1), (-.55, -.4), (0, .15), (.55, -.4), (1, .1)],
        "wobble": [(-1, 0), (-.6, .25), (-.2, -.1), (.2, .25), (.6, -.1), (1, .15)],
    }
    if kind in lines: return s.line([(x * m, y * m) for x, y in lines[kind]], 1.1)
    if kind == "stitch":
        bow = [(x / 3, .3 * (x / 3) ** 2 - .3) for x in range(-3, 4)]
        return s.line([(x * m, y * m) for x, y in bow], 1) + "".join(
            s.line([(x * m, (y - .17) * m), (x * m, (y + .17) * m)], .9) for x, y in bow)
    if kind == "o": return s.line(oval(m * .4, m * .5), 1, True, "#8A2350")
    if kind == "fang":
        return s.line([(m * .2, -m * .25), (m * .48, -m * .85), (m * .76, 0)], .8, True, "#fff", 2) + mouth(s, m, "smile")
    if kind == "laugh":
        edge = smooth(s([(-m, m * .22), (0, m * .04), (m, m * .22), (m * .72, -m * .45), (0, -m * .78), (-m * .72, -m * .45)]))
        return s.stage.cut(edge, flat(edge, "#8A2350") + s.flat(oval(m * .5, m * .34, 0, -m * .72), "#FF6B57")) + s.stage.line(edge)
    p = s([(-m, m * .3), (0, m * .05), (m, m * .3), (m * .9, -m * 1.15), (-m * .9, -m * 1.15)])                # grin
    edge = "M%.1f %.1fQ%.1f %.1f %.1f %.1fC%.1f %.1f %.1f %.1f %.1f %.1fZ" % (*p[0], *p[1], *p[2], *p[3], *p[4], *p[0])
    art = flat(edge, "#8A2350") + s.flat(oval(m * .5, m * .4, 0, -m * .8), "#FF6B57")
    art += s.flat([(-m * .75, m * .5), (m * .75, m * .5), (m * .6, -m * .08), (-m * .6, -m * .08)], "#fff", 4)
    return s.stage.cut(edge, art) + s.stage.line(edge)


def face(head, f, skin):
    """Everything that looks at you. Sizes are parts of the head's width."""
    R, art = head.rx, ""
    if f.get("blush"):
        for a in (-1, 1):
            s = head.spot(a * f.get("gap", 30) * 1.55, f.get("high", 0) - .36)
            if s: art += s.flat(oval(R * .13, R * .08), f["blush"])
    for a in {"one": (0,), "none": ()}.get(f.get("eyes"), (-1, 1)):
        s = head.spot(a * f.get("gap", 30), f.get("high", 0), .5)
        if s:
            art += eye(s, R * f.get("size", .3), f.get("eyes", "round"), f.get("iris", "#1FB6A6"), mix(skin, INK, .12))
            b, r = f.get("brow"), R * f.get("size", .3)
            if b is not None: art += s.line([(-r * .7, r * (1.35 - b * a)), (r * .7, r * (1.35 + b * a))], 1.9)
    s = head.spot(0, f.get("low", f.get("high", 0) - .42), .5)
    if s and f.get("mouth"): art += mouth(s, R * f.get("wide", .2), f["mouth"])
    return art
