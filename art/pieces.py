"""Draws the pieces of the main atlas. Each function gets the piece's size and the words that follow its name
in atlas.tsv, and returns SVG text."""
import math

from ornaments import (bolt_path, bottle, card_back, coin, edge, gold_box, gold_line, gold_post, group, jewel, letters, path, plate,
                       recess, rect, ribbon, slab, star, star_path)
from palette import ELEMENTS, INK, PARCHMENT, SHADES, emblem, gem

ELEMENT_ORDER = ("fire", "water", "forest", "light", "dark", "heart")


def flat(kit, w, h, colour, opacity=1):
    return rect(0, 0, w, h, colour, 0, f'opacity="{opacity}"')


def blank(kit, w, h):
    return ""


# Icons

def icon(kit, w, h, shape, shade="gold", scale=.9, turn=0):
    """A fantasy shape in one material, centred."""
    size = min(w, h) * float(scale)
    body = emblem(kit, shape, shade, (w - size) / 2, (h - size) / 2, size, rim=30)
    return group(body, f'transform="rotate({turn} {w / 2} {h / 2})"')


def pair(kit, w, h, back, back_shade, front, front_shade):
    """A large shape with a smaller one before its lower right corner."""
    s = min(w, h)
    return (emblem(kit, back, back_shade, w * .03, h * .03, s * .8, rim=30)
            + emblem(kit, front, front_shade, w * .46, h * .46, s * .52, rim=44))


def healing_hand(kit, w, h):
    """An open hand that holds a shining heart."""
    s = min(w, h)
    return (f'<circle cx="{w / 2}" cy="{h * .3}" r="{h * .29}" fill="url(#glow)" opacity=".8"/>'
            + emblem(kit, "hand", "light", w / 2 - s * .4, h - s * .86, s * .84, rim=22)
            + emblem(kit, "heart-plus", "heart", w / 2 - s * .25, h * .02, s * .5, rim=30))


def planet(kit, w, h):
    s = min(w, h)
    return (f'<circle cx="{w / 2}" cy="{h / 2}" r="{s * .46}" fill="url(#gem-water)"/>'
            + emblem(kit, "world", "forest", w / 2 - s * .49, h / 2 - s * .49, s * .98, rim=16))


def badge(kit, w, h, shape, shade="gold", ground="dark"):
    """A small round sign that reads at any size."""
    r = min(w, h) / 2 - 1
    size = r * 1.42
    return (f'<circle cx="{w / 2}" cy="{h / 2}" r="{r}" fill="{INK}"/>'
            f'<circle cx="{w / 2}" cy="{h / 2}" r="{r - 1}" fill="url(#ground-{ground})" stroke="url(#gold)" stroke-width="1.6"/>'
            + emblem(kit, shape, shade, w / 2 - size / 2, h / 2 - size / 2, size, rim=56, shadow=False, face=SHADES[shade].shine))


def numbered(kit, w, h, text, ground="fire"):
    """A round badge with a figure."""
    r = min(w, h) / 2 - 1
    return (f'<circle cx="{w / 2}" cy="{h / 2}" r="{r}" fill="{INK}"/>'
            f'<circle cx="{w / 2}" cy="{h / 2}" r="{r - 1}" fill="url(#ground-{ground})" stroke="url(#gold)" stroke-width="1.6"/>'
            + letters(text, w / 2, h / 2 + r * .5, r * 1.45, thick=.16, font="League Spartan", weight="bold"))


def element_ball(kit, w, h, element):
    return gem(kit, element, w / 2, h / 2, min(w, h) / 2 - .5)


def element_flag(kit, w, h, element):
    """A pennant in the corner of a card."""
    shape = f"M3 0L{w} 0L{w} {h - 1}L{w * .56} {h * .8}L3 {h - 1}Z"
    return (path(shape, SHADES[element].deep)
            + path(f"M4.5 0L{w - 1.5} 0L{w - 1.5} {h - 3.5}L{w * .56} {h * .73}L4.5 {h - 3.5}Z", f"url(#bar-{element})",
                   'stroke="url(#gold)" stroke-width="1.4"')
            + emblem(kit, ELEMENTS[element].sign, element, w * .17, -h * .01, w * .76, rim=64, shadow=False, face=SHADES[element].shine))


def flask(kit, w, h, shade, sign, full="full"):
    s = min(w * .9, h * .72)
    deep = SHADES[shade].deep
    if sign == "bolt":
        mark = path(bolt_path(w / 2, h * .71, s * .27), "#fff", f'stroke="{deep}" stroke-width="{s * .075}" paint-order="stroke" stroke-linejoin="round"')
    else:
        mark = emblem(kit, sign, shade, w / 2 - s * .24, h * .52, s * .48, rim=60, shadow=False, face="#fff")
    return bottle((w - s) / 2, 1, s, h - 2, shade, mark, full == "full")


def jewels(kit, w, h, count, chest=""):
    """A heap of cut stones, larger and larger, at last in a chest."""
    count = int(count)
    places = {1: [(.5, .5, .8)], 2: [(.34, .4, .5), (.66, .62, .5)],
              3: [(.5, .3, .48), (.28, .66, .48), (.72, .66, .48)],
              5: [(.5, .2, .38), (.27, .44, .4), (.73, .44, .4), (.34, .76, .42), (.68, .76, .42)],
              7: [(.5, .17, .34), (.28, .34, .34), (.72, .34, .34), (.17, .64, .36), (.83, .64, .36), (.5, .52, .42),
                  (.34, .8, .4), (.66, .8, .4)]}[count]
    s = min(w, h)
    ox, oy = (w - s) / 2, (h - s) / 2
    if not chest:
        return "".join(jewel(ox + (x - z / 2) * s, oy + (y - z / 2) * s, z * s) for x, y, z in places)
    heap = "".join(jewel(ox + (.2 + x * .6 - z * .3) * s, oy + (.02 + y * .5 - z * .25) * s, z * .62 * s)
                   for x, y, z in places)
    return heap + emblem(kit, "open-chest", "gold", ox + s * .04, oy + s * .14, s * .92, rim=22)


def shop_stage(kit, w, h, inside):
    """A niche of stone for the goods of the shop."""
    arch = f"M8 {h - 8}L8 {h * .34}Q8 8 {w / 2} 8Q{w - 8} 8 {w - 8} {h * .34}L{w - 8} {h - 8}Z"
    return (slab(2, 2, w - 4, h - 4, 12) + path(arch, "url(#ground-dark)", 'stroke="#000" stroke-width="3"')
            + f'<circle cx="{w / 2}" cy="{h * .5}" r="{w * .42}" fill="url(#glow)" opacity=".38"/>'
            + path(arch, "none", 'stroke="url(#gold)" stroke-width="2"') + inside + gold_box(1, 1, w - 2, h - 2, 12, 2.5))


def shop_jewels(kit, w, h, count, chest=""):
    size = w * .66
    inside = group(jewels(kit, size, size, count, chest), f'transform="translate({(w - size) / 2} {h * .2})"')
    return shop_stage(kit, w, h, inside)


def shop_flask(kit, w, h, shade, sign):
    inside = group(flask(kit, w * .5, h * .62, shade, sign), f'transform="translate({w * .25} {h * .18})"')
    return shop_stage(kit, w, h, inside)


def shop_icon(kit, w, h, shape, shade):
    return shop_stage(kit, w, h, emblem(kit, shape, shade, w * .18, h * .2, w * .64, rim=24))


