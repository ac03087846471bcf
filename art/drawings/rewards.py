"""Headlines, rings and rays of a reward."""
import math

from ornaments import letters, path, ribbon, star, star_path
from palette import SHADES


def title(kit, w, h, text, shade="gold"):
    """A reward's headline between two flourishes."""
    text = text.replace("_", " ")
    size = min(h * 0.66, w / (len(text) * 0.74))  # no word covers the tails
    ribbon_of = {"gold": "red", "silver": "dark"}[shade]
    return ribbon(6, h * 0.3, w - 12, h * 0.5, ribbon_of, "tail", "tail", h * 0.16) + letters(
        text, w / 2, h * 0.53 + size * 0.36, size, f"url(#letters-{shade})", "#2a0610", 0.22, spacing=1
    )


def ring(kit, w, h, shade, ornament="rays"):
    """A great disc of honour behind a reward; the silver one mourns a defeat."""
    ground = "#241f2e" if shade == "silver" else "url(#ground-dark)"
    e, cx, cy = SHADES[shade], w / 2, h / 2
    r = min(w, h) / 2 - 3
    teeth = path(star_path(cx, cy, r, 24, 0.9), e.deep) + path(
        star_path(cx, cy, r - 3, 24, 0.9), f"url(#gem-{shade})"
    )
    discs = (
        f'<circle cx="{cx}" cy="{cy}" r="{r * .84}" fill="{e.deep}"/><circle cx="{cx}" cy="{cy}" r="{r * .82}" fill="{ground}"/>'
        f'<circle cx="{cx}" cy="{cy}" r="{r * .8}" fill="none" stroke="url(#gem-{shade})" stroke-width="{r * .035}"/>'
        f'<circle cx="{cx}" cy="{cy}" r="{r * .62}" fill="none" stroke="{e.light}" stroke-width="1.6" opacity=".6"/>'
    )
    if ornament == "stars":
        marks = "".join(
            star(cx + r * 0.71 * math.cos(a), cy + r * 0.71 * math.sin(a), r * 0.085)
            for a in [i * math.tau / 12 for i in range(12)]
        )
    else:
        marks = "".join(
            f'<circle cx="{cx + r * .71 * math.cos(a):.1f}" cy="{cy + r * .71 * math.sin(a):.1f}" r="{r * .03}" fill="{e.light}"/>'
            for a in [i * math.tau / 32 for i in range(32)]
        )
    fan = "".join(
        path(
            f"M{cx} {cy}L{cx + r * .6 * math.cos(a):.1f} {cy + r * .6 * math.sin(a):.1f}L{cx + r * .6 * math.cos(a + .12):.1f} {cy + r * .6 * math.sin(a + .12):.1f}Z",
            e.light,
            'opacity=".16"',
        )
        for a in [i * math.tau / 26 for i in range(26)]
    )
    return teeth + discs + fan + marks


def ray_fan(kit, w, h):
    """Rays that turn behind a reward; thin, so that two of them can cross."""
    cx, cy = w / 2, h / 2
    rays = ""
    for i in range(12):
        a, wide = i * math.tau / 12, 0.13 if i % 2 else 0.08
        r = 0.5 if i % 2 else 0.42
        rays += path(
            f"M{cx} {cy}L{cx + w * r * math.cos(a - wide):.1f} {cy + h * r * math.sin(a - wide):.1f}L{cx + w * r * math.cos(a + wide):.1f} {cy + h * r * math.sin(a + wide):.1f}Z",
            "url(#beam)",
        )
    return (
        '<radialGradient id="beam" gradientUnits="userSpaceOnUse" '
        f'cx="{cx}" cy="{cy}" r="{w * .49}" '
        f'gradientTransform="translate(0 {cy}) scale(1 {h / w}) translate(0 {-cy})">'
        '<stop offset="0" stop-color="#fff6d0" stop-opacity="1"/><stop offset=".5" stop-color="#ffc44a" stop-opacity=".75"/>'
        '<stop offset="1" stop-color="#ff8a1a" stop-opacity="0"/></radialGradient>' + rays
    )
