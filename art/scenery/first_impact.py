"""Scenes of the first land, where everybody starts."""
import math

from props import (
    banner,
    bare_tree,
    bolt,
    branches,
    bricks,
    cave,
    circle_of_runes,
    column,
    cracks,
    flag,
    foliage,
    gate,
    grass,
    guardian,
    hall,
    mushroom,
    palm,
    pine,
    ribs,
    rock,
    roots,
    ship,
    spike,
    steps,
    tower,
    tree,
    vines,
)
from scenery import BONE, GREEN, GREY, MEADOW, SAND, WOOD, place, scatter


@place(51)
def morning_meadow(p):
    p.sky("#3f7fc8", "#8fc8ea", "#fdeec4", bottom=240)
    p.glow(110, 50, 230, "#fff2c4", 0.75)
    p.clouds(75, 60, "#ffffff", "#a9c3de", 0.55)
    p.land(232, ("#34496b", "#7d93b2", "#f0e2c4"), "#c3dcec", 170, snow=("#ffffff", 0.5))
    p.land(238, GREEN, "#b9d9c0", 55, sharp=False)
    p.mist(228, 12, "#f4f7e6", 0.55)
    p.floor(238, MEADOW, "#cfe2a6", strewn="tufts")
    p.stand(
        lambda pen: scatter(pen, pine, [(18, 262, 170), (62, 254, 125), (98, 250, 96), (600, 258, 150), (562, 251, 108)]),
        GREEN,
        "#c6dcc0",
        0.12,
    )
    p.stand(
        lambda pen: (tree(pen, 516, 262, 118), rock(pen, 470, 264, 46, 20), rock(pen, 145, 262, 36, 17), grass(pen, 263, 9, 220)),
        MEADOW,
    )
    p.sparks(26, "#fff6c0", 1.3, 150, 290, 0.8)


@place(3, strip=76)
def mountain_shrine(p):
    p.sky("#4c3b82", "#c06a9c", "#ffc99c", bottom=235)
    p.disc(440, 120, 34, "#fff0cf", 3.4)
    p.clouds(150, 40, "#ffe2cf", "#a5628f", 0.5)
    p.land(236, ("#33264f", "#7b5788", "#f0b6a6"), "#e0a0ac", 210, valley=0.5, snow=("#ffe9e4", 0.55))
    p.mist(212, 22, "#ffdccf", 0.8)
    p.floor(236, ("#2c2140", "#6f5478", "#c79aa0", "#f6d6c2"), "#e3aeb2", "slabs")
    p.stand(
        lambda pen: (
            steps(pen, 320, 262, 210, 26, 5),
            scatter(pen, pine, [(30, 268, 190), (88, 258, 130), (560, 258, 140), (618, 268, 200)]),
        ),
        ("#1f1a36", "#54456e", "#b58aa0"),
        "#d79ab0",
        0.1,
    )
    p.stand(lambda pen: gate(pen, 320, 256, 190, 150), ("#4a1224", "#c0392f", "#ff9a6a"))
    p.stand(lambda pen: (column(pen, 196, 272, 42, 12), column(pen, 444, 272, 42, 12)), GREY)
    p.fire([(196, 232, 22), (444, 232, 22)])


