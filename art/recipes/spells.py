"""Magic that fills the screen: a skill that strikes every monster, and the elements' signs when a card uses its skill."""
import math

import sparks
from kit import Job
from motion import Movie, both, into, out, over, shown, write_library
from sparks import beam, boil, bolt, droplet, flare, glow, leaf, rays, ring, rune_ring, sign, slash, streak, swirl, wave

USES = ["sparks.py", "motion.py", "palette.py", "painting.py", "sculpt.py", "render.py"]
TRIBES = ("fire", "water", "forest", "light", "dark")


def jobs(kit):
    yield Job(["animate/battle/skillatk.zip"], make_attacks)
    for element in TRIBES:
        yield Job([f"monster/elementeffect/element_{element}.zip"], make_opening, (element,))


def clouds(element, seed=1):
    return boil(sparks.CLOUDS[element], seed, size=128)


# Attacks on all monsters: 640 x 400 around the middle of the battle


def make_attacks(kit, path):
    attacks = {"fire": meteors, "water": tide, "forest": leaf_storm, "light": judgement, "dark": black_hole}
    write_library(path, {f"{name}_atk_eff_all": attack() for name, attack in attacks.items()} | {"lostlife": lost_life(kit)})


def lightning_up(movie, element, start, life, strength=0.55):
    """The whole scene lights up."""
    movie.bloom(glow(element), start, life, (1000, 1300), tall=(760, 900), alpha=strength, appear=0.1, fade=0.8)


def strike(movie, element, start, at, size=1.0):
    movie.bloom(glow(element), start, 10, (170 * size, 300 * size), at, fade=0.9)
    movie.bloom(rays(element), start, 11, (100 * size, 290 * size), at, turn=(0, 14), fade=0.8)
    movie.bloom(ring(element), start + 1, 17, (50 * size, 290 * size), at, tall=(30 * size, 170 * size), fade=0.8)
    movie.spray([streak(element)], 10, start, 18, (90 * size, 170 * size), (40, 80), at, along=True)


def meteors():
    """Stones of fire fall from the upper left, each with its tail, and burst on the ground."""
    movie = Movie(56, 1)
    fire, smoke = [clouds("fire", seed) for seed in (3, 8, 12)], [boil(sparks.SMOKE, 4, size=128)]
    lightning_up(movie, "fire", 0, 54, 0.4)
    impacts = [(-190, 66, 10), (60, 84, 15), (215, 56, 20), (-70, 96, 25), (130, 76, 30)]
    for x, y, hit in impacts:
        movie.spray(
            smoke,
            6,
            hit + 6,
            22,
            (30, 90),
            (60, 110),
            (x, y),
            fan=(180, 360),
            fall=-50,
            spin=50,
            blend="normal",
            alpha=0.7,
            shrink=1.2,
        )
        movie.spray(
            fire,
            9,
            hit,
            23,
            (30, 100),
            (70, 130),
            (x, y),
            fan=(170, 370),
            fall=-24,
            spin=70,
            blend="normal",
            fade=0.1,
            shrink=1.1,
        )
    for x, y, hit in impacts:
        from_x, from_y = x - 300, y - 380
        for i in range(7):  # the tail follows its stone
            movie.play(
                fire[i % 3],
                hit - 10 + i,
                12,
                lambda t, i=i, x=x, y=y, fx=from_x, fy=from_y: {
                    "x": fx + (x - fx) * min(1, (i + 1.5) / 9) + 5 * math.sin(i * 2),
                    "y": fy + (y - fy) * min(1, (i + 1.5) / 9),
                    "width": 76 * (1 - 0.4 * t),
                    "turn": i * 50 + 40 * t,
                },
                "normal",
            )
        movie.play(
            streak("fire"),
            hit - 10,
            11,
            lambda t, x=x, y=y, fx=from_x, fy=from_y: {
                "x": fx + (x - fx) * t - 50,
                "y": fy + (y - fy) * t - 64,
                "width": 270,
                "height": 78,
                "turn": 51.7,
            },
        )
        strike(movie, "fire", hit, (x, y))
    movie.spray(
        [glow("fire", 64)], 46, 12, 40, (30, 130), (8, 26), (0, 110), fan=(230, 310), fall=-170, spread=(320, 30), late=20
    )
    return movie


