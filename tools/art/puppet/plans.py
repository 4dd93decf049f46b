"""Bodies and how they walk. A plan places body, head and limbs."""
import math

from .lines import flat
from .tubes import edges, ringed, snake


class Plans:
    def lift(self, step):
        """How high a foot is: the one in front, but from the front the one behind, or it would seem to stand still."""
        return 12 * max(0, -step if self.pose == "down" else step)

    def foot(self, side, x, z, r, color="trim", long=1.35, depth=None):
        step = self.swing * side
        at = (x * side, r * 0.62 + self.lift(step), z + step * 22)
        self.solid(at, r, r * 0.72, r * long, boxy=2.4, taper=-0.12).draw(self.color(color), depth=depth)

    def leg(self, side, hip, foot, r, color="skin", sock="trim", step=None, depth=None):
        step = self.swing * side if step is None else step
        x, y, z = foot[0], r * 0.55 + self.lift(step), foot[1] + step * 22
        high = self.s((x, y + r * 0.55, z))[1]
        art = (
            flat("M-99 %.0fH611V611H-99Z" % high, self.color(sock)) + self.s.line("M-99 %.0fH611" % high, 0.8)
            if sock
            else ""
        )
        self.tube(
            [hip, ((hip[0] + x) / 2, (hip[1] + y) / 2, (hip[2] + z) / 2), (x, y, z)],
            [r * 1.05, r * 0.92, r * 1.1],
            self.color(color),
            inside=art,
            depth=depth,
        )

    def arm(self, b, side, az=75, u=-0.1, long=0.35, thick=0.17, color="skin", up=-0.35, grown=True):
        """grown: out of the body, with no line between them."""
        if self.bust:
            return
        R, behind, swing = b.rx, 0, self.swing * side
        if self.pose in ("back", "side") and self.s.depth((side, 0, 0)) > 0.2:  # it would point at us
            u, up = (u, 0.5) if up > 0.2 and self.away else (max(u, 0.05), -0.5)
            behind = 0.4 * R * (self.pose == "side")  # straight down, it would be taken for something else
        a, h = b.at(az * side, u, 0.95), b.at((az - 12) * side, u, 1 + long)
        h = (h[0], h[1] + up * long * R * 2 + behind * 0.3 + swing * 5, h[2] - behind - swing * 12)
        self.hands[side] = h
        radii, far = [R * thick * 0.85, R * thick * 1.1], self.s.depth((side, 0, 0)) < -0.2
        self.tube([a, h], radii, color, depth=b.depth + (-1 if far else 1))
        if grown and not far:
            self.join(b, [a, h], radii)

    def skull(self, at, r, form):
        """The head, turned a little towards us."""
        self.head = self.solid(at, r, r * 0.9, r * 0.92, turn=self.look * (1.35 if self.away else 1), **form)
        return self.head

    # -- plans
    def plan_round(self, w=1, h=0.95, feet="trim", arms="skin", reach=-0.35, form={}):
        """A ball on two feet: head and body are one."""
        R = 125
        self.head = self.body = o = self.solid(
            (0, R * h + 20 + self.hop, 0), R * w, R * h, R * 0.95, turn=self.look, **form
        )
        for a in (-1, 1):
            self.foot(a, 52, 42, 33, feet)
            if arms:
                self.arm(o, a, u=-0.25, up=reach, color=arms)
        self.skin(o, with_face=True, gloss=13)

    def plan_four(
        self, legs=60, w=70, long=95, head=88, up=0.8, ahead=0.85, thick=27, sock="trim", wool="skin", form={}, skull={}
    ):
        """Four legs, a barrel, a head up front."""
        self.body = b = self.solid((0, legs + w * 0.75 + self.hop, -15), w, w * 0.88, long, **form)
        h = self.skull((0, b.c[1] + b.ry * up + head * 0.35, b.c[2] + long * ahead), head, skull)
        for a in (-1, 1):
            for z, step in ((long * 0.62, 1), (-long * 0.72, -1)):
                x = (w - thick * 0.8) * a * (0.88 if self.pose in ("up", "down") and z * self.near < 0 else 1)
                self.leg(
                    a,
                    (x * 0.92, legs + w * 0.3, b.c[2] + z * 0.9),
                    (x * 1.05, b.c[2] + z),
                    thick,
                    sock=sock,
                    step=self.swing * a * step,
                    depth=b.depth - 50 + 0.1 * self.s.depth((x, 0, z)),
                )
        self.skin(b, "coats2", color=wool)
        self.skin(h, with_face=True, gloss=12)

    def plan_tall(self, legs=46, w=85, h=150, feet="trim", arms=0.7, form={"taper": -0.18}, thick=0.2):
        """One long body on two legs; the face sits at the top."""
        self.head = self.body = o = self.solid((0, legs + h + self.hop, 0), w, h, w * 0.9, turn=self.look, **form)
        for a in (-1, 1):
            self.leg(a, (w * 0.45 * a, legs + 24, 0), (w * 0.5 * a, 6), w * 0.24, sock=feet, depth=o.depth - 9)
            if arms:
                self.arm(o, a, u=0.0, long=arms, thick=thick, up=-0.45)
        self.skin(o, with_face=True, gloss=12)

    def plan_bird(
        self,
        legs=34,
        w=88,
        h=92,
        head=66,
        neck=0.72,
        feet="beak",
        shanks=None,
        stride=0.5,
        bow=0,
        form={"taper": -0.1},
        skull={},
    ):
        """Two thin legs, wings where arms would be (see the part wings). shanks: props that stand in for legs, stride:
        how far apart they stand; bow: how much a long neck bends."""
        self.body = b = self.solid((0, legs + h + self.hop, 0), w, h, w * 0.95, **form)
        o = self.skull((0, b.c[1] + h * neck + head * 0.62, w * (0.22 + bow * 0.5)), head, skull)
        for i, a in enumerate((-1, 1)):
            step = self.swing * a
            if shanks:
                hub, to = (w * 0.12 * a, legs + 24, 0), (w * stride * a, 4 + self.lift(step), 8 + step * 24)
                self.prop(shanks[i], hub, [p - q for p, q in zip(to, hub)], b.depth - 20 + a)
                continue
            self.foot(a, w * 0.42, 24, w * 0.24, feet, 1.7, depth=b.depth - 5 if self.away else None)
            self.tube(
                [(w * 0.38 * a, legs + 20, 0), (w * 0.42 * a, 16 + self.lift(step), 8 + step * 18)],
                [9, 8],
                feet,
                depth=min(-20, self.s.depth((w * 0.42 * a, 0, 24 + step * 22)) - 1),
            )
        if neck > 1.05:
            high, bent = o.c[1] - b.c[1], [(0, b.c[1] + h * neck, w * 0.1)]
            if bow:
                bent = [(0, b.c[1] + high * v, w * z) for v, z in ((0.42, 0.5 + bow * 0.6), (0.75, 0.1 - bow * 0.4))]
            self.tube(
                [b.at(0, 0.6, 0.2), *bent, o.c],
                [head * (0.6 if bow else 0.75), *[head * (0.42 if bow else 0.52)] * len(bent), head * 0.6],
                "skin",
                depth=min(o.depth, b.depth) - 2,
            )
        self.skin(b, "coats2")
        self.skin(o, with_face=True, gloss=10)

    def plan_snake(self, ring=78, r=33, rise=95, head=74, skull={}):
        """A coil on the ground that rises into a neck."""
        sway, n = self.swing * 10, 9
        joints = [(ring * 1.6, r * 2.6 + sway, -ring * 0.2), (ring * 1.5, r * 1.1, ring * 0.1)] if not self.bust else []
        for i in range(n + 1):  # from the right over the front to the back
            a, k = math.radians(75 - 255 * i / n), 1.1 - 0.25 * i / n
            joints.append((ring * k * math.sin(a), r * (0.95 + 0.4 * i / n), ring * k * math.cos(a) * 0.8))
        top = joints[-1][1] + rise + self.hop
        joints += [
            (-ring * 0.1, joints[-1][1] + rise * 0.45, -ring * 0.45),
            (sway, top, -ring * 0.05),
            (sway, top + head * 0.5, 8),
        ]
        radii = ([r * 0.35, r * 0.6, r * 0.85] + [r] * n + [r * 0.95, r * 0.85, r * 0.8])[-len(joints) :]
        joints = [(x - ring * 0.3, y, z) for x, y, z in joints]  # leaves room for the tail
        sway -= ring * 0.3
        o = self.skull((sway, top + head * 0.75, 26), head, skull)
        self.body = self.solid((-ring * 0.3, r, 0), ring, r, ring)
        self.tail_end, self.tail_way = joints[0], [a - b for a, b in zip(joints[0], joints[1])]
        self.snake(joints, radii, self.d.get("coats2", []))
        self.skin(o, with_face=True, gloss=11)

    def snake(self, joints, radii, coats):
        """A long tube that lies on itself, with rings or the marks of a measuring tape."""
        fill = self.color("tube" if "tube" in self.col else "skin")

        def marks(row, start, end):
            art, colors, plain = "", [fill] * len(row), len(row)
            for c in coats:
                if c["is"] == "rings":
                    plain = int(c["start"] * len(row))
                    colors = [self.color(c["color"]) if i % (c["every"] * 3) < 3 else v for i, v in enumerate(colors)]
            for i in range(max(2, start + start % 2), min(end, plain), 2):
                ((x, y), (u, v)), ((a, b), (c, d)) = edges(row, i), edges(row, i - 2)
                if (x - u) * (a - c) + (y - v) * (b - d) > 0.93 * math.dist((x, y), (u, v)) * math.dist((a, b), (c, d)):
                    k = 0.36 if i % 6 else 0.62
                    art += self.s.line("M%.1f %.1fL%.1f %.1f" % (u, v, u + (x - u) * k, v + (y - v) * k), 0.7)
            first, end = max(start - 9, plain), end + 6  # each ring covers part of the one before
            return art + ringed(row[first:end], colors[first:end])

        snake(self.s, joints, radii, fill, marks, len(joints) - 4, self.head.depth)

    def plan_float(self, up=120, w=105, h=98, form={}, roots=3):
        """Hangs in the air, with loose ends below."""
        o = self.head = self.body = self.solid(
            (0, up + h + (0, 8, 14, 8)[self.swing % 4], 0), w, h, w, turn=self.look, **form
        )
        for i in range(roots):
            a = math.radians(360 * i / roots + 45)  # two are two from each side
            x, z = w * 0.36 * math.sin(a), w * 0.36 * math.cos(a)
            end = (x * 0.9 - 12 + self.swing * 9, up - 62 - 12 * (i % 2), z)
            self.tube(
                [(x, up + h * 0.3, z), (x * 1.2 + 6, up - 26, z * 1.2), end],
                [13, 12, 8],
                "trim",
                depth=o.depth - 3 + z * 0.01,
            )
        self.skin(o, with_face=True, gloss=12)

    def plan_plant(self, w=92, h=88, stalk=0, head=74, form={"taper": -0.2}, skull={}):
        """A bulb on walking roots; with a stalk, the head sits on top of it."""
        b = self.body = self.solid((0, h + 26 + self.hop, 0), w, h, w * 0.95, turn=self.look, **form)
        self.head = b
        for a in (-1, 1):
            self.foot(a, w * 0.5, w * 0.36, w * 0.26, "root", 1.2)
            self.foot(-a, w * 0.55, -w * 0.4, w * 0.22, "root", 1.2)
        if stalk:
            t = b.c[1] + h * 0.8 + stalk
            self.skull((self.swing * 4, t + head * 0.6, 14), head, skull)
            self.tube(
                [b.at(0, 0.7, 0), (6, t - stalk * 0.45, 0), (self.swing * 4, t + 8, 8)],
                [23, 19, 20],
                "skin",
                depth=min(b.depth, self.head.depth) - 1,
            )
            self.skin(b, "coats2")
        self.skin(self.head, with_face=True, gloss=12)

    def plan_thing(self, w=120, h=85, deep=36, legs=30, feet="trim", arms=True, form={"boxy": 5}):
        """An object that woke up: flat or boxy, with small limbs."""
        turn = 24 if self.pose == "side" else 0  # a thin thing would vanish from the side
        o = self.head = self.body = self.solid((0, legs + h + self.hop, 0), w, h, deep, turn=turn, **form)
        for a in (-1, 1):
            step = self.swing * a
            self.tube(
                [(w * 0.42 * a, legs + 22, 0), (w * 0.44 * a, 22 + self.lift(step), 4 + 20 * step)],
                [11, 11],
                feet,
                depth=o.depth - 80,
            )
            self.foot(a, w * 0.45, 12, 22, feet)
            if arms:
                self.arm(o, a, az=90, u=-0.15, long=0.22, thick=0.11, color=feet, grown=False)
        self.skin(o, with_face=True, gloss=11)

    def plan_stand(
        self,
        legs=30,
        w=76,
        h=76,
        head=90,
        neck=0.8,
        ahead=10,
        feet="trim",
        arms=0.5,
        thick=0.2,
        reach=-0.2,
        wool="skin",
        sleeve=None,
        form={"taper": -0.12},
        skull={},
    ):
        """Upright on two feet, with a head of its own and arms. reach: how far up these point; for each, if two.
        wool: the body's colour, sleeve: the arms', if it is another."""
        self.body = b = self.solid((0, legs + h * 0.92 + self.hop, 0), w, h, w * 0.88, **form)
        o = self.skull((0, b.c[1] + h * neck + head * 0.55, ahead), head, skull)
        for a in (-1, 1):
            if legs > 40:
                knee = w * 0.52 * a, w * 0.3 + self.lift(self.swing * a), 6 + self.swing * a * 22
                self.tube([(w * 0.45 * a, legs + 16, 0), knee], [w * 0.27, w * 0.24], "skin", depth=b.depth - 9)
            self.foot(a, w * 0.54, 16, w * 0.36, feet, depth=b.depth - 5 if self.away or legs > 40 else None)
            if arms:
                up = reach[a > 0] if isinstance(reach, (list, tuple)) else reach
                self.arm(b, a, az=80, u=0.3, long=arms, thick=thick, up=up, color=sleeve or wool, grown=not sleeve)
        self.skin(b, "coats2", color=wool)
        self.skin(o, with_face=True, gloss=12)

    def plan_crab(self, w=118, h=76, deep=86, legs=22, thick=11, claw=(1.32, 0.3), arm="skin", form={}):
        """Wide, on six bent legs that go sideways; arms that lift what they hold."""
        o = self.head = self.body = self.solid((0, legs + h + self.hop * 0.4, 0), w, h, deep, turn=self.look, **form)
        for a in (-1, 1):
            for i, az in enumerate((62, 96, 130)):
                x, y, z = o.at(az * a, -0.4, 0.85)
                lift = max(0, self.swing * a * (-1) ** i) * 14
                out = math.sin(math.radians(az)) * a, math.cos(math.radians(az))
                knee = (x + out[0] * 36, legs + h * 0.42 + lift, z + out[1] * 26)
                self.tube(
                    [(x, y, z), knee, (knee[0] + out[0] * 26, 5 + lift, knee[2] + out[1] * 20)],
                    [thick * 1.1, thick, thick * 0.5],
                    "trim",
                    depth=o.depth - 60 + 0.2 * self.s.depth((x, 0, z)),
                )
            side, view = a * self.near, self.s.yaw + o.turn
            shoulder = o.at(76 * side - view, 0.1, 0.9)
            hand = [c + side * claw[0] * w * v for c, v in zip(o.c, self.s.right)]  # to the side, never before the eyes
            elbow = hand[0] + side * 6 * self.s.right[0], shoulder[1] - 16, hand[2] + side * 6 * self.s.right[2]
            hand[1] += h * claw[1] + 7 * self.swing * a
            self.tube(
                [shoulder, elbow, hand],
                [thick * 1.1, thick * 1.15, thick * 1.3],
                arm,
                depth=o.depth + (-2 if self.away or side * math.sin(math.radians(view)) > 0.3 else 2),  # nose side
            )
            self.hands[a] = hand
        self.skin(o, with_face=True, gloss=14)

    def plan_slug(self, w=56, long=120, neck=62, head=58, shell=96, up=0.92, belly="trim", skull={}):
        """A soft foot that carries a round shell."""
        long *= 1 + 0.06 * self.swing
        foot = self.solid((0, 26, 0), w * 1.05, 27, long, boxy=2.6, taper=-0.12)
        b = self.body = self.solid((0, 30 + shell * up, -long * 0.16), shell, shell)
        o = self.skull((0, neck + head * 0.8, long * 0.84), head, skull)
        self.tube(
            [(0, 40, long * 0.4), (0, neck * 0.75, long * 0.78), o.c],
            [w * 0.62, w * 0.56, w * 0.5],
            "skin",
            depth=min(o.depth, b.depth + 2 * self.near) - 0.5,
        )
        foot.draw(self.color(belly), depth=b.depth - 3)
        self.skin(b, "coats2", color="shell", gloss=17)
        self.skin(o, with_face=True, gloss=9)

    def plan_train(
        self, n=4, size=62, gap=44, colors=("trim", "glim", "light"), head=76, deep=20, feet="dark", form={"boxy": 6}
    ):
        """Sheet after sheet, each on its own feet, the head in front."""
        z, sheets = gap * n * 0.45, []
        self.skull((0, 26 + head + self.hop * 0.6, z), head, form).rz = deep * 1.3
        for i in range(n):
            k = size * (1 - 0.09 * i)
            z -= gap
            wave = 7 * math.sin(i * 1.7 + self.swing * 1.6)
            sheets.append(self.solid((14 * math.sin(i * 1.4), 24 + k + wave + 4, z), k, k, deep, **form))
            sheets[-1].draw(self.color(colors[i % len(colors)]), inside=self.scrawl(sheets[-1]))
            for a in (-1, 1):
                self.foot(a, k * 0.5, z, 13, feet, depth=sheets[-1].depth - 0.5)
        for a in (-1, 1):
            self.foot(a, head * 0.45, self.head.c[2] + 4, 16, feet, depth=self.head.depth - 0.5)
        self.body = sheets[0]
        self.skin(self.head, with_face=True)

    def scrawl(self, b):
        """Something urgent that nobody can read any more."""
        s = b.spot(180 if self.away else 0, 0.2, 0.2)
        if not s:
            return ""
        wavy = lambda y, w: s.line([(b.rx * (-0.6 + 0.2 * i), b.rx * (y + 0.08 * (-1) ** i)) for i in range(w)], 0.7)
        return wavy(0.3, 7) + wavy(-0.05, 5)
