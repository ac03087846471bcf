"""Scenes of the land of old kings and their wars."""
import math

from props import (
    banner,
    bare_tree,
    battlements,
    brazier,
    bricks,
    cave,
    circle_of_runes,
    column,
    cracks,
    crystal,
    crystals,
    flag,
    foliage,
    grass,
    guardian,
    hall,
    obelisk,
    pine,
    reeds,
    ribs,
    rock,
    spike,
    steps,
    sword,
    temple,
    tent,
    tower,
    tree,
    vines,
)
from scenery import BONE, GOLD, GREEN, GREY, MEADOW, SAND, WOOD, place, scatter


@place(38)
def element_hill(p):
    p.sky("#3a5cb4", "#9cc6ea", "#fff0d4", bottom=236)
    p.clouds(70, 55, "#ffffff", "#9cb4dc", 0.6)
    p.land(236, ("#3a4a70", "#7d92a8", "#e0d6c0"), "#c4d6e2", 110)
    p.stand(
        lambda pen: (
            pen.context.move_to(40, 262),
            pen.context.curve_to(180, 176, 460, 176, 600, 262),
            pen._tone(0.55),
            pen.context.fill(),
        ),
        MEADOW,
        "#cfe0b8",
        0.15,
    )
    p.floor(246, MEADOW, "#c8dc9c", strewn="tufts")
    for x, y, colours, light in (
        (150, 238, ("#5a1408", "#e8481c", "#ffc878"), "#ff8a3c"),
        (232, 214, ("#0e2c6c", "#2f86e0", "#b4ecff"), "#5ab4ff"),
        (320, 206, ("#6a4408", "#eab420", "#fffbc0"), "#ffe46a"),
        (408, 214, ("#0e4a20", "#38b048", "#ccf898"), "#7cf07a"),
        (490, 238, ("#2c1058", "#8a44d4", "#e4bcff"), "#b47aff"),
    ):
        p.glow(x, y - 30, 56, light, 0.7)
        p.stand(lambda pen: (crystals(pen, x, y, 66, 5), rock(pen, x, y + 5, 44, 12)), colours)
    p.stand(lambda pen: grass(pen, 264, 11, 260), MEADOW)
    p.stand(lambda pen: (tree(pen, 40, 280, 150), tree(pen, 610, 278, 130)), GREEN)


@place(45, strip=58)
def volcano(p):
    p.sky("#1c0e16", "#6a1f18", "#f0702a", bottom=236)
    p.glow(320, 96, 150, "#ff7a2e", 0.9)
    p.clouds(56, 56, "#e0603a", "#1c1016", 0.8, 200, 2.4)

    def cone(pen):
        left = [(60 + i * 20 + pen.between(-4, 4), 244 - (i / 10) ** 1.7 * 128) for i in range(11)]
        right = [(380 + i * 20 + pen.between(-4, 4), 244 - ((10 - i) / 10) ** 1.7 * 128) for i in range(11)]
        pen.fill(left + [(290, 124), (350, 124)] + right, pen.round(60, 580, 0.7, 0.2))

    p.stand(cone, ("#14090c", "#4c2422", "#a85238"), "#b04428", 0.22, grain=0.6, grain_size=34)
    p.shine(
        lambda pen: (
            pen.oval(320, 120, 78, 9, 1),
            pen.curve((300, 122), (286, 160), (316, 176), (272, 240), 7, 1),
            pen.curve((342, 122), (352, 150), (330, 180), (382, 242), 5, 0.9),
            pen.curve((316, 176), (330, 200), (320, 220), (330, 242), 4, 0.8),
        ),
        "#ff8a2c",
        8,
    )
    p.shine(
        lambda pen: [
            pen.curve((320, 116), (320 + dx * 0.3, 40), (320 + dx * 0.8, 50), (320 + dx, 100), 2.4, 0.9)
            for dx in (-90, -56, -22, 30, 66, 104)
        ],
        "#ffb44c",
        6,
        0.8,
    )
    p.floor(240, ("#140a0c", "#47282a", "#9a5844", "#ffbe8a"), "#a8442a", "earth", 0.8, 1.7, strewn="stones")
    p.shine(lambda pen: cracks(pen, 240), "#ff6a18", 5, 0.85)
    p.stand(
        lambda pen: (rock(pen, 50, 286, 130, 70), rock(pen, 594, 288, 130, 80), rock(pen, 140, 284, 50, 18)),
        ("#120a0e", "#4a2a2c", "#c06a48"),
    )
    p.sparks(110, "#ffb04a", 1.3, 10)


