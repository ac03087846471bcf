"""The first pictures of the game: start-up, the login screens and their partner buttons."""
from io import BytesIO
import math
import subprocess

from PIL import Image

from kit import Job
from lettering import TITLE_DEFS, letters, title
from painting import Painting
from palette import document, gradient
from props import branches, foliage, island, palm, pine, rock, ship, spike, tower

USES = ["lettering.py", "painting.py", "palette.py", "props.py", "sculpt.py"]


def jobs(kit):
    yield Job(["splashscreen/splashscreen.jpg"], make_splash, ("tide",))
    yield Job(["splashscreen/splashscreen_ironvale.jpg"], make_splash, ("ironvale",))
    yield Job(["splashscreen/splashscreen_cambodia.jpg"], make_splash, ("lotus",))
    yield Job(["kit/CBackground.png"], make_splash, ("night",))
    yield Job(["login/icon_tenlio_login.png"], make_button, ("Tenlio", ("#ffb45c", "#e0401c", "#7a1010")))
    yield Job(["login/icon_vkd_login.png"], make_button, ("VKD", ("#9ce4ff", "#2a7cdc", "#0f2c74")))


def make_splash(kit, path, place):
    painting = Painting(len(place), 640, 960)
    {"tide": burning_tide, "ironvale": iron_vale, "lotus": lotus_towers, "night": night_tide}[place](kit, painting)
    picture = painting.finish(vignette=0.3).resize((640, 960), Image.LANCZOS)
    text = document(640, 960, title(320, 300 if place == "night" else 44, 580), TITLE_DEFS)
    png = subprocess.run(["rsvg-convert"], input=text.encode(), capture_output=True, check=True).stdout
    logo = Image.open(BytesIO(png)).convert("RGBA")
    picture.paste(logo, (0, 0), logo)
    picture.save(path, **({"quality": 93, "subsampling": 0} if str(path).endswith("jpg") else {"optimize": True}))


def great_wave(pen, x, y, width, height, flip=1):
    """A breaker that curls over; (x, y) is the foot of its back."""
    context = pen.context
    for inset, value in ((0, 0.25), (0.1, 0.45), (0.2, 0.62), (0.3, 0.8)):
        w, h = width * flip, height * (1 - inset * 0.35)
        context.move_to(x, y)
        context.curve_to(x + w * 0.1, y - h * 0.55, x + w * 0.35, y - h * 1.08, x + w * (0.74 - inset * 0.2), y - h * (0.94 - inset * 0.1))
        context.curve_to(x + w * (0.94 - inset * 0.3), y - h * 0.86, x + w * (1.0 - inset * 0.5), y - h * 0.66, x + w * (0.92 - inset * 0.5), y - h * 0.56)
        context.curve_to(x + w * (0.86 - inset * 0.4), y - h * 0.74, x + w * (0.66 - inset * 0.3), y - h * 0.72, x + w * (0.6 - inset * 0.4), y - h * 0.48)
        context.curve_to(x + w * (0.55 - inset * 0.4), y - h * 0.25, x + w * 0.7, y - h * 0.05, x + w * (1.05 - inset), y)
        context.close_path()
        pen._tone(value)
        context.fill()


def foam(pen, x, y, width, height, flip=1, count=240):
    """Spray along the crest of a great wave."""
    for _ in range(count):
        t = pen.between(0, 1) ** 0.8
        a = math.pi * (0.98 - 0.86 * t)
        px = x + flip * width * (0.52 - 0.47 * math.cos(math.pi - a) * -1)
        py = y - height * (0.5 + 0.5 * math.sin(a))
        pen.oval(px + pen.between(-10, 14) * flip, py + pen.between(-14, 8), pen.between(2, 9), pen.between(2, 7), pen.between(0.6, 1))