@place(37, strip=60)
def moonlit_forest(p):
    p.sky("#0b1436", "#1c3c6e", "#4f8ab0", bottom=240)
    p.stars(180, 180)
    p.moon(190, 78, 36)
    p.land(238, ("#0a1c30", "#1f4a66", "#6fb0c0"), "#3f7a9c", 80, sharp=False, valley=0.4)
    p.floor(238, ("#06101c", "#173c44", "#3f8a7c", "#a4e6cf"), "#3c7a94", strewn="tufts")
    ranks = (0.62, 242, 150, range(-10, 660, 46)), (0.34, 250, 210, (30, 118, 196, 448, 520, 606)), (0, 276, 330, (28, 606))
    for far, y, tall, spots in ranks:
        p.stand(
            lambda pen: [bare_tree(pen, x + pen.between(-14, 14), y, tall * 0.94, tall * 0.055) for x in spots],
            ("#050d1c", "#143352", "#7cc0d0"),
            "#4a86a8",
            far,
        )
        if far:
            p.mist(y - 14, 14, "#8ec6da", 0.4)
    p.stand(lambda pen: grass(pen, 262, 14, 300), ("#06141c", "#1c4c50", "#6cc4ac"))
    p.stand(
        lambda pen: scatter(pen, mushroom, [(70, 282, 40), (106, 290, 24), (545, 284, 46), (588, 292, 28), (500, 274, 18)]),
        ("#0e2a4a", "#2f8ab8", "#aef4ff"),
    )
    p.glow(80, 262, 70, "#4fe0ff", 0.45)
    p.glow(550, 262, 80, "#4fe0ff", 0.45)
    p.sparks(60, "#a8ffe0", 1.5, 120, 290)


@place(75, strip=64)
def birch_wood(p):
    p.sky("#cfe6a0", "#f7f4c0", "#fffbe0", bottom=250)
    for far, y, count, wide in ((0.72, 240, 30, 5), (0.45, 248, 18, 9), (0.1, 264, 9, 17)):

        def trunks(pen):
            for i in range(count):
                x = (i + pen.between(0.1, 0.9)) * 640 / count
                if far < 0.2 and 210 < x < 430:
                    continue
                pen.box(x, -5, wide, y + 5, pen.round(x, x + wide, 1.0, 0.35))
                for _ in range(26):
                    pen.box(x + pen.between(0, wide * 0.5), pen.between(0, y), wide * pen.between(0.2, 0.5), wide * 0.12, 0.1)

        p.stand(trunks, ("#2c2a26", "#a9ad96", "#fffdf0"), "#ecf0b4", far)
        p.stand(
            lambda pen: [
                foliage(pen, pen.between(-20, 660), pen.between(-10, 70 if far < 0.2 else 110), 150, 70, 60) for _ in range(9)
            ],
            ("#2f5a1e", "#86b83a", "#f4f49a"),
            "#eef2b0",
            far * 0.8,
        )
    p.floor(244, ("#2c4a18", "#7aa83a", "#d7d95c", "#fff6b0"), "#eef0b0", strewn="tufts")
    p.stand(
        lambda pen: (grass(pen, 268, 14, 200), rock(pen, 90, 276, 54, 24), rock(pen, 560, 272, 40, 18)),
        ("#27441c", "#6f9a34", "#e9ec8a"),
    )
    p.shafts(120, -40, "#fff7c4", 0.7, 0.6, 0.5)
    p.sparks(40, "#fffbd0", 1.4)


@place(21)
def abandoned_field(p):
    p.sky("#6a7890", "#b9b6a8", "#f0d9a4", bottom=238)
    p.clouds(80, 80, "#f0e6d0", "#7b8296", 0.75, 190)
    p.land(238, ("#4a4a3a", "#8f8a5c", "#d9c98a"), "#cdbf9a", 36, sharp=False)

    def windmill(pen):
        tower(pen, 490, 252, 42, 96, 26)
        for blade in range(4):
            a = 0.5 + blade * 1.571
            tip = (490 + math.cos(a) * 66, 156 + math.sin(a) * 66)
            side = (math.cos(a + 1.571) * 11, math.sin(a + 1.571) * 11)
            pen.line([(490, 156), tip], 2.6, 0.2)
            for slat in range(3, 10 if blade != 1 else 5):
                at = (490 + math.cos(a) * 6.6 * slat, 156 + math.sin(a) * 6.6 * slat)
                pen.line([at, (at[0] + side[0], at[1] + side[1])], 3.4, 0.62)

    p.stand(windmill, ("#2f2620", "#8c765c", "#e9d3a4"), "#cdbf9a", 0.15)
    p.floor(240, ("#4a3a1c", "#a0823a", "#dcc067", "#fff0ae"), "#d9c792", strewn="tufts")
    p.stand(
        lambda pen: (grass(pen, 256, 22, 500), grass(pen, 272, 30, 300, 0, 200), grass(pen, 272, 30, 300, 440, 640)),
        ("#5a431c", "#b8923e", "#ffe58a"),
    )

    def scarecrow(pen):
        pen.line([(120, 280), (120, 178)], 5, 0.3)
        pen.line([(84, 204), (156, 198)], 4, 0.3)
        pen.fill([(98, 200), (142, 198), (146, 244), (132, 238), (120, 250), (108, 238), (94, 246)], 0.45)
        pen.oval(120, 184, 22, 24, 0.85)
        pen.fill([(100, 178), (112, 174), (118, 154), (130, 172), (142, 176)], 0.2)

    p.stand(scarecrow, WOOD)
    p.stand(
        lambda pen: [pen.line([(x, 262 + i), (x + 2, 236 + i)], 5, 0.4) for i, x in enumerate(range(400, 640, 34))]
        + [pen.line([(396, 246), (640, 252)], 3, 0.55)],
        WOOD,
    )


