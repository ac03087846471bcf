"""The effects: short sounds made of painted noise, tones and bells, each after what it shows."""
import numpy as np

from kit import Job
from music import Instrument, Score
from sound import RATE, around, bell, clock, curve, cut, echo, mix, noise, save, seamless, tone

USES = ["music.py", "sound.py"]

GLASS = (1, 2.32, 4.25, 6.63)
WOOD = (1, 2.57, 4.9)
COIN = (1, 1.47, 2.09, 2.56)


def hertz(note):
    """The pitch of a key, counted in semitones from the middle a."""
    return 440 * 2 ** (note / 12)


def ring(notes, gap, seconds, **sound):
    """Bells one after the other, wandering from ear to ear."""
    return mix(*((i * gap, bell(hertz(note), seconds, pan=0.5 * np.sin(i * 2.4), **sound))
                 for i, note in enumerate(notes)))


def glitter(seconds, count, low=30, high=54, seed=1):
    """A handful of tiny bells thrown into the air."""
    dice = np.random.default_rng(seed)
    return mix(*((start, bell(hertz(note), 0.35, ring=0.08, metal=GLASS, pan=pan), 0.5) for start, note, pan in
                 zip(np.sort(dice.uniform(0, seconds, count)), dice.uniform(low, high, count), dice.uniform(-0.8, 0.8, count))))


def crackle(seconds, count, seed=1):
    """Sparks jumping out of burning wood."""
    dice = np.random.default_rng(seed)
    sparks = [noise(0.03, lambda t, f, c=c: np.exp(-t / 0.004) * around(f, c, 0.6), seed + i)
              for i, c in enumerate(dice.uniform(1500, 6000, 6))]
    return mix(np.zeros((round(seconds * RATE), 2)), *((dice.uniform(0, seconds - 0.04), sparks[i % 6], dice.uniform(0.2, 1))
                                                        for i in range(count)))


def bubbles(seconds, count, seed=1):
    """Air rising through water: each bubble's note climbs as it shrinks."""
    dice = np.random.default_rng(seed)
    layers = []
    for _ in range(count):
        t = clock(dice.uniform(0.04, 0.1))
        pitch = dice.uniform(350, 1100) * np.exp(t * 9)
        layers.append((dice.uniform(0, seconds), tone(pitch, np.sin(np.pi * t / t[-1]) * np.exp(-t / 0.04)), dice.uniform(0.3, 1)))
    return mix(*layers)


def thump(high, low, seconds):
    """A soft blow whose pitch falls."""
    t = clock(seconds)
    return tone(low + (high - low) * np.exp(-t * 12 / seconds), np.exp(-t * 5 / seconds), (1, 0.3))


def next_click():
    return mix(bell(hertz(11), 0.09, ring=0.018, metal=WOOD), (0.03, bell(hertz(18), 0.1, ring=0.022, metal=WOOD)))


def back_click():
    return mix(bell(hertz(6), 0.09, ring=0.02, metal=WOOD), (0.03, bell(hertz(-1), 0.1, ring=0.025, metal=WOOD)))


def gem_moves():
    return mix(bell(950, 0.05, ring=0.009, metal=WOOD, bright=0.3), (0, noise(0.02, lambda t, f: np.exp(-t / 0.003) * around(f, 3000, 1)), 0.1))


def gem_bursts():
    crack = noise(0.3, lambda t, f: np.exp(-t / 0.035) * np.clip(f / 5000, 0, 1))
    return cut(mix((0, crack, 0.8), (0, thump(620, 190, 0.12), 0.7), (0.004, glitter(0.06, 9, 28, 46, seed=4))), 0.3, 0.15)


def line_bursts():
    def spark(t, f):
        buzz = 0.6 + 0.4 * np.sign(np.sin(2 * np.pi * 70 * t))
        return curve(t, (0, 0), (0.03, 1), (0.3, 0.8), (0.5, 0)) * buzz * around(f, 700 * 2 ** (t * 8), 0.5)
    return mix(gem_bursts(), (0, noise(0.5, spark), 0.9), (0.12, glitter(0.3, 12, 36, 56, seed=9)))


