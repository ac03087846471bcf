"""The choice of the first element: three goddesses, side by side and full screen, with their words in both languages."""
from PIL import Image, ImageDraw

import render
from cast import cast
from figures import SOURCES
from kit import Job
from lettering import letters
from painting import Painting
from palette import ELEMENTS, document, gradient
from props import tree

USES = [*SOURCES, "lettering.py", "painting.py", "props.py", "cast.py", "render.py"]
TRIBES = ("fire", "water", "forest")

WORDS = {
    "en": {
        "fire": (
            "Fire",
            ["Fierce and fearless.", "Their blows burn", "the deepest."],
            [
                "Ignara's children were born",
                "from the embers of the great volcano.",
                "They strike first and never look back.",
                "Fire burns the Forest, but Water puts it out.",
            ],
        ),
        "water": (
            "Water",
            ["Patient and wise.", "They still stand", "where others fall."],
            [
                "Neriva's children were carried ashore",
                "by the Ardent Tide itself.",
                "They bend, they never break, they always return.",
                "Water quenches Fire, but the Forest drinks it.",
            ],
        ),
        "forest": (
            "Forest",
            ["Steadfast and free.", "Their wounds heal", "the fastest."],
            [
                "Sylvane's children sleep",
                "under the roots of the oldest tree.",
                "They stand together, and no wound stays open.",
                "The Forest drinks Water, but Fire burns it.",
            ],
        ),
    },
    "th": {
        "fire": (
            "ไฟ",
            ["ดุดันและไม่เกรงกลัว", "โจมตีได้รุนแรง", "ที่สุดในสามเผ่า"],
            [
                "ลูกหลานของอิกนาราถือกำเนิดจากเถ้าถ่าน",
                "ของภูเขาไฟยักษ์ บุกก่อน โจมตีแรง ไม่เคยหันหลัง",
                "ไฟเผาผลาญป่า แต่พ่ายแพ้ต่อน้ำ",
            ],
        ),
        "water": (
            "น้ำ",
            ["สุขุมและชาญฉลาด", "พลังชีวิตมาก", "ที่สุดในสามเผ่า"],
            [
                "ลูกหลานของเนริวาถูกคลื่นแห่งมนตราพามาถึงฝั่ง",
                "ยืดหยุ่นแต่ไม่เคยแตกหัก และล้มยากกว่าใคร",
                "น้ำดับไฟ แต่พ่ายแพ้ต่อป่า",
            ],
        ),
        "forest": (
            "ป่า",
            ["มั่นคงและเป็นอิสระ", "ฟื้นฟูได้ดี", "ที่สุดในสามเผ่า"],
            [
                "ลูกหลานของซิลเวนหลับใหลใต้รากต้นไม้โบราณ",
                "ยืนหยัดเคียงข้างกัน บาดแผลใดก็หายได้",
                "ป่าดูดซับน้ำ แต่พ่ายแพ้ต่อไฟ",
            ],
        ),
    },
}


def jobs(kit):
    for tribe in TRIBES:
        yield Job([f"newplayer/choose_{tribe}.png"], make_profile, (tribe,))
        yield Job([f"newplayer/elementpage_{tribe}.png"], make_page, (tribe,))
        for language in WORDS:
            yield Job([f"newplayer/{language}/choose_{tribe}_txt.png"], make_short_text, (tribe, language))
            yield Job([f"newplayer/{language}/elementpage_{tribe}_txt.png"], make_long_text, (tribe, language))


