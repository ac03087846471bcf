"""The places where battles are fought, and the strips of them that the quest lists show."""
import math

from PIL import Image

from kit import Job
from painting import Painting
from props import *  # noqa: F403 -- every place picks among all the things

USES = ["painting.py", "sculpt.py", "props.py"]
PLACES = {}


def place(number):
    """Registers a function that paints the scene with this number."""
    def register(paint):
        PLACES[number] = paint
        return paint
    return register


def jobs(kit):
    for number, paint in sorted(PLACES.items()):
        yield Job([f"server/pictures/scene/scene_{number}.jpg", f"map/cropscene/crop_scene_{number}.jpg"],
                  make_scene, (number,))


def make_scene(kit, scene, strip, number):
    painting = Painting(number)
    painting.figure = kit.shape  # statues and beasts
    PLACES[number](painting)
    picture = painting.finish()
    picture.resize((640, 400), Image.LANCZOS).save(scene, quality=92, subsampling=0)
    # The strip shows the place from the tree tops to the first steps of the floor.
    top, height = 92, 640 * 138 / 512
    picture.resize((512, 138), Image.LANCZOS, (0, top * 2, 1280, (top + height) * 2)).save(strip, quality=92, subsampling=0)


GREEN = ("#10261a", "#2f6b38", "#7fb84a", "#dbe98a")
MEADOW = ("#1d3a1c", "#4c8a38", "#a8cf5a", "#e9ee9a")
GREY = ("#23252e", "#6d6f7c", "#c9c6c0", "#fff8e6")
SAND = ("#6b4526", "#c08a4c", "#efc987", "#fff0c4")
SNOW = ("#4d6a94", "#a3bfdc", "#eef6fc", "#ffffff")
GOLD = ("#4a2608", "#b0701a", "#f2c250", "#fff6cf")
BONE = ("#3b2f2c", "#8f7d6c", "#ddcfb4", "#fffbe8")
WOOD = ("#1f130d", "#5b3a22", "#a87844", "#e9c58a")


def scatter(pen, draw, spots, *rest):
    """Draws the same thing at several spots (x, y, size), the farthest first."""
    for x, y, size in sorted(spots, key=lambda spot: spot[1]):
        draw(pen, x, y, size, *rest)


# First Impact

@place(51)
def morning_meadow(p):
    p.sky("#3f7fc8", "#8fc8ea", "#fdeec4", bottom=240)
    p.glow(110, 50, 230, "#fff2c4", 0.75)
    p.clouds(75, 60, "#ffffff", "#a9c3de", 0.55)
    p.land(232, ("#34496b", "#7d93b2", "#f0e2c4"), "#c3dcec", 170, snow=("#ffffff", 0.5))
    p.land(238, GREEN, "#b9d9c0", 55, sharp=False)
    p.mist(228, 12, "#f4f7e6", 0.55)
    p.floor(238, MEADOW, "#cfe2a6", strewn="tufts")
    p.stand(lambda pen: scatter(pen, pine, [(18, 262, 170), (62, 254, 125), (98, 250, 96), (600, 258, 150), (562, 251, 108)]), GREEN, "#c6dcc0", 0.12)
    p.stand(lambda pen: (tree(pen, 516, 262, 118), rock(pen, 470, 264, 46, 20), rock(pen, 145, 262, 36, 17), grass(pen, 263, 9, 220)), MEADOW)
    p.sparks(26, "#fff6c0", 1.3, 150, 290, 0.8)


@place(3)
def mountain_shrine(p):
    p.sky("#4c3b82", "#c06a9c", "#ffc99c", bottom=235)
    p.disc(440, 120, 34, "#fff0cf", 3.4)
    p.clouds(150, 40, "#ffe2cf", "#a5628f", 0.5)
    p.land(236, ("#33264f", "#7b5788", "#f0b6a6"), "#e0a0ac", 210, valley=0.5, snow=("#ffe9e4", 0.55))
    p.mist(212, 22, "#ffdccf", 0.8)
    p.floor(236, ("#2c2140", "#6f5478", "#c79aa0", "#f6d6c2"), "#e3aeb2", "slabs")
    p.stand(lambda pen: (steps(pen, 320, 262, 210, 26, 5), scatter(pen, pine, [(30, 268, 190), (88, 258, 130), (560, 258, 140), (618, 268, 200)])), ("#1f1a36", "#54456e", "#b58aa0"), "#d79ab0", 0.1)
    p.stand(lambda pen: gate(pen, 320, 256, 190, 150), ("#4a1224", "#c0392f", "#ff9a6a"))
    p.stand(lambda pen: (column(pen, 196, 272, 42, 12), column(pen, 444, 272, 42, 12)), GREY)
    p.fire([(196, 232, 22), (444, 232, 22)])


@place(37)
def moonlit_forest(p):
    p.sky("#0b1436", "#1c3c6e", "#4f8ab0", bottom=240)
    p.stars(180, 180)
    p.moon(190, 78, 36)
    p.land(238, ("#0a1c30", "#1f4a66", "#6fb0c0"), "#3f7a9c", 80, sharp=False, valley=0.4)
    for far, y, tall in ((0.55, 244, 150), (0.3, 250, 200), (0.05, 262, 270)):
        p.stand(lambda pen: [bare_tree(pen, x + pen.between(-14, 14), y, tall * 0.94, tall * 0.055) for x in (20, 90, 160, 470, 550, 622)],
                ("#050d1c", "#143352", "#7cc0d0"), "#4a86a8", far)
        p.mist(y - 18, 16, "#8ec6da", 0.35)
    p.floor(246, ("#06101c", "#173c44", "#3f8a7c", "#a4e6cf"), "#3c7a94", strewn="tufts")
    p.stand(lambda pen: scatter(pen, mushroom, [(70, 282, 40), (106, 290, 24), (545, 284, 46), (588, 292, 28), (500, 274, 18)]), ("#0e2a4a", "#2f8ab8", "#aef4ff"))
    p.glow(80, 262, 70, "#4fe0ff", 0.45)
    p.glow(550, 262, 80, "#4fe0ff", 0.45)
    p.sparks(60, "#a8ffe0", 1.5, 120, 290)


@place(75)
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
        p.stand(lambda pen: [foliage(pen, pen.between(-20, 660), pen.between(-10, 70 if far < 0.2 else 110), 150, 70, 60) for _ in range(9)],
                ("#2f5a1e", "#86b83a", "#f4f49a"), "#eef2b0", far * 0.8)
    p.floor(244, ("#2c4a18", "#7aa83a", "#d7d95c", "#fff6b0"), "#eef0b0", strewn="tufts")
    p.stand(lambda pen: (grass(pen, 268, 14, 200), rock(pen, 90, 276, 54, 24), rock(pen, 560, 272, 40, 18)), ("#27441c", "#6f9a34", "#e9ec8a"))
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
    p.stand(lambda pen: (grass(pen, 256, 22, 500), grass(pen, 272, 30, 300, 0, 200), grass(pen, 272, 30, 300, 440, 640)), ("#5a431c", "#b8923e", "#ffe58a"))

    def scarecrow(pen):
        pen.line([(120, 280), (120, 178)], 5, 0.3)
        pen.line([(84, 204), (156, 198)], 4, 0.3)
        pen.fill([(98, 200), (142, 198), (146, 244), (132, 238), (120, 250), (108, 238), (94, 246)], 0.45)
        pen.oval(120, 184, 22, 24, 0.85)
        pen.fill([(100, 178), (112, 174), (118, 154), (130, 172), (142, 176)], 0.2)
    p.stand(scarecrow, WOOD)
    p.stand(lambda pen: [pen.line([(x, 262 + i), (x + 2, 236 + i)], 5, 0.4) for i, x in enumerate(range(400, 640, 34))]
            + [pen.line([(396, 246), (640, 252)], 3, 0.55)], WOOD)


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
    p.stand(lambda pen: [pen.oval(pen.between(0, 640), pen.between(212, 226), 6, 7, pen.between(0, 1)) for _ in range(420)],
            ("#5c2a30", "#b86a4a", "#e8c49a"), "#f0cfa0", 0.25, grain=0.02)
    p.stand(lambda pen: bricks(pen, 0, 224, 640, 26, 9, 0.45, 0.75), ("#3f2a20", "#a87c54", "#f0d3a0"))
    p.floor(248, SAND, "#eccb90", strewn="stones")
    p.stand(lambda pen: [flag(pen, x, 92 - 9 * abs(x - 320) / 320 + 8, 46, 30) for x in (40, 150, 262, 378, 490, 600)], ("#4a0f1c", "#c8342c", "#ff9a62"))
    p.stand(lambda pen: (pen.arch(320, 250, 66, 62, 0.5), pen.arch(320, 250, 52, 54, 0.02), [pen.line([(x, 250), (x, 202)], 2, 0.45) for x in range(300, 345, 8)],
                         [banner(pen, x, 160, 74, 34) for x in (230, 410)]), ("#3a0d18", "#b9302c", "#ffb070"))
    p.stand(lambda pen: [(pen.foot(x, 284, 44), bricks(pen, x - 28, 236, 56, 48, 12, 0.5, 0.8), pen.figure(p.figure("griffin-symbol"), x, 238, 96, 0.55, x > 320)) for x in (70, 570)], ("#4a3428", "#b08e68", "#fff0cc"))


