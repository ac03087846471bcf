"""Bodies from the neck to below the waist: chest, dress, arms and hands, drawn in parts from back to front."""
import numpy as np

from strokes import ball, limb, bent, one, polygon, ribbon, stack

BUILDS = {  # width of shoulders, waist and hem; size of the head; strength of the arms
    "f": (1, 1, 1, 76, 1),
    "m": (1.3, 1.36, 1.02, 72, 1.32),
    "slim": (1.12, 1.12, 0.94, 72, 1.1),
    "broad": (1.62, 1.7, 1.22, 68, 1.75),
    "giant": (1.95, 2.0, 1.45, 58, 2.15),
    "child": (0.84, 1.02, 0.95, 88, 0.88),
    "round": (1.3, 1.95, 1.5, 72, 1.3),
}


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
        return one(bent(path, lambda x, y: self.at(side * (x or -2), y)))

    def pair(self, path):
        return self.half(path) + self.half(path, -1)

    def shoulder(self, side):
        return self.at(side * 74, 268)

    def neck(self, chin):
        wide = 36 * self.widths[0] ** 0.8
        foot = self.at(0, 262)
        return ribbon([chin, ((chin[0] + foot[0]) / 2, (chin[1] + foot[1]) / 2), foot], [wide * 0.92, wide * 0.95, wide * 1.5])


CHEST = "M0 240 L18 240 C34 252 58 248 78 258 C92 270 90 300 78 318 C66 346 48 370 46 400 C60 430 74 460 82 512 L0 516Z"

# The parts of a dress: the number of its colour (3 is skin) and its half, or two halves that differ
DRESS = {
    "gown": [
        (0, "M0 404 L44 400 C74 430 100 474 116 514 C80 528 40 530 0 530Z"),
        (1, "M0 404 L16 403 C28 440 38 490 42 530 L0 532Z"),
        (0, "M0 320 C14 300 42 290 68 300 C74 330 52 370 45 396 L0 400Z"),
        (2, "M0 320 C14 300 42 290 68 300 L67 310 C44 302 18 312 0 332Z"),
        (2, "M0 392 L45 388 L49 408 L0 413Z"),
    ],
    "robe": [
        (0, "M0 300 L22 240 C50 246 84 250 96 272 C96 312 64 360 54 400 C78 440 100 478 114 516 C70 528 30 530 0 530Z"),
        (1, "M0 380 L14 236 L34 238 C38 280 26 340 18 400 L20 530 L0 530Z"),
        (2, "M0 390 L53 386 L57 408 L0 414Z"),
    ],
    "armour": [
        (1, "M0 404 L48 400 C68 434 88 476 98 514 C64 526 30 528 0 528Z"),
        (0, "M8 414 L50 408 C66 434 78 460 82 486 C60 496 36 498 20 496Z"),
        (0, "M3 268 C24 274 50 256 74 262 C88 290 78 330 64 350 C52 372 47 384 47 396 L3 402Z"),
        (2, "M0 256 L26 242 C42 246 54 254 58 264 C40 282 16 288 0 290Z"),
        (2, "M0 392 L47 388 L51 409 L0 414Z"),
    ],
    "kimono": [
        (0, "M0 300 L22 240 C50 246 84 250 96 272 C96 312 64 360 54 400 C74 440 88 478 96 516 C60 526 30 528 0 528Z"),
        (1, ("M-14 236 L-34 240 C-30 280 6 340 40 372 L52 350 C20 320 -6 280 -14 236Z", "")),
        (1, ("M14 236 L34 240 C30 290 -10 350 -46 380 L-52 356 C-16 324 8 280 14 236Z", "")),
        (1, "M0 356 L60 350 L54 406 L0 412Z"),
        (2, "M0 376 L57 371 L56 384 L0 389Z"),
    ],
    "cloak": [
        (1, "M0 258 L70 256 C84 290 60 360 46 400 C70 440 82 480 88 516 L0 524Z"),
        (2, "M0 392 L47 388 L51 408 L0 412Z"),
        (
            0,
            "M22 262 L30 214 C54 224 66 240 70 252 C104 262 112 300 112 350 C116 420 128 480 140 518 C116 528 96 526 82 520 C86 440 60 360 44 300Z",
        ),
        (2, "M0 268 L40 258 L42 272 L0 284Z"),
    ],
    "coat": [
        (1, "M0 250 L40 246 C50 300 46 360 40 400 L56 524 L0 528Z"),
        (
            0,
            "M30 240 C54 246 84 250 92 272 C92 312 62 360 52 400 C74 440 104 478 120 516 C96 530 66 528 48 522 C34 480 22 440 20 404 C14 370 16 330 18 300Z",
        ),
        (2, "M14 236 L36 238 C60 270 62 300 44 330 L18 372 C26 320 30 280 14 236Z"),
        (2, "M0 396 L52 391 L55 409 L0 414Z"),
    ],
    "bare": [
        (0, "M0 410 L48 404 C72 436 92 478 102 514 C66 526 30 528 0 528Z"),
        (1, "M0 412 L18 410 C26 440 30 480 32 528 L0 530Z"),
        (2, "M0 398 L48 393 L52 413 L0 419Z"),
    ],
    "wrap": [
        (0, "M0 410 L48 404 C72 436 96 478 110 514 C66 526 30 528 0 528Z"),
        (1, "M22 408 L48 404 C70 440 84 470 90 500 C60 480 36 450 22 408Z"),
        (0, "M0 316 C12 298 44 288 68 298 C72 320 66 332 60 340 C40 346 18 342 0 336Z"),
        (2, "M0 398 L48 393 L52 413 L0 419Z"),
    ],
}
SLEEVES = {  # of the upper and the lower arm: colour (3 is skin) and width beside the arm
    "gown": ((3, 1), (1, 1.16)),
    "robe": ((0, 1.3), (0, 1.9)),
    "armour": ((1, 1.12), (0, 1.3)),
    "kimono": ((0, 1.34), (0, 2.1)),
    "cloak": ((1, 1.14), (1, 1.14)),
    "coat": ((0, 1.2), (0, 1.3)),
    "bare": ((3, 1), (2, 1.1)),
    "wrap": ((3, 1), (3, 1)),
}
GLOVED = {"armour": 1, "coat": 1}


