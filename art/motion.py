"""Puts moving pictures together: who appears when, how it moves, and the archive that the game plays it from.

A movement is worked out for each frame and then thinned to the keys that carry it, so a movie may move along any curve.
Times are frames, places and sizes points, angles degrees clockwise with 0 to the right.
"""
import io
import json
import math
import zipfile

import numpy as np
from PIL import Image

FRAME_RATE = 60
SHEET = 2048  # width of the sheet that holds a library's pictures


# Curves: the way gone by after the time gone by


def out(t, power=3):
    return 1 - (1 - t) ** power


def into(t, power=2):
    return t**power


def both(t):
    return t * t * (3 - 2 * t)


def over(t, much=1.9):
    """Goes a little too far and comes back."""
    return 1 + (much + 1) * (t - 1) ** 3 + much * (t - 1) ** 2


def between(pair, way):
    """A value on the way from the pair's first to its second; a plain number stays."""
    return pair[0] + (pair[1] - pair[0]) * way if isinstance(pair, tuple) else pair


def shown(t, appear, fade):
    """Opacity of something that appears and fades within these parts of its life."""
    return min(1, t / appear if appear else 1, (1 - t) / fade if fade else 1)


class Movie:
    def __init__(self, frames, seed=1):
        self.frames = frames
        self.rng = np.random.default_rng(seed)
        self.layers = []  # (picture, blend, keys)

    def play(self, pictures, start, life, motion, blend="add"):
        """Lets a picture move: motion(t) tells, for 0 to 1 of its life, what of x, y, width, height, turn and alpha it
        sets. Several pictures take their turns."""
        pictures = pictures if isinstance(pictures, list) else [pictures]
        last = min(start + life, self.frames - 1)
        moments = np.arange(start, last + 1)
        turns = np.minimum((moments - start) * len(pictures) // max(life, 1), len(pictures) - 1)
        for number, picture in enumerate(pictures):
            keys = [self._key(picture, frame, motion((frame - start) / life)) for frame in moments[turns == number]]
            if any(key["alpha"] > 0 for key in keys):
                self.layers.append((picture, blend, thinned(keys)))

    @staticmethod
    def _key(picture, frame, now):
        width, alpha = now.get("width", picture.width), float(np.clip(now.get("alpha", 1), 0, 1))
        warmth = min(1, alpha * 1.3)
        return {
            "frame": int(frame),
            "x": round(float(now.get("x", 0)), 1),
            "y": round(float(now.get("y", 0)), 1),
            "scaleX": round(float(width / picture.width), 3),
            "scaleY": round(float(now.get("height", abs(width) * picture.height / picture.width) / picture.height), 3),
            "rotation": round(float(now.get("turn", 0)), 1),
            "alpha": round(alpha, 3),
            "tint": "".join(f"{round(255 * (warmth + (1 - warmth) * c)):02x}" for c in picture.info.get("cool", (1, 1, 1))),
        }

    def bloom(
        self,
        pictures,
        start,
        life,
        size,
        at=(0, 0),
        turn=0,
        alpha=1,
        appear=0.0,
        fade=0.6,
        curve=out,
        to=None,
        blend="add",
        tall=None,
    ):
        """Grows, turns and moves from one state to the next and fades."""

        def motion(t):
            way = curve(t)
            now = {
                "x": between((at[0], to[0]), way) if to else at[0],
                "y": between((at[1], to[1]), way) if to else at[1],
                "width": between(size, way),
                "turn": between(turn, way),
                "alpha": alpha * shown(t, appear, fade),
            }
            return now | ({"height": between(tall, way)} if tall else {})

        self.play(pictures, start, life, motion, blend)

    def spray(
        self,
        pictures,
        count,
        start,
        life,
        reach,
        size,
        at=(0, 0),
        fan=(0, 360),
        fall=0,
        spin=0,
        along=False,
        spread=(0, 0),
        late=0,
        squash=1.0,
        shrink=0.25,
        fade=0.4,
        alpha=1,
        blend="add",
        drag=3,
        inwards=False,
    ):
        """Throws many pictures out of a place, evenly over a fan of angles. Pairs are ranges to choose from.

        fall: points that gravity adds over a whole life; along: the picture points where it flies; late: frames over
        which the throw is spread; inwards: they come from outside and meet in the middle."""
        rng = self.rng
        for i, place in enumerate(rng.permutation(count)):
            angle = math.radians(fan[0] + (fan[1] - fan[0]) * (place + rng.uniform(0.15, 0.85)) / count)
            far, wide = (rng.uniform(*pair) if isinstance(pair, tuple) else pair for pair in (reach, size))
            x, y = (at[k] + rng.uniform(-spread[k], spread[k]) for k in (0, 1))
            first = start + round(late * i / count)
            lasts = max(3, round(life * rng.uniform(0.7, 1)))
            turn, turning = rng.uniform(0, 360), spin * rng.choice((-1, 1)) * rng.uniform(0.5, 1)

            def spot(t):
                way = 1 - into(t) if inwards else out(t, drag)
                return x + far * way * math.cos(angle), y + far * way * math.sin(angle) * squash + fall * t * t

            def motion(t):
                px, py = spot(t)
                nx, ny = spot(min(t + 0.04, 1.04))
                return {
                    "x": px,
                    "y": py,
                    "width": wide * (1 - (1 - shrink) * into(t)),
                    "turn": math.degrees(math.atan2(ny - py, nx - px)) if along else turn + turning * t,
                    "alpha": alpha * shown(t, 0.25 if inwards else 0, fade),
                }

            self.play(pictures[i % len(pictures)], first, lasts, motion, blend)


def thinned(keys):
    """Leaves out the keys that lie on the way between their neighbours."""
    tolerance = {"x": 0.4, "y": 0.4, "scaleX": 0.012, "scaleY": 0.012, "rotation": 0.8, "alpha": 0.02}

    # Angles go the short way round, or a layer that points along its flight would whirl at the turn of the circle.
    for before, key in zip(keys, keys[1:]):
        key["rotation"] += 360 * round((before["rotation"] - key["rotation"]) / 360)

    def straight(first, last):
        a, b = keys[first], keys[last]
        return all(
            abs(a[name] + (b[name] - a[name]) * (i - first) / (last - first) - keys[i][name]) <= limit
            for i in range(first + 1, last)
            for name, limit in tolerance.items()
        )

    kept, at = [keys[0]], 0
    while at < len(keys) - 1:
        after = at + 1
        while after + 1 < len(keys) and straight(at, after + 1):
            after += 1
        kept.append(keys[after])
        at = after
    return kept


def packed(pictures):
    """Puts pictures on one sheet, the tallest first and without their clear edges: the sheet and, for each picture, its
    place there and the part of it that is kept."""
    kept = [picture.getchannel("A").point(lambda alpha: 255 * (alpha > 1)).getbbox() or (0, 0, 1, 1) for picture in pictures]
    x = y = row = 0
    places = [None] * len(pictures)
    for i in sorted(range(len(pictures)), key=lambda i: kept[i][1] - kept[i][3]):
        left, top, right, bottom = kept[i]
        if x + right - left > SHEET:
            x, y, row = 0, y + row + 2, 0
        places[i] = (x, y)
        x, row = x + right - left + 2, max(row, bottom - top)
    sheet = Image.new("RGBA", (SHEET, y + row))
    for picture, part, place in zip(pictures, kept, places):
        sheet.paste(picture.crop(part), place)
    return sheet, places, kept


def described(keys):
    """Keys as the game reads them: each says what differs from the one before."""
    state = {"x": 0, "y": 0, "scaleX": 1, "scaleY": 1, "rotation": 0, "alpha": 1, "tint": "ffffff"}
    for key in keys:
        yield {name: value for name, value in key.items() if name == "frame" or state[name] != value}
        state |= key


def write_library(path, movies):
    """Writes the archive of {id: Movie}."""
    pictures = {}
    for movie in movies.values():
        for picture, _, _ in movie.layers:
            pictures.setdefault(id(picture), picture)
    names = {key: f"p{number}" for number, key in enumerate(pictures)}
    sheet, places, kept = packed(list(pictures.values()))
    library = {
        "frameRate": FRAME_RATE,
        "pictures": {
            names[key]: {
                "file": "sheet.png",
                "x": x,
                "y": y,
                "width": right - left,
                "height": bottom - top,
                "pivot": [picture.width / 2 - left, picture.height / 2 - top],
            }
            for (key, picture), (x, y), (left, top, right, bottom) in zip(pictures.items(), places, kept)
        },
        "movies": {
            name: {
                "frames": movie.frames,
                "layers": [
                    {"picture": names[id(picture)], "keys": list(described(keys))} | ({"blend": blend} if blend else {})
                    for picture, blend, keys in movie.layers
                ],
            }
            for name, movie in movies.items()
        },
    }
    png = io.BytesIO()
    sheet.save(png, "PNG", optimize=True)
    with zipfile.ZipFile(path, "w", zipfile.ZIP_DEFLATED) as archive:
        for name, data in (("library.json", json.dumps(library, separators=(",", ":"))), ("sheet.png", png.getvalue())):
            archive.writestr(zipfile.ZipInfo(name), data, zipfile.ZIP_DEFLATED)