@place(36)
def buried_temple(p):
    p.sky("#1b1a26", "#3a3440", "#5b4c46")
    p.stand(lambda pen: hall(pen, 6, wall=0.3), ("#171421", "#5b4c50", "#c9a97c", "#ffe9b8"))
    p.floor(226, ("#18141f", "#5e4c46", "#b8976a", "#ffe6b0"), "#5a4844", "tiles")
    p.shine(lambda pen: pen.arch(320, 226, 44, 70, 1), "#ffdf9a", 16, 0.9)
    p.stand(lambda pen: (steps(pen, 320, 246, 150, 22, 4), guardian(pen, 92, 288, 160), guardian(pen, 548, 288, 160)), ("#1d1822", "#6d5a54", "#e0bd8a"))
    p.shafts(140, -40, "#ffe4a8", 0.8, 0.5, 0.5)
    p.stand(lambda pen: vines(pen, -6, 14, 90), GREEN)
    p.sparks(50, "#ffe9b0", 1.3)


@place(43)
def lava_cavern(p):
    p.sky("#2a0d12", "#8a2a14", "#ff8a2e", bottom=250)
    p.land(236, ("#14080c", "#4a1a18", "#c04a1e"), "#e0601e", 150, valley=0.7)
    p.stand(lambda pen: [pen.line([(x, 60), (x + pen.between(-3, 3), 242)], pen.between(2, 7), pen.between(0.2, 1)) for x in (*range(150, 176, 4), *range(452, 492, 4))],
            ("#e8481c", "#ff9a2c", "#ffe88c"), soft=0.8, relief=0)
    p.floor(236, ("#a81c0c", "#f0641c", "#ffb43c", "#fff0a0"), "#ffc45c", "ripples", 0.6, 1.6)
    p.glow(320, 244, 330, "#ff9a3c", 0.5, 0.3)

    def slab(pen, x, y, width):
        rim = [(x + math.cos(a) * width / 2 * pen.between(0.85, 1.1), y + math.sin(a) * width * 0.1 * pen.between(0.85, 1.1)) for a in (i * 0.45 for i in range(14))]
        pen.fill([(a, b + width * 0.035) for a, b in rim], 0.05)
        pen.fill(rim, 0.42)
    p.stand(lambda pen: [slab(pen, x, y, w) for x, y, w in ((210, 246, 70), (420, 248, 90), (120, 256, 90), (530, 258, 110), (320, 252, 80))], ("#14080c", "#4c2628", "#b05c3c"))
    p.stand(lambda pen: (slab(pen, 320, 306, 620), slab(pen, 320, 390, 900)), ("#160a0e", "#54302e", "#b8683e"), grain=0.45, grain_size=16)
    p.shine(lambda pen: cracks(pen, 250, 7), "#ff6a18", 5, 0.8)
    p.stand(lambda pen: cave(pen, 56, 110), ("#0d060a", "#38161a", "#a03a20"), grain=0.3, grain_size=30)
    p.stand(lambda pen: [spike(pen, x, 296, h, h * 0.4, 0.4) for x, h in ((20, 120), (62, 70), (98, 44), (556, 54), (590, 92), (632, 140))], ("#0d060a", "#4a1c1c", "#d8602a"))
    p.sparks(90, "#ffc060", 1.2)


@place(49)
def crypt(p):
    p.sky("#0d0b18", "#1d1830", "#2c2444")
    p.stand(lambda pen: hall(pen, 5, wall=0.24), ("#0c0a16", "#352c54", "#8f7fc0"))
    p.floor(226, ("#0b0914", "#332b4c", "#7f70a8"), "#241c3a", "slabs")

    def coffins(pen):
        for x, y, size in ((96, 282, 90), (544, 282, 90), (180, 254, 52), (460, 254, 52)):
            pen.box(x - size / 2, y - size * 0.36, size, size * 0.36, pen.round(x - size / 2, x + size / 2, 0.7, 0.25))
            pen.fill([(x - size * 0.56, y - size * 0.36), (x - size * 0.44, y - size * 0.5), (x + size * 0.44, y - size * 0.5), (x + size * 0.56, y - size * 0.36)], 0.9)
            pen.fill([(x, y - size * 0.3), (x + size * 0.1, y - size * 0.18), (x, y - size * 0.06), (x - size * 0.1, y - size * 0.18)], 0.2)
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
    p.stand(lambda pen: (pen.fill([(640, 120), (560, 112), (520, 150), (500, 196), (470, 226), (440, 262), (640, 270)], pen.round(440, 640, 0.75, 0.15)),
                         tower(pen, 578, 122, 28, 74, 18)), ("#0f1620", "#41505a", "#b6bdae"), grain=0.4, grain_size=26)
    p.shine(lambda pen: pen.oval(577, 66, 11, 10, 1), "#ffe08a", 9)
    p.floor(258, ("#101a20", "#3c4c4e", "#8f9c8c", "#e6ecdc"), "#7a9498", strewn="stones")
    p.stand(lambda pen: (rock(pen, 60, 276, 150, 60), rock(pen, 150, 284, 70, 26), rock(pen, 596, 288, 110, 44)), ("#0f171e", "#3d4c52", "#b4beb0"))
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
    p.stand(lambda pen: (palm(pen, 40, 290, 200, 0.2), palm(pen, 96, 282, 140, 0.35), palm(pen, 612, 290, 190, -0.22)), ("#3a1a16", "#94502a", "#ffc860"))
    p.stand(lambda pen: (rock(pen, 540, 276, 60, 22), rock(pen, 30, 292, 80, 26), pen.oval(180, 288, 16, 8, 0.9), pen.oval(470, 294, 12, 7, 0.7)), ("#6a3020", "#c07a44", "#ffe4a4"))


@place(83)
def ship_deck(p):
    p.sky("#1c3a5c", "#4f86a4", "#d4e4d0", bottom=214)
    p.clouds(70, 70, "#f2f4ea", "#49708c", 0.75, 200)
    p.water(206, "#1c5468", 0.45, 2)
    p.floor(226, ("#2a1a12", "#7a5330", "#c99a5e", "#f6dba4"), "#9a7a54", "planks")

    def rails(pen):
        for side in (-1, 1):
            pen.fill([(320 + side * 150, 222), (320 + side * 150, 206), (320 + side * 420, 250), (320 + side * 420, 300)], 0.45 - 0.12 * side)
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
        for end in branches(pen, x, y, height * 0.45, -1.5, height * 0.07, 2, 0.15, 0.75):
            foliage(pen, end[0], end[1] - 3, height * 0.55, height * 0.12, 60)
    p.stand(lambda pen: scatter(pen, acacia, [(500, 248, 90), (410, 242, 40), (250, 241, 30)]), ("#3c2412", "#7a6a24", "#d8c050"), "#f4cc84", 0.35)
    p.stand(lambda pen: (acacia(pen, 70, 272, 190), acacia(pen, 590, 268, 150), rock(pen, 130, 276, 80, 34), rock(pen, 520, 274, 50, 22), grass(pen, 272, 17, 380)),
            ("#2f1a0e", "#86641e", "#f2d25a"))