def tide():
    """A great wave rolls over the field from the left and breaks."""
    movie = Movie(56, 2)
    foam = [clouds("water", seed) for seed in (5, 6, 9)]
    lightning_up(movie, "water", 4, 48, 0.4)

    def front(frame):
        return -520 + 1080 * both(min(1, frame / 46))

    for depth, (late, high, shade) in enumerate(((5, 330, 0.75), (0, 380, 1))):

        def motion(t, late=late, high=high, shade=shade):
            frame = t * 54
            return {
                "x": front(frame - late) - 90,
                "y": 70 - 34 * math.sin(min(1, frame / 46) * math.pi) + 120 * into(max(0, frame - 38) / 16),
                "width": high * 1.5,
                "height": high * (0.75 + 0.25 * math.sin(min(1, frame / 40) * math.pi)),
                "alpha": shade * shown(t, 0.05, 0.2),
            }

        movie.play(wave(), 0, 54, motion, "normal")
    for i in range(34):  # its crest breaks into foam
        frame = 3 + i * 1.25
        x, y = front(frame) + movie.rng.uniform(-120, 90), movie.rng.uniform(-110, 140)
        movie.bloom(
            foam[i % 3],
            round(frame),
            18,
            (50, 60 + movie.rng.uniform(30, 80)),
            (x, y),
            to=(x + 90, y + 26),
            turn=(i * 40, i * 40 + 60),
            fade=0.1,
            blend="normal",
        )
    for i in range(9):
        frame = 5 + i * 4
        movie.spray(
            [droplet()],
            6,
            frame,
            24,
            (80, 190),
            (16, 38),
            (front(frame) + 40, -50),
            fan=(230, 360),
            fall=210,
            along=True,
            blend="normal",
            shrink=0.7,
        )
    for i, x in enumerate((-170, 0, 170)):
        strike(movie, "water", 16 + i * 8, (x, 10), 0.9)
        movie.bloom(ring("water"), 20 + i * 8, 24, (60, 330), (x, 110), tall=(16, 84), fade=0.8)
    return movie


def leaf_storm():
    """A whirlwind of leaves closes around the monsters; blades of wind cut through it."""
    movie = Movie(56, 3)
    leaves = [leaf(i) for i in range(3)]
    lightning_up(movie, "forest", 2, 50, 0.35)
    movie.bloom(swirl("forest"), 0, 54, (300, 900), turn=(0, 330), tall=(150, 420), appear=0.2, fade=0.4, alpha=0.6)
    for i in range(64):
        first, far = i * 2.4, movie.rng.uniform(60, 330)
        high, wide, start = movie.rng.uniform(-130, 110), movie.rng.uniform(24, 56), i // 5

        def motion(t):
            angle = first + 8.5 * out(t, 1.5)
            wide_now = far * (1.5 - 0.9 * both(min(1, t * 1.6)) + 1.6 * into(max(0, t - 0.7) / 0.3))
            return {
                "x": wide_now * math.cos(angle),
                "y": high * (1 - 0.3 * t) + wide_now * 0.26 * math.sin(angle),
                "width": wide * (0.75 + 0.35 * math.sin(angle)),
                "turn": math.degrees(angle) + 90 + 240 * t,
                "alpha": shown(t, 0.12, 0.2),
            }

        movie.play(leaves[i % 3], start, 42, motion, "normal")
    for i in range(9):
        x, y, turn = movie.rng.uniform(-210, 210), movie.rng.uniform(-70, 70), movie.rng.uniform(-70, 70) + 180 * (i % 2)
        start = 10 + i * 3
        movie.bloom(slash("forest"), start, 13, (70, 120), (x, y), turn=(turn - 16, turn + 12), tall=(140, 400), fade=0.5)
        movie.spray([streak("forest")], 6, start + 2, 15, (60, 140), (30, 60), (x, y), along=True)
    for i, x in enumerate((-170, 0, 170)):
        movie.spray(
            [clouds("forest", 5), clouds("forest", 6)],
            7,
            32 + i,
            22,
            (20, 70),
            (60, 110),
            (x, 10),
            spin=70,
            fade=0.1,
            blend="normal",
            shrink=1.2,
        )
        strike(movie, "forest", 32 + i, (x, 10))
    return movie


