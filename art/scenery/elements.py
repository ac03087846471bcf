"""Scenes of the land of the five elements."""
import math

from props import (
    bamboo,
    battlements,
    branches,
    bricks,
    column,
    cracks,
    crystal,
    crystals,
    foliage,
    grass,
    guardian,
    hall,
    house,
    island,
    mushroom,
    pagoda,
    rock,
    sword,
    temple,
    tower,
    tree,
)
from scenery import GREEN, MEADOW, SNOW, WOOD, place


@place(1, strip=52)
def world_tree(p):
    p.sky("#4a9cdc", "#b4e4f0", "#fff8d0", bottom=238)
    p.glow(130, 50, 220, "#fffbd8", 0.8)
    p.clouds(60, 46, "#ffffff", "#a4cce8", 0.5)
    p.land(238, GREEN, "#b4e0c8", 60, sharp=False)

    def great_tree(pen):
        for side in (-1, 1):
            for root in range(3):
                pen.curve(
                    (320 + side * 20, 210),
                    (320 + side * (34 + root * 16), 236),
                    (320 + side * (50 + root * 28), 240),
                    (320 + side * (80 + root * 34), 250),
                    15 - root * 3,
                    0.2,
                )
        pen.fill([(270, 252), (292, 190), (286, 110), (354, 110), (348, 190), (372, 252)], pen.round(274, 366, 0.4, 0.06))
        for end, width in (((200, 90), 18), ((440, 90), 18), ((250, 50), 14), ((400, 46), 14)):
            pen.curve((320, 150), (310, 110), end, end, width, 0.16)
        for x, y, w, h in ((320, 40, 330, 110), (190, 84, 190, 80), (452, 84, 190, 80), (320, 84, 240, 60)):
            foliage(pen, x, y, w, h, 240, 0.15, 1)

    p.stand(great_tree, ("#2a2a1c", "#3c7c34", "#98cc4c", "#f8f89c"), "#c0e4c4", 0.12)
    p.floor(240, MEADOW, "#c4e4a8", strewn="tufts")
    p.shine(lambda pen: pen.arch(320, 248, 24, 44, 1), "#ffe890", 8, 0.9)
    p.stand(
        lambda pen: (
            rock(pen, 80, 280, 80, 34),
            rock(pen, 560, 280, 84, 36),
            mushroom(pen, 140, 282, 26),
            mushroom(pen, 500, 282, 22),
            grass(pen, 274, 12, 320),
        ),
        MEADOW,
    )
    p.shafts(120, -30, "#fffbd0", 0.5)
    p.sparks(60, "#fffbc0", 1.7)


@place(84)
def aura_hall(p):
    p.sky("#1c3c6c", "#5c9cd0", "#e4f8ff", bottom=240)
    p.glow(320, 150, 230, "#ffffff", 0.8)
    p.stand(
        lambda pen: hall(pen, 6, wall=0.5, draw=lambda pen, x, y, h, w: crystal(pen, x, y, h, w * 1.2)),
        ("#1c4484", "#74b0e4", "#e4f8ff", "#ffffff"),
        "#c8ecff",
        0.15,
    )
    p.floor(226, ("#20467c", "#74a8d4", "#d4f0ff", "#ffffff"), "#d0ecff", "tiles")
    p.shine(
        lambda pen: (
            pen.oval(320, 150, 62, 62, 1),
            [
                pen.line(
                    [(320 + math.cos(a) * 42, 150 + math.sin(a) * 42), (320 + math.cos(a) * 74, 150 + math.sin(a) * 74)], 5, 0.9
                )
                for a in (i * 0.7854 for i in range(8))
            ],
        ),
        "#ffe99a",
        12,
    )

    def dome(pen):
        for ring in range(7):
            pen.context.save()
            pen.context.translate(320, 262)
            pen.context.scale(1, 0.78)
            pen.context.new_sub_path()
            pen.context.arc(0, 0, 90 + ring * 30, math.pi, 0)
            pen.context.restore()
            pen.context.set_line_width(1.4)
            pen._tone(0.8)
            pen.context.stroke()

    p.shine(dome, "#a8e8ff", 3, 0.45)
    p.stand(lambda pen: (guardian(pen, 84, 288, 170), guardian(pen, 556, 288, 170)), ("#2c5494", "#8cbce4", "#ffffff"))
    p.sparks(60, "#ffffff", 1.6)


