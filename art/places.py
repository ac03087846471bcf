"""The places that stand behind the cards: skies, far and near silhouettes, mist and light."""
import numpy as np
from scipy import ndimage

from sculpt import blur, ramp, rgb, stamp

WIDTH, HEIGHT = 640, 960
GROUND = 790

# sky from top to horizon, colour of the near ground; the sun or moon; then silhouettes from far to near:
# shape, middle x, foot y, height, nearness (0 melts into the sky, 1 is the near ground's colour)
PLACES = {
    # fire
    "volcano": (("#1a0618", "#7a1a20", "#ff8a3a"), "#16060c", (440, 250, 60, "#ffd890"),
                "caldera 330 770 420 .45, peaks 90 790 300 .6, peaks 590 800 260 .7, stalagtite 40 960 0 1"),
    "forge": (("#140a14", "#5a1c18", "#ff9c40"), "#12070a", (320, 560, 130, "#ffb050"),
              "medieval-gate 320 790 470 .55, furnace 110 800 230 .8, anvil 560 810 130 .95"),
    "embers": (("#2a0a1e", "#b03422", "#ffc060"), "#1c080c", (180, 330, 85, "#fff0b0"),
               "burning-forest 140 780 330 .4, burning-forest 480 790 400 .6, burning-tree 600 810 300 .85, burning-tree 40 820 330 .9"),
    "battlefield": (("#2c1428", "#a83a30", "#ffb468"), "#1e0c10", (470, 380, 95, "#ffe0a0"),
                    "castle-ruins 400 770 330 .4, flying-flag 120 790 250 .7, spears 560 800 230 .85, spears 40 810 200 .95"),
    "arena": (("#3a1626", "#c0502c", "#ffd080"), "#2a1010", (320, 300, 80, "#fff2c0"),
              "coliseum 320 760 330 .4, trumpet-flag 90 790 200 .75, trumpet-flag 560 800 230 .85"),
    "hearth": (("#2a1418", "#8a3a22", "#ffb45a"), "#200e0c", (330, 560, 150, "#ffcc70"),
               "family-house 170 770 280 .5, medieval-village-01 470 780 330 .6, candle-light 590 820 160 .95"),
    # water
    "sea": (("#0c1e4a", "#2a74b8", "#bff0ff"), "#06183a", (180, 260, 70, "#ffffff"),
            "sea-cliff 520 760 360 .35, galleon 160 760 210 .4, big-wave 90 830 220 .8, big-wave 560 850 260 .9"),
    "deep": (("#2a9ad0", "#0c4a90", "#062050"), "#030c2a", (300, 40, 150, "#d0ffff"),
             "coral 110 800 330 .5, ship-wreck 470 790 330 .4, algae 590 830 330 .8, algae 40 840 300 .9, coral 560 880 200 .95"),
    "ice": (("#16285a", "#4a8ccc", "#eafcff"), "#123060", (470, 230, 60, "#ffffff"),
            "iceberg 460 760 380 .25, peaks 130 770 360 .35, crystal-growth 60 820 270 .75, crystal-growth 590 830 230 .85"),
    "falls": (("#1a3a6a", "#3a9cc0", "#e0fff4"), "#0a2c40", (150, 200, 60, "#ffffff"),
              "waterfall 330 790 600 .35, willow-tree 70 810 360 .7, willow-tree 590 820 330 .8"),
    "harbour": (("#141e48", "#4a6cb0", "#ffd0b0"), "#0a142e", (450, 470, 75, "#fff0d0"),
                "lighthouse 130 770 430 .5, caravel 420 770 260 .5, wooden-pier 540 850 160 .9"),
    "rain": (("#182644", "#3c6090", "#a8c8dc"), "#0c1a30", (330, 180, 90, "#e8f4ff"),
             "village 150 770 260 .4, arch-bridge 440 790 260 .55, willow-tree 610 820 360 .85, reed 50 850 260 .95"),
    # forest
    "woods": (("#12402a", "#4a9a3c", "#f0ffb0"), "#082412", (210, 250, 80, "#fffbd0"),
              "forest 160 770 420 .35, forest 470 780 470 .5, pine-tree 40 830 520 .85, pine-tree 610 850 560 .92"),
    "jungle": (("#0c3830", "#2a8a4a", "#e4ffa8"), "#06200e", (430, 260, 75, "#fcffd8"),
               "mayan-pyramid 330 770 380 .35, jungle 110 790 360 .65, palm-tree 590 830 450 .85, fern 50 880 270 1"),
    "ruins": (("#1c3c34", "#5c9c50", "#fff4b0"), "#102412", (180, 260, 70, "#fffce0"),
              "ancient-ruins 190 780 330 .45, ancient-columns 480 790 380 .55, vines 590 300 360 .9, high-grass 60 850 150 .95"),
    "meadow": (("#2a7aa0", "#7accb0", "#f4ffc0"), "#1c5a24", (170, 220, 65, "#ffffff"),
               "hills 320 800 300 .4, oak 560 790 350 .65, windmill 150 770 210 .45, flowers 60 880 130 .9"),
    "swamp": (("#1a2a26", "#4a6a30", "#c8d880"), "#0c1810", (460, 230, 60, "#f0ffb8"),
              "dead-wood 150 790 430 .5, hut 430 780 200 .55, willow-tree 590 820 420 .8, reed 50 850 270 .95"),
    "mushrooms": (("#1a2450", "#3a7a5a", "#e0f0a0"), "#0c2418", (190, 240, 60, "#f8ffe0"),
                  "grass-mushroom 180 790 430 .45, mushroom-house 480 790 330 .6, grass-mushroom 600 840 270 .85, fern 40 880 230 .95"),
    # light
    "clouds": (("#3a7ad0", "#a8d4f4", "#fff2c8"), "#c89a50", (200, 230, 90, "#ffffff"),
               "greek-temple 400 720 300 .2, fluffy-cloud 130 800 230 .12, fluffy-cloud 560 830 250 .2"),
    "dunes": (("#4a6ab0", "#f0b868", "#fff4c0"), "#8a5220", (450, 300, 85, "#ffffff"),
              "great-pyramid 230 780 360 .35, egyptian-temple 520 790 250 .55, palm-tree 60 830 380 .85"),
    "palace": (("#5a6ac0", "#f4b088", "#fff0c0"), "#7a4a28", (320, 330, 120, "#fffbe0"),
               "indian-palace 320 770 420 .35, fountain 120 810 190 .7, fruit-tree 590 820 300 .8"),
    "dawn": (("#4a5aa8", "#f4a878", "#fff2b8"), "#5a3a24", (180, 520, 90, "#fffce0"),
             "elven-castle 420 750 400 .3, hills 320 820 230 .55, oak 40 830 330 .85"),
    "peaks": (("#2a5ab8", "#8cc0f0", "#fff6d8"), "#4a5a80", (160, 210, 60, "#ffffff"),
              "peaks 200 780 430 .25, peaks 500 800 520 .4, temple-gate 120 820 180 .75"),
    "heaven": (("#2a2a80", "#9a7ad0", "#ffe8b0"), "#6a4a50", (320, 260, 120, "#fffdf0"),
               "heaven-gate 320 770 460 .3, fluffy-cloud 100 830 230 .25, fluffy-cloud 570 840 230 .3"),
    "storm": (("#1a1e40", "#5a60a0", "#f8e8a0"), "#2a2440", (430, 180, 60, "#fffbd0"),
              "lightning-tree 150 560 500 -1, lightning-branches 500 600 480 -1, castle 330 800 300 .6, peaks 590 830 250 .8"),
    # dark
    "castle": (("#0c0824", "#3c1c6a", "#c080e0"), "#0a0418", (450, 240, 80, "#fff2e0"),
               "castle-ruins 180 780 360 .5, evil-tower 470 790 500 .6, dead-wood 40 830 360 .9"),
    "graves": (("#100c2a", "#3a2a6a", "#a898d8"), "#0a0818", (180, 230, 75, "#f4f0ff"),
               "church 420 770 330 .45, graveyard 170 800 230 .7, tombstone 560 840 150 .9, dead-wood 610 830 420 .8"),
    "moonwoods": (("#0a1034", "#34307c", "#b8a0e8"), "#080820", (400, 260, 110, "#fff8e8"),
                  "forest 180 780 420 .45, forest 500 790 380 .55, dead-wood 30 830 470 .9, dead-wood 620 840 430 .92"),
    "crypt": (("#0a0616", "#2c1644", "#8a50b0"), "#06030e", (320, 470, 130, "#c890ff"),
              "crypt-entrance 320 790 480 .5, candles 110 830 170 .9, candles 540 840 190 .95"),
    "void": (("#04020e", "#24104c", "#7a3ac0"), "#04020c", (320, 330, 150, "#d8a0ff"),
             "vortex 320 600 560 -.35, floating-platforms 150 780 210 .6, stone-throne 540 800 230 .75"),
    "masque": (("#160826", "#5a1c5c", "#f090a8"), "#10041a", (320, 520, 120, "#ffd0a0"),
               "theater-curtains 320 800 760 .5, unlit-candelabra 90 820 270 .9, unlit-candelabra 560 820 270 .9"),
    # treasures and trials
    "vault": (("#241430", "#7a4a2a", "#ffd878"), "#2a160c", (320, 520, 150, "#fff0a0"),
              "stone-wall 320 700 420 .35, coins-pile 150 820 260 .7, open-treasure-chest 520 830 230 .8"),
    "shrine": (("#1a2050", "#6a5aa8", "#ffe0b0"), "#241a34", (320, 360, 110, "#fff8e0"),
               "shinto-shrine 320 790 470 .45, stone-tower 80 810 230 .7, stone-tower 570 820 250 .8"),
    "garden": (("#2a5a90", "#6ac0a0", "#fff4b8"), "#123a20", (190, 240, 70, "#ffffff"),
               "pagoda 440 780 400 .4, japanese-bridge 170 810 200 .6, lotus 80 870 130 .9, bamboo 610 830 430 .8"),
    "cosmos": (("#04041c", "#1a1c5a", "#6a5ac8"), "#060418", (430, 230, 50, "#ffffff"),
               "galaxy 300 620 600 -.3, crystal-growth 90 830 260 .6, crystal-growth 570 840 300 .7"),
}


