"""The main atlas: draws each piece of atlas.tsv, finds places for those without one and lists them all.

spritesheet/bigasset.png   2048 x 2048
spritesheet/bigasset.tsv   name, x, y, width, height, tiles (1: the piece is repeated, so its edges meet)
"""
import itertools
from concurrent.futures import ThreadPoolExecutor
from dataclasses import dataclass

import cardback
import drawings
import ornaments
import render
from PIL import Image

from kit import ROOT, Job
from palette import document

USES = ["render.py", "ornaments.py", *cardback.USES, *drawings.FILES]
TABLE = ROOT / "art/atlas.tsv"
SIDE = 2048
GAP = 1  # between pieces, so that no neighbour shows when one is scaled
TILING = {
    "bg_app",
    "bg_popup_3slide",
    "maptitle_midle",
    *(f"bg_popup_9slide_{i}" for i in (1, 3, 5, 7)),
    *(f"bg_9slide_typeB_{i}" for i in (1, 3, 5, 7)),
}


@dataclass
class Piece:
    name: str
    width: int
    height: int
    x: int
    y: int
    drawing: list

    @property
    def margin(self):
        """Plain fillings are stretched a lot: their colour goes on around them, or their ends would fade."""
        return 1 if self.drawing[0] in ("flat", "gauge") else 0


def read_table():
    for line in TABLE.read_text().splitlines():
        if not line.startswith("#"):
            name, width, height, x, y, drawing = line.split("\t")
            yield Piece(name, int(width), int(height), int(x) if x else None, int(y) if y else None, drawing.split())


# In which order pieces take their places, and which hole suits them best (what it leaves across and down, where it lies).
ORDERS = [lambda w, h: w * h, lambda w, h: max(w, h), lambda w, h: h, lambda w, h: min(w, h)]
CHOICES = [lambda right, down, x, y: (min(right, down), max(right, down)), lambda right, down, x, y: (y + x / SIDE,)]


def place(table):
    """Finds a place for every free piece. The picture is nearly full, so it is packed in other ways until one succeeds."""
    for order, choice in itertools.product(ORDERS, CHOICES):
        lost = pack(table, order, choice)
        if not lost:
            return
    raise ValueError(f"the atlas has no room for {lost.name}")


def pack(table, order, choice):
    """Places the free pieces, the largest first; returns the one that finds no hole."""
    holes, spots = {(0, 0, SIDE, SIDE)}, []

    def take(left, top, right, bottom):
        for hole in [h for h in holes if h[0] < right and h[2] > left and h[1] < bottom and h[3] > top]:
            a, b, c, d = hole
            holes.remove(hole)
            holes.update(
                part
                for part in ((a, b, left, d), (right, b, c, d), (a, b, c, top), (a, bottom, c, d))
                if part[2] > part[0] and part[3] > part[1]
            )
        inner = [
            h
            for h in holes
            if any(o != h and o[0] <= h[0] and o[1] <= h[1] and o[2] >= h[2] and o[3] >= h[3] for o in holes)
        ]
        holes.difference_update(inner)

    for piece in table:
        if piece.x is not None:
            take(piece.x, piece.y, piece.x + piece.width, piece.y + piece.height)
    free = [piece for piece in table if piece.x is None]
    for piece in sorted(free, key=lambda p: (p.y is None, -order(p.width, p.height), -p.width * p.height)):
        w, h = piece.width + 2 * piece.margin + GAP, piece.height + 2 * piece.margin + GAP
        fitting = [
            (choice(c - a - w, d - b - h, a, b), a, b)
            for a, b, c, d in holes
            if c - a >= w and d - b >= h and (piece.y is None or b <= piece.y <= d - h)
        ]
        if not fitting:
            return piece
        left, top = min(fitting)[1:]
        top = piece.y or top
        take(left, top, left + w, top + h)
        spots.append((piece, left + piece.margin, top + piece.margin))
    for piece, x, y in spots:
        piece.x, piece.y = x, y
    return None


def draw(kit, piece, pixels=1):
    name, *words = piece.drawing
    body = drawings.find(name)(kit, piece.width, piece.height, *words)
    return render.picture(document(piece.width, piece.height, body, ornaments.DEFS), pixels)


def make_atlas(kit, picture, listing, pixels):
    table = list(read_table())
    place(table)
    drawn = [piece for piece in table if piece.drawing != ["-"]]
    with ThreadPoolExecutor(4) as pool:
        images = list(pool.map(lambda piece: draw(kit, piece, pixels), drawn))
    sheet = Image.new("RGBA", (SIDE * pixels, SIDE * pixels))
    for piece, image in zip(drawn, images):
        if piece.margin:
            wider = image.resize(((piece.width + 2) * pixels, (piece.height + 2) * pixels), Image.Resampling.NEAREST)
            sheet.paste(wider, ((piece.x - 1) * pixels, (piece.y - 1) * pixels))
        sheet.paste(image, (piece.x * pixels, piece.y * pixels))
    sheet.save(picture, compress_level=6, **render.mark(pixels))
    listing.write_text(
        "".join(f"{p.name}\t{p.x}\t{p.y}\t{p.width}\t{p.height}\t{int(p.name in TILING)}\n" for p in table)
    )


def jobs(kit):
    yield Job(["spritesheet/bigasset.png", "spritesheet/bigasset.tsv"], make_atlas, (kit.density,), [str(TABLE)])