@place(6, strip=66)
def ice_citadel(p):
    p.sky("#1c3468", "#5c90c4", "#d8ecf8", bottom=238)
    p.clouds(60, 56, "#eaf6ff", "#4c78b0", 0.6)
    p.land(238, ("#3c5c94", "#94b8dc", "#f8ffff"), "#bcd8f0", 180, valley=0.6, snow=("#ffffff", 0.25))

    def citadel(pen):
        for x, w, h in (
            (220, 24, 90),
            (420, 24, 90),
            (256, 30, 130),
            (384, 30, 130),
            (290, 34, 170),
            (350, 34, 166),
            (320, 44, 200),
        ):
            tower(pen, x, 246, w, h * 0.72, h * 0.36)
        bricks(pen, 206, 206, 228, 42, 9, 0.5, 0.75)
        battlements(pen, 206, 206, 228, 9, 0.95)
        pen.arch(320, 248, 36, 42, 0.05)

    p.stand(citadel, ("#24407c", "#78a4d4", "#e4f6ff", "#ffffff"), "#b8d8f4", 0.15)
    p.shine(
        lambda pen: [
            pen.arch(x, y, 6, 12, 1) for x, y in ((292, 160), (352, 160), (258, 178), (386, 178), (322, 150), (322, 190))
        ],
        "#ffe8a0",
        4,
    )
    p.floor(244, SNOW, "#cfe6f8")
    p.stand(
        lambda pen: (
            crystals(pen, 60, 288, 130, 6),
            crystals(pen, 590, 288, 140, 6),
            crystals(pen, 150, 276, 44, 4),
            crystals(pen, 500, 274, 40, 4),
        ),
        ("#1c5494", "#6cc0ec", "#f0ffff"),
    )
    p.sparks(140, "#ffffff", 1.5, 0, 310)


@place(78)
def bamboo_village(p):
    p.sky("#141c3c", "#34486c", "#a49c8c", bottom=240)
    p.stars(90, 120)
    p.moon(450, 76, 30)
    p.stand(
        lambda pen: [bamboo(pen, x + pen.between(-6, 6), 244, 270, 5) for x in range(0, 650, 26)],
        ("#14283c", "#34585c", "#7c9c8c"),
        "#50687c",
        0.68,
    )
    p.stand(
        lambda pen: (house(pen, 210, 246, 110, 92), house(pen, 430, 246, 120, 96), pagoda(pen, 320, 246, 84, 150, 3)),
        ("#140f1c", "#543c3c", "#c4947c"),
        "#54647c",
        0.15,
    )
    p.shine(
        lambda pen: [
            pen.box(x, y, 9, 13, 0.8)
            for x, y in ((184, 214), (204, 214), (228, 214), (402, 212), (426, 212), (448, 212), (314, 224))
        ],
        "#ffc46a",
        5,
        0.9,
    )
    p.floor(242, ("#10182c", "#38484c", "#7c8c6c", "#e0d8a0"), "#506478", "slabs")
    p.stand(
        lambda pen: [bamboo(pen, x, 290, 330, w) for x, w in ((16, 13), (46, 10), (80, 12), (560, 11), (592, 13), (626, 12))],
        GREEN,
    )

    def lanterns(pen):
        for x, y in ((130, 130), (190, 142), (250, 148), (390, 148), (450, 142), (510, 130)):
            pen.oval(x, y, 19, 23, 0.7)

    p.stand(lambda pen: (pen.curve((70, 96), (200, 140), (440, 140), (570, 96), 1.5, 0.2)), WOOD)
    p.shine(lanterns, "#ff6a3c", 8)
    p.fire(
        [(x, y, 22) for x, y in ((150, 238), (490, 232), (112, 208), (534, 198))],
        ("#2c5cdc", "#5ca8ff", "#bce4ff", "#ffffff"),
        "#6cb4ff",
    )


