"""What every drawing module yields: one picture with its place in the game."""
from dataclasses import dataclass


@dataclass(frozen=True)
class Sprite:
    pack: str                 # content pack, or "resources" for what is built in
    name: str                 # asset id with kind, or the path of a built-in picture
    svg: str                  # the whole SVG document; its viewBox is stretched over `size`
    size: tuple[int, int]     # pixels
    border: tuple[int, int, int, int] = (0, 0, 0, 0)   # left, bottom, right, top: what a nine-slice keeps
    pivot: tuple[float, float] = (.5, .5)              # from the lower left, 0 to 1
    ppu: float = 100          # pixels to a unit: raise it for a picture that is sharper than its size
    colors: int = 0           # at most so many, for a file a third as large: 128 suit flat drawings; 0 keeps all
    bleeds: bool = False                               # goes on beyond its edge, as grounds and walls do; nothing else may
    over: "Sprite | None" = None                       # drawn alike but for a part: only that part is kept