@place(32)
def arena(p):
    p.sky("#2f77c4", "#86c3ea", "#ffe9b4", bottom=170)
    p.glow(90, 10, 260, "#fff2c0", 0.8)
    p.clouds(40, 40, "#ffffff", "#a8c4e0", 0.5)

    def stands(pen):
        for tier, (y, h) in enumerate(((74, 62), (128, 52), (172, 46))):
            bow = [(x, y + 16 * (1 - ((x - 320) / 340) ** 2)) for x in range(-10, 660, 10)]
            pen.fill(bow + [(650, 300), (-10, 300)], 0.66 - 0.12 * tier)
            for x in range(-8, 650, 26 + tier * 4):
                top = y + 16 * (1 - ((x - 320) / 340) ** 2)
                pen.arch(x + 12, top + h * 0.86, 15 + tier * 2, h * 0.62, 0.1 + 0.08 * (x < 200))
                pen.box(x - 2, top + 4, 5, h, pen.round(x - 2, x + 3, 0.95, 0.4))
            pen.line(bow, 6, 0.95)

    p.stand(stands, ("#5a3a2a", "#b98a5e", "#f3d6a0", "#fff6da"), "#ffe6bc", 0.14)
    p.stand(
        lambda pen: [pen.oval(pen.between(0, 640), pen.between(212, 226), 6, 7, pen.between(0, 1)) for _ in range(420)],
        ("#5c2a30", "#b86a4a", "#e8c49a"),
        "#f0cfa0",
        0.25,
        grain=0.02,
    )
    p.stand(lambda pen: bricks(pen, 0, 224, 640, 26, 9, 0.45, 0.75), ("#3f2a20", "#a87c54", "#f0d3a0"))
    p.floor(248, SAND, "#eccb90", strewn="stones")
    p.stand(
        lambda pen: [flag(pen, x, 92 - 9 * abs(x - 320) / 320 + 8, 46, 30) for x in (40, 150, 262, 378, 490, 600)],
        ("#4a0f1c", "#c8342c", "#ff9a62"),
    )
    p.stand(
        lambda pen: (
            pen.arch(320, 250, 66, 62, 0.5),
            pen.arch(320, 250, 52, 54, 0.02),
            [pen.line([(x, 250), (x, 202)], 2, 0.45) for x in range(300, 345, 8)],
            [banner(pen, x, 160, 74, 34) for x in (230, 410)],
        ),
        ("#3a0d18", "#b9302c", "#ffb070"),
    )
    p.stand(
        lambda pen: [
            (
                pen.foot(x, 284, 44),
                bricks(pen, x - 28, 236, 56, 48, 12, 0.5, 0.8),
                pen.figure(p.figure("griffin-symbol"), x, 238, 96, 0.55, x > 320),
            )
            for x in (70, 570)
        ],
        ("#4a3428", "#b08e68", "#fff0cc"),
    )


