"""The interface kit under UI/Kit: plates without text, one pixel to a canvas unit, cut into nine to be stretched.

A button's face is LIP higher than its middle, and sinks by LIP when pressed; texts and icons stand on the face.
"""
from base import *
from sprite import Sprite

LINE, LIP = 8, 12
MUTED = "#5A4F47"
BAR = "#4A3760"                      # the empty part of a bar
COLOURS = {"Cream": CREAM, "White": WHITE, "Teal": TEAL, "Coral": CORAL, "Sun": SUN, "Violet": VIOLET, "Leaf": LEAF,
           "Sky": SKY, "Steel": STEEL, "Grey": GREY, "Wood": WOOD, "Night": NIGHT, "Pink": PINK, "Lilac": LILAC}
KINDS = {"Normal": TEAL, "Primary": SUN, "Danger": CORAL, "Quiet": CREAM, "Online": VIOLET, "Buff": LEAF,
         "White": WHITE}
STRIPES = {"Peach": ("#F4B48A", "#F7BE97"), "Mint": ("#A5DCCB", "#B2E3D4"), "Lilac": ("#BBA7EE", "#C5B3F2"),
           "Sky": ("#9BD3EC", "#A9DBF0"), "Lemon": ("#F7D788", "#F9DF9C"), "Rose": ("#F5A9B8", "#F8B7C4"),
           "Lime": ("#B0DD92", "#BCE4A1"), "Night": ("#2F1E46", "#372450")}


def picture(name, content, width, height, border=0, sharp=1, **more):
    """A kit sprite of this size in canvas units; `sharp` is its number of pixels to a unit."""
    sides = border if isinstance(border, tuple) else (border,) * 4
    return Sprite("resources", "UI/" + name, document(content, width, height), (width * sharp, height * sharp),
                  border=tuple(side * sharp for side in sides), ppu=100 * sharp, **more)


def plate(x, y, w, h, fill=CREAM, r=44, lip=LIP, line=LINE, shade=None, gleam=True):
    """The base of everything: ink outline, one darker lip below, one small highlight at the upper left."""
    half, shade = line / 2, shade or SHADE[fill]
    out = flat(box(x + half, y + half, w - line, h - line, r), shade if lip else fill, line)
    if lip:
        out += flat(box(x + line, y + line, w - 2 * line, h - 2 * line - lip, r - half), fill)
    if gleam:
        k, left, top = r * .62, x + line + 9, y + line + 9
        out += stroke(f"M{n(left)} {n(top+k+1)}C{n(left)} {n(top+k-15)} {n(left+k-17)} {n(top)} {n(left+k+1)} {n(top)}",
                      7, WHITE)
    return out


