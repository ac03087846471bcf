"""Draws maps as a travelling painter would: washes of colour on old paper, ink over them."""
import heapq
import math

import cairo
import numpy as np
from PIL import Image
from scipy import ndimage

from painting import SMOOTH, blur, noise, rgb

INK = (0.31, 0.2, 0.13)


class Chart:
    def __init__(self, seed, width=640, height=960):
        self.rng = np.random.default_rng(seed)
        self.width, self.height = width, height
        self.shape = (height * SMOOTH, width * SMOOTH)
        rows, columns = np.mgrid[0 : self.shape[0], 0 : self.shape[1]].astype(np.float32)
        self.x, self.y = columns / SMOOTH, rows / SMOOTH
        self.ground = self.road = None
        self.kept = []  # rectangles that stay free of drawings

    def noise(self, size, octaves=5):
        return noise(self.rng, self.shape, (size * SMOOTH, size * SMOOTH), octaves)

    # Washes

    def lands(self, spots, shore=0.5, ragged=0.55):
        """Raises land around spots (x, y, reach)."""
        field = np.zeros(self.shape, np.float32)
        for x, y, reach in spots:
            field = np.maximum(field, np.exp(-((self.x - x) ** 2 + (self.y - y) ** 2) / (2 * (reach * 0.85) ** 2)))
        self.ground = field + ragged * (self.noise(150, 6) - 0.5) > shore
        pieces, count = ndimage.label(self.ground)
        sizes = np.bincount(pieces.ravel())
        self.ground &= sizes[pieces] > 700 * SMOOTH**2

    def wash(self, regions, sea=("#7fb4b4", "#c4dcc8"), paper="#f5ead0"):
        """Colours the lands, each spot near a region (x, y, colour) in its tint, and the sea around."""
        bend = [40 * (self.noise(110, 4) - 0.5) for _ in range(2)]
        weights = [np.exp(-np.hypot(self.x + bend[0] - x, self.y + bend[1] - y) / 26) + 1e-9 for x, y, _ in regions]
        total = sum(weights)
        tint = 0.26 * rgb("#fff4d8") + 0.74 * sum(
            (w / total)[..., None] * rgb(colour) for w, (_, _, colour) in zip(weights, regions)
        )
        inland = ndimage.distance_transform_edt(self.ground[::2, ::2]) * 2 / SMOOTH
        offshore = ndimage.distance_transform_edt(~self.ground[::2, ::2]) * 2 / SMOOTH
        inland, offshore = (
            np.asarray(Image.fromarray(f.astype(np.float32)).resize(self.shape[::-1], Image.BILINEAR)) for f in (inland, offshore)
        )
        relief = self.noise(70, 6)
        light = blur(relief, 2) - np.roll(blur(relief, 2), (4, 4), (0, 1))
        pools = self.noise(160, 5)
        land = tint * (0.93 + 0.12 * pools + 0.9 * light)[..., None]
        land *= (1 - 0.32 * np.exp(-inland / 3.5))[..., None]
        deep = np.clip(offshore / 90 + 0.35 * (pools - 0.5), 0, 1)[..., None]
        water = rgb(sea[1]) + deep * (rgb(sea[0]) - rgb(sea[1]))
        for at, strength in ((7, 0.34), (15, 0.24), (25, 0.15), (37, 0.09)):
            line = np.exp(-(((offshore - at - 3 * (relief - 0.5)) / 0.8) ** 2)) * strength
            water = water + line[..., None] * (rgb("#3c6c74") - water)
        share = np.clip(blur(self.ground.astype(np.float32), 1), 0, 1)[..., None]
        picture = water + share * (land - water)
        shoreline = np.exp(-(((share[..., 0] - 0.5) / 0.28) ** 2)) * 0.75
        picture += shoreline[..., None] * (np.array(INK, np.float32) - picture)
        grain = noise(self.rng, self.shape, (5, 5), 2)
        sheet = rgb(paper) * (0.94 + 0.08 * grain + 0.06 * self.noise(240, 4))[..., None]
        self.picture = np.clip(picture * sheet * 1.06, 0, 1)

    # Ink

    def ink(self):
        """A sheet to draw on, in points of the finished map."""
        self.surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, self.shape[1], self.shape[0])
        self.pen = cairo.Context(self.surface)
        self.pen.scale(SMOOTH, SMOOTH)
        self.pen.set_line_cap(cairo.LINE_CAP_ROUND)
        self.pen.set_line_join(cairo.LINE_JOIN_ROUND)

    def lay(self, strength=1.0):
        """Lays the inked sheet on the map."""
        self.surface.flush()
        data = np.ndarray((*self.shape, 4), np.uint8, self.surface.get_data()).astype(np.float32) / 255
        self.picture = self.picture * (1 - strength * data[..., 3:]) + strength * data[..., 2::-1]

    def between(self, low, high):
        return self.rng.uniform(low, high)

    def stroke(self, points, width=1.3, fill=None, close=False, alpha=0.85):
        """An ink line, filled if asked, drawn by a hand that trembles a little."""
        pen = self.pen
        pen.new_path()
        for x, y in points:
            pen.line_to(x + self.between(-0.4, 0.4), y + self.between(-0.4, 0.4))
        if close:
            pen.close_path()
        if fill:
            pen.set_source_rgba(*rgb(fill), 1)
            pen.fill_preserve()
        pen.set_source_rgba(*INK, alpha)
        pen.set_line_width(width)
        pen.stroke()

    def roads(self, places, colour="#a8402c"):
        """Dashed roads that join all places by the shortest ways; they go round what was kept free and share their ways."""
        step = 8
        rows, columns = self.height // step, self.width // step
        rise = self.noise(60, 3)[:: step * SMOOTH, :: step * SMOOTH]
        cost = 1 + 1.6 * rise + 2.2 * ~self.ground[:: step * SMOOTH, :: step * SMOOTH]
        for left, top, right, bottom in self.kept:
            cost[max(0, int(top / step)) : int(bottom / step) + 1, max(0, int(left / step)) : int(right / step) + 1] += 14
        cost[[0, 1, -2, -1]] += 30
        cost[:, [0, 1, 2, -3, -2, -1]] += 30
        lines = []

        def cell(spot):
            return int(spot[1] / step), int(spot[0] / step)

        def way(start, joined):
            """The cheapest way from a cell to any cell that is joined already."""
            heap, before = [(0, start, None)], {}
            while True:
                spent, spot, last = heapq.heappop(heap)
                if spot in before:
                    continue
                before[spot] = last
                if spot in joined:
                    break
                for down, right in ((0, 1), (1, 0), (0, -1), (-1, 0), (1, 1), (1, -1), (-1, 1), (-1, -1)):
                    row, column = spot[0] + down, spot[1] + right
                    if 0 <= row < rows and 0 <= column < columns:
                        heapq.heappush(heap, (spent + cost[row, column] * math.hypot(down, right), (row, column), spot))
            cells = [spot]
            while cells[-1] != start:
                cells.append(before[cells[-1]])
            return cells

        drawn, joined, waiting = np.array(places[:1], float), {cell(places[0])}, list(places[1:])
        while waiting:
            place = min(waiting, key=lambda spot: np.hypot(*(drawn - spot).T).min())
            waiting.remove(place)
            cells = way(cell(place), joined)
            joined.update(cells)
            points = [((column + 0.5) * step, (row + 0.5) * step) for row, column in cells]
            fork = drawn[np.hypot(*(drawn - points[0]).T).argmin()]
            line = ndimage.gaussian_filter1d(np.array([fork, *points[1:-1], place], float), 1.6, 0, mode="nearest")
            line[0], line[-1] = fork, place
            lines.append(line)
            drawn = np.concatenate([drawn, line])
        self.road = drawn
        pen = self.pen
        for width, tint, alpha, dash in ((6, "#fff4d8", 0.5, ()), (3, colour, 0.95, (7, 7))):
            pen.set_dash(dash)
            pen.set_line_width(width)
            pen.set_source_rgba(*rgb(tint), alpha)
            for line in lines:
                pen.new_path()
                for point in line:
                    pen.line_to(*point)
                pen.stroke()
        pen.set_dash(())

    def keep(self, x, y, width, height):
        self.kept.append((x, y, x + width, y + height))

    def pale(self, x, y, width, height):
        """Leaves the paper light where a name will be written."""
        away = np.hypot(
            np.maximum(abs(self.x - x - width / 2) - width / 2, 0), np.maximum(abs(self.y - y - height / 2) - height / 2, 0)
        )
        self.picture += (0.24 * np.exp(-((away / 30) ** 2)))[..., None] * (rgb("#fff3d6") - self.picture)

    def free(self, x, y, size):
        """Whether a drawing of this size with its foot at (x, y) hides nothing and stands on land."""
        if any(a - size * 0.6 < x < b + size * 0.6 and c - 3 < y < d + size for a, c, b, d in self.kept):
            return False
        if self.road is not None and np.hypot(*(self.road - (x, y - size * 0.3)).T).min() < size * 0.62 + 5:
            return False
        for dx in (-0.7, 0, 0.7):
            row, column = int((y + 2) * SMOOTH), int((x + dx * size) * SMOOTH)
            if not (0 <= row < self.shape[0] and 0 <= column < self.shape[1] and self.ground[row, column]):
                return False
        return True

    def scatter(self, regions, tries=1500):
        """Fills the lands with little drawings; regions = (x, y, [(draw, size), ...]), the nearest one counts."""
        spots = []
        for _ in range(tries):
            x, y = self.between(8, self.width - 8), self.between(30, self.height - 8)
            region = min(regions, key=lambda r: math.hypot(r[0] - x, r[1] - y))
            draw, size = region[2][self.rng.integers(len(region[2]))]
            size *= self.between(0.75, 1.2)
            if self.free(x, y, size) and all(
                abs(x - a) > (size + s) * 0.58 or abs(y - b) > (size + s) * 0.36 for a, b, s, _ in spots
            ):
                spots.append((x, y, size, draw))
        for x, y, size, draw in sorted(spots, key=lambda spot: spot[1]):
            draw(self, x, y, size)

    def swell(self, count=26):
        """Scatters little waves over the open sea."""
        for _ in range(count * 6):
            x, y = self.between(20, self.width - 40), self.between(150, self.height - 20)
            near = self.ground[
                max(0, int((y - 26) * SMOOTH)) : int((y + 26) * SMOOTH) : 8,
                max(0, int((x - 30) * SMOOTH)) : int((x + 44) * SMOOTH) : 8,
            ]
            if not near.any() and not any(a - 20 < x < b + 10 and c < y < d + 10 for a, c, b, d in self.kept):
                wave(self, x, y, self.between(13, 20))
                self.keep(x - 14, y - 20, 50, 34)

    def emblem(self, picture, x, y, size):
        """A small picture (RGBA) with its foot at (x, y)."""
        mark = picture.resize((int(size * SMOOTH),) * 2, Image.LANCZOS)
        left, top = int((x - size / 2) * SMOOTH), int((y - size) * SMOOTH)
        sheet = Image.fromarray((np.clip(self.picture, 0, 1) * 255).astype(np.uint8))
        sheet.paste(mark, (left, top), mark)
        self.picture = np.asarray(sheet).astype(np.float32) / 255

    def finish(self, density=1):
        """The finished map, its edges darkened by many hands."""
        edge = np.minimum.reduce([self.x, self.width - self.x, self.y, self.height - self.y]) + 26 * (self.noise(60, 4) - 0.5)
        worn = self.picture * (1 - 0.4 * np.exp(-np.maximum(edge, 0) / 14))[..., None] ** np.array([0.7, 1, 1.4])
        return Image.fromarray((np.clip(worn, 0, 1) * 255 + 0.5).astype(np.uint8)).resize(
            (self.width * density, self.height * density), Image.LANCZOS
        )


