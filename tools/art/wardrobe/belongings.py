"""What people carry, push or stand on."""
import math

from puppet.lines import SHAPES, chiselled, flat, ink, smooth

from .props import PROPS


class Belongings:
    def part_held(self, item, hand=0, turn=0, size=1, always=False):
        """Something in the hand; on walks only if it is always carried."""
        if len(self.hands) < 2 or not (always or self.pose in ("front", "back")): return
        point, depth, r = self.hands[hand]
        x, y = self.s(point)
        k, t = r * size * self.s.scale, math.radians(turn * self.near)
        art, rim = "", ""
        for pts, color, corner, lined in PROPS[item]:
            put = [(x + (a * math.cos(t) + b * math.sin(t)) * k, y - (b * math.cos(t) - a * math.sin(t)) * k)
                   for a, b in ((a * self.near, b) for a, b in pts)]
            d = chiselled(put, corner) if corner else smooth(put)
            if color == "none":
                art += self.s.line(d, .9)
                continue
            art += self.s.rimmed(d, color, .8) if lined else flat(d, color)
            rim += d
        self.s.add(depth - .1, art, rim)

    def part_clap(self):
        """A film clapper in front."""
        if self.away: return
        x, y = self.s(self.body.at(66, -.42, 1.16))
        k, art, rim = self.body.rx * .13 * self.s.scale, "", ""
        for pts, color, corner, lined in PROPS["clapper"]:
            d = chiselled([(x + a * k, y - b * k) for a, b in pts], corner)
            art, rim = art + (self.s.line(d, .9, color) if lined else flat(d, color)), rim + d
        self.s.add(300, art, rim)

    def part_wares(self):
        """On the tray: a bottle, a ball, something red."""
        if self.away: return
        t = self.lump
        for x, r, h, c in ((-.55, 13, 19, "#1FB6A6"), (.02, 15, 15, "#FFC93C"), (.58, 12, 17, "#FF6B57")):
            o = self.solid((t.c[0] + x * t.rx, t.c[1] + t.ry + h * .8, t.c[2]), r, h, boxy=2.6)
            o.draw(c, depth=self.body.depth + 39, gloss=5)

    def part_steam(self):
        if self.away: return
        x, y = self.s([a + b for a, b in zip(self.lump.c, (0, 40, 0))])
        for k in (-14, 12):
            d = smooth([(x + k, y), (x + k - 6, y - 10), (x + k + 6, y - 22), (x + k, y - 34)], False)
            self.s.add(300, self.s.line(d, .8, color="#CDBFE6"))

    def part_horn(self, color="#FFC93C"):
        """A tuba: coils in front, the bell over one shoulder, and not before the face."""
        b, R, high = self.body, self.head.rx, self.head.c[1] - self.body.c[1]
        near, side = 40 * self.near, -1 if self.pose == "side" else 1
        at = lambda x, y, z: b.beside(x * side * R, y, z * b.rz)
        self.tube([at(.55, -b.ry * .3, 1.2), at(.98, b.ry * .6, .9), at(1.02, high + R * .5, .6)],
                  [R * .2, R * .22, R * .34], color, depth=near * side)
        self.solid(at(1.02, high + R * .72, .6), R * .72, R * .26, R * .6, boxy=2.5, taper=.2).draw(
            self.color(color), depth=near * side + 1)
        o = self.solid(at(0, b.ry * .12, 1.25), R * .7, R * .52, R * .3, turn=b.turn)
        hole = smooth([(px * .5 + self.s(o.c)[0] * .5, py * .5 + self.s(o.c)[1] * .5) for px, py in o.edge()])
        o.draw(self.color(color), depth=near + 2, over=self.s.line(hole, 1, self.color("cloth")), gloss=7)
        self.tube([at(-.3 * side, b.ry * .5, 1.3), self.head.at(0, -.46, 1)], [R * .08, R * .13], color, depth=near + 3)

    def part_pane(self):
        """The wall that is really there."""
        if self.pose != "front": return
        x, y = self.s((-40, self.body.c[1] + 34, 90))
        d = chiselled([(x - 62, y - 120), (x + 74, y - 104), (x + 74, y + 108), (x - 62, y + 122)], 4)
        gleam = "".join(ink(f"M{x - a:.0f} {y - b:.0f}L{x + c:.0f} {y - 84:.0f}", 9, "#FFFFFF")
                        for a, b, c in ((40, 20, 6), (34, -16, 40)))
        self.s.add(400, flat(d, "#BFE9FF", .3) + gleam + self.s.line(d, .8), "")

    def part_books(self, high=66):
        """Stands on a pile of them."""
        for i, (c, w, turn) in enumerate((("#FF6B57", 70, 8), ("#7B5CD6", 60, -10), ("#FFC93C", 66, 4))):
            o = self.solid((0, high * ((i + .5) / 3 - 1), 4), w, high / 6, w * .72, boxy=7, turn=turn)
            o.draw(c, depth=-100 + i, inside=o.band(.35, -.35, "#FFF4DC"))

    def part_chair(self):
        """Carries her own, in case of a meeting."""
        b = self.body
        o = self.solid(b.at(180, .15, 1.5), b.rx * 1.05, b.ry * .62, 8, boxy=5)
        s = o.spot(180 if self.away else 0, 0, .3)
        slots = ("".join(s.line([(x * o.rx * .1 + v * o.rx, y * o.ry * .6) for x, y in SHAPES["box"]], .9, True,
                                "#5A3A2E", 4) for v in (-.5, 0, .5)) if s else "")
        o.draw("#C98B52", depth=b.depth + (30 if self.away else -30), inside=slots)
        for a in (-1, 1):
            x, y, z = o.c
            self.tube([(x + a * o.rx * .8, y - o.ry * .8, z), (x + a * o.rx * .84, y - o.ry * 2.1, z)], [6, 6],
                      "#C98B52", depth=b.depth + (29 if self.away else -31))
