"""The 400 cards: thumbnails in one sheet, a medium and a full-screen picture each, and the creatures in battle."""
import csv

import numpy as np
from PIL import Image

import figures
import places
from frames import frame, jewel, raise_up, stars
from kit import ROOT, Job
from palette import ELEMENTS
from sculpt import Finish, blur, over, ramp, rgb, stamp

USES = ["palette.py", "sculpt.py", "portrait.py", "beasts.py", "figures.py", "places.py", "frames.py"]
PARTS = "parts/cards"  # pictures that only other pictures are made of
LARGE, MEDIUM, THUMB = (640, 960), (300, 300), (100, 100)


def cards():
    with open(ROOT / "data/cards.tsv", encoding="utf-8", newline="") as table:
        return list(csv.DictReader(table, delimiter="\t"))


def save(picture, path, **options):
    Image.fromarray((np.clip(picture, 0, 1) * 255 + .5).astype(np.uint8)).save(path, **options)


def load(path):
    return np.asarray(Image.open(path), np.float32) / 255


def resized(picture, size):
    """A copy of another size; colours are weighed by their alpha."""
    bands = picture.copy()
    bands[..., :3] *= bands[..., 3:]
    small = np.stack([np.asarray(Image.fromarray(bands[..., i]).resize(size, Image.LANCZOS)) for i in range(4)], -1)
    small[..., :3] /= np.maximum(small[..., 3:], 1e-3)
    return np.clip(small, 0, 1)


def lay(below, above, x=0, y=0):
    """Lays a picture with alpha onto another, in place; what sticks out is cut."""
    h, w = below.shape[:2]
    left, top = max(x, 0), max(y, 0)
    part = above[top - y:h - y, left - x:w - x]
    target = below[top:top + part.shape[0], left:left + part.shape[1]]
    alpha = part[..., 3:]
    target[..., :3] = target[..., :3] * (1 - alpha) + part[..., :3] * alpha
    if below.shape[2] == 4:
        target[..., 3:] += alpha * (1 - target[..., 3:])


def make_place(kit, target, name):
    save(places.place(kit, name), target)


def make_frame(kit, target, element, tier, size):
    save(frame(kit, element, tier, size), target)


def tinted(scene, element, amount):
    """A place in the light of an element."""
    e = ELEMENTS[element]
    light = scene @ np.array([.3, .55, .15], np.float32)
    return scene * (1 - amount) + ramp(light, [rgb(e.deep) * .5, rgb(e.deep), rgb(e.base), rgb(e.light), rgb(e.shine)]) * amount


def closeup(focus, person):
    """The square that a small picture shows: middle x, middle y and half its side."""
    left, top, right, bottom = focus
    if person:
        bottom = max(bottom, figures.CENTRE[1] + 170)
    half = int(max(right - left, bottom - top) / 2 * 1.06)
    return (left + right) // 2, (top + bottom) // 2, max(half, 215 if person else 190)


def halo(scene, shape, element, star, seed):
    """Light around the creature: a glow for all, rays and sparks for the rare."""
    e = ELEMENTS[element]
    h, w = scene.shape[:2]
    unit = w / 640
    cover = np.zeros((h, w), np.float32)
    cover[...] = shape
    soft = blur(cover, 26 * unit)
    scene *= 1 - .32 * blur(cover, 60 * unit)[..., None]
    scene += (np.clip(soft * 1.5, 0, 1) * (.10 + .045 * star))[..., None] * rgb(e.light)
    random = np.random.default_rng(seed)
    if star >= 5:
        y, x = np.mgrid[0:h, 0:w].astype(np.float32)
        middle = (w / 2, h * .45)
        angle, away = np.arctan2(y - middle[1], x - middle[0]), np.hypot(x - middle[0], y - middle[1]) / w
        rays = np.clip(np.sin(angle * (8 + star) + seed) * 2.2, 0, 1) * np.clip(1.15 - away * 1.25, 0, 1) ** 1.5
        scene += (rays * (.05 + .028 * (star - 4)))[..., None] * rgb(e.light)
    sparks = np.zeros((h, w), np.float32)
    for _ in range(star * star * 2):
        x, y = random.integers(4, w - 4), random.integers(4, h - 4)
        sparks[y, x] = random.random() ** 2
    big = blur(sparks, 1.6 * unit) * 16 * unit ** 2 + blur(sparks, 5 * unit) * 42 * unit ** 2
    scene += np.clip(big, 0, 1)[..., None] * rgb(e.shine)


def title(text, x, y, width, size, weight):
    """A line of capitals, narrowed when it would not fit."""
    guess = len(text) * size * .68
    fit = f'textLength="{width}" lengthAdjust="spacingAndGlyphs"' if guess > width else ""
    text = text.replace("&", "&amp;").replace("<", "&lt;")
    return (f'<text x="{x}" y="{y}" font-family="Quattrocento" font-weight="{weight}" font-size="{size}" text-anchor="middle" {fit}>{text}</text>')


