"""Every land's plants, rocks, fences and lamps, and the list of lands."""
import re

from base import INK
from lands import (arena, beach, bramble, candy, cave, chambers, dunes, garage, gutter, ink, meadow, night, panel, paper, peak,
                   snow, town)
from puppet.lines import mix
from world_upright import upright

LANDS = {
    "Meadow": meadow,
    "Beach": beach,
    "Night": night,
    "Paper": paper,
    "Snow": snow,
    "Cave": cave,
    "Candy": candy,
    "Town": town,
    "Chambers": chambers,
    "Garage": garage,
    "Arena": arena,
    "Ink": ink,
    "Peak": peak,
    "Dunes": dunes,
    "Panel": panel,
    "Gutter": gutter,
    "Bramble": bramble,
}
LANDS = {name: module.LAND for name, module in LANDS.items()}


def faded(drawing, ground):
    """The same further back in the woods, where nobody looks: close to the ground's own colour."""
    return re.sub("#[0-9A-F]{6}", lambda color: mix(color[0], ground, .62 if color[0] == INK else .5), drawing)


def sprites():
    for name, land in LANDS.items():
        for end, drawing in land.props.items():
            yield upright(name + end, drawing)
            if end.startswith("Tree"):
                yield upright(name + end + "Far", faded(drawing, land.rim))
