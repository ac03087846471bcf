"""The figures of the cards, for pictures that tell a story."""
import figures
from PIL import Image


def cast(kit, element, look, width):
    """A figure with a clear ground; its look is written as in cards.txt."""
    figure = figures.Sculptor(kit, element, dict(word.split("=", 1) for word in look.split())).build()
    picture = Image.fromarray((figure * 255 + 0.5).astype("uint8"))
    return picture.resize((width, width * picture.height // picture.width), Image.LANCZOS)