def combo():
    return mix(ring([14, 21], 0.05, 0.3, ring=0.07), (0, thump(300, 140, 0.08), 0.4))


def fire():
    blaze = noise(0.75, lambda t, f: curve(t, (0, 0), (0.04, 1), (0.2, 0.7), (0.75, 0)) * around(f, 900 * 2 ** (-t * 2.5), 1.6))
    return mix(blaze, (0, thump(130, 45, 0.35), 0.9), (0.05, crackle(0.6, 26, 3), 0.7))


def water():
    splash = noise(0.8, lambda t, f: curve(t, (0, 0), (0.015, 1), (0.12, 0.45), (0.8, 0)) * around(f, 5200 * 2 ** (-t * 4), 1.3))
    return mix(splash, (0, thump(260, 90, 0.2), 0.7), (0.1, bubbles(0.5, 16, 5), 0.4))


def forest():
    def swish(t, f):
        return (np.exp(-((t - 0.09) / 0.05) ** 2) + 0.8 * np.exp(-((t - 0.26) / 0.06) ** 2)) * around(f, 1500 * 2 ** (t * 5), 0.8)
    knocks = mix((0.1, bell(330, 0.3, ring=0.05, metal=WOOD)), (0.27, bell(415, 0.3, ring=0.05, metal=WOOD)), (0.3, bell(247, 0.3, ring=0.06, metal=WOOD)))
    return mix(noise(0.6, swish), (0, knocks, 0.6))


def thunder():
    crack = noise(0.85, lambda t, f: np.exp(-t / (0.03 + 60 / f)) * curve(t, (0, 1), (0.05, 0.5), (0.07, 1), (0.12, 0.5), (0.85, 0.1)))
    rumble = noise(0.85, lambda t, f: curve(t, (0, 0), (0.06, 1), (0.85, 0)) * (0.7 + 0.3 * np.sin(2 * np.pi * 11 * t)) * around(f, 90, 1.2))
    return mix((0, crack, 2.2), rumble, (0, glitter(0.1, 6, 40, 58), 0.3))


def dark():
    t = clock(0.85)
    throat = 0.65 + 0.35 * np.sin(2 * np.pi * 29 * t)
    growl = tone(curve(t, (0, 62), (0.2, 88), (0.85, 41)), curve(t, (0, 0), (0.1, 1), (0.5, 0.8), (0.85, 0)) * throat, [n ** -0.5 for n in range(1, 20)])
    breath = noise(0.85, lambda t, f: curve(t, (0, 0), (0.25, 1), (0.85, 0)) * throat * around(f, 1100 * 2 ** (-t * 2), 0.9))
    return mix((0, growl, 0.25), breath)


def all_elements():
    return mix(fire(), (0.07, water()), (0.14, forest()), (0.21, thunder()), (0.28, dark()))


def opening(colour, chord, overtones=(1, 0.4, 0.2)):
    """A second of an element gathering itself, with its own chord inside."""
    t = clock(1.1)
    gather = curve(t, (0, 0), (0.45, 0.35), (0.72, 1), (0.8, 0.9), (1.1, 0)) ** 1.5
    voices = mix(*(tone(hertz(note) * (1 + 0.003 * np.sin(2 * np.pi * 5 * t + note)), gather, overtones) for note in chord))
    return mix((0, voices, 0.8 / len(chord)), noise(1.1, lambda t, f: gather * colour(t, f)))


def open_fire():
    return mix(opening(lambda t, f: around(f, 250 * 2 ** (t * 2.6), 1.3), (-31, -24, -19), (1, 0.7, 0.5, 0.4, 0.3)), (0.3, crackle(0.7, 30, 8), 0.8))


