"""Scenes of the land where the world wears thin."""
import math

from props import cave, circle_of_runes, cracks, crystals, island, obelisk, rock, roots, spike
from scenery import place


@place(46)
def basalt_crater(p):
    p.sky("#3a1014", "#a83a1c", "#ffb050", bottom=230)
    p.clouds(50, 50, "#ff9a50", "#5a1a18", 0.7)

    def basalt(pen, spots, base):
        for x, w, h in spots:
            for part in range(6):
                left = x + (part - 3) * w / 6
                tall = h * pen.between(0.75, 1)
                pen.box(left, base - tall, w / 6, tall, pen.round(left, left + w / 6, 0.85, 0.15))
                pen.fill(
                    [
                        (left, base - tall),
                        (left + w * 0.04, base - tall - 5),
                        (left + w * 0.13, base - tall - 5),
                        (left + w / 6, base - tall),
                        (left + w * 0.12, base - tall + 4),
                        (left + w * 0.04, base - tall + 4),
                    ],
                    0.9,
                )

    p.stand(
        lambda pen: basalt(pen, [(x, 90, 60 + abs(x - 320) * 0.3 + pen.between(0, 30)) for x in range(20, 660, 80)], 240),
        ("#2a1016", "#7c3428", "#e0784c"),
        "#d8602c",
        0.4,
    )
    p.shine(lambda pen: pen.box(-5, 234, 650, 22, 0.6), "#ff7a20", 10, 0.9)
    p.floor(248, ("#160c12", "#4a2e34", "#94604c", "#ffc490"), "#ff8a3c", "slabs", 0.7, 1.6, 12)
    p.shine(lambda pen: cracks(pen, 246, 10), "#ff6a18", 5, 0.85)
    p.stand(
        lambda pen: basalt(pen, [(30, 90, 200), (100, 60, 110), (610, 90, 210), (540, 60, 120)], 290),
        ("#120a10", "#47303a", "#c08068"),
    )
    p.sparks(110, "#ffc060", 1.3, 10)


@place(28)
def crystal_cave(p):
    p.sky("#160f3c", "#3c2c84", "#8c74dc", bottom=240)
    p.glow(320, 170, 190, "#b48cff", 0.8)
    for far, y, size, colours in (
        (0.5, 242, 100, ("#3c2c90", "#8c74e0", "#e8dcff")),
        (0.2, 252, 130, ("#1c4a9c", "#4cb0f0", "#dcffff")),
    ):
        p.stand(
            lambda pen: [
                crystals(pen, x + pen.between(-20, 20), y, size * pen.between(0.6, 1), 6) for x in (60, 170, 290, 380, 480, 590)
            ],
            colours,
            "#8a70dc",
            far,
        )
    p.water(246, "#2c2470", 0.65, 0.5)
    p.floor(268, ("#120c34", "#3c3080", "#8478cc", "#e8e0ff"), "#6a58c0", "earth", 0.9, 1.6, strewn="stones")
    p.stand(lambda pen: cave(pen, 36, 90, 30), ("#0a0724", "#2a2060", "#7c68c8"), grain=0.35, grain_size=28)
    p.stand(lambda pen: (crystals(pen, 50, 292, 150, 7), crystals(pen, 600, 292, 160, 7)), ("#6a1478", "#e060d4", "#ffdcf4"))
    p.stand(lambda pen: (crystals(pen, 130, 288, 60, 5), crystals(pen, 524, 286, 60, 5)), ("#0c5474", "#34c4d8", "#dcffff"))
    p.sparks(70, "#e8dcff", 1.6)


