"""Paints drawn figures: each part in soft light from the upper left, with a thin line in its own dark around it."""
import re
from functools import lru_cache

import cairo
import numpy as np
from scipy import ndimage

from sculpt import blur, moved, over, paint, rgb

LINE = 2.3  # half the width of a line, in points of the 512 x 512 box
GAP, HOLE = 6, 58  # half the width of what is closed in a pressed shape; the side of a hole
MARK = re.compile(r'<path d="([^"]*)"|<ellipse cx="(.*?)" cy="(.*?)" rx="(.*?)" ry="(.*?)" transform="rotate\((\S*)')
STEP = re.compile(r"([MLCQZ])|(-?[\d.]+)")


def shaded(colour, amount):
    """A colour in the shade: it grows deeper rather than grey."""
    colour = np.power(np.clip(colour, 1e-3, 1), 1 + amount * 0.9) * (1 - amount * np.array((0.2, 0.28, 0.14), np.float32))
    return np.minimum(colour, 1)


@lru_cache(maxsize=None)
def paints(tones, kind):
    """Line, shade, middle, light and gleam out of a cloth's five tones."""
    ink, shade, middle, light, shine = (rgb(tone) for tone in tones)

    def mixed(a, b, part):
        return np.clip(a * (1 - part) + np.array(b, np.float32) * part, 0, 1)

    if kind == "skin":
        warm = middle * (0.84, 0.62, 0.64)
        return mixed(warm, (0.19, 0.02, 0.05), 0.62), warm, middle, mixed(middle, (1, 0.96, 0.88), 0.42), mixed(middle, 1, 0.7)
    if kind == "metal":
        return mixed(ink, 0.03, 0.3), mixed(shade, middle, 0.12), mixed(middle, light, 0.12), mixed(light, shine, 0.3), shine
    deep = mixed(shaded(middle, 1), shade, 0.25)
    return mixed(ink, 0.03, 0.3), deep, middle, mixed(middle, light, 0.4), mixed(light, shine, 0.3)


@lru_cache(maxsize=256)
def outlines(drawing):
    """The shapes of an SVG drawing, as strokes.py makes them: steps of a pen, or an ellipse."""
    shapes = []
    for path, *ellipse in MARK.findall(drawing):
        steps, at, command = [], [], ""
        for letter, number in STEP.findall(path):
            command = letter or command
            if letter == "Z":
                steps.append((cairo.Context.close_path, ()))
            elif number:
                at.append(float(number))
                if len(at) == {"M": 2, "L": 2, "Q": 4, "C": 6}[command]:
                    if command == "Q":  # as a cubic curve
                        (x0, y0), (x1, y1, x2, y2) = steps[-1][1][-2:], at
                        at = [x0 + (x1 - x0) / 1.5, y0 + (y1 - y0) / 1.5, x2 + (x1 - x2) / 1.5, y2 + (y1 - y2) / 1.5, x2, y2]
                    pen = {"M": cairo.Context.move_to, "L": cairo.Context.line_to}.get(command, cairo.Context.curve_to)
                    steps.append((pen, tuple(at)))
                    at, command = [], "L" if command == "M" else command
        shapes.append((steps, tuple(map(float, ellipse)) if not path else ()))
    return shapes


def trace(context, shape):
    steps, ellipse = shape
    for pen, at in steps:
        pen(context, *at)
    if ellipse:
        x, y, rx, ry, turn = ellipse
        context.save()
        context.translate(x, y)
        context.rotate(np.radians(turn))
        context.scale(rx, ry)
        context.new_sub_path()
        context.arc(0, 0, 1, 0, 2 * np.pi)
        context.close_path()
        context.restore()


