"""The particles that fly wherever power flows: five pictures and the ways in which they are sown.

particle/NAME.png       white or pale, so that a sowing colours them
particle/NAME.xml       the first motions change many of these values: see the classes that use them
"""
from xml.sax.saxutils import quoteattr

import numpy as np
from PIL import Image

from kit import Job
from palette import SHADES, document
from render import picture
from sculpt import rgb
from sparks import finished, plane

USES = ["sparks.py", "palette.py", "painting.py", "sculpt.py", "render.py"]


def jobs(kit):
    for name in PICTURES:
        yield Job([f"particle/{name}.png"], make_picture, (name,))
    for name, values in sowings().items():
        yield Job([f"particle/{name}.xml"], make_sowing, (values,))


# Pictures, 64 x 64


def dot():
    x, y = plane(64)
    away = np.clip(1 - np.hypot(x, y), 0, 1)
    return finished(np.ones((64, 64, 3)), 0.6 * away**2 + 0.9 * away**6)


def sparkle():
    x, y = plane(64)
    away = np.hypot(x, y)
    cross = sum(
        np.exp(-((a / (0.07 + 0.16 * (1 - abs(b)) ** 2)) ** 2)) * np.clip(1 - abs(b), 0, 1) ** 1.5 for a, b in ((x, y), (y, x))
    )
    return finished(np.ones((64, 64, 3)), 0.85 * cross + 0.4 * np.clip(1 - away, 0, 1) ** 3)


def flame():
    """A tongue of fire, softer towards its tip."""
    tongue = "M32 2C40 16 56 26 52 44C50 56 42 62 32 62C22 62 14 56 12 44C10 32 20 28 22 16C28 20 30 26 30 30C34 22 34 12 32 2Z"
    soft = (
        np.asarray(picture(document(64, 64, f'<path d="{tongue}" fill="#fff" filter="url(#soft-fine)"/>')), np.float32)[..., 3]
        / 255
    )
    heart = (
        np.asarray(
            picture(
                document(
                    64, 64, f'<path d="{tongue}" fill="#fff" filter="url(#soft-fine)" transform="translate(16 30) scale(.5)"/>'
                )
            ),
            np.float32,
        )[..., 3]
        / 255
    )
    return finished(np.ones((64, 64, 3)), 0.62 * soft + 0.5 * heart)


def shard():
    faces = (
        ("M32 2L52 26L32 34Z", "#ffffff"),
        ("M32 2L12 30L32 34Z", "#d8d0e8"),
        ("M12 30L32 34L30 62Z", "#b0a4c8"),
        ("M52 26L32 34L30 62Z", "#e8e2f4"),
    )
    return picture(document(64, 64, "".join(f'<path d="{d}" fill="{c}" stroke="{c}" stroke-width=".8"/>' for d, c in faces)))


def leaf():
    return picture(
        document(
            64,
            64,
            '<path d="M4 34C14 8 42 6 60 26C46 52 20 56 4 34Z" fill="#c8dcb0"/><path d="M4 34C14 8 42 6 60 26C44 26 20 28 4 34Z" fill="#fff"/>'
            '<path d="M2 35C20 30 40 27 56 27" fill="none" stroke="#88a070" stroke-width="2.4" stroke-linecap="round"/>',
        )
    )


PICTURES = {"dot": dot, "flame": flame, "shard": shard, "sparkle": sparkle, "leaf": leaf}


def make_picture(kit, path, name):
    Image.Image.save(PICTURES[name](), path)


# Sowings


def tint(colour, alpha, vary=0.0):
    red, green, blue = (round(float(c), 3) for c in rgb(colour))
    return {"red": red, "green": green, "blue": blue, "alpha": alpha} | (
        {"redVariance": vary, "greenVariance": vary, "blueVariance": vary} if vary else {}
    )


def about(value, variance=0):
    return {"value": value, "variance": variance}


def trail(element, **values):
    """What flies leaves a trail that goes from the element's light to its pure colour."""
    e = SHADES[element]
    return {
        "lifespan": about(0.42, 0.14),
        "sourceX": about(0, 4),
        "sourceY": about(0, 4),
        "angle": about(0, 180),
        "speed": about(36, 24),
        "startColour": tint(e.light, 0.9, 0.08),
        "endColour": tint(e.base, 0),
    } | values


def glow(start, end):
    """The dots of a bar that fills."""
    return {
        "lifespan": about(0.4, 0.15),
        "angle": about(0, 180),
        "speed": about(40, 20),
        "startSize": about(30, 12),
        "endSize": about(6, 4),
        "startColour": start,
        "endColour": end,
    }


