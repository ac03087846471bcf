"""The creatures and people of the game, put together from the shapes and ornaments that art/cards.txt names."""
import colorsys
import re
from dataclasses import replace
from functools import lru_cache
from pathlib import Path

import numpy as np
from scipy import ndimage

import beasts
import portrait
from palette import ELEMENTS
from sculpt import Finish, figure, paint, rgb, stamp

SIZE = (920, 880)      # canvas
CENTRE = (460, 540)    # of the 512 x 512 box on it
SCALE = 600 / 512

TINTS = {
    "ember": "#f0541e", "crimson": "#cc1f30", "flame": "#ff9224", "rose": "#f0507a", "magma": "#6a2c26", "coral": "#ff7a62",
    "rust": "#b0562c", "wine": "#8c1d48", "azure": "#2a8cf0", "teal": "#1ca6a0", "ice": "#9adcf6", "navy": "#2c4aa6",
    "pearl": "#c6d2ee", "aqua": "#34c8d8", "leaf": "#3caa4c", "moss": "#7e9634", "emerald": "#129a6a", "lime": "#a6d636",
    "bark": "#8a5a32", "olive": "#a89c3c", "mint": "#7cdca4", "sun": "#f4bc20", "ivory": "#f0e4c4", "honey": "#e08c1c",
    "peach": "#f8b888", "sky": "#86bcf0", "cloud": "#e6ecf6", "violet": "#8a3ad0", "plum": "#6c2a7c", "indigo": "#4438b8",
    "orchid": "#d068d8", "shadow": "#4a4266", "bone": "#ddd0b4", "ash": "#8e8a94", "coal": "#4c4850", "blood": "#a01428",
    "jade": "#3cc48c", "sand": "#d6b070", "black": "#34303e", "white": "#f2f2f6", "brown": "#7a4628", "pink": "#f89cc0",
    "skin": "#f4bc96", "tan": "#d49468", "dusk": "#98603e", "pale": "#f2d8cc", "green": "#8cc070", "blue": "#8cb8e0", "grey": "#aab0b8",
}
METALS = {
    "gold": ("#4a2208", "#a06414", "#f0b83a", "#ffeb9a", "#fffdf0"),
    "silver": ("#22283a", "#66708a", "#b4c0d4", "#f0f6ff", "#ffffff"),
    "bronze": ("#2e140a", "#7a4420", "#c8843e", "#ffd090", "#fff6e0"),
    "iron": ("#14161e", "#3c4250", "#747e90", "#c4cedc", "#ffffff"),
    "ruby": ("#30020c", "#90081e", "#ee2840", "#ff9c9c", "#fff0f0"),
    "sapphire": ("#020c3a", "#0a2e9a", "#2a6cf6", "#98c8ff", "#f0f8ff"),
}


@lru_cache(maxsize=None)
def cloth(name):
    """The colours of a tint from shade to shine; shades lean towards violet, lights towards yellow."""
    if name in METALS:
        return METALS[name]
    r, g, b = (float(v) for v in rgb(TINTS.get(name, name)))

    def lean(colour, other, amount):
        return [c * (1 - amount) + o * amount for c, o in zip(colour, other)]

    h, s, v = colorsys.rgb_to_hsv(r, g, b)
    strong = colorsys.hsv_to_rgb(h, min(1, s * 1.12), v)
    stops = [lean([c * .2 for c in strong], (.1, .02, .16), .4), lean([c * .56 for c in strong], (.22, .04, .3), .22), (r, g, b),
             lean((r, g, b), (1, .96, .78), .52), lean((r, g, b), (1, 1, .94), .88)]
    return tuple("#" + "".join(f"{int(round(c * 255)):02x}" for c in stop) for stop in stops)


ITEM = re.compile(r"([a-z0-9-]+)(?::([a-z#0-9]+))?(?:\*(\d+))?(?:@(-?\d+),(-?\d+))?(?:/(-?\d+))?(!)?$")  # shape:tint*size@x,y/turn!

# Where ornaments sit on the 512 x 512 box: middle x, y and size; pairs are mirrored
LUMINOUS = re.compile(r"fire|flame|sun|lightning|moon|star|glow|explosion|galaxy|eclipse|pyre|spark|bolt|comet|inferno|bubbles|aura")
BEHIND = {"halo": (256, 200, 500), "blades": (112, 200, 330), "wings": (92, 170, 330), "tails": (110, 330, 300), "back": (256, 256, 470)}
BEFORE = {"badge": (256, 446, 92), "left": (84, 350, 250), "right": (428, 350, 250), "low": (256, 452, 260), "brow": (256, 130, 70),
          "hat": (256, 40, 280), "orbit": (256, 256, 480), "shoulders": (90, 420, 150), "face": (256, 226, 190)}
