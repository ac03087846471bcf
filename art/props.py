"""Things that stand in the places of the game. Each is drawn with a Pen; (x, y) is the foot of it."""
import math


# Plants


def foliage(pen, x, y, width, height, dabs=130, low=0.08, high=0.95):
    """A crown of leaves around (x, y): dark behind, light where the sun falls."""
    spots = []
    for _ in range(dabs):
        angle, away = pen.between(0, 2 * math.pi), math.sqrt(pen.between(0, 1))
        dx, dy = math.cos(angle) * away, math.sin(angle) * away
        light = 0.5 - 0.34 * dx - 0.42 * dy + pen.between(-0.16, 0.16)
        spots.append((light, dx, dy))
    for light, dx, dy in sorted(spots):
        size = min(width, height) * pen.between(0.13, 0.24)
        pen.oval(x + dx * width / 2, y + dy * height / 2, size * 1.3, size, low + (high - low) * light, pen.between(-0.6, 0.6))


def branches(pen, x, y, length, angle, width, depth, value=0.25, spread=0.55, crook=0.25):
    """A bare tree, branch by branch; returns the tips."""
    angle += pen.between(-crook, crook)
    end = (x + math.cos(angle) * length, y + math.sin(angle) * length)
    bend = pen.between(-0.2, 0.2) * length
    middle = ((x + end[0]) / 2 + bend * math.sin(angle), (y + end[1]) / 2 - bend * math.cos(angle))
    pen.curve((x, y), middle, middle, end, max(0.6, width), value)
    if width > 2.5:
        pen.curve(
            (x - width * 0.25, y),
            (middle[0] - width * 0.25, middle[1]),
            (middle[0] - width * 0.25, middle[1]),
            (end[0] - width * 0.18, end[1]),
            width * 0.3,
            value + 0.32,
        )
    if depth == 0:
        return [end]
    tips = []
    for side in (-1, 1) if depth > 1 or pen.between(0, 1) < 0.7 else (pen.rng.choice((-1, 1)),):
        tips += branches(
            pen,
            *end,
            length * pen.between(0.62, 0.82),
            angle + side * spread * pen.between(0.5, 1.2),
            width * 0.62,
            depth - 1,
            value,
            spread,
            crook
        )
    return tips


def roots(pen, x, y, width, value=0.18):
    """The foot of a trunk, spreading into the ground."""
    pen.foot(x, y, width * 2.2)
    for side, reach, lift in ((-1, 1.5, 0.9), (-1, 0.9, 1.3), (1, 0.8, 1.3), (1, 1.5, 0.8)):
        pen.fill(
            [
                (x - side * width * 0.3, y - width * lift),
                (x + side * width * 0.5, y - width * lift),
                (x + side * width * reach * 0.75, y - width * 0.12),
                (x + side * width * reach, y + width * 0.1),
                (x - side * width * 0.2, y + width * 0.05),
            ],
            value + (0.1 if side < 0 else -0.05),
        )


def bare_tree(pen, x, y, height, width, depth=4, value=0.2, spread=0.6, crook=0.3):
    """A tree without leaves."""
    roots(pen, x, y, width, value)
    return branches(pen, x, y - width * 0.4, height * 0.32, -math.pi / 2, width, depth, value, spread, crook)


def tree(pen, x, y, height, low=0.08, high=0.95):
    """A leafy tree."""
    roots(pen, x, y, height * 0.07)
    for end in branches(pen, x, y - height * 0.03, height * 0.36, -math.pi / 2, height * 0.075, 2, 0.18, 0.6):
        foliage(pen, end[0], end[1] - height * 0.08, height * 0.42, height * 0.34, 45, low, high * 0.8)
    foliage(pen, x - height * 0.03, y - height * 0.8, height * 0.55, height * 0.42, 90, low + 0.1, high)


def pine(pen, x, y, height, snow=False):
    """A fir: drooping tiers, lit on the left."""
    pen.foot(x, y, height * 0.26)
    pen.box(x - height * 0.018, y - height * 0.14, height * 0.036, height * 0.14, 0.12)
    tiers = max(5, int(height / 13))
    for tier in range(tiers):
        part = tier / tiers
        low, wide = y - height * (0.08 + 0.82 * part), height * 0.24 * (1 - part) ** 0.85 + height * 0.025
        top = low - height * 1.9 / tiers - height * 0.05
        for side, value in ((1, 0.16), (-1, 0.55)):
            points, teeth = [(x, top)], 4
            for tooth in range(teeth, -1, -1):
                out = wide * tooth / teeth
                points += [
                    (x + side * out, low - abs(out) * 0.1 + pen.between(0, 3)),
                    (x + side * max(0, out - wide / teeth * 0.5), low - height * 0.03),
                ]
            pen.fill(points, value + 0.2 * part + pen.between(-0.05, 0.05))
        if snow:
            pen.fill(
                [
                    (x, top),
                    (x - wide * 0.9, low - height * 0.015),
                    (x - wide * 0.35, low - height * 0.05),
                    (x + wide * 0.25, low - height * 0.04),
                ],
                0.95,
            )


