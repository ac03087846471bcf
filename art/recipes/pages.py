"""Pictures of the menu's pages: bottom menu, title art, shop and summon, and the small embedded ones."""
import math

import ornaments
import pieces
from ornaments import card_back, coin, gold_box, gold_line, group, jewel, letters, path, rect, recess, ribbon, slab, star_path
from PIL import Image

from kit import Job
from palette import INK, PARCHMENT, SHADES, document, emblem, gem

USES = ["palette.py", "ornaments.py", "pieces.py"]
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


def menu_button(kit, language, middle, radius, shape, shade, ground, names):
    x, y = middle
    small = radius < 30
    size = radius * (1.12 if small else 1.08)
    text = 11 if small else 24 if radius > 60 else 16
    if language == "th":
        text *= 1.12
    foot = y + radius * (.98 if small else .6 if radius > 60 else .82)
    plaque = radius * (1.9 if small else 1.72)
    name = (ribbon(x - plaque / 2, foot - text * .95, plaque, text * 1.5, "red", "tail", "tail", text * .3)
            + letters(names[language], x, foot + text * (.18 if language == "en" else .1), text, "#fff", "#2a0610", .16,
                      font=LETTERING[language], weight="bold"))
    return (f'<circle cx="{x}" cy="{y + 3}" r="{radius}" fill="#000" opacity=".5" filter="url(#haze)"/>'
            f'<circle cx="{x}" cy="{y}" r="{radius}" fill="{INK}"/>'
            f'<circle cx="{x}" cy="{y}" r="{radius - 2.5}" fill="url(#ground-{ground})" stroke="url(#gold)" stroke-width="{3 + radius * .03}"/>'
            f'<circle cx="{x}" cy="{y}" r="{radius * .82}" fill="none" stroke="{SHADES["gold"].light}" stroke-width="1" opacity=".5"/>'
            + emblem(kit, shape, shade, x - size / 2, y - size / 2 - radius * (.1 if small else .16), size, rim=26)
            + f'<ellipse cx="{x}" cy="{y - radius * .55}" rx="{radius * .6}" ry="{radius * .25}" fill="#fff" opacity=".16"/>' + name)


def make_menu(kit, target, language):
    buttons = "".join(menu_button(kit, language, *button) for button in MENU)
    kit.svg(document(640, 142, pieces.menu_strip(kit, 640, 142) + buttons, ornaments.DEFS), target)


def make_portrait(kit, target):
    """The picture of every player who has none of his own."""
    body = (rect(0, 0, 48, 48, "url(#ground-water)") + emblem(kit, "visored-helm", "silver", 3, 4, 42, rim=22))
    kit.svg(document(48, 48, body, ornaments.DEFS), target)


def jobs(kit):
    for language in LANGUAGES:
        yield Job([f"spritesheet/{language}/worldmenu.png"], make_menu, (language,))
    yield Job(["icon/icon48x48.png"], make_portrait)