def open_water():
    return mix(opening(lambda t, f: around(f, 900 * 2 ** np.sin(t * 9), 0.7), (-7, 0, 5)), (0.2, bubbles(0.7, 24, 2), 0.35))


def open_forest():
    leaves = opening(lambda t, f: around(f, 4200, 0.9) * (0.5 + 0.5 * np.sin(2 * np.pi * 13 * t)), (-14, -7, -2), (1, 0.1, 0.3))
    return mix(leaves, (0.35, ring([5, 10, 12, 17], 0.09, 0.4, ring=0.07, metal=WOOD), 0.4))


def open_dark():
    return opening(lambda t, f: around(f, 700 * 2 ** (-t * 2.5), 0.9), (-38, -32, -26), [n ** -0.5 for n in range(1, 20)])


def open_light():
    return mix(opening(lambda t, f: around(f, 3000 * 2 ** t, 0.7) * 0.4, (5, 9, 12, 17)), (0.25, glitter(0.6, 22, 34, 58, seed=6)))


def heal():
    score = Score(tempo=120)
    score.play(Instrument(46, 100), "1:1/8 3 5 8 10 12 15 17", over="G:1", low="g4", loud=90, hold=6)
    warmth = tone(hertz(-2), curve(clock(0.9), (0, 0), (0.35, 1), (0.9, 0)), (1, 0.5, 0.2))
    return mix((0, cut(score.render(), 1, 0.4), 4), (0, warmth, 0.15), (0.3, glitter(0.4, 8, 36, 50), 0.3))


def life_lost():
    t = clock(0.55)
    fall = tone(curve(t, (0, 330), (0.55, 110)), np.exp(-t / 0.14), (1, 0.5, 0.33, 0.25))
    return mix(thump(170, 50, 0.35), (0, noise(0.2, lambda t, f: np.exp(-t / 0.03) * around(f, 700, 1.2)), 0.8), (0.03, fall, 0.3))


def coins():
    drops = [(0, 3900), (0.07, 4300), (0.12, 3700), (0.21, 4600), (0.27, 4100)]
    return mix(*((start, bell(pitch, 0.5, ring=0.1, metal=COIN, bright=0.8, pan=0.4 * np.sin(start * 40)), 1 - start * 1.6) for start, pitch in drops))


def skill_shows():
    blade = noise(0.6, lambda t, f: curve(t, (0, 0), (0.12, 1), (0.6, 0)) * around(f, 1800 * 2 ** (t * 5), 0.35))
    return mix((0, blade, 0.6), (0.1, bell(2350, 0.6, ring=0.18, bright=0.7)), (0.1, bell(2362, 0.6, ring=0.18, bright=0.7)))


def buff():
    return mix(ring([5, 9, 12, 17], 0.075, 0.5, ring=0.13), (0, noise(0.5, lambda t, f: np.sin(np.pi * t / 0.5) * around(f, 500 * 2 ** (t * 6), 0.5)), 0.3))


def debuff():
    wave = noise(0.6, lambda t, f: np.sin(np.pi * t / 0.6) * around(f, 2400 * 2 ** (-t * 6), 0.5))
    return mix(ring([3, 0, -3, -6], 0.09, 0.5, ring=0.12, metal=WOOD), (0, wave, 0.35))


def experience_fills():
    ladder = [0, 2, 5, 7, 9, 12, 14, 17, 19, 21, 24, 26, 29, 31]
    return mix(ring(ladder, 0.066, 0.14, ring=0.04), (0, noise(1, lambda t, f: t * around(f, 600 * 2 ** (t * 3), 0.4)), 0.25))


def experience_full():
    return mix(ring([24, 31], 0.07, 0.9, ring=0.28), (0.07, glitter(0.2, 6, 40, 52), 0.4))


def flame_held():
    def flicker(t, f):
        return 0.7 + 0.3 * np.sin(2 * np.pi * t * 1.25) * np.sin(2 * np.pi * t * 3.5 + f / 300)
    blaze = noise(4.5, lambda t, f: flicker(t, f) * (around(f, 160, 1.4) + 0.4 * around(f, 900, 1)), 11)
    return seamless(mix(blaze, (0, crackle(4.5, 70, 12), 0.9))[:round(4.5 * RATE)], 0.5)