def burning_tide(kit, p):
    p.sky("#1c1238", "#5c1f58", "#d8482c", "#ffb04c", "#ffe9a0", bottom=486)
    p.stars(160, 260)
    p.disc(320, 430, 84, "#fff4c8", 3.6, 1.0)
    p.clouds(330, 90, "#ffb46c", "#7a2448", 0.62, 260, 3.4)
    p.clouds(180, 120, "#e8684c", "#3a1648", 0.6, 330, 3)
    p.land(486, ("#2c1030", "#7c2c40", "#f08c4c"), "#f0904c", 70, valley=0.9)
    p.water(480, "#5c1830", 0.75, 2.4)
    p.stand(lambda pen: pen.figure(kit.shape("wyvern"), 470, 470, 170, 0.3, True), ("#1c0a20", "#5c1c34", "#f0884c"), "#d8582c", 0.1)
    p.stand(lambda pen: great_wave(pen, -60, 640, 330, 290), ("#4a0f2c", "#c83820", "#ff9a34", "#fff0a8"), grain=0.4, grain_size=26)
    p.shine(lambda pen: foam(pen, -60, 640, 330, 290), "#ffc864", 6, 0.8)
    p.stand(lambda pen: (rock(pen, 560, 700, 330, 150), rock(pen, 640, 680, 200, 190), rock(pen, 440, 712, 130, 60)), ("#12081c", "#3c1c30", "#c05c40"), grain=0.3, grain_size=24)
    p.stand(lambda pen: pen.figure(kit.shape("mounted-knight"), 552, 560, 120, 0.4, True), ("#0c0614", "#341428", "#ffa45c"))
    p.water(700, "#1c0c28", 0.5, 1.6)
    p.cover(p_night(p), 0.72 * _below(p, 560, 130))
    p.sparks(170, "#ffb45c", 1.8, 260, 900)


def p_night(p):
    from painting import rgb
    return rgb("#140a24")


def _below(p, top, depth):
    """From 0 at `top` to 1 at `depth` points below it: a calm ground for buttons."""
    return ((p.y - top) / depth).clip(0, 1)


def night_tide(kit, p):
    p.sky("#060a20", "#122254", "#2c5c9c", "#8cc4dc", bottom=640)
    p.stars(420, 560)
    p.moon(320, 190, 74, "#f8f0d4")
    p.clouds(210, 60, "#b4ccec", "#2c4480", 0.45, 260, 4)
    p.land(650, ("#0a1634", "#24447c", "#84a8d0"), "#5c8cbc", 130, valley=0.85)
    p.water(650, "#0c1c44", 0.75, 1.8)
    p.stand(lambda pen: ship(pen, 470, 664, 110), ("#0a1230", "#3c5488", "#d4e4f4"), "#5c84b4", 0.2)
    p.stand(lambda pen: great_wave(pen, -70, 900, 330, 270), ("#0a1c54", "#1f6cc0", "#74d0f0", "#f4ffff"), grain=0.4, grain_size=26)
    p.stand(lambda pen: great_wave(pen, 720, 930, 330, 250, -1), ("#3c0f2c", "#c03c20", "#ff9c3c", "#fff2b4"), grain=0.4, grain_size=26)
    p.shine(lambda pen: foam(pen, -70, 900, 330, 270), "#c8f4ff", 5, 0.7)
    p.shine(lambda pen: foam(pen, 720, 930, 330, 250, -1), "#ffc46c", 6, 0.8)
    p.sparks(140, "#ffd49c", 1.8, 480, 950)


def iron_vale(kit, p):
    p.sky("#101c38", "#34588c", "#a4bcd0", "#ffe0b4", bottom=480)
    p.glow(150, 330, 240, "#ffe4b4", 0.6)
    p.clouds(330, 90, "#f4f0ec", "#54749c", 0.6, 260, 3)
    p.land(490, ("#24345c", "#6c88b0", "#f4ece0"), "#b0c4d8", 250, valley=0.5, snow=("#ffffff", 0.42))

    def keep(pen):
        for x, w, h in ((210, 44, 130), (430, 44, 136), (262, 52, 180), (378, 52, 186), (320, 76, 230)):
            tower(pen, x, 520, w, h * 0.78, h * 0.3)
    p.stand(keep, ("#1c2438", "#54607c", "#c8ccd4"), "#a8bcd0", 0.15)
    p.shine(lambda pen: [pen.arch(x, y, 9, 18, 1) for x, y in ((262, 420), (378, 418), (320, 400), (306, 440), (334, 440), (210, 456), (430, 456))], "#ffa44c", 7)
    p.floor(512, ("#3c5478", "#a4b8d0", "#f0f4f8", "#ffffff"), "#c8d8e4")
    p.stand(lambda pen: [pine(pen, x, y, h, True) for x, y, h in ((24, 600, 230), (100, 570, 150), (612, 600, 240), (548, 572, 160), (160, 556, 90), (492, 556, 96))], ("#14203c", "#3c5880", "#b0c8e0", "#ffffff"))
    p.stand(lambda pen: pen.figure(kit.shape("griffin-symbol"), 470, 370, 96, 0.4), ("#2c3858", "#6c84ac", "#f0ece4"), "#a8c0d4", 0.35)
    p.cover(p_night(p), 0.66 * _below(p, 560, 130))
    p.sparks(260, "#ffffff", 1.8, 0, 950)


