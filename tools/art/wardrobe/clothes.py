"""What people wear from the neck down."""
from puppet.lines import SHAPES, flat, oval, smooth

from .signs import CUT, SIGNS


class Clothes:
    # -- painted on
    def coat_shirt(self, b, color="shirt", w=.3):
        """It shows in an open coat."""
        s = b.spot(0, 0, .15)
        return (s.line([(x * b.rx * w, y * b.ry * 1.2) for x, y in SHAPES["box"]], 1, True, self.color(color), 4) if s
                else "")

    def coat_buttons(self, b, color="trim", at=(.25, -.2, -.62)):
        s = b.spot(0, 0, .2)
        if not s: return ""
        art = s.line([(b.rx * .12, b.ry), (b.rx * .1, 0), (b.rx * .13, -b.ry * 1.1)], .8)
        return art + "".join(s.line(oval(6, 6, -b.rx * .08, b.ry * u), .7, True, self.color(color)) for u in at)

    def coat_tie(self, b, color="trim", long=.75):
        s = b.spot(0, 0, .2)
        shape = ((-.13, 1), (.13, 1), (.1, .7), (.2, .7 - long), (0, .5 - long), (-.2, .7 - long), (-.1, .7))
        return s.line([(x * b.rx, y * b.ry) for x, y in shape], .9, True, self.color(color), 3) if s else ""

    def coat_apron(self, b, color="apron"):
        s = b.spot(0, 0, .15)
        shape = ((-.3, .5), (-.62, -.2), (-.6, -1.3), (.6, -1.3), (.62, -.2), (.3, .5))
        return s.line([(x * b.rx, y * b.ry) for x, y in shape], 1, True, self.color(color), 8) if s else ""

    def coat_straps(self, b, color="trim", top=None):
        """Braces, or the bib of dungarees when top is a colour."""
        art = ""
        for az in (0, 180):
            s = b.spot(az, 0, .15)
            if not s: continue
            if top: art += s.line([(x * b.rx, y * b.ry)
                                   for x, y in ((-.5, .35), (.5, .35), (.52, -.2), (1.6, -.25), (1.6, -1.4),
                                                (-1.6, -1.4), (-1.6, -.25), (-.52, -.2))],
                                  .9, True, self.color(top), 4)
            for a in (-1, 1):
                art += s.line([(a * b.rx * .4, b.ry * 1.1), (a * b.rx * .42, b.ry * (.35 if top else -1.1))], 2.6) \
                    + s.line([(a * b.rx * .4, b.ry * 1.1), (a * b.rx * .42, b.ry * (.35 if top else -1.1))], 1.3,
                             color=self.color(color))
        return art

    def coat_belt(self, b, u=-.35, thick=.22, color="belt", buckle="#FFC93C"):
        art = (b.band(u, u - thick, self.color(color))
               + "".join(self.s.line(smooth(b.row(v), False), .8) for v in (u, u - thick)))
        s = b.spot(0, u - thick / 2, .3)
        return (art + (s.line([(x * b.rx * .2, y * b.ry * thick * .8) for x, y in SHAPES["box"]], .8, True,
                              self.color(buckle), 3) if s else ""))

    def coat_sash(self, b, color="trim", wide=3.4, way=1):
        """From shoulder to hip, round the back and up again."""
        art = ""
        for az, k in ((0, way), (180, -way)):
            s = b.spot(az, 0, .2)
            if s:
                d = smooth(s([(-k * b.rx * .75, b.ry * 1.1), (0, b.ry * .08), (k * b.rx * 1.02, -b.ry * .6),
                              (k * b.rx * 2.2, -b.ry * 1.25)]), False)
                art += self.s.line(d, wide + 1.6) + self.s.line(d, wide, color=self.color(color))
        return art

    def coat_chain(self, b, color="#FFC93C"):
        """A mayor's chain of office."""
        s, art = b.spot(0, 0, .2), ""
        if not s: return art
        for i in range(-4, 5): art += s.line(oval(b.rx * .09, b.rx * .09, i * b.rx * .17, b.ry * (-.15 + .05 * i * i)),
                                             .7, True, color)
        return art + s.line(oval(b.rx * .2, b.rx * .2, 0, -b.ry * .38), .9, True, color)

    def coat_pleats(self, b, color="trim"):
        """Folds of a paper dress."""
        art = ""
        for az in range(0, 360, 30):
            top, low = self.s(b.at(az, .7)), self.s(b.at(az, -.95, 1.1))
            right = self.s(b.at(az + 13, -.95, 1.1))
            if self.s.depth(b.at(az, 0)) > b.depth - 4:
                art += (flat("M%.0f %.0fL%.0f %.0fL%.0f %.0fZ" % (*top, *low, *right), self.color(color))
                        + self.s.line("M%.0f %.0fL%.0f %.0f" % (*top, *low), .6))
        return art

    def coat_pinstripes(self, b, color="#FFFFFF"):
        art = ""
        for az in range(0, 360, 18):
            if self.s.depth(b.at(az, 0)) > b.depth:
                art += self.s.line(smooth([self.s(b.at(az, u, 1.02)) for u in (.95, .3, -.4, -.98)], False), .4,
                                   color=color)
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
        return s.line([(0, b.ry * 1.3), (side * b.rx * 4, b.ry * 1.3), (side * b.rx * 4, -b.ry * 1.3),
                       (0, -b.ry * 1.3)], .9, True, self.color(color), 1)

    def coat_emblem(self, b, shape="star", size=.34, u=.05, color="#FFC93C", az=0, line=.9):
        s = b.spot(az, u, .2)
        if not s: return ""
        r, corner = b.rx * size, 3 if shape in CUT else None
        pts = [(x * r, y * r) for x, y in SIGNS[shape]]
        if not line: return s.flat(pts, self.color(color), corner)
        return s.line(pts, min(line, r * .045), True, self.color(color), corner)

    # -- worn over it
    def part_cape(self, color="cape", wide=1.16, long=1.02, taper=-.24, u=-.06, lining=None):
        if not self.away: color = lining or color
        self.part_lump((180, u, .5), (wide, long, .5), on="body", color=color, form={"boxy": 3, "taper": taper},
                       order=-4 if self.away else -99)       # behind the feet

    def part_scarf(self, color="scarf", u=None, size=.9, tall=.24, ruffle=0, boxy=2.4, order=2):
        """Below the chin, if u says nothing else."""
        if u is None: u = (self.head.c[1] - self.head.ry - self.body.c[1]) / self.body.ry
        self.part_lump((0, u, 0), (size, tall, size), on="body", color=color, form={"ruffle": ruffle, "boxy": boxy},
                       order=min(order, 6.5) if self.away else order)     # hair falls over it

    def part_rosettes(self):
        """Won them all."""
        b = self.body
        for az, u, c in ((-34, .25, "#FF6B57"), (36, .1, "#1FB6A6"), (128, -.62, "#FF6B57"), (164, -.74, "#FFC93C"),
                         (196, -.62, "#1FB6A6"), (232, -.74, "#FF6B57")):  # below the hair
            s = b.spot(az, u, .4)
            if not s: continue
            r = b.rx * .2
            art = s.line([(-r * .5, 0), (-r * .7, -r * 2), (0, -r * 1.5), (r * .7, -r * 2), (r * .5, 0)], .8, True, c,
                         2)
            art += (s.line([(x * r, y * r) for x, y in SHAPES["wax"]], .8, True, c)
                    + s.flat(oval(r * .5, r * .5), "#FFFFFF"))
            self.s.add(b.depth + (5.5 if self.away else 2.5), art)

    def part_rope(self, color="#D9A366", rows=(.25, -.05, -.35)):
        """Tied up, arms and all."""
        b = self.body
        o = self.solid(b.c, b.rx * 1.3, b.ry * .72, b.rx * 1.1, boxy=3.4)
        art = "".join(self.s.line(smooth(o.row(v), False), 1.6) for u in rows for v in (u, u - .2))
        art += "".join(o.band(u, u - .2, self.color(color)) for u in rows)
        o.draw(self.color("cloth"), depth=b.depth + 5, inside=art)

    def part_satchel(self, color="bag"):
        """A bag at the hip and its strap across the chest. Who points ahead has it on the back."""
        b, points = self.body, self.pose == "back"
        chest = [(-.62, .95), (0, .1), (1.02, -.45), (2.2, -.8)]
        ways = {-90: [(.2, 1.2), (-.5, .4), (-1.1, -.6)]} if points else {0: chest, 180: [(-x, y) for x, y in chest]}
        for az, way in ways.items():
            s = b.spot(az, 0, .2)
            if s:
                d = smooth(s([(x * b.rx, y * b.ry) for x, y in way]), False)
                self.s.add(b.depth + .3,
                           self.s.cut(b.path(), self.s.line(d, 2.6) + self.s.line(d, 1.1, color=self.color(color))))
        o = self.solid(b.at(172 if points else 86, -.55, 1.1), 19, 24, 27, boxy=4)
        o.draw(self.color(color), depth=b.depth + 3 + self.s.depth(o.c) * .5,
               inside=o.band(.35, .1, self.color("trim")))

    def part_backpack(self, color="bag", flap="trim", big=1):
        b = self.body
        o = self.solid(b.at(180, .6 * big - .58, .9 + .2 * big), b.rx * .78 * big, b.ry * .8 * big, b.rx * .42 * big,
                       boxy=3.4, turn=b.turn)
        s = o.spot(180, -.2, .3)
        pocket = (s.line([(x * o.rx * .55, y * o.ry * .34 - o.ry * .2) for x, y in SHAPES["box"]], .9, True,
                         self.color(flap), 6) if s else "")
        o.draw(self.color(color), depth=b.depth + (-12 if not self.away else 4 if big == 1 else 9), inside=pocket)