def judgement():
    """A sun opens in the sky; pillars of light come down one after another."""
    movie = Movie(56, 4)
    lightning_up(movie, "light", 2, 50, 0.4)
    movie.bloom(swirl("light"), 0, 50, (160, 620), (0, -150), turn=(0, 160), tall=(50, 200), appear=0.2, fade=0.3, alpha=0.8)
    movie.bloom(ring("light"), 0, 50, (200, 600), (0, -150), tall=(60, 170), appear=0.1, fade=0.4)
    for i, x in enumerate((-240, 180, -80, 260, 60, -160, 0)):
        hit, wide = 8 + i * 4, 120 if x else 260
        movie.play(
            beam("light"),
            hit - 3,
            19,
            lambda t, x=x, w=wide: {
                "x": x,
                "y": -60,
                "width": w * (1 - 0.9 * into(t)),
                "height": 560 * out(min(1, t * 4)),
                "alpha": shown(t, 0, 0.4),
            },
        )
        strike(movie, "light", hit, (x, 84), 0.75 if x else 1.3)
        movie.spray([flare("light", 96, 4, 0.06)], 6, hit, 24, (30, 110), (24, 60), (x, 60), fan=(200, 340), fall=-40, shrink=0.1)
    movie.bloom(flare("light"), 32, 23, (300, 900), (0, 40), turn=(0, 16), fade=0.7)
    return movie


def black_hole():
    """Night draws everything into one point, holds its breath and lets go."""
    movie, burst = Movie(60, 5), 32
    night = [clouds("dark", seed) for seed in (3, 5, 11)]
    for i in range(3):  # what the hole is made of
        movie.play(
            boil(("#0a0210", "#12041c", "#1c0830"), 7 + i, 1, 192)[0],
            2,
            burst,
            lambda t, i=i: {
                "width": (60 + 250 * both(min(1, t * 1.3))) * (1 - into(max(0, t - 0.86) / 0.14)),
                "turn": 120 * i + 260 * t,
                "alpha": shown(t, 0.1, 0),
            },
            "normal",
        )
    movie.play(
        swirl("dark", 384, 4),
        0,
        burst + 2,
        lambda t: {
            "width": (240 + 420 * both(min(1, t * 1.4))) * (1 - 0.95 * into(max(0, t - 0.8) / 0.2)),
            "turn": 620 * into(t, 1.6),
            "alpha": shown(t, 0.2, 0),
        },
    )
    for start in (0, 10, 19):
        movie.bloom(ring("dark"), start, 14, (640, 60), curve=into, appear=0.4, fade=0.1, alpha=0.8)
    movie.spray([streak("dark")], 44, 0, 17, (180, 400), (50, 120), squash=0.7, along=True, inwards=True, late=17)
    movie.spray(night, 16, burst - 12, 13, (180, 330), (50, 90), squash=0.6, inwards=True, spin=200, blend="normal", fade=0.1)

    movie.spray(night, 24, burst, 27, (60, 290), (90, 170), squash=0.55, spin=80, blend="normal", fade=0.1, shrink=1.2)
    lightning_up(movie, "dark", burst, 26, 0.8)
    for start, size in ((0, 1.8), (4, 2.4)):
        strike(movie, "dark", burst + start, (0, 0), size)
    for i in range(10):
        angle = math.radians(i * 36 + 12)
        movie.play(
            bolt("dark", 40 + i % 4),
            burst + i % 5 * 3,
            8,
            lambda t, a=angle: {
                "x": 190 * math.cos(a),
                "y": 110 * math.sin(a),
                "width": 340,
                "height": 90,
                "turn": math.degrees(math.atan2(0.6 * math.sin(a), math.cos(a))),
                "alpha": shown(t, 0, 0.6),
            },
        )
    return movie


