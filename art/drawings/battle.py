"""The battle: the board and its gems, bars, aims and status signs."""
import math

from ornaments import gold_box, gold_line, group, jewel, path, recess, rect, slab, star_path
from palette import SHADES, GOLD, INK, emblem, gem
from drawings.icons import arrow

ELEMENT_ORDER = ("fire", "water", "forest", "light", "dark", "heart")


def card_row(kit, w, h):
    """The stone behind the six cards and the bars below them."""
    return (
        slab(0, 0, w, h, 0, "stone")
        + rect(0, 0, w, h, "#201418", 0, 'opacity=".35"')
        + recess(4, 3, w - 8, 104, 8)
        + gold_line(0, 0, w)
        + gold_line(0, h - 12, w)
        + rect(0, h - 8, w, 8, INK, 0, 'opacity=".6"')
    )


def bars_frame(kit, w, h):
    """The frame over the bars of hit points and recovery, with sockets for six status icons."""
    opening = "M40 25H406V37H40ZM50 46H290V56H50Z"
    sockets = "".join(
        rect(412.5 + 37 * i, 16, 35, 38, "#000", 6, 'opacity=".55" stroke="#c08a30" stroke-width="1.2"')
        for i in range(6)
    )
    plate_of = f"M0 20H{w}V{h}H0Z" + opening
    borders = "".join(
        rect(x, y, a, b, "none", 4, f'stroke="{INK}" stroke-width="4"')
        + rect(x, y, a, b, "none", 4, 'stroke="url(#gold)" stroke-width="2"')
        for x, y, a, b in ((39, 24, 368, 14), (49, 45, 242, 12))
    )
    return (
        f'<path fill-rule="evenodd" d="{plate_of}" filter="url(#stone-dark)"/><path fill-rule="evenodd" d="{plate_of}" fill="url(#shade)"/>'
        + gold_line(0, 19, w)
        + rect(0, h - 4, w, 4, INK)
        + borders
        + sockets
        + emblem(kit, "hearts", "heart", 5, 20, 30, rim=40)
        + emblem(kit, "health-normal", "water", 28, 41, 19, rim=40)
    )


def tile(kit, w, h, tone):
    """One square of the board."""
    dark = tone == "hard"
    return (
        rect(0, 0, w, h, "#000", 0, f'filter="url(#{"stone-dark" if dark else "stone"})"')
        + rect(0, 0, w, h, "#1c1216", 0, f'opacity="{.5 if dark else .2}"')
        + path(f"M0 0H{w}L{w - 3} 3H3V{h - 3}L0 {h}Z", "#fff", 'opacity=".13"')
        + path(f"M{w} {h}H0L3 {h - 3}H{w - 3}V3L{w} 0Z", "#000", 'opacity=".35"')
    )


def board_gem(kit, w, h, element):
    return f'<ellipse cx="{w / 2}" cy="{h - 10}" rx="36" ry="8" fill="#000" opacity=".4"/>' + gem(
        kit, element, w / 2, h / 2, 45
    )


