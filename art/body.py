"""Bodies from the neck to below the waist: chest, dress, arms and hands, drawn in parts from back to front."""
import numpy as np

from dresses import DRESS
from strokes import ball, bent, limb, one, polygon, ribbon

BUILDS = {  # width of shoulders, waist and hem; size of the head; strength of the arms
    "f": (1, 1, 1, 68, 1),
    "m": (1.32, 1.34, 1.04, 64, 1.34),
    "broad": (1.6, 1.66, 1.22, 60, 1.75),
    "giant": (1.92, 1.95, 1.45, 52, 2.1),
    "child": (0.84, 1.02, 0.95, 82, 0.86),
    "round": (1.34, 1.95, 1.5, 66, 1.3),
}
SKIN = 3  # the colour of what isn't covered; 0 to 2 are a dress's own


class Body:
    """A chest that turns and leans; its drawings are halves, x from the middle of the body."""

    def __init__(self, build, turn=0, lean=0):
        *widths, self.head, self.strength = BUILDS[build]
        self.widths = np.array(widths)
        self.turn, self.lean = np.radians((turn, lean))

    def at(self, x, y):
        width = np.interp(y, (255, 400, 500), self.widths)
        depth = 36 * max(0, 1 - (x / 84) ** 2) * np.interp(y, (240, 310, 400, 520), (0.3, 1, 0.8, 0.9))
        x = x * width * np.cos(self.turn) + depth * np.sin(self.turn)
        away = 470 - y
        return 256 + x * np.cos(self.lean) + away * np.sin(self.lean), 470 - away * np.cos(self.lean) + x * np.sin(self.lean)

    def half(self, path, side=1):
        """One side of a drawing; what ends in the middle reaches a little over it."""
        return one(self.line(path, side))

    def line(self, path, side=1):
        return bent(path, lambda x, y: self.at(side * (x or -2), y))

    def pair(self, path):
        return self.half(path) + self.half(path, -1)

    def shoulder(self, side):
        return np.array(self.at(side * 70, 270))

    def neck(self, chin):
        wide = 0.47 * self.head * self.strength**0.5
        foot = self.at(0, 264)
        return ribbon([chin, ((chin[0] + foot[0]) / 2, (chin[1] + foot[1]) / 2), foot], [wide * 1.02, wide, wide * 1.35])


CHEST = (
    "M0 238 L15 238 C18 252 46 252 70 259 C85 265 89 284 83 302 C77 322 70 338 62 354 C52 372 46 384 46 400 "
    "C54 430 72 464 82 516 L0 520Z"
)


def dress(body, name):
    """Its pieces with their drawings and folds."""
    for piece in DRESS[name]:
        twins = isinstance(piece.path, tuple)
        if twins:
            drawing = body.half(piece.path[0]) + (body.half(piece.path[1], -1) if piece.path[1] else "")
        else:
            drawing = body.pair(piece.path)
        sides = (1,) if twins else (1, -1)
        yield piece, drawing, [body.line(fold, side) for fold in piece.folds for side in sides]


def muscles(body, sex):
    """The lines of a bare chest."""
    halves = (
        [
            "M6 332 C26 346 56 338 70 310",
            "M0 340 L0 394",
            "M12 362 C20 366 30 364 36 360",
            "M12 382 C20 385 28 384 33 380",
            "M48 350 C46 364 42 376 42 388",
        ]
        if sex == "m"
        else ["M0 374 L0 382", "M34 350 C32 366 30 380 32 392"]
    )
    return [body.line(line, side) for line in halves for side in (1, -1)]


def collarbones(body):
    return [body.line("M9 266 C24 260 40 264 56 262", side) for side in (1, -1)]


SLEEVES = {  # of the upper and the lower arm: colour and width beside the arm
    "gown": ((SKIN, 1), (1, 1.1)),
    "robe": ((0, 1.3), (0, 1.9)),
    "armour": ((1, 1.1), (0, 1.24)),
    "kimono": ((0, 1.34), (0, 2.1)),
    "cloak": ((1, 1.12), (1, 1.12)),
    "coat": ((0, 1.2), (0, 1.26)),
    "bare": ((SKIN, 1), (2, 1.1)),
    "wrap": ((SKIN, 1), (SKIN, 1)),
}
GLOVED = {"armour": 1, "coat": 1}


def joint(shoulder, hand, reach, side, inwards):
    """The elbow between two arms of one length, outside and below if it can be; a hand out of reach is drawn nearer."""
    shoulder, hand = np.array(shoulder), np.array(hand, float)
    way = hand - shoulder
    far = max(np.hypot(*way), 1)
    if far > 1.96 * reach:
        hand, far = shoulder + way / far * 1.96 * reach, 1.96 * reach
    bend = np.array([-way[1], way[0]]) / max(np.hypot(*way), 1) * np.sqrt(max(reach**2 - (far / 2) ** 2, 0))
    outside = side * bend[0] + 0.8 * bend[1] > 0
    return (shoulder + hand) / 2 + (bend if outside != inwards else -bend), hand


def between(a, b, *parts):
    return [a + (b - a) * part for part in parts]


