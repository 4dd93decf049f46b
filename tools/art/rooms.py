"""Indoors: the lab, the craft table, the wall with badges and trophies, the friends' telephone and the storage."""
import math

import desk
from base import *
from icons import star_path
from kit import picture
from scenery import figure

MINT, GROUT = "#BFE8DC", "#A9DCCD"
BOARD, HOLE = "#EBC78F", "#D3A566"
FELT, FELT_SHADE = "#5F45B4", "#4C3596"


def things(pen, *placed):
    """Each (what, x, y of its foot, scale, turn) stands on a line."""
    return "".join(group(what(desk.Pen(pen / scale)), x, y - 58 * scale, scale, turn) for what, x, y, scale, turn in placed)


# --- the lab ----------------------------------------------------------------------------------------------------------
def tiles():
    """One of them was put in by somebody else."""
    odd = flat(box(126, 126, 108, 108, 16), "#CDEFE4")
    return flat("M0 0H240V240H0Z", GROUT) + "".join(
        flat(box(x, y, 108, 108, 16), MINT) for x in (6, 126) for y in (6, 126)) + odd


def flask(color, mood="calm", size=1):
    glass = "M-22 -150H22V-96L78 0Q88 26 60 30H-60Q-88 26 -78 0L-22 -96Z"
    juice = flat("M-100 -30Q-50 -46 0 -30T100 -30V40H-100Z", color) + flat("M-100 6H100V40H-100Z", SHADE[color])
    bubbles = flat(oval(-24, -52, 7) + oval(12, -66, 5), color)
    return group(solid(glass, "#F6FBFF", 7, "#D3E8F2", (-8, -10), juice + bubbles) + flat(box(-32, -166, 64, 22, 10), CREAM, 7)
                 + group(desk.Pen(6).face(0, -6, 1.5, mood)) + stroke("M-46 -26L-30 -54", 8, WHITE), scale=size)


def lab_shelf():
    """The third bottle from the left has seen things."""
    bottles = "".join(group(flask(color, mood, size), x, 192 - 30 * size) for color, mood, size, x in (
        (CORAL, "calm", .8, 110), (SUN, "smug", .94, 268), (VIOLET, "worried", .86, 432), (TEAL, "flat", .7, 574)))
    book = "".join(solid(f"M{x} {192-h}h38v{h}h-38Z", color, 7, by=(-6, 0)) for x, h, color in
                   ((648, 118, CORAL), (686, 138, TEAL), (724, 108, SUN)))
    return bottles + book + solid("M10 192H810V228H10Z", WOOD, 8, by=(0, -12))


def lab_bench():
    doors = "".join(flat(box(x, 96, 168, 150, 20), "#F7FBFF", 7, "#9DB7C9") + stroke(f"M{x+64} 128h40", 10, "#9DB7C9")
                    for x in (16, 216))
    return flat("M0 40H400V300H0Z", STEEL) + doors + flat("M0 8H400V66H0Z", WHITE) + flat("M0 44H400V66H0Z", "#C3D4E4") + stroke(
        "M-20 8H420M-20 66H420", 9)


def volunteer():
    """Remembering an attack takes a colander, four wires and a biscuit afterwards."""
    dome = solid("M-92 0Q-96 -96 0 -100Q96 -96 92 0Z", STEEL, 8, by=(-10, -12))
    holes = flat("".join(oval(x, y, 7) for x, y in ((-50, -34), (-16, -38), (20, -38), (54, -34), (-34, -64), (0, -70), (36, -64))),
                 INK)
    rim = solid("M-112 -8H112V14H-112Z", STEEL, 8, by=(0, -8))
    wires = "".join(stroke(d, 17) + stroke(d, 7, color) for d, color in (
        ("M318 140C350 40 470 40 474 190", CORAL), ("M290 126C330 0 520 10 514 200", SUN)))
    machine = (solid(box(420, 190, 190, 210, 34), CORAL, 9, by=(-10, -14)) + solid(oval(515, 268, 52), CREAM, 8, by=(-5, -6))
               + stroke("M515 268L546 240", 9) + flat(oval(515, 268, 8), INK)
               + flat(oval(462, 358, 13), LEAF, 6) + flat(oval(515, 358, 13), SUN, 6) + flat(oval(568, 358, 13), VIOLET, 6))
    return (wires + machine + group(figure("KibboSnippet"), 250, 400, .86) + group(dome + holes + rim, 256, 214, .86, 5))