@place(36)
def buried_temple(p):
    p.sky("#1b1a26", "#3a3440", "#5b4c46")
    p.stand(lambda pen: hall(pen, 6, wall=0.3), ("#171421", "#5b4c50", "#c9a97c", "#ffe9b8"))
    p.floor(226, ("#18141f", "#5e4c46", "#b8976a", "#ffe6b0"), "#5a4844", "tiles")
    p.shine(lambda pen: pen.arch(320, 226, 44, 70, 1), "#ffdf9a", 16, 0.9)
    p.stand(
        lambda pen: (steps(pen, 320, 246, 150, 22, 4), guardian(pen, 92, 288, 160), guardian(pen, 548, 288, 160)),
        ("#1d1822", "#6d5a54", "#e0bd8a"),
    )
    p.shafts(140, -40, "#ffe4a8", 0.8, 0.5, 0.5)
    p.stand(lambda pen: vines(pen, -6, 14, 90), GREEN)
    p.sparks(50, "#ffe9b0", 1.3)


@place(43)
def lava_cavern(p):
    p.sky("#2a0d12", "#8a2a14", "#ff8a2e", bottom=250)
    p.land(236, ("#14080c", "#4a1a18", "#c04a1e"), "#e0601e", 150, valley=0.7)
    p.stand(
        lambda pen: [
            pen.line([(x, 60), (x + pen.between(-3, 3), 242)], pen.between(2, 7), pen.between(0.2, 1))
            for x in (*range(150, 176, 4), *range(452, 492, 4))
        ],
        ("#e8481c", "#ff9a2c", "#ffe88c"),
        soft=0.8,
        relief=0,
    )
    p.floor(236, ("#a81c0c", "#f0641c", "#ffb43c", "#fff0a0"), "#ffc45c", "ripples", 0.6, 1.6)
    p.glow(320, 244, 330, "#ff9a3c", 0.5, 0.3)

    def slab(pen, x, y, width):
        rim = [
            (x + math.cos(a) * width / 2 * pen.between(0.85, 1.1), y + math.sin(a) * width * 0.1 * pen.between(0.85, 1.1))
            for a in (i * 0.45 for i in range(14))
        ]
        pen.fill([(a, b + width * 0.035) for a, b in rim], 0.05)
        pen.fill(rim, 0.42)

    p.stand(
        lambda pen: [
            slab(pen, x, y, w) for x, y, w in ((210, 246, 70), (420, 248, 90), (120, 256, 90), (530, 258, 110), (320, 252, 80))
        ],
        ("#14080c", "#4c2628", "#b05c3c"),
    )
    p.stand(
        lambda pen: (slab(pen, 320, 306, 620), slab(pen, 320, 390, 900)),
        ("#160a0e", "#54302e", "#b8683e"),
        grain=0.45,
        grain_size=16,
    )
    p.shine(lambda pen: cracks(pen, 250, 7), "#ff6a18", 5, 0.8)
    p.stand(lambda pen: cave(pen, 56, 110), ("#0d060a", "#38161a", "#a03a20"), grain=0.3, grain_size=30)
    p.stand(
        lambda pen: [
            spike(pen, x, 296, h, h * 0.4, 0.4) for x, h in ((20, 120), (62, 70), (98, 44), (556, 54), (590, 92), (632, 140))
        ],
        ("#0d060a", "#4a1c1c", "#d8602a"),
    )
    p.sparks(90, "#ffc060", 1.2)


