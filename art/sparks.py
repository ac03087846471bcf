"""Light, smoke and splinters: the small pictures that effects are made of. Each is drawn once.

Each function gives a picture in its element's colours, ready to be laid on with "add" (lights) or to stand by itself
(bodies). Lights point to the right where they have a direction.
"""
from functools import lru_cache

import numpy as np
from PIL import Image
from scipy import ndimage

from painting import noise
from palette import SHADES, document, emblem, gradient
from render import picture
from sculpt import ramp, rgb

WHITE = "#ffffff"


def plane(width, height=None):
    """Coordinates from -1 to 1 over a picture."""
    height = height or width
    y, x = np.mgrid[0:height, 0:width].astype(np.float32)
    return (x + 0.5) * 2 / width - 1, (y + 0.5) * 2 / height - 1


def finished(colour, alpha):
    return Image.fromarray((np.clip(np.dstack([colour, alpha]), 0, 1) * 255 + 0.5).astype(np.uint8), "RGBA")


def lit(strength, element):
    """Light of an element: white where it is strongest, its pure colour where it fades. The picture's "cool" is what a
    movie tints it with while it dies away, or white light would turn grey."""
    e = SHADES[element]
    strength = np.clip(strength, 0, 1)
    colours = [rgb(c) for c in (e.base, e.base, e.light, e.shine, WHITE)]
    light = finished(ramp(strength, colours), strength)
    light.info["cool"] = tuple(0.35 * rgb(e.light) + 0.65 * rgb(e.base))
    return light


# Lights


@lru_cache(None)
def glow(element, size=128):
    """A soft ball of light."""
    x, y = plane(size)
    away = np.clip(1 - np.hypot(x, y), 0, 1)
    return lit(0.75 * away**2.2 + 0.5 * away**7, element)


@lru_cache(None)
def flare(element, size=256, points=4, thin=0.035):
    """A star that flashes, with long fine points."""
    x, y = plane(size)
    away, angle = np.hypot(x, y), np.arctan2(y, x)
    total = 0.9 * np.exp(-((away / 0.1) ** 2)) + 0.35 * np.clip(1 - away, 0, 1) ** 4
    for i in range(points):
        turn = angle - i * 2 * np.pi / points
        along, across = away * np.cos(turn), away * np.sin(turn)
        reach = np.clip(1 - along, 0, 1) * (along > 0)
        total += reach**1.6 * np.exp(-((across / (thin * (0.15 + reach))) ** 2))
    return lit(total, element)


@lru_cache(None)
def ring(element, size=256):
    """A shock wave: a sharp, uneven edge that drags its light behind."""
    x, y = plane(size)
    away, angle = np.hypot(x, y) - 0.9, np.arctan2(y, x)
    power = 0.62 + 0.2 * np.sin(3 * angle + 1) + 0.14 * np.sin(7 * angle + 2.2) + 0.1 * np.sin(17 * angle)
    edge = np.exp(-((away / np.where(away > 0, 0.022, 0.05)) ** 2))
    trail = np.exp(np.minimum(away, 0) / (0.1 + 0.12 * power)) * (away < 0) * 0.5
    return lit(np.maximum(edge, trail) * power, element)


@lru_cache(None)
def rays(element, size=256, seed=1, count=26):
    """Rays of uneven length that burst from the middle."""
    rng = np.random.default_rng(seed)
    x, y = plane(size)
    away, angle = np.hypot(x, y), np.arctan2(y, x)
    total = np.zeros_like(x)
    for turn, reach, thin in zip(
        (np.arange(count) + rng.uniform(-0.35, 0.35, count)) * 2 * np.pi / count,
        rng.uniform(0.5, 1, count),
        rng.uniform(0.03, 0.09, count),
    ):
        off = np.abs((angle - turn + np.pi) % (2 * np.pi) - np.pi)
        total = np.maximum(total, np.clip(1 - off / thin, 0, 1) * np.clip(1 - away / reach, 0, 1) ** 0.8)
    return lit(0.85 * total + 0.6 * np.clip(1 - away * 2.4, 0, 1) ** 2, element)


