"""The creatures and people of the game, put together from the shapes and ornaments that art/cards.txt names."""
import re
from dataclasses import replace
from pathlib import Path

import numpy as np
from scipy import ndimage

import beasts
import people
import portrait
from cloths import METALS, cloth, hexed
from faces import FACES
from horses import horse
from inked import Sheet, lay_on
from palette import ELEMENTS
from sculpt import Finish, figure, paint, rgb, stamp
from wildlife import WHOLE
from wings import WINGS, wing

SOURCES = [  # what a figure's look depends on
    *("palette.py", "cloths.py", "sculpt.py", "strokes.py", "beasts.py", "horses.py", "faces.py", "wildlife.py", "figures.py"),
    *("inked.py", "people.py", "portrait.py", "hair.py", "body.py", "dresses.py", "poses.py", "grips.py", "weapons.py", "wings.py"),
]
SIZE = (920, 880)      # canvas
CENTRE = (460, 540)    # of the 512 x 512 box on it
SCALE = 600 / 512

# Where ornaments sit on the 512 x 512 box: middle x, y and size; of a pair, the left one
BEHIND = {
    "halo": (256, 200, 500),
    "back": (256, 256, 470),
    "blades": (112, 200, 330),
    "wings": (92, 170, 330),
    "tails": (110, 330, 300),
}
BEFORE = {"badge": (256, 446, 92), "left": (84, 350, 250), "right": (428, 350, 250), "low": (256, 452, 260), "brow": (256, 130, 70),
          "shoulders": (90, 420, 150), "face": (256, 226, 190)}
PLAIN, TALL, RIDING = (0, 0, 1), (0, -42, 1.165), (46, -132, .62)
PAIRS = {"blades", "wings", "tails", "shoulders"}
LEAN_LEFT = {"blades", "left"}  # most weapons are drawn leaning to the right
ROOT_LEFT = {"spiky-wing", "liberty-wing"}  # right wings; the other shapes are left ones
LUMINOUS = re.compile(r"fire|flame|sun|lightning|moon|star|glow|explosion|galaxy|eclipse|spark|comet|inferno|bubbles")
ITEM = re.compile(r"([a-z0-9-]+)(?::([a-z]+))?(?:\*(\d+))?(?:@(-?\d+),(-?\d+))?(?:/(-?\d+))?(!)?$")  # shape:tint*size@x,y/turn!

OWN = FACES | WHOLE


def numbers(text):
    return [int(number) for number in text.split(",")]


def bounds(mask):
    ys, xs = np.nonzero(mask > .3)
    return np.array([xs.min(), ys.min(), xs.max(), ys.max()])