@place(49)
def crypt(p):
    p.sky("#0d0b18", "#1d1830", "#2c2444")
    p.stand(lambda pen: hall(pen, 5, wall=0.24), ("#0c0a16", "#352c54", "#8f7fc0"))
    p.floor(226, ("#0b0914", "#332b4c", "#7f70a8"), "#241c3a", "slabs")

    def coffins(pen):
        for x, y, size in ((96, 282, 90), (544, 282, 90), (180, 254, 52), (460, 254, 52)):
            pen.box(x - size / 2, y - size * 0.36, size, size * 0.36, pen.round(x - size / 2, x + size / 2, 0.7, 0.25))
            pen.fill(
                [
                    (x - size * 0.56, y - size * 0.36),
                    (x - size * 0.44, y - size * 0.5),
                    (x + size * 0.44, y - size * 0.5),
                    (x + size * 0.56, y - size * 0.36),
                ],
                0.9,
            )
            pen.fill(
                [(x, y - size * 0.3), (x + size * 0.1, y - size * 0.18), (x, y - size * 0.06), (x - size * 0.1, y - size * 0.18)],
                0.2,
            )

    p.stand(coffins, ("#15112a", "#4c4270", "#b4a6dc"))
    p.stand(lambda pen: pen.figure(p.figure("daemon-skull"), 320, 240, 88, 0.6), ("#1c1a2c", "#6c6480", "#e6dcec"))

    candles = (60, 232), (132, 236), (508, 236), (580, 232), (214, 226), (426, 226)

    def lights(pen):
        for x, y in candles:
            pen.box(x - 3, y, 6, 13, 0.6)

    p.stand(lights, ("#3a2c64", "#b8a8e4", "#f0e8ff"))
    p.fire([(x, y + 1, 18) for x, y in candles], ("#5c2cdc", "#9c6cff", "#dcc4ff", "#ffffff"), "#8f6bff")
    p.shine(lambda pen: (pen.oval(309, 203, 8, 5, 1, 0.4), pen.oval(331, 203, 8, 5, 1, -0.4)), "#7cf2a0", 5)
    p.mist(270, 24, "#6a58a8", 0.4)


@place(2)
def storm_coast(p):
    p.sky("#10192c", "#31475f", "#8aa0a0", bottom=240)
    p.clouds(70, 90, "#a6b6bf", "#1c2a3e", 0.9, 230, 2.6)
    p.shine(lambda pen: bolt(pen, 250, 30, 226), "#dcebff", 7)
    p.water(228, "#12303e", 0.35, 3.2)
    p.stand(lambda pen: ship(pen, 214, 244, 84), ("#0d1620", "#42525c", "#c6cfc8"), "#5a7480", 0.25)
    p.stand(
        lambda pen: (
            pen.fill(
                [(640, 120), (560, 112), (520, 150), (500, 196), (470, 226), (440, 262), (640, 270)],
                pen.round(440, 640, 0.75, 0.15),
            ),
            tower(pen, 578, 122, 28, 74, 18),
        ),
        ("#0f1620", "#41505a", "#b6bdae"),
        grain=0.4,
        grain_size=26,
    )
    p.shine(lambda pen: pen.oval(577, 66, 11, 10, 1), "#ffe08a", 9)
    p.floor(258, ("#101a20", "#3c4c4e", "#8f9c8c", "#e6ecdc"), "#7a9498", strewn="stones")
    p.stand(
        lambda pen: (rock(pen, 60, 276, 150, 60), rock(pen, 150, 284, 70, 26), rock(pen, 596, 288, 110, 44)),
        ("#0f171e", "#3d4c52", "#b4beb0"),
    )
    p.mist(256, 8, "#eaf6f6", 0.75, 60)


@place(62)
def golden_beach(p):
    p.sky("#d8602e", "#ffab4a", "#fff0a8", bottom=222)
    p.disc(320, 176, 40, "#fffbe0", 4.2, 0.9)
    p.clouds(90, 50, "#ffe6a8", "#c4583c", 0.6)
    p.stand(lambda pen: ship(pen, 452, 222, 92), ("#5a2418", "#a8502c", "#ffd08a"), "#ffc070", 0.3)
    p.water(218, "#d8783a", 0.6, 1.2)
    p.floor(256, ("#a8602e", "#eaa654", "#ffdf94", "#fff6cf"), "#ffe9b0", strewn="stones")
    p.mist(256, 5, "#fffbe8", 0.9, 50)
    p.stand(
        lambda pen: (palm(pen, 40, 290, 200, 0.2), palm(pen, 96, 282, 140, 0.35), palm(pen, 612, 290, 190, -0.22)),
        ("#3a1a16", "#94502a", "#ffc860"),
    )
    p.stand(
        lambda pen: (
            rock(pen, 540, 276, 60, 22),
            rock(pen, 30, 292, 80, 26),
            pen.oval(180, 288, 16, 8, 0.9),
            pen.oval(470, 294, 12, 7, 0.7),
        ),
        ("#6a3020", "#c07a44", "#ffe4a4"),
    )


