"""The effects: short sounds made of wind, snaps, tones and bells, each after what it shows."""
import numpy as np

from kit import Job
from music import Instrument, Score
from sound import RATE, around, bell, clock, curve, cut, echo, mix, noise, save, seamless, tone

USES = ["music.py", "sound.py"]

GLASS = (1, 2.32, 4.25, 6.63)
WOOD = (1, 2.57, 4.9)
COIN = (1, 1.47, 2.09, 2.56)
ROUGH = [n ** -0.5 for n in range(1, 20)]


def hertz(note):
    """The pitch of a key, counted in semitones from the middle a."""
    return 440 * 2 ** (note / 12)


def wind(loud, start, end, width, flutter=None, seed=1):
    """Noise that follows (time, loudness) points while its pitch glides from start to end."""
    seconds = loud[-1][0]

    def shape(t, f):
        beat = flutter(t) if flutter else 1
        return curve(t, *loud) * beat * around(f, start * (end / start) ** (t / seconds), width)

    return noise(seconds, shape, seed)


def snap(pitch, ring, width=1.0, seed=1):
    """A dry crack."""
    return noise(ring * 6, lambda t, f: np.exp(-t / ring) * around(f, pitch, width), seed)


def thump(high, low, seconds):
    """A soft blow whose pitch falls."""
    t = clock(seconds)
    return tone(low + (high - low) * np.exp(-t * 12 / seconds), np.exp(-t * 5 / seconds), (1, 0.3))


def chime(notes, gap, seconds, **sound):
    """Bells one after the other, wandering from ear to ear."""
    return mix(*((i * gap, bell(hertz(note), seconds, pan=0.5 * np.sin(i * 2.4), **sound))
                 for i, note in enumerate(notes)))


def glitter(seconds, count, low=30, high=54, seed=1):
    """A handful of tiny bells thrown into the air."""
    dice = np.random.default_rng(seed)
    starts, notes, pans = (dice.uniform(*span, count) for span in ((0, seconds), (low, high), (-0.8, 0.8)))
    return mix(*((start, bell(hertz(note), 0.35, ring=0.08, metal=GLASS, pan=pan), 0.5)
                 for start, note, pan in zip(starts, notes, pans)))


def crackle(seconds, count, seed=1):
    """Sparks jumping out of burning wood."""
    dice = np.random.default_rng(seed)
    sparks = [snap(pitch, 0.004, 0.6, seed + i) for i, pitch in enumerate(dice.uniform(1500, 6000, 6))]
    return mix(*((dice.uniform(0, seconds - 0.03), sparks[i % 6], dice.uniform(0.2, 1)) for i in range(count)))


def bubbles(seconds, count, seed=1):
    """Air rising through water: each bubble's note climbs as it shrinks."""
    dice = np.random.default_rng(seed)
    layers = []
    for _ in range(count):
        t = clock(dice.uniform(0.04, 0.1))
        swelling = np.sin(np.pi * t / t[-1]) * np.exp(-t / 0.04)
        bubble = tone(dice.uniform(350, 1100) * np.exp(t * 9), swelling)
        layers.append((dice.uniform(0, seconds), bubble, dice.uniform(0.3, 1)))
    return mix(*layers)


# Buttons and the gem board

def next_click():
    return chime([11, 18], 0.03, 0.1, ring=0.02, metal=WOOD)


def back_click():
    return chime([6, -1], 0.03, 0.1, ring=0.022, metal=WOOD)


def gem_moves():
    return mix(bell(950, 0.1, ring=0.018, metal=WOOD, bright=0.3), (0, snap(3000, 0.003), 0.1))


def gem_bursts():
    return cut(mix((0, snap(9000, 0.035, 1.5), 0.8),
                   (0, thump(620, 190, 0.12), 0.7),
                   (0, glitter(0.06, 9, 28, 46, seed=4))), 0.3, 0.15)


def line_bursts():
    spark = wind([(0, 0), (0.03, 1), (0.3, 0.8), (0.5, 0)], 700, 11000, 0.5,
                 flutter=lambda t: 0.6 + 0.4 * np.sign(np.sin(2 * np.pi * 70 * t)))
    return mix(gem_bursts(), (0, spark, 0.9), (0.12, glitter(0.3, 12, 36, 56, seed=9)))


def combo():
    return mix(chime([14, 21], 0.05, 0.3, ring=0.07), (0, thump(300, 140, 0.08), 0.4))


# The elements strike

def fire():
    return mix(wind([(0, 0), (0.04, 1), (0.2, 0.7), (0.75, 0)], 900, 240, 1.6),
               (0, thump(130, 45, 0.35), 0.9),
               (0.05, crackle(0.6, 26, 3), 0.7))


def water():
    return mix(wind([(0, 0), (0.015, 1), (0.12, 0.45), (0.8, 0)], 5200, 570, 1.3),
               (0, thump(260, 90, 0.2), 0.7),
               (0.1, bubbles(0.5, 16, 5), 0.4))


