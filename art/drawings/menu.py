"""The player's status bar, the bottom menu and the map's flags."""
from ornaments import bolt_path, coin, gold_box, gold_line, group, jewel, letters, path, recess, rect, slab, star_path
from palette import SHADES, INK, emblem


def gauge_frame():
    """The upright tube for experience: 16 by 126 with an opening of 7 by 119."""
    return (
        f'<path fill-rule="evenodd" fill="{INK}" d="M0 0H16V126H0ZM5 3H12V122H5Z"/>'
        f'<path fill-rule="evenodd" fill="url(#gold)" d="M1 1H15V125H1ZM4 2.4H13V122.6H4Z"/>'
        + rect(2, 3, 1, 119, "#fff", 0, 'opacity=".5"')
    )


def status_plate(kit, w, h):
    """The player's status bar, its recesses where the texts stand; open under the gauge."""
    floor = h - 12
    body = (
        slab(0, 0, w, floor, 0)
        + gold_line(0, floor - 4, w)
        + rect(0, floor, w, 7, "#000", 0, 'opacity=".4" filter="url(#haze)"')
        + recess(82, 5, 236, 30, 14)
        + recess(118, 42, 244, 50, 9)
        + recess(122, 96, 108, 28, 14)
        + recess(232, 96, 116, 28, 14)
        + recess(354, 97, 52, 28, 14)
        + recess(412, 68, 110, 36, 12)
    )
    level = (
        f'<circle cx="72" cy="92" r="34" fill="{INK}"/><circle cx="72" cy="92" r="32.5" fill="url(#ground-dark)" '
        f'stroke="url(#gold)" stroke-width="3"/><circle cx="72" cy="92" r="28" fill="none" stroke="{SHADES["gold"].base}" '
        f'stroke-width="1" opacity=".6"/>'
        + path(star_path(72, 92, 27, 8, 0.72), "#fff", 'opacity=".08"')
        + letters("LV", 72, 58, 14, font="League Spartan", weight="bold")
    )
    hole = f'<mask id="hole"><rect width="{w}" height="{h}" fill="#fff"/><rect x="22" y="21" width="16" height="126" fill="#000"/></mask>'
    return (
        hole
        + group(body, 'mask="url(#hole)"')
        + group(gauge_frame(), 'transform="translate(22 21)"')
        + level
        + jewel(124, 97, 25)
        + coin(243, 110, 11.5)
    )


def status_glow(kit, w, h):
    """The same bar's gold catching the light; it fades in and out over the bar."""
    floor = h - 12
    lines = (
        rect(0, floor - 3, w, 2, "#fff6c8")
        + rect(22, 21, 16, 126, "none", 2, 'stroke="#fff6c8" stroke-width="2"')
        + '<circle cx="72" cy="92" r="32.5" fill="none" stroke="#fff6c8" stroke-width="3"/>'
        + rect(118, 42, 244, 50, "none", 9, 'stroke="#ffe9a0" stroke-width="1.5"')
    )
    return group(lines, 'filter="url(#halo)"') + group(lines, 'opacity=".55"')


