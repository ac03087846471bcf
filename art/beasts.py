"""Animals and a crown of our own on the same 512 x 512 grid, where no fantasy shape fits."""
import math

from portrait import both, one


def stack(*layers, gap=11):
    """Shapes laid one over the other, each with a gap around it, so that the sculptor sees separate faces."""
    painted = "".join(f'<g fill="#fff" stroke="#000" stroke-width="{gap}">{layer}</g>' for layer in layers)
    return (f'<mask id="stack" maskUnits="userSpaceOnUse" x="-200" y="-200" width="912" height="912">{painted}</mask>'
            f'<rect x="-200" y="-200" width="912" height="912" mask="url(#stack)"/>')


def hole(*shapes):
    """Shapes to leave out of what lies below."""
    return "".join(shape.replace("/>", ' fill="#000"/>') for shape in shapes)


def ball(x, y, rx, ry=None, turn=0):
    return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry or rx}" transform="rotate({turn} {x} {y})"/>'


def spiny(x, y, rx, ry, start, end, spikes, reach):
    """A rounded back of spikes from one angle to another (degrees, clockwise from the right)."""
    points = []
    for i in range(2 * spikes + 1):
        angle = math.radians(start + (end - start) * i / (2 * spikes))
        far = 1 + reach * (i % 2)
        points.append(f"{x + rx * far * math.cos(angle):.0f} {y + ry * far * math.sin(angle):.0f}")
    return one("M" + " L".join(points) + "Z")


BEASTS = {
    "newt": stack(
        one("M316 92 C404 92 448 146 444 210 C438 282 378 312 318 304 C268 336 232 322 196 366 C166 402 130 424 74 440 "
            "C92 392 100 350 138 312 C176 276 212 280 220 226 C216 146 246 92 316 92Z"),
        one("M196 366 C190 330 160 320 138 312 C110 350 92 392 74 440 C130 424 166 402 196 366Z"),
        ball(252, 286, 17, 30, 40), ball(384, 300, 17, 30, -30)),
    "grub": stack(
        *(ball(x, 420, 13, 24) for x in (92, 150, 212, 274, 334)),
        ball(84, 372, 50), ball(140, 346, 56), ball(204, 334, 60), ball(270, 344, 62), ball(330, 340, 60),
        one("M350 130 C340 90 356 66 380 58 L386 70 C368 80 362 100 368 128Z"),
        one("M410 128 C420 90 440 74 464 74 L464 88 C444 92 436 108 430 134Z"), ball(382, 58, 14), ball(468, 82, 14),
        ball(384, 228, 106, 100)),
    "hedgehog": stack(
        ball(180, 424, 34, 20), ball(330, 424, 34, 20),
        spiny(232, 300, 176, 158, 100, 400, 17, .2), spiny(226, 296, 120, 106, 120, 370, 11, .22),
        one("M318 210 C372 204 404 262 470 316 C478 340 462 352 440 354 C420 400 360 424 286 420 C250 400 250 240 318 210Z"),
        ball(318, 226, 30, 32), ball(470, 322, 20, 17), hole(ball(388, 300, 13, 18))),
    "butterfly": stack(
        both("M262 250 C300 130 400 60 478 96 C500 170 440 270 330 280Z"), both("M266 270 C350 280 430 310 424 380 C400 450 310 440 262 330Z"),
        both("M330 200 C370 140 420 120 446 134 C452 180 410 230 350 236Z"), both("M320 312 C360 316 390 340 386 366 C366 396 320 376 300 330Z"),
        both("M256 170 C260 120 290 80 330 70 L334 82 C304 92 282 126 276 172Z"), ball(256, 300, 24, 112), ball(256, 186, 34)),
    "bull": stack(
        both("M300 150 C380 170 452 130 440 40 C500 110 486 220 390 226 C350 228 320 210 300 196Z"),
        both("M350 216 C400 206 446 222 460 250 C430 286 380 284 346 262Z"),
        both("M255 130 C320 126 366 160 362 230 C358 300 330 350 322 400 L255 420Z"),
        one("M256 130 C280 150 300 150 312 140 C310 190 280 220 256 240 C232 220 202 190 200 140 C212 150 232 150 256 130Z"),
        one("M256 340 C310 340 344 370 342 414 C338 458 300 476 256 476 C212 476 174 458 170 414 C168 370 202 340 256 340Z"),
        hole(one("M292 268 L346 244 C344 280 318 292 292 268Z"), one("M220 268 L166 244 C168 280 194 292 220 268Z"),
             ball(296, 402, 15, 11, 30), ball(216, 402, 15, 11, -30)),
        '<path d="M236 424 C206 470 240 500 256 500 C272 500 306 470 276 424 L266 432 C286 466 266 482 256 482 C246 482 226 466 246 432Z"/>'),
    "penguin": stack(
        ball(204, 478, 44, 18), ball(308, 478, 44, 18),
        both("M368 262 C420 300 440 360 424 400 C396 398 372 372 360 330Z"),
        one("M256 60 C330 60 356 120 350 190 C400 260 404 400 350 452 C310 480 202 480 162 452 C108 400 112 260 162 190 C156 120 182 60 256 60Z"),
        ball(256, 356, 78, 100), one("M256 176 L292 192 L256 222 L220 192Z")),
    "raccoon": stack(
        both("M300 130 C340 60 400 40 430 60 C450 120 430 180 400 220Z"), both("M340 130 C360 96 392 80 408 90 C416 126 404 160 386 184Z"),
        both("M255 110 C350 108 400 170 420 240 L470 290 L426 300 L446 346 L394 344 C350 400 300 430 255 432Z"),
        both("M284 250 C320 200 390 220 410 290 C380 330 310 330 284 300Z"),
        one("M256 250 C290 270 330 330 310 380 C290 416 222 416 202 380 C182 330 222 270 256 250Z"),
        ball(256, 326, 30, 22), hole(ball(334, 274, 16), ball(178, 274, 16))),
    "peacock": stack(
        *(one(f"M{x - 4} {y} L254 180 L262 180 L{x + 4} {y}Z") + ball(x, y, 13) for x, y in ((226, 118), (256, 104), (288, 116))),
        one("M256 486 C196 480 186 392 226 336 C244 306 238 272 226 244 C210 206 226 172 258 170 C288 170 304 192 298 218 "
            "C296 244 284 304 296 336 C330 392 318 480 256 486Z"),
        one("M296 206 L336 230 L292 240Z"), one("M226 372 C250 392 276 392 296 372 C300 400 290 430 260 440 C230 430 220 400 226 372Z"),
        hole(ball(270, 210, 9))),
}

