"""The effects: each function below is one sound, named like its asset. Tunes stay in C, to go together."""
import numpy as np

from instruments import (bell, boom, clap, glock, kazoo, knock, melodica, musicbox, paper, pencils, recorder, rim, ring,
                         rubber, ruler, scratch, shaker, tap, toypiano, tuba, whistle)
from synth import RATE, Sound, band, curve, decay, fade, glide, mix, noise, note, phase, room, seconds, sine, source_of
from voices import BOSS, KIBBO, crowd, speak

PENTATONIC = "c5 d5 e5 g5 a5 c6 d6 e6 g6 a6 c7".split()


def tune(instrument, notes, step, length=None, strength=.8, at=0.0):
    """Notes one after another: "c5 e5 . g5"; a + sounds notes together."""
    return mix((0, np.zeros(1)), *[(at + i * step, instrument(note(name), length or step, strength))
                                   for i, word in enumerate(notes.split()) if word != "." for name in word.split("+")])


def swoosh(duration, low, high, seed=7):
    """Air that moves from one pitch to another."""
    hiss = noise(duration, seed=seed)
    parts = 24
    out = np.zeros(len(hiss))
    centers = np.geomspace(low, high, parts)
    for i, center in enumerate(centers):
        window = np.clip(1 - np.abs(np.linspace(0, parts - 1, len(hiss)) - i), 0, 1)
        out += band(hiss, center * .7, center * 1.4) * window
    return fade(out / np.abs(out).max() * np.sin(np.pi * np.linspace(0, 1, len(out))) ** .7, .01, .02)


def bubble(start, end, duration=.09):
    return fade(sine(glide(duration, (0, start), (1, end))), .004, .015) * decay(duration, duration * 2)


def pop(strength=1):
    return strength * mix((0, bubble(380, 1500, .05)), (.004, .5 * tap()))


def beep(name, duration=.08):
    """A cheap toy computer."""
    turns = phase(note(name), round(duration * RATE))
    return fade(sum(level * np.sin(2 * np.pi * k * turns) for k, level in ((1, .3), (3, .12), (5, .05))), .003, .01)


def sparkle(notes, step=.04, strength=.5):
    return mix(*[(i * step, glock(note(name), .2, strength * (1 - .04 * i))) for i, name in enumerate(notes)])


def spray(*bursts):
    return mix(*[(at, .6 * fade(noise(length, 3200, 12000, 30 + i), .015, .07))
                 for i, (at, length) in enumerate(bursts)])


def GenericButton():
    click = mix((0, tap(strength=.9)), (.004, .8 * rubber(note("g4"), .1, .5)),
                (.03, .6 * toypiano(note("c6"), .1, .4)))
    return fade(click[:int(.32 * RATE)], .0005, .2)


def CellSelect():
    return mix((0, .5 * paper()), (.012, pencils(note("e5"), .1, .6)), (.05, pencils(note("g5"), .1, .35)))


def Notification():
    return mix((0, tune(glock, "g5 c6", .12, .4)), (.12, .5 * bell()), (0, .4 * tap()))


def Coins():
    """A handful on a wooden counter."""
    chance = np.random.default_rng(4)
    coins = [ring(note(name), .35, [(1, 1, .35), (2.76, .3, .12)]) for name in "e6 c6 g6 e6 a6 g6 c7 e6 c7".split()]
    return mix(*[(i * .055 + chance.random() * .02, .35 * coin) for i, coin in enumerate(coins)],
               *[(i * .11, .25 * tap()) for i in range(4)])


def UseItem():
    return mix((0, bubble(240, 520, .1)), (.1, bubble(300, 700, .1)), (.21, bubble(380, 980, .12)),
               (.34, tune(toypiano, "e5 c6", .08, .3)))


def UseItemSpray():
    shakes = [(i * .07, .6 * pencils(note("a4") * (1 + .1 * (i % 2)), .05, .5)) for i in range(4)]
    return mix(*shakes, (.34, spray((0, .22), (.28, .34))), (.8, sparkle("g5 c6 e6".split())))


def UseChipItem():
    return mix((0, rim()), (.05, beep("c5")), (.13, beep("e5")), (.21, beep("g5")), (.29, beep("c6", .16)),
               (.44, .6 * tap()))


