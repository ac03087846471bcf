"""The music: four loops and seven jingles, all grown from the tide, a wave of four notes.

The tide rolls down from its crest (long, short, and two steps) and each wave starts a
little lower than the last. In major it is the sea that the player looks out on, in minor
it drives the battles, and turned upside down it is a victory.
"""
from fractions import Fraction

import numpy as np

from kit import Job
from music import Instrument, Score
from sound import around, cut, mix, noise, save

USES = ["music.py", "sound.py"]

CELESTA = Instrument(8, 80, 84, 80)
GLOCKENSPIEL = Instrument(9, 98, 88, 80)
BELLS = Instrument(14, 84, 50, 90)
ORGAN = Instrument(19, 60, 64, 80)
GUITARS = Instrument(30, 68, 40, 20)
BASS = Instrument(33, 114, 64, 10)
VIOLIN = Instrument(40, 92, 50, 70)
CELLO = Instrument(42, 92, 76, 60)
TREMOLO = Instrument(44, 110, 50, 70)
PLUCKED = Instrument(45, 108, 44, 60)
HARP = Instrument(46, 80, 34, 70)
TIMPANI = Instrument(47, 110, 60, 70)
STRINGS = Instrument(48, 108, 46, 70)
LOW_STRINGS = Instrument(49, 112, 82, 60)
CHOIR = Instrument(52, 104, 64, 90)
VOICES = Instrument(53, 114, 70, 100)
TRUMPETS = Instrument(56, 96, 74, 70)
TROMBONES = Instrument(57, 70, 84, 70)
HORNS = Instrument(60, 82, 36, 80)
BRASS = Instrument(61, 72, 72, 60)
OBOE = Instrument(68, 88, 58, 70)
PAN_FLUTE = Instrument(75, 84, 72, 100)
FLUTE = Instrument(73, 92, 54, 80)
TAIKO = Instrument(116, 86, 64, 60)
DRUMS = Instrument(0, 124, 64, 30, drums=True)
PERCUSSION = Instrument(48, 92, 64, 80, drums=True)

KICK, SNARE, CLOSED, CRASH, RIDE, BELL_TREE = 36, 38, 42, 49, 51, 84
CYMBAL = 57


