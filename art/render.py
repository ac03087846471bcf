"""Vector drawings as pictures to paste."""
import subprocess
from io import BytesIO

from PIL import Image


def picture(svg):
    """Renders SVG text; what it leaves open stays clear."""
    png = subprocess.run(["rsvg-convert"], input=svg.encode(), capture_output=True, check=True).stdout
    return Image.open(BytesIO(png)).convert("RGBA")
