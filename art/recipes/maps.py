"""The map of Endiorus and the maps of its five lands. Flags and names are laid over them by the game,
so the paper stays calm there, and the roads go round them."""
import csv
import math

from PIL import Image

from chart import Chart, bare, dune, fir, hill, hut, leafy, peak, spire, tuft
from kit import ROOT, Job
from palette import document
from render import mark, picture

USES = ["chart.py", "painting.py", "sculpt.py", "palette.py", "render.py"]

COLOSSEUM, GOD_LEGACY = (300, 375), (324, 560)

GRASS, WOOD, SAND, SNOW, ASH, HEATH, MARSH = "#b4c67c", "#8fb070", "#ecd08c", "#e6eaea", "#b8988c", "#d0b0c0", "#a0b890"

MEADOW = [(leafy(), 17), (tuft, 12), (tuft, 12), (hill(), 24)]
FOREST = [(leafy("#7fa858"), 20), (leafy("#8fb45c"), 18), (fir(), 22)]
PINES = [(fir(), 23), (fir("#4f7c5c"), 25), (peak(), 34)]
PEAKS = [(peak(), 40), (peak(), 32), (fir(), 20)]
ICE = [(peak("#eef2f4", "#a8b8c8"), 40), (fir("#8cb0b0"), 20)]
DUNES = [(dune, 26), (dune, 24), (tuft, 10)]
FIRE = [(peak("#b07c6c", "#7c4c44", None), 36), (bare, 20), (spire("#d86c4c"), 18)]
GLOOM = [(bare, 24), (spire("#a48cc0"), 22), (peak("#b4a4b8", "#80708c", None), 34)]
AUTUMN = [(leafy("#e0a04c"), 20), (leafy("#d4784a"), 19), (leafy("#ecc25c"), 17)]
FIELDS = [(hut(), 17), (tuft, 12), (leafy("#b4b45c"), 15), (tuft, 12)]

SEAS = {
    1: ("#7fb8b8", "#cce4cc"),
    2: ("#8cb0b4", "#dce0c4"),
    3: ("#88acc0", "#d0e0dc"),
    4: ("#7c94a8", "#ccccc4"),
    5: ("#84a8bc", "#dce4d4"),
}

# For each series: its landmark, the landmark's tint, the ground and what is drawn on it.
PLACES = {
    15: ("peaks", "#f0e4cc", GRASS, PEAKS),
    17: ("forest", "#8cc06c", WOOD, FOREST),
    19: ("windmill", "#f0cc84", SAND, FIELDS),
    21: ("cave-entrance", "#b4a4c8", MARSH, GLOOM),
    24: ("drakkar", "#8cc8e0", SAND, MEADOW),
    30: ("mushrooms-cluster", "#ec9c84", GRASS, MEADOW),
    119: ("crystal-cluster", "#8cd4e4", GRASS, MEADOW),
    120: ("great-pyramid", "#f4d480", SAND, DUNES),
    45: ("evil-tree", "#b4a88c", MARSH, GLOOM),
    111: ("temple-door", "#f0c870", SAND, MEADOW),
    51: ("dinosaur-bones", "#f4ecd8", "#d8ccb0", DUNES),
    112: ("crossed-swords", "#e49c7c", "#d4b08c", FIELDS),
    55: ("stone-throne", "#e8d4b0", GRASS, AUTUMN),
    57: ("observatory", "#c4d0f0", SNOW, ICE),
    113: ("birch-trees", "#f0b05c", "#dcc07c", AUTUMN),
    65: ("waterfall", "#94d0ec", WOOD, FOREST),
    114: ("india-gate", "#f4dcb0", GRASS, MEADOW),
    71: ("elven-castle", "#f4e4c0", GRASS, FIELDS),
    115: ("greek-temple", "#fff0c4", GRASS, MEADOW),
    75: ("moon", "#dce4ff", "#b8c4d0", PINES),
    79: ("smoking-volcano", "#f08c5c", ASH, FIRE),
    116: ("palm-tree", "#7cc09c", WOOD, FOREST),
    85: ("floating-crystal", "#c0a4f0", HEATH, GLOOM),
    117: ("rune-stone", "#e87c7c", ASH, FIRE),
    92: ("magic-portal", "#b49cf4", HEATH, GLOOM),
    118: ("spiral-shell", "#84d4c0", MARSH, [(spire("#7cc8b0"), 24), (tuft, 12)]),
    96: ("star-swirl", "#d8a0ec", "#b8b0d0", [(spire("#b4a0e0"), 26), (spire("#8cb0e0"), 20)]),
    159: ("tree-face", "#b4e07c", GRASS, FOREST),
    160: ("evil-tower", "#bcc8e8", SNOW, ICE),
    161: ("flame-tunnel", "#f4945c", ASH, FIRE),
    162: ("fox-head", "#f4b070", HEATH, AUTUMN),
    163: ("big-wave", "#84ccf0", SAND, MEADOW),
    164: ("sword-smithing", "#f0a468", ASH, FIRE),
    165: ("bow-arrow", "#f4dc8c", GRASS, MEADOW),
}


