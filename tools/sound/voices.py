"""Voices: nobody says a word, everybody means something.

A phrase is written in syllables such as "ba/ du-\\": a consonant, one vowel or two that melt into each other, and how
it is said: / rises, \\ falls, ^ starts high, _ starts low, ~ wobbles, and every - makes it longer.
"""
import re
from dataclasses import dataclass
from functools import partial

import numpy as np

from instruments import clap
from synth import RATE, Sound, band, fade, noise, room, source_of


@dataclass
class Speaker:
    pitch: float         # of the voice, in hertz
    size: float          # of the head: 1 is a grown-up, more is smaller
    speed: float = 1
    growl: float = 0     # how rough
    breath: float = .05
    lively: float = 1    # how far the pitch moves


ZORV = Speaker(pitch=245, size=1.22, speed=1.05)
KIBBO = Speaker(pitch=520, size=1.75, speed=1.2, growl=.12, lively=1.25)
QUILLWICK = Speaker(pitch=330, size=.95, speed=1.5, growl=.3, breath=.12, lively=.8)
BOSS = Speaker(pitch=78, size=.72, speed=.5, growl=.6, breath=.1, lively=.6)

VOWELS = {"a": (850, 1350, 2700), "e": (520, 1900, 2650), "i": (320, 2350, 3100), "o": (520, 950, 2500),
          "u": (340, 780, 2350)}
SOFT, HARD, HISSING = "mnlwyr", "bdgptk", "hszf"

# Family: how many clips, who speaks, and phrases that take turns.
FAMILIES = {
    "KibboHurt": (19, KIBBO, ["ya^\\", "ei^\\", "wau^\\", "i^\\ i\\", "na^\\", "yo^u\\", "hai^\\"]),
    "KibboMoan": (12, KIBBO, ["mu-~\\", "o-u\\", "nye-\\ e_", "mi_~\\ u\\", "wu-~"]),
    "KibboBuff": (2, KIBBO, ["ha/ ha/ hi^/", "yi/ ya^/-"]),
    "KibboDebuff": (5, KIBBO, ["wo\\ wo_\\", "ne^\\ u_-\\", "bu\\ bu_~", "o~\\-", "mi\\ mo_\\"]),
    "KibboWorry": (8, KIBBO, ["u^ o_", "mi/ mi/", "ye~/", "wu/ u^~", "ni^ nu_/", "hu/ e^/"]),
    "KibboDazed": (9, KIBBO, ["wo~- wo_~-", "bi~ bu_~ ba~", "o~-u~\\", "le~ lo_~-", "ya~\\ u_~"]),
    "TrainerSendKibboOut": (21, ZORV, ["go/ ba^\\", "da du/ da^-", "hei^/ yo\\", "wi/ go^-\\", "a/ li^ ha-",
                                       "zu ba/ di^\\", "ya/ ta^-"]),
    "TrainerComplement": (20, ZORV, ["o/ ye^-\\", "na/ i^su", "bo ni^/ ta\\", "wau^-\\", "he^ he/", "gu/ bi^ du\\",
                                     "la li^/"]),
    "TrainerKibboPutDown": (19, ZORV, ["pf_ bu\\", "ha^ ha\\ ha_", "ne ne^ ne_", "bla\\ bla_\\", "mo^ li\\ to_",
                                       "pu-\\", "ya^ ya\\"]),
    "TrainerLoseZorv": (14, ZORV, ["o^ no-\\", "au-\\~", "ba\\ du_\\ mo_-", "ne^-\\", "wo ha\\ u_-", "mu\\ mu_-\\"]),
    "TrainerWin": (17, ZORV, ["ya^ hu^/-", "wu/ hu^-", "ba/ ba^ ba^-", "hi^ ha^ hi^/", "ye^-\\ a^", "ta da^-/",
                              "o/ la^ la^"]),
    "TrainerWinAgainstZorv": (3, ZORV, ["ha/ ha^ ha^-\\", "wu^ li/ ta^-", "ye/ ye^ ye^/-"]),
    "TrainerHappyZorv": (20, ZORV, ["hi^ hi/", "la la^/", "o/ ho^\\", "mi ma^ mo/", "ye^/", "du di^ du/", "ha^-\\ ha"]),
    "TrainerMoan": (10, ZORV, ["u-~\\", "o_-\\", "mm_ au-\\", "ne-\\ u_", "ha_-\\"]),
    "TrainerEngageZorv": (12, ZORV, ["hei^\\", "yo/ du^\\", "a^ ha-\\", "ba di^/", "o/ i^ yo\\", "zo/ zo^"]),
    "TrainerEngageAgainstZorv": (11, ZORV, ["hm_/ ha^\\", "du/ da^ du_", "go^ li/ go", "o-/ ho^\\", "ta/ ta^ ta_"]),
    "TrainerEngageAgainstZorvDimension": (5, ZORV, ["wi~/ zo^-~", "u~- a^\\", "zi^ zu~ zi/", "wo~/ wa^~", "li^ lo~-"]),
    "TrainerRandom": (10, ZORV, ["du du_ di du^ da", "la- li lu_-", "hm hm^ hm_ hm", "pa pi/ po_ pu",
                                 "mi^ mu mi_ mu-"]),
    "TrainerRandomInSegmented": (2, ZORV, ["du~ di^~ du_~-", "la~- lo_~-\\"]),
    "TrainerBlackoutZorv": (4, ZORV, ["o^ u_-\\~", "wa-\\ wa_-\\~", "mu~\\ mu_-~\\", "ai^-\\ u_~-\\"]),
    "QuillwickSave": (3, QUILLWICK, ["ta ta/ ko^ ki ta_ ku\\ ho ho_", "ki^ ka ki^ ku-\\ ha ka/ ta",
                                     "o^- yo ki ta/ ta^ ku_ ho\\"]),
    "RaidBossHurt": (1, BOSS, ["wo^a-\\"]),
    "RaidBossDazed": (0, BOSS, ["o~- u_~-\\"]),
}


