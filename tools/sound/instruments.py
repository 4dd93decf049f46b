"""The band: what a pupil finds in a desk. Each instrument plays one note: frequency, seconds and strength (0 to 1)."""
import numpy as np

from synth import RATE, decay, fade, harmonics, noise, phase, seconds


def ring(frequency, duration, partials, bend=0.0):
    """A struck or plucked body: (ratio, level, seconds to fade) for every partial. bend: how sharp it starts."""
    t = seconds(duration)
    turns = phase(frequency * (1 + bend * np.exp(-t * 30)))
    sound = np.zeros(len(t))
    for ratio, level, time in partials:
        if frequency * ratio < 16000:
            sound += level * np.exp(-6.9 * t / time) * np.sin(2 * np.pi * ratio * turns)
    return sound


def blow(frequency, duration, shape, vibrato=.004, scoop=.03, attack=.03, release=.06):
    """A steady tone; shape(harmonic, its frequency) tells how strong each harmonic is."""
    t = seconds(duration + release)
    wobble = vibrato * np.clip(t / .4, 0, 1) ** 2 * np.sin(2 * np.pi * 5.6 * t)
    turns = phase(frequency * (1 + wobble - scoop * np.exp(-t * 40)))
    levels = [shape(k, k * frequency) for k in range(1, max(2, int(7000 / frequency)))]
    return fade(harmonics(turns, levels), attack, release), turns


def kazoo(frequency, duration, strength):
    sound, turns = blow(frequency, duration, lambda k, f: (.35 + np.exp(-((f - 1300) / 700) ** 2)) / k ** .55,
                        vibrato=.011, scoop=.07, attack=.02, release=.05)
    buzz = np.sign(np.sin(2 * np.pi * turns)) * noise(len(turns) / RATE, 1500, 6000, 3)[:len(turns)]
    return strength * (.22 * np.tanh(1.5 * sound) + .035 * fade(buzz, .02, .05))


def recorder(frequency, duration, strength):
    sound, turns = blow(frequency, duration, lambda k, f: [0, 1, .2, .25, .08, .08][k] if k < 6 else 0,
                        vibrato=.006, scoop=.015, attack=.035)
    breath = fade(noise(len(turns) / RATE, frequency * .9, frequency * 2.4, 4), .01, .05)
    chiff = noise(.05, 2000, 6000, 6) * decay(.05, .05)
    sound = .34 * sound + .025 * breath[:len(sound)]
    sound[:len(chiff)] += .05 * chiff[:len(sound)]
    return strength * sound


def whistle(frequency, duration, strength):
    sound, turns = blow(frequency, duration, lambda k, f: [0, 1, .2, .1, .04][k] if k < 5 else 0,
                        vibrato=.014, scoop=.05, attack=.04)
    return strength * (.33 * sound + .02 * fade(noise(len(turns) / RATE, 2500, 7000, 4), .03, .05)[:len(sound)])


def melodica(frequency, duration, strength):
    one, _ = blow(frequency * 1.002, duration, lambda k, f: np.exp(-f / 2600) / k ** .7, scoop=.01, attack=.04)
    two, _ = blow(frequency * .998, duration, lambda k, f: np.exp(-f / 2600) / k ** .7, scoop=.01, attack=.04)
    return strength * .16 * (one + two)


def hum(frequency, duration, strength):
    """A class that hums along."""
    voices = [blow(frequency * tune, duration, lambda k, f: np.exp(-((f - 420) / 420) ** 2) + .25 / k ** 2,
                   vibrato=.008, scoop=.02, attack=.12, release=.18)[0] for tune in (.996, 1, 1.005)]
    return strength * .17 * sum(voices)


def toypiano(frequency, duration, strength):
    sound = ring(frequency, max(duration, .7), [(1, 1, 1.1), (2.003, .35, .7), (3.02, .25, .4),
                                                (5.43, .22 * strength, .2),
                                               (8.9, .12 * strength, .1)])
    return strength * .3 * fade(sound, .001, .08) + _knock_of(sound, .05 * strength)


def musicbox(frequency, duration, strength):
    sound = ring(frequency, max(duration, 1.4), [(1, 1, 1.9), (2.0, .12, 1.2), (3.01, .2, .7), (6.27, .16, .25)])
    return strength * .3 * fade(sound, .001, .2)


def glock(frequency, duration, strength):
    sound = ring(frequency, .9, [(1, 1, 1.1), (2.76, .3, .4), (5.4, .2, .15)])
    return strength * .28 * fade(sound, .001, .1)


def pencils(frequency, duration, strength):
    """A xylophone of pencils."""
    sound = ring(frequency, .35, [(1, 1, .4), (3.93, .45, .14), (9.2, .2, .05)])
    return strength * .42 * fade(sound, .0008, .05) + _knock_of(sound, .08 * strength)