def menu():
    """The shore in the morning: harp and flute, an oboe further out, then the whole sea."""
    score = Score(tempo=88)
    sea = "D C/D G/D D"
    tide = "D C G/B A Bm G Em7 Asus4:2 A:2"
    beyond = "Bm F#m G D Bm E G A"
    home = "D C G/B A Bm G Em7:2 A:2 D"

    ripple = "1?:1/2 5 8 10 12 10 8 5"
    ebb = "D C/D G/D Asus4"
    score.play(HARP, ripple, over=sea, low="d3", loud=90, hold=2)
    score.play(HARP, ripple, bar=5, over=f"{tide} {beyond} {home}", low="d3", loud=70, hold=2)
    score.play(HARP, ripple, bar=29, over=ebb, low="d3", loud=90, hold=2)
    score.pad(STRINGS, sea, low="f#3", loud=66, swell=[90, 108])
    score.play(LOW_STRINGS, "1:4", over=sea, low="d2", loud=62, swell=[90, 110])
    score.play(CELESTA, "r:2 f#6:1/2 e6 d6:1 | r:2 e6:1/2 d6 c6:1 | r:2 d6:1/2 c6 b5:1 | a5:4", bar=1, loud=84)

    score.play(FLUTE, """
        f#5:3/2 e5:1/2 d5:1 a4 | e5:3/2 d5:1/2 c5:1 g4 | d5:3/2 c5:1/2 b4:1 g4 | a4:2 c#5:1 e5 |
        f#5:3/2 g5:1/2 f#5:1 d5 | b5:2 a5:1 g5 | g5:3/2 f#5:1/2 e5:1 d5 | d5:2 c#5""",
               bar=5, loud=88, swell=[96, 112, 90])
    score.pad(STRINGS, tide, bar=5, low="f#3", loud=60, swell=[92, 108, 92])
    score.play(PLUCKED, "1:2 5", bar=5, over=tide, low="d2", loud=76)

    score.play(OBOE, """
        b4:1 d5 f#5:2 | a5:3/2 f#5:1/2 c#5:2 | d5:3/2 e5:1/2 d5:1 b4 | a4:3 a4:1 |
        b4:1 d5 f#5 b5 | b5:3/2 a5:1/2 g#5:1 e5 | g5:3/2 f#5:1/2 e5:1 d5 | e5:3 r:1""",
               bar=13, loud=86, swell=[88, 104, 92, 114])
    score.play(CELLO, """
        f#3:3 e3:1 | c#3:4 | d3:2 g3:2 | f#3:3 e3:1 |
        d3:2 f#3 | g#3:2 b3 | b3:2 g3 | a3:2 c#4""", bar=13, loud=74, swell=[80, 110])
    score.pad(VOICES, beyond, bar=13, low="a3", loud=58, swell=[64, 104, 84, 116])
    score.play(LOW_STRINGS, "1:4", bar=13, over=beyond, low="d2", loud=58)

    melody = """
        f#5:3/2 e5:1/2 d5:1 a4 | e5:3/2 d5:1/2 c5:1 g4 | d5:3/2 c5:1/2 b4:1 d5 | e5:2 c#5:1 e5 |
        f#5:3/2 g5:1/2 f#5:1 d5 | b5:2 a5:1 g5 | g5:1 f#5 e5 c#5 | d5:4"""
    score.play(VIOLIN, melody, bar=21, loud=92, swell=[100, 120, 100])
    score.play(FLUTE, melody, bar=21, loud=66, octaves=1)
    score.play(HORNS, """
        a3:2 d4 | c4:2 g3 | b3:2 g3 | c#4:2 e4 | d4:2 f#4 | g4:2 d4 | e4:2 c#4 | a3:4""",
               bar=21, loud=78, swell=[80, 112, 80])
    score.pad(STRINGS, home, bar=21, low="f#3", loud=72, swell=[80, 108, 80])
    score.pad(CHOIR, home, bar=21, low="a3", loud=68, swell=[80, 112, 76])
    score.play(LOW_STRINGS, "1:2 5", bar=21, over=home, low="d2", loud=70)
    score.play(GLOCKENSPIEL, "15:2 r", bar=21, over=home, low="d5", loud=54)
    score.beat(PERCUSSION, CYMBAL, "x...", bar=21, loud=62)

    score.pad(STRINGS, ebb, bar=29, low="f#3", loud=66, swell=[108, 90])
    score.play(LOW_STRINGS, "1:4", bar=29, over=ebb, low="d2", loud=62)
    score.play(FLUTE, "r:4 | e5:3/2 d5:1/2 c5:2 | d5:3/2 c5:1/2 b4:2 | a4:3 r:1", bar=29, loud=84, swell=[108, 90])
    return score


