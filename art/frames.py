"""Card frames: stone, bronze, silver, gold and jewelled gold, richer with each two stars."""
import numpy as np

from cloths import cloth
from palette import ELEMENTS
from sculpt import Finish, blur, figure, over, rgb, stamp

TIERS = [("ash", None), ("bronze", "round-shield"), ("silver", "trefoil-lily"), ("gold", "fleur-de-lys"), ("gold", "fleur-de-lys")]
JEWELLED = 4  # the highest tier


def metal(name, element, grain=""):
    e = ELEMENTS[element]
    return Finish(cloth(name), cloth(name), cloth(e.base), "#120a0e", "", e.light, grain, swell=.25)


def band(size, inset, width, radius):
    """A ring along the edge of a card, as SVG in pixels."""
    w, h = size
    return (f'<rect x="{inset + width / 2}" y="{inset + width / 2}" width="{w - 2 * inset - width}" height="{h - 2 * inset - width}" '
            f'rx="{radius}" fill="none" stroke="#000" stroke-width="{width}"/>')


def disc(x, y, r):
    return f'<circle cx="{x}" cy="{y}" r="{r}"/>'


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
    raise_up(canvas, disc(x, y, r), metal("gold", element), r * 9)
    glass = (e.deep, e.deep, e.base, e.light, e.shine)
    raise_up(canvas, disc(x, y, r * .78), Finish(glass, glass, glass, "#120a0e", e.shine, e.light), r * 9)
    scale = r * 1.02 / 512
    mask = stamp(kit.shape(e.sign), canvas.shape[1::-1], x, y, scale)
    over(canvas, rgb(e.deep), np.clip(blur(mask, max(r * .05, .6)) * 2.2, 0, 1) * .8)
    over(canvas, rgb(e.shine), mask)


def small_frame(element, tier, size):
    """The frame of a thumbnail; a thin inner line tells the element."""
    w, h = size
    width = w * .048
    canvas = np.zeros((h, w, 4), np.float32)
    over(canvas, rgb("#120a0e"), stamp(band(size, 0, width + 2, 3), size, 256, 256))
    raise_up(canvas, band(size, 1, width, width * .5), metal(TIERS[tier][0], element), w * .8)
    over(canvas, rgb(ELEMENTS[element].base), stamp(band(size, width, 1.6, 2), size, 256, 256))
    if tier == JEWELLED:
        gems = "".join(disc(x, y, 6.5) for x in (7, w - 7) for y in (7, h - 7))
        raise_up(canvas, gems, metal(ELEMENTS[element].base, element), 60)
    return canvas


def frame(kit, element, tier, size):
    """The frame of a card picture, clear in the middle."""
    w, h = size
    width, unit = (24, w * .55) if h > w else (w * .048, w * .8)
    name, corner = TIERS[tier]
    rim, gem = metal(name, element, "" if corner else "rock"), metal(ELEMENTS[element].base, element)
    canvas = np.zeros((h, w, 4), np.float32)
    over(canvas, rgb("#120a0e"), stamp(band(size, 0, width + 2, 3), size, 256, 256))
    raise_up(canvas, band(size, 1, width, width * .5), rim, unit)
    if tier >= 2:
        raise_up(canvas, band(size, width + 3, width * .22, width * .3), metal("gold", element) if tier == JEWELLED else gem, unit * .6)

    reach = width * (1.9 if tier < 3 else 2.5)
    near, far = reach * .62, reach * -.62
    for x, y, turn in ((near, near, 135), (w + far, near, 225), (near, h + far, 45), (w + far, h + far, -45)):
        if corner:
            figure(canvas, stamp(kit.shape(corner), size, x, y, reach * 2.1 / 512, turn), rim, unit * .8)
        else:
            block = f'<rect x="{x - reach / 2}" y="{y - reach / 2}" width="{reach}" height="{reach}" rx="{reach * .2}"/>'
            raise_up(canvas, block, rim, unit)
        if tier == JEWELLED:
            raise_up(canvas, disc(x, y, reach * .33), gem, unit * .8)
    if tier == JEWELLED:
        edge = width / 2 + 1
        for part in (.25, .5, .75):
            for x, y in ((edge, h * part), (w - edge, h * part), (w * part, edge)):
                raise_up(canvas, disc(x, y, width * .42), gem, unit)
    return canvas
