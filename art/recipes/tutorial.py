"""The pictures that Mali shows to new players, put together from the game's own art, with words in both languages."""
import math

from PIL import Image, ImageDraw, ImageFilter

from fairy import DEFS as FAIRY_DEFS, mali
from kit import Job
from lettering import TITLE_DEFS, letters, title
from palette import ELEMENTS, document, emblem, gem, gradient
from render import picture

USES = ["fairy.py", "lettering.py", "palette.py", "render.py"]
WIDTH, HEIGHT = 560, 640
ATLAS = ["spritesheet/bigasset.png", "spritesheet/bigasset.tsv"]
CARDS = "server/assets/game/pictures/cards"
TROOP = (30, 20, 18, 8, 10, 14)  # the cards that appear in the pictures

WORDS = {
    "en": {
        "welcome_1": ("Welcome", "to the world of Endiorus"),
        "welcome_2": ("Your Troop", "Heroes, beasts and gods, sealed into cards"),
        "battle_1": ("Drag a Gem", "Line up three or more of one colour"),
        "battle_2": ("The Battle", "Monsters", "Your cards", "HP", "Effects"),
        "element": ("Elements", "Follow an arrow: double damage!", "Light and Dark strike each other hard"),
        "level_up": ("Level Up!", "More energy", "Higher cost limit", "Stronger cards for your troop"),
        "enhance": ("Enhance", "Up to five cards give their power to one"),
        "evolve": ("Evolve", "Maximum level and the right cards", "make a mightier form"),
    },
    "th": {
        "welcome_1": ("ยินดีต้อนรับ", "สู่โลกแห่งเอนดิออรัส"),
        "welcome_2": ("ทีมของคุณ", "วีรชน สัตว์ร้าย และทวยเทพที่ถูกผนึกในการ์ด"),
        "battle_1": ("ลากอัญมณี", "เรียงสีเดียวกันตั้งแต่ 3 เม็ดขึ้นไป"),
        "battle_2": ("การต่อสู้", "มอนสเตอร์", "การ์ดของคุณ", "HP", "สถานะ"),
        "element": ("ธาตุ", "โจมตีตามลูกศร แรงเป็นสองเท่า!", "แสงกับมืดต่างแพ้ทางกัน"),
        "level_up": ("เลเวลอัป!", "พลังงานเพิ่มขึ้น", "เพดาน Cost สูงขึ้น", "จัดทีมด้วยการ์ดที่แข็งแกร่งกว่าเดิม"),
        "enhance": ("เสริมพลัง", "การ์ดสูงสุด 5 ใบมอบพลังให้การ์ดหนึ่งใบ"),
        "evolve": ("วิวัฒนาการ", "การ์ดเลเวลสูงสุดกับการ์ดที่ต้องใช้", "รวมกันเป็นร่างที่ยิ่งใหญ่กว่าเดิม"),
    },
}


def medium(card):
    return f"{CARDS}/medium/{card}.jpg"


def scene(number):
    return f"server/pictures/scene/scene_{number}.jpg"


def jobs(kit):
    pages = {
        "01_welcome_1": (welcome, [scene(51)]),
        "02_welcome_2": (troop, [scene(1), *map(medium, (8, 10, 20, 14, 30))]),
        "03_battle_1": (dragging, ATLAS),
        "04_battle_2": (battle, [scene(51), *ATLAS, "monster/2.png", "monster/4.png", "monster/8.png", *map(medium, TROOP)]),
        "05_element": (elements, []),
        "06_level_up01": (level_up, [scene(68)]),
        "07_enhance": (enhance, [scene(28), *map(medium, TROOP)]),
        "08_evolve": (evolve, [scene(38), *map(medium, (27, 30, 14, 8))]),
    }
    for name, (draw, inputs) in pages.items():
        for language in WORDS:
            yield Job([f"tutorial/{language}/{name}.png"], make_page, (draw.__name__, language), list(inputs))


# Parts