def muscles(body, sex):
    """The lines of a bare chest."""
    lines = (
        ["M4 330 C24 344 54 338 66 312", "M0 336 L0 396", "M10 362 L34 358", "M10 382 L32 380"]
        if sex == "m"
        else ["M0 376 L0 382"]
    )
    drawn = "".join(f'<path d="{bent(line, lambda x, y: body.at(side * x, y))}"/>' for line in lines for side in (-1, 1))
    return f'<g fill="none" stroke="#5a2818" stroke-width="4" stroke-linecap="round" opacity=".5">{drawn}</g>'


def dress(body, name):
    for colour, path in DRESS[name]:
        yield colour, body.half(path[0]) if isinstance(path, tuple) else body.pair(path)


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


def arm(body, side, spot, name):
    """Upper and lower arm as (colour, drawing), and where hand and elbow are. side: -1 on the left of the picture."""
    shoulder = np.array(body.shoulder(side))
    strength = body.strength
    elbow, hand = joint(shoulder, (spot.x, spot.y), 88 + 8 * strength, side, spot.inwards)
    thick = 30 * strength**0.8
    (upper, wide), (lower, cuff) = SLEEVES[name]
    wrist = hand + (elbow - hand) * 0.1
    whole = limb([shoulder, (shoulder + elbow) / 2, elbow], [thick * wide * 1.2, thick * wide * 1.12, thick * wide * 0.86])
    if upper == lower and cuff < 1.5:  # no seam at the elbow
        whole += limb([elbow, (elbow + wrist) / 2, wrist], [thick * wide * 0.86, thick * cuff, thick * 0.66 * cuff])
        return [(upper, whole)], elbow, hand
    parts = [(upper, whole)]
    if cuff > 1.5 and wrist[1] < elbow[1] - 24:  # a wide sleeve opens around a raised hand
        parts.append((lower, limb([elbow, (elbow + wrist) / 2, wrist], [thick * 1.15, thick * 1.3, thick * 1.5])))
    elif cuff > 1.5:  # or hangs down from the wrist
        down = np.array([0, thick * cuff])
        parts.append(
            (
                lower,
                polygon(
                    [
                        elbow + (0, -thick * 0.6),
                        wrist + (0, -thick * 0.55),
                        wrist + down * 0.9,
                        (wrist + elbow) / 2 + down * 1.05,
                        elbow + (0, thick * 0.62),
                    ]
                )
                + ball(*np.round(elbow, 1), thick * 0.62),
            )
        )
    else:
        parts.append(
            (
                3 if lower == 3 else lower,
                limb([elbow, (elbow + wrist) / 2, wrist], [thick * 0.9 * cuff, thick * cuff, thick * 0.62 * cuff]),
            )
        )
        if cuff > 1:
            turn = (wrist - elbow) / max(np.hypot(*(wrist - elbow)), 1)
            across = np.array([-turn[1], turn[0]]) * thick * 0.52 * cuff
            spot_ = wrist - turn * thick * 0.3
            parts.append((2, ribbon([spot_ - across, spot_ + across], [thick * 0.3, thick * 0.3])))
    return parts, elbow, hand