@place(81)
def waterfall_river(p):
    p.sky("#4a9cc8", "#b0e0e0", "#f6fbd8", bottom=220)
    p.clouds(40, 30, "#ffffff", "#a4cce0", 0.5)
    p.land(230, ("#274a44", "#5c8c68", "#d0dc9a"), "#b4dcd0", 170, valley=0.35)

    def cliff(pen):
        pen.fill([(170, 236), (180, 120), (230, 96), (400, 92), (462, 118), (476, 236)], pen.round(170, 476, 0.75, 0.2))

    p.stand(cliff, ("#1e3a34", "#5a7a62", "#cfd8a0"), "#bfe0d0", 0.15, grain=0.5, grain_size=24)
    p.stand(
        lambda pen: [
            pen.line([(x, 96), (x + pen.between(-3, 3), 234)], pen.between(1, 5), pen.between(0.4, 1)) for x in range(280, 366, 3)
        ],
        ("#5aa6c4", "#bfe8f2", "#ffffff"),
        relief=0.1,
        soft=0.6,
    )
    p.stand(lambda pen: [foliage(pen, x, 100 + pen.between(-8, 8), 60, 40, 60) for x in (190, 232, 262, 386, 420, 454)], GREEN)
    p.water(230, "#1f7a8c", 0.5, 1.2)
    p.mist(230, 10, "#ffffff", 0.9, 60)
    p.floor(270, ("#24401c", "#5f9a3c", "#b8d664", "#f2f4b0"), "#a8d49c", strewn="tufts")
    p.stand(
        lambda pen: (
            tree(pen, 50, 284, 190),
            tree(pen, 600, 284, 180),
            rock(pen, 140, 278, 60, 24),
            rock(pen, 500, 280, 70, 24),
            grass(pen, 276, 12, 300),
            reeds(pen, 440, 274, 46),
            reeds(pen, 196, 274, 40),
        ),
        GREEN,
    )


@place(24)
def valley_of_kings(p):
    p.sky("#3f6aa8", "#d8b490", "#ffdf9c", bottom=236)
    p.glow(90, 60, 220, "#ffeab0", 0.8)
    p.land(238, ("#6a3a24", "#c0804a", "#ffd49a"), "#eebf8a", 130, rough=0.9, valley=0.7)

    def pyramids(pen):
        for x, w, h in ((200, 190, 110), (430, 150, 84), (320, 90, 50)):
            pen.fill([(x - w / 2, 242), (x, 242 - h), (x + w * 0.12, 242)], 0.85)
            pen.fill([(x, 242 - h), (x + w / 2, 242), (x + w * 0.12, 242)], 0.25)
            for row in range(0, h, 6):
                pen.line([(x - w / 2 * (1 - row / h), 242 - row), (x + w / 2 * (1 - row / h), 242 - row)], 0.8, 0.42)

    p.stand(pyramids, ("#6a3f28", "#c48a50", "#ffe0a4"), "#f0c692", 0.3)
    p.floor(242, SAND, "#f0cc92", "slabs", 1.0, 0.8)

    def king(pen, x, y, h):
        pen.foot(x, y, h * 0.5)
        bricks(pen, x - h * 0.4, y - h * 0.2, h * 0.8, h * 0.2, 12, 0.45, 0.75)
        pen.figure(p.figure("throne-king"), x, y - h * 0.18, h * 0.9, 0.55)

    p.stand(lambda pen: (king(pen, 84, 276, 190), king(pen, 556, 276, 190)), ("#4a2a1a", "#b07c46", "#ffe2a8"), grain=0.25)
    p.stand(
        lambda pen: (obelisk(pen, 190, 258, 22, 110), obelisk(pen, 450, 258, 22, 110)),
        ("#5a3420", "#c08c50", "#ffe9b4"),
        "#eec48c",
        0.1,
    )


