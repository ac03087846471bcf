"""Pictures with more than one pixel in a point, for large screens. What art/make is told, jobs get as kit.density."""
import io
import subprocess

from PIL import Image


def drawn(svg, density):
    """Renders SVG text, in points, to a picture in memory."""
    png = subprocess.run(["rsvg-convert", "-z", str(density)], input=svg.encode(), stdout=subprocess.PIPE, check=True).stdout
    return Image.open(io.BytesIO(png)).convert("RGBA")


def mark(density):
    """Options for saving a picture, which let the game know how dense it is."""
    return {"dpi": (72 * density,) * 2} if density > 1 else {}