@place(19)
def mushroom_land(p):
    p.sky("#5a3f9c", "#c07acb", "#ffd4d8", bottom=240)
    p.clouds(70, 50, "#ffe9f0", "#9a68c0", 0.5)
    p.stand(lambda pen: scatter(pen, mushroom, [(pen.between(0, 640), 240, pen.between(40, 110)) for _ in range(16)]), ("#6a4aa0", "#b07ac8", "#f0bcd8"), "#e0a4d4", 0.5)
    p.mist(232, 14, "#ffe0ec", 0.6)
    p.floor(238, ("#2a2a5c", "#4a7a8c", "#86c6a4", "#e2f6c0"), "#d6b4dc", strewn="tufts")
    p.stand(lambda pen: scatter(pen, mushroom, [(66, 270, 190), (140, 262, 90), (586, 270, 210), (506, 260, 100)]), ("#4a1440", "#d8446a", "#ffb0a0", "#fff4e6"))
    p.stand(lambda pen: (scatter(pen, mushroom, [(20, 290, 50), (180, 276, 28), (456, 274, 30), (628, 292, 48)]), grass(pen, 276, 12, 260)), ("#1e3a5c", "#3f9a9c", "#c8f6c8"))
    p.sparks(50, "#fff0b0", 1.6)


@place(55)
def bone_desert(p):
    p.sky("#4a78b0", "#bcd0c8", "#ffe7b4", bottom=238)
    p.glow(120, 40, 230, "#fff4cc", 0.8)
    p.land(238, ("#8a5830", "#d39c5a", "#ffe0a0"), "#f0d4a4", 70, sharp=False, rough=0.7)
    p.stand(lambda pen: ribs(pen, 200, 246, 260, 130), BONE, "#efd3a4", 0.22)
    p.floor(242, SAND, "#f3d6a2", "ripples", 0.8, 0.9)
    p.stand(lambda pen: (pen.foot(520, 270, 60), pen.figure(p.figure("desert-skull"), 520, 278, 130, 0.62), pen.line([(80, 282), (150, 274)], 8, 0.8), pen.oval(80, 280, 14, 12, 0.9), pen.oval(150, 274, 13, 12, 0.7)), BONE)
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
            pen.line([(x - width * 0.46, at), (x, at + pen.between(-3, 3)), (x + width * 0.45, at)], pen.between(1, 4), pen.between(0.2, 0.7))
        for crack in range(8):
            at = x + pen.between(-0.4, 0.4) * width
            pen.line([(at, y - height), (at + pen.between(-5, 5), y)], pen.between(1, 3), 0.15)
    for far, spots in ((0.6, ((180, 90, 90), (330, 130, 60), (470, 100, 96))), (0.25, ((90, 150, 150), (560, 170, 140))), (0, ((10, 130, 240), (640, 120, 230)))):
        p.stand(lambda pen: [mesa(pen, x, 240 + 22 * (far == 0), w, h) for x, w, h in spots], ("#4a1a16", "#b04c2c", "#f0945a", "#ffd9a0"), "#f4cca8", far, grain=0.25, grain_size=20)
    p.floor(238, ("#5a2418", "#b85e34", "#ee9e62", "#ffdcaa"), "#f4c49a", strewn="stones")
    p.stand(lambda pen: (rock(pen, 120, 274, 70, 28), rock(pen, 528, 278, 84, 32), rock(pen, 455, 270, 26, 12)), ("#4a1a16", "#b04c2c", "#ffb47a"))

    def cactus(pen, x, y, h):
        for points in ([(x, y), (x, y - h)], [(x, y - h * 0.4), (x - h * 0.25, y - h * 0.45), (x - h * 0.25, y - h * 0.75)], [(x, y - h * 0.5), (x + h * 0.22, y - h * 0.55), (x + h * 0.22, y - h * 0.9)]):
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
        for x, y, w, h in ((190, 250, 22, 64), (250, 246, 18, 54), (390, 246, 18, 54), (450, 250, 22, 64), (106, 264, 36, 108), (534, 264, 36, 108)):
            pen.fill([(x - w / 2, y), (x - w * 0.42, y - h), (x + w * 0.36, y - h * 0.97), (x + w / 2, y)], pen.round(x - w / 2, x + w / 2, 0.9, 0.1))
        for a, b, y, t in ((178, 262, 186, 12), (378, 462, 186, 12), (40, 128, 154, 20), (512, 600, 154, 20)):
            pen.box(a, y - t, b - a, t, pen.round(a, b, 0.9, 0.3))
        for x in (54, 588):
            pen.fill([(x - 16, 266), (x - 14, 154), (x + 14, 154), (x + 17, 266)], pen.round(x - 16, x + 17, 0.85, 0.1))
    p.stand(stones, ("#1b1a30", "#5a4c62", "#d0a890", "#ffe8c0"), grain=0.3, grain_size=14)
    p.shine(lambda pen: [pen.line([(x, 234), (x - 3, 224), (x + 4, 214), (x, 204)], 2.4, 1) for x in (104, 534)], "#ffd27a", 6)
    p.stand(lambda pen: grass(pen, 268, 12, 300), ("#20263a", "#5c6a3c", "#e8d078"))
    p.shine(lambda pen: circle_of_runes(pen, 320, 290, 250, 0.2), "#ffcf70", 4, 0.6)


# The Invictus

@place(38)
def element_hill(p):
    p.sky("#3a5cb4", "#9cc6ea", "#fff0d4", bottom=236)
    p.clouds(70, 55, "#ffffff", "#9cb4dc", 0.6)
    p.land(236, ("#3a4a70", "#7d92a8", "#e0d6c0"), "#c4d6e2", 110)
    p.stand(lambda pen: (pen.context.move_to(40, 262), pen.context.curve_to(180, 176, 460, 176, 600, 262), pen._tone(0.55), pen.context.fill()), MEADOW, "#cfe0b8", 0.15)
    p.floor(246, MEADOW, "#c8dc9c", strewn="tufts")
    for x, y, colours, light in ((150, 238, ("#5a1408", "#e8481c", "#ffc878"), "#ff8a3c"), (232, 214, ("#0e2c6c", "#2f86e0", "#b4ecff"), "#5ab4ff"),
                                 (320, 206, ("#6a4408", "#eab420", "#fffbc0"), "#ffe46a"), (408, 214, ("#0e4a20", "#38b048", "#ccf898"), "#7cf07a"),
                                 (490, 238, ("#2c1058", "#8a44d4", "#e4bcff"), "#b47aff")):
        p.glow(x, y - 30, 56, light, 0.7)
        p.stand(lambda pen: (crystals(pen, x, y, 66, 5), rock(pen, x, y + 5, 44, 12)), colours)
    p.stand(lambda pen: grass(pen, 264, 11, 260), MEADOW)
    p.stand(lambda pen: (tree(pen, 40, 280, 150), tree(pen, 610, 278, 130)), GREEN)


@place(45)
def volcano(p):
    p.sky("#1c0e16", "#6a1f18", "#f0702a", bottom=236)
    p.glow(320, 96, 150, "#ff7a2e", 0.9)
    p.clouds(56, 56, "#e0603a", "#1c1016", 0.8, 200, 2.4)

    def cone(pen):
        left = [(60 + i * 20 + pen.between(-4, 4), 244 - (i / 10) ** 1.7 * 128) for i in range(11)]
        right = [(380 + i * 20 + pen.between(-4, 4), 244 - ((10 - i) / 10) ** 1.7 * 128) for i in range(11)]
        pen.fill(left + [(290, 124), (350, 124)] + right, pen.round(60, 580, 0.7, 0.2))
    p.stand(cone, ("#14090c", "#4c2422", "#a85238"), "#b04428", 0.22, grain=0.6, grain_size=34)
    p.shine(lambda pen: (pen.oval(320, 120, 78, 9, 1), pen.curve((300, 122), (286, 160), (316, 176), (272, 240), 7, 1),
                         pen.curve((342, 122), (352, 150), (330, 180), (382, 242), 5, 0.9), pen.curve((316, 176), (330, 200), (320, 220), (330, 242), 4, 0.8)), "#ff8a2c", 8)
    p.shine(lambda pen: [pen.curve((320, 116), (320 + dx * 0.3, 40), (320 + dx * 0.8, 50), (320 + dx, 100), 2.4, 0.9) for dx in (-90, -56, -22, 30, 66, 104)], "#ffb44c", 6, 0.8)
    p.floor(240, ("#140a0c", "#47282a", "#9a5844", "#ffbe8a"), "#a8442a", "earth", 0.8, 1.7, strewn="stones")
    p.shine(lambda pen: cracks(pen, 240), "#ff6a18", 5, 0.85)
    p.stand(lambda pen: (rock(pen, 50, 286, 130, 70), rock(pen, 594, 288, 130, 80), rock(pen, 140, 284, 50, 18)), ("#120a0e", "#4a2a2c", "#c06a48"))
    p.sparks(110, "#ffb04a", 1.3, 10)