class Sheet:
    """One layer of a figure, on a clear canvas; what is added later lies in front."""

    def __init__(self, size, x, y, scale, turn=0, flip=False):
        """(x, y) is the middle of the 512 x 512 box on the canvas."""
        self.canvas = np.zeros((size[1], size[0], 4), np.float32)
        self.place, self.scale = (x, y), scale
        self.matrix = cairo.Matrix(x0=x, y0=y)
        self.matrix.rotate(np.radians(turn))
        self.matrix.scale(-scale if flip else scale, scale)
        self.matrix.translate(-256, -256)

    def cover(self, drawing, line=0.0, room=0.0):
        """A window of the canvas around shapes, how far they cover it, and how far with a line along their edges."""
        h, w = self.canvas.shape[:2]
        context = cairo.Context(cairo.ImageSurface(cairo.FORMAT_A8, 1, 1))
        context.set_matrix(self.matrix)
        for shape in outlines(drawing):
            trace(context, shape)
        context.identity_matrix()
        box = np.array(context.path_extents()).reshape(2, 2)
        edge = (line + room) * self.scale + 3
        left, top = (int(v) for v in np.clip(box[0] - edge, 0, (w - 1, h - 1)))
        right, bottom = (int(v) for v in np.clip(box[1] + edge, (left + 1, top + 1), (w, h)))

        def drawn(paint):
            surface = cairo.ImageSurface(cairo.FORMAT_A8, right - left, bottom - top)
            surface.set_device_offset(-left, -top)
            context = cairo.Context(surface)
            context.set_matrix(self.matrix)
            context.set_line_width(2 * line)
            context.set_line_join(cairo.LINE_JOIN_ROUND)
            context.set_line_cap(cairo.LINE_CAP_ROUND)
            for shape in outlines(drawing):
                trace(context, shape)
                paint(context)
            surface.flush()
            rows = np.frombuffer(surface.get_data(), np.uint8).reshape(bottom - top, surface.get_stride())
            return rows[:, : right - left].astype(np.float32) / 255

        body = drawn(cairo.Context.fill)
        edges = drawn(cairo.Context.stroke) if line else body
        return (slice(top, bottom), slice(left, right)), body, edges

    def add(self, drawing, tones, kind="cloth", round_=9.0, line=LINE, dim=0.0, grown=None, joined=None):
        """Shapes as one body. round_ tells how far the shade reaches in from its edge; dim takes light from what lies behind;
        what has grown from one place to another comes out of what is there already, what is joined there only has no line."""
        if not drawing:
            return
        window, body, edges = self.cover(drawing, line, round_ * 2.5)
        colour = self.lit(body, tones, kind, round_ * self.scale, dim)
        if grown:
            fade = self.along(window, *grown)
            body, edges = body * fade, edges * np.clip(fade * 2.4 - 1.4, 0, 1)
        elif joined:
            edges = edges * self.along(window, *joined)
        else:
            edges = np.maximum(body, edges)
        self.lay(window, colour, body, edges if line else None, paints(tones, kind)[0], round_ * self.scale)

    def press(self, mask, tones, kind="cloth", round_=9.0, line=LINE, dim=0.0, eyes=""):
        """A shape given by how far it covers the canvas; its narrow gaps become lines, its small holes eyes."""
        ys, xs = np.nonzero(mask > 0.05)
        if not len(ys):
            return
        reach = round_ * self.scale
        edge = int(reach * 2.5)
        window = (slice(max(ys.min() - edge, 0), ys.max() + edge), slice(max(xs.min() - edge, 0), xs.max() + edge))
        body = mask[window]
        away = ndimage.distance_transform_edt(body < 0.5)
        edges = np.clip(line * self.scale + 1 - away, 0, 1).astype(np.float32)
        closed = ndimage.distance_transform_edt(away < GAP * self.scale) > GAP * self.scale
        holes, count = ndimage.label(ndimage.binary_fill_holes(body > 0.5) & (body < 0.5))
        small = ndimage.sum_labels(holes > 0, holes, np.arange(count + 1)) < (HOLE * self.scale) ** 2
        closed |= small[holes] & (holes > 0)
        edges = np.maximum(edges, closed)
        self.lay(window, self.lit(body, tones, kind, reach, dim), body, edges, paints(tones, kind)[0], reach)
        if eyes:
            over(self.canvas[window], rgb(eyes), np.clip(away - 1.4 * line * self.scale, 0, 1).astype(np.float32) * closed)

    def lit(self, body, tones, kind, reach, dim):
        """The colours of a body in the light."""
        _, shade, middle, light, gleam = paints(tones, kind)

        def inside(far, soft):
            """Where the light still falls, that far from the edge in its shade."""
            away = moved(body, round(-0.7 * far * reach), round(-0.62 * far * reach))
            return ndimage.gaussian_filter(away, soft * reach, truncate=2)

        colour = shade + inside(1, 0.25)[..., None] * (middle - shade)
        colour += (inside(2.9, 0.7) * 0.9)[..., None] * (light - colour)
        if kind == "metal":
            colour += (inside(3.8, 0.22) * (1 - inside(4.8, 0.3)) * 0.9)[..., None] * (gleam - colour)
        return shaded(colour, dim) if dim else colour

    def lay(self, window, colour, body, edges, ink, reach):
        below = self.canvas[window]
        if edges is not None:
            shadow = ndimage.gaussian_filter(moved(edges, round(reach * 0.5), round(reach * 0.3)), reach * 0.35, truncate=2)
            below[..., :3] = shaded(below[..., :3], 0.7 * shadow[..., None])
            over(below, ink, edges)
        over(below, colour, body)

    def along(self, window, root, out):
        """Rises from 0 at one place on the box to 1 at another."""
        rows, columns = np.ogrid[window]
        root, out = ((np.array(spot) - 256) * self.scale + self.place for spot in (root, out))
        way = (out - root) / max((out - root) @ (out - root), 1)
        return np.clip((columns - root[0]) * way[0] + (rows - root[1]) * way[1], 0, 1).astype(np.float32)

    def within(self, outline, drawing, colour, strength):
        """Colours what two drawings share."""
        (window, body, _), (part, light, _) = self.cover(outline), self.cover(drawing)
        whole = np.zeros(self.canvas.shape[:2], np.float32)
        whole[part] = light
        over(self.canvas[window], rgb(colour), body * ndimage.gaussian_filter(whole[window], self.scale) * strength)

    def draw(self, drawing):
        """Paints a coloured SVG drawing as it is."""
        paint(self.canvas, drawing, *self.place, self.scale)

    def lines(self, paths, tones, kind="cloth", width=2.6, opacity=0.75):
        """Folds and seams."""
        window, _, edges = self.cover("".join(f'<path d="{path}"/>' for path in paths), width / 2)
        over(self.canvas[window], paints(tones, kind)[0], edges * opacity)


def lay_on(canvas, sheet, drop):
    """Lays a sheet on a figure, where it throws a soft shadow; its coverage is returned."""
    alpha = sheet.canvas[..., 3]
    ys, xs = np.nonzero(alpha)
    if len(ys):
        drop *= sheet.scale
        edge = int(drop * 3)
        window = (slice(max(ys.min() - edge, 0), ys.max() + edge), slice(max(xs.min() - edge, 0), xs.max() + edge))
        part, below = sheet.canvas[window], canvas[window]
        shade = blur(moved(part[..., 3], int(drop), int(drop * 0.6)), drop * 0.55)[..., None]
        below[..., :3] = shaded(below[..., :3], shade)
        over(below, part[..., :3], part[..., 3])
    return alpha
