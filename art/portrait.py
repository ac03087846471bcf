"""Heads that turn, nod and tilt: skull, face and features are placed in space and drawn from where we look."""
import numpy as np

from strokes import hull, ribbon

LINES = "#2a1018"


class Head:
    """A head with its middle at (x, y); lengths are in half widths of the skull, y points down and z at us."""

    def __init__(self, x, y, size, yaw=0, nod=0, tilt=0):
        self.x, self.y, self.size, self.tilt = x, y, size, tilt
        yaw, nod, tilt = np.radians((yaw, nod, tilt))
        turn = np.array([[np.cos(yaw), 0, np.sin(yaw)], [0, 1, 0], [-np.sin(yaw), 0, np.cos(yaw)]])
        bow = np.array([[1, 0, 0], [0, np.cos(nod), np.sin(nod)], [0, -np.sin(nod), np.cos(nod)]])
        lean = np.array([[np.cos(tilt), -np.sin(tilt), 0], [np.sin(tilt), np.cos(tilt), 0], [0, 0, 1]])
        self.turn = lean @ bow @ turn

    def seen(self, points):
        """Where points in space stand on the grid, and how near they are."""
        points = np.asarray(points, float) @ self.turn.T
        return points[..., :2] * self.size + (self.x, self.y), points[..., 2]

    def at(self, x, y, z):
        return self.seen((x, y, z))[0]

    def balls(self, *balls):
        """A skin around balls (x, y, z, radius)."""
        spots, _ = self.seen([b[:3] for b in balls])
        return hull([(*spot, b[3] * self.size) for spot, b in zip(spots, balls)])

    def plate(self, drawing, x, y, z, side=0):
        """A flat drawing, 100 points to the half skull, fixed to the head at a point and turned to one side there."""
        side = np.radians(side)
        ends = np.array([[np.cos(side), 0, -np.sin(side)], [0, 1, 0]]) @ self.turn.T * self.size / 100
        (a, b), (c, d) = ends[:, :2]
        left, top = self.at(x, y, z)
        return f'<g transform="matrix({a:.4f} {b:.4f} {c:.4f} {d:.4f} {left:.2f} {top:.2f})">{drawing}</g>'


FACES = {  # width of cheeks and jaw, length and width of the chin
    "oval": (0.50, 0.36, 1.08, 0.14),
    "heart": (0.53, 0.32, 1.08, 0.10),
    "round": (0.56, 0.44, 1.00, 0.20),
    "long": (0.46, 0.40, 1.28, 0.18),
    "sharp": (0.50, 0.36, 1.26, 0.10),
    "square": (0.54, 0.56, 1.16, 0.27),
    "broad": (0.62, 0.62, 1.14, 0.32),
    "child": (0.58, 0.46, 0.96, 0.18),
}


def face(head, form):
    cheek, jaw, chin, width = FACES[form]
    sides = [
        part
        for x in (-1, 1)
        for part in (
            (x * cheek, 0.36, 0.42, 0.38),
            (x * jaw, chin - 0.36, 0.30, 0.26),
            (x * jaw * 0.62, chin - 0.13, 0.42, 0.21),
            (x * 0.58, 0.36, -0.02, 0.3),
        )
    ]
    return head.balls((0, -0.06, -0.04, 0.98), (0, -0.12, 0.16, 0.84)) + head.balls(
        *sides, (0, chin, 0.52, width), (0, 0, 0.3, 0.7)
    )


def ears(head, form):
    drawings = []
    for x in (-1, 1):
        if form == "long":
            points = [(x * 0.86, 0.34, 0.05), (x * 1.2, 0.14, -0.12), (x * 1.62, -0.22, -0.3), (x * 1.86, -0.52, -0.4)]
            drawings.append(ribbon(head.seen(points)[0], [0.34 * head.size, 0.42 * head.size, 0.26 * head.size, 1]))
        else:
            drawings.append(head.balls((x * 0.98, 0.12, -0.05, 0.13), (x * 0.94, 0.36, -0.02, 0.09)))
    return "".join(drawings)


# Eyes: how far they open, their slant; brows: height and slant; the mouth
MOODS = {
    "calm": (1, 0, 0, 0, "smile"),
    "gentle": (0.95, -4, -4, -9, "smile"),
    "happy": (1.08, -2, -8, -6, "laugh"),
    "laugh": (-1, 0, -8, -4, "laugh"),
    "closed": (0, 0, -2, -4, "smile"),
    "fierce": (0.82, 9, 9, 22, "frown"),
    "shout": (0.95, 9, 8, 24, "shout"),
    "grin": (0.84, 7, 5, 16, "grin"),
    "sly": (0.66, 5, 1, 10, "smirk"),
    "proud": (0.6, 2, -4, 4, "flat"),
    "sad": (0.85, -8, -2, -22, "sad"),
    "awed": (1.2, 0, -12, -6, "oh"),
    "stern": (0.7, 5, 8, 14, "flat"),
    "blank": (0.9, 6, 6, 16, "flat"),
}