class Page:
    """A framed picture, made of pasted art and drawings."""

    def __init__(self, kit, language):
        self.kit, self.language = kit, language
        self.picture = Image.new("RGBA", (WIDTH, HEIGHT), "#1c1226")

    def ground(self, path, dim=0.35, focus=0.5):
        """Fills the page with a place, softened."""
        place = Image.open(self.kit.out / path).convert("RGB")
        wide = HEIGHT * place.width // place.height
        place = place.resize((wide, HEIGHT), Image.LANCZOS).filter(ImageFilter.GaussianBlur(2))
        left = int((wide - WIDTH) * focus)
        self.picture.paste(place.crop((left, 0, left + WIDTH, HEIGHT)), (0, 0))
        self.picture.alpha_composite(Image.new("RGBA", self.picture.size, (18, 8, 28, int(255 * dim))))

    def paste(self, picture, x, y, width=None, turn=0, shadow=8):
        """Pastes a picture with its middle at (x, y), on a soft shadow."""
        if width:
            picture = picture.resize((int(width), int(width * picture.height / picture.width)), Image.LANCZOS)
        if turn:
            picture = picture.rotate(turn, Image.BICUBIC, expand=True)
        left, top = int(x - picture.width / 2), int(y - picture.height / 2)
        if shadow:
            dark = Image.new("RGBA", self.picture.size)
            dark.paste((0, 0, 0, 170), (left + shadow // 2, top + shadow), picture.getchannel("A"))
            self.picture.alpha_composite(dark.filter(ImageFilter.GaussianBlur(shadow)))
        layer = Image.new("RGBA", self.picture.size)
        layer.paste(picture, (left, top))
        self.picture.alpha_composite(layer)

    def card(self, number, x, y, width, turn=0):
        card = Image.open(self.kit.out / medium(number)).convert("RGBA")
        corners = Image.new("L", card.size, 0)
        ImageDraw.Draw(corners).rounded_rectangle((0, 0, card.width - 1, card.height - 1), card.width // 18, fill=255)
        card.putalpha(corners)
        self.paste(card, x, y, width, turn)

    def piece(self, name):
        """A piece of the main atlas."""
        for row in (self.kit.out / ATLAS[1]).read_text().splitlines():
            key, *box = row.split("\t")
            if key.strip() == name:
                x, y, width, height = map(int, box[:4])
                return Image.open(self.kit.out / ATLAS[0]).convert("RGBA").crop((x, y, x + width, y + height))
        raise KeyError(name)

    def draw(self, body, defs=""):
        self.picture.alpha_composite(picture(document(WIDTH, HEIGHT, body, TITLE_DEFS + defs)))

    def words(self, text, x, y, size, colour="#fff6dc", anchor="middle"):
        family = {"en": "Lato", "th": "Loma"}[self.language]
        style = f'x="{x}" y="{y}" font-family="{family}" font-weight="bold" font-size="{size}" text-anchor="{anchor}"'
        self.draw(
            f'<text {style} fill="#1a0a10" stroke="#1a0a10" stroke-width="{size * .24}" stroke-linejoin="round" opacity=".85">{text}</text>'
            f'<text {style} fill="{colour}">{text}</text>'
        )

    def heading(self, text, y=66):
        """The page's name on a red ribbon."""
        if self.language == "en":
            path, width = letters(text, 42, 900, 0.03)
            word, move = f'<path d="{path}"/>', f"translate({WIDTH / 2 - width / 2:.0f},{y})"
        else:
            word = f'<text font-family="Norasi" font-weight="bold" font-size="46" text-anchor="middle">{text}</text>'
            width, move = 20 * len(text), f"translate({WIDTH / 2},{y})"
        half = max(150, width / 2 + 44)
        a, b, top, low = WIDTH / 2 - half, WIDTH / 2 + half, y - 44, y + 18
        self.draw(
            f'<g stroke="#1a0a10" stroke-width="4" stroke-linejoin="round"><path d="M{a + 12} {top + 14} L{a - 40} {top + 14} L{a - 22} {top + 42} L{a - 40} {low + 14} L{a + 26} {low + 14}Z '
            f'M{b - 12} {top + 14} L{b + 40} {top + 14} L{b + 22} {top + 42} L{b + 40} {low + 14} L{b - 26} {low + 14}Z" fill="#7a1420"/>'
            f'<path d="M{a} {top} H{b} V{low} H{a}Z" fill="url(#ribbon)"/></g>'
            f'<path d="M{a} {top + 5} H{b} M{a} {low - 5} H{b}" stroke="url(#title-gold)" stroke-width="3"/>'
            f'<g transform="{move}"><g fill="#2c0a12" stroke="#2c0a12" stroke-width="8" stroke-linejoin="round">{word}</g>'
            f'<g fill="url(#lit)" filter="url(#bevel-fine)">{word}</g></g>',
            gradient("ribbon", [(0, "#e8485a"), (0.5, "#b81c34"), (1, "#7a1024")])
            + gradient(
                "lit",
                [(0, "#ffffff"), (0.5, "#ffe9a0"), (1, "#f0a83c")],
                'gradientUnits="userSpaceOnUse" x1="0" y1="-34" x2="0" y2="4"',
            ),
        )

    def caption(self, *rows):
        """One or two lines on a dark band at the foot of the page."""
        tall = 30 + 32 * len(rows)
        self.draw(
            f'<rect y="{HEIGHT - tall - 16}" width="{WIDTH}" height="{tall + 16}" fill="#14081c" opacity=".78"/>'
            f'<path d="M0 {HEIGHT - tall - 16} H{WIDTH}" stroke="url(#title-gold)" stroke-width="3"/>'
        )
        for i, row in enumerate(rows):
            self.words(row, WIDTH / 2, HEIGHT - tall + 14 + i * 32, 24)

    def save(self, path):
        """Adds the frame and rounds the corners."""
        self.draw(
            f'<rect x="5" y="5" width="{WIDTH - 10}" height="{HEIGHT - 10}" rx="20" fill="none" stroke="#1a0a10" stroke-width="12"/>'
            f'<rect x="5" y="5" width="{WIDTH - 10}" height="{HEIGHT - 10}" rx="20" fill="none" stroke="url(#title-gold)" stroke-width="6"/>'
        )
        mask = picture(document(WIDTH, HEIGHT, f'<rect width="{WIDTH}" height="{HEIGHT}" rx="25"/>')).getchannel("A")
        self.picture.putalpha(mask)
        self.picture.save(path, optimize=True)


def arrow(path, tip, turn, colour="#ffd45c", width=9):
    """A bold arrow along a path; its head sits at the tip."""
    head = "M0 0 L-26 -17 L-19 0 L-26 17Z"

    def strokes(tint, grow):
        return (
            f'<path d="{path}" fill="none" stroke="{tint}" stroke-width="{width + grow}" stroke-linecap="round" stroke-linejoin="round"/>'
            f'<path d="{head}" transform="translate({tip[0]},{tip[1]}) rotate({turn})" fill="{tint}" stroke="{tint}" stroke-width="{grow}" stroke-linejoin="round"/>'
        )

    return strokes("#2c0f1c", 8) + strokes(colour, 0)


def rays(x, y, reach, count=18, colour="#ffe9a0"):
    """A fan of light."""
    fan = "".join(
        f'<path d="M0 0 L{reach * math.cos(a - .07):.0f} {reach * math.sin(a - .07):.0f} L{reach * math.cos(a + .07):.0f} {reach * math.sin(a + .07):.0f}Z"/>'
        for a in (i * 2 * math.pi / count for i in range(count))
    )
    return f'<g transform="translate({x},{y})" fill="url(#fan)">{fan}</g>', gradient(
        "fan", [(0, colour, 0.85), (1, colour, 0)], f'gradientUnits="userSpaceOnUse" cx="0" cy="0" r="{reach}"', "radial"
    )


# Pages


def make_page(kit, path, draw, language):
    page = Page(kit, language)
    globals()[draw](page, WORDS[language])
    page.save(path)


def welcome(page, words):
    page.ground(scene(51), 0.1)
    page.draw(*rays(280, 330, 420))
    page.draw(title(280, 34, 430))
    guide = picture(document(640, 400, mali("happy_1"), FAIRY_DEFS))
    page.paste(guide, 280, 440, 560, shadow=0)
    page.caption("", "")
    page.words(words["welcome_1"][0], 280, 566, 36, "#ffe070")
    page.words(words["welcome_1"][1], 280, 603, 25)


def troop(page, words):
    page.ground(scene(1), 0.3)
    page.draw(*rays(280, 350, 460))
    for i, card in enumerate((8, 10, 20, 14, 30)):  # a hand of cards, the middle one in front
        side = (-2, 2, -1, 1, 0)[i]
        page.card(card, 280 + side * 94, 312 + 16 * side * side, 214 - 16 * abs(side), -side * 10)
    page.heading(words["welcome_2"][0])
    page.caption(words["welcome_2"][1])


BOARD = (
    "fire water forest heart light",
    "water fire dark water forest",
    "light dark fire fire water",
    "forest heart light dark heart",
)


def dragging(page, words):
    """A fire gem on its way to two others."""
    left, top, step = 15, 118, 106
    for row, gems in enumerate(BOARD):
        for column, element in enumerate(gems.split()):
            tile = page.piece("battle_chessbg_soft" if (row + column) % 2 else "battle_chessbg_hard")
            x, y = left + column * step + 53, top + row * step + 51
            page.paste(tile.resize((106, 102)), x, y, shadow=0)
    page.draw(
        f'<rect x="{left + step}" y="{top + 2 * step - 4}" width="{3 * step}" height="104" rx="18" fill="#ffd95c" opacity=".55"/>'
        f'<rect x="{left + step}" y="{top + 2 * step - 4}" width="{3 * step}" height="104" rx="18" fill="none" stroke="#fff0a8" stroke-width="5"/>'
    )
    for row, gems in enumerate(BOARD):
        for column, element in enumerate(gems.split()):
            if (row, column) != (1, 1):
                page.paste(page.piece(f"diamond_{element}"), left + column * step + 53, top + row * step + 51, shadow=0)
    spots = [(left + c * step + 53, top + r * step + 51) for r, c in ((1, 1), (2, 1), (2, 2), (2, 3))]
    page.paste(page.piece("diamond_fire"), *spots[1], 122, shadow=10)
    (x0, y0), (x1, y1) = spots[0], spots[1]
    page.draw(
        arrow(f"M{x0} {y0 - 34} V{y1 - 50}", (x1, y1 - 34), 90, "#ffffff")
        + f'<g transform="translate({x1 + 2},{y1 + 4})">{emblem(page.kit, "pointing", "light", 0, 0, 96, 30)}</g>'
    )
    page.heading(words["battle_1"][0])
    page.caption(words["battle_1"][1])


def battle(page, words):
    """What stands where on the battle screen."""
    place = Image.open(page.kit.out / scene(51)).convert("RGBA")
    page.picture.paste(place.resize((560, 350), Image.LANCZOS), (0, 70))
    for monster, x in ((2, 110), (4, 280), (8, 450)):
        figure = Image.open(page.kit.out / f"monster/{monster}.png").convert("RGBA")
        page.paste(figure, x, 248, 150 * figure.width / max(figure.width, figure.height), shadow=6)
    page.draw(
        f'<rect y="340" width="{WIDTH}" height="168" fill="#241826"/><path d="M0 340 H{WIDTH}" stroke="url(#title-gold)" stroke-width="3"/>'
    )
    for i, card in enumerate(TROOP):
        page.card(card, 55 + i * 90, 402, 86)
    page.draw(
        '<rect x="14" y="450" width="320" height="26" rx="13" fill="#12060c"/><rect x="17" y="453" width="250" height="20" rx="10" fill="url(#bar-heart)"/>'
        '<rect x="14" y="450" width="320" height="26" rx="13" fill="none" stroke="url(#title-gold)" stroke-width="3"/>'
    )
    for i, name in enumerate(("atk_up", "def_up", "hp_up", "poison", "curse")):
        page.paste(page.piece(f"battle_iconstatus_{name}"), 366 + i * 40, 463, shadow=0)
    for i, element in enumerate(("water", "fire", "forest", "light", "dark", "heart")):
        page.draw(gem(page.kit, element, 47 + i * 93.5, 556, 41))
    _, monsters, cards, hp, effects = words["battle_2"]
    for text, x, y in ((monsters, 280, 140), (cards, 280, 345), (hp, 174, 502), (effects, 446, 502)):
        wide = 13 * len(text) + 30 if page.language == "en" else 12 * len(text) + 34
        page.draw(
            f'<rect x="{x - wide / 2}" y="{y - 21}" width="{wide}" height="31" rx="15" fill="#b81c34" stroke="#1a0a10" stroke-width="3"/>'
            f'<rect x="{x - wide / 2 + 3}" y="{y - 18}" width="{wide - 6}" height="25" rx="12" fill="none" stroke="#ffd98a" stroke-width="1.5"/>'
        )
        page.words(text, x, y + 1, 20)
    page.heading(words["battle_2"][0])


def elements(page, words):
    """Fire burns the forest, the forest drinks water, water puts out fire; light and dark face each other."""
    page.draw(
        f'<rect width="{WIDTH}" height="{HEIGHT}" fill="url(#night)"/>',
        gradient("night", [(0, "#4a3a78"), (1, "#140a28")], 'cx=".5" cy=".4" r=".8"', "radial"),
    )
    spots = {"fire": (280, 176), "forest": (416, 366), "water": (144, 366)}
    for start, end in (("fire", "forest"), ("forest", "water"), ("water", "fire")):
        (x0, y0), (x1, y1) = spots[start], spots[end]
        angle, length = math.atan2(y1 - y0, x1 - x0), math.dist((x0, y0), (x1, y1))
        a, b = 72 / length, 1 - 76 / length
        tip = (x0 + (x1 - x0) * b, y0 + (y1 - y0) * b)
        bow = (x0 + (x1 - x0) * (b - 0.06), y0 + (y1 - y0) * (b - 0.06))
        page.draw(
            arrow(
                f"M{x0 + (x1 - x0) * a:.0f} {y0 + (y1 - y0) * a:.0f} L{bow[0]:.0f} {bow[1]:.0f}",
                (round(tip[0]), round(tip[1])),
                math.degrees(angle),
                ELEMENTS[start].light,
                12,
            )
        )
        page.words(
            "x2",
            (x0 + x1) / 2 + 34 * math.sin(angle) * (1 if start != "forest" else 0),
            (y0 + y1) / 2 + (-24 if start == "forest" else -8),
            26,
            "#ffe070",
        )
    for name, (x, y) in spots.items():
        page.draw(gem(page.kit, name, x, y, 58))
    for name, x in (("light", 180), ("dark", 380)):
        page.draw(gem(page.kit, name, x, 480, 42))
    page.draw(arrow("M252 480 H308", (328, 480), 0, "#fff3b0") + arrow("M308 480 H252", (232, 480), 180, "#fff3b0"))
    page.heading(words["element"][0])
    page.caption(*words["element"][1:])


def level_up(page, words):
    page.ground(scene(68), 0.35)
    page.draw(*rays(280, 260, 430))
    page.draw(
        '<g transform="translate(280,262)"><circle r="96" fill="#2c0f1c"/><circle r="90" fill="url(#title-gold)"/><circle r="77" fill="#5c1030"/></g>'
        + emblem(page.kit, "upgrade", "light", 212, 190, 136)
    )
    head, energy, cost, cards = words["level_up"]
    for y, shape, element, text in ((420, "lightning-trio", "water", energy), (486, "card-pickup", "fire", cost)):
        page.draw(
            f'<rect x="70" y="{y - 28}" width="420" height="56" rx="28" fill="#14081c" opacity=".8"/><rect x="70" y="{y - 28}" width="420" height="56" rx="28" fill="none" stroke="url(#title-gold)" stroke-width="3"/>'
            + emblem(page.kit, shape, element, 84, y - 24, 48)
        )
        page.words(text, 300, y + 9, 25)
    page.heading(head)
    page.caption(cards)


def enhance(page, words):
    page.ground(scene(28), 0.3)
    page.draw(*rays(280, 316, 400, colour="#e0b0ff"))
    for i, card in enumerate(TROOP[1:]):
        a = -math.pi / 2 + i * 2 * math.pi / 5
        x, y = 280 + 196 * math.cos(a), 340 + 192 * math.sin(a)
        page.card(card, x, y, 88)
        near, far, tip = (
            tuple(round(middle + reach * part) for middle, part in ((280, math.cos(a)), (340, math.sin(a))))
            for reach in (122, 136, 104)
        )
        page.draw(arrow(f"M{far[0]} {far[1]} L{near[0]} {near[1]}", tip, math.degrees(a) + 180, "#ffe070", 7))
    page.card(TROOP[0], 280, 340, 144)
    page.heading(words["enhance"][0])
    page.caption(words["enhance"][1])


def evolve(page, words):
    page.ground(scene(38), 0.35)
    page.draw(*rays(400, 320, 330))
    page.card(27, 122, 256, 140)
    for card, x in ((14, 74), (8, 170)):
        page.card(card, x, 408, 84)
    page.words("+", 122, 346, 40, "#ffe070")
    page.draw(arrow("M214 320 H262", (288, 320), 0, "#ffe070", 15))
    page.card(30, 410, 320, 230)
    page.heading(words["evolve"][0])
    page.caption(*words["evolve"][1:])
