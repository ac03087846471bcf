"""Horses in motion, each with a mane and a tail of its own kind."""
import numpy as np

from strokes import ball, hull, limb, ribbon

# rump, chest, poll and muzzle; the joints of the legs, far ones first: fore, hind, fore, hind
GAITS = {
    "rear": (
        (186, 318),
        (270, 208),
        (344, 84),
        (436, 128),
        (
            ((292, 216), (376, 176), (420, 220), (400, 262)),
            ((206, 340), (262, 388), (232, 434), (254, 484)),
            ((280, 244), (360, 246), (388, 306), (356, 336)),
            ((180, 346), (212, 404), (160, 440), (172, 486)),
        ),
    ),
    "gallop": (
        (142, 252),
        (304, 246),
        (396, 138),
        (488, 182),
        (
            ((310, 272), (398, 286), (452, 330), (490, 310)),
            ((138, 268), (96, 338), (44, 352), (16, 396)),
            ((296, 284), (352, 344), (330, 396), (372, 426)),
            ((154, 284), (166, 356), (104, 392), (82, 440)),
        ),
    ),
    "trot": (
        (150, 260),
        (310, 252),
        (376, 116),
        (456, 178),
        (
            ((316, 290), (384, 330), (362, 390), (396, 412)),
            ((140, 290), (122, 366), (84, 408), (72, 456)),
            ((300, 296), (298, 380), (300, 430), (300, 486)),
            ((164, 292), (184, 374), (160, 426), (172, 486)),
        ),
    ),
    "stand": (
        (156, 250),
        (306, 246),
        (352, 92),
        (418, 178),
        (
            ((318, 280), (336, 370), (332, 430), (338, 486)),
            ((146, 280), (122, 366), (142, 426), (132, 486)),
            ((294, 284), (286, 372), (290, 430), (284, 486)),
            ((172, 284), (184, 370), (166, 426), (176, 486)),
        ),
    ),
}
MANES = {  # how long the locks are, how they bend, their number and width
    "short": (50, 0, 9, 30),
    "long": (120, 30, 9, 34),
    "wave": (140, 70, 7, 46),
    "flame": (130, -60, 8, 38),
    "leaf": (84, 14, 8, 46),
    "smoke": (160, -90, 7, 50),
}


def horse(gait, mane, neck=True):
    """Layers from back to front: colour (coat, mane or hooves), drawing, and where it is joined to the body without a line.
    Without a neck, it is half a centaur."""
    rump, chest, poll, muzzle, legs = (np.array(part, float) for part in GAITS[gait])
    length, bend, count, width = MANES[mane]
    drawn = []
    for i in range(4):  # the tail, from the rump back and down
        root, out = rump + (-50, -26 + 5 * i), np.array([-length * (1.05 - 0.16 * i), -16 + 16 * i])
        fall = [root, root + out * 0.6 + (0, -34), root + out + (0, 50), root + out * 1.1 + (-10, 150 - bend * 0.4 - 18 * i)]
        drawn.append((1, ribbon(fall, [24, width * 1.1, width, 2]), None))
    limbs = []
    for leg in legs:
        limbs.append((0, limb(leg, [64, 40, 25, 21]), (leg[0], leg[0] * 0.4 + leg[1] * 0.6)))
        limbs.append((2, hull([(*(leg[3] + (-8, 2)), 10), (*(leg[3] + (14, 8)), 8), (*(leg[3] + (0, 10)), 10)]), None))
    trunk = hull([(*rump, 66), (*chest, 62), (*((rump + chest) / 2 + (0, 14)), 58)])
    if not neck:
        return [*drawn, *limbs[:4], (0, trunk, None), *limbs[4:]]

    throat = hull([(*(chest + (6, -14)), 58), (*((chest + poll) / 2 + (4, 4)), 42), (*poll, 30)])
    face = hull([(*poll, 30), (*((poll * 2 + muzzle) / 3 + (-2, 12)), 30), (*muzzle, 18)])
    ear = ribbon([poll + (-4, -16), poll + (2, -44), poll + (12, -66)], [26, 24, 2])
    drawn += [*limbs[:4], (0, trunk + throat, None), *limbs[4:], (0, ear, None), (0, face, (poll + (-20, 20), poll + (20, 10)))]
    eye = np.round(poll + (muzzle - poll) * 0.32 + (0, 3))
    drawn.append((2, ball(*eye, 9, 11), None))
    withers = chest + (-34, -46)
    for i, t in enumerate(np.linspace(0, 1, count)):
        root = withers + (poll + (-14, -22) - withers) * t
        away = np.array([-length * 0.72, -24 + 26 * np.sin(i * 2.1)])
        fall = [root + (14, 6), root + away * 0.4 + (0, -18), root + away + (0, 24 - bend * 0.3), root + away * 1.2 + (0, 52 - bend)]
        drawn.append((1, ribbon(fall, [width * 0.6, width, width * 0.72, 2]), None))
    drawn.append((1, ribbon([poll + (-10, -24), poll + (24, -16), poll + (44, 12)], [14, 24, 2]), None))
    return drawn
