"""Pictures of the menu's pages: bottom menu, title art, the shop and the small embedded ones."""
import base64
import math
import random

import ornaments
from ornaments import (
    gold_box,
    gold_line,
    group,
    letters,
    path,
    rect,
    recess,
    ribbon,
    slab,
    star_path,
)

from drawings import menu
from kit import Job
from palette import INK, SHADES, blur, document, emblem, gradient
from render import mark, picture

USES = ["render.py", "palette.py", "ornaments.py", "drawings/menu.py"]
LANGUAGES = ("en", "th")

# Middle and radius of each button, its sign, material and ground, and its name.
MENU = [
    ((27, 33), 25, "visored-helm", "silver", "water", {"en": "ME", "th": "ฉัน"}),
    ((92, 77), 43, "swords-emblem", "gold", "fire", {"en": "TROOP", "th": "ทีม"}),
    ((188, 53), 43, "card-pick", "gold", "dark", {"en": "CARDS", "th": "การ์ด"}),
    ((452, 53), 43, "shop", "gold", "forest", {"en": "SHOP", "th": "ร้านค้า"}),
    ((549, 77), 43, "three-friends", "gold", "water", {"en": "SOCIAL", "th": "โซเชียล"}),
    ((612, 33), 25, "cog", "silver", "dark", {"en": "MENU", "th": "เมนู"}),
    ((321, 86), 68, "world", "gold", "water", {"en": "WORLD", "th": "โลก"}),
]
LETTERING = {"en": "League Spartan", "th": "Loma"}
FACES = {"en": ("Quattrocento", "Lato"), "th": ("Loma", "Loma")}  # of titles, and of what stands below


def menu_button(kit, language, middle, radius, shape, shade, ground, names):
    x, y = middle
    small = radius < 30
    size = radius * (1.12 if small else 1.08)
    text = 13 if small else 25 if radius > 60 else 17
    if language == "th":
        text *= 0.98 if len(names[language]) > 6 else 1.12
    foot = y + radius * (0.98 if small else 0.6 if radius > 60 else 0.82)
    plaque = radius * (2.1 if small else 1.8)
    name = ribbon(
        x - plaque / 2, foot - text * 0.95, plaque, text * 1.5, "red", "tail", "tail", text * 0.3
    ) + letters(
        names[language],
        x,
        foot + text * (0.18 if language == "en" else 0.1),
        text,
        "#fff",
        "#2a0610",
        0.16,
        font=LETTERING[language],
        weight="bold",
    )
    return (
        f'<circle cx="{x}" cy="{y + 3}" r="{radius}" fill="#000" opacity=".5" filter="url(#haze)"/>'
        f'<circle cx="{x}" cy="{y}" r="{radius}" fill="{INK}"/>'
        f'<circle cx="{x}" cy="{y}" r="{radius - 2.5}" fill="url(#ground-{ground})" stroke="url(#gold)" stroke-width="{3 + radius * .03}"/>'
        f'<circle cx="{x}" cy="{y}" r="{radius * .82}" fill="none" stroke="{SHADES["gold"].light}" stroke-width="1" opacity=".5"/>'
        + emblem(kit, shape, shade, x - size / 2, y - size / 2 - radius * (0.1 if small else 0.16), size, rim=26)
        + f'<ellipse cx="{x}" cy="{y - radius * .55}" rx="{radius * .6}" ry="{radius * .25}" fill="#fff" opacity=".16"/>'
        + name
    )


def make_menu(kit, target, language, density):
    buttons = "".join(menu_button(kit, language, *button) for button in MENU)
    drawing = document(640, 142, menu.menu_strip(kit, 640, 142) + buttons, ornaments.DEFS)
    picture(drawing, density).save(target, **mark(density))


def make_portrait(kit, target):
    """The picture of every player who has none of his own."""
    body = rect(0, 0, 48, 48, "url(#ground-water)") + emblem(kit, "visored-helm", "silver", 3, 4, 42, rim=22)
    kit.svg(document(48, 48, body, ornaments.DEFS), target)


def rays(x, y, length, count, colour, opacity=0.15, wide=0.5):
    """Light that spreads from a point."""
    step = math.tau / count
    return "".join(
        path(
            f"M{x} {y}L{x + length * math.cos(a):.1f} {y + length * math.sin(a):.1f}"
            f"L{x + length * math.cos(a + step * wide):.1f} {y + length * math.sin(a + step * wide):.1f}Z",
            colour,
            f'opacity="{opacity}"',
        )
        for a in [i * step for i in range(count)]
    )


