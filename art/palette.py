"""The look that all pictures share: one light from the upper left, one palette per element,
carved stone and thin gold for whatever frames."""
from collections import namedtuple

Element = namedtuple("Element", "shine light base deep sign")

ELEMENTS = {
    "fire": Element("#fff0b8", "#ffc46b", "#f0541e", "#7a1408", "flame"),
    "water": Element("#ecfdff", "#9be9ff", "#1f86ea", "#0a2a6b", "drop"),
    "forest": Element("#f6ffd8", "#c8f57e", "#37a84b", "#0f4a1d", "oak-leaf"),
    "light": Element("#ffffff", "#fff8b8", "#f0c020", "#7a5608", "sun"),
    "dark": Element("#f8e0ff", "#e0b0ff", "#8a3ad0", "#2c0a52", "moon"),
    "heart": Element("#fff0f6", "#ffc0dc", "#f04890", "#7a0f40", "hearts"),
}

# What isn't of an element: metals, stone and the rarest cards' enamel.
MATERIALS = {
    "gold": Element("#fffbe0", "#ffe08a", "#d08a20", "#5a3208", ""),
    "silver": Element("#ffffff", "#dfe8f4", "#8090a8", "#2a3448", ""),
    "bronze": Element("#ffe8d0", "#e8a870", "#a05a28", "#4a2008", ""),
    "epic": Element("#fff0ff", "#ff9cf0", "#b030e0", "#3a0458", ""),
    "jade": Element("#f2fffb", "#92f6e2", "#18b49c", "#064a44", ""),
    "ruby": Element("#fff0ee", "#ff9a94", "#e0182e", "#5a0412", ""),
    "iron": Element("#b8b0b8", "#6a606a", "#3a3238", "#120c10", ""),
    "rock": Element("#f8f2ea", "#cdc0b4", "#85766c", "#2e2522", ""),
}
SHADES = ELEMENTS | MATERIALS

GOLD = ("#fff3c0", "#c08a30", "#ffe9a0")  # top, middle, bottom of a gold edge
STONE = "#8a7d78"  # lit stone
INK = "#1a0a10"  # grooves, rims and empty bars
PARCHMENT = ("#f6e8c4", "#e6d2a2")  # popups: light and shaded; their text is brown


def gradient(name, stops, direction='x1="0" y1="0" x2="0" y2="1"', kind="linear"):
    """A gradient from (offset, colour[, opacity]) stops; vertical unless told otherwise."""
    marks = "".join(
        f'<stop offset="{stop[0]}" stop-color="{stop[1]}" stop-opacity="{(*stop, 1)[2]}"/>' for stop in stops
    )
    return f'<{kind}Gradient id="{name}" {direction}>{marks}</{kind}Gradient>'


def _element_gradients():
    """gem-X: glossy ball; ground-X: deep backdrop; metal-X: face of a 512 x 512 shape; bar-X: filled gauge."""
    for name, e in SHADES.items():
        yield gradient(
            f"gem-{name}",
            [(0, e.shine), (0.28, e.light), (0.68, e.base), (1, e.deep)],
            'cx=".38" cy=".3" r=".85"',
            "radial",
        )
        yield gradient(f"ground-{name}", [(0, e.base), (1, e.deep)], 'cx=".5" cy=".45" r=".75"', "radial")
        yield gradient(
            f"metal-{name}",
            [(0, e.shine), (0.45, e.light), (1, e.base)],
            'gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="512"',
        )
        yield gradient(f"bar-{name}", [(0, e.light), (0.5, e.base), (1, e.deep)])


def bevel(name, depth, shine=0.9):
    """A filter that lights a flat shape's edge; depth in the shape's own units."""
    return f"""<filter id="{name}" x="-10%" y="-10%" width="120%" height="120%">
<feGaussianBlur in="SourceAlpha" stdDeviation="{depth}" result="soft"/>
<feSpecularLighting in="soft" surfaceScale="{depth}" specularConstant="{shine}" specularExponent="18" lighting-color="#fff" result="lit">
<feDistantLight azimuth="235" elevation="48"/></feSpecularLighting>
<feComposite in="lit" in2="SourceAlpha" operator="in" result="edge"/>
<feComposite in="SourceGraphic" in2="edge" operator="arithmetic" k2="1" k3="1"/></filter>"""


