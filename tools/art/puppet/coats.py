"""What the skin of a puppet shows."""
import math

from .lines import SHAPES, chiselled, flat, mix, oval, smooth, star


class Coats:
    def coat_belly(self, b, color="belly", u=-.35, w=.62, h=.6, az=0):
        s = b.spot(az, u, .1)
        return s.flat(oval(b.rx * w, b.ry * h), self.color(color)) if s else ""

    def coat_spots(self, b, at, color="trim", shape=None):
        """at: [degrees from the nose, height, size] each. shape: corners, for stone."""
        art = ""
        for az, u, r in at:
            s = b.spot(az, u, .15)
            r *= b.rx
            if s: art += s.flat([(x * r, y * r) for x, y in shape or oval(1, .85)], self.color(color), 5 if shape else None)
        return art

    def coat_facets(self, b, planes=(2, 4, 5, 7, 10), color="light", deep=.68):
        """Chiselled planes along the edge of a stone."""
        e, (x, y) = b.edge(), self.s(b.c)
        inner = [(x + (p - x) * deep, y + (q - y) * deep) for p, q in e]
        n = len(e)
        planes = [(i % n, (i + 1) % n) for i in planes]
        return "".join(flat(chiselled([e[i], e[j], inner[j], inner[i]], 4), self.color(color)) for i, j in planes)

    def coat_nape(self, b, color="trim"):
        """The back of the head."""
        return flat("M-99-99H611V611H-99Z", self.color(color)) if self.away else ""

    def coat_bands(self, b, at=(.1, -.3), color="trim", thick=.14):
        return "".join(b.band(u, u - thick, self.color(color)) for u in at)

    def coat_airmail(self, b, colors=("trim", "dark"), edge=.13):
        """The striped border of an airmail letter, with flap in front, address and stamp behind."""
        s = b.spot(180 if self.away else 0, 0, .1)
        w, h = b.rx, b.ry
        big = lambda *pts: [(x * w, y * h) for x, y in pts]
        art = "".join(s.flat(big((x, -1.1), (x + .2, 1.1), (x + .27, 1.1), (x + .07, -1.1)), self.color(colors[i % 2]), 1)
                      for i, x in enumerate(v * .13 for v in range(-9, 10)))
        e, f = 1 - edge, 1 - edge * w / h
        art += s.flat(big((-e, -f), (-e, f), (e, f), (e, -f)), self.color("skin"), 12)
        if not self.away: return art + s.line(big((-.9, .95), (-.4, .45), (0, .02), (.4, .45), (.9, .95)), .9)
        for y, x in ((.02, .1), (-.25, .25), (-.5, -.1)):
            art += s.line(big((-.62, y), (-.3, y + .03), (x, y - .02)), .9, color=self.color("dark"))
        art += s.line(big((.3, .1), (.3, .65), (.68, .65), (.68, .1)), .8, True, self.color("trim"), 2)
        return art + s.flat([(w * .49 + x, h * .38 + y) for x, y in star(w * .12)], self.color("glim"))

    def coat_parcel(self, b, paper="kraft", string="trim"):
        """Wrapped and tied up."""
        art = flat("M-99-99H611V611H-99Z", self.color(paper)) + b.band(-.02, -.2, self.color(string))
        for az in (0, 90, 180, 270):
            s = b.spot(az, 0, .1)
            if s: art += s.flat([(x * b.rx * .08, y * b.ry * 1.2) for x, y in SHAPES["box"]], self.color(string), 1)
        return art

    def coat_pot(self, b, top=-.15, color="pot", rim=.22):
        """Sits in a flower pot, or wears what is left of one."""
        edge = lambda u: self.s.line(smooth(b.row(u), False), .9)
        return (flat(smooth(b.row(top - rim), False) + "V611H-99Z", self.color(color))
                + b.band(top, top - rim, mix(self.color(color), "#FFFFFF", .3)) + edge(top) + edge(top - rim))
