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


def layers(tints, *drawings):
    """An animal from back to front; for each layer a digit says which of the creature's three colours it has."""
    return tuple(zip(map(int, tints), drawings, strict=True))


BEASTS = {
    "newt": layers(
        "0111",
        one("M316 92 C404 92 448 146 444 210 C438 282 378 312 318 304 C268 336 232 322 196 366 C166 402 130 424 74 440 "
            "C92 392 100 350 138 312 C176 276 212 280 220 226 C216 146 246 92 316 92Z"),
        one("M196 366 C190 330 160 320 138 312 C110 350 92 392 74 440 C130 424 166 402 196 366Z"),
        ball(252, 286, 17, 30, 40), ball(384, 300, 17, 30, -30)),
    "grub": layers(
        "2222210101220",
        *(ball(x, 420, 13, 24) for x in (92, 150, 212, 274, 334)),
        ball(84, 372, 50), ball(140, 346, 56), ball(204, 334, 60), ball(270, 344, 62), ball(330, 340, 60),
        one("M350 130 C340 90 356 66 380 58 L386 70 C368 80 362 100 368 128Z") + ball(382, 58, 14),
        one("M410 128 C420 90 440 74 464 74 L464 88 C444 92 436 108 430 134Z") + ball(468, 82, 14), ball(384, 228, 106, 100)),
    "hedgehog": layers(
        "1100102",
        ball(180, 424, 34, 20), ball(330, 424, 34, 20),
        spiny(232, 300, 176, 158, 100, 400, 17, .2), spiny(226, 296, 120, 106, 120, 370, 11, .22),
        stack(one("M318 210 C372 204 404 262 470 316 C478 340 462 352 440 354 C420 400 360 424 286 420 C250 400 250 240 318 210Z"),
              hole(ball(388, 300, 13, 18))),
        ball(318, 226, 30, 32), ball(470, 322, 20, 17)),
    "butterfly": layers(
        "0022111",
        both("M262 250 C300 130 400 60 478 96 C500 170 440 270 330 280Z"), both("M266 270 C350 280 430 310 424 380 C400 450 310 440 262 330Z"),
        both("M330 200 C370 140 420 120 446 134 C452 180 410 230 350 236Z"), both("M320 312 C360 316 390 340 386 366 C366 396 320 376 300 330Z"),
        both("M256 170 C260 120 290 80 330 70 L334 82 C304 92 282 126 276 172Z"), ball(256, 300, 24, 112), ball(256, 186, 38)),
    "bull": layers(
        "200112",
        both("M300 150 C380 170 452 130 440 40 C500 110 486 220 390 226 C350 228 320 210 300 196Z"),
        both("M350 216 C400 206 446 222 460 250 C430 286 380 284 346 262Z"),
        stack(both("M255 130 C320 126 366 160 362 230 C358 300 330 350 322 400 L255 420Z"),
              hole(one("M292 268 L346 244 C344 280 318 292 292 268Z"), one("M220 268 L166 244 C168 280 194 292 220 268Z"))),
        one("M256 130 C280 150 300 150 312 140 C310 190 280 220 256 240 C232 220 202 190 200 140 C212 150 232 150 256 130Z"),
        stack(one("M256 340 C310 340 344 370 342 414 C338 458 300 476 256 476 C212 476 174 458 170 414 C168 370 202 340 256 340Z"),
              hole(ball(296, 400, 15, 11, 30), ball(216, 400, 15, 11, -30))),
        one("M236 424 C206 470 240 500 256 500 C272 500 306 470 276 424 L266 432 C286 466 266 482 256 482 C246 482 226 466 246 432Z")),
    "penguin": layers(
        "220012",
        ball(204, 478, 44, 18), ball(308, 478, 44, 18),
        both("M368 262 C420 300 440 360 424 400 C396 398 372 372 360 330Z"),
        one("M256 60 C330 60 356 120 350 190 C400 260 404 400 350 452 C310 480 202 480 162 452 C108 400 112 260 162 190 C156 120 182 60 256 60Z"),
        one("M256 230 C330 230 360 300 348 380 C336 440 300 458 256 458 C212 458 176 440 164 380 C152 300 182 230 256 230Z"),
        one("M256 176 L292 192 L256 222 L220 192Z")),
    "raccoon": layers(
        "0102112",
        both("M300 130 C340 60 400 40 430 60 C450 120 430 180 400 220Z"), both("M340 130 C360 96 392 80 408 90 C416 126 404 160 386 184Z"),
        both("M255 110 C350 108 400 170 420 240 L470 290 L426 300 L446 346 L394 344 C350 400 300 430 255 432Z"),
        both("M284 250 C320 200 390 220 410 290 C380 330 310 330 284 300Z"),
        stack(ball(336, 270, 30) + ball(176, 270, 30), hole(ball(334, 272, 11), ball(178, 272, 11))),
        one("M256 250 C290 270 330 330 310 380 C290 416 222 416 202 380 C182 330 222 270 256 250Z"),
        ball(256, 326, 30, 22)),
    "treefolk": layers(
        "110",
        both("M306 330 C360 330 400 300 436 236 L452 246 C450 290 430 330 400 356 L430 372 L420 388 C370 388 330 392 306 380Z"),
        stack(one("M190 216 L322 216 C320 330 328 410 366 484 L322 470 L296 492 L256 474 L216 492 L190 470 L146 484 C184 410 192 330 190 216Z"),
              hole(one("M272 324 L302 306 C304 332 288 342 272 324Z"), one("M240 324 L210 306 C208 332 224 342 240 324Z"),
                   one("M206 396 L230 410 L256 402 L282 410 L306 396 C298 440 214 440 206 396Z"))),
        "".join(ball(x, y, r) for x, y, r in ((256, 96, 116), (140, 134, 92), (372, 134, 92), (72, 190, 60), (440, 190, 60),
                                              (190, 196, 66), (322, 196, 66), (256, 200, 60)))),
    "ape": layers(
        "0011012",
        ball(92, 262, 54, 62), ball(420, 262, 54, 62), ball(92, 264, 28, 36), ball(420, 264, 28, 36),
        one("M256 60 L286 30 L296 66 C390 84 424 190 410 300 C400 400 330 470 256 470 C182 470 112 400 102 300 C88 190 122 84 216 66 L226 30Z"),
        stack(one("M256 176 C290 130 370 140 378 214 C382 262 350 280 340 290 C400 330 370 440 256 440 C142 440 112 330 172 290 "
                  "C162 280 130 262 134 214 C142 140 222 130 256 176Z"),
              hole(ball(312, 226, 21, 25), ball(200, 226, 21, 25), ball(276, 316, 7, 12, 30), ball(236, 316, 7, 12, -30))),
        one("M186 356 C230 376 282 376 326 356 L330 366 C300 420 212 420 182 366Z")),
    "dragonfly": layers(
        "22001111110",
        both("M276 196 C340 110 450 70 490 110 C500 160 400 220 280 222Z"), both("M278 232 C370 236 470 270 476 320 C450 362 340 310 272 260Z"),
        both("M330 180 C380 130 440 106 462 122 C460 154 400 190 330 200Z"), both("M330 252 C390 262 440 290 446 314 C424 330 370 296 324 270Z"),
        *(ball(256, y, 17, 24) for y in (478, 440, 402, 364, 326)), ball(256, 246, 36, 66), ball(256, 160, 58, 46)),
    "jelly": layers(
        "2110",
        "".join(one(f"M{x} 240 C{x - 36} 300 {x + 40} 350 {x} 410 C{x - 16} 440 {x - 6} 470 {x + 8} 490 L{x + 22} 484 C{x + 10} 450 {x + 50} 430 "
                    f"{x + 36} 370 C{x + 26} 320 {x + 4} 300 {x + 26} 240Z") for x in (120, 262, 378)),
        "".join(one(f"M{x} 240 C{x + 36} 290 {x - 40} 340 {x} 390 C{x + 16} 410 {x + 6} 440 {x - 8} 460 L{x + 14} 462 C{x + 40} 430 {x + 30} 400 "
                    f"{x + 26} 370 C{x} 320 {x + 44} 290 {x + 28} 240Z") for x in (186, 322)),
        "".join(ball(x, 262, 40, 34) for x in (98, 176, 256, 336, 414)),
        one("M256 40 C390 40 462 140 458 240 C440 262 72 262 54 240 C50 140 122 40 256 40Z")),
    "planet": layers(
        "101",
        ball(256, 256, 240, 66, -20), ball(256, 256, 150),
        '<path transform="rotate(-20 256 256)" d="M16 256 C16 344 496 344 496 256 L446 262 C430 300 82 300 66 262Z"/>'),
    "bee": layers(
        "11022220",
        both("M290 230 C330 110 440 70 486 120 C510 190 420 280 300 280Z"), both("M300 280 C380 270 440 300 436 344 C410 380 330 350 290 310Z"),
        ball(256, 346, 104, 122), one("M158 300 C200 322 312 322 354 300 L360 344 C312 366 200 366 152 344Z"),
        one("M156 388 C204 410 308 410 356 388 L338 424 C300 442 212 442 174 424Z"),
        both("M272 110 C280 60 310 36 340 40 L340 52 C312 54 294 76 288 112Z"), ball(344, 44, 13) + ball(168, 44, 13), ball(256, 180, 92, 84)),
    "mantis": layers(
        "100012011",
        both("M286 300 C360 250 440 300 470 440 C400 470 310 440 270 380Z"), ball(256, 400, 52, 100), both("M256 250 C290 250 296 290 284 360 L256 360Z"),
        both("M284 296 C330 300 370 270 384 216 L424 236 C410 300 350 344 286 336Z"),
        both("M382 228 C400 150 380 90 320 50 C330 90 330 120 340 140 L322 134 L346 168 L328 166 L358 196 L344 198 L384 240Z"),
        both("M262 130 C268 70 290 30 316 14 L322 22 C300 44 286 80 280 134Z"),
        one("M256 262 C220 250 176 180 160 134 C200 112 312 112 352 134 C336 180 292 250 256 262Z"),
        stack(ball(344, 148, 38, 48, -24), hole(ball(348, 152, 14, 20, -24))), stack(ball(168, 148, 38, 48, 24), hole(ball(164, 152, 14, 20, 24)))),
    "peacock": layers(
        "2021",
        "".join(one(f"M{x - 4} {y} L254 180 L262 180 L{x + 4} {y}Z") + ball(x, y, 13) for x, y in ((226, 118), (256, 104), (288, 116))),
        stack(one("M256 486 C196 480 186 392 226 336 C244 306 238 272 226 244 C210 206 226 172 258 170 C288 170 304 192 298 218 "
                  "C296 244 284 304 296 336 C330 392 318 480 256 486Z"), hole(ball(270, 210, 9))),
        one("M296 206 L336 230 L292 240Z"), one("M222 372 C250 392 276 392 296 372 C300 400 290 430 260 440 C230 430 220 400 222 372Z")),
}

CROWN = stack(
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
