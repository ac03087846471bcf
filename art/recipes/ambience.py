"""What drifts through a battle (clouds, fog, rain, heat) and the badges of its special rules."""
import numpy as np
from PIL import Image
from scipy import ndimage

from kit import Job
from painting import rgb
from palette import blur, document, gradient

USES = ["painting.py", "sculpt.py", "palette.py"]


def jobs(kit):
    effects = "map/mapeffect"
    for name, colours, seed in (
        ("cloud", ("#a9bcd4", "#ffffff"), 3),
        ("fog", ("#c4ccd8", "#ffffff"), 5),
        ("poison_cloud", ("#3c2a5c", "#a4e04c"), 9),
        ("sand_storm", ("#8a5c2c", "#f0cc8c"), 7),
    ):
        yield Job([f"{effects}/{name}.png"], make_band, (name, colours, seed))
    yield Job([f"{effects}/rain.png"], make_rain)
    yield Job([f"{effects}/floor_spotlight.png"], make_spotlight)
    yield Job([f"{effects}/bubble.png"], make_bubble)
    yield Job([f"{effects}/heat_map.png"], make_ripples, (11, (22, 60)))
    yield Job([f"{effects}/underwater_map.png"], make_ripples, (13, (40, 70)))
    yield Job(["battle_condition/gemcondition.png", "battle_condition/gemcondition.xml"], make_circles)
    yield Job(["battle_condition/shield.png"], make_badge, ("shield",))
    yield Job(["battle_condition/sharelife.png"], make_badge, ("sharelife",))


def tile(seed, shape, forms, octaves=5, gain=0.55):
    """Noise from 0 to 1 that continues over its edges; forms = height and width of its largest forms."""
    rng, total = np.random.default_rng(seed), np.zeros(shape)
    for octave in range(octaves):
        layer = ndimage.gaussian_filter(rng.standard_normal(shape), [f / 2**octave / 2 for f in forms], mode="wrap")
        total += layer / layer.std() * gain**octave
    low, high = np.percentile(total, (1, 99))
    return np.clip((total - low) / (high - low), 0, 1)


def save(path, colour, alpha):
    picture = np.dstack([np.clip(colour, 0, 1), np.clip(alpha, 0, 1)])
    Image.fromarray((picture * 255 + 0.5).astype(np.uint8)).save(path, optimize=True)


def make_band(kit, path, name, colours, seed):
    """A soft band that drifts sideways: dense in the middle, gone at its upper and lower edge."""
    shape = (128, 512)
    forms = {"cloud": (26, 70), "fog": (30, 120), "sand_storm": (10, 130), "poison_cloud": (34, 50)}[name]
    noise = tile(seed, shape, forms)
    height = np.linspace(0, 1, shape[0])[:, None]
    middle, reach = {"cloud": (0.34, 0.42)}.get(name, (0.66, 0.5))
    band = np.clip(1 - ((height - middle) / reach) ** 2, 0, 1) ** 0.8 * np.clip((1 - height) * 12, 0, 1)
    thick = np.clip((noise + band * 0.8 - 0.75) * 1.7, 0, 1) * band
    lit = np.clip(0.55 + 2.2 * (noise - np.roll(noise, (-5, -6), (0, 1))), 0, 1)[..., None]
    save(path, rgb(colours[0]) * (1 - lit) + rgb(colours[1]) * lit, thick * 0.9)


def make_rain(kit, path):
    """Streaks on black that repeat in both directions."""
    rng, field = np.random.default_rng(4), np.zeros((256, 256))
    for _ in range(120):
        x, y, length, light = rng.integers(256), rng.integers(256), rng.integers(24, 70), rng.uniform(0.15, 0.8)
        rows = (y + np.arange(length)) % 256
        field[rows, x] = np.maximum(field[rows, x], light * np.linspace(0, 1, length) ** 1.5)
    field = ndimage.gaussian_filter(field, (1, 0.5), mode="wrap") * 1.3
    Image.fromarray((np.clip(field[..., None] * rgb("#c4dcff"), 0, 1) * 255).astype(np.uint8)).save(path, optimize=True)


def make_spotlight(kit, path):
    """A flat patch of sunlight on black."""
    y, x = np.mgrid[-1:1:128j, -1:1:256j]
    light = np.clip(1 - np.hypot(x, y), 0, 1) ** 1.4 * 0.6
    Image.fromarray((light[..., None] * rgb("#fff0c0") * 255).astype(np.uint8)).save(path, optimize=True)


