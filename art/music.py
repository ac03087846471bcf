"""Written music: a score in letters, played by a General MIDI orchestra.

    score = Score(tempo=96)
    score.play(FLUTE, "d5:1 e5 f#5:2 | a5:4", bar=1)        a tune
    score.play(HARP, "1:1/2 5 8 10", bar=1, over="D G A D")  a figure, over chords
    score.pad(STRINGS, "D G A D", bar=1)                     the chords themselves
    samples = score.render()

A note is its name and octave; r is a rest. ':' sets the length in beats for it and for
all that follow. Notes joined by '+' sound together. '!' makes a note loud, '?' soft. Bar
lines are checked. In a figure, the numbers are steps of the chord below: 1 root, 3 third,
5 fifth, 8 octave and so on.
"""
import random
import re
import struct
import subprocess
import tempfile
from dataclasses import dataclass
from fractions import Fraction

import numpy as np

from sound import RATE

SOUND_FONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2"
TICKS = 480

SEMITONES = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}
CHORDS = {
    "": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11),
    "sus4": (0, 5, 7), "sus2": (0, 2, 7), "add9": (0, 4, 7, 14), "m9": (0, 3, 7, 10, 14),
    "dim": (0, 3, 6), "dim7": (0, 3, 6, 9), "aug": (0, 4, 8), "5": (0, 7),
}
NOTE = re.compile(r"([a-g])([#b]?)(\d)")
CHORD = re.compile(r"([A-G])([#b]?)(\w*)(?:/([A-G][#b]?))?(?::(\S+))?")
TOKEN = re.compile(r"([^:!?]+)([!?]?)(?::(\S+))?")


@dataclass(frozen=True)
class Instrument:
    """A General MIDI program with its place in the hall."""
    program: int
    volume: int = 90
    pan: int = 64
    hall: int = 60
    drums: bool = False


def letter(name, sign):
    return SEMITONES[name.lower()] + {"#": 1, "b": -1, "": 0}[sign]


def pitch(note):
    match = NOTE.fullmatch(note)
    if not match:
        raise ValueError(f"not a note: {note}")
    return letter(match[1], match[2]) + 12 * int(match[3]) + 12


def changes(text, beats):
    """Chords like 'Dm C/E G7:2' as (bass, tones above it, length), each a bar long unless it says otherwise."""
    result = []
    for word in text.replace("|", " ").split():
        match = CHORD.fullmatch(word)
        if not match:
            raise ValueError(f"not a chord: {word}")
        root = letter(match[1], match[2])
        tones = [root + step for step in CHORDS[match[3]]]
        bass = letter(match[4][0], match[4][1:]) if match[4] else root
        result.append((bass % 12, tones, Fraction(match[5]) if match[5] else Fraction(beats)))
    return result


def step_of(chord, number, low):
    """The chord's tone that a figure calls 1, 3, 5, 8 …, with the root at or above low."""
    bass, tones, _ = chord
    octave, degree = divmod(number - 1, 7)
    tone = {0: tones[0], 1: tones[0] + 2, 2: tones[1], 4: tones[2] if len(tones) > 2 else tones[1],
            6: tones[3] if len(tones) > 3 else tones[0] + 10}[degree]
    if number == 1:
        return low + (bass - low) % 12
    return low + (tones[0] - low) % 12 + tone - tones[0] + 12 * octave