@place(27)
def sky_islands(p):
    p.sky("#2f78d0", "#8cccf4", "#ffeed4", bottom=260)
    p.glow(110, 50, 200, "#fffbe0", 0.8)
    p.clouds(200, 70, "#ffffff", "#94bce8", 0.7, 180, 2.2)

    def isle(pen, x, y, w):
        island(pen, x, y, w, w * 0.55)
        for _ in range(int(w / 12)):
            foliage(pen, x + pen.between(-0.42, 0.42) * w, y - w * 0.03, w * 0.2, w * 0.12, 26, 0.4, 1)

    isles = ("#4c3a4c", "#8c7c5c", "#94bc4c", "#f0f48c")
    p.stand(
        lambda pen: [isle(pen, x, y, w) for x, y, w in ((110, 90, 90), (540, 70, 110), (240, 140, 60), (410, 130, 70))],
        isles,
        "#b8dcf4",
        0.45,
    )
    p.stand(
        lambda pen: (isle(pen, 90, 186, 170), isle(pen, 556, 176, 160), tower(pen, 70, 184, 22, 56, 26), tree(pen, 570, 176, 56)),
        isles,
        "#b8dcf4",
        0.12,
    )
    p.stand(
        lambda pen: [
            pen.line([(x, y), (x + pen.between(-2, 2), y + h)], 2.6, pen.between(0.5, 1))
            for x0, y, h in ((132, 190, 90), (520, 180, 90))
            for x in range(x0, x0 + 14, 2)
        ],
        ("#74b8e4", "#d0f0ff", "#ffffff"),
        soft=0.8,
        relief=0,
    )
    p.clouds(250, 22, "#ffffff", "#a8ccf0", 0.95, 110, 2)
    p.floor(256, MEADOW, "#c8e4c0", rough=1.2, strewn="tufts")
    p.stand(
        lambda pen: (
            grass(pen, 262, 11, 380),
            rock(pen, 130, 282, 54, 22),
            rock(pen, 520, 284, 66, 26),
            column(pen, 40, 288, 90, 22, True),
            column(pen, 604, 288, 130, 24),
        ),
        ("#2c4a2c", "#7c9c4c", "#e0e49c", "#fffce0"),
    )


@place(85)
def coral_palace(p):
    p.sky("#2cb4c8", "#0f6c9c", "#0a3c74", bottom=260)
    p.glow(180, -20, 260, "#e0fff4", 0.8)
    p.stand(
        lambda pen: (
            temple(pen, 320, 246, 230, 150, 6),
            [tower(pen, x, 246, 26, h, 40) for x, h in ((186, 90), (454, 90), (220, 120), (420, 120))],
        ),
        ("#0c3c6c", "#2c84ac", "#a8f0e4"),
        "#1c7cac",
        0.45,
    )
    p.shine(lambda pen: pen.arch(320, 225, 24, 50, 1), "#fff0a0", 8, 0.9)
    p.floor(244, ("#0c3458", "#3c8c9c", "#a4d8b8", "#f8ffd8"), "#1c7ca4", "ripples", 0.8)

    def coral(pen, x, y, h, spread=0.7):
        rock(pen, x, y + 6, h * 0.5, h * 0.12)
        for lean in (-0.35, 0, 0.35):
            for end in branches(pen, x + lean * 20, y, h * 0.34, -1.57 + lean, h * 0.11, 3, 0.35, spread, 0.3):
                pen.oval(end[0], end[1], h * 0.08, h * 0.08, 0.95)

    def weed(pen, x, y, h):
        sway = pen.between(-14, 14)
        pen.curve((x, y), (x + sway, y - h * 0.33), (x - sway, y - h * 0.66), (x + sway, y - h), 5, pen.between(0.3, 0.7))

    p.stand(
        lambda pen: [weed(pen, pen.between(0, 640), pen.between(252, 290), pen.between(40, 120)) for _ in range(36)],
        ("#0c4448", "#1c8c6c", "#a8ec7c"),
        "#1c7ca4",
        0.2,
    )
    p.stand(lambda pen: (coral(pen, 66, 288, 150), coral(pen, 540, 284, 90)), ("#7c1c4c", "#f0546c", "#ffc4a4"))
    p.stand(lambda pen: (coral(pen, 600, 290, 160, 0.5), coral(pen, 146, 282, 70)), ("#7c3c0c", "#f09c2c", "#fff0a4"))

    def fish(pen):
        for _ in range(26):
            x, y, s = pen.between(60, 580), pen.between(60, 200), pen.between(6, 13)
            pen.oval(x, y, s * 1.6, s * 0.8, 0.6)
            pen.fill([(x + s * 0.6, y), (x + s * 1.3, y - s * 0.45), (x + s * 1.3, y + s * 0.45)], 0.5)

    p.stand(fish, ("#a84c1c", "#ffb43c", "#fff8c0"), "#2c9cbc", 0.2)
    p.shafts(200, -40, "#d0fff4", 0.6, 0.7, 0.15)
    p.sparks(50, "#e0ffff", 2.4, 30)


