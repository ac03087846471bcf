"""The parts that frames, buttons and icons are put together from, as SVG text."""
import math

from palette import GOLD, INK, SHADES, bevel, blur, gradient, stone

DEFS = "".join(
    [
        gradient("enamel-red", [(0, "#f2767a"), (0.47, "#bf2437"), (0.53, "#a01426"), (1, "#66091a")]),
        gradient("enamel-yellow", [(0, "#fff0a0"), (0.47, "#f0b428"), (0.53, "#d8920e"), (1, "#8a5006")]),
        gradient("enamel-blue", [(0, "#a8dcff"), (0.47, "#3580d8"), (0.53, "#1c62ba"), (1, "#0c3270")]),
        gradient("enamel-green", [(0, "#d0f8a0"), (0.47, "#52b04a"), (0.53, "#38923a"), (1, "#12501e")]),
        gradient("enamel-gray", [(0, "#d8d4d4"), (0.47, "#8c8688"), (0.53, "#746e72"), (1, "#3c383c")]),
        gradient("enamel-dark", [(0, "#6a5a66"), (0.47, "#3a2c38"), (0.53, "#2e222c"), (1, "#160e16")]),
        gradient("enamel-white", [(0, "#ffffff"), (0.5, "#f6ecd4"), (1, "#d8c49a")]),
        gradient("coat-a", [(0, "#a02c40", 0.78), (0.5, "#7a1828", 0.86), (1, "#38060f", 0.92)]),
        gradient("coat-b", [(0, "#40639a", 0.72), (0.5, "#27426e", 0.84), (1, "#0c1630", 0.92)]),
        gradient("coat-hp", [(0, "#c84078", 0.75), (0.5, "#962452", 0.85), (1, "#4a0a26", 0.92)]),
        gradient("coat-rcr", [(0, "#2c98a4", 0.75), (0.5, "#187078", 0.85), (1, "#06343c", 0.92)]),
        gradient("coat-atk", [(0, "#d0702c", 0.75), (0.5, "#9c4a14", 0.85), (1, "#4a1c04", 0.92)]),
        gradient("parchment", [(0, "#f8ecca"), (1, "#e6d2a2")]),
        gradient("shade", [(0, "#fff", 0.22), (0.3, "#fff", 0), (0.6, "#000", 0), (1, "#000", 0.42)]),
        gradient("fade-up", [(0, "#000", 1), (1, "#000", 0)]),
        gradient("fade-left", [(0, "#000", 1), (1, "#000", 0)], 'x1="0" y1="0" x2="1" y2="0"'),
        gradient("gloss", [(0, "#fff", 0.75), (1, "#fff", 0.05)]),
        gradient("letters-gold", [(0, "#fffdf0"), (0.45, "#ffe48a"), (0.55, "#f0b030"), (1, "#ffd860")]),
        gradient("letters-silver", [(0, "#ffffff"), (0.45, "#dfe6f0"), (0.55, "#9aa6ba"), (1, "#d8e0ec")]),
        gradient(
            "glow", [(0, "#fff", 1), (0.4, "#ffe9a0", 0.75), (1, "#ffb030", 0)], 'cx=".5" cy=".5" r=".5"', "radial"
        ),
        bevel("relief", 2.2),
        stone("rubble", "#6d605c", 0.05, 2.6, 11),
        blur("halo", 5),
        blur("haze", 1.2),
    ]
)


def rect(x, y, w, h, fill, r=0, more=""):
    return f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}" fill="{fill}" {more}/>'


def path(d, fill, more=""):
    return f'<path d="{d}" fill="{fill}" {more}/>'


def group(body, more):
    return f"<g {more}>{body}</g>"


def slab(x, y, w, h, r=0, tone="stone-dark"):
    """A block of carved stone, lit from above."""
    return rect(x, y, w, h, "#000", r, f'filter="url(#{tone})"') + rect(x, y, w, h, "url(#shade)", r)


def gold_line(x, y, length):
    """A thin gold edge with its groove, 4 high; it can be stretched along its length."""
    return rect(x, y, length, 4, INK) + rect(x, y + 1, length, 1, GOLD[0]) + rect(x, y + 2, length, 1, "#c8963c")


def gold_post(x, y, length):
    """The upright form of gold_line."""
    return rect(x, y, 4, length, INK) + rect(x + 1, y, 1, length, GOLD[0]) + rect(x + 2, y, 1, length, "#c8963c")


def edge(w, h):
    """gold_line all around a piece, with mitred corners."""
    return (
        rect(2, 2, w - 4, h - 4, "none", 0, f'stroke="{INK}" stroke-width="4"')
        + rect(1.5, 1.5, w - 3, h - 3, "none", 0, f'stroke="{GOLD[0]}"')
        + rect(2.5, 2.5, w - 5, h - 5, "none", 0, 'stroke="#c8963c"')
    )