# Little drawings: draw(chart, x, y, size) with the foot at (x, y)


def peak(face="#e9dcc0", shade="#b09c84", cap="#ffffff"):
    def draw(chart, x, y, s):
        tip = (x + chart.between(-0.08, 0.08) * s, y - s * chart.between(0.85, 1.05))
        left, right, fold = (x - s * 0.62, y), (x + s * 0.62, y), (x + s * 0.1, y)
        knee = (x - s * 0.3, y - s * 0.42)
        chart.stroke([left, knee, tip, (x + s * 0.28, y - s * 0.46), right], 1.3, face, True, 0)
        chart.stroke([tip, (x + s * 0.28, y - s * 0.46), right, fold, (x - s * 0.02, y - s * 0.4)], 0.5, shade, True, 0)
        if cap:
            chart.stroke(
                [
                    (x - s * 0.2, y - s * 0.62),
                    tip,
                    (x + s * 0.2, y - s * 0.62),
                    (x + s * 0.08, y - s * 0.55),
                    (x, y - s * 0.66),
                    (x - s * 0.1, y - s * 0.54),
                ],
                0.5,
                cap,
                True,
                0,
            )
        chart.stroke([left, knee, tip, (x + s * 0.28, y - s * 0.46), right], 1.4)
        for line in range(4):
            at = 0.2 + line * 0.19
            chart.stroke(
                [(tip[0] + s * 0.56 * at, tip[1] + s * at), (tip[0] + s * (0.56 * at - 0.12), tip[1] + s * (at + 0.16))],
                0.8,
                alpha=0.55,
            )

    return draw