def battle():
    """Dm at a gallop: the tide in brass, strings running beneath it."""
    score = Score(tempo=140)
    tide = "Dm C Bb A Dm Gm A7 Dm"
    hope = "Bb F C Dm Bb F C A"
    storm = "Dm Bb Gm A"
    gallop = "1!:1/2 8:1/4 8 5:1/2 8 1 8:1/4 8 5:1/2 8"

    def band(bar, chords, groove="X..x..X.", drive=1.0):
        bars = len(chords.split())
        score.play(LOW_STRINGS, gallop, bar=bar, over=chords, low="d2", loud=80 * drive, hold=0.6)
        score.play(BASS, "1:1/2 1 1 1 1 1 1 5", bar=bar, over=chords, low="d1", loud=78 * drive, hold=0.85)
        score.beat(DRUMS, KICK, groove, bar, bars, 92 * drive)
        score.beat(DRUMS, SNARE, "..X...Xo", bar, bars, 84 * drive)
        score.beat(DRUMS, CLOSED, "xoxoxoxo", bar, bars, 66)
        score.beat(DRUMS, CRASH, "X...", bar, 1, 76)

    score.play(LOW_STRINGS, gallop, over="Dm Dm Dm Dm", low="d2", loud=80, hold=0.6)
    score.beat(TAIKO, 45, "X..x..x. X.x.x.xx", 1, 4, 86)
    score.play(STRINGS, "r:4 | r | d5:1/2 e5 f5 e5 d5 e5 f5 g5 | a5:1/4 g5 f5 e5 f5 g5 a5 b5 c#6:1 a5",
               loud=76, hold=0.8)
    score.beat(DRUMS, SNARE, "...... xx xxxx XXXX", 4, 1, 70)

    first = """
        f5:3/2 e5:1/2 d5:1 a4 | e5:3/2 d5:1/2 c5:1 g4 | d5:3/2 c5:1/2 bb4:1 f4 | a4:2 c#5:1 e5 |
        f5:3/2 g5:1/2 a5:2 | bb5:3/2 a5:1/2 g5:1 d5 | c#5:1 e5 g5 e5 | f5:1/2 e5 d5:3"""
    lower = """
        a3:3/2 a3:1/2 f3:2 | g3:3/2 g3:1/2 e3:2 | f3:3/2 f3:1/2 d3:2 | e3:2 a3:1 c#4 |
        d4:3/2 d4:1/2 f4:2 | d4:3/2 d4:1/2 bb3:2 | a3:1 c#4 e4 c#4 | a3:4"""
    band(5, tide)
    score.play(TRUMPETS, first, bar=5, loud=92, hold=0.92)
    score.pad(STRINGS, tide, bar=5, low="a3", loud=62)

    band(13, tide, "X..x.xX.")
    score.play(VIOLIN, first, bar=13, loud=96, hold=0.95)
    score.play(TRUMPETS, first, bar=13, loud=72, hold=0.9)
    score.play(HORNS, lower, bar=13, loud=86, hold=0.95)
    score.play(STRINGS, "8:1/4 10 12 10 8 10 12 10 15 12 10 12 8 10 12 10",
               bar=13, over=tide, low="d4", loud=58, hold=0.8)

    band(21, hope, "X...x.X.", 0.92)
    score.play(HORNS, """
        d4:1 f4 bb4:2 | a4:3/2 g4:1/2 f4:1 c4 | g4:3/2 f4:1/2 e4:1 c4 | d4:1 e4 f4 a4 |
        bb4:3/2 a4:1/2 f4:1 d4 | c4:1 f4 a4:2 | g4:1 a4 g4 e4 | e4:1 c#4 a3:2""", bar=21, loud=92)
    score.play(VIOLIN, """
        d5:4 | c5 | e5 | f5 | f5:2 bb5 | a5:4 | g5:2 c6 | c#6:3 r:1""", bar=21, loud=78, swell=[80, 120])
    score.pad(CHOIR, hope, bar=21, low="a3", loud=74, swell=[80, 112])

    score.play(LOW_STRINGS, gallop, bar=29, over=storm, low="d2", loud=88, hold=0.6)
    score.beat(TAIKO, 45, "X.xx.xx. X.xx.xxx", 29, 4, 92)
    score.beat(TAIKO, 38, "X.......", 29, 4, 98)
    score.play(BRASS, "r:1/2 f4+a4+d5! r:1 r:1/2 f4+a4+d5 d5+f5:1 | r:1/2 d4+f4+bb4! r:1 r:1/2 d4+f4+bb4 bb4+d5:1 | "
                      "r:1/2 d4+g4+bb4! r:1 r:1/2 d4+g4+bb4 g4+bb4:1 | e4+a4+c#5:2 e4+a4+e5:2",
               bar=29, loud=88, hold=0.7)
    score.play(STRINGS, "r:4 | r | d5:1/4 e5 f5 g5 a5 g5 f5 e5 f5 g5 a5 bb5 c6 bb5 a5 g5 | "
                        "a5 g5 f5 e5 f5 e5 d5 c#5 d5 e5 f5 g5 a5 b5 c#6 e6", bar=29, loud=76, hold=0.85)
    score.beat(DRUMS, SNARE, "x.x.x.x.xxxxXXXX", 32, 1, 70)

    band(33, tide, "X..x.xX.", 1.05)
    score.play(TRUMPETS, first, bar=33, loud=100, hold=0.92)
    score.play(VIOLIN, first, bar=33, loud=90, hold=0.95)
    score.play(HORNS, lower, bar=33, loud=92, hold=0.95)
    score.pad(CHOIR, tide, bar=33, low="a3", loud=78)
    score.play(STRINGS, "8:1/4 10 12 10 8 10 12 10 15 12 10 12 8 10 12 10",
               bar=33, over=tide, low="d4", loud=62, hold=0.8)
    return score


