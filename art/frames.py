"""Card frames: stone, bronze, silver, gold and jewelled gold, richer with each two stars."""
import numpy as np

from figures import cloth
from palette import ELEMENTS
from sculpt import Finish, blur, figure, over, rgb, stamp

TIERS = ["ash", "bronze", "silver", "gold", "gold"]
CORNERS = [None, "round-shield", "trefoil-lily", "fleur-de-lys", "fleur-de-lys"]


def metal(name, element, grain=""):
    e = ELEMENTS[element]
    return Finish(cloth(name), cloth(name), cloth(e.base), "#120a0e", "", e.light, grain, swell=.25)


def band(size, inset, width, radius):
    """A ring along the edge of a card, as SVG in pixels."""
    w, h = size
    return (f'<rect x="{inset + width / 2}" y="{inset + width / 2}" width="{w - 2 * inset - width}" height="{h - 2 * inset - width}" '
            f'rx="{radius}" fill="none" stroke="#000" stroke-width="{width}"/>')


def raise_up(canvas, drawing, finish, unit):
    """Sculpts a drawing made in the picture's own pixels."""
    h, w = canvas.shape[:2]
    figure(canvas, stamp(drawing, (w, h), 256, 256), finish, unit)


def star(x, y, r):
    points = " ".join(f"{x + (r if i % 2 == 0 else r * .46) * np.sin(i * np.pi / 5):.1f},"
                      f"{y - (r if i % 2 == 0 else r * .46) * np.cos(i * np.pi / 5):.1f}" for i in range(10))
    return f'<polygon points="{points}" stroke="#000" stroke-width="{r * .16:.1f}" stroke-linejoin="round"/>'


def stars(canvas, count, x, y, r, gap):
    """A row of golden stars around (x, y), slightly arched when it is long."""
    left = x - gap * (count - 1) / 2
    row = "".join(star(left + gap * i, y + abs(i - (count - 1) / 2) ** 2 * r * .02, r) for i in range(count))
    finish = Finish(cloth("gold"), cloth("gold"), cloth("gold"), "#2a1004", "", "#ff9a30", swell=.5)
    raise_up(canvas, row, finish, r * 14)


def jewel(kit, canvas, element, x, y, r):
    """The element's gem in a golden setting."""
    e = ELEMENTS[element]
    raise_up(canvas, f'<circle cx="{x}" cy="{y}" r="{r}"/>', metal("gold", element), r * 9)
    ball = f'<circle cx="{x}" cy="{y}" r="{r * .78}"/>'
    glass = (e.deep, e.deep, e.base, e.light, e.shine)
    raise_up(canvas, ball, Finish(glass, glass, glass, "#120a0e", e.shine, e.light), r * 9)
    scale = r * 1.02 / 512
    mask = stamp(kit.shape(e.sign), canvas.shape[1::-1], x, y, scale)
    over(canvas, rgb(e.deep), np.clip(blur(mask, max(r * .05, .6)) * 2.2, 0, 1) * .8)
    over(canvas, rgb(e.shine), mask)


def frame(kit, element, tier, size):
    """The frame of a card of the given size, transparent in the middle."""
    w, h = size
    canvas = np.zeros((h, w, 4), np.float32)
    large = h > w
    width = {True: 24, False: w * .048}[large]
    unit = w * .55 if large else w * .8
    finish = metal(TIERS[tier], element, "rock" if tier == 0 and w > 200 else "")
    over(canvas, rgb("#120a0e"), np.clip(stamp(band(size, 0, width + 2, 3), size, 256, 256), 0, 1))
    raise_up(canvas, band(size, 1, width, width * .5), finish, unit)
    if tier >= 2 and w > 200:
        inner = metal(ELEMENTS[element].base if tier < 4 else "gold", element)
        raise_up(canvas, band(size, width + 3, width * .22, width * .3), inner, unit * .6)
    if w < 200:  # a thumbnail tells its element by a thin inner line, the highest rank by gems in its corners
        over(canvas, rgb(ELEMENTS[element].base), stamp(band(size, width, 1.6, 2), size, 256, 256))
        if tier == 4:
            gems = "".join(f'<circle cx="{x}" cy="{y}" r="6.5"/>' for x in (7, w - 7) for y in (7, h - 7))
            raise_up(canvas, gems, metal(ELEMENTS[element].base, element), 60)
        return canvas
    reach = width * (1.9 if tier < 3 else 2.5)
    for cx, cy, turn in ((0, 0, 135), (w, 0, 225), (0, h, 45), (w, h, -45)):
        x, y = cx + (reach if cx == 0 else -reach) * .62, cy + (reach if cy == 0 else -reach) * .62
        if tier == 0:
            raise_up(canvas, f'<rect x="{x - reach * .5}" y="{y - reach * .5}" width="{reach}" height="{reach}" rx="{reach * .2}"/>', finish, unit)
            continue
        body = kit.shape(CORNERS[tier])
        mask = stamp(body, size, x, y, reach * 2.1 / 512, turn if tier > 1 else 0)
        figure(canvas, mask, finish, unit * .8)
        if tier == 4:
            raise_up(canvas, f'<circle cx="{x}" cy="{y}" r="{reach * .33}"/>', metal(ELEMENTS[element].base, element), unit * .8)
    if tier == 4:
        for t in (.25, .5, .75):
            for x, y in ((width / 2 + 1, h * t), (w - width / 2 - 1, h * t), (w * t, width / 2 + 1)):
                raise_up(canvas, f'<ellipse cx="{x}" cy="{y}" rx="{width * .42}" ry="{width * .42}"/>', metal(ELEMENTS[element].base, element), unit)
    return canvas
