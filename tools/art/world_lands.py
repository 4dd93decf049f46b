"""Every land's plants, rocks, fences and lamps, and the list of lands."""
from lands import arena, beach, candy, cave, chambers, garage, meadow, night, paper, snow, town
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
}
LANDS = {name: module.LAND for name, module in LANDS.items()}


def sprites():
    for name, land in LANDS.items():
        for end, drawing in land.props.items():
            yield upright(name + end, drawing)