MOUTHS = {  # lines, and what lies between open lips
    "smile": ("M-15 -2 Q0 8 16 -4", ""),
    "flat": ("M-14 1 Q0 -1 14 1", ""),
    "smirk": ("M-14 3 Q4 7 18 -7", ""),
    "frown": ("M-16 5 Q0 -6 16 5", ""),
    "sad": ("M-12 5 Q0 -5 12 5", ""),
    "oh": ("", "M0 -9 C11 -9 11 13 0 13 C-11 13 -11 -9 0 -9Z"),
    "laugh": ("", "M-21 -7 Q0 -1 21 -7 C17 17 -17 17 -21 -7Z"),
    "shout": ("", "M-17 -8 Q0 -15 17 -8 C23 20 -23 20 -17 -8Z"),
    "grin": ("M-24 -5 L24 -7", "M-22 -5 Q0 -3 22 -6 C18 12 -14 12 -22 -5Z"),
}


def stroke(path, width, more="", colour=LINES):
    return f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round" {more}/>'


def eye(iris, sex, mood, side):
    """The eye whose outer corner is on the right; the light on it stays on the left."""
    wide, slant, *_ = MOODS[mood]
    if wide <= 0:
        return stroke("M-22 2 Q2 -20 24 2" if wide < 0 else "M-22 -4 Q0 14 24 -2 M24 -2 l7 -5", 6.5)
    tall, low = (21, 15) if sex == "f" else (14, 9)
    tall *= wide
    lid = f"M-23 {5 + slant * .5:.1f} C-17 {-tall - 2:.1f} 12 {-tall - 4 - slant * .3:.1f} 25 {-3 - slant * .6:.1f}"
    white = f"{lid} C22 {low:.1f} -12 {low + 5:.1f} -23 {5 + slant * .5:.1f}Z"
    tone = 'stroke="none"'
    ball_ = (
        f'<ellipse cx="1" cy="-1" rx="{13.5 if sex == "f" else 11}" ry="{17 if sex == "f" else 13}" fill="{iris}" {tone}/>'
        f'<ellipse cx="1" cy="-9" rx="13" ry="9" fill="{LINES}" opacity=".45"/>'
        f'<ellipse cx="1" cy="0" rx="5.5" ry="8" fill="{LINES}"/>'
        f'<circle cx="{-4 * side}" cy="-7" r="4.6" fill="#fff"/><circle cx="{5 * side}" cy="8" r="2.4" fill="#fff" opacity=".8"/>'
    )
    if mood == "blank":
        ball_ = f'<rect x="-30" y="-30" width="60" height="60" fill="{iris}" opacity=".55"/>'
    clip = f"eye{side}".replace("-", "_")
    lash = f"{lid} l9 -7 C20 {-tall - 7:.1f} -12 {-tall - 10:.1f} -23 {5 + slant * .5:.1f}Z" if sex == "f" else ""
    return (
        f'<clipPath id="{clip}"><path d="{white}"/></clipPath><g clip-path="url(#{clip})">'
        f'<rect x="-30" y="-40" width="64" height="70" fill="#fffaf4"/>{ball_}{stroke(lid, 13, "opacity=" + chr(34) + ".22" + chr(34))}</g>'
        f'<path d="{lash}" fill="{LINES}"/>'
        + stroke(lid, 5 if sex == "f" else 5.5)
        + stroke(f"M-10 {low + 2:.1f} Q6 {low + 3:.1f} 18 {low - 6:.1f}", 2.4, 'opacity=".6"')
    )


