#!/usr/bin/python3
"""Finds sources that include a header of a room which their own room does not link (room(...) in the CMakeLists.txt)."""
import pathlib
import re
import sys

SRC = pathlib.Path(__file__).resolve().parent.parent / "src"


def read_rooms():
    """The name of each folder's room, and what each room links."""
    names, links = {}, {}
    for file in SRC.rglob("CMakeLists.txt"):
        for name, words in re.findall(r"^room\((\w+)([^)]*)\)", file.read_text(), re.M):
            linked, _, folders = words.partition("FOLDERS")
            links[name] = linked.split()[1:]
            names.update({file.parent / folder: name for folder in [".", *folders.split()]})
    return names, links


def reach(room, links):
    """The room and all that it rests on."""
    seen, todo = set(), [room]
    while todo:
        room = todo.pop()
        if room not in seen:
            seen.add(room)
            todo += links.get(room, [])
    return seen


def main():
    names, links = read_rooms()
    faults = []
    for folder, room in names.items():
        allowed = reach(room, links)
        for source in [*folder.glob("*.h"), *folder.glob("*.cpp")]:
            for header in re.findall(r'^#include "(.+)"', source.read_text(), re.M):
                other = names.get((SRC / header).parent)
                if other not in allowed:
                    faults.append(f"{source.relative_to(SRC)}: {room} does not link the room of {header}")
    print("\n".join(sorted(faults)) or f"{len(links)} rooms use only what they link")
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