def TrainerAlert():
    """The music stops for it. Fingers drum on the desk until the trainer has come up and said something."""
    drumming = [(.75 + .16 * i, .5 * .93 ** i * (knock() if i % 4 == 0 else rim())) for i in range(26) if i % 4 != 3]
    waiting = [(.75 + .64 * i, .35 * .75 ** i * ruler(note("g2" if i % 2 == 0 else "f#2"), .5, .7)) for i in range(7)]
    return mix((0, ruler(note("g4"), .2, .8)), (.13, tune(kazoo, "g4 c5+e5", .1, .32)), (.13, .7 * clap()),
               (.23, .8 * knock()), *drumming, *waiting)


def PickupItem():
    return mix((0, pop(.6)), (.04, tune(pencils, "c5 e5 g5 c6", .06, .2)), (.22, .4 * toypiano(note("c6"), .4, .7)))


def ObjectiveComplete():
    return room(mix((0, tune(toypiano, "g4 c5 e5 g5 . e5 g5+c6+e6", .11, .5)),
                    (0, .7 * tune(recorder, "g4 c5 e5 g5 . e5", .11)),
                    (.66, .7 * recorder(note("c6"), .5, .8)), (.66, .6 * bell()), (.66, .7 * clap()),
                    (.66, .6 * knock())), .5, .2)


def GachaCrank():
    clicks = [(t, (.6 + .4 * (i % 3 == 0)) * rim()) for i, t in enumerate(np.cumsum(np.linspace(.085, .05, 14)))]
    creak = .25 * fade(sine(glide(.9, (0, 210), (.5, 330), (1, 250))) * np.abs(sine(23, round(.9 * RATE))), .05, .1)
    return mix((0, creak), *clicks, (1.0, ruler(note("c4"), .25, .7)))


def GachaBallShake():
    chance = np.random.default_rng(6)
    return mix(*[(t, pencils(note("c5") * chance.uniform(.8, 1.4), .1, chance.uniform(.3, .8)))
                 for t in np.sort(chance.random(16)) * .75], *[(i * .13, .7 * shaker()) for i in range(6)])


def GachaBallDrop():
    times = np.cumsum([0, .3, .22, .15, .1, .07, .05, .035])
    bounces = [(t, (1 - i * .11) * mix((0, pencils(note("g4") * (1 + .03 * i), .1, .8)), (0, .4 * knock())))
               for i, t in enumerate(times)]
    return mix(*bounces, (1.05, pop(1)))


def Reward():
    return room(mix((0, sparkle("c6 e6 g6 c7".split(), .07, .7)), (0, tune(toypiano, "c5 g5 e5+c6", .14, .5)),
                    *[(i * .07, .5 * shaker()) for i in range(6)]), .4, .18)


def SpecialReward():
    fanfare = mix((0, tune(kazoo, "c5 c5 c5 g5", .11, .09)), (.33, kazoo(note("g5"), .22, .8)),
                  (.6, tune(kazoo, "e5+g5 g5+c6", .14, .12)),
                  (.76, kazoo(note("c6"), .55, .7)), (.76, .7 * kazoo(note("e5"), .55, .7)))
    return room(mix((0, fanfare), (.6, sparkle(PENTATONIC, .045, .8)), (0, knock()), (.33, knock()), (.76, boom()),
                    (.76, clap())), .6, .22)


def PortalOpen():
    rip = mix(*[(t, .7 * paper(strength=.5 + t)) for t in np.cumsum(np.linspace(.07, .02, 12))])
    return room(mix((0, rip), (.2, .5 * swoosh(.9, 300, 3500)),
                    (.4, .7 * sparkle("c5 g5 d6 a6 e6".split(), .09))), .7, .3)


def PortalUse():
    whirl = sine(glide(1.0, (0, 180), (.7, 900), (1, 1400))) * (.6 + .4 * sine(glide(1.0, (0, 6), (1, 24))))
    return room(mix((0, .35 * fade(whirl, .1, .2)), (0, .6 * swoosh(1.0, 400, 5000)), (.95, pop())), .7, .25)


def PortalClose():
    crumple = mix(*[(t, .6 * paper()) for t in np.cumsum(np.linspace(.02, .09, 8))])
    return room(mix((0, .6 * swoosh(.5, 3000, 250)), (.3, crumple), (.75, .9 * knock()), (.76, .5 * tap())), .4, .2)


def PortalLoop():
    """Hums without a seam: every wave fits into its six seconds a whole number of times."""
    t = seconds(6)
    waves = ((98, .5, 2), (147, .35, 3), (196.5, .25, 5), (294, .2, 7), (392, .1, 4), (588, .08, 11))
    return sum(level * np.sin(2 * np.pi * f * t) * (1 + .5 * np.sin(2 * np.pi * beats / 6 * t + f))
               for f, level, beats in waves)


