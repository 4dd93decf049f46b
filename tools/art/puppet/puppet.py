"""The puppet itself: reads a description and builds it on a stage."""
import math, re

from .coats import Coats
from .face import face
from .growing import Growing
from .lines import INK, INNER, OUTER, oval, smooth
from .plans import Plans
from .stage import Solid, Stage, card
from .tubes import discs, tube
from .wearing import Wearing

# Which way a pose is turned: front and side look to the left, back to the right, over the shoulder.
YAW = {"front": -28, "flipped": 28, "icon": -18, "back": 146, "down": 0, "up": 180, "side": -66}
LOOK = {"front": 9, "flipped": -9, "side": 14, "back": -56}  # the head turns a little towards us
WALK = ("down", "up", "side")


class Puppet(Plans, Coats, Growing, Wearing):
    """One figure in one pose; frame 0 stands, 1 and 3 are steps."""

    def __init__(self, d, pose="front", frame=0, weight=None, mood=None):
        self.d, self.pose, self.col, self.face = d, pose, d["colors"], d["face"]
        small = pose in WALK
        self.s = Stage(
            d.get("behind", YAW[pose]) if pose == "back" else YAW[pose],
            d.get("size", 1),
            len(d["name"]),
            weight or (1.45 if small else 1),
            d.get("pen", INK),
            d.get("margin", 0),
            mood,
        )
        self.swing = (0, 1, 0, -1)[frame % 4]  # the leg that is in front
        self.hop = 12 * abs(self.swing)
        self.look = LOOK.get(pose, 0) + (YAW[pose] - self.s.yaw)  # a back turned further hides no face
        self.look += {"front": -1, "icon": -0.3, "flipped": 1}.get(pose, 0) * d.get("gaze", 0)
        self.away = math.cos(math.radians(self.s.yaw)) < 0
        self.near = -1 if self.away else 1  # which way the nose lies
        self.s.lean = (
            0.05 * self.swing if small else {"flipped": 0.04, "back": 0}.get(pose, -0.04)
        )  # waddles; leans into the fight
        self.bust = pose == "icon" and not d.get("whole")  # most icons show head and shoulders
        self.hands = {}  # where arms end, by side
        self.call("plan", dict(d["plan"]))
        for p in d.get("parts", []):
            if pose == "icon" and p["is"] in (
                ("wings", "tail", "seeds", "held", "loose", "cape") if self.bust else ("loose",)
            ):
                continue  # only what fits into a small picture
            self.call("part", dict(p))

    def call(self, kind, options):
        return getattr(self, kind + "_" + options.pop("is"))(**options)

    def svg(self, box=None):
        """The picture; box: the part of the 512 x 512 paper to show."""
        if self.pose != "icon":
            return self.s.svg(box or (0, 0, 512, 512))
        box = x, y, a, _ = self.frame()
        if not self.bust:
            return self.s.svg(box)
        soft = lambda v: a / 2 + a * 0.495 * math.copysign(abs(v) ** 0.55, v)
        return self.s.svg(box, smooth([(x + soft(p), y + soft(q)) for p, q in oval(1, 1, n=24)]))

    def frame(self):
        """The square that an icon shows."""
        if not self.bust:
            left, top, right, bottom = self.s.bounds()
            a = max(right - left, bottom - top) + 6
            return (left + right - a) / 2, (top + bottom - a) / 2, a, a
        h, f = self.head, self.face.get("high", 0)
        (x, y), R = self.s(h.at(0, f)), h.rx * self.s.scale
        x = self.s(h.c)[0]
        top, half, air = y - 1.25 * R, 1.25 * R * self.d.get("room", 1), 14 * self.s.weight
        left, right, high = x - half, x + half, []
        for _, _, d in self.s.parts:
            p = [float(v) for v in re.findall(r"-?[\d.]+", d)]
            if p and abs(sum(p[::2]) / len(p[::2]) - x) < 1.3 * R:
                top = min(top, min(p[1::2]))
            if p and max(p[1::2]) < y + 1.1 * R and max(abs(v - x) for v in p[::2]) < 1.9 * R:  # ears and plaits
                left, right = min(left, min(p[::2]) - air), max(right, max(p[::2]) + air)
                high += zip(p[::2], p[1::2])
        top = max(top, y - 3 * R) - air
        low = y + R * self.d.get("bust", 0.95 if h is self.body else 1.35)
        a, middle = max(low - top, right - left), (left + right) / 2
        rim = OUTER * self.s.weight
        bent = lambda v, w: math.hypot((abs(v - middle) + rim) ** 1.8, max(0, low - a / 2 - w + rim) ** 1.8)
        while any(bent(*p) > (a * 0.495) ** 1.8 for p in high if p[1] > top):  # a round corner would cut it slantwise
            a *= 1.02
        return middle - a / 2, low - a, a, a

    def color(self, name):
        return self.col.get(name, name)

    def solid(self, *args, **kw):
        return Solid(self.s, *args, **kw)

    def tube(self, joints, radii, color, **kw):
        tube(self.s, joints, radii, self.color(color), **kw)

    def join(self, b, joints, radii):
        """Lets the tube that was drawn last grow out of a solid, with no line between them."""
        (x, y, r), line = discs(self.s, joints, radii)[0], INNER * self.s.weight
        root = smooth(oval(r + 1.4 * line, r + 1.4 * line, x, y))
        depth, art, rim = self.s.parts.pop()
        self.s.add(depth, self.s.without(root, b.path(line / 2), art), rim)

    def card(self, root, side, up, shape, color, **kw):
        card(self.s, root, side, up, shape, self.color(color), **kw)

    def skin(self, o, coats="coats", with_face=False, color="skin", **kw):
        """Draws a solid with its coats, and the face if it has one."""
        if o is self.body:
            self.hide = color
        seen = not self.away or any(part["is"] in ("beak", "stapler") for part in self.d.get("parts", []))
        if with_face and seen and abs(math.sin(math.radians(o.turn + self.s.yaw))) > 0.75:
            more = 20 if self.away else 12  # a profile's eye keeps off the beak
            self.face = {**self.face, "gap": self.face.get("gap", 30) + more}
        art = "".join(self.call("coat", dict(c, b=o)) for c in self.d.get(coats, []))
        o.draw(self.color(color), inside=art, over=face(o, self.face, self.color("skin")) if with_face else "", **kw)


def around(figures):
    """The box that holds all of them, with a little air: x, y, width and height."""
    left, top, right, low = zip(*(figure.s.bounds() for figure in figures))
    x, y = min(left) - 2, min(top) - 2
    return x, y, max(right) + 2 - x, max(low) + 2 - y


def icon(d, plan=Puppet, mood=None):
    """Small pictures need heavier lines, measured by how far we zoom in."""
    zoom = plan(d, "icon").frame()[2] / 512
    return plan(d, "icon", weight=(1.4 if d.get("whole") else 1.7) * zoom, mood=mood).svg()