def leafy(colour="#8fae5a"):
    def draw(chart, x, y, s):
        chart.stroke([(x, y), (x, y - s * 0.4)], 1.4)
        bumps = [
            (
                x + s * 0.42 * math.cos(a) * chart.between(0.85, 1.1),
                y - s * 0.66 + s * 0.36 * math.sin(a) * chart.between(0.85, 1.1),
            )
            for a in np.linspace(0, 2 * math.pi, 11)[:-1]
        ]
        chart.stroke(bumps, 1.2, colour, True)
        chart.stroke([(x + s * 0.12, y - s * 0.5), (x + s * 0.26, y - s * 0.66)], 0.9, alpha=0.5)

    return draw


def fir(colour="#5f8a5c"):
    def draw(chart, x, y, s):
        chart.stroke([(x, y), (x, y - s * 0.2)], 1.4)
        chart.stroke(
            [
                (x - s * 0.34, y - s * 0.16),
                (x - s * 0.14, y - s * 0.5),
                (x - s * 0.24, y - s * 0.48),
                (x, y - s),
                (x + s * 0.24, y - s * 0.48),
                (x + s * 0.14, y - s * 0.5),
                (x + s * 0.34, y - s * 0.16),
            ],
            1.2,
            colour,
            True,
        )
        chart.stroke([(x + s * 0.04, y - s * 0.3), (x + s * 0.2, y - s * 0.24)], 0.8, alpha=0.5)

    return draw


