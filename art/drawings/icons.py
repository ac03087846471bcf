"""Signs: icons of every size, bottles, gems and stars."""
from ornaments import bolt_path, bottle, coin, gold_box, group, jewel, letters, path, slab, star, star_path
from palette import ELEMENTS, SHADES, INK, emblem, gem


def icon(kit, w, h, shape, shade="gold", scale=0.9, turn=0):
    """A fantasy shape in one material, centred."""
    size = min(w, h) * float(scale)
    body = emblem(kit, shape, shade, (w - size) / 2, (h - size) / 2, size, rim=30)
    return group(body, f'transform="rotate({turn} {w / 2} {h / 2})"')


def pair(kit, w, h, back, back_shade, front, front_shade):
    """A large shape with a smaller one before its lower right corner."""
    s = min(w, h)
    return emblem(kit, back, back_shade, w * 0.03, h * 0.03, s * 0.8, rim=30) + emblem(
        kit, front, front_shade, w * 0.46, h * 0.46, s * 0.52, rim=44
    )


def planet(kit, w, h):
    s = min(w, h)
    return f'<circle cx="{w / 2}" cy="{h / 2}" r="{s * .46}" fill="url(#gem-water)"/>' + emblem(
        kit, "world", "forest", w / 2 - s * 0.49, h / 2 - s * 0.49, s * 0.98, rim=16
    )


def badge(kit, w, h, shape, shade="gold", ground="dark"):
    """A small round sign that reads at any size."""
    r = min(w, h) / 2 - 1
    size = r * 1.42
    return (
        f'<circle cx="{w / 2}" cy="{h / 2}" r="{r}" fill="{INK}"/>'
        f'<circle cx="{w / 2}" cy="{h / 2}" r="{r - 1}" fill="url(#ground-{ground})" stroke="url(#gold)" stroke-width="1.6"/>'
        + emblem(
            kit,
            shape,
            shade,
            w / 2 - size / 2,
            h / 2 - size / 2,
            size,
            rim=56,
            shadow=False,
            face=SHADES[shade].shine,
        )
    )


def numbered(kit, w, h, text, ground="fire"):
    """A round badge with a figure."""
    r = min(w, h) / 2 - 1
    return (
        f'<circle cx="{w / 2}" cy="{h / 2}" r="{r}" fill="{INK}"/>'
        f'<circle cx="{w / 2}" cy="{h / 2}" r="{r - 1}" fill="url(#ground-{ground})" stroke="url(#gold)" stroke-width="1.6"/>'
        + letters(text, w / 2, h / 2 + r * 0.5, r * 1.45, thick=0.16, font="League Spartan", weight="bold")
    )


def element_ball(kit, w, h, element):
    return gem(kit, element, w / 2, h / 2, min(w, h) / 2 - 0.5)


def element_flag(kit, w, h, element):
    """A pennant in the corner of a card."""
    shape = f"M3 0L{w} 0L{w} {h - 1}L{w * .56} {h * .8}L3 {h - 1}Z"
    return (
        path(shape, SHADES[element].deep)
        + path(
            f"M4.5 0L{w - 1.5} 0L{w - 1.5} {h - 3.5}L{w * .56} {h * .73}L4.5 {h - 3.5}Z",
            f"url(#bar-{element})",
            'stroke="url(#gold)" stroke-width="1.4"',
        )
        + emblem(
            kit,
            ELEMENTS[element].sign,
            element,
            w * 0.17,
            -h * 0.01,
            w * 0.76,
            rim=64,
            shadow=False,
            face=SHADES[element].shine,
        )
    )


def flask(kit, w, h, shade, sign, full="full"):
    s = min(w * 0.9, h * 0.72)
    deep = SHADES[shade].deep
    if sign == "bolt":
        mark = path(
            bolt_path(w / 2, h * 0.71, s * 0.27),
            "#fff",
            f'stroke="{deep}" stroke-width="{s * .075}" paint-order="stroke" stroke-linejoin="round"',
        )
    else:
        mark = emblem(kit, sign, shade, w / 2 - s * 0.24, h * 0.52, s * 0.48, rim=60, shadow=False, face="#fff")
    return bottle((w - s) / 2, 1, s, h - 2, shade, mark, full == "full")


def jewels(kit, w, h, count, chest=""):
    """A heap of cut stones, larger and larger, at last in a chest."""
    count = int(count)
    places = {
        1: [(0.5, 0.5, 0.8)],
        2: [(0.34, 0.4, 0.5), (0.66, 0.62, 0.5)],
        3: [(0.5, 0.3, 0.48), (0.28, 0.66, 0.48), (0.72, 0.66, 0.48)],
        5: [(0.5, 0.2, 0.38), (0.27, 0.44, 0.4), (0.73, 0.44, 0.4), (0.34, 0.76, 0.42), (0.68, 0.76, 0.42)],
        7: [
            (0.5, 0.17, 0.34),
            (0.28, 0.34, 0.34),
            (0.72, 0.34, 0.34),
            (0.17, 0.64, 0.36),
            (0.83, 0.64, 0.36),
            (0.5, 0.52, 0.42),
            (0.34, 0.8, 0.4),
            (0.66, 0.8, 0.4),
        ],
    }[count]
    s = min(w, h)
    ox, oy = (w - s) / 2, (h - s) / 2
    if not chest:
        return "".join(jewel(ox + (x - z / 2) * s, oy + (y - z / 2) * s, z * s) for x, y, z in places)
    heap = "".join(
        jewel(ox + (0.2 + x * 0.6 - z * 0.3) * s, oy + (0.02 + y * 0.5 - z * 0.25) * s, z * 0.62 * s)
        for x, y, z in places
    )
    return heap + emblem(kit, "open-chest", "gold", ox + s * 0.04, oy + s * 0.14, s * 0.92, rim=22)