def volcano(p, width, height, foot):
    p.sky("#1c0a18", "#7c1c1c", "#f0702c", "#ffc864", bottom=foot)
    p.clouds(height * 0.25, 120, "#f0703c", "#2c0c1c", 0.7, 260, 3)
    p.land(foot, ("#16080e", "#5c1c1c", "#e8643c"), "#d8502c", height * 0.3, valley=0.7)
    p.floor(foot, ("#12060c", "#4c1c1c", "#b04c2c"), "#e0602c")
    p.fire([(p.rng.uniform(0, width), foot + p.rng.uniform(4, 50), p.rng.uniform(24, 80)) for _ in range(width // 36)])
    p.sparks(width // 4, "#ffc46c", 1.8, 0, height * 0.75)


def sea(p, width, height, foot):
    p.sky("#0c1c54", "#1c5cac", "#6cc4e8", "#d8f8ff", bottom=foot)
    p.moon(width * 0.5, height * 0.26, height * 0.1)
    p.clouds(height * 0.42, 80, "#e8f8ff", "#3c7cc0", 0.6, 260, 3)
    p.land(foot, ("#0c2c64", "#3c7cb4", "#bce8f4"), "#84c4e4", height * 0.16, valley=0.8)
    p.water(foot, "#0c3c84", 0.7, 2.2)
    p.sparks(width // 5, "#dcfaff", 2.4, 0, height * 0.8)


def grove(p, width, height, foot):
    p.sky("#1c5c4c", "#5cac6c", "#d8ec9c", "#fffcd8", bottom=foot)
    p.land(foot, ("#0f3c2c", "#3c8c4c", "#b8dc7c"), "#a8d8a0", height * 0.12, sharp=False)
    leaves = ("#0c2c1c", "#2f7c3c", "#b4dc5c")
    for far, size in ((0.45, height * 0.28), (0.15, height * 0.42)):
        p.stand(lambda pen: [tree(pen, x, foot + 12, size) for x in range(0, width + 40, int(size / 2))], leaves, "#a8d8a0", far)
    p.floor(foot + 8, ("#10301c", "#3c8038", "#a4cc54"), "#84b874")
    p.shafts(width * 0.2, -60, "#fffcc8", 0.6, 0.6, 0.35, height)
    p.sparks(width // 5, "#fbffb4", 1.9, 0, height * 0.8)


def country(tribe, width, height, vignette):
    """The goddess's own country."""
    painting = Painting(len(tribe), width, height)
    {"fire": volcano, "water": sea, "forest": grove}[tribe](painting, width, height, height * 0.62)
    return painting.finish(vignette=vignette).resize((width, height), Image.LANCZOS).convert("RGBA")


GODDESSES = {  # looks as in cards.txt
    "fire": (
        "hair=flame hairtint=ember iris=#ffb020 dress=gown tint=crimson,flame,gold pose=raise mood=grin right=flame:flame*170 "
        "wings=feathered-wing:flame*440 halo=heraldic-sun:gold*760 crown=spire-crown:gold*190@0,-10 badge=fire-gem:ruby*80"
    ),
    "water": (
        "hair=wave hairtint=aqua iris=#2090e0 dress=gown tint=azure,ice,gold pose=staff right=trident:gold*360 mood=calm "
        "wings=wave-crest:aqua*430 halo=scallop:pearl*760 crown=jewel-crown:gold*190 badge=saphir:sapphire*80"
    ),
    "forest": (
        "hair=long hairtint=leaf iris=#f0c030 skin=green dress=gown tint=bark,leaf,gold pose=heart mood=gentle "
        "back=oak:leaf*640@0,-10 wings=tree-branch:emerald*400 crown=laurel-crown:gold*200@0,50 brow=flower-emblem:rose*70@0,-20"
    ),
}


def make_profile(kit, path, tribe):
    """A tall banner: the goddess above, a quiet field for the words below."""
    e = ELEMENTS[tribe]
    picture = country(tribe, 210, 640, 0.2)
    goddess = cast(kit, tribe, GODDESSES[tribe], 400)
    picture.alpha_composite(goddess.crop((95, 26, 305, goddess.height)), (0, 58))
    frame = render.picture(
        document(
            210,
            640,
            f"""
        <path d="M8 404 H202 V632 H8Z" fill="{e.deep}" opacity=".86"/><rect x="8" y="324" width="194" height="80" fill="url(#dusk)"/><rect x="8" y="402" width="194" height="4" fill="url(#gold)"/>
        <circle cx="105" cy="404" r="21" fill="url(#gold)"/><circle cx="105" cy="404" r="17" fill="{e.deep}"/>
        <g transform="translate(91,390) scale({28 / 512})" style="color:{e.light}">{kit.shape(e.sign)}</g>
        <rect x="5" y="5" width="200" height="630" rx="12" fill="none" stroke="#1a0a10" stroke-width="10"/>
        <rect x="5" y="5" width="200" height="630" rx="12" fill="none" stroke="url(#gold)" stroke-width="5"/>
        <rect x="11" y="11" width="188" height="618" rx="8" fill="none" stroke="{e.light}" stroke-width="1.4" opacity=".7"/>""",
            gradient("dusk", [(0, e.deep, 0), (1, e.deep, 0.86)]),
        )
    )
    picture.alpha_composite(frame)
    corners = Image.new("L", (840, 2560), 0)
    ImageDraw.Draw(corners).rounded_rectangle((0, 0, 839, 2559), 64, fill=255)
    picture.putalpha(corners.resize((210, 640), Image.LANCZOS))
    picture.save(path, optimize=True)


def make_page(kit, path, tribe):
    """The goddess, full screen, above a dark ground for words and buttons."""
    picture = country(tribe, 640, 960, 0.3)
    goddess = cast(kit, tribe, GODDESSES[tribe], 690)
    picture.alpha_composite(goddess.crop((25, 45, 665, goddess.height)), (0, 20))
    shade = render.picture(
        document(
            640,
            960,
            '<rect y="470" width="640" height="170" fill="url(#veil)"/><rect y="640" width="640" height="320" fill="url(#foot)"/>',
            gradient("veil", [(0, ELEMENTS[tribe].deep, 0), (0.75, "#12060c", 0.82), (1, "#12060c", 0.86)])
            + gradient("foot", [(0, "#12060c", 0.86), (1, "#12060c", 0.7)]),
        )
    )
    picture.alpha_composite(shade)
    picture.convert("RGB").save(path, optimize=True)


def heading(language, word, x, y, size, tribe):
    """An element's name in lit letters, centred on x."""
    if language == "en":
        path, width = letters(word, size, 900, 0.03)
        shape = f'<path d="{path}"/>'
        move = f"translate({x - width / 2:.1f},{y})"
    else:
        shape = f'<text font-family="Norasi" font-weight="bold" font-size="{size * 1.15}" text-anchor="middle">{word}</text>'
        move = f"translate({x},{y})"
    e = ELEMENTS[tribe]
    return (
        f'<g transform="{move}"><g fill="#12060c" stroke="#12060c" stroke-width="{size * 0.2}" stroke-linejoin="round">{shape}</g>'
        f'<g fill="url(#word)" filter="url(#bevel-fine)">{shape}</g></g>'
    ), gradient(
        "word",
        [(0, e.shine), (0.5, e.light), (1, e.base)],
        f'gradientUnits="userSpaceOnUse" x1="0" y1="{-size * .75}" x2="0" y2="4"',
    )


def lines(language, rows, x, y, size, step):
    """Rows of text, centred on x."""
    family = {"en": "Lato", "th": "Loma"}[language]
    texts = "".join(f'<text x="{x}" y="{y + i * step}">{row}</text>' for i, row in enumerate(rows))
    style = f'font-family="{family}" font-weight="bold" font-size="{size}" text-anchor="middle"'
    return f'<g {style} fill="#12060c" stroke="#12060c" stroke-width="4" stroke-linejoin="round">{texts}</g><g {style} fill="#fff8e8">{texts}</g>'


def make_short_text(kit, path, tribe, language):
    word, short, _ = WORDS[language][tribe]
    head, defs = heading(language, word, 105, *((68, 34) if language == "en" else (75, 46)), tribe)
    kit.svg(document(210, 200, head + lines(language, short, 105, 108, 17.5, 27), defs), path)


def make_long_text(kit, path, tribe, language):
    word, _, long = WORDS[language][tribe]
    head, defs = heading(language, word, 280, *((70, 66) if language == "en" else (90, 58)), tribe)
    kit.svg(
        document(
            560,
            280,
            head + lines(language, long, 280, 126 if language == "en" else 142, 24, 38 if language == "en" else 42),
            defs,
        ),
        path,
    )
