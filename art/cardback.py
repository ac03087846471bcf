"""The backs of cards, which tell their rank: stone, bronze, silver, gold and jewelled gold."""
import numpy as np

import frames
from cloths import cloth
from frames import disc, jewel, metal, raise_up
from palette import ELEMENTS, SHADES
from pixels import lay
from sculpt import Finish, figure, over, ramp, rgb, stamp

USES = ["cardback.py", "frames.py", "cloths.py", "palette.py", "pixels.py", "sculpt.py"]

# Ground, richness of the frame, metal and creature.
BACKS = {
    "unknown": ("rock", 0, "iron", "star-swirl"),
    "common": ("forest", 1, "bronze", "wolf-head"),
    "uncommon": ("water", 2, "silver", "griffin-symbol"),
    "rare": ("dark", 3, "gold", "spiked-dragon-head"),
    "epic": ("fire", 4, "gold", "crowned-skull"),
}


def enamel(shades, rich, size, unit):
    """The ground: light falls on its middle, and rays spread from there on all but plain stone."""
    w, h = size
    y, x = np.mgrid[0:h, 0:w].astype(np.float32)
    x, y = (x - w / 2) / unit * 2, (y - h / 2) / unit * 2
    away = np.hypot(x, y)
    light = 0.78 - 0.42 * away
    if rich:
        rays = np.clip(np.sin(np.arctan2(y, x) * 12) * 3, -1, 1) * 0.5 + 0.5
        light += 0.12 * rays * np.clip(1.5 - away, 0, 1) + 0.05 * rich * np.clip(1 - away, 0, 1)
    deep, base = rgb(shades.deep), rgb(shades.base)
    paint = ramp(np.clip(light, 0, 1), [deep * 0.35, deep, base * 0.75 + deep * 0.25, base])
    return np.concatenate([paint, np.ones((h, w, 1), np.float32)], -1)


def draw(kit, name, size):
    """A back as a field of red, green and blue; a tall one that isn't of stone has four elements in its corners."""
    ground, rich, rim, shape = BACKS[name]
    shades, element = SHADES[ground], ground if ground in ELEMENTS else "dark"
    w, h = size
    unit, tall = min(size), h > w
    middle, r, ring = (w / 2, h / 2), unit * (0.32 if tall else 0.36), metal(rim, element)
    back = enamel(shades, rich, size, unit)
    if tall:
        edge = unit * 0.097
        line = f'width="{w - 2 * edge}" height="{h - 2 * edge}" rx="{unit * .06}" fill="none" stroke="#000" stroke-width="{unit * .011}"'
        raise_up(back, f'<rect x="{edge}" y="{edge}" {line}/>', ring, unit * 0.31)
    raise_up(back, disc(*middle, r).replace("/>", f' fill="none" stroke="#000" stroke-width="{unit * .04}"/>'), ring, unit * 0.52)
    over(back, rgb(shades.deep) * 0.5, stamp(disc(*middle, r - unit * 0.02), size, 256, 256) * 0.8)
    metals = cloth(rim)
    creature = Finish(metals, metals, metals, "#120a0e", shades.shine, shades.light)
    figure(back, stamp(kit.shape(shape), size, *middle, r * (1.54 if tall else 1.7) / 512), creature, unit * 0.52)
    if rich:
        turns = np.arange(8) * np.pi / 4
        studs = "".join(disc(middle[0] + r * np.sin(a), middle[1] - r * np.cos(a), unit * 0.017) for a in turns)
        raise_up(back, studs, metal(shades.base, element), unit * 0.28)
    if rich and tall:
        for i, sign in enumerate(("fire", "water", "forest", "light")):
            x, y = unit * 0.175, unit * 0.184
            jewel(kit, back, sign, w - x if i % 2 else x, h - y if i > 1 else y, unit * 0.053)
    lay(back, frames.frame(kit, element, rich, size))
    return back[..., :3]
