"""Sculpted pieces: the great emblems of buffs and curses, and the backs of cards."""
import base64
import io

import cardback
import numpy as np
from figures import cloth
from PIL import Image
from scipy import ndimage
from sculpt import Finish, figure, stamp

DENSE = 2  # sculpted pixels for each point, along one side


def embedded(picture, w, h):
    """A field of colours as a part of a drawing."""
    file = io.BytesIO()
    Image.fromarray((np.clip(picture, 0, 1) * 255 + 0.5).astype(np.uint8)).save(file, "PNG")
    data = base64.b64encode(file.getvalue()).decode()
    return f'<image width="{w}" height="{h}" xlink:href="data:image/png;base64,{data}"/>'


def sculpted(kit, w, h, *parts):
    """Shapes on top of each other, each written as SHAPE:TINT or SHAPE:TINT@X,Y*SIZE in hundredths of the piece. A second
    tint (TINT+TINT) shows through the gaps of the shape."""
    size = (w * DENSE, h * DENSE)
    canvas = np.zeros((size[1], size[0], 4), np.float32)
    for part in parts:
        shape, rest = part.split(":")
        tints, _, place = rest.partition("@")
        x, y, share = (float(n) / 100 for n in (place or "50,50*90").replace("*", ",").split(","))
        tint, _, under = tints.partition("+")
        unit = min(size) * share
        mask = stamp(kit.shape(shape), size, x * size[0], y * size[1], unit / 512)
        if under:
            body = ndimage.binary_fill_holes(mask > 0.5).astype(np.float32)
            figure(canvas, body, finish(under), unit)
        figure(canvas, mask, finish(tint), unit)
    return embedded(canvas, w, h)


def finish(tint):
    colours = cloth(tint)
    return Finish(colours, colours, colours, "#120a0e", "", "#ffe0a0")


def back_of_card(kit, w, h, name):
    """A card that isn't known yet, as large as a thumbnail."""
    return embedded(cardback.draw(kit, name, (256, 256)), w, h)
