"""Reads short scores and lets the band play them.

A melody is written in degrees of the scale, one word for every eighth: "5 - 3+4 . #7 8" holds the 5, plays 3 and 4 in
half the time, rests, and goes on with a raised 7 and the octave. "," after a degree means an octave lower. Chords are
degrees too: "6" as the scale has it, "5M" made major, "b7M" lowered, "4/5" two in a bar. A groove has a text for every
player, spread over the bar: x chord, o soft, digits single notes of the chord, - hold, . rest.
"""
import re
from dataclasses import dataclass, replace
from functools import lru_cache

import numpy as np

import instruments
from synth import RATE, balance, fade, loudness, note, room
from voices import crowd

SCALES = {"major": (0, 2, 4, 5, 7, 9, 11), "minor": (0, 2, 3, 5, 7, 8, 10), "dorian": (0, 2, 3, 5, 7, 9, 10),
          "lydian": (0, 2, 4, 6, 7, 9, 11)}
HIGH = {"recorder", "whistle", "toypiano", "musicbox", "glock", "pencils"}       # sound an octave above the score
LOW = {"ruler", "tuba", "bass"}


@dataclass
class Groove:
    bass: str
    comp: str
    light: dict        # drums from the start
    full: dict         # more drums from the second section on
    eighths: int = 8   # in a bar
    swing: float = 0   # how much later, in eighths, every second one comes


@dataclass
class Track:
    name: str
    tempo: int         # quarters a minute
    key: str           # the note of degree 1
    scale: str
    groove: str
    leads: str         # who plays the tune in each section of the form; "a+b": b adds a second voice
    comp: str
    bass: str
    chords: dict       # eight bars for each section; in C the band takes a breath
    tune: dict         # phrases of two bars
    form: str = "ADBD"
    pad: str = ""
    loops: bool = True
    volume: float = 1      # at which the game plays it
    loudness: float = -25  # LUFS, as it is heard there
    crowd: bool = False    # people on the stands


# Of each section. A capital is the phrase as it comes back, if a tune has that; else it comes back as it was. A tune
# whose first section asks (it ends away from home) has a D that answers.
PHRASES = {"A": "pqPr", "B": "stSu", "C": "vwVx", "D": "pqPz"}


GROOVES = {
    "stroll": Groove("1--.5--.", "..x...x.", {"shaker": "o.o.o.o.", "tap": "..o...o."},
                     {"knock": "x...x...", "rim": "..x...xo", "shaker": ".o.o.o.o"}, swing=.16),
    "bounce": Groove("1.5.1.5.", ".x.x.x.x", {"shaker": "oooooooo", "knock": "x...x..."},
                     {"clap": "..x...x.", "tap": "o..o..o."}),
    "march": Groove("1.5.1.5.", "..x...x.", {"tap": "x..xx.x.x..xx.xx", "knock": "x...x..."},
                    {"paper": "..x...x.", "boom": "x......."}),
    "ska": Groove("1.3.5.3.", ".x.x.x.x", {"rim": ".x.x.x.x", "knock": "..x...x."},
                  {"clap": "..x...x.", "shaker": "xoxoxoxo"}),
    "bossa": Groove("1--55--1", "x..x..x.", {"shaker": "xoxoxoxo", "rim": "x..x..x."},
                    {"knock": "x..xx..x", "tap": ".o..o.o."}),
    "swing": Groove("1-3-5-3-", "..x....x", {"shaker": "x.xox.xo", "rim": "..x...x."},
                    {"knock": "x.......", "scratch": "..x...x."}, swing=.34),
    "waltz": Groove("1-----", "..x.x.", {"tap": "..o.o."}, {"knock": "x.....", "shaker": "..x.x.", "rim": "....o."}, 6),
    "jig": Groove("1-.5-.", "..x..x", {"shaker": "xooxoo", "knock": "x....."}, {"clap": "...x..", "tap": "x.xx.x"}, 6),
    "tango": Groove("1--.5.1.", "x..xx.x.", {"scratch": "x..xx.x.", "knock": "x......."},
                    {"rim": "x..xx.x.", "clap": "......x.", "shaker": "oooooooo"}),
    "drive": Groove("1.811.81", "x..x..x.", {"knock": "x.....x.x.......", "shaker": "xoxoxoxo"},
                    {"clap": "..x...x.", "tap": "..o.o.x...o.o.xo"}),
    "chase": Groove("1.8.5.8.", ".xx..xx.", {"tap": "x.xox.xox.xox.xo", "knock": "x...x..."},
                    {"paper": "..x...x.", "rim": "x..x..x."}),
    "funk": Groove("1..1.58.", "....x..x", {"knock": "x..x....", "rim": "..x...x."},
                   {"clap": "..x...x.", "scratch": "......x.x.......", "shaker": "xoxoxoxo"}, swing=.2),
    "lull": Groove("1---5---", "1.3.4.3.", {}, {"shaker": "..o...o.", "rim": "....o..."}),
    "float": Groove("1-----5-", "1.345.43", {"shaker": "o...o..."}, {"knock": "x.......", "rim": "....x...",
                                                                     "tap": "...o..o."}),
    "plod": Groove("1...5...", "..x...x.", {"knock": "o...o...", "scratch": "..o...o."},
                   {"rim": "..x...x.", "tap": "...o...o"}),
    "solemn": Groove("1-------", "x-------", {"boom": "o......."}, {"bell": "x.......", "tap": "....o.oo"}),
    "boss": Groove("1.11.11.", "x...x..x", {"boom": "x..x....", "clap": "....x..."},
                   {"knock": "..x...xx", "paper": "xoxoxoxo", "tap": "..x.x.xxx.x.xxxx"}),
    "stadium": Groove("1..15.5.", "x..x..x.", {"boom": "x..x....", "clap": "..x...x."},
                      {"shaker": "xoxoxoxo", "tap": "....x.xx....xxxx", "knock": "x..xx..."}),
}