class Sculptor:
    """Builds one figure on a clear canvas from its look, a dictionary of the words in art/cards.txt."""

    def __init__(self, kit, element, look):
        self.kit, self.look, self.element = kit, look, ELEMENTS[element]
        self.canvas = np.zeros((SIZE[1], SIZE[0], 4), np.float32)
        self.ink = hexed(rgb(cloth(look["tint"].split(",")[0])[0]) * .55)
        self.stand = PLAIN      # shift and size on the box
        self.wearer = None      # of hats, when it is a person
        self.focus = None       # left, top, right and bottom of what pictures must show
        self.face = None        # of what small ones show instead
        self.body = np.zeros((SIZE[1], SIZE[0]), np.float32)  # where its main parts are

    @property
    def human(self):
        return "hair" in self.look

    @property
    def drawn(self):
        """With lines, as people and animals of our own are; fantasy shapes are sculpted."""
        name = self.look.get("shape")
        return self.human or name == "horse" or name in OWN or name in beasts.BEASTS

    @property
    def feet(self):
        """The line it stands on in battle; what hangs lower is out of sight."""
        return CENTRE[1] + int(256 * SCALE) if self.human else self.focus[3] + 8

    def build(self):
        look = self.look
        for slot in filter(look.get, BEHIND):
            self.ornament(slot, BEHIND)
        head = [256, 104, 190]
        if "pair" in look:
            second = {**look, **dict(word.split(":", 1) for word in look["pair"].split(","))}
            for self.look, self.stand in ((second, (96, 14, .94)), (look, (-92, 34, .94))):
                self.person()
        elif "gait" in look and self.human:
            self.centaur()
        elif self.human:
            self.stand = TALL
            self.person()
        else:
            self.creature()
            head = numbers(look.get("head", "256,70,150"))
        for slot in filter(look.get, BEFORE):
            if not (self.wearer and slot in ("left", "right")):
                self.ornament(slot, BEFORE)
        if "crown" in look:
            self.crown(*head)
        return np.clip(self.canvas, 0, 1, out=self.canvas)

    def finish(self, tints, **more):
        """What a part is made of; one tint serves for all its faces, a third is gold when only two are named."""
        tints = tints.split(",")
        body, second, trim = (tints * 3 if len(tints) == 1 else [*tints, "gold"])[:3]
        eyes = self.look.get("eyes", self.element.shine).strip("-")
        return replace(Finish(cloth(body), cloth(second), cloth(trim), self.ink, eyes, self.element.base), **more)

    def on_canvas(self, x, y, size):
        """Middle and scale on the canvas of something placed on the 512 x 512 box."""
        dx, dy, part = self.stand
        return CENTRE[0] + ((x - 256) * part + dx) * SCALE, CENTRE[1] + ((y - 256) * part + dy) * SCALE, SCALE * part * size / 512

    def put(self, drawing, finish, x=256, y=256, size=512, turn=0, flip=False, main=False):
        """Sculpts SVG with its middle at (x, y) of the box; the main parts decide what small pictures show."""
        x, y, scale = self.on_canvas(x, y, size)
        mask = stamp(drawing, SIZE, x, y, scale, turn, flip)
        if main:
            self.show(bounds(mask))
            np.maximum(self.body, mask, out=self.body)
        if self.drawn or finish.depth < 1 or finish.glow:
            sheet = self.sheet()
            kind = "metal" if finish.body in map(cloth, METALS) else "cloth"
            sheet.press(mask, finish.body, kind, dim=(1 - finish.depth) * (2.5 if self.human else 4))
            self.lay(sheet)
            return
        figure(self.canvas, mask, finish, 512 * max(scale, SCALE * .55))

    def sheet(self):
        """A clear layer to draw on."""
        return Sheet(SIZE, *self.on_canvas(256, 256, 512))

    def lay(self, sheet, main=False, drop=6):
        """Lays a drawn layer on the figure."""
        cover = lay_on(self.canvas, sheet, drop)
        if main and cover.any():
            self.show(bounds(cover))
            np.maximum(self.body, cover, out=self.body)

    def show(self, box):
        """Small pictures must show this part of the canvas, too."""
        old = box if self.focus is None else self.focus
        self.focus = np.concatenate([np.minimum(old, box)[:2], np.maximum(old, box)[2:]]).astype(int)

    def show_around(self, x, y, reach):
        x, y, scale = self.on_canvas(x, y, 512)
        self.show((x - reach * scale, y - reach * scale, x + reach * scale, y))

    def flat(self, drawing, x=256, y=256, size=512):
        """Paints a coloured drawing with its middle at (x, y) of the box."""
        paint(self.canvas, drawing, *self.on_canvas(x, y, size))

    def shape(self, name):
        return beasts.CROWN if name == "spire-crown" else self.kit.shape(name)

    def ornament(self, slot, places):
        name, tint, size, dx, dy, turn, flip = self.item(self.look[slot])
        if name in WINGS:
            self.wings(name, cloth(tint), int(size or 400))
            return
        x, y, usual = places[slot]
        x, y, size, turn, tint = x + int(dx or 0), y + int(dy or 0), int(size or usual), int(turn or 0), tint or "gold"
        if places is BEFORE:
            finish = self.finish(f"{tint},{tint}")
        elif LUMINOUS.search(name):
            finish = self.finish(f"{tint},{tint}", ink=cloth(tint)[1], eyes="", swell=.35, glow=.16)
        else:
            finish = self.finish(f"{tint},{tint}", depth=.82)
        flip = bool(flip) != (name in ROOT_LEFT or slot in LEAN_LEFT)
        shape, spots = self.shape(name), [(x, y)]
        if self.wearer and slot in ("brow", "face"):
            self.put(self.wearer.worn(shape, x, y, size, turn, flip, .8), finish)
            return
        if self.wearer and places is BEFORE:
            spots = self.wearer.spots(slot, int(dx or 0), int(dy or 0)) or spots
        elif slot in PAIRS:
            spots.append((512 - x, y))
        for i, (x, y) in enumerate(spots):
            self.put(shape, finish, x, y, size, -turn if i else turn, flip != bool(i))

    def wings(self, name, tones, size):
        sheet = self.sheet()
        for side in (-1, 1):
            for drawing, dim in wing(name, side, (256 + 26 * side, 318 if self.human else 262), size):
                sheet.add(drawing, tones, round_=6, line=1.8, dim=dim)
        self.lay(sheet)

    def crown(self, x, y, width):
        """A crown or hat stands on the head at (x, y), however its shape fills its box."""
        name, tint, size, dx, dy, _, _ = self.item(self.look["crown"])
        shape, tint = self.shape(name), tint or "gold"
        left, _, right, bottom = bounds(stamp(shape, (512, 512), 256, 256))
        size = int(size or width) / (right - left)
        x += int(dx or 0) - ((left + right) / 2 - 256) * size
        y += int(dy or 0) - (bottom - 256) * size
        jewels = "ruby" if "crown" in name or name == "tiara" else tint
        finish = self.finish(f"{tint},{tint},{jewels}")
        if self.wearer:
            self.put(self.wearer.worn(shape, x, y, size * 512), finish, main=True)
        else:
            self.put(shape, finish, x, y, size * 512, main=True)

    def hold(self, name, tint, size, place, grip, turn, flip):
        """A thing with the point where it is gripped at a place on the box."""
        x, y = ((g - 256) * size / 512 for g in grip)
        x, angle = (-x if flip else x), np.radians(turn)
        x, y = place[0] - x * np.cos(angle) + y * np.sin(angle), place[1] - x * np.sin(angle) - y * np.cos(angle)
        self.put(self.shape(name), self.finish(f"{tint},{tint}"), x, y, size, turn, flip)
        self.show_around(x, y, size / 8)

    @staticmethod
    def item(text):
        """An ornament's shape, tint, size, offset, turn and whether it is mirrored."""
        return ITEM.match(text).groups()

    @staticmethod
    def colour(tint, shade=2):
        return cloth(tint)[shade]

    def person(self):
        self.wearer = people.Person(self)
        self.wearer.build()

    def centaur(self):
        """A person on the body of a horse."""
        sheet, tints = self.sheet(), self.look["coat"].split(",")
        for tint, drawing, joined in horse(*self.look["gait"].split(","), neck=False):
            sheet.add(drawing, cloth(tints[tint]), round_=14, joined=joined)
        self.lay(sheet)
        self.stand = RIDING
        self.person()
        self.face = self.focus
        self.show(bounds(sheet.canvas[..., 3]))

    def creature(self):
        look = self.look
        x, y, size, turn, flip = (numbers(look.get("pose", "256,256,480")) + [0, 0])[:5]
        pose = dict(x=x, y=y, size=size, turn=turn, flip=bool(flip))
        coat = dict(eyes=look.get("eyes", portrait.LINES).strip("-"), grain=look.get("grain", ""), marks=look.get("marks", ""))
        for tail, feathers in (("plumes", beasts.plumage), ("brushes", beasts.brushes)):
            sheet, tints = self.sheet(), look.get("tail", "").split(",")
            for tint, feather in feathers(int(look[tail])) if tail in look else ():
                sheet.add(feather, cloth(tints[tint]))
            self.lay(sheet, main=tail == "plumes")
        name = look["shape"]
        if name == "horse":
            layers = horse(*look["gait"].split(","))
        else:
            layers = OWN[name]() if name in OWN else beasts.BEASTS.get(name)
        if layers:
            tints = [*look["tint"].split(","), *["white"] * 8][:8] + ["white", "black"]
            sheet = Sheet(SIZE, *self.on_canvas(x, y, size), turn, bool(flip))
            for tint, layer, *joined in layers:
                if "mask" in layer:
                    mask = stamp(layer, SIZE, *self.on_canvas(x, y, size), turn, bool(flip))
                    sheet.press(mask, cloth(tints[tint]), round_=14, eyes=coat["eyes"])
                else:
                    sheet.add(layer, cloth(tints[tint]), round_=14, joined=joined and joined[0])
            self.lay(sheet, main=True)
        else:
            shape = self.kit.shape(name)
            if "fill" in look:
                self.fill(shape, **pose)
            self.put(shape, self.finish(look["tint"], **coat), **pose, main=True)
        if "gaze" in look:
            self.flat(portrait.gaze(look.get("iris", self.element.base)), *numbers(look["gaze"]))

    def fill(self, shape, x, y, size, turn, flip):
        """A body within the lines of a shape that is only drawn in outline."""
        lines = stamp(shape, SIZE, *self.on_canvas(x, y, size), turn, flip)
        reach = int(size * .02)
        near = ndimage.distance_transform_edt(lines < .5) < reach
        body = ndimage.binary_erosion(ndimage.binary_fill_holes(near), iterations=reach)
        figure(self.canvas, body.astype(np.float32), self.finish(self.look["fill"]), 512 * SCALE)


def read(name):
    """The looks in a file, by number. A heading gives the first number and what its members share; each indented
    line below it is one member and adds to the member before."""
    looks = {}
    for line in Path(__file__).with_name(name).read_text().splitlines():
        words = re.split(r"(?:^|\s)#(?=\s|$)", line)[0].split()
        if not words:
            continue
        member = line.startswith(" ")
        if not member:
            number, look = int(words.pop(0)), {}
        changes = dict(word.split("=", 1) for word in words if word != ".")
        look = {key: value for key, value in {**look, **changes}.items() if value}
        if member:
            looks[number] = look
            number += 1
    return looks
