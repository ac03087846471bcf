"""Paints places: skies, lands in perspective, things standing in them, and the air between.

A Painting is worked from back to front, in points of the finished picture. Things are drawn
in values from 0 (shadow) to 1 (light); a ramp of colours turns the values into paint, so that
everything in one depth shares its light. The light falls from the upper left.
"""
import math

import cairo
import numpy as np
from PIL import Image
from scipy import ndimage

from sculpt import blur, moved, render, rgb

SMOOTH = 2  # painted pixels for each point of the finished picture, along one side


def ramp(value, colours):
    """Paint for a field of values: dark, between and light colours at equal steps."""
    stops = np.stack([rgb(c) for c in colours])
    at = np.linspace(0, 1, 256) * (len(stops) - 1)
    table = np.stack([np.interp(at, range(len(stops)), stops[:, i]) for i in range(3)], 1).astype(np.float32)
    return table[(np.clip(value, 0, 1) * 255).astype(np.uint8)]


def noise(rng, shape, cell, octaves=5, gain=0.5, ridged=False):
    """Cloudy noise from 0 to 1 whose largest forms are cell = (width, height) pixels."""
    total, weight, scale = np.zeros(shape, np.float32), 1.0, 1.0
    for _ in range(octaves):
        grid = (max(2, int(shape[0] * scale / cell[1]) + 3), max(2, int(shape[1] * scale / cell[0]) + 3))
        if grid[0] > shape[0] or grid[1] > shape[1]:
            break
        box = (0.5, 0.5, 0.5 + shape[1] * scale / cell[0], 0.5 + shape[0] * scale / cell[1])
        layer = np.asarray(Image.fromarray(rng.random(grid, np.float32)).resize(shape[::-1], Image.BICUBIC, box))
        total += weight * (1 - abs(2 * layer - 1) if ridged else layer)
        weight, scale = weight * gain, scale * 2
    low, high = np.percentile(total[::4, ::4], (1, 99))
    return np.clip((total - low) / (high - low), 0, 1)


