"""Weapons, drawn upright with the hand at (0, 0) and their point above it, in points of the 512 x 512 box."""
import numpy as np

from strokes import bent, disc, one, polygon, ribbon

LEATHER, WOOD, GOLD, STRING = "wine", "bark", "gold", "ivory"


def both(path):
    """A half drawn right of the middle, and its mirror image."""
    return one(path) + one(bent(path, lambda x, y: (-x, y)))


def grip(long, wide=6):
    """A wrapped handle with its pommel."""
    out = wide + 1
    wraps = [polygon([(-out, y), (out, y - 5), (out, y - 2), (-out, y + 3)]) for y in range(long - 8, -20, -14)]
    handle = polygon([(-wide, -26), (wide, -26), (wide, long), (-wide, long)])
    return [(LEATHER, handle, 0), (GOLD, "".join(wraps), 0), (GOLD, disc(0, long + 6, wide + 4), 0)]


def blade(long, wide, tip, shoulder=1.0):
    """A straight double-edged blade; its far side lies in the shade."""
    path = f"M0 -30 L{wide * shoulder} -32 L{wide * .84:.1f} {tip - long} L0 {-long}Z"
    groove = f"M0 -34 L{wide * .2:.1f} -34 L{wide * .1:.1f} {tip * 2 - long} L0 {tip * 1.5 - long}Z"
    return [("", both(path), 0), ("", one(path), 0.55), ("", both(groove), 0.8)]


def sword():
    guard = both("M0 -34 C14 -36 24 -40 36 -48 L42 -38 C32 -26 18 -20 0 -20Z")
    return [*blade(250, 14, 34), *grip(30), (GOLD, guard, 0), ("ruby", disc(0, -28, 6), 0)]


def greatsword():
    guard = both("M0 -40 C20 -38 34 -46 46 -62 L58 -54 C50 -30 28 -18 0 -18Z")
    return [*blade(350, 22, 46, 1.15), *grip(64, 7), (GOLD, guard, 0), ("ruby", disc(0, -30, 10), 0)]


def curved(long, wide, bend, root=0.8, foot=30):
    """A one-edged blade that bends to the right, from its foot up."""
    t = np.linspace(0, 1, 14)
    y = -foot - (long - 30) * t
    back = np.stack([bend * t**2 - wide * root * 0.5, y], 1)
    belly = wide * (root + (1 - root) * np.sin(t * np.pi * 0.75)) * (1 - np.clip((t - 0.7) / 0.3, 0, 1) ** 2)
    edge = back + np.stack([belly, 4 * t], 1)
    middle = back + np.stack([belly * 0.52, 0 * t], 1)
    return [("", polygon([*back, *edge[::-1]]), 0), ("", polygon([*middle, *edge[::-1]]), -0.5)]


def katana():
    return [*curved(330, 15, 34, 0.9), *grip(62), (GOLD, disc(0, -28, 19, 7), 0)]


def sabre():
    return [*curved(260, 36, 46, 0.55), *grip(30), (GOLD, both("M0 -36 L30 -34 L32 -24 L0 -20Z"), 0)]


def dagger():
    return [*blade(140, 12, 26), *grip(24), (GOLD, both("M0 -32 L24 -42 L28 -34 L0 -20Z"), 0)]


def shaft(top, bottom=190, tint=WOOD):
    rings = [(GOLD, polygon([(-7, y), (7, y), (7, y + 9), (-7, y + 9)]), 0) for y in (top, bottom - 14, -34, 26)]
    return [(tint, polygon([(-5, top), (5, top), (5, bottom), (-5, bottom)]), 0), *rings]


def spear():
    head = "M0 -340 C20 -300 24 -276 10 -244 L0 -240Z"
    return [*shaft(-244), ("", both(head), 0), ("", one(head), 0.55), (GOLD, both("M0 -250 L22 -262 L12 -236 L0 -230Z"), 0)]


