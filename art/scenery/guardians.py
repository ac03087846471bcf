"""Scenes of the land of the capital and its guardians."""
import math

from props import (
    banner,
    bare_tree,
    battlements,
    branches,
    brazier,
    bricks,
    column,
    flag,
    foliage,
    gate,
    guardian,
    house,
    island,
    obelisk,
    pagoda,
    pine,
    rock,
    roots,
    steps,
    temple,
    tower,
    tree,
)
from scenery import GOLD, GREEN, GREY, MEADOW, SNOW, place, scatter


@place(95)
def prophecy_peak(p):
    p.sky("#0c1440", "#3448a0", "#b09ae0", bottom=236)
    p.stars(320, 220)
    p.clouds(90, 60, "#8af0d8", "#3c60c0", 0.35, 300, 7, 1.2)
    p.land(238, ("#2a3a74", "#7c94cc", "#f0f4ff"), "#98a0e0", 190, valley=0.55, snow=("#f4f8ff", 0.2))
    p.mist(226, 14, "#dce4ff", 0.6)

    def observatory(pen):
        pen.box(276, 190, 88, 54, pen.round(276, 364, 0.9, 0.2))
        pen.context.arc(320, 192, 42, math.pi, 0)
        pen._tone(pen.round(278, 362, 0.95, 0.25))
        pen.context.fill()
        pen.fill([(312, 152), (326, 150), (334, 192), (318, 192)], 0.03)
        pen.line([(322, 186), (298, 120)], 9, 0.7)
        for x in (286, 306, 334, 354):
            column(pen, x, 244, 50, 7)
        steps(pen, 320, 254, 130, 12, 3)

    p.stand(observatory, ("#2c3060", "#8088bc", "#eef0ff"), "#a0a4e0", 0.12)
    p.shine(lambda pen: pen.arch(320, 244, 16, 28, 1), "#ffd98a", 7)
    p.floor(244, SNOW, "#b8bcec")
    p.stand(
        lambda pen: (
            scatter(pen, pine, [(30, 282, 150), (84, 270, 96), (612, 282, 160), (556, 268, 90)], True),
            rock(pen, 140, 280, 60, 22),
            rock(pen, 500, 276, 50, 18),
        ),
        ("#1c2a5c", "#4c64a0", "#c0d4f8", "#ffffff"),
    )
    p.sparks(90, "#ffffff", 1.4, 0, 300)


@place(39)
def autumn_woods(p):
    p.sky("#c8784a", "#f4b66c", "#ffeebc", bottom=240)
    p.glow(120, 70, 210, "#fff0b4", 0.8)
    autumn = ("#5a1a14", "#c04a1c", "#f49a30", "#ffe47c")
    for far, y, tall in ((0.6, 240, 110), (0.32, 248, 150)):
        p.stand(
            lambda pen: scatter(
                pen, tree, [(x + pen.between(-15, 15), y, tall * pen.between(0.85, 1.1)) for x in range(10, 660, 70)]
            ),
            autumn,
            "#ffd08c",
            far,
        )
    p.floor(244, ("#5a2414", "#b8602a", "#eea23e", "#ffe08a"), "#f8c07a", "slabs", 1.0, 1.4)
    p.stand(lambda pen: scatter(pen, tree, [(44, 280, 230), (600, 280, 240)]), autumn)

    def lanterns(pen):
        for x, y, s in ((170, 268, 56), (470, 268, 56), (236, 252, 34), (404, 252, 34)):
            pen.box(x - s * 0.06, y - s * 0.5, s * 0.12, s * 0.5, 0.6)
            pen.box(x - s * 0.18, y - s * 0.08, s * 0.36, s * 0.08, 0.7)
            pen.fill([(x - s * 0.3, y - s * 0.78), (x, y - s), (x + s * 0.3, y - s * 0.78)], 0.8)
            pen.box(x - s * 0.16, y - s * 0.78, s * 0.32, s * 0.28, 0.45)

    p.stand(lanterns, GREY)
    p.shine(
        lambda pen: [
            pen.box(x - s * 0.1, y - s * 0.73, s * 0.2, s * 0.18, 1)
            for x, y, s in ((170, 268, 56), (470, 268, 56), (236, 252, 34), (404, 252, 34))
        ],
        "#ffd070",
        7,
    )
    p.stand(
        lambda pen: [
            pen.oval(pen.between(0, 640), pen.between(60, 320), 6, 3.4, pen.between(0.3, 1), pen.between(0, 3)) for _ in range(90)
        ],
        autumn,
        relief=0,
        grain=0,
    )