class Painting:
    def __init__(self, seed, width=640, height=400, figure=None):
        self.rng = np.random.default_rng(seed)
        self.figure = figure  # gives the fantasy shape of a name, for statues and beasts
        self.width, self.height = width, height
        self.shape = (height * SMOOTH, width * SMOOTH)
        rows, columns = np.mgrid[0 : self.shape[0], 0 : self.shape[1]].astype(np.float32)
        self.x, self.y = (columns + 0.5) / SMOOTH, (rows + 0.5) / SMOOTH
        self.paint = np.zeros((*self.shape, 3), np.float32)

    # Laying on

    def cover(self, colour, amount):
        """Covers what is there, by an amount from 0 to 1 for each pixel."""
        self.paint += np.asarray(amount, np.float32)[..., None] * (colour - self.paint)

    def lighten(self, colour, amount):
        """Adds light, softly limited (screen)."""
        self.paint = 1 - (1 - self.paint) * (1 - rgb(colour) * np.clip(amount, 0, 1)[..., None])

    def noise(self, width, height=None, octaves=5, gain=0.5, ridged=False):
        return noise(self.rng, self.shape, (width * SMOOTH, (height or width) * SMOOTH), octaves, gain, ridged)

    # Sky and air

    def sky(self, *colours, bottom=None):
        """A gradient from the top down to the height `bottom`."""
        self.paint[:] = ramp(self.y / (bottom or self.height), colours)

    def stars(self, count=160, bottom=230, colour="#ffffff"):
        field = np.zeros(self.shape, np.float32)
        ys = (self.rng.random(count) ** 1.3 * bottom * SMOOTH).astype(int)
        field[ys, self.rng.integers(0, self.shape[1], count)] = self.rng.random(count) ** 3 * 14 + 2
        self.lighten(colour, blur(field, 0.9) + 0.6 * blur(field, 2.5))

    def glow(self, x, y, radius, colour, strength=1.0, squash=1.0):
        """A soft ball of light."""
        away = np.hypot(self.x - x, (self.y - y) / squash) / radius
        self.lighten(colour, strength * np.exp(-3 * away * away))

    def disc(self, x, y, radius, colour, halo=3.0, strength=0.6):
        """Sun or moon with its halo."""
        self.glow(x, y, radius * halo, colour, strength)
        away = np.hypot(self.x - x, self.y - y)
        self.cover(rgb(colour), np.clip((radius - away) * SMOOTH / 2 + 0.5, 0, 1))

    def moon(self, x, y, radius, colour="#f4eed8"):
        """A moon with its seas."""
        self.disc(x, y, radius, colour, 3.2, 0.5)
        away = np.hypot(self.x - x, self.y - y)
        seas = np.clip(self.noise(radius * 0.9, octaves=3) * 2 - 1, 0, 1) * (away < radius - 1)
        self.cover(rgb(colour) * 0.72, 0.6 * seas)

    def clouds(self, y, spread, light, dark, amount=0.5, size=150, flat=3.0, hard=3.0):
        """Lit clouds around the height y."""
        shape = self.noise(size, size / flat, 6, 0.55)
        band = np.exp(-(((self.y - y) / spread) ** 2))
        cover = np.clip((shape * band - (1 - amount) * 0.75) * hard, 0, 1)
        thick = blur(cover, 6 * SMOOTH / 2)
        lit = np.clip(0.55 + 2.2 * (thick - moved(thick, -6 * SMOOTH, -5 * SMOOTH)), 0, 1)
        self.cover(ramp(np.clip(0.25 * shape + 0.9 * lit - 0.1, 0, 1), (dark, light)), cover * 0.95)

    def mist(self, y, spread, colour, strength=0.6, size=200):
        """A bank of mist around the height y."""
        band = np.exp(-(((self.y - y) / spread) ** 2))
        self.cover(rgb(colour), strength * band * (0.45 + 0.55 * self.noise(size, size / 5, 4)))

    def shafts(self, x, y, colour, strength=0.35, spread=0.5, lean=0.45, bottom=330):
        """Light shafts that fall from (x, y), leaning to the right."""
        angle = np.arctan2(self.x - x, np.maximum(self.y - y, 0.1)) - lean
        beams = np.interp(angle, np.linspace(-spread, spread, 40), self.rng.random(40) ** 2)
        edge = np.clip(1 - (angle / spread) ** 2, 0, 1) * np.clip((self.y - y) / 40, 0, 1)
        self.lighten(colour, strength * blur(beams.astype(np.float32), 2) * edge * np.clip((bottom - self.y) / 150, 0, 1))

    def sparks(self, count, colour, size=1.6, top=40, bottom=300, strength=1.0):
        """Fireflies, embers, snow flakes or motes of dust."""
        field = np.zeros(self.shape, np.float32)
        ys = (self.rng.uniform(top, bottom, count) * SMOOTH).astype(int)
        field[ys, self.rng.integers(0, self.shape[1], count)] = self.rng.uniform(0.25, 1, count)
        radius = size * SMOOTH / 2
        core = blur(field, radius) * radius * radius * 6.3
        self.lighten(colour, strength * (np.clip(core * 1.3, 0, 1) + 0.5 * blur(core, radius * 3)))

    # Land

    def land(
        self, horizon, ramp_colours, haze, height=120, rough=1.0, valley=0.6, snow=None, far=1.0, near=0.12, sharp=True, lift=0.0
    ):
        """Mountains or hills in true perspective, fading into the haze colour with their distance.

        `valley` keeps the middle low; `snow` = (colour, share of the height above which it lies)."""
        size = 768
        form = noise(self.rng, (size, size), (size / 5, size / 5), 7, 0.5 * rough, ridged=sharp)
        form = form ** (1.6 if sharp else 1.0)
        slope = (moved(form, 2, 2) - form) * 9 / max(0.3, rough)
        light = np.clip(0.5 - slope, 0, 1)
        columns = self.x[0]
        value, depth, tall = (np.zeros(self.shape, np.float32) for _ in range(3))
        seen = np.zeros(self.shape, np.float32)
        for z in np.geomspace(far, near, 260):
            across = ((columns - self.width / 2) / self.width * z * 0.9 + 0.5) * (size - 1)
            row, between = divmod(z / far * (size - 2), 1)
            row, left = int(row), across.astype(int)
            part, right = across - left, np.minimum(left + 1, size - 1)
            here, behind = ((1 - between) * field[row] + between * field[row + 1] for field in (form, light))
            ground = here[left] * (1 - part) + here[right] * part
            lit = behind[left] * (1 - part) + behind[right] * part
            side = np.clip(abs(columns / self.width * 2 - 1) * 1.25, 0, 1)
            rise = height * (1 - valley * (1 - side)) * np.clip((z - near) / (far - near) * 2.2, 0, 1) ** 1.3
            top = horizon + 12 / z * near * 6 - lift - ground * rise
            first = max(0, int(top.min() * SMOOTH))
            cover = np.clip((self.y[first:] - top) * SMOOTH + 0.5, 0, 1)
            for field, new in ((value, lit), (tall, ground), (depth, z / far), (seen, 1)):
                field[first:] += cover * (new - field[first:])
        paint = ramp(value, ramp_colours)
        if snow:
            colour, line = snow
            lies = np.clip((tall - line + 0.15 * (value - 0.5)) * 9, 0, 1)[..., None]
            paint += lies * (rgb(colour) * (0.62 + 0.42 * value[..., None]) - paint)
        paint += (np.clip(depth, 0, 1) ** 0.8 * 0.75)[..., None] * (rgb(haze) - paint)
        self.cover(paint, seen)

    def floor(self, horizon, ramp_colours, haze=None, pattern="earth", size=1.0, rough=1.0, haze_reach=40, strewn=None):
        """The ground in perspective: "earth", "tiles", "slabs", "planks" or "ripples", strewn with "tufts" or "stones"."""
        top = int(horizon * SMOOTH)
        y, x = self.y[top:], self.x[top:]
        z = 60 / (y - horizon + 3)
        u, v = (x - self.width / 2) / 100 * z / size, 3.2 * z / size
        tile = ndimage.gaussian_filter(self.rng.random((256, 256), np.float32), 1.6, mode="wrap")
        tile = np.clip((tile - tile.mean()) / tile.std() * 0.22 + 0.5, 0, 1)
        value = np.full(u.shape, 0.5, np.float32)
        for octave in range(6):
            f = 2**octave * 6
            fade = np.clip(1.6 - f * z * z * 0.01, 0, 1) * 0.62**octave * rough
            at = (v * f * (4 if pattern == "ripples" else 1.1), u * f)
            value += (
                fade
                * 0.42
                * (
                    ndimage.map_coordinates(tile, at, order=1, mode="grid-wrap")
                    - ndimage.map_coordinates(tile, (at[0] + 1.2, at[1] + 1.2), order=1, mode="grid-wrap")
                )
            )
        if pattern in ("tiles", "slabs", "planks"):
            value += self._joints(u, v, z, pattern)
        value += 0.12 * np.clip((y - horizon) / 60, 0, 1) - 0.25 * np.clip((y - 300) / 100, 0, 1)
        paint = ramp(value, ramp_colours)
        if haze:
            paint += np.exp(-(y - horizon) / haze_reach)[..., None] * (rgb(haze) - paint)
        self.paint[top:] = paint
        if strewn:
            self.stand(lambda pen: _strew(pen, strewn, horizon, self.width), ramp_colours, grain=0, relief=0.2)

    def _joints(self, u, v, z, pattern):
        """Joints between stones or planks, and a tone of its own for each piece."""
        across, along = {"tiles": (2.2, 2.2), "slabs": (1.6, 2.6), "planks": (4.5, 0.5)}[pattern]
        column = np.floor(u * across) if pattern == "planks" else None
        row = np.floor(v * along + (column * 0.37 if column is not None else 0))
        shift = row * 0.5 if pattern == "slabs" else 0
        column = np.floor(u * across + shift)
        in_u = (u * across + shift) - column
        in_v = v * along + (column * 0.37 if pattern == "planks" else 0) - row
        tone = np.abs(np.sin(column * 12.9898 + row * 78.233) * 43758.5) % 1
        line_u = np.clip(1 - np.minimum(in_u, 1 - in_u) / (0.02 + 0.012 * z), 0, 1)
        line_v = np.clip(1 - np.minimum(in_v, 1 - in_v) / (0.02 + 0.03 * z * z), 0, 1) * np.clip(1.3 - z * 0.12, 0, 1)
        far = np.clip(1.4 - z * 0.1, 0, 1)
        return far * ((tone - 0.5) * 0.22 - 0.34 * np.maximum(line_u, line_v))

    def water(self, horizon, colour, clear=0.55, waves=1.0, bottom=None):
        """Still or moving water that mirrors all that was painted above it."""
        top, end = int(horizon * SMOOTH), int((bottom or self.height) * SMOOTH)
        y = self.y[top:end] - horizon
        swell = noise(self.rng, y.shape, (90 * SMOOTH, 5 * SMOOTH), 4) - 0.5
        swell *= np.clip(y / 25, 0.08, 1) * 14 * waves
        rows = np.clip((horizon - y * 0.9 - 1 + swell) * SMOOTH, 0, top - 1).astype(int)
        columns = np.clip((self.x[top:end] + swell * 0.6) * SMOOTH, 0, self.shape[1] - 1).astype(int)
        mirrored = self.paint[rows, columns]
        depth = np.clip((1 - clear) + y / 400, 0, 1)[..., None]
        water = mirrored + depth * (rgb(colour) - mirrored)
        glint = np.clip(swell / (14 * max(waves, 0.1)) * 3.2 - 0.62, 0, 1)[..., None]
        self.paint[top:end] = water + glint * 0.35 * (1 - water)

    # Things

    def stand(self, draw, colours, haze=None, far=0.0, relief=0.35, grain=0.12, grain_size=9, soft=0.0):
        """Paints what draw(pen) draws in values, lit on its upper left edges, `far` into the haze."""
        pen = Pen(self.shape, self.rng)
        draw(pen)
        for x, y, width in pen.feet:
            self.shade(x + width * 0.22, y, width, 0.55 * (1 - far))
        alpha, value = pen.values()
        if soft:
            alpha, value = blur(alpha, soft * SMOOTH), blur(value, soft * SMOOTH)
        for radius, amount in ((1.6, relief), (7, relief * 0.8)):
            body, step = blur(alpha * (0.6 + 0.4 * value), radius * SMOOTH), int(radius * 1.3 * SMOOTH)
            value = value + amount * (moved(body, -step, -step) - moved(body, step, step))
        if grain:
            texture = self.noise(grain_size, grain_size, 3)
            value += grain * (texture - 0.5) + grain * 1.5 * (texture - moved(texture, 2, 2))
        paint = ramp(value, colours)
        if haze:
            paint += far * (rgb(haze) - paint)
        self.cover(paint, alpha)

    def shine(self, draw, colour, radius=5.0, strength=1.0):
        """Paints what draw(pen) draws as light: windows, runes, flames, with a glow around."""
        pen = Pen(self.shape, self.rng)
        draw(pen)
        alpha, value = pen.values()
        self.cover(1 - (1 - rgb(colour)) * (1 - 0.6 * value)[..., None], alpha * min(1, strength))
        small = blur(alpha[::4, ::4], radius * SMOOTH / 4)
        halo = np.asarray(Image.fromarray(small).resize(self.shape[::-1], Image.BICUBIC))
        self.lighten(colour, strength * 0.9 * np.clip(halo * 1.5, 0, 1))

    def fire(self, spots, colours=("#c8281c", "#ff7a1c", "#ffd04c", "#fffbe0"), light="#ff7a2c"):
        """Flames at (x, y, height), and the light they throw."""
        for x, y, height in spots:
            self.glow(x, y - height * 0.4, height * 1.9, light, 0.6)
        self.stand(lambda pen: [_flame(pen, *spot) for spot in spots], colours, relief=0, grain=0)

    def shade(self, x, y, width, strength=0.5):
        """A soft shadow on the ground."""
        rows = slice(max(0, int((y - width * 0.3) * SMOOTH)), int((y + width * 0.3) * SMOOTH))
        columns = slice(max(0, int((x - width * 1.3) * SMOOTH)), max(0, int((x + width * 1.3) * SMOOTH)))
        away = np.hypot((self.x[rows, columns] - x) / width, (self.y[rows, columns] - y) / (width * 0.2))
        self.paint[rows, columns] *= (1 - strength * np.exp(-3.2 * away**2))[..., None]

    # Finish

    def finish(self, brush=2, vignette=0.35):
        """The finished picture: flat brush strokes, a darker rim."""
        paint = np.clip(self.paint, 0, 1)
        if brush:
            paint = paint + 0.65 * (strokes(paint, brush) - paint)
        away = ((self.x / self.width - 0.46) * 1.5) ** 2 + ((self.y / self.height - 0.4) * 1.3) ** 2
        paint *= (1 - vignette * np.clip(away, 0, 1))[..., None]
        picture = Image.fromarray((np.clip(paint, 0, 1) * 255 + 0.5).astype(np.uint8))
        return picture


