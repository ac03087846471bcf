"""Outlines as SVG on the 512 x 512 grid of the fantasy shapes."""
import re

import numpy as np


def one(path):
    return f'<path d="{path}"/>'


def both(path):
    """A half drawn right of the middle, and its mirror image."""
    return one(path) + one(bent(path, lambda x, y: (512 - x, y)))


def ball(x, y, rx, ry=None, turn=0):
    return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry or rx}" transform="rotate({turn} {x} {y})"/>'


def hole(*shapes):
    """Shapes to leave out of what lies below."""
    return "".join(shape.replace("/>", ' fill="#000"/>') for shape in shapes)


def stack(*layers, gap=11):
    """Shapes laid one over the other, each with a gap around it, so that the sculptor sees separate faces."""
    painted = "".join(f'<g fill="#fff" stroke="#000" stroke-width="{gap}">{layer}</g>' for layer in layers)
    return (
        f'<mask id="stack" maskUnits="userSpaceOnUse" x="-300" y="-300" width="1112" height="1112">{painted}</mask>'
        f'<rect x="-300" y="-300" width="1112" height="1112" mask="url(#stack)"/>'
    )


def polygon(points):
    return one("M" + " L".join(f"{x:.1f} {y:.1f}" for x, y in points) + "Z")


def disc(x, y, rx, ry=None):
    """A ball that can be bent."""
    turn = np.linspace(0, 2 * np.pi, 24, endpoint=False)
    return polygon(np.stack([x + rx * np.cos(turn), y + (ry or rx) * np.sin(turn)], 1))


def smooth(points, steps=6):
    """Points on a soft curve through the given ones."""
    points = np.asarray(points, float)
    padded = np.concatenate([2 * points[:1] - points[1:2], points, 2 * points[-1:] - points[-2:-1]])
    curve = []
    for a, b, c, d in zip(padded, padded[1:], padded[2:], padded[3:]):
        for t in np.arange(steps) / steps:
            curve.append(0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t**2 + (3 * b - a - 3 * c + d) * t**3))
    return np.array([*curve, points[-1]])


def ribbon(points, widths):
    """A strip along a soft curve, so wide at equal steps of it: a lock of hair, an arm, a finger."""
    line = smooth(points)
    way = np.gradient(line, axis=0)
    side = np.stack([-way[:, 1], way[:, 0]], 1) / np.maximum(np.hypot(*way.T), 1e-6)[:, None]
    half = np.interp(np.linspace(0, 1, len(line)), np.linspace(0, 1, len(widths)), widths)[:, None] / 2
    return polygon(np.concatenate([line + side * half, (line - side * half)[::-1]]))


def limb(points, widths):
    """A strip with round ends."""
    line = smooth(points)
    way = np.gradient(line, axis=0)
    angle = np.arctan2(way[:, 1], way[:, 0])
    half = np.interp(np.linspace(0, 1, len(line)), np.linspace(0, 1, len(widths)), widths) / 2

    def edge(i, turn):
        return line[i] + half[i] * np.array([np.cos(angle[i] + turn), np.sin(angle[i] + turn)])

    quarter = np.pi / 2
    outline = [edge(i, -quarter) for i in range(len(line))] + [edge(-1, t) for t in np.linspace(-quarter, quarter, 9)]
    outline += [edge(i, quarter) for i in reversed(range(len(line)))] + [
        edge(0, t) for t in np.linspace(quarter, 3 * quarter, 9)
    ]
    return polygon(outline)


def hull(discs):
    """A skin drawn tight around discs (x, y, radius)."""
    turn = np.linspace(0, 2 * np.pi, 40, endpoint=False)
    points = sorted((x + r * np.cos(a), y + r * np.sin(a)) for x, y, r in discs for a in turn)

    def chain(points):
        line = []
        for p in points:
            while len(line) > 1 and (
                (line[-1][0] - line[-2][0]) * (p[1] - line[-2][1]) <= (line[-1][1] - line[-2][1]) * (p[0] - line[-2][0])
            ):
                line.pop()
            line.append(p)
        return line[:-1]

    return polygon(chain(points) + chain(points[::-1]))


def bent(path, place):
    """A path of absolute commands with every point (x, y) moved to place(x, y)."""
    return re.sub(r"(-?[\d.]+)[ ,]+(-?[\d.]+)", lambda m: "{:.1f} {:.1f}".format(*place(float(m[1]), float(m[2]))), path)