def shop_stage(kit, w, h, inside):
    """A niche of stone for the goods of the shop."""
    arch = f"M8 {h - 8}L8 {h * .34}Q8 8 {w / 2} 8Q{w - 8} 8 {w - 8} {h * .34}L{w - 8} {h - 8}Z"
    return (
        slab(2, 2, w - 4, h - 4, 12)
        + path(arch, "url(#ground-dark)", 'stroke="#000" stroke-width="3"')
        + f'<circle cx="{w / 2}" cy="{h * .5}" r="{w * .42}" fill="url(#glow)" opacity=".38"/>'
        + path(arch, "none", 'stroke="url(#gold)" stroke-width="2"')
        + inside
        + gold_box(1, 1, w - 2, h - 2, 12, 2.5)
    )


def shop_jewels(kit, w, h, count, chest=""):
    size = w * 0.66
    inside = group(jewels(kit, size, size, count, chest), f'transform="translate({(w - size) / 2} {h * .2})"')
    return shop_stage(kit, w, h, inside)


def shop_flask(kit, w, h, shade, sign):
    inside = group(flask(kit, w * 0.5, h * 0.62, shade, sign), f'transform="translate({w * .25} {h * .18})"')
    return shop_stage(kit, w, h, inside)


def shop_icon(kit, w, h, shape, shade):
    return shop_stage(kit, w, h, emblem(kit, shape, shade, w * 0.18, h * 0.2, w * 0.64, rim=24))


def stars(kit, w, h, shade):
    return star(w / 2, h / 2 + 0.6, min(w, h) * 0.42, shade)


def gold_coin(kit, w, h):
    return coin(w / 2, h / 2, min(w, h) / 2 - 0.5)


def ball(kit, w, h, shade):
    return gem(kit, shade, w / 2, h / 2, min(w, h) / 2 - 0.5, sign=False)


def notice(kit, w, h, shape, shade):
    """A sign that pulses in the status bar while somebody waits."""
    s = min(w, h)
    return (
        path(star_path(w / 2, h / 2, s * 0.52, 12, 0.8), INK)
        + path(star_path(w / 2, h / 2, s * 0.48, 12, 0.8), f"url(#gem-{shade})")
        + emblem(kit, shape, shade, w / 2 - s * 0.32, h / 2 - s * 0.32, s * 0.64, rim=44, shadow=False, face="#fff")
    )


def arrow(kit, w, h, shade, turn=0):
    """A broad arrow; it points up before it is turned."""
    turn = float(turn)
    a, b = (w, h) if turn % 180 == 0 else (h, w)
    m = 3
    shape = f"M{a / 2} {m}L{a - m} {b * .5}L{a * .7} {b * .5}L{a * .7} {b - m}L{a * .3} {b - m}L{a * .3} {b * .5}L{m} {b * .5}Z"
    e = SHADES[shade]
    drawn = (
        path(shape, e.deep, f'stroke="{e.deep}" stroke-width="5" stroke-linejoin="round"')
        + group(path(shape, f"url(#bar-{shade})"), 'filter="url(#bevel-fine)"')
        + path(shape, "none", f'stroke="{e.shine}" stroke-width="1" opacity=".8"')
    )
    return group(drawn, f'transform="translate({w / 2} {h / 2}) rotate({turn}) translate({-a / 2} {-b / 2})"')


def tick(kit, w, h):
    """A check mark on a green seal."""
    c = w / 2
    d = f"M{w * .26} {h * .52}L{w * .44} {h * .69}L{w * .76} {h * .32}"
    return (
        f'<circle cx="{c}" cy="{h / 2}" r="{w * .47}" fill="{INK}"/><circle cx="{c}" cy="{h / 2}" r="{w * .43}" fill="url(#gem-forest)" stroke="url(#gold)" stroke-width="2"/>'
        + path(d, "none", 'stroke="#0f3a18" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"')
        + path(d, "none", 'stroke="#fff" stroke-width="5.5" stroke-linecap="round" stroke-linejoin="round"')
    )


def stamp(kit, w, h):
    """The mark on a day whose reward has been taken."""
    c = w / 2
    return group(
        f'<circle cx="{c}" cy="{c}" r="{w * .42}" fill="#b01c2c" fill-opacity=".25" stroke="#c82438" stroke-width="6"/>'
        f'<circle cx="{c}" cy="{c}" r="{w * .35}" fill="none" stroke="#c82438" stroke-width="2"/>'
        + path(
            f"M{w * .27} {h * .52}L{w * .44} {h * .68}L{w * .74} {h * .34}",
            "none",
            'stroke="#fff" stroke-width="17" stroke-linecap="round" stroke-linejoin="round"',
        )
        + path(
            f"M{w * .27} {h * .52}L{w * .44} {h * .68}L{w * .74} {h * .34}",
            "none",
            'stroke="#c82438" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"',
        ),
        f'transform="rotate(-10 {c} {c})"',
    )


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