# --- the craft table --------------------------------------------------------------------------------------------------
def pegboard():
    return flat("M0 0H120V120H0Z", BOARD) + flat(oval(30, 30, 7) + oval(90, 90, 7), HOLE)


def craft_bench():
    """Whatever it becomes, three screws will be left over."""
    tools = "".join(group(what(desk.Pen(5)), x, 96, 1.2, turn) for what, x, turn in (
        (desk.scissors, 96, 8), (desk.ruler, 242, -20), (desk.compass, 414, 0), (desk.magnifier, 560, 10)))
    lying = things(5.6, (desk.can, 84, 372, 1.1, 0), (desk.spring, 196, 372, .9, 0), (desk.glue, 476, 372, 1.15, 3),
                   (desk.battery, 580, 372, 1, 0))
    made = group(desk.gadget(desk.Pen(5)), 334, 372 - 84, 1.45)
    wood = solid("M-20 366H680V520H-20Z", WOOD, 8, by=(0, -22)) + stroke("M40 416H210M440 408H620M110 452H170", 6, "#995F33")
    screws = "".join(group(desk.screw(desk.Pen(8)), x, 420, .5, turn) for x, turn in ((262, 60), (318, 100), (376, 20)))
    room = box(4, 4, 648, 484, 30)
    return clipped(room, flat(room, MINT) + tools + wood + lying + made + screws) + stroke(room, 6)


# --- badges and trophies ----------------------------------------------------------------------------------------------
def felt():
    return flat("M0 0H160V160H0Z", FELT) + flat(star_path(40, 42, 13) + star_path(120, 122, 13), "#6A4FC2")


def hollow(shape):
    """Where something will lie, pressed into the felt."""
    return solid(shape, FELT_SHADE, 0, "#3B2878", (0, 9))


def seam(x, y, r):
    """Sewn already, with a star to keep the place."""
    return stroke(oval(x, y, r), 5, "#8D78DA", ' stroke-dasharray="15 12"') + flat(star_path(x, y, r * .42), "#6A4FC2")


def badge_place():
    teeth = [(88 + math.sin(i * math.pi / 18) * (76 if i % 2 else 66), 88 - math.cos(i * math.pi / 18) * (76 if i % 2 else 66))
             for i in range(36)]
    return hollow(curve(teeth)) + seam(88, 88, 50)


def council_place():
    """Cut to the shape of what the council hands out."""
    petals = [(88 + math.sin(i * math.pi / 12) * (66 if i % 2 else 57), 68 - math.cos(i * math.pi / 12) * (66 if i % 2 else 57))
              for i in range(24)]
    tails = "M42 100L25 166L50 155L64 171L88 120L112 171L126 155L151 166L134 100Z"
    return hollow(tails) + hollow(curve(petals)) + seam(88, 68, 42)


def wallpaper():
    cup = "M-13 -16H13Q13 6 0 8Q-13 6 -13 -16ZM-3 6H3V15H10V21H-10V15H-3Z"
    return (flat("M0 0H200V200H0Z", "#F7B6CF") + flat("M0 0H100V200H0Z", "#F9C2D8")
            + group(flat(cup, "#F09FBF"), 50, 52, 1.3) + group(flat(cup, "#F4ABC8"), 150, 152, 1.3))