@place(81)
def waterfall_river(p):
    p.sky("#4a9cc8", "#b0e0e0", "#f6fbd8", bottom=220)
    p.clouds(40, 30, "#ffffff", "#a4cce0", 0.5)
    p.land(230, ("#274a44", "#5c8c68", "#d0dc9a"), "#b4dcd0", 170, valley=0.35)

    def cliff(pen):
        pen.fill([(170, 236), (180, 120), (230, 96), (400, 92), (462, 118), (476, 236)], pen.round(170, 476, 0.75, 0.2))
    p.stand(cliff, ("#1e3a34", "#5a7a62", "#cfd8a0"), "#bfe0d0", 0.15, grain=0.5, grain_size=24)
    p.stand(lambda pen: [pen.line([(x, 96), (x + pen.between(-3, 3), 234)], pen.between(1, 5), pen.between(0.4, 1)) for x in range(280, 366, 3)],
            ("#5aa6c4", "#bfe8f2", "#ffffff"), relief=0.1, soft=0.6)
    p.stand(lambda pen: [foliage(pen, x, 100 + pen.between(-8, 8), 60, 40, 60) for x in (190, 232, 262, 386, 420, 454)], GREEN)
    p.water(230, "#1f7a8c", 0.5, 1.2)
    p.mist(230, 10, "#ffffff", 0.9, 60)
    p.floor(270, ("#24401c", "#5f9a3c", "#b8d664", "#f2f4b0"), "#a8d49c", strewn="tufts")
    p.stand(lambda pen: (tree(pen, 50, 284, 190), tree(pen, 600, 284, 180), rock(pen, 140, 278, 60, 24), rock(pen, 500, 280, 70, 24), grass(pen, 276, 12, 300), reeds(pen, 440, 274, 46), reeds(pen, 196, 274, 40)), GREEN)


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
    p.stand(lambda pen: (obelisk(pen, 190, 258, 22, 110), obelisk(pen, 450, 258, 22, 110)), ("#5a3420", "#c08c50", "#ffe9b4"), "#eec48c", 0.1)


@place(33)
def overgrown_palace(p):
    p.sky("#5a94b4", "#c0dcc4", "#f8f4cc", bottom=236)
    p.clouds(60, 50, "#ffffff", "#a8c8cc", 0.5)
    p.land(236, GREEN, "#b8d8b8", 90, sharp=False, valley=0.3)
    p.stand(lambda pen: temple(pen, 320, 244, 290, 170, 8, True), ("#2f3a34", "#8a9480", "#ecebc8"), "#cfe0c0", 0.2)
    p.floor(240, ("#2a3a24", "#7a8c5c", "#c4cc94", "#fbf8d4"), "#c6d8ac", "slabs")
    p.stand(lambda pen: (column(pen, 70, 280, 190, 34), column(pen, 150, 266, 90, 26, True), column(pen, 570, 280, 130, 34, True), column(pen, 500, 264, 150, 24)), ("#2a322e", "#8c947e", "#fbf8d8"))
    p.stand(lambda pen: (vines(pen, 90, 9, 130, 50, 92), vines(pen, 112, 5, 100, 486, 514), foliage(pen, 20, 268, 90, 60, 80), foliage(pen, 622, 262, 80, 70, 80), grass(pen, 272, 13, 260)), GREEN)
    p.shafts(110, -40, "#fff8cc", 0.45)


@place(48)
def sword_graveyard(p):
    p.sky("#2a0f1c", "#8c2426", "#ff9a54", bottom=236)
    p.disc(430, 150, 52, "#ffd9a0", 3, 0.8)
    p.clouds(80, 60, "#f07a48", "#3a1420", 0.7, 220, 3.4)
    p.land(238, ("#1c0c14", "#5a2226", "#d8603c"), "#d0583a", 140, valley=0.75)
    p.floor(238, ("#1a0c12", "#5a2c2a", "#b0643c", "#ffc88a"), "#c8543a", strewn="stones")
    for far, y, size, count in ((0.5, 246, 34, 16), (0.25, 256, 56, 9), (0, 278, 104, 6)):
        p.stand(lambda pen: [sword(pen, x, y + pen.between(-4, 4), size * pen.between(0.8, 1.15), pen.between(-0.3, 0.3))
                             for x in (640 * (i + pen.between(0.2, 0.8)) / count for i in range(count)) if far or not 190 < x < 450],
                ("#170c14", "#6a4a50", "#ffe0c0"), "#c8543a", far)
    p.fire([(110, 284, 54), (136, 286, 34), (548, 284, 58), (520, 287, 30)])
    p.sparks(70, "#ffb060", 1.3)


@place(80)
def swamp(p):
    p.sky("#1c2a2a", "#4a6454", "#a8b488", bottom=240)
    p.glow(180, 90, 130, "#d8e4a8", 0.5)
    for far, y, tall in ((0.6, 240, 130), (0.3, 248, 190)):
        p.stand(lambda pen: [bare_tree(pen, x + pen.between(-16, 16), y, tall, tall * 0.07, 4, 0.2, 0.7, 0.5) for x in (40, 140, 240, 400, 500, 600)],
                ("#0f1a18", "#33483a", "#8a9a6a"), "#7e9074", far)
        p.mist(y - 14, 18, "#b0bc90", 0.5)
    p.water(244, "#26382a", 0.45, 0.5)
    p.floor(272, ("#101a12", "#38482a", "#7c8648", "#ccd080"), "#5c6e4c", strewn="stones")
    p.stand(lambda pen: (bare_tree(pen, 60, 290, 262, 24, 5, 0.18, 0.7, 0.5), bare_tree(pen, 594, 290, 240, 22, 5, 0.18, 0.7, 0.5)), ("#0a1210", "#2f3f2e", "#94a46a"))
    p.stand(lambda pen: (reeds(pen, 180, 280, 70, 14), reeds(pen, 470, 280, 62, 12), grass(pen, 278, 15, 280), [pen.oval(x, 258 + x % 9, 26, 6, 0.6) for x in (230, 262, 340, 396, 420)]), ("#0f1c12", "#40582c", "#b8c860"))
    p.shine(lambda pen: [(pen.oval(x, y, 5, 4, 1), pen.oval(x + 11, y, 5, 4, 1)) for x, y in ((120, 214), (520, 206), (262, 226), (402, 220))], "#f0f060", 3)
    p.sparks(34, "#d4ff90", 1.8, 190, 280)


@place(7)
def alchemist_hall(p):
    p.sky("#1c1210", "#3a241a", "#5a3a24")
    p.stand(lambda pen: (bricks(pen, 0, -10, 640, 250, 14, 0.28, 0.5), pen.arch(320, 236, 190, 190, 0.08)), ("#170e0e", "#5a3c2c", "#b8865a"))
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
                pen.oval(x + math.cos(a) * r * s, y - math.sin(a) * r * s * 0.55, 9, 5, pen.between(0.3, 1), pen.between(-0.6, 0.6))
    p.stand(treasure, GOLD)
    p.shine(lambda pen: (pen.oval(150, 204, 13, 16, 1), pen.oval(500, 156, 13, 15, 1), pen.oval(90, 108, 12, 14, 1)), "#5affc0", 6)
    p.sparks(50, "#ffce7a", 1.2)


@place(16)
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
                        pen.line([(left, top), (left + 7, top + pen.between(3, 9)), (left + pen.between(0, 7), top + 13)], 2, 0.25)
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
    p.stand(lambda pen: (pen.fill([(0, 60), (40, 70), (66, 130), (58, 190), (110, 268), (0, 292)], pen.round(0, 110, 0.8, 0.2)),
                         pen.fill([(640, 90), (596, 104), (580, 170), (560, 216), (524, 270), (640, 290)], pen.round(524, 640, 0.7, 0.2))), ("#2e2a32", "#7c7078", "#dccbbc"), grain=0.5, grain_size=30)
    p.stand(lambda pen: (pen.figure(p.figure("desert-skull"), 70, 292, 70, 0.6), pen.figure(p.figure("animal-skull"), 520, 284, 44, 0.6), [pen.line([(x, 284), (x + 26, 278)], 5, 0.85) for x in (130, 150, 560, 590)]), BONE)