def boss():
    """Something enormous gets up: guitars and organ, the tide slowed to a chant."""
    score = Score(tempo=152)
    riff = "1!:1/2 1 8! 1 1 7 8! 1"
    march = "Em F Em F C B Em B"
    chant = "Em C Am B Em C F#dim B7"

    def band(bar, chords, double=False):
        bars = len(chords.split())
        score.play(GUITARS, "1+5!:1/2 1+5? 1+5? 1+5! 1+5? 1+5? 1+5! 1+5?",
                   bar=bar, over=chords, low="e2", loud=84, hold=0.75)
        score.play(BASS, riff, bar=bar, over=chords, low="e1", loud=88, hold=0.85)
        score.play(LOW_STRINGS, riff, bar=bar, over=chords, low="e2", loud=88, hold=0.6)
        score.beat(DRUMS, KICK, "X.xxX.xxX.xxX.xx" if double else "X..X..X.", bar, bars, 94)
        score.beat(DRUMS, SNARE, "....X.......X..o", bar, bars, 92)
        score.beat(DRUMS, RIDE if double else CLOSED, "xoxoxoxo", bar, bars, 66)
        score.beat(DRUMS, CRASH, "X...", bar, 1, 84)

    score.play(LOW_STRINGS, riff, over="Em F Em F", low="e2", loud=90, hold=0.6)
    score.play(BASS, riff, over="Em F Em F", low="e1", loud=80, hold=0.85)
    score.play(BELLS, "e4:4 | f4 | e4 | b3", loud=92)
    score.beat(TAIKO, 40, "X..X..x. X..X.xxx", 1, 4, 96)
    score.pad(CHOIR, "Em F Em B", low="e3", loud=70, swell=[50, 110])

    slow = """
        g4:3 f#4:1 | f4:2 c4 | e4:3 d4:1 | c4:2 a3 | g4:3 e4:1 | d#4:2 f#4 | g4:3/2 f#4:1/2 e4:1 b3 | f#4:2 d#4"""
    band(5, march)
    score.play(TROMBONES, slow, bar=5, loud=98)
    score.play(HORNS, slow, bar=5, loud=96)
    score.play(STRINGS, "15:1/4 12 10 12 15 12 10 12 15 12 10 12 15 17 15 12",
               bar=5, over=march, low="e4", loud=62, hold=0.8)

    voices = """
        b4:2 e5 | g5:3 e5:1 | c5:2 e5 | d#5:3 b4:1 | e5:2 g5 | c6:2 b5:1 g5 | a5:2 f#5:1 c5 | b4:2 d#5"""
    band(13, chant, double=True)
    score.play(CHOIR, voices, bar=13, loud=104)
    score.play(VIOLIN, voices, bar=13, loud=84)
    score.pad(ORGAN, chant, bar=13, low="e3", loud=78)
    score.play(HORNS, "1:1 r 5 8", bar=13, over=chant, low="e3", loud=82)

    storm = "Em F Bb B"
    for bar in (21, 25):
        score.play(BRASS, "5+8+10!:3/2 5+8+10:1/2 r 5+8+10! 5+8+10:1", bar=bar, over=storm, low="e3", loud=94, hold=0.6)
        score.beat(TAIKO, 40, "X.xxX.xx X.xxXxXx", bar, 4, 96)
        score.beat(DRUMS, KICK, "X..X..X.", bar, 4, 90)
        score.beat(DRUMS, CRASH, "X...", bar, 4, 76)
        score.play(LOW_STRINGS, riff, bar=bar, over=storm, low="e2", loud=92, hold=0.6)
        score.play(BASS, riff, bar=bar, over=storm, low="e1", loud=88, hold=0.85)
    score.play(STRINGS, """
        e5:1/4 f#5 g5 f#5 e5 f#5 g5 a5 b5 a5 g5 f#5 g5 f#5 e5 d5 |
        c5 d5 e5 f5 a5 f5 e5 d5 c5 d5 e5 f5 a5 g5 f5 e5 |
        d5 f5 bb5 f5 d5 f5 bb5 f5 d6 bb5 f5 bb5 d6 bb5 f5 d5 |
        d#5 f#5 b5 f#5 d#5 f#5 b5 f#5 d#6 b5 f#5 b5 d#6 f#6 d#6 b5""",
               bar=25, loud=84, hold=0.85)

    band(29, march, double=True)
    score.play(TROMBONES, slow, bar=29, loud=104)
    score.play(TRUMPETS, slow, bar=29, loud=90, octaves=1)
    score.play(CHOIR, "b4:3 b4:1 | a4:2 a4 | b4:3 b4:1 | c5:2 a4 | c5:3 c5:1 | b4:2 b4 | b4:3 b4:1 | a4:2 b4",
               bar=29, loud=98)
    score.play(STRINGS, "15:1/4 12 10 12 15 12 10 12 15 12 10 12 15 17 15 12",
               bar=29, over=march, low="e4", loud=70, hold=0.8)
    score.play(BELLS, "1:4", bar=29, over=march, low="e4", loud=80)

    score.play(LOW_STRINGS, riff, bar=37, over="Em F Em B", low="e2", loud=92, hold=0.6)
    score.play(BASS, riff, bar=37, over="Em F Em B", low="e1", loud=84, hold=0.85)
    score.beat(TAIKO, 40, "X..X..x. X..X.xxx", 37, 4, 98)
    score.pad(CHOIR, "Em F Em B", bar=37, low="e3", loud=84, swell=[110, 60])
    score.pad(ORGAN, "Em F Em B", bar=37, low="e3", loud=70)
    return score