def lost_life(kit):
    """Life leaves: a skull rises out of violet smoke."""
    movie, skull = Movie(40, 6), sign(kit, "dread-skull", "dark", 192, 26)
    night = [boil(sparks.GLOOM, seed) for seed in (3, 5, 11)]
    movie.spray([streak("dark")], 14, 0, 9, (90, 150), (40, 70), along=True, inwards=True)
    movie.spray(night, 12, 5, 30, (30, 92), (54, 100), (0, 14), fall=-56, spin=70, blend="normal", fade=0.1, shrink=1.2)
    movie.bloom(ring("dark"), 7, 18, (40, 240), fade=0.8)
    movie.bloom(glow("dark"), 6, 14, (160, 260), fade=0.9)

    def rise(t):
        return {
            "y": 12 - 46 * out(t, 2),
            "width": 40 + 94 * over(min(1, t * 2.6)),
            "turn": 7 * math.sin(t * 14) * (1 - t),
            "alpha": shown(t, 0.1, 0.35),
        }

    movie.play(skull, 7, 32, rise, "normal")
    movie.spray([streak("dark")], 16, 7, 20, (70, 130), (30, 60), along=True)
    movie.spray([glow("dark", 64)], 14, 9, 28, (30, 96), (10, 22), fall=-80, late=6)
    return movie


# The opening of a skill: drawn at 1.5 times its size around the card's figure, which must stay in sight. The figure
# leaves when it ends.

DEEP_FLAMES = ("#300400", "#a82408", "#f07020", "#ffc050")  # light is added to light there, so clouds begin darker
DEEP_SPRAY = ("#041c58", "#1668c8", "#54b0f0", "#c0ecff")


def make_opening(kit, path, element):
    movie = Movie(62, 7)
    magic, burst = rune_ring(kit, element, 512), 7

    movie.spray([streak(element)], 20, 0, 10, (150, 280), (60, 120), along=True, inwards=True)
    movie.bloom(magic, 1, 26, (90, 780), turn=(0, 70), fade=0.6, curve=lambda t: 0.45 * over(min(1, t * 2)) + 0.55 * into(t))
    for wide, tall, start in ((440, 124, burst), (560, 160, burst + 5)):  # circles on the ground on which the figure stands
        movie.bloom(
            magic if start == burst else ring(element, 384),
            start,
            59 - start,
            (wide * 0.3, wide),
            (0, 205),
            tall=(tall * 0.3, tall),
            appear=0.05,
            fade=0.3,
            alpha=0.9,
        )
    movie.bloom(rays(element, 384, 3, 34), burst, 24, (420, 760), turn=(0, 24), fade=0.7)
    movie.bloom(glow(element), burst, 14, (420, 800), fade=0.9)
    movie.bloom(flare(element), burst, 20, (200, 620), turn=(0, 14), fade=0.7)
    for start in (0, 5, 11):
        movie.bloom(ring(element, 384), burst + start, 26, (120, 640), fade=0.8)
    movie.spray([streak(element)], 26, burst, 24, (180, 330), (60, 130), along=True)
    OWN[element](movie, element, burst)
    write_library(path, {"all": movie})


def embers(movie, element, burst):
    """Flames lick up, highest at both sides; embers fly."""
    fire = [boil(DEEP_FLAMES, seed, size=128) for seed in (3, 8, 12)]
    for i in range(66):
        x = (i * 0.618 % 1 * 2 - 1) * 225
        rise, wide = 60 + 330 * (abs(x) / 225) ** 1.6 + movie.rng.uniform(0, 60), movie.rng.uniform(60, 100) * (
            0.8 + 0.6 * (x / 225) ** 2
        )
        movie.bloom(
            fire[i % 3],
            burst - 2 + i * 36 // 66,
            20,
            (wide, wide * 0.5),
            (x, 360),
            to=(x * 0.97, 360 - rise),
            tall=(wide, wide * 1.5),
            fade=0.15,
            curve=lambda t: t,
            blend=None,
        )
    movie.spray(
        [glow("fire", 64)], 60, burst, 44, (60, 190), (8, 22), (0, 230), fan=(220, 320), fall=-330, spread=(210, 90), late=14
    )


