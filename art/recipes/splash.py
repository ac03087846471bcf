"""The first pictures of the game: start-up, the login screens and their partner buttons."""
import math

from PIL import Image, ImageChops

from cast import cast
from figures import SOURCES
from kit import Job
from lettering import TITLE_DEFS, letters, title
from painting import Painting, rgb
from palette import document, gradient
from render import picture
from props import palm, pine, rock, ship, tower

USES = [*SOURCES, "cast.py", "lettering.py", "painting.py", "props.py", "render.py"]


def jobs(kit):
    yield Job(["splashscreen/splashscreen.jpg"], make_splash, ("tide",))
    yield Job(["splashscreen/splashscreen_ironvale.jpg"], make_splash, ("ironvale",))
    yield Job(["splashscreen/splashscreen_cambodia.jpg"], make_splash, ("lotus",))
    yield Job(["kit/CBackground.png"], make_splash, ("night",))
    yield Job(["login/icon_tenlio_login.png"], make_button, ("Tenlio", ("#ffb45c", "#e0401c", "#7a1010")))
    yield Job(["login/icon_vkd_login.png"], make_button, ("VKD", ("#9ce4ff", "#2a7cdc", "#0f2c74")))


# Who stands before the place: element, look as in cards.txt, (left, top, width)
HEROES = {
    "tide": (
        "fire",
        "shape=spiked-dragon-head tint=crimson,magma,gold grain=scales eyes=#fff060 pose=250,280,530,0,1 wings=bat-wing:crimson*490",
        (238, 244, 414),
    ),
    "ironvale": ("light", "shape=griffin-symbol tint=pearl,iron,gold eyes=#8ce8ff pose=256,256,512,0,1", (300, 299, 360)),
    "lotus": ("light", "shape=sea-dragon tint=sun,honey,jade grain=scales eyes=#60ffc0 pose=256,256,500,0,1", (254, 293, 380)),
}


def make_splash(kit, path, place):
    painting = Painting(len(place), 640, 960)
    {"tide": burning_tide, "ironvale": iron_vale, "lotus": lotus_towers, "night": night_tide}[place](kit, painting)
    splash = painting.finish(vignette=0.3).resize((640, 960), Image.LANCZOS)
    if place in HEROES:
        element, look, (x, y, width) = HEROES[place]
        hero = cast(kit, element, look, width)
        if place != "ironvale":  # dragons rise out of the water
            sea = Image.new("L", hero.size, 255)
            sea.paste(Image.linear_gradient("L").rotate(180).resize((hero.width, 110)), (0, hero.height - 110))
            hero.putalpha(ImageChops.multiply(hero.getchannel("A"), sea))
        splash.paste(hero, (x, y), hero)
    # The start's picture fills the screen, and a long phone shows only its middle.
    y, width = (330, 360) if place == "night" else (52, 520)
    logo = picture(document(640, 960, title(320, y, width), TITLE_DEFS))
    splash.paste(logo, (0, 0), logo)
    splash.save(path, **({"quality": 93, "subsampling": 0} if str(path).endswith("jpg") else {"optimize": True}))


def _curl(t, back):
    """A point on the back (or the hollow front) of a breaker, from its foot at 0 to the tip of its lip at 1."""
    bends = (
        (((0, 0), (0.1, 0.55), (0.32, 1.1), (0.72, 1.0)), ((0.72, 1.0), (0.98, 0.92), (1.06, 0.66), (0.9, 0.5)))
        if back
        else (((1.12, 0), (0.74, 0.04), (0.5, 0.22), (0.56, 0.5)), ((0.56, 0.5), (0.62, 0.74), (0.86, 0.74), (0.9, 0.5)))
    )
    (a, b, c, d), u = bends[t > 0.55], t / 0.55 if t <= 0.55 else (t - 0.55) / 0.45
    return tuple((1 - u) ** 3 * a[i] + 3 * u * (1 - u) ** 2 * b[i] + 3 * u * u * (1 - u) * c[i] + u**3 * d[i] for i in (0, 1))


