"""A card's pictures: full screen with its name, square, and the creature alone as it stands in battle."""
from dataclasses import dataclass

import numpy as np

import light
from cloths import cloth
from figures import CENTRE, SIZE
from frames import jewel, raise_up, stars
from palette import ELEMENTS
from pixels import lay, resized
from sculpt import Finish, blur, over, ramp, rgb, stamp

LARGE, MEDIUM, THUMB = (640, 960), (256, 256), (100, 100)


@dataclass
class Card:
    number: int
    name: str
    alias: str
    element: str
    star: int


def tinted(scene, element, amount):
    """A place in the light of an element."""
    e = ELEMENTS[element]
    light = scene @ np.array([.3, .55, .15], np.float32)
    return scene * (1 - amount) + ramp(light, [rgb(e.deep) * .5, rgb(e.deep), rgb(e.base), rgb(e.light), rgb(e.shine)]) * amount


def backdrop(painting, card):
    """A tall part of a painted place; each line of cards has its own."""
    height, width = painting.shape[:2]
    part = height * LARGE[0] // LARGE[1]
    line = sum(map(ord, card.alias))
    left = (width - part) * (4 + line % 3) // 10
    tall = resized(painting[:, left:left + part], LARGE)
    tall = np.stack([blur(tall[..., i], 1.4) for i in range(3)], -1)  # out of focus, behind the figure
    return tinted(tall[:, ::-1] if line % 2 else tall, card.element, .3)


def shine(scene, body, card, star, own):
    """Light around a figure: a glow for all, sparks by rank, and rays from five stars on or a light of its own."""
    e, cover = ELEMENTS[card.element], body[..., 3]
    h, w = scene.shape[:2]
    unit = w / 640
    if own:
        kind, tint = own.split(":")
        light.shed(scene, kind, cloth(tint)[3], card.number)
        light.fall_on(body, kind, cloth(tint)[3])
    scene *= 1 - .32 * blur(cover, 60 * unit)[..., None]
    scene += (np.clip(blur(cover, 26 * unit) * 1.5, 0, 1) * (.1 + .045 * star))[..., None] * rgb(e.light)
    if star >= 5 and not own:
        y, x = np.mgrid[0:h, 0:w].astype(np.float32)
        x, y = x / w - .5, (y - h * .45) / w
        rays = np.clip(np.sin(np.arctan2(y, x) * (8 + star) + card.number) * 2.2, 0, 1) * np.clip(1.15 - np.hypot(x, y) * 1.25, 0, 1) ** 1.5
        scene += (rays * (.05 + .028 * (star - 4)))[..., None] * rgb(e.light)
    random = np.random.default_rng(card.number)
    sparks = np.zeros((h, w), np.float32)
    count = star * star * 2
    sparks[random.integers(4, h - 4, count), random.integers(4, w - 4, count)] = random.random(count) ** 2
    sparks = (blur(sparks, 1.6 * unit) * 16 + blur(sparks, 5 * unit) * 42) * unit ** 2
    scene += np.clip(sparks, 0, 1)[..., None] * rgb(e.shine)


def shadow(scene, cover):
    """The ground below a creature lies in its shade."""
    ys, xs = np.nonzero(cover > .5)
    y, x = np.mgrid[0:scene.shape[0], 0:scene.shape[1]].astype(np.float32)
    half = (xs.max() - xs.min()) * .42
    away = np.hypot((x - xs.mean()) / half, (y - ys.max() - 6) / (half * .16))
    scene *= 1 - np.clip(1.2 - away, 0, 1)[..., None] * .55


def line(text, y, size, weight):
    """A centred line of a card's writing."""
    text = text.replace("&", "&amp;").replace("<", "&lt;")
    return f'<text x="320" y="{y}" font-family="Quattrocento" font-weight="{weight}" font-size="{size}" text-anchor="middle">{text}</text>'