@lru_cache(None)
def streak(element, width=128, height=24):
    """A spark in flight: bright head on the right, fading tail."""
    x, y = plane(width, height)
    along = (x + 1) / 2
    thick = np.clip(along, 0.02, 1) ** 0.7 * np.sqrt(np.clip((1 - along) / 0.12, 0, 1))
    return lit(along**1.6 * np.exp(-((y / (0.08 + 0.5 * thick)) ** 2)) * (thick > 0), element)


@lru_cache(None)
def beam(element, width=64, height=256):
    """A column of light with soft ends."""
    x, y = plane(width, height)
    ends = np.sin(np.clip((1 - np.abs(y)) / 0.8, 0, 1) * np.pi / 2)
    return lit(
        (0.5 * np.exp(-((x / 0.1) ** 2)) + 0.5 * np.exp(-((x / 0.34) ** 2))) * np.clip(1.4 - 1.4 * np.abs(x), 0, 1) * ends,
        element,
    )


@lru_cache(None)
def bolt(element, seed, width=384, height=96):
    """Lightning from left to right with a few twigs."""
    rng = np.random.default_rng(seed)
    dark = np.zeros((height, width), np.float32)

    def strike(x, y, end, lean, strength):
        while x < end:
            step = int(rng.integers(6, 22))
            aim = np.clip(y + lean - (y - height / 2) * 0.3 + rng.normal(0, 9), 12, height - 12)
            columns = np.arange(step)
            rows = y + (aim - y) * columns / step
            inside = (x + columns).astype(int) < width
            dark[rows[inside].astype(int), (x + columns[inside]).astype(int)] += strength
            if strength > 0.9 and rng.random() < 0.22:
                strike(x, y, x + rng.integers(30, 70), rng.choice((-14, 14)), 0.45)
            x, y = x + step, aim

    strike(0, height / 2, width, 0, 1)
    strike(0, height / 2, width, 0, 0.55)
    thin, wide = ndimage.gaussian_filter(dark, 1.1), ndimage.gaussian_filter(dark, 6)
    along = np.clip((1 - np.abs(plane(width, height)[0])) / 0.08, 0, 1)
    return lit((thin * 4 + wide * 5) * along, element)


@lru_cache(None)
def slash(element, size=256):
    """The light that a claw or a blade leaves behind: a thin crescent, open to the left."""
    x, y = plane(size)
    outer, inner = 0.94 - np.hypot(x, y), np.hypot(x + 0.1, y * 0.955) - 0.885
    blade = np.clip(np.minimum(outer * 2.5, inner) / 0.07, 0, 1) * np.clip(1 - np.abs(y) ** 4, 0, 1)
    return lit(blade**1.5 + 0.5 * ndimage.gaussian_filter(blade, size / 40), element)


@lru_cache(None)
def swirl(element, size=256, arms=3, twist=5.0):
    """A whirl of light that turns clockwise."""
    x, y = plane(size)
    away, angle = np.hypot(x, y), np.arctan2(y, x)
    arm = (0.5 + 0.5 * np.cos(arms * angle - twist * np.log(away + 0.08) * 1.2)) ** 4
    return lit(arm * np.clip(1 - away, 0, 1) ** 0.8 * np.clip(away * 5, 0, 1) + 0.7 * np.clip(1 - away * 3, 0, 1) ** 2, element)


@lru_cache(None)
def rune_ring(kit, element, size=384):
    """A circle of magic: two double rings with the element's signs between them."""
    e, middle = SHADES[element], size / 2
    signs = "".join(
        f'<g transform="translate({middle},{middle}) rotate({i * 60}) translate(0,{-size * 0.385}) scale({size * 0.00022}) '
        f'translate(-256,-256)" style="color:#fff">{kit.shape(e.sign)}</g>'
        for i in range(6)
    )
    rings = "".join(
        f'<circle cx="{middle}" cy="{middle}" r="{size * r}" fill="none" stroke="#fff" stroke-width="{size * w}" {dash}/>'
        for r, w, dash in (
            (0.47, 0.008, ""),
            (0.455, 0.004, ""),
            (0.31, 0.006, ""),
            (0.29, 0.014, f'stroke-dasharray="{size * 0.012} {size * 0.0184}"'),
        )
    )
    squares = "".join(
        f'<rect x="{middle - size * 0.205}" y="{middle - size * 0.205}" width="{size * 0.41}" height="{size * 0.41}" fill="none" '
        f'stroke="#fff" stroke-width="{size * 0.005}" transform="rotate({turn},{middle},{middle})"/>'
        for turn in (0, 30, 60)
    )
    line = np.asarray(picture(document(size, size, rings + squares + signs)), np.float32)[..., 3] / 255
    return lit(
        line * 0.9 + 0.9 * ndimage.gaussian_filter(line, size / 60) + 0.4 * ndimage.gaussian_filter(line, size / 20), element
    )


