"""What pages and popups are built from: grounds, frames, bars, rows and fields."""
import math

from ornaments import edge, gold_box, gold_line, gold_post, group, jewel, path, rect, ribbon, slab, star_path
from palette import SHADES, INK, PARCHMENT, emblem, gem


def flat(kit, w, h, colour, opacity=1):
    return rect(0, 0, w, h, colour, 0, f'opacity="{opacity}"')


def blank(kit, w, h):
    return ""


def gauge(kit, w, h, *colours):
    """A bar's filling: it is stretched along its length, so it changes only from top to bottom."""
    marks = "".join(f'<stop offset="{i / (len(colours) - 1)}" stop-color="{c}"/>' for i, c in enumerate(colours))
    return f'<linearGradient id="g" x1="0" y1="0" x2="0" y2="1">{marks}</linearGradient>' + rect(
        0, 0, w, h, "url(#g)"
    )


def ground_tile(kit, w, h):
    """The screens' background: slate with a faint lattice. It wraps at all four edges."""
    step = 64
    lines = "".join(path(f"M{x} 0L{x + h} {h}M{x + h} 0L{x} {h}", "none") for x in range(-h, w + 1, step))
    knots = "".join(
        path(star_path(x, y, 6, 4, 0.4), "#e8b84c") for x in range(0, w + 1, step) for y in range(0, h + 1, step)
    )
    knots += "".join(
        path(star_path(x, y, 6, 4, 0.4), "#e8b84c")
        for x in range(step // 2, w, step)
        for y in range(step // 2, h, step)
    )
    return (
        rect(0, 0, w, h, "#2c2434")
        + group(lines, 'stroke="#000" stroke-width="5" opacity=".28"')
        + group(lines, 'stroke="#8a6a9a" stroke-width="1" opacity=".4"')
        + group(knots, 'opacity=".3"')
    )


def planks(kit, w, h):
    """The shop's wooden wall."""
    high = h / 6
    boards = "".join(
        group(rect(0, 0, w, high, "#000", 0, 'filter="url(#wood)"'), f'transform="translate(0 {i * high})"')
        + rect(0, i * high, w, high, ("#000", "#5a2c10")[i % 2], 0, 'opacity=".16"')
        + rect(0, i * high, w, 2, "#fff", 0, 'opacity=".16"')
        + rect(0, (i + 1) * high - 3, w, 3, "#120804", 0, 'opacity=".75"')
        + "".join(
            f'<circle cx="{x}" cy="{(i + .5) * high}" r="4" fill="#1a0c06"/><circle cx="{x}" cy="{(i + .5) * high - .6}" r="3" fill="url(#gem-bronze)"/>'
            for x in (16, w - 16)
        )
        for i in range(6)
    )
    grain = (
        '<filter id="wood" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency=".006 .16" '
        'numOctaves="4" seed="8" result="n"/><feDiffuseLighting in="n" surfaceScale="3" lighting-color="#7a4420" result="l">'
        '<feDistantLight azimuth="250" elevation="50"/></feDiffuseLighting><feComposite in="l" in2="SourceGraphic" operator="in"/></filter>'
    )
    return (
        grain
        + boards
        + rect(0, 0, w, h, "none", 0, f'stroke="{INK}" stroke-width="8"')
        + rect(3, 3, w - 6, h - 6, "none", 0, 'stroke="url(#gold)" stroke-width="2.5"')
    )


def letterbox(kit, w, h, side="top"):
    """Carved stone beside the game's picture, richer the more of it a screen shows. It is also seen mirrored, so all
    its ornaments are even."""
    if side == "left":
        return group(masonry(kit, h, w), 'transform="matrix(0 1 1 0 0 0)"')
    return masonry(kit, w, h)


def masonry(kit, w, h):
    """A wall over a frieze; the game's picture begins at its lower edge."""
    c, knots, wall = w / 2, h - 46, h - 76
    body = rect(0, 0, w, h, "#000", 0, 'filter="url(#rubble)"')
    if wall > 80:
        body += lattice(w, wall) + medallion(kit, c, wall - 70, 58)
    body += rect(0, wall, w, 76, "#000", 0, 'filter="url(#stone-dark)"') + rect(0, wall, w, 76, "url(#shade)")
    body += braid(w, knots, 13, 40)
    body += gold_line(0, wall, w) + gold_line(0, h - 20, w) + gold_line(0, h - 4, w)
    beads = "".join(
        f'<circle cx="{x}" cy="{h - 10}" r="4.4" fill="{INK}"/><circle cx="{x}" cy="{h - 10}" r="3.2" fill="url(#gem-gold)"/>'
        for x in range(10, w, 20)
    )
    return body + beads


def carved(drawing, width):
    """Lines that stand out of the stone: a dark bed, their body and their lit upper edge."""
    return (
        group(drawing, f'stroke="{INK}" stroke-width="{width + 4}" fill="none"')
        + group(drawing, f'stroke="#7a6e70" stroke-width="{width}" fill="none" filter="url(#relief)"')
    )


def braid(w, y, swing, period):
    """Two strands that cross over and under each other along the height y."""

    def strand(start, end, sign):
        spots = (
            f"{x:.1f} {y + sign * swing * math.cos(math.pi * x / period):.1f}" for x in range(int(start), int(end) + 1, 2)
        )
        return path("M" + "L".join(spots), "none")

    over = "".join(strand(x - 13, x + 13, -1) for x in range(period // 2, w, period * 2))
    return carved(strand(-20, w + 20, -1), 7) + carved(strand(-20, w + 20, 1), 7) + carved(over, 7)


def lattice(w, h):
    """A stone wall with raised ribs that cross in golden studs; it lies in the shade."""
    step = w / 6
    spots = [(i * step + row % 2 * step / 2, h - row * step / 2) for row in range(6) for i in range(-1, 7)]
    ribs = "".join(path(f"M{x} {y}l{step / 2} {-step / 2}M{x} {y}l{-step / 2} {-step / 2}", "none") for x, y in spots)
    leaves = "".join(path(star_path(x + step / 2, y, step * 0.24, 4, 0.45), "#6a5e60") for x, y in spots)
    studs = "".join(
        f'<circle cx="{x}" cy="{y}" r="6.5" fill="{INK}"/><circle cx="{x}" cy="{y}" r="5" fill="url(#gem-gold)"/>' for x, y in spots
    )
    return (
        group(leaves, f'stroke="{INK}" stroke-width="3" paint-order="stroke" filter="url(#relief)"')
        + carved(ribs, 5)
        + rect(0, 0, w, h, "#1c1222", 0, 'opacity=".45"')
        + group(rect(0, 0, w, h, "url(#fade-up)"), 'opacity=".6"')
        + studs
    )


def medallion(kit, x, y, r):
    """The six colours of the gems around a golden star."""
    rim = f'<circle cx="{x}" cy="{y}" r="{r}" fill="{INK}"/><circle cx="{x}" cy="{y}" r="{r - 3}" fill="url(#ground-dark)" stroke="url(#gold)" stroke-width="4"/>'
    balls = "".join(
        gem(kit, name, x + r * 0.64 * math.cos(a), y + r * 0.64 * math.sin(a), r * 0.2, sign=False)
        for name, a in zip(("fire", "light", "forest", "water", "dark", "heart"), (i * math.tau / 6 for i in range(6)))
    )
    return rim + balls + path(star_path(x, y, r * 0.4, 8, 0.5), "url(#gem-gold)", f'stroke="{INK}" stroke-width="2"')


def beam(y, h, w):
    """A moulding of stone between two gold lines, with studs at its ends."""
    studs = "".join(
        f'<circle cx="{x}" cy="{y + h / 2}" r="{h * .2}" fill="{INK}"/>'
        f'<circle cx="{x}" cy="{y + h / 2}" r="{h * .2 - 1}" fill="url(#gem-gold)"/>'
        for x in (14, w - 14)
    )
    return slab(0, y, w, h, 5) + gold_line(0, y, w) + gold_line(0, y + h - 4, w) + studs


def cap(kit, w, h, rise=0, shadow=0, crest=""):
    """The bar above or below a popup: a beam, maybe with a crest that rises over it or a shadow below."""
    rise, shadow = int(rise), int(shadow)
    under = f'<rect x="6" y="{h - shadow - 4}" width="{w - 12}" height="{shadow}" fill="#000" opacity=".4" filter="url(#haze)"/>'
    top = ""
    if crest:
        c = w / 2
        peak = f"M{c - 92} {rise + 3}Q{c - 46} {rise - 2} {c - 30} {rise * .3}Q{c} -4 {c + 30} {rise * .3}Q{c + 46} {rise - 2} {c + 92} {rise + 3}Z"
        top = (
            path(peak, "#000", 'filter="url(#stone-dark)"')
            + path(peak, "none", 'stroke="#1a0a10" stroke-width="4"')
            + path(peak, "none", 'stroke="url(#gold)" stroke-width="2"')
        )
        stone = jewel(c - 15, rise - 14, 30, "fire")
    return (under if shadow else "") + top + beam(rise, h - rise - shadow, w) + (stone if crest else "")


def column(kit, w, h):
    """One strip of a popup's parchment; it is repeated downward, so nothing changes with y."""
    p, q = PARCHMENT
    steps = [
        (0, INK, 2),
        (2, "#fff3c0", 1),
        (3, "#c08a30", 2),
        (5, INK, 1),
        (6, "#a8895a", 3),
        (9, "#c9ae7c", 4),
        (13, q, 6),
    ]
    body = rect(0, 0, w, h, p)
    for x, colour, wide in steps:
        body += rect(x, 0, wide, h, colour) + rect(w - x - wide, 0, wide, h, colour)
    return body


def nine(part, columns, rows, drawing, w, h):
    """Part 0 to 8 of a drawing whose corners have the given sizes."""
    part = int(part)
    x, y = sum(columns[: part % 3]), sum(rows[: part // 3])
    return f'<svg x="0" y="0" width="{w}" height="{h}" viewBox="{x} {y} {w} {h}">{drawing}</svg>'


def inner_panel(kit, w, h, part):
    """The nine parts of a popup's inner panel, cut from one drawing of 80 by 72."""
    return nine(
        part,
        (32, 16, 32),
        (32, 8, 32),
        (
            rect(10, 10, 60, 52, "#fbf2d8", 9)
            + rect(10, 10, 60, 52, "none", 9, 'stroke="#9a7238" stroke-width="2.4"')
            + rect(14.5, 14.5, 51, 43, "none", 6, 'stroke="#c8a868" stroke-width="1"')
            + "".join(
                f'<circle cx="{x}" cy="{y}" r="3.4" fill="url(#gem-gold)" stroke="#6a4a1c" stroke-width="1"/>'
                for x in (14, 66)
                for y in (14, 58)
            )
        ),
        w,
        h,
    )


def inset_panel(kit, w, h, part):
    """The nine parts of a small sunken panel, cut from one drawing of 32 by 32."""
    return nine(
        part,
        (8, 16, 8),
        (8, 16, 8),
        (
            rect(1, 1, 30, 30, "#dcc592", 5, 'stroke="#8a6630" stroke-width="2"')
            + rect(2.8, 2.8, 26.4, 26.4, "none", 4, 'stroke="#b89458" stroke-width="1.2"')
        ),
        w,
        h,
    )


def row(kit, w, h, tone):
    """A menu row: a coloured face, on whose middle the game writes, above a darker ledge."""
    face = h - 11
    return (
        slab(0, 0, w, h, 0)
        + rect(0, 0, w, h, f"url(#coat-{tone})")
        + rect(4, 4, w - 8, 1, "#fff", 0, 'opacity=".3"')
        + rect(0, face, w, h - face, "#000", 0, 'opacity=".55"')
        + edge(w, face)
        + edge(w, h)
    )


def banner(kit, w, h, shade, back, front):
    """A row of the social page with a picture of what it leads to."""
    rays = "".join(
        path(
            f"M{w * .8} {h / 2}L{w * .8 + 520 * math.cos(a)} {h / 2 + 520 * math.sin(a)}"
            f"L{w * .8 + 520 * math.cos(a + .13)} {h / 2 + 520 * math.sin(a + .13)}Z",
            SHADES[shade].light,
            'opacity=".14"',
        )
        for a in [i * math.tau / 24 for i in range(24)]
    )
    inside = (
        rect(0, 0, w, h, f"url(#ground-{shade})")
        + rays
        + group(emblem(kit, back, shade, w * 0.56, h * 0.02, h * 0.96, rim=20), 'opacity=".55"')
        + emblem(kit, front, shade, w * 0.76, h * 0.1, h * 0.82, rim=26)
        + rect(0, 0, w * 0.62, h, "url(#fade-left)", 0, 'opacity=".6"')
    )
    return f'<clipPath id="c"><rect width="{w}" height="{h}"/></clipPath><g clip-path="url(#c)">{inside}</g>' + edge(
        w, h
    )


def band(kit, w, h, enamel="red", left="point", right="point"):
    return ribbon(0, 0, w, h, enamel, left, right)


def title_band(kit, w, h):
    """The page title's ribbon: it comes out of the left edge of the screen."""
    return ribbon(-8, 0, w + 8, h, "red", "flat", "point")


def name_field(kit, w, h):
    return gold_box(0, 0, w, h, 7, 2, "#2a1c24") + rect(5, 4, w - 10, h * 0.3, "#000", 4, 'opacity=".35"')


def field_side(kit, w, h):
    return gold_post(0, 0, h)


def field_top(kit, w, h):
    """The upper edge of a text field with its two corners; the sides go on below it."""
    return edge(w, h * 2)


def arrow_end(kit, w, h, colour):
    return path(f"M0 0L{w * .3} 0L{w} {h / 2}L{w * .3} {h}L0 {h}Z", colour)


def portrait_frame(kit, w, h):
    return rect(2.5, 2.5, w - 5, h - 5, "none", 5, f'stroke="{INK}" stroke-width="5"') + rect(
        2.5, 2.5, w - 5, h - 5, "none", 5, 'stroke="url(#gold)" stroke-width="3"'
    )


def map_title(kit, w, h, part):
    """The map's title plate: a sheet between two red rods, cut in three."""
    x = {"left": 0, "middle": 64, "right": 96}[part]
    c = h / 2
    sheet = (
        rect(18, 5, 124, h - 12, PARCHMENT[0], 0, f'stroke="{INK}" stroke-width="4"')
        + rect(18, 5, 124, h - 12, "none", 0, 'stroke="url(#gold)" stroke-width="2"')
        + rect(18, 6, 124, 6, "#fff", 0, 'opacity=".5"')
        + rect(18, h - 15, 124, 7, "#a88450", 0, 'opacity=".45"')
        + rect(24, 10, 112, h - 22, "none", 0, 'stroke="#b08a4c" stroke-width="1"')
    )
    rods = "".join(
        rect(a, 1, 16, h - 4, "url(#enamel-red)", 7, f'stroke="{INK}" stroke-width="2.5"')
        + rect(a + 1.5, 2.5, 13, h - 7, "none", 6, 'stroke="url(#gold)" stroke-width="1.8"')
        + jewel(a + 1, c - 10, 14, "gold")
        for a in (6, 138)
    )
    return f'<svg x="0" y="0" width="{w}" height="{h}" viewBox="{x} 0 {w} {h}">{sheet}{rods}</svg>'