@place(33)
def overgrown_palace(p):
    p.sky("#5a94b4", "#c0dcc4", "#f8f4cc", bottom=236)
    p.clouds(60, 50, "#ffffff", "#a8c8cc", 0.5)
    p.land(236, GREEN, "#b8d8b8", 90, sharp=False, valley=0.3)
    p.stand(lambda pen: temple(pen, 320, 244, 290, 170, 8, True), ("#2f3a34", "#8a9480", "#ecebc8"), "#cfe0c0", 0.2)
    p.floor(240, ("#2a3a24", "#7a8c5c", "#c4cc94", "#fbf8d4"), "#c6d8ac", "slabs")
    p.stand(
        lambda pen: (
            column(pen, 70, 280, 190, 34),
            column(pen, 150, 266, 90, 26, True),
            column(pen, 570, 280, 130, 34, True),
            column(pen, 500, 264, 150, 24),
        ),
        ("#2a322e", "#8c947e", "#fbf8d8"),
    )
    p.stand(
        lambda pen: (
            vines(pen, 90, 9, 130, 50, 92),
            vines(pen, 112, 5, 100, 486, 514),
            foliage(pen, 20, 268, 90, 60, 80),
            foliage(pen, 622, 262, 80, 70, 80),
            grass(pen, 272, 13, 260),
        ),
        GREEN,
    )
    p.shafts(110, -40, "#fff8cc", 0.45)


@place(48)
def sword_graveyard(p):
    p.sky("#2a0f1c", "#8c2426", "#ff9a54", bottom=236)
    p.disc(430, 150, 52, "#ffd9a0", 3, 0.8)
    p.clouds(80, 60, "#f07a48", "#3a1420", 0.7, 220, 3.4)
    p.land(238, ("#1c0c14", "#5a2226", "#d8603c"), "#d0583a", 140, valley=0.75)
    p.floor(238, ("#1a0c12", "#5a2c2a", "#b0643c", "#ffc88a"), "#c8543a", strewn="stones")
    for far, y, size, count in ((0.5, 246, 34, 16), (0.25, 256, 56, 9), (0, 278, 104, 6)):
        p.stand(
            lambda pen: [
                sword(pen, x, y + pen.between(-4, 4), size * pen.between(0.8, 1.15), pen.between(-0.3, 0.3))
                for x in (640 * (i + pen.between(0.2, 0.8)) / count for i in range(count))
                if far or not 190 < x < 450
            ],
            ("#170c14", "#6a4a50", "#ffe0c0"),
            "#c8543a",
            far,
        )
    p.fire([(110, 284, 54), (136, 286, 34), (548, 284, 58), (520, 287, 30)])
    p.sparks(70, "#ffb060", 1.3)


@place(80)
def swamp(p):
    p.sky("#1c2a2a", "#4a6454", "#a8b488", bottom=240)
    p.glow(180, 90, 130, "#d8e4a8", 0.5)
    for far, y, tall in ((0.6, 240, 130), (0.3, 248, 190)):
        p.stand(
            lambda pen: [
                bare_tree(pen, x + pen.between(-16, 16), y, tall, tall * 0.07, 4, 0.2, 0.7, 0.5)
                for x in (40, 140, 240, 400, 500, 600)
            ],
            ("#0f1a18", "#33483a", "#8a9a6a"),
            "#7e9074",
            far,
        )
        p.mist(y - 14, 18, "#b0bc90", 0.5)
    p.water(244, "#26382a", 0.45, 0.5)
    p.floor(272, ("#101a12", "#38482a", "#7c8648", "#ccd080"), "#5c6e4c", strewn="stones")
    p.stand(
        lambda pen: (bare_tree(pen, 60, 290, 262, 24, 5, 0.18, 0.7, 0.5), bare_tree(pen, 594, 290, 240, 22, 5, 0.18, 0.7, 0.5)),
        ("#0a1210", "#2f3f2e", "#94a46a"),
    )
    p.stand(
        lambda pen: (
            reeds(pen, 180, 280, 70, 14),
            reeds(pen, 470, 280, 62, 12),
            grass(pen, 278, 15, 280),
            [pen.oval(x, 258 + x % 9, 26, 6, 0.6) for x in (230, 262, 340, 396, 420)],
        ),
        ("#0f1c12", "#40582c", "#b8c860"),
    )
    p.shine(
        lambda pen: [
            (pen.oval(x, y, 5, 4, 1), pen.oval(x + 11, y, 5, 4, 1)) for x, y in ((120, 214), (520, 206), (262, 226), (402, 220))
        ],
        "#f0f060",
        3,
    )
    p.sparks(34, "#d4ff90", 1.8, 190, 280)