BEASTS["spire-crown"] = stack(
    both("M255 60 L282 250 L255 330Z") + both("M276 250 L344 110 L352 300 L280 330Z") + both("M352 290 L436 170 L420 330 L350 330Z"),
    both("M255 320 C330 320 390 326 428 318 L420 390 C380 402 330 404 255 404Z"),
    ball(256, 362, 24, 28) + ball(336, 360, 17, 20) + ball(176, 360, 17, 20), ball(256, 56, 17), ball(346, 108, 14), ball(166, 108, 14),
    ball(438, 166, 12), ball(74, 166, 12))


def fan(count, span, layer):
    """So many copies of a drawing turned about (256, 420), in two rows that lie in turns behind and in front."""
    turns = [span * (i / (count - 1) - .5) if count > 1 else 0 for i in range(count)]
    return [stack(*(f'<g transform="rotate({turn:.1f} 256 420)">{layer}</g>' for turn in turns[row::2])) for row in (0, 1)]


def plumage(count):
    """A peacock's tail: every feather ends in an eye."""
    tip = 150 - 4 * count
    feather = (one(f"M256 420 C246 330 222 {tip + 100} 222 {tip + 44} C222 {tip + 6} 240 {tip} 256 {tip} "
                   f"C272 {tip} 290 {tip + 6} 290 {tip + 44} C290 {tip + 100} 266 330 256 420Z")
               + ball(256, tip + 42, 20, 25))
    return fan(count, min(17 * (count - 1), 190), feather)


def brushes(count):
    """Fox tails with a tip of another colour."""
    tail = (one("M256 430 C200 340 158 230 170 90 C180 0 226 -60 296 -110 C280 -20 346 10 338 120 C330 230 286 340 256 430Z")
            + one("M296 -110 C284 -50 316 -20 332 50 C296 20 280 60 256 36 C236 60 206 40 182 56 C196 -20 240 -70 296 -110Z"))
    return fan(count, min(34 * (count - 1), 176), f'<g transform="translate(72 120) scale(.72)">{tail}</g>')
