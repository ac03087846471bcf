"""Fonts: outline fonts under the names that the screens ask for, and three bitmap fonts.

fonts/NAME.ttf          copies of the distribution's font files (some hold OpenType outlines; readers look inside)
fonts/NAME.png, .fnt    glyph picture and its description
fonts/licences/NAME     the licence of each font
"""
import shutil
from pathlib import Path
from xml.sax.saxutils import quoteattr

import ornaments
from PIL import Image, ImageDraw, ImageFont

from kit import Job
from ornaments import letters, path, star_path
from palette import document, emblem

USES = ["palette.py", "ornaments.py"]
FILES = "/usr/share/fonts/"
OUTLINE = {
    "Kozuka": "truetype/lato/Lato-Semibold.ttf",  # labels
    "KozukaBold": "truetype/lato/Lato-Black.ttf",  # names
    "FuturaX": "opentype/bebas-neue/BebasNeue-Bold.otf",  # large figures
    "Taeyhom": "truetype/tlwg/Loma-Bold.ttf",  # every text while the language is Thai
    "Trajan": "opentype/quattrocento/Quattrocento-Regular.otf",  # titles in Roman capitals
    "Fallback": "truetype/dejavu/DejaVuSans-Bold.ttf",  # names in any other script
}
if not Path(FILES, OUTLINE["FuturaX"]).exists():  # newer packages have just one weight
    OUTLINE["FuturaX"] = "opentype/bebas-neue/BebasNeue-Regular.otf"
LICENCES = {
    "lato": "Lato",
    "bebas-neue": "Bebas Neue",
    "league-spartan": "League Spartan",
    "quattrocento": "Quattrocento",
    "tlwg-loma-ttf": "Loma",
    "dejavu-core": "DejaVu",
}
SPARTAN = FILES + "opentype/league-spartan/LeagueSpartan-Bold.otf"
ASCII = [chr(c) for c in range(32, 127)]
SMOOTH = 4  # glyphs are drawn larger and scaled down


def level_mark(kit, size):
    return (
        letters(
            "Lv.",
            size * 0.54,
            size * 0.8,
            size * 0.68,
            "#ffe9a0",
            "#1a0a10",
            0.2,
            font="League Spartan",
            weight="bold",
        ),
        size * 1.1,
    )


def max_level_mark(kit, size):
    return (
        letters(
            "Lv.",
            size * 0.5,
            size * 0.8,
            size * 0.56,
            "#ffe9a0",
            "#1a0a10",
            0.2,
            font="League Spartan",
            weight="bold",
        )
        + letters(
            "MAX",
            size * 1.66,
            size * 0.8,
            size * 0.76,
            "#ffb02e",
            "#4a1004",
            0.2,
            font="League Spartan",
            weight="bold",
        )
    ), size * 2.42


def sword_mark(kit, size):
    return (
        emblem(kit, "broadsword", "silver", size * 0.04, size * 0.06, size * 0.88, rim=50, shadow=False),
        size * 0.92,
    )


def star_mark(kit, size):
    body = path(
        star_path(size / 2, size / 2 + 1, size * 0.38),
        "#ffe060",
        'stroke="#1a0a10" stroke-width="3" stroke-linejoin="round" paint-order="stroke"',
    )
    return body, size * 0.96


def combo_mark(kit, size):
    return (
        letters(
            "COMBO",
            size * 1.42,
            size * 0.8,
            size * 0.72,
            "#fff",
            "#1a0a10",
            0.2,
            font="League Spartan",
            weight="bold",
        ),
        size * 2.84,
    )


# face: size, height of a line in sizes, fill from top to bottom, rim colour, rim width, glyphs that are signs
BITMAP = {
    "Futura": (40, 1.2, ("#ffffff", "#e4e6f0"), "#14080e", 2, {"#": level_mark, "*": max_level_mark}),
    "BattleFont": (40, 1, ("#ffffff", "#d8dcec"), "#14080e", 3.5, {"x": sword_mark, "*": star_mark, "#": combo_mark}),
    "KozukaBrown": (32, 1.2, ("#6a3a18", "#4a240c"), "#fff3d0", 2.5, {}),
}