@place(7)
def alchemist_hall(p):
    p.sky("#1c1210", "#3a241a", "#5a3a24")
    p.stand(
        lambda pen: (bricks(pen, 0, -10, 640, 250, 14, 0.28, 0.5), pen.arch(320, 236, 190, 190, 0.08)),
        ("#170e0e", "#5a3c2c", "#b8865a"),
    )
    p.shine(lambda pen: pen.arch(320, 234, 130, 120, 0), "#c8481c", 20, 0.9)
    p.fire([(320, 236, 104), (284, 236, 66), (356, 236, 72)])
    p.stand(lambda pen: [pen.line([(x, 236), (x, 128)], 5, 0.2) for x in (274, 305, 336, 367)], ("#120c0c", "#3a2a24", "#8a6a50"))

    def shelves(pen):
        for left in (24, 470):
            for y in (70, 118, 166, 214):
                pen.box(left, y, 148, 7, 0.8)
                x = left + 6
                while x < left + 136:
                    w, h = pen.between(6, 15), pen.between(18, 36)
                    if pen.between(0, 1) < 0.6:
                        pen.box(x, y - h, w, h, pen.round(x, x + w, pen.between(0.4, 0.9), 0.1))
                    else:
                        pen.oval(x + w / 2, y - 8, w + 5, 16, pen.round(x, x + w + 5, 1, 0.3))
                        pen.box(x + w / 2 - 2, y - 24, 4, 12, 0.75)
                    x += w + 4
            for x in (left - 4, left + 146):
                pen.box(x, 20, 8, 232, pen.round(x, x + 8, 0.7, 0.1))

    p.stand(shelves, ("#1a0f0c", "#74482a", "#e0a860"))
    p.floor(234, ("#1a1010", "#5e4030", "#b08458", "#ffdc9a"), "#7a4a2c", "tiles")

    def treasure(pen):
        for x, y, s in ((70, 286, 70), (580, 286, 76)):
            for _ in range(260):
                a, r = pen.between(0, 3.14), math.sqrt(pen.between(0, 1))
                pen.oval(
                    x + math.cos(a) * r * s, y - math.sin(a) * r * s * 0.55, 9, 5, pen.between(0.3, 1), pen.between(-0.6, 0.6)
                )

    p.stand(treasure, GOLD)
    p.shine(
        lambda pen: (pen.oval(150, 204, 13, 16, 1), pen.oval(500, 156, 13, 15, 1), pen.oval(90, 108, 12, 14, 1)), "#5affc0", 6
    )
    p.sparks(50, "#ffce7a", 1.2)


