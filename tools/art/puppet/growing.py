"""What grows on a puppet: ears, snouts, manes, wings, tails."""
import math, random

from .face import eye, lashes, mouth as mouth_of
from .lines import CARDS, GLIM, INK, SHADE, SHAPES, flat, mix, oval, smooth
from .props import PROPS
from .tubes import discs, edges, ringed


def shrink(shape, k=0.6):
    """The same card, smaller, lying on it: the inside of an ear."""
    return [(x * k, 0.1 + y * k) for x, y in CARDS[shape]]


def doodle(shape, k=0.17):
    """Something small, drawn on a card."""
    return [(x * k, 0.46 + y * k) for x, y in SHAPES[shape]]


END = [(-1, 0.62), (-1, 1.2), (1, 1.2), (1, 0.62)]  # of a card
# Scales, as on a beaver's tail.
LATTICE = [
    [(-0.6 * a, y), (-0.6 * a, y + 0.07), (0.6 * a, y + 1.07), (0.6 * a, y + 1)]
    for a in (-1, 1)
    for y in (-0.7, -0.4, -0.1, 0.2, 0.5)
]


class Growing:
    def part_ears(
        self,
        shape="cat",
        size=0.7,
        wide=0.6,
        az=80,
        u=0.55,
        lean=0.5,
        back=0.15,
        color="skin",
        inside="trim",
        tips=None,
        flop=0,
    ):
        """Ears, horns or leaves, one on each side. tips: the colour of their ends; flop: how far one of them hangs."""
        h, R = self.head, self.head.rx
        marks = [(shrink(shape), self.color(inside))] if inside and not self.away else []
        marks += [(END, self.color(tips))] if tips else []
        for a in (-1, 1):
            if a > 0:
                lean += flop * 0.6
            up = R * size * (1 - (a > 0) * flop)
            root, side = h.at(az * a, u, 0.85), h.beside(R * wide * a, 0, R * 0.1, (0, 0, 0))
            tip = h.beside(a * lean * R * size, up, -back * R, (0, 0, 0))
            depth = h.depth - 1
            view = math.radians(h.turn + self.s.yaw)
            if abs(math.cos(view)) < 0.75 and math.cos(math.radians(az * a) + view) > 0.7:  # the head would hide it
                x, _, z = (v * self.near for v in self.s.right)
                out, k = lean * size * R, R * wide / math.hypot(lean * size * R, up)
                side, tip, depth = (-x * up * k, out * k, -z * up * k), (x * out, up, z * out), h.depth + 0.9
            self.card(
                root,
                side,
                tip,
                shape,
                color,
                depth=depth,
                marks=marks,
            )

    def part_horns(self, size=0.9, az=72, u=0.45, color="trim", tip=None, order=-1):
        """A bull's: out, then up. Further down, and in front, they are tusks."""
        h, R = self.head, self.head.rx
        for a in (-1, 1):
            x, y, z = h.at(az * a, u, 0.85)
            k = size * R
            end = (x + a * k * 0.72, y + k * 0.72, z)
            self.tube(
                [(x, y, z), (x + a * k * 0.5, y + k * 0.1, z), end],
                [k * 0.17, k * 0.14, k * 0.06],
                color,
                depth=h.depth + order,
            )
            if tip:
                self.prop(tip, end, (a * R * 0.06, R * 0.5, 0), h.depth - 0.9 + 0.01 * a)

    def part_eyes(self, az=32, u=0.72, size=0.3, up=0, sizes=(1, 1), kind="round", iris=None, color="skin", out=0.92):
        """Eyes that bulge out of the head, or sit on stalks."""
        h, R = self.head, self.head.rx
        for a, k in zip((-1, 1), sizes):
            r, root = size * R * k, h.at(az * a, u, out)
            c = (root[0] + a * up * R * 0.2, root[1] + up * R, root[2])
            depth = h.depth + (2 if self.s.depth(root) - h.depth > -R * 0.3 else -2) + 0.001 * self.s.depth(root)
            if up > 0.2:
                self.tube([root, c], [r * 0.5, r * 0.4], color, depth=depth - 0.1)
            o = self.solid(c, r, r * 1.05, turn=h.turn + az * a * (1.2 if self.away else 0.4))
            s, tint = o.spot(0, 0, 0.4), mix(self.color(color), INK, 0.12)
            o.draw(
                self.color(color),
                depth=depth,
                over=(
                    eye(s, r * 0.74, kind, self.color(iris or self.face.get("iris", "#1FB6A6")), tint)
                    + (lashes(s, r * 0.8, kind) if self.face.get("lashes") else "")
                    if s
                    else ""
                ),
            )

    def part_snout(
        self,
        long=0.35,
        w=0.5,
        h=0.34,
        u=-0.32,
        color="belly",
        nose=None,
        nostrils=False,
        mouth=None,
        wide=0.2,
        teeth=0,
        form={},
    ):
        """A muzzle in the middle of the face, with what belongs on it."""
        o, R = self.head, self.head.rx
        x, y, z = o.at(0, u, 1.05 if self.pose == "side" else 0.92)
        b = self.solid((x, y, z), w * R, h * R, long * R, turn=o.turn, **form)
        art = ""
        if teeth and not self.away:
            line = b.row(-0.15)
            art += self.s.line(smooth(line, False), 1)
            for (ax, ay), (bx, by) in zip(line, line[1:]):
                for t in range(teeth):
                    p, q = ((ax + (bx - ax) * f, ay + (by - ay) * f) for f in (t / teeth, (t + 1) / teeth))
                    m = ((p[0] + q[0]) / 2, (p[1] + q[1]) / 2 + R * 0.13 * self.s.scale)
                    art += self.s.line("M%.1f %.1fL%.1f %.1fL%.1f %.1fZ" % (*p, *m, *q), 0.6 / self.s.weight, "#FFFFFF")
        over = ""
        for a in (-1, 1) if nostrils else ():
            s = b.spot(a * 26, 0.45)
            if s:
                over += s.flat(oval(R * 0.05, R * 0.06), INK)
        s = b.spot(0, 0.42, 0.5)
        if s and nose:
            over += s.line(oval(R * 0.15, R * 0.1), 0.9, True, self.color(nose)) + s.flat(
                oval(R * 0.04, R * 0.025, -R * 0.05, R * 0.04), "#FFFFFF"
            )
        s = b.spot(0, -0.15, 0.65)
        if s and mouth:
            over += mouth_of(s, R * wide, mouth)
        b.draw(self.color(color), depth=o.depth + 1.2 * self.near, inside=art, over=over)
        self.snout = b

    def part_beak(self, long=0.75, thick=0.26, u=-0.18, color="beak", blunt=0.35):
        h = self.head
        a, R = h.at(0, u, 0.95 if self.pose in ("side", "back") else 0.75), h.rx
        tip = h.beside(0, -0.1 * R * long, R * long, a)
        nearer = 1 if self.s.depth(tip) > self.s.depth(a) else -1
        self.tube([a, tip], [R * thick, R * thick * blunt], color, depth=h.depth + nearer)

    def part_trunk(self, color="skin", long=1.15, thick=0.27):
        o, R = self.head, self.head.rx
        x, y, z = o.at(0, -0.2, 0.82)
        joints = [
            (x, y, z),
            (x, y - R * 0.5 * long, z + R * 0.42),
            (x, y - R * long, z + R * 0.5),
            (x, y - R * 1.05 * long, z + R * 0.95),
        ]
        radii = [R * thick * k for k in (1.2, 0.95, 0.8, 0.66)]
        row, folds = discs(self.s, joints, radii), ""
        for i in (5, 8, 11, 14):
            (x, y), (u, v) = edges(row, i)
            folds += self.s.line("M%.0f %.0fL%.0f %.0f" % (x, y, x + (u - x) * 0.45, y + (v - y) * 0.45), 0.8)
        self.tube(joints, radii, color, depth=o.depth + 1.6 * self.near, inside=folds)

    def part_beard(self, shape="icicle", n=5, size=0.6, color="light", wide=0.28):
        h, R = self.head, self.head.rx
        for i in range(n):
            az = -62 + 124 * i / (n - 1)
            k = size * R * (1, 0.72, 0.9)[i % 3] * (1.15 - abs(az) / 140)
            self.card(
                h.at(az, -0.5, 0.96),
                [v * R * wide for v in self.s.right],
                (0, -k, 0),
                shape,
                color,
                depth=h.depth + (1 if self.near > 0 else -2) + i * 0.01,
            )

    def part_crest(
        self,
        shape="crystal",
        sizes=(0.4, 0.6, 0.4),
        color="trim",
        first=30,
        last=-40,
        wide=0.6,
        fan=0,
        inside=None,
        frame=0.6,
        drawn=None,
        tips=None,
        on="head",
        behind=False,
    ):
        """A row over the head, from forehead (90) over the top (0) to the nape (-90). fan: spread to the sides.
        frame: how much of a card its inside fills; drawn: shapes on them, in turn; tips: the colour of their ends;
        behind: only what rises above the head is seen."""
        h, n = getattr(self, on), len(sizes)
        marks = [(shrink(shape, frame), self.color(inside))] if inside else []
        marks += [(END, self.color(tips))] if tips else []
        colors = [color] if isinstance(color, str) else color
        for i, k in enumerate(sizes):
            t = i - (n - 1) / 2
            f = math.radians(first + (last - first) * i / max(1, n - 1))
            up = (fan * t * h.rx * k, math.cos(f * 0.45) * h.rx * k, math.sin(f * 0.45) * h.rz * k)
            root = (
                h.c[0] + fan * t * h.rx * 0.35,
                h.c[1] + math.cos(f) * h.ry * 0.86,
                h.c[2] + math.sin(f) * h.rz * 0.86,
            )
            near = self.s.depth(root) - h.depth
            self.card(
                root,
                [v * h.rx * k * wide for v in self.s.right],
                up,
                shape,
                colors[i % len(colors)],
                depth=h.depth + (1 if near > h.rz * 0.3 and not behind else -1) + near * 0.001,
                marks=marks + ([(doodle(drawn[i % len(drawn)]), "#FFFFFF")] if drawn else []),
            )

    def part_mane(self, shape="petal", n=13, size=0.6, wide=0.5, color="trim", uneven=0.2, rows=3):
        """Petals or fur around the face and all over the back of the head."""
        h, rnd = self.head, random.Random(n)
        for row in range(rows):
            tilt = math.radians(12 + 38 * row)  # further rows lean further back
            m = round(n * math.cos(tilt))
            for i in range(m):
                f = math.tau * (i + 0.5) / m + rnd.uniform(-0.1, 0.1)
                k, c, q = size * h.rx * (1 + rnd.uniform(-uneven, uneven)), math.cos(f), math.sin(f)
                out = (c * math.cos(tilt), q * math.cos(tilt), -math.sin(tilt))
                root = (h.c[0] + out[0] * h.rx * 0.75, h.c[1] + out[1] * h.ry * 0.75, h.c[2] + out[2] * h.rz * 0.75)
                self.card(
                    root,
                    (-q * h.rx * wide, c * h.rx * wide, 0),
                    [v * k for v in out],
                    shape,
                    color,
                    thick=0.8,
                    depth=h.depth + (self.s.depth(out) * 2 + (-3 if self.s.depth(out) < 0.25 else 1)),
                )

    def part_shag(
        self,
        on="body",
        shape="note",
        rows=(-0.7, -0.35, 0, 0.35, 0.7),
        n=9,
        size=0.42,
        wide=0.45,
        colors=("trim",),
        lift=-1,
        out=0.35,
        free=0,
        marks=None,
        tips=None,
    ):
        """Layers all over it, like tiles (lift -1) or quills (lift 1). free: degrees around the nose without any;
        tips: the colour of their ends."""
        b = getattr(self, on)
        k = size * b.rx
        drawn = (
            [
                ([(x * 0.55 - 0.05, 0.45 + y * 0.03 + r * 0.2) for x, y in SHAPES["box"]], self.color(marks))
                for r in (0, 1, 2)
            ]
            if marks
            else [(END, self.color(tips))] if tips else ()
        )
        for j, u in enumerate(rows):
            for i in range(n):
                az = 360 * (i + 0.5 * (j % 2)) / n
                root = b.at(az, u, 1 if lift < 0 else 0.9)
                if self.s.depth(root) - b.depth < -0.12 * b.rx or min(az, 360 - az) < free:
                    continue
                a = math.radians(az + b.turn)
                up = (math.sin(a) * k * out, k * lift, math.cos(a) * k * out)
                self.card(
                    root,
                    (math.cos(a) * k * wide * 2, 0, -math.sin(a) * k * wide * 2),
                    up,
                    shape,
                    colors[(i + 2 * j) % len(colors)],
                    depth=b.depth + 0.5 - lift * j * 0.05 + i * 0.001,
                    thick=0.6,
                    marks=drawn,
                )

    def part_fluff(self, size=1.75, up=0.35, color="fluff", mark="petal", n=17):
        """A dandelion clock behind the face."""
        o, R = self.head, self.head.rx
        if self.pose == "icon":
            size *= 0.85
        b = self.solid((o.c[0], o.c[1] + R * up, o.c[2] - R * 0.4), R * size, R * size * 0.96, R * size, ruffle=n)
        art = ""
        for az, u in [
            (a + 30 * (i % 2), u) for i, u in enumerate((-0.6, -0.2, 0.25, 0.62, 0.88)) for a in range(0, 360, 60)
        ]:
            s = b.spot(az, u, 0.4)
            for p, q in ((0.11, 0.06), (0, 0.13), (-0.11, 0.06), (0, -0.13)) if s else ():
                art += s.line([(0, 0), (p * R, q * R)], 0.6, color=self.color(mark))
        b.draw(self.color(color), depth=o.depth - 3 * self.near, inside=art, gloss=12)

    def part_seeds(self, at, r=20, color="fluff"):
        """Little parachutes that drift around. at: [x, y, z] in widths of the head."""
        o = self.head
        for i, p in enumerate(at):
            x, y = self.s([c + v * o.rx for c, v in zip(o.c, p)])
            y += 6 * self.swing * (1 if i % 2 else -1)
            edge = ((-1, 0), (-0.7, -0.7), (0, -1), (0.7, -0.7), (1, 0), (0.5, 0.12), (0, -0.05), (-0.5, 0.12))
            dome, stem = (
                smooth([(x + p * r, y + q * r) for p, q in edge]),
                f"M{x:.0f} {y:.0f}l{r * .2:.0f} {r * 1.5:.0f}",
            )
            self.s.add(
                200,
                self.s.line(stem, 1.4) + self.s.line(stem + "h1", 0.9) + self.s.line(dome, 1, self.color(color)),
                dome,
            )

    def part_wings(
        self,
        az=95,
        u=0.35,
        angles=(60, 25, -12),
        long=(1.1, 1.15, 0.8),
        shape="slip",
        wide=0.42,
        color="skin",
        marks=(),
        holes=None,
        back=0.35,
        flap=22,
        open=False,
    ):
        """A fan of feathers on each side. marks: [bottom, top, colour] bars across each; holes: their colour;
        open: spread flat before us in portraits."""
        b = self.body
        bars = [([(-0.6, m[0]), (-0.6, m[1]), (0.6, m[1]), (0.6, m[0])], self.color(m[2])) for m in marks]
        if holes:
            bars.append((shrink(shape, 0.42), self.color(holes)))
        behind = self.pose == "back" and self.head is not b  # the head looks over the shoulder, and so over them
        top = self.head.depth - 1 if behind else 999
        for a in (-1, 1):
            root = b.at(az * a, u, 0.86)
            for i, (f, l) in enumerate(zip(angles, long)):
                f = math.radians(f + flap * self.swing)
                R = b.rx * l
                up = b.beside(a * math.cos(f) * R, math.sin(f) * R, -back * R, (0, 0, 0))
                if math.cos(f) > back and self.s.depth(up) > 0.75 * R:  # it would point at us: folded back
                    up = b.beside(a * math.cos(f) * R * 0.4, math.sin(f) * R, -R, (0, 0, 0))
                side = b.beside(-a * math.sin(f) * b.rx * wide, math.cos(f) * b.rx * wide, 0, (0, 0, 0))
                points_at_us = behind and self.s.depth((a, 0, 0)) > 0
                if points_at_us or open and self.pose in ("front", "flipped", "back"):  # spread to the side
                    x, _, z = (v * a * self.near for v in self.s.right)
                    up = [x * math.cos(f) * R, math.sin(f) * R, z * math.cos(f) * R]
                    side = [-x * math.sin(f) * b.rx * wide, math.cos(f) * b.rx * wide, -z * math.sin(f) * b.rx * wide]
                self.card(
                    [r + 0.1 * v for r, v in zip(root, up)],
                    side,
                    up,
                    shape,
                    color,
                    marks=bars,
                    depth=min(self.s.depth(root) + self.s.depth(up) * 0.3, top) - i * 0.5,
                    thick=0.8,
                )

    def part_tail(
        self,
        long=0.9,
        thick=0.15,
        lift=0.5,
        u=-0.3,
        curl=0.25,
        color="skin",
        tip=None,
        size=0.4,
        tip_color="trim",
        scales=None,
        rings=None,
        bushy=False,
    ):
        """A tail that tapers, or a bushy one; tip: a card or one of the tools below. A snake's tail is there already
        and only gets its tip. rings: colours that take turns."""
        b = self.body
        if hasattr(self, "tail_end"):
            end, way, depth = self.tail_end, self.tail_way, self.s.depth(self.tail_end) + 5
        else:
            L, r, depth = b.rx * long, b.rx * thick, b.depth - 60 * self.near
            wag = math.radians(50 if self.pose in ("up", "down") else 0)  # or it would point at us
            curl *= -1 if self.pose == "flipped" else 1  # or the body would hide it
            root = b.at(180, u, 0.85)
            joints = [root]
            for side, up, back in ((0, 0.15, 0.5), (curl, 0.7, 0.85), (curl * 2, 1.5, 0.8)):
                x, z = side + self.swing * 0.15, -back
                x, z = x * math.cos(wag) - z * math.sin(wag), z * math.cos(wag) + x * math.sin(wag)
                joints.append(b.beside(x * L, up * lift * L, z * L, root))
            shape = (0.75, 1.3, 1.5, 0.15) if bushy else (1.35, 1.15, 0.8, 0.35)
            radii = [max(r * k, b.rx * 0.05) for k in shape]
            row = discs(self.s, joints, radii)
            colors = [self.color(rings[i // 3 % len(rings)]) for i in range(len(row))] if rings else ()
            self.tube(joints, radii, color, depth=depth, inside=ringed(row, colors))
            if self.away and thick > 0.1 and (rings or [color])[0] == self.hide:
                self.join(b, joints, radii)
            end, way = joints[-1], [p - q for p, q in zip(joints[-1], joints[-2])]
        if not tip:
            return
        l, r = math.dist((0, 0, 0), way), size * b.rx
        way = [v / l for v in way]
        if tip in CARDS:
            marks = [(bar, self.color(scales)) for bar in LATTICE] if scales else ()
            up = [v * r * 1.3 for v in way]
            self.card(end, [v * r for v in self.s.right], up, tip, tip_color, depth=depth + 1, marks=marks)
        elif tip in PROPS:
            self.prop(tip, end, [v * r * 1.6 for v in way], depth + 1, {"shaft": tip_color})
        else:
            getattr(self, "tip_" + tip)(end, way, r, self.color(tip_color), depth + 1)

    def part_puff(self, at=(180, -0.3, 1), size=0.4, on="body", color="fluff", n=7):
        """A rabbit's tail: a ball of down."""
        b = getattr(self, on)
        az, u, out = at
        if self.pose == "side":  # at the outline, or a broad back would hide it
            az = min(az, 96 - self.s.yaw - b.turn)
        root = b.at(az, u, out)
        (x, y), r = self.s(root), size * b.rx * self.s.scale
        ball = lambda k, p=0, q=0: smooth(oval(r * k, r * k, x + p * r, y + q * r))
        tufts = [ball(0.42, 0.68 * math.sin(a), -0.66 * math.cos(a)) for a in (math.tau * i / n for i in range(n))]
        every = "".join([*tufts, ball(0.8)])
        fill, shade = self.color(color), mix(self.color(color), SHADE, 0.2)
        art = self.s.line(every, 2) + flat(every, shade) + self.s.cut(every, flat(ball(0.98, -0.16, -0.2), fill))
        for p, q in ((-0.3, -0.1), (0.25, -0.4), (0.3, 0.3)):  # curls
            turns = ((math.cos(t), math.sin(t)) for t in (-0.5, 0.3, 1.1, 1.9))
            curl = [(x + (p + 0.24 * c) * r, y + (q + 0.24 * v) * r) for c, v in turns]
            art += self.s.line(smooth(curl, False), 0.8)
        self.s.add(b.depth + (3 if self.s.depth(root) > b.depth else -3), art, every)

    def tip_plug(self, end, way, r, color, depth):
        """The jack plug of a guitar cable."""
        p = lambda k: [e + w * r * k for e, w in zip(end, way)]
        self.tube([p(1.5), p(2.05)], [r * 0.24, r * 0.12], "#D9E2F2", depth=depth)
        self.tube([p(0.6), p(1.45)], [r * 0.24, r * 0.24], "#D9E2F2", depth=depth + 0.05)
        self.tube([p(-0.1), p(0.75)], [r * 0.34, r * 0.46], color, depth=depth + 0.1)

    def tip_scissors(self, end, way, r, color, depth):
        """Open blades; the tail is the handle."""
        x, y, z = way
        for a in (-1, 1):
            up = [w * r * 1.5 + a * s * r * 0.6 for w, s in zip((x, y + 0.35, z), self.s.right)]
            self.card(
                end, [a * v * r * 1.1 for v in self.s.right], up, "blade", color, depth=depth + a * 0.1, thick=0.9
            )
        X, Y = self.s(end)
        self.s.add(depth + 0.2, self.s.line(f"M{X - 5:.0f} {Y:.0f}a5 5 0 1 0 10 0a5 5 0 1 0-10 0Z", 0.8, GLIM))
