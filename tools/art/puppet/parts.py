"""What grows or sits on a puppet: ears, wings, tails, hats."""
import math, random

from .lines import CARDS, CORNERED, GLIM, SHAPES, chiselled, oval, smooth


def shrink(shape, k=.6):
    """The same card, smaller, lying on it: the inside of an ear."""
    return [(x * k, .1 + y * k) for x, y in CARDS[shape]]



class Parts:
    def part_ears(self, shape="cat", size=.7, wide=.6, az=80, u=.55, lean=.5, back=.15, color="skin", inside="trim", flop=0):
        """Ears, horns or leaves, one on each side. flop: how far one of them hangs."""
        h, R = self.head, self.head.rx
        for a in (-1, 1):
            if a > 0: lean += flop * .6
            up = R * size * (1 - (a > 0) * flop)
            self.card(h.at(az * a, u, .85), (R * wide * a, 0, R * .1), (a * lean * R * size, up, -back * R), shape, color,
                 depth=h.depth - 1, marks=[(shrink(shape), self.color(inside))] if inside and not self.away else ())

    def part_crest(self, shape="crystal", sizes=(.4, .6, .4), color="trim", first=30, last=-40, wide=.6, fan=0,
                   inside=None, on="head"):
        """A row over the head, from forehead (90) over the top (0) to the nape (-90). fan: spread to the sides."""
        h, n = getattr(self, on), len(sizes)
        for i, k in enumerate(sizes):
            t = i - (n - 1) / 2
            f = math.radians(first + (last - first) * i / max(1, n - 1))
            up = (fan * t * h.rx * k, math.cos(f * .45) * h.rx * k, math.sin(f * .45) * h.rz * k)
            root = (h.c[0] + fan * t * h.rx * .35, h.c[1] + math.cos(f) * h.ry * .86, h.c[2] + math.sin(f) * h.rz * .86)
            near = self.s.depth(root) - h.depth
            self.card(root, [v * h.rx * k * wide for v in self.s.right], up, shape, color,
                      depth=h.depth + (1 if near > h.rz * .3 else -1) + near * .001,
                      marks=[(shrink(shape), self.color(inside))] if inside else ())

    def part_wings(self, az=95, u=.35, angles=(60, 25, -12), long=(1.1, 1.15, .8), shape="slip", wide=.42, color="skin",
                   marks=(), back=.35, flap=22):
        """A fan of feathers on each side. marks: [bottom, top, colour] bars across each feather."""
        b = self.body
        bars = [([(-.6, m[0]), (-.6, m[1]), (.6, m[1]), (.6, m[0])], self.color(m[2])) for m in marks]
        for a in (-1, 1):
            root = b.at(az * a, u, .86)
            for i, (f, l) in enumerate(zip(angles, long)):
                f = math.radians(f + flap * self.swing)
                R = b.rx * l
                up = (a * math.cos(f) * R, math.sin(f) * R, -back * R)
                side = (-math.sin(f) * b.rx * wide, a * math.cos(f) * b.rx * wide, 0)
                self.card([r + .1 * v for r, v in zip(root, up)], side, up, shape, color, marks=bars,
                     depth=(self.s.depth(root) + self.s.depth(up) * .3) - i * .5, thick=.8)

    def part_mane(self, shape="petal", n=13, size=.6, wide=.5, color="trim", uneven=.2, rows=3):
        """Petals or fur around the face and all over the back of the head."""
        h, rnd = self.head, random.Random(n)
        for row in range(rows):
            tilt = math.radians(12 + 38 * row)                      # further rows lean further back
            m = round(n * math.cos(tilt))
            for i in range(m):
                f = math.tau * (i + .5) / m + rnd.uniform(-.1, .1)
                k, c, q = size * h.rx * (1 + rnd.uniform(-uneven, uneven)), math.cos(f), math.sin(f)
                out = (c * math.cos(tilt), q * math.cos(tilt), -math.sin(tilt))
                root = (h.c[0] + out[0] * h.rx * .75, h.c[1] + out[1] * h.ry * .75, h.c[2] + out[2] * h.rz * .75)
                self.card(root, (-q * h.rx * wide, c * h.rx * wide, 0), [v * k for v in out], shape, color, thick=.8,
                     depth=h.depth + (self.s.depth(out) * 2 + (-3 if self.s.depth(out) < .25 else 1)))

    def part_tail(self, long=.9, thick=.15, lift=.5, u=-.3, curl=.25, color="skin", tip=None, size=.4, tip_color="trim"):
        """A tail; tip: a card or one of the tools below. A snake's tail is there already and only gets its tip."""
        b = self.body
        if hasattr(self, "tail_end"): end, way, depth = self.tail_end, self.tail_way, self.s.depth(self.tail_end) + 5
        else:
            L, r, depth = b.rx * long, b.rx * thick, b.depth - 60 * self.near
            x, y, z = b.at(180, u, .85)
            w = x + L * self.swing * .15
            joints = [(x, y, z), (w, y + L * lift * .15, z - L * .5), (w + L * curl, y + L * lift * .7, z - L * .85),
                      (w + L * curl * 2, y + L * lift * 1.5, z - L * .8)]
            self.tube(joints, [r * 1.3, r, r * .9, r * .8], color, melt=b if color == "skin" and self.away else None, depth=depth)
            end, way = joints[-1], [p - q for p, q in zip(joints[-1], joints[-2])]
        if not tip: return
        l, r = math.dist((0, 0, 0), way), size * b.rx
        way = [v / l for v in way]
        if tip in CARDS: self.card(end, [v * r for v in self.s.right], [v * r * 1.3 for v in way], tip, tip_color, depth=depth + 1)
        else: getattr(self, "tip_" + tip)(end, way, r, self.color(tip_color), depth + 1)

    def tip_plug(self, end, way, r, color, depth):
        """The jack plug of a guitar cable."""
        p = lambda k: [e + w * r * k for e, w in zip(end, way)]
        self.tube([p(.6), p(1.5)], [r * .2, r * .17], "#D9E2F2", depth=depth)
        self.tube([p(-.1), p(.75)], [r * .42, r * .42], color, depth=depth + .1)

    def tip_scissors(self, end, way, r, color, depth):
        """Open blades; the tail is the handle."""
        x, y, z = way
        for a in (-1, 1):
            up = [w * r * 1.5 + a * s * r * .6 for w, s in zip((x, y + .35, z), self.s.right)]
            self.card(end, [a * v * r * .85 for v in self.s.right], up, "blade", color, depth=depth + a * .1, thick=.9)
        X, Y = self.s(end)
        self.s.add(depth + .2, self.s.line(f"M{X - 5:.0f} {Y:.0f}a5 5 0 1 0 10 0a5 5 0 1 0-10 0Z", .8, GLIM))

    def part_sticker(self, draw, on="head", az=0, u=0, least=.4, lift=0):
        """Flat things on the skin. draw: [shape, x, y, half width, half height, colour, line width] each,
        measured in widths of the solid."""
        b = getattr(self, on)
        s = b.spot(az, u, least)
        if not s: return
        art = ""
        for shape, x, y, w, h, color, line in draw:
            pts = [((x + p * w) * b.rx, (y + q * h) * b.rx) for p, q in SHAPES[shape]]
            c = 4 if shape in CORNERED else None
            art += s.line(pts, line, True, self.color(color), c) if line else s.flat(pts, self.color(color), c)
        self.s.add(b.depth + .5 + lift, art)

    def part_lump(self, at, size, on="head", color="trim", form={}, order=1, coats=(), gloss=0):
        """Another solid somewhere: hats, humps, snouts. at: degrees from the nose, height, distance; size: width, height, depth."""
        b = getattr(self, on)
        p, R = b.at(*at), b.rx
        o = self.solid(p, *(v * R for v in size), **form)
        art = "".join(self.call("coat", dict(c, b=o)) for c in coats)
        o.draw(self.color(color), depth=b.depth + order * (1 if not self.away or at[1] > .6 else -1), inside=art, gloss=gloss)
        self.lump = o

    def part_pins(self, at, on="lump", long=.5, colors=("#FF6B57", "#1FB6A6", "#FFC93C")):
        """Pins with round heads, stuck into something. at: [degrees from the nose, height] each."""
        b = getattr(self, on)
        for i, (az, u) in enumerate(at):
            a, e = b.at(az, u, .9), b.at(az, u, 1)
            e = [e[0] + (e[0] - b.c[0]) * long, e[1] + (e[1] - b.c[1]) * long + b.ry * long, e[2] + (e[2] - b.c[2]) * long]
            (x, y), (v, w) = self.s(a), self.s(e)
            d = f"M{x:.0f} {y:.0f}L{v:.0f} {w:.0f}"
            r = b.rx * .2 * self.s.scale + 3
            bead = smooth(oval(r, r, v, w))
            art = self.s.line(d, 2) + self.s.line(d, .6, color="#D9E2F2") + self.s.line(bead, 1, colors[i % len(colors)])
            self.s.add(b.depth + 2 + i * .01, art, bead)

    def part_beak(self, long=.75, thick=.26, u=-.18, color="beak", blunt=.35):
        h = self.head
        a, R = h.at(0, u, .75), h.rx
        tip = (a[0], a[1] - .1 * R * long, a[2] + R * long)
        self.tube([a, tip], [R * thick, R * thick * blunt], color, depth=h.depth + self.near)

    def part_hood(self, w=1.6, h=1.5, down=.9, color="trim", edge="glim"):
        """A stiff collar that stands up behind the head."""
        o, R = self.head, self.head.rx
        b = self.solid((o.c[0], o.c[1] - R * down, o.c[2] - R * .75), R * w, R * h, R * .3, taper=.18, boxy=2.3)
        x, y = self.s(b.c)
        seam = [(x + (p - x) * .84, y + (q - y) * .86) for p, q in b.edge()]
        b.draw(self.color(color), depth=self.s.depth((0, 0, -140)),
               inside=f'<g stroke-dasharray="13 12">{self.s.line(smooth(seam), .9, color=self.color(edge))}</g>')

    def part_fluff(self, size=1.75, up=.35, color="fluff", mark="petal", n=17):
        """A dandelion clock behind the face."""
        o, R = self.head, self.head.rx
        if self.pose == "icon": size *= .85
        b = self.solid((o.c[0], o.c[1] + R * up, o.c[2] - R * .4), R * size, R * size * .96, R * size, ruffle=n)
        art = ""
        for az, u in [(a + 30 * (i % 2), u) for i, u in enumerate((-.6, -.2, .25, .62, .88)) for a in range(0, 360, 60)]:
            s = b.spot(az, u, .4)
            for p, q in ((.11, .06), (0, .13), (-.11, .06), (0, -.13)) if s else ():
                art += s.line([(0, 0), (p * R, q * R)], .6, color=self.color(mark))
        b.draw(self.color(color), depth=o.depth - 3 * self.near, inside=art, gloss=12)

    def part_seeds(self, at, r=20, color="fluff"):
        """Little parachutes that drift around. at: [x, y, z] in widths of the head."""
        o = self.head
        for i, p in enumerate(at):
            x, y = self.s([c + v * o.rx for c, v in zip(o.c, p)])
            y += 6 * self.swing * (1 if i % 2 else -1)
            edge = ((-1, 0), (-.7, -.7), (0, -1), (.7, -.7), (1, 0), (.5, .12), (0, -.05), (-.5, .12))
            dome, stem = smooth([(x + p * r, y + q * r) for p, q in edge]), f"M{x:.0f} {y:.0f}l{r * .2:.0f} {r * 1.5:.0f}"
            self.s.add(200, self.s.line(stem, 1.4) + self.s.line(stem + "h1", .9) + self.s.line(dome, 1, self.color(color)), dome)

    def part_comb(self, on="head", az=60, u=.7, size=.5, color="trim", lean=.5):
        """Stuck in the hair since spring."""
        b = getattr(self, on)
        x, y = self.s(b.at(az, u, 1.15))
        R, c, q = b.rx * size * self.s.scale, math.cos(lean), math.sin(lean)
        teeth = [(-.6, .4), (.6, .4)]
        for i in range(3): teeth += [(.6 - i * .46, 0), (.6 - i * .46, -.6), (.32 - i * .46, -.6), (.32 - i * .46, 0)]
        d = chiselled([(x + (a * c - t * q) * R, y - (a * q + t * c) * R) for a, t in teeth], 2)
        self.s.add(b.depth + 2, self.s.line(d, 1, self.color(color)), d)

    def part_goggles(self, u=.5, color="dark", glass="#BFF1EA"):
        """Pushed up on the forehead."""
        h, R = self.head, self.head.rx
        strap = h.band(u + .12, u - .12, self.color(color))
        strap += "".join(self.s.line(smooth(h.row(v), False), .8) for v in (u + .12, u - .12))
        art = self.s.cut(h.path(), strap)
        for a in (-1, 1):
            s = h.spot(a * 24, u)
            if s: art += s.line(oval(R * .25, R * .23), 1, True, self.color("beak")) + s.line(oval(R * .16, R * .15), .7, True, glass)
        self.s.add(h.depth + .6, art)
