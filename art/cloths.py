"""The colours that figures are made of, each from shade to shine."""
import colorsys
from functools import lru_cache

import numpy as np

from sculpt import rgb

TINTS = {
    "ember": "#f0541e", "crimson": "#cc1f30", "flame": "#ff9224", "rose": "#f0507a", "magma": "#6a2c26", "coral": "#ff7a62",
    "rust": "#b0562c", "wine": "#8c1d48", "azure": "#2a8cf0", "teal": "#1ca6a0", "ice": "#9adcf6", "navy": "#2c4aa6",
    "pearl": "#c6d2ee", "aqua": "#34c8d8", "leaf": "#3caa4c", "moss": "#7e9634", "emerald": "#129a6a", "lime": "#a6d636",
    "bark": "#8a5a32", "mint": "#7cdca4", "sun": "#f4bc20", "ivory": "#f0e4c4", "honey": "#e08c1c", "peach": "#f8b888",
    "sky": "#86bcf0", "cloud": "#e6ecf6", "violet": "#8a3ad0", "plum": "#6c2a7c", "indigo": "#4438b8", "orchid": "#d068d8",
    "shadow": "#4a4266", "bone": "#ddd0b4", "ash": "#8e8a94", "coal": "#4c4850", "jade": "#3cc48c",
    "sand": "#d6b070", "black": "#34303e", "white": "#f2f2f6", "brown": "#7a4628", "pink": "#f89cc0", "skin": "#f4bc96",
    "tan": "#d49468", "dusk": "#98603e", "pale": "#f2d8cc", "green": "#8cc070", "blue": "#8cb8e0", "grey": "#aab0b8",
}
METALS = {  # from shade to shine
    "gold": ("#4a2208", "#a06414", "#f0b83a", "#ffeb9a", "#fffdf0"),
    "silver": ("#22283a", "#66708a", "#b4c0d4", "#f0f6ff", "#ffffff"),
    "bronze": ("#2e140a", "#7a4420", "#c8843e", "#ffd090", "#fff6e0"),
    "iron": ("#14161e", "#3c4250", "#747e90", "#c4cedc", "#ffffff"),
    "ruby": ("#30020c", "#90081e", "#ee2840", "#ff9c9c", "#fff0f0"),
    "sapphire": ("#020c3a", "#0a2e9a", "#2a6cf6", "#98c8ff", "#f0f8ff"),
}


def hexed(colour):
    return "#" + "".join(f"{round(float(c) * 255):02x}" for c in colour)


@lru_cache(maxsize=None)
def cloth(name):
    """The colours of a tint from shade to shine; shades lean towards violet, lights towards yellow."""
    if name in METALS:
        return METALS[name]
    colour = rgb(TINTS.get(name, name))
    hue, strength, value = colorsys.rgb_to_hsv(*colour)
    strong = np.array(colorsys.hsv_to_rgb(hue, min(1, strength * 1.12), value))

    def lean(towards, amount, colour=colour):
        return hexed(colour * (1 - amount) + np.array(towards) * amount)

    return (lean((.1, .02, .16), .4, strong * .2), lean((.22, .04, .3), .22, strong * .56), hexed(colour),
            lean((1, .96, .78), .52), lean((1, 1, .94), .88))