def lotus_towers(kit, p):
    p.sky("#2c1c54", "#a8486c", "#f89c5c", "#fff0b8", bottom=480)
    p.disc(320, 410, 70, "#fffbe0", 3.8, 0.9)
    p.clouds(320, 80, "#ffd4a4", "#9c4468", 0.55, 260, 3.6)

    def lotus_tower(pen, x, y, w, h):
        for tier in range(9):
            t = tier / 9
            wide = w * math.cos(t * 1.45) ** 0.7
            pen.box(x - wide / 2, y - h * (t + 0.115), wide, h * 0.12, pen.round(x - wide / 2, x + wide / 2, 0.85, 0.15))
            for tooth in range(5):
                at = x - wide / 2 + tooth * wide / 4
                pen.fill([(at - w * 0.05, y - h * (t + 0.1)), (at, y - h * (t + 0.17)), (at + w * 0.05, y - h * (t + 0.1))], 0.75 - tooth * 0.13)
        pen.fill([(x - w * 0.08, y - h * 0.98), (x, y - h * 1.14), (x + w * 0.08, y - h * 0.98)], 0.8)

    def city(pen):
        for x, w, h in ((150, 52, 100), (490, 52, 100), (222, 62, 138), (418, 62, 138), (320, 84, 196)):
            lotus_tower(pen, x, 490, w, h)
        pen.box(96, 458, 448, 36, pen.round(96, 544, 0.75, 0.2))
        for x in range(104, 540, 17):
            pen.arch(x + 6, 494, 10, 26, 0.08)
        pen.box(90, 452, 460, 8, 0.85)
    p.stand(city, ("#2c1838", "#84444c", "#f0a86c", "#ffe8b0"), "#f0905c", 0.12)
    p.water(494, "#6c2c4c", 0.8, 0.7)
    p.stand(lambda pen: ([palm(pen, x, y, h, lean) for x, y, h, lean in ((20, 610, 240, 0.18), (90, 580, 160, 0.25), (620, 610, 250, -0.16), (560, 584, 150, -0.22))],
                         [pen.oval(x, y, 34, 8, 0.4) for x, y in ((200, 548), (250, 566), (420, 552), (380, 572), (300, 556))]), ("#180c20", "#4c2c34", "#d88c4c"))
    p.shine(lambda pen: [pen.oval(x, y, 11, 9, 0.9) for x, y in ((204, 543), (416, 547), (304, 551))], "#ff9cc0", 5, 0.9)
    p.cover(p_night(p), 0.7 * _below(p, 570, 130))
    p.sparks(80, "#ffe0a0", 2, 380, 900)


def make_button(kit, path, partner, colours):
    """A partner's login button with its lettering."""
    word, width = letters("Login", 58, 900, 0.04)
    name, name_width = letters(partner, 24, 700, 0.12)
    body = (f'<rect x="6" y="10" width="388" height="106" rx="30" fill="#000" opacity=".45" filter="url(#soft-fine)"/>'
            f'<rect x="6" y="4" width="388" height="106" rx="30" fill="#24101c"/><rect x="9" y="7" width="382" height="100" rx="27" fill="url(#gold)"/>'
            f'<rect x="14" y="12" width="372" height="90" rx="22" fill="#24101c"/><rect x="16" y="14" width="368" height="86" rx="20" fill="url(#face)"/>'
            f'<path d="M36 16 H364 Q382 18 382 36 V46 Q200 66 18 46 V36 Q18 18 36 16Z" fill="#fff" opacity=".2"/>'
            f'<g transform="translate({200 - width / 2},66)"><path d="{word}" fill="#24101c" stroke="#24101c" stroke-width="7" stroke-linejoin="round"/>'
            f'<path d="{word}" fill="url(#gold)" filter="url(#bevel-fine)"/></g>'
            f'<g transform="translate({200 - name_width / 2},91)"><path d="{name}" fill="#24101c" stroke="#24101c" stroke-width="4"/><path d="{name}" fill="#fff6dc"/></g>')
    kit.svg(document(400, 120, body, gradient("face", list(zip((0, .45, 1), colours)))), path)
