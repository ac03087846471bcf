"""Animals that look at us, in layers as in beasts.py. Colour 8 is white and 9 is black, whatever the animal's own."""
import numpy as np

from strokes import ball, both, limb, one, ribbon

MIDDLE = 256


def two(x, y, rx, ry=None, turn=0):
    """A ball on either side, so far from the middle."""
    return ball(MIDDLE - x, y, rx, ry, -turn) + ball(MIDDLE + x, y, rx, ry, turn)


def eyes(x, y, size, iris=None, stern=0):
    """Bright eyes; stern ones lie under heavy brows."""
    yield 8, two(x, y, size, size * 1.14)
    if iris is not None:
        yield iris, two(x - 2, y + 2, size * 0.72, size * 0.84)
    yield 9, two(x - 2, y + 2, size * 0.42, size * 0.56)
    yield 8, ball(MIDDLE - x - size * 0.3, y - size * 0.34, size * 0.22) + ball(MIDDLE + x - size * 0.36, y - size * 0.34, size * 0.22)
    if stern:
        low, high = y - size * (1.5 - stern), y - size * (1.2 + stern)
        brow = [(MIDDLE + x - size * 1.35, low), (MIDDLE + x, (low + high) / 2 - size * 0.14), (MIDDLE + x + size * 1.4, high)]
        yield 9, ribbon(brow, [size * 0.3, size * 0.66, 2]) + ribbon([(2 * MIDDLE - a, b) for a, b in brow], [size * 0.3, size * 0.66, 2])


def snout(y, wide, nose=9):
    """A nose with the lines of a mouth below it."""
    yield nose, one(f"M{MIDDLE} {y + wide * 0.7} C{MIDDLE - wide * 1.5} {y} {MIDDLE - wide} {y - wide * 0.5} {MIDDLE} {y - wide * 0.5} "
                    f"C{MIDDLE + wide} {y - wide * 0.5} {MIDDLE + wide * 1.5} {y} {MIDDLE} {y + wide * 0.7}Z")
    line = [(MIDDLE, y + wide * 0.6), (MIDDLE + 4, y + wide * 1.5), (MIDDLE + wide * 0.9, y + wide * 1.9), (MIDDLE + wide * 1.7, y + wide * 1.4)]
    yield 9, ribbon(line, [5, 8, 3]) + ribbon([(2 * MIDDLE - x, y) for x, y in line], [5, 8, 3])


def fangs(y, wide):
    """An open mouth."""
    yield 9, one(f"M{MIDDLE - wide} {y} Q{MIDDLE} {y + wide * 0.3} {MIDDLE + wide} {y} C{MIDDLE + wide * 0.9} {y + wide * 1.5} "
                 f"{MIDDLE - wide * 0.9} {y + wide * 1.5} {MIDDLE - wide} {y}Z")
    yield 1, ball(MIDDLE, y + wide * 0.86, wide * 0.5, wide * 0.24)
    for side in (-1, 1):
        x = MIDDLE + side * wide * 0.66
        yield 8, one(f"M{x - 13} {y + 4} L{x + 13} {y + 4} L{x} {y + wide * 0.62}Z")


def panda():
    return [
        (1, two(140, 122, 64)),
        (0, one("M256 66 C404 66 474 190 462 296 C450 406 360 452 256 452 C152 452 62 406 50 296 C38 190 108 66 256 66Z")),
        (1, two(86, 262, 50, 66, -30)),
        *eyes(76, 256, 24),
        *snout(344, 26),
    ]


def koala():
    return [
        (0, two(178, 168, 92, 84)),
        (1, two(184, 176, 56, 52)),
        (0, one("M256 78 C370 78 424 170 418 280 C412 392 340 446 256 446 C172 446 100 392 94 280 C88 170 142 78 256 78Z")),
        *eyes(84, 252, 30),
        (9, ball(256, 302, 42, 66)),
        (8, ball(244, 268, 10, 16, 20)),
        *list(snout(366, 20))[1:],
    ]


def bear():
    return [
        (0, two(146, 110, 62)),
        (1, two(146, 116, 34)),
        (0, one("M256 62 C410 62 480 180 462 290 C450 412 350 462 256 462 C162 462 62 412 50 290 C32 180 102 62 256 62Z")),
        (1, one("M256 262 C350 262 392 330 372 396 C350 452 162 452 140 396 C120 330 162 262 256 262Z")),
        *eyes(92, 220, 27, 2, 0.7),
        *fangs(344, 70),
        *list(snout(300, 32))[:1],
    ]