def wild_gem(kit, w, h, kind, frame):
    """A prism that takes a row, a column or a cross; three sparks run around it."""
    cx, cy, frame = w / 2, h / 2, int(frame)
    wedges = ""
    for i, name in enumerate(ELEMENT_ORDER):
        a, b = math.radians(i * 60 - 120), math.radians(i * 60 - 60)
        wedges += path(
            f"M{cx} {cy}L{cx + 60 * math.cos(a):.1f} {cy + 60 * math.sin(a):.1f}"
            f"L{cx + 60 * math.cos(b):.1f} {cy + 60 * math.sin(b):.1f}Z",
            SHADES[name].base,
        )
    corners = [math.radians(22.5 + 45 * i) for i in range(8)]
    rim = "M" + "L".join(f"{cx + 45 * math.cos(a):.1f} {cy + 45 * math.sin(a):.1f}" for a in corners) + "Z"
    table = "M" + "L".join(f"{cx + 31 * math.cos(a):.1f} {cy + 31 * math.sin(a):.1f}" for a in corners) + "Z"

    def dart(turn):
        return group(
            path(
                f"M{cx} {cy - 33}L{cx + 14} {cy - 15}L{cx + 5} {cy - 15}L{cx + 5} {cy}L{cx - 5} {cy}L{cx - 5} {cy - 15}L{cx - 14} {cy - 15}Z",
                "#fff",
            ),
            f'transform="rotate({turn} {cx} {cy})"',
        )

    darts = "".join(dart(turn) for turn in {"row": (90, 270), "column": (0, 180), "cross": (0, 90, 180, 270)}[kind])
    sparks = ""
    for i in range(3):
        a = math.radians(-90 + 120 * i + 40 * (frame - 1))
        x, y = cx + 40 * math.cos(a), cy + 40 * math.sin(a)
        sparks += f'<circle cx="{x:.1f}" cy="{y:.1f}" r="10" fill="url(#glow)"/>' + path(
            star_path(x, y, 10, 4, 0.24), "#fff"
        )
    return (
        f'<clipPath id="cut"><path d="{rim}"/></clipPath><ellipse cx="{cx}" cy="{h - 10}" rx="36" ry="8" fill="#000" opacity=".4"/>'
        + path(rim, INK, f'stroke="{INK}" stroke-width="5" stroke-linejoin="round"')
        + group(group(wedges, 'filter="url(#halo)"'), 'clip-path="url(#cut)"')
        + path(rim, "none", 'stroke="url(#gold)" stroke-width="3.4" stroke-linejoin="round"')
        + path(table, "#fff", 'opacity=".2"')
        + path(table, "none", 'stroke="#fff" stroke-width="1.2" opacity=".7"')
        + group(darts, f'stroke="{INK}" stroke-width="7" stroke-linejoin="round"')
        + group(darts, 'filter="url(#relief)"')
        + sparks
    )


def aim(kit, w, h):
    c, r = w / 2, w * 0.36
    return (
        f'<g fill="none"><circle cx="{c}" cy="{c}" r="{r}" stroke="{INK}" stroke-width="9"/><circle cx="{c}" cy="{c}" r="{r}" stroke="#ff3a3a" stroke-width="5"/>'
        f'<circle cx="{c}" cy="{c}" r="{r * .8}" stroke="#ffe08a" stroke-width="1.6"/></g>'
        + "".join(
            group(
                path(
                    f"M{c - 7} 2L{c + 7} 2L{c} {h * .3}Z",
                    "url(#enamel-red)",
                    f'stroke="{INK}" stroke-width="2.5" stroke-linejoin="round"',
                ),
                f'transform="rotate({a} {c} {c})"',
            )
            for a in (0, 90, 180, 270)
        )
        + f'<circle cx="{c}" cy="{c}" r="3.5" fill="#ffe08a" stroke="{INK}" stroke-width="1.5"/>'
    )


def shadow(kit, w, h):
    return (
        '<defs><radialGradient id="s"><stop offset="0" stop-color="#000" stop-opacity=".9"/><stop offset=".6" stop-color="#000" stop-opacity=".55"/>'
        '<stop offset="1" stop-color="#000" stop-opacity="0"/></radialGradient></defs>'
        f'<ellipse cx="{w / 2}" cy="{h / 2}" rx="{w / 2}" ry="{h / 2}" fill="url(#s)"/>'
    )


def drag_frame(kit, w, h):
    """The frame over the drag's countdown, open over the bar."""
    return (
        f'<path fill-rule="evenodd" fill="{INK}" d="M0 0H{w}V{h}H0ZM3 3H{w - 3}V11H3Z"/>'
        f'<path fill-rule="evenodd" fill="url(#gold)" d="M1 1H{w - 1}V{h - 1}H1ZM2.5 2.5H{w - 2.5}V11.5H2.5Z"/>'
        + rect(2.5, 12.6, w - 5, 1.4, INK)
    )


def time_trough(kit, w, h):
    return slab(0, 0, w, h, 8) + gold_box(0, 1, w, h - 2, 8, 2.5) + recess(7, 9, w - 12, h - 18, 5)