@place(13)
def dragon_grave(p):
    p.sky("#101824", "#2c4454", "#7aa4a0", bottom=240)
    p.glow(320, 150, 190, "#b8e4d4", 0.7)
    p.stand(lambda pen: (pen.foot(320, 246, 150), pen.figure(p.figure("t-rex-skull"), 320, 282, 230, 0.6)), ("#2c3438", "#88948c", "#f2f0d8"), "#7ca49c", 0.12)
    p.floor(244, ("#10181c", "#3c5050", "#849a8a", "#e4f0d4"), "#5c8480", "earth", 1.0, 1.5, strewn="stones")
    p.stand(lambda pen: cave(pen, 40, 130), ("#070c12", "#22323c", "#6a8c88"), grain=0.35, grain_size=30)
    p.stand(lambda pen: [spike(pen, x, 294, h, h * 0.4, 0.45) for x, h in ((24, 110), (70, 60), (110, 36), (536, 40), (576, 76), (622, 120))], ("#0a1016", "#304448", "#9cb8a8"))
    p.shafts(230, -30, "#d0f4e4", 0.5, 0.45, 0.25)
    p.sparks(44, "#b0ffe0", 1.4)


@place(22)
def hunters_camp(p):
    p.sky("#1c2448", "#6a4a74", "#f0986a", bottom=238)
    p.stars(80, 110)
    p.land(238, ("#1a1c34", "#4c3c58", "#c07a68"), "#a8626c", 90)
    p.stand(lambda pen: scatter(pen, pine, [(x, 246, pen.between(70, 120)) for x in range(0, 660, 30)]), ("#12142a", "#352c48", "#8c5a60"), "#7a4c64", 0.3)
    p.floor(242, ("#161426", "#4c3a38", "#a07450", "#ffd090"), "#7c5058", strewn="stones")
    p.stand(lambda pen: (tent(pen, 110, 272, 150, 100), tent(pen, 540, 270, 140, 92), tent(pen, 424, 252, 70, 46), tent(pen, 226, 252, 66, 42)), ("#2a1418", "#94482c", "#ffc47a"))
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
    p.stand(lambda pen: [pen.fill([(x, 246), (x + 5, 206 - x % 7), (x + 10, 246)], pen.round(x, x + 10, 0.8, 0.2)) for x in range(20, 630, 13) if not 250 < x < 380], WOOD, "#a88468", 0.25)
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
    p.stand(lambda pen: [sword(pen, x, y, s, l) for x, y, s, l in ((50, 284, 60, 0.3), (150, 278, 54, -0.25), (460, 272, 44, 0.4), (226, 262, 30, -0.3))], GREY)
    p.fire([(40, 247, 44), (62, 247, 28), (420, 247, 38), (244, 247, 28)])
    p.mist(236, 26, "#c8a488", 0.5)
    p.sparks(60, "#ffb070", 1.1)


@place(77)
def fortress_wall(p):
    p.sky("#3a5a8c", "#9cb4c4", "#f4deb8", bottom=200)
    p.clouds(50, 46, "#fff8ea", "#7c90ac", 0.65)
    p.stand(lambda pen: (tower(pen, 250, 230, 46, 190, 44), tower(pen, 392, 230, 46, 190, 44), tower(pen, 320, 230, 60, 160, 60)), ("#2c3040", "#7c8090", "#ded8cc"), "#b4c0cc", 0.35)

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
    p.stand(lambda pen: (rock(pen, 40, 284, 60, 26), [pen.line([(x, 288), (x + 30, 250)], 6, 0.6) for x in (560, 580, 600)]), WOOD)


@place(11)
def throne_room(p):
    p.sky("#1c1420", "#3c2836", "#5c3a40")
    p.stand(lambda pen: hall(pen, 6, wall=0.32), ("#1a1220", "#6a4a50", "#d8a87c", "#ffeab8"))
    p.floor(226, ("#1c1420", "#6c4c4c", "#c0946a", "#ffe4b0"), "#5c4044", "tiles")
    p.stand(lambda pen: pen.fill([(292, 238), (348, 238), (470, 400), (170, 400)], pen.down(238, 400, 0.45, 0.75)), ("#3a0a16", "#a81c2c", "#f0583c"), relief=0.2)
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
    p.stand(lambda pen: (bricks(pen, 0, -10, 640, 250, 17, 0.2, 0.42), pen.arch(320, 240, 250, 230, 0.05)), ("#070d16", "#24404e", "#6c98a0"))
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
        p.shine(lambda pen: [pen.oval(320 + math.cos(i * 6.283 / count) * ring, 136 + math.sin(i * 6.283 / count) * ring, 9, 9, 0.3) for i in range(count)], colour, 5, 0.9)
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


# Four Guardians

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
    p.stand(lambda pen: (scatter(pen, pine, [(30, 282, 150), (84, 270, 96), (612, 282, 160), (556, 268, 90)], True), rock(pen, 140, 280, 60, 22), rock(pen, 500, 276, 50, 18)), ("#1c2a5c", "#4c64a0", "#c0d4f8", "#ffffff"))
    p.sparks(90, "#ffffff", 1.4, 0, 300)


@place(39)
def autumn_woods(p):
    p.sky("#c8784a", "#f4b66c", "#ffeebc", bottom=240)
    p.glow(120, 70, 210, "#fff0b4", 0.8)
    autumn = ("#5a1a14", "#c04a1c", "#f49a30", "#ffe47c")
    for far, y, tall in ((0.6, 240, 110), (0.32, 248, 150)):
        p.stand(lambda pen: scatter(pen, tree, [(x + pen.between(-15, 15), y, tall * pen.between(0.85, 1.1)) for x in range(10, 660, 70)]), autumn, "#ffd08c", far)
    p.floor(244, ("#5a2414", "#b8602a", "#eea23e", "#ffe08a"), "#f8c07a", "slabs", 1.0, 1.4)
    p.stand(lambda pen: scatter(pen, tree, [(44, 280, 230), (600, 280, 240)]), autumn)

    def lanterns(pen):
        for x, y, s in ((170, 268, 56), (470, 268, 56), (236, 252, 34), (404, 252, 34)):
            pen.box(x - s * 0.06, y - s * 0.5, s * 0.12, s * 0.5, 0.6)
            pen.box(x - s * 0.18, y - s * 0.08, s * 0.36, s * 0.08, 0.7)
            pen.fill([(x - s * 0.3, y - s * 0.78), (x, y - s), (x + s * 0.3, y - s * 0.78)], 0.8)
            pen.box(x - s * 0.16, y - s * 0.78, s * 0.32, s * 0.28, 0.45)
    p.stand(lanterns, GREY)
    p.shine(lambda pen: [pen.box(x - s * 0.1, y - s * 0.73, s * 0.2, s * 0.18, 1) for x, y, s in ((170, 268, 56), (470, 268, 56), (236, 252, 34), (404, 252, 34))], "#ffd070", 7)
    p.stand(lambda pen: [pen.oval(pen.between(0, 640), pen.between(60, 320), 6, 3.4, pen.between(0.3, 1), pen.between(0, 3)) for _ in range(90)], autumn, relief=0, grain=0)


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
    p.stand(lambda pen: (pen.fill([(0, 246), (196, 244), (60, 400), (0, 400)], 0.5), pen.fill([(640, 246), (444, 244), (580, 400), (640, 400)], 0.45)), MEADOW, relief=0.1, grain=0.3)
    p.stand(lambda pen: (guardian(pen, 182, 258, 84), guardian(pen, 458, 258, 84), guardian(pen, 86, 284, 168), guardian(pen, 554, 284, 168)), ("#5c5468", "#b8aca4", "#fffaea"))
    p.stand(lambda pen: [flag(pen, x, y, h, h * 0.36) for x, y, h in ((144, 268, 130), (488, 268, 130), (224, 250, 70), (410, 250, 70))], ("#5a1020", "#d8342c", "#ffb070"))