def hand(place, elbow, spot, side, size):
    """A hand of three fingers and a thumb."""
    place = np.array(place)
    forearm = (place - elbow) / max(np.hypot(*(place - elbow)), 1)
    if spot.kind in ("fist", "rest"):
        aim = np.radians(spot.aim)
        along = np.array([np.sin(aim), -np.cos(aim)]) if spot.kind == "fist" else np.array([-forearm[1], forearm[0]]) * side
        across = np.array([-along[1], along[0]])
        if across @ forearm < 0:
            across = -across
        fingers = [
            limb(
                [place + along * size * k - across * size * 0.55, place + along * size * k + across * size * 0.42],
                [size * 0.7, size * 0.62],
            )
            for k in (-0.58, 0, 0.58)
        ]
        thumb = limb(
            [place - across * size * 0.55 + along * size * 0.5, place + across * size * 0.14 + along * size * 0.92],
            [size * 0.6, size * 0.46],
        )
        return stack(*fingers, thumb, gap=size * 0.12)
    if spot.kind == "open":  # spread towards us
        reach = [(-0.48, 1.45), (0, 1.72), (0.46, 1.5)]
        fingers = [
            limb([place, place + size * np.array([np.sin(a), -np.cos(a)]) * far], [size * 0.66, size * 0.5]) for a, far in reach
        ]
        thumb = limb([place + (0, size * 0.3), place + size * np.array([-side * 1.3, -0.2])], [size * 0.66, size * 0.48])
    else:  # turned up, with its fingers to the outside
        fingers = [
            limb(
                [
                    place,
                    place + size * np.array([side * 1.2, -0.5 + 0.3 * k]),
                    place + size * np.array([side * 1.9, -0.72 + 0.42 * k]),
                ],
                [size * 0.7, size * 0.6, size * 0.42],
            )
            for k in range(3)
        ]
        thumb = limb([place, place + size * np.array([-side * 0.5, -1.1])], [size * 0.64, size * 0.46])
    return stack(thumb, *fingers, ball(*np.round(place, 1), size * 0.84, size * 0.7), gap=size * 0.12)


def plates(body, side, shoulder):
    """Armour on a shoulder, three plates deep."""
    x, y = shoulder
    s = body.strength**0.7
    return stack(
        *(
            ball(
                round(x + side * (10 - 5 * i) * s, 1),
                round(y + (16 - 13 * i) * s, 1),
                (34 - 3 * i) * s,
                (22 - i) * s,
                side * (26 - 6 * i),
            )
            for i in range(3)
        ),
        gap=5,
    )


def cape(body, wind=0):
    """A cape that falls from the shoulders and widens."""
    sway = wind * 60
    return polygon(
        [
            body.at(-70, 250),
            body.at(70, 250),
            *(
                np.array(p)
                for p in (
                    (418 + sway * 0.3, 340),
                    (452 + sway, 440),
                    (470 + sway * 1.6, 516),
                    (380 + sway, 500),
                    (300 + sway * 0.6, 520),
                    (210 + sway * 0.6, 500),
                    (130 + sway, 520),
                    (46 + sway * 1.2, 510),
                    (80 + sway * 0.6, 420),
                    (100, 330),
                )
            ),
        ]
    )
