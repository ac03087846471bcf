"""The battle's keyframed animations: gems that burst, blows that land, coins, the boss's entrance."""
import math

import ornaments
import sparks
from kit import Job
from lettering import TITLE_DEFS, letters, line
from motion import Movie, both, into, out, over, shown, write_library
from palette import SHADES, blur, document, emblem, gradient
from render import picture
from sparks import beam, boil, bolt, droplet, flare, glow, leaf, rays, ring, sign, slash, splinter, streak

USES = ["sparks.py", "motion.py", "palette.py", "painting.py", "sculpt.py", "render.py", "lettering.py", "ornaments.py"]


def jobs(kit):
    yield Job(["animate/battle/dimon03.zip"], make_gems)
    yield Job(["animate/battle/allattack.zip"], make_hits)
    yield Job(["animate/battle/other.zip"], make_others)


def clouds(element, seed=1):
    return boil(sparks.CLOUDS[element], seed)


# Gems


def make_gems(kit, path):
    names = {"dark": "darkness"}
    write_library(path, {f"dimon_{names.get(e, e)}": gem_burst(kit, e) for e in sparks.CLOUDS})


def gem_burst(kit, element):
    """A gem cracks, flies apart and lets its sign go. Drawn at 1.5 times its size, its middle in the gem's."""
    movie, middle = Movie(18, 5), (68.5, 67)
    movie.bloom(clouds(element), 0, 15, (52, 78), middle, turn=(0, 25), fade=0.25, blend="normal")
    movie.spray(
        [splinter(element, i) for i in range(4)],
        9,
        0,
        17,
        (34, 62),
        (13, 23),
        middle,
        fall=16,
        spin=260,
        blend="normal",
        shrink=0.5,
    )
    movie.bloom(ring(element, 128), 1, 13, (30, 128), middle, alpha=0.9, fade=0.8)
    movie.bloom(glow(element), 0, 9, (96, 130), middle, fade=0.9)
    movie.bloom(flare(element, 128), 0, 11, (60, 132), middle, turn=(0, 30), fade=0.7)
    movie.spray([streak(element, 64, 12)], 8, 1, 13, (44, 66), (20, 34), middle, along=True)
    movie.bloom(
        sign(kit, SHADES[element].sign, element, 64),
        2,
        15,
        (14, 38),
        middle,
        to=(middle[0], middle[1] - 20),
        curve=over,
        fade=0.4,
        blend="normal",
    )
    return movie


# Blows


def make_hits(kit, path):
    write_library(
        path,
        {
            "fire": fire_hit(),
            "water_main": water_hit(),
            "green_main": forest_hit(),
            "light_main": light_hit(),
            "dark": dark_hit(),
            "heart_main": healing(kit, "heart"),
            "heart_mon": healing(kit, "epic"),
        },
    )


def blow(movie, element, start=0, size=1.0, at=(0, 0)):
    """What every blow begins with: a flash, a star, a shock wave and sparks."""
    movie.bloom(glow(element), start, 9, (150 * size, 250 * size), at, fade=0.9)
    movie.bloom(rays(element), start, 10, (90 * size, 260 * size), at, turn=(0, 12), fade=0.8)
    movie.bloom(ring(element), start + 1, 15, (40 * size, 235 * size), at, fade=0.85, alpha=0.9)
    movie.spray([streak(element)], 14, start, 17, (80 * size, 135 * size), (34 * size, 64 * size), at, along=True)


def fire_hit():
    movie = Movie(30, 2)
    smoke = [boil(sparks.SMOKE, 4), boil(sparks.SMOKE, 9)]
    fire = [clouds("fire", 3), clouds("fire", 8), clouds("fire", 12)]
    movie.spray(smoke, 7, 7, 22, (30, 74), (50, 84), fall=-46, spin=60, blend="normal", shrink=1.2, alpha=0.75)
    movie.spray(fire, 9, 1, 22, (30, 72), (58, 96), fall=-30, spin=80, blend="normal", shrink=1.15, fade=0.1)
    movie.bloom(fire[0], 0, 20, (90, 168), turn=(0, 40), fade=0.1, blend="normal")
    blow(movie, "fire")
    movie.spray([glow("fire", 64)], 14, 6, 23, (40, 110), (9, 18), fall=-70, late=5, fade=0.5)
    return movie