def palm(pen, x, y, height, lean=0.25):
    pen.foot(x, y, height * 0.14)
    top = (x + height * lean, y - height)
    for width, value, shift in ((height * 0.055, 0.2, 0), (height * 0.02, 0.6, -height * 0.012)):
        pen.curve(
            (x + shift, y),
            (x + height * lean * 0.2 + shift, y - height * 0.5),
            (top[0] - height * lean * 0.3 + shift, y - height * 0.8),
            (top[0] + shift, top[1]),
            width,
            value,
        )
    for leaf in range(11):
        angle = math.pi * (-1.12 + 1.24 * leaf / 10) + pen.between(-0.1, 0.1)
        reach = height * pen.between(0.38, 0.5)
        tip = (top[0] + math.cos(angle) * reach, top[1] + math.sin(angle) * reach * 0.55 + reach * 0.35)
        knee = (top[0] + math.cos(angle) * reach * 0.6, top[1] + math.sin(angle) * reach * 0.75)
        value = 0.75 - 0.5 * (leaf / 10)
        for step in range(14):
            t = 0.1 + step / 15
            px = (1 - t) ** 2 * top[0] + 2 * t * (1 - t) * knee[0] + t * t * tip[0]
            py = (1 - t) ** 2 * top[1] + 2 * t * (1 - t) * knee[1] + t * t * tip[1]
            drop = reach * 0.24 * math.sin(math.pi * min(1, t + 0.12))
            pen.line([(px, py), (px + drop * 0.35 * math.cos(angle), py + drop)], 1.5, value + pen.between(-0.12, 0.08))
        pen.curve(top, knee, knee, tip, 1.6, value + 0.15)


def bamboo(pen, x, y, height, width=6):
    pen.foot(x, y, width * 1.6)
    lean = pen.between(-0.04, 0.04) * height
    joints = int(height / 34)
    for joint in range(joints):
        a, b = joint / joints, (joint + 1) / joints
        left = x + lean * a - width / 2
        pen.fill(
            [
                (left, y - height * a - 1),
                (left + width, y - height * a - 1),
                (x + lean * b + width / 2, y - height * b + 1),
                (x + lean * b - width / 2, y - height * b + 1),
            ],
            pen.round(left, left + width, 0.8, 0.2),
        )
        if joint > 1:
            for _ in range(3):
                side, angle = pen.rng.choice((-1, 1)), pen.between(0.1, 0.9)
                reach = pen.between(12, 26)
                pen.oval(
                    x + lean * b + side * reach * 0.6,
                    y - height * b + reach * angle * 0.6,
                    reach,
                    4,
                    pen.between(0.35, 0.9),
                    side * angle,
                )


def mushroom(pen, x, y, height, cap=0.7, spots=True):
    pen.foot(x, y, height * 0.24)
    width = height * cap
    pen.fill(
        [
            (x - height * 0.07, y - height * 0.8),
            (x + height * 0.07, y - height * 0.8),
            (x + height * 0.12, y),
            (x - height * 0.12, y),
        ],
        pen.round(x - height * 0.1, x + height * 0.1, 0.95, 0.4),
    )
    pen.oval(x, y - height * 0.72, width, height * 0.16, 0.1)
    context = pen.context
    context.move_to(x - width / 2, y - height * 0.72)
    context.curve_to(x - width * 0.45, y - height * 1.12, x + width * 0.45, y - height * 1.12, x + width / 2, y - height * 0.72)
    context.curve_to(x + width * 0.2, y - height * 0.64, x - width * 0.2, y - height * 0.64, x - width / 2, y - height * 0.72)
    pen._tone(pen.round(x - width / 2, x + width / 2, 0.78, 0.16))
    context.fill()
    if spots:
        for dx, dy, size in ((-0.24, 0.85, 0.12), (0.02, 0.93, 0.15), (0.26, 0.83, 0.1), (-0.05, 0.78, 0.08)):
            pen.oval(x + dx * width, y - dy * height, size * width, size * width * 0.6, 0.97 - max(0, dx) * 0.8)


def grass(pen, y, height=14, count=260, left=0, right=640, low=0.15, high=0.85):
    """A strip of grass blades."""
    for _ in range(count):
        x, tall, bend = pen.between(left, right), height * pen.between(0.4, 1), pen.between(-0.5, 0.7)
        foot = y + pen.between(-2, 5)
        pen.curve(
            (x, foot),
            (x, foot - tall * 0.5),
            (x + bend * tall * 0.3, foot - tall * 0.8),
            (x + bend * tall, foot - tall),
            1.3,
            pen.between(low, high),
        )


