"""Turns flat fantasy shapes into lit figures: every face of a shape swells into a cushion under one
light from the upper left, its gaps become dark lines and its small holes glowing eyes."""
from dataclasses import dataclass
from functools import lru_cache

import cairo
import gi
import numpy as np
from scipy import ndimage

gi.require_version("Rsvg", "2.0")
from gi.repository import Rsvg  # noqa: E402

LIGHT = np.array([-.52, -.62, .59], np.float32)
BACKLIGHT = np.array([.78, .5, .15], np.float32)
GLEAM = (LIGHT + (0, 0, 1)) / np.linalg.norm(LIGHT + (0, 0, 1))


def rgb(colour):
    return np.array([int(colour[i:i + 2], 16) for i in (1, 3, 5)], np.float32) / 255


@lru_cache(maxsize=64)
def drawing(body):
    text = f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="-768 -768 2048 2048" width="2048" height="2048">{body}</svg>'
    return Rsvg.Handle.new_from_data(text.encode())


def render(body, context):
    """Draws SVG with the point (256, 256) at the origin; it may reach beyond its 512 x 512 box."""
    box = Rsvg.Rectangle()
    box.x = box.y = -1024
    box.width = box.height = 2048
    drawing(body).render_document(context, box)


def stamp(body, size, x, y, scale=1, turn=0, flip=False):
    """The coverage (0 to 1) of a 512 x 512 shape on a canvas of width, height; (x, y) is its centre."""
    if flip:
        return stamp(body, size, size[0] - x, y, scale, -turn)[:, ::-1]
    surface = cairo.ImageSurface(cairo.FORMAT_A8, *size)
    context = cairo.Context(surface)
    context.translate(x, y)
    context.rotate(np.radians(turn))
    context.scale(scale, scale)
    render(body, context)
    surface.flush()
    rows = np.frombuffer(surface.get_data(), np.uint8).reshape(size[1], surface.get_stride())
    return rows[:, :size[0]].astype(np.float32) / 255


