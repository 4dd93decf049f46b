"""Draws the bosses of raids: puppets like the Kibbos (see puppet/), only larger than the screen likes.

Each file in raid_bosses/ is one of them. In a battle they fill their side of the stage; in the world they tower over
everybody and never walk, so they only breathe.
"""
import json, math, pathlib
from dataclasses import replace

from puppet import WAITING, Puppet, around, icon
from puppet.face import eye
from puppet.lines import INK, SHADE, chiselled, mix, oval, smooth
from sprite import Sprite

FOLDER = pathlib.Path(__file__).parent / "raid_bosses"
GROUND = 450  # where the feet stand on the puppet's paper of 512
FRONT_HIGH, ICON, COLORS = 480, 200, 160
WORLD_HIGH, PPU = 410, 136  # 3 cells
BATTERED = ("Hurt", "Fainted")


class Boss(Puppet):
    """A puppet with bodies that only bosses have."""

    def plan_folded(self, points, planes, wings, head, skull, at):
        """Folded from one sheet. points: by name, right, up and ahead of the ground below it; planes: names of corners
        and a colour, wings: those that an icon has no room for. What has a name in capitals is there on both sides."""
        mirrored = lambda name: name.lower() if name.isupper() else name
        breathing = lambda x, y, z: (x, y + self.hop * 0.5 * (y > 20), z)
        space = {mirrored(name): breathing(-x, y, z) for name, (x, y, z) in points.items()}
        space |= {name: breathing(*p) for name, p in points.items()}
        light, found = (-0.45, 0.75, 0.5), []
        for corners, color in planes + ([] if self.bust else wings):
            for names in {tuple(corners), tuple(mirrored(name) for name in corners)}:
                pts = [space[name] for name in names]
                a, b, c = (self.s.turned(p) for p in pts[:3])
                u, v = ([q - p for p, q in zip(a, end)] for end in (b, c))
                across = (u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0])
                long = sum(k * k for k in across) ** 0.5 or 1
                lit = abs(sum(p * q for p, q in zip(across, light))) / long
                tint = mix(self.color(color), *(("#FFFFFF", lit - 0.6) if lit > 0.6 else (SHADE, (0.6 - lit) * 0.45)))
                d = chiselled([self.s(p) for p in pts], 3)
                found.append((sum(map(self.s.depth, pts)) / len(pts), self.s.line(d, 0.7, tint), d))
        art, rim = zip(*((art, d) for _, art, d in sorted(found)))
        self.s.add(0, "".join(art), "".join(rim))
        self.body = self.solid((0, at[1] * 0.5, 0), 100, 100)
        self.skull(breathing(*at), head, skull)
        self.skin(self.head, with_face=True)

    def plan_hunter(self, w=104, h=116, head=92, feet="trim", claw="metal", form={}, skull={}):
        """On two strong legs, with short arms. It always looks aside: its jaws would vanish from the front."""
        self.look = -44 - self.s.yaw
        b = self.body = self.solid((0, 168 + self.hop * 0.5, -10), w, h, w, turn=self.look * 0.5, **form)
        self.skull((b.c[0] - 34, b.c[1] + h * 0.86 + head * 0.4, 40), head, skull)
        for a in (-1, 1):
            depth = b.depth + (3 if a > 0 else -9)
            self.foot(a, w * 0.62, 22, 44, feet, 1.5, depth)
            thigh = self.solid((a * w * 0.66, 92 + self.hop * 0.3, 4), w * 0.48, w * 0.66)
            thigh.draw(self.color("skin"), depth=depth + 0.5)
            if not self.bust:
                x = a * w * 0.62
                joints = [b.at(a * 58, 0.3, 0.85), b.beside(x, h * 0.16, w * 0.95), b.beside(x, h * 0.3, w * 1.35)]
                self.tube(joints, [w * 0.13, w * 0.12, w * 0.11], "skin", depth=b.depth + 20)
                way = b.beside(0, 0.5, 0.8, (0, 0, 0))
                self.tip_scissors(joints[2], way, w * 0.24, self.color(claw), b.depth + 20.1)
        self.skin(b, "coats2")
        self.skin(self.head, with_face=True, gloss=12)

    def part_shears(self, long=2.1, open=44, tip=16, teeth=4, u=-0.34, color="metal", throat="#8A2350"):
        """Jaws of two blades with a screw; an eye looks out of each handle. tip: how far they point down, open: how far
        apart, in degrees."""
        h, long = self.head, long * (0.7 if self.bust else 1)
        (x, y), R = self.s(h.at(0, u, 0.5)), h.rx * self.s.scale

        def put(turn, pts):
            c, s = R * math.cos(math.radians(turn)), R * math.sin(math.radians(turn))
            return [(x - p * c - q * s, y + p * s - q * c) for p, q in pts]

        web = chiselled(put(tip, [(0, 0), (long * 0.42, 0.4), (long * 0.36, 0), (long * 0.42, -0.4)]), 9)
        self.s.add(h.depth + 1, self.s.line(web, 1, throat))
        cutting = [(long * (0.86 - 0.74 * i / (2 * teeth)), 0.14 * (i % 2)) for i in range(2 * teeth + 1)]
        for way in (1, -1):
            back = [(-0.36, -0.1), (-0.3, 0.34), (long * 0.45, 0.46), (long * 0.76, 0.34), (long * 1.04, -0.04)]
            pts = put(tip - way * open / 2, [(p, q * way) for p, q in back + cutting])
            self.s.part(h.depth + 1.1 - 0.05 * way, pts, self.color(color), corner=5)
        screw = smooth(oval(R * 0.18, R * 0.18, x, y))
        slot = f"M{x - R * .08:.0f} {y + R * .08:.0f}l{R * .16:.0f} {-R * .16:.0f}"
        self.s.add(h.depth + 1.3, self.s.line(screw, 1, self.color("glim")) + self.s.line(slot, 0.8), screw)
        for a in (-1, 1):
            across = [v * a * 0.5 * h.rx for v in self.s.right]
            at = [c + d for c, d in zip(h.at(0, 0.72, 0.5), across)]
            o = self.solid(at, h.rx * 0.56, h.rx * 0.54, turn=-self.s.yaw)
            s, rim = o.spot(0, -0.04), self.color("trim")
            s.side = a
            looks = eye(s, o.rx * 0.7, "fierce", self.face["iris"], mix(rim, INK, 0.12))
            o.draw(rim, depth=h.depth + 1.5 + 0.01 * a, over=looks)