def forest():
    branches = mix(*((start, bell(pitch, 0.3, ring=0.05, metal=WOOD))
                     for start, pitch in ((0.1, 330), (0.27, 415), (0.3, 247))))
    return mix(wind([(0, 0.1), (0.09, 1), (0.17, 0.1), (0.26, 0.8), (0.38, 0.05), (0.6, 0)], 1500, 12000, 0.8),
               (0, branches, 0.6))


def thunder():
    crack = noise(0.85, lambda t, f: np.exp(-t / (0.03 + 60 / f))
                  * curve(t, (0, 1), (0.05, 0.5), (0.07, 1), (0.12, 0.5), (0.85, 0.1)))
    rumble = wind([(0, 0), (0.06, 1), (0.85, 0)], 110, 80, 1.2,
                  flutter=lambda t: 0.7 + 0.3 * np.sin(2 * np.pi * 11 * t))
    return mix((0, crack, 2.2), rumble, (0, glitter(0.1, 6, 40, 58), 0.3))


def dark():
    def throat(t):
        return 0.65 + 0.35 * np.sin(2 * np.pi * 29 * t)

    t = clock(0.85)
    growl = tone(curve(t, (0, 62), (0.2, 88), (0.85, 41)),
                 curve(t, (0, 0), (0.1, 1), (0.5, 0.8), (0.85, 0)) * throat(t), ROUGH)
    return mix((0, growl, 0.25), wind([(0, 0), (0.25, 1), (0.85, 0)], 1100, 340, 0.9, flutter=throat))


def all_elements():
    return mix(fire(), (0.07, water()), (0.14, forest()), (0.21, thunder()), (0.28, dark()))


# The elements gather before a skill

GATHER = [(0, 0), (0.45, 0.2), (0.72, 1), (0.8, 0.85), (1.1, 0)]


def voices(notes, overtones):
    """A chord that swells with the gathering element."""
    t = clock(GATHER[-1][0])
    return mix(*((0, tone(hertz(note) * (1 + 0.003 * np.sin(2 * np.pi * 5 * t + note)), curve(t, *GATHER), overtones),
                  0.8 / len(notes)) for note in notes))


def open_fire():
    return mix(voices((-31, -24, -19), (1, 0.7, 0.5, 0.4, 0.3)), wind(GATHER, 250, 1800, 1.3),
               (0.3, crackle(0.7, 30, 8), 0.8))


def open_water():
    return mix(voices((-7, 0, 5), (1, 0.4, 0.2)), wind(GATHER, 600, 1700, 0.7), (0.2, bubbles(0.7, 24, 2), 0.35))


def open_forest():
    leaves = wind(GATHER, 4200, 4200, 0.9, flutter=lambda t: 0.5 + 0.5 * np.sin(2 * np.pi * 13 * t))
    return mix(voices((-14, -7, -2), (1, 0.1, 0.3)), leaves,
               (0.35, chime([5, 10, 12, 17], 0.09, 0.4, ring=0.07, metal=WOOD), 0.4))


def open_dark():
    return mix((0, voices((-38, -32, -26), ROUGH), 0.8), wind(GATHER, 1400, 200, 0.9))


def open_light():
    return mix(voices((5, 9, 12, 17), (1, 0.4, 0.2)), (0, wind(GATHER, 3000, 6400, 0.7), 0.4),
               (0.25, glitter(0.6, 22, 34, 58, seed=6)))


# What happens to the troop

def heal():
    harp = Score(tempo=120)
    harp.play(Instrument(46, 100), "1:1/8 3 5 8 10 12 15 17", over="G:1", low="g4", loud=90, hold=6)
    warmth = tone(hertz(-2), curve(clock(0.9), (0, 0), (0.35, 1), (0.9, 0)), (1, 0.5, 0.2))
    return mix((0, cut(harp.render(), 1, 0.4), 4), (0, warmth, 0.15), (0.3, glitter(0.4, 8, 36, 50), 0.3))


def life_lost():
    t = clock(0.55)
    fall = tone(curve(t, (0, 330), (0.55, 110)), np.exp(-t / 0.14), (1, 0.5, 0.33, 0.25))
    return mix(thump(170, 50, 0.35), (0, snap(700, 0.03, 1.2), 0.8), (0.03, fall, 0.3))


def coins():
    drops = ((0, 3900, 0), (0.07, 4300, 0.3), (0.12, 3700, -0.4), (0.21, 4600, 0.4), (0.27, 4100, -0.2))
    return mix(*((start, bell(pitch, 0.5, ring=0.1, metal=COIN, bright=0.8, pan=pan), 1 - start * 1.6)
                 for start, pitch, pan in drops))


def skill_shows():
    blade = wind([(0, 0), (0.12, 1), (0.6, 0)], 1800, 14000, 0.35)
    steel = mix(bell(2350, 0.6, ring=0.18, bright=0.7), bell(2362, 0.6, ring=0.18, bright=0.7))
    return mix((0, blade, 0.6), (0.1, steel))