def reserved(line):
    """A card on an empty shelf. Hope is free of charge."""
    cup = "M-26 -30H26C26 6 14 14 0 16C-14 14 -26 6 -26 -30ZM-5 16H5V28H16V36H-16V28H-5Z"
    return (flat("M-40 40L-48 62H60L44 38Z", SHADE[CREAM], line * .8) + solid("M-54 -48L52 -52L56 56L-58 58Z", CREAM, line, by=(-5, -7))
            + stroke(cup, line * .7, "#C9A972", f' stroke-dasharray="{n(line*1.5)} {n(line*1.5)}"') + flat(star_path(0, -8, 11), SUN, line * .6))


def admirers():
    """They came for the trophies and stayed for the shelf."""
    who = (("KibboTadpull", 190, .7), ("KibboSnackoon", 400, .86), ("KibboScruffy", 610, .74), ("KibboChalklet", 800, .8))
    return "".join(group(figure(name, 1.2, "back"), x, 400, size) for name, x, size in who)


def cobweb():
    """The cleaner has weekends off."""
    threads = "M0 0H150M0 0L128 62M0 0L72 120M0 0V138"
    rings = "".join(f"M{n(150*k)} 0Q{n(124*k)} {n(26*k)} {n(128*k)} {n(62*k)}Q{n(88*k)} {n(78*k)} {n(72*k)} {n(120*k)}"
                    f"Q{n(30*k)} {n(112*k)} 0 {n(138*k)}" for k in (.4, .68, .94))
    spider = stroke("M118 56V112", 4) + flat(oval(118, 126, 15), INK) + flat(oval(113, 124, 4.5) + oval(124, 124, 4.5), WHITE)
    return group(stroke(threads + rings, 4, WHITE) + spider, 4, 4)


def shelf_plant():
    """Won third prize among two plants."""
    leaves = "".join(group(solid("M0 0C-30 -34 -24 -74 0 -96C24 -74 30 -34 0 0Z", LEAF, 7, by=(-6, -6)), 100, 92, scale * .88, turn)
                     for scale, turn in ((.72, -62), (.72, 62), (.9, -30), (.9, 30), (1, 0)))
    cup = solid("M52 86H148C148 136 128 150 100 152C72 150 52 136 52 86ZM88 150H112V172H134V190H66V172H88Z", SUN, 7, by=(-8, -6))
    return leaves + cup + group(desk.Pen(5).face(0, 0, 1.4, "smug"), 100, 114)


def shelf_polish():
    """For trophies. It has been waiting since it was bought."""
    cloth = solid("M84 190C74 166 98 160 112 148C130 160 152 150 164 166C180 172 188 182 186 190Z", CORAL, 7, by=(-6, -8))
    tin = solid(box(34, 84, 66, 106, 14), TEAL, 7, by=(-8, -8)) + solid("M46 84V64H88V84Z", CREAM, 7, by=(-5, -5))
    return (tin + flat("M56 64V48H94V58H78V64Z", CORAL, 6) + flat(star_path(67, 112, 15), SUN, 5)
            + group(desk.Pen(5).face(0, 0, 1.2, "calm"), 67, 152) + cloth)


def shelf_bell():
    """Rung for every trophy. It is well rested."""
    return group(desk.bell(desk.Pen(5)), 100, 126, 1.2)


def shelf_photo():
    """Taken before the others could come."""
    frame = solid("M28 56L164 48L172 186L34 190Z", WOOD, 7, by=(-7, -8))
    glass = "M46 72L150 66L156 170L50 174Z"
    return frame + clipped(glass, flat(glass, SKY) + group(figure("KibboSnippet", 1.5), 102, 172, .24)) + stroke(glass, 6)


# --- friends ----------------------------------------------------------------------------------------------------------
def tin_phone():
    """Both are listening. It has been quiet for an hour."""
    def end(name, color):
        can = group(desk.can(desk.Pen(5.5), color, face=False), 112, -150, .92, 84)
        return flat(oval(0, 2, 118, 20), "#2B1B3D33") + group(figure(name, 1.1), 0, 0, .82) + can
    string = "M260 292C310 440 410 440 460 292"
    return group(group(end("KibboRubbit", CORAL), 112, 446) + group(end("KibboTadpull", TEAL), 608, 446, "-1 1")
                 + stroke(string, 17) + stroke(string, 7, CREAM), 25, 24, .93)