@place(25)
def road_of_victory(p):
    p.sky("#2f78cc", "#90c8f0", "#fff4d4", bottom=236)
    p.glow(110, 40, 220, "#fff6d0", 0.7)
    p.clouds(80, 60, "#ffffff", "#a4c0e4", 0.6)
    p.land(236, GREEN, "#b4d8cc", 50, sharp=False)

    def arch_of_triumph(pen, x, y, w):
        h = w * 0.9
        bricks(pen, x - w / 2, y - h, w, h, w * 0.05, 0.7, 0.86)
        pen.arch(x, y, w * 0.36, h * 0.66, None)
        pen.box(x - w * 0.56, y - h * 1.04, w * 1.12, h * 0.09, 0.98)
        pen.box(x - w * 0.56, y - h * 0.76, w * 1.12, h * 0.05, 0.95)
        for side in (-0.4, -0.26, 0.26, 0.4):
            column(pen, x + side * w, y, h * 0.72, w * 0.06)
        for side in (-0.33, 0.33):
            pen.arch(x + side * w, y, w * 0.08, h * 0.3, None)

    p.stand(lambda pen: arch_of_triumph(pen, 320, 244, 190), ("#5a5468", "#b4a8a4", "#fff0d8", "#ffffff"), "#dce4ec", 0.18)
    p.floor(242, ("#5c5444", "#b0a284", "#ead9b4", "#fffbe8"), "#e0e0cc", "slabs")
    p.stand(
        lambda pen: (
            pen.fill([(0, 246), (196, 244), (60, 400), (0, 400)], 0.5),
            pen.fill([(640, 246), (444, 244), (580, 400), (640, 400)], 0.45),
        ),
        MEADOW,
        relief=0.1,
        grain=0.3,
    )
    p.stand(
        lambda pen: (
            guardian(pen, 182, 258, 84),
            guardian(pen, 458, 258, 84),
            guardian(pen, 86, 284, 168),
            guardian(pen, 554, 284, 168),
        ),
        ("#5c5468", "#b8aca4", "#fffaea"),
    )
    p.stand(
        lambda pen: [
            flag(pen, x, y, h, h * 0.36) for x, y, h in ((144, 268, 130), (488, 268, 130), (224, 250, 70), (410, 250, 70))
        ],
        ("#5a1020", "#d8342c", "#ffb070"),
    )