@place(16, strip=64)
def riddle_temple(p):
    p.sky("#2a4a7c", "#9cb0a8", "#ffe6a8", bottom=230)
    p.land(232, ("#5a4224", "#a8843e", "#f4d47e"), "#e6c88a", 90, sharp=False)

    def pylons(pen):
        for side in (-1, 1):
            x = 320 + side * 96
            pen.foot(x, 248, 80)
            pen.fill([(x - 76, 248), (x - 60, 74), (x + 60, 74), (x + 76, 248)], pen.round(x - 76, x + 76, 0.85, 0.3))
            pen.box(x - 68, 62, 136, 13, pen.round(x - 68, x + 68, 1, 0.4))
            for row in range(6):
                for sign in range(7):
                    left, top = x - 48 + sign * 14, 92 + row * 25
                    if pen.between(0, 1) < 0.5:
                        pen.oval(left + 4, top + 7, 7, 9, 0.25)
                    else:
                        pen.line(
                            [(left, top), (left + 7, top + pen.between(3, 9)), (left + pen.between(0, 7), top + 13)], 2, 0.25
                        )
                pen.line([(x - 66, 110 + row * 25), (x + 66, 110 + row * 25)], 1.4, 0.4)
        pen.box(268, 118, 104, 130, 0.6)
        pen.box(258, 108, 124, 13, 0.9)
        pen.oval(320, 100, 46, 20, 0.95)
        pen.box(290, 140, 60, 108, 0.05)

    p.stand(pylons, ("#4a3012", "#b88c3a", "#ffe48c", "#fffbe0"), "#f0d69a", 0.08)
    p.shine(lambda pen: pen.box(298, 150, 44, 98, 0.6), "#6ae8d8", 10, 0.9)
    p.floor(246, ("#4a3014", "#b08a44", "#f0d284", "#fff8d4"), "#e8cc8c", "tiles")

    def sphinx(pen, x, y, size, flip):
        pen.foot(x, y, size * 0.55)
        bricks(pen, x - size * 0.5, y - size * 0.2, size, size * 0.2, 11, 0.5, 0.8)
        pen.figure(p.figure("greek-sphinx"), x, y - size * 0.19, size * 0.95, 0.55, flip)

    p.stand(lambda pen: (sphinx(pen, 90, 284, 140, False), sphinx(pen, 550, 284, 140, True)), ("#4a2f14", "#b4883a", "#ffe9a0"))
    p.sparks(30, "#fff0b0", 1.4)


@place(12)
def bone_cliff(p):
    p.sky("#5a6a8a", "#b8b4b8", "#f4dcc4", bottom=240)
    p.clouds(70, 60, "#f6ece4", "#7c8498", 0.7, 200)
    p.land(240, ("#4a4450", "#8c8088", "#e6d2c0"), "#cfc4c4", 150, valley=0.8)
    p.mist(228, 24, "#f2ece8", 0.85)
    p.stand(lambda pen: ribs(pen, 320, 250, 430, 190, 9), BONE, "#d8ccc8", 0.2)
    p.floor(246, ("#3c3438", "#85777a", "#cfc0b4", "#fff6e6"), "#d6cac8", "earth", 1.0, 1.5, strewn="stones")
    p.stand(
        lambda pen: (
            pen.fill([(0, 60), (40, 70), (66, 130), (58, 190), (110, 268), (0, 292)], pen.round(0, 110, 0.8, 0.2)),
            pen.fill([(640, 90), (596, 104), (580, 170), (560, 216), (524, 270), (640, 290)], pen.round(524, 640, 0.7, 0.2)),
        ),
        ("#2e2a32", "#7c7078", "#dccbbc"),
        grain=0.5,
        grain_size=30,
    )
    p.stand(
        lambda pen: (
            pen.figure(p.figure("desert-skull"), 70, 292, 70, 0.6),
            pen.figure(p.figure("animal-skull"), 520, 284, 44, 0.6),
            [pen.line([(x, 284), (x + 26, 278)], 5, 0.85) for x in (130, 150, 560, 590)],
        ),
        BONE,
    )