def make_bubble(kit, path):
    kit.svg(
        '<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32"><defs><radialGradient id="b">'
        '<stop offset=".55" stop-color="#bff" stop-opacity=".08"/><stop offset=".88" stop-color="#cff" stop-opacity=".55"/>'
        '<stop offset="1" stop-color="#fff" stop-opacity=".9"/></radialGradient></defs>'
        '<circle cx="16" cy="16" r="14.5" fill="url(#b)"/><ellipse cx="11" cy="10" rx="4" ry="2.6" fill="#fff" '
        'transform="rotate(-35 11 10)"/><circle cx="21.5" cy="22" r="1.6" fill="#fff" opacity=".7"/></svg>',
        path,
    )


def make_ripples(kit, path, seed, forms):
    """How far the shimmer pushes each pixel: grey is not at all."""
    noise = tile(seed, (256, 256), forms, 2, 0.35)
    Image.fromarray(np.clip(128 + (noise - noise.mean()) * 254, 0, 255).astype(np.uint8)).convert("RGB").save(path, optimize=True)


def make_circles(kit, path, regions):
    """The ring that orbits the monsters, with its small lights, and the list of both."""
    ticks = "".join(
        f'<path d="M0 -60 v-9" transform="rotate({a})" stroke="#fff" stroke-width="{4 if a % 45 == 0 else 2}"/>'
        for a in range(0, 360, 15)
    )
    star = " ".join(
        f"{'M' if i == 0 else 'L'}{48 * np.sin(i * 2.0944 * 1.2):.1f} {-48 * np.cos(i * 2.0944 * 1.2):.1f}" for i in range(6)
    )
    ring = (
        f'<g fill="none"><circle r="73" stroke="#8cd8ff" stroke-width="2"/><circle r="58" stroke="#fff" stroke-width="4"/>'
        f'<circle r="48" stroke="#ffd98a" stroke-width="1.6"/>{ticks}<path d="{star}" stroke="#ffd98a" stroke-width="1.6" opacity=".8"/></g>'
        f'<g transform="translate(-26,-26) scale({52 / 512})" style="color:#fff">{kit.shape("cut-diamond")}</g>'
    )
    light = '<circle cx="15" cy="15" r="14" fill="url(#orb)"/><circle cx="15" cy="15" r="5.5" fill="#fff"/>'
    kit.svg(
        document(
            256,
            192,
            f'<g transform="translate(81,85)"><g filter="url(#halo)" opacity=".9">{ring}</g>{ring}</g>'
            f'<g transform="translate(190,2)">{light}</g>',
            blur("halo", 5)
            + gradient(
                "orb",
                [(0, "#fff"), (0.35, "#ffe08a"), (0.6, "#ff9a3c", 0.7), (1, "#ff6a1c", 0)],
                'cx=".5" cy=".5" r=".5"',
                "radial",
            ),
        ),
        path,
    )
    regions.write_text(
        '<?xml version="1.0" encoding="UTF-8"?>\n<TextureAtlas imagePath="gemcondition.png">\n'
        '  <SubTexture name="bigcircle" x="0" y="0" width="180" height="180"/>\n'
        '  <SubTexture name="minicircle" x="190" y="2" width="30" height="30"/>\n</TextureAtlas>\n'
    )


def make_badge(kit, path, name):
    """Figures of pure light, to be laid over the monsters."""
    if name == "shield":
        figure = (
            f'<g transform="translate(14,14) scale({172 / 512})" style="color:#5ac4ff" opacity=".55">{kit.shape("shield")}</g>'
            f'<path d="M100 20 L172 42 C172 110 150 154 100 184 C50 154 28 110 28 42Z" fill="url(#glass)" stroke="#dff6ff" stroke-width="5"/>'
            f'<path d="M100 36 L156 53 C155 106 138 142 100 166 C62 142 45 106 44 53Z" fill="none" stroke="#fff" stroke-width="2" opacity=".8"/>'
        )
    else:
        heart = "M0 34 C-62 -6 -44 -46 -20 -44 C-8 -43 -2 -34 0 -26 C2 -34 8 -43 20 -44 C44 -46 62 -6 0 34Z"
        links = "".join(
            f'<ellipse cx="{x}" cy="{100 + (x - 100) * .0}" rx="11" ry="{6 if i % 2 else 3}" fill="none" stroke="#fff0b0" stroke-width="4"/>'
            for i, x in enumerate(range(70, 134, 12))
        )
        figure = (
            f'<g fill="url(#glass)" stroke="#ffe4ee" stroke-width="4"><path d="{heart}" transform="translate(52,100) rotate(-12) scale(.95)"/>'
            f'<path d="{heart}" transform="translate(148,100) rotate(12) scale(.95)"/></g>{links}'
        )
    colours = ("#2c9cff", "#9ce4ff") if name == "shield" else ("#ff3c78", "#ffb4cc")
    kit.svg(
        document(
            200,
            200,
            f'<g filter="url(#halo)">{figure}</g>{figure}',
            blur("halo", 7) + gradient("glass", [(0, colours[1], 0.9), (0.5, colours[0], 0.35), (1, colours[0], 0.75)]),
        ),
        path,
    )