def strokes(paint, radius):
    """Takes for each pixel mostly the calmest of its four neighbourhoods: edges stay, the rest turns into strokes."""
    size, luma = radius * 2 + 1, paint @ np.array([0.3, 0.59, 0.11], np.float32)
    mean = ndimage.uniform_filter(luma, size)
    restless = ndimage.uniform_filter(luma * luma, size) - mean * mean
    smooth = np.stack([ndimage.uniform_filter(paint[..., i], size) for i in range(3)], -1)
    calm = 1 / (np.maximum(restless, 0) + 2e-4) ** 2
    result, total = np.zeros_like(paint), np.zeros_like(luma)
    for shift in ((radius, radius), (radius, -radius), (-radius, radius), (-radius, -radius)):
        weight = moved(calm, *shift)
        result += weight[..., None] * moved(smooth, *shift)
        total += weight
    return result / total[..., None]


def _flame(pen, x, y, height):
    """Tongues of fire: wide and dark behind, narrow and bright before."""
    for wide, tall, value in ((1, 1, 0.25), (0.72, 0.78, 0.55), (0.42, 0.5, 0.95)):
        w, h, context = height * 0.3 * wide, height * tall, pen.context
        context.move_to(x - w * 0.5, y)
        context.curve_to(x - w * 1.3, y - h * 0.25, x - w * 0.9, y - h * 0.45, x - w * 0.75, y - h * 0.68)
        context.curve_to(x - w * 0.5, y - h * 0.55, x - w * 0.4, y - h * 0.5, x - w * 0.35, y - h * 0.45)
        context.curve_to(x - w * 0.3, y - h * 0.7, x - w * 0.1, y - h * 0.85, x + w * 0.15, y - h)
        context.curve_to(x + w * 0.1, y - h * 0.75, x + w * 0.5, y - h * 0.65, x + w * 0.5, y - h * 0.42)
        context.curve_to(x + w * 0.65, y - h * 0.48, x + w * 0.7, y - h * 0.55, x + w * 0.72, y - h * 0.64)
        context.curve_to(x + w * 1.1, y - h * 0.4, x + w * 1.1, y - h * 0.15, x + w * 0.5, y)
        pen._tone(value)
        context.fill()