def great_wave(pen, x, y, width, height, flip=1):
    """A breaker that curls over; (x, y) is the foot of its back."""
    steps = [i / 40 for i in range(41)]

    def strand(side):
        points = []
        for t in steps:
            (ax, ay), (bx, by) = _curl(t, True), _curl(t, False)
            points.append((x + flip * width * (ax + (bx - ax) * side), y - height * (ay + (by - ay) * side)))
        return points

    pen.fill(strand(0) + strand(1)[::-1], 0.3)
    for _ in range(150):
        side = pen.between(0, 1)
        line, start = strand(side), int(pen.between(0, 26))
        end = int(pen.between(start + 8, 41))
        value = 0.5 - 0.42 * side + pen.between(-0.2, 0.26)
        for a, b, t in zip(line[start:end], line[start + 1 : end], steps[start:]):
            pen.line([a, b], max(1, height * 0.022 * (1.15 - t)), value + 0.4 * t * t)


def foam(pen, x, y, width, height, flip=1, count=420):
    """Spray along the crest of a great wave."""
    for _ in range(count):
        t = 1 - pen.between(0, 0.62) ** 1.3
        px, py = _curl(t, True)
        size = pen.between(1.5, 8) * (0.5 + 0.6 * t)
        pen.oval(
            x + flip * width * px + flip * pen.between(-8, 12),
            y - height * py + pen.between(-12, 7) - size,
            size,
            size * 0.85,
            pen.between(0.3, 1),
        )


def burning_tide(kit, p):
    p.sky("#1c1238", "#5c1f58", "#d8482c", "#ffb04c", "#ffe9a0", bottom=486)
    p.stars(160, 260)
    p.disc(320, 430, 84, "#fff4c8", 3.6, 1.0)
    p.clouds(330, 90, "#ffb46c", "#7a2448", 0.62, 260, 3.4)
    p.clouds(180, 120, "#e8684c", "#3a1648", 0.6, 330, 3)
    p.land(486, ("#2c1030", "#7c2c40", "#f08c4c"), "#f0904c", 70, valley=0.9)
    p.water(480, "#5c1830", 0.75, 2.4)
    p.stand(lambda pen: great_wave(pen, -90, 650, 330, 310), ("#4a0f2c", "#b8281c", "#ff7a24", "#ffd05c", "#fff8d0"))
    p.stand(lambda pen: foam(pen, -90, 650, 330, 310), ("#ff8a2c", "#ffd878", "#fffbe8"), relief=0.1)
    p.stand(
        lambda pen: (rock(pen, 560, 700, 330, 152), rock(pen, 650, 690, 180, 170), rock(pen, 430, 712, 130, 60)),
        ("#12081c", "#3c1c30", "#c05c40"),
        grain=0.3,
        grain_size=24,
    )
    p.water(700, "#1c0c28", 0.5, 1.6)
    calm(p, 560, 0.72)
    p.sparks(170, "#ffb45c", 1.8, 260, 900)


def calm(p, top, strength):
    """Darkens the lower part, so that buttons stand out."""
    p.cover(rgb("#140a24"), strength * ((p.y - top) / 130).clip(0, 1))