@place(13)
def dragon_grave(p):
    p.sky("#101824", "#2c4454", "#7aa4a0", bottom=240)
    p.glow(320, 150, 190, "#b8e4d4", 0.7)
    p.stand(
        lambda pen: (pen.foot(320, 246, 150), pen.figure(p.figure("t-rex-skull"), 320, 282, 230, 0.6)),
        ("#2c3438", "#88948c", "#f2f0d8"),
        "#7ca49c",
        0.12,
    )
    p.floor(244, ("#10181c", "#3c5050", "#849a8a", "#e4f0d4"), "#5c8480", "earth", 1.0, 1.5, strewn="stones")
    p.stand(lambda pen: cave(pen, 40, 130), ("#070c12", "#22323c", "#6a8c88"), grain=0.35, grain_size=30)
    p.stand(
        lambda pen: [
            spike(pen, x, 294, h, h * 0.4, 0.45) for x, h in ((24, 110), (70, 60), (110, 36), (536, 40), (576, 76), (622, 120))
        ],
        ("#0a1016", "#304448", "#9cb8a8"),
    )
    p.shafts(230, -30, "#d0f4e4", 0.5, 0.45, 0.25)
    p.sparks(44, "#b0ffe0", 1.4)


@place(22)
def hunters_camp(p):
    p.sky("#1c2448", "#6a4a74", "#f0986a", bottom=238)
    p.stars(80, 110)
    p.land(238, ("#1a1c34", "#4c3c58", "#c07a68"), "#a8626c", 90)
    p.stand(
        lambda pen: scatter(pen, pine, [(x, 246, pen.between(70, 120)) for x in range(0, 660, 30)]),
        ("#12142a", "#352c48", "#8c5a60"),
        "#7a4c64",
        0.3,
    )
    p.floor(242, ("#161426", "#4c3a38", "#a07450", "#ffd090"), "#7c5058", strewn="stones")
    p.stand(
        lambda pen: (
            tent(pen, 110, 272, 150, 100),
            tent(pen, 540, 270, 140, 92),
            tent(pen, 424, 252, 70, 46),
            tent(pen, 226, 252, 66, 42),
        ),
        ("#2a1418", "#94482c", "#ffc47a"),
    )
    p.stand(lambda pen: (flag(pen, 186, 270, 130, 46), flag(pen, 462, 268, 120, 44)), ("#1c3a1c", "#3f8c3c", "#c0ec7a"))
    p.stand(lambda pen: (pen.line([(294, 276), (346, 266)], 8, 0.5), pen.line([(294, 266), (346, 276)], 8, 0.4)), WOOD)
    p.fire([(304, 271, 34), (337, 271, 38), (320, 272, 60)])
    p.glow(320, 270, 190, "#ff8a3a", 0.5, 0.45)
    p.sparks(60, "#ffc47a", 1.2, 90, 260)


@place(52)
def battlefield(p):
    p.sky("#3c3a44", "#8c7468", "#e8b078", bottom=238)
    p.clouds(70, 70, "#c8a890", "#3a3440", 0.85, 230, 2.4)
    p.land(238, ("#2c2424", "#6a5444", "#c89a68"), "#b08c70", 50, sharp=False)
    p.stand(
        lambda pen: [
            pen.fill([(x, 246), (x + 5, 206 - x % 7), (x + 10, 246)], pen.round(x, x + 10, 0.8, 0.2))
            for x in range(20, 630, 13)
            if not 250 < x < 380
        ],
        WOOD,
        "#a88468",
        0.25,
    )
    p.floor(240, ("#241a18", "#66503c", "#a88a5c", "#eed2a0"), "#a88468", "earth", 0.8, 1.7, strewn="stones")

    def catapult(pen):
        pen.line([(492, 270), (600, 274)], 9, 0.5)
        pen.line([(512, 270), (540, 214), (572, 272)], 7, 0.6)
        pen.line([(500, 250), (600, 158)], 7, 0.75)
        pen.oval(604, 154, 24, 16, 0.4, -0.6)
        for x in (510, 584):
            pen.oval(x, 272, 34, 34, 0.25)
            pen.oval(x, 272, 24, 24, 0.7)
            pen.oval(x, 272, 8, 8, 0.2)

    p.stand(catapult, WOOD)
    p.stand(lambda pen: (flag(pen, 96, 276, 150, 62), flag(pen, 190, 256, 66, 30)), ("#3c0f16", "#a8302c", "#f0906a"))
    p.stand(
        lambda pen: [
            sword(pen, x, y, s, l)
            for x, y, s, l in ((50, 284, 60, 0.3), (150, 278, 54, -0.25), (460, 272, 44, 0.4), (226, 262, 30, -0.3))
        ],
        GREY,
    )
    p.fire([(40, 247, 44), (62, 247, 28), (420, 247, 38), (244, 247, 28)])
    p.mist(236, 26, "#c8a488", 0.5)
    p.sparks(60, "#ffb070", 1.1)


