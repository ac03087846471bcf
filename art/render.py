"""Vector drawings as pictures, also with more than one pixel in a point: art/make tells how many as kit.density."""
import io
import subprocess

from PIL import Image


def picture(svg, density=1):
    """Renders SVG text, in points, to a picture in memory; what it leaves open stays clear."""
    zoom = ["-z", str(density)] if density != 1 else []
    png = subprocess.run(["rsvg-convert", *zoom], input=svg.encode(), stdout=subprocess.PIPE, check=True).stdout
    return Image.open(io.BytesIO(png)).convert("RGBA")


def mark(density):
    """Options for saving a picture, which let the game know how dense it is."""
    return {"dpi": (72 * density,) * 2} if density > 1 else {}