# Bodies


@lru_cache(None)
def boil(colours, seed, stages=8, size=96, rough=0.55):
    """A ball of fire or smoke that boils away: one picture for each stage. Colours run from its rim to its heart."""
    rng = np.random.default_rng(seed)
    x, y = plane(size)
    form = noise(rng, (size, size), (size / 3, size / 3), 4, rough)
    dome = 1 - np.hypot(x, y) ** 2
    paint = [rgb(c) for c in colours]
    pictures = []
    for stage in range(stages):
        gone = stage / max(1, stages - 1)
        body = 0.62 * dome + 0.85 * (form - 0.5) - 0.12 - 0.62 * gone
        heat = np.clip(body * 2.6 * (1 - 0.4 * gone) - 0.16 * (x + y), 0, 1)
        pictures.append(finished(ramp(heat, paint), np.clip(body * 11, 0, 1) * np.clip(dome * 6, 0, 1)))
    return pictures


FLAMES = ("#7a1408", "#d83a10", "#ff8a1c", "#ffd04c", "#fff8d0")
SMOKE = ("#2a2026", "#4a3c42", "#786870", "#9a8c90")
GLOOM = ("#140424", "#3c1068", "#7a30c0", "#c888ff")
SPRAY = ("#1f86ea", "#63bcf8", "#b8ecff", "#ffffff")
POLLEN = ("#2c8a3c", "#78cc4c", "#d0f58e", "#fbffe0")
SUNLIGHT = ("#d8920e", "#f6c430", "#fff08a", "#ffffff")
ROSE = ("#c03070", "#f060a0", "#ffb0d0", "#ffffff")
CLOUDS = {"fire": FLAMES, "water": SPRAY, "forest": POLLEN, "light": SUNLIGHT, "dark": GLOOM, "heart": ROSE}


@lru_cache(None)
def sign(kit, shape, element, size=96, rim=34):
    """A fantasy shape with its rim and bevel."""
    return picture(document(size, size, emblem(kit, shape, element, size * 0.08, size * 0.08, size * 0.84, rim, shadow=False)))


@lru_cache(None)
def splinter(element, seed, size=48):
    """A piece of a burst gem: a cut crystal whose faces catch the light."""
    rng = np.random.default_rng(seed)
    e, middle = SHADES[element], size / 2
    turns = np.sort(rng.uniform(0, 2 * np.pi, 5) * 0.4 + np.arange(5) * 2 * np.pi / 5 * 0.6 * 1.66)
    reach = rng.uniform(0.55, 1, 5) * np.array([1, 0.6, 0.95, 0.55, 0.75])
    corners = [(middle + np.cos(t) * r * middle * 0.9, middle + np.sin(t) * r * middle * 0.9) for t, r in zip(turns, reach)]
    heart = (middle + rng.uniform(-4, 4), middle + rng.uniform(-4, 4))
    tones = rng.permutation([e.shine, e.light, e.base, e.base, e.light])
    faces = "".join(
        f'<path d="M{a[0]:.1f} {a[1]:.1f}L{b[0]:.1f} {b[1]:.1f}L{heart[0]:.1f} {heart[1]:.1f}Z" fill="{tone}" '
        f'stroke="{tone}" stroke-width=".6"/>'
        for a, b, tone in zip(corners, corners[1:] + corners[:1], tones)
    )
    outline = "L".join(f"{x:.1f} {y:.1f}" for x, y in corners)
    return picture(
        document(
            size, size, f'<path d="M{outline}Z" fill="none" stroke="{e.deep}" stroke-width="4" stroke-linejoin="round"/>' + faces
        )
    )


