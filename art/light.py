"""The light of a rare card's own: it falls on its place and on whoever stands there."""
import numpy as np

from sculpt import blur, moved, rgb

LIGHTS = {  # where it comes from, as seen from the figure
    "beam": (-.15, -1), "fire": (0, 1), "dusk": (-1, -.15), "dawn": (1, -.15), "moon": (.55, -.8), "ring": (0, -.4), "storm": (.5, -.9), "burst": (0, -.2),
    "mist": (-.6, .6), "aurora": (-.4, -.9),
}


def bolt(field, x, y, length, angle, random):
    """A lightning bolt with its branches."""
    for _ in range(int(length)):
        if not (0 <= int(y) < field.shape[0] and 0 <= int(x) < field.shape[1]):
            return
        field[int(y), int(x)] = 1
        if random.random() < .05:
            angle = np.clip(angle + random.normal(0, .8), -1.1, 1.1)
        if random.random() < .006:
            bolt(field, x, y, length * .35, angle + random.choice((-.7, .7)), random)
        x, y = x + np.sin(angle), y + np.cos(angle)


def shed(scene, kind, colour, seed):
    """Lights a place, in place."""
    h, w = scene.shape[:2]
    y, x = np.mgrid[0:h, 0:w].astype(np.float32)
    x, y = x / w - .5, (y - h / 2) / w  # the middle, in widths of the card
    colour, random = rgb(colour), np.random.default_rng(seed)
    scene *= .62
    if kind == "beam":
        spread = np.abs(x - (y + .9) * .1) / (.1 + (y + .9) * .26)
        glow = np.clip(1.3 - spread, 0, 1) * .75 + np.clip(1 - spread * 2.4, 0, 1) * .25
    elif kind == "fire":
        wave = .05 * np.sin(x * 17 + seed) + .03 * np.sin(x * 41)
        glow = np.clip((y + wave + .12) * 1.5, 0, 1) ** 1.2
    elif kind in ("dusk", "dawn"):
        side = -.5 if kind == "dusk" else .5
        away = np.hypot(x - side, y + .12)
        glow = np.clip(1.05 - away, 0, 1) ** 2 * .8 + np.clip((.17 - away) * 60, 0, 1) * .5
    elif kind == "moon":
        away = np.hypot(x - .1, y + .2)
        glow = np.clip((.34 - away) * 90, 0, 1) * .72 + np.exp(-((away - .34).clip(0) * 5) ** 2) * .4 * (away > .34)
    elif kind == "ring":
        away = np.hypot(x, y + .08)
        turn = np.arctan2(y + .08, x)
        rings = sum(np.clip(1 - abs(away - r) * 110, 0, 1) for r in (.3, .33, .45))
        runes = np.clip(1 - abs(away - .39) * 34, 0, 1) * (np.sin(turn * 24) * np.sin(turn * 7 + seed) > .25)
        glow = np.clip(rings + runes * .8, 0, 1) * .9 + np.clip(.6 - away, 0, 1) * .5
    elif kind == "storm":
        field = np.zeros((h, w), np.float32)
        for start in (.12, .86, .62):
            bolt(field, start * w, 0, h * .8, random.normal(0, .25), random)
        glow = np.clip(blur(field, w / 420) * 3.4, 0, 1) + np.clip(blur(field, w / 40) * 7, 0, .6) + np.clip(-y, 0, 1) * .3
    elif kind == "aurora":
        veil = np.sin(x * 7 + 1.4 * np.sin(x * 5 + seed)) * .09 - .22
        glow = np.where(y < veil, np.exp((y - veil) * 3.4), np.exp((veil - y) * 26))
        glow *= .6 + .4 * np.sin(x * 60 + 3 * np.sin(x * 13)) ** 2
    elif kind == "mist":
        glow = np.clip(.5 + .5 * np.sin(x * 6 + 2.2 * np.sin(y * 5 + seed)) * np.cos(y * 9 + x * 4), 0, 1) * np.clip(y + .75, 0, 1) * .75
    else:  # burst
        away, turn = np.hypot(x, y + .1), np.arctan2(y + .1, x)
        teeth = np.interp((turn + np.pi) / (2 * np.pi), np.linspace(0, 1, 41), [*(random.random(40) * .5 + .35), .5])
        glow = np.clip((teeth - away) * 4, 0, 1) * .6 + np.exp(-(away * 3.4) ** 2) * .6
    scene += np.clip(glow, 0, 1)[..., None] * (colour * 1.05 - scene * .55)


def fall_on(body, kind, colour):
    """Lets the light fall on a figure, in place: its side towards the light and the edge there shine, the other side dims."""
    h, w = body.shape[:2]
    right, down = np.array(LIGHTS[kind]) / np.hypot(*LIGHTS[kind])
    y, x = np.mgrid[0:h, 0:w].astype(np.float32)
    side = (x / w - .5) * right + (y / h - .5) * down
    colour, cover = rgb(colour), body[..., 3]
    reach = max(w // 90, 1)
    soft = blur(cover, reach * .5)
    edge = np.clip(cover - moved(soft, round(down * reach), round(right * reach)), 0, 1) * cover
    body[..., :3] *= 1 - np.clip(-side, 0, .5)[..., None] * .55
    body[..., :3] += (np.clip(side, 0, .5) * .4)[..., None] * colour * (.35 + body[..., :3])
    body[..., :3] += (edge * .85)[..., None] * colour
    np.clip(body, 0, 1, out=body)