def speak(speaker, phrase, color=0.0):
    """color: -1 to 1, makes the same phrase come from another mouth."""
    frames, step = [], 441                             # the mouth moves a hundred times a second
    for consonant, first, second, marks in re.findall(r"([b-df-hj-np-tv-z]*)([aeiou]?)([aeiou]?)([-/\\^_~]*)", phrase):
        if not consonant and not first:
            continue
        start = np.array(VOWELS[first or "u"])
        end = np.array(VOWELS[second or first or "u"])
        count = int(15 / speaker.speed * 1.75 ** marks.count("-") * (1.25 if second else 1))
        rise = speaker.lively * (6 * marks.count("/") - 8 * marks.count("\\"))
        base = speaker.lively * (5 * marks.count("^") - 4 * marks.count("_"))
        kind = consonant[:1]
        for i in range(count):
            part = i / count
            opening = min(1, part * count / (4 if kind and kind in SOFT else 2))
            level = opening * min(1, (1 - part) * count / 4)
            hiss = max(0, 1 - i / 4) if kind and kind in HISSING + HARD else 0
            formants = start + (end - start) * part
            if kind and kind in SOFT:
                formants = formants * (.55 + .45 * opening)
            wobble = 1.8 * np.sin(i * .55) * marks.count("~")
            frames.append((base + rise * part + wobble, *formants, level if first else level * .4, hiss))
        frames += [(frames[-1][0], *frames[-1][1:4], 0, 0)] * (2 if kind and kind in HARD else 1)
    tracks = np.array(frames + [frames[-1][:4] + (0, 0)] * 6).T
    smooth = np.array([.25, .5, .25])
    tracks = np.array([np.convolve(np.pad(track, 1, "edge"), smooth, "valid") for track in tracks])
    tone, f1, f2, f3, level, hiss = tracks
    at = np.arange(len(tone)) * step
    samples = np.arange(len(tone) * step)
    frequency = speaker.pitch * 2 ** ((tone + 2.5 * color) / 12)
    size = speaker.size * (1 + .12 * color)
    turns = np.cumsum(np.interp(samples, at, frequency)) / RATE
    voice = np.zeros(len(samples))
    for k in range(1, min(40, int(6500 / frequency.min()))):
        pitch = k * frequency
        strength = sum(gain * np.exp(-((pitch - f * size) / (width * size)) ** 2)
                       for f, gain, width in ((f1, 1, 190), (f2, .55, 240), (f3, .3, 320)))
        voice += np.interp(samples, at, level * (strength + .04) / k ** .35) * np.sin(2 * np.pi * k * turns)
    rough = 1 + speaker.growl * (np.sin(np.pi * turns) + .5 * np.sin(2 * np.pi * 31 * samples / RATE))
    air = noise(len(samples) / RATE, 1200 * size, 6500, 20 + len(phrase))
    air *= np.interp(samples, at, hiss * .5 + level * speaker.breath)
    return fade(np.tanh(1.3 * voice * rough) + .5 * air, .004, .02)


def clip(speaker, phrase, color):
    return room(speak(speaker, phrase, color), .25, .12)


def crowd(count):
    """People on the stands for so many samples, without a seam."""
    chance = np.random.default_rng(3)
    sides = np.zeros((2, count))
    happy = [phrase for family in ("TrainerWin", "TrainerHappyZorv", "TrainerRandom") for phrase in FAMILIES[family][2]]
    calls = [band(speak(ZORV, phrase, color), 250, 2600) for phrase in happy for color in (-1, .1, 1)]
    claps = [clap(strength=level) for level in (.15, .25)]
    for sounds, times, level in ((calls, 9, .09), (claps, 14, .4)):
        for _ in range(int(count / RATE * times)):
            sound, left = sounds[chance.integers(len(sounds))], chance.random()
            places = (chance.integers(count) + np.arange(len(sound))) % count
            sides[0, places] += level * left * sound
            sides[1, places] += level * (1 - left) * sound
    seam = RATE
    for side in range(2):
        murmur = noise((count + seam) / RATE, 250, 900, 40 + side)
        blend = np.linspace(0, 1, seam)
        murmur[:seam] = murmur[:seam] * np.sqrt(blend) + murmur[count:] * np.sqrt(1 - blend)
        sides[side] += .05 * murmur[:count]
    return sides


def sounds():
    source = source_of("voices")
    for family, (count, speaker, phrases) in FAMILIES.items():
        for n in range(max(count, 1)):
            phrase, color = phrases[n % len(phrases)], np.sin(n * 2.4)
            yield Sound("sounds", f"{family}{n if count else ''}.wav", partial(clip, speaker, phrase, color),
                        source, -12 if family.startswith("TrainerRandom") else -14)     # who walks by is far away
