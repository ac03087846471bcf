#!/usr/bin/python3
"""No evolution may be taken for the card before it, by the outline and the colours of their figures. Prints which of all
400 cards are most alike."""
import csv
import unittest
from pathlib import Path

import numpy as np
from PIL import Image

ROOT = Path(__file__).resolve().parents[2]
PICTURES = ROOT / "made/monster"
TWINS = 0.7  # from here on, one evolution passes for the other


def cards():
    with open(ROOT / "data/cards.tsv", encoding="utf-8", newline="") as table:
        return list(csv.DictReader(table, delimiter="\t"))


def outline(alpha, side=40):
    """The figure's shape, fitted into a square and standing on its lower edge."""
    left, top, right, bottom = alpha.getbbox()
    scale = side / max(right - left, bottom - top)
    size = max(round((right - left) * scale), 1), max(round((bottom - top) * scale), 1)
    square = Image.new("L", (side, side))
    square.paste(alpha.crop((left, top, right, bottom)).resize(size, Image.BOX), ((side - size[0]) // 2, side - size[1]))
    return np.asarray(square, np.float32).ravel() / 255


def colours(picture):
    """How much of the figure has each of twelve hues, and how much is black, grey or white."""
    picture = picture.resize((60, 60), Image.BOX)
    hue, strength, value = (
        np.asarray(band, np.float32).ravel() / 255 for band in picture.convert("RGB").convert("HSV").split()
    )
    cover = np.asarray(picture.getchannel("A"), np.float32).ravel() / 255
    vivid = np.clip(strength * 2.5 - 0.4, 0, 1) * np.clip(value * 3 - 0.5, 0, 1) * cover
    at, between = np.divmod(hue * 12, 1)
    shares = np.bincount(at.astype(int) % 12, vivid * (1 - between), 12) + np.bincount(
        (at.astype(int) + 1) % 12, vivid * between, 12
    )
    greys = np.histogram(value, (0, 0.35, 0.7, 1.01), weights=cover - vivid)[0]
    shares = np.concatenate([shares, greys])
    return shares / shares.sum()


def likeness(pictures):
    """For each two pictures from 0 to 1: the part of their outlines that they share, times that of their colours."""
    shapes = np.stack([outline(picture.getchannel("A")) for picture in pictures])
    paints = np.stack([colours(picture) for picture in pictures])
    shared = np.stack([np.minimum(shape, shapes).sum(1) / np.maximum(shape, shapes).sum(1) for shape in shapes])
    return shared * np.stack([np.minimum(paint, paints).sum(1) for paint in paints])


class Likeness(unittest.TestCase):
    def test_every_evolution_looks_new(self):
        rows = cards()
        paths = [PICTURES / f"{row['monsterID']}.png" for row in rows]
        recipe, stamps = ROOT / "art/cards.txt", ROOT / "made/.stamps.json"  # art/make writes its stamps at each run
        if not all(path.exists() for path in paths) or stamps.stat().st_mtime < recipe.stat().st_mtime:
            self.skipTest("the cards' pictures are older than art/cards.txt: art/make made cards")

        alike = likeness([Image.open(path).convert("RGBA") for path in paths])
        first, second = np.triu_indices(len(rows), 1)
        print("\nMost alike of all cards:")
        for pair in np.argsort(-alike[first, second])[:20]:
            a, b = rows[first[pair]], rows[second[pair]]
            print(f"  {alike[first[pair], second[pair]]:.2f}  {a['cardDataID']} {a['name']}, {b['cardDataID']} {b['name']}")

        for i, (younger, older) in enumerate(zip(rows, rows[1:])):
            if older["name"] == younger["name"] or older["cardDataID"] == younger["evolveResultCardID"]:
                with self.subTest(older["name"], card=older["cardDataID"]):
                    self.assertLess(alike[i, i + 1], TWINS)


if __name__ == "__main__":
    unittest.main()