def QuillWickCall():
    return room(mix((0, tune(whistle, "g5 e6 . g5 e6", .11, .1)), (.6, whistle(note("c6"), .35, .8)),
                    (.02, .3 * tune(recorder, "c5 . . c5", .11))), .7, .3)


def PostwickFlight():
    """A stamp, a post horn, and six seconds of air mail: the paper flaps, and the postman whistles at his work."""
    flaps = [(.75 + i * .25, (.3 if i % 2 else .42) * paper()) for i in range(18)]
    gusts = [(.5 + i, .3 * swoosh(1.3, *((350, 1100) if i % 2 == 0 else (1100, 350)), seed=7 + i)) for i in range(5)]
    horn = mix((0, tune(melodica, "g4 c5 e5 . c5", .12, .14)), (.6, melodica(note("g5"), .45, .8)))
    song = tune(whistle, "e5 g5 c6 . a5 c6 g5 . e5 g5 a5 g5 e5 d5 c5", .22, .2, .55)
    return fade(room(mix((0, knock()), (0, .7 * rubber(note("c3"), .2, .9)), (.3, .8 * horn), (1.7, song), *gusts,
                         *flaps), .5, .2), .003, .6)


def HealingPreFlash():
    rise = sum(sine(glide(.9, (0, f), (1, f * 2))) for f in (262, 330, 392)) / 3
    return room(mix((0, .4 * fade(rise * curve(.9, (0, 0), (1, 1)), .05, .06)),
                    (.1, .6 * sparkle("c6 d6 e6 g6 a6 c7".split(), .13))), .5, .25)


def HealingComplete():
    return room(mix((0, tune(musicbox, "c5+e5 g5 c6+e6", .09, .6)), (.18, .5 * bell()),
                    (0, .5 * recorder(note("g5"), .5, .6))), .7, .25)