class Score:
    def __init__(self, tempo, beats=4):
        self.tempo, self.beats = tempo, beats
        self.events = []  # (beat, order, message)
        self.channels = {}
        self.length = Fraction(0)
        self.random = random.Random(tempo)

    def channel(self, instrument):
        if instrument not in self.channels:
            free = [c for c in range(16) if c != 9 and c not in self.channels.values()]
            channel = self.channels[instrument] = 9 if instrument.drums else free[0]
            self.send(0, 0, 0xC0 | channel, instrument.program)
            for control, value in ((7, instrument.volume), (10, instrument.pan), (91, instrument.hall)):
                self.send(0, 0, 0xB0 | channel, control, value)
        return self.channels[instrument]

    def send(self, beat, order, *message):
        self.events.append((max(0, float(beat)), order, bytes(message)))

    def note(self, instrument, key, start, length, velocity):
        """One note, a little unlike its neighbours, as a player would have it."""
        channel = self.channel(instrument)
        loose = self.random.uniform(0, 0.012) * self.tempo / 60
        velocity = max(1, min(127, round(velocity + self.random.uniform(-4, 4))))
        self.send(float(start) + loose, 2, 0x90 | channel, key, velocity)
        self.send(float(start + length) - 0.02 + loose, 1, 0x80 | channel, key, 0)

    def swell(self, instrument, start, end, levels):
        """Moves the instrument's loudness through the levels, evenly from start to end."""
        channel = self.channel(instrument)
        steps = max(2, int((end - start) * 4))
        for i in range(steps + 1):
            level = np.interp(i / steps, np.linspace(0, 1, len(levels)), levels)
            self.send(float(start) + float(end - start) * i / steps, 0, 0xB0 | channel, 11, round(level))

    def play(self, instrument, notes, bar=1, over=None, low="c3", loud=84, hold=1.0, octaves=0, swell=None):
        """Plays a tune, or a figure over chords; 'hold' is the part of its length that a note sounds."""
        def written(note):
            return pitch(note) + 12 * octaves

        start = beat = Fraction((bar - 1) * self.beats).limit_denominator(64)
        if over is None:
            beat = self.line(instrument, notes, beat, written, loud, hold)
        else:
            for chord in changes(over, self.beats):
                def figure(number):
                    return step_of(chord, int(number), pitch(low))

                end = beat + chord[2]
                while beat < end:
                    beat = self.line(instrument, notes, beat, figure, loud, hold, end)
        if swell:
            self.swell(instrument, start, beat, swell)
        self.length = max(self.length, beat)

    def line(self, instrument, notes, beat, key, loud, hold, end=None):
        length = Fraction(1)
        for word in notes.split():
            if end is not None and beat >= end:
                break
            if word == "|":
                if beat % self.beats:
                    raise ValueError(f"bar line off by {beat % self.beats} beats in: {notes}")
                continue
            name, stress, new_length = TOKEN.fullmatch(word).groups()
            length = Fraction(new_length) if new_length else length
            velocity = loud + {"!": 18, "?": -18, "": 0}[stress] + (5 if beat % self.beats == 0 else 0)
            if name != "r":
                sounding = length * Fraction(hold).limit_denominator(100)
                if end is not None:  # a new chord damps what still rings of the old one
                    sounding = min(sounding, end - beat)
                for single in name.split("+"):
                    self.note(instrument, key(single), beat, sounding, velocity)
            beat += length
        return beat

    def pad(self, instrument, chords, bar=1, low="a3", loud=70, swell=None):
        """Holds chords, each voice moving as little as it can."""
        start = beat = Fraction((bar - 1) * self.beats)
        bottom = pitch(low)
        voices = None
        for _, tones, length in changes(chords, self.beats):
            wanted = [bottom + (tone - bottom) % 12 for tone in dict.fromkeys(t % 12 for t in tones)]
            if voices:
                wanted = [min((key + shift for shift in (-12, 0, 12) if bottom - 5 <= key + shift <= bottom + 16),
                              key=lambda k: min(abs(k - voice) for voice in voices)) for key in wanted]
            voices = sorted(wanted)
            for key in voices:
                self.note(instrument, key, beat, length, loud)
            beat += length
        if swell:
            self.swell(instrument, start, beat, swell)
        self.length = max(self.length, beat)

    def beat(self, instrument, key, pattern, bar=1, bars=1, loud=84):
        """Strikes a drum by a pattern that fills a bar: X loud, x plain, o soft, '.' nothing."""
        pattern = pattern.replace(" ", "")
        step = Fraction(self.beats, len(pattern))
        for i in range(len(pattern) * bars):
            stroke = pattern[i % len(pattern)]
            if stroke != ".":
                velocity = loud + {"X": 20, "x": 0, "o": -28}[stroke]
                self.note(instrument, key, Fraction((bar - 1) * self.beats) + i * step, step, velocity)
        self.length = max(self.length, Fraction((bar - 1 + bars) * self.beats))

    @property
    def seconds(self):
        return float(self.length) * 60 / self.tempo

    def midi(self, times):
        """The score as a MIDI file, played several times in a row."""
        track, last = bytearray(), 0
        track += b"\0\xff\x51\x03" + round(60_000_000 / self.tempo).to_bytes(3, "big")
        events = sorted(((beat + turn * float(self.length), order, message)
                         for turn in range(times) for beat, order, message in self.events), key=lambda e: e[:2])
        for beat, _, message in events:
            now = round(beat * TICKS)
            delta, last = now - last, now
            size = [delta & 0x7F]
            while delta := delta >> 7:
                size.insert(0, delta & 0x7F | 0x80)
            track += bytes(size) + message
        track += b"\0\xff\x2f\0"
        return struct.pack(">4sIHHH4sI", b"MThd", 6, 0, 1, TICKS, b"MTrk", len(track)) + track

    def render(self, loop=False, hall=0.7):
        """Stereo samples. A loop carries the echo of its end into its beginning."""
        with tempfile.TemporaryFile() as midi:
            midi.write(self.midi(2 if loop else 1))
            midi.flush()
            # Through a pipe, since fluidsynth says nothing when a full disk takes only a part of its file.
            raw = subprocess.run(["fluidsynth", "-niq", "-g", "0.4", "-r", str(RATE), "-C", "0", "-T", "raw", "-O", "float",
                                  "-o", f"synth.reverb.room-size={hall}", "-o", "synth.reverb.level=0.8",
                                  "-o", "synth.polyphony=1024", "-F", "/dev/stdout", SOUND_FONT, "/dev/stdin"],
                                 check=True, stdin=midi, stdout=subprocess.PIPE).stdout
        samples = np.frombuffer(raw, np.float32).astype(float).reshape(-1, 2)
        if not loop:
            return samples
        length, seam = round(self.seconds * RATE), round(0.03 * RATE)
        blend = np.linspace(0, 1, seam)[:, None]
        second = samples[length:2 * length]
        second[-seam:] += (samples[length - seam:length] - second[-seam:]) * blend  # ends as what led up to its start
        return second
