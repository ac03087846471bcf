"""Titles in the game's own lettering: letters as shapes, so that they can be filled, rimmed and lit."""
from functools import lru_cache

from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.pens.transformPen import TransformPen
from fontTools.ttLib import TTFont

from kit import ROOT
from palette import bevel, blur, gradient

FACE = ROOT / "art/node_modules/@fontsource/cinzel-decorative/files/cinzel-decorative-latin-{}-normal.woff"


@lru_cache(maxsize=None)
def _font(weight):
    font = TTFont(str(FACE).format(weight))
    return font, font.getGlyphSet(), font.getBestCmap()


def letters(text, size, weight=900, spacing=0.02):
    """The letters as one path from (0, 0) on the base line, and their width."""
    font, glyphs, names = _font(weight)
    scale, x, paths = size / font["head"].unitsPerEm, 0.0, []
    for letter in text:
        glyph = glyphs[names[ord(letter)]]
        pen = SVGPathPen(glyphs, ntos=lambda number: f"{number:.1f}")
        glyph.draw(TransformPen(pen, (scale, 0, 0, -scale, x, 0)))
        paths.append(pen.getCommands())
        x += glyph.width * scale + spacing * size
    return "".join(paths), x - spacing * size


TITLE_DEFS = "".join(
    [
        gradient("title-fire", [(0, "#fffbe0"), (0.35, "#ffdc6c"), (0.62, "#ff8a2c"), (1, "#c8201c")]),
        gradient("title-water", [(0, "#f4ffff"), (0.35, "#8ce8ff"), (0.65, "#2c94ec"), (1, "#123c9c")]),
        gradient("title-gold", [(0, "#fff6c8"), (0.45, "#d89c3c"), (0.6, "#8a5418"), (1, "#ffe49a")]),
        gradient("title-wave", [(0, "#bff6ff"), (0.5, "#2c94ec"), (1, "#0c2c74")]),
        bevel("title-bevel", 2.2, 0.45),
        blur("title-soft", 9),
        blur("title-glow", 22),
    ]
)


def line(text, x, y, size, fill, spacing=0.02):
    """A line of the title, centred on x: dark rim, gold edge, lit face."""
    path, width = letters(text, size, spacing=spacing)
    rim = size * 0.15

    def layer(colour, thick):
        return f'<path d="{path}" fill="{colour}" stroke="{colour}" stroke-width="{thick}" stroke-linejoin="round"/>'

    return (
        f'<g transform="translate({x - width / 2:.1f},{y})">'
        f'<g transform="translate(0,6)" opacity=".6" filter="url(#title-soft)">{layer("#12081c", rim * 1.5)}</g>'
        f'{layer("#1c0c20", rim * 1.15)}{layer("url(#title-gold)", rim * 0.62)}{layer("#2c0f1c", rim * 0.24)}'
        f'<path d="{path}" fill="url(#{fill})" filter="url(#title-bevel)"/></g>'
    )


def title(x, y, width=560):
    """The game's title, centred on x with its upper edge at y, for a picture that has TITLE_DEFS."""
    scale = width / 560
    crest = (
        "M-270 18 C-262 62 -196 72 -128 52 C-60 32 -20 30 40 52 C104 74 190 78 236 40 C262 16 250 -14 222 -12 C200 -10 196 14 214 20 "
        "C196 44 140 38 84 22 C10 0 -60 0 -124 24 C-176 44 -220 40 -232 16 C-214 12 -214 -14 -238 -16 C-260 -16 -272 -2 -270 18Z"
    )
    foam = "M-222 44 C-180 58 -130 34 -84 24 C-20 10 40 24 90 42 C140 58 190 60 222 36"
    flame = "M0 -64 C10 -40 34 -34 28 -6 C40 -14 42 -26 38 -36 C58 -10 52 26 22 38 L-22 38 C-52 26 -58 -8 -32 -34 C-32 -22 -28 -16 -20 -10 C-26 -32 -8 -42 0 -64Z"
    return (
        f'<g transform="translate({x},{y}) scale({scale})">'
        f'<g transform="translate(0,62)"><path d="{flame}" fill="#ff8a2c" filter="url(#title-soft)" opacity=".9" transform="scale(1.3)"/>'
        f'<path d="{flame}" fill="url(#title-fire)" stroke="#2c0f1c" stroke-width="4" filter="url(#title-bevel)"/></g>'
        f'<g transform="translate(0,252)"><path d="{crest}" fill="#0c1c4c" stroke="#0c1c4c" stroke-width="14" stroke-linejoin="round" opacity=".85"/>'
        f'<path d="{crest}" fill="url(#title-wave)" stroke="url(#title-gold)" stroke-width="4" filter="url(#title-bevel)"/>'
        f'<path d="{foam}" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" opacity=".75"/></g>'
        f'{line("Ardent", 0, 172, 128, "title-fire")}{line("Tide", 0, 282, 128, "title-water", 0.05)}</g>'
    )
