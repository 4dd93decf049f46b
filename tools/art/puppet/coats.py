"""What the skin of a puppet shows."""
import math, random

from .lines import INK, SHAPES, chiselled, flat, mix, oval, smooth, star


class Coats:
    def coat_belly(self, b, color="belly", u=-0.35, w=0.62, h=0.6, az=0):
        s = b.spot(az, u, 0.1)
        return s.flat(oval(b.rx * w, b.ry * h), self.color(color)) if s else ""

    def coat_spots(self, b, at, color="trim", shape=None):
        """at: [degrees from the nose, height, size] each. shape: corners, for stone."""
        art = ""
        for az, u, r in at:
            s = b.spot(az, u, 0.15)
            r *= b.rx
            if s:
                art += s.flat(
                    [(x * r, y * r) for x, y in shape or oval(1, 0.85)], self.color(color), 5 if shape else None
                )
        return art

    def coat_nuts(self, b, at, color="metal", hole="skin"):
        """Steel nuts that stick to a magnet like warts. at: degrees from the nose, height, size each."""
        art = ""
        for az, u, size in at:
            s, r = b.spot(az, u, 0.5), size * b.rx
            if s:
                hexagon = [(r * math.sin(math.tau * i / 6), r * math.cos(math.tau * i / 6)) for i in range(6)]
                art += s.line(hexagon, 1, True, self.color(color), 4)
                art += s.line(oval(r * 0.4, r * 0.4), 0.7, True, self.color(hole))
        return art

    def coat_facets(self, b, planes=(2, 4, 5, 7, 10), color="light", deep=0.68):
        """Chiselled planes along the edge of a stone."""
        e, (x, y) = b.edge(), self.s(b.c)
        inner = [(x + (p - x) * deep, y + (q - y) * deep) for p, q in e]
        n = len(e)
        planes = [(i % n, (i + 1) % n) for i in planes]
        return "".join(flat(chiselled([e[i], e[j], inner[j], inner[i]], 4), self.color(color)) for i, j in planes)

    def coat_nape(self, b, color="trim"):
        """The back of the head."""
        return flat("M-99-99H611V611H-99Z", self.color(color)) if self.away else ""

    def coat_bands(self, b, at=(0.1, -0.3), color="trim", thick=0.14):
        return "".join(b.band(u, u - thick, self.color(color)) for u in at)

    def coat_airmail(self, b, colors=("trim", "dark"), edge=0.13):
        """The striped border of an airmail letter, with flap in front, address and stamp behind."""
        s = b.spot(180 if self.away else 0, 0, 0.1)
        w, h = b.rx, b.ry
        big = lambda *pts: [(x * w, y * h) for x, y in pts]
        art = "".join(
            s.flat(big((x, -1.1), (x + 0.2, 1.1), (x + 0.27, 1.1), (x + 0.07, -1.1)), self.color(colors[i % 2]), 1)
            for i, x in enumerate(v * 0.13 for v in range(-9, 10))
        )
        e, f = 1 - edge, 1 - edge * w / h
        art += s.flat(big((-e, -f), (-e, f), (e, f), (e, -f)), self.color("skin"), 12)
        if not self.away:
            return art + s.line(big((-0.9, 0.95), (-0.4, 0.45), (0, 0.02), (0.4, 0.45), (0.9, 0.95)), 0.9)
        for y, x in ((0.02, 0.1), (-0.25, 0.25), (-0.5, -0.1)):
            art += s.line(big((-0.62, y), (-0.3, y + 0.03), (x, y - 0.02)), 0.9, color=self.color("dark"))
        art += s.line(big((0.3, 0.1), (0.3, 0.65), (0.68, 0.65), (0.68, 0.1)), 0.8, True, self.color("trim"), 2)
        return art + s.flat([(w * 0.49 + x, h * 0.38 + y) for x, y in star(w * 0.12)], self.color("glim"))

    def coat_parcel(self, b, paper="kraft", string="trim"):
        """Wrapped and tied up."""
        art = flat("M-99-99H611V611H-99Z", self.color(paper)) + b.band(-0.02, -0.2, self.color(string))
        for az in (0, 90, 180, 270):
            s = b.spot(az, 0, 0.1)
            if s:
                art += s.flat([(x * b.rx * 0.08, y * b.ry * 1.2) for x, y in SHAPES["box"]], self.color(string), 1)
        return art

    def coat_pot(self, b, top=-0.15, color="pot", rim=0.22):
        """Sits in a flower pot, or wears what is left of one."""
        edge = lambda u: self.s.line(smooth(b.row(u), False), 0.9)
        return (
            flat(smooth(b.row(top - rim), False) + "V611H-99Z", self.color(color))
            + b.band(top, top - rim, mix(self.color(color), "#FFFFFF", 0.3))
            + edge(top)
            + edge(top - rim)
        )

    def coat_slant(self, b, u=0, slope=0.35, color="trim", line=0.9):
        """Below a slanting line the skin has another colour, as with an eraser for ink."""
        view = -(self.s.yaw + b.turn)
        d = smooth([self.s(b.at(view + a, u + slope * a / 100, 1.08)) for a in range(-100, 101, 25)], False)
        return flat(d + "V611H-99Z", self.color(color)) + self.s.line(d, line)

    def coat_swirl(self, b, colors=("trim", "glim"), wide=0.2, turns=0.5):
        """The coloured ribbons inside a marble."""
        (x, y), art = self.s(b.c), ""
        w, h = b.rx * self.s.scale, b.ry * self.s.scale
        for k, color in enumerate(colors):
            start, edges = k * math.tau / len(colors) + math.radians(self.s.yaw * 1.5), ([], [])
            for i in range(12):
                t = i / 11
                a, r, thick = start + t * turns * math.tau, 0.08 + 0.8 * t, wide * math.sin(math.pi * t**0.8) + 0.01
                for edge, f in zip(edges, (r + thick, r - thick)):
                    edge.append((x + math.cos(a) * f * w, y + math.sin(a) * f * h))
            art += flat(smooth(edges[0] + edges[1][::-1]), self.color(color))
        return art

    def coat_globe(self, b, houses=(), flakes=26, snow="#FFFFFF", ground=-0.3):
        """Snow whirls inside a glass ball. houses: [x, width, height, colour] each, in widths of the ball."""
        (x, y), R, rnd = self.s(b.c), b.rx * self.s.scale, random.Random(flakes)
        put = lambda *pts: [(x + p * R, y - q * R) for p, q in pts]
        art = ""
        for u, w, h, color in houses:
            wall, roof = (
                ((u - w, ground - 0.2), (u - w, ground + h), (u + w, ground + h), (u + w, ground - 0.2)),
                ((u - w * 1.4, ground + h), (u, ground + h + w * 1.5), (u + w * 1.4, ground + h)),
            )
            art += self.s.line(chiselled(put(*wall), 3), 0.8, self.color(color)) + self.s.line(
                chiselled(put(*roof), 4), 0.8, snow
            )
            art += flat(
                chiselled(
                    put(
                        (u - w * 0.4, ground + h * 0.3),
                        (u - w * 0.4, ground + h * 0.75),
                        (u + w * 0.4, ground + h * 0.75),
                        (u + w * 0.4, ground + h * 0.3),
                    ),
                    2,
                ),
                "#FFC93C",
            )
        art += flat(
            smooth(
                put(
                    (-1.2, ground + 0.02),
                    (-0.5, ground + 0.1),
                    (0.1, ground - 0.04),
                    (0.7, ground + 0.1),
                    (1.2, ground),
                    (1.2, -1.3),
                    (-1.2, -1.3),
                )
            ),
            snow,
        )
        for _ in range(flakes):
            a, r, k = rnd.uniform(0, math.tau), rnd.uniform(0.1, 0.92), rnd.uniform(0.03, 0.06) * R
            if math.sin(a) * r > ground + 0.1:
                art += flat(smooth(oval(k, k, x + math.cos(a) * r * R, y - math.sin(a) * r * R, 6)), snow)
        return art

    def coat_creases(self, b, tints=("skin", "light", "skin", "dark"), lines=False):
        """Folded paper: every second plane catches the light."""
        e, (x, y) = b.edge(), self.s(b.at(-self.s.yaw * 0.4, 0.15, 0.3))
        art = ""
        for i in range(len(e)):
            d = "M%.1f %.1fL%.1f %.1fL%.1f %.1fZ" % (*e[i - 1], *e[i], x, y)
            art += flat(d, self.color(tints[i % len(tints)])) + (self.s.line(d, 0.35) if lines else "")
        return art

    def coat_spiral(self, b, az=0, u=-0.4, r=0.3, turns=2.5, color="pen"):
        s = b.spot(az, u, 0.3)
        if not s:
            return ""
        steps = [(i / 24, i / 24 * turns * math.tau) for i in range(25)]
        return s.line(
            [(math.cos(a) * t * r * b.rx, math.sin(a) * t * r * b.rx * 0.85) for t, a in steps],
            0.8,
            color=self.color(color),
        )

    def coat_marker(self, b, color="marker", top=0.95, low=-0.25, n=5, w=0.34, reach=0.86):
        """Coloured in with a felt pen, not quite up to the lines."""
        (x, y), R = self.s(b.c), b.rx * self.s.scale
        pts = []
        for i in range(n):
            u = top + (low - top) * i / (n - 1)
            half = reach * max(0.25, 1 - abs(u) ** 2.4) ** 0.5
            pts += [
                (x + R * (a * half + 0.04), y - b.ry * self.s.scale * (u - 0.05 * a))
                for a in ((-1, 1) if i % 2 else (1, -1))
            ]
        return self.s.line(smooth(pts, False), w * R / 6 / self.s.weight, color=self.color(color))

    def coat_mask(self, b, color="dark", w=0.4, h=0.32, slope=0.12, up=-0.04):
        """Dark fur around the eyes."""
        art = ""
        for a in (-1, 1):
            s = b.spot(a * self.face.get("gap", 30) * 1.1, self.face.get("high", 0) + up, 0.3)
            if s:
                R = b.rx
                art += s.flat([(x * w * R, (y * h - x * a * slope) * R) for x, y in oval(1, 1)], self.color(color))
        return art

    def coat_checks(self, b, color="light", rows=(-0.7, -0.35, 0, 0.35, 0.7), every=30, w=1.3):
        """Woven lines around and down."""
        art = "".join(self.s.line(smooth(b.row(u), False), w, color=self.color(color)) for u in rows)
        for a in range(0, 360, every):
            if b.spot(a, 0):
                art += self.s.line(
                    smooth([self.s(b.at(a, u / 5)) for u in range(-5, 6)], False), w, color=self.color(color)
                )
        return art

    def coat_crack(self, b, u=0.05, high=0.42, color="#3C2463"):
        """A broken shell; what looks out is the face."""
        if self.away:
            return ""
        seen = [a for a in range(-70, 71, 20) if abs(a + b.turn + self.s.yaw) < 100]  # the rest is round the corner
        up = [self.s(b.at(a, u + high * (0.62 if (a + 70) % 40 else 1), 1.04)) for a in seen]
        low = [self.s(b.at(a, u - high * (0.6 if (a + 70) % 40 else 1), 1.04)) for a in seen[::-1]]
        return self.s.line(chiselled(up + low, 3), 1, self.color(color))

    def coat_exam(self, b, lines=(0.75, 0.6, -0.55, -0.7), color="#9DB7E8", mark="trim"):
        """Ruled paper with a teacher's question mark behind."""
        art = "".join(self.s.line(smooth(b.row(u), False), 0.6, color=self.color(color)) for u in lines)
        s = b.spot(180, 0.1, 0.4) or b.spot(-125, 0.1, 0.4)
        if s:
            R = b.rx * 0.36
            hook = ((-0.6, 0.5), (-0.3, 1), (0.35, 0.95), (0.5, 0.4), (0.05, 0), (0, -0.35))
            art += s.line([(x * R, y * R) for x, y in hook], 2 / self.s.weight, color=self.color(mark)) + s.flat(
                oval(R * 0.17, R * 0.17, 0, -R * 0.8), self.color(mark)
            )
        return art

    def coat_zip(self, b, low=0, w=0.42, dark="#1B0F29", metal="#C9D6EA"):
        """A zip that doesn't quite close, and somebody in there."""
        s = b.spot(0, 0.1, 0.3)
        if not s:
            return ""
        put = lambda *pts: [(x * b.rx, (y - 0.1) * b.ry) for x, y in pts]
        teeth = lambda pts: s.line(pts, 3.4) + f'<g stroke-dasharray="7 9">{s.line(pts, 2, color=metal)}</g>'
        art = s.line(put((0, low), (0, -1.2)), 0.8)
        art += s.flat(put((-w, 1.1), (-w * 0.8, 0.4), (0, low), (w * 0.8, 0.4), (w, 1.1)), dark)
        art += "".join(teeth(put((a * w, 1.1), (a * w * 0.8, 0.4), (0, low))) for a in (-1, 1))
        for x in (-0.11, 0.11):
            art += s.flat(oval(b.rx * 0.08, b.rx * 0.11, x * b.rx, b.ry * 0.2), "#FFC93C")
            art += s.flat(oval(b.rx * 0.03, b.rx * 0.07, x * b.rx, b.ry * 0.2), INK)
        slider = ((-0.1, 0.08), (0.1, 0.08), (0.06, -0.12), (0.08, -0.34), (-0.08, -0.34), (-0.06, -0.12))
        return art + s.line(put(*((x, low + y) for x, y in slider)), 1, True, "#FFC93C", 3)

    def coat_sawtooth(self, b, u=0.7, color="light", deep=0.16):
        """The pinked edge of a paper bag."""
        view = -(self.s.yaw + b.turn)
        edge = [self.s(b.at(view + a, u - deep * (i % 2), 1.05)) for i, a in enumerate(range(-96, 97, 12))]
        d = chiselled(edge + [(611, -99), (-99, -99)], 1)
        return self.s.line(d, 0.9, self.color(color))