def framed(w, h, body, r=10):
    """A picture cut to a gold frame."""
    return (
        f'<clipPath id="frame"><rect x="2" y="2" width="{w - 4}" height="{h - 4}" rx="{r}"/></clipPath>'
        + group(body, 'clip-path="url(#frame)"')
        + gold_box(0, 0, w, h, r, 3)
    )


def make_stars(kit, target):
    """The quiet sky behind the enhancing and evolving of cards."""
    w, h = 640, 928
    dice = random.Random(7)
    sky = gradient("sky", [(0, "#0a0a26"), (0.45, "#1c1850"), (0.8, "#38235e"), (1, "#160f30")]) + rect(
        0, 0, w, h, "url(#sky)"
    )
    clouds = "".join(
        f'<ellipse cx="{dice.randint(0, w)}" cy="{dice.randint(60, 520)}" rx="{dice.randint(90, 220)}" ry="{dice.randint(30, 70)}" '
        f'fill="{dice.choice(["#6a4ac0", "#3a6ad0", "#a04a9a"])}" opacity=".2" transform="rotate(-24 320 300)"/>'
        for _ in range(16)
    )
    dust = "".join(
        f'<circle cx="{dice.uniform(0, w):.1f}" cy="{h * dice.random() ** 1.5:.1f}" r="{dice.choice((.6, .8, 1, 1.4))}" '
        f'fill="#fff" opacity="{dice.uniform(.3, .95):.2f}"/>'
        for _ in range(330)
    )
    bright = "".join(
        path(
            star_path(dice.randint(20, w - 20), dice.randint(20, 470), dice.randint(5, 11), 4, 0.16),
            "#fff",
            'opacity=".9"',
        )
        for _ in range(16)
    )
    c, y = w / 2, 300
    circle = "".join(
        f'<circle cx="{c}" cy="{y}" r="{r}" fill="none" stroke="#9ab0ff" stroke-width="{t}"/>'
        for r, t in ((250, 2), (238, 1), (170, 1), (120, 1.5))
    )
    circle += "".join(
        path(star_path(c, y, 238, 3, 0.5, t), "none", 'stroke="#9ab0ff" stroke-width="1.2"') for t in (0, 60)
    )
    kit.svg(
        document(
            w,
            h,
            sky + group(clouds, 'filter="url(#cloud)"') + dust + bright + group(circle, 'opacity=".2"'),
            ornaments.DEFS + blur("cloud", 34),
        ),
        target,
    )


DUEL = {"en": ("DUEL", "ARENA"), "th": ("ลานประลอง", "")}


def make_duel_title(kit, target, language):
    """The lobby's title; round and countdown are written on its right side."""
    w, h = 560, 160
    first, second = DUEL[language]
    face = {"en": "Quattrocento", "th": "Loma"}[language]
    words = (
        letters(first, 226, 74, 54, font=face, thick=0.16) + letters(second, 226, 128, 54, font=face, thick=0.16)
        if second
        else letters(first, 228, 95, 38, font=face, thick=0.16, weight="bold")
    )
    body = (
        rect(0, 0, w, h, "url(#ground-fire)")
        + rays(74, 80, 600, 28, "#ffc46b")
        + rect(330, 0, 240, h, "#16080c", 0, 'opacity=".35"')
        + recess(340, 16, 204, h - 32, 12)
        + emblem(kit, "swords-emblem", "gold", 8, 22, 116, rim=22)
        + words
    )
    kit.svg(document(w, h, framed(w, h, body), ornaments.DEFS), target)


def make_prize_title(kit, target):
    """A sheet between two lions; the prizes' title is written on it in brown."""
    w, h = 560, 124
    lion = emblem(kit, "lion", "gold", 10, 10, 104, rim=22)
    body = (
        rect(0, 0, w, h, "url(#ground-fire)")
        + rays(w / 2, h / 2, 400, 36, "#ffc46b")
        + rect(96, 20, w - 192, h - 40, "url(#parchment)", 8, f'stroke="{INK}" stroke-width="4"')
        + rect(96, 20, w - 192, h - 40, "none", 8, 'stroke="url(#gold)" stroke-width="2"')
        + rect(103, 27, w - 206, h - 54, "none", 5, 'stroke="#b08a4c" stroke-width="1"')
        + group(lion, f'transform="translate({w} 0) scale(-1 1)"')
        + lion
    )
    kit.svg(document(w, h, body + gold_line(0, 0, w) + gold_line(0, h - 4, w), ornaments.DEFS), target)