def summon():
    """Firelight on old stone: the tide out of two distant keys that share one note, the bell's g."""
    score = Score(tempo=72)
    caves = "Em Cm Em Cm"
    stars = "Ab G Ab G"
    gate = "Am F Bsus4 B"
    everything = f"{caves} {caves} {stars} {gate}"

    score.pad(VOICES, everything, low="g3", loud=66, swell=[84, 108, 92, 120, 96])
    score.pad(TREMOLO, everything, low="b3", loud=54, swell=[60, 90, 70, 108, 70])
    score.play(LOW_STRINGS, "1:4", over=everything, low="c2", loud=64, swell=[80, 100, 80])
    score.play(HARP, "1?:1/2 5 8 10 12 15 17 19", over=everything, low="e3", loud=62, hold=3)
    score.play(GLOCKENSPIEL, "r:3 g6?:1 | " * 11 + "r:4", loud=62)

    score.play(CELESTA, """
        g5:3/2 f#5:1/2 e5:1 b4 | g5:3/2 f5:1/2 eb5:1 c5 | g5:3/2 a5:1/2 b5:1 e5 | g5:3/2 f5:1/2 eb5:2""",
               bar=1, loud=88)
    score.play(PAN_FLUTE, """
        g5:3/2 f#5:1/2 e5:1 b4 | g5:3/2 f5:1/2 eb5:1 c5 | b5:3/2 a5:1/2 g5:1 e5 | c6:3/2 bb5:1/2 g5:2""",
               bar=5, loud=84, swell=[90, 112])
    score.play(CELLO, "b3:4 | c4 | b3:2 e4 | eb4:4", bar=5, loud=66, swell=[70, 100])
    score.play(CELESTA, "r:2 e6:1/2 b5 g5:1 | r:2 eb6:1/2 c6 g5:1 | r:2 e6:1/2 b5 g5:1 | r:2 eb6:1/2 c6 g5:1",
               bar=5, loud=66)
    score.play(VIOLIN, "c5:1 eb5 g5:2 | b5:3/2 a5:1/2 g5:1 d5 | c5:1 eb5 ab5:2 | g5:4",
               bar=9, loud=80, swell=[84, 116, 90])
    score.play(HORNS, "eb4:4 | d4 | eb4:2 c4 | d4:4", bar=9, loud=70, swell=[70, 104])
    score.play(PAN_FLUTE, "e5:3/2 d5:1/2 c5:1 a4 | f5:3/2 e5:1/2 c5:1 a4 | e5:2 f#5 | d#5:4",
               bar=13, loud=80, swell=[104, 80])
    score.beat(PERCUSSION, BELL_TREE, "o...", bar=9, loud=80)
    score.beat(TAIKO, 36, "o......o", bar=1, bars=12, loud=104)
    return score


