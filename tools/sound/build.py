#!/usr/bin/python3
"""Renders the sounds of all modules into FOLDER/PACK/sounds/ID.ogg. Only what changed is rendered again."""
import argparse
import hashlib
import os
import pathlib
import sys
from concurrent.futures import ProcessPoolExecutor

os.environ["OMP_NUM_THREADS"] = "1"      # a process a core is enough
HERE = pathlib.Path(__file__).parent
sys.path[:0] = [str(HERE), str(HERE.parent)]
from making import is_made, read_record, workers, write_record

MODULES = ["music", "voices", "effects"]                 # the longest first
QUALITY = {"music": 0, "sounds": .25, "resources": .25}


def stamp_of(sound, shared):
    return hashlib.sha256(f"{shared}{sound.loudness}{sound.recipe}".encode()).hexdigest()[:16]


def write(sound, file):
    import numpy
    from synth import RATE, master
    samples = master(sound.render(), sound.loudness, sound.pack == "music")
    file.parent.mkdir(parents=True, exist_ok=True)
    encode(numpy.atleast_2d(samples).T, RATE, QUALITY[sound.pack], file)


def encode(frames, rate, quality, file):
    import soundfile
    with soundfile.SoundFile(file, "w", rate, frames.shape[1], format="OGG", subtype="VORBIS") as out:
        level = soundfile._ffi.new("double*", quality)
        soundfile._snd.sf_command(out._file, 0x1300, level, 8)          # SFC_SET_VBR_ENCODING_QUALITY
        for start in range(0, len(frames), 1 << 16):                    # the encoder's stack holds no more at once
            out.write(frames[start:start + (1 << 16)])


def main():
    arguments = argparse.ArgumentParser(description=__doc__)
    arguments.add_argument("--out", type=pathlib.Path, required=True)
    arguments.add_argument("--only", default="", help="only sounds with this in their paths")
    given = arguments.parse_args()
    record = given.out / "rendered.json"
    before = read_record(record)

    from synth import source_of
    shared = source_of("build", "synth", "instruments")
    sounds = {}
    for module in MODULES:
        for sound in __import__(module).sounds():
            file = given.out / sound.pack / "sounds" / (sound.name + ".ogg")
            sounds[str(file.relative_to(given.out))] = sound, file, stamp_of(sound, shared)
    now = {key: before[key] for key, (_, file, stamp) in sounds.items() if before.get(key) == stamp and is_made(file)}
    stale = {key: of for key, of in sounds.items() if key not in now and given.only in key}
    try:
        if stale:
            record.unlink(missing_ok=True)              # killed while composing, it must not vouch for the sounds
            with ProcessPoolExecutor(workers(400)) as pool:
                jobs = [(key, stamp, pool.submit(write, sound, file)) for key, (sound, file, stamp) in stale.items()]
                for key, stamp, job in jobs:
                    job.result()
                    now[key] = stamp
    finally:
        write_record(record, now, indent=0)
    for old in before.keys() - sounds.keys():
        (given.out / old).unlink(missing_ok=True)
    print(f"{len(stale)} of {len(sounds)} sounds rendered")


if __name__ == "__main__":
    main()