@place(31)
def demon_seal(p):
    p.sky("#0e0610", "#3a0e24", "#8c1c34", bottom=240)
    p.clouds(60, 70, "#b02c40", "#14060f", 0.8, 240, 3)
    p.land(240, ("#0c060c", "#34101c", "#94283a"), "#6a1830", 160, valley=0.75)
    p.glow(320, 150, 170, "#ff2c4c", 0.6)
    p.floor(242, ("#0c060c", "#381420", "#843040", "#ff9a9a"), "#5c142c", "slabs", 1.0, 1.5)

    def seal(pen):
        pen.fill([(262, 256), (270, 96), (296, 62), (346, 60), (370, 98), (378, 256)], pen.round(262, 378, 0.8, 0.1))
        pen.line([(300, 70), (312, 110), (298, 140), (316, 180), (306, 230)], 3, 0.02)

    p.stand(seal, ("#10080f", "#402430", "#a87078"), grain=0.35, grain_size=20)
    p.shine(
        lambda pen: (
            [
                pen.line(
                    [
                        (320 + math.cos(a) * 34, 140 + math.sin(a) * 34),
                        (320 + math.cos(a + 2.513) * 34, 140 + math.sin(a + 2.513) * 34),
                    ],
                    3,
                    1,
                )
                for a in (i * 1.2566 - 1.571 for i in range(5))
            ],
            [pen.line([(x, 200 + x % 5), (x + 6, 212), (x, 222)], 2.2, 0.9) for x in range(284, 360, 14)],
            circle_of_runes(pen, 320, 284, 360, 0.18),
        ),
        "#ff3450",
        7,
    )
    p.stand(
        lambda pen: [
            spike(pen, x, 292, h, h * 0.34, 0.45) for x, h in ((20, 190), (76, 130), (126, 70), (514, 74), (566, 134), (622, 200))
        ],
        ("#0c060c", "#3c1824", "#b44858"),
    )
    p.sparks(70, "#ff7a7a", 1.4)


@place(72, strip=36)
def rift(p):
    p.sky("#14102c", "#4a3478", "#c88cb0", bottom=240)
    p.stars(160, 200)
    p.land(240, ("#1c1838", "#5a4684", "#d8a4c0"), "#a878b4", 130)

    edges = [[(y, p.rng.uniform(0.5, 1.25)) for y in sorted(p.rng.uniform(12, 232, 11))] for _ in range(2)]

    def tear(pen, width):
        sides = []
        for side, edge in zip((-1, 1), edges):
            sides.append([(320 + side * width * out * math.sin(math.pi * (y - 4) / 236) ** 0.7, y) for y, out in edge])
        pen.fill([(320, 4), *sides[0], (320, 240), *sides[1][::-1]], 1)

    def stars(pen):
        for _ in range(60):
            y = pen.between(30, 210)
            size = pen.between(1, 3.4)
            pen.oval(320 + pen.between(-30, 30) * math.sin(y / 76), y, size, size, 1)

    p.shine(lambda pen: tear(pen, 66), "#b06cff", 18, 0.9)
    p.shine(lambda pen: tear(pen, 56), "#8af4ff", 6)
    p.stand(lambda pen: tear(pen, 46), ("#ffb0e0", "#8c3cb4", "#1c1460", "#04021a"), relief=0, grain=1.6, grain_size=70)
    p.shine(stars, "#fff4ff", 2)
    p.stand(
        lambda pen: [
            island(pen, x, y, w, w * 0.45)
            for x, y, w in ((180, 120, 70), (456, 96, 60), (120, 196, 46), (520, 180, 80), (238, 60, 30), (400, 170, 34))
        ],
        ("#1c1430", "#5c4880", "#e0b0d0"),
        "#9c74b8",
        0.2,
    )
    p.floor(244, ("#140f28", "#4c3c70", "#a07cb0", "#ffd8f0"), "#8c64a8", "earth", 0.8, 1.8, strewn="stones")
    p.shine(lambda pen: cracks(pen, 242, 11), "#b07aff", 5)
    p.stand(lambda pen: (rock(pen, 50, 290, 130, 90), rock(pen, 596, 290, 120, 80)), ("#120e24", "#483868", "#c08cbc"))
    p.sparks(80, "#d8b0ff", 1.5)