INVITE = {
    "en": ("INVITE YOUR FRIENDS", "Give them your ID and win gems and cards"),
    "th": ("ชวนเพื่อนมาเล่น", "ให้เพื่อนใส่ ID ของคุณ รับเจมและการ์ด"),
}


def make_invitation(kit, target, language):
    """The invitation's header: a light field for the player's id, a calm place for the share button."""
    w, h = 534, 271
    head, line = INVITE[language]
    face, small = FACES[language]
    low = 0 if language == "en" else 10  # the page's bag hangs over the upper edge, where Thai has its marks
    people = "".join(
        emblem(kit, shape, shade, x, y + low * 0.7, s, rim=24)
        for shape, shade, x, y, s in (
            ("present", "heart", 372, 84, 72),
            ("three-friends", "light", 205, 74, 88),
            ("card-pick", "dark", 96, 84, 72),
        )
    )
    body = (
        rect(0, 0, w, h, "url(#ground-water)")
        + rays(w / 2, 120, 520, 32, "#9be9ff")
        + rect(0, 168, w, 110, "#061434", 0, 'opacity=".5"')
        + people
        + letters(
            head,
            w / 2,
            44 + low,
            33 if language == "en" else 31,
            font=face,
            weight="normal" if language == "en" else "bold",
        )
        + f'<text x="{w / 2}" y="{66 + low * 0.8}" font-family="{small}" font-weight="bold" font-size="15" fill="#e8f8ff" text-anchor="middle">{line}</text>'
        + rect(56, 184, 212, 48, "url(#parchment)", 10, f'stroke="{INK}" stroke-width="4"')
        + rect(56, 184, 212, 48, "none", 10, 'stroke="url(#gold)" stroke-width="2"')
    )
    kit.svg(document(w, h, framed(w, h, body, 12), ornaments.DEFS), target)


# Shop carousel

SUMMONS = {  # the pot that the cards rise from, the cards and the light behind them
    1: ("copper", ["common"], "water"),
    2: ("silver", ["uncommon", "rare", "uncommon"], "dark"),
    3: ("gold", ["uncommon", "rare", "rare", "epic", "rare", "rare", "uncommon"], "fire"),
}


def make_summon_offer(kit, target, number):
    """What a summon promises; the lower part stays plain for its title and its button."""
    w, h = 430, 300
    kind, cards, light = SUMMONS[number]
    c = w / 2

    def placed(name, x, y, width, height, more=""):
        file = kit.out / f"parts/summon/{name}.png"
        data = base64.b64encode(file.read_bytes()).decode()
        return f'<image x="{x}" y="{y}" width="{width}" height="{height}" xlink:href="data:image/png;base64,{data}" {more}/>'

    fan = ""
    for i, name in sorted(enumerate(cards), key=lambda card: -abs(card[0] - (len(cards) - 1) / 2)):
        turn = (i - (len(cards) - 1) / 2) * 15
        fan += placed(f"backcard_{name}", c - 50, 12, 100, 150, f'transform="rotate({turn} {c} 260)"')
    body = (
        placed("summon_bg", 0, -290, w, w * 1.5)
        + rect(0, 0, w, h, SHADES[light].deep, 0, 'opacity=".5"')
        + rays(c, 110, 480, 26, SHADES[light].light, 0.13)
        + fan
        + placed(f"{kind}_bigpot", c - 84, 130, 168, 112)
        + slab(0, 192, w, h - 192, 0)
        + gold_line(0, 190, w)
    )
    kit.svg(document(w, h, framed(w, h, body, 14), ornaments.DEFS), target)


# News, and what the application framework draws with

NEWS = [
    ("fire", "spiked-dragon-head", {
        "en": ("NEW CARDS", "Summon them from the flames"), "th": ("การ์ดใหม่", "อัญเชิญจากเปลวไฟ")}),
    ("water", "crossed-swords", {
        "en": ("DUEL SEASON", "Three prize cards every round"), "th": ("ศึกชิงรางวัล", "การ์ดรางวัลสามใบทุกรอบ")}),
    ("dark", "greek-temple", {
        "en": ("GOD LEGACY", "Gold, strength and skills"), "th": ("GOD LEGACY", "เหรียญทอง พลัง และสกิล")}),
]


