"""Wings, drawn for the right side of the picture; all but the bat's grow feather by feather."""
import numpy as np

from strokes import bent, one, polygon, ribbon, smooth

# The arm from the back outwards; from the arm's root to its end, the way of the feathers, in degrees below the horizon,
# and their lengths
ARMS = {
    "feathered": (((0, 0), (50, -92), (112, -156), (186, -184), (236, -172)), (80, 58, 32, 0, -34), (110, 165, 205, 215, 170)),
    "grand": (((0, 0), (46, -92), (108, -168), (182, -214), (236, -222)), (78, 50, 18, -18, -58), (130, 205, 250, 250, 200)),
    "crystal": (((0, 0), (56, -84), (124, -136), (192, -156), (226, -154)), (92, 62, 30, -4, -44), (100, 160, 240, 270, 210)),
}
ROWS = ((1, 11, 0.5), (0.62, 11, 0.3), (0.36, 10, 0.0))  # part of the full length, number of feathers, shade


def feather(root, angle, long, wide, sharp):
    out = np.array([np.cos(angle), np.sin(angle)])
    side = np.array([-out[1], out[0]])
    way = [root, root + out * long * 0.4 - side * long * 0.03, root + out * long * 0.8, root + out * long + side * long * 0.06]
    return ribbon(way, [wide * 0.7, wide, wide * (0.7 if sharp else 1.02), 1 if sharp else wide * 0.3])


def feathered(kind):
    arm, turns, lengths = ARMS[kind]
    line, sharp = smooth(arm), kind == "crystal"
    steps = np.linspace(0, 1, len(turns))
    for part, count, dim in ROWS:
        for at in np.linspace(0.04, 1, count):
            root = line[int(at * (len(line) - 1))]
            long = np.interp(at, steps, lengths) * part
            yield feather(root, np.radians(np.interp(at, steps, turns)), long, 20 + 12 * part + 6 * sharp, sharp), dim
    yield ribbon(arm, [20, 24, 24, 20, 8]), 0.0


def bat():
    wrist, tips = np.array((128.0, -168.0)), np.array(((318, -196), (322, -40), (252, 66), (140, 118), (20, 96)), float)
    skin = f"M0 0 L{wrist[0]} {wrist[1]} L{tips[0][0]} {tips[0][1]}"
    for a, b in zip(tips, tips[1:]):
        x, y = (a + b) / 2 * 0.78 + wrist * 0.22
        skin += f" Q{x:.1f} {y:.1f} {b[0]} {b[1]}"
    yield one(skin + " L0 0Z"), 0.35
    for tip in tips[:4]:
        yield ribbon([wrist, (wrist + tip) / 2 + (10, -14), tip], [13, 9, 1]), 0.0
    yield ribbon([(0, 10), (70, -70), wrist], [24, 20, 16]), 0.0
    yield polygon([wrist + (-9, 4), wrist + (-2, -44), wrist + (10, 2)]), -0.4


def wing(name, side, root, size):
    """A wing's parts from back to front, each with how far it lies in the shade."""
    part = size / 400
    for drawing, dim in bat() if name == "bat" else feathered(name):
        yield bent(drawing, lambda x, y: (root[0] + side * x * part, root[1] + y * part)), dim


WINGS = {*ARMS, "bat"}