def plates():
    """Panels (also speech boxes and popups), list cells, and the smaller plates that carry one line of text."""
    for name, fill in COLOURS.items():
        yield picture("Kit/Panel" + name, plate(0, 0, 176, 176, fill), 176, 176, 72)
        yield picture("Kit/Cell" + name, plate(0, 0, 176, 136, fill, 38, 10, gleam=False), 176, 136, 60)
        yield picture("Kit/Notification" + name, plate(0, 0, 144, 104, fill, 30, 10), 144, 104, 48)
        yield picture("Kit/NamePlate" + name, plate(0, 0, 144, 84, fill, 28, 8, gleam=False), 144, 84, (48, 40, 48, 40))
        yield picture("Kit/Tag" + name, flat(box(3, 3, 66, 40, 16), fill, 6), 72, 46, (24, 22, 24, 22))
        yield picture("Kit/Pill" + name, flat(box(0, 0, 80, 56, 24), fill), 80, 56, (34, 27, 34, 27))
        yield picture("Kit/Inset" + name, inset(120, 120, fill), 120, 120, 44)
    rim = flat(box(0, 0, 176, 136, 44), WHITE) + plate(7, 7, 162, 122, SUN, 36, 10, gleam=False)
    yield picture("Kit/CellSelected", rim, 176, 136, 60)
    yield picture("Kit/CellDisabled", plate(0, 0, 176, 136, GREY, 38, 10, gleam=False), 176, 136, 60)
    hollow = flat(box(4, 4, 168, 128, 38), INK, more=' opacity=".13"')   # nothing there, nothing to tap
    yield picture("Kit/CellEmpty", hollow, 176, 136, 60)
    shelf = flat("M30 30H62V66L30 50ZM138 30H170V50L138 66Z", SHADE[WOOD], 7)
    yield picture("Kit/Shelf", shelf + solid("M4 4H196V36H4Z", WOOD, LINE, by=(0, -12)), 200, 72, (76, 0, 76, 0))
    yield picture("Kit/Counter", flat(box(3, 3, 58, 50, 26), CORAL, 6), 64, 56, (30, 27, 30, 27))
    yield picture("Kit/Frame", flat(box(3, 3, 106, 106, 28), "none", 6), 112, 112, 44)
    yield picture("Kit/Mask", flat(box(3, 3, 106, 106, 28), WHITE, 6, WHITE), 112, 112, 44)
    yield picture("Kit/Focus", stroke(box(7, 7, 162, 162, 48), 14, WHITE), 176, 176, 72)
    yield picture("Kit/FocusCell", stroke(box(7, 7, 162, 122, 36), 14, WHITE), 176, 136, 60)
    dashes = ' stroke-dasharray="16 15"'
    slot = box(5, 5, 126, 126, 32)
    yield picture("Kit/SlotEmpty", flat(slot, SHADE[CREAM]) + stroke(slot, 5, "#C9A972", dashes), 136, 136)


def inset(w, h, fill):
    """A hollow in a panel: thinner line, the darker shade above instead of below."""
    face = "#F7E6C4" if fill == CREAM else fill
    return flat(box(2.5, 2.5, w - 5, h - 5, 30), SHADE[fill], 5) + flat(box(5, 13, w - 10, h - 18, 26), face)


def buttons():
    w, h, border = 176, 132, (60, 60, 60, 56)
    for name, fill in KINDS.items():
        groove = stroke(f"M30 {LIP+15}H{w-30}", 8, SHADE[fill])
        yield picture("Kit/Button" + name, plate(0, 0, w, h, fill, 36), w, h, border)
        yield picture(f"Kit/Button{name}Pressed", plate(0, LIP, w, h - LIP, fill, 36, 0, gleam=False)
                      + groove, w, h, border)
        yield picture("Kit/Round" + name, disc(132, fill), 132, 132, sharp=2)
        yield picture(f"Kit/Round{name}Pressed", disc(132, fill, True), 132, 132, sharp=2)
    asleep = stroke(f"M{w-49} 20h11l-11 11h11M{w-31} 12h8l-8 8h8", 4, MUTED)  # higher than any letter
    yield picture("Kit/ButtonDisabled", plate(0, 0, w, h, GREY, 36, gleam=False) + asleep, w, h, border)
    yield picture("Kit/RoundDisabled", disc(132, GREY), 132, 132, sharp=2)


def disc(s, fill, pressed=False):
    """A lopsided disc; pressed, it is as dark as its own lip."""
    ring = lambda d, up: curve([(s * .5, d), (s * .86, s * .16), (s - d, s * .52), (s * .84, s * .87 - up),
                                (s * .48, s - d - up), (s * .14, s * .84 - up), (d, s * .48), (s * .15, s * .14)])
    if pressed:
        return flat(ring(4, 0), SHADE[fill], LINE)
    light = f"M{n(s*.2)} {n(s*.32)}C{n(s*.24)} {n(s*.25)} {n(s*.3)} {n(s*.2)} {n(s*.36)} {n(s*.17)}"
    return flat(ring(4, 0), SHADE[fill], LINE) + flat(ring(8, LIP), fill) + stroke(light, 7, WHITE)


