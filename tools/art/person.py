"""People are puppets too: two legs, a coat, a big head, and whatever was in the dressing-up box."""
import math

from props import PROPS
from puppet import Puppet
from puppet.face import eye
from puppet.lines import SHAPES, chiselled, flat, mix, oval, smooth

# Flat signs for chests and hats, within -1 to 1.
SIGNS = {**SHAPES,
         "one": [(-.5, .55), (.05, 1), (.35, 1), (.35, -1), (-.15, -1), (-.15, .4), (-.4, .2)],
         "cross": [(-.3, 1), (.3, 1), (.3, .3), (1, .3), (1, -.3), (.3, -.3), (.3, -1), (-.3, -1), (-.3, -.3), (-1, -.3), (-1, .3), (-.3, .3)],
         "bolt": [(.3, 1), (-.6, -.15), (-.05, -.15), (-.3, -1), (.6, .2), (.05, .2)],
         "leaf": [(0, 1), (.6, .3), (.4, -.5), (0, -1), (-.4, -.5), (-.6, .3)],
         "tick": [(-1, 0), (-.7, .3), (-.3, -.2), (.75, .9), (1, .6), (-.3, -.9)],
         "zed": [(-.8, 1), (.8, 1), (.8, .6), (-.2, -.55), (.8, -.55), (.8, -1), (-.8, -1), (-.8, -.6), (.2, .55), (-.8, .55)]}
CUT = {"star", "box", "one", "cross", "bolt", "tick", "zed"}