def rubber(frequency, duration, strength):
    """A rubber band over a tin."""
    partials = [(k, (1 / k) * (1 + .5 * (k % 3 == 0)), .9 / k ** .6) for k in range(1, 12)]
    return strength * .3 * fade(ring(frequency, .7, partials, bend=.05), .0015, .1)


def ruler(frequency, duration, strength):
    """A ruler over the edge of the desk: it rattles, and its tone rises at the end."""
    long = max(.3, min(duration + .15, .9))
    t = seconds(long)
    turns = phase(frequency * (1 + .04 * np.exp(-t * 20) + .05 * (t / long) ** 4))
    sound = sum(np.sin(2 * np.pi * k * turns) / k ** .6 * np.exp(-t * (2 + k * .7)) for k in range(1, 16))
    rattle = 1 + .5 * np.sign(np.sin(2 * np.pi * turns)) * np.exp(-t * 9)
    return strength * .24 * fade(np.tanh(sound * rattle), .001, .05)


def bass(frequency, duration, strength):
    partials = [(k, 1 / k ** .6, 1.5 / k ** .6) for k in range(1, 13)]      # small speakers leave out the lowest
    sound = ring(frequency, min(duration + .08, 1.6), partials, bend=.015)
    return strength * .5 * fade(sound, .004, .08) + _knock_of(sound, .1 * strength, 300)


def tuba(frequency, duration, strength):
    sound, _ = blow(frequency, duration, lambda k, f: np.exp(-f / 600) / k ** .3, vibrato=.003, scoop=.05, attack=.03)
    return strength * .45 * sound


def _knock_of(sound, level, pitch=1400):
    """The knock of the hammer or finger, as long as the sound."""
    knock = np.zeros(len(sound))
    hit = noise(.03, pitch * .6, pitch * 2, 9) * decay(.03, .03)
    knock[:len(hit)] = level * hit[:len(sound)]
    return knock


# Percussion: the same arguments, of which only the strength counts.

def tap(frequency=0, duration=0, strength=1):
    """The blunt end of a pencil on the desk."""
    wood = ring(1150, .06, [(1, 1, .045), (2.2, .6, .03), (3.7, .3, .02)])
    return strength * fade(.4 * wood + .2 * noise(.06, 1500, 7000, 2) * decay(.06, .02), .0005, .01)


def rim(frequency=0, duration=0, strength=1):
    wood = ring(1900, .05, [(1, 1, .05), (1.7, .7, .03)])
    return strength * .5 * fade(wood, .0005, .01)


def knock(frequency=0, duration=0, strength=1):
    """A fist on a cardboard box."""
    t = seconds(.28)
    boom = np.sin(2 * np.pi * phase(58 + 110 * np.exp(-t * 38))) * decay(.28, .3)
    slap = ring(390, .28, [(1, .6, .12), (1.59, .5, .09), (2.3, .3, .06)]) + noise(.28, 300, 2500, 8) * decay(.28, .07)
    return strength * fade(.8 * boom + .45 * slap, .001, .03)


def clap(frequency=0, duration=0, strength=1):
    hands = noise(.16, 900, 5200, 11)
    t = seconds(.16)
    envelope = sum(np.where(t >= at, np.exp(-(t - at) * speed), 0) for at, speed in ((0, 220), (.011, 200), (.022, 38)))
    return strength * .42 * fade(hands * envelope, .0005, .02)


def paper(frequency=0, duration=0, strength=1):
    """A sheet that is snapped."""
    t = seconds(.12)
    crackle = noise(.12, 2200, 11000, 12) * (.5 + np.abs(noise(.12, 0, 300, 13)))
    return strength * .5 * fade(crackle * np.exp(-t * 45), .002, .02)


def shaker(frequency=0, duration=0, strength=1):
    """A tin of paper clips."""
    t = seconds(.09)
    return strength * .26 * fade(noise(.09, 5500, 13000, 14) * np.minimum(t / .018, 1) * np.exp(-t * 45), .002, .02)


def bell(frequency=0, duration=0, strength=1):
    return strength * .2 * fade(ring(2093, 1.2, [(1, 1, 1.4), (2.4, .5, .8), (3.9, .3, .4)]), .001, .2)


def scratch(frequency=0, duration=0, strength=1):
    """An eraser, back and forth."""
    t = seconds(.14)
    return strength * .35 * fade(noise(.14, 700, 3200, 15) * np.sin(np.pi * t / .14) ** 1.5, .01, .03)


def boom(frequency=0, duration=0, strength=1):
    """The big drum: an empty locker."""
    t = seconds(.9)
    skin = np.sin(2 * np.pi * phase(46 + 70 * np.exp(-t * 22))) * decay(.9, 1)
    door = ring(330, .9, [(1, .5, .4), (1.47, .5, .3), (2.09, .4, .25)]) + noise(.9, 200, 2000, 16) * decay(.9, .15)
    return strength * fade(.8 * skin + .35 * door, .001, .1)