def ribbons():
    """Title ribbons: the text stands in the middle; templates turn them by 1.5 degrees."""
    for name in ("Teal", "Coral", "Sun", "Violet", "Leaf", "Night"):
        for size, h in (("", 104), ("Small", 84)):
            yield picture(f"Kit/Ribbon{name}{size}", ribbon(400, h, COLOURS[name]), 500, h + 52, (112, 0, 112, 0))


def ribbon(w, h, fill):
    a, b = w / 2, h / 2
    tail = f"M{n(-a+30)} {n(-b+22)}H{n(-a-44)}L{n(-a-18)} {n(22)}L{n(-a-44)} {n(b+22)}H{n(-a+30)}Z"
    tails = flat(tail, SHADE[fill], LINE) + group(flat(tail, SHADE[fill], LINE), scale="-1 1")
    body = (f"M{n(-a)} {n(-b+4)}C{n(-a/2)} {n(-b-6)} {n(a/2)} {n(-b-6)} {n(a)} {n(-b)}"
            f"L{n(a-4)} {n(b)}C{n(a/2)} {n(b-8)} {n(-a/2)} {n(b-8)} {n(-a+4)} {n(b+2)}Z")
    return group(tails + flat(body, fill, LINE) + stroke(f"M{n(-a+18)} {n(-b+20)}h26", 7, WHITE), a + 50, b + 26)


def tabs():
    """Stand behind a panel, which covers their last 8."""
    side = lambda top, low: f"M4 {low}V{top+34}Q4 {top+4} 40 {top+4}H146Q172 {top+4} 172 {top+28}V{low}"
    yield picture("Kit/TabSelected", flat(side(0, 140), CREAM, LINE), 176, 128, (60, 20, 60, 60), bleeds=True)
    yield picture("Kit/Tab", flat(side(18, 140), SHADE[CREAM], LINE), 176, 128, (60, 20, 60, 70), bleeds=True)


def bars():
    """A bar is its back and, on the same rectangle, a fill that is cropped from the right."""
    for size, h in (("Large", 44), ("", 36), ("Small", 24)):
        side = (h, 0, h, 0)
        yield picture(f"Kit/Bar{size}Back", flat(box(3, 3, 194, h - 6, h / 2), BAR, 6), 200, h, side)
        for name in ("Leaf", "Sun", "Coral", "Teal", "Violet", "Sky", "Cream"):
            d, fill = box(5, 5, 190, h - 10, h / 2 - 2), COLOURS[name]
            light = stroke(f"M{n(h*.6)} {n(h*.34)}h18", h * .12, WHITE)
            body = flat(d, SHADE[fill]) + clipped(d, flat(f"M0 0H200V{n(h*.66)}H0Z", fill))
            yield picture(f"Kit/Bar{size}Fill{name}", body + light, 200, h, (h + 8, 0, h, 0))
    for name, part in (("Calm", 1), ("Worried", .4), ("Panic", .1)):
        yield picture("Kit/Heart" + name, group(heart(part), 36, 36), 72, 72, sharp=2)
    yield picture("Kit/HeartFainted", group(heart(0, "#A99C8C", "#85796B"), 36, 36), 72, 72, sharp=2)


def heart(part=1, fill=CORAL, shade=None):
    """Tells the same as the bar's colour: calm, worried, in panic."""
    mouth = "M-6 6Q0 12 6 6" if part > .5 else "M-5 8H5" if part > .25 else "M-6 11Q0 4 6 11"
    outline = "M0 28C-34 6 -34 -24 -14 -25C-6 -25 -1 -20 0 -14C2 -20 8 -26 16 -25C35 -22 32 8 0 28Z"
    return solid(outline, fill, 6, shade, by=(-3, -4)) + stroke("M-9 -5v4M9 -5v4" + mouth, 4.5)