@place(83, strip=40)
def ship_deck(p):
    p.sky("#1c3a5c", "#4f86a4", "#d4e4d0", bottom=214)
    p.clouds(70, 70, "#f2f4ea", "#49708c", 0.75, 200)
    p.water(206, "#1c5468", 0.45, 2)
    p.floor(226, ("#2a1a12", "#7a5330", "#c99a5e", "#f6dba4"), "#9a7a54", "planks")

    def rails(pen):
        for side in (-1, 1):
            pen.fill(
                [(320 + side * 150, 222), (320 + side * 150, 206), (320 + side * 420, 250), (320 + side * 420, 300)],
                0.45 - 0.12 * side,
            )
            pen.line([(320 + side * 150, 204), (320 + side * 420, 246)], 6, 0.8)
        pen.box(168, 204, 304, 20, pen.down(204, 224, 0.7, 0.3))
        pen.line([(166, 203), (474, 203)], 5, 0.85)
        for x in range(180, 470, 22):
            pen.box(x, 206, 3, 18, 0.15)
        pen.box(309, -10, 22, 250, pen.round(309, 331, 0.9, 0.12))
        pen.line([(90, 60), (550, 52)], 8, 0.4)
        for x in (150, 240, 400, 490):
            pen.line([(320, 6), (x, 210)], 1.2, 0.2)
        for x, y, s in ((110, 276, 40), (150, 270, 30), (548, 278, 42)):
            pen.box(x - s / 2, y - s, s, s, pen.round(x - s / 2, x + s / 2, 0.85, 0.2))
            for band in (0.15, 0.8):
                pen.box(x - s / 2, y - s * band - 3, s, 4, 0.1)

    p.stand(rails, WOOD)

    def sail(pen):
        pen.context.move_to(96, 62)
        pen.context.curve_to(130, 100, 130, 130, 104, 172)
        pen.context.curve_to(240, 150, 400, 150, 540, 164)
        pen.context.curve_to(566, 130, 566, 90, 546, 56)
        pen._tone(pen.round(96, 560, 0.95, 0.45))
        pen.context.fill()
        for x in (210, 320, 430):
            pen.curve((x, 62), (x + 10, 90), (x + 10, 130), (x, 156), 1.4, 0.4)

    p.stand(sail, ("#7a6a5c", "#d8c8a8", "#fffbe9"))
    p.stand(lambda pen: pen.figure(p.figure("big-wave"), 325, 142, 74, 0.5), ("#12306c", "#2c64ac", "#8cc0e4"), relief=0.1)


@place(5)
def savanna(p):
    p.sky("#e08a3a", "#f8c86c", "#fff0bc", bottom=236)
    p.disc(150, 150, 46, "#fffae0", 3.4, 0.8)
    p.clouds(80, 30, "#fff0c4", "#e09a54", 0.4, 200, 5)
    p.land(236, ("#7a4a2c", "#b8803e", "#f0c878"), "#f6cf88", 40, sharp=False)
    p.floor(238, ("#6a3f18", "#c08a34", "#eec95e", "#fff2a6"), "#f6d48c", strewn="tufts")

    def acacia(pen, x, y, height):
        roots(pen, x, y, height * 0.06)
        for end in branches(pen, x, y, height * 0.45, -1.5, height * 0.07, 2, 0.15, 0.75):
            foliage(pen, end[0], end[1] - 3, height * 0.55, height * 0.12, 60)

    p.stand(
        lambda pen: scatter(pen, acacia, [(500, 248, 90), (410, 242, 40), (250, 241, 30)]),
        ("#3c2412", "#7a6a24", "#d8c050"),
        "#f4cc84",
        0.35,
    )
    p.stand(
        lambda pen: (
            acacia(pen, 70, 272, 190),
            acacia(pen, 590, 268, 150),
            rock(pen, 130, 276, 80, 34),
            rock(pen, 520, 274, 50, 22),
            grass(pen, 272, 17, 380),
        ),
        ("#2f1a0e", "#86641e", "#f2d25a"),
    )