def gold_box(x, y, w, h, r=6, thick=2.5, fill="none"):
    """A gold frame with dark rims, its outer edge on the given box."""
    half = thick / 2
    return rect(
        x + half + 1,
        y + half + 1,
        w - thick - 2,
        h - thick - 2,
        fill,
        r,
        f'stroke="{INK}" stroke-width="{thick + 2}"',
    ) + rect(
        x + half + 1,
        y + half + 1,
        w - thick - 2,
        h - thick - 2,
        "none",
        r,
        f'stroke="url(#gold)" stroke-width="{thick}"',
    )


def recess(x, y, w, h, r=6):
    """A field sunk into the stone, for texts."""
    return (
        rect(x, y, w, h, "#000", r, 'opacity=".55"')
        + rect(x + 0.5, y + 0.5, w - 1, h - 1, "none", r, 'stroke="#000" stroke-opacity=".6"')
        + rect(x + 1.5, y + h - 1, w - 3, 1, "#fff", 0, 'opacity=".22"')
    )


def ribbon_path(x, y, w, h, left="point", right="point", depth=None):
    """Outline of a band; an end is a "point", a "tail" cut into the band or "flat"."""
    d = depth or h * 0.38
    ends = {"point": (0, d), "tail": (0, -d), "flat": (0, 0)}
    rd, ld = ends[right][1], ends[left][1]
    xl, xr = x + max(ld, 0), x + w - max(rd, 0)
    return f"M{xl} {y}L{xr} {y}L{xr + rd} {y + h / 2}L{xr} {y + h}L{xl} {y + h}L{xl - ld} {y + h / 2}Z"


def ribbon(x, y, w, h, enamel="red", left="point", right="point", depth=None):
    """An enamelled band with a thin gold edge."""
    outer = ribbon_path(x + 1.5, y + 1.5, w - 3, h - 3, left, right, depth)
    body = path(outer, f"url(#enamel-{enamel})", f'stroke="{INK}" stroke-width="3" stroke-linejoin="round"')
    return body + path(
        ribbon_path(x + 3, y + 3, w - 6, h - 6, left, right, depth),
        "none",
        'stroke="url(#gold)" stroke-width="1.8" stroke-linejoin="round"',
    )


def plate(x, y, w, h, enamel="red", r=12):
    """A raised, glossy button."""
    return (
        rect(x + 2, y + 4, w - 4, h - 3, "#000", r, 'opacity=".45" filter="url(#haze)"')
        + gold_box(x, y, w, h - 3, r, 3, f"url(#enamel-{enamel})")
        + rect(x + 7, y + 6, w - 14, (h - 3) * 0.34, "url(#gloss)", r * 0.6, 'opacity=".55"')
    )


def letters(
    text,
    x,
    y,
    size,
    fill="url(#letters-gold)",
    rim=INK,
    thick=0.2,
    font="Quattrocento",
    weight="normal",
    anchor="middle",
    spacing=0,
):
    """A word with a dark rim, standing on y."""
    style = (
        f'x="{x}" y="{y}" font-family="{font}" font-weight="{weight}" font-size="{size}" '
        f'text-anchor="{anchor}" letter-spacing="{spacing}"'
    )
    return (
        f'<text {style} fill="{rim}" stroke="{rim}" stroke-width="{size * thick}" stroke-linejoin="round">{text}</text>'
        f'<text {style} fill="{fill}" stroke="{fill}" stroke-width="{size * .03}">{text}</text>'
    )


def jewel(x, y, size, shade="jade"):
    """A cut stone seen from the side, its box at (x, y)."""
    e = SHADES[shade]
    p = {
        "a": (0.02, 0.34),
        "b": (0.26, 0.08),
        "c": (0.74, 0.08),
        "d": (0.98, 0.34),
        "e": (0.5, 0.95),
        "f": (0.32, 0.34),
        "g": (0.68, 0.34),
        "h": (0.5, 0.08),
    }

    def facet(points, colour):
        where = "L".join(f"{x + p[k][0] * size:.2f} {y + p[k][1] * size:.2f}" for k in points)
        return path(f"M{where}Z", colour, f'stroke="{colour}" stroke-width=".6"')

    outline = "L".join(f"{x + p[k][0] * size:.2f} {y + p[k][1] * size:.2f}" for k in "abcde")
    return (
        path(f"M{outline}Z", e.deep, f'stroke="{e.deep}" stroke-width="{size * .09 + 1}" stroke-linejoin="round"')
        + facet("abf", e.light)
        + facet("bhf", e.shine)
        + facet("hfg", e.light)
        + facet("hcg", e.shine)
        + facet("cdg", e.base)
        + facet("afe", e.base)
        + facet("fge", e.light)
        + facet("gde", e.deep)
        + path(f"M{outline}Z", "none", f'stroke="{e.shine}" stroke-width="{max(size * .02, .5)}" opacity=".7"')
    )


def coin(x, y, radius):
    """A gold coin, its centre at (x, y)."""
    e = SHADES["gold"]
    return (
        f'<circle cx="{x}" cy="{y}" r="{radius}" fill="{e.deep}"/>'
        f'<circle cx="{x}" cy="{y}" r="{radius * .9}" fill="url(#gem-gold)"/>'
        f'<circle cx="{x}" cy="{y}" r="{radius * .66}" fill="none" stroke="{e.deep}" stroke-opacity=".55" stroke-width="{radius * .1}"/>'
        + path(star_path(x, y, radius * 0.5), e.deep, 'opacity=".75"')
    )


