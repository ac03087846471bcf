"""Pictures as fields of red, green, blue and alpha from 0 to 1."""
import numpy as np
from PIL import Image


def load(path):
    return np.asarray(Image.open(path), np.float32) / 255


def save(picture, path, **options):
    Image.fromarray((np.clip(picture, 0, 1) * 255 + .5).astype(np.uint8)).save(path, **options)


def resized(picture, size):
    """A copy of another size; colours are weighed by their alpha."""
    alpha = picture[..., 3:] if picture.shape[2] == 4 else 1
    bands = np.concatenate([picture[..., :3] * alpha, picture[..., 3:]], -1)
    copy = np.stack([np.asarray(Image.fromarray(np.ascontiguousarray(bands[..., i])).resize(size, Image.LANCZOS))
                     for i in range(bands.shape[2])], -1)
    if bands.shape[2] == 4:
        copy[..., :3] /= np.maximum(copy[..., 3:], 1e-3)
    return np.clip(copy, 0, 1)


def lay(below, above, x=0, y=0):
    """Lays a picture with alpha onto another, in place; what sticks out is cut."""
    h, w = below.shape[:2]
    left, top = max(x, 0), max(y, 0)
    part = above[top - y:h - y, left - x:w - x]
    target = below[top:top + part.shape[0], left:left + part.shape[1]]
    alpha = part[..., 3:]
    target[..., :3] = target[..., :3] * (1 - alpha) + part[..., :3] * alpha
    if below.shape[2] == 4:
        target[..., 3:] += alpha * (1 - target[..., 3:])