def blur(a, sigma):
    """A Gaussian blur; a wide one is worked out on a smaller picture."""
    step = int(sigma // 3)
    if step < 2:
        return ndimage.gaussian_filter(a, sigma, truncate=3)
    h, w = a.shape
    padded = np.pad(a, ((0, -h % step), (0, -w % step)), mode="edge")
    small = padded.reshape(padded.shape[0] // step, step, padded.shape[1] // step, step).mean((1, 3))
    small = ndimage.gaussian_filter(small, sigma / step, truncate=3)
    large = np.repeat(np.repeat(small, step, 0), step, 1)
    for axis in (0, 1):  # two box passes turn the steps into smooth slopes
        large = ndimage.uniform_filter1d(ndimage.uniform_filter1d(large, step, axis), step, axis)
    return large[:h, :w]


def moved(field, down, right):
    """The field moved by whole pixels; its edges are drawn out."""
    rest = ((0, 0),) * (field.ndim - 2)
    wide = np.pad(field, ((max(down, 0), max(-down, 0)), (max(right, 0), max(-right, 0)), *rest), mode="edge")
    return wide[max(-down, 0) : max(-down, 0) + field.shape[0], max(-right, 0) : max(-right, 0) + field.shape[1]]


def ramp(value, colours):
    """Maps 0..1 onto a row of colours."""
    stops = np.linspace(0, 1, len(colours))
    return np.stack([np.interp(value, stops, [c[i] for c in colours]) for i in range(3)], -1).astype(np.float32)


def over(below, colour, alpha):
    """Lays a colour with coverage on a picture of red, green, blue, alpha (not premultiplied), in place."""
    alpha = alpha[..., None]
    rest = below[..., 3:] * (1 - alpha)
    total = alpha + rest
    below[..., :3] = (colour * alpha + below[..., :3] * rest) / np.maximum(total, 1e-4)
    below[..., 3:] = total


@dataclass(frozen=True)
class Finish:
    """What a part is made of: its colours from shade to shine for its largest, middling and small faces, its lines and eyes."""
    body: tuple
    second: tuple
    trim: tuple
    ink: str
    eyes: str          # nothing when its holes are only holes
    back: str          # light from behind
    grain: str = ""    # scales, fur, rock or nothing
    marks: str = ""    # stripes, spots or nothing, in the second colour
    depth: float = 1   # 1 in front; less for what stands further back
    swell: float = 1   # how far its faces rise
    glow: float = 0    # light of its own


@lru_cache(maxsize=8)
def hide(kind, size):
    """A surface from -1 to 1 that gives a body scales, fur or rock."""
    random = np.random.default_rng(7)
    w, h = size
    if kind == "scales":
        y, x = np.mgrid[0:h, 0:w].astype(np.float32)
        step = w / 34
        row = np.floor(y / step * 1.35)
        u = (x / step + row % 2 * .5) % 1 - .5
        v = (y / step * 1.35) % 1
        return (np.sqrt(np.clip(1 - (2 * u) ** 2 * .9 - (v - .2) ** 2, 0, 1)) - .6).astype(np.float32)
    noise = random.standard_normal((h, w)).astype(np.float32)
    if kind == "fur":
        soft = ndimage.gaussian_filter(noise, (w / 90, w / 500))
    else:
        soft = sum(ndimage.gaussian_filter(noise, w / n) * w / n for n in (25, 60, 140))
    return np.clip(soft / (2.2 * soft.std()), -1, 1)


@lru_cache(maxsize=8)
def marking(kind, size):
    """A coat's pattern, 0 to 1."""
    w, h = size
    noise = np.random.default_rng(11).standard_normal((h, w)).astype(np.float32)
    if kind == "stripes":
        y, x = np.mgrid[0:h, 0:w].astype(np.float32) / w
        bend = ndimage.gaussian_filter(noise, w / 14)
        wave = np.sin((x * 1.5 + y * .7 + bend / bend.std() * .035) * 62)
        return np.clip((wave - .35) * 6, 0, 1)
    spots = ndimage.gaussian_filter(noise, w / 55)
    return np.clip((spots / spots.std() - 1.1) * 5, 0, 1)


def figure(canvas, mask, finish, unit):
    """Sculpts a mask onto the canvas; unit is the size of the shape's box in pixels."""
    ys, xs = np.nonzero(mask > .05)
    if not len(ys):
        return
    edge = int(unit * .1)  # room for the shadow
    window = (slice(max(ys.min() - edge, 0), ys.max() + edge), slice(max(xs.min() - edge, 0), xs.max() + edge))
    a = mask[window]
    faces = a > .5

    # the outline closes the gaps between faces; wide holes stay open
    away = ndimage.distance_transform_edt(~faces).astype(np.float32)
    solid = away < unit * .016
    holes, count = ndimage.label(~faces)
    index = np.arange(1, count + 1)
    area = ndimage.sum_labels(np.ones_like(a), holes, index)
    width = ndimage.maximum(away, holes, index)
    rimmed = {holes[0, 0], holes[-1, 0], holes[0, -1], holes[-1, -1]}
    closed = np.array([i not in rimmed for i in index])
    small = closed & (width < unit * .06)
    solid |= np.concatenate([[False], small])[holes]
    outline = np.clip(blur(solid.astype(np.float32), unit * .003) * 2 - .5, 0, 1)
    seeing = closed & (width > unit * .009) & (width < unit * .055) & (area < width ** 2 * 15) & bool(finish.eyes)
    eyes = blur(np.concatenate([[False], seeing])[holes].astype(np.float32), 1) * (1 - a)

    inner, nearest = ndimage.distance_transform_edt(faces, return_indices=True)
    inner = np.maximum(inner + a[tuple(nearest)] - .5, 0).astype(np.float32)  # the edge runs within that pixel
    round_ = unit * .026
    height = round_ * np.sqrt(1 - (1 - np.minimum(inner / round_, 1)) ** 2)
    height += finish.swell * unit * (.05 * blur(a, unit * .03) + .11 * blur(a, unit * .08))
    if finish.grain:
        amount = {"scales": .003, "fur": .0025, "rock": .005}[finish.grain]
        grain = hide(finish.grain, (mask.shape[1], mask.shape[0]))[window]
        height += unit * amount * grain * np.minimum(inner / round_, 1)
    height = ndimage.gaussian_filter(height, max(unit * .0035, .6))
    dy, dx = np.gradient(height)
    length = np.sqrt(dx * dx + dy * dy + 1)

    def facing(light):
        return (light[2] - dx * light[0] - dy * light[1]) / length

    top, bottom = ys.min(), ys.max()
    fall = ((np.arange(*window[0].indices(mask.shape[0])) - top) / max(bottom - top, 1))[:, None]
    value = np.clip(.08 + .78 * facing(LIGHT) + .3 * finish.swell * (.45 - fall) + finish.glow, 0, 1)
    labels, count = ndimage.label(faces)
    sizes = ndimage.sum_labels(np.ones_like(a), labels, np.arange(1, count + 1))
    colour = ramp(value, [rgb(c) for c in finish.body])
    if finish.marks:
        pattern = marking(finish.marks, (mask.shape[1], mask.shape[0]))[window][..., None] * .8
        colour = colour * (1 - pattern) + ramp(value, [rgb(c) for c in finish.second]) * pattern
    for cloth, share in ((finish.second, .5), (finish.trim, .13)):
        part = blur(np.concatenate([[False], sizes < sizes.max() * share])[labels].astype(np.float32), .8)[..., None]
        colour = colour * (1 - part) + ramp(value, [rgb(c) for c in cloth]) * part
    colour += (np.clip(facing(GLEAM), 0, 1) ** 46 * .6)[..., None]
    colour += (np.clip(facing(BACKLIGHT) - .35, 0, 1) * min(1, .2 + finish.swell))[..., None] * rgb(finish.back)

    ink, glow = rgb(finish.ink), rgb(finish.eyes or finish.ink)
    colour = colour * a[..., None] + ink * (1 - a[..., None])
    colour = colour * (1 - eyes[..., None]) + glow * eyes[..., None]
    if glow.sum() > 1:
        colour += (blur(eyes, unit * .012) * .7)[..., None] * glow
    else:  # dark eyes have a glint
        for y, x in ndimage.center_of_mass(a < .5, holes, index[seeing]):
            size = width[holes[int(y), int(x)] - 1] * .42
            patch = np.hypot(np.arange(a.shape[0])[:, None] - y + size * .8, np.arange(a.shape[1]) - x + size * .8)
            colour = np.maximum(colour, np.clip(size - patch + .5, 0, 1)[..., None] * eyes[..., None])
    if finish.depth < 1:
        colour = colour * finish.depth + rgb(finish.ink) * (1 - finish.depth)

    # a soft shadow on what lies behind
    drop = int(unit * .018)
    below = canvas[window]
    shade = blur(moved(outline, drop, drop), unit * .02) * .55 * (below[..., 3] > .02)
    below[..., :3] *= 1 - shade[..., None]
    over(below, np.clip(colour, 0, 1), outline)


def paint(canvas, text, x, y, scale=1, turn=0, flip=False):
    """Paints a coloured 512 x 512 drawing flat onto the canvas; (x, y) is its centre."""
    h, w = canvas.shape[:2]
    surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, w, h)
    context = cairo.Context(surface)
    context.translate(x, y)
    context.rotate(np.radians(turn))
    context.scale(-scale if flip else scale, scale)
    render(text, context)
    surface.flush()
    pixels = np.frombuffer(surface.get_data(), np.uint8).reshape(h, w, 4).astype(np.float32) / 255
    alpha = pixels[..., 3]
    over(canvas, pixels[..., 2::-1] / np.maximum(alpha, 1e-4)[..., None], alpha)