def bolt_path(x, y, size):
    """Outline of a lightning bolt around (x, y)."""
    spots = ((0.25, -1), (-0.62, 0.12), (-0.06, 0.12), (-0.28, 1), (0.62, -0.22), (0.06, -0.22))
    return "M" + "L".join(f"{x + a * size:.2f} {y + b * size:.2f}" for a, b in spots) + "Z"


def star_path(x, y, radius, points=5, inner=0.45, turn=0):
    """Outline of a star around (x, y)."""
    spots = []
    for i in range(points * 2):
        angle = math.radians(turn - 90 + i * 180 / points)
        r = radius * (inner if i % 2 else 1)
        spots.append(f"{x + r * math.cos(angle):.2f} {y + r * math.sin(angle):.2f}")
    return "M" + "L".join(spots) + "Z"


def star(x, y, radius, shade="gold"):
    e = SHADES[shade]
    return path(
        star_path(x, y, radius), e.base, f'stroke="{e.deep}" stroke-width="{radius * .34}" stroke-linejoin="round"'
    ) + path(star_path(x, y, radius), f"url(#gem-{shade})", f'stroke="{e.light}" stroke-width="{radius * .08}"')


def bottle(x, y, w, h, shade, sign=None, full=True):
    """A stoppered flask in the box (x, y, w, h); an empty one is clear."""
    e = SHADES[shade]
    cx, neck, belly = x + w / 2, w * 0.17, w * 0.44
    top, shoulder, foot = y + h * 0.16, y + h * 0.36, y + h * 0.95
    glass = (
        f"M{cx - neck} {top}L{cx - neck} {shoulder - h * .06}"
        f"C{cx - belly} {shoulder + h * .04} {cx - belly * 1.08} {foot - h * .3} {cx - belly} {foot - h * .12}"
        f"Q{cx - belly * .9} {foot} {cx - belly * .55} {foot}L{cx + belly * .55} {foot}"
        f"Q{cx + belly * .9} {foot} {cx + belly} {foot - h * .12}"
        f"C{cx + belly * 1.08} {foot - h * .3} {cx + belly} {shoulder + h * .04} {cx + neck} {shoulder - h * .06}L{cx + neck} {top}Z"
    )
    rim = max(w * 0.09, 2)
    level = y + h * 0.47
    liquid = (
        f'<clipPath id="in{x:.0f}_{y:.0f}"><path d="{glass}"/></clipPath><g clip-path="url(#in{x:.0f}_{y:.0f})">'
        + rect(x, y, w, h, "#e8f4ff", 0, 'opacity=".9"')
        + (
            rect(x, level, w, h, f"url(#gem-{shade})")
            + f'<ellipse cx="{cx}" cy="{level}" rx="{belly}" ry="{h * .035}" fill="{e.shine}"/>'
            if full
            else rect(x, level, w, h, "#7c8798", 0, 'opacity=".5"')
        )
        + "</g>"
    )
    cork = rect(
        cx - neck * 1.25,
        y + h * 0.04,
        neck * 2.5,
        h * 0.14,
        "#b07a40",
        w * 0.04,
        f'stroke="{e.deep}" stroke-width="{rim * .7}"',
    ) + rect(
        cx - neck * 1.6,
        top - h * 0.005,
        neck * 3.2,
        h * 0.055,
        "url(#gold)",
        w * 0.03,
        f'stroke="{e.deep}" stroke-width="{rim * .5}"',
    )
    shine = (
        f'<path d="M{cx - belly * .72} {shoulder + h * .16}Q{cx - belly * .86} {foot - h * .3} {cx - belly * .66} {foot - h * .14}" '
        f'fill="none" stroke="#fff" stroke-width="{w * .07}" stroke-linecap="round" opacity=".8"/>'
    )
    return (
        path(glass, e.deep, f'stroke="{e.deep}" stroke-width="{rim * 2}" stroke-linejoin="round"')
        + liquid
        + cork
        + shine
        + (sign or "")
    )


def card_back(x, y, w, h, shade, mark=""):
    """The back of a card: enamel in a gold frame with a medallion."""
    r = min(w, h) * 0.09
    cx, cy, s = x + w / 2, y + h / 2, min(w, h)
    return (
        rect(x + 1, y + 1, w - 2, h - 2, SHADES[shade].deep, r)
        + rect(x + 2, y + 2, w - 4, h - 4, f"url(#ground-{shade})", r)
        + path(star_path(cx, cy, s * 0.46, 8, 0.62), SHADES[shade].light, 'opacity=".35"')
        + f'<circle cx="{cx}" cy="{cy}" r="{s * .27}" fill="{SHADES[shade].deep}" stroke="url(#gold)" stroke-width="{s * .035}"/>'
        + mark
        + gold_box(x, y, w, h, r, max(s * 0.035, 1.6))
    )