def buff():
    return mix(chime([5, 9, 12, 17], 0.075, 0.5, ring=0.13),
               (0, wind([(0, 0), (0.25, 1), (0.5, 0)], 500, 4000, 0.5), 0.3))


def debuff():
    return mix(chime([3, 0, -3, -6], 0.09, 0.5, ring=0.12, metal=WOOD),
               (0, wind([(0, 0), (0.3, 1), (0.6, 0)], 2400, 200, 0.5), 0.35))


def experience_fills():
    ladder = [0, 2, 5, 7, 9, 12, 14, 17, 19, 21, 24, 26, 29, 31]
    return mix(chime(ladder, 0.066, 0.14, ring=0.04), (0, wind([(0, 0), (1, 1)], 600, 4800, 0.4), 0.25))


def experience_full():
    return mix(chime([24, 31], 0.07, 0.9, ring=0.28), (0.07, glitter(0.2, 6, 40, 52), 0.4))


# The summoning

def flame_held():
    def flicker(t, f):
        return 0.7 + 0.3 * np.sin(2 * np.pi * t * 1.25) * np.sin(2 * np.pi * t * 3.5 + f / 300)

    blaze = noise(4.5, lambda t, f: flicker(t, f) * (around(f, 160, 1.4) + 0.4 * around(f, 900, 1)), 11)
    return seamless(mix(blaze, (0, crackle(4.5, 70, 12), 0.9)), 0.5)


def flame_flies():
    return mix(wind([(0, 0), (0.06, 1), (0.25, 0.7), (0.6, 0)], 500, 5000, 0.9),
               (0, thump(240, 60, 0.25), 0.8),
               (0.1, crackle(0.4, 14, 6), 0.5))


def card_turns():
    air = wind([(0, 0), (0.6, 0.6), (1.1, 1), (2, 0)], 500, 4600, 0.6,
               flutter=lambda t: 0.6 + 0.4 * np.cos(2 * np.pi * t * (3 - t)))
    return mix(air, (0.1, chime([0, 5, 9, 12, 17, 21, 24, 29], 0.21, 0.9, ring=0.3, bright=0.3), 0.3))


def cards_turn():
    return mix(wind([(0, 0), (0.07, 1), (0.14, 0.1), (0.2, 0)], 1200, 6000, 0.7),
               (0.12, snap(2500, 0.006), 0.8),
               (0.12, bell(1400, 0.2, ring=0.03, metal=WOOD), 0.2))


def card_shown():
    sparkle = mix(chime([17, 21, 24, 29], 0.035, 1.1, ring=0.35), (0.05, glitter(0.45, 16, 38, 60, seed=3), 0.6))
    return cut(echo(sparkle, 0.6, 0.25), 1.3, 0.5)


EFFECTS = {  # with their loudness: what sounds most often stays quieter, music lies at -19
    "setting/button/button_go02": (next_click, -21),
    "setting/button/button_back02": (back_click, -21),
    "sfx/sfx_dimon_move": (gem_moves, -21),
    "sfx/yesterday_2": (gem_bursts, -14),
    "sfx/sfx_spark_gem": (line_bursts, -13),
    "battle/combo_tex": (combo, -17),
    "battle/attackmonster/fire_01_1": (fire, -14),
    "battle/attackmonster/ef_01water": (water, -14),
    "battle/attackmonster/ef_01green": (forest, -14),
    "battle/attackmonster/ef_01tunder": (thunder, -14),
    "battle/attackmonster/ef_01dark": (dark, -14),
    "battle/attackmonster/all_eff_01": (all_elements, -11),
    "sfx/first_effect/fire": (open_fire, -14),
    "sfx/first_effect/water": (open_water, -14),
    "sfx/first_effect/green": (open_forest, -14),
    "sfx/first_effect/dark": (open_dark, -14),
    "sfx/first_effect/light": (open_light, -14),
    "sfx/heal": (heal, -13),
    "sfx/lostlife": (life_lost, -13),
    "sfx/sfx_coin": (coins, -17),
    "sfx/sfx_skillshow": (skill_shows, -16),
    "sfx/sfx_skillbuff": (buff, -16),
    "sfx/sfx_skilldebuf": (debuff, -16),
    "sound_enhance/expbar": (experience_fills, -17),
    "sound_enhance/brink": (experience_full, -16),
    "sound_summon/fireloop": (flame_held, -21),
    "sound_summon/shoot": (flame_flies, -14),
    "sound_summon/card_flip/flip_slow": (card_turns, -16),
    "sound_summon/card_flip/flip_speed": (cards_turn, -17),
    "sound_summon/brink": (card_shown, -15),
}


def make(kit, path, name):
    effect, loud = EFFECTS[name]
    samples = effect()
    loop = effect is flame_held
    if not loop:
        samples = cut(samples, len(samples) / RATE, 0.01)
    save(samples, path, loud, loop)


def jobs(kit):
    for name in EFFECTS:
        yield Job([f"sound/{name}.mp3"], make, (name,))
