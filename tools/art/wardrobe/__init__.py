"""People are puppets too: two legs, a coat, a big head, and whatever was in the dressing-up box."""
import math

from puppet import Puppet

from .belongings import Belongings
from .clothes import Clothes
from .hats import Hats

# Where empty hands are in a mood, from the shoulders.
GESTURES = {"Glad": [[-80, 46, 14], [80, 46, 14]], "Worried": [[-2, 30, 44], [2, 30, 44]],
            "Angry": [[-66, 34, 40], [34, -50, 26]], "Surprised": [[-46, 40, 30], [46, 40, 30]]}


class Person(Hats, Clothes, Belongings, Puppet):
    def plan_person(self, legs=44, w=62, h=62, head=84, neck=.9, thick=18, hand=17, hands=None, carry=False, cover=None,
                    form={}, skull={}, free=False):
        """hands: where portraits have them, from the shoulders; carry: on walks too. cover: hides the head's skin.
        free: the hands hold nothing, and follow the mood."""
        if free: hands = GESTURES.get(self.s.mood, hands)
        if self.pose == "side": self.look = 30                  # a profile would hide the face, and buttons
        b = self.body = self.solid((0, legs + h * .9 + self.hop * .6, 0), w, h, w * .78, turn=self.look, **form)
        self.skull((0, b.c[1] + h * neck + head * .62, 6 * self.near), head, {"boxy": 2.25, **skull})    # over the body
        self.head.pen = min(1, head * self.s.scale / 110)       # small faces are drawn finely
        if self.pose == "back": self.head.turn -= 24                    # over the shoulder, or one would miss the face
        self.hands = []
        for i, a in enumerate((-1, 1)):
            step, x = self.swing * a, w * .5 * a
            self.tube([(x, legs + 10, 0), (x * 1.05, thick * 1.5 + self.lift(step), step * 20)], [thick, thick * .95],
                      "trousers", depth=b.depth - 60 + .1 * self.s.depth((x, 0, 0)))
            self.foot(a, w * .54, 10, thick * 1.15, "shoe2" if i and "shoe2" in self.col else "shoe", 1.5,
                      b.depth - 5 if self.away else None)
            if self.pose == "icon": continue
            self.reach(a, i, b, w, h, thick, hand, hands, carry)
        self.skin(b, "coats2", color="cloth")
        self.skin(self.head, with_face=True, color=cover or "skin")

    def reach(self, a, i, b, w, h, thick, hand, hands, carry):
        """One arm."""
        shoulder = b.at(a * 84, .45, .8)
        far, profile = self.s.depth((a, 0, 0)) < -.2, self.pose == "side"
        reach = (a * w * (.2 if profile else .5), -h * .95, 10 - self.swing * a * 34)   # arms swing against the legs
        if hands and (carry or self.pose == "front"): reach = hands[i]
        elif self.pose == "back": reach = ((0, -6, 74), (0, -52, -34))[i]   # points to where its Kibbo goes
        end = b.beside(*reach, shoulder)
        elbow = [(p + q) / 2 + r for p, q, r in zip(shoulder, end, (a * w * .22, -8, -4))]
        wrist = [p + (q - p) * .7 for p, q in zip(elbow, end)]
        before = reach[2] >= 30 and self.pose != "back"
        depth = b.depth + (-2 if far or (before and self.away) else 2)
        self.tube([shoulder, elbow, wrist], [thick * .8, thick * .8, thick * .95], self.col.get("sleeve", "cloth"),
                  depth=depth)
        depth += .2 + 30 * (before and not self.away and not (far and profile))      # in front of the head, too
        color = next(c for c in ("glove2" if i else "glove", "glove", "skin") if c in self.col)
        self.solid(end, hand, hand).draw(self.color(color), depth=depth)
        self.hands.append((end, depth, hand))

    def part_bit(self, at, size, color="trim", on="head", order=2, form={}, coats=()):
        """A lump at a place given in widths: right, up and ahead of the middle."""
        b = getattr(self, on)
        o = self.solid(b.beside(*(v * b.rx for v in at)), *(v * b.rx for v in size), **form)
        o.draw(self.color(color), depth=b.depth + order, inside="".join(self.call("coat", dict(c, b=o)) for c in coats))