@lru_cache(None)
def leaf(shade=0, size=64):
    """A single leaf, its tip to the right."""
    low, high, rim = (("#2c8a34", "#b4f06c", "#0f4a1d"), ("#5c9c1c", "#e8f880", "#2c4a08"), ("#1c7a4c", "#8cf0b0", "#06402c"))[
        shade
    ]
    blade = "M4 34C14 8 42 6 60 26C46 52 20 56 4 34Z"
    return picture(
        document(
            64,
            64,
            f'<path d="{blade}" fill="{low}" stroke="{rim}" stroke-width="3.5" stroke-linejoin="round"/>'
            f'<path d="M4 34C14 8 42 6 60 26C44 26 20 28 4 34Z" fill="{high}"/>'
            f'<path d="M2 35C20 30 40 27 56 27" fill="none" stroke="{rim}" stroke-width="2.4" stroke-linecap="round"/>',
        ).replace('width="64" height="64"', f'width="{size}" height="{size}"', 1)
    )


@lru_cache(None)
def droplet(size=48):
    """A drop of water in flight, its round end to the right."""
    return picture(
        document(
            48,
            48,
            '<path d="M3 24C18 18 22 10 32 10A14 14 0 0 1 32 38C22 38 18 30 3 24Z" fill="#1f86ea" stroke="#0a3a8b" stroke-width="2.5"/>'
            '<path d="M9 24C20 20 24 14 32 14A10 10 0 0 1 41 22C32 18 22 22 9 24Z" fill="#c4f2ff"/>'
            '<circle cx="35" cy="19" r="3" fill="#fff"/>',
        ).replace('width="48" height="48"', f'width="{size}" height="{size}"', 1)
    )


@lru_cache(None)
def wave():
    """A breaking wave that rolls to the right."""
    crest = (
        "M0 300C40 250 70 140 150 84C230 28 340 40 392 104C420 140 424 186 398 214C396 176 372 150 336 150"
        "C292 150 276 196 300 236C318 266 360 286 440 300Z"
    )
    shades = "".join(
        [
            gradient("deep", [(0, "#63d0ff"), (0.4, "#1f86ea"), (1, "#0a2a6b", 0.85)]),
            gradient("fade", [(0, "#fff"), (0.72, "#fff"), (1, "#000")]),
        ]
    )
    lines = "".join(
        f'<path d="M{40 + i * 34} 300C{80 + i * 30} {230 - i * 6} {110 + i * 26} {150 - i * 4} {190 + i * 26} {102 - i * 3}" fill="none" '
        f'stroke="{tone}" stroke-width="{7 - i}" stroke-linecap="round" opacity=".7"/>'
        for i, tone in enumerate(("#9be9ff", "#4ab0f8", "#9be9ff", "#4ab0f8"))
    )
    foam = "M150 84C230 28 340 40 392 104C420 140 424 186 398 214C396 176 372 150 336 150C310 150 296 166 291 186"
    dots = "".join(
        f'<circle cx="{x}" cy="{y}" r="{r}" fill="#fff"/>'
        for x, y, r in (
            (170, 70, 13),
            (212, 50, 17),
            (258, 40, 15),
            (306, 44, 18),
            (350, 62, 17),
            (388, 92, 19),
            (410, 130, 17),
            (412, 170, 14),
            (402, 206, 11),
        )
        + ((292, 186, 11), (308, 160, 13), (340, 150, 12), (436, 120, 6), (430, 88, 5), (374, 44, 7), (330, 20, 5), (442, 180, 4))
    )
    body = (
        f'<mask id="m"><rect width="460" height="310" fill="url(#fade)"/></mask><g mask="url(#m)">'
        f'<path d="{crest}" fill="url(#deep)" stroke="#0a2a6b" stroke-width="6" stroke-linejoin="round"/>{lines}'
        f'<path d="{foam}" fill="none" stroke="#d8f6ff" stroke-width="12" stroke-linecap="round"/>{dots}</g>'
    )
    return picture(document(460, 310, body, shades))