def reward():
    """Something drops into the player's hands."""
    score = Score(tempo=150)
    score.play(HARP, "d5:1/4 f#5 a5 d6 e5 g5 b5 e6", loud=84, hold=3)
    score.play(CELESTA, "a5:1/2 d6 b5 e6 f#6:2", loud=96)
    score.play(GLOCKENSPIEL, "r:2 f#6+a6:2", loud=84)
    score.pad(STRINGS, "D:1 G:1 D:2", low="a4", loud=72)
    return score.render()


def clear():
    """A place is won: three great steps up to the light."""
    score = Score(tempo=138)
    tune = "d5:1/2 f5 bb5:1 e5:1/2 g5 c6:1 | d6:7/2"
    score.play(TRUMPETS, tune, loud=108)
    score.play(VIOLIN, tune, loud=96)
    score.play(HORNS, "bb3:1/2 d4 f4:1 c4:1/2 e4 g4:1 | f#4:1/2 a4 d5:5/2", loud=98)
    score.pad(BRASS, "Bb:2 C:2 D:7/2", low="f3", loud=92)
    score.pad(CHOIR, "Bb:2 C:2 D:7/2", low="a3", loud=92)
    score.play(LOW_STRINGS, "1:2", over="Bb:2 C:2 D:7/2", low="a1", loud=96)
    score.play(TIMPANI, "bb2:2 c3:1 c3:1/2 c3 | d3:1/4 d3 d3 d3 d3:5/2", loud=98)
    score.beat(PERCUSSION, CYMBAL, "X...", bar=2, loud=100)
    score.play(GLOCKENSPIEL, "r:4 | d6:1/4 f#6 a6 d7:11/4", loud=82)
    return score.render()


def victory():
    """The tide turned upside down: it climbs, step by step, and stands."""
    score = Score(tempo=126)
    chords = "D:2 C:2 G:2 A:2 D:3"
    tune = "a4:1/2 d5 e5 f#5 g5:3/2 e5:1/2 | b5:1 a5:1/2 g5 a5:1 c#6 | d6:3"
    score.play(TRUMPETS, tune, loud=110, hold=0.95)
    score.play(VIOLIN, tune, loud=96)
    score.play(HORNS, "f#4:1/2 a4 a4 d5 e5:3/2 c5:1/2 | d5:1 d5:1/2 d5 e5:1 e5 | f#5:3", loud=98)
    score.pad(BRASS, chords, low="f#3", loud=88)
    score.pad(STRINGS, chords, low="a3", loud=84)
    score.pad(CHOIR, "D:3", bar=3, low="a3", loud=98)
    score.play(LOW_STRINGS, "1:1", over=chords, low="g1", loud=94)
    score.play(TIMPANI, "d3:1 d3:1/2 d3 c3:1 c3 | g2:1 g2 a2 a2:1/4 a2 a2 a2 | d3:3", loud=96)
    score.beat(PERCUSSION, CYMBAL, "X...", bar=1, loud=84)
    score.beat(PERCUSSION, CYMBAL, "X...", bar=3, loud=104)
    return score.render()