def night_tide(kit, p):
    p.sky("#060a20", "#122254", "#2c5c9c", "#8cc4dc", bottom=640)
    p.stars(420, 560)
    p.moon(320, 190, 74, "#f8f0d4")
    p.clouds(210, 60, "#b4ccec", "#2c4480", 0.45, 260, 4)
    p.land(650, ("#0a1634", "#24447c", "#84a8d0"), "#5c8cbc", 130, valley=0.85)
    p.water(650, "#0c1c44", 0.75, 1.8)
    p.stand(lambda pen: ship(pen, 470, 664, 110), ("#0a1230", "#3c5488", "#d4e4f4"), "#5c84b4", 0.2)
    for x, flip, colours, spray in (
        (-80, 1, ("#0a1c54", "#1a5cb4", "#4cb0e8", "#bcf0ff", "#ffffff"), ("#4cb4f0", "#d0f6ff", "#ffffff")),
        (720, -1, ("#4a0f2c", "#b8281c", "#ff7a24", "#ffd05c", "#fff8d0"), ("#ff8a2c", "#ffd878", "#fffbe8")),
    ):
        p.glow(x + flip * 200, 800, 220, colours[2], 0.4)
        p.stand(lambda pen: great_wave(pen, x, 930, 350, 300, flip), colours)
        p.stand(lambda pen: foam(pen, x, 930, 350, 300, flip), spray, relief=0.1)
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
    p.shine(
        lambda pen: [
            pen.arch(x, y, 9, 18, 1)
            for x, y in ((262, 420), (378, 418), (320, 400), (306, 440), (334, 440), (210, 456), (430, 456))
        ],
        "#ffa44c",
        7,
    )
    p.floor(512, ("#3c5478", "#a4b8d0", "#f0f4f8", "#ffffff"), "#c8d8e4")
    p.stand(
        lambda pen: [
            pine(pen, x, y, h, True)
            for x, y, h in ((24, 600, 230), (100, 570, 150), (612, 600, 240), (548, 572, 160), (160, 556, 90), (492, 556, 96))
        ],
        ("#14203c", "#3c5880", "#b0c8e0", "#ffffff"),
    )
    calm(p, 560, 0.66)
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
                pen.fill(
                    [(at - w * 0.05, y - h * (t + 0.1)), (at, y - h * (t + 0.17)), (at + w * 0.05, y - h * (t + 0.1))],
                    0.75 - tooth * 0.13,
                )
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
    p.stand(
        lambda pen: (
            [
                palm(pen, x, y, h, lean)
                for x, y, h, lean in ((20, 610, 240, 0.18), (90, 580, 160, 0.25), (620, 610, 250, -0.16), (560, 584, 150, -0.22))
            ],
            [pen.oval(x, y, 34, 8, 0.4) for x, y in ((200, 548), (250, 566), (420, 552), (380, 572), (300, 556))],
        ),
        ("#180c20", "#4c2c34", "#d88c4c"),
    )
    p.shine(lambda pen: [pen.oval(x, y, 11, 9, 0.9) for x, y in ((204, 543), (416, 547), (304, 551))], "#ff9cc0", 5, 0.9)
    calm(p, 570, 0.7)
    p.sparks(80, "#ffe0a0", 2, 380, 900)


def make_button(kit, path, partner, colours):
    """A partner's login button with its lettering."""
    word, width = letters("Login", 58, 900, 0.04)
    name, name_width = letters(partner, 24, 700, 0.12)
    body = (
        f'<rect x="6" y="10" width="388" height="106" rx="30" fill="#000" opacity=".45" filter="url(#soft-fine)"/>'
        f'<rect x="6" y="4" width="388" height="106" rx="30" fill="#24101c"/><rect x="9" y="7" width="382" height="100" rx="27" fill="url(#gold)"/>'
        f'<rect x="14" y="12" width="372" height="90" rx="22" fill="#24101c"/><rect x="16" y="14" width="368" height="86" rx="20" fill="url(#face)"/>'
        f'<path d="M36 16 H364 Q382 18 382 36 V46 Q200 66 18 46 V36 Q18 18 36 16Z" fill="#fff" opacity=".2"/>'
        f'<g transform="translate({200 - width / 2},66)"><path d="{word}" fill="#24101c" stroke="#24101c" stroke-width="7" stroke-linejoin="round"/>'
        f'<path d="{word}" fill="url(#gold)" filter="url(#bevel-fine)"/></g>'
        f'<g transform="translate({200 - name_width / 2},91)"><path d="{name}" fill="#24101c" stroke="#24101c" stroke-width="4"/><path d="{name}" fill="#fff6dc"/></g>'
    )
    kit.svg(document(400, 120, body, gradient("face", list(zip((0, 0.45, 1), colours)))), path)