@place(17)
def capital_gate(p):
    p.sky("#3468b4", "#94bce4", "#ffe9c4", bottom=220)
    p.clouds(60, 55, "#ffffff", "#9cb4d8", 0.55)
    p.stand(lambda pen: ([tower(pen, x, 236, w, h, w * 1.1) for x, w, h in ((150, 26, 130), (206, 34, 150), (262, 26, 180), (320, 46, 200), (380, 28, 176), (436, 36, 146), (496, 26, 126))],
                         [house(pen, x, 238, 46, 50) for x in range(20, 640, 44)]), ("#34406c", "#8c9cc0", "#f2e9dc"), "#bcd0e8", 0.4)

    def wall(pen):
        bricks(pen, 0, 168, 640, 82, 10, 0.6, 0.8)
        battlements(pen, 0, 168, 640, 11, 0.95)
        for x in (214, 426):
            tower(pen, x, 254, 62, 160, 60)
        pen.arch(320, 250, 110, 104, 0.85)
        pen.arch(320, 250, 92, 94, 0.22)
    p.stand(wall, ("#4a4860", "#a09aa4", "#f0e4d0", "#fffdf2"))
    p.shine(lambda pen: [pen.arch(x, y, 8, 15, 1) for x, y in ((216, 140), (428, 140), (216, 190), (428, 190))], "#ffdf90", 4, 0.8)
    p.stand(lambda pen: ([banner(pen, x, 172, 62, 26) for x in (262, 378)], banner(pen, 130, 184, 60, 30), banner(pen, 510, 184, 60, 30)), ("#102a5c", "#2c68cc", "#b0dcff"))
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
    p.stand(lambda pen: (island(pen, 118, 170, 120, 60), temple(pen, 118, 172, 84, 62, 5), island(pen, 540, 140, 100, 50), temple(pen, 540, 142, 70, 52, 4)), ("#6a84b8", "#bccce4", "#fffaf0"), "#cfe4fa", 0.35)
    p.stand(lambda pen: temple(pen, 320, 248, 270, 200, 7), ("#8c88a8", "#dcd4d8", "#fff8e6", "#ffffff"), "#e4eefa", 0.1)
    p.stand(lambda pen: pen.oval(320, 78, 22, 22, 0.8), GOLD)
    p.shine(lambda pen: pen.arch(320, 221, 28, 74, 1), "#ffe9a0", 12, 0.9)
    p.clouds(244, 18, "#ffffff", "#b8d0f0", 0.9, 120, 2.4)
    p.floor(250, ("#8088a8", "#ccd0dc", "#f8f2e8", "#ffffff"), "#e8f2fc", "tiles")
    p.stand(lambda pen: (column(pen, 60, 286, 230, 34), column(pen, 580, 286, 230, 34)), ("#8c88a8", "#dcd4d8", "#fffcf0"))
    p.stand(lambda pen: (brazier(pen, 140, 278, 46), brazier(pen, 500, 278, 46)), GOLD)
    p.fire([(140, 235, 30), (500, 235, 30)], ("#2c6cdc", "#5cb8ff", "#bcecff", "#ffffff"), "#8adcff")


@place(82)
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
        for end in branches(pen, x, y, h * 0.36, -1.5, h * 0.09, 3, 0.05, 0.7, 0.3):
            foliage(pen, end[0], end[1], h * 0.42, h * 0.3, 50, 0.3, 1)
    p.stand(lambda pen: (cherry(pen, 70, 284, 210), cherry(pen, 590, 280, 190)), blossom)
    p.stand(lambda pen: [pen.oval(pen.between(0, 640), pen.between(40, 320), 5, 3, pen.between(0.4, 1), pen.between(0, 3)) for _ in range(110)], blossom, relief=0, grain=0)


@place(73)
def world_edge(p):
    p.sky("#060a24", "#1c2f74", "#6a8ccc", bottom=250)
    p.stars(320, 250)
    p.moon(320, 124, 84, "#f6f2dc")

    def cliffs(pen):
        pen.fill([(0, 96), (70, 102), (150, 112), (166, 132), (140, 170), (120, 260), (0, 270)], pen.round(0, 170, 0.8, 0.25))
        pen.fill([(640, 84), (560, 92), (486, 108), (474, 128), (500, 176), (520, 260), (640, 270)], pen.round(474, 640, 0.7, 0.15))
    p.stand(cliffs, ("#0a1030", "#34487c", "#a8c0ec"), "#5c7cc4", 0.1, grain=0.45, grain_size=26)
    p.stand(lambda pen: [pen.line([(x, top), (x + pen.between(-2, 6) * side, 262)], pen.between(1.5, 5), pen.between(0.2, 1)) for left, right, top, side in ((112, 164, 112, 1), (478, 534, 106, -1)) for x in range(left, right, 3)],
            ("#4c7cc8", "#a4ccf4", "#ffffff"), soft=0.8, relief=0)
    p.stand(lambda pen: (bare_tree(pen, 60, 102, 56, 6), obelisk(pen, 590, 92, 18, 62)), ("#080e28", "#2c3c6c", "#9cb4e4"))
    p.clouds(246, 26, "#eef4ff", "#5c7cc4", 0.95, 130, 2.2)
    p.mist(248, 14, "#dce8ff", 0.8, 80)
    p.floor(262, ("#0c1434", "#2f4478", "#7c94c4", "#e8f0ff"), "#8ca8dc", "slabs", 1.0, 1.2, 22)
    p.stand(lambda pen: (column(pen, 40, 292, 74, 24, True), column(pen, 600, 292, 110, 24, True), rock(pen, 110, 290, 50, 18), rock(pen, 520, 288, 60, 20)), ("#0c1434", "#3c5084", "#b8ccf4"))
    p.sparks(50, "#ffffff", 1.3)


# Legend of Superior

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
                pen.fill([(left, base - tall), (left + w * 0.04, base - tall - 5), (left + w * 0.13, base - tall - 5), (left + w / 6, base - tall), (left + w * 0.12, base - tall + 4), (left + w * 0.04, base - tall + 4)], 0.9)
    p.stand(lambda pen: basalt(pen, [(x, 90, 60 + abs(x - 320) * 0.3 + pen.between(0, 30)) for x in range(20, 660, 80)], 240), ("#2a1016", "#7c3428", "#e0784c"), "#d8602c", 0.4)
    p.shine(lambda pen: pen.box(-5, 234, 650, 22, 0.6), "#ff7a20", 10, 0.9)
    p.floor(248, ("#160c12", "#4a2e34", "#94604c", "#ffc490"), "#ff8a3c", "slabs", 0.7, 1.6, 12)
    p.shine(lambda pen: cracks(pen, 246, 10), "#ff6a18", 5, 0.85)
    p.stand(lambda pen: basalt(pen, [(30, 90, 200), (100, 60, 110), (610, 90, 210), (540, 60, 120)], 290), ("#120a10", "#47303a", "#c08068"))
    p.sparks(110, "#ffc060", 1.3, 10)


@place(28)
def crystal_cave(p):
    p.sky("#160f3c", "#3c2c84", "#8c74dc", bottom=240)
    p.glow(320, 170, 190, "#b48cff", 0.8)
    for far, y, size, colours in ((0.5, 242, 100, ("#3c2c90", "#8c74e0", "#e8dcff")), (0.2, 252, 130, ("#1c4a9c", "#4cb0f0", "#dcffff"))):
        p.stand(lambda pen: [crystals(pen, x + pen.between(-20, 20), y, size * pen.between(0.6, 1), 6) for x in (60, 170, 290, 380, 480, 590)], colours, "#8a70dc", far)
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
    p.shine(lambda pen: ([pen.line([(320 + math.cos(a) * 34, 140 + math.sin(a) * 34), (320 + math.cos(a + 2.513) * 34, 140 + math.sin(a + 2.513) * 34)], 3, 1) for a in (i * 1.2566 - 1.571 for i in range(5))],
                         [pen.line([(x, 200 + x % 5), (x + 6, 212), (x, 222)], 2.2, 0.9) for x in range(284, 360, 14)], circle_of_runes(pen, 320, 284, 360, 0.18)), "#ff3450", 7)
    p.stand(lambda pen: [spike(pen, x, 292, h, h * 0.34, 0.45) for x, h in ((20, 190), (76, 130), (126, 70), (514, 74), (566, 134), (622, 200))], ("#0c060c", "#3c1824", "#b44858"))
    p.sparks(70, "#ff7a7a", 1.4)


