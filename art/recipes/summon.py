"""The room where cards are summoned: its painting, the pots of flames, and card backs that tell what they hide."""
import math

import numpy as np
from PIL import Image

import cardback
from cloths import cloth
from frames import jewel
from kit import Job
from painting import Painting
from palette import ELEMENTS, document, emblem
from pixels import lay, resized, save
from props import brazier, bricks, circle_of_runes, column
from sculpt import blur, over, rgb
from turned import vessel

USES = [*cardback.USES, "painting.py", "props.py", "turned.py"]
PARTS = "parts/summon"

ROOM = (640, 960)
CARD, BIG_POT, SMALL_POT, FLAME = (266, 400), (300, 200), (110, 100), (90, 120)
LIGHT = 400

BACKS = {"unknow": "unknown", "common": "common", "uncommon": "uncommon", "rare": "rare"}
# Metal, the flames' element and the colours of the embers.
POTS = {
    "copper": ("bronze", "water", ("#06101c", "#0a2c6a", "#2a7cf0", "#9ad8ff", "#ffffff")),
    "silver": ("silver", "dark", ("#0c0418", "#34107a", "#8a4af0", "#d8b0ff", "#ffffff")),
    "gold": ("gold", "fire", ("#1c0604", "#8a1c08", "#ff7a1c", "#ffd45c", "#ffffe8")),
}

MARBLE = ("#080612", "#2c2450", "#8470bc", "#e8dcff")
STATUE = ("#120e24", "#4c4080", "#b8a4ec", "#ffffff")
BRASS = ("#1c0c06", "#7a4a14", "#f0b848", "#fff6d0")


def apse(pen):
    """The far wall with its round window and the niche behind the floating card."""
    bricks(pen, 0, -10, 640, 640, 26, 0.26, 0.42)
    for width, height, value in ((268, 358, 0.75), (224, 347, 0.35), (200, 338, 0.02)):
        pen.arch(320, 626, width, height, value)
    for size, value in ((212, 0.85), (190, 0.3), (180, 0.08)):
        pen.oval(320, 140, size, size, value)


def panes(pen, turn):
    """One colour of the round window."""
    for angle, away, width, height in ((turn, 66, 32, 26), (turn + 30, 66, 32, 26), (turn + 15, 34, 25, 21)):
        angle = math.radians(angle)
        pen.oval(320 + math.cos(angle) * away, 140 + math.sin(angle) * away, width, height, 0.3, angle)


def dragon(pen, shape, x, flip):
    """A stone dragon on its pedestal."""
    pen.foot(x, 720, 90)
    for y, width, height, light in ((690, 132, 30, 0.9), (590, 112, 100, 0.8), (574, 128, 20, 1)):
        pen.box(x - width / 2, y, width, height, pen.round(x - width / 2, x + width / 2, light, 0.2))
    pen.figure(shape, x, 580, 150, 0.55, flip)


def magic_circle(pen, figure):
    """A ring of runes on the floor, with the signs of the six gems."""
    circle_of_runes(pen, 320, 790, 590, 0.46)
    for turn, element in enumerate(ELEMENTS.values()):
        angle = math.tau * turn / len(ELEMENTS)
        pen.context.save()
        pen.context.translate(320 + math.cos(angle) * 212, 790 + math.sin(angle) * 98)
        pen.context.scale(1, 0.5)
        pen.figure(figure(element.sign), 0, 24, 48, 1)
        pen.context.restore()


def make_room(kit, target):
    p = Painting(57, *ROOM, figure=kit.shape)
    p.stand(apse, MARBLE, "#3a2878", 0.2, grain_size=14)
    p.glow(320, 140, 240, "#b08cff", 0.55)
    for turn, element in enumerate(ELEMENTS.values()):
        p.shine(lambda pen: panes(pen, turn * 60 - 105), element.base, 6, 0.85)
    p.shine(lambda pen: pen.oval(320, 140, 26, 26, 1), "#ffe9a0", 9)
    p.glow(320, 480, 210, "#7a4ae0", 0.55, 1.5)
    pillars = [(320 + side * away, foot, 900, width) for away, foot, width in ((206, 634, 34), (252, 660, 44), (316, 700, 60)) for side in (-1, 1)]
    p.stand(lambda pen: [column(pen, *pillar) for pillar in pillars], MARBLE, "#3a2878", 0.08, grain_size=14)

    p.floor(618, ("#151028", "#4a3c7c", "#a08cdc", "#e8dcff"), "#4a3488", "tiles", haze_reach=50)
    dull = p.paint.copy()
    p.water(618, "#2a1c50", 0.8, 0.15)
    p.paint += 0.62 * (dull - p.paint)  # the floor is polished
    p.shafts(320, 40, "#c8a8ff", 0.5, 0.5, 0, 900)

    p.stand(lambda pen: [dragon(pen, kit.shape("dragon-head"), *place) for place in ((74, False), (566, True))], STATUE, relief=0.5)
    p.stand(lambda pen: [brazier(pen, x, 690, 120) for x in (158, 482)], BRASS)
    p.fire([(158, 576, 70), (482, 576, 70)])
    p.shine(lambda pen: magic_circle(pen, kit.shape), "#c890ff", 7, 1)
    p.mist(690, 40, "#8a6ad8", 0.3)
    p.sparks(130, "#f0dcff", 1.8, 60, 900)
    p.finish(vignette=0.5).resize(ROOM, Image.LANCZOS).save(target)


