#!/usr/bin/python3
"""Renders the pictures of all drawing modules into FOLDER/PACK/sprites, with an index a pack.

Only what changed is drawn again: a module is asked for its sprites when its sources changed (itself, what it
imports from this folder, and the files in the folder of its name), and a picture is drawn when its SVG did.
--sheet shows the pictures whose names match --only on one page, to look at.
"""
import argparse, functools, hashlib, importlib, math, os, pathlib, re, shutil, sys
from concurrent.futures import ProcessPoolExecutor, as_completed
from dataclasses import replace

HERE = pathlib.Path(__file__).parent
sys.path[:0] = [str(HERE), str(HERE.parent)]
from making import is_made, read_record, workers, write_record

os.environ["OMP_NUM_THREADS"] = "1"      # a process a core is enough


def sources_of(module, seen):
    """The files that a module's pictures depend on."""
    folder = HERE / module
    for file in [HERE / (module + ".py"), *sorted(folder.rglob("*"))]:
        if file in seen or not file.is_file() or "__pycache__" in file.parts:
            continue
        seen.add(file)
        if file.suffix == ".py":
            text = file.read_text()
            for name in re.findall(r"^\s*(?:from|import) (\w+)", text, re.M):
                sources_of(name, seen)
            for pattern in re.findall(r'^READS = "(.+)"', text, re.M):       # what it draws after, from the project
                seen.update(HERE.parents[1].glob(pattern))
    return seen


def stamp_of_module(module):
    digest = hashlib.sha256()
    for file in sorted(sources_of(module, set())):
        digest.update(file.read_bytes())
    return digest.hexdigest()[:16]


def stamp_of(sprite):
    over = sprite.over.svg if sprite.over else ""
    looks = f"{sprite.size}{sprite.colors}{sprite.bleeds}{sprite.svg}{over}"
    return hashlib.sha256(looks.encode()).hexdigest()[:16]


def drawing_modules():
    return sorted(file.stem for file in HERE.glob("*.py") if "\ndef sprites(" in file.read_text())


def sprites_of(module):
    return list(importlib.import_module(module).sprites())


MARGIN = 2      # pixels around a picture in which nothing may be


def painted(sprite, start=0, below=None):
    """The bytes of a page with the sprite on it. The SVG is drawn from `start` on; what comes before is on `below`."""
    import cairo, gi
    gi.require_version("Rsvg", "2.0")
    from gi.repository import Rsvg
    width, height = (side + 2 * MARGIN for side in sprite.size)
    box = Rsvg.Rectangle()
    box.x = box.y = MARGIN
    box.width, box.height = sprite.size
    page = bytearray(below or 4 * width * height)
    surface = cairo.ImageSurface.create_for_data(page, cairo.FORMAT_ARGB32, width, height)
    head = sprite.svg.index(">") + 1
    svg = sprite.svg[:head].replace("<svg ", '<svg overflow="visible" ') + sprite.svg[max(start, head):]
    Rsvg.Handle.new_from_data(svg.encode()).render_document(cairo.Context(surface), box)
    surface.finish()
    return bytes(page)


def drawn(sprite, *begun):
    """The picture of a sprite, its colours multiplied by their opacity, and whether its edge cuts something off."""
    from PIL import Image
    width, height = sprite.size
    page = Image.frombytes("RGBa", (width + 2 * MARGIN, height + 2 * MARGIN), painted(sprite, *begun), "raw", "BGRa")
    left, top, right, low = page.getchannel(3).point(lambda alpha: alpha > 127 and 255).getbbox() or (MARGIN,) * 4
    is_cut = min(left, top) == 0 or right == page.width or low == page.height
    return page.crop((MARGIN, MARGIN, MARGIN + width, MARGIN + height)), is_cut