def fountains(movie, element, burst):
    """Water leaps up on both sides and rains down."""
    foam = [boil(DEEP_SPRAY, seed, size=128) for seed in (5, 6, 9)]
    for side in (-1, 1):
        for i in range(8):
            start, foot = burst - 2 + i * 4, (side * 165, 360)
            movie.spray(
                foam,
                5,
                start,
                25,
                (260, 560),
                (26, 62),
                foot,
                fan=(261, 279),
                fall=150,
                spin=90,
                blend=None,
                fade=0.15,
                drag=2,
                alpha=0.8,
            )
            movie.spray(
                [droplet()],
                9,
                start,
                30,
                (330, 700),
                (14, 32),
                foot,
                fan=(252, 288),
                fall=380,
                along=True,
                blend=None,
                drag=2,
                shrink=0.8,
            )


def garland(movie, element, burst):
    """Leaves whirl around the figure."""
    for i in range(48):
        first, far, wide = i * 2.4, movie.rng.uniform(150, 225), movie.rng.uniform(20, 46)
        lift = movie.rng.uniform(-60, 60)

        def motion(t):
            angle = first + 4.5 * out(t, 1.5)
            way = out(min(1, t * 2))
            return {
                "x": far * way * math.cos(angle),
                "y": (far * 1.2 + lift) * way * math.sin(angle) - 30 * t,
                "width": wide,
                "turn": math.degrees(angle) + 100 + 200 * t,
                "alpha": shown(t, 0.1, 0.25),
            }

        movie.play(leaf(i % 3), burst + i // 4, 40, motion, None)


def glory(movie, element, burst):
    """Pillars of light stand on both sides; stars fly."""
    for i, x in enumerate((-200, 195, -150, 155, -112, 118)):
        movie.play(
            beam("light"),
            burst + i * 2,
            48 - i * 2,
            lambda t, x=x, i=i: {
                "x": x * (1 + 0.12 * t),
                "y": -30,
                "width": 74 + 34 * math.sin(t * 9 + i * 2),
                "height": 860 * out(min(1, t * 3)),
                "turn": x * 0.03,
                "alpha": 0.7 * shown(t, 0.1, 0.4),
            },
        )
    movie.spray(
        [flare("light", 96, 4, 0.06)], 44, burst, 32, (100, 260), (22, 64), spin=90, late=20, shrink=0.1, drag=2, squash=1.2
    )


def shadows(movie, element, burst):
    """Night boils up from all sides; lightning runs through it."""
    night = [clouds("dark", seed) for seed in (3, 5, 11)]
    for i in range(40):
        angle = i * 2.4
        x, y = 205 * math.cos(angle), 285 * math.sin(angle)
        movie.bloom(
            night[i % 3],
            burst - 3 + i,
            24,
            (110, 170),
            (x * 1.15, y * 1.15),
            to=(x * 0.92, y * 0.92 - 26),
            turn=(i * 40, i * 40 + 70),
            fade=0.15,
            blend="normal",
        )
    for i in range(9):
        angle = math.radians(i * 137)
        movie.play(
            bolt("dark", 40 + i % 4),
            burst + i * 5,
            8,
            lambda t, a=angle: {
                "x": 165 * math.cos(a),
                "y": 220 * math.sin(a),
                "width": 250,
                "height": 76,
                "turn": math.degrees(a) + 80,
                "alpha": shown(t, 0, 0.6),
            },
        )


OWN = {"fire": embers, "water": fountains, "forest": garland, "light": glory, "dark": shadows}