PAIRS = {"blades", "wings", "tails", "shoulders"}
ROOT_LEFT = {"spiky-wing", "liberty-wing", "hand-wing"}


def bounds(mask):
    ys, xs = np.nonzero(mask > .3)
    return xs.min(), ys.min(), xs.max(), ys.max()


class Sculptor:
    def __init__(self, kit, element, look):
        self.kit, self.look, self.element = kit, look, ELEMENTS[element]
        self.canvas = np.zeros((SIZE[1], SIZE[0], 4), np.float32)
        body = cloth(look["tint"].split(",")[0])
        self.ink = "#" + "".join(f"{int(v * 255 * .55):02x}" for v in rgb(body[0]))
        self.stand = (0, 0, 1)  # where a person of a pair stands: shift and size
        self.focus = None       # left, top, right and bottom of what small pictures must show

    def shape(self, name):
        return beasts.CROWN if name == "spire-crown" else self.kit.shape(name)

    def finish(self, tints, swell=1, grain="", depth=1, marks=""):
        body, second, trim = (tints.split(",") + [None] * 2)[:3]
        second = second or body
        return Finish(cloth(body), cloth(second), cloth(trim or "gold"), self.ink, self.look.get("eyes", self.element.shine).strip("-"),
                      self.element.base, grain, marks, depth, swell)

    def put(self, body, finish, x=256, y=256, size=512, turn=0, flip=False, main=False):
        """Sculpts SVG with its middle at (x, y) of the box."""
        dx, dy, part = self.stand
        x, y, size = 256 + (x - 256) * part + dx, 256 + (y - 256) * part + dy, size * part
        scale = SCALE * size / 512
        mask = stamp(body, SIZE, CENTRE[0] + (x - 256) * SCALE, CENTRE[1] + (y - 256) * SCALE, scale, turn, flip)
        if main:
            box = bounds(mask)
            old = self.focus or box
            self.focus = (min(old[0], box[0]), min(old[1], box[1]), max(old[2], box[2]), max(old[3], box[3]))
        figure(self.canvas, mask, finish, 512 * max(scale, SCALE * .55))

    def flat(self, drawing, x=256, y=256, size=512):
        """Paints a coloured drawing with its middle at (x, y) of the box."""
        dx, dy, part = self.stand
        x, y = (x - 256) * part + dx, (y - 256) * part + dy
        paint(self.canvas, drawing, CENTRE[0] + x * SCALE, CENTRE[1] + y * SCALE, SCALE * part * size / 512)

    def item(self, slot, text, places, depth):
        for part in text.split("+"):
            name, tint, size, x, y, turn, flip = ITEM.match(part).groups()
            px, py, psize = places[slot]
            x, y = (px + int(x), py + int(y)) if x else (px, py)
            size, turn = int(size or psize), int(turn or 0)
            tint = tint or "gold"
            finish = self.finish(f"{tint},{tint}", depth=depth)
            if slot in BEHIND and LUMINOUS.search(name):
                finish = replace(finish, ink=cloth(tint)[1], eyes="", swell=.35, glow=.16, depth=1)
            turned = bool(flip) != (name in ROOT_LEFT or slot in ("blades", "left"))
            self.put(self.shape(name), finish, x, y, size, turn, turned)
            if slot in PAIRS:
                self.put(self.shape(name), finish, 512 - x, y, size, -turn, not turned)

    def crown(self, text, head):
        """A crown or hat stands on the head however its shape fills its box."""
        name, tint, size, dx, dy, turn, flip = ITEM.match(text).groups()
        x, y, width = head
        body = self.shape(name)
        left, top, right, bottom = bounds(stamp(body, (512, 512), 256, 256))
        size = int(size or width) / (right - left) * 512
        y = y + int(dy or 0) - (bottom - 256) * size / 512
        x = x + int(dx or 0) - ((left + right) / 2 - 256) * size / 512 * (-1 if flip else 1)
        tint = tint or "gold"
        jewels = "ruby" if "crown" in name or name == "tiara" else tint
        self.put(body, self.finish(f"{tint},{tint},{jewels}"), x, y, size, int(turn or 0), bool(flip), main=True)

    def person(self):
        look = self.look
        sex, mood = look.get("sex", "f"), look.get("mood", "calm")
        skin = self.finish(",".join([look.get("skin", "skin")] * 3), swell=.42)
        hair = self.finish(",".join([look.get("hairtint", look["tint"].split(",")[0])] * 3))
        dress = self.finish(look["tint"])
        back, front = portrait.HAIR[look["hair"]]
        if back:
            self.put(back, hair)
        self.put(portrait.SHOULDERS, skin)
        self.put(portrait.NECK, skin)
        self.put(portrait.DRESS[look.get("dress", "gown")], dress)
        self.put(portrait.LONG_EARS if look.get("ears") == "long" else portrait.EARS, skin)
        self.put(portrait.FACE[sex], skin, main=True)
        self.flat(portrait.features(look.get("iris", self.element.base), sex, mood, self.mark()))
        if "veil" in look:
            self.put(portrait.VEIL, self.finish(",".join([look["veil"]] * 3), swell=.5))
        if "beard" in look:
            self.put(portrait.BEARD[look["beard"]], hair)
        if front:
            self.put(front, hair, main=True)

    def mark(self):
        name, _, tint = self.look.get("mark", "").partition(":")
        return name and f"{name}:{TINTS.get(tint, cloth(tint)[2])}"

    def creature(self):
        look = self.look
        x, y, size, turn, flip = (int(v) for v in (look.get("pose", "256,256,480") + ",0,0").split(",")[:5])
        finish = self.finish(look["tint"], grain=look.get("grain", ""), marks=look.get("marks", ""))
        if "eyes" not in look:
            finish = replace(finish, eyes="#1c0c14")
        for tail, drawing in (("plumes", beasts.plumage), ("brushes", beasts.brushes)):
            for row in drawing(int(look[tail])) if tail in look else ():
                self.put(row, self.finish(look["tail"]), main=True)
        if look["shape"] in beasts.BEASTS:
            for index, layer in beasts.BEASTS[look["shape"]]:
                tint = ",".join([look["tint"].split(",")[index]] * 3)
                self.put(layer, replace(self.finish(tint, grain=look.get("grain", "")), eyes=finish.eyes), x, y, size, turn, bool(flip), main=True)
            self.face()
            return
        body = self.kit.shape(look["shape"])
        if "fill" in look:
            self.solid(body, look["fill"], x, y, size, turn, flip)
        self.put(body, finish, x, y, size, turn, bool(flip), main=True)
        self.face()

    def face(self):
        look = self.look
        if "gaze" in look:
            self.flat(portrait.gaze(look.get("iris", self.element.base)), *(int(v) for v in look["gaze"].split(",")))

    def solid(self, body, tint, x, y, size, turn, flip):
        """A body within the lines of a shape that is only drawn in outline."""
        mask = stamp(body, SIZE, CENTRE[0] + (x - 256) * SCALE, CENTRE[1] + (y - 256) * SCALE, SCALE * size / 512, turn, bool(flip))
        near = ndimage.distance_transform_edt(mask < .5) < size * .02
        inner = ndimage.binary_erosion(ndimage.binary_fill_holes(near), iterations=int(size * .02))
        figure(self.canvas, inner.astype(np.float32), self.finish(tint), 512 * SCALE)

    def feet(self):
        """The line it stands on in battle; what hangs lower is out of sight."""
        return CENTRE[1] + int(256 * SCALE) if "hair" in self.look else self.focus[3] + 8

    def build(self):
        look = self.look
        for slot in BEHIND:
            if look.get(slot):
                self.item(slot, look[slot], BEHIND, .82)
        if look.get("hair"):
            if "pair" in look:
                first, second = dict(look), {**look, **dict(part.split(":") for part in look["pair"].split(","))}
                for self.look, self.stand in ((second, (88, 26, .8)), (first, (-84, 52, .8))):
                    self.person()
                self.look, self.stand = look, (0, 0, 1)
            else:
                self.person()
            head = (256, 84, 190)
        else:
            self.creature()
            head = tuple(int(v) for v in look.get("head", "256,70,150").split(","))
        for slot in BEFORE:
            if look.get(slot):
                self.item(slot, look[slot], BEFORE, 1)
        if look.get("crown"):
            self.crown(look["crown"], head)
        return np.clip(self.canvas, 0, 1)


def read(name):
    """Each card's look: a heading names a line's first card and what its members share; each line below it is one
    member and adds to the member before."""
    looks, shared, card = {}, {}, 0
    for line in Path(__file__).with_name(name).read_text().splitlines():
        line = re.split(r"(?:^|\s)#(?=\s|$)", line)[0].rstrip()
        if not line:
            continue
        words = line.split()
        if not line.startswith(" "):
            card, words, shared = int(words[0]), words[1:], {}
        changes = dict(word.split("=", 1) for word in words if word != ".")
        shared = {key: value for key, value in {**shared, **changes}.items() if value}
        if line.startswith(" "):
            looks[card] = shared
            card += 1
    return looks