def draw(pictures):
    """Writes pictures that lie over the same one, and that one if it comes first. Answers, by file, where on it each
    belongs; those that are cut off at the edge are missing."""
    from PIL import Image, ImageChops
    over, begun, places = pictures[-1][0].over, (), {}
    if over:
        start = os.path.commonprefix([over.svg, *(sprite.svg for sprite, _ in pictures)]).rfind("\n") + 1
        if start:                                       # the lines that all begin with are drawn once
            begun = start, painted(replace(over, svg=over.svg[:start] + "</svg>"))
        below = drawn(over, *begun)
    for sprite, file in pictures:
        (image, is_cut), at = below if sprite is over else drawn(sprite, *begun), None
        if is_cut and not sprite.bleeds:
            continue
        if sprite.over:
            differences = ImageChops.difference(image, below[0]).split()
            box = functools.reduce(ImageChops.lighter, differences).getbbox() or (0, 0, 1, 1)
            image, at = image.crop(box), box[:2]
        image = image.convert("RGBA")
        if sprite.colors:
            image = image.quantize(sprite.colors, Image.Quantize.LIBIMAGEQUANT, dither=0).convert("RGBA")
        file.parent.mkdir(parents=True, exist_ok=True)
        image.save(file, lossless=True, quality=30, method=1)
        places[file] = at
    return places


class Record:
    """What has been drawn into a folder: stamps of modules, and module, stamp and index entry of each sprite."""

    def __init__(self, out):
        self.out, self.file = out, out / "drawn.json"
        record = read_record(self.file)
        self.modules, self.sprites = record.get("modules", {}), record.get("sprites", {})

    def picture(self, key):
        pack, name = key.split("/", 1)
        return self.out / pack / "sprites" / (name + ".webp")

    def write(self):
        write_record(self.file, {"modules": self.modules, "sprites": self.sprites})

    def is_complete(self, module, stamp):
        return self.modules.get(module) == stamp and all(
            is_made(self.picture(key)) for key, drawn in self.sprites.items() if drawn["module"] == module)

    def update(self, modules, pattern):
        """Draws what changed in these modules. pattern: only sprites with this in their names."""
        stamps = {module: stamp_of_module(module) for module in modules}
        stale = [module for module in modules if not self.is_complete(module, stamps[module])]
        if not stale:
            return
        self.file.unlink(missing_ok=True)               # killed while drawing, it must not vouch for the pictures
        try:
            with ProcessPoolExecutor(workers(700)) as pool:
                drawing, first, jobs = [], {}, {}       # those that look alike are drawn once
                for module in stale:
                    self.modules.pop(module, None)
                making = {pool.submit(sprites_of, module): module for module in stale}
                for made in as_completed(making):
                    groups = {}
                    for key, drawn, sprite, changed in self.compare(making.pop(made), made.result(), pattern):
                        file, stamp = self.picture(key), drawn["stamp"]
                        if changed and stamp not in first:
                            first[stamp] = file
                            groups.setdefault((sprite.over or sprite).name, []).append((sprite, file))
                        drawing.append((key, drawn, file if changed else None))
                    for group in groups.values():
                        jobs |= dict.fromkeys([file for _, file in group], pool.submit(draw, group))
                cut = []
                for key, drawn, file in drawing:
                    if file:
                        same = first[drawn["stamp"]]
                        places = jobs[same].result()
                        if same not in places:
                            cut.append(key)
                            continue
                        if places[same]:
                            drawn["entry"]["at"] = places[same]
                        if file != same:
                            file.parent.mkdir(parents=True, exist_ok=True)
                            shutil.copyfile(same, file)
                    self.sprites[key] = drawn
            if cut:
                sys.exit("cut off at the edge (give them room, or say that they bleed): " + ", ".join(sorted(cut)))
            if not pattern:
                self.modules.update({module: stamps[module] for module in stale})
        finally:
            self.write()

    def compare(self, module, sprites, pattern):
        """What the module has now, and whether each must be drawn; forgets what it no longer has."""
        keys = {f"{sprite.pack}/{sprite.name}": sprite for sprite in sprites}
        if len(keys) < len(sprites):
            names = sorted(f"{sprite.pack}/{sprite.name}" for sprite in sprites)
            sys.exit("two sprites named " + next(a for a, b in zip(names, names[1:]) if a == b))
        for key in [key for key, drawn in self.sprites.items() if drawn["module"] == module and key not in keys]:
            del self.sprites[key]
        for key, sprite in keys.items():
            before = self.sprites.get(key, {"module": module, "stamp": ""})
            if before["module"] != module:
                if before["module"] in self.modules:   # it has not changed, so it didn't hand the picture over
                    sys.exit(f"{module} and {before['module']} both draw {key}")
            if pattern in sprite.name:
                drawn = {"module": module, "stamp": stamp_of(sprite),
                         "entry": {"size": sprite.size, "border": sprite.border, "pivot": sprite.pivot,
                                   "ppu": sprite.ppu}}
                if sprite.over:
                    drawn["entry"] |= {"over": sprite.over.name, "at": before.get("entry", {}).get("at")}
                yield key, drawn, sprite, drawn["stamp"] != before["stamp"] or not is_made(self.picture(key))