@place(17, strip=70)
def capital_gate(p):
    p.sky("#3468b4", "#94bce4", "#ffe9c4", bottom=220)
    p.clouds(60, 55, "#ffffff", "#9cb4d8", 0.55)
    p.stand(
        lambda pen: (
            [
                tower(pen, x, 236, w, h, w * 1.1)
                for x, w, h in (
                    (150, 26, 130),
                    (206, 34, 150),
                    (262, 26, 180),
                    (320, 46, 200),
                    (380, 28, 176),
                    (436, 36, 146),
                    (496, 26, 126),
                )
            ],
            [house(pen, x, 238, 46, 50) for x in range(20, 640, 44)],
        ),
        ("#34406c", "#8c9cc0", "#f2e9dc"),
        "#bcd0e8",
        0.4,
    )

    def wall(pen):
        bricks(pen, 0, 168, 640, 82, 10, 0.6, 0.8)
        battlements(pen, 0, 168, 640, 11, 0.95)
        for x in (214, 426):
            tower(pen, x, 254, 62, 160, 60)
        pen.arch(320, 250, 110, 104, 0.85)
        pen.arch(320, 250, 92, 94, 0.22)

    p.stand(wall, ("#4a4860", "#a09aa4", "#f0e4d0", "#fffdf2"))
    p.shine(
        lambda pen: [pen.arch(x, y, 8, 15, 1) for x, y in ((216, 140), (428, 140), (216, 190), (428, 190))], "#ffdf90", 4, 0.8
    )
    p.stand(
        lambda pen: (
            [banner(pen, x, 172, 62, 26) for x in (262, 378)],
            banner(pen, 130, 184, 60, 30),
            banner(pen, 510, 184, 60, 30),
        ),
        ("#102a5c", "#2c68cc", "#b0dcff"),
    )
    p.floor(248, ("#54506a", "#a49ca4", "#e8dcc8", "#fffbf0"), "#d8d4d0", "tiles")

    def stalls(pen):
        for x in (60, 580):
            for post in (-44, 44):
                pen.line([(x + post, 284), (x + post, 226)], 4, 0.3)
            for stripe in range(6):
                left = x - 54 + stripe * 18
                pen.fill([(left + 4, 206), (left + 20, 206), (left + 18, 232), (left, 232)], 0.95 if stripe % 2 else 0.45)
            pen.box(x - 46, 258, 92, 26, pen.round(x - 46, x + 46, 0.6, 0.2))
            for fruit in range(14):
                pen.oval(x - 40 + fruit * 6.2, 256 - fruit % 3 * 3, 9, 9, 0.75)

    p.stand(stalls, ("#5a1a1c", "#c8482c", "#ffd9a0"))


@place(41)
def sky_temple(p):
    p.sky("#3f86dc", "#a4d4fa", "#fff4dc", bottom=250)
    p.disc(120, 70, 30, "#fffdf0", 5, 0.9)
    p.clouds(110, 60, "#ffffff", "#a8c8f0", 0.65, 170, 2.2)
    p.stand(
        lambda pen: (
            island(pen, 118, 170, 120, 60),
            temple(pen, 118, 172, 84, 62, 5),
            island(pen, 540, 140, 100, 50),
            temple(pen, 540, 142, 70, 52, 4),
        ),
        ("#6a84b8", "#bccce4", "#fffaf0"),
        "#cfe4fa",
        0.35,
    )
    p.stand(lambda pen: temple(pen, 320, 248, 270, 200, 7), ("#8c88a8", "#dcd4d8", "#fff8e6", "#ffffff"), "#e4eefa", 0.1)
    p.stand(lambda pen: pen.oval(320, 78, 22, 22, 0.8), GOLD)
    p.shine(lambda pen: pen.arch(320, 221, 28, 74, 1), "#ffe9a0", 12, 0.9)
    p.clouds(244, 18, "#ffffff", "#b8d0f0", 0.9, 120, 2.4)
    p.floor(250, ("#8088a8", "#ccd0dc", "#f8f2e8", "#ffffff"), "#e8f2fc", "tiles")
    p.stand(lambda pen: (column(pen, 60, 286, 230, 34), column(pen, 580, 286, 230, 34)), ("#8c88a8", "#dcd4d8", "#fffcf0"))
    p.stand(lambda pen: (brazier(pen, 140, 278, 46), brazier(pen, 500, 278, 46)), GOLD)
    p.fire([(140, 235, 30), (500, 235, 30)], ("#2c6cdc", "#5cb8ff", "#bcecff", "#ffffff"), "#8adcff")