def reeds(pen, x, y, height, count=9):
    for _ in range(count):
        foot, lean = x + pen.between(-height * 0.25, height * 0.25), pen.between(-0.15, 0.15)
        tall = height * pen.between(0.6, 1)
        pen.line([(foot, y), (foot + lean * tall, y - tall)], 1.4, pen.between(0.2, 0.6))
        pen.oval(foot + lean * tall, y - tall, 4, tall * 0.16, pen.between(0.3, 0.8), lean)


def vines(pen, y, count=16, length=70, left=0, right=640):
    for _ in range(count):
        x, reach = pen.between(left, right), length * pen.between(0.3, 1)
        pen.curve((x, y), (x + 4, y + reach * 0.4), (x - 5, y + reach * 0.7), (x, y + reach), 1.4, 0.2)
        for leaf in range(int(reach / 6)):
            pen.oval(x + pen.between(-4, 4), y + leaf * 6, 6, 3.6, pen.between(0.2, 0.8), pen.between(-0.8, 0.8))


# Stone and crystal


def rock(pen, x, y, width, height, low=0.1, high=0.9, corners=9):
    """A boulder of flat faces."""
    pen.foot(x, y, width * 0.6)
    rim = []
    for corner in range(corners):
        angle = math.pi + math.pi * corner / (corners - 1)
        swell = pen.between(0.82, 1.08)
        rim.append((x + math.cos(angle) * width / 2 * swell, y + math.sin(angle) * height * swell))
    rim[0], rim[-1] = (x - width / 2, y + 2), (x + width / 2, y + 2)
    crown = (x - width * pen.between(0.02, 0.15), y - height * pen.between(0.5, 0.65))
    foot = (x + width * pen.between(-0.1, 0.15), y + height * 0.06 + 2)
    pen.fill(rim + [foot], low)
    for a, b in zip(rim, rim[1:] + [foot]):
        nx, ny = (a[0] + b[0]) / 2 - x, (a[1] + b[1]) / 2 - (y - height * 0.45)
        light = 0.5 - 0.75 * nx / width - 0.6 * ny / height + pen.between(-0.07, 0.07)
        pen.fill([a, b, crown], low + (high - low) * min(1, max(0, light)))
    pen.fill([rim[0], foot, crown], low + (high - low) * 0.42)


def crystal(pen, x, y, height, width, lean=0.0):
    """A six-sided crystal."""
    tip = (x + lean * height, y - height)
    shoulder = 0.74 + pen.between(-0.05, 0.08)

    def at(side, up):
        return x + lean * height * up + side * width / 2, y - height * up

    for left, right, body, point in ((-1, -0.25, 0.62, 0.85), (-0.25, 0.45, 0.95, 1.0), (0.45, 1, 0.24, 0.4)):
        pen.fill([at(left, 0), at(right, 0), at(right, shoulder), at(left, shoulder)], pen.down(y - height, y, body, body * 0.55))
        pen.fill([at(left, shoulder), at(right, shoulder), tip], point)


def crystals(pen, x, y, height, count=7):
    """A cluster of crystals that fan out."""
    pen.foot(x, y, height * 0.5)
    for place in sorted(range(count), key=lambda i: -abs(i - count / 2)):
        lean = (place - (count - 1) / 2) / count * 1.3
        tall = height * (1 - abs(lean) * 0.75) * pen.between(0.75, 1)
        crystal(pen, x + lean * height * 0.25, y + pen.between(0, 3), tall, tall * pen.between(0.16, 0.25), lean)


def spike(pen, x, y, height, width, value=0.5):
    """A thorn of rock; a negative height hangs from above."""
    bend = pen.between(-0.15, 0.15) * width
    pen.fill([(x - width / 2, y), (x - width * 0.2, y - height * 0.45), (x + bend, y - height), (x, y)], value + 0.22)
    pen.fill([(x, y), (x + bend, y - height), (x + width * 0.2, y - height * 0.4), (x + width / 2, y)], value - 0.28)


def cave(pen, top=60, sides=80, teeth=26, low=0.12):
    """The near walls and the roof of a cave, with a wide opening."""
    edge, width = [], 640
    for i in range(65):
        t = i / 64
        x = t * width
        side = abs(2 * t - 1)
        y = top * (0.75 + 0.35 * pen.between(-1, 1) * 0.5) + max(0, side - 1 + 2 * sides / width) ** 1.5 * width / sides * 170
        edge.append((x, y))
    pen.fill([(0, -5), *edge, (width, -5)], pen.down(0, 280, low, low + 0.3))
    for _ in range(teeth):
        spot = edge[pen.rng.integers(2, 62)]
        tall = pen.between(14, 62)
        spike(pen, spot[0], spot[1] - 10, -tall, tall * pen.between(0.25, 0.4), low + 0.3)