@place(56, strip=66)
def twin_forge(p):
    p.sky("#14080c", "#3c1414", "#7c2c18")
    p.stand(lambda pen: hall(pen, 5, wall=0.24), ("#120a0e", "#4c2a28", "#b86c44"))
    p.shine(lambda pen: pen.arch(320, 226, 56, 96, 0), "#d8541c", 18)
    p.fire([(306, 228, 50), (336, 228, 54), (320, 229, 84)])
    p.floor(226, ("#120a0e", "#4c2e2c", "#a0684c", "#ffc890"), "#7c2c18", "tiles", 0.9)
    p.shine(
        lambda pen: [
            pen.fill([(320 + s * 64, 228), (320 + s * 80, 228), (320 + s * 242, 400), (320 + s * 174, 400)], 0) for s in (-1, 1)
        ],
        "#e8480c",
        8,
    )
    p.stand(
        lambda pen: [
            pen.fill([(320 + s * 68, 228), (320 + s * 76, 228), (320 + s * 226, 400), (320 + s * 190, 400)], 0.5) for s in (-1, 1)
        ],
        ("#f0641c", "#ffb43c", "#ffe88c"),
        relief=0,
        grain=0.9,
        grain_size=12,
    )

    def blades(pen):
        sword(pen, 236, 254, 170, 0.32)
        sword(pen, 404, 254, 170, -0.32)

    p.shine(blades, "#ff9a4c", 8, 0.5)
    p.stand(blades, ("#6c2414", "#e88c4c", "#fff4d0"))

    def anvil(pen, x, y, s):
        pen.box(x - s * 0.3, y - s * 0.3, s * 0.6, s * 0.3, 0.3)
        pen.fill(
            [(x - s * 0.2, y - s * 0.3), (x + s * 0.2, y - s * 0.3), (x + s * 0.14, y - s * 0.5), (x - s * 0.14, y - s * 0.5)],
            0.45,
        )
        pen.fill(
            [
                (x - s * 0.75, y - s * 0.68),
                (x - s * 0.35, y - s * 0.75),
                (x + s * 0.45, y - s * 0.75),
                (x + s * 0.45, y - s * 0.5),
                (x - s * 0.3, y - s * 0.5),
            ],
            pen.down(y - s * 0.75, y - s * 0.5, 0.95, 0.3),
        )

    p.stand(lambda pen: (anvil(pen, 96, 288, 74), anvil(pen, 550, 288, 74)), ("#120e14", "#54484c", "#e0b08c"))
    p.sparks(130, "#ffc46c", 1.3)


@place(86, strip=50)
def giant_arrow(p):
    p.sky("#2c3c74", "#a87c94", "#ffcf94", bottom=238)
    p.clouds(76, 60, "#ffe0bc", "#5c5484", 0.65, 220, 3.4)
    p.land(238, ("#2c3450", "#74707c", "#f0c494"), "#dcac98", 120, valley=0.8)
    p.floor(238, ("#2c3428", "#7c7c44", "#cfb864", "#fff0a8"), "#dcb08c", strewn="tufts")

    def arrow(pen):
        pen.context.save()
        pen.context.translate(350, 252)
        pen.context.rotate(0.42)
        pen.box(-8, -250, 16, 250, pen.round(-8, 8, 0.95, 0.12))
        for ring in range(6):
            pen.box(-9, -60 - ring * 16, 18, 4, 0.25)
        for feather in range(7):
            y = -250 + feather * 12
            pen.fill([(-8, y + 14), (-38, y - 8), (-38, y + 4), (-8, y + 26)], 0.85)
            pen.fill([(8, y + 14), (38, y - 8), (38, y + 4), (8, y + 26)], 0.4)
        pen.context.restore()

    p.stand(arrow, ("#3c2418", "#a87444", "#ffe8b8"))
    p.stand(
        lambda pen: [
            rock(pen, x, y, w, h)
            for x, y, w, h in ((290, 256, 70, 26), (420, 258, 76, 30), (350, 266, 90, 20), (250, 262, 34, 12), (470, 264, 30, 12))
        ],
        ("#2c2c30", "#7c6c5c", "#f0d0a0"),
    )
    p.shine(lambda pen: cracks(pen, 240, 6), "#ffdc7c", 4, 0.6)
    p.stand(
        lambda pen: (tree(pen, 50, 282, 170), tree(pen, 606, 280, 150), grass(pen, 270, 13, 360)),
        ("#242c28", "#5c6c34", "#d0b84c", "#fff09c"),
    )
