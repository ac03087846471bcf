"""Buttons and tags, with or without their word."""
from ornaments import jewel, letters, plate, rect, ribbon
from palette import INK, emblem


def button(kit, w, h, enamel, thick=66, ends="studs"):
    """A labelled button: its plate is lower than the piece, so that buttons can stand close."""
    thick = int(thick)
    y = (h - thick) / 2 - 0.5
    wings = "".join(jewel(x, y + thick / 2 - 9, 16, "gold") for x in (0, w - 16)) if ends == "studs" else ""
    pad = 8 if ends == "studs" else 1
    return plate(pad, y, w - 2 * pad, thick, enamel, 14) + wings


def icon_button(kit, w, h, shape, enamel="red", size=0.66, shift=0):
    """A button with a sign; one that stands aside leaves room for a word."""
    s = h * float(size)
    return plate(1, 1, w - 2, h - 2, enamel, min(12, h * 0.28)) + emblem(
        kit, shape, "gold", (w - s) / 2 + float(shift), (h - s) / 2 - 1, s, rim=36
    )


def switch(kit, w, h, state):
    """A sliding switch."""
    on = state == "on"
    x = w - h / 2 - 2 if on else h / 2 + 2
    return (
        rect(
            2,
            6,
            w - 4,
            h - 12,
            "url(#enamel-green)" if on else "url(#enamel-dark)",
            (h - 12) / 2,
            f'stroke="{INK}" stroke-width="4"',
        )
        + rect(3, 7, w - 6, h - 14, "none", (h - 14) / 2, 'stroke="url(#gold)" stroke-width="2"')
        + letters(
            state.upper(),
            w / 2 + (-h * 0.36 if on else h * 0.36),
            h / 2 + 9,
            25,
            "#fff",
            "#1a1016",
            0.14,
            font="League Spartan",
            weight="bold",
        )
        + f'<circle cx="{x}" cy="{h / 2}" r="{h / 2 - 3}" fill="{INK}"/><circle cx="{x}" cy="{h / 2}" r="{h / 2 - 5}" fill="url(#gem-gold)"/>'
    )


def press_glow(kit, w, h):
    return f'<ellipse cx="{w / 2}" cy="{h / 2}" rx="{w / 2}" ry="{h / 2}" fill="url(#glow)"/>'


def cross(kit, w, h):
    s = min(w, h) * 0.62
    return (
        f'<circle cx="{w / 2}" cy="{h / 2}" r="{s * .56}" fill="{INK}"/>'
        f'<circle cx="{w / 2}" cy="{h / 2}" r="{s * .51}" fill="url(#enamel-red)" stroke="url(#gold)" stroke-width="2.6"/>'
        + "".join(
            f'<rect x="{w / 2 - s * .3}" y="{h / 2 - s * .07}" width="{s * .6}" height="{s * .14}" rx="{s * .05}" fill="#fff" '
            f'stroke="#4a0812" stroke-width="1.5" transform="rotate({a} {w / 2} {h / 2})"/>'
            for a in (45, -45)
        )
    )


def tag(kit, w, h, text, enamel="red", size=0.68):
    size = float(size) * h
    return ribbon(0, 0, w, h, enamel, "tail", "tail", h * 0.26) + letters(
        text.replace("_", " "),
        w / 2,
        h / 2 + size * 0.35,
        size,
        "#fff",
        "#2a0610",
        0.14,
        font="League Spartan",
        weight="bold",
    )


def word(kit, w, h, text, shade="gold", size=0.8, font="League_Spartan"):
    size = float(size) * h
    fill = {"gold": "url(#letters-gold)", "silver": "url(#letters-silver)"}.get(shade, shade)
    return letters(
        text.replace("_", " "),
        w / 2,
        h / 2 + size * 0.35,
        size,
        fill,
        INK,
        0.2,
        font=font.replace("_", " "),
        weight="bold",
    )