@place(72)
def rift(p):
    p.sky("#14102c", "#4a3478", "#c88cb0", bottom=240)
    p.stars(160, 200)
    p.land(240, ("#1c1838", "#5a4684", "#d8a4c0"), "#a878b4", 130)

    def tear(pen, width):
        left, right = [], []
        for i in range(15):
            y = 8 + i * 16
            w = width * math.sin(math.pi * (i + 0.3) / 15) * pen.between(0.7, 1.2)
            middle = 320 + 14 * math.sin(i * 0.9)
            left.append((middle - w, y))
            right.append((middle + w, y + 5))
        pen.fill(left + right[::-1], 1)
    p.shine(lambda pen: tear(pen, 44), "#c07aff", 18)
    p.shine(lambda pen: tear(pen, 26), "#8af4ff", 8)
    p.stand(lambda pen: tear(pen, 19), ("#050318", "#0c1440", "#2c4c9c"), grain=0.8, grain_size=14)
    p.stand(lambda pen: [island(pen, x, y, w, w * 0.45) for x, y, w in ((180, 120, 70), (456, 96, 60), (120, 196, 46), (520, 180, 80), (238, 60, 30), (400, 170, 34))], ("#1c1430", "#5c4880", "#e0b0d0"), "#9c74b8", 0.2)
    p.floor(244, ("#140f28", "#4c3c70", "#a07cb0", "#ffd8f0"), "#8c64a8", "earth", 0.8, 1.8, strewn="stones")
    p.shine(lambda pen: cracks(pen, 242, 11), "#b07aff", 5)
    p.stand(lambda pen: (rock(pen, 50, 290, 130, 90), rock(pen, 596, 290, 120, 80)), ("#120e24", "#483868", "#c08cbc"))
    p.sparks(80, "#d8b0ff", 1.5)


@place(63)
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
        for i, (a, b) in enumerate(zip(points, points[1:])):
            pen.line([a, b], h * 0.085 * (1 - i / 75), 0.3)
        for i, (a, b) in enumerate(zip(points, points[1:])):
            pen.line([(a[0] - h * 0.015, a[1]), (b[0] - h * 0.015, b[1])], h * 0.03 * (1 - i / 75), 0.9)
    p.stand(lambda pen: [spiral(pen, x, 246, pen.between(60, 100)) for x in (60, 170, 420, 500, 580)], ("#2c2c64", "#8c5c94", "#ffc4a4"), "#a0cca4", 0.4)
    p.floor(242, ("#1c2c4c", "#4c6c7c", "#a4bc84", "#fff4b0"), "#94c8a4", strewn="tufts")
    p.stand(lambda pen: (spiral(pen, 70, 282, 230), spiral(pen, 560, 280, 210)), ("#3c1c54", "#b04c7c", "#ffb48c"))
    p.stand(lambda pen: [(pen.curve((x, 284), (x, 260), (x + 4, 250), (x + 3, 284 - h), 3, 0.4), pen.oval(x + 3, 284 - h, h * 0.4, h * 0.4, 0.8)) for x, h in ((136, 40), (156, 28), (470, 36), (492, 50), (630, 44))], ("#14545c", "#3cc4ac", "#f0ffc0"))
    p.sparks(50, "#fff4a0", 1.7)


@place(71)
def nova(p):
    p.sky("#04030f", "#120c34", "#2c1460")
    p.stars(520, 400)
    p.clouds(150, 120, "#c84cc0", "#2c1c7c", 0.55, 260, 1.5, 1.4)
    p.clouds(90, 90, "#4cc8e8", "#1c2c7c", 0.4, 220, 1.5, 1.2)
    p.disc(320, 112, 22, "#ffffff", 9, 1.0)
    p.shine(lambda pen: [pen.fill([(320 + math.cos(a + 1.57) * 4, 112 + math.sin(a + 1.57) * 4), (320 + math.cos(a) * r, 112 + math.sin(a) * r),
                                   (320 - math.cos(a + 1.57) * 4, 112 - math.sin(a + 1.57) * 4)], 1) for a, r in ((0, 230), (1.571, 110), (3.1416, 230), (-1.571, 110), (0.785, 70), (2.356, 70), (3.927, 70), (5.498, 70))], "#ffe4ff", 6, 0.8)
    p.floor(244, ("#0a0820", "#30286c", "#7c6cc8", "#f0dcff"), "#c078e0", "tiles", 1.0, 0.8, 25)
    p.shine(lambda pen: (pen.line([(-5, 244), (645, 244)], 2, 1), circle_of_runes(pen, 320, 290, 300, 0.2)), "#c890ff", 5, 0.8)
    p.stand(lambda pen: (obelisk(pen, 56, 288, 40, 210), obelisk(pen, 584, 288, 40, 210), obelisk(pen, 150, 264, 22, 110), obelisk(pen, 490, 264, 22, 110)), ("#0a0820", "#3c3480", "#c0a4f8"))
    p.stand(lambda pen: [rock(pen, x, y, s, s * 0.6) for x, y, s in ((110, 90, 34), (516, 70, 44), (446, 170, 22), (206, 180, 20), (250, 40, 14))], ("#0c0a28", "#40387c", "#d0a8f0"))


# 5 Elements

@place(1)
def world_tree(p):
    p.sky("#4a9cdc", "#b4e4f0", "#fff8d0", bottom=238)
    p.glow(130, 50, 220, "#fffbd8", 0.8)
    p.clouds(60, 46, "#ffffff", "#a4cce8", 0.5)
    p.land(238, GREEN, "#b4e0c8", 60, sharp=False)

    def great_tree(pen):
        for side in (-1, 1):
            for root in range(3):
                pen.curve((320 + side * 20, 210), (320 + side * (34 + root * 16), 236), (320 + side * (50 + root * 28), 240), (320 + side * (80 + root * 34), 250), 15 - root * 3, 0.2)
        pen.fill([(270, 252), (292, 190), (286, 110), (354, 110), (348, 190), (372, 252)], pen.round(274, 366, 0.4, 0.06))
        for end, width in (((200, 90), 18), ((440, 90), 18), ((250, 50), 14), ((400, 46), 14)):
            pen.curve((320, 150), (310, 110), end, end, width, 0.16)
        for x, y, w, h in ((320, 40, 330, 110), (190, 84, 190, 80), (452, 84, 190, 80), (320, 84, 240, 60)):
            foliage(pen, x, y, w, h, 240, 0.15, 1)
    p.stand(great_tree, ("#2a2a1c", "#3c7c34", "#98cc4c", "#f8f89c"), "#c0e4c4", 0.12)
    p.floor(240, MEADOW, "#c4e4a8", strewn="tufts")
    p.shine(lambda pen: pen.arch(320, 248, 24, 44, 1), "#ffe890", 8, 0.9)
    p.stand(lambda pen: (rock(pen, 80, 280, 80, 34), rock(pen, 560, 280, 84, 36), mushroom(pen, 140, 282, 26), mushroom(pen, 500, 282, 22), grass(pen, 274, 12, 320)), MEADOW)
    p.shafts(120, -30, "#fffbd0", 0.5)
    p.sparks(60, "#fffbc0", 1.7)


@place(84)
def aura_hall(p):
    p.sky("#1c3c6c", "#5c9cd0", "#e4f8ff", bottom=240)
    p.glow(320, 150, 230, "#ffffff", 0.8)
    p.stand(lambda pen: hall(pen, 6, wall=0.5, draw=lambda pen, x, y, h, w: crystal(pen, x, y, h, w * 1.2)), ("#1c4484", "#74b0e4", "#e4f8ff", "#ffffff"), "#c8ecff", 0.15)
    p.floor(226, ("#20467c", "#74a8d4", "#d4f0ff", "#ffffff"), "#d0ecff", "tiles")
    p.shine(lambda pen: (pen.oval(320, 150, 62, 62, 1), [pen.line([(320 + math.cos(a) * 42, 150 + math.sin(a) * 42), (320 + math.cos(a) * 74, 150 + math.sin(a) * 74)], 5, 0.9) for a in (i * 0.7854 for i in range(8))]), "#ffe99a", 12)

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


@place(6)
def ice_citadel(p):
    p.sky("#1c3468", "#5c90c4", "#d8ecf8", bottom=238)
    p.clouds(60, 56, "#eaf6ff", "#4c78b0", 0.6)
    p.land(238, ("#3c5c94", "#94b8dc", "#f8ffff"), "#bcd8f0", 180, valley=0.6, snow=("#ffffff", 0.25))

    def citadel(pen):
        for x, w, h in ((220, 24, 90), (420, 24, 90), (256, 30, 130), (384, 30, 130), (290, 34, 170), (350, 34, 166), (320, 44, 200)):
            tower(pen, x, 246, w, h * 0.72, h * 0.36)
        bricks(pen, 206, 206, 228, 42, 9, 0.5, 0.75)
        battlements(pen, 206, 206, 228, 9, 0.95)
        pen.arch(320, 248, 36, 42, 0.05)
    p.stand(citadel, ("#24407c", "#78a4d4", "#e4f6ff", "#ffffff"), "#b8d8f4", 0.15)
    p.shine(lambda pen: [pen.arch(x, y, 6, 12, 1) for x, y in ((292, 160), (352, 160), (258, 178), (386, 178), (322, 150), (322, 190))], "#ffe8a0", 4)
    p.floor(244, SNOW, "#cfe6f8")
    p.stand(lambda pen: (crystals(pen, 60, 288, 130, 6), crystals(pen, 590, 288, 140, 6), crystals(pen, 150, 276, 44, 4), crystals(pen, 500, 274, 40, 4)), ("#1c5494", "#6cc0ec", "#f0ffff"))
    p.sparks(140, "#ffffff", 1.5, 0, 310)