LEVELS = {"lead": 0, "second": -6, "comp": -8, "pad": -13, "bass": -7, "drums": -7}      # in decibels
DRUMS = {"tap": 7, "rim": 4, "clap": 7, "paper": 9, "shaker": 11, "scratch": 4}      # how much louder in the band
PANS = {"lead": 0, "second": .35, "comp": -.38, "pad": .2, "bass": 0, "drums": .12}


@lru_cache(maxsize=None)
def evenness(instrument, key):
    """What makes an instrument as loud as the others."""
    return 10 ** ((-20 - loudness(getattr(instruments, instrument)(note(key), .4, .8))) / 20)


@lru_cache(maxsize=None)
def play(instrument, key, length, strength):
    sound = getattr(instruments, instrument)(note(key), length, strength)
    level = evenness(instrument, round(key / 6) * 6) if key else 10 ** (DRUMS.get(instrument, 0) / 20)
    return (sound * level).astype(np.float32)


def pitch(track, degree):
    """The MIDI key of a degree such as "#7," in the tune's octave."""
    sharp, number, lower = re.fullmatch(r"([#b]?)(\d+)(,*)", degree).groups()
    octave, step = divmod(int(number) - 1, 7)
    tonic = round(69 + 12 * np.log2(note(track.key) / 440))
    return tonic + SCALES[track.scale][step] + 12 * (octave - len(lower)) + {"#": 1, "b": -1, "": 0}[sharp]


def chord(track, name):
    """The MIDI keys of a triad, root first."""
    degree = name.rstrip("M")
    root = pitch(track, degree)
    if name.endswith("M"):
        return [root, root + 4, root + 7]
    return [root] + [pitch(track, str(int(degree) + up)) for up in (2, 4)]


def near(key, center):
    """The same note in the octave around `center`."""
    return key + 12 * round((center - key) / 12)


def bars_of(track):
    """Every bar of the form: (section's number, bar in it, its chords, its melody as words)."""
    eighths = GROOVES[track.groove].eighths
    if len(track.leads.split()) != len(track.form):
        raise ValueError(f"{track.name}: {track.form} needs a lead for each section")
    for number, section in enumerate(track.form):
        phrases = [track.tune.get(name) or track.tune[name.lower()] for name in PHRASES[section]]
        bars = [bar.split() for phrase in phrases for bar in phrase.split("|")]
        chords = track.chords[section].split()
        if len(bars) != 8 or len(chords) != 8 or any(len(bar) != eighths for bar in bars):
            raise ValueError(f"{track.name}: section {section} doesn't add up: {[len(bar) for bar in bars]}")
        for i, (names, bar) in enumerate(zip(chords, bars)):
            yield number, i, [chord(track, name) for name in names.split("/")], bar


