"""Hair and beards, grown lock by lock on a head in space."""
import numpy as np

from strokes import limb, polygon, ribbon


def on_skull(round_, up, r=1.1):
    """A point by its angles: 0 above the nose, 90 above the right ear; up from the eyes' height to 90 on top."""
    a, b = np.radians((round_, up))
    return np.array([r * np.sin(a) * np.cos(b), -r * np.sin(b), r * np.cos(a) * np.cos(b)])


class Locks:
    """Locks of one hairdo, as lines in space with their widths."""

    def __init__(self, head, wind=0):
        self.head, self.wind, self.locks = head, wind, []

    def add(self, points, *widths, near=None, draw=ribbon):
        points = np.array(points, float)
        loose = np.clip(points[:, 1] + 0.1, 0, 4)  # hair below the eyes moves in the wind
        points[:, 0] += self.wind * loose**1.5 * 0.3
        points[:, 1] -= abs(self.wind) * loose**1.5 * 0.08
        places, depth = self.head.seen(points)
        lock = draw(places, [w * self.head.size for w in widths]), (tuple(places[0]), tuple(places[(len(places) + 1) // 2]))
        self.locks.append((depth[min(2, len(depth) - 1)] if near is None else near, lock))

    def cap(self, front=46, side=4):
        """The scalp's outline down to the hairline."""
        turns = np.linspace(-180, 180, 121)
        line = np.interp(abs(turns), (0, 30, 62, 88, 110, 180), (front, front - 3, front - 16, side, -18, -30))
        places, depth = self.head.seen([on_skull(a, b, 1.13) for a, b in zip(turns, line)])
        seen = places[depth > -0.02]
        middle = np.array([self.head.x, self.head.y])
        start, end = (np.arctan2(*(p - middle)[::-1]) for p in (seen[-1], seen[0]))
        if end > start:
            end -= 2 * np.pi
        arc = [middle + 1.13 * self.head.size * np.array([np.cos(a), np.sin(a)]) for a in np.linspace(start, end, 40)]
        return polygon([*seen, *arc])

    def sides(self):
        """What hangs behind the face, and what lies before it."""
        order = sorted(self.locks, key=lambda lock: lock[0])
        return [d for near, d in order if near < -0.12], [d for near, d in order if near >= -0.12]


def fringe(locks, part=0, low=14, turns=(-66, -46, -25, -4, 18, 40, 62), sweep=0, width=0.5):
    """Locks from the parting down over the forehead; those beside it lie on top."""
    for i, turn in sorted(enumerate(turns), key=lambda lock: -abs(lock[1] - part)):
        drop = low - abs(turn) * 0.26 + (-7, 5, 0)[i % 3]
        away = np.sign(turn - part) * 7
        locks.add(
            [
                on_skull(part * 0.6, 84, 1.16),
                on_skull(part + (turn - part) * 0.62, 60, 1.23),
                on_skull(turn + sweep * 0.4 + away, 36, 1.22),
                on_skull(turn + sweep + away * 0.4, drop + 10, 1.15),
                on_skull(turn + sweep - away, drop - 4, 1.1),
            ],
            0.24,
            width * 0.9,
            width,
            width * 0.66,
            0.02,
            near=2 - abs(turn - part) * 0.004,
        )


def frame(locks, length=1.4, width=0.24, wave=0.0):
    """A slim lock on either side of the face."""
    for side in (-1, 1):
        locks.add(
            [
                on_skull(side * 40, 70, 1.16),
                on_skull(side * 70, 34, 1.2),
                (side * 1.1, 0.3, 0.36),
                (side * (1.02 + wave), 0.3 + length * 0.5, 0.44),
                (side * (0.86 - wave), 0.3 + length, 0.5),
            ],
            0.2,
            width * 1.3,
            width,
            width * 0.9,
            0.02,
            near=1.95,
        )


def curtain(locks, length, turns, out=0.12, wave=0.0, width=0.44, tip=0.04):
    """Locks that fall down around the head."""
    for i, turn in enumerate(turns):
        x, _, z = on_skull(turn, 0, 1.12)
        steps = np.linspace(0.25, length, 6)
        swing = np.sin(np.arange(6) * 1.7 + i) * wave
        fall = [(x * (1 + out * s / length) + swing[j] * (s > 0.5), s, z * (1 + out * s / length)) for j, s in enumerate(steps)]
        locks.add(
            [on_skull(turn * 0.6, 78), on_skull(turn, 34, 1.13), *fall],
            width * 0.2,
            width,
            width * 1.1,
            width,
            width * 1.05,
            width * 0.8,
            tip,
            near=None if abs(turn) < 100 else -1,
        )


BACK = (-165, -135, -110, 110, 135, 165, -90, 90, 180)


def long(locks):
    curtain(locks, 3.1, BACK, width=0.6)
    curtain(locks, 2.3, (-78, 78), width=0.36)
    frame(locks, 1.5)
    fringe(locks, part=-24)


def wave(locks):
    curtain(locks, 3.3, BACK, 0.5, 0.22, 0.62)
    curtain(locks, 2.5, (-80, 80), 0.3, 0.16, 0.4)
    frame(locks, 1.7, wave=0.2)
    fringe(locks, part=30, sweep=-6)


def bob(locks):
    for turn in (*BACK, -76, 76):
        x, _, z = on_skull(turn, 0, 1.16)
        locks.add(
            [
                on_skull(turn * 0.7, 78),
                on_skull(turn, 30, 1.16),
                (x * 1.08, 0.5, z * 1.08),
                (x * 1.06, 1.0, z * 1.05),
                (x * 0.82, 1.34, z * 0.9),
            ],
            0.3,
            0.5,
            0.56,
            0.5,
            0.05,
            near=None if abs(turn) < 100 else -1,
        )
    fringe(locks, low=12, turns=(-64, -44, -26, -9, 9, 26, 44, 64), width=0.36)


def twin(locks):
    for side in (-1, 1):
        for i, (out, down) in enumerate(((1.1, 2.5), (1.5, 2.3), (1.85, 1.8))):
            locks.add(
                [
                    (side * 0.85, -0.55, -0.1),
                    (side * (1.3 + 0.2 * i), -0.75 + 0.05 * i, -0.1),
                    (side * (1.55 + 0.3 * i), 0.2, 0),
                    (side * (1.2 + 0.36 * i), 1.2, 0.05),
                    (side * (out + 0.15), down, 0.1),
                ],
                0.2,
                0.42,
                0.5,
                0.42,
                0.03,
                near=-1,
            )
        locks.add([(side * 0.9, -0.72, -0.2), (side * 1.06, -0.52, -0.2)], 0.34, 0.34)
    frame(locks, 1.2)
    fringe(locks, low=14, sweep=4)


def tail(locks):
    """A tail tied high on the back of the head."""
    for i in range(5):
        locks.add(
            [
                (0, -1.0, -0.5),
                (0.5 + 0.1 * i, -1.5 + 0.12 * i, -0.8),
                (1.35 + 0.12 * i, -1.0 + 0.2 * i, -1),
                (1.6 + 0.05 * i, 0.3 + 0.25 * i, -1),
                (1.2 + 0.28 * i, 1.6 + 0.2 * i, -1),
                (1.5 + 0.3 * i, 2.6 - 0.1 * i, -1),
            ],
            0.2,
            0.42,
            0.5,
            0.46,
            0.34,
            0.02,
            near=-2 + 0.1 * i,
        )
    locks.add([(-0.22, -1.12, -0.4), (0.22, -1.14, -0.4)], 0.3, 0.3, near=-0.5)
    frame(locks, 1.3)
    fringe(locks, part=-20, sweep=6)


def bun(locks):
    for i in range(6):
        a = i * np.pi / 3
        locks.add(
            [
                (0, -1.28, -0.45),
                (0.3 * np.cos(a), -1.28 + 0.26 * np.sin(a), -0.4),
                (0.42 * np.cos(a + 0.9), -1.3 + 0.4 * np.sin(a + 0.9), -0.45),
            ],
            0.26,
            0.36,
            0.1,
            near=-2 + 0.1 * i,
        )
    fringe(locks, part=-40, low=30, sweep=14, width=0.36)
    frame(locks, 1.1, 0.18, 0.1)


def braids(locks):
    for side in (-1, 1):
        for i in range(6):
            x, y = side * (0.98 + 0.05 * i), 0.55 + 0.38 * i
            locks.add(
                [(x - 0.07 * (-1) ** i, y, 0.5), (x + 0.07 * (-1) ** i, y + 0.2, 0.5)],
                0.44 - 0.03 * i,
                0.36 - 0.03 * i,
                near=2 + i * 0.1,
                draw=limb,
            )
        locks.add([(side * 1.2, 2.72, 0.5), (side * 1.26, 3.2, 0.5)], 0.3, 0.02, near=1.9)
        locks.add(
            [on_skull(side * 30, 76), on_skull(side * 60, 40, 1.14), on_skull(side * 80, 5, 1.14), (side * 0.98, 0.55, 0.5)],
            0.3,
            0.5,
            0.5,
            0.3,
            near=1.8,
        )
    fringe(locks, low=26, turns=(-56, -36, -14, 14, 36, 56))


def short(locks):
    for turn in (-150, -120, 120, 150, 180, -96, 96):
        locks.add(
            [on_skull(turn * 0.7, 76), on_skull(turn, 30, 1.15), on_skull(turn, -12, 1.1), on_skull(turn, -34, 1.02)],
            0.3,
            0.5,
            0.46,
            0.03,
            near=None if abs(turn) < 100 else -1,
        )
    fringe(locks, part=-36, low=24, sweep=16)
    for side in (-1, 1):
        locks.add([on_skull(side * 76, 40), on_skull(side * 82, 8, 1.08), on_skull(side * 80, -22, 1.02)], 0.3, 0.26, 0.03)


def spiky(locks):
    for turn, up, reach in (
        (180, 40, 1.75),
        (-130, 20, 1.7),
        (130, 20, 1.7),
        (-100, 4, 1.6),
        (100, 4, 1.6),
        (-120, 52, 1.8),
        (120, 52, 1.8),
        (-90, 74, 1.85),
        (90, 74, 1.85),
        (0, 90, 1.8),
    ):
        locks.add(
            [on_skull(turn, up, 0.7), on_skull(turn, up, 1.15), on_skull(turn + 8, up - 4, reach)], 0.5, 0.62, 0.02, near=-0.5
        )
    fringe(locks, low=10, turns=(-60, -36, -12, 14, 38, 60), sweep=10, width=0.4)
    for turn in (-55, -20, 18, 52):
        locks.add(
            [on_skull(turn * 0.6, 60), on_skull(turn, 66, 1.3), on_skull(turn * 1.25, 60, 1.66)], 0.5, 0.42, 0.02, near=0.9
        )


def mane(locks):
    """Swept back from the brow and down over the shoulders."""
    curtain(locks, 2.6, BACK, 0.7, 0.1, 0.62)
    for turn in (-74, -52, -30, -8, 14, 36, 58, 78):
        locks.add(
            [
                on_skull(turn * 0.8, 44, 1.08),
                on_skull(turn, 62, 1.22),
                on_skull(turn * 1.5, 58, 1.3),
                on_skull(turn * 1.9, 30, 1.3),
            ],
            0.12,
            0.4,
            0.46,
            0.1,
            near=1 - abs(turn) * 0.004,
        )
    curtain(locks, 1.9, (-88, 88), 0.5, 0.08, 0.4)


def flame(locks):
    """Hair that rises like fire."""
    for i, turn in enumerate((-150, 150, 180, -110, 110, -80, 80, -50, 50, -25, 25, 0)):
        x, y, z = on_skull(turn, 30, 1)
        bend = 0.28 * (-1) ** i
        tall = 1.5 + 0.5 * np.cos(np.radians(turn)) * (1 + i % 2 * 0.3)
        locks.add(
            [
                (x * 0.8, y + 0.5, z),
                (x * 1.25, y, z),
                (x * 1.5 + bend, y - tall * 0.5, z),
                (x * 1.25 - bend * 0.4, y - tall, z),
            ],
            0.4,
            0.66,
            0.5,
            0.02,
            near=-1 + i * 0.01,
        )
    curtain(locks, 2.2, (-120, 120, -95, 95), 0.6, 0.16, 0.5)
    fringe(locks, part=10, low=12, sweep=-6)


def curls(locks):
    """A cloud of round curls."""
    for turn in (180, -150, 150, -120, 120, -96, 96, -76, 76):
        for i, up in enumerate((64, 34, 4, -26, -54)):
            p = on_skull(turn + i % 2 * 14, up, 1.22)
            locks.add([p, p * 1.06 + (0.05, 0.07, 0)], 0.56, 0.5, draw=limb, near=None if abs(turn) < 90 else -1 + 0.1 * i)
    for turn in (-66, 66, -44, 44, -22, 22, 0):
        p = on_skull(turn, 48 + 5 * np.cos(np.radians(turn * 6)), 1.16)
        locks.add([p, p + (0.05, 0.09, 0)], 0.5, 0.44, draw=limb, near=1 + 0.002 * abs(turn))


def side(locks):
    """All combed over one shoulder."""
    curtain(locks, 1.5, (-165, -135, 165, 180), width=0.5)
    for i, turn in enumerate((60, 78, 96, 112)):
        x, _, z = on_skull(turn, 0, 1.14)
        locks.add(
            [
                on_skull(-40, 70),
                on_skull(turn, 40, 1.15),
                (x * 1.1, 0.5, z),
                (x * 1.2 - 0.1 * i, 1.5, 0.5),
                (0.55 + 0.16 * i, 2.4, 0.7),
                (0.5 + 0.1 * i, 3.3, 0.7),
            ],
            0.3,
            0.5,
            0.5,
            0.5,
            0.4,
            0.03,
            near=1.5 - i * 0.1,
        )
    fringe(locks, part=-44, low=18, sweep=14)


def knot(locks):
    """Shaved at the sides and tied up on top."""
    for i in range(4):
        locks.add(
            [(0, -1.0, -0.2), (0.1 - 0.1 * i, -1.55, -0.3), (0.5 - 0.36 * i, -1.8 + 0.1 * abs(i - 1), -0.4)],
            0.26,
            0.3,
            0.04,
            near=-1 + 0.1 * i,
        )
    locks.add([(-0.16, -1.22, -0.1), (0.16, -1.22, -0.1)], 0.2, 0.2, near=2)
    for turn in (-60, -36, -12, 12, 36, 60):
        locks.add(
            [on_skull(turn, 42, 1.08), on_skull(turn * 0.9, 62, 1.14), on_skull(turn * 0.3, 84, 1.12)], 0.2, 0.36, 0.16, near=1
        )


def crest(locks):
    """A band of hair from brow to neck."""
    for i, up in enumerate((150, 128, 106, 84, 62, 44)):
        a = np.radians(up)
        root = np.array([0, -np.sin(a), np.cos(a)])
        locks.add(
            [root * 0.9, root * 1.35 + (0.05, 0, 0), root * 1.9 + (0.16, 0.1, -0.22)],
            0.44,
            0.46,
            0.02,
            near=-0.5 if up > 95 else 1 - i * 0.01,
        )


def hood(locks):
    """No hair, but a hood that falls on the shoulders."""
    curtain(locks, 1.9, BACK, 0.5, width=0.9, tip=0.4)
    locks.add([(0, -0.9, -0.3), (0.06, -1.5, -0.5), (0.3, -1.8, -0.9)], 1.5, 0.8, 0.05, near=-2)
    for side in (-1, 1):
        brim = [on_skull(0, 62, 1.24), on_skull(side * 40, 50, 1.27), on_skull(side * 68, 10, 1.25), (side * 0.98, 0.7, 0.5), (side * 0.5, 1.5, 0.5)]
        locks.add(brim, 0.34, 0.42, 0.46, 0.44, 0.3, near=2)


STYLES = {
    f.__name__: f for f in (long, wave, bob, twin, tail, bun, braids, short, spiky, mane, flame, curls, side, knot, crest, hood)
}
DULL = {"crest", "knot", "hood"}  # have no sheen


def grow(head, style, wind=0):
    """The locks behind the head and before it, from back to front: drawings, and where each comes out of the others."""
    if style == "bald":
        return [], []
    locks = Locks(head, wind)
    STYLES[style](locks)
    behind, before = locks.sides()
    return behind, before if style == "crest" else [(locks.cap(), None), *before]


def sheen(head, turns=range(-100, 101, 10)):
    """A band of light that runs round the crown of the head, its edges in teeth."""
    upper = [on_skull(a, 56 + 5 * (i % 2), 1.22) for i, a in enumerate(turns)]
    lower = [on_skull(a, 46 - 8 * (i % 2), 1.22) for i, a in enumerate(turns)]
    places, depth = head.seen([*upper, *lower[::-1]])
    return polygon(places[depth > -0.1])


BEARDS = {  # length below the mouth, turns of the locks, moustache
    "full": (0.9, (-70, -52, -34, -17, 0, 17, 34, 52, 70), True),
    "long": (2.2, (-70, -52, -34, -17, 0, 17, 34, 52, 70), True),
    "goatee": (0.75, (-14, 0, 14), True),
    "stubble": (0.42, (-62, -44, -26, -9, 9, 26, 44, 62), False),
}


def beard(head, style):
    length, turns, lip = BEARDS[style]
    locks = Locks(head)
    for turn in sorted(turns, key=abs, reverse=True):
        a = np.radians(turn)
        x, z = np.sin(a) * 0.8, np.cos(a) * 0.86
        top = 0.98 - 0.4 * (abs(turn) / 70) ** 1.6
        fall = length * (1 - 0.5 * (abs(turn) / 80))
        locks.add(
            [
                (x, top, z),
                (x * 1.02, top + 0.3, z),
                (x * 0.8, top + 0.25 + fall * 0.6, z * 0.9),
                (x * 0.42, top + 0.3 + fall, z * 0.8),
            ],
            0.2,
            0.34,
            0.32,
            0.03,
            near=1 - abs(turn) * 0.01,
        )
    if lip:
        for x in (-1, 1):
            locks.add(
                [(x * 0.02, 0.72, 0.98), (x * 0.24, 0.76, 0.92), (x * 0.48, 0.92, 0.76), (x * 0.58, 1.08, 0.66)],
                0.1,
                0.2,
                0.15,
                0.02,
                near=2,
            )
    return locks.sides()[1]