def controls():
    for name, fill, shade in (("On", LEAF, SHADE[LEAF]), ("Off", GREY, "#A99C8C")):
        track = flat(box(4, 4, 176, 88, 46), shade, LINE) + flat(box(9, 18, 166, 70, 36), fill)
        yield picture("Kit/Toggle" + name, track, 184, 96)
    yield picture("Kit/KnobOn", knob(True), 80, 80, sharp=2)
    yield picture("Kit/KnobOff", knob(False), 80, 80, sharp=2)
    yield picture("Kit/SliderKnob", knob(True, SUN), 80, 80, sharp=2)
    tick = sign("M20 42L32 54L58 24", 11, LEAF, 9)
    yield picture("Kit/CheckOff", inset(80, 80, WHITE), 80, 80)
    yield picture("Kit/CheckOn", inset(80, 80, WHITE) + tick, 80, 80)
    yield picture("Kit/Dot", flat(oval(18, 18, 15), SHADE[CREAM], 6), 36, 36)
    yield picture("Kit/DotSelected", flat("M18 3h30a15 15 0 0 1 0 30h-30a15 15 0 0 1 0 -30Z", SUN, 6), 66, 36)
    yield picture("Kit/ScrollTrack", flat(box(0, 0, 28, 72, 14), INK, more=' opacity=".22"'), 28, 72, (0, 30, 0, 30))
    yield picture("Kit/ScrollHandle", flat(box(3, 3, 22, 74, 12), SUN, 6), 28, 80, (0, 34, 0, 34))


def knob(awake, fill=CREAM):
    mood = "M-9 -6v5M9 -6v5M-7 6Q0 13 7 6" if awake else "M-13 -4Q-9 0 -5 -4M5 -4Q9 0 13 -4M-3 8H3"
    return solid(oval(40, 40, 36), fill, 6, by=(-3, -6)) + group(stroke(mood, 5), 40, 40, 1.4)


def pad(look):
    """The face in the middle looks where one walks."""
    rim = curve([(0, -188), (136, -134), (188, 2), (132, 136), (-2, 188), (-136, 132), (-188, -2), (-132, -136)])
    face = curve([(0, -180), (130, -130), (180, -4), (126, 122), (-2, 172), (-130, 120), (-180, -6), (-126, -130)])
    s = flat(rim, SHADE[CREAM], LINE) + flat(face, CREAM)
    cross = "M-50 -142Q0 -154 50 -142V-50H142Q154 0 142 50H50V142Q0 154 -50 142V50H-142Q-154 0 -142 -50H-50Z"
    s += solid(cross, VIOLET, LINE, by=(0, -14))
    for turn, way in ((0, (0, -1)), (90, (1, 0)), (180, (0, 1)), (270, (-1, 0))):
        s += group(flat("M-20 -88L0 -114L20 -88Q0 -82 -20 -88Z", SUN if way == look else CREAM, 6), turn=turn)
    for x in (-21, 21):
        s += flat(oval(x, -8, 19, 22), WHITE, 6) + flat(oval(x + look[0] * 7, -8 + look[1] * 8, 9, 11), INK)
    return group(s + stroke("M-10 28Q0 36 10 28", 6), 200, 200)


def action_button(pressed):
    low = 12 if pressed else 0
    rim = curve([(0, -126), (92, -90), (126, 2), (88, 92), (-2, 126), (-92, 88), (-126, -2), (-88, -92)])
    s = flat(rim, SHADE[SUN], LINE)
    if not pressed:
        s += flat(curve([(0, -118), (86, -84), (118, -6), (82, 74), (-2, 106), (-86, 70), (-118, -8), (-82, -86)]), SUN)
        s += stroke("M-84 -40C-76 -62 -60 -76 -40 -84", 10, WHITE)
    return group(s + stroke(f"M-34 {36+low}L0 {-46+low}L34 {36+low}M-20 {12+low}H20", 19), 134, 134)


