#!/usr/bin/python3
"""Renders the pictures of all drawing modules into FOLDER/PACK/sprites, with an index a pack.

Only what changed is drawn again. --sheet shows the pictures whose names match --only on one page, to look at.
"""
import argparse, hashlib, importlib, json, math, pathlib, sys
from concurrent.futures import ProcessPoolExecutor

import cairo
import gi
gi.require_version("Rsvg", "2.0")
from gi.repository import Rsvg

HERE = pathlib.Path(__file__).parent
sys.path.insert(0, str(HERE))
TOOLING = {"build", "sprite"}


def paint(context, sprite, width, height):
    box = Rsvg.Rectangle()
    box.x = box.y = 0
    box.width, box.height = width, height
    Rsvg.Handle.new_from_data(sprite.svg.encode()).render_document(context, box)


def stamp_of(sprite):
    return hashlib.sha256(f"{sprite.size}{sprite.svg}".encode()).hexdigest()[:16]


def draw_module(job):
    """Draws one module's changed sprites and returns (pack, name, index entry) of all."""
    module, out, pattern = job
    entries = []
    for sprite in importlib.import_module(module).sprites():
        if pattern and pattern not in sprite.name:
            continue
        file = out / sprite.pack / "sprites" / (sprite.name + ".png")
        stamp = file.with_suffix(".stamp")
        if not (file.exists() and stamp.exists() and stamp.read_text() == stamp_of(sprite)):
            surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, *sprite.size)
            paint(cairo.Context(surface), sprite, *sprite.size)
            file.parent.mkdir(parents=True, exist_ok=True)
            surface.write_to_png(str(file))
            stamp.write_text(stamp_of(sprite))
        entries.append((sprite.pack, sprite.name, {"size": sprite.size, "border": sprite.border,
                                                   "pivot": sprite.pivot, "ppu": sprite.ppu}))
    return entries


def write_indexes(entries, out):
    packs = {}
    for pack, name, entry in entries:
        if name in packs.setdefault(pack, {}):
            sys.exit(f"two sprites named {name} in {pack}")
        packs[pack][name] = entry
    for pack, index in packs.items():
        (out / pack / "sprites.json").write_text(json.dumps(index, indent=0, sort_keys=True))
        for old in (out / pack / "sprites").rglob("*.png"):
            if str(old.relative_to(out / pack / "sprites").with_suffix("")) not in index:
                old.unlink()
                old.with_suffix(".stamp").unlink(missing_ok=True)


def write_sheet(entries, out, sheet):
    cell, columns = 190, 8
    surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, cell * columns, cell * max(1, math.ceil(len(entries) / columns)))
    context = cairo.Context(surface)
    context.set_source_rgb(.8, .9, .87)
    context.paint()
    for i, (pack, name, entry) in enumerate(entries):
        x, y = i % columns * cell, i // columns * cell
        picture = cairo.ImageSurface.create_from_png(str(out / pack / "sprites" / (name + ".png")))
        scale = min(1, (cell - 30) / max(entry["size"]))
        context.save()
        context.translate(x + (cell - entry["size"][0] * scale) / 2, y + 4)
        context.scale(scale, scale)
        context.set_source_surface(picture)
        context.paint()
        context.restore()
        context.set_source_rgb(.17, .1, .24)
        context.set_font_size(11)
        context.move_to(x + 4, y + cell - 6)
        context.show_text(name[-30:])
    surface.write_to_png(sheet)


def main():
    arguments = argparse.ArgumentParser(description=__doc__)
    arguments.add_argument("--out", type=pathlib.Path, required=True)
    arguments.add_argument("--modules", nargs="*", help="only these modules; the indexes then stay as they are")
    arguments.add_argument("--only", default="", help="only sprites with this in their names; the same")
    arguments.add_argument("--sheet", help="PNG file for a contact sheet")
    given = arguments.parse_args()
    modules = given.modules or sorted(
        file.stem for file in HERE.glob("*.py") if file.stem not in TOOLING and "def sprites(" in file.read_text())
    with ProcessPoolExecutor() as pool:
        entries = [entry for found in pool.map(draw_module, [(m, given.out, given.only) for m in modules])
                   for entry in found]
    if not given.modules and not given.only:
        write_indexes(entries, given.out)
    if given.sheet:
        write_sheet(entries, given.out, given.sheet)
    print(f"{len(entries)} pictures")


if __name__ == "__main__":
    main()