def lion():
    rays = [
        both("M256 10 L300 60 L360 28 L376 92 L446 84 L436 150 L500 172 L466 226 L510 276 L456 308 L474 374 L410 378 L400 444 L340 428 L306 488 L256 452Z"),
        both("M256 52 L300 84 L344 74 L360 122 L410 134 L408 186 L446 222 L416 266 L430 318 L384 336 L368 390 L316 386 L256 430Z"),
    ]
    return [
        (1, rays[0]),
        (2, rays[1]),
        (0, two(112, 128, 42)),
        (0, one("M256 100 C350 100 388 170 380 250 C376 310 340 350 330 390 C310 424 202 424 182 390 C172 350 136 310 132 250 C124 170 162 100 256 100Z")),
        (8, one("M256 286 C310 270 344 310 334 356 C318 400 194 400 178 356 C168 310 202 270 256 286Z")),
        *eyes(62, 222, 23, 2, 0.8),
        *snout(296, 30),
    ]


def tiger():
    marks = ("M256 84 L274 90 L264 150 L256 156Z", "M296 84 L318 92 L292 144 L284 138Z", "M420 196 L470 178 L462 204 L404 222Z",
             "M424 246 L486 246 L470 270 L410 264Z", "M414 292 L472 312 L452 326 L400 308Z", "M256 176 L268 180 L262 212 L256 214Z")
    return [
        (0, two(142, 112, 58)),
        (9, two(146, 110, 34)),
        (0, one("M256 70 C390 70 440 150 436 226 L500 262 L450 290 L476 344 L418 342 C392 410 330 456 256 456 C182 456 120 410 94 342 L36 344 L62 290 "
                "L12 262 L76 226 C72 150 122 70 256 70Z")),
        (9, "".join(both(mark) for mark in marks)),
        (8, one("M256 300 C326 280 372 322 352 372 C326 436 186 436 160 372 C140 322 186 280 256 300Z")),
        *eyes(82, 238, 28, 2, 0.75),
        *fangs(372, 44),
        *snout(318, 30, 1),
    ]


def wolf():
    return [
        (0, both("M290 150 L400 10 C436 70 436 150 404 214Z")),
        (1, both("M334 142 L394 62 C410 100 408 146 390 180Z")),
        (0, one("M256 104 C360 104 414 160 420 224 L488 292 L432 300 L452 356 L388 350 L384 396 L334 384 C320 440 290 470 256 482 C222 470 192 440 178 384 "
                "L128 396 L124 350 L60 356 L80 300 L24 292 L92 224 C98 160 152 104 256 104Z")),
        (2, one("M256 250 C310 240 350 290 396 306 C360 330 330 350 316 400 C300 446 270 462 256 466 C242 462 212 446 196 400 C182 350 152 330 116 306 "
                "C162 290 202 240 256 250Z")),
        *eyes(78, 236, 25, 1, 0.95),
        *fangs(400, 34),
        *snout(356, 30),
    ]


def owl():
    return [
        (0, both("M262 120 L392 30 C410 90 400 150 376 190Z")),
        (0, one("M256 92 C400 92 446 190 436 300 C426 420 340 486 256 486 C172 486 86 420 76 300 C66 190 112 92 256 92Z")),
        (1, one("M256 320 C330 320 370 350 360 390 C340 450 300 474 256 476 C212 474 172 450 152 390 C142 350 182 320 256 320Z")),
        (2, two(84, 222, 88)),
        (1, two(82, 222, 68)),
        *eyes(80, 222, 46, 2),
        (2, one("M256 236 C286 250 292 278 256 330 C220 278 226 250 256 236Z")),
    ]


def fox():
    return [
        (0, both("M276 160 L398 16 C440 90 440 190 396 244Z")),
        (1, both("M330 156 L394 74 C414 120 410 176 384 210Z")),
        (0, one("M256 128 C350 128 410 180 420 250 L486 318 C440 330 410 340 380 372 C340 420 290 470 256 488 C222 470 172 420 132 372 C102 340 72 330 26 318 "
                "L92 250 C102 180 162 128 256 128Z")),
        (8, both("M474 322 C440 330 410 340 380 372 C340 420 290 470 256 488 L256 420 C280 400 300 340 350 310 C390 296 440 306 474 322Z")),
        (1, one("M256 148 C274 176 272 214 256 236 C240 214 238 176 256 148Z")),
        *eyes(84, 264, 28, 2, 0.85),
        *list(snout(440, 26))[:1],
    ]