def arm(body, side, spot, name):
    """Upper and lower arm as (colour, drawing), and where hand and elbow are. side: -1 on the left of the picture."""
    shoulder = body.shoulder(side)
    strength = body.strength
    elbow, hand = joint(shoulder, (spot.x, spot.y), 88 + 8 * strength, side, spot.inwards)
    thick = 29 * strength**0.8
    (upper, wide), (lower, cuff) = SLEEVES[name]
    wrist = hand + (elbow - hand) * 0.08
    high = limb(between(shoulder, elbow, 0, 0.3, 0.62, 1), thick * wide * np.array((1.2, 1.18, 0.98, 0.8)))
    low = between(elbow, wrist, 0, 0.3, 0.66, 1)
    plain = limb(low, thick * np.array((0.8, 0.94, 0.78, 0.58)) * cuff)
    if upper == lower and cuff < 1.5:  # no seam at the elbow
        return [(upper, high + plain)], elbow, hand
    parts = [(upper, high + plain if cuff < 1.5 else high)]
    turn = (wrist - elbow) / max(np.hypot(*(wrist - elbow)), 1)
    across = np.array([-turn[1], turn[0]])
    if cuff > 1.5:  # a wide sleeve hangs down from the arm
        across = across if across[1] > 0 else -across
        open_ = [wrist - across * thick * 0.55, wrist + across * thick * 0.9 + (0, thick * 0.9)]
        sleeve = polygon([elbow - across * thick * 0.5, *open_, elbow + across * thick * 0.62 + (0, thick * 0.2)])
        parts.append((lower, sleeve + ball(*np.round(elbow, 1), thick * 0.56)))
        parts.append((2, ribbon(open_, [5, 8, 5])))
    else:  # a glove or a bracer
        parts.append((lower, ribbon(between(elbow, wrist, 0.16, 0.4, 0.7, 1), thick * np.array((0.98, 1.02, 0.86, 0.72)) * cuff)))
        for at, width in ((0.16, 0.53), (0.96, 0.4)):
            edge = across * thick * width * cuff
            parts.append((2, ribbon([elbow + (wrist - elbow) * at - edge, elbow + (wrist - elbow) * at + edge], [7, 7])))
    return parts, elbow, hand


def hand(place, elbow, spot, side, size):
    """A hand as its fingers and thumb, from back to front."""
    place = np.array(place)
    forearm = (place - elbow) / max(np.hypot(*(place - elbow)), 1)
    if spot.kind in ("fist", "rest"):
        aim = np.radians(spot.aim)
        along = np.array([np.sin(aim), -np.cos(aim)]) if spot.kind == "fist" else np.array([-forearm[1], forearm[0]]) * side
        across = np.array([-along[1], along[0]])
        if across @ forearm < 0:
            across = -across
        back = limb([place - across * size * 0.7, place], [size * 1.3, size * 1.7])
        fingers = [
            limb([place + size * (along * k - across * 0.3), place + size * (along * k + across * 0.5)], [size * 0.56, size * 0.5])
            for k in (-0.66, -0.22, 0.22, 0.66)
        ]
        thumb = limb(
            [place - across * size * 0.5 + along * size * 0.5, place + across * size * 0.2 + along * size * 1.02],
            [size * 0.58, size * 0.42],
        )
        return [back, *fingers, thumb]
    if spot.kind == "open":  # spread towards us
        palm = place + (0, size * 0.1)
        reach = [(-0.5, 1.5), (-0.16, 1.8), (0.18, 1.78), (0.5, 1.45)]
        fingers = [
            limb([palm, palm + size * np.array([np.sin(a), -np.cos(a)]) * far], [size * 0.52, size * 0.42]) for a, far in reach
        ]
        thumb = limb([palm + (0, size * 0.4), palm + size * np.array([-side * 1.25, -0.2])], [size * 0.6, size * 0.42])
    else:  # turned up, with its fingers to the outside
        palm = place
        fingers = [
            limb(
                [place, *(place + size * np.array(way) for way in ((side * 1.2, -0.5 + 0.26 * k), (side * 1.9, -0.8 + 0.36 * k)))],
                [size * 0.62, size * 0.5, size * 0.36],
            )
            for k in range(4)
        ]
        thumb = limb([place, place + size * np.array([-side * 0.5, -1.1])], [size * 0.6, size * 0.42])
    return [thumb, *fingers, ball(*np.round(palm, 1), size * 0.76, size * 0.68)]


def plates(body, side, shoulder):
    """Armour on a shoulder, three plates deep, from below."""
    s = body.strength**0.7
    plates = []
    for i in range(3):
        x, y = np.round(shoulder + s * np.array((side * (12 - 5 * i), 20 - 14 * i)), 1)
        plates.append(ball(x, y, (31 - 2 * i) * s, (21 - i) * s, side * (30 - 6 * i)))
    return plates


def cape(body, wind=0):
    """A cape that falls from the shoulders and widens: its outline and its folds."""
    sway = wind * 60
    right = [(418 + sway * 0.3, 340), (452 + sway, 440), (470 + sway * 1.6, 530)]
    left = [(46 + sway * 1.2, 530), (80 + sway * 0.6, 420), (100, 330)]
    folds = [
        f"M{256 + 60 * k:.0f} 270 Q{256 + 90 * k + sway * 0.3:.0f} 400 {256 + 84 * k + sway:.0f} 528"
        for k in (-2, -1.4, -0.8, 0.8, 1.4, 2)
    ]
    return polygon([body.at(-70, 250), body.at(70, 250), *right, *left]), folds
