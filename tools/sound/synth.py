"""The building blocks of every sound: waves, noise, envelopes, filters, room, loudness. Sounds are arrays at RATE."""
import pathlib
from dataclasses import dataclass
from typing import Callable

import numpy as np

RATE = 44100


@dataclass
class Sound:
    """One file to be: the asset id in its pack, a function that renders it, and all that the result depends on."""
    pack: str
    name: str
    render: Callable      # answers an array of samples, or two rows for stereo
    recipe: str           # text that changes whenever the sound does
    loudness: float       # LUFS of the file's loudest moment (effects) or of the whole (music)


def source_of(*modules):
    return "".join((pathlib.Path(__file__).parent / (module + ".py")).read_text() for module in modules)


def seconds(duration):
    return np.arange(round(duration * RATE)) / RATE


def note(name):
    """The frequency of "c4", "f#5", "bb3"; numbers are MIDI keys."""
    if not isinstance(name, str):
        return 440 * 2 ** ((name - 69) / 12)
    key = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}[name[0]]
    key += name.count("#") - name[1:].count("b")
    return note(key + 12 * int(name[-1]) + 12)


def curve(duration, *points):
    """A line through (part of the duration, value) points."""
    x = np.linspace(0, 1, round(duration * RATE), endpoint=False)
    return np.interp(x, [p[0] for p in points], [p[1] for p in points])


def glide(duration, *points):
    """The same for frequencies: even steps sound even."""
    return np.exp(curve(duration, *[(part, np.log(value)) for part, value in points]))


def phase(frequency, count=None):
    """Turns of a wave whose frequency may change."""
    if np.isscalar(frequency):
        return frequency * np.arange(count) / RATE
    return np.cumsum(frequency) / RATE


def sine(frequency, count=None):
    return np.sin(2 * np.pi * phase(frequency, count))


def harmonics(turns, levels):
    """A wave and its overtones, all from one sine and cosine: many more would take long."""
    twice, above, sound = 2 * np.cos(2 * np.pi * turns), 0, 0
    for level in reversed(levels):
        above, sound = sound, level + twice * sound - above
    return sound * np.sin(2 * np.pi * turns)


def fade(sound, attack=.003, release=.01):
    """Softens both ends, so that nothing clicks."""
    sound = np.array(sound)
    a, r = min(int(attack * RATE), len(sound)), min(int(release * RATE), len(sound))
    if a:
        sound[:a] *= .5 - .5 * np.cos(np.pi * np.arange(a) / a)
    if r:
        sound[-r:] *= .5 + .5 * np.cos(np.pi * np.arange(1, r + 1) / r)
    return sound


def decay(duration, time):
    """Falls to a thousandth in `time` seconds."""
    return np.exp(-6.9 * seconds(duration) / time)


def band(sound, low=0, high=RATE):
    """Keeps what lies between two frequencies, with soft edges."""
    count = 1 << (len(sound) - 1).bit_length()
    f = np.fft.rfftfreq(count, 1 / RATE) + 1e-9
    keep = 1 / np.sqrt((1 + (low / f) ** 6) * (1 + (f / high) ** 6))
    return np.fft.irfft(np.fft.rfft(sound, count) * keep, count)[:len(sound)]


def balance(sound, share=.06, corner=3000):
    """Turns the treble up or down until about this share of the power lies in it: neither dull nor shrill."""
    size, reach = 1 << 18, 1 << 7                          # each block rings a little into those beside it
    starts = range(0, sound.shape[1], size - 2 * reach)
    spectra = [np.fft.rfft(sound[:, at:at + starts.step], size) for at in starts]
    f = np.fft.rfftfreq(size, 1 / RATE) + 1e-9
    power = sum((np.abs(spectrum) ** 2).sum(0) for spectrum in spectra)
    above = power[f > corner].sum() / power.sum()
    gain = np.clip(share / (1 - share) * (1 - above) / above, .5, 6)
    tone = gain ** (.5 / (1 + (.5 * corner / f) ** 2))
    out = np.zeros((len(sound), starts[-1] + size), sound.dtype)
    for at, spectrum in zip(starts, spectra):
        out[:, at:at + size] += np.roll(np.fft.irfft(spectrum * tone), reach, axis=1)
    return out[:, reach:reach + sound.shape[1]]