def _strew(pen, kind, horizon, width):
    """Small things all over the ground, larger towards the viewer."""
    for near in np.sort(pen.rng.random(230)) ** 2:
        x, y, size = pen.between(0, width), horizon + 7 + 150 * near, 3 + 13 * near
        if kind == "tufts":
            for lean in (-0.5, -0.2, 0.15, 0.5):
                pen.line(
                    [(x + lean * size * 0.3, y), (x + lean * size * 0.9, y - size * pen.between(0.5, 0.9))],
                    0.7 + near,
                    pen.between(0.35, 0.72),
                )
        else:
            pen.oval(x + size * 0.1, y + size * 0.06, size * 0.9, size * 0.36, 0.12)
            pen.oval(x, y - size * 0.06, size * 0.8, size * 0.34, pen.between(0.4, 0.62))


class Pen:
    """Draws shapes in values from 0 (shadow) to 1 (light)."""

    def __init__(self, shape, rng):
        self.rng, self.feet = rng, []
        self.surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, shape[1], shape[0])
        self.context = cairo.Context(self.surface)
        self.context.scale(SMOOTH, SMOOTH)
        self.context.set_line_cap(cairo.LINE_CAP_ROUND)
        self.context.set_line_join(cairo.LINE_JOIN_ROUND)

    def values(self):
        """What was drawn, as fields of cover and value."""
        self.surface.flush()
        data = np.ndarray((self.surface.get_height(), self.surface.get_width(), 4), np.uint8, self.surface.get_data())
        alpha = data[..., 3].astype(np.float32) / 255
        return alpha, np.where(alpha > 0, data[..., 0] / 255 / np.maximum(alpha, 1e-3), 0).astype(np.float32)

    def foot(self, x, y, width):
        """Notes that something this wide stands at (x, y), so that it gets a shadow."""
        self.feet.append((x, y, width))

    def between(self, low, high):
        return self.rng.uniform(low, high)

    def _tone(self, value):
        """The tone for what is filled next; None cuts a hole."""
        self.context.set_operator(cairo.OPERATOR_CLEAR if value is None else cairo.OPERATOR_OVER)
        if value is None:
            return
        if isinstance(value, cairo.Pattern):
            self.context.set_source(value)
        else:
            value = min(1, max(0, value))
            self.context.set_source_rgb(value, value, value)

    def round(self, left, right, light=0.85, dark=0.12):
        """The tone of something round between two x, lit from the left."""
        tone = cairo.LinearGradient(left, 0, right, 0)
        for at, value in ((0, light * 0.75), (0.22, light), (0.7, (light + dark) / 2 - 0.1), (1, dark)):
            tone.add_color_stop_rgb(at, value, value, value)
        return tone

    def down(self, top, bottom, upper, lower):
        """A tone that changes from top to bottom."""
        tone = cairo.LinearGradient(0, top, 0, bottom)
        tone.add_color_stop_rgb(0, upper, upper, upper)
        tone.add_color_stop_rgb(1, lower, lower, lower)
        return tone

    def fill(self, points, value):
        self.context.move_to(*points[0])
        for point in points[1:]:
            self.context.line_to(*point)
        self.context.close_path()
        self._tone(value)
        self.context.fill()

    def box(self, x, y, width, height, value):
        self.context.rectangle(x, y, width, height)
        self._tone(value)
        self.context.fill()

    def oval(self, x, y, width, height, value, turn=0.0):
        context = self.context
        context.save()
        context.translate(x, y)
        context.rotate(turn)
        context.scale(width / 2, height / 2)
        context.arc(0, 0, 1, 0, 2 * math.pi)
        context.restore()
        self._tone(value)
        context.fill()

    def line(self, points, width, value):
        self.context.move_to(*points[0])
        for point in points[1:]:
            self.context.line_to(*point)
        self.context.set_line_width(width)
        self._tone(value)
        self.context.stroke()

    def curve(self, start, first, second, end, width, value):
        self.context.move_to(*start)
        self.context.curve_to(*first, *second, *end)
        self.context.set_line_width(width)
        self._tone(value)
        self.context.stroke()

    def figure(self, body, x, y, size, value, flip=False):
        """A 512 x 512 fantasy shape that stands on (x, y), its gaps closed by shadow."""
        context = self.context
        for tone, rim in ((0.1, 'stroke="#000" stroke-width="16" stroke-linejoin="round"'), (value, "")):
            context.save()
            self._tone(tone)
            context.translate(x, y)
            context.scale((-size if flip else size) / 512, size / 512)
            context.translate(0, -256)
            context.push_group()
            render(f"<g {rim}>{body}</g>", context)
            context.mask(context.pop_group())
            context.restore()

    def arch(self, x, bottom, width, height, value):
        """A doorway with a round top, standing on `bottom`, centred on x."""
        radius = width / 2
        self.context.move_to(x - radius, bottom)
        self.context.line_to(x - radius, bottom - height + radius)
        self.context.arc(x, bottom - height + radius, radius, math.pi, 0)
        self.context.line_to(x + radius, bottom)
        self.context.close_path()
        self._tone(value)
        self.context.fill()