def silhouette(kit, name, x, foot, height):
    """The shape with its own foot on the ground, however it fills its box."""
    body = kit.shape(name)
    small = stamp(body, (128, 128), 64, 64, .25)
    rows = np.nonzero(small.max(1) > .3)[0]
    top, bottom = rows[0] * 4, rows[-1] * 4 + 4
    scale = height / (bottom - top)
    return stamp(body, (WIDTH, HEIGHT), x, foot - (bottom - 256) * scale, scale)


def noise(seed, size, stretch=(1, 1)):
    random = np.random.default_rng(seed)
    total = 0
    for grain in (180, 90, 45, 22):
        wave = random.standard_normal((size[1] // 8, size[0] // 8)).astype(np.float32)
        wave = ndimage.gaussian_filter(wave, (grain / 8 * stretch[1], grain / 8 * stretch[0]), mode="wrap")
        total = total + wave / wave.std() * grain
    total = ndimage.zoom(total, (size[1] / total.shape[0], size[0] / total.shape[1]), order=1)
    return np.clip(total / total.std() / 4 + .5, 0, 1)


def place(kit, name):
    """Red, green and blue of one place, 640 x 960."""
    sky, near, (sun_x, sun_y, sun_size, sun_colour), shapes = PLACES[name]
    seed = sum(map(ord, name))
    y, x = np.mgrid[0:HEIGHT, 0:WIDTH].astype(np.float32)
    picture = ramp(np.clip(y / GROUND, 0, 1), [rgb(c) for c in sky])
    horizon, ground, glow = rgb(sky[2]), rgb(near), rgb(sun_colour)

    clouds = np.clip(noise(seed, (WIDTH, HEIGHT), (2.2, .8)) * 1.6 - .75, 0, 1)[..., None] * np.clip(1.2 - y / GROUND, .2, 1)[..., None]
    picture += clouds * (horizon - picture) * .55
    away = np.hypot(x - sun_x, y - sun_y)
    picture += (np.exp(-away / (sun_size * 3)) * .55)[..., None] * glow
    disc = np.clip((sun_size - away) / 2, 0, 1)[..., None]
    picture = picture * (1 - disc * .85) + glow * disc * .85

    for number, entry in enumerate(shapes.split(", ")):
        shape, sx, foot, height, nearness = entry.split()
        nearness = float(nearness)
        if float(height) == 0:
            continue
        mask = silhouette(kit, shape, float(sx), float(foot), float(height))
        if nearness < 0:  # light, not matter
            picture += (blur(mask, 3) * .6 + blur(mask, 14) * .6)[..., None] * glow * -nearness
            continue
        mask = blur(mask, 2.6 * (1 - nearness) + .8)[..., None]
        shade = horizon * (1 - nearness) * .62 + ground * nearness
        rise = np.clip((float(foot) - y) / float(height), 0, 1)[..., None]
        edge = np.clip(mask - np.roll(mask, (3, 3), (0, 1)), 0, 1) * (1 - nearness * .5)
        picture = picture * (1 - mask) + (shade * (.75 + .35 * rise) + (1 - rise) * .12 * horizon) * mask + edge * glow * .5
        veil = np.exp(-((y - GROUND + 20) / 70) ** 2)[..., None] * (1 - nearness) * .5
        picture = picture * (1 - veil) + horizon * veil

    swell = GROUND + 18 * np.sin(x / 130 + seed) + 10 * np.sin(x / 47 + seed * 2)
    soil = np.clip((y - swell) / 3, 0, 1)[..., None]
    rough = noise(seed + 1, (WIDTH, HEIGHT), (2, .5))[..., None]
    lit = np.clip(1 - np.abs(x - 320) / 420, 0, 1)[..., None] * np.clip(1 - (y - swell) / 170, 0, 1)[..., None]
    picture = picture * (1 - soil) + (ground * (.5 + rough) + horizon * lit * (.18 + .3 * rough)) * soil

    angle = np.arctan2(y + 120, x + 160)
    shafts = np.clip(np.sin(angle * 46 + seed) + np.sin(angle * 23), 0, 2) * np.exp(-np.hypot(x, y) / 620)
    picture += (blur(shafts.astype(np.float32), 5) * .13)[..., None] * glow
    shade = np.clip(1.12 - np.hypot((x - 320) / 560, (y - 440) / 760) ** 2 * .75, .25, 1)[..., None]
    return np.clip(picture * shade, 0, 1).astype(np.float32)