def noise(duration, low=0, high=RATE, seed=1):
    hiss = band(np.random.default_rng(seed).standard_normal(round(duration * RATE)), low, high)
    return hiss / (np.abs(hiss).max() + 1e-9)


def mix(*parts):
    """Adds sounds that begin at given seconds: mix((0, a), (.2, b))."""
    whole = np.zeros(max(int(at * RATE) + len(sound) for at, sound in parts))
    for at, sound in parts:
        start = int(at * RATE)
        whole[start:start + len(sound)] += sound
    return whole


def convolve(sound, answers):
    """The sound as each of the answers turns it, in blocks that overlap."""
    size = min(1 << 18, 1 << (len(sound) + answers.shape[1]).bit_length())
    step = size - answers.shape[1]
    answers = np.fft.rfft(answers, size)
    out = np.zeros((len(answers), len(sound) + 2 * size), sound.dtype)
    for start in range(0, len(sound), step):
        out[:, start:start + size] += np.fft.irfft(np.fft.rfft(sound[start:start + step], size) * answers)
    return out


def room(sound, size=.5, amount=.2, seed=5, sides=1):
    """Lets a sound ring in a small room. Two sides make it stereo."""
    answers = []
    for side in range(sides):
        tail = np.random.default_rng(seed + side).standard_normal(round(size * RATE)) * decay(size, size)
        tail = band(fade(tail, .004, .05), 200, 5500)
        answers.append(tail * amount / np.sqrt((tail ** 2).sum()))
    whole = convolve(sound, np.array(answers))[:, :len(sound) + len(answers[0])]
    whole[:, :len(sound)] += sound
    return whole[0] if sides == 1 else whole


def loudness(sound, whole=False):
    """LUFS of the loudest 0.4 seconds, or of everything but the silent parts."""
    sound = np.atleast_2d(sound)
    window = round(.4 * RATE)
    hop = 2 * window if whole else window // 4             # every second moment tells enough of a long piece
    padded = np.pad(sound, ((0, 0), (0 if whole else window - hop, window)))
    blocks = np.lib.stride_tricks.sliding_window_view(padded, window, axis=1)[:, ::hop]
    f = np.fft.rfftfreq(window, 1 / RATE) + 1e-9
    ear = 10 ** (.2 / (1 + (1680 / f) ** 4)) / (1 + (38 / f) ** 2)
    power = (np.abs(np.fft.rfft(blocks)) ** 2).sum(0) @ ear ** 2 * 2 / window ** 2
    if len(sound) == 1:
        power = power * 10 ** -.15                       # OpenAL gives each speaker 4.5 decibels less of it
    if not whole:
        return -.691 + 10 * np.log10(power.max() + 1e-12)
    power = power[power > 10 ** -7]
    power = power[power > power.mean() / 10] if len(power) else np.array([1e-12])
    return -.691 + 10 * np.log10(power.mean())


def limit(sound, top=.74):
    """Turns a sound down for the moments in which it would pass the top, softly before and after each. Encoding adds a
    little to every peak, and the game would hear one above full scale as a crack."""
    sound, step, reach = np.atleast_2d(sound), 64, 14      # 20 ms to either side
    count = sound.shape[1]
    peaks = np.pad(np.abs(sound).max(0), (0, -count % step)).reshape(-1, step).max(1)
    peaks = np.pad(peaks, 2 * reach, "edge")
    held = np.lib.stride_tricks.sliding_window_view(peaks, 2 * reach + 1).max(1)
    window = np.hanning(2 * reach + 3)[1:-1]
    gain = np.convolve(np.minimum(1, top / np.maximum(held, 1e-9)), window / window.sum(), "valid")
    return sound * np.interp(np.arange(count), (np.arange(len(gain)) + .5) * step, gain).astype(sound.dtype)


def master(sound, target, whole=False):
    """Brings a sound to its loudness without a peak above full scale."""
    mono = np.ndim(sound) == 1
    missing = target - loudness(sound, whole)
    for _ in range(4):
        sound = limit(sound * np.float32(10 ** (missing / 20)))      # which makes it a little softer again
        missing = target - loudness(sound, whole)
        if abs(missing) < .1:
            break
    return sound[0] if mono and np.ndim(sound) == 2 else sound