def time_sign(kit, w, h):
    """An hourglass before the free-move bar."""
    s = min(w, h) - 4
    return (
        f'<circle cx="{w / 2}" cy="{h / 2}" r="{s / 2}" fill="{INK}"/><circle cx="{w / 2}" cy="{h / 2}" r="{s / 2 - 2.5}" fill="url(#ground-dark)" '
        'stroke="url(#gold)" stroke-width="3"/>'
        + emblem(kit, "hourglass", "gold", w / 2 - s * 0.33, h / 2 - s * 0.33, s * 0.66, rim=34)
    )


def time_end(kit, w, h):
    return (
        rect(1, 0, w, h, INK, 3)
        + rect(2.5, 1.5, w - 3, h - 3, "url(#gold)", 3)
        + rect(6, 5, w - 9, h - 10, "url(#enamel-red)", 2)
    )


def blood_end(kit, w, h):
    """The right end of a monster's bar; the bar ends 3 points into it."""
    return (
        f'<path fill-rule="evenodd" fill="{INK}" d="M0 0H{w - 3}Q{w} 0 {w} {h / 2}Q{w} {h} {w - 3} {h}H0ZM0 1.5H3V{h - 1.5}H0Z"/>'
        + path(
            f"M0 .4H{w - 3.4}Q{w - 1} .6 {w - 1} {h / 2}Q{w - 1} {h - .6} {w - 3.4} {h - .4}H0V{h - 1.4}H3.4V1.4H0Z",
            "url(#gold)",
        )
    )


def blood_middle(kit, w, h):
    return rect(0, 0, w, 1.4, GOLD[0]) + rect(0, h - 1.4, w, 1.4, "#c08a30")


def ready_shine(kit, w, h):
    """A band of light that sweeps over a card; only a part of it is ever seen."""
    return (
        rect(0, 0, w, h, "url(#glow)", 8, 'opacity=".55"')
        + rect(3, 3, w - 6, h - 6, "none", 7, 'stroke="#fff" stroke-width="6" filter="url(#halo)"')
        + rect(2, 2, w - 4, h - 4, "none", 7, 'stroke="#fffbe0" stroke-width="3"')
    )


def change(kit, w, h, shape, shade, way=""):
    """A battle status: what changes, and whether it rises or falls."""
    r = rect(1.5, 1.5, w - 3, h - 3, INK, 8) + rect(
        2.5, 2.5, w - 5, h - 5, f"url(#ground-{shade})", 7, 'stroke="url(#gold)" stroke-width="1.4"'
    )
    s = 28 if way else 31
    body = r + emblem(
        kit,
        shape,
        shade,
        (w - s) / 2 - (3 if way else 0),
        (h - s) / 2 - (2 if way else 0),
        s,
        rim=50,
        shadow=False,
        face=SHADES[shade].shine,
    )

    def small(colour, turn, x):
        return group(arrow(kit, 14, 18, colour, turn), f'transform="translate({x} {h - 22})"')

    if way == "up":
        body += small("forest", 0, w - 18)
    elif way == "down":
        body += small("fire", 180, w - 18)
    elif way == "both":
        body += group(arrow(kit, 12, 15, "forest"), f'transform="translate({w - 16} 5)"') + group(
            arrow(kit, 12, 15, "fire", 180), f'transform="translate({w - 16} {h - 20})"'
        )
    return body


def forbidden(kit, w, h):
    """Lies over a gem or a card that can't act, which stays visible through it."""
    cx, cy, r = w / 2, h / 2, w * 0.4
    bar = f'<path d="M{cx - r * .68} {cy - r * .68}L{cx + r * .68} {cy + r * .68}"'
    ring = f'<circle cx="{cx}" cy="{cy}" r="{r}"'
    return (
        f'{ring} fill="#000" fill-opacity=".25" stroke="{INK}" stroke-width="8"/>{bar} stroke="{INK}" stroke-width="8"/>'
        f'{ring} fill="none" stroke="#e0182e" stroke-width="5"/>{bar} stroke="#e0182e" stroke-width="5"/>'
        f'<circle cx="{cx}" cy="{cy}" r="{r + 1.4}" fill="none" stroke="#ff9a94" stroke-width="1" opacity=".8"/>'
    )