def read(table):
    with open(ROOT / "data" / table, encoding="utf-8", newline="") as rows:
        return list(csv.DictReader(rows, delimiter="\t"))


def flag(row):
    return int(row["x"]), int(row["y"])


def jobs(kit):
    lands, series = read("quest_episodes.tsv"), read("quest_series.tsv")
    yield Job(["map/map_era1.png"], make_world, ([flag(land) for land in lands], kit.density))
    for episode in (land["episodeID"] for land in lands):
        places = [(int(row["seriesID"]), flag(row)) for row in series if row["episodeID"] == episode]
        yield Job([f"map/map_episode{episode}.png"], make_episode, (int(episode), places, kit.density))
    yield Job(["map/drifting.png"], make_drifting)


def landmark(kit, shape, tint):
    """A place's sign, inked and tinted like the rest of the map."""
    body = kit.shape(shape)
    ink = "#4f3321"
    return picture(
        document(
            192,
            192,
            f'<g transform="translate(10,10) scale({172 / 512})">'
            f'<g style="color:#f8eed4" stroke="#f8eed4" stroke-width="62" stroke-linejoin="round" opacity=".75">{body}</g>'
            f'<g style="color:{ink}" stroke="{ink}" stroke-width="24" stroke-linejoin="round">{body}</g>'
            f'<g style="color:{tint}">{body}</g></g>',
        )
    )


def compass(chart, x, y, size):
    """A wind rose."""
    for turn, reach, tint in ((math.pi / 4, 0.6, "#c8a878"), (0, 1.0, "#a8402c")):
        for arm in range(4):
            a = turn + arm * math.pi / 2
            tip = (x + math.sin(a) * size * reach, y - math.cos(a) * size * reach)
            for side, fill in ((-1, tint), (1, "#f8eed4")):
                b = a + side * math.pi / 4
                chart.stroke([(x, y), (x + math.sin(b) * size * 0.2, y - math.cos(b) * size * 0.2), tip], 1, fill, True)


def make_world(kit, path, lands, density):
    chart = Chart(7)
    chart.lands(
        [
            (100, 385, 130),
            (130, 735, 128),
            (470, 742, 134),
            (545, 520, 112),
            (478, 312, 126),
            (312, 350, 84),
            (322, 545, 80),
            (280, 215, 90),
            (30, 560, 60),
            (300, 830, 70),
        ],
        0.54,
        0.62,
    )
    regions = [
        (106, 400, GRASS),
        (60, 330, WOOD),
        (120, 740, "#dcb878"),
        (470, 742, "#c4d4a0"),
        (540, 800, SNOW),
        (530, 520, ASH),
        (470, 320, HEATH),
        (560, 270, "#c8d8a0"),
        (300, 360, SAND),
        (324, 545, "#ece0a8"),
    ]
    chart.wash(regions, ("#6ea8b4", "#c8e0cc"))
    for x, y in lands:
        chart.pale(x - 84, y + 6, 168, 14)
    for x, y in (COLOSSEUM, GOD_LEGACY):
        chart.pale(x - 40, y + 4, 80, 12)
    chart.ink()
    for x, y in lands:
        chart.keep(x - 16, y - 60, 56, 60)  # the flag
        chart.keep(x - 96, y - 2, 192, 30)  # its name
    for x, y in (COLOSSEUM, GOD_LEGACY):
        chart.keep(x - 24, y - 76, 50, 76)
        chart.keep(x - 84, y, 168, 46)
    for rect in ((126, 165, 390, 66), (8, 186, 150, 56), (486, 186, 146, 58), (0, 0, 640, 150), (0, 822, 640, 138)):
        chart.keep(*rect)
    chart.roads([*lands, COLOSSEUM, GOD_LEGACY])
    compass(chart, 592, 640, 34)
    signs = (
        ("coliseum", "#f4d8a4", 262, 372, 46),
        ("greek-temple", "#fff0c0", 324, 554, 84),
        ("peaks", "#f0e8d4", 178, 350, 58),
        ("hill-fort", "#ecc890", 192, 698, 60),
        ("elven-castle", "#dce8f0", 590, 752, 60),
        ("smoking-volcano", "#f0946c", 600, 592, 54),
        ("crystal-cluster", "#c8a8f0", 524, 414, 48),
        ("sea-serpent", "#8cc0b0", 420, 432, 46),
        ("kraken-tentacle", "#c49cb4", 306, 676, 46),
    )
    chart.keep(150, 450, 100, 64)  # where the ship sails
    for _, _, x, y, size in signs:
        chart.keep(x - size / 2, y - size, size, size)
    chart.scatter(
        [
            (106, 400, MEADOW + PEAKS),
            (120, 740, AUTUMN + DUNES),
            (470, 742, PINES + MEADOW),
            (530, 520, FIRE),
            (470, 320, GLOOM + MEADOW),
            (300, 360, DUNES),
            (324, 545, MEADOW),
        ],
        3600,
    )
    chart.swell()
    chart.lay()
    for shape, tint, x, y, size in signs:
        chart.emblem(landmark(kit, shape, tint), x, y, size)
    chart.finish(density).save(path, optimize=True, **mark(density))