@place(63, strip=60)
def unknown_land(p):
    p.sky("#0f3c4c", "#2f9c94", "#f4e4a0", bottom=238)
    p.disc(180, 80, 40, "#ffe9c4", 2.4, 0.5)
    p.disc(256, 52, 14, "#ffb49c", 2.4, 0.5)
    p.land(238, ("#1c3c54", "#4c8c8c", "#f0dc9c"), "#a0cca4", 150, rough=1.15)

    def spiral(pen, x, y, h):
        points = []
        for i in range(60):
            t = i / 59
            if t < 0.6:
                points.append((x + math.sin(t * 4) * h * 0.06, y - h * t * 1.2))
            else:
                a = (t - 0.6) * 17
                r = h * 0.2 * (1 - (t - 0.6) * 2.2)
                points.append((x + h * 0.18 - math.cos(a) * r, y - h * 0.72 - math.sin(a) * r))
        roots(pen, x, y, h * 0.085, 0.35)
        for i, (a, b) in enumerate(zip(points, points[1:])):
            pen.line([a, b], h * 0.085 * (1 - i / 75), 0.3)
        for i, (a, b) in enumerate(zip(points, points[1:])):
            pen.line([(a[0] - h * 0.015, a[1]), (b[0] - h * 0.015, b[1])], h * 0.03 * (1 - i / 75), 0.9)

    p.stand(
        lambda pen: [spiral(pen, x, 246, pen.between(60, 100)) for x in (60, 170, 420, 500, 580)],
        ("#2c2c64", "#8c5c94", "#ffc4a4"),
        "#a0cca4",
        0.4,
    )
    p.floor(242, ("#1c2c4c", "#4c6c7c", "#a4bc84", "#fff4b0"), "#94c8a4", strewn="tufts")
    p.stand(lambda pen: (spiral(pen, 70, 282, 230), spiral(pen, 560, 280, 210)), ("#3c1c54", "#b04c7c", "#ffb48c"))
    p.stand(
        lambda pen: [
            (
                pen.curve((x, 284), (x, 260), (x + 4, 250), (x + 3, 284 - h), 3, 0.4),
                pen.oval(x + 3, 284 - h, h * 0.4, h * 0.4, 0.8),
            )
            for x, h in ((136, 40), (156, 28), (470, 36), (492, 50), (630, 44))
        ],
        ("#14545c", "#3cc4ac", "#f0ffc0"),
    )
    p.sparks(50, "#fff4a0", 1.7)


@place(71, strip=56)
def nova(p):
    p.sky("#04030f", "#120c34", "#2c1460")
    p.stars(520, 400)
    p.clouds(150, 120, "#c84cc0", "#2c1c7c", 0.55, 260, 1.5, 1.4)
    p.clouds(90, 90, "#4cc8e8", "#1c2c7c", 0.4, 220, 1.5, 1.2)
    p.disc(320, 112, 22, "#ffffff", 9, 1.0)
    p.shine(
        lambda pen: [
            pen.fill(
                [
                    (320 + math.cos(a + 1.57) * 4, 112 + math.sin(a + 1.57) * 4),
                    (320 + math.cos(a) * r, 112 + math.sin(a) * r),
                    (320 - math.cos(a + 1.57) * 4, 112 - math.sin(a + 1.57) * 4),
                ],
                1,
            )
            for a, r in ((0, 230), (1.571, 110), (3.1416, 230), (-1.571, 110), (0.785, 70), (2.356, 70), (3.927, 70), (5.498, 70))
        ],
        "#ffe4ff",
        6,
        0.8,
    )
    p.floor(244, ("#0a0820", "#30286c", "#7c6cc8", "#f0dcff"), "#c078e0", "tiles", 1.0, 0.8, 25)
    p.shine(lambda pen: (pen.line([(-5, 244), (645, 244)], 2, 1), circle_of_runes(pen, 320, 290, 300, 0.2)), "#c890ff", 5, 0.8)
    p.stand(
        lambda pen: (
            obelisk(pen, 56, 288, 40, 210),
            obelisk(pen, 584, 288, 40, 210),
            obelisk(pen, 150, 264, 22, 110),
            obelisk(pen, 490, 264, 22, 110),
        ),
        ("#0a0820", "#3c3480", "#c0a4f8"),
    )
    p.stand(
        lambda pen: [
            rock(pen, x, y, s, s * 0.6)
            for x, y, s in ((110, 90, 34), (516, 70, 44), (446, 170, 22), (206, 180, 20), (250, 40, 14))
        ],
        ("#0c0a28", "#40387c", "#d0a8f0"),
    )
