#!/usr/bin/python3
"""Writes assets/ui/README.md: the names, sizes and borders of all built-in pictures of the interface."""
import pathlib

from build import drawing_modules, sprites_of

FIRST = ("kit", "icons", "scenery")  # what every screen uses
HEAD = """# Pictures for templates

Written by `tools/art/catalogue.py`; run it after adding a picture. What each is for stands in the
modules of `tools/art/` that draw them.
Sizes are in canvas units. A border (left, bottom, right, top) means: cut into nine and stretch.

- Speech box and popup: `Panel`. Text on a dark or violet plate is cream, on all others ink.
- A button's text stands 6 above its middle, and 6 below it while pressed.
- A bar is `Bar…Back` with `Bar…Fill…` on the same rectangle, cropped from the right. `Stripes…` are tiles.
- A `Tab` lies behind its panel, which covers its last 8.
- A portrait: `Mask` below, picture, `Frame` above.
"""


def main():
    families = {}
    for module in (*FIRST, *(name for name in drawing_modules() if name not in FIRST)):
        for sprite in sprites_of(module):
            if sprite.pack == "resources":
                folder, name = sprite.name.rsplit("/", 1)
                size = tuple(round(side * 100 / sprite.ppu) for side in sprite.size)
                border = tuple(round(side * 100 / sprite.ppu) for side in sprite.border)
                families.setdefault(folder, {}).setdefault((size, border), []).append(name)
    lines = [HEAD]
    for folder, groups in families.items():
        lines.append(f"## {folder}/\n\n| size | border | names |\n| --- | --- | --- |")
        for (size, border), names in groups.items():
            sides = " ".join(map(str, border)) if any(border) else ""
            lines.append(f"| {size[0]} × {size[1]} | {sides} | {', '.join(names)} |")
        lines.append("")
    target = pathlib.Path(__file__).parents[2] / "assets/ui/README.md"
    target.parent.mkdir(parents=True, exist_ok=True)
    target.write_text("\n".join(lines))


if __name__ == "__main__":
    main()