def defeat():
    """The tide runs out, and one warm note of hope is left on the sand."""
    score = Score(tempo=96)
    chords = "Dm:2 Am:2 Bb:1 C:1 D:2"
    score.play(CELLO, "f4:3/2 e4:1/2 d4:1 a3 | bb3:1 c4 d4:2", loud=98, swell=[112, 96])
    score.play(OBOE, "r:3 a4:1 | f4:1 g4 f#4:2", loud=78, swell=[80, 100, 70])
    score.pad(STRINGS, chords, low="a3", loud=72, swell=[100, 76])
    score.play(LOW_STRINGS, "1:2", over=chords, low="a1", loud=80)
    score.play(HARP, "1:1/2 5 8 10", over=chords, low="a2", loud=66, hold=2)
    score.play(TIMPANI, "d3:4 | bb2:2 d3", loud=66)
    return score.render()


def enhance():
    """Cards circle faster and faster, and at 5.9 seconds their power strikes home."""
    score = Score(tempo=60 * 12 / 5.9)
    build = "Bm G A"
    score.play(HARP, "1:1 5 8 10", over="Bm", low="b2", loud=76, hold=2)
    score.play(HARP, "1:1/2 5 8 10 12 10 12 15", bar=2, over="G", low="g2", loud=82, hold=2)
    score.play(HARP, "1:1/4 5 8 10 12 8 10 12 15 10 12 15 17 12 15 17", bar=3, over="A", low="a2", loud=90, hold=2)
    score.play(FLUTE, "r:2 b4:1 d5 | g5:3/2 a5:1/2 b5:2 | c#6:1 d6 e6 f#6", loud=84, swell=[70, 120])
    score.pad(TREMOLO, build, low="b3", loud=76, swell=[30, 60, 120])
    score.pad(VOICES, build, low="f#3", loud=72, swell=[40, 120])
    score.play(TIMPANI, "a2:1/4 " + "a2 " * 15, bar=3, loud=74, swell=[40, 120])
    strike(score, 4, "D", 7 / 2)
    score.play(CELESTA, "r:2 a5:1/6 b5 c#6 d6 e6 f#6 g6 a6 b6 c#7 d7 f#7", bar=4, loud=74)
    whirl = noise(5.9, lambda t, f: (t / 5.9) ** 2 * (0.6 + 0.4 * np.sin(2 * np.pi * t * (0.5 + t / 4)))
                  * around(f, 300 * 2 ** (t / 1.8), 0.8))
    return mix(score.render(), (0, whirl, 0.05))


def strike(score, bar, chord, length):
    """The whole orchestra on one chord."""
    held = f"{chord}:{Fraction(length)}"
    score.pad(BRASS, held, bar=bar, low="f#3", loud=94)
    score.pad(STRINGS, held, bar=bar, low="d4", loud=90)
    score.pad(CHOIR, held, bar=bar, low="a3", loud=92)
    score.play(LOW_STRINGS, f"1+8:{Fraction(length)}", bar=bar, over=held, low="d2", loud=104)
    score.play(TIMPANI, "d3!:2", bar=bar, loud=106)
    score.play(GLOCKENSPIEL, "d6+f#6+a6:2", bar=bar, loud=92)
    score.beat(PERCUSSION, CYMBAL, "X...", bar=bar, loud=106)
    score.beat(PERCUSSION, 36, "X...", bar=bar, loud=106)


def enhance_special():
    """More came of it than anybody hoped."""
    score = Score(tempo=132)
    tune = "f#5:1/2 g5 a5 d6 b5:1/2 c#6 d6 e6 | f#6:4"
    score.play(VIOLIN, tune, loud=100)
    score.play(TRUMPETS, tune, loud=96, octaves=-1)
    score.play(GLOCKENSPIEL, tune, loud=78)
    score.pad(BRASS, "D:2 G:1 A:1 D:4", low="f#3", loud=88)
    score.pad(STRINGS, "D:2 G:1 A:1 D:4", low="a3", loud=88)
    score.play(LOW_STRINGS, "1:1", over="D:2 G:1 A:1 D:4", low="g1", loud=90)
    score.play(HARP, "1:1/4 3 5 8 10 12 15 17 19 22 24 26 29", bar=2, over="D", low="d3", loud=88, hold=3)
    score.play(TIMPANI, "d3:1 d3 g2 a2 | d3:4", loud=94)
    score.beat(PERCUSSION, CYMBAL, "X...", bar=2, loud=100)
    return score.render()