def make_card(kit, large, medium, thumb, monster, number, name, alias, element, star, look, scene, frames):
    look = dict(look)
    sculptor = figures.Sculptor(kit, element, look)
    creature = sculptor.build()
    scene = tinted(load(kit.out / scene)[..., :3], element, .2)
    if number % 2:
        scene = scene[:, ::-1]
    person = "hair" in look

    # full screen
    picture = scene * .86
    left, top, right, bottom = sculptor.focus
    scale = min(1.08 if person else 1 + .01 * star, 560 / (right - left))
    size = tuple(int(v * scale) for v in figures.SIZE)
    body = resized(creature, size)
    x = 320 - int((figures.CENTRE[0] if person else (left + right) / 2) * scale)
    y = (500 if person else 446) - int(figures.CENTRE[1] * scale)
    y += max(0, 44 - y - int(top * scale))
    layer = np.zeros((960, 640, 4), np.float32)
    lay(layer, body, x, y)
    halo(picture, layer[..., 3], element, star, number)
    if not person:
        ys, xs = np.nonzero(layer[..., 3] > .5)
        ground = min(ys.max() + 6, 940)
        yy, xx = np.mgrid[0:960, 0:640].astype(np.float32)
        half = (xs.max() - xs.min()) * .42
        shadow = np.clip(1.2 - np.hypot((xx - xs.mean()) / half, (yy - ground) / (half * .16)), 0, 1) * .55
        picture *= 1 - shadow[..., None]
    lay(picture, layer)
    dusk = np.clip((np.arange(960, dtype=np.float32)[:, None, None] - 690) / 150, 0, 1)
    picture *= 1 - dusk ** 1.5 * .86
    picture = np.concatenate([picture, np.ones((960, 640, 1), np.float32)], -1)
    lay(picture, load(kit.out / frames[0]))
    letters = Finish(figures.cloth("gold"), figures.cloth("gold"), figures.cloth("gold"), "#160a08", "", "#ff9a30", swell=.3)
    raise_up(picture, title(name, 320, 880, 520, 50, "bold"), letters, 330)
    if alias:
        mask = stamp(title(alias, 320, 914, 500, 23, "normal"), LARGE, 256, 256)
        over(picture, rgb("#120a0e"), np.clip(blur(mask, 2) * 2.4, 0, 1) * .8)
        over(picture, rgb("#fff0cc"), mask)
    stars(picture, star, 320, 816, 22, 46)
    jewel(kit, picture, element, 72, 74, 36)
    save(picture[..., :3], large, quality=88)

    # square ones: closer to the creature
    x, y, half = closeup(sculptor.focus, person)
    wide = np.zeros((2 * half, 2 * half, 4), np.float32)
    lay(wide, creature, half - x, half - y)
    for target, size, path in ((medium, MEDIUM[0], frames[1]), (thumb, THUMB[0], frames[2])):
        square = np.stack([np.asarray(Image.fromarray(np.ascontiguousarray(scene[300:900, 20:620, i])).resize((size, size), Image.LANCZOS))
                           for i in range(3)], -1)
        square = tinted(square, element, .3 if size > 100 else .7) * .8
        inner = int(size * .9)
        body = np.zeros((size, size, 4), np.float32)
        lay(body, resized(wide, (inner, inner)), (size - inner) // 2, (size - inner) // 2)
        halo(square, body[..., 3], element, star if size > 100 else min(star, 4), number)
        lay(square, body)
        square = np.concatenate([np.clip(square, 0, 1), np.ones((size, size, 1), np.float32)], -1)
        lay(square, load(kit.out / path))
        if size > 100:
            stars(square, star, size / 2, size - 24, 13, 25)
            jewel(kit, square, element, 36, 36, 22)
        save(square[..., :3], target, **({"quality": 90} if size > 100 else {}))

    save(standing(creature, sculptor.feet()), monster)


def standing(creature, feet):
    """A creature as it stands in battle: on the lower edge, 350 high, 150 to 400 wide."""
    creature = creature[:feet]
    ys, xs = np.nonzero(creature[..., 3] > .1)
    box = creature[ys.min():ys.max() + 1, xs.min():xs.max() + 1]
    h, w = box.shape[:2]
    scale = min(350 / h, 400 / w)
    body = resized(box, (max(int(w * scale), 1), int(h * scale)))
    picture = np.zeros((350, max(body.shape[1], 150), 4), np.float32)
    lay(picture, body, (picture.shape[1] - body.shape[1]) // 2, 350 - body.shape[0])
    return picture


def make_monster(kit, target, element, look):
    sculptor = figures.Sculptor(kit, element, dict(look))
    creature = sculptor.build()
    save(standing(creature, sculptor.feet()), target)


def make_sheet(kit, target, thumbs):
    sheet = Image.new("RGB", (2000, 2000))
    for i, thumb in enumerate(thumbs):
        sheet.paste(Image.open(kit.out / thumb), (i % 20 * 100, i // 20 * 100))
    sheet.save(target, quality=93, subsampling=0)


def jobs(kit):
    for name in places.PLACES:
        yield Job([f"{PARTS}/place/{name}.png"], make_place, (name,))
    for element in ELEMENTS:
        for tier in range(5) if element != "heart" else ():
            for size in (LARGE, MEDIUM, THUMB):
                yield Job([f"{PARTS}/frame/{element}-{tier}-{size[0]}.png"], make_frame, (element, tier, size))
    looks = figures.read("cards.txt")
    thumbs = []
    for card in cards():
        number, star, element = int(card["cardDataID"]), int(card["star"]), card["element"]
        look = looks[number]
        scene = f"{PARTS}/place/{look['place']}.png"
        frames = tuple(f"{PARTS}/frame/{element}-{(star - 1) // 2}-{size[0]}.png" for size in (LARGE, MEDIUM, THUMB))
        thumbs.append(f"{PARTS}/thumb/{number}.png")
        pictures = "server/assets/game/pictures/cards"
        yield Job([f"{pictures}/large/{number}.jpg", f"{pictures}/medium/{number}.jpg", thumbs[-1], f"monster/{card['monsterID']}.png"],
                  make_card, (number, card["name"], card["alias"], element, star, tuple(sorted(look.items())), scene, frames),
                  [scene, *frames])
    for number, look in figures.read("monsters.txt").items():
        yield Job([f"monster/{number}.png"], make_monster, (look.pop("element"), tuple(sorted(look.items()))))
    yield Job(["spritesheet/cardasset.jpg"], make_sheet, (tuple(thumbs),), thumbs)