def phoenix():
    """The body of a bird that rises; it wears the wings that it is given."""
    tail = [(i % 2, ribbon([(MIDDLE, 320), (MIDDLE + out * 0.5, 400), (MIDDLE + out, 470), (MIDDLE + out * 1.5, 520 - abs(out) * 0.3)], [20, 30, 34, 2]))
            for i, out in enumerate((-96, 96, -56, 56, 0))]
    plume = [(2, ribbon([(246, 130), (226 - 10 * i, 90), (196 - 24 * i, 62 + 16 * i)], [8, 16, 2])) for i in range(3)]
    return [
        *tail,
        *plume,
        (0, one("M256 176 C330 200 330 300 300 350 C284 376 228 376 212 350 C182 300 182 200 256 176Z")),
        (2, one("M256 230 C296 250 296 310 276 340 C266 352 246 352 236 340 C216 310 216 250 256 230Z")),
        (0, limb([(256, 250), (262, 200), (268, 140)], [90, 62, 56])),
        (0, ball(268, 136, 42, 38)),
        (2, one("M296 116 C330 118 350 136 352 160 C330 150 310 156 294 154Z")),
        (8, ball(282, 130, 13, 14)),
        (9, ball(285, 131, 7, 9)),
    ]


def octopus():
    arms = []
    for i, (x, y, curl) in enumerate(((-230, 40, 1), (230, 40, -1), (-190, 150, 1), (190, 150, -1), (-110, 216, -1), (110, 216, 1), (-36, 236, 1), (44, 232, -1))):
        end = np.array((MIDDLE + x, 262 + y), float)
        way = [(MIDDLE + x * 0.2, 270), (MIDDLE + x * 0.62, 300 + y * 0.5), end, end + (24 * curl, -44), end + (52 * curl, -20)]
        arms.append((0, ribbon(way, [62, 50, 36, 24, 8])))
        arms += [(1, ball(*np.round(np.array(way[1]) * (1 - t) + end * t + (0, 8), 1), 8 - 3 * t)) for t in (0, 0.45, 0.9)]
    return [
        *arms,
        (0, one("M256 30 C370 30 404 130 376 214 C366 250 360 290 330 316 C300 336 212 336 182 316 C152 290 146 250 136 214 C108 130 142 30 256 30Z")),
        (1, ball(196, 92, 20, 14, -30) + ball(234, 66, 11, 8) + ball(324, 110, 16, 22, 20)),
        *eyes(58, 222, 32, 2, 0.6),
    ]


def ghost():
    return [
        (0, one("M256 36 C384 36 430 140 426 250 C426 320 470 380 486 440 C450 424 430 430 404 470 C380 430 346 436 320 486 C296 440 262 436 236 480 "
                "C212 436 180 440 150 474 C130 430 96 420 40 432 C84 380 88 320 88 250 C84 140 128 36 256 36Z")),
        (0, limb([(110, 296), (60, 290), (26, 246), (34, 212)], [64, 56, 44, 26]) + limb([(402, 296), (452, 290), (486, 246), (478, 212)], [64, 56, 44, 26])),
        (9, two(64, 196, 32, 46, 8)),
        (2, two(62, 206, 13, 20)),
        (9, one("M256 262 C296 262 306 300 296 340 C284 370 228 370 216 340 C206 300 216 262 256 262Z")),
        (1, two(116, 256, 26, 14)),
    ]


def whale():
    return [
        (0, one("M430 250 C440 200 420 150 380 120 C420 100 450 120 466 150 C476 116 500 100 512 104 C520 160 500 210 468 260Z")),
        (0, one("M30 300 C30 200 140 160 240 180 C340 200 400 260 440 236 L478 250 C470 380 370 440 230 440 C110 440 30 390 30 300Z")),
        (1, one("M34 336 C110 380 250 390 350 340 C330 400 270 432 210 438 C110 438 44 396 34 336Z")),
        (0, one("M236 372 C290 380 310 430 290 480 C240 470 210 430 206 390Z")),
        (9, ribbon([(96, 398), (150, 412), (210, 416)], [2, 5, 2]) + ribbon([(86, 378), (150, 394), (230, 396)], [2, 5, 2])),
        (8, ball(126, 300, 19, 21)),
        (9, ball(122, 302, 11, 13)),
        (8, ball(118, 296, 4)),
        (8, ribbon([(196, 180), (192, 120), (160, 80), (116, 84), (104, 120)], [16, 18, 22, 18, 6])
            + ribbon([(204, 180), (208, 120), (240, 80), (284, 84), (296, 120)], [16, 18, 22, 18, 6])),
    ]


FACES = (panda, koala, bear, lion, tiger, wolf, owl, fox)
WILDLIFE = {**{f"{f.__name__}-face": f for f in FACES}, "fire-bird": phoenix, "kraken": octopus, "spook": ghost, "great-whale": whale}