def searcher():
    """Has looked for everybody, and found itself twice."""
    return (flat(oval(220, 486, 170, 24), "#2B1B3D33") + group(figure("KibboGraduowl", 1), 210, 484, 1.02)
            + group(desk.magnifier(desk.Pen(3.6)), 344, 300, 2))


# --- the storage ------------------------------------------------------------------------------------------------------
LODGERS = ("KibboRubbit", "KibboStapling", "KibboChalklet", "KibboSnippet", "KibboMarbean", "KibboTadpull", "KibboScruffy",
           "KibboGraduowl")


def dormitory():
    """Everybody has a shelf of their own. One has gone for a glass of water."""
    wall, shade, light = "#93D0EC", "#7FC1E1", "#B4E2F5"
    shelves = ""
    for i in range(9):
        x, y = i % 3 * 320, i // 3 * 300
        niche = box(x + 14, y + 16, 292, 244, 40)
        lodger = group(figure(LODGERS[i - (i > 4)], 1), x + 160, y + 262, .48) if i != 4 else ""
        shelves += flat(niche, shade) + group(lodger, more=' opacity=".42"')
        shelves += flat(box(x + 4, y + 258, 312, 24, 10), light)
    return flat("M0 0H960V900H0Z", wall) + shelves


def bunk():
    """A matchbox sleeps fifty, if they take turns."""
    pillow = solid(box(20, 20, 66, 54, 20), WHITE, 7, by=(-4, -6))
    blanket = solid("M70 46Q92 22 140 24Q206 26 210 62V96H70Z", VIOLET, 7, by=(-6, -8))
    spots = flat(star_path(112, 54, 11) + star_path(162, 50, 11), SUN)
    drawer = solid(box(8, 72, 214, 60, 14), CREAM, 7, by=(0, -10))
    sleeve = solid(box(128, 66, 108, 72, 14), CORAL, 7, by=(0, -12)) + stroke("M146 122H218", 8, NIGHT)
    return pillow + blanket + spots + drawer + sleeve + group(desk.Pen(5).face(66, 100, 1.2), 0, 0)


def sprites():
    yield picture("Rooms/Bunk", bunk(), 244, 146)
    yield picture("Rooms/LabTiles", tiles(), 240, 240)
    yield picture("Rooms/LabShelf", lab_shelf(), 820, 238)
    yield picture("Rooms/LabBench", lab_bench(), 400, 300, bleeds=True)
    yield picture("Rooms/LabAssistant", group(figure("CharacterZorvLab"), 360, 696, 1.55), 720, 720)
    yield picture("Rooms/LabVolunteer", volunteer(), 630, 420)
    yield picture("Rooms/Pegboard", pegboard(), 120, 120)
    yield picture("Rooms/CraftBench", craft_bench(), 656, 492)
    yield picture("Rooms/Felt", felt(), 160, 160)
    yield picture("Rooms/BadgePlace", badge_place(), 176, 176)
    yield picture("Rooms/CouncilPlace", council_place(), 176, 176)
    yield picture("Rooms/TinPhone", tin_phone(), 720, 480)
    yield picture("Rooms/Searcher", searcher(), 460, 520)
    yield picture("Rooms/Dormitory", dormitory(), 960, 900)
    yield picture("Rooms/Wallpaper", wallpaper(), 200, 200)
    yield picture("Rooms/Admirers", admirers(), 940, 420)
    yield picture("Rooms/Cobweb", cobweb(), 170, 160)
    for name, thing in (("Plant", shelf_plant), ("Polish", shelf_polish), ("Bell", shelf_bell),
                        ("Photo", shelf_photo)):
        yield picture("Rooms/Shelf" + name, thing(), 200, 196)
    yield desk.sticker("UI/Rooms/Reserved", lambda pen: reserved(pen.line), 190)
    yield desk.sticker("UI/Rooms/ReservedLarge", lambda pen: reserved(pen.line), 460, 10)
