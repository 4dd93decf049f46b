"""What grows or sits on a puppet: ears, wings, tails, hats."""
import math, random

from .face import eye, mouth as mouth_of
from .lines import CARDS, CORNERED, GLIM, INK, SHAPES, chiselled, flat, mix, oval, smooth
from .props import COLORS, PROPS, prop
from .stage import block, ribbon, sides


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
        colors = [color] if isinstance(color, str) else color
        for i, k in enumerate(sizes):
            t = i - (n - 1) / 2
            f = math.radians(first + (last - first) * i / max(1, n - 1))
            up = (fan * t * h.rx * k, math.cos(f * .45) * h.rx * k, math.sin(f * .45) * h.rz * k)
            root = (h.c[0] + fan * t * h.rx * .35, h.c[1] + math.cos(f) * h.ry * .86, h.c[2] + math.sin(f) * h.rz * .86)
            near = self.s.depth(root) - h.depth
            self.card(root, [v * h.rx * k * wide for v in self.s.right], up, shape, colors[i % len(colors)],
                      depth=h.depth + (1 if near > h.rz * .3 else -1) + near * .001,
                      marks=[(shrink(shape), self.color(inside))] if inside else ())

    def part_wings(self, az=95, u=.35, angles=(60, 25, -12), long=(1.1, 1.15, .8), shape="slip", wide=.42, color="skin",
                   marks=(), holes=None, back=.35, flap=22):
        """A fan of feathers on each side. marks: [bottom, top, colour] bars across each feather; holes: their colour."""
        b = self.body
        bars = [([(-.6, m[0]), (-.6, m[1]), (.6, m[1]), (.6, m[0])], self.color(m[2])) for m in marks]
        if holes: bars.append((shrink(shape, .42), self.color(holes)))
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

    def part_tail(self, long=.9, thick=.15, lift=.5, u=-.3, curl=.25, color="skin", tip=None, size=.4, tip_color="trim",
                  rings=None):
        """A tail; tip: a card or one of the tools below. A snake's tail is there already and only gets its tip."""
        b = self.body
        if hasattr(self, "tail_end"): end, way, depth = self.tail_end, self.tail_way, self.s.depth(self.tail_end) + 5
        else:
            L, r, depth = b.rx * long, b.rx * thick, b.depth - 60 * self.near
            x, y, z = b.at(180, u, .85)
            w = x + L * self.swing * .15
            joints = [(x, y, z), (w, y + L * lift * .15, z - L * .5), (w + L * curl, y + L * lift * .7, z - L * .85),
                      (w + L * curl * 2, y + L * lift * 1.5, z - L * .8)]
            radii = [r * 1.3, r, r * .9, r * .8]
            edges = [ribbon(one[i:i + 3] + other[i:i + 3][::-1]) for one, other in [sides(self.s, joints, radii)] for i in (3, 7, 11)]
            self.tube(joints, radii, color, melt=b if color == "skin" and self.away else None, depth=depth,
                      inside="".join(flat(d, self.color(rings)) for d in edges) if rings else "")
            end, way = joints[-1], [p - q for p, q in zip(joints[-1], joints[-2])]
        if not tip: return
        l, r = math.dist((0, 0, 0), way), size * b.rx
        way = [v / l for v in way]
        if tip in CARDS: self.card(end, [v * r for v in self.s.right], [v * r * 1.3 for v in way], tip, tip_color, depth=depth + 1)
        elif tip in PROPS: self.prop(tip, end, [v * r * 1.6 for v in way], depth + 1, {"shaft": tip_color})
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

    # -- from the pencil case
    def prop(self, kind, root, way, depth, colors={}, flip=1):
        prop(self.s, root, way, kind, lambda c: self.color({**COLORS, **self.col, **colors}.get(c, c)), depth, flip)

    def part_prop(self, kind, on="head", at=(0, .9, .95), way=(0, 1, 0), size=.6, colors={}, pair=False, order=None):
        """Stuck on somewhere. at: degrees from the nose, height, distance; way: where its top points."""
        b = getattr(self, on)
        for a in (-1, 1) if pair else (1,):
            root = b.at(at[0] * a, at[1], at[2])
            near = order or (1 if self.s.depth(root) - b.depth > -.15 * b.rx else -1)
            self.prop(kind, root, [v * size * b.rx for v in (way[0] * a, *way[1:])], b.depth + 1.5 * near + .01 * a, colors, a)

    def part_held(self, kind, side=1, way=(0, 1, 0), size=1, colors={}, down=0):
        """In a hand; down: how far its lower end sticks out below."""
        if side not in self.hands: return
        hand, R = self.hands[side], self.head.rx * size
        root = [h - w * R * down for h, w in zip(hand, way)]
        far = self.s.depth(hand) < self.body.depth - 12
        depth = self.body.depth - 1.5 if far else max(self.body.depth + 3.5, self.s.depth(hand) + 2)
        self.prop(kind, root, [w * R for w in way], depth, colors, side)

    def part_block(self, at, half, on="head", color="trim", turn=0, tip=0, marks={}, order=1, corner=7):
        """A box. at: degrees from the nose, height, distance; half: half its width, height, depth."""
        b = getattr(self, on)
        depth = b.depth + order * (1 if not self.away or at[1] > .6 else -1)
        marks = {face: [[*m[:5], self.color(m[5]), m[6]] for m in drawn] for face, drawn in marks.items()}
        block(self.s, b.at(*at), [v * b.rx for v in half], self.color(color), turn + b.turn, tip, depth, marks, corner)

    def part_eyes(self, az=32, u=.72, size=.3, up=0, sizes=(1, 1), kind="round", iris=None, color="skin", out=.92):
        """Eyes that bulge out of the head, or sit on stalks."""
        h, R = self.head, self.head.rx
        for a, k in zip((-1, 1), sizes):
            r, root = size * R * k, h.at(az * a, u, out)
            c = (root[0] + a * up * R * .2, root[1] + up * R, root[2])
            depth = h.depth + (2 if self.s.depth(root) - h.depth > -R * .3 else -2) + .001 * self.s.depth(root)
            if up > .2: self.tube([root, c], [r * .5, r * .4], color, depth=depth - .1)
            o = self.solid(c, r, r * 1.05, turn=h.turn + az * a * (1.2 if self.away else .6))
            s, tint = o.spot(0, 0, .55), mix(self.color(color), INK, .12)
            o.draw(self.color(color), depth=depth, over=eye(s, r * .74, kind, self.color(iris or self.face.get("iris", "#1FB6A6")), tint) if s else "")

    def part_snout(self, long=.35, w=.5, h=.34, u=-.32, color="belly", nose=None, nostrils=False, mouth=None, wide=.2,
                   teeth=0, form={}):
        """A muzzle in the middle of the face, with what belongs on it."""
        o, R = self.head, self.head.rx
        x, y, z = o.at(0, u, .92)
        b = self.solid((x, y, z), w * R, h * R, long * R, turn=o.turn, **form)
        art = ""
        if teeth and not self.away:
            line = b.row(-.15)
            art += self.s.line(smooth(line, False), 1)
            for (ax, ay), (bx, by) in zip(line, line[1:]):
                for t in range(teeth):
                    p, q = ((ax + (bx - ax) * f, ay + (by - ay) * f) for f in (t / teeth, (t + 1) / teeth))
                    m = ((p[0] + q[0]) / 2, (p[1] + q[1]) / 2 + R * .13 * self.s.scale)
                    art += self.s.line("M%.1f %.1fL%.1f %.1fL%.1f %.1fZ" % (*p, *m, *q), .6, "#FFFFFF")
        over = ""
        for a in (-1, 1) if nostrils else ():
            s = b.spot(a * 26, .45)
            if s: over += s.flat(oval(R * .05, R * .06), INK)
        s = b.spot(0, .42, .5)
        if s and nose: over += s.line(oval(R * .15, R * .1), .9, True, self.color(nose)) + s.flat(oval(R * .04, R * .025, -R * .05, R * .04), "#FFFFFF")
        s = b.spot(0, -.15, .5)
        if s and mouth: over += mouth_of(s, R * wide, mouth)
        b.draw(self.color(color), depth=o.depth + 1.2 * self.near, inside=art, over=over)
        self.snout = b

    def part_magnet(self, az=78, u=.3, thick=.2, high=.95, spread=.3, color="skin", tip="metal"):
        """The head bends up into a horseshoe magnet."""
        h, R = self.head, self.head.rx
        for a in (-1, 1):
            x, y, z = h.at(az * a, u, .8)
            joints = [(x, y, z), (x + a * spread * R, y + high * R * .4, z), (x + a * spread * R * .8, y + high * R, z)]
            self.tube(joints, [R * thick * 1.15, R * thick, R * thick], color, depth=h.depth - 2)
            top = joints[-1]
            self.tube([(top[0], top[1] - R * .06, z), (top[0], top[1] + R * .2, z)], [R * thick * 1.08] * 2, tip, depth=h.depth - 1.9)

    def part_shag(self, on="body", shape="note", rows=(-.7, -.35, 0, .35, .7), n=9, size=.42, wide=.45, colors=("trim",), lift=-1,
                  out=.35, free=0, marks=None):
        """Layers all over it, like tiles (lift -1) or quills (lift 1). free: degrees around the nose without any."""
        b = getattr(self, on)
        k = size * b.rx
        drawn = [([(x * .55 - .05, .45 + y * .03 + r * .2) for x, y in SHAPES["box"]], self.color(marks)) for r in (0, 1, 2)] if marks else ()
        for j, u in enumerate(rows):
            for i in range(n):
                az = 360 * (i + .5 * (j % 2)) / n
                root = b.at(az, u, 1 if lift < 0 else .9)
                if self.s.depth(root) - b.depth < -.12 * b.rx or min(az, 360 - az) < free: continue
                a = math.radians(az + b.turn)
                up = (math.sin(a) * k * out, k * lift, math.cos(a) * k * out)
                self.card(root, (math.cos(a) * k * wide * 2, 0, -math.sin(a) * k * wide * 2), up, shape, colors[(i + 2 * j) % len(colors)],
                          depth=b.depth + .5 - lift * j * .05 + i * .001, thick=.6, marks=drawn)

    def part_cape(self, w=1.3, h=1.1, down=.12, back=.4, color="trim", coats=(), form={"taper": -.28, "boxy": 2.8}):
        """Hangs from the shoulders; behind, it covers everything."""
        b = self.body
        o = self.solid((b.c[0], b.c[1] - b.ry * down, b.c[2] - b.rz * back), b.rx * w, b.ry * h, b.rz * w * .8, **form)
        o.draw(self.color(color), depth=b.depth + (25 if self.away else -150),
               inside="".join(self.call("coat", dict(c, b=o)) for c in coats))

    def part_glasses(self, size=.36, color="dark", shape="ring", dark=None, w=1.5):
        """In front of the eyes; dark: the colour of sunglasses."""
        h, R, at, art = self.head, self.head.rx * size, [], ""
        for a in (-1, 1):
            s = h.spot(a * self.face.get("gap", 30), self.face.get("high", 0), .5)
            if not s: continue
            pts = [(x * R, y * R) for x, y in SHAPES[shape]]
            at.append((s.x, s.y, R * s.squeeze * self.s.scale * a))
            if dark: art += s.line(pts, w, True, self.color(dark)) + s.line([(-R * .45, R * .1), (-R * .1, R * .45)], 1.1, color="#FFFFFF")
            else: art += s.line(pts, w * 1.6, True) + s.line(pts, w * .8, True, color=self.color(color))
        if len(at) == 2:
            (x, y, r), (u, v, q) = at
            art += self.s.line(f"M{x - r:.0f} {y:.0f}Q{(x + u) / 2:.0f} {(y + v) / 2 - 8:.0f} {u - q:.0f} {v:.0f}", w)
        self.s.add(h.depth + 1.4, art)

    def part_loose(self, at, shape="star", r=16, colors=("glim",)):
        """Things that float along. at: [x, y, z] in widths of the head."""
        o = self.head
        for i, p in enumerate(at):
            x, y = self.s([c + v * o.rx for c, v in zip(o.c, p)])
            k = r * self.s.scale * (1, .65, .8)[i % 3]
            y += 6 * self.swing * (-1) ** i
            pts = [(x + a * k, y - b * k) for a, b in SHAPES[shape]]
            d = chiselled(pts, 3) if shape in CORNERED else smooth(pts)
            self.s.add(o.depth + (190 if p[2] >= 0 else -190), self.s.line(d, .9, self.color(colors[i % len(colors)])), d)

    def part_horns(self, size=.9, az=72, u=.45, color="trim", tip=None, order=-1):
        """A bull's: out, then up. Further down, and in front, they are tusks."""
        h, R = self.head, self.head.rx
        for a in (-1, 1):
            x, y, z = h.at(az * a, u, .85)
            k = size * R
            end = (x + a * k * .72, y + k * .72, z)
            self.tube([(x, y, z), (x + a * k * .5, y + k * .1, z), end], [k * .17, k * .14, k * .06], color, depth=h.depth + order)
            if tip: self.prop(tip, end, (a * R * .06, R * .5, 0), h.depth - .9 + .01 * a)

    def part_trunk(self, color="skin", long=1.15, thick=.27):
        o, R = self.head, self.head.rx
        x, y, z = o.at(0, -.2, .82)
        joints = [(x, y, z), (x, y - R * .5 * long, z + R * .42), (x, y - R * long, z + R * .5), (x, y - R * 1.05 * long, z + R * .95)]
        radii = [R * thick * k for k in (1.2, .95, .8, .66)]
        one, other = sides(self.s, joints, radii)
        folds = "".join(self.s.line("M%.0f %.0fL%.0f %.0f" % (*p, p[0] + (q[0] - p[0]) * .45, p[1] + (q[1] - p[1]) * .45), .8)
                        for p, q in list(zip(one, other))[3:10:2])
        self.tube(joints, radii, color, depth=o.depth + 1.6 * self.near, inside=folds)

    def part_beard(self, shape="icicle", n=5, size=.6, color="light", wide=.28):
        h, R = self.head, self.head.rx
        for i in range(n):
            az = -62 + 124 * i / (n - 1)
            k = size * R * (1, .72, .9)[i % 3] * (1.15 - abs(az) / 140)
            self.card(h.at(az, -.5, .96), [v * R * wide for v in self.s.right], (0, -k, 0), shape, color,
                      depth=h.depth + (1 if self.near > 0 else -2) + i * .01)

    def part_stapler(self, long=.7, w=.22, u=-.12, color="trim", metal="metal", pouch=None, papers=0):
        """A beak that staples."""
        o, R = self.head, self.head.rx
        a = math.radians(o.turn)
        x, y, z = o.at(0, u, .86)
        at = lambda far, high: (x + math.sin(a) * far * R, y + high * R, z + math.cos(a) * far * R)
        depth = o.depth + self.near * (1.2 + long)
        if pouch:
            self.solid(at(long * .38, -w * 1.9), w * 1.15 * R, w * 1.5 * R, long * .42 * R, turn=o.turn).draw(self.color(pouch), depth=depth - .3)
        for i in range(papers):
            block(self.s, at(long * (.35 + .2 * i), -w * .5 + .03), (w * .8 * R, w * .9 * R, .03 * R), "#FFFFFF", o.turn + 14 - 22 * i, 10,
                  depth - .2 + .01 * i)
        block(self.s, at(long * .5, -w * .95), (w * .82 * R, w * .2 * R, long * .54 * R), self.color(metal), o.turn, 9, depth - .1)
        block(self.s, at(long * .46, 0), (w * R, w * .52 * R, long * .52 * R), self.color(color), o.turn, -5, depth, corner=R * .16,
              marks={"top": [["box", 0, .1, .5, .62, mix(self.color(color), "#FFFFFF", .45), 0]]})

    def part_hole(self, u=0, r=.34):
        """The mouth of a pencil sharpener, with its blade."""
        b = self.head
        s = b.spot(0, u, .45)
        if not s: return
        R = b.rx * r
        art = s.line(oval(R * 1.3, R * 1.3), 1, True, self.color("metal")) + s.line(oval(R * .9, R * .9), 1, True, INK)
        art += s.line([(-R * .62, -R * .5), (-R * .3, -R * .75), (R * .62, R * .35), (R * .34, R * .64)], .7, True, "#FFFFFF", 3)
        self.s.add(b.depth + .8, art)

    def part_pencilteeth(self, u=-.2, n=7, colors=("#FF6B57", "#FFC93C", "#6BCB4F", "#FF8DC0")):
        """A wide, friendly, badly sorted mouth."""
        b, R = self.head, self.head.rx
        s = b.spot(0, u, .5)
        if not s: return
        edge = [(x * R * .72, y * R) for x, y in ((-1, .22), (-.5, .1), (0, .06), (.5, .1), (1, .22), (.75, -.3), (0, -.5), (-.75, -.3))]
        self.s.add(b.depth + .8, s.line(edge, 1.1, True, "#5A1B45"))
        for i in range(n):
            x = (i / (n - 1) * 2 - 1) * .56
            root = [p + q * x * R for p, q in zip(b.at(0, u, 1), (math.cos(math.radians(b.turn)), 0, -math.sin(math.radians(b.turn))))]
            root[1] += R * (.12 + .12 * x * x)
            self.prop("stub", root, (0, -R * (.42, .34, .38)[i % 3], 0), b.depth + .9 + .001 * i, {"shaft": colors[i % len(colors)]})

    def part_question(self, on="head", u=-.4, size=.2, color="trim"):
        """In a teacher's red ink."""
        b = getattr(self, on)
        s = b.spot(0, u, .4)
        if not s: return
        R = b.rx * size
        hook = ((-.6, .5), (-.3, 1), (.35, .95), (.5, .4), (.05, 0), (0, -.35))
        self.s.add(b.depth + .8, s.line([(x * R, y * R) for x, y in hook], 1.7, color=self.color(color))
                   + s.flat(oval(R * .2, R * .2, 0, -R * .85), self.color(color)))

    def part_protractor(self, size=1.5, color="trim", hole="light"):
        """A tail fan with degrees."""
        b = self.body
        (x, y), R = self.s(b.at(180, -.2, .8)), size * b.rx * self.s.scale
        fan = lambda r: [(x + math.cos(a) * r, y - math.sin(a) * r) for a in (math.pi * (i / 12) for i in range(13))]
        low = [(x - R * .9, y + R * .14), (x + R * .9, y + R * .14)]
        ticks = "".join("M%.1f %.1fL%.1f %.1f" % (*p, *q) for p, q in list(zip(fan(R * .97), fan(R * .82)))[1:-1])
        self.s.part(b.depth - 140 * self.near, fan(R) + low, self.color(color), corner=6,
                    inside=self.s.line(smooth(fan(R * .62), False) + "Z", .8, self.color(hole)) + self.s.line(ticks, .8))