def CombineKibboies():
    """A lid, a jar that trembles faster and faster for three seconds, and what comes out of it."""
    steps = np.cumsum([.24 * .9 ** i for i in range(26)])
    boings = mix(*[(.35 + at, rubber(note(PENTATONIC[i % 4 + i // 5]), .16, .35 + .02 * i))
                   for i, at in enumerate(steps) if at < 2.5])
    voices = mix((.4, .3 * speak(KIBBO, "wi/ wu\\", -.5)), (1.1, .3 * speak(KIBBO, "ya/ ya^/", .7)),
                 (1.9, .35 * speak(KIBBO, "wi/ ya^/", .2)))
    glass = mix(*[(.5 + at, .12 * glock(note("c7"), .1, .5)) for at in steps[::3] if at < 2.4])
    return room(mix((.28, knock()), (0, boings), (0, voices), (0, glass), (1.6, .6 * swoosh(1.4, 250, 5000)),
                    (3, pop()), (3, clap()),
                    (3.02, tune(toypiano, "c5+e5+g5 . c6+e6+g6 . g5+c6+e6 c6+e6+g6+c7", .11, .6))), .5, .2)


def SendKibboOut():
    return mix((0, .6 * swoosh(.25, 400, 2500)), (.2, pop(1)), (.22, .8 * clap()),
               (.24, tune(rubber, "c4 g4 c5", .05, .2)))


def BringKibboIn():
    slurp = fade(sine(glide(.32, (0, 1100), (1, 190))) * (.7 + .3 * sine(28, round(.32 * RATE))), .01, .03)
    return mix((0, .4 * slurp), (0, .5 * swoosh(.32, 2600, 350)), (.32, tap()), (.36, .7 * rim()))


def PowerAttack():
    return mix((0, .5 * swoosh(.16, 500, 3000)), (.13, .8 * knock()), (.13, 1.3 * clap()), (.135, paper()),
               (.14, ruler(note("g3"), .3, .9)))


def BuffAttack():
    return room(mix((0, tune(recorder, "c5 e5 g5 c6", .09, .12)), (.05, .6 * sparkle("e6 g6 a6 c7".split(), .09)),
                    (.36, recorder(note("e6"), .25, .6))), .4, .2)


def DebuffAttack():
    return mix((0, tune(kazoo, "g4 f#4 f4", .17)), (.51, kazoo(note("e4") * .97, .4, .8)),
               (.5, .5 * tuba(note("c3"), .4, .7)))


def GlimmetAttack():
    charge = sine(glide(.5, (0, 330), (1, 1320))) * curve(.5, (0, .1), (1, 1))
    return room(mix((0, .3 * fade(charge, .05, .02)), (.05, .6 * sparkle("c5 e5 g5 c6 e6 g6".split(), .07)),
                    (.5, .6 * boom()), (.5, clap()),
                    (.5, tune(toypiano, "c5+e5+g5+c6", .3, .9)), (.55, .7 * sparkle(PENTATONIC[::-1], .05))), .6, .25)


def Poison():
    chance = np.random.default_rng(8)
    times, pitches = np.sort(chance.random(13)) * .8, chance.uniform(160, 520, 13)
    return mix(*[(t, chance.uniform(.5, 1) * bubble(f, f * 2.1, .08)) for t, f in zip(times, pitches)],
               (0, .2 * noise(.9, 200, 900, 3) * np.sin(np.pi * np.linspace(0, 1, round(.9 * RATE)))))


def Paralyse():
    t = seconds(.7)
    zap = np.sign(sine(120 + 60 * np.sign(np.sin(2 * np.pi * 17 * t)))) * (np.sin(2 * np.pi * 13 * t) > -.3)
    sparks = noise(.7, 3000, 9000) * (np.sin(2 * np.pi * 26 * t) > .5)
    return mix((0, .3 * fade(band(zap, 300, 5000) * decay(.7, 1.2), .003, .1)), (0, .4 * fade(sparks, .003, .1)),
               (0, .6 * rim()))


def Absorb():
    wave = sine(glide(.8, (0, 240), (.3, 420), (1, 980))) * (.6 + .4 * sine(glide(.8, (0, 9), (1, 22))))
    return mix((0, .4 * fade(wave, .04, .03)), (0, .4 * swoosh(.8, 500, 3500)), (.8, pop(.8)))


def Dazed():
    t = seconds(1.3)
    circle = np.sin(2 * np.pi * 2.3 * t)
    circling = sine(880 * 2 ** (.35 * circle)) * (.65 + .35 * circle)
    birds = [(i * .26, .35 * whistle(note(name), .06, .6)) for i, name in enumerate("e6 g6 e6 g6 e6".split())]
    return room(mix((0, .25 * fade(circling, .08, .3)), *birds), .4, .2)


def GainXP():
    return mix(*[(i * .05, pencils(note(name), .08, .45 + .05 * i)) for i, name in enumerate(PENTATONIC[:8])])


def LevelUp():
    return room(mix((0, tune(toypiano, "c5 e5 g5", .09, .2)), (0, .8 * tune(kazoo, "c5 e5 g5", .09, .08)),
                    (.3, kazoo(note("c6"), .45, .8)),
                    (.3, .6 * kazoo(note("e5"), .45, .8)), (.3, clap()), (.3, knock()),
                    (.32, .6 * sparkle("g6 c7 e7".split(), .06))), .5, .2)


def LevelUP():
    return room(mix((0, .6 * swoosh(.5, 300, 4000)), (.1, tune(musicbox, "c5 d5 e5 g5 a5 c6", .07, .4)),
                    (.55, LevelUp()), (.55, boom()),
                    (1.2, .7 * sparkle(PENTATONIC, .05, .7))), .7, .25)


def ChipBeep():
    return beep("a5", .09)


def ChipFail():
    return mix((0, beep("e4", .13)), (.17, beep("c4", .3)), (.17, .4 * ruler(note("c3"), .3, .7)))


def ChipSuccess():
    return mix((0, beep("g5", .07)), (.08, beep("c6", .07)), (.16, beep("e6", .2)),
               (.16, .7 * toypiano(note("c6"), .4, .7)))


def CraftUseItem():
    return mix((0, scratch()), (.1, .8 * tap()), (.2, scratch()), (.3, rim()), (.34, .5 * pencils(note("g5"), .1, .7)))


def CraftItem():
    hammer = [(at, mix((0, tap()), (0, .7 * knock()))) for at in (0, .18, .36)]
    return mix(*hammer, (.5, .8 * scratch()), (.62, .8 * scratch()), (.8, tune(toypiano, "g5 c6+e6", .09, .5)),
               (.89, .6 * bell()))


def CraftPreview():
    return mix(*[(i * .07, (.9 - .3 * (i % 2)) * scratch()) for i in range(5)], (.4, .5 * tap()))


def CombineBlend():
    speed = glide(1.5, (0, 40), (.15, 120), (.8, 135), (1, 45))
    motor = np.tanh(2 * np.sin(2 * np.pi * phase(speed))) + .5 * np.sin(2 * np.pi * 5 * phase(speed))
    lumps = [(i * .11 + .1, .5 * pencils(note("e4") * (1 + .2 * (i % 3)), .1, .6)) for i in range(11)]
    return mix((0, fade(.3 * band(motor, 80, 2600) + .12 * noise(1.5, 1500, 6000), .05, .1)), *lumps)


def CombineSpray():
    return mix((0, spray((0, .5), (.58, .3))), (.9, .6 * sparkle("c6 e6 g6".split(), .05)))


def GlimmetPop():
    return mix((0, pop()), (.03, .5 * glock(note("e6"), .2, .7)))


def RaidBossPowerAttack():
    return room(mix((0, .7 * swoosh(.45, 150, 1800)), (.4, .6 * boom()), (.42, .7 * knock()), (.4, 1.3 * clap()),
                    (.42, 1.2 * ruler(note("c3"), .8, 1)), (.42, .8 * tuba(note("c3"), .4, 1)),
                    (.5, .3 * boom())), .8, .3)


def RaidBossIntro():
    steps = [(i * .5, mix((0, boom()), (.01, .4 * knock()))) for i in range(4)]
    horns = [(2.0, .6 * tuba(note(name), 1.3, .9)) for name in "c3 eb3 g3".split()]
    return room(mix(*steps, *horns, (1.5, .5 * speak(BOSS, "wo/ a^-\\")), (2.0, .5 * kazoo(note("c4"), 1.3, .8)),
                    (2.0, clap())), 1, .3)


def ArenaFanfare():
    """For whoever climbs the podium. The drummer has waited for this all season."""
    roll = [(i * .045, (.15 + .03 * i) * tap()) for i in range(20)]
    call, answer = "g4 c5 e5 g5 . e5 g5", "e4 g4 c5 e5 . c5 e5"
    band_ = mix((0, .8 * tune(kazoo, call, .13)), (0, .6 * tune(melodica, answer, .13)),
                (.91, kazoo(note("c6"), 1.2, .8)), (.91, .7 * melodica(note("e5"), 1.2, .8)),
                (.91, .7 * tuba(note("c3"), 1.1, .8)), (0, .6 * tuba(note("c3"), .3, .8)),
                (.52, .6 * tuba(note("g3"), .3, .8)))
    cheer = fade(crowd(round(3.2 * RATE)).sum(0), .5, 1.4)
    return room(mix(*roll, (.92, band_), (1.83, boom()), (1.83, clap()), (1.83, .7 * bell()),
                    (1.9, .8 * sparkle(PENTATONIC, .05, .7)), (1.5, 1.6 * cheer)), .8, .25)


BUILT_IN = {"Audio/GenericButton": GenericButton, "Audio/CellSelect": CellSelect, "Audio/PortalLoop": PortalLoop}
PACKED = [GenericButton, CellSelect, Notification, Coins, UseItem, UseItemSpray, UseChipItem, TrainerAlert, PickupItem,
          ObjectiveComplete, GachaCrank, GachaBallShake, GachaBallDrop, Reward, SpecialReward, PortalOpen, PortalUse,
          PortalClose, QuillWickCall, PostwickFlight, HealingPreFlash, HealingComplete, CombineKibboies, SendKibboOut,
          BringKibboIn, PowerAttack, BuffAttack, DebuffAttack, GlimmetAttack, Poison, Paralyse, Absorb, Dazed, GainXP,
          LevelUp, LevelUP,
          ChipBeep, ChipFail, ChipSuccess, CraftUseItem, CraftItem, CraftPreview, CombineBlend, CombineSpray,
          GlimmetPop,
          RaidBossPowerAttack, RaidBossIntro, ArenaFanfare]

# How loud they are heard, in LUFS: what comes often is soft, what one waits for isn't.
LOUDNESS = {CellSelect: -26, GenericButton: -24, PortalLoop: -24, ChipBeep: -23, CraftPreview: -23,
            Coins: -21, PickupItem: -21, Notification: -21, UseItem: -21, UseItemSpray: -21, CombineSpray: -21,
            CombineBlend: -21, CraftUseItem: -21, GachaBallShake: -21, GachaCrank: -21, GlimmetPop: -21, GainXP: -22,
            PostwickFlight: -21}
VOLUMES = {Reward: .75, Absorb: .65, GainXP: .5, LevelUp: .5}                # at which the game plays them; else 1


def sounds():
    source = source_of("voices", "effects")
    for name, function in [*BUILT_IN.items(), *((function.__name__ + ".wav", function) for function in PACKED)]:
        pack = "resources" if name in BUILT_IN else "sounds"
        loudness = LOUDNESS.get(function, -18) - 20 * np.log10(VOLUMES.get(function, 1))
        yield Sound(pack, name, function, source, round(loudness, 1))