def water_hit():
    movie = Movie(30, 3)
    foam = [clouds("water", 5), clouds("water", 6)]
    for start, wide in ((2, 190), (6, 240)):
        movie.bloom(ring("water"), start, 20, (40, wide), (0, 44), tall=(14, wide * 0.34), fade=0.8)
    movie.spray(
        foam, 9, 1, 21, (36, 92), (40, 76), (0, 30), fan=(200, 340), fall=44, spin=50, blend="normal", fade=0.1, shrink=0.9
    )
    movie.bloom(foam[0], 0, 17, (80, 150), (0, 10), fade=0.1, blend="normal")
    movie.spray(
        [droplet()], 20, 1, 26, (50, 175), (12, 30), (0, 24), fan=(200, 340), fall=120, along=True, blend="normal", shrink=0.6
    )
    blow(movie, "water")
    return movie


def whirl(movie, pictures, count, start, life, radius, size, squash=0.5, rise=0, turns=1.1, blend="normal", late=0, at=(0, 0)):
    """Sends pictures around a middle, wider and wider."""
    for i in range(count):
        first, phase = i * 2 * math.pi / count, movie.rng.uniform(-0.3, 0.3)
        far, wide = movie.rng.uniform(*radius), movie.rng.uniform(*size)

        def motion(t):
            angle = first + phase + turns * 2 * math.pi * out(t, 1.6)
            way = out(t, 2.2)
            return {
                "x": at[0] + far * way * math.cos(angle),
                "y": at[1] + far * way * math.sin(angle) * squash + rise * t * (0.6 + 0.4 * math.sin(first * 3)),
                "width": wide * (0.6 + 0.4 * math.sin(angle)) if squash < 0.9 else wide,
                "turn": math.degrees(angle) + 90 + 160 * t,
                "alpha": shown(t, 0.12, 0.3),
            }

        movie.play(pictures[i % len(pictures)], start + round(late * i / count), life, motion, blend)


def forest_hit():
    movie = Movie(30, 4)
    movie.bloom(clouds("forest", 5), 2, 20, (70, 150), turn=(0, -30), fade=0.1, blend="normal")
    blow(movie, "forest", 2)
    for start, turn in ((0, 35), (4, 145)):
        movie.bloom(slash("forest"), start, 14, (60, 90), turn=(turn - 20, turn + 8), tall=(90, 290), fade=0.5)
    whirl(movie, [leaf(i) for i in range(3)], 16, 1, 28, (50, 115), (22, 40), 0.62, -34)
    movie.spray([glow("forest", 64)], 12, 5, 24, (40, 100), (9, 18), fall=-40, late=5)
    return movie


def light_hit():
    movie = Movie(30, 5)
    movie.bloom(clouds("light", 7), 4, 15, (60, 140), fade=0.1, blend="normal", alpha=0.9)
    movie.play(
        beam("light"),
        0,
        20,
        lambda t: {"y": -150 + 40 * out(t), "width": 150 * (1 - into(t)) + 8, "height": 470, "alpha": shown(t, 0.1, 0.4)},
    )
    blow(movie, "light", 3, 1.05)
    movie.bloom(flare("light"), 3, 20, (120, 330), turn=(0, 22), fade=0.7)
    movie.spray([flare("light", 96, 4, 0.06)], 11, 6, 23, (50, 118), (24, 56), spin=90, late=9, fade=0.6, shrink=0.1)
    return movie