@place(78)
def bamboo_village(p):
    p.sky("#141c3c", "#34486c", "#a49c8c", bottom=240)
    p.stars(90, 120)
    p.moon(450, 76, 30)
    p.stand(lambda pen: [bamboo(pen, x + pen.between(-6, 6), 244, 270, 5) for x in range(0, 650, 26)], ("#14283c", "#34585c", "#7c9c8c"), "#50687c", 0.68)
    p.stand(lambda pen: (house(pen, 210, 246, 110, 92), house(pen, 430, 246, 120, 96), pagoda(pen, 320, 246, 84, 150, 3)), ("#140f1c", "#543c3c", "#c4947c"), "#54647c", 0.15)
    p.shine(lambda pen: [pen.box(x, y, 9, 13, 0.8) for x, y in ((184, 214), (204, 214), (228, 214), (402, 212), (426, 212), (448, 212), (314, 224))], "#ffc46a", 5, 0.9)
    p.floor(242, ("#10182c", "#38484c", "#7c8c6c", "#e0d8a0"), "#506478", "slabs")
    p.stand(lambda pen: [bamboo(pen, x, 290, 330, w) for x, w in ((16, 13), (46, 10), (80, 12), (560, 11), (592, 13), (626, 12))], GREEN)

    def lanterns(pen):
        for x, y in ((130, 130), (190, 142), (250, 148), (390, 148), (450, 142), (510, 130)):
            pen.oval(x, y, 19, 23, 0.7)
    p.stand(lambda pen: (pen.curve((70, 96), (200, 140), (440, 140), (570, 96), 1.5, 0.2)), WOOD)
    p.shine(lanterns, "#ff6a3c", 8)
    p.fire([(x, y, 22) for x, y in ((150, 238), (490, 232), (112, 208), (534, 198))], ("#2c5cdc", "#5ca8ff", "#bce4ff", "#ffffff"), "#6cb4ff")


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
    p.stand(lambda pen: [isle(pen, x, y, w) for x, y, w in ((110, 90, 90), (540, 70, 110), (240, 140, 60), (410, 130, 70))], isles, "#b8dcf4", 0.45)
    p.stand(lambda pen: (isle(pen, 90, 186, 170), isle(pen, 556, 176, 160), tower(pen, 70, 184, 22, 56, 26), tree(pen, 570, 176, 56)), isles, "#b8dcf4", 0.12)
    p.stand(lambda pen: [pen.line([(x, y), (x + pen.between(-2, 2), y + h)], 2.6, pen.between(0.5, 1)) for x0, y, h in ((132, 190, 90), (520, 180, 90)) for x in range(x0, x0 + 14, 2)], ("#74b8e4", "#d0f0ff", "#ffffff"), soft=0.8, relief=0)
    p.clouds(250, 22, "#ffffff", "#a8ccf0", 0.95, 110, 2)
    p.floor(256, MEADOW, "#c8e4c0", rough=1.2, strewn="tufts")
    p.stand(lambda pen: (grass(pen, 262, 11, 380), rock(pen, 130, 282, 54, 22), rock(pen, 520, 284, 66, 26), column(pen, 40, 288, 90, 22, True), column(pen, 604, 288, 130, 24)), ("#2c4a2c", "#7c9c4c", "#e0e49c", "#fffce0"))


@place(85)
def coral_palace(p):
    p.sky("#2cb4c8", "#0f6c9c", "#0a3c74", bottom=260)
    p.glow(180, -20, 260, "#e0fff4", 0.8)
    p.stand(lambda pen: (temple(pen, 320, 246, 230, 150, 6), [tower(pen, x, 246, 26, h, 40) for x, h in ((186, 90), (454, 90), (220, 120), (420, 120))]), ("#0c3c6c", "#2c84ac", "#a8f0e4"), "#1c7cac", 0.45)
    p.shine(lambda pen: pen.arch(320, 225, 24, 50, 1), "#fff0a0", 8, 0.9)
    p.floor(244, ("#0c3458", "#3c8c9c", "#a4d8b8", "#f8ffd8"), "#1c7ca4", "ripples", 0.8)

    def coral(pen, x, y, h, spread=0.7):
        for lean in (-0.35, 0, 0.35):
            for end in branches(pen, x + lean * 20, y, h * 0.34, -1.57 + lean, h * 0.11, 3, 0.35, spread, 0.3):
                pen.oval(end[0], end[1], h * 0.08, h * 0.08, 0.95)

    def weed(pen, x, y, h):
        sway = pen.between(-14, 14)
        pen.curve((x, y), (x + sway, y - h * 0.33), (x - sway, y - h * 0.66), (x + sway, y - h), 5, pen.between(0.3, 0.7))
    p.stand(lambda pen: [weed(pen, pen.between(0, 640), pen.between(252, 290), pen.between(40, 120)) for _ in range(36)], ("#0c4448", "#1c8c6c", "#a8ec7c"), "#1c7ca4", 0.2)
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


@place(56)
def twin_forge(p):
    p.sky("#14080c", "#3c1414", "#7c2c18")
    p.stand(lambda pen: hall(pen, 5, wall=0.24), ("#120a0e", "#4c2a28", "#b86c44"))
    p.shine(lambda pen: pen.arch(320, 226, 56, 96, 0), "#d8541c", 18)
    p.fire([(306, 228, 50), (336, 228, 54), (320, 229, 84)])
    p.floor(226, ("#120a0e", "#4c2e2c", "#a0684c", "#ffc890"), "#7c2c18", "tiles", 0.9)
    p.shine(lambda pen: [pen.fill([(320 + s * 64, 228), (320 + s * 80, 228), (320 + s * 242, 400), (320 + s * 174, 400)], 0) for s in (-1, 1)], "#e8480c", 8)
    p.stand(lambda pen: [pen.fill([(320 + s * 68, 228), (320 + s * 76, 228), (320 + s * 226, 400), (320 + s * 190, 400)], 0.5) for s in (-1, 1)], ("#f0641c", "#ffb43c", "#ffe88c"), relief=0, grain=0.9, grain_size=12)

    def blades(pen):
        sword(pen, 236, 254, 170, 0.32)
        sword(pen, 404, 254, 170, -0.32)
    p.shine(blades, "#ff9a4c", 8, 0.5)
    p.stand(blades, ("#6c2414", "#e88c4c", "#fff4d0"))

    def anvil(pen, x, y, s):
        pen.box(x - s * 0.3, y - s * 0.3, s * 0.6, s * 0.3, 0.3)
        pen.fill([(x - s * 0.2, y - s * 0.3), (x + s * 0.2, y - s * 0.3), (x + s * 0.14, y - s * 0.5), (x - s * 0.14, y - s * 0.5)], 0.45)
        pen.fill([(x - s * 0.75, y - s * 0.68), (x - s * 0.35, y - s * 0.75), (x + s * 0.45, y - s * 0.75), (x + s * 0.45, y - s * 0.5), (x - s * 0.3, y - s * 0.5)], pen.down(y - s * 0.75, y - s * 0.5, 0.95, 0.3))
    p.stand(lambda pen: (anvil(pen, 96, 288, 74), anvil(pen, 550, 288, 74)), ("#120e14", "#54484c", "#e0b08c"))
    p.sparks(130, "#ffc46c", 1.3)


@place(86)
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
    p.stand(lambda pen: [rock(pen, x, y, w, h) for x, y, w, h in ((290, 256, 70, 26), (420, 258, 76, 30), (350, 266, 90, 20), (250, 262, 34, 12), (470, 264, 30, 12))], ("#2c2c30", "#7c6c5c", "#f0d0a0"))
    p.shine(lambda pen: cracks(pen, 240, 6), "#ffdc7c", 4, 0.6)
    p.stand(lambda pen: (tree(pen, 50, 282, 170), tree(pen, 606, 280, 150), grass(pen, 270, 13, 360)), ("#242c28", "#5c6c34", "#d0b84c", "#fff09c"))
