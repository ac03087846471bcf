"""The 400 cards, with their thumbnails in one sheet, and all creatures as they stand in battle."""
import csv
import subprocess

from PIL import Image

import cardface
import figures
import frames
from cardface import LARGE, MEDIUM, THUMB, Card
from kit import ROOT, Job
from palette import ELEMENTS
from pixels import load, save

USES = [*figures.SOURCES, "pixels.py", "frames.py", "cardface.py"]
PARTS = "parts/cards"  # pictures that only other pictures are made of
SERVED = "server/assets/game/pictures/cards"


def make_frame(kit, target, element, tier, size):
    save(frames.small_frame(element, tier, size) if size == THUMB else frames.frame(kit, element, tier, size), target)


def save_standing(figure, target):
    """With 256 colours of its own a creature takes a quarter of the room, and nobody sees the difference."""
    save(cardface.standing(figure), target)
    subprocess.run(["pngquant", "--force", "--strip", "--output", target, target], check=True)


def make_card(kit, large, medium, thumb, monster, card, look, place, borders):
    card = Card(*card)
    figure = figures.Sculptor(kit, card.element, dict(look))
    figure.build()
    scene = cardface.backdrop(load(kit.out / place), card)
    wide, near, small = (load(kit.out / border) for border in borders)
    save(cardface.large(kit, card, figure, scene, wide), large, quality=88)
    save(cardface.square(kit, card, figure, scene, near, MEDIUM), medium, quality=90)
    save(cardface.square(kit, card, figure, scene, small, THUMB), thumb)
    save_standing(figure, monster)


def make_monster(kit, target, element, look):
    figure = figures.Sculptor(kit, element, dict(look))
    figure.build()
    save_standing(figure, target)


def make_sheet(kit, target, thumbs):
    sheet = Image.new("RGB", (2000, (len(thumbs) + 19) // 20 * 100))
    for i, thumb in enumerate(thumbs):
        sheet.paste(Image.open(kit.out / thumb), (i % 20 * 100, i // 20 * 100))
    sheet.save(target, quality=93, subsampling=0)


def jobs(kit):
    for element in filter("heart".__ne__, ELEMENTS):
        for tier in range(len(frames.TIERS)):
            for size in (LARGE, MEDIUM, THUMB):
                yield Job([f"{PARTS}/frame/{element}-{tier}-{size[0]}.png"], make_frame, (element, tier, size))

    looks, thumbs = figures.read("cards.txt"), []
    with open(ROOT / "data/cards.tsv", encoding="utf-8", newline="") as table:
        rows = list(csv.DictReader(table, delimiter="\t"))
    for row in rows:
        card = (int(row["cardDataID"]), row["name"], row["alias"], row["element"], int(row["star"]))
        number, *_, element, star = card
        look = looks[number]
        place = f"parts/scene/{look['place']}.jpg"
        borders = tuple(f"{PARTS}/frame/{element}-{(star - 1) // 2}-{size[0]}.png" for size in (LARGE, MEDIUM, THUMB))
        thumbs.append(f"{PARTS}/thumb/{number}.png")
        yield Job(
            [f"{SERVED}/large/{number}.jpg", f"{SERVED}/medium/{number}.jpg", thumbs[-1], f"monster/{row['monsterID']}.png"],
            make_card, (card, tuple(sorted(look.items())), place, borders), [place, *borders])
    yield Job(["spritesheet/cardasset.jpg"], make_sheet, (tuple(thumbs),), thumbs)

    for number, look in figures.read("monsters.txt").items():
        yield Job([f"monster/{number}.png"], make_monster, (look.pop("element"), tuple(sorted(look.items()))))
