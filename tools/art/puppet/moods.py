"""What a mood does to a face: how eyes and mouths change, and what comes on top of them."""
import math

from .lines import oval

# By mood: the eye, its size, the mouth, its width, and how far the brows rise towards the nose.
MOODS = {
    "Glad": ("joy", 1, "laugh", 1.25, None),
    "Worried": ("sad", 1, "wobble", 1.1, -0.32),
    "Angry": ("fierce", 1, "growl", 1.15, 0.34),
    "Surprised": ("tiny", 1.16, "gasp", 1, 0),
    "Hurt": ("pinch", 1, "grit", 1.15, None),
    "Fainted": ("cross", 1, "tongue", 1.1, None),
}
KEPT = {"Glad": ("button", "bean"), "Worried": ("button", "bean"), "Angry": ("button", "bean"),
        "Surprised": ("button", "bean")}  # eyes that can't change: brows and mouth do the talking
SHUT = ("joy", "pinch", "cross", "shut")  # eyes that are only lines
# Without any mood: a puppet that waits shuts its eyes for a moment, or looks about. Nothing else moves.
WAITING = ("Blink", "Aside")


def eye_in(mood, kind):
    """The kind of eye and how much larger it gets."""
    if mood == "Blink" and kind not in ("button", "joy"):
        return "shut", 1
    if not mood or mood in WAITING or kind in KEPT.get(mood, ()):
        return kind, 1
    return MOODS[mood][:2]


def mouth_in(mood, kind):
    """The kind of mouth and how much wider it gets."""
    return MOODS[mood][2:4] if mood in MOODS else (kind, 1)


def brow_in(mood, brow):
    return MOODS[mood][4] if mood in MOODS else brow


def drop(s, r):
    """A bead of sweat."""
    shape = [(0, 1.5), (0.62, 0.1), (0.5, -0.62), (0, -0.9), (-0.5, -0.62), (-0.62, 0.1)]
    return s.line([(x * r, y * r) for x, y in shape], 0.9, True, "#8ED8F0") + s.flat(
        oval(r * 0.16, r * 0.28, -r * 0.2, -r * 0.25), "#FFFFFF"
    )


def plaster(s, r):
    """Two strips, crossed. They help against everything."""
    strip = [(-1.25, -0.36), (-1.25, 0.36), (1.25, 0.36), (1.25, -0.36)]
    art = ""
    for slope in (0.75, -0.75):
        c, d = 1 / (1 + slope**2) ** 0.5, slope / (1 + slope**2) ** 0.5
        art += s.line([((x * c - y * d) * r, (x * d + y * c) * r) for x, y in strip], 0.9, True, "#FFE3C2", 5)
    return art + s.flat([(x * r, y * r) for x, y in ((-0.3, 0), (0, 0.3), (0.3, 0), (0, -0.3))], "#E8B088", 2)


def marks(head, mood, gap, high):
    """What a mood leaves on the skin, beside the eyes."""
    R = head.rx
    if mood == "Worried":
        s = head.spot(gap + 36, high + 0.16, 0.6) or head.spot(-gap - 36, high + 0.16, 0.6)
        return drop(s, R * 0.13) if s else ""
    if mood in ("Hurt", "Fainted"):
        near = math.copysign(gap, -math.sin(math.radians(head.turn + head.stage.yaw)))  # the far eye has no room for it
        s = head.spot(near, high + 0.52, 0.6) or head.spot(-near, high + 0.52, 0.6)
        return plaster(s, R * 0.2) if s else ""
    return ""