def stone(name, colour=STONE, grain=0.035, height=2.2, seed=3):
    """A filter that carves a filled shape out of rock."""
    return f"""<filter id="{name}" x="0" y="0" width="100%" height="100%">
<feTurbulence type="fractalNoise" baseFrequency="{grain} {grain * 1.4:.4f}" numOctaves="5" seed="{seed}" result="noise"/>
<feDiffuseLighting in="noise" surfaceScale="{height}" lighting-color="{colour}" result="lit">
<feDistantLight azimuth="225" elevation="52"/></feDiffuseLighting>
<feComposite in="lit" in2="SourceGraphic" operator="in"/></filter>"""


def blur(name, radius):
    """A soft copy: shadows when the shape is black, glow when it is bright."""
    return (
        f'<filter id="{name}" x="-50%" y="-50%" width="200%" height="200%">'
        f'<feGaussianBlur stdDeviation="{radius}"/></filter>'
    )


DEFS = "".join(
    [
        *_element_gradients(),
        gradient("gold", [(0, GOLD[0]), (0.5, GOLD[1]), (1, GOLD[2])]),
        gradient(
            "gold-shape",
            [(0, GOLD[0]), (0.5, "#e8b84c"), (1, "#a86e1c")],
            'gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="512"',
        ),
        bevel("bevel", 6),  # for 512 x 512 shapes
        bevel("bevel-fine", 1.5),  # for parts drawn at their final size
        stone("stone"),
        stone("stone-dark", "#4c434c"),
        blur("soft", 8),  # for 512 x 512 shapes
        blur("soft-fine", 3),  # for parts drawn at their final size
    ]
)


def document(width, height, body, defs=""):
    """A whole SVG picture with the shared definitions."""
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" '
        f'width="{width}" height="{height}" viewBox="0 0 {width} {height}"><defs>{DEFS}{defs}</defs>{body}</svg>'
    )


def emblem(kit, shape, element, x, y, size, rim=26, shadow=True, face=None):
    """A fantasy shape with dark rim, lit bevel and soft shadow, its box at (x, y)."""
    body = kit.shape(shape)
    deep = SHADES[element].deep
    face = face or f"url(#metal-{element})"
    scale = size / 512
    under = (
        f'<g transform="translate({x},{y + size * .03}) scale({scale})" opacity=".35" filter="url(#soft)" '
        f'style="color:#000">{body}</g>'
        if shadow
        else ""
    )
    return (
        f'{under}<g transform="translate({x},{y}) scale({scale})">'
        f'<g style="color:{deep}" stroke="{deep}" stroke-width="{rim}" stroke-linejoin="round">{body}</g>'
        f'<g filter="url(#bevel)">{body.replace("currentColor", face)}</g></g>'
    )


def gem(kit, element, x, y, radius, sign=True):
    """A glossy ball that tells its element by colour and sign, its centre at (x, y)."""
    e = SHADES[element]
    r = radius
    mark = ""
    if sign and e.sign:  # small balls get a larger, brighter sign
        size, rim, face = (r * 1.24, 30, None) if r > 20 else (r * 1.44, 64, e.shine)
        mark = emblem(kit, e.sign, element, x - size / 2, y - size * 0.485, size, rim, shadow=False, face=face)
    return (
        f'<circle cx="{x}" cy="{y}" r="{r}" fill="{e.deep}"/>'
        f'<circle cx="{x}" cy="{y}" r="{r * .93}" fill="url(#gem-{element})"/>{mark}'
        f'<ellipse cx="{x - r * .27}" cy="{y - r * .55}" rx="{r * .44}" ry="{r * .2}" fill="#fff" opacity="{.55 if r > 20 else .4}" '
        f'transform="rotate(-24 {x - r * .27} {y - r * .55})"/>'
    )
