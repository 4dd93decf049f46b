"""What sits on a puppet, or is in its hands: hats, glasses, things from a pencil case."""
import math

from .lines import CORNERED, INK, SHAPES, chiselled, flat, mix, oval, smooth
from .props import COLORS, prop
from .stage import block
from .tubes import around, discs, edges


class Wearing:
    def part_sticker(self, draw, on="head", az=0, u=0, least=0.6, lift=0):
        """Flat things on the skin. draw: [shape, x, y, half width, half height, colour, line width] each,
        measured in widths of the solid."""
        b = getattr(self, on)
        s = b.spot(az, u, least)
        if not s:
            return
        art = ""
        for shape, x, y, w, h, color, line in draw:
            pts = [((x + p * w) * b.rx, (y + q * h) * b.rx) for p, q in SHAPES[shape]]
            c = 4 if shape in CORNERED else None
            art += s.line(pts, line, True, self.color(color), c) if line else s.flat(pts, self.color(color), c)
        self.s.add(b.depth + 0.5 + lift, art)

    def part_lump(self, at, size, on="head", color="trim", form={}, order=1, coats=(), gloss=0):
        """Another solid somewhere: hats, humps. at: degrees from the nose, height, distance; size: by axis."""
        b = getattr(self, on)
        p, R = b.at(*at), b.rx
        o = self.solid(p, *(v * R for v in size), **form)
        art = "".join(self.call("coat", dict(c, b=o)) for c in coats)
        around = at[2] == 0 or at[1] > 0.6 and at[2] < 0.9  # it looks alike from behind
        o.draw(
            self.color(color),
            depth=b.depth + (-order if self.away and not around else order),
            inside=art,
            gloss=gloss,
        )
        self.lump = o

    def part_pins(self, at, on="lump", long=0.5, colors=("#FF6B57", "#1FB6A6", "#FFC93C")):
        """Pins with round heads, stuck into something. at: [degrees from the nose, height] each."""
        b = getattr(self, on)
        for i, (az, u) in enumerate(at):
            a, e = b.at(az, u, 0.9), b.at(az, u, 1)
            e = [
                e[0] + (e[0] - b.c[0]) * long,
                e[1] + (e[1] - b.c[1]) * long + b.ry * long,
                e[2] + (e[2] - b.c[2]) * long,
            ]
            (x, y), (v, w) = self.s(a), self.s(e)
            d = f"M{x:.0f} {y:.0f}L{v:.0f} {w:.0f}"
            r = b.rx * 0.2 * self.s.scale + 1
            bead = smooth(oval(r, r, v, w))
            art = self.s.line(d, 2) + self.s.line(d, 0.6, color="#D9E2F2")
            art += self.s.rimmed(bead, colors[i % len(colors)], 0.8)
            self.s.add(b.depth + 2 + i * 0.01, art, bead)

    def part_hood(self, w=1.6, h=1.5, down=0.9, color="trim", edge="glim"):
        """A stiff collar that stands up behind the head."""
        o, R = self.head, self.head.rx
        b = self.solid((o.c[0], o.c[1] - R * down, o.c[2] - R * 0.75), R * w, R * h, R * 0.3, taper=0.18, boxy=2.3)
        self.hood = b
        x, y = self.s(b.c)
        seam = [(x + (p - x) * 0.84, y + (q - y) * 0.86) for p, q in b.edge()]
        b.draw(
            self.color(color),
            depth=self.s.depth((0, 0, -140)),
            inside=f'<g stroke-dasharray="13 12">{self.s.line(smooth(seam), .9, color=self.color(edge))}</g>',
        )

    def part_comb(self, on="head", az=60, u=0.7, size=0.5, color="trim", lean=0.5):
        """Stuck in the hair since spring."""
        b = getattr(self, on)
        x, y = self.s(b.at(az, u, 1.15))
        R, c, q = b.rx * size * self.s.scale, math.cos(lean), math.sin(lean)
        teeth = [(-0.6, 0.4), (0.6, 0.4)]
        for i in range(3):
            teeth += [(0.6 - i * 0.46, 0), (0.6 - i * 0.46, -0.6), (0.32 - i * 0.46, -0.6), (0.32 - i * 0.46, 0)]
        d = chiselled([(x + (a * c - t * q) * R, y - (a * q + t * c) * R) for a, t in teeth], 2)
        self.s.add(b.depth + 2, self.s.rimmed(d, self.color(color)), d)

    def part_goggles(self, u=0.5, color="dark", glass="#BFF1EA"):
        """Pushed up on the forehead."""
        h, R = self.head, self.head.rx
        strap = h.band(u + 0.12, u - 0.12, self.color(color))
        strap += "".join(self.s.line(smooth(h.row(v), False), 0.8) for v in (u + 0.12, u - 0.12))
        art = self.s.cut(h.path(), strap)
        for a in (-1, 1):
            s = h.spot(a * 24, u, 0.5)
            if s:
                art += s.line(oval(R * 0.25, R * 0.23), 1, True, self.color("beak")) + s.line(
                    oval(R * 0.16, R * 0.15), 0.7, True, glass
                )
        self.s.add(h.depth + 0.6, art)

    def prop(self, kind, root, way, depth, colors={}, flip=1):
        prop(self.s, root, way, kind, lambda c: self.color({**COLORS, **self.col, **colors}.get(c, c)), depth, flip)

    def part_prop(self, kind, on="head", at=(0, 0.9, 0.95), way=(0, 1, 0), size=0.6, colors={}, pair=False, order=None):
        """Stuck on somewhere. at: degrees from the nose, height, distance; way: where its top points."""
        b = getattr(self, on)
        for a in (-1, 1) if pair else (1,):
            root = b.at(at[0] * a, at[1], at[2])
            near = (order or 1) if self.s.depth(root) - b.depth > -0.15 * b.rx else -abs(order or 1)
            self.prop(
                kind,
                root,
                [v * size * b.rx for v in (way[0] * a, *way[1:])],
                b.depth + 1.5 * near + 0.01 * a,
                colors,
                a,
            )

    def part_held(self, kind, side=1, way=(0, 1, 0), size=1, colors={}, down=0, within=False):
        """In a hand; down: how far its lower end sticks out below; within: a large hand closes around it."""
        if side not in self.hands:
            return
        hand, R = self.hands[side], self.head.rx * size
        root = [h - w * R * down for h, w in zip(hand, way)]
        far = self.s.depth(hand) < self.body.depth - 12
        depth = self.body.depth - 1.5 if far else max(self.body.depth + 3.5, self.s.depth(hand) + 2)
        if within:
            depth = self.s.depth(hand) - 40
        self.prop(kind, root, [w * R for w in way], depth, colors, side)

    def part_block(self, at, half, on="head", color="trim", turn=0, tip=0, marks={}, order=1, corner=7):
        """A box. at: degrees from the nose, height, distance; half: half its width, height, depth."""
        b = getattr(self, on)
        depth = b.depth + order * (1 if not self.away or at[1] > 0.6 else -1)
        marks = {face: [[*m[:5], self.color(m[5]), m[6]] for m in drawn] for face, drawn in marks.items()}
        block(self.s, b.at(*at), [v * b.rx for v in half], self.color(color), turn + b.turn, tip, depth, marks, corner)

    def part_magnet(self, az=78, u=0.3, thick=0.2, high=0.95, spread=0.3, color="skin", tip="metal"):
        """The head bends up into a horseshoe magnet."""
        h, R = self.head, self.head.rx
        for a in (-1, 1):
            x, y, z = h.at(az * a, u, 0.8)
            joints = [
                (x, y, z),
                (x + a * spread * R, y + high * R * 0.4, z),
                (x + a * spread * R * 0.8, y + high * R, z),
            ]
            self.tube(joints, [R * thick * 1.15, R * thick, R * thick], color, depth=h.depth - 2)
            top = joints[-1]
            self.tube(
                [(top[0], top[1] - R * 0.06, z), (top[0], top[1] + R * 0.2, z)],
                [R * thick * 1.08] * 2,
                tip,
                depth=h.depth - 1.9,
            )

    def part_cape(self, w=1.3, h=1.1, down=0.12, back=0.4, color="trim", coats=(), form={"taper": -0.28, "boxy": 2.8}):
        """Hangs from the shoulders; behind, it covers everything."""
        b = self.body
        o = self.solid((b.c[0], b.c[1] - b.ry * down, b.c[2] - b.rz * back), b.rx * w, b.ry * h, b.rz * w * 0.8, **form)
        o.draw(
            self.color(color),
            depth=b.depth + (25 if self.away else -150),
            inside="".join(self.call("coat", dict(c, b=o)) for c in coats),
        )

    def part_glasses(self, size=0.36, color="dark", shape="ring", dark=None, w=1.5):
        """In front of the eyes; dark: the colour of sunglasses."""
        h, R, at, art = self.head, self.head.rx * size, [], ""
        for a in (-1, 1):
            s = h.spot(a * self.face.get("gap", 30), self.face.get("high", 0), 0.5)
            if not s:
                continue
            pts = [(x * R, y * R) for x, y in SHAPES[shape]]
            at.append((s.x, s.y, R * s.squeeze * self.s.scale * a))
            if dark:
                art += s.line(pts, w, True, self.color(dark)) + s.line(
                    [(-R * 0.45, R * 0.1), (-R * 0.1, R * 0.45)], 1.1, color="#FFFFFF"
                )
            else:
                art += s.line(pts, w * 1.6, True) + s.line(pts, w * 0.8, True, color=self.color(color))
        if len(at) == 2:
            (x, y, r), (u, v, q) = at
            art += self.s.line(f"M{x - r:.0f} {y:.0f}Q{(x + u) / 2:.0f} {(y + v) / 2 - 8:.0f} {u - q:.0f} {v:.0f}", w)
        self.s.add(h.depth + 1.4, art)

    def part_loose(self, at, shape="star", r=16, colors=("glim",)):
        """Things that float along. at: [x, y, z] in widths of the head."""
        o = self.head
        for i, p in enumerate(at):
            x, y = self.s([c + (right * p[0] + v) * o.rx for c, right, v in zip(o.c, self.s.right, (0, *p[1:]))])
            k = r * self.s.scale * (1, 0.65, 0.8)[i % 3]
            y += 6 * self.swing * (-1) ** i
            pts = [(x + a * k, y - b * k) for a, b in SHAPES[shape]]
            d = chiselled(pts, 3) if shape in CORNERED else smooth(pts)
            self.s.add(
                o.depth + (190 if p[2] >= 0 else -190), self.s.rimmed(d, self.color(colors[i % len(colors)]), 0.7), d
            )

    def part_stapler(self, long=0.7, w=0.22, u=-0.3, color="trim", metal="metal", pouch=None, papers=0):
        """A beak that staples."""
        o, R = self.head, self.head.rx
        a = math.radians(o.turn)
        x, y, z = o.at(0, u, 0.86)
        at = lambda far, high: (x + math.sin(a) * far * R, y + high * R, z + math.cos(a) * far * R)
        depth = o.depth + self.near * (1.2 + long)
        if pouch:
            self.solid(at(long * 0.38, -w * 1.9), w * 1.15 * R, w * 1.5 * R, long * 0.42 * R, turn=o.turn).draw(
                self.color(pouch), depth=depth - 0.3
            )
        for i in range(papers):
            block(
                self.s,
                at(long * (0.35 + 0.2 * i), -w * 0.5 + 0.03),
                (w * 0.8 * R, w * 0.9 * R, 0.03 * R),
                "#FFFFFF",
                o.turn + 14 - 22 * i,
                10,
                depth - 0.2 + 0.01 * i,
            )
        block(
            self.s,
            at(long * 0.5, -w * 0.95),
            (w * 0.82 * R, w * 0.2 * R, long * 0.54 * R),
            self.color(metal),
            o.turn,
            9,
            depth - 0.1,
        )
        block(
            self.s,
            at(long * 0.46, 0),
            (w * R, w * 0.52 * R, long * 0.52 * R),
            self.color(color),
            o.turn,
            -5,
            depth,
            corner=R * 0.16,
            marks={"top": [["box", 0, 0.1, 0.5, 0.62, mix(self.color(color), "#FFFFFF", 0.45), 0]]},
        )

    def part_cord(self, at, thick=0.1, color="trim", on="head", ends=None, tips=5, order=1):
        """A soft tube through points around a solid: rings, straps, cables. at: degrees from the nose, height, distance
        each; ends: the colour of its tips, so many discs long."""
        b = getattr(self, on)
        joints = [b.at(*p) for p in at]
        radii = [b.rx * thick] * len(at)
        row, art = discs(self.s, joints, radii), ""
        for end in (row, row[::-1]) if ends else ():
            left, right = zip(*(edges([(x, y, r * 1.2) for x, y, r in end], i) for i in range(tips + 1)))
            tip = "M" + "L".join("%.1f %.1f" % p for p in left + right[::-1]) + "Z"
            art += flat(tip, self.color(ends)) + flat(around(*end[:2]), self.color(ends))
            art += self.s.line("M%.1f %.1fL%.1f %.1f" % (*left[-1], *right[-1]), 0.9)
        self.tube(joints, radii, color, depth=b.depth + order * self.near, inside=art)

    def part_hole(self, u=0, r=0.34, teeth=0):
        """The mouth of a pencil sharpener, with its blade, or with teeth all around."""
        b = self.head
        s = b.spot(0, u, 0.45)
        if not s:
            return
        R = b.rx * r
        art = s.line(oval(R * 1.3, R * 1.3), 1, True, self.color("metal")) + s.line(
            oval(R * 0.9, R * 0.9), 1, True, INK
        )
        for i in range(teeth):
            f, g = math.tau * (i + 0.5) / teeth, math.pi / teeth * 0.86
            tooth = ((0.9, f - g), (0.9, f + g), (0.46, f))
            art += s.line([(R * k * math.cos(t), R * k * math.sin(t)) for k, t in tooth], 0.7, True, "#FFFFFF", 2)
        if not teeth:
            art += s.line(
                [(-R * 0.62, -R * 0.5), (-R * 0.3, -R * 0.75), (R * 0.62, R * 0.35), (R * 0.34, R * 0.64)],
                0.7,
                True,
                "#FFFFFF",
                3,
            )
        self.s.add(b.depth + 0.8, art)

    def part_pencilteeth(self, u=-0.2, n=7, colors=("#FF6B57", "#FFC93C", "#6BCB4F", "#FF8DC0")):
        """A wide, friendly, badly sorted mouth."""
        b, R = self.head, self.head.rx
        s = b.spot(0, u, 0.65)
        if not s:
            return
        edge = [
            (x * R * 0.72, y * R)
            for x, y in (
                (-1, 0.22),
                (-0.5, 0.1),
                (0, 0.06),
                (0.5, 0.1),
                (1, 0.22),
                (0.75, -0.3),
                (0, -0.5),
                (-0.75, -0.3),
            )
        ]
        self.s.add(b.depth + 0.8, s.line(edge, 1.1, True, "#5A1B45"))
        for i in range(n):
            x = (i / (n - 1) * 2 - 1) * 0.56
            root = [
                p + q * x * R
                for p, q in zip(b.at(0, u, 1), (math.cos(math.radians(b.turn)), 0, -math.sin(math.radians(b.turn))))
            ]
            root[1] += R * (0.12 + 0.12 * x * x)
            self.prop(
                "stub",
                root,
                (0, -R * (0.42, 0.34, 0.38)[i % 3], 0),
                b.depth + 0.9 + 0.001 * i,
                {"shaft": colors[i % len(colors)]},
            )

    def part_question(self, on="head", u=-0.4, size=0.2, color="trim"):
        """In a teacher's red ink."""
        b = getattr(self, on)
        s = b.spot(0, u, 0.4)
        if not s:
            return
        R = b.rx * size
        hook = ((-0.6, 0.5), (-0.3, 1), (0.35, 0.95), (0.5, 0.4), (0.05, 0), (0, -0.35))
        self.s.add(
            b.depth + 0.8,
            s.line([(x * R, y * R) for x, y in hook], 1.7 / self.s.weight, color=self.color(color))
            + s.flat(oval(R * 0.2, R * 0.2, 0, -R * 0.85), self.color(color)),
        )

    def part_protractor(self, size=1.5, color="trim", hole="light"):
        """A tail fan with degrees."""
        if self.bust:
            return
        b = self.body
        (x, y), R = self.s(b.at(180, 0.1, 0.2)), size * b.rx * self.s.scale
        w = max(0.5, abs(math.cos(math.radians(self.s.yaw))))  # narrower from the side
        round_ = [(w * math.cos(a), math.sin(a)) for a in (math.pi * (i / 12) for i in range(13))]
        fan = lambda r: [(x + p * r, y - q * r) for p, q in round_]
        low = [(x - w * R * 0.9, y + R * 0.14), (x + w * R * 0.9, y + R * 0.14)]
        ticks = "".join("M%.1f %.1fL%.1f %.1f" % (*p, *q) for p, q in list(zip(fan(R * 0.97), fan(R * 0.82)))[1:-1])
        self.s.part(
            b.depth - 140 * self.near,
            fan(R) + low,
            self.color(color),
            corner=6,
            inside=self.s.line(smooth(fan(R * 0.62), False) + "Z", 0.8, self.color(hole)) + self.s.line(ticks, 0.8),
        )