def cracks(pen, horizon, count=9, width=640):
    """Cracks that run over the ground in perspective and fork."""

    def run(x, z, angle, steps):
        thick = steps / 14
        for step in range(steps):
            angle += pen.between(-0.45, 0.45)
            to_x, to_z = x + math.cos(angle) * 0.13, z + math.sin(angle) * 0.13
            if not 1 < to_z < 6:
                return
            a, b = ((width / 2 + px * 130 / pz, horizon + 150 / pz - 10) for px, pz in ((x, z), (to_x, to_z)))
            pen.line([a, b], max(0.6, (a[1] - horizon) / 42 * thick * (1 - step / steps)), 0.9)
            if steps > 6 and pen.between(0, 1) < 0.2:
                run(to_x, to_z, angle + pen.rng.choice((-0.8, 0.8)), steps // 2)
            x, z = to_x, to_z

    for _ in range(count):
        run(pen.between(-2.6, 2.6), pen.between(1.3, 3.2), pen.between(0, 2 * math.pi), 14)


def ribs(pen, x, y, length, height, count=7):
    """A rib cage half sunk in the ground, seen from its side."""
    for rib in range(count):
        part = rib / (count - 1)
        at, tall = x - length / 2 + part * length, height * math.sin(math.pi * (0.2 + 0.65 * part))
        for depth, value in ((1, 0.3), (-1, 0.85)):
            pen.curve(
                (at, y - tall * 0.97),
                (at + depth * tall * 0.2 - tall * 0.35, y - tall * 1.0),
                (at + depth * tall * 0.1 - tall * 0.5, y - tall * 0.3),
                (at - depth * tall * 0.16, y + 4),
                height * 0.055 * (1.1 if depth < 0 else 0.8),
                value - part * 0.1,
            )
    pen.curve(
        (x - length * 0.62, y - height * 0.3),
        (x - length * 0.4, y - height * 0.95),
        (x + length * 0.2, y - height * 1.2),
        (x + length * 0.66, y - height * 0.2),
        height * 0.085,
        0.7,
    )


# Buildings


def bricks(pen, x, y, width, height, course=9, low=0.35, high=0.6):
    """A wall of dressed stone; (x, y) is its upper left corner."""
    pen.box(x, y, width, height, low - 0.2)
    rows = max(1, round(height / course))
    for row in range(rows):
        at = x - (row % 2) * course * 0.9
        while at < x + width:
            wide = course * pen.between(1.4, 2.2)
            left, right = max(at, x), min(at + wide - 1, x + width)
            if right > left:
                fade = 0.16 * (left - x) / max(1, width)
                pen.box(left, y + row * height / rows, right - left, height / rows - 0.9, pen.between(low, high) - fade)
            at += wide


def battlements(pen, x, y, width, size=9, value=0.6):
    for step in range(int(width / size / 1.6) + 1):
        pen.box(x + step * size * 1.6, y - size, size * 0.95, size + 1, value - 0.2 * step * size * 1.6 / width)


def tower(pen, x, y, width, height, roof=0.0, windows=True):
    """A round tower with battlements, or with a pointed roof `roof` high."""
    pen.foot(x, y, width * 0.75)
    left = x - width / 2
    pen.box(left, y - height, width, height, pen.round(left, left + width, 0.82, 0.16))
    for row in range(int(height / 8)):
        for _ in range(3):
            pen.box(left + pen.between(0, width * 0.8), y - row * 8 - 4, width * 0.14, 0.9, pen.between(0.1, 0.4))
    pen.box(left - width * 0.08, y - height, width * 1.16, width * 0.16, pen.round(left, left + width, 0.95, 0.2))
    if roof:
        for a, b, value in ((-0.64, -0.1, 0.75), (-0.1, 0.3, 0.5), (0.3, 0.64, 0.15)):
            pen.fill([(x + a * width, y - height), (x + b * width, y - height), (x, y - height - roof)], value)
    else:
        battlements(pen, left - width * 0.08, y - height, width * 1.1, width * 0.19, 0.85)
    if windows:
        for level in (0.78, 0.5):
            pen.arch(x + width * 0.04, y - height * level, width * 0.16, width * 0.34, 0.02)


def column(pen, x, y, height, width, broken=False):
    """A fluted column with base and capital; a broken one ends in a jagged edge."""
    pen.foot(x, y, width * 1.1)
    left = x - width / 2
    top = y - height
    if broken:
        jag = [(left + width * i / 5, top + pen.between(-0.3, 0.5) * width) for i in range(6)]
        pen.fill([(left, y), *jag, (left + width, y)], pen.round(left, left + width, 0.9, 0.15))
    else:
        pen.box(left, top, width, height, pen.round(left, left + width, 0.9, 0.15))
        pen.fill(
            [
                (left - width * 0.3, top),
                (left + width * 1.3, top),
                (left + width, top + width * 0.35),
                (left, top + width * 0.35),
            ],
            pen.round(left - width * 0.3, left + width * 1.3, 1.0, 0.25),
        )
        pen.box(left - width * 0.35, top - width * 0.18, width * 1.7, width * 0.2, pen.round(left, left + width * 1.3, 0.95, 0.3))
    for flute in range(1, 5):
        pen.box(left + width * flute / 5 - width * 0.02, top + width * 0.5, width * 0.045, height - width, 0.5 - flute * 0.08)
    pen.box(
        left - width * 0.22,
        y - width * 0.3,
        width * 1.44,
        width * 0.3,
        pen.round(left - width * 0.2, left + width * 1.2, 0.95, 0.2),
    )


def steps(pen, x, y, width, height, count=6, value=0.7):
    for step in range(count):
        part = step / count
        wide = width * (1 - 0.35 * part)
        pen.box(x - wide / 2, y - height * (part + 1 / count), wide, height / count * 0.45, value + 0.25 * part)
        pen.box(x - wide / 2, y - height * (part + 0.55 / count), wide, height / count * 0.6, value - 0.35)


def temple(pen, x, y, width, height, columns=6, ruined=False):
    """A temple front on steps."""
    pen.foot(x, y, width * 0.62)
    steps(pen, x, y, width * 1.18, height * 0.14, 4, 0.6)
    floor, top = y - height * 0.14, y - height * 0.72
    pen.box(x - width * 0.42, top, width * 0.84, floor - top, pen.down(top, floor, 0.02, 0.14))
    for place in range(columns):
        at = x - width * 0.46 + place * width * 0.92 / (columns - 1)
        gone = ruined and pen.between(0, 1) < 0.35
        column(pen, at, floor, (floor - top) * (pen.between(0.3, 0.8) if gone else 1), width * 0.42 / columns, gone)
    if ruined:
        pen.fill(
            [
                (x - width * 0.53, top),
                (x - width * 0.53, top - height * 0.08),
                (x - width * 0.1, top - height * 0.24),
                (x + width * 0.02, top - height * 0.12),
                (x + width * 0.1, top - height * 0.1),
                (x + width * 0.16, top),
            ],
            0.7,
        )
        return
    pen.box(
        x - width * 0.54,
        top - height * 0.07,
        width * 1.08,
        height * 0.08,
        pen.round(x - width * 0.5, x + width * 0.6, 0.95, 0.35),
    )
    pen.fill([(x - width * 0.57, top - height * 0.07), (x, top - height * 0.28), (x + width * 0.57, top - height * 0.07)], 0.85)
    pen.fill([(x - width * 0.43, top - height * 0.09), (x, top - height * 0.235), (x + width * 0.43, top - height * 0.09)], 0.42)
    pen.oval(x, top - height * 0.135, height * 0.07, height * 0.07, 0.9)


def house(pen, x, y, width, height, value=0.6):
    """A timbered house with a steep roof."""
    pen.foot(x, y, width * 0.65)
    pen.box(
        x - width / 2, y - height * 0.55, width, height * 0.55, pen.round(x - width / 2, x + width / 2, value + 0.3, value - 0.2)
    )
    for beam in range(5):
        pen.box(x - width / 2 + beam * width * 0.24, y - height * 0.55, width * 0.04, height * 0.55, 0.12)
    pen.fill(
        [
            (x - width * 0.62, y - height * 0.5),
            (x - width * 0.3, y - height),
            (x + width * 0.35, y - height),
            (x + width * 0.62, y - height * 0.5),
        ],
        pen.round(x - width * 0.6, x + width * 0.6, 0.55, 0.1),
    )
    pen.box(x + width * 0.2, y - height * 1.12, width * 0.1, height * 0.2, 0.35)


def gate(pen, x, y, width, height):
    """A shrine gate: two posts, a swung lintel, a beam."""
    for side in (-1, 1):
        pen.foot(x + side * width * 0.38, y, width * 0.13)
        left = x + side * width * 0.38 - width * 0.045
        pen.fill(
            [
                (left - 1, y),
                (left + 2 - side * 2, y - height),
                (left + width * 0.075 - side * 2, y - height),
                (left + width * 0.09 + 1, y),
            ],
            pen.round(left, left + width * 0.09, 0.95, 0.2),
        )
        pen.box(left - 2, y - height * 0.06, width * 0.09 + 4, height * 0.06, 0.08)
    pen.box(x - width * 0.46, y - height * 0.74, width * 0.92, height * 0.065, pen.round(x - width / 2, x + width / 2, 0.8, 0.35))
    context = pen.context
    for lift, thick, value in ((0, 0.1, 0.6), (0.075, 0.055, 0.1)):
        top = y - height * (0.98 + lift)
        context.move_to(x - width * 0.58, top - height * 0.06)
        context.curve_to(
            x - width * 0.2, top + height * 0.02, x + width * 0.2, top + height * 0.02, x + width * 0.58, top - height * 0.06
        )
        context.line_to(x + width * 0.55, top + height * (thick - 0.03))
        context.curve_to(
            x + width * 0.2,
            top + height * (thick + 0.03),
            x - width * 0.2,
            top + height * (thick + 0.03),
            x - width * 0.55,
            top + height * (thick - 0.03),
        )
        pen._tone(value)
        context.fill()
    pen.box(x - width * 0.05, y - height * 0.92, width * 0.1, height * 0.2, 0.5)


def pagoda(pen, x, y, width, height, floors=4):
    pen.foot(x, y, width * 0.5)
    for floor in range(floors):
        part = floor / floors
        wide, base = width * (1 - 0.5 * part), y - height * 0.82 * part
        tall = height * 0.82 / floors
        pen.box(x - wide * 0.32, base - tall, wide * 0.64, tall, pen.round(x - wide * 0.32, x + wide * 0.32, 0.85, 0.3))
        for post in range(5):
            pen.box(x - wide * 0.32 + post * wide * 0.155, base - tall, wide * 0.025, tall, 0.1)
        context, top = pen.context, base - tall
        context.move_to(x - wide * 0.56, top + tall * 0.1)
        context.curve_to(x - wide * 0.35, top + tall * 0.08, x - wide * 0.26, top - tall * 0.2, x - wide * 0.2, top - tall * 0.36)
        context.line_to(x + wide * 0.2, top - tall * 0.36)
        context.curve_to(x + wide * 0.26, top - tall * 0.2, x + wide * 0.35, top + tall * 0.08, x + wide * 0.56, top + tall * 0.1)
        context.line_to(x + wide * 0.4, top + tall * 0.24)
        context.line_to(x - wide * 0.4, top + tall * 0.24)
        pen._tone(pen.round(x - wide * 0.5, x + wide * 0.5, 0.55, 0.06))
        context.fill()
    pen.line([(x, y - height * 0.85), (x, y - height * 1.08)], 2.2, 0.6)


def obelisk(pen, x, y, width, height):
    pen.foot(x, y, width)
    for a, b, value in ((-0.5, 0.15, 0.85), (0.15, 0.5, 0.25)):
        pen.fill(
            [
                (x + a * width, y),
                (x + b * width, y),
                (x + b * width * 0.7, y - height * 0.88),
                (x + a * width * 0.7, y - height * 0.88),
            ],
            value,
        )
        pen.fill(
            [(x + a * width * 0.7, y - height * 0.88), (x + b * width * 0.7, y - height * 0.88), (x, y - height)], value + 0.12
        )
    for rune in range(5):
        level = y - height * (0.2 + rune * 0.13)
        pen.line([(x - width * 0.22, level), (x - width * 0.05, level - width * pen.between(-0.25, 0.25))], 1.6, 0.3)


def guardian(pen, x, y, height):
    """A hooded statue that leans on a sword."""
    pen.foot(x, y, height * 0.3)
    w = height * 0.34
    pen.box(x - w * 0.62, y - height * 0.1, w * 1.24, height * 0.1, pen.round(x - w * 0.6, x + w * 0.6, 0.9, 0.2))
    foot = y - height * 0.1
    for side, value in ((-1, 0.72), (1, 0.28)):
        pen.fill(
            [
                (x, foot),
                (x + side * w * 0.5, foot),
                (x + side * w * 0.42, y - height * 0.55),
                (x + side * w * 0.46, y - height * 0.74),
                (x + side * w * 0.15, y - height * 0.84),
                (x, y - height * 0.84),
            ],
            value,
        )
    for fold in range(4):
        at = x - w * 0.34 + fold * w * 0.22
        pen.line([(at, foot), (x + (at - x) * 0.6, y - height * 0.5)], 1.4, 0.22 if fold < 2 else 0.08)
    pen.fill(
        [
            (x - w * 0.24, y - height * 0.78),
            (x - w * 0.17, y - height * 0.95),
            (x, y - height),
            (x + w * 0.17, y - height * 0.95),
            (x + w * 0.24, y - height * 0.78),
        ],
        pen.round(x - w * 0.2, x + w * 0.2, 0.9, 0.2),
    )
    pen.oval(x, y - height * 0.86, w * 0.22, height * 0.11, 0.03)
    pen.fill(
        [
            (x - w * 0.07, y - height * 0.56),
            (x + w * 0.07, y - height * 0.56),
            (x + w * 0.05, foot - 6),
            (x, foot),
            (x - w * 0.05, foot - 6),
        ],
        0.96,
    )
    pen.box(x - w * 0.25, y - height * 0.59, w * 0.5, height * 0.03, 0.8)
    pen.box(x - w * 0.035, y - height * 0.68, w * 0.07, height * 0.1, 0.6)


def sword(pen, x, y, height, lean=0.1):
    """A sword stuck in the ground."""
    pen.foot(x, y, height * 0.14)
    context = pen.context
    context.save()
    context.translate(x, y)
    context.rotate(lean)
    w = height * 0.05
    pen.fill([(-w, 4), (0, 4), (0, -height * 0.7), (-w, -height * 0.7)], 0.95)
    pen.fill([(0, 4), (w, 4), (w, -height * 0.7), (0, -height * 0.7)], 0.45)
    pen.fill(
        [
            (-height * 0.13, -height * 0.7),
            (height * 0.13, -height * 0.7),
            (height * 0.1, -height * 0.75),
            (-height * 0.1, -height * 0.75),
        ],
        0.65,
    )
    pen.box(-w * 0.6, -height * 0.93, w * 1.2, height * 0.19, 0.2)
    pen.oval(0, -height * 0.95, w * 2.2, w * 2.2, 0.75)
    context.restore()


def banner(pen, x, y, height, width, value=0.7, wave=0.1):
    """A long banner that hangs from a bar; (x, y) is the middle of the bar."""
    context = pen.context
    context.move_to(x - width / 2, y)
    context.curve_to(
        x - width / 2 + wave * width, y + height * 0.3, x - width / 2 - wave * width, y + height * 0.6, x - width / 2, y + height
    )
    context.line_to(x, y + height * 0.86)
    context.line_to(x + width / 2, y + height)
    context.curve_to(
        x + width / 2 - wave * width, y + height * 0.6, x + width / 2 + wave * width, y + height * 0.3, x + width / 2, y
    )
    pen._tone(pen.round(x - width / 2, x + width / 2, value + 0.2, value - 0.3))
    context.fill()
    pen.line([(x - width * 0.65, y), (x + width * 0.65, y)], 2.2, 0.15)
    for size, tone in ((0.3, min(1, value + 0.3)), (0.18, value - 0.25), (0.09, min(1, value + 0.3))):
        pen.fill(
            [
                (x, y + height * 0.38 - size * width * 1.4),
                (x + size * width, y + height * 0.38),
                (x, y + height * 0.38 + size * width * 1.4),
                (x - size * width, y + height * 0.38),
            ],
            tone,
        )


def flag(pen, x, y, height, width, value=0.7):
    """A flag on a pole, blown to the right."""
    pen.line([(x, y), (x, y - height)], max(1.2, height * 0.025), 0.2)
    context, top, drop = pen.context, y - height, height * 0.3
    context.move_to(x, top)
    context.curve_to(x + width * 0.35, top - drop * 0.3, x + width * 0.6, top + drop * 0.3, x + width, top)
    context.line_to(x + width * 0.85, top + drop * 0.5)
    context.line_to(x + width, top + drop)
    context.curve_to(x + width * 0.6, top + drop * 1.3, x + width * 0.35, top + drop * 0.7, x, top + drop)
    pen._tone(pen.round(x, x + width, value + 0.2, value - 0.25))
    context.fill()


def tent(pen, x, y, width, height):
    pen.foot(x, y, width * 0.6)
    pen.fill([(x - width / 2, y), (x - width * 0.08, y - height), (x + width * 0.1, y)], 0.85)
    pen.fill(
        [(x + width * 0.1, y), (x - width * 0.08, y - height), (x + width * 0.2, y - height * 0.95), (x + width / 2, y)], 0.3
    )
    pen.fill([(x - width * 0.2, y), (x - width * 0.08, y - height * 0.75), (x + 0.02 * width, y)], 0.04)


def ship(pen, x, y, size):
    """A sailing ship, seen from its side."""
    context = pen.context
    context.move_to(x - size * 0.5, y - size * 0.2)
    context.curve_to(x - size * 0.35, y + size * 0.02, x + size * 0.3, y + size * 0.02, x + size * 0.55, y - size * 0.26)
    context.line_to(x + size * 0.3, y - size * 0.15)
    context.line_to(x - size * 0.36, y - size * 0.13)
    pen._tone(0.2)
    context.fill()
    for at, tall in ((-0.24, 0.75), (0.04, 0.95), (0.28, 0.68)):
        pen.line([(x + at * size, y - size * 0.12), (x + at * size, y - size * tall)], size * 0.016, 0.15)
        for sail in range(3):
            top, wide = y - size * (tall - 0.03 - sail * tall * 0.26), size * (0.1 + 0.035 * sail)
            context.move_to(x + at * size - wide, top)
            context.curve_to(
                x + at * size - wide * 0.6,
                top + size * 0.08,
                x + at * size - wide * 0.6,
                top + size * 0.1,
                x + at * size - wide,
                top + size * 0.17,
            )
            context.line_to(x + at * size + wide, top + size * 0.17)
            context.curve_to(
                x + at * size + wide * 1.5,
                top + size * 0.1,
                x + at * size + wide * 1.5,
                top + size * 0.07,
                x + at * size + wide,
                top,
            )
            pen._tone(pen.round(x + at * size - wide, x + at * size + wide * 1.4, 0.95, 0.55))
            context.fill()


def island(pen, x, y, width, height):
    """A floating island: a flat top, rock that tapers downwards."""
    rim = [(x - width / 2 + width * i / 12, y + pen.between(-1, 2)) for i in range(13)]
    keel = [
        (x + width / 2 * (1 - i / 7) - i * width * 0.02, y + height * math.sin(i / 7 * math.pi / 2) * pen.between(0.75, 1))
        for i in range(1, 8)
    ]
    back = [
        (x - width / 2 * (1 - i / 7), y + height * math.sin(i / 7 * math.pi / 2) * pen.between(0.75, 1)) for i in range(6, 0, -1)
    ]
    pen.fill(rim + keel + back, 0.3)
    for a, b in zip(back, back[1:] + [rim[0]]):
        pen.fill([a, b, (x - width * 0.05, y + height * 0.1)], pen.between(0.55, 0.75))
    for a, b in zip([rim[-1]] + keel, keel):
        pen.fill([a, b, (x - width * 0.05, y + height * 0.1)], pen.between(0.08, 0.3))


def hall(pen, pairs=6, near=330, far=36, horizon=196, draw=column, wall=0.25):
    """A hall that runs towards the viewer: walls, and columns in pairs, each nearer than the last."""
    for side in (-1, 1):
        pen.fill(
            [
                (320 + side * far, horizon - far * 1.9),
                (320 + side * near * 1.15, horizon - near * 1.9),
                (320 + side * near * 1.15, horizon + near * 0.75),
                (320 + side * far, horizon + far * 0.75),
            ],
            wall + (0.1 if side > 0 else -0.08),
        )
    pen.fill(
        [
            (320 - far, horizon - far * 1.9),
            (320 + far, horizon - far * 1.9),
            (320 + near * 1.15, horizon - near * 1.9),
            (320 - near * 1.15, horizon - near * 1.9),
        ],
        wall - 0.12,
    )
    for pair in range(pairs):
        size = far * 1.15 * (near / far) ** (pair / (pairs - 1) * 0.93)
        for side in (-1, 1):
            x, foot = 320 + side * size, horizon + size * 0.62
            draw(pen, x, foot, size * 2.1, size * 0.22)
        lift = horizon - size * 1.5
        pen.context.move_to(320 - size, lift)
        pen.context.curve_to(320 - size * 0.8, lift - size * 0.7, 320 + size * 0.8, lift - size * 0.7, 320 + size, lift)
        pen.context.set_line_width(size * 0.12)
        pen._tone(pen.round(320 - size, 320 + size, 0.45, 0.2))
        pen.context.stroke()


# Fire and light


def brazier(pen, x, y, height):
    """A fire bowl on a stand; the flame goes at (x, y - height)."""
    pen.foot(x, y, height * 0.3)
    pen.line([(x, y), (x, y - height * 0.8)], height * 0.07, 0.35)
    pen.line([(x - height * 0.2, y), (x, y - height * 0.2), (x + height * 0.2, y)], height * 0.06, 0.3)
    pen.fill(
        [
            (x - height * 0.25, y - height),
            (x + height * 0.25, y - height),
            (x + height * 0.12, y - height * 0.76),
            (x - height * 0.12, y - height * 0.76),
        ],
        pen.round(x - height * 0.25, x + height * 0.25, 0.9, 0.15),
    )


def bolt(pen, x, top, bottom, width=2.4, forks=2):
    """A lightning bolt."""
    points, steps_down = [(x, top)], 11
    for step in range(1, steps_down + 1):
        x += pen.between(-16, 16)
        points.append((x, top + (bottom - top) * step / steps_down))
    pen.line(points, width, 1.0)
    for _ in range(forks):
        start = points[pen.rng.integers(2, 7)]
        if width > 1:
            bolt(pen, start[0], start[1], start[1] + (bottom - top) * 0.35, width * 0.5, 0)


def circle_of_runes(pen, x, y, width, squash=0.28):
    """A magic circle that lies on the ground."""
    r = width / 2

    def at(angle, reach=1.0):
        return x + math.cos(angle) * r * reach, y + math.sin(angle) * r * reach * squash

    for reach, thick in ((1, 2.2), (0.9, 1.1), (0.58, 1.6)):
        pen.line([at(i * math.pi / 40, reach) for i in range(81)], thick, 0.8)
    for turn in (0.35, 0.35 + math.pi / 3):
        pen.line([at(turn + i * 2 * math.pi / 3, 0.9) for i in range(4)], 1.5, 0.7)
    for rune in range(24):
        angle = rune * math.pi / 12
        pen.line([at(angle, 0.92), at(angle + 0.05, 0.98)], 1.6, 1)