def make_episode(kit, path, episode, series, density):
    places = [(flag, *PLACES[number]) for number, flag in series]
    chart = Chart(40 + episode)
    flags = [place[0] for place in places]
    chart.lands([(x + 55, y, 135) for x, y in flags] + [(320, 480, 190)], 0.5, 0.62)
    chart.wash([(x + 20, y, ground) for (x, y), _, _, ground, _ in places], SEAS[episode])
    for x, y in flags:
        chart.pale(x + 22, y - 16, 160, 26)
    chart.ink()
    signs = []
    for (x, y), shape, tint, _, _ in places:
        chart.keep(x - 8, y - 28, 225, 54)
        side = x > 70  # a flag at the edge has its landmark above
        sign = (x - 38, y + 14) if side else (x + 30, y - 30)
        chart.keep(sign[0] - 30, sign[1] - 56, 60, 62)
        signs.append((shape, tint, *sign, 58))
    for rect in ((126, 165, 390, 66), (8, 186, 150, 56), (486, 186, 146, 58), (0, 822, 640, 138)):
        chart.keep(*rect)
    chart.roads(flags)
    chart.scatter([(x + 20, y, drawings) for (x, y), _, _, _, drawings in places], 4000)
    chart.swell()
    chart.lay()
    for sign in signs:
        shape, tint, x, y, size = sign
        chart.emblem(landmark(kit, shape, tint), x, y, size)
    chart.finish(density).save(path, optimize=True, **mark(density))


def cloud(x, y, puffs):
    """An inked cloud with its shadow on the land far below; puffs are circles (x, y, radius)."""
    body = "".join(f'<circle cx="{x + a}" cy="{y + b}" r="{r}"/>' for a, b, r in puffs)
    folds = "".join(
        f'<path d="M{x + a - r * 0.5:.1f} {y + b - r * 0.2:.1f}A{r * 0.6:.1f} {r * 0.6:.1f} 0 0 1 {x + a + r * 0.3:.1f} {y + b - r * 0.45:.1f}"/>'
        for a, b, r in puffs[1:-1]
    )
    return (
        f'<g transform="translate(14 30)" fill="#3f2c1c" opacity=".22" filter="url(#soft)">{body}</g>'
        f'<g fill="#4f3321" stroke="#4f3321" stroke-width="3">{body}</g><g fill="#fffaf0">{body}</g>'
        f'<g fill="none" stroke="#b8a48c" stroke-width="1.6" stroke-linecap="round">{folds}</g>'
    )


def make_drifting(kit, path):
    """What moves over the maps: two clouds and a ship, 256 x 192 together."""
    large = cloud(14, 16, [(12, 34, 12), (34, 24, 20), (62, 18, 24), (92, 26, 19), (114, 35, 11), (62, 34, 18)])
    small = cloud(14, 112, [(10, 22, 9), (28, 15, 14), (52, 17, 13), (72, 24, 8), (40, 24, 10)])
    sheet = picture(document(256, 192, large + small))
    ship = landmark(kit, "caravel", "#f4e4c4").resize((64, 64), Image.LANCZOS)
    sheet.paste(ship, (180, 120))
    sheet.save(path, optimize=True)