@place(82, strip=80)
def blossom_shrine(p):
    p.sky("#6a94cc", "#e0bcd4", "#fff0dc", bottom=238)
    p.clouds(70, 46, "#ffffff", "#c8a8d0", 0.5)
    p.land(238, ("#4a5080", "#9c8cb0", "#f0d8d8"), "#dcc4dc", 120, snow=("#ffffff", 0.6))
    blossom = ("#8c2c5c", "#e87aa4", "#ffc4d4", "#fff6f4")
    p.stand(lambda pen: pagoda(pen, 470, 246, 110, 170), ("#2c1a30", "#a83c40", "#ffcfa4"), "#e0c0d4", 0.25)
    p.floor(242, ("#4a5a3c", "#94a864", "#dcd8a0", "#fff6dc"), "#e4cdd4", "slabs")
    for size, y, far in ((64, 244, 0.4), (100, 252, 0.2), (158, 270, 0)):
        p.stand(lambda pen: gate(pen, 300, y, size, size * 0.85), ("#5a0f1c", "#dc3a2c", "#ffa87a"), "#e8c0c8", far)

    def cherry(pen, x, y, h):
        roots(pen, x, y, h * 0.08, 0.1)
        for end in branches(pen, x, y, h * 0.36, -1.5, h * 0.09, 3, 0.05, 0.7, 0.3):
            foliage(pen, end[0], end[1], h * 0.42, h * 0.3, 50, 0.3, 1)

    p.stand(lambda pen: (cherry(pen, 70, 284, 210), cherry(pen, 590, 280, 190)), blossom)
    p.stand(
        lambda pen: [
            pen.oval(pen.between(0, 640), pen.between(40, 320), 5, 3, pen.between(0.4, 1), pen.between(0, 3)) for _ in range(110)
        ],
        blossom,
        relief=0,
        grain=0,
    )


@place(73, strip=46)
def world_edge(p):
    p.sky("#060a24", "#1c2f74", "#6a8ccc", bottom=250)
    p.stars(320, 250)
    p.moon(320, 124, 84, "#f6f2dc")

    def cliffs(pen):
        pen.fill([(0, 96), (70, 102), (150, 112), (166, 132), (140, 170), (120, 260), (0, 270)], pen.round(0, 170, 0.8, 0.25))
        pen.fill(
            [(640, 84), (560, 92), (486, 108), (474, 128), (500, 176), (520, 260), (640, 270)], pen.round(474, 640, 0.7, 0.15)
        )

    p.stand(cliffs, ("#0a1030", "#34487c", "#a8c0ec"), "#5c7cc4", 0.1, grain=0.45, grain_size=26)
    p.stand(
        lambda pen: [
            pen.line([(x, top), (x + pen.between(-2, 6) * side, 262)], pen.between(1.5, 5), pen.between(0.2, 1))
            for left, right, top, side in ((112, 164, 112, 1), (478, 534, 106, -1))
            for x in range(left, right, 3)
        ],
        ("#4c7cc8", "#a4ccf4", "#ffffff"),
        soft=0.8,
        relief=0,
    )
    p.stand(lambda pen: (bare_tree(pen, 60, 102, 56, 6), obelisk(pen, 590, 92, 18, 62)), ("#080e28", "#2c3c6c", "#9cb4e4"))
    p.clouds(246, 26, "#eef4ff", "#5c7cc4", 0.95, 130, 2.2)
    p.mist(248, 14, "#dce8ff", 0.8, 80)
    p.floor(262, ("#0c1434", "#2f4478", "#7c94c4", "#e8f0ff"), "#8ca8dc", "slabs", 1.0, 1.2, 22)
    p.stand(
        lambda pen: (
            column(pen, 40, 292, 74, 24, True),
            column(pen, 600, 292, 110, 24, True),
            rock(pen, 110, 290, 50, 18),
            rock(pen, 520, 288, 60, 20),
        ),
        ("#0c1434", "#3c5084", "#b8ccf4"),
    )
    p.sparks(50, "#ffffff", 1.3)