def flame_flies():
    rush = noise(0.6, lambda t, f: curve(t, (0, 0), (0.06, 1), (0.25, 0.7), (0.6, 0)) * around(f, 500 * 2 ** (t * 5.5), 0.9))
    return mix(rush, (0, thump(240, 60, 0.25), 0.8), (0.1, crackle(0.4, 14, 6), 0.5))


def card_turns():
    air = noise(2, lambda t, f: np.sin(np.pi * t / 2) ** 2 * (0.6 + 0.4 * np.cos(2 * np.pi * t * (3 - t))) * around(f, 500 * 2 ** (t * 1.6), 0.6))
    rising = ring([0, 5, 9, 12, 17, 21, 24, 29], 0.21, 0.9, ring=0.3, bright=0.3)
    return mix(air, (0.1, rising, 0.3))


def cards_turn():
    def flick(t, f):
        return np.exp(-((t - 0.07) / 0.035) ** 2) * around(f, 1200 * 2 ** (t * 12), 0.7)
    return mix(noise(0.35, flick), (0.12, noise(0.05, lambda t, f: np.exp(-t / 0.006) * around(f, 2500, 1)), 0.8), (0.12, bell(1400, 0.2, ring=0.03, metal=WOOD), 0.2))


def card_shown():
    return cut(echo(mix(ring([17, 21, 24, 29], 0.035, 1.1, ring=0.35), (0.05, glitter(0.45, 16, 38, 60, seed=3), 0.6)), 0.6, 0.25), 1.3, 0.5)


EFFECTS = {  # the quietest of them, by how often they sound, stay below the usual peak
    "setting/button/button_go02": (next_click, -8), "setting/button/button_back02": (back_click, -8),
    "sfx/sfx_dimon_move": (gem_moves, -6), "sfx/yesterday_2": (gem_bursts, -3), "sfx/sfx_spark_gem": (line_bursts, -3),
    "battle/combo_tex": (combo, -6),
    "battle/attackmonster/all_eff_01": (all_elements, -3), "battle/attackmonster/fire_01_1": (fire, -3),
    "battle/attackmonster/ef_01water": (water, -3), "battle/attackmonster/ef_01green": (forest, -3),
    "battle/attackmonster/ef_01tunder": (thunder, -3), "battle/attackmonster/ef_01dark": (dark, -3),
    "sfx/first_effect/fire": (open_fire, -3), "sfx/first_effect/water": (open_water, -3),
    "sfx/first_effect/green": (open_forest, -3), "sfx/first_effect/dark": (open_dark, -3),
    "sfx/first_effect/light": (open_light, -3),
    "sfx/heal": (heal, -3), "sfx/lostlife": (life_lost, -3), "sfx/sfx_coin": (coins, -6),
    "sfx/sfx_skillshow": (skill_shows, -6), "sfx/sfx_skillbuff": (buff, -5), "sfx/sfx_skilldebuf": (debuff, -5),
    "sound_enhance/expbar": (experience_fills, -6), "sound_enhance/brink": (experience_full, -6),
    "sound_summon/fireloop": (flame_held, -9), "sound_summon/shoot": (flame_flies, -3),
    "sound_summon/card_flip/flip_slow": (card_turns, -5), "sound_summon/card_flip/flip_speed": (cards_turn, -5),
    "sound_summon/brink": (card_shown, -5),
}


def make(kit, path, name):
    effect, peak = EFFECTS[name]
    samples = effect()
    if effect is not flame_held:  # the one that has to run on without a gap
        samples = cut(samples, len(samples) / RATE, 0.01)
    save(samples, path, peak=peak)


def jobs(kit):
    for name in EFFECTS:
        yield Job([f"sound/{name}.mp3"], make, (name,))
