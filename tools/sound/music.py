"""All music; see score.py for how to read it."""
from dataclasses import replace
from functools import partial
from math import log10

from score import Track, perform
from synth import Sound, source_of

SONG, ROUND = "ABACBA", "ABACAB"             # one that ends, one that leads back to its beginning

WORLD = dict(loops=False, volume=.2)         # the worlds play one track after another
BATTLE = dict(volume=.55, loudness=-24)
BIG_BATTLE = dict(volume=.75, loudness=-24)

TRACKS = [
    Track("main_theme_final", 124, "c4", "major", "bounce",
          "kazoo toypiano+kazoo recorder+melodica musicbox kazoo+melodica toypiano+recorder", "rubber", "bass",
          {"A": "1 5 6 4 1 5 4/5 1", "B": "4 5 3 6 4 5 1 5", "C": "6 3 4 1 6 3 2 5"}, {
              "p": "5 - 3 5 8 - 7 8 | 9 - 7 5 2 - - .", "q": "8 - 6 8 10 - 9 8 | 6 - 4 6 8 - - .",
              "r": "6 6 8 6 7 7 9 7 | 8 - 5 - 8 - . .", "s": "8 - - 6 4 - 6 8 | 9 - - 7 5 - 7 9",
              "t": "10 - 7 - 5 - 7 10 | 8 - - - 6 - . .", "u": "8 - 5 - 3 - 5 - | 7 - 6 - 5 - . .",
              "v": "10 - - 9 8 - 6 - | 7 - - - 5 - . .", "w": "6 - - 5 4 - 6 - | 5 - - - . . . .",
              "x": "4 - 6 - 9 - 6 - | 7 - 9 - 5 - . ."}, form=ROUND, pad="melodica", volume=.6),

    Track("World0", 112, "g4", "major", "stroll",
          "recorder recorder+kazoo toypiano recorder+pencils", "rubber", "bass",
          {"A": "1 4 1 5 1 4 5 1", "B": "6 3 4 1 6 3 2 5", "C": "4 1 2 6 4 1 2 5"}, {
              "p": "3 - 3 4 5 - 3 - | 6 - 6 5 4 - . .", "q": "5 - 5 6 5 3 1 - | 2 - 2 3 2 - . .",
              "r": "2 4 3 2 5 - 4 2 | 1 - 3 - 1 - . .", "s": "6 - 8 - 6 - 5 6 | 7 - 5 - 3 - - .",
              "t": "6 - 4 - 6 - 8 6 | 5 - 3 - 5 - - .", "u": "4 - 6 - 4 - 2 4 | 5 - 7 - 9 - 7 5",
              "v": "8 - - 6 4 - 6 - | 5 - - 3 1 - - .", "w": "4 - 6 - 9 - 6 - | 8 - - - 3 - . .",
              "x": "2 4 6 - 4 - 6 - | 7 - 5 - 2 - . ."}, **WORLD),
    Track("World1", 144, "d4", "major", "jig",
          "whistle kazoo+recorder pencils recorder melodica+whistle whistle+melodica", "melodica", "bass",
          {"A": "1 1 4 5 1 1 5 1", "B": "6 4 1 5 6 4 5 5", "C": "4 5 3 6 4 5 1 1"}, {
              "p": "5 - 3 5 - 3 | 8 7 6 5 - .", "q": "6 - 8 6 - 4 | 5 6 7 9 - .", "r": "7 - 9 7 6 5 | 8 - - 5 - .",
              "s": "8 - 6 8 9 10 | 8 - 6 4 - .", "t": "5 - 8 10 9 8 | 9 - 7 5 - .",
              "u": "9 - 9 9 8 7 | 5 6 7 9 - .", "v": "8 - 6 4 - 6 | 9 - 7 5 - .", "w": "10 - 7 5 - 7 | 8 - 6 3 - .",
              "x": "8 - 5 8 9 10 | 8 - - . . ."}, form=SONG, **WORLD),
    Track("World2", 104, "a4", "minor", "tango", "melodica melodica+rubber kazoo melodica+recorder", "rubber", "bass",
          {"A": "1 1 4 1 1 1 5M 1", "B": "6 7 3 3 6 7 5M 5M"}, {
              "p": "1 - 2 3 5 - 3 1 | 5 - #4 5 3 - . .", "q": "4 - 6 4 8 - 6 4 | 5 - 3 2 1 - . .",
              "r": "5 - #7 5 9 - 8 #7 | 8 - 5 3 1 - . .", "s": "8 - - 6 3 - 6 8 | 9 - - 7 4 - 7 9",
              "t": "10 - 9 10 7 - 5 - | 5 - 7 5 3 - . .", "u": "9 - 8 #7 9 - - - | 5 - #7 9 #7 - . ."}, **WORLD),
    Track("World3", 156, "f4", "major", "waltz",
          "recorder musicbox+recorder melodica glock whistle+melodica recorder+musicbox", "toypiano", "bass",
          {"A": "1 6 4 5 1 6 5 1", "B": "4 1 5 1 4 1 2 5", "C": "6 3 4 1 6 3 2 5"}, {
              "p": "5 - 3 - 5 - | 6 - 8 - 6 -", "q": "6 - 4 - 6 - | 5 - - - 2 .", "r": "7 - 5 6 7 9 | 8 - - - . .",
              "s": "8 - 6 - 4 - | 5 - 8 - 5 -", "t": "7 - 5 - 4 - | 3 - 4 3 1 .", "u": "4 - 6 - 8 - | 7 - - 6 5 .",
              "v": "8 - 6 - 3 - | 7 - 5 - 3 -", "w": "6 - 8 - 6 - | 5 - - - . .", "x": "4 - 6 - 9 - | 7 - - - . ."},
          form=SONG, pad="hum", **WORLD),
    Track("World4", 96, "bb3", "major", "lull", "musicbox musicbox+glock recorder musicbox+recorder", "toypiano",
          "bass",
          {"A": "1 3 4 1 1 3 4/5 1", "B": "6 3 4 1 6 3 4 5"}, {
              "p": "5 - 8 - 7 - 5 - | 7 - - 5 3 - - .", "q": "6 - 8 - 6 - 4 - | 5 - - 3 1 - - .",
              "r": "6 - 4 6 7 - 9 7 | 8 - - - 8 - . .", "s": "10 - 8 - 6 - 8 10 | 7 - 10 - 5 - - .",
              "t": "8 - 6 - 4 - 6 8 | 5 - 8 - 3 - - .", "u": "6 - 8 - 6 8 11 - | 9 - 7 - 5 - . ."},
          pad="hum", **WORLD),
    Track("World5", 138, "g4", "major", "ska", "kazoo melodica+kazoo toypiano kazoo+recorder", "melodica", "bass",
          {"A": "1 4 5 4 1 4 5 1", "B": "2 5 3 6 2 5 4 5"}, {
              "p": "1 3 5 - 3 5 . 5 | 6 6 8 - 6 4 . .", "q": "5 7 9 - 7 5 . 7 | 6 - 4 - 6 - . .",
              "r": "9 - 7 5 7 9 7 5 | 8 . 8 . 8 - . .", "s": "6 - 4 6 4 - 2 - | 7 - 5 7 5 - 2 -",
              "t": "5 - 7 5 10 - 7 - | 8 - 6 8 10 - . .", "u": "8 8 . 6 8 8 . 6 | 9 9 . 7 9 - . ."}, **WORLD),
    Track("World6", 96, "d4", "dorian", "swing", "pencils melodica+pencils whistle pencils+ruler", "rubber", "bass",
          {"A": "1 4 1 4 1 4 5 1", "B": "3 7 4 1 3 7 5 5"}, {
              "p": "1 . 3 . 5 - 3 1 | 4 . 6 . 8 - - .", "q": "5 . 3 . 1 - 3 5 | 6 - 4 - 1 - . .",
              "r": "5 - 4 2 5 - 7 - | 8 - . 5 1 - . .", "s": "5 - - 7 10 - 7 5 | 9 - - 7 4 - - .",
              "t": "8 - 6 4 8 - 6 - | 5 - 3 1 5 - . .", "u": "7 - 5 - 9 - 7 - | 5 - 4 - 2 - . ."}, **WORLD),
    Track("World7", 128, "e4", "major", "bounce", "toypiano toypiano+recorder glock toypiano+kazoo", "rubber", "bass",
          {"A": "1 5 6 3 1 5 4 1", "B": "4 4 1 1 4 4 5 5"}, {
              "p": "8 5 3 5 8 - . 8 | 7 5 2 5 7 - . .", "q": "8 6 3 6 8 - . 8 | 7 5 3 5 7 - . .",
              "r": "8 - 6 4 6 - 8 6 | 5 - 8 - 8 - . .", "s": "4+5 6 8 - 6 - 4 - | 6 - 8 10 8 - . .",
              "t": "3+4 5 8 - 5 - 3 - | 5 - 8 9 8 - . .", "u": "5+6 7 9 - 7 - 5 - | 7 - 9 11 9 - . ."}, **WORLD),
    Track("World8", 108, "d4", "major", "march", "whistle whistle+kazoo tuba kazoo+recorder", "melodica", "tuba",
          {"A": "1 5 1 5 1 5 4/5 1", "B": "6 3 4 1 6 3 5 5"}, {
              "p": "1 - 1+1 1 3 - 5 - | 7 - 7+7 7 5 - 2 -", "q": "8 - 8+8 8 5 - 3 - | 2 - 3 2 5 - . .",
              "r": "6 - 4 6 5 - 7 9 | 8 - 8+8 8 8 - . .", "s": "8 - - 6 8 - - 10 | 7 - - 5 7 - - .",
              "t": "6 - - 4 6 - - 8 | 5 - - 3 5 - - .", "u": "9 - 7 - 5 - 7 - | 9+9 9 9+9 9 9 - . ."}, **WORLD),
    Track("World9", 92, "g4", "minor", "plod", "kazoo kazoo+rubber pencils kazoo+melodica", "rubber", "ruler",
          {"A": "1 1 6 5M 1 1 5M 1", "B": "4 1 6 3 4 1 5M 5M"}, {
              "p": "5 - - 3 1 - . 3 | 5 - 6 5 3 - . .", "q": "8 - - 6 3 - . 6 | 5 - #7 - 9 - . .",
              "r": "9 - #7 - 5 - 4 2 | 1 - - . 1 - . .", "s": "4 - 6 - 8 - 6 4 | 5 - 8 - 5 - . .",
              "t": "6 - 8 - 10 - 8 6 | 7 - 5 - 3 - . .", "u": "5 - 9 - #7 - 5 - | #7 - - - 9 - . ."}, **WORLD),
    Track("World10", 126, "d4", "major", "bossa", "whistle whistle+melodica musicbox whistle+recorder", "rubber",
          "bass",
          {"A": "1 6 2 5 1 6 2/5 1", "B": "4 5 3 6 4 5 2 5"}, {
              "p": "5 - - 8 - - 7 - | 6 - - 8 - - 6 .", "q": "4 - - 6 - - 4 - | 5 - - 7 - - . .",
              "r": "6 - 4 - 7 - 5 - | 8 - - - . . . .", "s": "6 - - 8 - 9 8 - | 7 - - 9 - - 7 .",
              "t": "5 - - 7 - 8 7 - | 6 - - 8 - - 6 .", "u": "6 - - 4 - 6 8 - | 7 - - 5 - - . ."}, pad="hum", **WORLD),
    Track("World11", 132, "e4", "minor", "waltz",
          "musicbox recorder+musicbox hum glock melodica+hum musicbox+recorder", "rubber", "bass",
          {"A": "1 7 6 5M 1 7 5M 1", "B": "3 7 4 1 3 7 6 5M", "C": "4 1 7 3 4 1 5M 5M"}, {
              "p": "5 - 3 - 1 - | 4 - 2 - 7, -", "q": "3 - 1 - 6, - | 2 - #7, - 5, .",
              "r": "5 - 4 - 2 - | 1 - - - . .", "s": "5 - 7 - 10 - | 9 - 7 - 4 -", "t": "8 - 6 - 4 - | 5 - 3 - 1 .",
              "u": "8 - 6 - 3 - | 5 - #7 - 9 .", "v": "4 - 6 - 8 - | 8 - 5 - 3 -", "w": "7 - 4 - 2 - | 3 - 5 - 7 .",
              "x": "9 - #7 - 5 - | #7 - - - . ."}, form=SONG, pad="melodica", **WORLD),
    Track("World12", 138, "a4", "minor", "drive", "melodica kazoo+melodica recorder kazoo+pencils", "rubber", "ruler",
          {"A": "1 7 6 7 1 7 6/7 1", "B": "4 1 7 3 4 1 5M 5M"}, {
              "p": "1 1 5 1 3 - 1 - | 2 2 4 2 7 - 4 -", "q": "3 3 6 3 8 - 6 - | 7 - 4 - 9 - . .",
              "r": "8 - 6 8 9 - 7 9 | 8 - 5 - 8 - . .", "s": "4 - 6 8 - - 6 - | 5 - 3 5 8 - . .",
              "t": "4 - 7 9 - - 7 - | 5 - 7 10 7 - . .", "u": "5 - #7 9 - - #7 - | 9 - #7 - 5 - . ."}, **WORLD),
    Track("World13", 104, "d4", "major", "float", "hum recorder+hum glock kazoo+recorder", "toypiano", "bass",
          {"A": "1 4 6 5 1 4 5 1", "B": "4 5 6 1 4 5 4 5"}, {
              "p": "5 - - - 8 - 9 10 | 8 - - 6 4 - - .", "q": "6 - - - 8 - 10 - | 9 - - 7 5 - - .",
              "r": "9 - - 8 7 - 5 - | 8 - - - - - . .", "s": "8 - 6 - 8 - 9 8 | 9 - 7 - 9 - 10 9",
              "t": "10 - 8 - 6 - 8 - | 8 - 5 - 3 - - .", "u": "6 - 8 - 11 - 8 - | 9 - - - 7 - 5 ."},
          pad="hum", **WORLD),
    Track("World15", 108, "eb4", "lydian", "float", "glock whistle+glock melodica whistle+musicbox", "musicbox",
          "bass",
          {"A": "1 2 1 2 1 2 5 1", "B": "6 3 6 3 6 3 2 5"}, {
              "p": "5 - 3 5 8 - 5 - | 6 - 4 6 9 - - .", "q": "8 - 7 5 3 - 5 - | 4 - 6 - 2 - . .",
              "r": "7 - 5 7 9 - 7 - | 8 - - - 5 - . .", "s": "8 - 6 3 6 - 8 - | 7 - 5 3 5 - - .",
              "t": "10 - 8 6 8 - 10 - | 7 - 10 7 5 - . .", "u": "6 - 9 - 6 - 4 - | 5 - 7 - 9 - . ."},
          pad="hum", **WORLD),
    Track("Dimension1", 118, "c4", "major", "stroll",
          "toypiano whistle+toypiano glock recorder pencils+recorder recorder+kazoo", "melodica", "bass",
          {"A": "1 3 4 5 1 3 4/5 1", "B": "6 4 1 3 6 4 5 5", "C": "4 5 3 6 4 5 2 5"}, {
              "p": "3 5 8 - 7 5 3 - | 5 7 - 5 3 - . .", "q": "3 5 8 - 9 8 7 5 | 6 - 5 4 2 - . .",
              "r": "4 6 8 6 7 - 5 - | 8 - 5 - 8 - . .", "s": "6 - 8 10 - 8 6 - | 5 - 8 5 3 - . .",
              "t": "8 - 5 3 5 - 8 - | 7 - 10 7 5 - . .", "u": "7 - 9 7 5 - 7 - | 5 7 9 7 5 - 7 9",
              "v": "8 - 6 8 11 - 8 - | 9 - 7 5 7 - . .", "w": "10 - 7 5 7 - 5 - | 8 - 6 3 6 - . .",
              "x": "6 - 4 - 6 - 9 - | 9 - 7 - 5 - . ."}, form=SONG, **WORLD),
    Track("Dimension2", 126, "d4", "dorian", "jig",
          "melodica whistle+melodica kazoo recorder kazoo+melodica whistle+recorder", "melodica", "bass",
          {"A": "1 7 1 4 1 7 5 1", "B": "3 7 4 1 3 7 4 5", "C": "1 4 7 3 1 4 5 5"}, {
              "p": "1 - 3 5 - 3 | 4 3 2 7, - .", "q": "1 2 3 5 - 8 | 6 5 4 4 - .", "r": "9 8 7 5 - 4 | 3 2 1 1 - .",
              "s": "7 - 7 5 6 7 | 9 - 7 4 - .", "t": "8 - 6 4 5 6 | 5 3 1 1 - .", "u": "6 7 8 6 - 4 | 5 - 7 9 - .",
              "v": "5 - 8 7 - 5 | 6 - 4 8 - .", "w": "9 - 7 4 - 2 | 5 - 7 5 - .", "x": "5 - 7 9 - 7 | 5 - - . . ."},
          form=SONG, pad="hum", **WORLD),
    Track("Dimension3", 110, "c4", "lydian", "march", "recorder tuba+recorder whistle hum kazoo+whistle recorder+hum",
          "ruler", "tuba",
          {"A": "1 2 1 5 1 2 5 1", "B": "6 3 2 5 6 3 2 5", "C": "5 6 5 6 5 6 2 5"}, {
              "p": "1 - 5 - 8 - 5 10 | 9 - 6 - 4 - - .", "q": "1 - 5 - 8 - 10 8 | 9 - 7 - 5 - - .",
              "r": "7 - 9 - 5 - 7 9 | 8 - 10 - 8 - - .", "s": "6 - 8 - 10 - 8 6 | 7 - 5 - 3 - . .",
              "t": "6 - 8 - 6 8 10 - | 10 - 7 - 5 - . .", "u": "9 - 6 - 4 - 6 - | 9 - 7 - 5 - 7 .",
              "v": "9 - - 7 5 - - 7 | 8 - - 6 3 - - .", "w": "5 - 7 - 9 - 7 - | 10 - 8 - 6 - . .",
              "x": "6 - 4 - 2 - 4 6 | 7 - 5 - - - . ."}, form=SONG, **WORLD),
    Track("Dimension4", 108, "e4", "minor", "tango",
          "whistle recorder+whistle melodica musicbox kazoo+melodica whistle+rubber", "rubber", "bass",
          {"A": "1 b2M 1 b2M 1 b2M 7 1", "B": "4 1 b2M 1 4 1 b2M 5M", "C": "4 4 1 1 4 4 b2M 1"}, {
              "p": "5 - 4 5 6 5 4 - | 4 - 3 b2 4 - . .", "q": "8 - 7 8 5 - 6 5 | 4 6 4 b2 3 - . .",
              "r": "9 - 7 - 4 - 2 4 | 3 - b2 - 1 - . .", "s": "4 - 6 - 8 - 6 - | 5 - 3 - 1 - . .",
              "t": "4 - b2 - 4 6 - 4 | 5 - 4 3 1 - . .", "u": "6 - 4 - b2 - 4 - | 5 - #7 - 9 - . .",
              "v": "4 - - 6 8 - 6 - | 8 - 6 - 4 - . .", "w": "5 - - 3 1 - 3 - | 5 - - - . . . .",
              "x": "6 - 4 - b2 - 4 - | 3 - 1 - - - . ."}, form=SONG, pad="hum", **WORLD),
    Track("Dimension5", 164, "d4", "major", "drive",
          "kazoo kazoo+pencils melodica toypiano recorder+melodica kazoo+whistle", "melodica", "bass",
          {"A": "4 5 3 6 4 5 1 1", "B": "2 3 4 5 2 3 4 5", "C": "6 4 1 5 6 4 5 5"}, {
              "p": "8 - 6 8 9 - 7 9 | 9 - 7 5 9 - . .", "q": "7 - 5 7 10 - 7 - | 10 - - 8 6 - . .",
              "r": "5 8 10 - 8 5 8 - | 8 - 5 8 8 - . .", "s": "6 - 9 - 6 9 11 - | 10 - 7 - 5 7 10 -",
              "t": "11 - 8 - 6 8 11 - | 9 - 7 - 5 7 9 -", "u": "8 - 6 8 11 - 10 - | 9 - 9 9 9 - 11 -",
              "v": "10 - 8 - 6 - 8 - | 8 - 6 - 4 - 6 -", "w": "5 - 8 - 10 - 8 - | 9 - - 7 5 - . .",
              "x": "9 - 7 9 - 7 9 - | 11 - 9 - 7 - . ."}, form=SONG, pad="hum", **WORLD),
    Track("Dimension6", 92, "g3", "dorian", "swing",
          "tuba pencils+tuba melodica recorder rubber+melodica pencils+glock", "rubber", "bass",
          {"A": "1 1 4 1 1 1 5 1", "B": "3 7 1 4 3 7 4 5", "C": "1 7 1 7 1 7 4 5"}, {
              "p": "1 . 3 4 . 5 . 3 | 1 . . 5, . 7, 1 .", "q": "4 . 6 8 . 6 4 . | 3 . 5 3 1 - . .",
              "r": "5 . 4 2 . 7, . 2 | 1 . 5 . 1 - . .", "s": "7 - 5 . 3 - 5 . | 4 - 7 . 9 - . .",
              "t": "8 - 5 . 3 - 1 . | 4 - 6 . 8 - . .", "u": "4 . 6 . 8 . 6 . | 5 - 7 . 9 - . .",
              "v": "8 . 5 . 3 . 5 . | 4 . 2 . 7, - . .", "w": "1 . 3 . 5 . 8 . | 7 - 4 - 2 - . .",
              "x": "8 - 6 . 4 - 6 . | 7 - 5 - 2 - . ."}, form=SONG, **WORLD),
    Track("Dimension7", 144, "g4", "major", "waltz",
          "musicbox recorder+musicbox toypiano whistle melodica+toypiano glock+kazoo", "toypiano", "bass",
          {"A": "1 b7M 4 1 1 b7M 5 1", "B": "6 3 4 1 6 3 2M 5", "C": "4 1 b7M 4 4 1 2 5"}, {
              "p": "5 - 8 - 5 3 | 4 - b7 - 4 2", "q": "6 - 8 - 6 4 | 5 - 3 - 1 .", "r": "7 5 7 9 - 7 | 8 - 5 - 8 .",
              "s": "8 - 6 - 10 8 | 7 - 5 - 3 .", "t": "6 - 4 - 8 6 | 5 - 8 - 10 .",
              "u": "9 - 6 - #4 6 | 9 - 7 - 5 .", "v": "8 - 6 - 4 - | 5 - 3 - 1 -",
              "w": "4 - b7 - 9 - | 8 - - 6 - .", "x": "6 - 4 - 9 - | 7 - - 5 - ."},
          form=SONG, pad="melodica", **WORLD),

    Track("GachaMachineTheme", 144, "c4", "major", "bounce",
          "toypiano pencils+kazoo toypiano+kazoo glock recorder+toypiano toypiano+recorder", "melodica", "tuba",
          {"A": "1 1 5 5 1 1 5 1", "B": "4 1 5 1 4 1 2M 5", "C": "6 2M 5 1 6 2M 5 5"}, {
              "p": "5 #4 5 6 5 3 1 - | 3 #2 3 5 3 1 5, .", "q": "5 #4 5 7 5 4 2 - | 2 #1 2 5 2 - . .",
              "r": "2 5 7 5 9 7 5 7 | 8 . 5 . 8 - . .", "s": "6 8 6 4 6 8 6 4 | 5 8 5 3 5 - . .",
              "t": "7 9 7 5 7 9 7 5 | 8 10 8 5 8 - . .", "u": "6 9 6 #4 6 9 6 #4 | 5 - 7 - 9 - . .",
              "v": "8 6 3 6 8 - 10 - | 9 6 #4 6 9 - . .", "w": "9 7 5 7 9 - 7 - | 8 5 3 5 8 - . .",
              "x": "7 5 7 9 7 5 7 9 | 11 - 9 - 7 - . ."}, form=ROUND),
    Track("Store", 116, "c4", "major", "swing",
          "pencils recorder+pencils kazoo melodica pencils+melodica whistle+kazoo", "toypiano", "bass",
          {"A": "1 6 2 5 1 6 2/5 1", "B": "4 5 3 6 4 5 2 5", "C": "4 1 2 5 4 1 2 5"}, {
              "p": "3 5 8 7 5 - 3 - | 6 8 10 9 8 - 6 -", "q": "6 - 4 2 4 - 6 - | 7 - 5 - 2 - . .",
              "r": "4 - 6 4 7 - 5 7 | 8 - . 5 8 - . .", "s": "8 - 6 - 4 6 8 - | 9 - 7 - 5 7 9 -",
              "t": "7 - 5 - 3 5 7 - | 8 - 6 - 3 - . .", "u": "6 - 4 - 2 4 6 - | 7 - 9 - 5 - . .",
              "v": "8 - - 6 4 - 6 - | 5 - - 3 5 - . .", "w": "6 - - 4 2 - 4 - | 5 - - 7 9 - . .",
              "x": "9 - 6 - 4 - 6 - | 7 - 5 - 2 - . ."}, form=ROUND, volume=.8),
    Track("KibboLab", 104, "f4", "lydian", "bossa",
          "glock melodica+glock pencils recorder whistle+pencils musicbox+melodica", "rubber", "bass",
          {"A": "1 2 1 2 1 2 5 1", "B": "6 3 6 3 6 3 2 5", "C": "5 1 5 1 5 1 2 5"}, {
              "p": "3 5 - 8 - 5 . . | 6 - 4 - 2 - . .", "q": "3 5 - 8 - 10 . 8 | 9 - 6 - 4 - . .",
              "r": "7 - 9 - 5 - 7 . | 8 - . 5 8 - . .", "s": "8 - - 6 . 3 6 - | 7 - - 5 . 3 5 -",
              "t": "10 - 8 - 6 - . . | 7 - 10 - 7 - . .", "u": "6 - 4 - 9 - 6 - | 7 - 5 - 9 - . .",
              "v": "9 - - - 7 - 5 - | 8 - - - 5 - . .", "w": "7 - - - 9 - 7 - | 10 - - - 8 - . .",
              "x": "6 - 9 - 4 - 6 - | 5 - - - 7 - . ."}, form=ROUND, volume=.6),
    Track("Tournament", 116, "bb3", "major", "march",
          "recorder kazoo+recorder toypiano whistle tuba+melodica kazoo+melodica", "melodica", "tuba",
          {"A": "1 5 6 4 1 5 4/5 1", "B": "2 5 3 6 2 5 4 5", "C": "4 1 4 1 4 1 5 5"}, {
              "p": "3 - 5 3 8 - 5 - | 7 - 5 - 2 - . .", "q": "6 - 8 6 10 - 8 - | 6 - 8 - 4 - . .",
              "r": "6 - 4 6 7 - 9 7 | 8 - 8+8 8 8 - . .", "s": "6 - 4 - 9 - 6 - | 7 - 5 - 9 - . .",
              "t": "7 - 5 - 10 - 7 - | 8 - 6 - 3 - . .", "u": "8 - 6 - 4 - 6 8 | 9 - 7 - 5 - . .",
              "v": "6 - - 8 11 - 8 - | 10 - - 8 5 - . .", "w": "8 - - 6 4 - 6 - | 5 - - 3 5 - . .",
              "x": "7 7+7 7 - 9 9+9 9 - | 11 - 9 - 7 - 5 ."}, form=ROUND, volume=.6),
    Track("DirtyZorv", 92, "e4", "minor", "swing",
          "rubber kazoo+rubber tuba recorder+rubber", "pencils", "ruler",
          {"A": "1 1 4 4 1 1 5M 1", "B": "6 3 4 1 6 3 5M 5M"}, {
              "p": "1 . 3 5 . 3 1 . | 5 . 3 . 1 - . .", "q": "4 . 6 8 . 6 4 . | 8 . 6 . 4 - . .",
              "r": "5 . #7 9 . #7 5 . | 8 - . . 1 - . .", "s": "8 - . 6 3 - . . | 7 - . 5 3 - . .",
              "t": "6 - . 4 8 - . . | 5 - . 3 1 - . .", "u": "9 . #7 . 5 . #7 . | 9 - - - #7 - . ."}, volume=.6),
    Track("TradeShop", 108, "eb4", "major", "swing",
          "kazoo whistle+kazoo toypiano recorder+melodica", "rubber", "bass",
          {"A": "1 4 2 5 1 4 2/5 1", "B": "6 2 5 1 6 2 5 5"}, {
              "p": "5 . 5 3 . 5 8 - | 6 . 6 4 . 6 8 -", "q": "9 - 6 . 4 - 6 . | 7 - 5 - 2 - . .",
              "r": "4 . 6 . 7 . 9 . | 8 - . . 5 - . .", "s": "8 - 6 . 3 - 6 . | 9 - 6 . 4 - . .",
              "t": "7 - 9 . 5 - 7 . | 8 - 5 . 3 - . .", "u": "7 . 9 . 7 . 5 . | 9 - 7 - 5 - . ."}, volume=.6),
    Track("Sale", 150, "g4", "major", "ska",
          "kazoo toypiano+kazoo melodica glock recorder+melodica kazoo+pencils", "melodica", "bass",
          {"A": "1 6 4 5 1 6 4/5 1", "B": "4 1 5 6 4 1 2M 5", "C": "6 3 4 1 6 3 4 5"}, {
              "p": "5 . 5 3 5 - 8 - | 8 . 8 6 3 - . .", "q": "6 . 6 4 6 - 8 - | 7 - 9 - 5 - . .",
              "r": "6 - 8 6 9 - 7 9 | 8 . 5 . 8 - . .", "s": "8 6 4 6 8 - 11 - | 10 8 5 8 10 - . .",
              "t": "9 7 5 7 9 - 7 - | 8 6 3 6 8 - . .", "u": "9 - 6 - #4 - 6 - | 7 - 9 - 5 - . .",
              "v": "6 - - - 8 - 10 - | 7 - - - 5 - . .", "w": "8 - - - 6 - 4 - | 5 - - - 3 - . .",
              "x": "6 - 8 - 11 - 8 - | 9 - - - 7 - . ."}, form=ROUND, volume=.6),
    Track("Storage", 88, "g3", "major", "plod",
          "tuba musicbox+tuba kazoo+tuba recorder pencils+tuba melodica+recorder", "toypiano", "ruler",
          {"A": "1 5 4 1 1 5 5 1", "B": "6 2 5 1 6 2 5 5", "C": "4 1 4 1 4 1 2 5"}, {
              "p": "3 . 5 . 3 . 1 . | 2 . 5 . 2 - . .", "q": "4 . 6 . 8 . 6 . | 5 . 3 . 5 - . .",
              "r": "5 . 7 . 9 . 7 5 | 8 - . . 1 - . .", "s": "6 - 8 6 3 - . . | 4 - 6 4 2 - . .",
              "t": "5 - 7 5 2 - . . | 3 - 5 3 1 - . .", "u": "2 - 5 - 7 - 5 - | 9 - 7 - 5 - . .",
              "v": "8 - 6 - 4 - . . | 5 - 3 - 5 - . .", "w": "6 - 4 - 8 - 6 - | 5 - - - . . . .",
              "x": "4 - 2 - 6 - 4 - | 5 - 7 - 5 - . ."}, form=ROUND),
    Track("Garage", 96, "a4", "dorian", "funk", "ruler kazoo+ruler pencils melodica+ruler", "rubber", "bass",
          {"A": "1 1 4 4 1 1 5 1", "B": "3 7 4 1 3 7 4 5"}, {
              "p": "1 . 1 3 . 4 5 . | 8 . 7 5 . 3 1 .", "q": "4 . 4 6 . 8 6 . | 8 . 6 4 . 6 4 .",
              "r": "5 . 5 7 . 9 7 . | 8 - 5 3 1 - . .", "s": "5 - 7 . 10 - 7 . | 9 - 7 . 4 - . .",
              "t": "8 - 6 . 4 - 6 . | 5 - 3 . 1 - . .", "u": "8 - 6 . 8 - 9 . | 7 - 5 . 7 - . ."}, volume=.7),
    Track("Chambers", 84, "d4", "minor", "solemn", "hum recorder+hum musicbox kazoo+hum", "hum", "tuba",
          {"A": "1 4 1 5M 1 4 5M 1", "B": "6 3 4 1 6 3 4 5M"}, {
              "p": "1 - - - 5 - - - | 4 - - 6 8 - - -", "q": "8 - - 5 3 - - 1 | 2 - - - #7, - - .",
              "r": "5 - - 4 2 - #7, - | 1 - - - - - - .", "s": "8 - - - 6 - 8 - | 7 - - - 5 - - .",
              "t": "6 - - - 4 - 6 - | 5 - - - 3 - - .", "u": "8 - - - 6 - 4 - | 5 - - - #7 - - ."}),
    Track("ChambersComplete", 112, "d4", "major", "march", "kazoo kazoo+melodica glock kazoo+recorder", "melodica",
          "tuba",
          {"A": "1 4 1 5 1 4 5 1", "B": "4 1 5 6 4 1 2 5"}, {
              "p": "5+5 5 8 - 5 - 8 - | 6+6 6 8 - 11 - 8 -", "q": "10 - 8 - 5 - 8 10 | 9 - - 7 5 - . .",
              "r": "9+9 9 7 - 9 - 11 9 | 8 - - - 8 - . .", "s": "8 - 6 8 11 - 8 - | 10 - 8 10 8 - 5 -",
              "t": "9 - 7 9 5 - 7 - | 8 - 10 8 6 - . .", "u": "9 - 6 9 11 - 9 - | 9 - 7 - 9 - . ."}, pad="hum"),
    Track("RaidBossEscaped", 84, "c4", "minor", "plod", "kazoo tuba+kazoo recorder kazoo+hum", "rubber", "bass",
          {"A": "1 4 5M 1 1 4 5M 1", "B": "6 3 4 1 6 3 5M 5M"}, {
              "p": "5 - - 3 5 - 3 1 | 4 - - 6 4 - . .", "q": "5 - 4 - 2 - #7, - | 1 - - 3 1 - . .",
              "r": "#7 - 9 - 5 - 2 - | 1 - - - 1, - . .", "s": "8 - 6 - 3 - - . | 7 - 5 - 3 - - .",
              "t": "6 - 4 - 1 - - . | 5 - 3 - 1 - - .", "u": "5 - #4 - 5 - 9 - | #7 - - - 5 - . ."}),
    Track("RaidBossWaiting", 76, "d4", "minor", "solemn", "tuba hum+tuba musicbox recorder+tuba", "hum", "tuba",
          {"A": "1 1 b2M 1 1 1 5M 1", "B": "6 4 1 5M 6 4 5M 5M"}, {
              "p": "1 . . . 1 . 3 . | 1 . . . 5, - . .", "q": "b2 - - . 4 - - . | 3 - 1 - 5, - . .",
              "r": "5 . . . #7, . . . | 1 - - - 5, - . .", "s": "8 - . 6 - . 3 - | 4 - . 1 - . . .",
              "t": "1 . 3 . 5 . 8 . | 5 - - #7 9 - . .", "u": "5 . . #7 . . 9 . | 9 . #7 . 5 - . ."}, pad="hum"),
    Track("RaidBossVictory", 126, "d4", "major", "march",
          "kazoo+melodica kazoo+recorder melodica+glock kazoo+recorder", "melodica", "tuba",
          {"A": "1 5 6 4 1 5 5 1", "B": "4 1 5 6 4 1 5 5"}, {
              "p": "1+1 1 5 - 5 - 8 - | 7+7 7 9 - 7 - 5 -", "q": "8 - 6 8 10 - 8 - | 6 - 8 - 11 - 8 -",
              "r": "9+9 9 7 9 11 - 9 - | 8 8 . 8 10 - . .", "s": "11 - 8 - 6 8 11 - | 10 - 8 - 5 - . .",
              "t": "9 - 7 9 12 - 9 - | 8 - 10 - 13 - . .", "u": "9+9 9 9 - 11 - 9 - | 12 - 11 - 9 - . ."}, pad="hum"),
    Track("Crowd", 120, "a4", "major", "stadium",
          "melodica toypiano melodica+kazoo recorder kazoo+melodica kazoo+toypiano", "melodica", "tuba",
          {"A": "1 4 5 1 1 4 5 1", "B": "1 1 5 5 1 1 5 5", "C": "4 4 1 1 4 4 5 5"}, {
              "p": "5 . 5 . 8 - . . | 6 . 6 . 8 - . .", "q": "7 . 7 . 9 - . . | 8 - 5 - 3 - . .",
              "r": "9 7 5 7 9 - 7 - | 8 . 8 . 8 - . .", "s": "8 8 . 8 8 . 8 . | . . . . . . . .",
              "t": "9 9 . 9 9 . 9 . | . . . . . . . .", "u": "7 7 . 7 7 . 7 . | 9 - 7 - 5 - . .",
              "v": "8 . 8 . 6 - . . | . . . . . . . .", "w": "8 . 8 . 5 - . . | . . . . . . . .",
              "x": "9 9 . 9 7 - 9 - | 11 - 9 - 7 - . ."}, form=ROUND, crowd=True),

    Track("Arena", 120, "f4", "major", "stadium",
          "recorder toypiano kazoo+recorder whistle melodica+kazoo kazoo+melodica", "melodica", "tuba",
          {"A": "1 4 1 5 1 4 5 1", "B": "6 4 1 5 6 4 2 5", "C": "4 5 3 6 4 5 1 5"}, {
              "p": "1+3 5 5 - 8 - 5 3 | 6 - 8 6 4 - . .", "q": "5 - 3 5 10 - 8 5 | 9 - 7 - 5 - . .",
              "r": "9 - 7 9 5 - 7 9 | 8 - 8+8 8 8 - . .", "s": "8 - - 6 3 - 6 8 | 8 - - 6 4 - 6 8",
              "t": "10 - - 8 5 - 8 10 | 9 - 7 - 5 - . .", "u": "9 - 6 - 4 6 9 - | 9+9 9 7 - 9 - 11 -",
              "v": "11 - 8 - 6 - 8 - | 9 - 7 - 5 - . .", "w": "7 - 10 - 7 - 5 - | 6 - 8 - 10 - . .",
              "x": "8 - 5 - 8 10 - 8 | 9 - 7 - 5 - . ."}, form=ROUND, pad="hum", volume=.8),

    Track("Battle0", 152, "e4", "minor", "drive",
          "pencils melodica kazoo+pencils toypiano kazoo+recorder melodica+kazoo", "rubber", "bass",
          {"A": "1 1 6 7 1 1 7 1", "B": "4 4 1 1 4 4 5M 5M", "C": "6 7 1 1 6 7 5M 5M"}, {
              "p": "1 3 5 1 3 5 1 3 | 5 - 3 - 1 - 5, -", "q": "8 - 6 8 - 6 8 - | 9 - 7 9 - 7 4 -",
              "r": "9 - 7 - 4 5 7 9 | 8 . 8 . 8 - . .", "s": "8 - - 6 - - 4 - | 6 - 8 6 4 - . .",
              "t": "8 - - 5 - - 3 - | 5 - 8 5 3 - . .", "u": "9 - - #7 - - 5 - | #7 - 9 #7 5 - 5 #7",
              "v": "8 - - 6 3 - - 6 | 9 - - 7 4 - - 7", "w": "8 - 5 3 5 - 8 - | 8 - - - . . . .",
              "x": "5 - #7 - 9 - #7 - | 11 - 9 - #7 - 5 -"}, form=ROUND, **BATTLE),
    Track("RaidBossMenu", 116, "c4", "minor", "march", "tuba recorder kazoo+tuba hum kazoo+melodica melodica+recorder",
          "melodica", "ruler",
          {"A": "1 6 4 5M 1 6 5M 1", "B": "7 3 7 3 7 3 5M 5M", "C": "4 1 6 3 4 1 5M 5M"}, {
              "p": "1+1 1 3 1 5 - 3 - | 6+6 6 8 6 3 - . .", "q": "4+4 4 6 4 8 - 6 - | 5 - #7 - 9 - . .",
              "r": "5+5 5 #7 5 9 - #7 - | 8 - 5 - 1 - . .", "s": "9 - 7 - 4 - 7 - | 5 - 7 - 10 - . .",
              "t": "4 - 7 - 9 - 11 - | 10 - 7 - 5 - . .", "u": "9 - #7 - 5 - #7 - | 9+9 9 9+9 9 9 - . .",
              "v": "8 - - 6 4 - 6 - | 5 - - 3 1 - . .", "w": "6 - 8 - 10 - 8 - | 7 - 5 - 3 - . .",
              "x": "#7 - 5 - 2 - 5 - | #7 - - - 9 - . ."}, form=ROUND),
    Track("RaidBossBattle", 144, "d4", "minor", "boss",
          "ruler melodica kazoo+ruler tuba melodica+ruler kazoo+hum", "ruler", "tuba",
          {"A": "1 1 b2M 1 1 1 5M 1", "B": "6 7 1 1 6 7 5M 5M", "C": "1 b2M 1 b2M 1 b2M 4 5M"}, {
              "p": "1 . 1 . 3 . 1 . | 5 . 3 . 1 - - .", "q": "b2 . b2 . 4 . b2 . | 5 - 3 - 1 - . .",
              "r": "5 - #7 - 9 - #7 - | 8 . 5 . 1 - . .", "s": "8 - - 10 - - 8 - | 9 - - 11 - - 9 -",
              "t": "8 - 7 5 8 - 10 - | 8 - 5 - 3 - . .", "u": "9 - - #7 - - 9 - | 5 - - #7 - - . .",
              "v": "8 - - - 5 - 3 - | 6 - - - 4 - b2 -", "w": "5 - 8 - 5 - 3 - | 4 - 6 - b2 - . .",
              "x": "8 - 6 - 4 - 6 - | #7 - 9 - 5 - . ."}, form=ROUND, pad="hum", **BIG_BATTLE),
    Track("Battle3", 146, "g4", "minor", "chase",
          "recorder pencils kazoo+recorder whistle kazoo+melodica melodica+pencils", "rubber", "bass",
          {"A": "1 5M 1 5M 1 5M 4/5M 1", "B": "3 7 6 5M 3 7 5M 5M", "C": "4 1 5M 1 4 1 5M 5M"}, {
              "p": "1 2 3 1 5 - 3 - | 2 3 4 2 5 - 2 -", "q": "8 #7 8 5 3 - 5 - | 9 8 9 #7 5 - . .",
              "r": "8 6 4 6 5 #7 9 #7 | 8 . 5 . 8 - . .", "s": "10 - 7 - 5 7 10 - | 9 - 7 - 4 7 9 -",
              "t": "8 - 6 - 3 6 8 - | #7 - 5 - 2 - . .", "u": "9 - #7 - 5 #7 9 - | 11 - 9 - #7 - . .",
              "v": "4 6 8 6 4 - 6 - | 3 5 8 5 3 - . .", "w": "#7 - 9 - 5 - #7 - | 8 - 5 - 3 - . .",
              "x": "5 - #7 5 9 - #7 - | 5 - - - #7 - . ."}, form=ROUND, **BATTLE),
    Track("ArenaBattle", 136, "d4", "major", "stadium",
          "kazoo toypiano kazoo+melodica recorder kazoo+recorder melodica+toypiano", "rubber", "ruler",
          {"A": "1 b7M 4 1 1 b7M 5 1", "B": "6 4 1 5 6 4 5 5", "C": "4 b7M 1 1 4 b7M 5 5"}, {
              "p": "5 - 8 5 8 - 5 8 | 4 - b7 4 b7 - 4 b7", "q": "8 - 6 8 11 - 8 6 | 5 - 8 5 3 - . .",
              "r": "9 - 7 9 9 - 7 9 | 8+8 8 8+8 8 8 - . .", "s": "10 - - 8 - 6 8 - | 11 - - 8 - 6 4 -",
              "t": "10 - - 8 - 5 8 - | 9 - - 7 - 5 . .", "u": "9 - - 7 - 9 11 - | 9+9 9 9+9 9 9 - . .",
              "v": "8 - 6 - 4 - 6 8 | 9 - b7 - 4 - . .", "w": "8 - 5 - 3 - 5 - | 8 - - - 10 - . .",
              "x": "9 9 . 7 9 - 7 - | 11 - 9 - 7 - . ."}, form=ROUND, pad="melodica", **BIG_BATTLE),
    Track("Battle1", 160, "c4", "dorian", "ska",
          "kazoo melodica+kazoo pencils whistle recorder+melodica toypiano+kazoo", "melodica", "ruler",
          {"A": "1 4 1 5 1 4 5 1", "B": "3 7 4 1 3 7 4 5", "C": "1 1 7 7 1 1 4 5"}, {
              "p": "1 3 5 . 5 3 5 . | 4 6 8 . 8 6 8 .", "q": "8 . 5 3 5 - 8 - | 9 . 7 5 7 - 5 -",
              "r": "9 7 5 7 9 - 7 - | 8 . 8 . 8 - . .", "s": "7 - 5 - 10 - 7 - | 9 - 7 - 4 - . .",
              "t": "8 - 6 - 4 6 8 - | 8 - 5 - 3 - . .", "u": "6 - 8 - 11 - 8 - | 9 - 7 - 9 - . .",
              "v": "8 - - 7 5 - 3 - | 5 - - - . . . .", "w": "9 - - 7 4 - 2 - | 4 - - - . . . .",
              "x": "6 - 4 - 6 8 - 6 | 7 - 5 - 7 9 - ."}, form=ROUND, **BATTLE),
    Track("Battle2", 126, "a3", "minor", "funk",
          "melodica kazoo+melodica ruler recorder pencils+recorder kazoo+ruler", "rubber", "bass",
          {"A": "1 1 7 7 1 1 6/7 1", "B": "4 7 3 6 4 7 5M 5M", "C": "6 7 6 7 6 7 5M 5M"}, {
              "p": "1 . 1 3 . 5 3 . | 5 . 8 . 5 - 3 .", "q": "2 . 2 4 . 7 4 . | 9 . 7 . 4 - . .",
              "r": "6 . 8 . 7 . 9 . | 8 - 5 . 8 - . .", "s": "8 - 6 . 4 - 6 . | 9 - 7 . 4 - . .",
              "t": "10 - 7 . 5 - 7 . | 8 - 6 . 3 - . .", "u": "9 - #7 . 5 - #7 . | 11 - 9 . #7 - . .",
              "v": "3 - - - 6 - 8 - | 4 - - - 7 - . .", "w": "10 - - - 8 - 6 - | 9 - - - 7 - . .",
              "x": "9 - - #7 5 - - . | #7 - - - 9 - . ."}, form=ROUND, **BATTLE),
    Track("Battle4", 168, "b3", "minor", "jig",
          "recorder kazoo+recorder melodica musicbox pencils+melodica whistle+kazoo", "rubber", "bass",
          {"A": "1 7 6 7 1 7 5M 1", "B": "3 7 4 1 3 7 5M 5M", "C": "6 3 6 3 6 3 4 5M"}, {
              "p": "1 3 5 8 - 5 | 7 - 4 2 - .", "q": "8 6 3 6 - 8 | 9 7 4 7 - .", "r": "9 - #7 5 - #7 | 8 - 8 8 - .",
              "s": "10 - 7 5 7 10 | 9 - 7 4 - .", "t": "8 - 6 4 6 8 | 8 - 5 3 - .",
              "u": "9 - #7 9 - #7 | 11 9 #7 5 - .", "v": "8 - - 6 - 3 | 7 - - 5 - .",
              "w": "6 - - 8 - 10 | 7 - - 10 - .", "x": "8 - 6 4 - 6 | #7 - - 9 - ."}, form=ROUND, **BATTLE),
    Track("LeaderBattle", 132, "f4", "minor", "tango",
          "melodica kazoo+melodica tuba recorder tuba+recorder kazoo+melodica", "rubber", "ruler",
          {"A": "1 6 7 1 1 6 5M 1", "B": "4 1 4 1 4 1 5M 5M", "C": "6 3 7 4 6 3 5M 5M"}, {
              "p": "5 - 5+5 5 8 - 5 - | 6 - 6+6 6 10 - 8 -", "q": "9 - 7 - 4 - 7 9 | 8 - 5 - 3 - . .",
              "r": "9 - #7 - 5 - #7 9 | 8 - 8+8 8 8 - . .", "s": "11 - - 8 6 - 8 - | 10 - - 8 5 - 8 -",
              "t": "8 - 6 - 4 - 6 - | 8 - 5 - 3 - . .", "u": "9 - #7 - 5 - #7 - | 9+9 9 11 - 9 - #7 -",
              "v": "8 - - - 6 - 3 - | 7 - - - 5 - 3 -", "w": "7 - - - 4 - 2 - | 4 - 6 - 8 - . .",
              "x": "5 - #7 - 9 - #7 - | 5 - - - #7 - . ."}, form=ROUND, pad="hum", **BATTLE),
    Track("RoamingKibbo", 152, "a3", "dorian", "chase",
          "whistle recorder+whistle kazoo musicbox melodica+kazoo whistle+pencils", "rubber", "bass",
          {"A": "1 4 1 4 1 4 5 1", "B": "7 3 7 3 7 3 4 5", "C": "1 7 4 1 1 7 5 5"}, {
              "p": "1 3 5 3 8 - 5 - | 6 4 6 8 6 - 4 -", "q": "10 8 5 8 10 - 8 - | 8 6 4 6 11 - 8 -",
              "r": "9 7 5 7 9 - 7 - | 8 . 5 . 8 - . .", "s": "9 - 7 - 4 - 7 9 | 10 - 7 - 5 - . .",
              "t": "11 - 9 - 7 - 9 - | 7 - 5 - 7 - . .", "u": "8 - 6 - 4 6 8 - | 9 - 7 - 5 7 9 -",
              "v": "5 - - 3 5 - 8 - | 7 - - 4 2 - . .", "w": "6 - - 8 4 - 6 - | 8 - - 5 3 - . .",
              "x": "7 - 9 - 5 - 7 - | 9 - - - 7 - . ."}, form=ROUND, **BATTLE),
]


def other(name, of, **changes):
    """The same tune in another arrangement."""
    return replace(next(track for track in TRACKS if track.name == of), name=name, **changes)


TRACKS += [
    other("World14", "main_theme_final", tempo=104, groove="stroll", comp="toypiano", form=SONG, pad="hum",
          leads="whistle recorder+whistle musicbox glock melodica+recorder whistle+musicbox", **WORLD),
    other("Tutorial", "World0", form=ROUND, loops=True,
          leads="recorder toypiano recorder+kazoo glock melodica+recorder recorder+pencils"),
    other("WorldSelect", "World13", tempo=92, groove="lull", comp="musicbox", loops=True, volume=1,
          leads="glock hum+glock whistle recorder+hum"),
]


def sounds():
    for track in TRACKS:
        recipe = source_of("score") + f"{track}" + (source_of("voices") if track.crowd else "")
        yield Sound("music", track.name + ".wav", partial(perform, track), recipe,
                    round(track.loudness - 20 * log10(track.volume), 1))