def evolve():
    """A long night of growing, the new shape at 13 seconds, then its first morning."""
    score = Score(tempo=60 * 24 / 13)
    night = "Bm G D/F# Em Gm A"
    for bar, figure in enumerate(["1:2 5", "1:1 5 8 10", "1:1 5 8 10", "1:1/2 5 8 10 12 10 8 5",
                                  "1:1/2 5 8 10 12 15 12 10", "1:1/4 5 8 10 12 15 12 10 8 10 12 15 17 15 17 19"], 1):
        score.play(HARP, figure, bar=bar, over=night.split()[bar - 1], low="e2", loud=66 + 5 * bar, hold=2)
    score.play(OBOE, "r:2 b4:1 d5 | d5:3/2 c#5:1/2 b4:1 g4", loud=80, swell=[80, 100])
    score.play(FLUTE, "a4:1 d5 f#5:2 | g5:3/2 f#5:1/2 e5:1 b4", bar=3, loud=86, swell=[90, 112])
    score.play(VIOLIN, "bb5:3/2 a5:1/2 g5:1 d5 | e5:1 a5 c#6 e6", bar=5, loud=92, swell=[100, 124])
    score.pad(VOICES, night, low="f#3", loud=66, swell=[30, 60, 120])
    score.pad(TREMOLO, night, low="b3", loud=72, swell=[20, 50, 120])
    score.play(LOW_STRINGS, "1:4", over=night, low="e2", loud=76, swell=[60, 120])
    score.play(TIMPANI, "a2:1/4 " + "a2 " * 15, bar=6, loud=76, swell=[30, 124])
    strike(score, 7, "D", 4)
    morning = "f#5:3/2 g5:1/2 a5:1 d6 | c6:1 b5:1/2 a5 b5:1 c#6 | d6:3"
    score.play(TRUMPETS, morning, bar=7, loud=112, octaves=-1)
    score.play(VIOLIN, morning, bar=7, loud=110)
    score.pad(BRASS, "C:1 G:2 A:1 D:3", bar=8, low="f#3", loud=84)
    score.pad(STRINGS, "C:1 G:2 A:1 D:3", bar=8, low="a3", loud=86)
    score.pad(CHOIR, "C:1 G:2 A:1 D:3", bar=8, low="a3", loud=88)
    score.play(LOW_STRINGS, "1:1", bar=8, over="C:1 G:2 A:1 D:3", low="g1", loud=90)
    score.play(HARP, "1:1/4 3 5 8 10 12 15 17 19 22 24 26", bar=9, over="D:3", low="d3", loud=84, hold=3)
    score.beat(PERCUSSION, CYMBAL, "X...", bar=9, loud=92)
    return score.render()


LOOPS = {"bgm/bgm_screenplay": menu, "bgm/bgm_battle": battle, "bgm/bgm_boss": boss, "sound_summon/bg": summon}
JINGLES = {  # with their lengths in seconds: the overlays that play them last longer
    "sound_getitem/sound_getitem": (reward, 2.4), "sound_clear/clear": (clear, 3.8),
    "bgm/bgm_win": (victory, 5.6), "bgm/bgm_lost": (defeat, 6.8),
    "sound_enhance/sound_enhance": (enhance, 8.5), "sound_enhance/enhance_special": (enhance_special, 4.6),
    "sound_evolve/sound_evolve": (evolve, 18.8),
}


def make_loop(kit, path, name):
    save(LOOPS[name]().render(loop=True), path, loud=-19, loop=True)


def make_jingle(kit, path, name):
    compose, seconds = JINGLES[name]
    save(cut(compose(), seconds, seconds / 8), path, loud=-15)


def jobs(kit):
    for name in LOOPS:
        yield Job([f"sound/{name}.mp3"], make_loop, (name,))
    for name in JINGLES:
        yield Job([f"sound/{name}.mp3"], make_jingle, (name,))