class Performance:
    def __init__(self, track):
        self.track = track
        self.groove = GROOVES[track.groove]
        self.eighth = 30 / track.tempo
        self.length = int(8 * len(track.form) * self.groove.eighths * self.eighth * RATE)
        self.buses = {part: np.zeros(self.length + 3 * RATE, np.float32) for part in LEVELS}
        self.chance = np.random.default_rng(len(track.name) + track.tempo)

    def when(self, eighths):
        """Swing delays what stands between the beats."""
        into = eighths % 2
        return (eighths + self.groove.swing * (1 - abs(into - 1))) * self.eighth

    def put(self, part, instrument, key, at, length, strength):
        """A note at so many eighths."""
        key = 0 if part == "drums" else key + 12 * (instrument in HIGH) - 12 * (instrument in LOW)
        seconds = round(length * self.eighth * .94, 3)
        sound = play(instrument, key, seconds, round(strength, 2))
        human = 0 if at == 0 else self.chance.normal(0, .003)
        start = max(0, int((self.when(at) + human) * RATE))
        self.buses[part][start:start + len(sound)] += sound[:len(self.buses[part]) - start]

    def pattern(self, text):
        """(place in the bar, length, sign) of each event of a groove's text."""
        step = self.groove.eighths / len(text)
        for hit in re.finditer(r"[^-.]-*", text):
            yield hit.start() * step, len(hit.group()) * step, hit.group()[0]

    def perform(self):
        for number, i, chords, melody in bars_of(self.track):
            start = (number * 8 + i) * self.groove.eighths
            self.accompany(start, number, i, chords)
            self.sing(start, self.track.leads.split()[number], chords, melody)
        return self.mix()

    def sing(self, start, lead, chords, melody):
        lead, _, second = lead.partition("+")
        words = " ".join(melody)
        place = 0
        for word in re.findall(r"[^-. ]\S*(?: -)*|\.|-", words):
            length = word.count("-") + 1 if word[0] not in "-." else 1
            tones = [] if word[0] in "-." else word.split()[0].split("+")
            for n, degree in enumerate(tones):
                key, at = pitch(self.track, degree), place + n / len(tones)
                strength = .9 if at % 4 == 0 else .78
                self.put("lead", lead, key, start + at, length / len(tones), strength)
                if second:
                    now = chords[int(at / self.groove.eighths * len(chords))]
                    below = max(tone for root in now for tone in range(root % 12, key - 2, 12))
                    self.put("second", second, below, start + at, length / len(tones), .8)
            place += length

    def accompany(self, start, number, i, chords):
        track, groove = self.track, self.groove
        is_calm = track.form[number] == "C"
        if is_calm:
            bass, comp = ("1---5---", "1.3.4.3.") if groove.eighths == 8 else ("1-----", "1.3.4.")
            groove = replace(groove, bass=bass, comp=comp)
        if i == 7 and number == len(track.form) - 1 and not track.loops:      # everybody stops on one last chord
            hold = "-" * (groove.eighths - 1)
            groove = Groove("1" + hold, "x" + hold, {"knock": "x" + hold, "bell": "o" + hold}, {}, groove.eighths)
        for at, length, sign in self.pattern(groove.bass):
            now = chords[int(at / groove.eighths * len(chords))]
            key = {"1": now[0], "3": now[1], "5": now[2], "8": now[0] + 12}[sign]
            root = near(now[0], 53)
            self.put("bass", track.bass, root + key - now[0] - (12 if sign == "5" and root > 52 else 0), start + at,
                     length, .8)
        for at, length, sign in self.pattern(groove.comp):
            now = sorted(near(tone, 60) for tone in chords[int(at / groove.eighths * len(chords))])
            keys = now if sign in "xo" else [(now + [now[0] + 12, now[1] + 12])[int(sign) - 1]]
            for key in keys:
                self.put("comp", track.comp, key, start + at, length, .7 if sign != "o" else .45)
        if track.pad and number:
            for n, now in enumerate(chords):
                length = groove.eighths / len(chords)
                for tone in now:
                    self.put("pad", track.pad, near(tone, 62), start + n * length, length, .7)
        drums = list(groove.light.items()) + (list(groove.full.items()) if number and not is_calm else [])
        if i == 7 and drums and groove.light is self.groove.light:     # into the next section
            drums = drums[:1] + [("tap", "....x.xx" if groove.eighths == 8 else "..x.xx"), ("knock", "x.......")]
        for drum, text in drums:
            for at, _, sign in self.pattern(text):
                self.put("drums", drum, 0, start + at, 0, .95 if sign == "x" else .45)

    def mix(self):
        sides = np.zeros((2, self.length + 3 * RATE), np.float32)
        for part, bus in self.buses.items():
            if not bus.any():
                continue
            level = 10 ** ((LEVELS[part] - loudness(bus, True)) / 20)
            angle = (PANS[part] + 1) * np.pi / 4
            for side, share in zip(sides, (np.cos(angle), np.sin(angle))):
                side += bus * np.float32(level * share)
        self.buses.clear()      # they take half of the memory
        middle = sides.mean(0)
        whole = room(middle, .9, .28, sides=2)
        whole[:, :len(middle)] += sides - middle
        return self.close(balance(whole))

    def close(self, whole):
        """A loop's end rings on in its start; a piece that ends rings out."""
        if not self.track.loops:
            return np.array([fade(side, 0, 1) for side in whole[:, :self.length + 2 * RATE]])
        tail = whole[:, self.length:]
        loop = whole[:, :self.length].copy()
        loop[:, :tail.shape[1]] += tail
        return loop


def perform(track):
    sound = Performance(track).perform()
    return sound + crowd(sound.shape[1]) if track.crowd else sound