@place(19)
def mushroom_land(p):
    p.sky("#5a3f9c", "#c07acb", "#ffd4d8", bottom=240)
    p.clouds(70, 50, "#ffe9f0", "#9a68c0", 0.5)
    p.stand(
        lambda pen: scatter(pen, mushroom, [(pen.between(0, 640), 240, pen.between(40, 110)) for _ in range(16)]),
        ("#6a4aa0", "#b07ac8", "#f0bcd8"),
        "#e0a4d4",
        0.5,
    )
    p.mist(232, 14, "#ffe0ec", 0.6)
    p.floor(238, ("#2a2a5c", "#4a7a8c", "#86c6a4", "#e2f6c0"), "#d6b4dc", strewn="tufts")
    p.stand(
        lambda pen: scatter(pen, mushroom, [(66, 270, 190), (140, 262, 90), (586, 270, 210), (506, 260, 100)]),
        ("#4a1440", "#d8446a", "#ffb0a0", "#fff4e6"),
    )
    p.stand(
        lambda pen: (
            scatter(pen, mushroom, [(20, 290, 50), (180, 276, 28), (456, 274, 30), (628, 292, 48)]),
            grass(pen, 276, 12, 260),
        ),
        ("#1e3a5c", "#3f9a9c", "#c8f6c8"),
    )
    p.sparks(50, "#fff0b0", 1.6)


@place(55)
def bone_desert(p):
    p.sky("#4a78b0", "#bcd0c8", "#ffe7b4", bottom=238)
    p.glow(120, 40, 230, "#fff4cc", 0.8)
    p.land(238, ("#8a5830", "#d39c5a", "#ffe0a0"), "#f0d4a4", 70, sharp=False, rough=0.7)
    p.stand(lambda pen: ribs(pen, 200, 246, 260, 130), BONE, "#efd3a4", 0.22)
    p.floor(242, SAND, "#f3d6a2", "ripples", 0.8, 0.9)
    p.stand(
        lambda pen: (
            pen.foot(520, 270, 60),
            pen.figure(p.figure("desert-skull"), 520, 278, 130, 0.62),
            pen.line([(80, 282), (150, 274)], 8, 0.8),
            pen.oval(80, 280, 14, 12, 0.9),
            pen.oval(150, 274, 13, 12, 0.7),
        ),
        BONE,
    )
    p.mist(262, 12, "#ffe8bc", 0.35)