@place(77)
def fortress_wall(p):
    p.sky("#3a5a8c", "#9cb4c4", "#f4deb8", bottom=200)
    p.clouds(50, 46, "#fff8ea", "#7c90ac", 0.65)
    p.stand(
        lambda pen: (tower(pen, 250, 230, 46, 190, 44), tower(pen, 392, 230, 46, 190, 44), tower(pen, 320, 230, 60, 160, 60)),
        ("#2c3040", "#7c8090", "#ded8cc"),
        "#b4c0cc",
        0.35,
    )

    def wall(pen):
        bricks(pen, 0, 120, 640, 128, 12, 0.42, 0.66)
        battlements(pen, 0, 120, 640, 13, 0.75)
        pen.box(0, 132, 640, 5, 0.85)
        pen.arch(320, 248, 92, 100, 0.72)
        pen.arch(320, 248, 72, 88, 0.05)
        for x in range(292, 352, 11):
            pen.line([(x, 248), (x, 166)], 3, 0.5)
        for y in range(176, 248, 14):
            pen.line([(286, y), (354, y)], 3, 0.45)
        for x in (100, 540):
            tower(pen, x, 256, 84, 190)

    p.stand(wall, ("#23242e", "#77757c", "#d6cfc0", "#fff8e8"))
    p.stand(lambda pen: [banner(pen, x, 146, 76, 30) for x in (200, 440)], ("#12244c", "#2f5cb4", "#a8d0ff"))
    p.floor(246, ("#3a3428", "#847860", "#c8b890", "#fff2d0"), "#bcb8a8", "slabs")
    p.stand(
        lambda pen: (rock(pen, 40, 284, 60, 26), [pen.line([(x, 288), (x + 30, 250)], 6, 0.6) for x in (560, 580, 600)]), WOOD
    )


@place(11)
def throne_room(p):
    p.sky("#1c1420", "#3c2836", "#5c3a40")
    p.stand(lambda pen: hall(pen, 6, wall=0.32), ("#1a1220", "#6a4a50", "#d8a87c", "#ffeab8"))
    p.floor(226, ("#1c1420", "#6c4c4c", "#c0946a", "#ffe4b0"), "#5c4044", "tiles")
    p.stand(
        lambda pen: pen.fill([(292, 238), (348, 238), (470, 400), (170, 400)], pen.down(238, 400, 0.45, 0.75)),
        ("#3a0a16", "#a81c2c", "#f0583c"),
        relief=0.2,
    )
    p.shine(lambda pen: [pen.arch(x, 176, 15, 62, 0.5) for x in (296, 320, 344)], "#8fc4ff", 8, 0.9)

    def throne(pen):
        steps(pen, 320, 250, 130, 20, 4)
        pen.box(300, 172, 40, 60, pen.round(300, 340, 0.9, 0.3))
        pen.fill([(297, 176), (302, 146), (312, 162), (320, 136), (328, 162), (338, 146), (343, 176)], 0.95)
        pen.box(306, 180, 28, 34, 0.12)
        pen.box(292, 208, 56, 10, 0.8)
        pen.box(292, 216, 8, 18, 0.7)
        pen.box(340, 216, 8, 18, 0.35)

    p.stand(throne, GOLD)
    p.stand(lambda pen: [banner(pen, x, 60, 120, 44) for x in (150, 490)], ("#3a0a16", "#b0202c", "#ff9a60"))
    p.stand(lambda pen: (brazier(pen, 100, 290, 70), brazier(pen, 540, 290, 70)), GOLD)
    p.fire([(100, 223, 48), (540, 223, 48)])