def bosses():
    for file in sorted(FOLDER.glob("*.json")):
        yield file.stem, {"name": file.stem, **json.loads(file.read_text())}


def cropped(puppets, high):
    """Their pictures, cropped alike, so many pixels high; feet at the pivot."""
    x, y, width, height = around(puppets)
    size = round(width * high / height), high
    pivot = round((256 - x) / width, 3), round((y + height - GROUND) / height, 3)
    return [(puppet.svg((x, y, width, height)), size, pivot) for puppet in puppets]


def sprites():
    for name, d in bosses():
        plain = Sprite("creatures", name + "Icon", icon(d, Boss), (ICON, ICON), colors=COLORS)
        yield plain
        yield from (replace(plain, name=plain.name + mood, svg=icon(d, Boss, mood), over=plain) for mood in BATTERED)
        moods = ("",) + BATTERED + WAITING
        fronts = cropped([Boss(d, "front", mood=mood or None) for mood in moods], FRONT_HIGH)
        plain = None
        for mood, (svg, size, _) in zip(moods, fronts):
            front = Sprite("creatures", name + "Front" + mood, svg, size, colors=COLORS, over=plain)
            plain = plain or front
            yield front
        for i, (svg, size, pivot) in enumerate(cropped([Boss(d, "down", frame) for frame in (0, 1, 0, 3)], WORLD_HIGH)):
            yield Sprite("creatures", f"{name}Down_{i + 1}", svg, size, pivot=pivot, ppu=PPU, colors=COLORS)