def dark_hit():
    movie = Movie(30, 6)
    movie.spray([streak("dark")], 12, 0, 8, (90, 140), (40, 70), along=True, inwards=True)
    movie.bloom(clouds("dark", 3), 3, 22, (90, 176), turn=(0, -50), fade=0.1, blend="normal")
    movie.spray(
        [clouds("dark", 5), clouds("dark", 11)],
        8,
        5,
        23,
        (40, 92),
        (44, 80),
        fall=-20,
        spin=90,
        blend="normal",
        fade=0.1,
        shrink=1.1,
    )
    blow(movie, "dark", 5)
    for i, shift in enumerate((-44, 0, 44)):  # three claws
        movie.play(
            slash("dark"),
            4 + i * 2,
            14,
            lambda t, shift=shift: {
                "x": shift - 50 + 60 * out(t),
                "y": shift * 0.35 - 14 + 30 * out(t),
                "width": 90,
                "height": 120 + 130 * out(t),
                "turn": 28,
                "alpha": shown(t, 0, 0.5),
            },
        )
    return movie


def healing(kit, shade):
    """Hearts rise from a ring of light."""
    movie, heart = Movie(34, 7), sign(kit, "hearts", shade, 96)
    movie.bloom(ring(shade), 0, 28, (60, 210), (0, 56), tall=(18, 64), fade=0.7)
    movie.bloom(ring(shade), 7, 26, (40, 170), (0, 56), tall=(12, 52), fade=0.7)
    movie.play(
        beam(shade),
        0,
        32,
        lambda t: {"y": -40, "width": 90 + 130 * both(min(1, 2 * t)), "height": 320, "alpha": 0.6 * shown(t, 0.25, 0.5)},
    )
    movie.bloom(glow(shade), 0, 26, (120, 230), (0, 10), appear=0.15, fade=0.6, alpha=0.8)
    for i in range(11):
        x, wide, sway = movie.rng.uniform(-78, 78), movie.rng.uniform(22, 44), movie.rng.uniform(0, 6.3)

        def motion(t):
            return {
                "x": x * (1 - 0.25 * t) + 9 * math.sin(sway + 7 * t),
                "y": 54 - (110 + wide) * out(t, 1.7),
                "width": wide * over(min(1, t * 3)),
                "turn": 14 * math.sin(sway + 6 * t),
                "alpha": shown(t, 0.1, 0.3),
            }

        movie.play(heart, i * 12 // 11, 21, motion, "normal")
    movie.spray(
        [flare(shade, 96, 4, 0.06)], 13, 4, 24, (30, 90), (18, 44), (0, 10), fall=-60, spread=(40, 20), late=9, shrink=0.1
    )
    return movie


# The rest


def make_others(kit, path):
    movies = {
        "coin_all": coins(),
        "boss_battle_all": boss(kit),
        "spark_boom_01": line_burst(249, 0),
        "spark_boom_02": line_burst(243, 90),
        "special_gem_all": square_burst(),
    }
    for level, shade in enumerate(("bronze", "silver", "gold", "epic"), 1):
        movies[f"card{level}"] = Movie(1)
        back = picture(document(72, 96, ornaments.card_back(0, 0, 72, 96, shade), ornaments.DEFS))
        movies[f"card{level}"].play(back, 0, 1, lambda t: {}, "normal")
    write_library(path, movies)


def coins():
    """Coins spring out of a beaten monster, bounce on the ground and are gone with a glint."""
    movie, ground = Movie(50, 8), 92
    coin = picture(document(64, 64, ornaments.coin(32, 32, 31), ornaments.DEFS))
    movie.bloom(glow("gold"), 0, 14, (90, 210), fade=0.8)
    movie.bloom(rays("gold"), 0, 14, (60, 220), turn=(0, 20), fade=0.8)
    movie.bloom(ring("gold"), 0, 15, (30, 190), fade=0.8)
    for i in range(12):
        start, side = i * 5 % 7, (i - 5.5) * 15 + movie.rng.uniform(-9, 9)
        height, wide, flip = movie.rng.uniform(60, 170), movie.rng.uniform(28, 40), movie.rng.uniform(0, 3)
        floor = ground + (i * 7 % 12 - 6) * 4

        def motion(t):
            fall = 0.62  # the part of its life in the air; then two bounces
            if t < fall:
                s = t / fall
                y = floor * s * s - 4 * height * s * (1 - s)
            else:
                s = (t - fall) / (1 - fall)
                y = floor - (
                    34 * 4 * s * 1.6 * (1 - s * 1.6) if s < 0.625 else 10 * 4 * (s - 0.625) / 0.375 * (1 - (s - 0.625) / 0.375)
                )
            slow = out(t, 1.8)
            return {
                "x": side * slow * 1.35,
                "y": y,
                "width": wide * (math.cos(flip + 15 * slow) or 0.01),
                "height": wide,
                "turn": 10 * math.sin(flip + 9 * t),
                "alpha": shown(t, 0, 0.1),
            }

        movie.play(coin, start, 43, motion, "normal")
        movie.bloom(flare("gold", 96, 4, 0.06), 33 + i, 13, (10, 58), (side * 1.33, floor), turn=(0, 45), appear=0.3, fade=0.5)
    movie.spray([flare("gold", 96, 4, 0.06)], 10, 2, 26, (50, 130), (16, 38), fan=(190, 350), fall=50, late=8, shrink=0.1)
    return movie


def line_burst(length, turn):
    """Lightning along a whole row (turn 0) or column (90) of the board; its origin is the line's beginning."""
    movie, cosine, sine = Movie(20, 9), round(math.cos(math.radians(turn))), round(math.sin(math.radians(turn)))

    def lay(pictures, start, life, motion, blend="add"):
        """Plays along the line: x runs over its length, y across it."""

        def turned(t):
            now = motion(t)
            x, y = now.get("x", length / 2), now.get("y", 0)
            return now | {"x": x * cosine - y * sine, "y": x * sine + y * cosine, "turn": now.get("turn", 0) + turn}

        movie.play(pictures, start, life, turned, blend)

    lay(
        glow("water"), 0, 18, lambda t: {"width": length * 1.25, "height": 56 * (1 - into(t, 3)), "alpha": 0.6 * shown(t, 0, 0.5)}
    )
    core = beam("gold")  # stands upright: its height is the line's length
    lay(core, 0, 16, lambda t: {"width": 30 * (1 - into(t)) + 2, "height": length * out(min(1, t * 3)) * 1.15, "turn": 90})
    for i in range(6):
        lay(
            bolt(("light", "water")[i % 2], 20 + i),
            i * 2 + 1,
            6,
            lambda t, i=i: {
                "y": (i % 3 - 1) * 3,
                "width": length * 1.04,
                "height": (34, -40)[i % 2],
                "alpha": 0.8 * shown(t, 0, 0.6),
            },
        )
    for i in range(14):
        side, wide, across = (-1, 1)[i % 2], movie.rng.uniform(22, 44), movie.rng.uniform(-13, 13)
        far = movie.rng.uniform(0.2, 0.52) * length
        lay(
            streak("light", 96, 16),
            i // 3,
            14,
            lambda t, s=side, w=wide, a=across, f=far: {
                "x": length / 2 + s * f * out(t, 2),
                "y": a,
                "width": w,
                "turn": 0 if s > 0 else 180,
                "alpha": shown(t, 0.1, 0.5),
            },
        )
    for i in range(9):
        place, across, wide = (i + 0.5) / 9 * length, movie.rng.uniform(-14, 14), movie.rng.uniform(16, 34)
        lay(
            flare("light", 96, 4, 0.06),
            3 + abs(i - 4),
            12,
            lambda t, p=place, a=across, w=wide: {"x": p, "y": a, "width": w * out(t), "alpha": shown(t, 0.1, 0.6)},
        )
    return movie


def square_burst():
    """A blast that takes the neighbours too. It is drawn at 4.5 times its size."""
    movie = Movie(22, 10)
    movie.spray(
        [clouds("light", 5), clouds("light", 7), clouds("fire", 8)],
        9,
        0,
        19,
        (15, 24),
        (19, 27),
        spin=60,
        fade=0.1,
        blend="normal",
        shrink=1.1,
    )
    movie.spray([splinter("light", i) for i in range(4)], 12, 0, 20, (22, 42), (4, 8), fall=8, spin=260, blend="normal")
    movie.bloom(glow("gold"), 0, 14, (60, 88), fade=0.9)
    movie.bloom(rays("light"), 0, 15, (30, 86), turn=(0, 20), fade=0.7)
    for start in (0, 4):
        movie.bloom(ring("gold"), start, 16, (10, 80), fade=0.8)
    movie.bloom(flare("light"), 0, 16, (40, 100), turn=(45, 45), fade=0.7)
    for i in range(8):
        angle = math.radians(i * 45 + 10)
        movie.play(
            bolt("light", 30 + i % 4),
            1 + i % 4 * 2,
            7,
            lambda t, a=angle: {
                "x": 20 * math.cos(a),
                "y": 20 * math.sin(a),
                "width": 38,
                "height": 11,
                "turn": math.degrees(a),
                "alpha": shown(t, 0, 0.6),
            },
        )
    movie.spray([streak("gold", 96, 16)], 16, 1, 17, (28, 46), (10, 18), along=True)
    return movie


def boss(kit):
    """The boss's entrance over the whole screen: it darkens, a band tears open, a skull slams down, the title meets it."""
    movie, middle, height = Movie(120, 11), 340, 178
    defs = TITLE_DEFS + ornaments.DEFS
    edge = gradient(
        "edge", [(0, "#ff2010", 0), (0.62, "#c00c10", 0.1), (1, "#a00008", 0.95)], 'cx=".5" cy=".5" r=".72"', "radial"
    )
    vignette = picture(document(160, 240, '<rect width="160" height="240" fill="url(#edge)"/>', edge))
    dark = picture(document(8, 8, '<rect width="8" height="8" fill="#08020a"/>'))
    face = gradient("face", [(0, "#2c0408"), (0.25, "#8c1018"), (0.5, "#c81c20"), (0.75, "#8c1018"), (1, "#2c0408")])
    band = picture(
        document(
            320,
            height,
            f'<rect width="320" height="{height}" fill="url(#face)"/>'
            + ornaments.gold_line(0, 3, 320)
            + ornaments.gold_line(0, height - 7, 320)
            + "".join(
                f'<path d="M{x} {y}l12 0l-8 12l-12 0Z" fill="#f0a020" opacity=".85"/>'
                for x in range(0, 340, 26)
                for y in (11, height - 23)
            ),
            face,
        )
    )
    shadow = f'<circle cx="130" cy="130" r="86" fill="#000" opacity=".5" filter="url(#{"deep"})"/>'
    skull = picture(document(260, 260, shadow + emblem(kit, "daemon-skull", "ruby", 22, 18, 216, 26), blur("deep", 14)))
    size, gap = 92, 44
    long = {text: letters(text, size, spacing=0.04)[1] for text in ("BOSS", "BATTLE")}
    fits = 600 / (sum(long.values()) + gap)  # both words side by side
    words = {
        text: picture(document(round(w + 40), 130, line(text, w / 2 + 20, 96, size, "title-fire", 0.04), defs))
        for text, w in long.items()
    }

    def stay(t, opens, closes):
        """From 0 to 1, a while at 1, and back."""
        return over(min(1, t / opens), 1.2) * (1 - into(max(0, (t - 1 + closes) / closes)))

    movie.play(
        dark, 0, 119, lambda t: {"x": 320, "y": 480, "width": 800, "height": 1200, "alpha": 0.62 * shown(t, 0.08, 0.1)}, "normal"
    )
    movie.play(
        vignette,
        0,
        119,
        lambda t: {"x": 320, "y": 480, "width": 650, "height": 970, "alpha": (0.6 + 0.4 * math.cos(t * 25)) * shown(t, 0.1, 0.1)},
        "normal",
    )
    for side in (0, 1):
        movie.play(
            band,
            4,
            114,
            lambda t, s=side: {"x": 160 + 320 * s, "y": middle, "width": 322, "height": height * stay(t, 0.1, 0.08)},
            "normal",
        )
    for i in range(12):  # light runs along the band's edges
        y, to_right = middle + (-height / 2 + 5, height / 2 - 5)[i % 2], i % 2 == 0
        movie.play(
            streak("gold"),
            12 + i * 8,
            26,
            lambda t, y=y, r=to_right: {
                "x": -120 + 880 * (t if r else 1 - t),
                "y": y,
                "width": 230,
                "height": 20,
                "turn": 0 if r else 180,
            },
        )
    movie.spray(
        [glow("fire", 64)],
        46,
        16,
        44,
        (20, 120),
        (8, 24),
        (320, middle + 70),
        fan=(240, 300),
        fall=-190,
        spread=(330, 40),
        late=62,
    )

    impact = 20
    movie.bloom(rays("fire", 384, 3, 34), impact, 24, (160, 760), (320, middle - 96), turn=(0, 14), fade=0.7)
    movie.bloom(
        rays("fire", 384, 3, 34), impact + 6, 88, (430, 520), (320, middle - 96), turn=(0, 80), appear=0.1, fade=0.15, alpha=0.65
    )

    def slam(t):
        frame = t * 104
        if frame < 10:  # falls out of the picture's depth
            return {
                "x": 320,
                "y": middle - 96,
                "width": 900 - 640 * into(frame / 10, 3),
                "turn": -12 * (1 - frame / 10),
                "alpha": frame / 5,
            }
        shake = math.exp(-(frame - 10) / 6) * 16
        leave = into(max(0, frame - 92) / 12)
        return {
            "x": 320 + shake * math.sin(frame * 2.3),
            "y": middle - 96 + shake * math.cos(frame * 2.9) - 40 * leave,
            "width": (260 + 8 * math.sin(frame / 7)) * (1 + 0.6 * leave),
            "alpha": 1 - leave,
        }

    movie.play(skull, impact - 10, 104, slam, "normal")
    movie.bloom(glow("fire"), impact, 12, (500, 1100), (320, middle - 96), fade=0.9)
    for start, wide in ((impact, 900), (impact + 5, 700)):
        movie.bloom(ring("fire"), start, 24, (120, wide), (320, middle - 96), fade=0.8)
    movie.spray([streak("fire")], 26, impact, 24, (190, 380), (70, 150), (320, middle - 96), along=True)

    for text, side in (("BOSS", -1), ("BATTLE", 1)):
        x = 320 + side * (300 - long[text] * fits / 2)

        def motion(t, side=side, x=x, text=text):
            enter, leave = over(min(1, t / 0.16), 0.4), into(max(0, t - 0.88) / 0.12)
            return {
                "x": x + side * (520 * (1 - enter) - 9 * t + 520 * leave),
                "y": middle + 26,
                "width": words[text].width * fits,
                "alpha": min(1, t * 20) * (1 - leave),
            }

        movie.play(words[text], impact + 6, 88, motion, "normal")
        movie.bloom(
            streak("gold"),
            impact + 6,
            16,
            (420, 300),
            (320 + side * 420, middle + 26),
            to=(x, middle + 26),
            turn=180 if side > 0 else 0,
        )
    movie.bloom(flare("gold"), impact + 16, 26, (80, 460), (320, middle + 26), tall=(40, 120), fade=0.7)
    movie.play(  # a gleam crosses the title
        beam("light"),
        66,
        22,
        lambda t: {
            "x": 60 + 520 * both(t),
            "y": middle + 26,
            "width": 70,
            "height": 120,
            "turn": 20,
            "alpha": 0.55 * shown(t, 0.2, 0.2),
        },
    )
    return movie