def make_news(kit, target, number, language):
    w, h = 580, 240
    ground, shape, words = NEWS[number]
    head, line = words[language]
    face, small = FACES["en"][0] if head.isascii() else FACES[language][0], FACES[language][1]
    body = (
        rect(0, 0, w, h, f"url(#ground-{ground})")
        + rays(430, 120, 620, 32, SHADES[ground].light, 0.2)
        + '<circle cx="430" cy="120" r="150" fill="url(#glow)" opacity=".45"/>'
        + emblem(kit, shape, ground, 318, 8, 224, rim=20)
        + letters(head, 170, 116, 42, font=face)
        + ribbon(16, 140, 306, 36, "red", "tail", "tail")
        + f'<text x="169" y="164" font-family="{small}" font-weight="bold" font-size="17" fill="#fff" text-anchor="middle">{line}</text>'
    )
    picture = kit.picture(document(w, h, framed(w, h, body, 0), ornaments.DEFS))
    picture.convert("RGB").save(target, quality=90)


def make_patterns(kit, target):
    """Tiling grounds: four of 16 by 16, below them one of 32 by 32."""
    body = ""
    for i, (light, deep) in enumerate(
        (("#cfe4f6", "#c2daf0"), ("#35507c", "#2f4870"), ("#e4e4e6", "#dadadd"), ("#5a5a60", "#525258"))
    ):
        body += rect(i * 16, 0, 16, 16, light) + rect(i * 16, 0, 8, 8, deep) + rect(i * 16 + 8, 8, 8, 8, deep)
    body += rect(0, 16, 32, 32, "#e8e4dc") + rect(0, 16, 32, 1, "#d4cfc4") + rect(0, 16, 1, 32, "#d4cfc4")
    kit.svg(document(64, 48, body), target)


def make_network_bar(kit, target):
    """The sheet of a social network's navigation bar, in plain blue."""

    def label(text, x, y, w, h, size=24):
        return f'<text x="{x + w / 2}" y="{y + h / 2 + size * .35}" font-family="Lato" font-weight="bold" font-size="{size}" fill="#fff" text-anchor="middle">{text}</text>'

    blue = gradient("sea", [(0, "#5a8ac8"), (1, "#2c5896")]) + gradient("deep", [(0, "#24487c"), (1, "#3a68a8")])
    body = blue + rect(0, 0, 8, 128, "url(#sea)")
    body += (
        label("Login", 161, 0, 102, 40) + label("Logout", 264, 0, 131, 40) + label("Select Friends", 161, 40, 248, 39)
    )
    for y, fill, names in (
        (79, "sea", ("Cancel", "OK", "Back")),
        (138, "deep", ("Cancel", "OK", "Back")),
        (197, "sea", ("Selected", "All")),
    ):
        for x, name in zip((161, 282, 403), names):
            body += rect(x + 2, y + 4, 116, 50, f"url(#{fill})", 8, 'stroke="#1c3860" stroke-width="2"') + label(
                name, x, y, 120, 58, 22
            )
    body += (
        rect(0, 128, 160, 88, "#c8d4e4")
        + rect(10, 142, 140, 60, "#fff", 30, 'stroke="#8a9ab4" stroke-width="2"')
        + '<circle cx="36" cy="169" r="9" fill="none" stroke="#8a9ab4" stroke-width="4"/><path d="M43 176L51 184" stroke="#8a9ab4" stroke-width="5" stroke-linecap="round"/>'
    )
    kit.svg(document(523, 256, body), target)


def jobs(kit):
    for language in LANGUAGES:
        yield Job([f"spritesheet/{language}/worldmenu.png"], make_menu, (language, kit.density))
        yield Job([f"spritesheet/{language}/duelbg.png"], make_duel_title, (language,))
        yield Job([f"spritesheet/{language}/inviteBG.png"], make_invitation, (language,))
        for number in range(len(NEWS)):
            yield Job([f"news/{language}/promotion_{number + 1}.jpg"], make_news, (number, language))
    yield Job(["icon/icon48x48.png"], make_portrait)
    yield Job(["map/star_bg.png"], make_stars)
    yield Job(["map/lionBG.png"], make_prize_title)
    for number in SUMMONS:
        kind, cards, _ = SUMMONS[number]
        parts = ["summon_bg", f"{kind}_bigpot", *(f"backcard_{name}" for name in dict.fromkeys(cards))]
        yield Job([f"summon/summon{number}.png"], make_summon_offer, (number,), [f"parts/summon/{name}.png" for name in parts])
    yield Job(["kit/CanvasBackground.png"], make_patterns)
    yield Job(["kit/CanvasFacebook.png"], make_network_bar)