def features(head, iris, sex, mood, brows):
    """Eyes, brows, nose and mouth, painted flat upon the face."""
    _, _, lift, slant, mouth = MOODS[mood]
    size = 1.24 if sex == "f" else 1.12
    parts = []
    for side in (-1, 1):
        mirror = f'<g transform="scale({side} 1)">'
        large = f'<g transform="scale({side * size} {size})">'
        parts.append(head.plate(f"{large}{eye(iris, sex, mood, side)}</g>", side * 0.405, 0.24, 0.84, side * 16))
        y = lift * 0.8 - (36 if sex == "f" else 26)
        brow = (
            f"M-24 {y + slant * .5:.1f} Q0 {y - 11:.1f} 27 {y + 3 - slant * .35:.1f} Q0 {y - 4:.1f} -25 {y + 7 + slant * .5:.1f}Z"
            if sex == "f"
            else f"M-26 {y + slant * .5:.1f} Q0 {y - 11:.1f} 28 {y + 2 - slant * .35:.1f} Q0 {y + 2:.1f} -25 {y + 11 + slant * .5:.1f}Z"
        )
        parts.append(
            head.plate(
                f'{mirror}<path d="{brow}" fill="{brows}" stroke="{LINES}" stroke-width="1.5"/></g>',
                side * 0.41,
                0.22,
                0.88,
                side * 14,
            )
        )
        if sex == "f":
            parts.append(
                head.plate('<ellipse rx="15" ry="8" fill="#ff4a4a" opacity=".22"/>', side * 0.5, 0.56, 0.74, side * 24)
            )
    nose = "M-3 -16 Q4 -2 8 4 Q3 9 -5 7" if sex == "m" else "M3 0 Q7 4 1 6"
    facing = 1 if head.turn[0, 2] >= 0 else -1
    parts.append(
        head.plate(
            f'<g transform="scale({facing} 1)">{stroke(nose, 3.4, "opacity=" + chr(34) + ".65" + chr(34))}</g>', 0, 0.55, 1.0
        )
    )
    line, open_ = MOUTHS[mouth]
    lips = ""
    if open_:
        lips = (
            f'<clipPath id="mouth"><path d="{open_}"/></clipPath><path d="{open_}" fill="#6a1424"/><g clip-path="url(#mouth)">'
            + (
                '<rect x="-30" y="-20" width="60" height="40" fill="#fff"/>' + stroke("M-20 1 H20", 1.5)
                if mouth == "grin"
                else '<rect x="-30" y="-20" width="60" height="17" fill="#fff"/><ellipse cy="14" rx="12" ry="8" fill="#e0566a"/>'
            )
            + "</g>"
            + stroke(open_, 3)
        )
    elif sex == "f":
        lips = '<path d="M-11 0 Q-4 -6 0 -3 Q4 -6 11 -1 Q1 9 -11 0Z" fill="#c0405a"/>'
    parts.append(head.plate(f'<g transform="scale({facing} 1)">{lips}{stroke(line, 3.6) if line else ""}</g>', 0, 0.84, 0.88))
    return "".join(parts)


MARKS = {  # painted on the skin in one colour: drawing, x, y, z and side, or a mirrored pair of them
    "freckles": [
        (
            "".join(f'<circle cx="{x}" cy="{y}" r="2.6"/>' for x, y in ((-12, 0), (0, 5), (11, -2), (-4, -6), (6, 10))),
            0.42,
            0.54,
            0.8,
            20,
            1,
        )
    ],
    "scar": [('<path d="M-4 -46 L4 -48 L6 44 L-2 42Z"/>', -0.42, 0.24, 0.86, -16, 0)],
    "warpaint": [('<path d="M-20 -6 L24 -14 L22 -5 L-18 3Z M-18 9 L20 2 L16 11 L-15 17Z"/>', 0.48, 0.56, 0.78, 20, 1)],
    "tears": [('<path d="M0 -14 C10 2 10 14 0 16 C-10 14 -10 2 0 -14Z"/>', 0.44, 0.58, 0.8, 16, 1)],
    "rune": [('<path d="M0 -18 L11 0 L0 18 L-11 0Z M18 -6 L40 4 L18 8Z M-18 -6 L-40 4 L-18 8Z"/>', 0, -0.28, 0.98, 0, 0)],
    "shadow": [('<path d="M-26 4 C-14 -34 22 -34 36 -10 C30 12 -12 22 -26 4Z"/>', 0.41, 0.22, 0.83, 16, 1)],
    "stripe": [('<path d="M-70 -9 Q0 4 70 -9 L70 11 Q0 24 -70 11Z"/>', 0, 0.5, 0.9, 0, 0)],
    "scales": [
        (
            "".join(f'<ellipse cx="{x}" cy="{y}" rx="6" ry="7"/>' for x, y in ((0, 0), (12, 8), (14, -8), (2, 16))),
            0.62,
            0.5,
            0.66,
            34,
            1,
        )
    ],
}


def mark(head, name):
    return "".join(
        head.plate(f'<g transform="scale({side} 1)">{drawing}</g>', side * x, y, z, side * turn)
        for drawing, x, y, z, turn, pair in MARKS[name]
        for side in ((1, -1) if pair else (1,))
    )


def veil(head):
    """A cloth over nose and mouth."""
    return head.balls(
        (-0.72, 0.5, 0.3, 0.2),
        (0.72, 0.5, 0.3, 0.2),
        (0, 0.56, 0.84, 0.2),
        (0, 1.24, 0.5, 0.2),
        (0.36, 1.02, 0.36, 0.22),
        (-0.36, 1.02, 0.36, 0.22),
    )


def gaze(iris):
    """A pair of bright eyes and a small mouth for creatures whose shape has none."""
    side = (
        f'<ellipse cx="140" cy="230" rx="84" ry="104" fill="{LINES}"/><ellipse cx="140" cy="232" rx="70" ry="90" fill="#fffdf6"/>'
        f'<ellipse cx="152" cy="240" rx="52" ry="70" fill="{iris}"/><ellipse cx="154" cy="244" rx="30" ry="44" fill="{LINES}"/>'
    )
    return (
        f'{side}<g transform="matrix(-1 0 0 1 512 0)">{side}</g><circle cx="126" cy="206" r="20" fill="#fff"/>'
        '<circle cx="342" cy="206" r="20" fill="#fff"/>' + stroke("M206 388 Q256 430 306 388", 20)
    )