def trident():
    fork = both("M0 -226 L6 -232 C30 -236 42 -256 42 -290 L32 -286 L50 -344 L62 -282 L53 -288 C54 -250 40 -218 0 -212Z")
    tine = "M0 -366 L15 -306 L6 -312 L7 -226 L0 -222Z"
    return [*shaft(-222), ("", fork, 0), ("", both(tine), 0), ("", one(tine), 0.55), ("sapphire", disc(0, -222, 10), 0)]


def glaive():
    return [*shaft(-210), *curved(160, 40, 30, 0.5, 216), (GOLD, both("M0 -222 L16 -226 L14 -206 L0 -202Z"), 0)]


def axe():
    head = "M4 -226 C30 -232 48 -250 60 -282 C86 -236 86 -186 60 -140 C48 -170 30 -190 4 -196Z"
    edge = "M60 -282 C86 -236 86 -186 60 -140 C70 -186 70 -236 60 -282Z"
    boss = [(GOLD, disc(0, -211, 15), 0), ("ruby", disc(0, -211, 7), 0)]
    return [*shaft(-250, 120), ("", both(head), 0), ("", both(edge), -0.6), *boss]


def scythe():
    back = [(10, -236), (-60, -282), (-150, -268), (-214, -190)]
    edge = "M10 -246 C-70 -306 -180 -280 -222 -176 C-180 -244 -90 -250 6 -206Z"
    return [*shaft(-246), ("", one(edge), 0), ("", ribbon(back, [20, 13, 8, 1]), 0.7), (GOLD, disc(2, -226, 14), 0)]


def hammer():
    head = polygon([(-74, -246), (-66, -254), (66, -254), (74, -246), (74, -178), (66, -170), (-66, -170), (-74, -178)])
    bands = "".join(polygon([(x, -258), (x + 14, -258), (x + 14, -166), (x, -166)]) for x in (-56, 42))
    boss = [("", disc(0, -212, 22), 0.4), ("sapphire", disc(0, -212, 12), 0)]
    return [*shaft(-254, 110), ("", head, 0), (GOLD, bands, 0), *boss]


def staff():
    stem = ribbon([(0, 190), (4, 90), (-3, 0), (2, -90), (0, -196)], [10, 12])
    curl = ribbon([(0, -180), (-14, -226), (-44, -262), (-28, -314), (26, -322), (44, -276), (20, -250)], [11, 17, 18, 5])
    ring = polygon([(-9, -186), (9, -186), (9, -174), (-9, -174)])
    return [(WOOD, stem, 0), (WOOD, curl, 0), ("", disc(2, -284, 19), -0.3), (GOLD, ring, 0)]


def bow():
    """It points where its arrow does."""
    half = ((46, -18), (100, 10), (142, 26), (150, 56))
    limbs = ribbon([*((-x, y) for x, y in half[::-1]), (0, -8), *half], [4, 8, 13, 16, 13, 16, 13, 8, 4])
    string = polygon([(-150, 54), (0, 92), (150, 54), (150, 57), (0, 95), (-150, 57)])
    stick = polygon([(-2, -96), (2, -96), (2, 92), (-2, 92)])
    return [
        (STRING, string, 0),
        (WOOD, stick, 0),
        ("silver", both("M0 -126 L10 -92 L0 -98Z"), 0),
        ("crimson", both("M0 66 L10 78 L10 98 L0 86Z"), 0),
        ("", limbs, 0),
        (LEATHER, ribbon([(-20, -13), (0, -8), (20, -13)], [17, 15, 17]), 0),
        (GOLD, disc(-46, -18, 10) + disc(46, -18, 10), 0),
    ]


WEAPONS = {f.__name__: f for f in (sword, greatsword, katana, sabre, dagger, spear, trident, glaive, axe, scythe, hammer, staff, bow)}


def weapon(name, place, size, turn):
    """Layers from back to front: tint (nothing for the weapon's own), drawing, and how far it lies in the shade."""
    a, part = np.radians(turn), size / 400
    across, along = np.array([np.cos(a), np.sin(a)]) * part, np.array([-np.sin(a), np.cos(a)]) * part
    for tint, drawing, dim in WEAPONS[name]():
        yield tint, bent(drawing, lambda x, y: place + x * across + y * along), dim
