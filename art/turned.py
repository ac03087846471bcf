"""Vessels turned on a lathe: a profile spun round an upright axis, cast in metal and seen a little from above."""
import numpy as np
from scipy import ndimage
from scipy.interpolate import PchipInterpolator

from sculpt import BACKLIGHT, GLEAM, LIGHT, ramp, rgb

DENSE = 3  # worked pixels for each finished one, along one side
EYE = 0.33  # how far from above the eye looks: at 0 a circle is a line, at 1 it is round

# (radius, height) from the coals over the rim to the foot; the widest circle has the radius 1
PROFILE = [
    *[(0, 0.34), (0.5, 0.35), (0.8, 0.3), (0.83, 0.36), (0.85, 0.44), (0.9, 0.47), (0.97, 0.47), (1.0, 0.43), (0.97, 0.38), (0.87, 0.35)],
    *[(0.83, 0.29), (0.83, 0.16), (0.88, 0.13), (0.9, 0.1), (0.88, 0.07), (0.86, 0.04), (0.82, -0.08), (0.7, -0.22), (0.5, -0.32)],
    *[(0.33, -0.37), (0.27, -0.41), (0.33, -0.44), (0.35, -0.47), (0.31, -0.5), (0.38, -0.56), (0.52, -0.6), (0.56, -0.63), (0.55, -0.67)],
]


def spin():
    """The spun profile as the eye has it: places and facings (right, down, towards it) and a shade for each."""
    profile = np.array(PROFILE, float)
    along = np.concatenate([[0], np.cumsum(np.hypot(*np.diff(profile, axis=0).T))])
    radius, height = PchipInterpolator(along, profile)(np.linspace(0, along[-1], 1200)).T
    rim = np.argmax(height)
    angle = np.linspace(0, 2 * np.pi, 3200)
    outer = np.arange(len(height)) > rim
    belly = outer * np.clip((0.03 - height) / 0.06, 0, 1) * np.clip((height + 0.36) / 0.1, 0, 1)
    beads = outer * (abs(height - 0.1) < 0.035)
    swell = 0.055 * belly[:, None] * (abs(np.cos(angle * 9)) - 0.6) + 0.03 * beads[:, None] * abs(np.cos(angle * 26))
    spot = np.stack(np.broadcast_arrays(radius[:, None] * (1 + swell) * np.cos(angle), height[:, None], radius[:, None] * (1 + swell) * np.sin(angle)), -1)
    facing = np.cross(np.gradient(spot, axis=1), np.gradient(spot, axis=0))
    facing /= np.maximum(np.linalg.norm(facing, axis=-1, keepdims=True), 1e-9)
    covered = np.where(outer, np.maximum.accumulate(np.where(outer, radius, 0)) - radius, 0)  # what hangs over it takes its light
    shade = np.where(outer, 1 - 0.75 * np.clip(covered * 1.6, 0, 1), 0.45)

    def seen(v):
        level = np.sqrt(1 - EYE**2)
        return np.stack([v[..., 0], v[..., 2] * EYE - v[..., 1] * level, v[..., 2] * level + v[..., 1] * EYE], -1).reshape(-1, 3)

    coals = np.broadcast_to((~outer & (radius < 0.79))[:, None], swell.shape)
    return seen(spot), seen(facing), np.broadcast_to(shade[:, None], swell.shape).reshape(-1), coals.reshape(-1)


def vessel(size, metal, embers):
    """A vessel full of glowing embers on a clear ground; metal and embers are colours from dark to bright."""
    w, h = size[0] * DENSE, size[1] * DENSE
    place, normal, shade, coals = spin()
    front = normal[:, 2] > 0
    place, normal, shade, coals = place[front], normal[front], shade[front], coals[front]
    scale = min(0.49 * w, 0.98 * h / np.ptp(place[:, 1]))
    x = (w / 2 + place[:, 0] * scale).astype(int)
    y = (h * 0.99 + (place[:, 1] - place[:, 1].max()) * scale).astype(int)
    order = np.argsort(place[:, 2])
    nearest = np.full((h, w), -1)
    nearest[y[order], x[order]] = order
    solid = ndimage.binary_closing(nearest >= 0, iterations=2)
    rows, columns = ndimage.distance_transform_edt(nearest < 0, return_distances=False, return_indices=True)
    nearest = nearest[rows, columns]

    n = ndimage.gaussian_filter(normal[nearest], (1.3, 1.3, 0))
    n /= np.linalg.norm(n, axis=-1, keepdims=True)
    mirror = 2 * n[..., 2:] * n - (0, 0, 1)  # polished metal shows a bright sky over a dark floor
    sky = 0.5 - 0.5 * np.tanh(mirror[..., 1] * 5 + 0.5 + np.sin(mirror[..., 0] * 6))
    shade = ndimage.gaussian_filter(shade[nearest], 2)
    value = np.clip((0.1 + 0.5 * np.clip(n @ LIGHT, 0, 1) + 0.36 * sky) * shade, 0, 1)
    colour = ramp(value, [rgb(c) for c in metal])
    colour += (np.clip(n @ GLEAM, 0, 1) ** 50 * 0.8 * shade)[..., None]
    colour += (np.clip(n @ BACKLIGHT - 0.3, 0, 1) * 0.6 * shade)[..., None] * rgb(embers[2])

    hot = ndimage.gaussian_filter(coals[nearest].astype(np.float32), 1.5)
    lumps = np.random.default_rng(5).standard_normal((h, w))
    lumps = ndimage.gaussian_filter(lumps, (w / 130, w / 75))
    seams = 1 - np.clip(abs(lumps / lumps.std()), 0, 1)
    middle = np.exp(-(((np.arange(w) - w / 2) / (w * 0.3)) ** 2))
    ember = ramp(np.clip(0.18 + 0.5 * seams + 0.4 * middle, 0, 1), [rgb(c) for c in embers])
    glow = ndimage.gaussian_filter(hot, w / 45)
    colour = colour + hot[..., None] * (ember - colour)
    colour += (glow * (1 - hot) * 0.9)[..., None] * rgb(embers[2])

    canvas = np.concatenate([np.clip(colour, 0, 1) * solid[..., None], solid[..., None]], -1).astype(np.float32)
    canvas = canvas.reshape(size[1], DENSE, size[0], DENSE, 4).mean((1, 3))
    canvas[..., :3] /= np.maximum(canvas[..., 3:], 1e-4)
    return canvas