def card_sign(kit, w, h, shade, mark="crown", scale=1):
    """A single card standing upright."""
    scale = float(scale)
    ch = h * .9 * scale
    cw = ch * .74
    x, y = (w - cw) / 2, (h - ch) / 2
    sign = emblem(kit, mark, shade, w / 2 - cw * .24, h / 2 - cw * .24, cw * .48, rim=40, shadow=False)
    return group(card_back(x, y, cw, ch, shade, sign), f'transform="rotate(-7 {w / 2} {h / 2})"')


def back_of_card(kit, w, h, shade, shape):
    s = min(w, h) * .4
    return card_back(0, 0, w, h, shade, emblem(kit, shape, shade, (w - s) / 2, (h - s) / 2, s, rim=36, shadow=False))


def stars(kit, w, h, shade):
    return star(w / 2, h / 2 + .6, min(w, h) * .42, shade)


# Frames and bars

def ground_tile(kit, w, h):
    """The screens' background: slate with a faint lattice. It wraps at all four edges."""
    step = 64
    lines = "".join(path(f"M{x} 0L{x + h} {h}M{x + h} 0L{x} {h}", "none") for x in range(-h, w + 1, step))
    knots = "".join(path(star_path(x, y, 6, 4, .4), "#e8b84c") for x in range(0, w + 1, step) for y in range(0, h + 1, step))
    knots += "".join(path(star_path(x, y, 6, 4, .4), "#e8b84c") for x in range(step // 2, w, step) for y in range(step // 2, h, step))
    return (rect(0, 0, w, h, "#2c2434") + group(lines, 'stroke="#000" stroke-width="5" opacity=".28"')
            + group(lines, 'stroke="#8a6a9a" stroke-width="1" opacity=".4"') + group(knots, 'opacity=".3"'))


def planks(kit, w, h):
    """The shop's wooden wall."""
    high = h / 6
    boards = "".join(
        group(rect(0, 0, w, high, "#000", 0, 'filter="url(#wood)"'), f'transform="translate(0 {i * high})"')
        + rect(0, i * high, w, high, ("#000", "#5a2c10")[i % 2], 0, 'opacity=".16"')
        + rect(0, i * high, w, 2, "#fff", 0, 'opacity=".16"') + rect(0, (i + 1) * high - 3, w, 3, "#120804", 0, 'opacity=".75"')
        + "".join(f'<circle cx="{x}" cy="{(i + .5) * high}" r="4" fill="#1a0c06"/><circle cx="{x}" cy="{(i + .5) * high - .6}" r="3" fill="url(#gem-bronze)"/>'
                  for x in (16, w - 16)) for i in range(6))
    grain = ('<filter id="wood" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency=".006 .16" '
             'numOctaves="4" seed="8" result="n"/><feDiffuseLighting in="n" surfaceScale="3" lighting-color="#7a4420" result="l">'
             '<feDistantLight azimuth="250" elevation="50"/></feDiffuseLighting><feComposite in="l" in2="SourceGraphic" operator="in"/></filter>')
    return grain + boards + rect(0, 0, w, h, "none", 0, f'stroke="{INK}" stroke-width="8"') + rect(3, 3, w - 6, h - 6, "none", 0, 'stroke="url(#gold)" stroke-width="2.5"')


def letterbox(kit, w, h, side="top"):
    """Stone beside the game's picture that sinks into black away from it."""
    cx, cy = w / 2, h / 2
    if side == "top":
        line = gold_line(0, h - 4, w) + gold_line(0, h - 14, w).replace('opacity="1"', "")
        shade = rect(0, 0, w, h, "url(#fade-up)")
        mark = jewel(cx - 15, h - 46, 30, "fire")
        carve = "".join(path(f"M{cx + d * 34} {h - 30}L{cx + d * 250} {h - 34}L{cx + d * 34} {h - 26}Z", "url(#gold)")
                        for d in (-1, 1))
    else:
        line = gold_post(w - 4, 0, h) + gold_post(w - 14, 0, h)
        shade = rect(0, 0, w, h, "url(#fade-left)")
        mark = jewel(w - 48, cy - 15, 30, "fire")
        carve = "".join(path(f"M{w - 37} {cy + d * 34}L{w - 33} {cy + d * 300}L{w - 29} {cy + d * 34}Z", "url(#gold)")
                        for d in (-1, 1))
    return rect(0, 0, w, h, "#000", 0, 'filter="url(#rubble)"') + shade + line + carve + mark


def beam(y, h, w):
    """A moulding of stone between two gold lines, with studs at its ends."""
    studs = "".join(f'<circle cx="{x}" cy="{y + h / 2}" r="{h * .2}" fill="{INK}"/>'
                    f'<circle cx="{x}" cy="{y + h / 2}" r="{h * .2 - 1}" fill="url(#gem-gold)"/>' for x in (14, w - 14))
    return slab(0, y, w, h, 5) + gold_line(0, y, w) + gold_line(0, y + h - 4, w) + studs


def cap(kit, w, h, rise=0, shadow=0, crest=""):
    """The bar above or below a popup: a beam, maybe with a crest that rises over it or a shadow below."""
    rise, shadow = int(rise), int(shadow)
    under = f'<rect x="6" y="{h - shadow - 4}" width="{w - 12}" height="{shadow}" fill="#000" opacity=".4" filter="url(#haze)"/>'
    top = ""
    if crest:
        c = w / 2
        peak = f"M{c - 92} {rise + 3}Q{c - 46} {rise - 2} {c - 30} {rise * .3}Q{c} -4 {c + 30} {rise * .3}Q{c + 46} {rise - 2} {c + 92} {rise + 3}Z"
        top = (group(path(peak, "#000", 'filter="url(#stone-dark)"'), "") + path(peak, "none", 'stroke="#1a0a10" stroke-width="4"')
               + path(peak, "none", 'stroke="url(#gold)" stroke-width="2"'))
        stone = jewel(c - 15, rise - 14, 30, "fire")
    return ((under if shadow else "") + top + beam(rise, h - rise - shadow, w) + (stone if crest else ""))


def column(kit, w, h):
    """One strip of a popup's parchment; it is repeated downward, so nothing changes with y."""
    p, q = PARCHMENT
    steps = [(0, INK, 2), (2, "#fff3c0", 1), (3, "#c08a30", 2), (5, INK, 1), (6, "#a8895a", 3), (9, "#c9ae7c", 4), (13, q, 6)]
    body = rect(0, 0, w, h, p)
    for x, colour, wide in steps:
        body += rect(x, 0, wide, h, colour) + rect(w - x - wide, 0, wide, h, colour)
    return body


def inner_panel(kit, w, h, part):
    """The nine parts of a popup's inner panel, cut from one drawing of 80 by 72."""
    return nine(part, (32, 16, 32), (32, 8, 32), (
        rect(10, 10, 60, 52, "#fbf2d8", 9) + rect(10, 10, 60, 52, "none", 9, 'stroke="#9a7238" stroke-width="2.4"')
        + rect(14.5, 14.5, 51, 43, "none", 6, 'stroke="#c8a868" stroke-width="1"')
        + "".join(f'<circle cx="{x}" cy="{y}" r="3.4" fill="url(#gem-gold)" stroke="#6a4a1c" stroke-width="1"/>'
                  for x in (14, 66) for y in (14, 58))), w, h)


def inset_panel(kit, w, h, part):
    """The nine parts of a small sunken panel, cut from one drawing of 32 by 32."""
    return nine(part, (8, 16, 8), (8, 16, 8), (
        rect(1, 1, 30, 30, "#dcc592", 5, 'stroke="#8a6630" stroke-width="2"')
        + rect(2.8, 2.8, 26.4, 26.4, "none", 4, 'stroke="#b89458" stroke-width="1.2"')), w, h)


def nine(part, columns, rows, drawing, w, h):
    """Part 0 to 8 of a drawing whose corners have the given sizes."""
    part = int(part)
    x, y = sum(columns[:part % 3]), sum(rows[:part // 3])
    return f'<svg x="0" y="0" width="{w}" height="{h}" viewBox="{x} {y} {w} {h}">{drawing}</svg>'


def row(kit, w, h, tone):
    """A menu row: stone with a coat of colour, gold at its edges."""
    return (slab(0, 0, w, h, 0) + rect(0, 0, w, h, f"url(#coat-{tone})")
            + rect(4, 4, w - 8, 1, "#fff", 0, 'opacity=".3"') + rect(4, h - 6, w - 8, 2, "#000", 0, 'opacity=".4"')
            + edge(w, h))


def banner(kit, w, h, shade, back, front):
    """A row of the social page with a picture of what it leads to."""
    rays = "".join(path(f"M{w * .8} {h / 2}L{w * .8 + 520 * math.cos(a)} {h / 2 + 520 * math.sin(a)}"
                        f"L{w * .8 + 520 * math.cos(a + .13)} {h / 2 + 520 * math.sin(a + .13)}Z", SHADES[shade].light,
                        'opacity=".14"') for a in [i * math.tau / 24 for i in range(24)])
    inside = (rect(0, 0, w, h, f"url(#ground-{shade})") + rays
              + group(emblem(kit, back, shade, w * .56, h * .02, h * .96, rim=20), 'opacity=".55"')
              + emblem(kit, front, shade, w * .76, h * .1, h * .82, rim=26)
              + rect(0, 0, w * .62, h, "url(#fade-left)", 0, 'opacity=".6"'))
    return (f'<clipPath id="c"><rect width="{w}" height="{h}"/></clipPath><g clip-path="url(#c)">{inside}</g>'
            + edge(w, h))


def band(kit, w, h, enamel="red", left="point", right="point"):
    return ribbon(0, 0, w, h, enamel, left, right)


def title_band(kit, w, h):
    """The page title's ribbon: it comes out of the left edge of the screen."""
    return group(ribbon(-8, 0, w + 8, h, "red", "flat", "point"), "")


def tag(kit, w, h, text, enamel="red", size=.68):
    size = float(size) * h
    return (ribbon(0, 0, w, h, enamel, "tail", "tail", h * .26)
            + letters(text.replace("_", " "), w / 2, h / 2 + size * .35, size, "#fff", "#2a0610", .14, font="League Spartan",
                      weight="bold"))


def word(kit, w, h, text, shade="gold", size=.8, font="League_Spartan"):
    size = float(size) * h
    fill = {"gold": "url(#letters-gold)", "silver": "url(#letters-silver)"}.get(shade, shade)
    return letters(text.replace("_", " "), w / 2, h / 2 + size * .35, size, fill, INK, .2, font=font.replace("_", " "),
                   weight="bold")


def title(kit, w, h, text, shade="gold"):
    """A reward's headline between two flourishes."""
    text = text.replace("_", " ")
    size = min(h * .66, w / (len(text) * .68))
    ribbon_of = {"gold": "red", "silver": "dark"}[shade]
    return (ribbon(6, h * .3, w - 12, h * .5, ribbon_of, "tail", "tail", h * .16)
            + letters(text, w / 2, h * .53 + size * .36, size, f"url(#letters-{shade})", "#2a0610", .22, spacing=1))


# Buttons

def button(kit, w, h, enamel, thick=66, ends="studs"):
    """A labelled button: its plate is lower than the piece, so that buttons can stand close."""
    thick = int(thick)
    y = (h - thick) / 2 - .5
    wings = "".join(jewel(x, y + thick / 2 - 9, 16, "gold") for x in (0, w - 16)) if ends == "studs" else ""
    pad = 8 if ends == "studs" else 1
    return plate(pad, y, w - 2 * pad, thick, enamel, 14) + wings


def icon_button(kit, w, h, shape, enamel="red", size=.66, shift=0, text=""):
    """A button with a sign, and a word beside it."""
    s = h * float(size)
    label = letters(text.replace("_", " "), w / 2 + s * .55, h * .62, h * .42, "#fff", "#2a0610", .16, font="League Spartan",
                    weight="bold") if text else ""
    x = 9 if text else (w - s) / 2 + float(shift)
    return plate(1, 1, w - 2, h - 2, enamel, min(12, h * .28)) + emblem(kit, shape, "gold", x, (h - s) / 2 - 1, s, rim=36) + label


def switch(kit, w, h, state):
    """A sliding switch."""
    on = state == "on"
    x = w - h / 2 - 2 if on else h / 2 + 2
    return (rect(2, 6, w - 4, h - 12, "url(#enamel-green)" if on else "url(#enamel-dark)", (h - 12) / 2, f'stroke="{INK}" stroke-width="4"')
            + rect(3, 7, w - 6, h - 14, "none", (h - 14) / 2, 'stroke="url(#gold)" stroke-width="2"')
            + letters(state.upper(), w / 2 + (-h * .36 if on else h * .36), h / 2 + 9, 25, "#fff", "#1a1016", .14,
                      font="League Spartan", weight="bold")
            + f'<circle cx="{x}" cy="{h / 2}" r="{h / 2 - 3}" fill="{INK}"/><circle cx="{x}" cy="{h / 2}" r="{h / 2 - 5}" fill="url(#gem-gold)"/>')


def press_glow(kit, w, h):
    return f'<ellipse cx="{w / 2}" cy="{h / 2}" rx="{w / 2}" ry="{h / 2}" fill="url(#glow)"/>'


def cross(kit, w, h):
    s = min(w, h) * .62
    return (f'<circle cx="{w / 2}" cy="{h / 2}" r="{s * .56}" fill="{INK}"/>'
            f'<circle cx="{w / 2}" cy="{h / 2}" r="{s * .51}" fill="url(#enamel-red)" stroke="url(#gold)" stroke-width="2.6"/>'
            + "".join(f'<rect x="{w / 2 - s * .3}" y="{h / 2 - s * .07}" width="{s * .6}" height="{s * .14}" rx="{s * .05}" fill="#fff" '
                      f'stroke="#4a0812" stroke-width="1.5" transform="rotate({a} {w / 2} {h / 2})"/>' for a in (45, -45)))


def arrow(kit, w, h, shade, turn=0):
    """A broad arrow; it points up before it is turned."""
    turn = float(turn)
    a, b = (w, h) if turn % 180 == 0 else (h, w)
    m = 3
    shape = (f"M{a / 2} {m}L{a - m} {b * .5}L{a * .7} {b * .5}L{a * .7} {b - m}L{a * .3} {b - m}L{a * .3} {b * .5}L{m} {b * .5}Z")
    e = SHADES[shade]
    drawn = (path(shape, e.deep, f'stroke="{e.deep}" stroke-width="5" stroke-linejoin="round"')
             + group(path(shape, f"url(#bar-{shade})"), 'filter="url(#bevel-fine)"')
             + path(shape, "none", f'stroke="{e.shine}" stroke-width="1" opacity=".8"'))
    return group(drawn, f'transform="translate({w / 2} {h / 2}) rotate({turn}) translate({-a / 2} {-b / 2})"')


# Status bar and bottom menu

def gauge_frame():
    """The upright tube for experience: 16 by 126 with an opening of 7 by 119."""
    return (f'<path fill-rule="evenodd" fill="{INK}" d="M0 0H16V126H0ZM5 3H12V122H5Z"/>'
            f'<path fill-rule="evenodd" fill="url(#gold)" d="M1 1H15V125H1ZM4 2.4H13V122.6H4Z"/>'
            + rect(2, 3, 1, 119, "#fff", 0, 'opacity=".5"'))


def status_plate(kit, w, h):
    """The player's status bar, its recesses where the texts stand; open under the gauge."""
    floor = h - 12
    body = (slab(0, 0, w, floor, 0) + gold_line(0, floor - 4, w) + rect(0, floor, w, 7, "#000", 0, 'opacity=".4" filter="url(#haze)"')
            + recess(82, 5, 236, 30, 14) + recess(118, 42, 244, 50, 9) + recess(122, 96, 108, 28, 14)
            + recess(232, 96, 116, 28, 14) + recess(354, 97, 52, 28, 14) + recess(412, 68, 110, 36, 12))
    level = (f'<circle cx="72" cy="92" r="34" fill="{INK}"/><circle cx="72" cy="92" r="32.5" fill="url(#ground-dark)" '
             f'stroke="url(#gold)" stroke-width="3"/><circle cx="72" cy="92" r="28" fill="none" stroke="{SHADES["gold"].base}" '
             f'stroke-width="1" opacity=".6"/>' + path(star_path(72, 92, 27, 8, .72), "#fff", 'opacity=".08"')
             + letters("LV", 72, 58, 14, font="League Spartan", weight="bold"))
    hole = f'<mask id="hole"><rect width="{w}" height="{h}" fill="#fff"/><rect x="22" y="21" width="16" height="126" fill="#000"/></mask>'
    return (hole + group(body, 'mask="url(#hole)"') + group(gauge_frame(), 'transform="translate(22 21)"') + level
            + jewel(124, 97, 25) + coin(243, 110, 11.5))


def status_glow(kit, w, h):
    """The same bar's gold catching the light; it fades in and out over the bar."""
    floor = h - 12
    lines = (rect(0, floor - 3, w, 2, "#fff6c8") + rect(22, 21, 16, 126, "none", 2, 'stroke="#fff6c8" stroke-width="2"')
             + '<circle cx="72" cy="92" r="32.5" fill="none" stroke="#fff6c8" stroke-width="3"/>'
             + rect(118, 42, 244, 50, "none", 9, 'stroke="#ffe9a0" stroke-width="1.5"'))
    return group(lines, 'filter="url(#halo)"') + group(lines, 'opacity=".55"')


def energy_crystal(kit, w, h):
    """The great crystal that holds the player's energy; black figures are written on its bright face."""
    e = SHADES["light"]
    cx, cy = 57, 105
    points = [(cx, 38), (cx + 35, 62), (cx + 48, 104), (cx + 33, 146), (cx, 169), (cx - 33, 146), (cx - 48, 104), (cx - 35, 62)]
    inner = [(cx + (x - cx) * .76, cy + (y - cy) * .72) for x, y in points]
    colours = [e.light, "#ffe070", "#f2b428", "#c88a14", "#b87a10", "#e0a824", "#ffe88a", e.shine]
    facets = "".join(path(f"M{a[0]} {a[1]}L{b[0]} {b[1]}L{d[0]:.1f} {d[1]:.1f}L{c[0]:.1f} {c[1]:.1f}Z", colours[i],
                          'stroke="#fff" stroke-width=".6" stroke-opacity=".5"')
                     for i, (a, b, c, d) in enumerate(zip(points, points[1:] + points[:1], inner, inner[1:] + inner[:1])))
    rim = "M" + "L".join(f"{x} {y}" for x, y in points) + "Z"
    face = "M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in inner) + "Z"
    arms = f"M14 0Q18 30 {cx - 14} 44L{cx} 34L{cx + 14} 44Q96 30 100 0Z"
    mount = (path(arms, "#000", 'filter="url(#stone-dark)"') + path(arms, "url(#shade)") + path(arms, "none", f'stroke="{INK}" stroke-width="5"')
             + path(arms, "none", 'stroke="url(#gold)" stroke-width="2.4"') + path(bolt_path(cx, 17, 12), "#fff6c0", f'stroke="{INK}" stroke-width="4" paint-order="stroke" stroke-linejoin="round"'))
    return (path(rim, "#000", 'opacity=".45" filter="url(#halo)" transform="translate(2 4)"')
            + path(rim, "#2a1602", 'stroke="#2a1602" stroke-width="8" stroke-linejoin="round"')
            + path(rim, "none", 'stroke="url(#gold)" stroke-width="5" stroke-linejoin="round"') + facets
            + path(face, "url(#gem-light)") + path(face, "#fff", 'opacity=".38"')
            + path(f"M{cx - 28} 78L{cx - 6} 60L{cx + 4} 62L{cx - 24} 88Z", "#fff", 'opacity=".8"') + mount)


def menu_strip(kit, w, h):
    """The stone at the foot of the menu, without its buttons."""
    ground = f"M0 58Q90 34 200 44Q250 50 {w / 2} 30Q390 50 440 44Q550 34 {w} 58L{w} {h}L0 {h}Z"
    return (path(ground, "#000", 'filter="url(#stone-dark)"') + path(ground, "url(#shade)")
            + path(ground, "none", f'stroke="{INK}" stroke-width="5"') + path(ground, "none", 'stroke="url(#gold)" stroke-width="2.2"'))


def stone_bar(kit, w, h):
    """The slab that drops behind a page's title."""
    studs = "".join(jewel(x - 9, h - 27, 18, "fire") for x in (40, w / 2, w - 40))
    return (slab(0, 0, w, h - 6, 0) + rect(0, h - 6, w, 6, "#000", 0, 'opacity=".4" filter="url(#haze)"')
            + recess(18, 12, w - 36, h - 46, 10) + gold_line(0, h - 32, w) + gold_line(0, h - 10, w) + studs)


# Battle

def card_row(kit, w, h):
    """The stone behind the six cards and the bars below them."""
    slots = "".join(recess(4 + i * (w - 8) / 6 + 1, 3, (w - 8) / 6 - 2, 104, 8) for i in range(6))
    return slab(0, 0, w, h, 0, "stone") + rect(0, 0, w, h, "#201418", 0, 'opacity=".35"') + slots + gold_line(0, 0, w) + gold_line(0, h - 12, w) + rect(0, h - 8, w, 8, INK, 0, 'opacity=".6"')


def bars_frame(kit, w, h):
    """The frame over the bars of hit points and recovery, with sockets for six status icons."""
    opening = "M40 25H406V37H40ZM50 46H290V56H50Z"
    sockets = "".join(rect(412.5 + 37 * i, 16, 35, 38, "#000", 6, 'opacity=".55" stroke="#c08a30" stroke-width="1.2"') for i in range(6))
    plate_of = f"M0 20H{w}V{h}H0Z" + opening
    borders = "".join(rect(x, y, a, b, "none", 4, f'stroke="{INK}" stroke-width="4"') + rect(x, y, a, b, "none", 4, 'stroke="url(#gold)" stroke-width="2"')
                   for x, y, a, b in ((39, 24, 368, 14), (49, 45, 242, 12)))
    return (f'<path fill-rule="evenodd" d="{plate_of}" filter="url(#stone-dark)"/><path fill-rule="evenodd" d="{plate_of}" fill="url(#shade)"/>'
            + gold_line(0, 19, w) + rect(0, h - 4, w, 4, INK) + borders + sockets
            + emblem(kit, "hearts", "heart", 5, 20, 30, rim=40) + emblem(kit, "health-normal", "water", 28, 41, 19, rim=40))


def tile(kit, w, h, tone):
    """One square of the board."""
    dark = tone == "hard"
    return (rect(0, 0, w, h, "#000", 0, f'filter="url(#{"stone-dark" if dark else "stone"})"')
            + rect(0, 0, w, h, "#1c1216", 0, f'opacity="{.5 if dark else .2}"')
            + path(f"M0 0H{w}L{w - 3} 3H3V{h - 3}L0 {h}Z", "#fff", 'opacity=".13"')
            + path(f"M{w} {h}H0L3 {h - 3}H{w - 3}V3L{w} 0Z", "#000", 'opacity=".35"'))


def board_gem(kit, w, h, element):
    return (f'<ellipse cx="{w / 2}" cy="{h - 10}" rx="36" ry="8" fill="#000" opacity=".4"/>'
            + gem(kit, element, w / 2, h / 2, 45))


def wild_gem(kit, w, h, kind, frame):
    """A prism that takes a row, a column or a cross; three sparks run around it."""
    cx, cy, frame = w / 2, h / 2, int(frame)
    wedges = ""
    for i, name in enumerate(ELEMENT_ORDER):
        a, b = math.radians(i * 60 - 120), math.radians(i * 60 - 60)
        wedges += path(f"M{cx} {cy}L{cx + 60 * math.cos(a):.1f} {cy + 60 * math.sin(a):.1f}"
                       f"L{cx + 60 * math.cos(b):.1f} {cy + 60 * math.sin(b):.1f}Z", SHADES[name].base)
    corners = [math.radians(22.5 + 45 * i) for i in range(8)]
    rim = "M" + "L".join(f"{cx + 45 * math.cos(a):.1f} {cy + 45 * math.sin(a):.1f}" for a in corners) + "Z"
    table = "M" + "L".join(f"{cx + 31 * math.cos(a):.1f} {cy + 31 * math.sin(a):.1f}" for a in corners) + "Z"

    def dart(turn):
        return group(path(f"M{cx} {cy - 33}L{cx + 14} {cy - 15}L{cx + 5} {cy - 15}L{cx + 5} {cy}L{cx - 5} {cy}L{cx - 5} {cy - 15}L{cx - 14} {cy - 15}Z",
                          "#fff"), f'transform="rotate({turn} {cx} {cy})"')
    darts = "".join(dart(turn) for turn in {"row": (90, 270), "column": (0, 180), "cross": (0, 90, 180, 270)}[kind])
    sparks = ""
    for i in range(3):
        a = math.radians(-90 + 120 * i + 40 * (frame - 1))
        x, y = cx + 40 * math.cos(a), cy + 40 * math.sin(a)
        sparks += (f'<circle cx="{x:.1f}" cy="{y:.1f}" r="10" fill="url(#glow)"/>' + path(star_path(x, y, 10, 4, .24), "#fff"))
    return (f'<clipPath id="cut"><path d="{rim}"/></clipPath><ellipse cx="{cx}" cy="{h - 10}" rx="36" ry="8" fill="#000" opacity=".4"/>'
            + path(rim, INK, f'stroke="{INK}" stroke-width="5" stroke-linejoin="round"')
            + group(group(wedges, 'filter="url(#halo)"'), 'clip-path="url(#cut)"')
            + path(rim, "none", 'stroke="url(#gold)" stroke-width="3.4" stroke-linejoin="round"')
            + path(table, "#fff", 'opacity=".2"') + path(table, "none", 'stroke="#fff" stroke-width="1.2" opacity=".7"')
            + group(darts, f'stroke="{INK}" stroke-width="7" stroke-linejoin="round"') + group(darts, 'filter="url(#relief)"') + sparks)


def aim(kit, w, h):
    c, r = w / 2, w * .36
    return (f'<g fill="none"><circle cx="{c}" cy="{c}" r="{r}" stroke="{INK}" stroke-width="9"/><circle cx="{c}" cy="{c}" r="{r}" stroke="#ff3a3a" stroke-width="5"/>'
            f'<circle cx="{c}" cy="{c}" r="{r * .8}" stroke="#ffe08a" stroke-width="1.6"/></g>'
            + "".join(group(path(f"M{c - 7} 2L{c + 7} 2L{c} {h * .3}Z", "url(#enamel-red)", f'stroke="{INK}" stroke-width="2.5" stroke-linejoin="round"'),
                            f'transform="rotate({a} {c} {c})"') for a in (0, 90, 180, 270))
            + f'<circle cx="{c}" cy="{c}" r="3.5" fill="#ffe08a" stroke="{INK}" stroke-width="1.5"/>')


def shadow(kit, w, h):
    return ('<defs><radialGradient id="s"><stop offset="0" stop-color="#000" stop-opacity=".9"/><stop offset=".6" stop-color="#000" stop-opacity=".55"/>'
            '<stop offset="1" stop-color="#000" stop-opacity="0"/></radialGradient></defs>'
            f'<ellipse cx="{w / 2}" cy="{h / 2}" rx="{w / 2}" ry="{h / 2}" fill="url(#s)"/>')


def gauge(kit, w, h, *colours):
    """A bar's filling: it is stretched along its length, so it changes only from top to bottom."""
    marks = "".join(f'<stop offset="{i / (len(colours) - 1)}" stop-color="{c}"/>' for i, c in enumerate(colours))
    return f'<linearGradient id="g" x1="0" y1="0" x2="0" y2="1">{marks}</linearGradient>' + rect(0, 0, w, h, "url(#g)")


def drag_frame(kit, w, h):
    """The frame over the drag's countdown, open over the bar."""
    return (f'<path fill-rule="evenodd" fill="{INK}" d="M0 0H{w}V{h}H0ZM3 3H{w - 3}V11H3Z"/>'
            f'<path fill-rule="evenodd" fill="url(#gold)" d="M1 1H{w - 1}V{h - 1}H1ZM2.5 2.5H{w - 2.5}V11.5H2.5Z"/>'
            + rect(2.5, 12.6, w - 5, 1.4, INK))


def time_trough(kit, w, h):
    return slab(0, 0, w, h, 8) + gold_box(0, 1, w, h - 2, 8, 2.5) + recess(7, 9, w - 12, h - 18, 5)


def time_sign(kit, w, h):
    """An hourglass before the free-move bar."""
    s = min(w, h) - 4
    return (f'<circle cx="{w / 2}" cy="{h / 2}" r="{s / 2}" fill="{INK}"/><circle cx="{w / 2}" cy="{h / 2}" r="{s / 2 - 2.5}" fill="url(#ground-dark)" '
            'stroke="url(#gold)" stroke-width="3"/>' + emblem(kit, "hourglass", "gold", w / 2 - s * .33, h / 2 - s * .33, s * .66, rim=34))


def time_end(kit, w, h):
    return rect(1, 0, w, h, INK, 3) + rect(2.5, 1.5, w - 3, h - 3, "url(#gold)", 3) + rect(6, 5, w - 9, h - 10, "url(#enamel-red)", 2)


def blood_end(kit, w, h):
    """The right end of a monster's bar; the bar ends 3 points into it."""
    return (f'<path fill-rule="evenodd" fill="{INK}" d="M0 0H{w - 3}Q{w} 0 {w} {h / 2}Q{w} {h} {w - 3} {h}H0ZM0 1.5H3V{h - 1.5}H0Z"/>'
            + path(f"M0 .4H{w - 3.4}Q{w - 1} .6 {w - 1} {h / 2}Q{w - 1} {h - .6} {w - 3.4} {h - .4}H0V{h - 1.4}H3.4V1.4H0Z", "url(#gold)"))


def blood_middle(kit, w, h):
    return rect(0, 0, w, 1.4, GOLD_TOP) + rect(0, h - 1.4, w, 1.4, "#c08a30")


GOLD_TOP = "#fff3c0"


def leader_frame(kit, w, h):
    """A splendid frame that lies over a leader's card; open in the middle."""
    corners = "".join(jewel(x - 8, y - 8, 16, "fire") for x in (9, w - 9) for y in (9, h - 9))
    return (rect(3.5, 3.5, w - 7, h - 7, "none", 8, f'stroke="{INK}" stroke-width="7"')
            + rect(3.5, 3.5, w - 7, h - 7, "none", 8, 'stroke="url(#gold)" stroke-width="4.6"')
            + rect(5.6, 5.6, w - 11.2, h - 11.2, "none", 7, 'stroke="#fff" stroke-width="1" opacity=".6"') + corners)


def ready_shine(kit, w, h):
    """A band of light that sweeps over a card; only a part of it is ever seen."""
    return (rect(0, 0, w, h, "url(#glow)", 8, 'opacity=".55"')
            + rect(3, 3, w - 6, h - 6, "none", 7, 'stroke="#fff" stroke-width="6" filter="url(#halo)"')
            + rect(2, 2, w - 4, h - 4, "none", 7, 'stroke="#fffbe0" stroke-width="3"'))


def change(kit, w, h, shape, shade, way=""):
    """A battle status: what changes, and whether it rises or falls."""
    r = rect(1.5, 1.5, w - 3, h - 3, INK, 8) + rect(2.5, 2.5, w - 5, h - 5, f"url(#ground-{shade})", 7, 'stroke="url(#gold)" stroke-width="1.4"')
    s = 28 if way else 31
    body = r + emblem(kit, shape, shade, (w - s) / 2 - (3 if way else 0), (h - s) / 2 - (2 if way else 0), s, rim=50, shadow=False,
                       face=SHADES[shade].shine)

    def small(colour, turn, x):
        return group(arrow(kit, 14, 18, colour, turn), f'transform="translate({x} {h - 22})"')
    if way == "up":
        body += small("forest", 0, w - 18)
    elif way == "down":
        body += small("fire", 180, w - 18)
    elif way == "both":
        body += group(arrow(kit, 12, 15, "forest"), f'transform="translate({w - 16} 5)"') + group(
            arrow(kit, 12, 15, "fire", 180), f'transform="translate({w - 16} {h - 20})"')
    return body


def forbidden(kit, w, h):
    """Lies over a gem or a card that can't act, which stays visible through it."""
    cx, cy, r = w / 2, h / 2, w * .4
    bar = f'<path d="M{cx - r * .68} {cy - r * .68}L{cx + r * .68} {cy + r * .68}"'
    ring = f'<circle cx="{cx}" cy="{cy}" r="{r}"'
    return (f'{ring} fill="#000" fill-opacity=".25" stroke="{INK}" stroke-width="8"/>{bar} stroke="{INK}" stroke-width="8"/>'
            f'{ring} fill="none" stroke="#e0182e" stroke-width="5"/>{bar} stroke="#e0182e" stroke-width="5"/>'
            f'<circle cx="{cx}" cy="{cy}" r="{r + 1.4}" fill="none" stroke="#ff9a94" stroke-width="1" opacity=".8"/>')


# Cards, plates and fields

def element_ground(kit, w, h, element):
    """What stands behind a troop member's card."""
    e = ELEMENTS[element]
    rays = "".join(path(f"M{w / 2} {h * .42}L{w / 2 + 200 * math.cos(a)} {h * .42 + 200 * math.sin(a)}"
                        f"L{w / 2 + 200 * math.cos(a + .26)} {h * .42 + 200 * math.sin(a + .26)}Z", e.light, 'opacity=".15"')
                   for a in [i * math.tau / 12 for i in range(12)])
    return (f'<clipPath id="c"><rect width="{w}" height="{h}"/></clipPath>' + group(
        rect(0, 0, w, h, f"url(#ground-{element})") + rays + rect(0, h * .7, w, h * .3, "#000", 0, 'opacity=".35"')
        + group(emblem(kit, e.sign, element, w * .31, h * .74, w * .38, rim=30), 'opacity=".6"'), 'clip-path="url(#c)"')
            + rect(1.5, 1.5, w - 3, h - 3, "none", 0, f'stroke="{INK}" stroke-width="3"') + rect(2.5, 2.5, w - 5, h - 5, "none", 0, 'stroke="url(#gold)" stroke-width="1.6"'))


def slot(kit, w, h, sign=""):
    """An empty place for a card."""
    body = slab(1, 1, w - 2, h - 2, 8) + recess(8, 8, w - 16, h - 16, 6) + gold_box(0, 0, w, h, 7, 2)
    c = w / 2
    if sign == "plus":
        body += "".join(rect(c - 24, c - 6, 48, 12, "url(#gold)", 3, f'stroke="{INK}" stroke-width="3" transform="rotate({a} {c} {c})"') for a in (0, 90))
        body += rect(c - 6, c - 10, 12, 20, "url(#gold)")
    elif sign == "cross":
        body += group("".join(rect(c - 26, c - 6, 52, 12, "url(#enamel-red)", 3, f'stroke="{INK}" stroke-width="3" transform="rotate({a} {c} {c})"')
                              for a in (45, -45)), "")
    elif sign:
        body += group(emblem(kit, sign, "rock", w * .24, h * .24, w * .52, rim=20, shadow=False), 'opacity=".28"')
    return body


def stat_plate(kit, w, h, stat):
    return (slab(0, 0, w, h, 0) + rect(0, 0, w, h, f"url(#coat-{stat})") + rect(4, 4, w - 8, 1, "#fff", 0, 'opacity=".3"')
            + edge(w, h))


def totals_panel(kit, w, h):
    """The troop's totals: plates for hit points and recovery, room for five attacks below."""
    return (slab(0, 0, w, h, 0) + stat_plate(kit, 187, 44, "hp")
            + group(stat_plate(kit, 187, 44, "rcr"), 'transform="translate(280 0)"')
            + "".join(recess(6 + i * 110, 50, 106, 48, 6) for i in range(5)) + rect(0, h - 4, w, 4, INK))


def field_side(kit, w, h):
    return gold_post(0, 0, h)


def field_top(kit, w, h):
    """The upper edge of a text field with its two corners; the sides go on below it."""
    return edge(w, h * 2)


def name_field(kit, w, h):
    return gold_box(0, 0, w, h, 7, 2, "#2a1c24") + rect(5, 4, w - 10, h * .3, "#000", 4, 'opacity=".35"')


def arrow_end(kit, w, h, colour):
    return path(f"M0 0L{w * .3} 0L{w} {h / 2}L{w * .3} {h}L0 {h}Z", colour)


def bar_end(kit, w, h):
    """The left end of a lying experience bar."""
    return (path(f"M{w} 0L{w * .55} 0L1 {h / 2}L{w * .55} {h}L{w} {h}Z", "url(#gold)", f'stroke="{INK}" stroke-width="2" stroke-linejoin="round"')
            + f'<circle cx="{w * .58}" cy="{h / 2}" r="5" fill="{INK}"/><circle cx="{w * .58}" cy="{h / 2}" r="4" fill="url(#gem-fire)"/>')


def map_title(kit, w, h, part):
    """The map's title plate: a scroll on a gold rod, cut in three."""
    x = {"left": 0, "middle": 64, "right": 96}[part]
    c = h / 2
    sheet = (rect(18, 5, 124, h - 12, PARCHMENT[0], 0, f'stroke="{INK}" stroke-width="4"') + rect(18, 5, 124, h - 12, "none", 0, 'stroke="url(#gold)" stroke-width="2"')
             + rect(18, 6, 124, 6, "#fff", 0, 'opacity=".5"') + rect(18, h - 15, 124, 7, "#a88450", 0, 'opacity=".45"')
             + rect(24, 10, 112, h - 22, "none", 0, 'stroke="#b08a4c" stroke-width="1"'))
    rods = "".join(rect(a, 1, 16, h - 4, "url(#enamel-red)", 7, f'stroke="{INK}" stroke-width="2.5"') + rect(a + 1.5, 2.5, 13, h - 7, "none", 6, 'stroke="url(#gold)" stroke-width="1.8"')
                   + jewel(a + 1, c - 10, 14, "gold") for a in (6, 138))
    return f'<svg x="0" y="0" width="{w}" height="{h}" viewBox="{x} 0 {w} {h}">{sheet}{rods}</svg>'


def portrait_frame(kit, w, h):
    return (rect(2.5, 2.5, w - 5, h - 5, "none", 5, f'stroke="{INK}" stroke-width="5"') + rect(2.5, 2.5, w - 5, h - 5, "none", 5, 'stroke="url(#gold)" stroke-width="3"'))


def skill_place(kit, w, h, kind):
    """A hexagon behind a skill's sign; brighter when its skill is shown."""
    fill, line = {"leader": ("url(#enamel-red)", "url(#gold)"), "follower": ("url(#enamel-blue)", "url(#gold)"), "none": ("url(#enamel-dark)", "#8a7d78")}[kind]
    shape = f"M{w * .24} 3L{w * .76} 3L{w - 3} {h / 2}L{w * .76} {h - 3}L{w * .24} {h - 3}L3 {h / 2}Z"
    return path(shape, fill, f'stroke="{INK}" stroke-width="5" stroke-linejoin="round"') + path(shape, "none", f'stroke="{line}" stroke-width="2.4" stroke-linejoin="round"')


def price(kit, w, h, sign):
    """A strip over a card in the bag."""
    body = ribbon(0, 2, w, h - 6, "red" if sign == "over" else "dark", "flat", "flat")
    if sign == "coin":
        return body + coin(17, h / 2 - 1, 12)
    return body + letters("OVER COST", w / 2, h / 2 + 4.5, 16, "#fff", "#2a0610", .14, font="League Spartan", weight="bold")


# Map, rewards and the great signs

def standing_flag(kit, w, h, pole, cloth):
    """A flag whose pole's foot stands at the given x, at the bottom."""
    pole = float(pole)
    wide = 3.4 if w > 20 else 2
    top = h * .06
    if cloth == "duel":
        flag = f"M3 {top + 3}L{w - 3} {top + 3}L{w - 3} {h * .6}L{w / 2} {h * .72}L3 {h * .6}Z"
        sign = emblem(kit, "crossed-swords", "gold", w / 2 - 15, h * .16, 30, rim=40, shadow=False)
    else:
        flag = f"M{pole + 1} {top}L{w - 1.5} {top + h * .04}L{w * .84} {h * .32}L{w - 1.5} {h * .58}L{pole + 1} {h * .62}Z"
        sign = ""
    if cloth == "plaque":
        flag = f"M{pole} {top + 2}L{w - 1.5} {top + 1}L{w - 9} {h * .27}L{w - 1.5} {h * .49}L{pole} {h * .5}Z"
        shield = f"M1.5 3.5Q{pole} 0 {2 * pole - 1.5} 3.5L{2 * pole - 1.5} {h * .42}Q{2 * pole - 2} {h * .56} {pole} {h * .64}Q2 {h * .56} 1.5 {h * .42}Z"
        sign = (path(shield, "url(#parchment)", f'stroke="{INK}" stroke-width="3" stroke-linejoin="round"')
                + path(shield, "none", 'stroke="url(#gold)" stroke-width="1.6" stroke-linejoin="round"'))
    return (f'<ellipse cx="{pole}" cy="{h - 2}" rx="{min(pole, 9)}" ry="2" fill="#000" opacity=".45"/>'
            + rect(pole - wide / 2 - .8, 1, wide + 1.6, h - 2, INK, 1.5) + rect(pole - wide / 2, 1.5, wide, h - 3.5, "url(#gold)", 1)
            + path(flag, "url(#enamel-red)", f'stroke="{INK}" stroke-width="{wide * .8}" stroke-linejoin="round"')
            + path(flag, "none", 'stroke="url(#gold)" stroke-width="1" stroke-linejoin="round"') + sign)


def hanging_flag(kit, w, h, colour="red"):
    """The pennant behind a menu row's icon."""
    shape = f"M4 4L{w - 4} 4L{w - 4} {h - 5}L{w / 2} {h - 18}L4 {h - 5}Z"
    enamel = {"red": "url(#enamel-red)", "white": "url(#enamel-white)"}[colour]
    return (group(path(shape, "#000"), 'transform="translate(1 3)" opacity=".4" filter="url(#haze)"')
            + path(shape, enamel, f'stroke="{INK}" stroke-width="5" stroke-linejoin="round"')
            + path(shape, "none", 'stroke="url(#gold)" stroke-width="2.4" stroke-linejoin="round"')
            + path(f"M10 10L{w - 10} 10L{w - 10} {h - 15}L{w / 2} {h - 26}L10 {h - 15}Z", "none", 'stroke="#fff" stroke-width="1" opacity=".35"'))


def energy_mark(kit, w, h):
    """A bright crystal on which an energy price is written."""
    e = SHADES["light"]
    shape = f"M{w / 2} 3L{w - 5} {h * .28}L{w - 5} {h * .72}L{w / 2} {h - 3}L5 {h * .72}L5 {h * .28}Z"
    inner = f"M{w / 2} {h * .16}L{w * .82} {h * .34}L{w * .82} {h * .66}L{w / 2} {h * .84}L{w * .18} {h * .66}L{w * .18} {h * .34}Z"
    return (path(shape, "#2a1602", 'stroke="#2a1602" stroke-width="5" stroke-linejoin="round"') + path(shape, "url(#bar-light)", 'stroke="url(#gold)" stroke-width="2.4" stroke-linejoin="round"')
            + path(inner, "url(#gem-light)") + path(inner, "#fff", 'opacity=".45"') + path(f"M{w / 2} 7L{w * .3} {h * .2}L{w * .2} {h * .3}Z", e.shine, 'opacity=".9"'))


def ring(kit, w, h, shade, ornament="rays"):
    """A great disc of honour behind a reward."""
    e, cx, cy = SHADES[shade], w / 2, h / 2
    r = min(w, h) / 2 - 3
    teeth = path(star_path(cx, cy, r, 24, .9), e.deep) + path(star_path(cx, cy, r - 3, 24, .9), f"url(#gem-{shade})")
    discs = (f'<circle cx="{cx}" cy="{cy}" r="{r * .84}" fill="{e.deep}"/><circle cx="{cx}" cy="{cy}" r="{r * .82}" fill="url(#ground-dark)"/>'
             f'<circle cx="{cx}" cy="{cy}" r="{r * .8}" fill="none" stroke="url(#gem-{shade})" stroke-width="{r * .035}"/>'
             f'<circle cx="{cx}" cy="{cy}" r="{r * .62}" fill="none" stroke="{e.light}" stroke-width="1.6" opacity=".6"/>')
    if ornament == "stars":
        marks = "".join(star(cx + r * .71 * math.cos(a), cy + r * .71 * math.sin(a), r * .085) for a in [i * math.tau / 12 for i in range(12)])
    else:
        marks = "".join(f'<circle cx="{cx + r * .71 * math.cos(a):.1f}" cy="{cy + r * .71 * math.sin(a):.1f}" r="{r * .03}" fill="{e.light}"/>' for a in [i * math.tau / 32 for i in range(32)])
    fan = "".join(path(f"M{cx} {cy}L{cx + r * .6 * math.cos(a):.1f} {cy + r * .6 * math.sin(a):.1f}L{cx + r * .6 * math.cos(a + .12):.1f} {cy + r * .6 * math.sin(a + .12):.1f}Z",
                       e.light, 'opacity=".16"') for a in [i * math.tau / 26 for i in range(26)])
    return teeth + discs + fan + marks


def ray_fan(kit, w, h):
    """Rays that turn behind a reward; thin, so that two of them can cross."""
    cx, cy = w / 2, h / 2
    rays = ""
    for i in range(12):
        a, wide = i * math.tau / 12, .13 if i % 2 else .08
        r = (.5 if i % 2 else .42)
        rays += path(f"M{cx} {cy}L{cx + w * r * math.cos(a - wide):.1f} {cy + h * r * math.sin(a - wide):.1f}L{cx + w * r * math.cos(a + wide):.1f} {cy + h * r * math.sin(a + wide):.1f}Z", "url(#beam)")
    return ('<radialGradient id="beam" gradientUnits="userSpaceOnUse" ' f'cx="{cx}" cy="{cy}" r="{w * .49}" '
            f'gradientTransform="translate(0 {cy}) scale(1 {h / w}) translate(0 {-cy})">'
            '<stop offset="0" stop-color="#fff6d0" stop-opacity="1"/><stop offset=".5" stop-color="#ffc44a" stop-opacity=".75"/>'
            '<stop offset="1" stop-color="#ff8a1a" stop-opacity="0"/></radialGradient>' + rays)


def great_sword(kit, w, h):
    """A blade pointing up, its middle on the piece's middle."""
    c, guard = w / 2, h * .72
    blade = f"M{c} 4L{c + 15} 44L{c + 13} {guard}L{c - 13} {guard}L{c - 15} 44Z"
    cross_bar = f"M4 {guard - 6}Q{c} {guard + 12} {w - 4} {guard - 6}L{w - 8} {guard + 16}Q{c} {guard + 26} 8 {guard + 16}Z"
    return (path(blade, INK, f'stroke="{INK}" stroke-width="6" stroke-linejoin="round"')
            + path(f"M{c} 4L{c + 15} 44L{c + 13} {guard}L{c} {guard}Z", "#7f90aa") + path(f"M{c} 4L{c - 15} 44L{c - 13} {guard}L{c} {guard}Z", "#e9f0fa")
            + path(f"M{c - 3} 60L{c + 3} 60L{c + 4} {guard}L{c - 4} {guard}Z", "#b9c6da") + path(f"M{c - 11} 46L{c - 8} 44L{c - 8} {guard - 10}L{c - 10} {guard - 10}Z", "#fff", 'opacity=".8"')
            + rect(c - 8, guard + 14, 16, h * .17, "#6a2230", 4, f'stroke="{INK}" stroke-width="4"')
            + "".join(rect(c - 8, guard + 22 + i * 13, 16, 4, "url(#gold)") for i in range(5))
            + path(cross_bar, "url(#gold)", f'stroke="{INK}" stroke-width="4" stroke-linejoin="round"')
            + f'<circle cx="{c}" cy="{h - 18}" r="14" fill="{INK}"/><circle cx="{c}" cy="{h - 18}" r="12" fill="url(#gem-gold)"/>'
            + jewel(c - 11, guard - 2, 22, "fire"))


def great_dagger(kit, w, h):
    """A venomous dagger pointing down."""
    c, guard = w / 2, h * .33
    e = SHADES["forest"]
    blade = f"M{c - 17} {guard}Q{c - 24} {h * .55} {c - 8} {h * .68}Q{c - 18} {h * .82} {c} {h - 6}Q{c + 18} {h * .82} {c + 8} {h * .68}Q{c + 24} {h * .55} {c + 17} {guard}Z"
    drops = "".join(path(f"M{c + x} {y}q-7 12 0 16q7 -4 0 -16Z", e.light, f'stroke="{e.deep}" stroke-width="2"') for x, y in ((-32, h * .6), (30, h * .74), (24, h * .46)))
    return (path(blade, e.deep, f'stroke="{e.deep}" stroke-width="7" stroke-linejoin="round"') + group(path(blade, "url(#bar-forest)"), 'filter="url(#relief)"')
            + path(f"M{c} {guard}L{c} {h - 20}", "none", f'stroke="{e.deep}" stroke-width="2.5"')
            + rect(c - 9, h * .1, 18, h * .2, "#4a2a6a", 5, f'stroke="{INK}" stroke-width="4"')
            + path(f"M6 {guard - 14}Q{c} {guard + 8} {w - 6} {guard - 14}L{w - 12} {guard + 6}Q{c} {guard + 20} 12 {guard + 6}Z", "url(#gold)", f'stroke="{INK}" stroke-width="4" stroke-linejoin="round"')
            + f'<circle cx="{c}" cy="{h * .08}" r="13" fill="{INK}"/><circle cx="{c}" cy="{h * .08}" r="11" fill="url(#gem-forest)"/>' + drops)


def stamp(kit, w, h):
    """The mark on a day whose reward has been taken."""
    c = w / 2
    return group(f'<circle cx="{c}" cy="{c}" r="{w * .42}" fill="#b01c2c" fill-opacity=".25" stroke="#c82438" stroke-width="6"/>'
                 f'<circle cx="{c}" cy="{c}" r="{w * .35}" fill="none" stroke="#c82438" stroke-width="2"/>'
                 + path(f"M{w * .27} {h * .52}L{w * .44} {h * .68}L{w * .74} {h * .34}", "none", 'stroke="#fff" stroke-width="17" stroke-linecap="round" stroke-linejoin="round"')
                 + path(f"M{w * .27} {h * .52}L{w * .44} {h * .68}L{w * .74} {h * .34}", "none", 'stroke="#c82438" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"'),
                 f'transform="rotate(-10 {c} {c})"')


def tick(kit, w, h):
    """A check mark on a green seal."""
    c = w / 2
    d = f"M{w * .26} {h * .52}L{w * .44} {h * .69}L{w * .76} {h * .32}"
    return (f'<circle cx="{c}" cy="{h / 2}" r="{w * .47}" fill="{INK}"/><circle cx="{c}" cy="{h / 2}" r="{w * .43}" fill="url(#gem-forest)" stroke="url(#gold)" stroke-width="2"/>'
            + path(d, "none", 'stroke="#0f3a18" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"') + path(d, "none", 'stroke="#fff" stroke-width="5.5" stroke-linecap="round" stroke-linejoin="round"'))


def gold_coin(kit, w, h):
    return coin(w / 2, h / 2, min(w, h) / 2 - .5)


def button_tag(kit, w, h, text):
    """A button that carries its word in the picture."""
    return (plate(1, 1, w - 2, h - 2, "red", 12)
            + letters(text, w / 2, h / 2 + h * .15, h * .46, font="League Spartan", weight="bold", thick=.18))


def ball(kit, w, h, shade):
    return gem(kit, shade, w / 2, h / 2, min(w, h) / 2 - .5, sign=False)


def notice(kit, w, h, shape, shade):
    """A sign that pulses in the status bar while somebody waits."""
    s = min(w, h)
    return (path(star_path(w / 2, h / 2, s * .52, 12, .8), INK) + path(star_path(w / 2, h / 2, s * .48, 12, .8), f"url(#gem-{shade})")
            + emblem(kit, shape, shade, w / 2 - s * .32, h / 2 - s * .32, s * .64, rim=44, shadow=False, face="#fff"))


def element_circle(kit, w, h):
    """Which element beats which."""
    order = ("fire", "forest", "water")
    body = gold_box(0, 0, w, h, 12, 2.5, "#2a1c24")
    for i, name in enumerate(order):
        x = 34 + i * 66
        body += gem(kit, name, x, h / 2, 22)
        if i < 2:
            body += group(arrow(kit, 18, 18, "gold", 90), f'transform="translate({x + 24} {h / 2 - 9})"')
    return body
