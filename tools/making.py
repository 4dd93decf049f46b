#!/usr/bin/python3
"""What all that makes the game's files has in common. As a program it says how many workers there may be.

    making.py MEGABYTES THAT EACH TAKES
"""
import json, os, pathlib, sys


def workers(megabytes):
    """One a core, as far as half of the free memory reaches: as many others may begin beside them."""
    free = next(int(line.split()[1]) // 1024 for line in open("/proc/meminfo") if line.startswith("MemAvailable"))
    return max(1, min(len(os.sched_getaffinity(0)), free // 2 // megabytes))


def is_made(file, size=None):
    """A power cut leaves new files empty or too short."""
    return file.exists() and file.stat().st_size > 0 and size in (None, file.stat().st_size)


def read_record(file):
    """What somebody noted about the files that they made; nothing if that is gone or damaged: they are made anew."""
    try:
        return json.loads(file.read_text())
    except (FileNotFoundError, ValueError):
        return {}


def write_record(file, record, **layout):
    """The old one stays until the new one is whole."""
    text = json.dumps(record, **layout)
    if is_made(file) and file.read_bytes() == text.encode():
        return
    file.parent.mkdir(parents=True, exist_ok=True)
    beside = file.with_name(file.name + ".new")
    with open(beside, "w") as new:
        new.write(text)
        new.flush()
        os.fsync(new.fileno())
    os.replace(beside, file)


if __name__ == "__main__":
    print(workers(int(sys.argv[1])))
