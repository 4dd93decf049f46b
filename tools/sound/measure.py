#!/usr/bin/python3
"""Listens to rendered sounds for whoever can't: a line of figures for each, and pictures of what is heard when.

loud  LUFS in the game, at the volume it plays the sound with
peak  of the file, 1 is full scale
seam  the jump from the last sample to the first, beside the steepest ones within: more than 1 clicks in a loop
then how many percent of the power lie below 120 Hz, 400 Hz, 1 kHz, 2 kHz, 5 kHz and above
"""
import argparse
import os
import pathlib
from concurrent.futures import ProcessPoolExecutor

os.environ["OMP_NUM_THREADS"] = "1"
import numpy as np
import soundfile
from PIL import Image

import effects
import music
from synth import loudness

EDGES = (0, 120, 400, 1000, 2000, 5000, 30000)
VOLUMES = {**{track.name: track.volume for track in music.TRACKS},
           **{function.__name__: volume for function, volume in effects.VOLUMES.items()}}


def figures(file):
    sound, rate = soundfile.read(file, always_2d=True)
    name, both = file.name.split(".")[0], sound.mean(1)
    heard = loudness(sound.T, "music" in file.parts) + 20 * np.log10(VOLUMES.get(name, 1))
    seam = abs(both[0] - both[-1]) / np.percentile(np.abs(np.diff(both)), 99.9)
    power, pitches = np.abs(np.fft.rfft(both)) ** 2, np.fft.rfftfreq(len(both), 1 / rate)
    parts = 100 * np.histogram(pitches, EDGES, weights=power)[0] / power.sum()
    return (f"{name:28}{len(both) / rate:6.1f} s{heard:7.1f}{np.abs(sound).max():6.2f}{seam:6.2f}   "
            + "".join(f"{part:4.0f}" for part in parts))


def picture(file, folder):
    """Time goes right, pitch goes up from 50 Hz to 16 kHz, brighter is louder."""
    sound, rate = soundfile.read(file, always_2d=True)
    size, width = 8192, 1200
    both = np.pad(sound.mean(1), size // 2)
    starts = np.linspace(0, len(both) - size, width).astype(int)
    spectra = np.abs(np.fft.rfft(np.array([both[at:at + size] for at in starts]) * np.hanning(size)))
    rows = (np.geomspace(16000, 50, 400) * size / rate).astype(int)
    level = 20 * np.log10(spectra[:, rows].T / spectra.max() + 1e-6)
    brightness = (np.clip(1 + level / 70, 0, 1) * 255).astype(np.uint8)
    Image.fromarray(brightness).save(folder / (file.name.split(".")[0] + ".png"))


def main():
    arguments = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    arguments.add_argument("folder", type=pathlib.Path, help="what build.py rendered, or a part of it")
    arguments.add_argument("--pictures", type=pathlib.Path, help="a folder for them")
    given = arguments.parse_args()
    files = sorted(file for kind in ("ogg", "wav") for file in given.folder.rglob("*." + kind))
    print(f"{'':28}{'length':>8}{'loud':>7}{'peak':>6}{'seam':>6}   <120 400  1k  2k  5k   >")
    with ProcessPoolExecutor() as pool:
        for line in pool.map(figures, files):
            print(line)
        if given.pictures:
            given.pictures.mkdir(parents=True, exist_ok=True)
            list(pool.map(picture, files, [given.pictures] * len(files)))


if __name__ == "__main__":
    main()