def make_back(kit, target, name):
    """A card's back, worked at the size of a whole card."""
    save(resized(cardback.draw(kit, name, ROOM), CARD), target)


def make_pot(kit, target, size, kind):
    rim, element, embers = POTS[kind]
    w, h = size
    pot = vessel(size, cloth(rim), embers)
    ink = np.zeros_like(pot)
    over(ink, rgb("#120a0e"), np.clip(blur(pot[..., 3], 1.1) * 2.4, 0, 1))
    lay(ink, pot)
    jewel(kit, ink, element, w / 2, h * 0.52, w * 0.065)
    save(ink, target)


def make_flame(kit, target):
    """What the finger takes hold of; the flame itself is made of particles."""
    kit.svg(document(*FLAME, emblem(kit, "flame", "fire", 0, 15, 90)), target)


def make_light(kit, target):
    """What breaks out behind a card. It is white: the game gives it its colour."""
    y, x = np.mgrid[:LIGHT, :LIGHT] - (LIGHT - 1) / 2
    away, angle = np.hypot(x, y) / (LIGHT / 2), np.arctan2(y, x)
    beams = sum(strength * np.clip(np.cos(angle * count + turn), 0, 1) ** width for count, turn, width, strength in ((9, 0.7, 2, 0.65), (14, 2, 5, 0.35), (5, 4, 9, 0.4)))
    light = np.clip(1 - away, 0, 1) ** 1.2 * (0.2 + beams)
    white = np.full((LIGHT, LIGHT, 4), 255, np.uint8)
    white[..., 3] = np.clip(light, 0, 1) * 255
    Image.fromarray(white).save(target)


def make_sheet(kit, picture, regions, parts):
    sheet, rows = Image.new("RGBA", (2048, 1024)), ""
    for name, x, y in parts:
        part = Image.open(kit.out / f"{PARTS}/{name}.png")
        sheet.paste(part, (x, y))
        rows += f'  <SubTexture name="{name}" x="{x}" y="{y}" width="{part.width}" height="{part.height}"/>\n'
    sheet.save(picture)
    regions.write_text(f'<?xml version="1.0" encoding="UTF-8"?>\n<TextureAtlas imagePath="{picture.name}">\n{rows}</TextureAtlas>\n')


def jobs(kit):
    yield Job([f"{PARTS}/summon_bg.png"], make_room)
    yield Job([f"{PARTS}/fire.png"], make_flame)
    yield Job([f"{PARTS}/light.png"], make_light)
    parts = [("summon_bg", 0, 0), ("fire", 980, 604), ("light", 1100, 606)]
    yield Job([f"{PARTS}/backcard_epic.png"], make_back, ("epic",))  # only the shop shows it
    for i, (name, back) in enumerate(BACKS.items()):
        yield Job([f"{PARTS}/backcard_{name}.png"], make_back, (back,))
        parts.append((f"backcard_{name}", 642 + i * 268, 0))
    for i, kind in enumerate(POTS):
        for name, size, x, y in (("big", BIG_POT, 642 + i * 302, 402), ("small", SMALL_POT, 642 + i * 112, 604)):
            yield Job([f"{PARTS}/{kind}_{name}pot.png"], make_pot, (size, kind))
            parts.append((f"{kind}_{name}pot", x, y))
    yield Job(["summon/summonasset.png", "summon/summonasset.xml"], make_sheet, (parts,), [f"{PARTS}/{name}.png" for name, _, _ in parts])