def energy_crystal(kit, w, h):
    """The great crystal that holds the player's energy; black figures are written on its bright face."""
    e = SHADES["light"]
    cx, cy = 57, 105
    points = [
        (cx, 38),
        (cx + 35, 62),
        (cx + 48, 104),
        (cx + 33, 146),
        (cx, 169),
        (cx - 33, 146),
        (cx - 48, 104),
        (cx - 35, 62),
    ]
    inner = [(cx + (x - cx) * 0.76, cy + (y - cy) * 0.72) for x, y in points]
    colours = [e.light, "#ffe070", "#f2b428", "#c88a14", "#b87a10", "#e0a824", "#ffe88a", e.shine]
    facets = "".join(
        path(
            f"M{a[0]} {a[1]}L{b[0]} {b[1]}L{d[0]:.1f} {d[1]:.1f}L{c[0]:.1f} {c[1]:.1f}Z",
            colours[i],
            'stroke="#fff" stroke-width=".6" stroke-opacity=".5"',
        )
        for i, (a, b, c, d) in enumerate(zip(points, points[1:] + points[:1], inner, inner[1:] + inner[:1]))
    )
    rim = "M" + "L".join(f"{x} {y}" for x, y in points) + "Z"
    face = "M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in inner) + "Z"
    arms = f"M14 0Q18 30 {cx - 14} 44L{cx} 34L{cx + 14} 44Q96 30 100 0Z"
    mount = (
        path(arms, "#000", 'filter="url(#stone-dark)"')
        + path(arms, "url(#shade)")
        + path(arms, "none", f'stroke="{INK}" stroke-width="5"')
        + path(arms, "none", 'stroke="url(#gold)" stroke-width="2.4"')
        + path(
            bolt_path(cx, 17, 12),
            "#fff6c0",
            f'stroke="{INK}" stroke-width="4" paint-order="stroke" stroke-linejoin="round"',
        )
    )
    return (
        path(rim, "#000", 'opacity=".45" filter="url(#halo)" transform="translate(2 4)"')
        + path(rim, "#2a1602", 'stroke="#2a1602" stroke-width="8" stroke-linejoin="round"')
        + path(rim, "none", 'stroke="url(#gold)" stroke-width="5" stroke-linejoin="round"')
        + facets
        + path(face, "url(#gem-light)")
        + path(face, "#fff", 'opacity=".38"')
        + path(f"M{cx - 28} 78L{cx - 6} 60L{cx + 4} 62L{cx - 24} 88Z", "#fff", 'opacity=".8"')
        + mount
    )


def energy_mark(kit, w, h):
    """A bright crystal on which an energy price is written."""
    e = SHADES["light"]
    shape = f"M{w / 2} 3L{w - 5} {h * .28}L{w - 5} {h * .72}L{w / 2} {h - 3}L5 {h * .72}L5 {h * .28}Z"
    inner = f"M{w / 2} {h * .16}L{w * .82} {h * .34}L{w * .82} {h * .66}L{w / 2} {h * .84}L{w * .18} {h * .66}L{w * .18} {h * .34}Z"
    return (
        path(shape, "#2a1602", 'stroke="#2a1602" stroke-width="5" stroke-linejoin="round"')
        + path(shape, "url(#bar-light)", 'stroke="url(#gold)" stroke-width="2.4" stroke-linejoin="round"')
        + path(inner, "url(#gem-light)")
        + path(inner, "#fff", 'opacity=".45"')
        + path(f"M{w / 2} 7L{w * .3} {h * .2}L{w * .2} {h * .3}Z", e.shine, 'opacity=".9"')
    )


def menu_strip(kit, w, h):
    """The stone at the foot of the menu, without its buttons."""
    ground = f"M0 58Q90 34 200 44Q250 50 {w / 2} 30Q390 50 440 44Q550 34 {w} 58L{w} {h}L0 {h}Z"
    return (
        path(ground, "#000", 'filter="url(#stone-dark)"')
        + path(ground, "url(#shade)")
        + path(ground, "none", f'stroke="{INK}" stroke-width="5"')
        + path(ground, "none", 'stroke="url(#gold)" stroke-width="2.2"')
    )


def menu_wall(kit, w, h):
    """Stone that hides the menu's buttons behind a celebration."""
    studs = "".join(jewel(x - 9, 14, 18, "fire") for x in (40, w / 2, w - 40))
    return (
        slab(0, 0, w, h, 0)
        + gold_line(0, 0, w)
        + gold_line(0, 22, w)
        + recess(18, 44, w - 36, h - 62, 10)
        + gold_box(16, 42, w - 32, h - 58, 11, 2)
        + studs
    )