def great_sword(kit, w, h):
    """A blade pointing up, its middle on the piece's middle."""
    c, guard = w / 2, h * 0.72
    blade = f"M{c} 4L{c + 15} 44L{c + 13} {guard}L{c - 13} {guard}L{c - 15} 44Z"
    cross_bar = (
        f"M4 {guard - 6}Q{c} {guard + 12} {w - 4} {guard - 6}L{w - 8} {guard + 16}Q{c} {guard + 26} 8 {guard + 16}Z"
    )
    return (
        path(blade, INK, f'stroke="{INK}" stroke-width="6" stroke-linejoin="round"')
        + path(f"M{c} 4L{c + 15} 44L{c + 13} {guard}L{c} {guard}Z", "#7f90aa")
        + path(f"M{c} 4L{c - 15} 44L{c - 13} {guard}L{c} {guard}Z", "#e9f0fa")
        + path(f"M{c - 3} 60L{c + 3} 60L{c + 4} {guard}L{c - 4} {guard}Z", "#b9c6da")
        + path(f"M{c - 11} 46L{c - 8} 44L{c - 8} {guard - 10}L{c - 10} {guard - 10}Z", "#fff", 'opacity=".8"')
        + rect(c - 8, guard + 14, 16, h * 0.17, "#6a2230", 4, f'stroke="{INK}" stroke-width="4"')
        + "".join(rect(c - 8, guard + 22 + i * 13, 16, 4, "url(#gold)") for i in range(5))
        + path(cross_bar, "url(#gold)", f'stroke="{INK}" stroke-width="4" stroke-linejoin="round"')
        + f'<circle cx="{c}" cy="{h - 18}" r="14" fill="{INK}"/><circle cx="{c}" cy="{h - 18}" r="12" fill="url(#gem-gold)"/>'
        + jewel(c - 11, guard - 2, 22, "fire")
    )


def great_dagger(kit, w, h):
    """A slender venomous dagger pointing down. Behind the combo's number it looks like a stroke."""
    c, guard, tip = w / 2, h * 0.27, h - 5
    e = SHADES["forest"]
    blade = [f"M{c + x} {guard}Q{c + x * 1.3} {h * .6} {c} {tip}L{c} {guard}Z" for x in (-16, 16)]
    horn = f"M{c} {guard + 12}Q{c - 26} {guard + 8} {c - 36} {guard - 18}Q{c - 24} {guard - 10} {c} {guard - 12}"
    horns = horn + f"Q{c + 24} {guard - 10} {c + 36} {guard - 18}Q{c + 26} {guard + 8} {c} {guard + 12}Z"
    return (
        "".join(path(half, INK, f'stroke="{INK}" stroke-width="9" stroke-linejoin="round"') for half in blade)
        + "".join(path(half, e.light, f'stroke="{e.light}" stroke-width="3" stroke-linejoin="round"') for half in blade)
        + path(blade[0], "#eafff0")
        + path(blade[1], "#5fae86")
        + path(f"M{c - 2.5} {guard}L{c + 2.5} {guard}L{c} {h * .8}Z", e.deep, 'opacity=".8"')
        + rect(c - 8, h * 0.08, 16, h * 0.18, "#4a2a6a", 5, f'stroke="{INK}" stroke-width="5"')
        + "".join(rect(c - 8, h * 0.11 + i * 12, 16, 4, "url(#gold)") for i in range(3))
        + path(horns, "url(#gold)", f'stroke="{INK}" stroke-width="4.5" stroke-linejoin="round"')
        + f'<circle cx="{c}" cy="{h * .06}" r="13" fill="{INK}"/><circle cx="{c}" cy="{h * .06}" r="10.5" fill="url(#gem-forest)"/>'
        + jewel(c - 9, guard - 8, 18, "forest")
    )
