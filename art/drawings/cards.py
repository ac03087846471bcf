"""Cards, their places, frames and figures."""
import math

from ornaments import card_back, coin, edge, gold_box, group, jewel, letters, path, recess, rect, ribbon, slab
from palette import ELEMENTS, INK, emblem


def card_sign(kit, w, h, shade, mark="crown", scale=1):
    """A single card standing upright."""
    scale = float(scale)
    ch = h * 0.9 * scale
    cw = ch * 0.74
    x, y = (w - cw) / 2, (h - ch) / 2
    sign = emblem(kit, mark, shade, w / 2 - cw * 0.24, h / 2 - cw * 0.24, cw * 0.48, rim=40, shadow=False)
    return group(card_back(x, y, cw, ch, shade, sign), f'transform="rotate(-7 {w / 2} {h / 2})"')


def element_ground(kit, w, h, element):
    """What stands behind a troop member's card."""
    e = ELEMENTS[element]
    rays = "".join(
        path(
            f"M{w / 2} {h * .42}L{w / 2 + 200 * math.cos(a)} {h * .42 + 200 * math.sin(a)}"
            f"L{w / 2 + 200 * math.cos(a + .26)} {h * .42 + 200 * math.sin(a + .26)}Z",
            e.light,
            'opacity=".15"',
        )
        for a in [i * math.tau / 12 for i in range(12)]
    )
    return (
        f'<clipPath id="c"><rect width="{w}" height="{h}"/></clipPath>'
        + group(
            rect(0, 0, w, h, f"url(#ground-{element})")
            + rays
            + rect(0, h * 0.7, w, h * 0.3, "#000", 0, 'opacity=".35"')
            + group(emblem(kit, e.sign, element, w * 0.31, h * 0.74, w * 0.38, rim=30), 'opacity=".6"'),
            'clip-path="url(#c)"',
        )
        + rect(1.5, 1.5, w - 3, h - 3, "none", 0, f'stroke="{INK}" stroke-width="3"')
        + rect(2.5, 2.5, w - 5, h - 5, "none", 0, 'stroke="url(#gold)" stroke-width="1.6"')
    )


def slot(kit, w, h, sign=""):
    """An empty place for a card."""
    body = slab(1, 1, w - 2, h - 2, 8) + recess(8, 8, w - 16, h - 16, 6) + gold_box(0, 0, w, h, 7, 2)
    c = w / 2
    if sign == "plus":
        body += "".join(
            rect(
                c - 24,
                c - 6,
                48,
                12,
                "url(#gold)",
                3,
                f'stroke="{INK}" stroke-width="3" transform="rotate({a} {c} {c})"',
            )
            for a in (0, 90)
        )
        body += rect(c - 6, c - 10, 12, 20, "url(#gold)")
    elif sign == "cross":
        body += "".join(
            rect(
                c - 26,
                c - 6,
                52,
                12,
                "url(#enamel-red)",
                3,
                f'stroke="{INK}" stroke-width="3" transform="rotate({a} {c} {c})"',
            )
            for a in (45, -45)
        )
    elif sign:
        body += group(emblem(kit, sign, "rock", w * 0.24, h * 0.24, w * 0.52, rim=20, shadow=False), 'opacity=".28"')
    return body


def leader_frame(kit, w, h):
    """A splendid frame that lies over a leader's card; open in the middle."""
    corners = "".join(jewel(x - 8, y - 8, 16, "fire") for x in (9, w - 9) for y in (9, h - 9))
    return (
        rect(3.5, 3.5, w - 7, h - 7, "none", 8, f'stroke="{INK}" stroke-width="7"')
        + rect(3.5, 3.5, w - 7, h - 7, "none", 8, 'stroke="url(#gold)" stroke-width="4.6"')
        + rect(5.6, 5.6, w - 11.2, h - 11.2, "none", 7, 'stroke="#fff" stroke-width="1" opacity=".6"')
        + corners
    )


def price(kit, w, h, sign):
    """A strip over a card in the bag."""
    body = ribbon(0, 2, w, h - 6, "red" if sign == "over" else "dark", "flat", "flat")
    if sign == "coin":
        return body + coin(17, h / 2 - 1, 12)
    return body + letters(
        "OVER COST", w / 2, h / 2 + 4.5, 16, "#fff", "#2a0610", 0.14, font="League Spartan", weight="bold"
    )


def skill_place(kit, w, h, kind):
    """A hexagon behind a skill's sign; brighter when its skill is shown."""
    fill, line = {
        "leader": ("url(#enamel-red)", "url(#gold)"),
        "follower": ("url(#enamel-blue)", "url(#gold)"),
        "none": ("url(#enamel-dark)", "#8a7d78"),
    }[kind]
    shape = f"M{w * .24} 3L{w * .76} 3L{w - 3} {h / 2}L{w * .76} {h - 3}L{w * .24} {h - 3}L3 {h / 2}Z"
    return path(shape, fill, f'stroke="{INK}" stroke-width="5" stroke-linejoin="round"') + path(
        shape, "none", f'stroke="{line}" stroke-width="2.4" stroke-linejoin="round"'
    )


def stat_plate(kit, w, h, stat):
    """A coloured end for the stat's name, and a dark field on which numbers of all colours can be read."""
    return (
        slab(0, 0, w, h, 0)
        + rect(0, 0, w, h, f"url(#coat-{stat})")
        + path(f"M62 4L{w - 4} 4L{w - 4} {h - 4}L50 {h - 4}Z", "#0c0610", 'opacity=".68"')
        + path(f"M62 4L50 {h - 4}", "none", 'stroke="url(#gold)" stroke-width="1.5" opacity=".8"')
        + rect(4, 4, w - 8, 1, "#fff", 0, 'opacity=".3"')
        + edge(w, h)
    )


def totals_panel(kit, w, h):
    """The troop's totals: plates for hit points and recovery, room for five attacks below."""
    return (
        slab(0, 0, w, h, 0)
        + stat_plate(kit, 187, 44, "hp")
        + group(stat_plate(kit, 187, 44, "rcr"), 'transform="translate(280 0)"')
        + "".join(recess(x, 6, 86, 32, 6) for x in (189, 469))
        + "".join(recess(6 + i * 110, 50, 106, 48, 6) for i in range(5))
        + rect(0, h - 4, w, 4, INK)
    )