def helpers():
    look = {"": (0, 0), "Up": (0, -1), "Down": (0, 1), "Left": (-1, 0), "Right": (1, 0)}
    for name, way in look.items():
        yield picture("Kit/DPad" + name, pad(way), 400, 400)
    yield picture("Kit/AButton", action_button(False), 268, 268)
    yield picture("Kit/AButtonPressed", action_button(True), 268, 268)
    arrow = solid("M-26 -70H26V0H58L0 66L-58 0H-26Z", SUN, LINE, by=(-6, -8)) + stroke("M-8 -54V-30", 8, WHITE)
    yield picture("Kit/TipArrow", group(arrow, 72, 82), 144, 160)
    yield picture("Kit/SpeechTail", flat("M14 -8C16 24 14 44 6 60C32 50 54 30 64 -8", CREAM, LINE), 72, 68, bleeds=True)
    more = solid("M-20 -12Q0 -18 20 -12L2 16Q0 18 -2 16Z", CORAL, 6, by=(-3, -5))
    yield picture("Kit/Next", group(more, 32, 32), 64, 64, sharp=2)
    beads = "".join(group(flat(oval(0, -40, 9), c, 5), 64, 64, turn=45 * i)
                     for i, c in enumerate((CORAL, SUN, LEAF, TEAL, SKY, VIOLET, CREAM, WHITE)))
    yield picture("Kit/Spinner", beads, 128, 128)


def fading(name, r, start=0):
    """White in the middle, nothing at the rim."""
    return (f'<radialGradient id="{name}" gradientUnits="userSpaceOnUse" cx="{r}" cy="{r}" r="{r}">'
            f'<stop offset="{start}" stop-color="#fff"/>'
            f'<stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>')


def backgrounds():
    yield picture("Kit/White", flat("M0 0H8V8H0Z", WHITE), 8, 8)
    soft = '<filter id="soft" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="11"/></filter>'
    blurred = flat(box(32, 32, 112, 112, 36), NIGHT, more=' opacity=".45" filter="url(#soft)"')
    yield picture("Kit/Shadow", soft + blurred, 176, 176, 80)
    yield picture("Kit/ShadowOval", flat(oval(100, 30, 96, 27), NIGHT, more=' opacity=".28"'), 200, 60)
    yield picture("Kit/Glow", fading("glow", 128) + flat(oval(128, 128, 128), "url(#glow)"), 256, 256)
    rays = "".join(group(flat("M-34 0L-88 -420H88L34 0Z", WHITE), 256, 256, turn=45 * i) for i in range(8))
    mask = '<mask id="far"><path d="M0 0H512V512H0Z" fill="url(#fade)"/></mask>'
    yield picture("Kit/Rays", fading("fade", 256, .2) + mask + f'<g mask="url(#far)">{rays}</g>', 512, 512)
    beam = lambda wide: flat(f"M-3 0L{-wide} -300H{wide}L3 0Z", "#FFE9A8")
    beams = "".join(group(beam(30 + i % 2 * 18), 256, 256, turn=30 * i) for i in range(12))  # dark grounds need light
    yield picture("Kit/RaysNight", fading("fade", 256, .1) + mask + f'<g mask="url(#far)" opacity=".55">{beams}</g>'
                  + fading("glow", 256) + flat(oval(256, 256, 256), "url(#glow)", more=' opacity=".4"'), 512, 512)
    for name, (back, stripe) in STRIPES.items():
        lines = "".join(stroke(f"M{x} -44L{x-165} 396", 44, stripe) for x in range(-66, 400, 132))
        yield picture("Kit/Stripes" + name, flat("M0 0H132V352H0Z", back) + lines, 132, 352, bleeds=True)


def sign(d, width=9, color=CREAM, rim=9):
    """A thick coloured stroke with an ink rim: arrows, ticks, crosses."""
    return stroke(d, width + rim) + stroke(d, width, color)


def sprites():
    for part in (plates, buttons, ribbons, tabs, bars, controls, helpers, backgrounds):
        yield from part()
