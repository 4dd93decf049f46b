"""What people wear on and around their heads."""
import math

from puppet.face import eye
from puppet.lines import INK, SHAPES, chiselled, flat, ink, oval, smooth
from puppet.stage import hull

from .signs import CUT, SIGNS


class Hats:
    # -- hair
    def coat_hair(self, b, front=.45, side=-.1, color="hair", tufts=True, ear=True):
        """Hair ends higher over the brow than at the sides, and covers the nape, which would look like a mouth."""
        view, pts = -(self.s.yaw + b.turn), []
        for i, a in enumerate(range(-100, 101, 10)):
            az = abs((view + a + 180) % 360 - 180)
            u = (front + (side - front) * min(1, max(0, az - 35) / 45) if az < 80 else
                 side - (side + 1.3) * min(1, (az - 80) / 25))
            u -= .16 * (tufts and i % 4 in (1, 2))
            x, _, z = b.at(view + a, max(u, 0), 1.08)
            pts.append(self.s((x, b.c[1] + b.ry * u, z)))
        d, ears = smooth(pts, False), ""
        for s in (b.spot(a * 84, -.1, .8) for a in (-1, 1)):            # only a profile shows one
            if s and ear:
                r = b.rx * .17
                ears += s.line(oval(r * .8, r), .9, True, self.color("skin")) + s.line(
                    [(r * .3, r * .4), (-r * .2, r * .3), (r * .1, -r * .3)], .7)
        self.hair, self.parting = d + "V-99H-99Z", self.s.line(d, .9) + ears
        return flat(self.hair, self.color(color)) + self.parting

    def part_locks(self, long=.45, wide=1.1, high=.95, color="hair", ruffle=0):
        """Long hair behind the face."""
        h, behind = self.head, self.pose == "up"
        self.part_lump((180, -long, .16), (wide, high, .98), color=color, form={"boxy": 2.9, "ruffle": ruffle},
                       order=-.7 if behind else .2 if self.away else -9)
        edges = (self.lump.path(), h.path())                # between them, all hair is one
        inner, outer = edges if behind else edges[::-1]
        seam = self.s.cut(outer, self.s.cut(self.hair, self.s.line(inner, 6, color=self.color(color))))
        self.s.add(h.depth + (.71 if behind else .01), seam + ("" if behind else self.s.cut(inner, self.parting)))

    def part_pigtails(self, long=.9, out=.5, u=.1, thick=.22, color="hair", band="trim", up=-1, only=0):
        """One on each side, tied up, or on one side only."""
        h, R = self.head, self.head.rx
        for a in (only,) if only else (-1, 1):
            x, y, z = h.at(a * 100, u, .95)
            end = (x + a * R * out, y + up * R * long, z - 6 + 5 * self.swing)
            middle = (x + a * R * out * .95, y + up * R * long * .4, z)
            depth = h.depth + (-1 if self.s.depth((a, 0, 0)) < .2 else 1) * (1 if not self.away else -1)
            self.tube([(x, y, z), middle, end], [R * thick, R * thick * 1.15, R * thick * .5], color, depth=depth)
            self.solid((x + a * R * .1, y, z), R * .15, R * .15).draw(self.color(band), depth=depth + .1)

    def coat_net(self, b, color="#FFFFFF"):
        """A hairnet."""
        art = "".join(self.s.line(smooth(b.row(u), False), .6, color=color) for u in (.62, .74, .86, .95))
        for az in range(0, 360, 20):
            pts = [self.s(b.at(az, u, 1.03)) for u in (.58, .75, .9, .99)]
            if self.s.depth(b.at(az, .7)) > b.depth: art += self.s.line(smooth(pts, False), .6, color=color)
        return art

    # -- on top
    def part_hat(self, wide=1.25, tall=.55, r=.72, u=.62, color="trim", band=None, taper=.12, brim=.12, tilt=0,
                 form={}):
        """A crown on a brim."""
        self.part_lump((0, u + tall * .85, 0), (r, tall, r), color=color, form={"boxy": 4, "taper": taper, **form},
                       coats=[{"is": "bands", "at": [.2 * r / tall - .1], "thick": .42, "color": band}] if band else ())
        if brim: self.part_lump((0, u, 0), (wide, brim, wide), color=color, form={"boxy": 2.6}, order=1.1)

    def part_cone(self, r=.62, tall=1.3, u=.72, color="trim", lean=.15, brim=0, stripes=None, bobble=None):
        """A pointed hat."""
        h, R = self.head, self.head.rx
        x, y, z = h.at(0, u, 0)
        tip = (x + lean * R, y + tall * R, z - lean * R)

        def across(v):
            """The line around its front at a part of its height."""
            px, py = self.s((x + lean * R * v * v, y + tall * R * v, z - lean * R * v * v))
            half = (r * (1 - v) + .05) * R * self.s.scale
            angles = [i * math.pi / 6 for i in range(7)]
            return [(px - half * math.cos(a), py + half * .24 * math.sin(a)) for a in angles]

        left, right = zip(*((row[0], row[-1]) for row in (across(v / 6) for v in range(1, 7))))
        art = "".join(flat(smooth(across(v) + across(v + .15)[::-1]), self.color(stripes))
                      for v in ((.2, .5) if stripes else ()))
        self.s.part(h.depth + 1, across(0) + [*right, *left[::-1]], self.color(color), corner=5, inside=art)
        if brim: self.part_lump((0, u, 0), (brim, .13, brim), color=color, form={"boxy": 2.6}, order=1.1)
        if bobble: self.solid(tip, R * .2, R * .2).draw(self.color(bobble), depth=h.depth + 1.2)

    def part_fold(self, pts, creases=(), color="paper", u=.55, corner=5, shade=True):
        """Something folded on the head. pts: [x, y, z] in widths of the head; creases: pairs of their numbers."""
        h, R = self.head, self.head.rx
        middle = h.at(0, u, 0)
        space = [h.beside(*(v * R for v in p), middle) for p in pts]
        flatly = [self.s(p) for p in space]
        lines = "".join(self.s.line("M%.0f %.0fL%.0f %.0f" % (*flatly[i], *flatly[j]), .8) for i, j in creases
                        if self.s.depth(space[i]) + self.s.depth(space[j]) > 2 * h.depth - 4)
        front = sum(self.s.depth(p) for p in space) / len(space) > h.depth - R * .3
        self.s.part(h.depth + (1.5 if front else -1.5), hull(flatly), self.color(color), corner=corner, inside=lines,
                    shade=shade)

    def part_crown(self, r=.72, tall=.5, u=.6, color="#FFC93C", teeth=4, jewel="trim"):
        h, R = self.head, self.head.rx
        x, y, z = h.at(0, u, 0)
        across, near = self.s.right, (-self.s.right[2], 0, self.s.right[0])
        spot = lambda a, up: self.s([c + r * R * (math.sin(a) * p + math.cos(a) * q)
                                     for c, p, q in zip((x, y + up * R, z), across, near)])
        n = teeth * 2
        top = [spot(math.asin(i * 2 / n - 1), tall * (1 if i % 2 else .5)) for i in range(n + 1)]
        foot = [spot((.5 - i / 6) * math.pi, 0) for i in range(7)]
        beads = "".join(self.s.line(smooth(oval(6, 6, *spot((i / n - .5) * math.pi, .22))), .7, self.color(jewel))
                        for i in range(1, n, 2))
        self.s.part(h.depth + 1.5, top + foot, self.color(color), corner=5, inside=beads)

    def part_bubble(self, size=1.26, color="#BFE9FF"):
        """A glass bowl around the head."""
        h = self.head
        o = self.solid((h.c[0], h.c[1] + h.ry * .06, h.c[2]), h.rx * size, h.ry * size)
        d, (x, y), r = o.path(), self.s(o.c), o.rx * self.s.scale
        shine = ink(smooth([(x - r * .72, y - r * .2), (x - r * .54, y - r * .54), (x - r * .2, y - r * .72)], False),
                    r * .1, "#FFFFFF")
        self.s.add(h.depth - 30, self.s.line(d, 1, color), d)
        self.s.add(h.depth + 40, flat(d, color, .1) + self.s.line(d) + shine)

    def part_protractor(self, r=1.0, u=.5, color="#FFC93C"):
        """Half a disc with degrees, upright on the head."""
        h, R = self.head, self.head.rx
        x, y, z = h.at(0, u, 0)
        t = math.radians(h.turn)
        put = lambda a, k: self.s((x + math.sin(a) * k * r * R * math.cos(t), y + math.cos(a) * k * r * R,
                                   z - math.sin(a) * k * r * R * math.sin(t)))
        ticks = "".join(self.s.line("M%.0f %.0fL%.0f %.0f" % (*put(a, .97), *put(a, .8)), .8)
                        for a in (i * math.pi / 10 - math.pi / 2 for i in range(1, 10)))
        self.s.part(h.depth + 1.5, [put(i * math.pi / 12 - math.pi / 2, 1) for i in range(13)], self.color(color),
                    corner=6, inside=ticks)

    def part_tag(self, az=100, u=.62, out=1.6):
        """The price is still on it."""
        x, y = self.s(self.head.at(az, u, out))
        d = chiselled([(x + p, y + q) for p, q in ((-14, 20), (0, 8), (14, 20), (14, 56), (-14, 56))], 3)
        art = self.s.line(f"M{x:.0f} {y:.0f}v12", .6) + self.s.line(d, .9, self.color("#FFC93C"))
        self.s.add(self.head.depth + 4, art + self.s.line(f"M{x - 6:.0f} {y + 32:.0f}h12m-12 11h8", .7), d)

    # -- around the face
    def coat_hood(self, b, u=-.1, w=.74, h=.68, color="skin", fringe=True):
        """The face that looks out of a hood, with a fringe."""
        s = b.spot(0, u, .3)
        if not s: return ""
        W, H = b.rx * w, b.ry * h
        edge = smooth(s(oval(W, H)))
        tufts = ((-1.1, .1), (-.72, .62), (-.5, .3), (-.2, .66), (.12, .28), (.38, .7), (.8, .45), (1.1, 1), (1, 1.4),
                 (-1, 1.4))
        hair = s.line([(x * W, y * H) for x, y in tufts], .9, True, self.color("hair"), 6) if fringe else ""
        blush = ("".join(s.flat(oval(W * .19, H * .13, a * W * .72, -H * .36), "#FF8A6B") for a in (-1, 1)) if fringe
                 else "")
        return self.s.cut(edge, flat(edge, self.color(color)) + hair + blush) + self.s.line(edge)

    def part_bumps(self, size=.34, az=40, u=.9, color="cloth", look="joy", iris="#1FB6A6", droop=0):
        """Eyes on top of a hood: a frog's, mostly. droop: how far one of them hangs."""
        for a in (-1, 1):
            o = self.solid(self.head.at(a * (az + 60 * droop * (a > 0)), u - droop * (a > 0), 1.02),
                           *[self.head.rx * size] * 2, turn=self.head.turn)
            s = o.spot(0, 0, .4)
            o.draw(self.color(color), depth=self.head.depth + (1 if u < .6 else .6) + a * .01 * self.s.depth((1, 0, 0)),
                   over=eye(s, o.rx * .62, look, iris, self.color(color)) if s else "", gloss=0)

    def coat_slot(self, b):
        """A cardboard box over the head: a hole to look out of, and tape."""
        s = b.spot(0, -.02, .3)
        art = b.band(.96, .74, "#C08A4C")
        if not s: return art
        hole = s([(x * b.rx * .74, y * b.ry * .36) for x, y in SHAPES["box"]])
        return art + self.s.line(chiselled(hole, 8), 1, self.color("skin"))

    def coat_letterbox(self, b):
        """A flap for a mouth, and a heart on a plate."""
        s = b.spot(0, 0, .2)
        if not s: return ""
        R = b.rx
        art = s.line([(x * R * .62, y * R * .2 + R * .02) for x, y in SHAPES["box"]], 1, True, "#8A2350", 6)
        art += s.line([(x * R * .4, y * R * .13 - R * .02) for x, y in SHAPES["box"]], .8, True, "#FFFFFF", 3)
        return (art + s.line([(x * R * .42, y * R * .28 - R * .62) for x, y in SHAPES["box"]], .9, True, "#FFF4DC", 4)
                + s.flat([(x * R * .14, y * R * .14 - R * .62) for x, y in SHAPES["heart"]], "#FF6B57"))

    # -- on the face
    def part_glasses(self, r=.3, color=INK, lens="none", shape="oval"):
        R, (gap, high) = self.head.rx, (self.face[k] for k in ("gap", "high"))
        spots = [self.head.spot(a * gap, high, .5) for a in (-1, 1)]
        rim, corner = [(x * R * r, y * R * r) for x, y in SIGNS[shape]], 4 if shape in CUT else None
        art = "".join(s.line(rim, 1.1 if color == INK else 1.9, True, lens, corner)
                      + s.line(rim, 1.1, True, "none", corner, color) for s in spots if s)
        if all(spots):
            ends = *spots[0]([(R * r, 0)])[0], *spots[1]([(-R * r, 0)])[0]
            art += self.s.line("M%.0f %.0fL%.0f %.0f" % ends, 1.1, color=color)
        self.s.add(self.head.depth + .4, art)

    def part_patch(self, side=1, color=INK, gap=22, u=-.06):
        """Over one eye; its string goes round the head."""
        s, R = self.head.spot(side * gap, u, .4), self.head.rx
        round_ = [a - self.s.yaw - self.head.turn for a in range(-90, 91, 30)]
        strap = self.s.line(smooth([self.s(self.head.at(a, u + .3 - .36 * side * math.sin(math.radians(a))))
                                    for a in round_], False), 1)
        self.s.add(self.head.depth + .4, self.s.cut(self.head.path(), strap)
                   + (s.line(oval(R * .27, R * .29), 1, True, color) if s else ""))

    def part_monocle(self, side=-1, color="#FFC93C", gap=22, u=-.08):
        s, R = self.head.spot(side * gap, u, .4), self.head.rx
        if s: self.s.add(self.head.depth + .4, s.line(oval(R * .33, R * .33), 1.9, True)
                         + s.line(oval(R * .33, R * .33), 1, True, color=color)
                         + s.line([(side * R * .3, -R * .2), (side * R * .38, -R * .8)], .7))

    def part_binoculars(self, u=-.08):
        h, R = self.head, self.head.rx
        for a in (-1, 1):
            x, y, z = h.at(a * 20, u, .8)
            t = math.radians(h.turn)
            end = (x + math.sin(t) * R * .6, y, z + math.cos(t) * R * .6)
            depth = h.depth + (2 if not self.away else -2) + a * .01 * self.s.depth((1, 0, 0))
            self.tube([(x, y, z), end], [R * .24, R * .32], "#4A3A68", depth=depth)
            o = self.solid(end, R * .33, R * .33, R * .1, turn=h.turn)
            o.draw("#4A3A68", depth=depth + .5)
            s = o.spot(0, 0, .3)
            if s: self.s.add(depth + .6, s.line(oval(R * .22, R * .22), 1, True, "#BFE9FF")
                             + s.flat(oval(R * .07, R * .05, -R * .08, R * .08), "#FFFFFF"))

    def part_frame(self, w=1.22, h=1.12, thick=.24, color="#FFC93C", u=-.06):
        """An empty picture frame, held in front of the face."""
        s = self.head.spot(0, u, .55)
        if not s or self.pose != "front": return
        R = self.head.rx
        edge = lambda k, way: chiselled(s([(x * R * (w + k), y * R * (h + k)) for x, y in SHAPES["box"][::way]]), 4)
        d = edge(thick, 1) + edge(0, -1)
        self.s.add(90, self.s.line(d, 1, self.color(color)), d)

    def part_mustache(self, w=.42, h=.16, u=-.3, color="hair"):
        self.part_sticker([["mustache", 0, 0, w, h, color, .6]], u=u)

    def part_pegs(self):
        """A moustache of two clothes pegs."""
        self.part_sticker([["box", a * .3, -.02, .24, .08, "#D9A366", .9] for a in (-1, 1)]
                          + [["oval", a * .3, -.02, .05, .05, "#D5E6EE", .6] for a in (-1, 1)], u=-.34, lift=1)

    def part_beard(self, w=.66, h=.5, u=-.82, color="hair", ruffle=9, coats=()):
        if self.pose == "up": return
        self.part_lump((0, u, 1), (w, h, .3), color=color, form={"ruffle": ruffle, "taper": .2},
                       order=.3 * self.near, coats=coats)

    def part_toast(self, u=-.5):
        self.part_sticker([["box", .14, -.04, .2, .17, "#D9A366", .9], ["box", .14, -.04, .11, .09, "#FFF4DC", 0]], u=u,
                          lift=2)