def hill(colour="#c9c88a"):
    def draw(chart, x, y, s):
        curve = [(x + s * 0.7 * t, y - s * 0.42 * (1 - t * t)) for t in np.linspace(-1, 1, 12)]
        chart.stroke(curve, 1, colour, alpha=0)
        chart.stroke(curve, 1.2)
        for t in (0.3, 0.5, 0.68):
            chart.stroke(
                [(x + s * 0.7 * t, y - s * 0.42 * (1 - t * t) + 1.5), (x + s * 0.7 * t - s * 0.1, y - s * 0.2 * (1 - t))],
                0.7,
                alpha=0.5,
            )

    return draw


def dune(chart, x, y, s):
    chart.stroke(
        [(x + s * 0.6 * t, y - s * 0.22 * (1 - t * t) * (1.4 if t < 0.2 else 0.9)) for t in np.linspace(-1, 1, 9)], 1.1, alpha=0.6
    )
    chart.stroke([(x + s * 0.1, y - s * 0.2), (x + s * 0.2, y)], 0.8, alpha=0.4)


def tuft(chart, x, y, s):
    for lean in (-0.5, -0.15, 0.2, 0.5):
        chart.stroke([(x, y), (x + lean * s * 0.5, y - s * 0.45)], 1, alpha=0.55)


def spire(colour="#b48cd0"):
    def draw(chart, x, y, s):
        for dx, tall, lean in ((-0.26, 0.55, -0.1), (0.24, 0.62, 0.12), (0, 1, 0.02)):
            chart.stroke(
                [
                    (x + (dx - 0.13) * s, y),
                    (x + (dx - 0.13 + lean) * s, y - tall * s * 0.75),
                    (x + (dx + lean) * s, y - tall * s),
                    (x + (dx + 0.13 + lean) * s, y - tall * s * 0.75),
                    (x + (dx + 0.13) * s, y),
                ],
                1.2,
                colour,
                True,
            )
            chart.stroke([(x + dx * s, y - 1), (x + (dx + lean) * s, y - tall * s)], 0.8, alpha=0.5)

    return draw


def bare(chart, x, y, s):
    chart.stroke([(x, y), (x, y - s * 0.5), (x - s * 0.28, y - s * 0.85)], 1.6)
    chart.stroke([(x, y - s * 0.45), (x + s * 0.25, y - s * 0.8), (x + s * 0.22, y - s)], 1.3)
    chart.stroke([(x - s * 0.14, y - s * 0.66), (x - s * 0.34, y - s * 0.62)], 1)


def hut(roof="#c86a4a"):
    def draw(chart, x, y, s):
        chart.stroke(
            [(x - s * 0.3, y), (x - s * 0.3, y - s * 0.35), (x + s * 0.3, y - s * 0.35), (x + s * 0.3, y)], 1.2, "#f4e6c8", True
        )
        chart.stroke(
            [
                (x - s * 0.42, y - s * 0.33),
                (x - s * 0.12, y - s * 0.72),
                (x + s * 0.2, y - s * 0.72),
                (x + s * 0.42, y - s * 0.33),
            ],
            1.2,
            roof,
            True,
        )
        chart.stroke([(x - s * 0.05, y), (x - s * 0.05, y - s * 0.2), (x + s * 0.08, y - s * 0.2), (x + s * 0.08, y)], 0.9)

    return draw


def wave(chart, x, y, s):
    for dx in (0, s * 0.55):
        chart.stroke(
            [(x + dx + s * 0.25 * math.cos(a), y - s * 0.16 * math.sin(a)) for a in np.linspace(math.pi, 0.1, 7)], 1, alpha=0.4
        )