class Person(Puppet):
    def plan_person(self, legs=44, w=62, h=62, head=84, neck=.9, thick=18, hand=17, hands=None, carry=False, cover=None,
                    lift=0, form={}, skull={}):
        """hands: where they are in portraits, measured from the shoulders; carry: always there. cover: what colour hides the head's skin."""
        legs += lift
        b = self.body = self.solid((0, legs + h * .9 + self.hop * .6, 0), w, h, w * .78, **form)
        self.skull((0, b.c[1] + h * neck + head * .62, 6), head, {"boxy": 2.25, **skull})
        self.hands = []
        for i, a in enumerate((-1, 1)):
            step, x = self.swing * a, w * .5 * a
            self.tube([(x, legs + 10, 0), (x * 1.05, thick * 1.5 + 10 * max(0, step), step * 20)], [thick, thick * .95], "trousers",
                      depth=b.depth - 60 + .1 * self.s.depth((x, 0, 0)))
            self.foot(a, w * .54, 10, thick * 1.15, "shoe2" if i and "shoe2" in self.col else "shoe", 1.5)
            if self.pose == "icon": continue
            self.reach(a, i, b, w, h, thick, hand, hands, carry)
        self.skin(b, "coats2", color="cloth")
        self.skin(self.head, with_face=True, color=cover or "skin")

    def reach(self, a, i, b, w, h, thick, hand, hands, carry):
        """One arm."""
        shoulder = b.at(a * 84, .45, .8)
        step = self.swing * a
        reach = (a * w * .5, -h * .95, 10 - step * 34)                            # arms swing against the legs
        if hands and (carry or self.pose in ("front", "back")): reach = hands[i]
        end = [p + q for p, q in zip(shoulder, reach)]
        elbow = [(p + q) / 2 + r for p, q, r in zip(shoulder, end, (a * w * .22, -8, -4))]
        wrist = [p + (q - p) * .7 for p, q in zip(elbow, end)]
        far, before = self.s.depth((a, 0, 0)) < -.2, reach[2] >= 30
        front = b.depth - (2 if far or (before and self.away) else -2)
        self.tube([shoulder, elbow, wrist], [thick * .8, thick * .8, thick * .95], self.col.get("sleeve", "cloth"), melt=None if far or "sleeve" in self.col else b,
                  depth=front)
        depth = front + .2 + (30 * self.near if before else 0)
        self.solid(end, hand, hand).draw(self.color(next(c for c in ("glove2" if i else "glove", "glove", "skin") if c in self.col)), depth=depth)
        self.hands.append((end, depth, hand))

    # -- hair
    def coat_hair(self, b, front=.45, side=-.1, back=-.6, color="hair", tufts=True):
        """Hair falls lower from the brow to the nape; tufts make its edge."""
        view, pts = -(self.s.yaw + b.turn), []
        for i, a in enumerate(range(-100, 101, 10)):
            az = abs((view + a + 180) % 360 - 180)
            u = front + (side - front) * min(1, max(0, az - 35) / 45) if az < 80 else side + (back - side) * (az - 80) / 100
            pts.append(self.s(b.at(view + a, u - .16 * (tufts and i % 4 in (1, 2)), 1.08)))
        d = smooth(pts, False)
        return flat(d + "V-99H-99Z", self.color(color)) + self.s.line(d, .9)

    def part_locks(self, long=.45, wide=1.1, high=.95, color="hair", ruffle=0):
        """Long hair behind the face."""
        self.part_lump((180, -long, .16), (wide, high, .98), color=color, form={"boxy": 2.9, "ruffle": ruffle}, order=-9)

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

    # -- on the head
    def coat_hood(self, b, u=-.1, w=.74, h=.68, color="skin", fringe=True):
        """The face that looks out of a hood, with a fringe."""
        s = b.spot(0, u, .3)
        if not s: return ""
        W, H = b.rx * w, b.ry * h
        edge = smooth(s(oval(W, H)))
        tufts = ((-1.1, .1), (-.72, .62), (-.5, .3), (-.2, .66), (.12, .28), (.38, .7), (.8, .45), (1.1, 1), (1, 1.4), (-1, 1.4))
        hair = s.line([(x * W, y * H) for x, y in tufts], .9, True, self.color("hair"), 6) if fringe else ""
        blush = "".join(s.flat(oval(W * .19, H * .13, a * W * .72, -H * .36), "#FF8A6B") for a in (-1, 1)) if fringe else ""
        return self.s.cut(edge, flat(edge, self.color(color)) + hair + blush) + self.s.line(edge)

    def coat_mask(self, b, u=0, thick=.5, color="trim"):
        """Tied around the eyes."""
        return b.band(u + thick / 2, u - thick / 2, self.color(color)) + "".join(
            self.s.line(smooth(b.row(v), False), .8) for v in (u + thick / 2, u - thick / 2))

    def part_bumps(self, size=.34, az=40, u=.9, color="cloth", look="joy", iris="#1FB6A6", droop=0):
        """Eyes on top of a hood: a frog's, mostly. droop: how far one of them hangs."""
        for a in (-1, 1):
            o = self.solid(self.head.at(a * (az + 60 * droop * (a > 0)), u - droop * (a > 0), 1.02), *[self.head.rx * size] * 2)
            s = o.spot(0, 0, .4)
            o.draw(self.color(color), depth=self.head.depth + (1 if u < .6 else .6) + a * .01 * self.s.depth((1, 0, 0)),
                   over=eye(s, o.rx * .62, look, iris, self.color(color)) if s else "", gloss=0)

    def part_hat(self, wide=1.25, tall=.55, r=.72, u=.62, color="trim", band=None, taper=.12, brim=.12, tilt=0, form={}):
        """A crown on a brim."""
        self.part_lump((0, u + tall * .85, 0), (r, tall, r), color=color, form={"boxy": 4, "taper": taper, **form},
                       coats=[{"is": "bands", "at": [-.35], "thick": .42, "color": band}] if band else ())
        if brim: self.part_lump((0, u, 0), (wide, brim, wide), color=color, form={"boxy": 2.6}, order=1.1)

    def part_cone(self, r=.62, tall=1.3, u=.72, color="trim", lean=.15, brim=0, stripes=None, bobble=None):
        """A pointed hat."""
        h, R = self.head, self.head.rx
        x, y, z = h.at(0, u, 0)
        tip = (x + lean * R, y + tall * R, z - lean * R)
        joints = [(x, y, z), (x + lean * R * .3, y + tall * R * .5, z), tip]
        art = ""
        for v in (.28, .62) if stripes else ():
            a, b = (self.s([p + (q - p) * k for p, q in zip(joints[0], tip)]) for k in (v - .07, v + .07))
            art += f'<path d="M{a[0] - R * 2:.0f} {a[1] - 6:.0f}L{a[0] + R * 2:.0f} {a[1] + 6:.0f}" stroke="{self.color(stripes)}" stroke-width="{abs(a[1] - b[1]):.0f}"/>'
        self.tube(joints, [r * R, r * R * .58, R * .07], color, depth=h.depth + 1, inside=art)
        if brim: self.part_lump((0, u, 0), (brim, .13, brim), color=color, form={"boxy": 2.6}, order=1.1)
        if bobble: self.solid(tip, R * .2, R * .2).draw(self.color(bobble), depth=h.depth + 1.2)

    def part_fold(self, pts, creases=(), color="paper", u=.55, corner=5, shade=True):
        """Something folded or boxy on the head. pts: [x, y, z] in widths of the head; creases: pairs of their numbers."""
        h, R = self.head, self.head.rx
        x, y, z = h.at(0, u, 0)
        turn = math.radians(h.turn)
        space = [(x + (a * math.cos(turn) + c * math.sin(turn)) * R, y + b * R, z + (c * math.cos(turn) - a * math.sin(turn)) * R) for a, b, c in pts]
        flatly = [self.s(p) for p in space]
        lines = "".join(self.s.line("M%.0f %.0fL%.0f %.0f" % (*flatly[i], *flatly[j]), .8) for i, j in creases
                        if self.s.depth(space[i]) + self.s.depth(space[j]) > 2 * self.s.depth((x, y, z)) - 4)
        self.s.part(h.depth + 1.5, hull(flatly), self.color(color), corner=corner, inside=lines, shade=shade)

    def part_crown(self, r=.72, tall=.5, u=.6, color="#FFC93C", teeth=4, jewel="trim"):
        h, R = self.head, self.head.rx
        x, y, z = h.at(0, u, 0)
        across, near = self.s.right, (-self.s.right[2], 0, self.s.right[0])
        spot = lambda a, up: self.s([c + r * R * (math.sin(a) * p + math.cos(a) * q) for c, p, q in zip((x, y + up * R, z), across, near)])
        n = teeth * 2
        top = [spot((i / n - .5) * math.pi, tall * (1 if i % 2 else .5)) for i in range(n + 1)]
        foot = [spot((.5 - i / 6) * math.pi, 0) for i in range(7)]
        beads = "".join(self.s.line(smooth(oval(6, 6, *spot((i / n - .5) * math.pi, .22))), .7, self.color(jewel)) for i in range(1, n, 2))
        self.s.part(h.depth + 1.5, top + foot, self.color(color), corner=5, inside=beads)

    def part_glasses(self, r=.3, gap=22, high=-.06, color="#2B1B3D", lens=None, shape="oval"):
        R = self.head.rx
        spots = [self.head.spot(a * gap, high, .5) for a in (-1, 1)]
        rim, corner = [(x * R * r, y * R * r) for x, y in SIGNS[shape]], 4 if shape in CUT else None
        art = "".join(s.line(rim, 1.9, True, lens or "none", corner) + s.line(rim, 1.1, True, corner=corner, color=color) for s in spots if s)
        if all(spots): art += self.s.line("M%.0f %.0fL%.0f %.0f" % (*spots[0]([(R * r, 0)])[0], *spots[1]([(-R * r, 0)])[0]), 1.1, color=color)
        self.s.add(self.head.depth + .4, art)

    def part_patch(self, side=1, color="#2B1B3D", gap=22, u=-.06):
        """Over one eye; its string goes round the head."""
        s, R = self.head.spot(side * gap, u, .4), self.head.rx
        strap = self.s.line(smooth([self.s(self.head.at(a - self.s.yaw - self.head.turn, u + .3 - (.004 * side * (a - self.s.yaw)), 1.0)) for a in range(-90, 91, 30)], False), 1)
        self.s.add(self.head.depth + .4, self.s.cut(self.head.path(), strap) + (s.line(oval(R * .27, R * .29), 1, True, color) if s else ""))

    def part_monocle(self, side=-1, color="#FFC93C", gap=22, u=-.08):
        s, R = self.head.spot(side * gap, u, .4), self.head.rx
        if s: self.s.add(self.head.depth + .4, s.line(oval(R * .33, R * .33), 1.9) + s.line(oval(R * .33, R * .33), 1, color=color) + s.line([(R * .3, -R * .2), (R * .42, -R * .7)], .7))

    def part_bubble(self, size=1.26, color="#BFE9FF"):
        """A glass bowl around the head."""
        h = self.head
        o = self.solid((h.c[0], h.c[1] + h.ry * .06, h.c[2]), h.rx * size, h.ry * size)
        d, (x, y), r = o.path(), self.s(o.c), o.rx * self.s.scale
        shine = f'<path d="M{x - r * .72:.0f} {y - r * .2:.0f}A{r * .76:.0f} {r * .76:.0f} 0 0 1 {x - r * .2:.0f} {y - r * .72:.0f}" fill="none" stroke="#fff" stroke-width="{r * .1:.0f}" opacity=".9"/>'
        self.s.add(h.depth - 30, self.s.line(d, 1, color), d)
        self.s.add(h.depth + 40, flat(d, color, .22) + self.s.line(d) + shine)

    def part_frame(self, w=1.22, h=1.12, thick=.24, color="#FFC93C", u=-.06):
        """An empty picture frame, held in front of the face."""
        s = self.head.spot(0, u, .55)
        if not s or self.away: return
        R = self.head.rx
        box = lambda k: chiselled(s([(x * R * (w + k), y * R * (h + k)) for x, y in SHAPES["box"]]), 4)
        edge = box(thick) + box(0)
        self.s.add(90, f'<path d="{edge}" fill="{self.color(color)}" fill-rule="evenodd" stroke="#2B1B3D" stroke-width="{6 * self.s.weight:.1f}"/>', "")

    def part_horn(self, color="#FFC93C"):
        """A tuba: coils in front, the bell over one shoulder."""
        b, h, R = self.body, self.head, self.head.rx
        near = 40 if not self.away else -40
        x, y, z = b.c
        self.tube([(x + R * .55, y - b.ry * .3, z + b.rz * 1.2), (x + R * .98, y + b.ry * .6, z + b.rz * .9), (x + R * 1.02, h.c[1] + R * .5, z + b.rz * .6)], [R * .2, R * .22, R * .34], color, depth=near)
        self.solid((x + R * 1.02, h.c[1] + R * .72, z + b.rz * .6), R * .72, R * .26, R * .6, boxy=2.5, taper=.2).draw(self.color(color), depth=near + 1)
        o = self.solid((x, y + b.ry * .12, z + b.rz * 1.25), R * .7, R * .52, R * .3)
        hole = smooth([(px * .5 + self.s(o.c)[0] * .5, py * .5 + self.s(o.c)[1] * .5) for px, py in o.edge()])
        o.draw(self.color(color), depth=near + 2, over=self.s.line(hole, 1, self.color("cloth")), gloss=7)
        self.tube([(x - R * .3, y + b.ry * .5, z + b.rz * 1.3), (x - R * .2, h.c[1] - R * .52, h.c[2] + R * .95)], [R * .08, R * .13], color, depth=near + 3)

    def part_toast(self, u=-.5):
        self.part_sticker([["box", .14, -.04, .2, .17, "#D9A366", .9], ["box", .14, -.04, .11, .09, "#FFF4DC", 0]], u=u, lift=2)

    def part_mustache(self, w=.42, h=.16, u=-.3, color="hair"):
        self.part_sticker([["mustache", 0, 0, w, h, color, .6]], u=u)

    def part_beard(self, w=.66, h=.5, u=-.82, color="hair", ruffle=9):
        self.part_lump((0, u, 1), (w, h, .3), color=color, form={"ruffle": ruffle, "taper": .2}, order=.3)

    def part_tag(self, az=100, u=.62):
        """The price is still on it."""
        x, y = self.s(self.head.at(az, u, 1.6))
        d = chiselled([(x + p, y + q) for p, q in ((-14, 20), (0, 8), (14, 20), (14, 56), (-14, 56))], 3)
        art = self.s.line(f"M{x:.0f} {y:.0f}v12", .6) + self.s.line(d, .9, self.color("#FFC93C"))
        self.s.add(self.head.depth + 4, art + self.s.line(f"M{x - 6:.0f} {y + 32:.0f}h12m-12 11h8", .7), d)

    def part_pegs(self):
        """A moustache of two clothes pegs."""
        self.part_sticker([["box", a * .3, -.02, .24, .08, "#D9A366", .9] for a in (-1, 1)] + [["oval", a * .3, -.02, .05, .05, "#D5E6EE", .6] for a in (-1, 1)], u=-.34, lift=1)

    def part_binoculars(self, u=-.08):
        h, R = self.head, self.head.rx
        for a in (-1, 1):
            x, y, z = h.at(a * 20 - h.turn * 0, u, .8)
            t = math.radians(h.turn)
            end = (x + math.sin(t) * R * .6, y, z + math.cos(t) * R * .6)
            depth = h.depth + (2 if not self.away else -2) + a * .01 * self.s.depth((1, 0, 0))
            self.tube([(x, y, z), end], [R * .24, R * .32], "#4A3A68", depth=depth)
            o = self.solid(end, R * .33, R * .33, R * .1, turn=h.turn)
            o.draw("#4A3A68", depth=depth + .5)
            s = o.spot(0, 0, .3)
            if s: self.s.add(depth + .6, s.line(oval(R * .22, R * .22), 1, True, "#BFE9FF") + s.flat(oval(R * .07, R * .05, -R * .08, R * .08), "#FFFFFF"))

    def part_clap(self):
        """A film clapper in front."""
        if self.away: return
        x, y = self.s(self.body.at(30, -.5, 1.1))
        k, art, rim = self.body.rx * .13 * self.s.scale, "", ""
        for pts, color, corner, lined in PROPS["clapper"]:
            d = chiselled([(x + a * k, y - b * k) for a, b in pts], corner)
            art, rim = art + (self.s.line(d, .9, color) if lined else flat(d, color)), rim + d
        self.s.add(300, art, rim)

    def coat_net(self, b, color="#FFFFFF"):
        """A hairnet."""
        art = "".join(self.s.line(smooth(b.row(u), False), .6, color=color) for u in (.62, .74, .86, .95))
        for az in range(0, 360, 20):
            pts = [self.s(b.at(az, u, 1.03)) for u in (.58, .75, .9, .99)]
            if self.s.depth(b.at(az, .7)) > b.depth: art += self.s.line(smooth(pts, False), .6, color=color)
        return art

    def coat_slot(self, b):
        """A cardboard box over the head: a hole to look out of, and tape."""
        s = b.spot(0, -.02, .3)
        art = b.band(.96, .74, "#C08A4C")
        if not s: return art
        hole = s([(x * b.rx * .74, y * b.ry * .36) for x, y in SHAPES["box"]])
        return art + self.s.line(chiselled(hole, 8), 1, self.color("skin"))

    def coat_letterbox(self, b):
        """A flap for a mouth, a horn painted below, rivets."""
        s = b.spot(0, 0, .2)
        if not s: return ""
        R = b.rx
        art = s.line([(x * R * .62, y * R * .2 + R * .02) for x, y in SHAPES["box"]], 1, True, "#8A2350", 6)
        art += s.line([(x * R * .4, y * R * .13 - R * .02) for x, y in SHAPES["box"]], .8, True, "#FFFFFF", 3)
        return art + s.line([(x * R * .42, y * R * .28 - R * .62) for x, y in SHAPES["box"]], .9, True, "#FFF4DC", 4) + s.flat([(x * R * .14, y * R * .14 - R * .62) for x, y in SHAPES["heart"]], "#FF6B57")

    # -- on the body
    def coat_pleats(self, b, color="trim"):
        """Folds of a paper dress."""
        art = ""
        for az in range(0, 360, 30):
            top, low = self.s(b.at(az, .7)), self.s(b.at(az, -.95, 1.1))
            right = self.s(b.at(az + 13, -.95, 1.1))
            if self.s.depth(b.at(az, 0)) > b.depth - 4:
                art += flat("M%.0f %.0fL%.0f %.0fL%.0f %.0fZ" % (*top, *low, *right), self.color(color)) + self.s.line("M%.0f %.0fL%.0f %.0f" % (*top, *low), .6)
        return art

    def coat_pinstripes(self, b, color="#FFFFFF"):
        art = ""
        for az in range(0, 360, 18):
            if self.s.depth(b.at(az, 0)) > b.depth:
                art += self.s.line(smooth([self.s(b.at(az, u, 1.02)) for u in (.95, .3, -.4, -.98)], False), .4, color=color)
        return art

    def coat_sides(self, b, color="trim"):
        """The stripes of a tracksuit."""
        art = ""
        for az in (90, 270):
            s = b.spot(az, 0, .2)
            if s: art += s.line([(0, b.ry * 1.2), (0, -b.ry * 1.2)], 3, color=self.color(color))
        return art + b.band(-.78, -1, self.color(color))

    def coat_half(self, b, color="trim"):
        """One half of another suit."""
        s = b.spot(180 if self.away else 0, 0, .1)
        side = -1 if self.away else 1
        return s.line([(0, b.ry * 1.3), (side * b.rx * 4, b.ry * 1.3), (side * b.rx * 4, -b.ry * 1.3), (0, -b.ry * 1.3)], .9, True, self.color(color), 1)

    def coat_chain(self, b, color="#FFC93C"):
        """A mayor's chain of office."""
        s, art = b.spot(0, 0, .2), ""
        if not s: return art
        for i in range(-4, 5): art += s.line(oval(b.rx * .09, b.rx * .09, i * b.rx * .17, b.ry * (-.15 + .05 * i * i)), .7, True, color)
        return art + s.line(oval(b.rx * .2, b.rx * .2, 0, -b.ry * .38), .9, True, color)

    def part_rosettes(self):
        """Won them all."""
        b = self.body
        for az, u, c in ((-34, .25, "#FF6B57"), (36, .1, "#1FB6A6"), (150, .3, "#FF6B57"), (200, .1, "#FFC93C"), (170, -.4, "#1FB6A6"), (215, -.5, "#FF6B57")):
            s = b.spot(az, u, .4)
            if not s: continue
            r = b.rx * .2
            art = s.line([(-r * .5, 0), (-r * .7, -r * 2), (0, -r * 1.5), (r * .7, -r * 2), (r * .5, 0)], .8, True, c, 2)
            art += s.line([(x * r, y * r) for x, y in SHAPES["wax"]], .8, True, c) + s.flat(oval(r * .5, r * .5), "#FFFFFF")
            self.s.add(b.depth + (14 if self.away else 2.5), art)

    def part_books(self):
        """Stands on a pile of them."""
        lift = self.d["plan"]["lift"]
        for i, (c, w, turn) in enumerate((("#FF6B57", 66, 8), ("#7B5CD6", 58, -10), ("#FFC93C", 62, 4))):
            o = self.solid((0, lift * (i + .5) / 3, 4), w, lift / 6, w * .72, boxy=7, turn=turn)
            o.draw(c, depth=-100 + i, inside=o.band(.35, -.35, "#FFF4DC"))

    def part_chair(self):
        """Carries her own, in case of a meeting."""
        b = self.body
        o = self.solid(b.at(180, .15, 1.5), b.rx * 1.05, b.ry * .62, 8, boxy=5)
        s = o.spot(180 if self.away else 0, 0, .3)
        slots = "".join(s.line([(x * o.rx * .1 + v * o.rx, y * o.ry * .6) for x, y in SHAPES["box"]], .9, True, "#5A3A2E", 4) for v in (-.5, 0, .5)) if s else ""
        o.draw("#C98B52", depth=b.depth + (30 if self.away else -30), inside=slots)
        for a in (-1, 1):
            x, y, z = o.c
            self.tube([(x + a * o.rx * .8, y - o.ry * .8, z), (x + a * o.rx * .84, y - o.ry * 2.1, z)], [6, 6], "#C98B52", depth=b.depth + (29 if self.away else -31))

    def part_pane(self):
        """The wall that is really there."""
        if self.away: return
        x, y = self.s((-40, self.body.c[1] + 34, 90))
        d = chiselled([(x - 62, y - 120), (x + 74, y - 104), (x + 74, y + 108), (x - 62, y + 122)], 4)
        gleam = f'<path d="M{x - 40:.0f} {y - 20:.0f}L{x + 6:.0f} {y - 84:.0f}M{x - 34:.0f} {y + 16:.0f}L{x + 40:.0f} {y - 84:.0f}" stroke="#fff" stroke-width="9" opacity=".8"/>'
        self.s.add(400, flat(d, "#BFE9FF", .3) + gleam + self.s.line(d, .8), "")

    def coat_shirt(self, b, color="shirt", w=.3):
        """It shows in an open coat."""
        s = b.spot(0, 0, .15)
        return s.line([(x * b.rx * w, y * b.ry * 1.2) for x, y in SHAPES["box"]], 1, True, self.color(color), 4) if s else ""

    def coat_buttons(self, b, color="trim", at=(.25, -.2, -.62)):
        s = b.spot(0, 0, .2)
        if not s: return ""
        art = s.line([(b.rx * .12, b.ry), (b.rx * .1, 0), (b.rx * .13, -b.ry * 1.1)], .8)
        return art + "".join(s.line(oval(6, 6, -b.rx * .08, b.ry * u), .7, True, self.color(color)) for u in at)

    def coat_apron(self, b, color="apron"):
        s = b.spot(0, 0, .15)
        shape = ((-.3, .5), (-.62, -.2), (-.6, -1.3), (.6, -1.3), (.62, -.2), (.3, .5))
        return s.line([(x * b.rx, y * b.ry) for x, y in shape], 1, True, self.color(color), 8) if s else ""

    def coat_tie(self, b, color="trim", long=.75):
        s = b.spot(0, 0, .2)
        shape = ((-.13, 1), (.13, 1), (.1, .7), (.2, .7 - long), (0, .5 - long), (-.2, .7 - long), (-.1, .7))
        return s.line([(x * b.rx, y * b.ry) for x, y in shape], .9, True, self.color(color), 3) if s else ""

    def coat_sash(self, b, color="trim", wide=3.4, way=1):
        """From shoulder to hip, round the back and up again."""
        art = ""
        for az, k in ((0, way), (180, -way)):
            s = b.spot(az, 0, .2)
            if s:
                d = smooth(s([(-k * b.rx * .75, b.ry * 1.1), (0, b.ry * .08), (k * b.rx * 1.02, -b.ry * .6)]), False)
                art += self.s.line(d, wide + 1.6) + self.s.line(d, wide, color=self.color(color))
        return art

    def coat_belt(self, b, u=-.35, thick=.22, color="belt", buckle="#FFC93C"):
        art = b.band(u, u - thick, self.color(color)) + "".join(self.s.line(smooth(b.row(v), False), .8) for v in (u, u - thick))
        s = b.spot(0, u - thick / 2, .3)
        return art + (s.line([(x * b.rx * .2, y * b.ry * thick * .8) for x, y in SHAPES["box"]], .8, True, self.color(buckle), 3) if s else "")

    def coat_straps(self, b, color="trim", top=None):
        """Braces, or the bib of dungarees when top is a colour."""
        art = ""
        for az in (0, 180):
            s = b.spot(az, 0, .15)
            if not s: continue
            if top: art += s.line([(x * b.rx, y * b.ry) for x, y in ((-.5, .35), (.5, .35), (.52, -.2), (1.6, -.25), (1.6, -1.4), (-1.6, -1.4), (-1.6, -.25), (-.52, -.2))],
                                  .9, True, self.color(top), 4)
            for a in (-1, 1):
                art += s.line([(a * b.rx * .4, b.ry * 1.1), (a * b.rx * .42, b.ry * (.35 if top else -1.1))], 2.6) \
                    + s.line([(a * b.rx * .4, b.ry * 1.1), (a * b.rx * .42, b.ry * (.35 if top else -1.1))], 1.3, color=self.color(color))
        return art

    def coat_emblem(self, b, shape="star", size=.34, u=.05, color="#FFC93C", az=0, line=.9):
        s = b.spot(az, u, .2)
        if not s: return ""
        pts, corner = [(x * b.rx * size, y * b.rx * size) for x, y in SIGNS[shape]], 3 if shape in CUT else None
        return s.line(pts, line, True, self.color(color), corner) if line else s.flat(pts, self.color(color), corner)

    def part_rope(self, color="#D9A366", rows=(.25, -.05, -.35)):
        """Tied up, arms and all."""
        b = self.body
        o = self.solid(b.c, b.rx * 1.3, b.ry * .72, b.rx * 1.1, boxy=3.4)
        art = "".join(o.band(u, u - .2, self.color(color)) + self.s.line(smooth(o.row(u), False), .8) + self.s.line(smooth(o.row(u - .2), False), .8) for u in rows)
        o.draw(self.color("cloth"), depth=b.depth + 5 * 1, inside=art)

    def part_cape(self, color="cape", wide=1.16, long=1.22, taper=-.24, u=-.25, lining=None):
        self.part_lump((180, u, .5), (wide, long, .5), on="body", color=color, form={"boxy": 3, "taper": taper}, order=-12)

    def part_scarf(self, color="scarf", u=.72, size=.8, tall=.24, ruffle=0, boxy=2.4, order=3):
        self.part_lump((0, u, 0), (size, tall, size), on="body", color=color, form={"ruffle": ruffle, "boxy": boxy}, order=order)

    def part_satchel(self, color="bag"):
        """A bag at the hip and its strap across the chest."""
        b = self.body
        for az, k in ((0, 1), (180, -1)):
            s = b.spot(az, 0, .2)
            if s:
                d = smooth(s([(-k * b.rx * .62, b.ry * .95), (0, b.ry * .1), (k * b.rx * 1.02, -b.ry * .45)]), False)
                self.s.add(b.depth + .3, self.s.cut(b.path(), self.s.line(d, 2.6) + self.s.line(d, 1.1, color=self.color(color))))
        o = self.solid(b.at(86, -.55, 1.1), 19, 24, 27, boxy=4)
        o.draw(self.color(color), depth=b.depth + 3 + self.s.depth(o.c) * .5, inside=o.band(.35, .1, self.color("trim")))

    def part_backpack(self, color="bag", flap="trim", big=1):
        b = self.body
        o = self.solid(b.at(180, .6 * big - .58, .9 + .2 * big), b.rx * .78 * big, b.ry * .8 * big, b.rx * .42 * big, boxy=3.4)
        s = o.spot(180, -.2, .3)
        pocket = s.line([(x * o.rx * .55, y * o.ry * .34 - o.ry * .2) for x, y in SHAPES["box"]], .9, True, self.color(flap), 6) if s else ""
        o.draw(self.color(color), depth=b.depth + (4 if self.away else -12), inside=pocket)

    def part_held(self, item, hand=0, turn=0, size=1, always=False):
        """Something in the hand; on walks only if it is always carried."""
        if len(self.hands) < 2 or not (always or self.pose in ("front", "back")): return
        point, depth, r = self.hands[hand]
        x, y = self.s(point)
        k, t = r * size * self.s.scale, math.radians(turn * (-1 if self.away else 1))
        art, rim = "", ""
        for pts, color, corner, lined in PROPS[item]:
            put = [(x + (a * math.cos(t) + b * math.sin(t)) * k, y - (b * math.cos(t) - a * math.sin(t)) * k) for a, b in pts]
            d = chiselled(put, corner) if corner else smooth(put)
            art += self.s.line(d, .9, color) if lined else flat(d, color)
            if color != "none": rim += d
        self.s.add(depth - .1, art, rim)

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


def hull(points):
    """The convex outline of points."""
    points, sides = sorted(set(points)), []
    for order in (points, points[::-1]):
        side = []
        for p in order:
            while len(side) > 1 and ((side[-1][0] - side[-2][0]) * (p[1] - side[-2][1])
                                     <= (side[-1][1] - side[-2][1]) * (p[0] - side[-2][0])): side.pop()
            side.append(p)
        sides += side[:-1]
    return sides