@place(29)
def prison_of_the_deity(p):
    p.sky("#08101c", "#12283c", "#1e4a5c")
    p.stand(
        lambda pen: (bricks(pen, 0, -10, 640, 250, 17, 0.2, 0.42), pen.arch(320, 240, 250, 230, 0.05)),
        ("#070d16", "#24404e", "#6c98a0"),
    )
    p.glow(320, 130, 170, "#5ae0ff", 0.75)
    p.floor(236, ("#070d16", "#24424e", "#6c9ca0", "#d0fff4"), "#1e4c5c", "tiles")
    p.stand(lambda pen: crystal(pen, 320, 232, 180, 84), ("#0c4a6c", "#3cb4dc", "#d8ffff"))
    p.stand(lambda pen: guardian(pen, 320, 226, 130), ("#0a2c4c", "#2c7ca4", "#8adcf0"), "#5cc8ec", 0.35)

    def chains(pen):
        for start, end in (((40, -5), (290, 110)), ((600, -5), (350, 110)), ((0, 170), (288, 176)), ((640, 170), (352, 176))):
            links = int(math.dist(start, end) / 11)
            angle = math.atan2(end[1] - start[1], end[0] - start[0])
            for link in range(links):
                part = link / links
                sag = math.sin(part * math.pi) * 16
                x, y = start[0] + (end[0] - start[0]) * part, start[1] + (end[1] - start[1]) * part + sag
                pen.oval(x, y, 15, 8 if link % 2 else 4, 0.75, angle)
                if link % 2:
                    pen.oval(x, y, 8, 3, 0.02, angle)

    p.stand(chains, ("#0a0f16", "#5c6c74", "#e4f0f0"))
    p.shine(lambda pen: circle_of_runes(pen, 320, 276, 330, 0.2), "#5ae8ff", 5)
    p.stand(lambda pen: (column(pen, 60, 288, 320, 46), column(pen, 580, 288, 320, 46)), ("#070d16", "#2c4a56", "#8cbcc0"))
    p.sparks(40, "#a8ffff", 1.4)


@place(30)
def cathedral(p):
    p.sky("#14162c", "#2c3052", "#4c4c74")
    p.stand(lambda pen: hall(pen, 6, wall=0.3), ("#14142a", "#54547c", "#b8b0d0", "#fff0e0"))

    for ring, count, colour in ((31, 18, "#5c9cff"), (20, 12, "#ff6c8c"), (9, 6, "#ffd45c")):
        p.shine(
            lambda pen: [
                pen.oval(320 + math.cos(i * 6.283 / count) * ring, 136 + math.sin(i * 6.283 / count) * ring, 9, 9, 0.3)
                for i in range(count)
            ],
            colour,
            5,
            0.9,
        )
    for x, colour in ((290, "#ff6c8c"), (310, "#ffd45c"), (330, "#7cf0a4"), (350, "#5c9cff")):
        p.shine(lambda pen: pen.arch(x, 222, 13, 42, 0.3), colour, 5, 0.9)
    p.floor(226, ("#14142a", "#50506c", "#a8a0bc", "#fff0e8"), "#3c3c60", "tiles")
    for x, colour in ((210, "#ff7a9c"), (320, "#ffd87a"), (430, "#7ac8ff")):
        p.glow(x, 292, 90, colour, 0.4, 0.25)

    def pews(pen):
        for row in range(4):
            y, s = 246 + row * 14, 1 + row * 0.35
            for side in (-1, 1):
                x = 320 + side * (70 + row * 26)
                pen.box(min(x, x + side * 90 * s), y - 13 * s, 90 * s, 13 * s, 0.6 - 0.2 * (side > 0))
                pen.box(min(x, x + side * 90 * s), y - 14 * s, 90 * s, 3, 0.95)

    p.stand(pews, WOOD)
    p.shafts(200, -20, "#ffe0f0", 0.6, 0.5, 0.35)
    p.sparks(36, "#fff0d0", 1.3)