def large(kit, card, figure, scene, frame):
    """The card that fills the screen."""
    left, top, right, bottom = figure.focus
    if figure.human:  # a little aside, so that the hands are on the card
        scale = min(1, 620 / (right - left), 700 / (figure.feet - top)) if figure.face is None else .86
        x, y = 320 - int((CENTRE[0] + left + right) / 3 * scale), 812 - int(figure.feet * scale)
        x = int(np.clip(x, LARGE[0] - SIZE[0] * scale, 0))  # what it holds ends at the card's edge
    else:
        scale = min(1 + .01 * card.star, 560 / (right - left))
        x, y = 320 - int((left + right) / 2 * scale), 738 - int(bottom * scale)
    y += max(0, 44 - y - int(top * scale))
    body = np.zeros((960, 640, 4), np.float32)
    lay(body, resized(figure.canvas, (int(SIZE[0] * scale), int(SIZE[1] * scale))), x, y)

    picture = scene * .95
    shine(picture, body, card, card.star, figure.look.get("light"))
    if not figure.human:
        shadow(picture, body[..., 3])
    lay(picture, body)
    dusk = np.clip((np.arange(960, dtype=np.float32)[:, None, None] - 690) / 150, 0, 1)
    picture *= 1 - dusk ** 1.5 * .86
    lay(picture, frame)

    picture = np.concatenate([picture, np.ones((960, 640, 1), np.float32)], -1)
    gold = cloth("gold")
    raise_up(picture, line(card.name, 880, 50, "bold"), Finish(gold, gold, gold, "#160a08", "", "#ff9a30", swell=.3), 330)
    alias = stamp(line(card.alias, 914, 23, "normal"), LARGE, 256, 256)
    over(picture, rgb("#120a0e"), np.clip(blur(alias, 2) * 2.4, 0, 1) * .8)
    over(picture, rgb("#fff0cc"), alias)
    stars(picture, card.star, 320, 816, 22, 46)
    jewel(kit, picture, card.element, 72, 74, 36)
    return picture[..., :3]


def square(kit, card, figure, scene, frame, size):
    """A closer look; a thumbnail goes without stars and shows its element in the whole ground."""
    thumb = size == THUMB
    left, top, right, bottom = figure.focus if figure.face is None else figure.face
    if figure.human and figure.face is None:
        bottom = max(bottom, CENTRE[1] + 120)
    half = int(np.clip(max(right - left, bottom - top) * (.5 if figure.human else .53), 190, 262 if figure.human else 999))
    x, y = (left + right) // 2, (top + bottom) // 2
    if figure.human and figure.face is None:  # a long weapon draws the eye aside, but not away from the face
        x = int(np.clip(x, CENTRE[0] - 50, CENTRE[0] + 50))
    close = np.zeros((2 * half, 2 * half, 4), np.float32)
    lay(close, figure.canvas, half - x, half - y)
    inner = int(size[0] * .9)
    body = np.zeros((size[1], size[0], 4), np.float32)
    lay(body, resized(close, (inner, inner)), (size[0] - inner) // 2, (size[1] - inner) // 2)

    picture = tinted(resized(scene[300:900, 20:620], size), card.element, .7 if thumb else .3) * .8
    shine(picture, body, card, min(card.star, 4) if thumb else card.star, figure.look.get("light"))
    lay(picture, body)
    lay(picture, frame)
    if not thumb:
        picture = np.concatenate([picture, np.ones((size[1], size[0], 1), np.float32)], -1)
        stars(picture, card.star, size[0] / 2, size[1] - 24, 13, 25)
        jewel(kit, picture, card.element, 36, 36, 22)
    return picture[..., :3]


def standing(figure):
    """The figure in battle: on the lower edge, 350 high, 150 to 400 wide."""
    whole = figure.canvas[:figure.feet].copy()
    beside = np.arange(SIZE[0], dtype=np.float32)
    whole[..., 3] *= np.clip(np.minimum(beside, SIZE[0] - 1 - beside) / 46, 0, 1)  # what is larger than the canvas fades away
    if not figure.human:  # and so does what hangs behind a creature, towards the ground
        above = np.arange(len(whole), 0, -1, dtype=np.float32)[:, None]
        whole[..., 3] *= np.maximum(np.clip(above / 90, 0, 1), figure.body[:figure.feet] > .3)
    ys, xs = np.nonzero(whole[..., 3] > .1)
    box = whole[ys.min():ys.max() + 1, xs.min():xs.max() + 1]
    scale = min(350 / box.shape[0], 400 / box.shape[1])
    body = resized(box, (max(int(box.shape[1] * scale), 1), int(box.shape[0] * scale)))
    picture = np.zeros((350, max(body.shape[1], 150), 4), np.float32)
    lay(picture, body, (picture.shape[1] - body.shape[1]) // 2, 350 - body.shape[0])
    return picture