@place(65)
def red_canyon(p):
    p.sky("#3c86b8", "#a4d2d0", "#ffe2b8", bottom=230)
    p.clouds(50, 34, "#ffffff", "#9ab8c8", 0.45)

    def mesa(pen, x, y, width, height):
        top = [(x - width * 0.42 + width * 0.84 * i / 9, y - height + pen.between(-4, 4)) for i in range(10)]
        pen.fill([(x - width / 2, y), *top, (x + width / 2, y)], pen.round(x - width / 2, x + width / 2, 0.85, 0.15))
        for layer in range(9):
            at = y - height * (0.08 + layer * 0.1)
            pen.line(
                [(x - width * 0.46, at), (x, at + pen.between(-3, 3)), (x + width * 0.45, at)],
                pen.between(1, 4),
                pen.between(0.2, 0.7),
            )
        for crack in range(8):
            at = x + pen.between(-0.4, 0.4) * width
            pen.line([(at, y - height), (at + pen.between(-5, 5), y)], pen.between(1, 3), 0.15)

    for far, spots in (
        (0.6, ((180, 90, 90), (330, 130, 60), (470, 100, 96))),
        (0.25, ((90, 150, 150), (560, 170, 140))),
        (0, ((10, 130, 240), (640, 120, 230))),
    ):
        p.stand(
            lambda pen: [mesa(pen, x, 240 + 22 * (far == 0), w, h) for x, w, h in spots],
            ("#4a1a16", "#b04c2c", "#f0945a", "#ffd9a0"),
            "#f4cca8",
            far,
            grain=0.25,
            grain_size=20,
        )
    p.floor(238, ("#5a2418", "#b85e34", "#ee9e62", "#ffdcaa"), "#f4c49a", strewn="stones")
    p.stand(
        lambda pen: (rock(pen, 120, 274, 70, 28), rock(pen, 528, 278, 84, 32), rock(pen, 455, 270, 26, 12)),
        ("#4a1a16", "#b04c2c", "#ffb47a"),
    )

    def cactus(pen, x, y, h):
        for points in (
            [(x, y), (x, y - h)],
            [(x, y - h * 0.4), (x - h * 0.25, y - h * 0.45), (x - h * 0.25, y - h * 0.75)],
            [(x, y - h * 0.5), (x + h * 0.22, y - h * 0.55), (x + h * 0.22, y - h * 0.9)],
        ):
            pen.line(points, h * 0.13, 0.35)
            pen.line([(a - h * 0.025, b) for a, b in points], h * 0.04, 0.85)

    p.stand(lambda pen: (cactus(pen, 180, 268, 60), cactus(pen, 590, 262, 46)), GREEN)


@place(68)
def stone_circle(p):
    p.sky("#2a2a66", "#a85a8c", "#ffca86", bottom=236)
    p.stars(90, 130)
    p.disc(320, 206, 44, "#fff4d0", 4.5, 0.95)
    p.land(238, ("#2a2448", "#6a4a74", "#e0a084"), "#f0ac8c", 66, sharp=False, valley=0.8)
    p.floor(238, ("#1c2238", "#44583e", "#a89a5c", "#ffe6a0"), "#eeb088", strewn="tufts")

    def stones(pen):
        for x, y, w, h in (
            (190, 250, 22, 64),
            (250, 246, 18, 54),
            (390, 246, 18, 54),
            (450, 250, 22, 64),
            (106, 264, 36, 108),
            (534, 264, 36, 108),
        ):
            pen.fill(
                [(x - w / 2, y), (x - w * 0.42, y - h), (x + w * 0.36, y - h * 0.97), (x + w / 2, y)],
                pen.round(x - w / 2, x + w / 2, 0.9, 0.1),
            )
        for a, b, y, t in ((178, 262, 186, 12), (378, 462, 186, 12), (40, 128, 154, 20), (512, 600, 154, 20)):
            pen.box(a, y - t, b - a, t, pen.round(a, b, 0.9, 0.3))
        for x in (54, 588):
            pen.fill([(x - 16, 266), (x - 14, 154), (x + 14, 154), (x + 17, 266)], pen.round(x - 16, x + 17, 0.85, 0.1))

    p.stand(stones, ("#1b1a30", "#5a4c62", "#d0a890", "#ffe8c0"), grain=0.3, grain_size=14)
    p.shine(lambda pen: [pen.line([(x, 234), (x - 3, 224), (x + 4, 214), (x, 204)], 2.4, 1) for x in (104, 534)], "#ffd27a", 6)
    p.stand(lambda pen: grass(pen, 268, 12, 300), ("#20263a", "#5c6a3c", "#e8d078"))
    p.shine(lambda pen: circle_of_runes(pen, 320, 290, 250, 0.2), "#ffcf70", 4, 0.6)