def paint(text, font, line, fill, rim, thick):
    """A glyph in a box as high as the font's line, its figures in the middle of it; returns picture, left edge, advance and top."""
    margin = round((thick + 2) * SMOOTH)
    high = line * SMOOTH
    capital = -font.getbbox("H", anchor="ls")[1]
    base = (high + capital) // 2
    advance = font.getlength(text)
    box = (round(advance) + 2 * margin + SMOOTH * 4) // SMOOTH * SMOOTH, high + 2 * margin // SMOOTH * SMOOTH
    spot = (margin, margin + base)
    stroke = round(thick * SMOOTH)
    shape = Image.new("L", box)
    ImageDraw.Draw(shape).text(spot, text, 255, font, "ls")
    around = Image.new("L", box)
    ImageDraw.Draw(around).text(spot, text, 255, font, "ls", stroke_width=stroke, stroke_fill=255)
    ramp = Image.linear_gradient("L").resize((box[0], capital or 1))
    tone = Image.new("L", box)
    tone.paste(ramp, (0, margin + base - capital))
    tone.paste(255, (0, margin + base, box[0], box[1]))
    face = Image.composite(Image.new("RGB", box, fill[1]), Image.new("RGB", box, fill[0]), tone)
    picture = Image.composite(face, Image.new("RGB", box, rim), shape)
    picture.putalpha(around)
    small = picture.resize((box[0] // SMOOTH, box[1] // SMOOTH), Image.Resampling.LANCZOS)
    return small, -margin / SMOOTH, advance / SMOOTH, -margin / SMOOTH


def make_bitmap_font(kit, picture, description, face):
    size, spacing, fill, rim, thick, signs = BITMAP[face]
    # Names of lands are long: theirs are small for their size and stand close.
    names = face == "KozukaBrown"
    source, share, gap, blank = (FILES + OUTLINE["KozukaBold"], 0.85, 0.5, 3) if names else (SPARTAN, 1, thick / 2, 0)
    font = ImageFont.truetype(source, round(size * share * SMOOTH))
    line = round(size * spacing)
    glyphs = []
    for char in ASCII:
        if char in signs:
            body, advance = signs[char](kit, size)
            art = kit.picture(
                document(
                    round(advance) + 4,
                    line,
                    f'<g transform="translate(2 {(line - size) / 2 - size * .05})">{body}</g>',
                    ornaments.DEFS,
                )
            )
            left, top = -2, 0
        else:
            art, left, advance, top = paint(char, font, line, fill, rim, thick)
        edge = art.getbbox() or (0, 0, 1, 1)
        glyphs.append(
            (char, art.crop(edge), left + edge[0], top + edge[1], advance + (gap if char != " " else blank))
        )

    wide, x, y, high, places = 512, 1, 1, 0, {}
    for char, art, *_ in sorted(glyphs, key=lambda g: -g[1].height):
        if x + art.width + 1 > wide:
            x, y, high = 1, y + high + 1, 0
        places[char] = (x, y)
        x, high = x + art.width + 1, max(high, art.height)
    tall = 1 << (y + high).bit_length()
    sheet = Image.new("RGBA", (wide, tall))
    rows = []
    for char, art, left, top, advance in glyphs:
        sheet.paste(art, places[char])
        rows.append(
            f'<char id="{ord(char)}" x="{places[char][0]}" y="{places[char][1]}" width="{art.width}" height="{art.height}" '
            f'xoffset="{round(left)}" yoffset="{round(top)}" xadvance="{round(advance)}" page="0" chnl="15"/>'
        )
    plain = [c for c in ASCII if c.isalnum() and c not in signs]
    pairs = (
        (a, b, round((font.getlength(a + b) - font.getlength(a) - font.getlength(b)) / SMOOTH))
        for a in plain
        for b in plain
    )
    kernings = [f'<kerning first="{ord(a)}" second="{ord(b)}" amount="{k}"/>' for a, b, k in pairs if k]
    base = round((line - font.getbbox("H", anchor="ls")[1] / SMOOTH) / 2)
    sheet.save(picture)
    description.write_text(
        "\n".join(
            [
                '<?xml version="1.0" encoding="UTF-8"?>',
                "<font>",
                f'<info face={quoteattr(face)} size="{size}" bold="1" italic="0" charset="" unicode="1" stretchH="100" smooth="1" aa="1" padding="0,0,0,0" spacing="1,1"/>',
                f'<common lineHeight="{line}" base="{base}" scaleW="{wide}" scaleH="{tall}" pages="1" packed="0"/>',
                f'<pages><page id="0" file="{picture.name}"/></pages>',
                f'<chars count="{len(rows)}">',
                *rows,
                "</chars>",
                f'<kernings count="{len(kernings)}">',
                *kernings,
                "</kernings>",
                "</font>",
                "",
            ]
        )
    )


def copy_file(kit, target, source):
    shutil.copyfile(source, target)


def jobs(kit):
    for name, source in OUTLINE.items():
        yield Job([f"fonts/{name}.ttf"], copy_file, (FILES + source,), [FILES + source])
    for package, name in LICENCES.items():
        source = f"/usr/share/doc/fonts-{package}/copyright"
        yield Job([f"fonts/licences/{name}.txt"], copy_file, (source,), [source])
    for face in BITMAP:
        yield Job([f"fonts/{face}.png", f"fonts/{face}.fnt"], make_bitmap_font, (face,))