def stone_bar(kit, w, h):
    """The slab that drops behind a page's title."""
    studs = "".join(jewel(x - 9, h - 27, 18, "fire") for x in (40, w / 2, w - 40))
    return (
        slab(0, 0, w, h - 6, 0)
        + rect(0, h - 6, w, 6, "#000", 0, 'opacity=".4" filter="url(#haze)"')
        + recess(18, 12, w - 36, h - 46, 10)
        + gold_line(0, h - 32, w)
        + gold_line(0, h - 10, w)
        + studs
    )


def bar_end(kit, w, h):
    """The left end of a lying experience bar."""
    return (
        path(
            f"M{w} 0L{w * .55} 0L1 {h / 2}L{w * .55} {h}L{w} {h}Z",
            "url(#gold)",
            f'stroke="{INK}" stroke-width="2" stroke-linejoin="round"',
        )
        + f'<circle cx="{w * .58}" cy="{h / 2}" r="5" fill="{INK}"/><circle cx="{w * .58}" cy="{h / 2}" r="4" fill="url(#gem-fire)"/>'
    )


def standing_flag(kit, w, h, pole, cloth):
    """A flag whose pole's foot stands at the given x, at the bottom."""
    pole = float(pole)
    wide = 3.4 if w > 20 else 2
    top = h * 0.06
    if cloth == "duel":
        flag = f"M3 {top + 3}L{w - 3} {top + 3}L{w - 3} {h * .6}L{w / 2} {h * .72}L3 {h * .6}Z"
        sign = emblem(kit, "crossed-swords", "gold", w / 2 - 15, h * 0.16, 30, rim=40, shadow=False)
    else:
        flag = f"M{pole + 1} {top}L{w - 1.5} {top + h * .04}L{w * .84} {h * .32}L{w - 1.5} {h * .58}L{pole + 1} {h * .62}Z"
        sign = ""
    if cloth == "plaque":
        flag = f"M{pole} {top + 2}L{w - 1.5} {top + 1}L{w - 9} {h * .27}L{w - 1.5} {h * .49}L{pole} {h * .5}Z"
        shield = f"M1.5 3.5Q{pole} 0 {2 * pole - 1.5} 3.5L{2 * pole - 1.5} {h * .42}Q{2 * pole - 2} {h * .56} {pole} {h * .64}Q2 {h * .56} 1.5 {h * .42}Z"
        sign = path(shield, "url(#parchment)", f'stroke="{INK}" stroke-width="3" stroke-linejoin="round"') + path(
            shield, "none", 'stroke="url(#gold)" stroke-width="1.6" stroke-linejoin="round"'
        )
    return (
        f'<ellipse cx="{pole}" cy="{h - 2}" rx="{min(pole, 9)}" ry="2" fill="#000" opacity=".45"/>'
        + rect(pole - wide / 2 - 0.8, 1, wide + 1.6, h - 2, INK, 1.5)
        + rect(pole - wide / 2, 1.5, wide, h - 3.5, "url(#gold)", 1)
        + path(flag, "url(#enamel-red)", f'stroke="{INK}" stroke-width="{wide * .8}" stroke-linejoin="round"')
        + path(flag, "none", 'stroke="url(#gold)" stroke-width="1" stroke-linejoin="round"')
        + sign
    )


def hanging_flag(kit, w, h, colour="red"):
    """The pennant behind a menu row's icon."""
    shape = f"M4 4L{w - 4} 4L{w - 4} {h - 5}L{w / 2} {h - 18}L4 {h - 5}Z"
    enamel = {"red": "url(#enamel-red)", "white": "url(#enamel-white)"}[colour]
    return (
        group(path(shape, "#000"), 'transform="translate(1 3)" opacity=".4" filter="url(#haze)"')
        + path(shape, enamel, f'stroke="{INK}" stroke-width="5" stroke-linejoin="round"')
        + path(shape, "none", 'stroke="url(#gold)" stroke-width="2.4" stroke-linejoin="round"')
        + path(
            f"M10 10L{w - 10} 10L{w - 10} {h - 15}L{w / 2} {h - 26}L10 {h - 15}Z",
            "none",
            'stroke="#fff" stroke-width="1" opacity=".35"',
        )
    )