# What the game takes for granted of a picture.
USUAL = {"border": [0, 0, 0, 0], "pivot": [.5, .5], "ppu": 100}


def unusual(entry):
    return {key: value for key, value in entry.items()
            if USUAL.get(key) != (list(value) if isinstance(value, tuple) else value)}


def write_indexes(record):
    """What each pack holds. Pictures that look alike share a file."""
    packs, first = {}, {}
    for key, drawn in sorted(record.sprites.items()):
        pack, name = key.split("/", 1)
        same = first.setdefault((pack, drawn["stamp"]), name)
        packs.setdefault(pack, {})[name] = unusual(drawn["entry"]) | ({"file": same} if same != name else {})
    for pack, index in packs.items():
        write_record(record.out / pack / "sprites.json", index, separators=(",", ":"), sort_keys=True)
        needed = {record.picture(f"{pack}/{name}") for name in index}
        for old in (record.out / pack / "sprites").rglob("*.*"):
            if old not in needed:
                old.unlink()


def write_sheet(record, keys, sheet):
    from PIL import Image, ImageDraw
    cell, columns = 190, 8
    page = Image.new("RGB", (cell * columns, cell * max(1, math.ceil(len(keys) / columns))), "#CCE6DE")
    for i, key in enumerate(keys):
        x, y = i % columns * cell, i // columns * cell
        picture = Image.open(record.picture(key)).convert("RGBA")
        picture.thumbnail((cell - 30, cell - 30))
        page.paste(picture, (x + (cell - picture.width) // 2, y + 4), picture)
        ImageDraw.Draw(page).text((x + 4, y + cell - 16), key.split("/", 1)[1][-30:], fill="#2B1B3D")
    page.save(sheet)


def main():
    arguments = argparse.ArgumentParser(description=__doc__)
    arguments.add_argument("--out", type=pathlib.Path, required=True)
    arguments.add_argument("--modules", nargs="*", help="only these modules; the indexes then stay as they are")
    arguments.add_argument("--only", default="", help="only sprites with this in their names; the same")
    arguments.add_argument("--sheet", help="PNG file for a contact sheet")
    given = arguments.parse_args()
    everything = drawing_modules()
    record = Record(given.out)
    modules = given.modules or everything
    if not given.modules and not given.only:            # a module that is gone takes its pictures along
        record.sprites = {key: drawn for key, drawn in record.sprites.items() if drawn["module"] in everything}
    record.update(modules, given.only)
    if not given.modules and not given.only:
        write_indexes(record)
    keys = sorted(key for key, drawn in record.sprites.items() if drawn["module"] in modules and given.only in key)
    if given.sheet:
        write_sheet(record, keys, given.sheet)
    print(f"{len(keys)} pictures")


if __name__ == "__main__":
    main()
