"""The light of a rare card's own: it falls on its place and on whoever stands there."""
import numpy as np

from sculpt import blur, moved, rgb

LIGHTS = {}


def comes_from(right, down):
    """Registers a light with its direction as seen from the figure. Its function tells how bright each point of a place is,
    (x, y) being measured from the middle of the card in widths of it."""

    def register(paint):
        LIGHTS[paint.__name__] = paint, np.array((right, down)) / np.hypot(right, down)
        return paint

    return register


@comes_from(-0.15, -1)
def beam(x, y, random):
    """A shaft from above."""
    spread = np.abs(x - (y + 0.9) * 0.1) / (0.1 + (y + 0.9) * 0.26)
    return np.clip(1.3 - spread, 0, 1) * 0.75 + np.clip(1 - spread * 2.4, 0, 1) * 0.25


@comes_from(0, 1)
def fire(x, y, random):
    """A blaze below."""
    wave = 0.05 * np.sin(x * 17 + random.random() * 9) + 0.03 * np.sin(x * 41)
    return np.clip((y + wave + 0.12) * 1.5, 0, 1) ** 1.2


def low_sun(x, y):
    away = np.hypot(x, y + 0.12)
    return np.clip(1.05 - away, 0, 1) ** 2 * 0.8 + np.clip((0.17 - away) * 60, 0, 1) * 0.5


@comes_from(-1, -0.15)
def dusk(x, y, random):
    return low_sun(x + 0.5, y)


@comes_from(1, -0.15)
def dawn(x, y, random):
    return low_sun(x - 0.5, y)


@comes_from(0.55, -0.8)
def moon(x, y, random):
    away = np.hypot(x - 0.1, y + 0.2)
    return np.where(away < 0.34, 0.72, np.exp(-(((away - 0.34) * 5) ** 2)) * 0.4)


@comes_from(0, -1)
def ring(x, y, random):
    """A magic circle with its runes."""
    away, turn = np.hypot(x, y + 0.08), np.arctan2(y + 0.08, x)
    rings = sum(np.clip(1 - abs(away - radius) * 110, 0, 1) for radius in (0.3, 0.33, 0.45))
    runes = np.clip(1 - abs(away - 0.39) * 34, 0, 1) * (np.sin(turn * 24) * np.sin(turn * 7 + random.random() * 6) > 0.25)
    return np.clip(rings + runes * 0.8, 0, 1) * 0.9 + np.clip(0.6 - away, 0, 1) * 0.5


def strike(field, x, y, length, angle, random):
    """Draws a lightning bolt with its branches."""
    for _ in range(int(length)):
        if not (0 <= y < field.shape[0] and 0 <= x < field.shape[1]):
            return
        field[int(y), int(x)] = 1
        if random.random() < 0.05:
            angle = np.clip(angle + random.normal(0, 0.8), -1.1, 1.1)
        if random.random() < 0.006:
            strike(field, x, y, length * 0.35, angle + random.choice((-0.7, 0.7)), random)
        x, y = x + np.sin(angle), y + np.cos(angle)


@comes_from(0.5, -0.9)
def storm(x, y, random):
    bolts, (h, w) = np.zeros(x.shape, np.float32), x.shape
    for start in (0.12, 0.86, 0.62):
        strike(bolts, start * w, 0, h * 0.8, random.normal(0, 0.25), random)
    return np.clip(blur(bolts, w / 420) * 3.4, 0, 1) + np.clip(blur(bolts, w / 40) * 7, 0, 0.6) + np.clip(-y, 0, 1) * 0.3


@comes_from(-0.4, -0.9)
def aurora(x, y, random):
    veil = np.sin(x * 7 + 1.4 * np.sin(x * 5 + random.random() * 6)) * 0.09 - 0.22
    return np.exp(np.where(y < veil, (y - veil) * 3.4, (veil - y) * 26)) * (
        0.6 + 0.4 * np.sin(x * 60 + 3 * np.sin(x * 13)) ** 2
    )


@comes_from(-0.6, 0.6)
def mist(x, y, random):
    swirl = np.sin(x * 6 + 2.2 * np.sin(y * 5 + random.random() * 6)) * np.cos(y * 9 + x * 4)
    return (0.5 + 0.5 * swirl) * np.clip(y + 0.75, 0, 1) * 0.75


@comes_from(0, -1)
def burst(x, y, random):
    """A star with jagged rays."""
    away, turn = np.hypot(x, y + 0.1), np.arctan2(y + 0.1, x)
    tips = random.random(40) * 0.5 + 0.35
    reach = np.interp(turn, np.linspace(-np.pi, np.pi, 41), [*tips, tips[0]])
    return np.clip((reach - away) * 4, 0, 1) * 0.6 + np.exp(-((away * 3.4) ** 2)) * 0.6


def shed(scene, kind, colour, seed):
    """Lights a place, in place."""
    h, w = scene.shape[:2]
    y, x = np.mgrid[0:h, 0:w].astype(np.float32)
    glow = LIGHTS[kind][0](x / w - 0.5, (y - h / 2) / w, np.random.default_rng(seed))
    scene *= 0.62
    scene += np.clip(glow, 0, 1)[..., None] * (rgb(colour) * 1.05 - scene * 0.55)


def fall_on(body, kind, colour):
    """Lets the light fall on a figure, in place: its side towards the light and the edge there shine, the other side dims."""
    h, w = body.shape[:2]
    right, down = LIGHTS[kind][1]
    y, x = np.mgrid[0:h, 0:w].astype(np.float32)
    side = ((x / w - 0.5) * right + (y / h - 0.5) * down)[..., None]
    colour, cover, reach = rgb(colour), body[..., 3], max(w / 90, 1)
    edge = np.clip(cover - moved(blur(cover, reach / 2), round(-down * reach), round(-right * reach)), 0, 1) * cover
    body[..., :3] *= 1 - np.clip(-side, 0, 0.5) * 0.55
    body[..., :3] += np.clip(side, 0, 0.5) * 0.4 * colour * (0.35 + body[..., :3]) + edge[..., None] * 0.85 * colour
    np.clip(body, 0, 1, out=body)