def sowings():
    """Name: how many live at a time, and the values that differ from the game's own."""
    sowings = {}
    for element in ("dark", "fire", "forest", "light", "water", "heart"):
        e = SHADES[element]
        sowings[f"collect_{element}"] = (
            190,
            trail(element, startSize=about(10, 8), endSize=about(16, 50), startColour=tint(e.light, 1, 0.1)),
        )
        solid = element in ("fire", "forest")  # drawn with pictures of their own, which want room and turns
        sowings[f"attack_{element}"] = (
            150,
            trail(
                element,
                lifespan=about(0.38, 0.2),
                speed=about(70, 60),
                startSize=about(44 if solid else 56, 20),
                endSize=about(12, 10),
                startRotation=about(0, 180),
                endRotation=about(0, 360),
                startColour=tint(e.light, 0.9, 0.2),
                endColour=tint(e.base, 0.5, 0.1),
                destination="oneMinusSourceAlpha",  # keeps its colour over a bright scene
            ),
        )
        if element != "heart":
            sowings[f"circle_{element}"] = (
                130,
                trail(
                    element,
                    type="radial",
                    lifespan=about(0.4, 0.12),
                    startSize=about(12, 8),
                    endSize=about(30, 10),
                    startColour=tint(e.base, 0.35, 0.1),
                    endColour=tint(e.base, 0.75),
                    maxRadius=about(74, 12),
                    minRadius=about(6, 6),
                    rotatePerSecond=about(240, 60),
                    startRotation=about(0, 180),
                ),
            )
    # The burst values keep this one's colours, and everything must be gone at their end.
    sowings["circle_light"][1].update(startColour=tint("#ffdc70", 0.9, 0.1), endColour=tint("#f0a020", 0.25))

    gold, dark, heart = SHADES["gold"], SHADES["dark"], SHADES["heart"]
    upwards = {"angle": about(270, 30)}
    return sowings | {
        "monster_die": (
            170,
            {
                "lifespan": about(0.5, 0.2),
                "sourceY": about(0, 26),
                "startSize": about(26, 14),
                "endSize": about(6, 4),
                "startRotation": about(0, 180),
                "endRotation": about(0, 540),
                "startColour": tint("#d8c0ff", 0.95, 0.1),
                "endColour": tint("#7a4ad8", 0),
                "destination": "oneMinusSourceAlpha",
            }
            | upwards,
        ),
        "double_rcr": (
            80,
            {
                "lifespan": about(0.8, 0.3),
                "sourceY": about(0, 5),
                "speed": about(58, 20),
                "startSize": about(28, 12),
                "endSize": about(3, 2),
                "startColour": tint(heart.light, 0.85, 0.08),
                "endColour": tint(heart.base, 0),
            }
            | upwards
            | {"angle": about(270, 6)},
        ),
        "lost_life": (
            90,
            {
                "lifespan": about(0.55, 0.2),
                "sourceX": about(0, 30),
                "sourceY": about(0, 12),
                "angle": about(270, 70),
                "speed": about(130, 60),
                "startSize": about(40, 16),
                "endSize": about(92, 24),
                "startColour": tint(dark.base, 0.7, 0.1),
                "endColour": tint(dark.deep, 0),
                "destination": "oneMinusSourceAlpha",
            },
        ),
        "ui_coin": (110, glow(tint(gold.base, 0.7, 0.12), tint("#d86010", 0))),
        "ui_exp": (110, glow(tint("#2cc8c8", 0.7, 0.12), tint("#1c8cf0", 0))),
        # Light that wells up from behind a card and winds around it.
        "ui_bigcircle": (
            240,
            {
                "lifespan": about(2.2, 0.5),
                "sourceX": about(0, 70),
                "sourceY": about(0, 70),
                "angle": about(0, 180),
                "speed": about(84, 20),
                "tangentialAcceleration": about(70, 20),
                "startSize": about(74, 40),
                "endSize": about(14, 12),
                "startColour": tint("#ffc860", 0.4, 0.1),
                "endColour": tint("#e0601c", 0),
            },
        ),
        "ui_notice": (
            32,
            {
                "lifespan": about(0.75, 0.25),
                "sourceX": about(0, 3),
                "sourceY": about(0, 3),
                "angle": about(0, 180),
                "speed": about(12, 10),
                "startSize": about(13, 6),
                "endSize": about(2, 2),
                "startRotation": about(0, 30),
                "endRotation": about(60, 60),
                "startColour": tint("#fff4b0", 0.6, 0.06),
                "endColour": tint("#f08a20", 0.1),
            },
        ),
        "ani_summon": (
            200,
            {
                "lifespan": about(1, 0.4),
                "sourceX": about(0, 40),
                "sourceY": about(0, 8),
                "speed": about(220, 90),
                "startSize": about(22, 12),
                "endSize": about(4, 4),
                "gravity": {"x": 0, "y": 140},
                "startColour": tint("#b070ff", 0.8, 0.12),
                "endColour": tint("#7a30d8", 0),
            }
            | upwards,
        ),
        # A small flame; the summon's other kinds give it other colours.
        "ani_bluefire": (
            30,
            {
                "lifespan": about(0.62, 0.2),
                "sourceX": about(0, 7),
                "sourceY": about(0, 3),
                "angle": about(270, 8),
                "speed": about(96, 24),
                "radialAcceleration": about(0, 20),
                "startSize": about(50, 10),
                "endSize": about(8, 6),
                "startRotation": about(0, 16),
                "endRotation": about(0, 24),
                "startColour": tint("#8a60e0", 0.4, 0.06),
                "endColour": tint("#5a30c8", 0),
            },
        ),
    }


def make_sowing(kit, path, sowing):
    maximum, values = sowing
    root = {"type": "gravity", "maximum": maximum} | {k: v for k, v in values.items() if isinstance(v, str)}

    def written(attributes):
        return "".join(f" {name}={quoteattr(str(value))}" for name, value in attributes.items())

    lines = [f"    <{name}{written(attributes)}/>" for name, attributes in values.items() if isinstance(attributes, dict)]
    path.write_text("\n".join([f"<particles{written(root)}>", *lines, "</particles>", ""]))
